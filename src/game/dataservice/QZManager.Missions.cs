/*
 * Wraps the protocol's mission calls as tasks that report success to the caller and log a line on
 * failure. Plain missions take the account number from the caller, while event missions use the
 * current user's. Most go through Ask; the claim of a plain mission runs its own call because it
 * also hands over rewards, and the claim of an older event goes through InTurn because a reload
 * follows it.
 */
namespace Game;

// Quests: what the quest engine loads, saves and claims.
public sealed partial class QZManager
{
    public Steps LoadMission(long usn, OnWebNetworkComplete onComplete) => Ask(done => _protocol.LoadMissionResult(usn, done), onComplete, "LoadMission() Error.");

    public Steps SaveMission(long usn, string clear_value, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SaveMissionResult(usn, clear_value, done), onComplete, "SaveMission() Error.");

    public Steps RewardMission(long usn, int mission_no, Action<bool, st_MissionRewardData[]> onComplete)
    {
        (bool ok, st_MissionRewardData[] rewards) = (false, []);
        // The callback only stores the answer, so onComplete runs after the call has ended.
        // Without a callback the result stays false with an empty array.
        yield return Run(_protocol.RewardMission(usn, mission_no, (done, given) => (ok, rewards) = (done, given)));
        if (!ok) Log.Error("RewardMission() Error.");
        onComplete(ok, rewards);
    }

    public Steps SaveEventMission(int event_idx, int mission_idx, int value, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SaveEventMission(User.USN, event_idx, mission_idx, value, done), onComplete, "SaveEventMission() Error.");

    public Steps RewardEventMission(int event_idx, int mission_idx, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.RewardEventMission(User.USN, event_idx, mission_idx, done), onComplete, "RewardEventMission() Error.");

    // Events of the older kind.
    public Steps Load_Event_Mission(OnWebNetworkComplete onComplete) => Ask(_protocol.Load_Event_Mission, onComplete, "Load_Event_Mission() Error.");

    public Steps Save_Event_Mission(int event_no, int mission_no, int clear_value, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Save_Event_Mission(User.USN, event_no, mission_no, clear_value, done), onComplete, "Save_Event_Mission() Error.");

    /// <summary>
    /// The reload runs only after a successful claim, and Anyway hides its failure: a claim that
    /// went through is reported as true even if the events could not be fetched.
    /// </summary>
    public Steps Reward_Event_Mission(int event_no, int mission_no, OnWebNetworkComplete onComplete) => InTurn(onComplete,
        [done => _protocol.Reward_Event_Mission(User.USN, event_no, mission_no, done), Anyway(done => _protocol.Load_Event_Mission(User.USN, done))]);
}
