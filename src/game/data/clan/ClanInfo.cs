/*
 * Holds what is known of a clan and answers who leads it. The data starts blank from Init and
 * comes from a reply's row through SetData or SetDataEx, or from another ClanInfo through
 * CopyFrom. Posts are stored as nicknames, so a question about a post compares names, and an empty
 * name is a free post. The methods that set, clear or count adjust this object alone, without
 * reading a reply.
 */
namespace Game;

// A clan: the player's own, a visited one or a row of a list.
public sealed class ClanInfo : IReplyRow
{
    public uint clid;                               // 0: no clan
    public int ranking;                             // below 1: has no place
    public string clanName = "";
    public string masterName = "";
    public string admin1Name = "", admin2Name = "", admin3Name = "";
    public string introduction = "";
    public string notice = "";
    public int joinType;                            // an eClanJoinType
    public int joinRank;                            // the lowest rank that may join
    public int memberCount;
    public uint week_AidPoint, season_AidPoint;
    /// <summary>
    /// Filled from the columns cexp and tier_point, apart from the weekly and season points above.
    /// </summary>
    public uint ranking_AidPoint, ranking_SeasonAidPoint;
    public DateTime creationDate;
    public ClanMarkInfo clanMarkInfo = new();

    public ClanInfo() => Init();

    public void Init()
    {
        clid = 0;
        ranking = 0;
        clanName = masterName = admin1Name = admin2Name = admin3Name = introduction = notice = "";
        joinType = (int)eClanJoinType.Free;
        joinRank = 0;
        memberCount = 1;
        week_AidPoint = season_AidPoint = ranking_AidPoint = 0;
        clanMarkInfo = new();
    }

    /// <summary>
    /// Goes by clid alone, so the other fields may still be blank.
    /// </summary>
    public bool IsValid() => ClanUtil.IsValid(clid);
    public bool IsMyClan() => ClanUtil.IsMyClan(clid);

    // An empty name is nobody, also where a post is free.
    public bool IsClanMaster(string? nickName) => !string.IsNullOrEmpty(nickName) && masterName == nickName;
    /// <summary>
    /// Without a current GameRegistry the name is null and the answer false.
    /// </summary>
    public bool IsClanMaster() => IsClanMaster(GameRegistry.Current?.User.NickName);

    /// <summary>
    /// Names must match exactly, including upper and lower case.
    /// </summary>
    public bool IsClanAdmin(string? nickName) =>
        !string.IsNullOrEmpty(nickName) && (admin1Name == nickName || admin2Name == nickName || admin3Name == nickName);
    public bool IsClanAdmin() => IsClanAdmin(GameRegistry.Current?.User.NickName);

    // The master and the admins lead the clan.
    public bool IsLeader(string? nickName) => IsClanMaster(nickName) || IsClanAdmin(nickName);
    public bool IsLeader() => IsClanMaster() || IsClanAdmin();
    /// <summary>
    /// Asks about one post only: if "Ann" is the second admin, Admin1 gives false although the
    /// check without a position gives true. A position other than the three admin posts also gives
    /// false.
    /// </summary>
    public bool IsClanAdmin(string? nickName, eClanPosition p) => !string.IsNullOrEmpty(nickName) && p switch
    {
        eClanPosition.Admin1 => admin1Name == nickName,
        eClanPosition.Admin2 => admin2Name == nickName,
        eClanPosition.Admin3 => admin3Name == nickName,
        _ => false,
    };

    public void SetMaster(string nickname)
    {
        masterName = nickname;
        // An admin who becomes master gives up the admin post, so one name does not hold both. The
        // former master is overwritten and gets no post here.
        ClearAdmin(nickname);
    }

    public void ClearMaster(string nickname)
    {
        // Clears the post only while that name still holds it: after SetMaster("B"),
        // ClearMaster("A") leaves B in place.
        if (masterName == nickname) masterName = "";
    }

    public void ClearAdmin(string nickname)
    {
        // The three posts are checked independently, so a name that stood in two of them is gone
        // from both.
        if (admin1Name == nickname) admin1Name = "";
        if (admin2Name == nickname) admin2Name = "";
        if (admin3Name == nickname) admin3Name = "";
    }

    /// <summary>
    /// Both counts stop at their limit: a full clan stays at MAX_MEMBER_COUNT and an empty one at
    /// 0.
    /// </summary>
    public void IncreaseMemberCount() => memberCount = Math.Min(memberCount + 1, GLOBAL.CLAN.MAX_MEMBER_COUNT);
    public void DecreaseMemberCount() => memberCount = Math.Max(memberCount - 1, 0);

    // Leaves the admins alone: most lists come without them.
    public bool SetData(WebProcessor.JSResult result, int row)
    {
        clid = result.GetValue<uint>("clanid", row);
        ranking = result.GetValue<int>("crank", row);
        clanName = result.GetValue("clan_name", row);
        masterName = result.GetValue("master_nick", row);
        joinType = result.GetValue<int>("join_type", row);
        joinRank = result.GetValue<int>("join_limit", row);
        memberCount = result.GetValue<int>("join_members", row);
        week_AidPoint = result.GetValue<uint>("aid_point_weekly", row);
        season_AidPoint = result.GetValue<uint>("aid_point_season", row);
        notice = result.GetValue("clan_notice", row);
        introduction = result.GetValue("clan_description", row);
        ranking_AidPoint = result.GetValue<uint>("cexp", row);
        ranking_SeasonAidPoint = result.GetValue<uint>("tier_point", row);
        // The mark comes as one text, which the existing clanMarkInfo takes apart into its own
        // values.
        clanMarkInfo.ConvertToValue(result.GetValue("clan_mark", row));
        // Read last, so the fields above are filled whatever it returns, and a false result does
        // not mean that the object is unchanged.
        return result.ReadDate("reg_date", row, ref creationDate);
    }

    /// <summary>
    /// For replies that also carry the admins' columns. They are read even when SetData returns
    /// false, and its result is passed on.
    /// </summary>
    public bool SetDataEx(WebProcessor.JSResult result, int row)
    {
        bool read = SetData(result, row);
        admin1Name = result.GetValue("admin_nick_01", row);
        admin2Name = result.GetValue("admin_nick_02", row);
        admin3Name = result.GetValue("admin_nick_03", row);
        return read;
    }

    // Without the ranking's points: they do not belong to what the settings change.
    public void CopyFrom(ClanInfo? src)
    {
        // A null source changes nothing, so the old data stays.
        if (src == null) return;
        clid = src.clid;
        ranking = src.ranking;
        clanName = src.clanName;
        masterName = src.masterName;
        (admin1Name, admin2Name, admin3Name) = (src.admin1Name, src.admin2Name, src.admin3Name);
        introduction = src.introduction;
        notice = src.notice;
        joinType = src.joinType;
        joinRank = src.joinRank;
        memberCount = src.memberCount;
        (week_AidPoint, season_AidPoint) = (src.week_AidPoint, src.season_AidPoint);
        creationDate = src.creationDate;
        // Copies the mark's content instead of assigning the source's object, so this clan keeps a
        // mark object of its own.
        clanMarkInfo.CopyFrom(src.clanMarkInfo);
    }
}
