/*
 * Passes leaderboard and achievement calls to the Google Play plugin, each after a line in the
 * log. The update methods first turn the game's enum value into an id through the two Get_GPGS_ID
 * methods. The caller's callback is handed on as it is, so it is the plugin that reports the
 * result.
 */
namespace Game;

// Scores and achievements. They go to an empty id as long as the games service knows none of the game's.
public sealed partial class PluginManager
{
    public delegate void OnComplete_Bool(bool bSuccess);

    public void Google_ShowLeaderboard()
    {
        AndroidLog("Google_ShowLeaderboard");
        _googlePlayPlugin.ShowLeaderboard();
    }

    public void Google_ShowAchievement()
    {
        AndroidLog("Google_ShowAchievement");
        _googlePlayPlugin.ShowAchievement();
    }

    public void Google_UpdateLeaderboard(Type_Google_LeaderBoard a, long value, OnComplete_Bool callback)
    {
        AndroidLog("Google_UpdateLeaderboard");
        _googlePlayPlugin.UpdateLeaderboard(Get_GPGS_ID_LeaderBoard(a), value, callback);
    }

    public void Google_UpdateAchievement(Type_Update_Google_Achievement t, Type_Google_Achievement a, int steps, OnComplete_Bool callback)
    {
        AndroidLog("Google_UpdateAchievement");
        _googlePlayPlugin.UpdateAchievement(t, Get_GPGS_ID_Achievement(a), steps, callback);
    }

    public string Get_GPGS_ID_LeaderBoard(Type_Google_LeaderBoard t) => "";
    public string Get_GPGS_ID_Achievement(Type_Google_Achievement t) => "";
}
