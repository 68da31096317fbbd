/*
 * Wraps the requests for event quests so that each runs for the current player and has its own
 * error text. The first two serve the newer kind and pass straight to the protocol. The older kind
 * also has a load, and its claim is a sequence of requests that opens the following mission along
 * the way.
 */
namespace Game;

public sealed partial class QZManager
{
    public Steps SaveEventMission(int event_idx, int mission_idx, int value, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SaveEventMission(Me.USN, event_idx, mission_idx, value, done), onComplete, "SaveEventMission() Error.");

    public Steps RewardEventMission(int event_idx, int mission_idx, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.RewardEventMission(Me.USN, event_idx, mission_idx, done), onComplete, "RewardEventMission() Error.");

    // Events of the older kind.
    public Steps Load_Event_Mission(OnWebNetworkComplete onComplete) =>
        Ask(_protocol.Load_Event_Mission, onComplete, "Load_Event_Mission() Error.");

    public Steps Save_Event_Mission(int event_no, int mission_no, int clear_value, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Save_Event_Mission(Me.USN, event_no, mission_no, clear_value, done),
            onComplete, "Save_Event_Mission() Error.");

    /// <summary>
    /// The order matters: to claim mission 3, mission 4 is first saved with value 0, then 3 is
    /// claimed, then the list is loaded again.
    /// </summary>
    public Steps Reward_Event_Mission(int event_no, int mission_no, OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Logged("Reward_Event_Mission() Error.", done => OpenEventMission(event_no, mission_no + 1, done)),
        Logged("Reward_Event_Mission() Error.", done => _protocol.Reward_Event_Mission(Me.USN, event_no, mission_no, done)),
        Anyway(Logged("Reward_Event_Mission() Error.", done => _protocol.Load_Event_Mission(Me.USN, done))),
    ]);

    // If the event has such a mission.
    Steps OpenEventMission(int event_no, int mission_no, WebProtocols.OnProtocolComplete done)
    {
        // No manager, no event table and an unknown event all end as null, which counts as no such
        // mission.
        var slots = MissionManager.eventMission == null ? null : EventMissionMng.eventInfo?.GetValueOrDefault(event_no);
        bool exists = slots != null && slots.Exists(slot => slot.factoryitem != null && slot.factoryitem.iMissionNum == mission_no);
        // The last mission of an event has no successor, so true is answered without a request.
        return exists ? _protocol.Save_Event_Mission(Me.USN, event_no, mission_no, 0, done) : Say(true, done);
    }
}
