/*
 * Checks which calls the data service sends to the server, in what order, and what it leaves
 * behind when one fails. Replies are scripted with web.On by the beginning of the query, and the
 * u1 parameter in front names the protocol. A request is a sequence of steps: Sent and Finish run
 * one to its end, while data.Run only starts it and client.Frames moves it on. The tests then
 * compare the recorded queries, the result told to the callback and the registry's user. Replies
 * and tables must be in place before the steps run.
 */
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

public class DataRequestTests : WebTest
{
    const string Item = """{"isn":8,"itemcode":"FZ000001","startdate":"20240131235959"}""", Weapon = """{"isn":9,"itemcode":"AR00501"}""";

    /// <summary>
    /// Keeps the first parameter of each query and cuts its three characters "u1=", which leaves a
    /// line such as "6 123 5 2".
    /// </summary>
    static string Protocols(List<string> queries) => string.Join(' ', queries.ConvertAll(query => query.Split('&')[0][3..]));

    /// <summary>
    /// Each entry pairs the protocols expected, in order, with the request that should send them.
    /// The first number is also the one refused in the second half of the test, so it must be the
    /// first call made.
    /// </summary>
    public static readonly TheoryData<string, Func<QZManager, QZManager.OnWebNetworkComplete, Steps>> Orders = new()
    {
        { "6 123 5 2", (data, done) => data.RequestBuyItem(done) },
        { "11 5 4 2", (data, done) => data.RequestBuyMaterialItem(done) },
        { "90 5 4 2", (data, done) => data.RequestBuyMaterialItemMulti(done) },
        { "6 3 4 5 2 17", (data, done) => data.RequestBuyMercenary(done) },
        { "86 5 4 2", (data, done) => data.ItemSale("FZ1", 2, done) },
        { "98 5 123 2", (data, done) => data.Buy_Package(7, 1, done) },
        { "119 2 5", (data, done) => data.GetDailyVIPReward(done) },
        { "118 5", (data, done) => data.Reward_DateItem(done) },
        { "19 2 4 3 5", (data, done) => data.UpgradeWeapon(new(), done) },
        { "120 5 4", (data, done) => data.GetItemSelect(7, 8, 1, 2, done) },
        { "84 5 4 2", (data, done) => data.PullOutMaterialMail(1, done) },
        { "85 35", (data, done) => data.PullOutGachaMail(1, 1, 1, 8, done) },
        { "51 50 2", (data, done) => data.RequestActPlayReset(2, done) },
        { "302 301", (data, done) => data.SetSendTroopInfo(1, 2, 3, 4, done) },
        { "76 75", (data, done) => data.AddFriend(6, false, done) },
        { "77 2", (data, done) => data.ChangeFriendState(6, "D", done) },
        { "77", (data, done) => data.ChangeFriendState(6, "N", done) },
        { "2 3 4 5 29 50 44 47 47 47 47 47 47 47 47 54", (data, done) => data.RefreshLobbyData(done) },
    };

    [Theory, MemberData(nameof(Orders))]
    public void A_request_makes_its_calls_in_their_order_and_stops_at_a_refusal(string protocols,
        Func<QZManager, QZManager.OnWebNetworkComplete, Steps> request)
    {
        // Matters to the package case alone, whose purchase replies with the item it contained.
        web.On("u1=98&", Rows("""{"itemcode":"FZ000001"}"""));
        Assert.Equal(protocols, Protocols(Sent(request(data, Tell))));
        Assert.True(result);

        string first = protocols.Split(' ')[0];
        // The same request runs again, now with its first call refused.
        web.On($"u1={first}&", Refusal(-100));
        // Requests 51 and 118 send all their calls even after a refusal, while the others stop at
        // once. The callback hears of the failure in either case.
        Assert.Equal(first is "51" or "118" ? protocols : first, Protocols(Sent(request(data, Tell))));
        Assert.False(result);
    }

    [Fact]
    public void Nobody_is_his_own_friend()
    {
        // The player's own number is 1234, so the request fails before anything is sent.
        Assert.Empty(Sent(data.AddFriend(1234, false, Tell)));
        Assert.False(result);
    }

    [Theory]
    [InlineData(Broken, 1)]         // the player keeps what he had
    [InlineData("""{"result":-100}""", 0)]
    public void After_a_lost_connection_nothing_is_lost(string reply, int left)
    {
        // The first reply serves the load below, the second the reload of weapons inside the sale.
        web.On("u1=4&", Rows(Weapon), reply);
        Finish(calls.GetWeaponInfo(1234, Tell));
        // The sale counts as failed either way, but the list differs: an unreadable reply leaves
        // the weapon there, a refusal empties the list.
        Assert.False(Finish(data.ItemSale("FZ1", 2, Tell)));
        Assert.Equal(left, registry.User.WeaponInvenData.Count);
    }

    [Fact]
    public void Two_reloads_at_once_do_not_double_the_inventory()
    {
        web.On("u1=5&", Rows(Item));
        int told = 0;
        // Both reloads start before a frame has passed, so their steps interleave on the same
        // inventory.
        for (int i = 0; i < 2; i++) data.Run(data.UpdateUserBatchProcess(_ => told++));
        client.Frames(12);
        Assert.Equal(2, told);
        // The scripted item appears once although two replies brought it. KZ200002 is not in that
        // row, yet it must be there once as well.
        Assert.Equal(["KZ200002", "FZ000001"], registry.User.ItemInvenData.ConvertAll(item => item.itemCode));
    }

    [Fact]
    public void A_purchase_is_followed_by_its_reloads_when_the_screen_has_gone()
    {
        var screen = new SceneObject("shop").Add<Witness>();
        screen.Run(data.RequestBuyItem(_ => Assert.Fail("the screen has gone")));
        // The screen goes before any frame has run, so the whole chain has to continue without its
        // owner. Otherwise the player would have paid without seeing the goods.
        screen.Object.Destroy();
        client.Frames(8);
        Assert.Equal("6 123 5 2", Protocols(web.Queries));
    }

    /// <summary>
    /// Code 1 means success here even though it comes through Refusal; -61 is a real refusal.
    /// </summary>
    [Theory]
    [InlineData(-61, false)]
    [InlineData(1, true)]
    public void The_first_name_begins_the_tutorial(int code, bool ok)
    {
        web.On("u1=16&", Refusal(code));
        (bool, int, string)? told = null;
        data.Run(data.ResultNickName("Kim", (done, number, word) => told = (done, number, word)));
        client.Frames(6);
        Assert.Equal((ok, code, ""), told);
        // Call 49, which records the step 10000, may only follow an accepted name.
        Assert.Equal(ok, web.Queries.Contains("u1=49&u2=1234&u3=10000"));
    }

    /// <summary>
    /// The kinds of the codes choose the calls. Two weapons need a single fetch of weapons, and the
    /// order is fixed: CZ00001 stands first in its row, yet 4 is sent before 3.
    /// </summary>
    [Theory]
    [InlineData("CZ00001 AR00501", "4 3 5 17")]
    [InlineData("GN00001", "5 219")]
    [InlineData("AR00501 AR00502", "4")]
    [InlineData("", "")]
    public void What_was_received_decides_what_is_fetched(string codes, string protocols)
    {
        // Without RemoveEmptyEntries the empty row would pass one empty code instead of none.
        var list = data.CreateUpdateList([.. codes.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
        web.Queries.Clear();
        data.Run(data.UpdateList(list));
        client.Frames(8);
        Assert.Equal(protocols, Protocols(web.Queries));
        // Running the list also empties it, so it cannot be used a second time.
        Assert.Empty(list);
    }

    [Fact]
    public void Things_are_on_sale_within_their_periods()
    {
        Clock.SetDate(new(2024, 1, 31, 10, 0, 0));
        // At ten o'clock on 31 January the first offer has been over for an hour, the second has
        // no dates and so no limits, and the third starts the next day.
        web.On("u1=93&",
            Rows("""{"itemid":1,"effect":1,"price":5,"sell_start_date":"2024-01-30 00:00:00","sell_end_date":"2024-01-31 09:00:00"}""",
                """{"itemid":1,"effect":1,"price":6}""",
            """{"itemid":2,"effect":1,"between_buy_start":"2024-02-01 00:00:00","between_buy_end":"2024-02-02 00:00:00"}"""));
        Finish(calls.GetStoreList(0, Tell));
        // The code FZ000001 and itemid 1 mean the same item. The expired row in front is passed
        // over, so the price is 6 and not 5.
        Assert.Equal(6, data.GetStoreInfo("FZ000001", 1)!.price);
        Assert.Null(data.GetStoreInfo(2, 1));
    }

    [Fact]
    public void A_match_counts_for_the_records_of_each_weapon()
    {
        var (weapons, records) = (DataAsset.Create<ovWeaponInfoFactory>(), DataAsset.Create<ovGunRecordFactory>());
        weapons.listItems.Add(new ovWeaponInfo { iFactoryIndex = 511, gunRecordIndex = 7 });
        records.listItems.AddRange([new ovGunRecordInfo { iFactoryIndex = 1, title_info = "all", guntype = WeaponEnumType.ALL },
            new ovGunRecordInfo { iFactoryIndex = 7, title_info = "Kite", guntype = WeaponEnumType.AR },
            new ovGunRecordInfo { iFactoryIndex = 8, title_info = "Wasp", guntype = WeaponEnumType.AS }]);
        foreach (ovFactoryBase table in new ovFactoryBase[] { weapons, records }) Core.Presenter.Get<GameFactory>()!.Register(table);

        web.On("u1=10&", Refusal(-100));
        // With no player set and no scores reported, the save sends its own call alone.
        Assert.Equal("10", Protocols(Sent(data.SaveGamePlay(new() { clear_rate = 2, death = 4 }, Tell))));

        registry.MyPlayer = new(new()) { EquippedWeapon = [new() { itemcode = "AR00511" }, new() { itemcode = "" }] };
        // Init receives the player with his weapons before any score is set for weapon 511. The
        // second weapon has an empty code and must not disturb the count.
        registry.gunScoreReport.Init(registry.MyPlayer);
        registry.gunScoreReport.SetValue(511, eData.kill, 3, eData.headShot, 1, eData.assist, 2);
        var sent = Sent(data.SaveGamePlay(new() { clear_rate = 2, death = 4 }, Tell));
        Assert.Equal("10 335 335 335", Protocols(sent));         // no server keeps the records themselves
        // The third parameter carries the title. Weapon 511 leads through gunRecordIndex 7 to
        // Kite, and the record for ALL weapons counts too; Wasp, of another type, is left out.
        Assert.Equal(["Kite", "Kite", "all"], sent[1..].ConvertAll(query => query.Split('&')[2][3..]));
        // The 3 kills, 4 deaths and 2 assists stand in u6, u7 and u8.
        Assert.EndsWith("&u4=0&u5=1&u6=3&u7=4&u8=2&u9=1", sent[1]);
    }

    [Fact]
    public void Soldiers_away_come_back_with_a_notice()
    {
        Clock.SetDate(new(2026, 3, 10));
        var places = DataAsset.Create<ovSendTroopFactory>();
        places.listItems.Add(new ovSendTroopInfo { iFactoryIndex = 3, iTimeCost = 90 });
        Core.Presenter.Get<GameFactory>()!.Register(places);
        // The middle entry has no place and an end already past, so it stands for an idle slot.
        // The others end in 60.5 seconds by the server's clock.
        for (int i = 0; i < 3; i++)
            registry.User.sendTroopData.Add(new() { mapNum = i == 1 ? 0 : 3,
                endTime = GameRegistry.ServerNow.AddSeconds(i == 1 ? -5 : 60.5) });
        // The notice takes its number from the position in the list, so the idle second slot
        // leaves a gap between 1 and 3. Fractions of a second are cut.
        Assert.Equal([(eLocalPushIDs.Dispatch_1, "60"), (eLocalPushIDs.Dispatch_3, "60")],
            data.GetRemainDispatchTime().ConvertAll(notice => (notice.id, notice.remainTime)));

        web.On("u1=303&", Refusal(-100));
        // A refused reward ends the request after its one call.
        Assert.Equal("303", Protocols(Sent(data.RewardSendTroop(1, 3, 4, 5, 6, false, Tell))));
        Assert.False(result);
    }
}
