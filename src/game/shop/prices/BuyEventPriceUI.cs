namespace Game;

// The price of an offer on one of four buttons: plain, reduced, for a film, or for a film that cannot be seen now.
public sealed class BuyEventPriceUI : BuyEventBaseUI
{
    public const int AdWeapon = 2005;       // the shop's place of the weapon that is lent for a film

    [Stored] public UI_BuyEventButton button = new();
    [Stored] public UI_BuyEventDiscountButton discountButton = new();
    [Stored] public UI_BuyEventAdButton adButton = new(), disabledButton = new();

    UI_BuyEventButton[] Buttons => [button, discountButton, adButton, disabledButton];

    public override void Init()
    {
        base.Init();
        foreach (var each in Buttons) each.Init();
        button.objButton.Show(false);
        discountButton.objButton.Show(false);
    }

    public override void SetEvent(stStoreInfo row)
    {
        evtStyle = IsAdItem ? eMarketEventStyle.Ad : row.Has(eMarketEventStyle.DisCount)
            ? eMarketEventStyle.DisCount : eMarketEventStyle.None;
        var shown = evtStyle switch
        {
            eMarketEventStyle.Ad => IsFilmReady(shopInfo!) ? adButton : disabledButton,
            eMarketEventStyle.DisCount => discountButton,
            _ => button,
        };
        shown.Setbutton(row);
        foreach (var each in Buttons) each.objButton.Show(each == shown);
        SetEventMark(row);
    }

    static bool IsFilmReady(ovShopInfo offer) =>
        (offer.iSellType != 1 || Me.ad_gold_coupon > 0 && Me.IsAdGoldMoney() != 0)
        && (offer.iSellType != 2 || Me.ad_jewel_coupon > 0 && Me.IsAdJewelMoney() != 0)
        && (offer.iSellNulber != AdWeapon || Me.ad_weapon_coupon > 0 && Me.IsAdWeapon() != 0);
}
