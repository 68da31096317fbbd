/*
 * Fills the purchase counter and the sale's countdown from a store row; for ad items the count
 * left comes from the player's coupons instead. Init has to run first, since it ties both helper
 * groups to their objects and labels. SetShopInfo must also precede SetEvent, or an ad item is
 * treated as an ordinary one.
 */
namespace Game;

// How often and how long something can still be bought. The time does not tick.
public sealed class BuyEventLimitUI : BuyEventBaseUI
{
    [Stored] public Label? uiEventText;
    [Stored] public MarketBuyEventUI.eMarketLimitUIStyle eLimitUIType;
    [Stored] public UI_BuyEventTime objTime = new();
    [Stored] public UI_BuyEventCount objLimitCount = new();

    public bool isEndBuyTime;
    public DateTime endsaletime;

    public override void Init()
    {
        base.Init();
        objTime.Init();
        objLimitCount.Init();
    }

    public override void SetEvent(stStoreInfo row)
    {
        SetBuylimit(row);
        SetEventMark(row);
    }

    public override void SetEventMark(stStoreInfo row)
    {
        uiEventText.Show(row.MarkText(eMarketEventStyle.Limit));
        base.SetEventMark(row);
    }

    public void SetBuylimit(stStoreInfo row)
    {
        var (left, limit) = row.Purchases();
        objLimitCount.objRemainBuy.Show(limit > 0);
        objLimitCount.UILimitTypeText.Show(Text(row.between_buy_limit > 0 ? StoreEvents.InAllText : StoreEvents.DailyText));
        objLimitCount.uiMaxRemain.Show(limit.ToString());
        // An ad item that fits none of the coupon cases gives null, and the label then keeps its
        // former text.
        if ((IsAdItem ? CouponsLeft() : left) is { } count) objLimitCount.uiCrtRemain.Show(count.ToString());

        (isEndBuyTime, endsaletime) = (row.CountsDown(), row.SaleEnd());
        objTime.objEndBuy.Show(isEndBuyTime);
        if (isEndBuyTime) StoreEvents.ShowCountdown(objTime.uiEndBuyTime, endsaletime, eLimitUIType);
    }

    /// <summary>
    /// Call it only where IsAdItem holds, which guarantees shopInfo. The first number of iSellPlace
    /// leads: 5 with sell type 1 gives the gold coupons, 5 with type 2 the jewel coupons, and 5
    /// with type 3 gives null.
    /// </summary>
    int? CouponsLeft() => (shopInfo!.iSellPlace, shopInfo.iSellType, shopInfo.iSellNulber) switch
    {
        ([5, ..], 1, _) => Me.ad_gold_coupon,
        ([5, ..], 2, _) => Me.ad_jewel_coupon,
        ([2, ..], _, BuyEventPriceUI.AdWeapon) => Me.ad_weapon_coupon,
        _ => null,
    };
}

[Stored]
public sealed class UI_BuyEventTime : ControlHelper
{
    [RunTime] public SceneObject? objEndBuy;
    public Label? uiEndBuyTime;

    public override void Init() => (bUseLog, objEndBuy) = (false, mainGO);
}

[Stored]
public sealed class UI_BuyEventCount : ControlHelper
{
    [RunTime] public SceneObject? objRemainBuy;
    [RunTime] public Label? UILimitTypeText, uiCrtRemain, uiMaxRemain;

    /// <summary>
    /// The names must match those of the labels under mainGO, or the counter has nothing to write
    /// to.
    /// </summary>
    public override void Init()
    {
        (bUseLog, objRemainBuy) = (false, mainGO);
        UILimitTypeText = GetUIControl<Label>(mainGO, "_LimitType");
        uiCrtRemain = GetUIControl<Label>(mainGO, "_Current");
        uiMaxRemain = GetUIControl<Label>(mainGO, "_Max");
    }
}
