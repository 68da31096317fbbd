/*
 * Plays several people with one client: Become restarts it and logs in under another account,
 * while what the servers have stored stays and carries the story on. Ask expects a call to be
 * answered and tells whether it succeeded; Refused gives the error code of one that must fail. The
 * tests mostly check the static data that the client fills from the replies, such as Me, ClanUtil
 * and the clan pages, so a list has to be asked for before it is looked at. The steps of a test
 * depend on those before them and can't be reordered.
 */
using System.Linq;
using Game;
using static Game.eErrorCode;

namespace WholeClient.Tests;

/// Friends and clans: the client logs in as one player after the other.
public class FriendAndClanCallTests : ClientOnServers
{
    readonly long first;

    /// <summary>
    /// xunit builds the class anew for each test, so each begins logged in as First, with the
    /// number kept for when another player is at the client.
    /// </summary>
    public FriendAndClanCallTests()
    {
        LogIn("first");
        first = Me.USN;
        Name("First");
    }

    void Name(string name)
    {
        // The reply carries three values, of which Ask only needs the first.
        Assert.True(Ask((WebProtocols.OnProtocolComplete done) => Calls.SetNickName(Me.USN, name, (ok, _, _) => done(ok))));
        Reload();
    }

    /// <summary>
    /// Whatever the client held of the former player has to be loaded again after this, the clan
    /// included.
    /// </summary>
    void Become(string account)
    {
        Restart();
        LogIn(account);
    }

    List<stFriendInfo> Friends(FriendTab tab)
    {
        Assert.True(Ask(done => Data.FriendList(tab, done)));
        return Me.friendData[tab];
    }

    [Fact]
    public void Two_players_become_friends_and_help_each_other()
    {
        Become("second");
        long second = Me.USN;
        // The name was set as First, so the search must not mind the case.
        Assert.True(Ask(done => Data.Search_Friend("first", done)));
        Assert.Equal(first, Assert.Single(Me.friendData[FriendTab.SearchUser]).usn);
        Assert.True(Ask(done => Data.AddFriend(first, false, done)));
        Assert.Equal(ERR_EXIST_REQUEST_FRIEND, Refused(done => Calls.AddFriend(second, first, false, done)));
        Assert.Equal(first, Assert.Single(Friends(FriendTab.RequestList)).usn);
        // The one who asked can't accept for the other: the same "N" works below, once the asked
        // player sends it.
        Assert.Equal(ERR_NOT_RECIVE_FRIEND_REQUEST, Refused(done => Calls.ChangeFriendState(second, first, "N", done)));

        Become("first");
        Assert.Contains(Friends(FriendTab.AnswerList), asking => asking.usn == second);
        Assert.True(Ask(done => Data.ChangeFriendState(second, "N", done)));
        Assert.Equal(second, Assert.Single(Friends(FriendTab.Normal)).usn);
        Assert.True(Ask(done => Data.SendFriendMedal(second, done)));
        // Medal and retaining each go through once; the repeat at the same moment is refused.
        Assert.Equal(ERR_NOT_SEND_MEDAL, Refused(done => Calls.Send_Friend_Medal(first, second, done)));
        Assert.True(Ask(done => Calls.Retain_Friend(first, second, done)));
        Assert.Equal(ERR_NOT_RETAIN_FRIEND, Refused(done => Calls.Retain_Friend(first, second, done)));

        Become("second");
        // The two gifts of first have become two mails. They are sorted by item, as their order in
        // the dictionary says nothing.
        Assert.Equal([5701, 5851], Me.MailDatas.Values.Where(mail => mail.send_usn == first).Select(mail => mail.give_itemid).Order());
        Assert.Equal(100, Me.MailDatas.Values.Single(mail => mail.give_itemid == 5701).give_count);
        // The copy keeps the loop valid even if taking a mail changes MailDatas.
        foreach (var mail in Me.MailDatas.Values.ToArray()) Assert.True(Ask(done => Data.GetMailResult(mail.seq, done)));
        Reload();
        Assert.Equal(20, Me.friend_point);
        // "D" ends the friendship from one side alone, and the deletion is counted in del_cnt.
        Assert.True(Ask(done => Data.ChangeFriendState(first, "D", done)));
        Assert.Equal(1, Me.del_cnt);
        Assert.Empty(Friends(FriendTab.Normal));
    }

    [Fact]
    public void A_lone_player_finds_people_to_visit_and_to_hire()
    {
        Assert.True(Ask(done => Data.Get_Recommand_List(1, done)));
        var player = Me.friendData[FriendTab.LikeFriend][0];
        Assert.True(Ask(done => Data.AddFriend(player.usn, false, done)));
        // The request isn't accepted at once. A minute later the recommended player is a friend,
        // though nobody has logged in as him.
        Assert.Empty(Friends(FriendTab.Normal));
        Pass(TimeSpan.FromMinutes(1));
        Assert.Equal(player.nick, Assert.Single(Friends(FriendTab.Normal)).nick);
        Assert.True(Ask(done => Data.Get_FriendInfo(player.usn, done)));
        Assert.Equal((player.nick, 3), (Registry.FriendUser.NickName, Registry.FriendUser.WeaponInvenData.Count));
        Assert.True(Ask(done => Data.__GetEmployFriendInfo(player.usn, player.nick, done)));
        Assert.True(Registry.IsEmployFriend && Registry.EmployFriendWeaponInven[0].isn != 0);
    }

    /// <summary>
    /// Fills ClanUtil.myClan, from which the tests read the clan's number and master. Needed after
    /// each Become and after a change of master.
    /// </summary>
    void LoadClan()
    {
        Assert.True(Ask(done => Calls.GetMyClanName(done)));
        Assert.True(Ask(done => Calls.GetMyClanInfo(done)));
    }

    [Fact]
    public void A_clan_is_founded_joined_led_and_left()
    {
        Assert.Equal(ERR_CLAN_NOT_CREATE_LEVEL, Refused(done => Calls.GetClanCreation("Herons", "1_2_3_4", done)));
        // The experience lifts him over the level that the first try lacked. Founding takes 10000
        // of the 12000 gold, which leaves the 2000 checked below, so the refused tries were free.
        Change($"update accounts set exp = 9000, gold = 12000 where usn = {first}");
        // Kestrels exists already, and a different case doesn't make the name a new one.
        Assert.Equal(ERR_CLAN_DUPLICATE_CLANNAME, Refused(done => Calls.GetClanCreation("kestrels", "1_2_3_4", done)));
        Assert.True(Ask(done => Calls.GetClanCreation("왜가리", "1_2_3_4", done)));
        Assert.True(Ask(done => Calls.GetClanCreationOK(done)));
        Assert.Equal(2000, Me.GOLD);
        LoadClan();
        Assert.True(Ask(done => Calls.GetClanChangeSetting(5, "2", done)));
        uint clan = ClanUtil.myClan.clid;

        Become("second");
        Name("Second");
        long second = Me.USN;
        // The syllable stands in the middle of 왜가리, so a part of the name is enough to find the
        // clan.
        Assert.True(Ask(done => Calls.GetClanSearchList("가", done)));
        Assert.Equal((clan, "First"), (MainClan_ListPage.clanList.Single().clid, MainClan_ListPage.clanList[0].masterName));
        Assert.True(Ask(done => Calls.ClanJoinReq(clan, done)));
        Assert.Equal(ERR_CLAN_ALREADY_JOIN_REQ, Refused(done => Calls.ClanJoinReq(clan, done)));
        // He has only asked to join, so he still counts as a player without a clan.
        Assert.Equal(ERR_CLAN_NOT_JOIN, Refused(done => Calls.GetMyClanName(done)));
        // GetClanMemberKick is given no clan, and second has none loaded, so the number is put in
        // by hand to get a refusal for not being a member.
        ClanUtil.myClan.clid = clan;
        Assert.Equal(ERR_CLAN_NOT_MEMBER, Refused(done => Calls.GetClanMemberKick(first, done)));

        Become("first");
        LoadClan();
        Assert.True(Ask(done => Calls.GetClanJoinlistReq(done)));
        Assert.Equal(second, PopClan_Noticeboard_Sub3Page.joinReqList.Single().usn);
        Assert.True(Ask(done => Calls.GetClanJoinYesNo(second, true, done)));
        // A master can't leave his clan, nor dissolve it while it has another member. He gets out
        // only after second is made master below.
        Assert.Equal(ERR_CLAN_MASTER_LEAVE_ERROR,
            Refused(done => Calls.OnSend_Packet(eProtocol.PROTOCOL_CLAN_LEAVE,
                new ParamList(eProtocol.PROTOCOL_CLAN_LEAVE) { clan, first }, false, done)));
        Assert.Equal(ERR_CLAN_BREAKOUT_MEMBER_EXIST, Refused(done => Calls.GetClanBreakOut(done)));
        Assert.True(Ask(done => Calls.GetClanChangeNotice("회의 8시", done)));
        Assert.True(Ask(done => Calls.GetClanAppointMaster(second, done)));
        LoadClan();
        Assert.True(Ask(done => Calls.GetClanLeave(done)));

        Become("second");
        LoadClan();
        Assert.Equal("Second", ClanUtil.myClan.masterName);
        Assert.True(Ask(done => Calls.GetClanNoticeReq(done)));
        // Notice and history belong to the clan: second can read them after their writer has left.
        Assert.Equal("회의 8시", PopClan_Noticeboard_Sub1Page.noticeList.Single().message);
        Assert.True(Ask(done => Calls.GetClanHistoryReq(done)));
        Assert.Equal(4, PopClan_Noticeboard_Sub2Page.historyList.Count);
        // Second is the only member by now, so what was refused to first is allowed.
        Assert.True(Ask(done => Calls.GetClanBreakOut(done)));
        Assert.Equal(ERR_CLAN_NOT_JOIN, Refused(done => Calls.GetMyClanName(done)));
    }

    [Fact]
    public void Members_earn_points_and_coins_for_their_clan()
    {
        Assert.True(Ask(done => Calls.GetClanRecommandList(done)));
        // Picks a clan that is free to join and asks for no rank, so that he is a member at once,
        // with no master to answer him.
        Assert.True(Ask(done =>
            Calls.ClanJoinReq(MainClan_ListPage.clanList.First(clan =>
                clan.joinType == (int)eClanJoinType.Free && clan.joinRank == 0).clid, done)));
        LoadClan();
        Assert.True(Ask(done => Calls.GetClanAttendance(done)));
        Assert.Equal(ERR_CLAN_OVER_DAILY_AID, Refused(done => Calls.GetClanAttendance(done)));
        Assert.Equal(ERR_CLAN_LACK_AIDPOINT, Refused(done => Calls.ClanAidReward(done)));
        // Setting the coins overwrites whatever attendance brought, so the 50 on top of 500 come
        // from the two rewards alone. 260 points are enough for both.
        Change($"update aid set points = 260 where usn = {first}; update accounts set clan_coin = 500 where usn = {first}");
        Assert.True(Ask(done => Calls.ClanAidReward(done)));
        Assert.True(Ask(done => Calls.ClanAidReward(done)));
        Assert.Equal((2, 550), (ClanUtil.myClanSubInfo.clanRewardCount, ClanUtil.myClanSubInfo.clanCoin));

        Assert.True(Ask(done => Calls.ClanShopList(done)));
        var offer = PopClan_Market.clanShopItemList[0];
        Assert.True(Ask(done => Calls.ClanShopBuyItem(offer.itemId, offer.itemCount, done)));
        // The price is for the whole offer: it is taken off once, not times itemCount.
        Assert.Equal(550 - offer.price, ClanUtil.myClanSubInfo.clanCoin);
        for (int i = 0; i < 10; i++)
        {
            Assert.True(Ask(done => Calls.ClanShopRefresh(done)));
            Assert.All(PopClan_Market.clanShopItemList, stock => Assert.True(stock.itemCount > 0));     // counts travel as a byte
        }
        // Ten refreshes went through above; the eleventh is over the limit.
        Assert.Equal(ERR_CLAN_OVER_SHOP_REFRESH_COUNT, Refused(done => Calls.ClanShopRefresh(done)));

        Assert.True(Ask(done => Calls.GetClanRanking(eClanRankingType.PreWeekly, done)));
        Assert.Equal([1, 2, 3], PopClan_RankInfo.clanRankingList[..3].ConvertAll(clan => clan.ranking));
        Assert.True(Ask(done => Calls.GetMyClanRanking(eClanRankingType.Season, done)));
        Assert.True(ClanUtil.myClan.ranking > 0 && ClanUtil.myClan.ranking_AidPoint > 0);
    }
}
