/*
 * Plays out the friends page on running servers: requests, medals, visits, removal, and answers
 * that come late or not at all. Begin writes friendships into the database and opens the page. Do
 * and Open then act on it and return only when Page.isReporting has fallen, so the next step finds
 * an answered list. Names and Cells read the page anew at each use. Where answers are held back or
 * the servers are stopped, the tests call the page directly, because Do would wait for an answer
 * that cannot come yet.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A player who is alone on his machine, among the computer's players.
public sealed class FriendsPageTests : PlayerOnServers
{
    LobbyUI lobby;

    static Main_Friend Page => Main_Friend.Instance!;
    static GlobalUI PopUps => GlobalUI.instance!;
    /// <summary>
    /// Reads the last sub page of the current tab, so the result changes with the tab and with each
    /// reload.
    /// </summary>
    static List<FriendItem> Cells => Page.now!.subPage[^1].scrollview!.GetItems<FriendItem>();
    static string[] Names => [.. Cells.Select(cell => cell.item.nick)];

    /// <summary>
    /// Each name is written in both directions by one statement. A name that is not among the
    /// accounts selects no row and is left out without an error, and with no names the page opens
    /// empty.
    /// </summary>
    void Begin(params string[] friends)
    {
        lobby = Visit("Falcon7");
        ClearTable();
        foreach (string name in friends)
            Change($"""
                insert into friends (usn, f_usn) select {Me.USN}, usn from accounts where nick = '{name}'
                union select usn, {Me.USN} from accounts where nick = '{name}'
                """);
        Do("Places/Friends");
    }

    /// Presses, and waits for the server.
    void Do(string button)
    {
        Press(button);
        client.Until(() => !Page.isReporting);
        client.Frames();
    }

    void Open(FriendTab tab)
    {
        ClearTable();
        Page.friendCatrgory[(int)tab].bt_Toggle.OnClick();
        client.Until(() => !Page.isReporting);
        client.Frames();
    }

    [Fact]
    public void He_answers_two_and_asks_two_and_a_minute_later_has_two_friends()
    {
        Begin();
        Read("You have no friends here yet.");
        lobby.ChangePrevPage();
        client.Until(() => lobby.uiNewFriendMark.Active);
        Do("Places/Friends");
        lobby.ChangePrevPage();
        Assert.True(lobby.uiNewFriendMark.Active);      // he has not seen who asks
        Do("Places/Friends");
        Open(FriendTab.AnswerList);
        Read("2 / 20");
        // The name is kept before the press, because an accepted request leaves this list. The
        // other one then moves to the front, and the Refuse below meets him.
        string accepted = Names[0];
        Do("FriendCell/Accept");
        Read($"{accepted} is now your friend.");
        Do("FriendCell/Refuse");
        Read("No pending requests.");
        Open(FriendTab.Normal);
        Assert.Equal([accepted], Names);

        Open(FriendTab.LikeFriend);
        // Searches for somebody who is already among the suggestions, so the name is sure to
        // exist.
        Page.uiNickInput.Text = Names[0];
        Page.uiNickInput.Submit();
        client.Until(() => !Page.isReporting);
        Do("FriendCell/Ask");
        // More than one name shows that the suggestions are back after the search's single hit, so
        // a second player can be asked.
        Assert.True(Names.Length > 1 && !Sight.Reads("Check the nickname"));
        Do("FriendCell/Ask");
        Open(FriendTab.RequestList);
        Assert.Equal(2, Names.Length);
        Do("FriendCell/Withdraw");
        string asked = Assert.Single(Names);

        Pass(TimeSpan.FromMinutes(1));
        Open(FriendTab.Normal);
        Do("Main_Friend/Reload");
        // Both sides are sorted, since the order in which the friends are listed does not matter
        // here. The request that was not withdrawn has been accepted within the minute.
        Assert.Equal(new[] { accepted, asked }.Order(), Names.Order());

        Pass(TimeSpan.FromDays(1));
        Open(FriendTab.AnswerList);
        if (Cells.Count == 0) Do("Main_Friend/Reload");         // the lobby, too, asks now and then
        Assert.True(Assert.Single(Cells).uiNewMark.Active);      // whoever asked meanwhile is marked, too
    }

    [Fact]
    public void Medals_go_both_ways_once_a_day_and_their_points_buy_a_box()
    {
        Begin("Maren", "Kofi", "Vera");
        Do("FriendCell/Medal");
        Read("23:59");
        Do("Side/ToAll");
        // One medal has gone out singly before, so two of the three friends are left, and 40
        // points for two makes 20 for each.
        Read("Medals sent: 2 Friend points earned: 40");
        Assert.Empty(Sight.Find("FriendCell/Medal"));
        Do("Side/ToNobody");
        Read("None of your friends can get a medal right now.");

        Assert.Equal(6, Medals().Count);
        Pass(TimeSpan.FromDays(1));
        // Medals returns a finished list of numbers, so taking a mail out of Me.MailDatas does not
        // disturb the loop.
        foreach (long mail in Medals()) Assert.True(Ask(done => Data.GetMailResult(mail, done)));
        Reload();
        Assert.Equal((180, 0), (Me.friend_point, Medals().Count));
        lobby.ChangePrevPage();
        Data.promotionlist.Clear();
        Press("Places/Shop");
        Press("Point/One/Buy");
        Press("POP_GachaBuy/Buy");
        // 180 points less 80 means that the box has cost 100.
        client.Until(() => Me.friend_point == 80);

        // Asks the server for the mail at each call and keeps only the friend points, so other
        // mail does not count.
        List<long> Medals()
        {
            Assert.True(Ask(done => Data.ReadMail(false, done)));
            return [.. Me.MailDatas.Values.Where(mail => mail.give_itemid == 5851).Select(mail => mail.seq)];
        }
    }

    [Fact]
    public void A_visit_shows_the_other_one_and_leaves_page_and_own_things_as_they_were()
    {
        Begin("Maren");
        // Noted before the visit, because ShownMaster is compared again after it, when the own
        // soldier must be back.
        string own = Belongings.ShownMaster!.GetEquippedWeaponItemCode(EUIWeaponSlot.SlotA);
        Open(FriendTab.LikeFriend);
        Page.uiNickInput.Text = "Nobody9";
        Page.uiNickInput.Submit();
        Read("No players found.");
        ClearTable();
        // Written in small letters on purpose: the search has to find "Kofi" all the same.
        Page.uiNickInput.Text = "kofi";
        Do("Side/Search");
        Press("FriendCell/Visit");
        client.Until(() => lobby.GetCurrentPage() == ELobbyPage.Inventory);
        client.Until(() => lobby.GetLobbyCharacter!.IsReady);
        Read("Profile");
        Assert.Equal((ELobbyPage.Inventory, "Kofi"), (lobby.GetCurrentPage(), MainInven.instance!.ProfileSlot.uiCodeName!.Text));
        Assert.NotEqual(own, MainInven.instance.WeaponSlot[0].weaponSpec.itemcode);

        lobby.ChangePrevPage();
        Assert.Equal((FriendTab.LikeFriend, false), (Page.nowTab, Page.isReporting));
        Assert.Equal(["Kofi"], Names);
        Assert.Equal(own, Belongings.ShownMaster!.GetEquippedWeaponItemCode(EUIWeaponSlot.SlotA));
    }

    [Fact]
    public void A_stranger_of_the_ranking_is_visited_and_asked()
    {
        Begin();
        lobby.ChangePrevPage();
        Press("Places/More");
        Press("Places/Ranking");
        client.Until(() => Sight.Find("UserInfo_Bt").Count > 2);
        Change($"delete from friend_requests where f_usn = {Me.USN}");       // chance has chosen who asks him: the stranger could be among them
        // The rows were deleted behind the client's back, so it must load the list again to forget
        // those who asked.
        Assert.True(Ask(done => Data.FriendList(FriendTab.AnswerList, done)));
        Press("UserInfo_Bt#2");
        client.Until(() => lobby.GetCurrentPage() == ELobbyPage.Inventory);
        // Nobody knows beforehand who stands second in the ranking, so the name is taken from the
        // visit and used in the checks that follow.
        string stranger = Registry.FriendUser.NickName;
        Press("Soldier/Record");
        client.Until(() => PopUps.IsShow(EPopUpMenu.POP_PvP_UserInfo) && PopUps.PopupCount == 1);
        Assert.Contains(PopUps.PopUpStack[0].Object.AllInChildren<Label>(false), label => label.Text.Contains(stranger));
        ClearTable();
        Press("Weapons/Request");
        Read($"You have sent {stranger} a friend request.");
        Assert.Empty(Sight.Find("Weapons/Request"));
        lobby.ChangePrevPage();
        Assert.Equal((ELobbyPage.MainLobby, false, "Falcon7"), (lobby.GetCurrentPage(), lobby.isFriendPage, Me.NickName));
    }

    [Fact]
    public void The_friend_who_was_named_in_the_question_is_removed_whatever_the_list_has_become()
    {
        Begin("Kofi", "Maren", "Vera");
        Page.now!.uiSelectOrder!.Text = "By name";
        // Sorted by name the rows are Kofi, Maren, Vera, and #2 counts from one, so it is Maren's.
        Press("FriendCell/Remove#2");
        Read("Remove Maren from your friends?");
        // An entry goes while the question is open, and the rows behind it move up. An answer that
        // went by row could now hit Vera. Only the client's list is changed, so the reload below
        // brings the entry back.
        Me.friendData[FriendTab.Normal].RemoveAt(0);
        Page.UpdateOnlineFriend();
        Do("POP_MessageStep/OK");
        Do("Main_Friend/Reload");
        Assert.Equal(["Kofi", "Vera"], Names);
    }

    [Fact]
    public void No_overlay_stays_when_the_page_is_taken_away_or_the_servers_stop()
    {
        Begin("Kofi");
        LateAnswer.HoldAll();
        // With its answer held back, the visit keeps isReporting set, and the press on another tab
        // must then change neither the tab nor its toggle.
        Page.Click_Visit(0);
        Page.friendCatrgory[(int)FriendTab.RequestList].bt_Toggle.OnClick();
        Assert.True(Page.isReporting && Page.nowTab == FriendTab.Normal && Page.now!.bt_Toggle.Value);
        lobby.OpenPage(ELobbyPage.MainLobby);       // as an accepted invitation does
        LateAnswer.LetThrough();
        client.Until(() => !Page.isReporting);
        // The answer to the visit arrives when the page is already gone. It must not open the
        // other player's things over the lobby.
        Assert.Equal((0, ELobbyPage.MainLobby, false), (PopUps.PopupCount, lobby.GetCurrentPage(), lobby.isFriendPage));

        Do("Places/Friends");
        StopServers();
        Page.Click_AllMedal();
        client.Until(() =>
        {
            client.Frames(10);
            return !Page.isReporting;
        });
        // The servers are started before the check, so a failing check does not leave them
        // stopped.
        StartServersAgain();
        Assert.False(PopUps.IsShow(EPopUpMenu.POP_AlphaStop));
    }
}
