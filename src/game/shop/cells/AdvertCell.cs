namespace Game;

// A cell whose offer may be paid for by watching an advert.
public abstract class AdvertCell : ShopCell
{
    [Stored] public Label uiAdTimer, uiAdCount;
    [Stored] public SceneObject AdBtn, AdDisabledBtn;

    float sinceShown;

    // None for what costs money.
    protected abstract Coupons? Advert { get; }

    public override void SetItem(ovShopInfo row)
    {
        base.SetItem(row);
        ShowAdvert();
    }

    protected override void Tick()
    {
        if (Advert != null && (sinceShown += Clock.RealDelta) >= Coupons.RefreshSeconds) ShowAdvert();
    }

    protected virtual void ShowAdvert()
    {
        sinceShown = 0;
        if (Advert is { } coupons) coupons.Show(uiAdTimer, uiAdCount, AdBtn, AdDisabledBtn);
        else uiAdTimer.Object.Active = uiAdCount.Object.Active = false;
    }

    [Handler] public void Ad_Disabled_BtnClick() => Refuse(Advert?.Refusal ?? Text(20112));
}
