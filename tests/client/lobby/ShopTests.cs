/*
 * Plays a customer of the shop through the real client and servers, and compares what the cells
 * show with the client's store data, the purse and the warehouse. A test comes in through Enter,
 * or through Visit and ClearTable where it needs the promotion list, then gets a cell from Find or
 * CellOf and pays through Buy. Find leaves the tab of its row open, and the cell it returns
 * belongs to that tab, so it should be used before another tab is pressed. The shop page, the
 * windows and the client's data are reached through statics, which is why the helpers end by
 * clearing away their messages. ComeBack restarts the client when a test needs the lists of a
 * later day.
 */
using System.Collections.Generic;
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A player in the shop, on the real servers.
public sealed class ShopTests : PlayerOnServers
{
    const string Bought = "Purchase complete";

    /// <summary>
    /// Belongs to the current run of the client: after a restart it has to be fetched again, as
    /// ComeBack does.
    /// </summary>
    LobbyUI lobby;

    static MainMarket Shop => MainMarket.instance!;
    static GlobalUI Windows => GlobalUI.instance!;
    /// <summary>
    /// Queried anew at each use, so it follows the latest scroll or change of tab.
    /// </summary>
    static IEnumerable<ShopCell> Cells => Shop.Object.AllInChildren<ShopCell>(false);

    /// <summary>
    /// Needs the lobby's table cleared before the shop is pressed. The purse is set and the
    /// promotions are emptied before the shop opens, because going in can bring up an offer window
    /// that would stand in front of the cells.
    /// </summary>
    void Enter(int gold = 0, int jewels = 0)
    {
        lobby = Visit("Falcon7");
        ClearTable();
        Have(gold, jewels);
        Data.promotionlist.Clear();
        Press("Places/Shop");
    }

    /// <summary>
    /// Restarts the client with the account it already knows. Tests call it after Pass, so that the
    /// store lists are loaded for the new day.
    /// </summary>
    void ComeBack()
    {
        StartUp();
        Press("Known/Start");
        lobby = Lobby();
        ClearTable();
    }

    /// <summary>
    /// Runs the client's frames after the click, so that the tab has had time to change before its
    /// cells are looked up.
    /// </summary>
    void Tab(int tab)
    {
        Shop.uiMarketToggle[tab].OnClick();
        client.Frames();
    }

    /// <summary>
    /// Clears the table after reading, so that the next press doesn't meet the message. Where a
    /// window must stay open after its message, tests call Read alone.
    /// </summary>
    void Told(string words)
    {
        Read(words);
        ClearTable();
    }

    /// <summary>
    /// Turns the tab's keys into rows, in the order of the tab. Each key must be known to the
    /// factory.
    /// </summary>
    static List<ovShopInfo> RowsOf(int tab) => Shop.RowsOf(tab).ConvertAll(key => GameFactory.Find<ovShopInfo>(key)!);

    /// Scrolls to the cell of a row in the tab that is shown.
    ShopCell CellOf(ovShopInfo row)
    {
        // Takes the view of the tab that is open now, so the row must belong to that tab.
        var list = Shop.GetScrollView(Shop.gateway)!;
        // Looks before it scrolls, so a cell that is already there costs no movement. Otherwise it
        // goes to the top and down in tenths. The bound of 1.1 lets the step at the very end
        // happen, and Min cuts off what the sum of ten times .1f may have beyond 1.
        for (float place = 0; !Cells.Any(cell => cell.info == row) && place < 1.1f; place += .1f) list.Place = Math.Min(1, place);
        // Throws if the row has no cell even at the end of the list, or if two cells show it.
        return Cells.Single(cell => cell.info == row);
    }

    /// <summary>
    /// Tries the tabs in order and stops at the first row that fits, so an offer listed in two tabs
    /// is found in the earlier one.
    /// </summary>
    ShopCell Find(Func<ovShopInfo, bool> wanted)
    {
        for (int tab = MainMarket.Weapons; tab <= MainMarket.Recommended; tab++)
        {
            // The tab is opened before CellOf is asked, because CellOf scrolls the view of the
            // current tab.
            Tab(tab);
            // The var pattern matches null too, so the second test is what skips a tab without
            // such a row.
            if (RowsOf(tab).FirstOrDefault(wanted) is var row && row != null) return CellOf(row);
        }
        throw new InvalidOperationException("The shop has no such offer.");
    }

    /// <summary>
    /// Single demands exactly one button under the terms. Which one it is tells the state of the
    /// offer: after an advert has been seen, it is the one named NoAdvert.
    /// </summary>
    static SceneObject ButtonOf(ShopCell cell) => cell.Object.Find("Terms")!.AllInChildren<Button>(false).Single().Object;

    /// <summary>
    /// int.Parse refuses group separators by default, so "1,200" is read as 1200 only once the
    /// comma is gone. A label without a number throws, which is why advert rows are kept away from
    /// here.
    /// </summary>
    static int PriceOn(ShopCell cell) => int.Parse(ButtonOf(cell).Find("Label")!.Get<Label>()!.Text.Replace(",", ""));

    /// <summary>
    /// Joins the names of the active marks, or gives an empty string if there are none. Two marks
    /// at once would give "LimitedSale", which equals no expected mark, so the comparison also
    /// proves that they exclude each other.
    /// </summary>
    static string MarkOn(ShopCell cell) =>
        string.Concat(((string[])["Limited", "Sale", "Bonus", "Free"]).Where(mark => cell.Object.Find("Terms/Marks/" + mark)!.Active));

    /// <summary>
    /// Goes the whole way from the cell's button to the message of success and leaves the table
    /// clear, so calls can follow one another on the same cell.
    /// </summary>
    void Buy(ShopCell cell)
    {
        ButtonOf(cell).Get<Button>()!.OnClick();
        Press("POP_Buy/Buy");
        // Some purchases put one more question. It is answered if it is there right after the
        // press, and passed over otherwise.
        if (Windows.FindPopup(EPopUpMenu.POP_MessageStep) is PopMessageStep question) question.OkBtnClick();
        Told(Bought);
    }

    /// <summary>
    /// Adds up the three places where a code may be kept: a weapon counts once per copy, a
    /// character once if owned, an item by its uses. Two copies of a gun give 2, and a stack of
    /// three uses gives 3.
    /// </summary>
    static int Held(string code) => Me.WeaponInvenData.Count(weapon => weapon.itemcode == code)
        + (Belongings.OwnsCharacter(code) ? 1 : 0) + Me.ItemInvenData.Where(item => item.itemCode == code).Sum(item => item.use_cnt);

    /// <summary>
    /// Buys its way through the tabs with a purse meant to last for all of them. Purchases build on
    /// each other, so what one row brings can change what a later one does.
    /// </summary>
    [Fact]
    public void Every_open_offer_costs_what_its_cell_shows_and_arrives()
    {
        Enter(gold: 5_000_000, jewels: 20_000);
        for (int tab = MainMarket.Weapons; tab <= MainMarket.Recommended; tab++)
        {
            Tab(tab);
            Assert.NotEmpty(RowsOf(tab));
            // Leaves out the rows that are paid with an advert and those still locked by progress,
            // neither of which can be bought here.
            foreach (var row in RowsOf(tab).Where(row => !row.isAdItem && ItemLock.ByProgress(row.strItemCode) == null))
            {
                var (cell, store) = (CellOf(row), row.Store()!);
                // Read before Buy, since the purchase changes all three.
                var (had, purse, price) = (Held(row.strItemCode), Money.Held(row.iSellType), PriceOn(cell));
                Buy(cell);
                int back = row.strItemCode == "FT08006" ? 100 : 0;      // for its mercenary, who was bought before
                // An offer may return some of the currency it is paid in. With 1000 held, a price
                // of 300 and 50 added, 750 must remain.
                Assert.Equal(purse - price + back + (row.iSellType == Money.Gold ? store.add_gold : store.add_jewel),
                    Money.Held(row.iSellType));
                // Codes that begin with FG or FT need not turn up under their own code, so the
                // growth of the stock is not demanded of them.
                Assert.True(row.strItemCode[..2] is "FG" or "FT" || Held(row.strItemCode) > had, row.strItemCode);
            }
        }
        // Counted from the game's clock, with an hour's tolerance for the time since the purchase.
        Assert.Equal(Me.nowTime.AddDays(30), Me.GetItemFromItemcode("FF009998")!.endDate_dateTime, TimeSpan.FromHours(1));
        // Single also checks that the purchases above have brought this gun exactly once.
        Assert.Equal(6, Me.WeaponInvenData.Single(weapon => weapon.itemcode == "AR02561").gun_star);

        Buy(Find(row => row.strItemCode == "FZ010001"));
        // Asks the server directly, past the window, so the refusal has to come from the server
        // itself.
        foreach (int item in (int[])[10001, 3])     // a third squad, and a soldier whom he has
            Assert.Equal(eErrorCode.ERR_OVER_SAIL_COUNT, Refused(done => Calls.GetBuyItemInfo(Me.USN, item, 1, (ok, _) => done(ok))));
    }

    /// <summary>
    /// Needs no money, since it buys nothing and only compares the cells with their rows.
    /// </summary>
    [Fact]
    public void Scrolled_down_and_back_each_cell_has_its_own_price_lock_and_mark()
    {
        Enter();
        for (int tab = MainMarket.Weapons; tab <= MainMarket.Recommended; tab++)
        {
            Tab(tab);
            // No tab may list a row whose code begins with FD or FV.
            Assert.DoesNotContain(RowsOf(tab), row => row.strItemCode[..2] is "FD" or "FV");
            // Goes down and up again, so that places at the top are filled a second time. A price,
            // lock or mark left over from another row would show then.
            foreach (float place in (float[])[0, .3f, .45f, 1, .6f, 0])
            {
                // No frame is run after the scroll, so the cells must be right at once.
                Shop.GetScrollView(tab)!.Place = place;
                foreach (var cell in Cells)
                {
                    var (row, store) = (cell.info!, cell.info!.Store()!);
                    // The first case that fits wins: advert, no end date, discount, limit, and
                    // Bonus for the rest. A row with an end date, a limit of 3 and no discount
                    // shows "Limited"; with a discount as well it shows "Sale".
                    Assert.Equal(row.isAdItem ? "Free" : store.between_buy_end == default ? "" : store.discount_rate > 0 ? "Sale"
                        : store.between_buy_limit > 0 ? "Limited" : "Bonus", MarkOn(cell));
                    Assert.Equal(ItemLock.ByProgress(row.strItemCode) == null, ButtonOf(cell).Get<Button>()!.Enabled);
                    // An advert row has no price on its button to be parsed.
                    if (!row.isAdItem) Assert.Equal(store.DiscountedPrice(), PriceOn(cell));
                }
            }
        }
    }

    /// <summary>
    /// Follows one offer over four days. The client's own refusal and the server's are checked
    /// apart, and the client is restarted after each jump in time so that it reads that day's
    /// lists.
    /// </summary>
    [Fact]
    public void The_limited_offer_runs_out_and_tomorrow_has_other_sales()
    {
        // Keeps the rows with an end date that the lookup by item and effect really returns, so a
        // row that loses to another with the same key doesn't count.
        static List<stStoreInfo> Sales() =>
            Data.storeInfo.FindAll(row => row.between_buy_end != default && Data.GetStoreInfo(row.itemid, row.effect) == row);

        Enter(jewels: 1000);
        var today = Sales();
        var limited = today.Single(row => row.between_buy_limit > 0);
        // Three rows for the day, one of them with a discount. Single above has already proved
        // that one has a limit.
        Assert.Equal((3, 1), (today.Count, today.Count(row => row.discount_rate > 0)));
        var cell = Find(row => row.ItemId() == limited.itemid);
        // Uses up the limit exactly, so the next click is the first one too many.
        for (int i = 0; i < limited.between_buy_limit; i++) Buy(cell);
        // Clicks the cell directly instead of calling Buy, because a message is expected here and
        // no purchase window.
        cell.BuyBtnClick();
        Told("Purchase limit reached.");
        Assert.Equal(eErrorCode.ERR_OVER_SAIL_COUNT, AskFor(limited));

        Pass(TimeSpan.FromDays(1));
        // Asked before the restart, while the client still holds yesterday's row: the server must
        // turn down the outdated offer by its date.
        Assert.Equal(eErrorCode.ERR_OVER_SAIL_DATE, AskFor(limited));
        ComeBack();
        // Three new ones out of three: none of the first day's items may be on sale again.
        Assert.Equal(3, Sales().Count(row => !today.Exists(old => old.itemid == row.itemid)));

        Pass(TimeSpan.FromDays(3));     // its turn again
        ComeBack();
        // After four days in all the full limit is there again, so the purchases of the first day
        // no longer count.
        Assert.Equal(limited.between_buy_limit, Data.GetStoreInfo(limited.itemid, limited.effect)!.Purchases().Left);

        // Returns the server's error for one more purchase of this row.
        eErrorCode AskFor(stStoreInfo row) => Refused(done => Calls.GetBuyItemInfo(Me.USN, row.itemid, row.effect, (ok, _) => done(ok)));
    }

    /// <summary>
    /// Compares three accounts of the same draw: the client's data, the slots on the page and the
    /// stock before and after.
    /// </summary>
    [Fact]
    public void Boxes_reveal_what_the_warehouse_gains()
    {
        Enter(jewels: 5000);
        // He has come in without gold, so this box must cost him none. The countdown read below
        // shows that it was the free one.
        Press("Gold/One/Buy");
        Press("POP_GachaBuy/Buy");
        Watch<PopGachaResultOne>();
        Press("Buttons/OK");
        Read("Free in ");

        Shop.BuyMaterialCashMultiBtnClick();
        // What a box holds is left to chance, so the rounds go on until a weapon has come, and
        // there are at least two so that "Again" is tried as well.
        for (int round = 0, weapons = 0; round < 2 || weapons == 0; round++)
        {
            // The stock before the purchase, counted at once by ToDictionary. Distinct is needed
            // because a second copy of a gun would be a duplicate key, which throws.
            var had = Me.ItemInvenData.Select(item => item.itemCode).Concat(Me.WeaponInvenData.Select(weapon => weapon.itemcode))
                .Distinct().ToDictionary(code => code, Held);
            Press("POP_GachaBuy/Buy");
            int stops = Watch<PopGachaResultTen>();
            var drawn = Enumerable.Range(0, 10).Select(i => Data.GetGachaItemInfo(i)!).ToList();
            // Compares in order, so each name must stand in the slot of its own draw.
            Assert.Equal(drawn.Select(thing => GameFactory.FindItem(thing.itemCode)!.strRepresentName),
                PopGachaResultTen.instance!.MultiData.Select(slot => slot.uiName.Text));
            // The reveal must stop once for each thing of type "A", even when the same weapon
            // comes twice.
            Assert.Equal(drawn.Count(thing => thing.itemType == "A"), stops);
            // Grouped because a code may be drawn more than once: with 2 held and draws of 1 and 3
            // uses, 6 must be there afterwards.
            foreach (var kind in drawn.GroupBy(thing => thing.itemCode))
            {
                // A code he did not have before counts as 0.
                Assert.Equal(had.GetValueOrDefault(kind.Key) + kind.Sum(thing => thing.use_cnt), Held(kind.Key));
                Assert.Null(ItemLock.ByEither(kind.Key));
            }
            weapons += stops;
            // Leads back to the purchase window, where the next round starts.
            Press("Buttons/Again");
        }
    }

    /// <summary>
    /// Takes both kinds of advert offer, the box and the lent weapon, and tries each a second time
    /// at once, before any time has been passed.
    /// </summary>
    [Fact]
    public void Adverts_bring_a_box_and_a_lent_weapon_but_not_twice_in_a_row()
    {
        Enter();
        Shop.BuyMaterialAD_Normal_BtnClick();
        Watch<PopGachaResultOne>();
        client.Until(() => Me.missiondata.Find(quest => quest.mission_Key == 1011)!.clear_f);     // "Collect a free offer"
        Press("AdvertButtons/OK");
        Shop.BuyMaterialAD_Normal_BtnClick();
        Told("Available again in");

        var lent = (WeaponShopItem)Find(row => row.iSellNulber == BuyEventPriceUI.AdWeapon);
        lent.DetailViewBtnClick();
        // Kept for the second visit below, which relies on the same window object being shown
        // again.
        var details = (PopWeaponDetailView)Windows.currentPopUpPage!;
        details.objAdBtn.OnClick();
        Told("Rewards");
        Assert.Equal((1, "NoAdvert"), (Held(lent.itemCode), ButtonOf(lent).Name));

        lent.DetailViewBtnClick();
        // On the second opening the disabled button and the remaining time must both be shown.
        Assert.Equal((true, true), (details.objDisabledAdBtn.Object.Active, details.uiRemainAdTimer.Object.Active));
    }

    /// Sees a reveal to its end; how many weapons have stopped it.
    int Watch<T>() where T : GachaResultPage
    {
        // The result page comes with the server's answer, so it is awaited before anything on it
        // is looked for.
        client.Until(() => Windows.currentPopUpPage is T);
        for (int weapons = 0; ; weapons++)
        {
            // Either the end or a weapon's window may come next. The weapon is asked about first
            // below, so an OK that can be found at the same moment doesn't end the count too
            // early.
            client.Until(() => Sight.Find("OK").Count > 0 || Windows.IsShow(EPopUpMenu.POP_GetWeapon));
            if (!Windows.IsShow(EPopUpMenu.POP_GetWeapon)) return weapons;
            // Puts the weapon aside so that the reveal can go on. Two weapons among ten draws make
            // two passes here, and the third look returns 2.
            Press("POP_GetWeapon/Later");
        }
    }

    /// <summary>
    /// Does not use Buy, because that clears the table, and the window that presents the gun is
    /// still needed after the purchase.
    /// </summary>
    [Fact]
    public void A_gun_is_compared_with_his_own_before_he_pays_and_equipped_where_it_is_presented()
    {
        Enter(gold: 1_000_000);
        ButtonOf(Find(row => row.strItemCode == "AR00601")).Get<Button>()!.OnClick();
        var window = (PopBuy)Windows.currentPopUpPage!;
        // Besides the two guns, checks which figures are marked on the offered one, in the order
        // in which the window lists them.
        Assert.Equal(("AR00501", "AR00601", "Weight, Reload, Recoil, FireRate, Magazine"), (window.guns.carried.Weapon.itemcode, window.guns.offered.Weapon.itemcode,
            string.Join(", ", window.guns.offered.uiOption.Where(figure => figure.IsMarked).Select(figure => figure.Object.Name))));
        Assert.Equal((GunRange.Middle, GunRange.Close), (window.guns.carried.Weapon.weaponInfo!.Range, window.guns.offered.Weapon.weaponInfo!.Range));
        Press("POP_Buy/Buy");
        Read(Bought);
        Assert.Equal("Button_Plain", Sight.Find("POP_GetWeapon/Equip")[0].Get<Sprite>()!.SpriteName);        // for close fights it is good, not better
        Press("POP_GetWeapon/Equip");
        // Chooses the first place, which is why a_itemcode is what changes below.
        Press("POP_WeaponDirectChange/IntoA");
        Told("The weapon has been changed.");
        Assert.Equal("AR00601", Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData.a_itemcode);
        Assert.False(ButtonOf(Find(row => row.strItemCode == "AR00601")).Get<Button>()!.Enabled);       // one is enough
    }

    /// <summary>
    /// The first attempt fails for lack of gold, the advert brings the gold that was missing, and
    /// the second attempt succeeds.
    /// </summary>
    [Fact]
    public void Short_of_gold_he_is_led_to_more_and_a_double_click_buys_once()
    {
        Enter(gold: 1000);
        Find(row => row.strItemCode == "KZ200007").BuyBtnClick();
        Press("POP_Buy/Buy");
        Read("Not enough gold.");
        ((PopMessageStep)Windows.currentPopUpPage!).OkBtnClick();
        // OK on the message must open the treasury and leave no window behind.
        Assert.Equal((MainMarket.Treasury, 0), (Shop.gateway, Windows.PopupCount));

        var advert = Cells.Single(cell => cell.itemCode == "FG05701");
        ButtonOf(advert).Get<Button>()!.OnClick();
        Told("Rewards");
        Assert.Equal("NoAdvert", ButtonOf(advert).Name);

        Find(row => row.strItemCode == "KZ200007").BuyBtnClick();
        var window = (PopBuy)Windows.currentPopUpPage!;
        // Two clicks with no frame between them, so the second comes before the first can have
        // been answered. Bought twice, the count below would be 2.
        window.BuyBtnClick();
        window.BuyBtnClick();
        Told(Bought);
        Assert.Equal((500, 1), (Me.GOLD, Held("KZ200007")));
    }

    [Fact]
    public void A_hundred_jewels_make_him_VIP_with_gifts_and_one_reward_a_day()
    {
        // Fetches the mail from the server for each count. A failed request gives -1, which equals
        // no expected number.
        int Mails() => Ask(done => Data.ReadMail(false, done)) ? Me.MailDatas.Values.Count(mail => mail.title.Contains("VIP")) : -1;

        Enter(jewels: 100);
        Buy(Find(row => row.strItemCode == "FZ06201"));
        Assert.Equal(2, Mails());
        lobby.ChangePrevPage();
        Read("VIP 1");
        Press("Vip/Open");
        Read("100/300");
        Press("POP_VIP/Collect");
        Read("is in your mailbox");
        // Closes the message alone, because the VIP window beneath it is pressed again.
        Windows.PopUpClose(EPopUpMenu.POP_Message);
        Press("POP_VIP/Collect");
        Read("No reward right now.");
        // Two gifts and one reward. The second press must not have added a fourth mail.
        Assert.Equal(3, Mails());
    }

    /// <summary>
    /// Stands in for Enter where the offer window is the subject. Expects a cleared lobby and
    /// exactly one promotion in the list, and sets its conditions before the shop is opened,
    /// because going in is what brings it up.
    /// </summary>
    void EnterWithOneSureOffer()
    {
        Have(jewels: 1000);
        var offer = Data.promotionlist.Single();
        (offer.valid_f, offer.view_type, offer.view_rate, offer.view_limit_jewel, offer.view_interval_time) = (true, 5, 100, 2000, 0);
        Press("Places/Shop");
    }

    /// <summary>
    /// Checks the order of the news twice, in the shop and in the lobby: the rank comes first, in
    /// the lobby the unlocks follow, and the offer waits for both.
    /// </summary>
    [Fact]
    public void An_offer_waits_until_unlocks_and_a_new_rank_have_been_told()
    {
        static bool IsOffered() => Windows.IsShow(EPopUpMenu.POP_ConditionStore);

        lobby = Visit("Falcon7");
        ClearTable();
        // Gives the experience on the server, so the client has to learn of the new rank by
        // itself.
        servers.Players.Give(Me.USN, "FE05901", 2000);
        EnterWithOneSureOffer();
        client.Until(() => Me.UserUnlockIndex > 1);
        Assert.False(IsOffered());
        Press("POP_RankUP/OK");
        client.Until(IsOffered);
        Assert.False(Sight.Reads("for sale:"));         // the shop shows what has opened: only the lobby's first page tells of it

        // Remembered before the window is closed and put back afterwards, so that the lobby has an
        // offer to show as well.
        int shopsOffers = Data.promotionID;
        Press("POP_ConditionStore/Close");
        (Data.promotionID, Data.HeardOfLevel) = (shopsOffers, 1);       // as if a match had brought both
        lobby.OpenPage(ELobbyPage.MainLobby);
        lobby.SettingLobbyPageAfterIngameAct(false);
        // A few frames in which a window that came too early would be seen.
        client.Frames(5);
        Assert.False(IsOffered());
        Press("POP_RankUP/OK");
        Read("for sale:");
        Assert.False(IsOffered());
        Core.Presenter.Get<UI_BeforeLoadBundle>()!.CloseAllPopups();
        client.Until(IsOffered);
    }

    /// <summary>
    /// No time is passed between the two visits, so the choice made in the first must still hold in
    /// the second.
    /// </summary>
    [Fact]
    public void An_offer_shows_its_picture_and_not_today_holds_over_a_restart()
    {
        lobby = Visit("Falcon7");
        ClearTable();
        EnterWithOneSureOffer();
        var window = (Pop_ConditionStore)Windows.currentPopUpPage!;
        // The picture arrives after the window, so it is awaited.
        client.Until(() => window.targettexture.Texture != null);
        window.toggleNextDay.OnClick();
        Press("POP_ConditionStore/Close");

        ComeBack();
        EnterWithOneSureOffer();
        // The same sure offer as before, yet no window: the choice has outlived the restart.
        Assert.Equal(0, Windows.PopupCount);
    }

    /// <summary>
    /// Follows one unlock from the banner to the purchase, which could not go through if the item
    /// were still locked.
    /// </summary>
    [Fact]
    public void The_banner_shows_what_experience_then_opens()
    {
        lobby = Visit("Falcon7");
        ClearTable();
        // Assert.Single returns the one entry it has proved to be alone.
        var coming = Assert.Single(lobby.Bannercontrol!.listItem).Get<UnlockItem>()!;
        Assert.Equal(GameFactory.FindItem("AM02001")!.strRepresentName, coming.Content_Name.Text);

        servers.Players.Give(Me.USN, "FE05901", 13000);
        Have(gold: 40000);
        Data.promotionlist.Clear();
        Press("Places/Shop");
        client.Until(() => Me.UserUnlockIndex > 10);
        // The news of the unlocks has to be closed before the cells can be pressed.
        Core.Presenter.Get<UI_BeforeLoadBundle>()!.CloseAllPopups();
        Buy(Find(row => row.strItemCode == "AM02001"));
    }
}
