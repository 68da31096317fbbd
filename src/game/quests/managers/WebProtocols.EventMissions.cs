/*
 * Speaks to the server about event quests of two kinds, which keep separate lists. For the newer
 * kind, definitions go to Registry.eventMissionList and progress to Me.eventMissiondata, both
 * filtered by MissionProc_Event. For the older kind, progress goes to Me.EventMission, and
 * MissionManager.eventMission is set up after a load and asked before a save.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// Quests that belong to an event, and below them those of an older kind.
public sealed partial class WebProtocols
{
    // Of two entries for one quest the first counts.
    public Steps GetEventMissionList(OnProtocolComplete onComplete) => Packet(new(PROTOCOL_EVENT_MISSION_LIST), onComplete, reply =>
    {
        // Emptied when the reply is read, not when the request is made, so the old definitions
        // stay in use while waiting.
        Registry.eventMissionList.Clear();
        Each<EventMissionInfo>(reply, info =>
        {
            if (MissionProc_Event.CheckEventInfo(info)) Registry.eventMissionList.TryAdd(info.mission_Key, info);
        });
    });

    // A player without progress is no failure.
    public Steps GetEventMissionInfo(long usn, OnProtocolComplete onComplete) =>
        AskPacket(new(PROTOCOL_EVENT_MISSION_INFO) { usn }, answer => onComplete(answer.Ok || answer.Code == ERR_EMPTY_EVENT_MISSION), reply =>
        {
            Into(Me.eventMissiondata)(reply);
            // Removing rows shifts the positions of those behind them, so an index taken earlier,
            // such as EventMissionItem.idx, must be taken anew.
            Me.eventMissiondata.RemoveAll(data => !MissionProc_Event.CheckCondition(data));
        });

    public Steps SaveEventMission(long usn, int event_idx, int mission_idx, int value, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_EVENT_MISSION_SAVE) { usn, event_idx, mission_idx, value }, onComplete);

    public Steps RewardEventMission(long usn, int event_idx, int mission_idx, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_EVENT_MISSION_REWARD) { usn, event_idx, mission_idx }, onComplete);

    /// <summary>
    /// The list is emptied before the request, so nothing old remains if the load fails.
    /// SettingEventMission runs after the call whatever its outcome, and onComplete may run before
    /// it.
    /// </summary>
    public Steps Load_Event_Mission(long usn, OnProtocolComplete onComplete)
    {
        Me.EventMission.Clear();
        yield return Wait.For(Call(new(PROTOCOL_LOAD_EVENT_MISSION) { usn }, onComplete,
            Into(Me.EventMission), label: "_Read_Event_Mission()", failed: "_Read_Event_Mission"));
        MissionManager.eventMission?.SettingEventMission();
    }

    // The older events themselves say what the value counts as; below 0 it is not to be saved.
    public Steps Save_Event_Mission(long usn, int event_no, int mission_no, int clear_value, OnProtocolComplete onComplete)
    {
        // A result of 5 is sent as 5, and -1 sends nothing and refuses; with no eventMission, 0 is
        // sent.
        int counts = MissionManager.eventMission?.CheckEventToProgress(event_no, mission_no, clear_value) ?? 0;
        return counts < 0 ? Refuse(onComplete)
            : Call(new(PROTOCOL_SAVE_EVENT_MISSION) { usn, event_no, mission_no, counts }, onComplete, failed: "_Save_Event_Mission");
    }

    public Steps Reward_Event_Mission(long usn, int event_no, int mission_no, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_REWARD_EVENT_MISSION) { usn, event_no, mission_no }, onComplete, _ =>
        {
            // Marks the local row as taken, so that the claim shows without another load.
            foreach (var mission in Me.EventMission)
                if (mission.event_no == event_no && mission.mission_no == mission_no) mission.give_item_f = true;
        }, failed: "_Reward_Event_Mission");
}
