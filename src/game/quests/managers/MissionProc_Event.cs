/*
 * Ties the event missions to their progress rows, their table and their server calls. The registry
 * holds what the server told of each mission, its dates and its goal, and a mission is open only
 * while the server's clock lies between those dates. Saving and claiming go through Steps that
 * wait for the server. CheckNewMark then counts the claims that are still open, working out
 * clear_f anew for each row.
 */
namespace Game;

// The missions of events. A mission's key is its event's number times 100, plus its own.
public sealed class MissionProc_Event() : Mission_BaseManager(eMissionManager.EventMission, eMissionLayer.EventMission)
{
    protected override IReadOnlyList<MissionData> Records => Me.eventMissiondata;
    public override ovQuestFactoryItemBase? GetMissionFactoryItem(int key) => GameFactory.Find<ovEventMissionInfo>(key);
    public override ovFactoryBase? GetFactoryItems() => Tables.GetFactoryItems<ovEventMissionInfo>();

    public override int AddTempMissionData(MissionData data)
    {
        // The row goes in first, so that Records already holds it when the base method runs.
        Me.eventMissiondata.Add(new(data));
        return base.AddTempMissionData(data);
    }

    // Whether the server has told of the mission, and its event runs.
    public override bool CheckConditions(ovQuestFactoryItemBase factoryItem, MissionData? data) =>
        factoryItem is ovEventMissionInfo && Registry.eventMissionList.TryGetValue(factoryItem.iFactoryIndex, out var info) && Runs(info);

    /// <summary>
    /// Both ends count as running, and the clock is read once so that both comparisons see the same
    /// moment.
    /// </summary>
    static bool Runs(EventMissionInfo info) => GameRegistry.ServerNow is var now && info.startDate <= now && now <= info.endDate;

    /// <summary>
    /// Asks more than the dates: the game's own table must know the mission too.
    /// </summary>
    public static bool CheckEventInfo(EventMissionInfo? info) =>
        info != null && GameFactory.Find<ovEventMissionInfo>(info.mission_Key) != null && Runs(info);

    // Whether the progress belongs to a mission that runs; also works out whether its goal is reached.
    public static bool CheckCondition(EventMissionData? data) =>
        ContainEventData(data) && CheckEventInfo(Registry.eventMissionList[data!.mission_Key]);

    /// <summary>
    /// Besides answering, this writes clear_f into the row: with a goal of 5, a count of 3 gives
    /// false and 5 gives true. CheckCondition calls it first because a true result also proves that
    /// data is not null and that the registry has the key.
    /// </summary>
    public static bool ContainEventData(EventMissionData? data)
    {
        if (data == null || !Registry.eventMissionList.TryGetValue(data.mission_Key, out var info)) return false;
        data.clear_f = data.clear_count >= info.clear_Count;
        return true;
    }

    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete) =>
        Reload(done => Web.GetEventMissionInfo(Me.USN, new(done)), refresh_UI, onComplete);

    public override Steps SaveMission(List<int> save_data, Action<bool>? onComplete) =>
        SaveEach(save_data, (key, number, count) => Data.SaveEventMission(key, number, count, static _ => { }), onComplete);

    // The reward comes by mail.
    public override Steps Reward(int mission_key, Action<bool>? onComplete)
    {
        // Stays set until the mail has been read, so RefreshUI leaves the page alone during the
        // whole claim.
        isRewarding = true;
        ShowWait();
        bool ok = false;
        // Takes the key apart again: 1203 is mission 3 of event 12. This needs mission numbers
        // below 100.
        yield return Wait.For(Data.RewardEventMission(mission_key / 100, mission_key % 100, done => ok = done));
        if (ok)
        {
            yield return Wait.For(CountReward(mission_key));
            yield return Wait.For(Refresh(true, null));
            yield return Wait.For(Data.ReadMail(false, static _ => { }));
        }
        HideWait();
        isRewarding = false;
        onComplete?.Invoke(ok);
    }

    public override void CheckNewMark()
    {
        Me.evtMissionCnt = 0;
        // CheckCondition has to stand before the test of clear_f, because it is what brings
        // clear_f up to date.
        foreach (int index in nowList)
            if (GetMissionData(index) is EventMissionData data && CheckCondition(data) && data is { clear_f: true, give_item_f: false })
                Me.evtMissionCnt++;
        if (Lobby != null) Mark(Lobby.objNewEvtMissionMark, Me.evtMissionCnt);
    }

    public override void RefreshUI()
    {
        if (!isRewarding && GlobalUI.instance != null
            && PopUps.FindPopup(EPopUpMenu.POP_EventMission) is POP_EventMission page && page.IsShow()) page.Refresh();
    }
}
