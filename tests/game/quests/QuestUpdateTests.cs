/*
 * Runs the quest engine against a scripted server and reads the save queries it sends. The
 * constructor registers the tables, scripts two open quests and one event, and loads all families
 * of quests before a test begins. Deeds are then handed in through InputData, which collects them,
 * or UpdateQuestInfo, which also starts a save. Saves lets frames pass and returns the saves of
 * quests and events.
 */
using static Game.ENewCondition;
using static Game.Tests.QuestTable;

namespace Game.Tests;

/// The quest engine with the game's own tables, and a server that can be slow.
public class QuestUpdateTests : WebTest
{
    const string Load = "u1=44&", Save = "u1=45&", Event = "u1=323&";

    readonly MissionCore core;

    public QuestUpdateTests()
    {
        var factory = Core.Presenter.Get<GameFactory>()!;
        foreach (string table in (ReadOnlySpan<string>)["QuestInfo", "EventMissionInfo", "ExpTableInfo",
            "GunRecordMissionInfo", "ItemInfo"]) factory.Register(Assets.Get<ovFactoryBase>("Factories/" + table)!);
        core = MissionCore.instance!;
        web.On(Load, ScriptedWeb.Rows("""{"mission_no":1003,"clear_count":0}""", """{"mission_no":1001,"clear_count":0}"""));
        // The event counts kills like quest 1003 and is saved by a query of its own, so one deed
        // shows up in two families.
        registry.eventMissionList[103] = new() { mission_Key = 103, event_idx = 1, mission_idx = 3,
            clear_Count = 60, startDate = registry.nowTime, endDate = registry.nowTime.AddDays(1) };
        web.On("u1=322&", ScriptedWeb.Rows("""{"event_idx":1,"mission_idx":3}"""));
        foreach (var manager in core.Proc) Assert.True(Finish(manager.Refresh(false, Tell)));
        // Forgets the queries of loading, so that a test sees what its own steps have sent.
        web.Queries.Clear();
    }

    List<string> Saves()
    {
        // A save takes frames to go out; without them the list would be read too early.
        client.Frames(20);
        return web.Queries.FindAll(query => query.StartsWith(Save) || query.StartsWith(Event));
    }

    static Quest_Data Kills(int count) => Did(KillCount, count, 6003);

    [Fact]
    public void What_happens_during_a_save_reaches_every_family_once()
    {
        web.Holds = true;
        var heard = new List<bool>();
        MissionCore.UpdateQuestInfo(heard.Add, Kills(1));
        client.Frames(3);
        // A save is under way, so this call is told false at once, but its kills are kept all the
        // same.
        MissionCore.UpdateQuestInfo(heard.Add, Kills(2));
        MissionCore.InputData(Kills(3));
        Assert.Equal([false], heard);
        web.Release();
        // The quests were saved with the first kill alone, before the others came. The events are
        // saved after them and already have 1 + 2 + 3 = 6.
        Assert.Equal(["u1=45&u2=1234&u3=Q1003,1,", "u1=323&u2=1234&u3=1&u4=3&u5=6"], Saves());     // the events' turn had still to come
        Assert.Equal([false, true], heard);

        web.Queries.Clear();
        MissionCore.UpdateQuestInfo();
        // The quests catch up with what came during their save, 2 + 3 = 5; the events have nothing
        // left to send.
        Assert.Equal(["u1=45&u2=1234&u3=Q1003,5,"], Saves());
    }

    [Fact]
    public void Kills_of_a_match_wait_for_its_end()
    {
        MissionCore.InputData(Kills(1));
        MissionCore.InputData(Kills(1));
        Assert.Empty(Saves());
        // The played match starts the save: two kills for 1003, one match for 1001, two kills for
        // the event.
        MissionCore.UpdateQuestInfo(Did(IngamePlay, 1, 6003));
        Assert.Equal(["u1=45&u2=1234&u3=Q1003,2,Q1001,1,", "u1=323&u2=1234&u3=1&u4=3&u5=2"], Saves());
    }

    [Fact]
    public void A_family_that_fails_does_not_harm_the_others()
    {
        registry.User.missiondata.Clear();      // the open quests' places lead nowhere
        // The null entry makes the family of normal quests fail, while the event must still get
        // its four kills and the caller a true.
        registry.User.missiondata.Add(null!);
        bool? told = null;
        MissionCore.UpdateQuestInfo(ok => told = ok, Kills(4));
        Assert.Equal(["u1=323&u2=1234&u3=1&u4=3&u5=4"], Saves());
        Assert.True(told);
    }

    [Fact]
    public void Time_in_the_game_counts_by_the_minute()
    {
        int quest = GameFactory.First<ovQuestInfo>(info => info.eNewClearCondition == DailyAccessTime)!.iFactoryIndex;
        web.On(Load, ScriptedWeb.Rows($$"""{"mission_no":{{quest}},"clear_count":0}"""));
        // Loads the normal quests again, so that the one for time in the game is open in place of
        // the two from the constructor.
        Finish(core.Proc[0].Refresh(false, Tell));
        MissionCore.StartSendAccessTimer();
        // A second start must not make the time count twice.
        MissionCore.StartSendAccessTimer();
        // The game's time stands still here, yet the minute has to go on counting.
        Clock.SetScale("pause", 0);
        client.Frames(59, 1);
        Assert.Empty(Saves());
        // 59 seconds were not enough; two more pass the minute, which is saved as an amount of 1.
        client.Frames(2, 1);
        Assert.Equal([$"u1=45&u2=1234&u3=Q{quest},1,"], Saves());
        // Takes the pause away again, so that it does not outlast this test.
        Clock.SetScale("pause", null);
    }

    [Fact]
    public void The_quests_of_an_older_event_count_but_nothing_is_saved_or_paid()
    {
        var quest = DataAsset.Create<ovQuestEvent>();
        (quest.iFactoryIndex, quest.eNewClearCondition, quest.iClearCount) = (7, Send_Medal, 5);
        var table = DataAsset.Create<ovQuestEventFactory>();
        table.listItems.Add(quest);
        Core.Presenter.Get<GameFactory>()!.Register(table);
        var old = new SceneObject("Old event").Add<MissionProc_OldEvent>();
        old.Init();
        // The player's progress and the table must both be there before CreateDataList joins them.
        old.AddTempMissionData(new(7, 0, false, false, true));
        old.CreateDataList();
        Assert.Equal("7+2", Told(old.GetQuestInfo(Did(Send_Medal, 2))));
        Assert.Equal(2, Assert.Single(registry.User.EventMission).clear_count);
        // Saving, claiming and refreshing each run to their end without a result, and the check
        // below shows that they asked the server nothing.
        foreach (var steps in (Steps[])[old.SaveMission([7, 2], Tell), old.Reward(7, Tell), old.Refresh(true, Tell)])
            Assert.Null(Finish(steps));
        Assert.Empty(web.Queries);
    }
}
