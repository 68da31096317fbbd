namespace Game;

// What the platform's games service hears of the player's progress.
public sealed partial class MissionCore
{
    public static void StartAchive(Type_Update_Google_Achievement type, int cnt, params Type_Google_Achievement[] ments)
    {
        foreach (var achievement in ments) Platform.Google_UpdateAchievement(type, achievement, cnt, static _ => { });
    }

    // The match that has just ended is not in the player's record yet.
    public static void StartLeader(Type_Google_LeaderBoard type)
    {
        int? before = type switch
        {
            Type_Google_LeaderBoard.PlayCountStoryMode => Me.pve_count,
            Type_Google_LeaderBoard.WinCountPVP => Me.pvp_win,
            Type_Google_LeaderBoard.PlayCountCOOP => Me.coop_count,
            _ => null,
        };
        if (before != null) Platform.Google_UpdateLeaderboard(type, before.Value + 1, static _ => { });
    }
}
