/*
 * Builds the shop's screens with made-up goods, draws and account data. All hands out named
 * actions, and running one first calls Stock, then scripts the reply about the user, then opens
 * the screen. Stock, Open, Draw and DrawOne are public because the window tests prepare their
 * cases with them too. They work on the shared QZManager, whose store rows, chosen item and drawn
 * items the windows read, so that data must be set before a window opens.
 */
namespace Game.Tests;

/// The shop's page and windows for the gallery, on a day with every kind of sale.
public static class ShopShow
{
    // Of somebody after a few evenings.
    const string Profile = """
        {"nick":"Falcon_07","gold":128450,"jewel":210,"exp":4200,"UnlockIndex":22,"c_isn":101,"vip_level":3,"total_jewel":1700,
         "normal_gacha_coupon":5,"jewel_gacha_coupon":1,"low_adv_gacha_coupon":3,"ad_gold_coupon":5,"ad_weapon_coupon":3}
        """;

    static QZManager Data => Core.Presenter.Get<QZManager>()!;

    /// <summary>
    /// Nothing is opened while the list is walked. The work sits in the returned action, which
    /// needs a stage of its own to run on.
    /// </summary>
    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        foreach (var (name, open) in Screens()) yield return ("Shop_" + name, stage =>
        {
            // Stocking comes first because several screens look up store rows as they open, and a
            // missing row would stop them.
            Stock(stage);
            _ = new ScriptedWeb().On($"u1={(int)eProtocol.PROTOCOL_USERINFO}&", ScriptedWeb.Rows(Profile));      // the page asks for it anew
            open(stage);
        });
    }

    static IEnumerable<(string Name, Action<PopUpStage> Open)> Screens()
    {
        // The position in this array is passed on as the number of the market tab, so the order
        // must follow that of the page.
        string[] tabs = ["Supplies", "Weapons", "Soldiers", "Mercenaries", "Money", "Items", "Packages", "Picks"];
        foreach (string tab in tabs) yield return (tab, s =>
        {
            s.Enter(ELobbyPage.Market, Array.IndexOf(tabs, tab));
            Data.StopAll();     // the page asks for the player's progress, and there is no server
            s.Frames(10);
            s.Boxes.CloseAllPopups();
        });

        yield return ("Buy", s => Open(s, EPopUpMenu.POP_Buy, 601));
        yield return ("Buy_Boost", s => Open(s, EPopUpMenu.POP_Buy, 20005));
        yield return ("Bought", s => Pop_SingleGetWnd.Present(116, ("FZ020005", 24)));
        yield return ("Bought_Many", s => Pop_SingleGetWnd.Present(116, ("CY00034", 1), ("CZ00007", 1), ("EW05302", 5), ("FG05701", 50000), ("FZ06201", 1)));
        yield return ("Bought_Gun", s => PopGetWeapon.Present("AR00601", 116));
        yield return ("Buy_Box", s => Open(s, EPopUpMenu.POP_GachaBuy, RandomBox.JewelTen));
        yield return ("Buy_FreeBox", s => Open(s, EPopUpMenu.POP_GachaBuy, RandomBox.FreeGold));
        yield return ("Box_One", s => Reveal(s, EPopUpMenu.POP_GachaResultOne, RandomBox.Gold));
        yield return ("Box_Advert", s => Reveal(s, EPopUpMenu.POP_GachaResultOne, RandomBox.AdNormal));
        yield return ("Box_Ten", s => Reveal(s, EPopUpMenu.POP_GachaResultTen, RandomBox.GoldTen));
        yield return ("Box_AtOnce", s =>
        {
            // The draw has to be ready before the object is attached, as this screen is placed
            // directly and not through the window menu.
            Draw(RandomBox.GoldTen, 10);
            s.Attach("PopGacha");
        });
        yield return ("Soldier", s =>
        {
            s.Lobby.strViewCharacterCode = "CZ00007";
            s.Attach("PopShopSkinDetailView");
        });
        yield return ("Mercenary", s =>
        {
            s.Lobby.strViewCharacterCode = "CY00034";
            s.Attach("PopShopMercenaryDetailView");
            Scene.First<PopShopMercenaryDetailView>()!.Init();
        });
        yield return ("Vip", s => s.Ui.PopUpClick(EPopUpMenu.POP_VIP));
        yield return ("Offer", s =>
        {
            // Offers item 8004, which Stock has reduced by 25 percent, so the window shows a price
            // with a discount.
            Data.promotionlist.Add(new() { itemid = 8004, view_type = 1 });
            s.Ui.PopUpClick(EPopUpMenu.POP_ConditionStore, 0);
        });
    }

    /// <summary>
    /// Selects the item before opening the window, since the purchase windows show the current
    /// choice. The item must have a shop row, as the lookup result is used without a check.
    /// </summary>
    public static void Open(PopUpStage stage, EPopUpMenu window, int item)
    {
        QZManager.GetShopInfo(item)!.Select();
        stage.Ui.PopUpClick(window);
    }

    /// <summary>
    /// Replaces the drawn items by the given number, taking the codes in turn and raising the count
    /// from 2. Ten things therefore give TK05201 twice, with counts of 2 and 7, and zero leaves the
    /// box empty.
    /// </summary>
    public static void Draw(int box, int things)
    {
        string[] codes = ["TK05201", "EW05302", "KZ200001", "TK05203", "KZ200007"];
        Data.SetBuyItemId(box);
        Data.ClearGachaItemInfo();
        for (int i = 0; i < things; i++) Data.SetGachaItemInfo(new() { itemCode = codes[i % codes.Length], use_cnt = i + 2 });
    }

    /// <summary>
    /// Replaces the contents but leaves the chosen box as it was, so Draw must run first where the
    /// window needs to know which box was opened.
    /// </summary>
    public static void DrawOne(string code, int count)
    {
        Data.ClearGachaItemInfo();
        Data.SetGachaItemInfo(new() { itemCode = code, use_cnt = count });
    }

    static void Reveal(PopUpStage stage, EPopUpMenu window, int box)
    {
        Draw(box, RandomBox.IsTen(box) ? 10 : 1);
        // The single gold box gets four grenades in place of the usual first item, so the picture
        // shows several pieces side by side.
        if (box == RandomBox.Gold) DrawOne("KZ200001", 4);
        stage.Ui.PopUpClick(window);
        // Sixty steps of a tenth let the opening animation run on, so the picture shows the
        // result.
        stage.Frames(60, .1f);
    }

    /// <summary>
    /// Prepares account, tables and store rows. The PromotionData and VIPInfo checks avoid adding
    /// them twice.
    /// </summary>
    public static void Stock(PopUpStage stage)
    {
        InventoryShow.Furnish(stage);
        if (Core.Singleton.Get<PromotionData>() == null) Core.Singleton.Add<PromotionData>();
        if (GameFactory.Count<ovVIPInfo>() == 0) stage.AddTables("VIPInfo");
        GameRegistry.Current!.User.SetUserData(Session.Reply(Profile));
        // Sell clears the store rows, so the discounts, the gold bonus and the limit below have to
        // be set after it.
        Sell();
        foreach (int item in (int[])[601, 1301, RandomBox.GoldTen, 8004]) Row(item).discount_rate = 25;
        Row(5702).add_gold = 4000;
        // This item is limited to 3 purchases within a sale that runs from today's midnight to the
        // next.
        var limited = Row(5202);
        (limited.between_buy_limit, limited.sell_start_date, limited.sell_end_date) = (3, Clock.Local.Date, Clock.Local.Date.AddDays(1));

        static stStoreInfo Row(int item) => Data.storeInfo.Find(row => row.itemid == item)!;
    }

    /// All that the shop has, at its usual prices.
    public static void Sell()
    {
        var rows = new List<ovShopInfo>();
        Core.Presenter.Get<GameFactory>()!.GetFactoryItems(rows);
        Data.storeInfo.Clear();
        // The payment kind becomes a letter by its position, so 1 gives G, 2 gives J, 3 gives C
        // and 4 gives F. Items bought by watching an advert get a limit of 5 a day, and 0 is
        // written for the rest.
        foreach (var row in rows)
            Data.storeInfo.Add(new()
            {
                itemid = row.ItemId(), effect = row.iItemCount, selltype = "?GJCF"[row.iSellType].ToString(), price = row.iSellPrice,
                day_buy_limit = row.isAdItem ? 5 : 0, sell_end_date = Clock.Local.AddYears(9),
            });
    }
}
