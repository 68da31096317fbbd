namespace Game;

// The player's clan, and what all clan screens share.
public static partial class ClanUtil
{
    // The same two records for the whole process: emptied and refilled, never replaced.
    public static readonly ClanInfo myClan = new();
    public static readonly MyClanSubInfo myClanSubInfo = new();
    public static readonly Dictionary<long, bool> myMemberOnlineList = [];      // the others who are on line
    static readonly bool reset = Statics.OnReset(() =>
    {
        myClan.Init();
        myClanSubInfo.Init();
        (myClan.ranking_SeasonAidPoint, myClan.creationDate, myClanSubInfo.nextClanSeasonDate) = (0, default, default);
        myMemberOnlineList.Clear();
    });

    public static bool IsValid(uint clid) => clid != 0;
    public static bool HasClan() => myClan.IsValid();
    public static bool IsMyClan(uint clid) => HasClan() && clid == myClan.clid;

    // What the player can still do for his clan today, and get from it: a reward at each of these many points.
    public static bool CheckRemainAttendance() => HasClan() && !myClanSubInfo.bAttendanceChecked;
    public static bool CheckRemainAidPointRewards() => HasClan() && myClanSubInfo.clanRewardCount < myClanSubInfo.daily_AidPoint switch
    {
        >= GLOBAL.CLAN.MAX_REWARD_AIDPOINT_3 => 3,
        >= GLOBAL.CLAN.MAX_REWARD_AIDPOINT_2 => 2,
        >= GLOBAL.CLAN.MAX_REWARD_AIDPOINT_1 => 1,
        _ => 0,
    };
}
