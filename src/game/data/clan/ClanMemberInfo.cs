namespace Game;

// A member of a clan, or one who asks to join it.
public sealed class ClanMemberInfo : IReplyRow
{
    public long usn;
    public string nickname = "";
    public byte position;                           // an eClanPosition
    public uint daily_AidPoint, week_AidPoint, season_AidPoint;
    public int level;
    public DateTime joinDate;                       // of the request, for one who asks
    public DateTime visitDate;
    public byte vip_Level;
    public string charItemCode = "";
    public uint attackPower, defensePower;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        nickname = result.GetValue("nick", row);
        position = result.GetValue<byte>("mgrade", row);
        daily_AidPoint = result.GetValue<uint>("aid_point_daily", row);
        week_AidPoint = result.GetValue<uint>("aid_point_weekly", row);
        season_AidPoint = result.GetValue<uint>("aid_point_season", row);
        level = QZManager.GetLevelFromExp(EExpType.User, result.GetValue<int>("exp", row));
        return result.ReadDate("join_date", row, ref joinDate) && result.ReadDate("last_login_date", row, ref visitDate);
    }

    // From a second reply, matched by account number.
    public void SetDataEx(WebProcessor.JSResult result, int row)
    {
        vip_Level = result.GetValue<byte>("vip_level", row);
        charItemCode = result.GetValue("itemcode", row);
        attackPower = result.GetValue<uint>("fire_point", row);
        defensePower = result.GetValue<uint>("defence_point", row);
    }
}
