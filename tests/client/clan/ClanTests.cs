/*
 * Plays the clan screens against running servers: the tests press named buttons, read texts and
 * messages, and look into the client's static state. The constructor enters as Falcon7; Do then
 * presses and waits, and Told takes away the message that answers. Change and Pass alter the
 * servers' data and time, after which ComeBack reopens the clan page to show the result. ClanMate
 * is a second player in a process of its own, whose reports come in the order in which the
 * leader's test must hear them.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A player joins, founds and leads clans by what he sees, on the real servers.
public sealed class ClanTests : PlayerOnServers
{
    const int Veteran = 13000, ClanCoins = 5811;

    static ClanInfo Clan => ClanUtil.myClan;
    static GlobalUI PopUps => GlobalUI.instance!;
    static MainClan Page => MainClan.instance!;

    public ClanTests()
    {
        Visit("Falcon7");
        ClearTable();
    }

    void Settle() => client.Until(() => !PopUps.IsShow(EPopUpMenu.PopClan_AlphaStop));

    /// <summary>
    /// Presses the buttons in turn. Each must be there before it is pressed, and PopClan_AlphaStop
    /// must be gone before the next, so one call can walk through several windows. Of several
    /// buttons with one name the first is pressed.
    /// </summary>
    void Do(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            client.Until(() => Sight.Find(button).Count > 0);
            Sight.Find(button)[0].Components.ToArray().OfType<IClicked>().First().OnClick();
            // A frame passes before Settle looks. Otherwise it could find PopClan_AlphaStop not
            // yet shown and go on too early.
            client.Frames();
            Settle();
        }
    }

    /// <summary>
    /// A part of the message is enough. It is closed afterwards, or the next call could take the
    /// old one for its answer, as with the three equal "You have" when applicants are answered.
    /// </summary>
    void Told(string words)
    {
        client.Until(() => PopUps.FindPopup(EPopUpMenu.POP_Message) is PopMessage message && message.uiMsg.Reading.Contains(words));
        PopUps.PopUpClose(EPopUpMenu.POP_Message);
    }

    void ComeBack()
    {
        Page.OnClick_Close();
        Do("Places/Clan");
    }

    void Search(string word)
    {
        Page.clanListPage.search.Text = word;
        Do("Search/Find");
    }

    /// <summary>
    /// Leaves him on the page of his new clan, Herons, with 6000 of the 16000 gold. It starts from
    /// the lobby, so an open clan page must be closed first.
    /// </summary>
    void Found()
    {
        Change($"update accounts set exp = {Veteran} where usn = {Me.USN}");
        Have(gold: 16000);
        Do("Places/Clan", "Finder/Found", "Samples/Sample#3", "Tabs/SignColour", "Samples/Sample#5", "Create/Off");
        Told("Check first that the name is available.");
        PopClan_ChangeMark.instance!.input.Text = "Herons";
        Do("Found/Check");
        Told("This clan name is available.");
        Do("Create/On");
        PopClan_ChangeMark.instance.OnClick_CreateClan();       // a second press
        Do("Founded/OK");
    }

    /// <summary>
    /// The member window must be open. The search comes first because Do presses the first
    /// MemberRow/Manage it finds, which has to be that of nick.
    /// </summary>
    void Manage(string nick, string deed)
    {
        PopClan_MemberInfo.instance!.search.Text = nick;
        Do("PopClan_MemberInfo/Find", "MemberRow/Manage", "Actions/" + deed, "Question/OK");
    }

    [Fact]
    public void He_joins_a_free_clan_reads_checks_in_takes_a_box_and_shops()
    {
        Do("Places/Clan");
        Search("kest");
        Do("ClanRow/Visit");
        Read("Check in every day");
        LobbyUI.instance!.ChangePrevPage();
        Do("ClanRow/Visit", "Offer/Join/On");
        Told("You have joined Kestrels.");

        Do("Tasks/Board");
        Read("[Leader: Maren]");
        Assert.Empty(Sight.Find("Tabs/Requests").Concat(Sight.Find("Notices/Write")));
        Do("Tabs/History");
        Read("Falcon7 has joined the clan.");
        Do("PopClan_Noticeboard/Close", "Tasks/Members");
        Read($"{Clan.memberCount}/50");
        string leader = "(select usn from accounts where nick = 'Maren')";
        // The leader's request is put in first, so asking him is answered with "already asked
        // you". Once the row is deleted, the same buttons send a request.
        Change($"insert or ignore into friend_requests values ({leader}, {Me.USN}, '2026-03-10 12:00:00')");
        Do("MemberRow/Manage", "Actions/Friend");
        Told("already asked you");
        Change($"delete from friend_requests where usn = {leader}");
        Do("MemberRow/Manage", "Actions/Friend");
        Told("a friend request");
        Do("MemberRow/Manage", "Actions/Visit");
        Assert.Equal((ELobbyPage.Inventory, true, 0),
            (LobbyUI.instance.GetCurrentPage(), LobbyUI.instance.isFriendPage, PopUps.PopupCount));
        LobbyUI.instance.ChangePrevPage();

        Do("Attend/On");
        Read("+20");
        Do("PopClan_PopupAttend/OK", "Attend/Off");
        Told("You have already checked in today.");

        // The reward adds 20 coins to the 100 set here, so 120 less the price must be left after
        // the purchase.
        Change($"update aid set points = 120 where usn = {Me.USN}; update accounts set clan_coin = 100 where usn = {Me.USN}");
        ComeBack();
        Assert.Single(Sight.Find("Rewards/New"));
        Do("Tasks/Rewards", "First/Take");
        Told("You have received the activity reward.");
        Assert.Empty(Sight.Find("Take").Concat(Sight.Find("Rewards/New")));

        Do("PopClan_PopupReward/Close", "Tasks/Shop", "Offer/Buy");
        Told("It is waiting in your mailbox.");
        // Taken before the refresh, which may put other goods into the static list; the mail is
        // compared with this one at the end.
        var offer = PopClan_Market.clanShopItemList[0];
        Assert.Equal((120 - offer.price).ToString(), PopClan_Market.instance!.clanCoin.Text);

        // With reflesh_count at 3 a refresh costs 10 coins: 15 become 5, and 5 do not pay for
        // another. The refused one leaves six offers standing.
        Change($"update accounts set clan_coin = 15, reflesh_count = 3 where usn = {Me.USN}");
        Do("PopClan_Market/Refresh");
        Assert.Equal("5", PopClan_Market.instance.clanCoin.Text);
        Do("PopClan_Market/Refresh");
        Told("Not enough clan coins.");
        Assert.Equal(6, Sight.Find("Offer").Count);
        Assert.Contains((offer.itemId, offer.itemCount), Mail());
    }

    /// <summary>
    /// He logs in again so that the mail is loaded afresh from the servers. The account name is
    /// read before Restart, while he is still logged in, and afterwards he is no longer on the clan
    /// page.
    /// </summary>
    IEnumerable<(int Item, int Count)> Mail()
    {
        string account = Me.Account;
        Restart();
        LogIn(account);
        return Me.MailDatas.Values.Select(mail => (mail.give_itemid, mail.give_count));
    }

    [Fact]
    public void He_asks_two_clans_withdraws_one_request_and_talks_in_the_other_clan()
    {
        Do("Places/Clan");
        foreach (string clan in (string[])["Redoubt", "LosLobos"])
        {
            Search(clan);
            Do("ClanRow/Join/On");
            Told($"You have asked to join {clan}.");
            Read("Clans you have asked to join");
        }
        Do("Tabs/Asked");
        var (withdrawn, other) = (MainClan_ListPage.clanList[0].clanName, MainClan_ListPage.clanList[1].clanName);
        Scene.All<ClanItem>().First(row => row.data.clanName == withdrawn).OnClick_JoinCancel();
        Told($"Your request to {withdrawn} has been withdrawn.");

        // In 61 seconds the clan whose request still stands takes him in. The page must show that
        // clan, not the one he withdrew from.
        Pass(TimeSpan.FromSeconds(61));
        ComeBack();
        Assert.Equal(other, Page.clanPage.uiClanInfo.uiClanName.Text);
        ((LobbyScene)Core.ScenePresenter!).RequestChatMessage((byte)EChatType.Clan, "hello all");
        client.Until(() => Page.clanPage.textList.Count == 1);
        Read("[Falcon7] hello all");
    }

    [Fact]
    public void A_veteran_founds_a_clan_that_stands_in_the_ranking_and_ends_with_him()
    {
        Do("Places/Clan", "Finder/Found", "Create/Off");
        Told("Your rank is too low to create a clan.");
        Page.OnClick_Close();

        Found();
        // Founding costs 10000 once, in spite of the second press: 16000 - 10000 = 6000. Sample#3
        // and Sample#5 stand in the mark as 2 and 4, since it counts from zero.
        Assert.Equal((6000, "Icon_ClanF03", "2_0_0_4"),
            (Me.GOLD, Page.clanPage.uiClanInfo.emblem.mark1.SpriteName, Clan.clanMarkInfo.ConvertToString()));
        Do("Tasks/Donate", "Large/Give", "POP_TwoButton/Right");
        Told("gold");
        Do("Small/Give", "POP_TwoButton/Right");
        Told("Thank you");
        Assert.Equal((1000, "10"), (Me.GOLD, Page.clanPage.week_AidPoint.Text));
        Do("PopClan_Donation/Close", "Tasks/Ranking");
        Assert.Equal("2_0_0_4", PopClan_RankInfo.clanRankingList.Single(clan => clan.IsMyClan()).clanMarkInfo.ConvertToString());

        Do("PopClan_RankInfo/Close", "Home/Notice");
        PopClan_PopupMainNotice.instance!.input.Text = "We meet at nine";
        Do("PopClan_PopupMainNotice/OK");
        Told("The notice has been saved.");
        Assert.Equal("We meet at nine", Page.clanPage.notice.Text);

        Do("Tasks/Board", "Notices/Write");
        PopClan_PopupNotice.instance!.input.Text = "Bring smoke";
        Do("PopClan_PopupNotice/OK");
        Read("[Leader: Falcon7]");
        Do("PopClan_Noticeboard/Close", "Tasks/Settings", "ChangeEmblem/On", "Samples/Sample#9", "Change/Apply");
        Told("Emblem chosen.");
        Do("Save/On");
        Told("The settings have been saved.");
        Assert.Equal("Icon_ClanF09", Page.clanPage.uiClanInfo.emblem.mark1.SpriteName);
        Do("Chat/Open");
        Read("The clan has a new emblem.");
        PopUps.WorkClosePopup();

        Do("Tasks/Settings", "PopClan_ClanSetting/Disband", "Disband/OK");
        Told("to confirm");
        // Without the word the button asks for it. Capitals do not matter: "DisBand" is taken here
        // and "disband" in the next test.
        PopClan_PopupBreakup.instance!.input.Text = "DisBand";
        Do("Disband/OK");
        Told("The clan has been disbanded.");
        Do("POP_RankUP/OK");        // the rank that he founded it with: the first page tells what is new
        Assert.Equal((false, ELobbyPage.MainLobby, 0), (ClanUtil.HasClan(), LobbyUI.instance!.GetCurrentPage(), PopUps.PopupCount));
    }

    [Fact]
    public void Residents_apply_and_he_leads_them_until_he_hands_over_and_leaves()
    {
        Found();
        Do("Tasks/Settings", "Terms/Right/On", "Save/On");
        Told("The settings have been saved.");
        // Three and a half minutes bring three applicants. With two accepted and one refused the
        // clan then has three members, himself included.
        Pass(TimeSpan.FromMinutes(3.5));
        Do("Tasks/Board", "Tabs/Requests");
        Assert.Equal(3, PopClan_Noticeboard_Sub3Page.joinReqList.Count);
        foreach (string answer in (string[])["Accept", "Refuse", "Accept"])
        {
            Do("ApplicantRow/Answer", "PopClan_PopupMenuJoin/" + answer);
            Told("You have");
        }
        Pass(TimeSpan.FromHours(1));
        Do("Tabs/Requests");
        Assert.Equal(2, PopClan_Noticeboard_Sub3Page.joinReqList.Count);        // five in all, each once

        Do("PopClan_Noticeboard/Close", "Tasks/Members");
        // The names are copied, because the static list may change with the orders below, while
        // others[0] and others[1] must go on meaning the same two members.
        string[] others = [.. PopClan_MemberInfo.clanMemberList.Where(member => member.usn != Me.USN).Select(member => member.nickname)];
        Manage(others[0], "Admin2");
        Told("has a new role: Officer 2");
        // The message can come before the clan's data does, so the next order waits until the
        // client knows of the last one.
        client.Until(() => Clan.admin2Name == others[0]);
        Manage(others[0], "Member");
        Told("has a new role: Member");
        client.Until(() => Clan.admin2Name == "");
        Manage(others[0], "Kick");
        Told("has been removed.");
        client.Until(() => Page.clanPage.uiClanInfo.uiMemberCount.Text == "2/50");

        Do("PopClan_MemberInfo/Close", "Tasks/Board", "Tabs/History");
        Read($"{others[0]} is now Officer 2.");
        Read($"{others[0]} is no longer an officer.");
        Read($"{others[0]} has been removed from the clan.");
        Do("PopClan_Noticeboard/Close", "Tasks/Settings", "PopClan_ClanSetting/Disband");
        PopClan_PopupBreakup.instance!.input.Text = "disband";
        Do("Disband/OK");
        Told("The clan still has other members.");

        ClanUtil.CloseAllPopups();
        Do("Tasks/Members");
        Manage(others[1], "Master");
        Told("is now the clan's leader.");
        client.Until(() => Page.clanPage.uiClanInfo.uiMasterName.Text == others[1]);
        // Having handed over, he finds Save/Off in the settings, and he can leave although the
        // clan still has a member.
        Do("PopClan_MemberInfo/Close", "Tasks/Settings", "Save/Off");
        Told("Your role doesn't allow this.");
        Do("PopClan_ClanSetting/Leave", "PopClan_PopupBreakup/Leave/OK");
        Told("You have left the clan.");
        Assert.False(ClanUtil.HasClan());
    }

    [Fact]
    public void Residents_enter_a_free_clan_and_a_season_pays_what_the_window_has_promised()
    {
        Found();
        Pass(TimeSpan.FromMinutes(2.5));
        ComeBack();
        // The terms were left as founded, so residents come in without asking: two in 2.5 minutes,
        // and he is the third.
        Assert.Equal(3, Clan.memberCount);

        // One point short of silver, so the check-in below is what carries the clan over the limit
        // and into the history.
        Change($"insert into aid values ({Me.USN}, {Clan.clid}, '2026-03-08', {GLOBAL.CLAN.TIER_SCORE_SILVER - 1})");
        Do("Attend/On", "PopClan_PopupAttend/OK", "Tasks/Board", "Tabs/History");
        Read("The clan has reached a new tier!");

        Do("PopClan_Noticeboard/Close", "Tasks/Ranking", "PopClan_RankInfo/Rewards");
        // Read while the season still runs, because this is the promise that the mail must keep.
        int promised = int.Parse(Sight.Find("Tiers/Gold/Amount/Label")[0].Get<Label>()!.Text);
        Change($"insert into aid values ({Me.USN}, {Clan.clid}, '2026-03-09', {GLOBAL.CLAN.TIER_SCORE_GOLD})");
        Pass(TimeSpan.FromDays(28));
        Assert.Contains((ClanCoins, promised), Mail());
        // Mail logs in a second time here; there must still be just one payment of coins.
        Assert.Single(Mail(), mail => mail.Item == ClanCoins);
    }

    [Fact]
    public void Another_program_sees_its_role_and_its_buttons_change()
    {
        Found();
        Change("update logins set id = 'another device'");      // without a window all programs have the same one
        // The other program runs ClanMate's test by its name. What it tells is heard here in the
        // same order: leads False, True, False, then the page.
        using var other = SecondClient.Start(servers.Address, nameof(ClanMate.Joins_and_tells_what_he_may_do), typeof(ClanMate));
        try
        {
            Assert.Equal("False", SecondClient.Hear(other, "leads"));
            client.Until(() => Clan.memberCount == 2);
            Do("Tasks/Members");
            foreach (var (post, leads) in ((string, string)[])[("Admin1", "True"), ("Member", "False")])
            {
                Manage("Mate", post);
                Told("has a new role");
                client.Until(() => Clan.IsClanAdmin("Mate") == (post == "Admin1"));
                Assert.Equal(leads, SecondClient.Hear(other, "leads"));
            }
            Manage("Mate", "Kick");
            client.Until(() => Clan.memberCount == 1);
            Assert.Equal("MainLobby", SecondClient.Hear(other, "page"));
        }
        finally
        {
            // Runs also when a check fails; otherwise the other program could go on waiting for a
            // role that is not coming.
            other.Kill();
        }
    }
}

/// The other player, in a process of his own.
public sealed class ClanMate() : PlayerOnServers(Environment.GetEnvironmentVariable(nameof(SecondClient)) ?? "")
{
    /// <summary>
    /// Explicit keeps it out of an ordinary run, where no leader would change his role and the
    /// waits below would not be met.
    /// </summary>
    [Fact(Explicit = true)]
    public void Joins_and_tells_what_he_may_do()
    {
        var lobby = Visit("Mate");
        ClearTable();
        Press("Places/Clan");
        client.Until(() => MainClan_ListPage.clanList.Count > 0 && GlobalUI.instance!.PopupCount == 0);
        MainClan_ListPage.instance!.search.Text = "Herons";
        Press("Search/Find");
        Press("ClanRow/Join/On");
        // The roles in the order the leader gives them: plain member on joining, officer as
        // Admin1, plain member again. Each is awaited, so that no report is made from an old role.
        foreach (bool admin in (bool[])[false, true, false])
        {
            client.Until(() => ClanUtil.HasClan() && ClanUtil.myClan.IsClanAdmin() == admin);
            Press("Tasks/Board");
            // The board's text is awaited first, because buttons missing from a board that is
            // still loading would look like missing rights.
            Read("No notices yet.");
            bool leads = Sight.Find("Tabs/Requests").Count > 0 && Sight.Find("Notices/Write").Count > 0;
            ClanUtil.CloseAllPopups();
            SecondClient.Tell("leads", leads);
        }
        Read("You have been removed from Herons.");
        SecondClient.Tell("page", lobby.GetCurrentPage());
    }
}
