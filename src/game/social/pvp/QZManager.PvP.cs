namespace Game;

// How players do against each other.
public sealed partial class QZManager
{
    const int FirstPvPMode = 2, LastPvPMode = 9;

    // One call for each kind of game; what cannot be read stays as it was.
    public Steps Get_PvPUserInfo(long usn, OnWebNetworkComplete onComplete)
    {
        for (int mode = FirstPvPMode; mode <= LastPvPMode; mode++) yield return Run(_protocol.GetPvPInfo(usn, mode, Ignore));
        onComplete(true);
    }

    // With the player's place, which decides whether he is one of the best: it shows wherever his league does.
    public Steps GetMyPvPRecord(OnWebNetworkComplete onComplete)
    {
        PopPvPUserInfo.PvP_MyInfo.InitMyInfo();
        yield return Wait.For(Get_PvPUserInfo(Me.USN, Ignore));
        yield return Run(_protocol.GetPvP_TopleagueRanking(Me.USN, Ignore));
        onComplete(true);
    }

    public void ClearPvPHistoryInfo(int index) => _pvpHistoryInfo[index] = new();
    public void SetPvPHistoryInfo(PvPHistoryInfo data, int index) => _pvpHistoryInfo[index] = data;

    // Wins, the rate of wins in per cent, kills, deaths.
    public int GetPvPHistoryData(int type, int index) => _pvpHistoryInfo[index] is not { } history ? 0 : type switch
    {
        0 => history.win_count,
        1 => history.win_count == 0 ? 0 : (int)((float)history.win_count / (history.win_count + history.lose_count) * 100),
        2 => history.kill_count,
        3 => history.death_count,
        _ => 0,
    };

    // After a match, in the background.
    public void Get_UserPvpInfo() => Run(Get_PvPUserInfo(Me.USN, Ignore));
}
