/*
 * Lists and starts dispatches through the web protocol, and tells from the list already held
 * whether one has ended.
 */
namespace Game;

// Soldiers sent away for a reward.
public sealed partial class QZManager
{
    public Steps GetSendTroopList(OnWebNetworkComplete onComplete) => Ask(_protocol.GetSendTroopList, onComplete, "GetSendTroopList() Error.");

    /// <summary>
    /// The list is fetched again only once the dispatch has succeeded; a failure of either step
    /// gives onComplete false.
    /// </summary>
    public Steps SetSendTroopInfo(int slot_no, int map_idx, long char_isn, long weapon_isn, OnWebNetworkComplete onComplete) => InTurn(onComplete,
        [done => _protocol.SetSendTroopInfo(User.USN, slot_no, map_idx, char_isn, weapon_isn, done), done => _protocol.GetSendTroopList(User.USN, done)]);

    /// <summary>
    /// Asks no server: an active troop with 0 left counts as ended, one with 1 does not.
    /// </summary>
    public bool CheckEndedSendTroop() => User.sendTroopData.Exists(troop => troop.isActiveTroop && troop.Remaining_time < 1);
}
