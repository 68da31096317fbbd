/*
 * Loads, saves and rewards the player's missions, and does the same for gun missions; gun records
 * are only loaded and saved. What is loaded goes into lists of Me, while rewards go straight to
 * the caller and are stored nowhere here. The save methods leave the lists of Me as they are.
 */
using static Game.eProtocol;

namespace Game;

// The server's side of quests and gun records.
public sealed partial class WebProtocols
{
    public Steps LoadMissionResult(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_LOAD_MISSION_INFO) { usn }, onComplete, Into(Me.missiondata),
            keepsCode: false, label: "LoadMissionResult()", failed: "");

    // The quest engine's own text: numbers and commas.
    public Steps SaveMissionResult(long usn, string clear_value, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_MISSION_RESULT) { usn, clear_value }, onComplete, keepsCode: false, label: "SaveMissionResult()");

    public Steps RewardMission(long usn, int mission_no, Action<bool, st_MissionRewardData[]> onComplete)
    {
        // A list for this claim alone, shared by the reader that fills it and the callback that
        // copies it into an array. Two claims under way at once cannot mix their rewards, and if
        // no row was read the caller gets an empty array, not null.
        var rewards = new List<st_MissionRewardData>();
        return Call(new(PROTOCOL_REWARD_MISSION) { usn, mission_no }, ok => onComplete(ok, [.. rewards]),
            Into(rewards), keepsCode: false, label: "RewardMission()");
    }

    public Steps GetGunMissionInfo(long usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_GUNMISSION_INFO) { usn }, onComplete, Into(Me.gunMissionData));

    public Steps SaveGunMission(long usn, int related_idx, int mission_idx, int value, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_GUNMISSION_SAVE) { usn, related_idx, mission_idx, value }, onComplete);

    /// <summary>
    /// Works like RewardMission, but a gun mission is named by two indexes.
    /// </summary>
    public Steps RewardGunMission(long usn, int related_idx, int mission_idx, Action<bool, RewardGunMissionData[]> onComplete)
    {
        var rewards = new List<RewardGunMissionData>();
        return Packet(new(PROTOCOL_GUNMISSION_REWARD) { usn, related_idx, mission_idx }, ok => onComplete(ok, [.. rewards]), Into(rewards));
    }

    public Steps GetGunRecordInfo(long usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_GUNRECORD_INFO) { usn }, onComplete, Into(Me.gunRecordInfo));

    /// <summary>
    /// Me.gunRecordInfo does not change with this; GetGunRecordInfo fills it.
    /// </summary>
    public Steps SaveGunRecord(long usn, string title_info, int win, int lose, int kill, int death, int assist, int headshot,
        OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_GUNRECORD_SAVE) { usn, title_info, win, lose, kill, death, assist, headshot }, onComplete);
}
