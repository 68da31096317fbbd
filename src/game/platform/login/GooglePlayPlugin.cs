/*
 * Passes log-in, scores and achievements on to an IGameService and turns its answers into the
 * plugin's callbacks. The plain Initialize must come before Logout, which may log through the
 * plugin manager. Login ends in Enter on success, whether the player was already in or the service
 * has just admitted him. The account is one object, visible through GoogleAccountInfo only while
 * the service counts him as logged in.
 */
using static Game.eLoginType;

namespace Game;

// Accounts, scores and achievements of the games service.
public sealed partial class GooglePlayPlugin : Presenter, IInitializer
{
    public sealed class GoogleAccount
    {
        public string ID = "", Name = "", Token = "";
    }

    /// <summary>
    /// Ten looks, each with a wait of half a second, let GetAccountToken try for 5 seconds.
    /// </summary>
    const int TokenLooks = 10;
    const float TokenTerm = .5f;

    // Tests put theirs in its place.
    public static IGameService Service = new LocalGameService();
    /// <summary>
    /// Kept for the registration in its initializer, which renews Service at each reset.
    /// </summary>
    static readonly bool reset = Statics.OnReset(() => Service = new LocalGameService());

    readonly GoogleAccount account = new();
    PluginManager _pluginManager;

    public GoogleAccount? GoogleAccountInfo => GetAuthenticated() ? account : null;

    public void Initialize() => _pluginManager = Platform;

    public void Initialize(Delegate_PlatformInitialize callback)
    {
        Service.Initialize();
        // Reports success as soon as the service has been started; whether the player can get in
        // shows only at Login.
        callback(TYPE_GOOGLE, true, "");
    }

    public bool GetAuthenticated() => Service.Authenticated;

    public void Login(Delegate_PlatformLogin onComplete)
    {
        if (GetAuthenticated())
        {
            account.Token = Service.Token;
            Enter(onComplete);
        }
        else Service.Authenticate(ok =>
        {
            if (ok) Enter(onComplete);
            else
            {
                Log.Error("google login failed.");
                onComplete(TYPE_GOOGLE, false, "google login failed. Error 99");
            }
        });
    }

    /// <summary>
    /// Id and Name belong to the player who is logged in, so this may run only after the service
    /// has let him in.
    /// </summary>
    void Enter(Delegate_PlatformLogin onComplete)
    {
        (account.ID, account.Name) = (Service.Id, Service.Name);
        onComplete(TYPE_GOOGLE, true, "");
    }

    public void Logout()
    {
        if (!GetAuthenticated())
        {
            _pluginManager.AndroidLog("Aleady Logout");
            return;
        }
        Service.SignOut();
        // Emptied in place, since others may hold the same object. The return above leaves it
        // untouched when nobody was logged in.
        account.ID = account.Name = account.Token = "";
    }

    public void ShowLeaderboard() => Service.ShowLeaderboard();
    public void ShowAchievement() => Service.ShowAchievements();

    public void UpdateLeaderboard(string gpgs_id, long value, PluginManager.OnComplete_Bool callback) =>
        Service.ReportScore(value, gpgs_id, ok => callback(ok));

    // Whatever the steps: an achievement is reported when it is complete.
    public void UpdateAchievement(Type_Update_Google_Achievement t, string gpgs_id, int steps, PluginManager.OnComplete_Bool callback) =>
        Service.ReportProgress(gpgs_id, 100, ok => callback(ok));

    // The service may need some time to make a token.
    public Steps GetAccountToken(PluginDelegate.Delegate_Bool onComplete)
    {
        for (int looks = 0; looks < TokenLooks; looks++)
        {
            // Read before the wait and judged after it, so even a token that is ready at once is
            // handed over half a second later. One that appears during the last wait is not seen.
            string token = Service.Token;
            yield return Wait.Seconds(TokenTerm);
            if (token == "") continue;
            onComplete(true, token);
            yield break;
        }
        onComplete(false, "");
    }
}
