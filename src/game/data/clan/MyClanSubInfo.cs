namespace Game;

// The player's own side of his clan.
public sealed class MyClanSubInfo
{
    public int clanSeasonNo;
    public bool bAttendanceChecked;                 // today
    public uint daily_AidPoint, week_AidPoint, season_AidPoint;
    public long clanCoin;
    public int shopRefreshCount;                    // today
    public bool bNeedShopRefresh;
    public int clanRewardCount;                     // today
    public DateTime nextClanSeasonDate;             // by the device's clock

    public void Init()
    {
        clanSeasonNo = shopRefreshCount = clanRewardCount = 0;
        bAttendanceChecked = bNeedShopRefresh = false;
        daily_AidPoint = week_AidPoint = season_AidPoint = 0;
        clanCoin = 0;
    }
}
