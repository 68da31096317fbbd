/*
 * Keeps what is known of another player and fills it from web replies. SetData chooses between two
 * layouts, a friend's row and any other user's, which share SetPerson for the common columns. Clan
 * and online state come through calls of their own. Since a record may be shared by several lists,
 * a change through one of them shows in the others.
 */
namespace Game;

// Another player as the friend lists show him. One record may stand in several lists at once.
public sealed class stFriendInfo
{
    public long usn;
    public string nick = "";
    public int exp;
    public long isn;
    public string itemcode = "";                // his character
    public DateTime last_login_date;
    public DateTime hire_datetime;              // when he may be hired again
    public DateTime honor_give_datetime;        // when he may be given a medal again
    public int fire_point, defence_point;
    public int level;
    public int up_pvp_level;
    public int vip_level;
    public string platformtype = "D";           // "K": a friend of the messenger
    public bool kakao_f;
    public string clanName = "", clanMark = "";
    public int elo_point, elo_ranking;
    public int UnLockIndex;
    public string platformUserName = "";
    public bool isOnline { get; set; }
    public eFriendHireState hireState;
    /// <summary>
    /// Worked out at each call from the open invitations; without a registry the comparison with
    /// true makes it false.
    /// </summary>
    public bool inviteState => GameRegistry.Current?.PartyInviteInfo.Invited.Contains(usn) == true;     // his answer is awaited

    public stFriendInfo() { }

    /// <summary>
    /// Copies the person, his dates, points and platform. Clan, Elo, online and hire state are not
    /// taken over and start at their defaults.
    /// </summary>
    public stFriendInfo(stFriendInfo target)
    {
        usn = target.usn;
        nick = target.nick;
        level = target.level;
        exp = target.exp;
        isn = target.isn;
        itemcode = target.itemcode;
        last_login_date = target.last_login_date;
        hire_datetime = target.hire_datetime;
        honor_give_datetime = target.honor_give_datetime;
        fire_point = target.fire_point;
        defence_point = target.defence_point;
        vip_level = target.vip_level;
        platformtype = target.platformtype;
    }

    // False when a date cannot be read.
    public bool SetData(WebProcessor.JSResult result, int index, bool isFriend)
    {
        platformUserName = "";
        return isFriend ? SetFriendData(result, index) : SetUserData(result, index);
    }

    /// <summary>
    /// Dates are read last, so after a false return the name, level and ranking are already the new
    /// ones.
    /// </summary>
    public bool SetFriendData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("f_usn", index);
        SetPerson(result, index);
        SetRankingData(result, index);
        level = QZManager.GetLevelFromExp(EExpType.User, exp);
        // A 1 from the server is kept as 5; other numbers pass unchanged, so 3 stays 3.
        UnLockIndex = result.GetValue<int>("UnlockIndex", index) is var unlock && unlock == 1 ? 5 : unlock;
        if (!result.ReadDate("lastplaydate", index, ref last_login_date)
            || !result.ReadDate("hire_datetime", index, ref hire_datetime)) return false;
        // The reply holds the time of the last hire, the field the end of the wait: 10:00 becomes
        // 18:00.
        hire_datetime += TimeSpan.FromHours(8);
        if (!result.ReadDate("honor_give_datetime", index, ref honor_give_datetime)) return false;
        honor_give_datetime += TimeSpan.FromDays(1);
        return true;
    }

    /// <summary>
    /// Here the level comes straight from a column instead of from the experience, and the ranking
    /// is not read.
    /// </summary>
    public bool SetUserData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("usn", index);
        SetPerson(result, index);
        level = result.GetValue<int>("star_point_pvp", index);
        // Replies name this date in two ways; the first row decides for all rows.
        return result.ReadDate(result.ContainsKey("lastplaydate", 0) ? "lastplaydate" : "last_login_date", index, ref last_login_date);
    }

    void SetPerson(WebProcessor.JSResult result, int index)
    {
        nick = result.GetValue("nick", index);
        exp = result.GetValue<int>("exp", index);
        isn = result.GetValue<long>("isn", index);
        itemcode = result.GetValue("itemcode", index);
        up_pvp_level = result.GetValue<int>("up_pvp_level", index);
        // Not each reply has this column; without it the earlier level stays, though the cap below
        // still applies to it.
        if (result.ContainsKey("vip_level", 0)) vip_level = result.GetValue<int>("vip_level", index);
        vip_level = Math.Min(vip_level, User.HighestVIPLevel);
    }

    public void SetClanData(WebProcessor.JSResult result, int index)
    {
        clanName = result.GetValue("clan_name", index);
        clanMark = result.GetValue("clan_mark", index);
    }

    public void SetRankingData(WebProcessor.JSResult result, int index)
    {
        elo_point = result.GetValue<int>("elo_point", index);
        elo_ranking = result.GetValue<int>("elo_ranking", index);
    }

    public void SetOnline(bool online) => isOnline = online;

    // A medal has just been given.
    public void ResetHonor() => honor_give_datetime = GameRegistry.ServerNow + TimeSpan.FromDays(1);
}
