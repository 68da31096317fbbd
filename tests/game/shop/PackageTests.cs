/*
 * Exercises the gift window and the package purchase window against scripted server replies. Have
 * puts the account's last free gift and its pass into the current user, then the window is opened,
 * stepped by frames and pressed. The scripted web records the requests and the stage holds the
 * open windows, so a test can compare what was asked, what was told and what is left open. Account
 * data and shop rows must be in place before the window opens.
 */
using System.Linq;
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

public sealed class PackageTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web = new();

    static User User => GameRegistry.Current!.User;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// An empty pass gives the account no pass item at all. Otherwise the text is pasted in as
    /// further JSON fields, so it must be well formed and may hold several, such as an end date and
    /// the day of the last daily gift.
    /// </summary>
    static void Have(string freeJewels, string pass)
    {
        User.SetUserData(Session.Reply($$"""{"free_give_date":"{{freeJewels}}"}"""));
        if (pass != "") User.SetItemInvenData(Session.Reply($$"""{"itemcode":"FF009998","startdate":"20260201000000",{{pass}}}"""), 0);
    }

    string Message => PopMessage.instance!.uiMsg.Text;

    [Theory]
    [InlineData("Free", "2026-03-09 00:00:00", "", 1, "112 2", 7059)]
    [InlineData("Free", "2026-03-09 00:00:00", "", -100, "112", 7040)]
    [InlineData("Free", "2026-03-10 00:00:00", "", 1, "", 146)]
    [InlineData("Pass", "2026-03-10 00:00:00", "", 1, "", 144)]
    [InlineData("Pass", "2026-03-10 00:00:00", "\"enddate\":\"20260309120000\"", 1, "", 145)]
    [InlineData("Pass", "2026-03-10 00:00:00", "\"enddate\":\"20260408110000\",\"daily_effect_date\":\"20260310090000\"", 1, "", 146)]
    [InlineData("Pass", "2026-03-10 00:00:00",
        "\"enddate\":\"20260408110000\",\"daily_effect_date\":\"20260309090000\"", 1, "118 5 2", 7059)]
    public void Who_presses_gets_it_or_learns_why_not(string gift, string freeJewels, string pass, int answer, string protocols, int text)
    {
        Have(freeJewels, pass);
        // The key covers both claims by their common beginning, 112 for the free gift and 118 for
        // the pass. An answer of 1 lets the claim through, while -100 refuses it.
        web.On("u1=11", Refusal(answer));
        int closed = 0;
        stage.Ui.PopUpClick(EPopUpMenu.POP_Package, () => closed++);
        stage.Frames();
        var card = stage.Top.Object.Find(gift)!;
        // A gift that can't be taken shows Wait in place of Take, and pressing that must still
        // explain why.
        stage.Press(card.Find("Take")!.Active ? card.Find("Take")! : card.Find("Wait")!);
        stage.Frames(12);
        // Cuts each query down to its protocol number, so "u1=112&..." becomes "112". A granted
        // gift is followed by request 2, a refused one is not.
        Assert.Equal(protocols, string.Join(' ', web.Queries.ConvertAll(query => query.Split('&')[0][3..])));
        Assert.Equal((Util.GetStringLanguageTable(text), "Package Message", 0), (Message, stage.Stack, closed));
        stage.Ui.PopUpClose(EPopUpMenu.POP_Message);
        stage.Top.ClosePopUp();
        Assert.Equal(1, closed);
    }

    [Fact]
    public void A_gift_falls_due_while_the_player_looks_on()
    {
        Have("2026-03-10 00:00:00", "\"enddate\":\"20260408110000\"");
        stage.Ui.PopUpClick(EPopUpMenu.POP_Package);
        stage.Frames();
        var gifts = (PopPackage)stage.Top;
        // From the evening hours of 10 March to 11:00 on 8 April there are 28 whole days, and the
        // begun day is not counted.
        Assert.Equal(("11:59:59", "Days left: 28", false),
            (gifts.uiDailyJewelTimer.Text, gifts.MonthJewelDay.Text, gifts.objDailyJewel.Active));
        // One second past midnight the free gift is due again, and the open window must notice by
        // itself within two frames.
        Clock.SetDate(new(2026, 3, 11, 0, 0, 1));
        stage.Frames(2);
        Assert.True(gifts.objDailyJewel.Active && !gifts.objDeactiveDailyJewel.Active);
    }

    /// <summary>
    /// The price is cut, not rounded: 999 at 50 percent is 499.5 and shows as 499.
    /// </summary>
    [Theory]
    [InlineData(1000, 10, "900")]
    [InlineData(999, 50, "499")]
    [InlineData(120, 0, "120")]
    public void A_package_costs_what_the_servers_discount_leaves(float price, int discount, string shown)
    {
        var data = Core.Presenter.Get<QZManager>()!;
        data.SelectShopInfo = new ovShopInfo { strItemCode = "FT08003", iItemCount = 1, iSellType = 2, iSellPrice = price };
        // The discount is found through the store row whose itemid and effect match the chosen
        // item, here 8003 from FT08003 and a count of 1.
        data.storeInfo.Add(new() { itemid = 8003, effect = 1, discount_rate = discount });
        stage.Ui.PopUpClick(EPopUpMenu.POP_PackageItemBuy);
        var package = (PopPackageItemBuy)stage.Top;
        Assert.Equal((shown, 5), (package.uiMoney.Text, package.PackData.Count));
        Assert.Equal([false, true, false, false], Array.ConvertAll(package.objMoneyIcon, icon => icon.Active));
    }

    [Fact]
    public void What_is_lent_in_a_package_shows_its_time()
    {
        Core.Presenter.Get<QZManager>()!.SelectShopInfo = new ovShopInfo { strItemCode = "FT08001", iItemCount = 1, iSellType = 2, iSellPrice = 120 };
        stage.Ui.PopUpClick(EPopUpMenu.POP_PackageItemBuy);
        Assert.Equal(["7d", "10", "30,000"], ((PopPackageItemBuy)stage.Top).PackSlot[..3].Select(slot => slot.uiCount.Text));
    }
}
