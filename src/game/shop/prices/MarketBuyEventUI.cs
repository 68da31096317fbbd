/*
 * Looks up the store row of an offer and draws mark, limit and price from it. SetShopEventUI
 * stores the offer and the row and calls Refresh, which checks the sale dates before it draws
 * anything. SetBuylimit also records the end of the sale, and Tick uses that to rewrite the
 * countdown between refreshes. The choice of mark is left to stBuyEventMarkController, the
 * countdown's text to StoreEvents.
 */
namespace Game;

// Marks, limits, countdown and price of an offer in one panel. It hides itself when the offer is not on sale.
public sealed class MarketBuyEventUI : Component
{
    public enum eMarketBtStyle { normal = 0, discount = 1, ad = 2 }
    public enum eMarketLimitUIStyle { timer = 0, day = 1 }

    [Stored]
    public sealed class stMarketButton
    {
        public eMarketBtStyle style;
        public SceneObject? objButton;
        public SceneObject[] objMoneyIcon = [];     // by the kind of sale, counted from 1
        public Label? uiPrice;
    }

    /// <summary>
    /// An offer with this number among its iSellPlace entries hides the wording of a limit counted
    /// in all.
    /// </summary>
    const int PlaceWithoutLimitWord = 6;
    static readonly TimeSpan updateRemainTimer = TimeSpan.FromMilliseconds(500);

    [Stored] public List<stMarketEventStyle> eventStyle = [];
    [Stored] public List<stMarketButton> objButtons = [];
    [Stored] public Label uinewPrice, uiDiscountText;
    [Stored] public Label? uiDiscountArrowText, uiDiscountSignText;
    [Stored] public Sprite uinewPriceLine;
    [Stored] public SceneObject objEndBuy, objRemainBuy;
    [Stored] public eMarketLimitUIStyle eLimitUIType;
    [Stored] public Label uiEndBuyTime, UILimitTypeText, uiCrtRemain, uiMaxRemain;

    public bool isEndBuyTime;
    public stStoreInfo? storeinfo;
    public ovShopInfo? shopinfo;
    DateTime remainEndTime, endsaletime;

    public void SetShopEventUI(SceneObject? cell, ovShopInfo info)
    {
        (shopinfo, storeinfo) = (info, Data.GetStoreInfo(info.strItemCode, info.iItemCount));
        // Comes before Refresh, which returns at once while the object is inactive.
        Object.Active = storeinfo != null;
        Refresh();
    }

    public bool isCanBuyItem() => storeinfo != null && Util.CheckBuyitemDate(storeinfo) > 0;

    public void Refresh()
    {
        if (storeinfo == null || shopinfo == null || !Object.Active) return;
        if (!isCanBuyItem())
        {
            Object.Active = false;
            return;
        }
        var style = stBuyEventMarkController.StyleAmong(eventStyle, storeinfo);
        SetEventMark(style);
        // Companions are switched entry by entry, so an object listed under two entries ends in
        // the state that the later one gives it.
        foreach (var entry in eventStyle)
            foreach (var companion in entry.objActiveObjects) companion.Active = entry.evtStyle == style;
        SetBuylimit(storeinfo, shopinfo);
        SetPrice(storeinfo, shopinfo);
    }

    public void SetEventMark(eMarketEventStyle style)
    {
        if (storeinfo != null) stBuyEventMarkController.ShowAmong(eventStyle, storeinfo, style);
    }

    void SetBuylimit(stStoreInfo row, ovShopInfo offer)
    {
        var (left, limit) = row.Purchases();
        bool inAll = row.between_buy_limit > 0;
        // The two kinds of limit follow different rules: a daily one needs a limit above zero, one
        // counted in all depends on the place alone. With between_buy_limit 3, places [2, 6] hide
        // the wording and [2] shows it.
        UILimitTypeText.Object.Active = inAll ? Array.IndexOf(offer.iSellPlace, PlaceWithoutLimitWord) < 0 : limit > 0;
        UILimitTypeText.Show(Text(inAll ? StoreEvents.InAllText : StoreEvents.DailyText));
        objRemainBuy.Show(limit > 0);
        uiCrtRemain.Show(left.ToString());
        uiMaxRemain.Show(limit.ToString());

        (isEndBuyTime, endsaletime) = (row.CountsDown(), row.SaleEnd());
        objEndBuy.Show(isEndBuyTime);
        // Writes the first text now instead of leaving the old one until the next tick.
        if (isEndBuyTime) UpdateRemainTime();
    }

    void SetPrice(stStoreInfo row, ovShopInfo offer)
    {
        bool reduced = row.Has(eMarketEventStyle.DisCount);
        // Looked up before anything is hidden, so without a button of the wanted style the price
        // stays as it was.
        if (objButtons.Find(entry => entry.style == (reduced ? eMarketBtStyle.discount : eMarketBtStyle.normal)) is not { } shown) return;
        foreach (var entry in objButtons) entry.objButton.Show(false);
        shown.objButton.Show(true);
        // Sell types count from 1 and the array from 0: type 2 shows the icon at index 1.
        shown.objMoneyIcon.ShowOnly(offer.iSellType - 1);
        shown.uiPrice.Show(StoreEvents.PriceText(row.price, "n0"));
        if (!reduced) return;

        uinewPrice.Show(StoreEvents.PriceText(row.DiscountedPrice(), "n0"));
        // Measured after the old price has been written, so that the line fits the present text:
        // 40 wide gives a line of 46.
        if (shown.uiPrice != null) uinewPriceLine.Width = shown.uiPrice.TextSize.X + UI_BuyEventDiscountButton.StrikeMargin;
        foreach (var rate in (ReadOnlySpan<Label?>)[uiDiscountText, uiDiscountArrowText, uiDiscountSignText])
            rate.Show(row.discount_rate.ToString());
    }

    /// <summary>
    /// remainEndTime is when the text is next due, endsaletime is when the sale ends. Rewriting
    /// twice a second keeps the seconds close to the clock without building a text in every frame.
    /// </summary>
    void UpdateRemainTime()
    {
        remainEndTime = Registry.nowTime + updateRemainTimer;
        StoreEvents.ShowCountdown(uiEndBuyTime, endsaletime, eLimitUIType);
    }

    protected override void Tick()
    {
        if (isEndBuyTime && Registry.nowTime >= remainEndTime) UpdateRemainTime();
    }
}
