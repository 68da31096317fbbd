/*
 * Works the quest, event and gun record windows as a fresh recruit, from the lobby's buttons to
 * the reward on the account. The constructor leaves the lobby open with no popups; Win then earns
 * progress by uploaded matches, and Open refreshes the missions before it shows a tab. Listed and
 * Cell look into the open quest window, so they are of use only after Open. Tests clear the window
 * away before opening it again from the lobby.
 */
using Game;

namespace WholeClient.Tests;

/// A recruit in the windows of his quests, on the real servers.
public sealed class QuestWindowTests : PlayerOnServers
{
    const int FreeForAll = 6003, ThreeMatches = 1001, FiveWins = 20011, AnHourAway = 1010, FiveHoursAway = 20081;

    readonly LobbyUI lobby;

    public QuestWindowTests()
    {
        lobby = Visit("Falcon7");
        ClearTable();
    }

    /// <summary>
    /// Reads the window's own rows, not the account's missions, so a quest that is hidden from the
    /// player is missing here.
    /// </summary>
    static List<int> Listed(EQuestType tab) => Pop_Mission.instance!.data[tab].ConvertAll(row => row.mission_Key);
    /// <summary>
    /// Null when no cell in the scene shows the quest; a cell that has no data yet is passed over.
    /// </summary>
    static MissionItem? Cell(int quest) => Scene.All<MissionItem>().Find(cell => cell.mdata?.mission_Key == quest);

    void Win(int matches)
    {
        Registry.SetGameMode(FreeForAll - 6000);
        for (int i = 0; i < matches; i++)
        {
            Assert.True(Ask(done => Calls.GetGameID(Me.USN, FreeForAll, done)));
            Pass(TimeSpan.FromMinutes(5));
            Seen(MatchOutcome.Won);
            Assert.True(Ask(done => Data.SaveGamePlay(new() { usn = Me.USN, game_type_index = FreeForAll, clear_rate = 1 }, done)));
        }
        Reload();       // with what they have paid
    }

    void Open(EQuestType tab)
    {
        // The refresh comes first, because matches and the passing of a day change missions on the
        // server.
        Assert.True(Ask((WebProtocols.OnProtocolComplete done) => MissionCore.Get(eMissionManager.Mission).Refresh(false, ok => done(ok))));
        Press("Places/Quests");
        Pop_Mission.instance!.uiSlotToggle[(int)tab].OnClick();
        client.Frames();
    }

    // Pressed twice, and paid once.
    void Claim(int quest, int gold)
    {
        // Both presses come without a frame between them, and the exact sum shows that one reward
        // was paid. The quest must have a visible cell in the open tab.
        long before = Me.GOLD;
        var button = Cell(quest)!.uiGetRewardBtn!.Get<Button>()!;
        button.OnClick();
        button.OnClick();
        Press("POP_SingleGetWnd/OK");
        Assert.Equal(before + gold, Me.GOLD);
    }

    [Fact]
    public void Matches_advance_quests_claims_pay_once_and_the_next_day_resets_only_the_dailies()
    {
        Win(5);
        Open(EQuestType.Daily);
        Assert.Single(Sight.Find("Tabs/Career/New"));
        Claim(ThreeMatches, gold: 3000);
        Assert.DoesNotContain(ThreeMatches, Listed(EQuestType.Daily));
        client.Until(() => Pop_Mission.instance!.countMission.uiCurrentCount!.Text == "1");
        ClearTable();

        Open(EQuestType.Score);
        Claim(FiveWins, gold: 5000);
        // Quests of one series share a block of ten keys: of 20011 to 20020 only 20012 may be
        // listed, so the claimed step has given way to the next.
        client.Until(() => Listed(EQuestType.Score).FindAll(quest => quest is >= FiveWins and < FiveWins + 10) is [FiveWins + 1]);
        ClearTable();

        Pass(TimeSpan.FromDays(1));
        Open(EQuestType.Daily);
        Assert.Equal(("0", "0"), (Cell(ThreeMatches)!.uiCurrentCount!.Text, Pop_Mission.instance!.countMission.uiCurrentCount!.Text));
        // The weekly quest keeps its 5 matches across the day's change, while the dailies above
        // are back at 0.
        Assert.Equal(5, Pop_Mission.instance.data[EQuestType.Weekly].Find(row => row.mission_Key == 11001)!.clear_count);
        Assert.DoesNotContain(FiveWins, Listed(EQuestType.Score));
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void Go_leads_to_the_quests_page_and_no_recruit_to_the_dispatches()
    {
        foreach (var (quest, page) in ((int, ELobbyPage)[])
            [(ThreeMatches, ELobbyPage.MultiMode), (1007, ELobbyPage.Market),
                (1009, ELobbyPage.MainFriend), (20101, ELobbyPage.MainWeaponInven)])
        {
            Open(EQuestType.Daily);
            Assert.DoesNotContain(AnHourAway, Listed(EQuestType.Daily));
            Assert.DoesNotContain(FiveHoursAway, Listed(EQuestType.Score));
            // The first quest goes by the button in the list; the others hand their key straight
            // to the handler, so their cells need not be in view.
            if (quest == ThreeMatches) Press("List/QuestCell/Go");
            else Pop_Mission.instance!.Click_QuickMove(quest);
            client.Until(() => lobby.GetCurrentPage() == page);
            Assert.False(GlobalUI.instance!.IsShow(EPopUpMenu.POP_Mission));
            // Back to the main lobby, where the next round's Open presses the quests button.
            lobby.OpenPage(ELobbyPage.MainLobby);
        }
    }

    [Fact]
    public void The_event_opens_on_a_Tuesday_and_pays_by_mail()
    {
        Win(3);
        // Counted after Win has reloaded the account, so the one further mail is the event's
        // reward.
        int mails = Me.MailDatas.Count;
        Press("Places/More");
        Press("Places/Event");
        Read("Weekday operation");
        Read("13 Mar");
        Press("EventCell/Claim");
        Read("Your reward is in your mailbox.");
        Assert.Equal((mails + 1, 1, 0), (Me.MailDatas.Count, Sight.Find("EventCell/Done").Count, Sight.Find("EventCell/Claim").Count));
        Press("EventCell/Go");
        client.Until(() => lobby.GetCurrentPage() == ELobbyPage.MultiMode);
    }

    [Fact]
    public void The_events_missions_arrive_also_when_their_window_has_been_closed_meanwhile()
    {
        var missions = MissionCore.Get(eMissionManager.EventMission);
        // Emptied first, so that anything in the list at the end must have come with the held
        // answer.
        missions.nowList.Clear();
        LateAnswer.HoldAll();
        // The finally releases the answers even if a step in between throws, so none stays held.
        try
        {
            lobby.Click_EventMission();
            client.Frames();
            GlobalUI.instance!.WorkClosePopup();
        }
        finally { LateAnswer.LetThrough(); }
        client.Until(() => missions.nowList.Count > 0);
    }

    [Fact]
    public void Gun_records_list_every_category_of_the_table()
    {
        Press("Places/More");
        Press("Places/Records");
        Read("All weapons");
        var window = Scene.First<POP_GunRecord>()!;
        var seen = new HashSet<int>();
        // Visits six places from 0 to 1. The limit of 1.1 allows for rounding in the summed steps,
        // and Math.Min keeps the last place from passing 1.
        for (float place = 0; place < 1.1f; place += .2f)
        {
            window.uiRecordScrollView.RefreshForScroll(0, Math.Min(place, 1));
            client.Frames();
            foreach (var cell in Scene.All<GunRecordItem>())
            {
                // Clicking makes the window select the cell's category; one met at several places
                // is kept once in the set.
                cell.Click();
                seen.Add(window.selectIndex);
            }
        }
        foreach (var category in Core.Presenter.Get<GameFactory>()!.GetFactoryItems<ovGunRecordInfo>()!)
            Assert.True(seen.Contains(category.iFactoryIndex) && window.gunRecord.MissionsOf(category.iFactoryIndex).Count == 3);
        Assert.Equal("0%", window.UI_Winning_Rate.Text);
        window.RefershPage(23);         // a Toad, which he does not have
        Press("Unused/Go");
        client.Frames();
        Assert.Equal(ELobbyPage.Market, LobbyUI.instance!.GetCurrentPage());
        Assert.Empty(client.Problems);
    }
}
