namespace Game;

// The price of an offer on a single button; the old price and the rate show only while it is reduced.
public sealed class BuyEventPriceOneButtonUI : BuyEventBaseUI
{
    [Stored] public SceneObject objDiscount;
    [Stored] public UI_BuyEventDiscountButton Button = new();

    public override void Init()
    {
        base.Init();
        Button.Init();
    }

    public override void SetEvent(stStoreInfo row)
    {
        evtStyle = row.Has(eMarketEventStyle.DisCount) ? eMarketEventStyle.DisCount : eMarketEventStyle.None;
        objDiscount.Show(evtStyle == eMarketEventStyle.DisCount);
        Button.Setbutton(row);
        SetEventMark(row);
    }
}
