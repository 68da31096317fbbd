/*
 * Keeps an account's figures in _data, which SetUserData and SetUserData_Simple fill from replies,
 * and offers them as properties. The friends lie in one list for each FriendTab, made when
 * friendData is first read. The VIP limit and the number of dispatches are worked out from the
 * game's tables and the item inventory, and their last results are remembered. The selected
 * character comes from SetUserData or from LobbyPlayer.SetEquipData, whichever knows one first;
 * neither replaces a choice already made.
 */
namespace Game;

// An account as the client knows it: the player's own, or that of a friend.
public sealed partial class User
{
    UserData _data = new();
    UserScore _score;
    /// <summary>
    /// Empty until friendData is read, so code that uses the field directly must cope with missing
    /// tabs.
    /// </summary>
    readonly Dictionary<FriendTab, List<stFriendInfo>> _friendData = [];
    /// <summary>
    /// 0 until the limit has been worked out; see vipMaxCount.
    /// </summary>
    int _vipMaxCount;
    /// <summary>
    /// The last number found, which troopsNum falls back on while the inventory has no extension.
    /// </summary>
    int _troopNumber = 1;
    /// <summary>
    /// Where the extension was last found in _itemInven. It is only a hint, since the list can be
    /// cleared and refilled, so troopsNum checks it before use.
    /// </summary>
    int troopnumIdx;

    public long lSelectedCharacterISN;          // 0: not known yet
    public int mailcount;
    public int missioncount, evtMissionCnt, gunMissionCnt;

    public long USN { get; set; }
    public string Account { get; set; } = "";
    public string NickName { get; set; } = "";
    public string AuthKey { get; set; } = "";   // these two must never reach a log or a file
    public string Tx_idx { get; set; } = "";
    public eLoginType LoginType { get; set; } = eLoginType.TYPE_DEVICE;
    public LogInInfo LogInInfo { get; set; } = new();
    public string clanName { get; set; } = "";
    public string clanMark { get; set; } = "";

    public readonly Dictionary<long, MailInfo> MailDatas = [];
    public readonly List<st_MissionData> missiondata = [];
    public readonly List<stEventMissionInfo> EventMission = [];
    public readonly List<EventMissionData> eventMissiondata = [];
    public readonly List<GunMissionData> gunMissionData = [];
    public readonly List<GunRecordInfo> gunRecordInfo = [];
    public readonly List<stSendTroopInfo> sendTroopData = [];
    public readonly List<stQRB_PushRewardInfo> QRB_PushRewardInfo = [];

    public UserScore Score => _score;
    public int Level => _data.u_level;
    public int GachaLevel => _data.gacha_level;
    public int UserEXP => _data.exp_s;
    public long UserSkin => _data.c_isn;        // 0: none
    public long GOLD => _data.gold_s;
    /// <summary>
    /// Setting this, like the other properties with a setter into _data, changes the client's copy
    /// and sends nothing.
    /// </summary>
    public long JEWEL { get => _data.jewel; set => _data.jewel = value; }
    public int CurrentStageID => _data.current_stage_id;
    public int TutorialScene { get => _data.tutorial_idx; set => _data.tutorial_idx = value; }
    public int StarPointPVP { get => _data.star_point_pvp; set => _data.star_point_pvp = value; }
    public int Up_PVP_Level => _data.up_pvp_level;
    public int EloPointPVP => _data.elo_point;
    public int pve_count => _data.pve_count;
    public int coop_count => _data.coop_count;
    public int special_count => _data.special_count;
    public int pvp_win => _data.pvp_win;
    public int friend_point => _data.friend_point;
    public int total_gold => _data.total_gold;
    public DateTime last_buy_gold => _data.last_buy_gold;
    public int total_jewel => _data.total_jewel;
    public DateTime last_buy_jewel => _data.last_buy_jewel;
    public int del_cnt { get => _data.del_cnt; set => _data.del_cnt = value; }
    public DateTime dbTime => _data.db_time;
    public bool is_admin => _data.admin_f;
    public int alarm => _data.alarm_f;
    public int kakao_invite => _data.kakao_invite;
    public int kakao_invite_reward => _data.kakao_invite_reward;
    public bool season_reset { get => _data.bSeason_reset; set => _data.bSeason_reset = value; }
    public int popup_count => _data.popup_count;
    public int attendance_event_no => _data.attendance_event_no;
    /// <summary>
    /// When the wait after leaving a match ends. GetEscapePenaltyTime subtracts the device's clock
    /// from it, so a zero or negative span means no more wait.
    /// </summary>
    public DateTime EscapeTime { get => _data.escape_datetime; set => _data.escape_datetime = value; }
    public int UserUnlockIndex => _data.UnLock_Index;
    public int UserResourcesIndex => _data.resources_Index;
    /// <summary>
    /// Capped so that a level from the server cannot exceed the table: level 12 with a limit of 10
    /// reads 10.
    /// </summary>
    public int VIP_Level => Math.Min(_data.vip_level, vipMaxCount);

    /// <summary>
    /// Only a positive limit is remembered. Asked before the VIP table is loaded, this gives 0 and
    /// counts again the next time.
    /// </summary>
    public int vipMaxCount => _vipMaxCount > 0 ? _vipMaxCount : _vipMaxCount = HighestVIPLevel;
    /// <summary>
    /// Levels begin at 0, so 11 entries make 10 the highest. Max keeps an empty table from giving
    /// -1.
    /// </summary>
    public static int HighestVIPLevel => Math.Max(0, GameFactory.Count<ovVIPInfo>() - 1);

    public DateTime nowTime => GameRegistry.ServerNow;

    // An unreadable column ends the row: the rest of the account stays as it was.
    public void SetUserData(WebProcessor.JSResult result)
    {
        NickName = result.GetValue("nick", 0);
        _data.SetData(result);
        // Only fills in a selection that is still unknown; a character chosen earlier survives a
        // refresh of the account.
        if (lSelectedCharacterISN == 0) lSelectedCharacterISN = result.GetValue<long>("c_isn", 0);
    }

    public void SetUserData_Simple(WebProcessor.JSResult result) => _data.SetData_Simple(result);

    public bool SetScoreData(Dictionary<string, string> result) => _score.SetData(result);

    public Dictionary<FriendTab, List<stFriendInfo>> friendData
    {
        get
        {
            // Makes the eight lists from Normal to AllFriendList at once, so that callers can
            // index by these tabs without a check. None lies past Count and gets no list.
            if (_friendData.Count == 0)
                for (var tab = FriendTab.Normal; tab < FriendTab.Count; tab++) _friendData[tab] = [];
            return _friendData;
        }
    }

    /// <summary>
    /// Goes through the lists of all tabs and stops at the first hit, where GetFriend looks only in
    /// AllFriendList. It makes no lists, so before friendData is first read the answer is null.
    /// </summary>
    public stFriendInfo? FindFriend(long usn)
    {
        foreach (var friends in _friendData.Values)
            if (friends.Find(friend => friend.usn == usn) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Goes through the property, not the field: the index would throw if the lists had not been
    /// made yet.
    /// </summary>
    public stFriendInfo? GetFriend(long usn) => friendData[FriendTab.AllFriendList].Find(friend => friend.usn == usn);
    public stFriendInfo? GetFriend(string nickname) => friendData[FriendTab.AllFriendList].Find(friend => friend.nick == nickname);

    public void SelectHireFriendState(eFriendHireState state, int index)
    {
        // The index counts within the Normal tab. Without that list there is nothing to mark.
        if (_friendData.TryGetValue(FriendTab.Normal, out var friends)) GameRegistry.SelectHireFriendState(friends, state, index);
    }

    // How long the player must wait after he left a match; by the device's clock.
    public TimeSpan GetEscapePenaltyTime() => _data.escape_datetime - Clock.Local;

    // How many dispatches may be away at once: one, and one more for each extension.
    public int troopsNum
    {
        get
        {
            const string extension = "FZ010001";
            // An inventory that is empty, as after Clear, or shorter than the remembered place
            // would put the index out of range, so the last known number stands.
            if (troopnumIdx >= _itemInven.Count) return _troopNumber;
            // After a reload another item may lie at the remembered place, so its code is checked
            // and the list searched only when it does not fit.
            if (!_itemInven[troopnumIdx].itemCode.Contains(extension))
                troopnumIdx = _itemInven.FindIndex(item => item.itemCode.Contains(extension));
            // A use_cnt of 2 gives 3 dispatches. The number is stored too, to bridge the time in
            // which the inventory is being reloaded.
            if (troopnumIdx >= 0) return _troopNumber = _itemInven[troopnumIdx].use_cnt + 1;
            // The search left -1 here, which would throw as an index on the next call; 0 starts it
            // afresh.
            troopnumIdx = 0;
            return _troopNumber;
        }
    }
}
