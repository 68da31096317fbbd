/*
 * Brings the games service's achievements up to the player's match record, and keeps the toggle's
 * pictures in step with the sign-in. GamesPlatform_UnlockAchievment adds up the totals and loads
 * the achievements; in that callback PlaceIn finds which total counts for each one, and BringUp
 * sends what is lacking. Toggle_Google compares the toggle with bStateGoogle and, where a login is
 * needed, leaves the pictures to Callback_Platform.
 */
namespace Game;

// The lobby's controls for the platform's games service, and the achievements that follow from the player's matches.
public sealed partial class LobbyUI
{
    const int SoloRecord = 6003, TeamRecord = 6004;
    const int MostMatches = 100, MostKills = 1000;      // no achievement asks for more
    const int AlwaysReported = 4;                       // of those for kills: it is reported complete again and again

    [Stored] public Toggle toggleGoogle;
    [Stored] public TweenHelper[] googleTweener = [];   // shown while the toggle is on; while it is off

    bool bStateGoogle;

    static IGameService Games => GooglePlayPlugin.Service;

    [Handler] public void Btn_Google_Board() => Platform.Google_ShowAchievement();
    [Handler] public void Btn_Google_Rank() => Platform.Google_ShowLeaderboard();

    // Switching it off does not sign the player out.
    [Handler]
    public void Toggle_Google()
    {
        // bStateGoogle holds the value last dealt with, so a call without a change starts no
        // second login.
        if (toggleGoogle.Value == bStateGoogle) return;
        bStateGoogle = toggleGoogle.Value;
        // Only switching on without a sign-in has to wait: the picture then changes in
        // Callback_Platform, after the login has succeeded.
        if (!bStateGoogle || Platform.GetGoogleAuthenticated()) PlayGoogleTween(bStateGoogle);
        else Platform.Request_PlatformLogin(eLoginType.TYPE_GOOGLE, Callback_Platform);
    }

    public void Callback_Platform(eLoginType platformType, bool isSuccess, string message)
    {
        if (isSuccess)
        {
            PlayGoogleTween(true);
            return;
        }
        Refuse(99);
        toggleGoogle.Value = false;
    }

    public void PlayGoogleTween(bool isForword)
    {
        for (int i = 0; i < googleTweener.Length; i++)
        {
            // True shows entry 0 alone and false shows the others, so the order in the array
            // matters.
            googleTweener[i].Object.Active = isForword == (i == 0);
            if (googleTweener[i].Object.Active) googleTweener[i].PlayForward();
        }
    }

    // The service keeps the steps, so that a run after no new match sends nothing.
    public static void GamesPlatform_UnlockAchievment()
    {
        var record = PopPvPUserInfo.PvP_MyInfo;
        int AllIndividualDeatPlay = Decided(SoloRecord);
        // Draws count for team matches only: 10 won, 5 lost and 2 drawn make 17.
        int AllTeamlDeatPlay = Decided(TeamRecord) + record.GetData(TeamRecord, PvPUserInfo.eDataType.Draw);
        int All_KillCount = Kills(SoloRecord) + Kills(TeamRecord);
        // All three totals must be past their limits: with exactly 1000 kills the list is still
        // loaded.
        if (AllIndividualDeatPlay > MostMatches && AllTeamlDeatPlay > MostMatches && All_KillCount > MostKills) return;

        Games.LoadAchievements(achievements =>
        {
            foreach (var achievement in achievements)
            {
                if (PlaceIn("Solo", achievement) >= 0) BringUp(achievement, AllIndividualDeatPlay, false);
                else if (PlaceIn("Team", achievement) >= 0) BringUp(achievement, AllTeamlDeatPlay, false);
                else if (PlaceIn("Kills", achievement) is >= 0 and var place) BringUp(achievement, All_KillCount, place == AlwaysReported);
            }
        });

        int Kills(int game) => record.GetData(game, PvPUserInfo.eDataType.Kill);
        int Decided(int game) => record.GetData(game, PvPUserInfo.eDataType.Win) + record.GetData(game, PvPUserInfo.eDataType.Lose);
    }

    /// <summary>
    /// Gives the zero-based place of the id in the group's space-separated setting, or -1. The
    /// order of the Kills ids matters, since place 4 is the one reported again.
    /// </summary>
    static int PlaceIn(string group, GameAchievement achievement) =>
        Array.IndexOf(Settings.Get("Achievements." + group).Split(' ', StringSplitOptions.RemoveEmptyEntries), achievement.Id);

    /// <summary>
    /// The service takes a difference, not a total: with 30 steps there and a count of 45, 15 are
    /// sent. Completion is reported by a run that finds the steps already full.
    /// </summary>
    static void BringUp(GameAchievement achievement, int count, bool reportAgain)
    {
        if (achievement.Steps < achievement.TotalSteps)
        {
            if (achievement.Steps < count) Games.IncrementAchievement(achievement.Id, count - achievement.Steps);
        }
        else if (!achievement.Completed || reportAgain) Games.ReportProgress(achievement.Id, 100, static _ => { });
    }

    public void GamesPlatform_connect() => Games.Initialize();

    public void GamesPlatform_Login()
    {
        if (Games.Authenticated) Log.Write("Logining");
        else Games.Authenticate(static ok => Log.Write(ok ? "login!!!!!!" : "login faild!!!!!!"));
    }

    // The lobby signs nobody out.
    public void GamesPlatform_LogOut() { }

    public void ShowAchievementUI()
    {
        if (!Games.Authenticated) Games.Authenticate(static ok => { if (ok) Games.ShowAchievements(); });
        Games.ShowAchievements();
    }
}
