/*
 * Checks the calls to the game server from both ends: the query that a call sends, and what it
 * makes of a scripted answer. Calls are made on the WebProtocols instance that the base class
 * keeps, with answers laid down through web.On; Finish runs a call to its end and tells whether it
 * succeeded, and Sent gives the queries it caused. Results are read from the registry, the shop
 * and match data, or static lists. As clan data is static, a test that depends on it sets it first
 * through HaveClan.
 */
using static Game.eErrorCode;
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

public class FeatureCallTests : WebTest
{
    /// <summary>
    /// The fields have different values, but for usn, so that two swapped parameters show up in the
    /// query. The room number is beyond the range of an int and has to be sent whole.
    /// </summary>
    static readonly GameSaveData match = new()
    {
        usn = 1, char_itemcode = "CZ1", char_isn = 2, arms_itemcode = "AR1", arms_isn = 3, playtime = 4, kills = 5, assist = 6, death = 7,
        headshot = 8, head_hit = 9,
        chest_hit = 10, hit_count = 11, game_type_index = 12, clear_rate = 13, season_no = 14, pvp_team = 15, pvp_room_no = 4000000000,
        pvp_logtype = 16,
    };

    /// <summary>
    /// Pairs a query with the call that must send it; u1 is the number of the call. The calls are
    /// functions because the protocols exist only in a test's instance. Small numbers follow the
    /// parameters, so a changed order shows, as in GetBuyMaterialItemMulti, where u2 to u5 are 5,
    /// 1, 7 and 10. The order sent is not always that of the arguments: CartridgeSale sends its 2
    /// before the code. Some values are fixed: GetWeaponExtraction sends G though X is passed, and
    /// Save_Event_Mission sends 0 for its last number.
    /// </summary>
    public static readonly TheoryData<string, Func<WebProtocols, Steps>> Queries = new()
    {
        { "u1=54&u2=5", c => c.GetPvP_TopleagueRanking(5, Nobody) },
        { "u1=6&u2=5&u3=7&u4=3", c => c.GetBuyItemInfo(5, 7, 3, (_, _) => { }) },
        { "u1=11&u2=5&u3=1&u4=7", c => c.GetBuyMaterialItem(5, 1, 7, Nobody) },
        { "u1=34&u2=5&u3=1&u4=7&u5=10", c => c.GetBuyMaterialItemMulti(5, 1, 7, 10, Nobody) },
        { "u1=90&u2=5&u3=1&u4=7&u5=2", c => c.GetBuyGachaMulti(5, 1, 7, 2, Nobody) },
        { "u1=93&u2=0", c => c.GetStoreList(0, Nobody) },
        { "u1=116", c => c.Load_Popup_ShopItems(Nobody) },
        { "u1=98&u2=5&u3=7&u4=1", c => c.Buy_Package(5, 7, 1, Nobody) },
        { "u1=128&u2=5&u3=9876543210", c => c.Get_Post_Package(5, 9876543210, Nobody) },
        { "u1=19&u2=5&u3=AR1&u4=2&u5=TK1&u6=3&u7=4&u8=500&u9=1", c => c.GetWeaponUpgradeInfo(5, "AR1", 2, "TK1", 3, 4, 500, 1, Nobody) },
        { "u1=65", c => c.WeaponEvolutionInfo(Nobody) },
        { "u1=66&u2=5&u3=2&u4=AR1&u5=3&u6=4&u7=6&u8=7", c => c.WeaponEvolution(5, 2, "AR1", 3, 4, 6, 7, Nobody) },
        { "u1=67&u2=5&u3=2&u4=AR1", c => c.GetWeaponDissassemble(5, 2, "AR1", Nobody) },
        { "u1=69&u2=5&u3=2&u4=AR1&u5=G", c => c.GetWeaponExtraction(5, 2, "AR1", "X", Nobody) },
        { "u1=70&u2=5&u3=2&u4=RA1", c => c.CartridgeSale(5, "RA1", 2, Nobody) },
        { "u1=71&u2=5&u3=2&u4=RA1&u5=3&u6=4&u7=6&u8=7&u9=8", c => c.CartridgeUpgrade(5, 2, "RA1", 3, 4, 6, 7, 8, Nobody) },
        { "u1=72&u2=5&u3=2&u4=RA1&u5=3&u6=4", c => c.CartridgeEvolution(5, 2, "RA1", 3, 4, Nobody) },
        { "u1=94&u2=5&u3=G&u4=2&u5=7", c => c.Buy_Cartridges(5, "G", 2, 7, Nobody) },
        { "u1=86&u2=5&u3=FZ1&u4=2", c => c.ItemSale(5, "FZ1", 2, Nobody) },
        { "u1=86&u2=5&u3=FZ%26u4%3D9&u4=2", c => c.ItemSale(5, "FZ&u4=9", 2, Nobody) },
        { "u1=126&u2=5&u3=FZ1&u4=2&u5=9", c => c.ItemSaleCount(5, "FZ1", 2, 9, Nobody) },
        { "u1=35&u2=5&u3=N", c => c.ReadMailList(5, true, Nobody) },
        { "u1=36&u2=5&u3=6&u4=%41&u5=&u6=%A&u7=7&u8=N&u9=2", c => c.SendMail(5, 6, "A", "", "\n", 7, false, 2, Nobody) },
        { "u1=53&u2=5&u3=8", c => c.GetMailResult(5, 8, Nobody) },
        { "u1=84&u2=5&u3=1", c => c.PullOutMaterialMail(5, 1, Nobody) },
        { "u1=85&u2=5&u3=1&u4=7&u5=10&u6=8", c => c.PullOutGachaMail(5, 1, 7, 10, 8, Nobody) },
        { "u1=129&u2=5&u3=8&u4=7&u5=1", c => c.MailGetItemSelect(5, 8, 7, 1, Nobody) },
        { "u1=130&u2=5&u3=8&u4=7", c => c.MailGetCartridgeItem(5, 8, 7, Nobody) },
        { "u1=57&u2=1234&u3=3", c => c.Recv_QRB_PushReward(3, Nobody) },
        { "u1=122&u2=5&u3=AB-1_2%20%26", c => c.Reward_ConpunItem(5, "AB-1_2 &", (_, _) => { }) },
        { "u1=120&u2=5&u3=7&u4=8&u5=1&u6=2", c => c.GetItemSelect(5, 7, 8, 1, 2, Nobody) },
        { "u1=13&u2=5&u3=6002", c => c.GetGameID(5, 6002, Nobody) },
        { "u1=10&u2=1&u3=CZ1&u4=2&u5=AR1&u6=3&u7=4&u8=5&u9=6&u10=7&u11=8&u12=9&u13=10&u14=11&u15=12&u16=13&u17=14&u18=15&u19=4000000000&u20=16", c => c.SaveGamePlay(match, Nobody) },
        { "u1=14&u2=1&u3=2&u4=3&u5=N&u6=&u7=&u8=&u9=b4&u10=4&u11=5&u12=6&u13=7&u14=8&u15=4000000000&u16=10&u17=11&u18=12&u19=13",
            c => c.GetGameResult(1, 2, 3, false, "", "", "", "b4", 4, 5, 6, 7, 8, 4000000000, 10, 11, 12, 13, Nobody) },
        { "u1=51&u2=5&u3=2", c => c.RequestActPlayReset(5, 2, Nobody) },
        { "u1=45&u2=5&u3=501,2,502,1,", c => c.SaveMissionResult(5, "501,2,502,1,", Nobody) },
        { "u1=46&u2=5&u3=501", c => c.RewardMission(5, 501, (_, _) => { }) },
        { "u1=332&u2=5&u3=1&u4=2&u5=3", c => c.SaveGunMission(5, 1, 2, 3, Nobody) },
        { "u1=333&u2=5&u3=1&u4=2", c => c.RewardGunMission(5, 1, 2, (_, _) => { }) },
        { "u1=335&u2=5&u3=AR%20%26%20K&u4=1&u5=0&u6=2&u7=3&u8=4&u9=6", c => c.SaveGunRecord(5, "AR & K", 1, 0, 2, 3, 4, 6, Nobody) },
        { "u1=133&u2=5&u3=", c => c.KakaoAddInviteCount(5, "", Nobody) },
        { "u1=27&u2=5&u3=1&u4=2&u5=3&u6=4", c => c.SaveUserEventInfo(5, 1, 2, 3, 4, Nobody) },
        { "u1=321", c => c.GetEventMissionList(Nobody) },
        { "u1=323&u2=5&u3=1&u4=2&u5=3", c => c.SaveEventMission(5, 1, 2, 3, Nobody) },
        { "u1=113&u2=5&u3=1&u4=2&u5=0", c => c.Save_Event_Mission(5, 1, 2, 3, Nobody) },
        { "u1=43&u2=5&u3=1&u4=2", c => c.GetAttendanceReward(5, 1, 2, Nobody) },
        { "u1=115&u2=5&u3=1&u4=2&u5=3", c => c.GetAttendanceContinueReward(5, 1, 2, 3, Nobody) },
        { "u1=302&u2=5&u3=1&u4=2&u5=3&u6=4", c => c.SetSendTroopInfo(5, 1, 2, 3, 4, Nobody) },
        { "u1=303&u2=5&u3=1&u4=2&u5=3&u6=4&u7=6&u8=Y", c => c.RewardSendTroop(5, 1, 2, 3, 4, 6, true, Nobody) },
        { "u1=139", c => c.Read_Hot_Time(Nobody) },
        { "u1=76&u2=5&u3=6&u4=Y", c => c.AddFriend(5, 6, true, Nobody) },
        { "u1=77&u2=5&u3=6&u4=D", c => c.ChangeFriendState(5, 6, "D", Nobody) },
        { "u1=95&u2=5&u3=%61%26%62", c => c.Search_Friend(5, "a&b", Nobody) },
        { "u1=79&u2=a%26b", c => c.FaceToken_To_USN("a&b", Nobody) },
        { "u1=219&u2=1234&u3=N", c => c.GetMyClanName(Nobody) },
        { "u1=202&u2=%41&u3=N", c => c.GetClanSearchList("A", Nobody) },
        { "u1=202&u2=%41&u3=Y", c => c.GetClanCheckClanName("A", Nobody) },
        { "u1=204&u2=1234&u3=4000000000", c => c.ClanJoinReq(4000000000, Nobody) },
        { "u1=206&u2=1234&u3=%C3%A9&u4=1_2_3_4", c => c.GetClanCreation("é", "1_2_3_4", Nobody) },
        { "u1=210&u2=77&u3=1234&u4=6", c => c.GetClanMemberKick(6, Nobody) },
        { "u1=208&u2=77&u3=6&u4=1234", c => c.GetClanAppointMaster(6, Nobody) },
        { "u1=209&u2=77&u3=1234&u4=6&u5=2", c => c.GetClanAppointAdmin(6, 2, Nobody) },
        { "u1=215&u2=77&u3=1234&u4=6", c => c.GetClanJoinYesNo(6, true, Nobody) },
        { "u1=216&u2=77&u3=1234&u4=6", c => c.GetClanJoinYesNo(6, false, Nobody) },
        { "u1=217&u2=77&u3=1234", c => c.GetClanBreakOut(Nobody) },
        { "u1=222&u2=77&u3=1234&u4=4&u5=%41", c => c.GetClanChangeSetting(4, "A", Nobody) },
        { "u1=222&u2=77&u3=1234&u4=5&u5=2", c => c.GetClanChangeSetting(5, "2", Nobody) },
        { "u1=223&u2=77&u3=1234&u4=%41", c => c.GetClanChangeMainNotice("A", Nobody) },
        { "u1=899&u2=5&u3=FZ1&u4=2&u5=%41", c => c.ChangeClanName(5, "FZ1", 2, "A", Nobody) },
        { "u1=227&u2=2", c => c.GetClanRanking(eClanRankingType.Season, Nobody) },
        { "u1=228&u2=77&u3=1", c => c.GetMyClanRanking(eClanRankingType.Weekly, Nobody) },
        { "u1=230&u2=1234&u3=7&u4=2", c => c.ClanShopBuyItem(7, 2, Nobody) },
        { "u1=226&u2=77&u3=1234&u4=9", c => c.GetClanAttendance(Nobody) },
        { "u1=999&u2=1234&u3=2", c => c.ClanDonation(2, Nobody) },
    };

    /// <summary>
    /// Makes Kim the player and gives him clan 77 in season 9, numbers that turn up in the clan
    /// queries. He is its master only if the name passed is his own; with any other name he is a
    /// plain member.
    /// </summary>
    void HaveClan(string master)
    {
        registry.User.NickName = "Kim";
        (ClanUtil.myClan.clid, ClanUtil.myClan.masterName, ClanUtil.myClanSubInfo.clanSeasonNo) = (77, master, 9);
    }

    /// <summary>
    /// Text goes out in two ways: names and messages have their bytes written as hex after a
    /// percent sign, so A becomes %41 and a line break %A, without a leading zero, while codes are
    /// escaped only where needed, as in FZ%26u4%3D9. Either way an &amp; in a value cannot begin a
    /// parameter of its own.
    /// </summary>
    [Theory, MemberData(nameof(Queries))]
    public void A_call_sends_its_parameters_in_their_order(string query, Func<WebProtocols, Steps> call)
    {
        // Several of the clan calls send nothing unless the player is the master.
        HaveClan("Kim");
        calls.Run(call(calls));
        client.Frames(3);
        // The list must hold this one query, so a call that asks twice fails too.
        Assert.Equal([query], web.Queries);
    }

    [Fact]
    public void What_the_player_may_not_do_is_not_even_asked()
    {
        // The player is still Kim, so he is no longer the master and the clan calls below have to
        // stop before they send. The invitation is refused for its text, as the same call with an
        // empty one is sent in Queries.
        HaveClan("Lee");
        foreach (var call in (Steps[])[calls.GetClanBreakOut(Tell), calls.GetClanJoinYesNo(6, true, Tell),
            calls.GetClanJoinlistReq(Tell), calls.GetClanChangeSetting(5, "2", Tell),
            calls.GetClanMemberListEx(Tell), calls.GetMyClanInfo(Tell), calls.KakaoAddInviteCount(5, "a&b", Tell)])
            Assert.False(Finish(call));
        // Looked at before GetClanLeave runs, because leaving is allowed to a member and may send
        // a query.
        Assert.Empty(web.Queries);
        Assert.True(Finish(calls.GetClanLeave(Tell)));
    }

    [Fact]
    public void The_friends_come_with_their_dates_and_clans()
    {
        // The & closes the number, so that an answer meant for 14 would not also serve 140.
        web.On("u1=75&", Rows("""{"f_usn":11,"nick":"Kim"}""", """{"f_usn":12,"nick":"Lee"}"""));
        // User 99 is no friend, so his row has to be passed over.
        web.On("u1=140&",
            Rows("""{"usn":12,"last_login_date":"2024-01-31 10:00:00"}""", """{"usn":99,"last_login_date":"2024-01-31 10:00:00"}"""));
        web.On("u1=225&", Rows("""{"usn":11,"clan_name":"Reds","clan_mark":"1_2_3_4"}"""));
        // The list is asked for first, since the other two queries need its users, joined by a
        // comma. The letter at the end of the first names the tab: N for Normal, R for
        // RequestList.
        Assert.Equal(["u1=75&u2=1234&u3=N", "u1=140&u2=11,12", "u1=225&u2=11,12"], Sent(calls.GetFriendList(1234, FriendTab.Normal, Tell)));

        var friends = registry.User.friendData;
        Assert.Equal(friends[FriendTab.Normal], friends[FriendTab.AllFriendList]);
        // Rows are matched by user and not by place: the clan goes to 11, the first friend, and
        // the date to 12, the second.
        Assert.Equal(("Reds", 31), (friends[FriendTab.Normal][0].clanName, friends[FriendTab.Normal][1].last_login_date.Day));
        // Only the first query is compared, as others may follow it.
        Assert.Equal(["u1=75&u2=1234&u3=R"], Sent(calls.GetFriendList(1234, FriendTab.RequestList, Tell))[..1]);
        Assert.Empty(Sent(calls.GetFriendList(1234, FriendTab.Kakao, Tell)));
        // Asking for other tabs leaves the Normal list as it was.
        Assert.Equal(2, friends[FriendTab.Normal].Count);
    }

    [Fact]
    public void A_refused_request_to_a_friend_leaves_its_reason()
    {
        // The refusal's number becomes the error code: -315 is ERR_EXIST_FRIEND_LIST. The caller
        // only learns that the call failed and finds the reason in the registry.
        web.On("u1=76&", Refusal(-315));
        Assert.False(Finish(calls.AddFriend(5, 6, false, Tell)));
        Assert.Equal(ERR_EXIST_FRIEND_LIST, registry.errCode_Friend);
    }

    [Fact]
    public void A_mailbox_shows_the_latest_first_and_an_unread_one_is_empty()
    {
        // The two answers are given one after the other. By date the mails come as 2, 3, 1, while
        // the refusal with -100 means that there is no mail: the call succeeds and the old mails
        // are cleared.
        web.On("u1=35&", Rows("""{"seq":1,"regdate":"2024-01-31 10:00:00"}""",
            """{"seq":2,"regdate":"2024-01-31 12:00:00"}""", """{"seq":3,"regdate":"2024-01-31 11:00:00"}"""), Refusal(-100));
        Finish(calls.ReadMailList(5, false, Tell));
        Assert.Equal([2, 3, 1], registry.User.MailDatas.Keys);
        Assert.True(Finish(calls.ReadMailList(5, false, Tell)));
        Assert.Empty(registry.User.MailDatas);
    }

    [Fact]
    public void The_shop_shows_what_belongs_to_this_market()
    {
        // The market counts only for selltype C, in either case: item 1 is dropped for its market
        // 11, while item 2 with the same market stays because it sells for G.
        web.On("u1=93&", Rows("""{"itemid":1,"selltype":"c","market_code":11}""",
            """{"itemid":2,"selltype":"G","market_code":11}""", """{"itemid":3,"selltype":"C","market_code":12}"""));
        // A promotion is kept or dropped by the folder in its picture's address, here AOS and not
        // ios.
        web.On("u1=116", Rows("""{"itemid":1,"image_url":"x/AOS/1.png"}""", """{"itemid":2,"image_url":"x/ios/1.png"}"""));
        Finish(calls.GetStoreList(0, Tell));
        Finish(calls.Load_Popup_ShopItems(Tell));
        Assert.Equal([2, 3], data.storeInfo.ConvertAll(entry => entry.itemid));
        Assert.Equal(1, Assert.Single(data.promotionlist).itemid);
    }

    [Fact]
    public void A_match_brings_its_reward()
    {
        // Old numbers are put in to show that the answer replaces them.
        data.InGameRewardData = new() { exp = 1, gold = 2 };
        // The first row holds the totals and the later ones are items. The 9 in an item's row must
        // not overwrite the 50, and an item with isn 0 was not given and is left out.
        web.On("u1=14&", Rows("""{"give_exp":50,"give_gold":60}""",
            """{"usn":1,"itemcode":"AR1","isn":7,"use_cnt":1,"give_exp":9}""", """{"usn":1,"itemcode":"AR2","isn":0}"""));
        Finish(calls.GetGameResult(1, 2, 3, false, "", "", "", "", 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, Tell));
        Assert.Equal((50, 60), (data.InGameRewardData.exp, data.InGameRewardData.gold));
        Assert.Equal("AR1", Assert.Single(data.InGameRewardData.rewardItems).itemCode);
    }

    [Fact]
    public void Lists_with_a_limit_stop_there()
    {
        string[] clans = new string[12];
        // Clan 3 gets join_type 0 and is not listed. It still uses up one of the ten rows that are
        // read, so nine clans remain and 11 and 12 are never reached.
        for (int i = 0; i < clans.Length; i++) clans[i] = $$"""{"clanid":{{i + 1}},"join_type":{{(i == 2 ? 0 : 1)}}}""";
        web.On("u1=201&", Rows(clans));
        Finish(calls.GetClanRecommandList(Tell));
        Assert.Equal([1, 2, 4, 5, 6, 7, 8, 9, 10], MainClan_ListPage.clanList.ConvertAll(clan => (int)clan.clid));
    }

    [Fact]
    public void Ranks_are_told_to_have_come_in_any_case()
    {
        // Rank 0 is no rank and is dropped, and the others are sorted by rank, so user 3 comes
        // before user 1. The refusal with -100 still counts as success but has to empty the static
        // list, or the old ranks would stay in view.
        web.On("u1=127&", Rows("""{"usn":1,"rank":2}""", """{"usn":2,"rank":0}""", """{"usn":3,"rank":1}"""), Refusal(-100));
        Assert.True(Finish(calls.GetPvP_RankingTop100(true, Tell)));
        Assert.Equal([3, 1], QZManager.rankingTop100_List.ConvertAll(player => player.usn));
        Assert.True(Finish(calls.GetPvP_RankingTop100(true, Tell)));
        Assert.Empty(QZManager.rankingTop100_List);
    }
}
