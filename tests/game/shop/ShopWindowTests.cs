/*
 * Drives the shop's windows and pages through cases where the data changes, runs out or is
 * refused. The constructor stocks the shop, so each test starts with fresh rows, prices and
 * account. A test then opens a window, mostly through ShopShow.Open, alters the shared store data
 * or the user, presses a button and steps some frames. The outcome is read from the stack of open
 * windows, the message text and the requests that the scripted web has recorded.
 */
using System.Linq;

namespace Game.Tests;

/// What the shop's screens do when things are not as usual. The usual is in the whole client's ShopTests.
public sealed class ShopWindowTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web = new();

    static QZManager Data => Core.Presenter.Get<QZManager>()!;

    public ShopWindowTests() => ShopShow.Stock(stage);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The stack must be the message alone, so this also proves that the window which led to it has
    /// closed.
    /// </summary>
    void Told(int text) => Assert.Equal(("Message", Util.GetStringLanguageTable(text)), (stage.Stack, PopMessage.instance!.uiMsg.Text));

    /// <summary>
    /// Each case changes the shared data after the window has opened: the choice moves to 301, the
    /// row vanishes, or the 25 percent discount from Stock drops to nothing. The purchase must then
    /// end in message 7042 without a request, or the player would pay for something he did not see.
    /// </summary>
    [Theory]
    [InlineData("another item is chosen")]
    [InlineData("the offer has gone")]
    [InlineData("the discount has ended")]
    public void Nothing_is_bought_but_what_was_shown(string meanwhile)
    {
        ShopShow.Open(stage, EPopUpMenu.POP_Buy, 601);
        var store = Data.GetStoreInfo(601, 1)!;
        if (meanwhile == "another item is chosen") Data.SetBuyItemId(301);
        else if (meanwhile == "the offer has gone") Data.storeInfo.Remove(store);
        else store.discount_rate = 0;
        ((PopBuy)stage.Top).BuyBtnClick();
        stage.Frames(5);
        Told(7042);
        Assert.Empty(web.Queries);
    }

    /// <summary>
    /// The item costs 30,000 here. From 128,450 that leaves 98,450 without a warning, from 40,000
    /// it takes three quarters and warns, and 20,000 does not cover it, so no remainder is named.
    /// </summary>
    [Theory]
    [InlineData(128_450, "You have 128,450 · 98,450 left after that")]
    [InlineData(40_000, "You have 40,000 · 10,000 left after that\n[e3a51a]That takes most of what you have![-]")]
    [InlineData(20_000, "You have 20,000")]
    public void He_reads_what_a_purchase_leaves_him_and_is_warned_of_one_that_takes_most(int gold, string purse)
    {
        var row = new WebProcessor.JSResult(1);
        row.Add("gold", gold.ToString(), 0);
        GameRegistry.Current!.User.SetUserData(row);
        ShopShow.Open(stage, EPopUpMenu.POP_Buy, 601);
        Assert.Equal(purse, ((PopBuy)stage.Top).uiPurse.Text);
    }

    [Fact]
    public void A_box_is_not_charged_dearer_than_it_was_shown()
    {
        ShopShow.Open(stage, EPopUpMenu.POP_GachaBuy, RandomBox.JewelTen);
        // Doubling the price behind the open window stands for a price change between looking and
        // pressing. The window must compare with what it showed and send nothing.
        QZManager.GetShopInfo(RandomBox.JewelTen)!.Store()!.price *= 2;
        ((PopGachaBuy)stage.Top).BuyBtnClick();
        stage.Frames(5);
        Told(7042);
        Assert.Empty(web.Queries);
    }

    /// <summary>
    /// A free box leaves the price empty and changes both heading and button, while the paid one
    /// shows its price with a thousands separator.
    /// </summary>
    [Theory, InlineData(RandomBox.FreeGold, "Free box", "Open", ""), InlineData(RandomBox.Gold, "Buy", "Buy", "5,000")]
    public void A_free_box_is_opened_and_the_next_one_names_its_price(int box, string heading, string word, string pays)
    {
        ShopShow.Open(stage, EPopUpMenu.POP_GachaBuy, box);
        var window = (PopGachaBuy)stage.Top;
        Assert.Equal((heading, word, pays), (window.uiHeading.Text, window.uiWord.Text, window.uiPays.Text));
    }

    [Fact]
    public void A_boost_is_asked_about_twice_and_a_no_closes_all()
    {
        ShopShow.Open(stage, EPopUpMenu.POP_Buy, 20005);
        ((PopBuy)stage.Top).BuyBtnClick();
        // The first press sends nothing and lays a second question over the purchase window.
        // Closing that question must take the purchase window with it.
        Assert.Equal("Buy MessageStep", stage.Stack);
        Assert.Equal(("Gold boost · 1d", "5"), (Read("Frame/Name"), Read("Buttons/OK/Sum")));
        stage.Top.ClosePopUp();
        Assert.Equal(("", 0), (stage.Stack, web.Queries.Count));

        // A question that is not about goods must show both labels empty, even though the one
        // before it filled them.
        stage.Ui.PopUpClick(EPopUpMenu.POP_MessageStep, () => { }, "Another question?");
        Assert.Equal(("", ""), (Read("Frame/Name"), Read("Buttons/OK/Sum")));

        string Read(string label) => stage.Top.Object.Find(label)!.Get<Label>()!.Text;
    }

    [Fact]
    public void A_refused_promotion_leaves_the_next_purchase_an_ordinary_one()
    {
        // The short key matches any request that begins with a protocol number, so whatever the
        // purchase asks is refused with -100.
        web.On("u1=", ScriptedWeb.Refusal(-100));
        Data.promotionlist.Add(new() { itemid = 8001, view_type = 1, image_url = "file:///etc/passwd" });
        stage.Ui.PopUpClick(EPopUpMenu.POP_ConditionStore, 0);
        var offer = (Pop_ConditionStore)stage.Top;
        // The row's picture points to a local file, and the window must leave its picture address
        // empty.
        Assert.Equal("", offer.imageURL);
        offer.Click_Buy();
        ((PopBuy)stage.Top).BuyBtnClick();
        stage.Frames(20);
        Told(7052);
        // The promotion flag is shared through QZManager. If it stayed set after the refusal, the
        // next ordinary purchase would be treated as a promotion.
        Assert.False(Data.isBuyPromotion);
    }

    [Fact]
    public void No_box_leaves_the_player_stuck()
    {
        // Pressing buy for this box must end in a message that can be closed, not in a window that
        // waits.
        ShopShow.Open(stage, EPopUpMenu.POP_GachaBuy, RandomBox.Cartridge);
        ((PopGachaBuy)stage.Top).BuyBtnClick();
        Told(132);

        // An empty draw has nothing to reveal, yet the buttons must appear, or the player could
        // not leave the result window.
        ShopShow.Draw(RandomBox.Gold, things: 0);
        stage.Ui.PopUpClick(EPopUpMenu.POP_GachaResultOne);
        Assert.True(PopGachaResultOne.instance!.objBtnGroup.Active);
    }

    [Fact]
    public void Without_mercenaries_the_soldiers_are_locked_and_a_cell_gets_its_price_back()
    {
        var page = (MainMarket)stage.Enter(ELobbyPage.Market, MainMarket.Mercenaries);
        // Takes a mercenary whom the account does not have yet, since the test follows the price
        // part of that cell as it goes and returns.
        var terms = page.Object.AllInChildren<MercenaryShopItem>(hidden: false).Find(offer => !offer.InvenCheck())!.uiEvent!.Object;
        // The rows are kept aside before they are removed, so the very same ones can be put back
        // below. The range covers item numbers 31 to 39.
        var hired = Data.storeInfo.FindAll(row => row.itemid is > 30 and < 40);
        Data.storeInfo.RemoveAll(hired.Contains);
        // Updating the page must hide the price of a cell whose row has gone, and entering it
        // again locks the soldiers' tab.
        page.UpdatePage();
        Assert.False(terms.Active);
        page.EnterPage();
        Assert.True(page.objMarketLock[MainMarket.Soldiers].Active);

        Data.storeInfo.AddRange(hired);
        // With the rows back, entering the page must undo both changes, so neither the hidden
        // price nor the lock may stick.
        page.EnterPage(MainMarket.Mercenaries);
        Assert.Equal((true, false), (terms.Active, page.objMarketLock[MainMarket.Soldiers].Active));
    }

    /// <summary>
    /// The first argument stays at 13, so the cases differ by step alone: 12 and 18 have weapons of
    /// their own, while 5 and 25 share one.
    /// </summary>
    [Theory]
    [InlineData(12, "AS03131")]
    [InlineData(18, "AS03161")]
    [InlineData(25, "AR02531")]
    [InlineData(5, "AR02531")]
    public void The_lent_weapon_goes_by_day_and_progress(int step, string code) => Assert.Equal(code, WeaponShopItem.LentOn(13, step));

    [Fact]
    public void A_plain_cell_asks_for_its_own_item()
    {
        // The cell is given a name label and no other widget, so SetItem and the press must cope
        // with the rest being absent.
        var cell = Placed.Create("""<FuncShopItem uiItemName="@" /><Label />""").Get<FuncShopItem>()!;
        var boost = GameFactory.Find<ovItemInfo>(20005)!;
        cell.SetItem(boost);
        cell.ItemBtnClick();
        Assert.Equal((boost.strRepresentName, 20005, 1), (cell.uiItemName!.Text, Data.iBuyItemId, stage.Ui.PopupCount));
    }

    /// <summary>
    /// The extra pictures are the count less one, up to three: 4 gives 3, 1 gives none and 9 still
    /// gives 3. The last case shows that another kind of item gets none even with a count of 4.
    /// </summary>
    [Theory, InlineData("KZ200001", 4, 3), InlineData("KZ200001", 1, 0), InlineData("KZ200001", 9, 3), InlineData("TK05201", 4, 0)]
    public void Of_a_few_grenades_each_is_seen(string code, int count, int others)
    {
        // Draw sets the box and DrawOne then swaps its contents, so the order can't be turned
        // round.
        ShopShow.Draw(RandomBox.Gold, things: 1);
        ShopShow.DrawOne(code, count);
        stage.Ui.PopUpClick(EPopUpMenu.POP_GachaResultOne);
        Assert.Equal(others, PopGachaResultOne.instance!.SingleData.others.Count(other => other.SpriteName != ""));
    }

    // Else a flat picture would hang over the solid box.
    [Fact]
    public void Whatever_comes_out_of_a_box_has_a_model()
    {
        var items = new List<ovItemInfo>();
        Core.Presenter.Get<GameFactory>()!.GetFactoryItems(items);
        string[] supplies = ["TK", "EW", "KZ"];     // for weapons, for soldiers, for a match
        // Selecting the codes of the items without a model makes a failure name them, instead of
        // merely giving their number.
        Assert.Empty(items.Where(item => (item.itemtype == "A" || supplies.Any(item.itemcode.StartsWith)) && !Shapes.Exists("Prize/" + item.itemimage))
            .Select(item => item.itemcode));
    }

    [Fact]
    public void A_cartridge_out_of_a_box_is_shown_by_what_the_account_holds()
    {
        Session.Reply("""{"isn":9,"itemcode":"RR60111","cset_no":1,"cgrade":1,"clevel":1}""")
            .ReadRows(GameRegistry.Current!.User.CartridgeInvenData);
        var slot = BlankWidgets.Screen<GachaSlot>();
        // The drawn row carries no item code, just isn 9 and a grade. The name must therefore come
        // from the account's cartridge with the same isn, which is why that one is added first.
        slot.ShowCartridge(new() { isn = 9, cgrade = 1 });
        Assert.Equal((true, "Thing/Chip", "1"), (slot.objCart.Active, slot.uiImage.SpriteName, slot.uiGradeTxt.Text));
        Assert.Contains(Util.GetStringLanguageTable(31100), slot.uiName.Text);
    }

    [Fact]
    public void A_mercenary_can_be_looked_at_and_is_not_sold_twice()
    {
        var cell = stage.Enter(ELobbyPage.Market, MainMarket.Mercenaries).Object.AllInChildren<MercenaryShopItem>(hidden: false)
            .Find(offer => !offer.InvenCheck())!;
        // Both buttons must also store the cell's code as the viewed character, because the window
        // that opens shows whoever is stored there. Closing it in between keeps the stack to one
        // window.
        foreach (var (press, window) in ((Action, string)[])[(cell.DetailViewBtnClick, "CharacterDetailView"), (cell.BuyBtnClick, "Buy")])
        {
            press();
            Assert.Equal((window, cell.itemCode), (stage.Stack, stage.Lobby.strViewCharacterCode));
            stage.Top.ClosePopUp();
        }
        // Gives the account this very mercenary while the page stays open. The cell must change
        // within two frames without being told to refresh.
        GameRegistry.Current!.NewLobbyPlayer(777)
            .SetCharacterInvenData(Session.Reply($$"""{"isn":777,"itemcode":"{{cell.itemCode}}"}"""), 0);
        stage.Frames(2);
        Assert.Equal((true, true, false), (cell.objHave.Active, cell.uiKept.Object.Active, cell.objTerms.Active));
        cell.BuyBtnClick();
        Told(7083);
    }

    [Fact]
    public void No_offer_lights_the_mark_of_better_chances()
    {
        var cell = Placed.Create("""<BuyEventPctUpUI objEventMark="@Up" adEventMark="@Ad" /><Object name="Up" /><Object name="Ad" />""");
        var mark = cell.Get<BuyEventPctUpUI>()!;
        mark.Init();
        // Goes through the whole stock, including the reduced, limited and bonus rows that Stock
        // prepares, and none of them may light the mark.
        Assert.All(Data.storeInfo, row =>
        {
            mark.SetEvent(row);
            Assert.False(mark.isActiveEvent);
        });
    }

    [Fact]
    public void A_weapon_that_is_looked_at_tells_what_he_gets_and_can_be_bought_from_there()
    {
        const string rifle = "AR00601";
        (stage.Lobby.strViewWeaponCode, stage.Lobby.iPlaceType, stage.Lobby.iPlaceView) =
            (rifle, PopWeaponDetailView.InShop, PopWeaponDetailView.FromList);
        // The weapon and the place it is viewed from are read from the lobby, so they have to be
        // set before the window opens.
        stage.Ui.PopUpClick(EPopUpMenu.POP_WeaponDetailView);
        var details = (PopWeaponDetailView)stage.Top;
        var (first, top) = (QZManager.GetWeaponSpecForExLevel(rifle, 1), QZManager.GetWeaponSpecForExLevel(rifle, 5));
        // Makes sure that levels 1 and 5 differ. With equal damage the next check would pass even
        // if the window mixed the two up.
        Assert.NotEqual(first.weaponDamage, top.weaponDamage);
        Assert.Equal((first.weaponDamage, top.weaponDamage), (details.WeaponSlot.uiOption[0].First, details.WeaponSlot.uiOption[0].Text));
        details.WeaponBuyBtnClick();
        // Buying from the details replaces them with the purchase window and chooses item 601, the
        // number within AR00601.
        Assert.Equal(("Buy", 601), (stage.Stack, Data.GetBuyItemId()));
    }

    [Theory, InlineData(true, "Buy"), InlineData(false, "Boxes")]
    public void A_weapon_that_he_lacks_leads_from_the_inventory_to_where_he_gets_it(bool isSold, string button)
    {
        // Without store rows the weapon can't be bought, so the window has to point to the boxes
        // instead. Exactly one of the three buttons may show, and Done shows in neither case.
        if (!isSold) Data.storeInfo.Clear();
        var cell = Interface.AddChild(stage.Lobby.Object, Assets.Get<SceneObject>("MS_UI/Inventory/MissingCell")!)!.Get<MissingGun>()!;
        cell.Show(GameFactory.FindItem("AR00601")!);
        cell.Click();
        foreach (string name in (string[])["Buy", "Boxes", "Done"]) Assert.Equal((name, name == button), (name, stage.Top.Object.Find(name)!.Active));
    }

    [Fact]
    public void Bars_tell_any_two_guns_apart()
    {
        stage.Lobby.strViewWeaponCode = "AR00601";
        stage.Ui.PopUpClick(EPopUpMenu.POP_WeaponDetailView);
        var view = ((PopWeaponDetailView)stage.Top).WeaponSlot;
        // Rows without a bar are left out, and the check below keeps the test from passing with
        // none left to compare.
        StatRow[] barred = [.. view.uiOption.Where(row => row.Object.Find("Bar") != null)];
        Assert.NotEmpty(barred);
        var shown = new Dictionary<(string Figure, float Share), string>();
        foreach (ovWeaponInfo gun in Assets.Get<ovFactoryBase>("Factories/WeaponInfo")!.listItems)
        {
            var spec = QZManager.GetWeaponSpecForExLevel(gun.ItemCode, 1);
            if (spec.itemcode == "") continue;      // a monster's
            view.Show(spec);
            foreach (var row in barred)
            {
                // The first gun with a given bar length stores its figure. A later gun with the
                // same length must show the same text, otherwise two different values would look
                // alike on the bar.
                shown.TryAdd((row.Object.Name, ShareOf(row)), row.Text);
                Assert.Equal($"{row.Object.Name} {shown[(row.Object.Name, ShareOf(row))]}", $"{row.Object.Name} {row.Text}");
            }
        }
        // An empty spec must bring the bars back to zero, so nothing remains of the last gun
        // shown.
        view.Show(new WeaponSpec());
        Assert.All(barred, row => Assert.Equal(0, ShareOf(row)));

        static float ShareOf(StatRow row) => row.Object.Find("Bar")!.Get<Gauge>()!.Value;
    }
}
