namespace Game;

// A part of a shop's cell that shows one thing about the offer: a mark, a limit, the price. It never buys.
public abstract class BuyEventBaseUI : Component
{
    [Stored] public eMarketEventStyle evtStyle;
    [Stored] public SceneObject? objEventMark, adEventMark;

    public ovShopInfo? shopInfo;
    public bool isActiveEvent;

    protected bool IsAdItem => shopInfo != null && shopInfo.isAdItem;

    public virtual void Init() => isActiveEvent = false;
    public virtual void SetEvent(stStoreInfo row) => SetEventMark(row);

    // A widget that lacks one of its marks is never active.
    public virtual void SetEventMark(stStoreInfo row)
    {
        if (objEventMark == null || adEventMark == null) return;
        isActiveEvent = evtStyle != eMarketEventStyle.None && GetActiveEventStyle(row) == evtStyle;
        adEventMark.Active = IsAdItem;
        if (shopInfo != null && !IsAdItem) objEventMark.Active = isActiveEvent;
    }

    public void SetShopInfo(ovShopInfo info) => shopInfo = info;
    public eMarketEventStyle GetActiveEventStyle(stStoreInfo row) => row.TopStyle();
    public bool IsActiveEvent(stStoreInfo row, eMarketEventStyle style) => row.Has(style);
}
