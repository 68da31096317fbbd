/*
 * Loads the soldiers sent away and the hot times, sends soldiers out, and claims what they bring.
 * A claim leaves its reward in Data.rewardDispatch, where the caller finds it once onComplete
 * runs.
 */
using static Game.eProtocol;

namespace Game;

// Soldiers sent away for a reward, and the hours in which everything brings more.
public sealed partial class WebProtocols
{
    public Steps GetSendTroopList(long usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_SENDTROOP_GETLIST) { usn }, onComplete, Into(Me.sendTroopData));

    /// <summary>
    /// Does not add to Me.sendTroopData; GetSendTroopList fills that.
    /// </summary>
    public Steps SetSendTroopInfo(long usn, int slot_no, int map_idx, long char_isn, long weapon_isn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_SENDTROOP_SETINFO) { usn, slot_no, map_idx, char_isn, weapon_isn }, onComplete);

    // A claim that failed brought nothing.
    public Steps RewardSendTroop(long usn, int slot_no, int map_idx, long char_isn, long weapon_isn, int gacha_no, bool pass_f,
        OnProtocolComplete onComplete)
    {
        // Made anew for each claim and stored even after a failure, so that an earlier reward is
        // not shown again. It is stored before onComplete, which may read it at once.
        var reward = new stRewardSendTroopInfo();
        return Packet(new(PROTOCOL_SENDTROOP_REWARD) { usn, slot_no, map_idx, char_isn, weapon_isn, gacha_no, pass_f }, ok =>
        {
            Data.rewardDispatch = reward;
            onComplete(ok);
        }, reward.SetItem);
    }

    public Steps Read_Hot_Time(OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_READ_HOT_TIME), onComplete, Into(Registry.hotTimeList));
}
