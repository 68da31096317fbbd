/*
 * Prepares the windows of quests, events, gun records and dispatches, for the gallery and for the
 * tests that borrow its helpers. All wraps what Screens lists: it furnishes the stage, opens the
 * screen, lets frames pass and puts the web's handlers back. Furnish gives the player running
 * events and scripts the server's answers, which must be in place before Open shows a window. Slot
 * and Quest write single rows as the server would send them.
 */
using System.Linq;

namespace Game.Tests;

/// The windows of quests, events, gun records and dispatches for the gallery, with a player in the midst of all of them.
public static class QuestShow
{
    /// <summary>
    /// Serial numbers of two soldiers and two weapons, as a slot's char_isn and arms_isn name them.
    /// They have to match what the player owns after InventoryShow.Furnish.
    /// </summary>
    public const long Bolt = 102, Flint = 104, Hornet = 4, Wren = 5;

    static GameRegistry Registry => GameRegistry.Current!;
    static User Me => Registry.User;
    static QZManager Data => Core.Presenter.Get<QZManager>()!;

    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        foreach (var (name, open) in Screens()) yield return ("Quests_" + name, stage =>
        {
            // The handlers are static and a scripted web takes them over, so they are kept here
            // and put back after the screen; otherwise its answers would reach whatever is shown
            // next.
            var post = (WebProcessor.Post, WebProcessor.PostAside);
            Furnish(stage);
            open(stage);
            // The answers have to arrive while the scripted handlers are still in place.
            stage.Frames(10);
            (WebProcessor.Post, WebProcessor.PostAside) = post;
        });
    }

    static IEnumerable<(string Name, Action<PopUpStage> Open)> Screens()
    {
        // The value of the tab's enum serves as its index among the toggles.
        foreach (var tab in (EQuestType[])[EQuestType.Daily, EQuestType.Weekly, EQuestType.Score, EQuestType.UnLock])
            yield return ($"{tab}", s => Open<Pop_Mission>(s, EPopUpMenu.POP_Mission).uiSlotToggle[(int)tab].OnClick());
        yield return ("Event", s => Open<POP_EventMission>(s, EPopUpMenu.POP_EventMission));
        yield return ("Records", s => Open<POP_GunRecord>(s, EPopUpMenu.POP_GunRecord));
        yield return ("Records_Gun", s => Open<POP_GunRecord>(s, EPopUpMenu.POP_GunRecord).RefershPage(23));
        yield return ("Records_Kept", s => KeepRecords(Open<POP_GunRecord>(s, EPopUpMenu.POP_GunRecord)));
        yield return ("Dispatch", s => Dispatches(s));
        // One slot of each kind: away for another 200 minutes, back since a minute ago, and free.
        yield return ("Dispatch_Away", s => Dispatches(s, Slot(1, 5, 200, Bolt, Hornet), Slot(2, 1, -1, Flint, Wren), Slot(3)));
        yield return ("Dispatch_Plan", s => Dispatches(s).Click_slot(0));
        yield return ("Dispatch_Planned", s =>
        {
            var window = Dispatches(s, Slot(1), Slot(2, 3, 20, Flint, Wren), Slot(3));
            window.Click_slot(0);
            window.SelectMap(1, 2);
            window.SelectCharacter(Bolt);
            window.SelectWeapon(Hornet);
        });
        yield return ("Dispatch_Back", s =>
        {
            Dispatches(s, Slot(1, 1, -1, Bolt, Hornet));
            // Closes the list of dispatches, so that the reward is shown without it.
            s.Ui.PopUpClose();
            // The window is opened with nothing but a slot's index, so the gains must lie here
            // beforehand.
            Data.rewardDispatch = new() { itemID = 5201, itemCount = 2, char_exp = 130, gun_exp = 270 };
            s.Ui.PopUpClick(EPopUpMenu.POP_RewardSendTroop, 0);
            // Three seconds in steps of a tenth, for the bars to run.
            s.Frames(30, .1f);
        });
    }

    /// <summary>
    /// Returns whatever lies on top after ten frames. The cast throws if that is another window, so
    /// a caller who expects a message in place of the window asks for the message's type.
    /// </summary>
    public static T Open<T>(PopUpStage stage, EPopUpMenu kind) where T : PopUpPage
    {
        stage.Ui.PopUpClick(kind);
        stage.Frames(10);
        return (T)stage.Top;
    }

    /// A slot as the server tells it; free without a place.
    public static string Slot(int number, int place = 0, double minutesLeft = 0, long soldier = 0, long weapon = 0) => $$"""
        {"slot_no":{{number}},"mercenary_idx":{{place}},"char_isn":{{soldier}},"arms_isn":{{weapon}},
        "end_date":"{{Registry.nowTime.AddMinutes(minutesLeft):yyyy-MM-dd HH:mm:ss}}"}
        """;

    static POP_SendTroopsMain Dispatches(PopUpStage stage, params string[] slots)
    {
        // Without slots from the caller, three free ones are told.
        new ScriptedWeb().On("u1=301&", ScriptedWeb.Rows(slots.Length > 0 ? slots : [Slot(1), Slot(2), Slot(3)]));
        return Open<POP_SendTroopsMain>(stage, EPopUpMenu.POP_SendTroopsMain);
    }

    /// No server sends these.
    public static void KeepRecords(POP_GunRecord window)
    {
        Me.gunRecordInfo.Add(new() { index = 2, win = 2, lose = 1, kill = 4, headshot = 3 });
        // The first mission is finished and paid (end_f), the second cleared and still to be
        // claimed. A third gets no row, which shows a mission not begun.
        Me.gunMissionData.Add(new() { related_index = 2, mission_num = 1, mission_Key = 201, clear_count = 60, clear_f = true,
            end_f = true });
        Me.gunMissionData.Add(new() { related_index = 2, mission_num = 2, mission_Key = 202, clear_count = 300, clear_f = true });
        // The page is drawn anew because the records were added after the window had opened.
        window.RefershPage(2);
    }

    public static ScriptedWeb Furnish(PopUpStage stage)
    {
        InventoryShow.Furnish(stage);
        // Tables, core and the price of item 10001 are added once; with a core already there, a
        // further call leaves them alone.
        if (MissionCore.instance == null)
        {
            stage.AddTables("EventMissionInfo", "GunRecordInfo", "GunRecordMissionInfo", "SendTroopInfo");
            new SceneObject("MissionCore").Add<MissionCore>();
            Data.storeInfo.Add(new() { itemid = 10001, effect = 1, selltype = "J", price = 250 });
        }
        // Announce appends to this list, so without emptying it a second call would double the
        // events.
        Me.eventMissiondata.Clear();
        for (int key = 301; key <= 305; key++) Announce(GameFactory.Find<ovEventMissionInfo>(key)!);
        // The event's five rows cover its states: the first already paid, two with progress, and
        // two without a value.
        return new ScriptedWeb().On("u1=44&", Quests()).On("u1=322&", ScriptedWeb.Rows(
            """{"event_idx":3,"mission_idx":1,"mission_value":5,"give_item_f":"Y"}""",
            """{"event_idx":3,"mission_idx":2,"mission_value":3}""",
            """{"event_idx":3,"mission_idx":3,"mission_value":26}""",
            """{"event_idx":3,"mission_idx":4}""",
            """{"event_idx":3,"mission_idx":5}"""));
    }

    /// <summary>
    /// Enters the mission twice: as the player's own progress, and under the same key as the
    /// announcement with goal and reward. The dates reach from yesterday to three days ahead, so
    /// the event is running.
    /// </summary>
    static void Announce(ovEventMissionInfo mission)
    {
        Me.eventMissiondata.Add(new() { mission_Key = mission.iFactoryIndex });
        Registry.eventMissionList[mission.iFactoryIndex] = new()
        {
            event_NameIdx = 31342, event_idx = mission.iEvent_No, mission_idx = mission.iMission_No, mission_Key = mission.iFactoryIndex,
            clear_Count = mission.ClearCount, rewardID = Util.GetFactoryIndexFromItemCode(mission.RewardItemCode),
            rewardCount = mission.RewardItemNumber, startDate = Registry.nowTime.AddDays(-1), endDate = Registry.nowTime.AddDays(3),
        };
    }

    // The second quest of each tab can be claimed, the others are half done.
    static string Quests()
    {
        var rows = new List<string>();
        // The count is half the goal, rounded down, so a goal of 5 gives 2. The claimable quests
        // get the same half: it is the clear_f flag that sets them apart, not the count.
        foreach (ovQuestInfo quest in Core.Presenter.Get<GameFactory>()!.GetFactoryItems<ovQuestInfo>()!)
            rows.Add(Quest(quest.iFactoryIndex, quest.ClearCount / 2, ((int[])[1002, 11002, 20011]).Contains(quest.iFactoryIndex)));
        return ScriptedWeb.Rows([.. rows]);
    }

    /// A quest as the server tells it.
    public static string Quest(int key, int count, bool cleared = false) =>
        $$"""{"mission_no":{{key}},"clear_count":{{count}},"clear_f":"{{(cleared ? "Y" : "N")}}"}""";
}
