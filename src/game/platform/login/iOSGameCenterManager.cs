/*
 * Runs the log-in through Service and answers the caller's callback under TYPE_GAMECENTER.
 * InitAndLogin stores the callback, subscribes to the service's events and starts it;
 * OnAuthFinished then copies the player's names and passes on the outcome. The achievement and
 * leaderboard calls go straight to Service and do nothing while it is null.
 */
using static Game.eLoginType;

namespace Game;

// Log-in and achievements of the games service on another maker's phones. This client refuses that log-in, so nothing asks for it here.
public sealed class iOSGameCenterManager : Component
{
    public sealed class GameCenterAccount
    {
        public string ID = "", Alias = "", DisplayName = "";
    }

    // None where that service does not exist.
    public static IGameCenter? Service;
    static readonly bool reset = Statics.OnReset(() => Service = null);

    readonly GameCenterAccount account = new();
    Delegate_PlatformLogin? onComplete;

    public bool IsAuthenticated => Service is { IsAuthenticated: true };
    /// <summary>
    /// Null while nobody is authenticated, even when account still holds the last player's names.
    /// </summary>
    public GameCenterAccount? AccountInfo => IsAuthenticated ? account : null;

    public void InitAndLogin(Delegate_PlatformLogin callback)
    {
        Log.Write("게임센터 로그인 시작");
        onComplete = callback;
        if (Service == null)
        {
            callback(TYPE_GAMECENTER, false, "");
            return;
        }
        Destory();      // else a second log-in would be answered twice
        // Both handlers are in place before Initialize, so an answer raised during it is not lost.
        Service.AuthFinished += OnAuthFinished;
        Service.AchievementsLoaded += OnAchievementsLoaded;
        Service.Initialize();
    }

    public void Destory()
    {
        if (Service == null) return;
        Service.AuthFinished -= OnAuthFinished;
        Service.AchievementsLoaded -= OnAchievementsLoaded;
    }

    void OnAuthFinished(IGameCenter.Answer result)
    {
        // The account is filled before the callback runs, so that AccountInfo is up to date when
        // the callback reads it.
        if (result.Success)
        {
            (account.ID, account.Alias, account.DisplayName) = (Service!.Id, Service.Alias, Service.DisplayName);
            onComplete?.Invoke(TYPE_GAMECENTER, true, "");
            return;
        }
        string reason = $"{result.ErrorCode}: {result.Error}";
        Service!.ShowMessage("Game Center ", "Player authentication failed\n" + reason);
        onComplete?.Invoke(TYPE_GAMECENTER, false, reason);
    }

    static void OnAchievementsLoaded(IGameCenter.Answer result)
    {
        if (!result.Success) return;
        Log.Write("Achievemnts was loaded from IOS Game Center");
        foreach (var (id, progress) in Service!.Achievements) Log.Write($"{id}: {progress}");
    }

    /// <summary>
    /// Submits a new total, not the step: with 40 recorded, adding 25 sends 65, and an id without a
    /// record starts from 0.
    /// </summary>
    public void UpdateAchievement(string aID, float addProgress) =>
        Service?.Submit(aID, Service.Achievements.GetValueOrDefault(aID) + addProgress);
    public void ShowAchievementList() => Service?.ShowAchievements();
    public void ShowLeaderboardList() => Service?.ShowLeaderboards();
    public void ShowLeaderboard(string id) => Service?.ShowLeaderboards(id);
    public void ResetAchievements() => Service?.ResetAchievements();
    public void RegisterAchievement() { }       // the service knows them without being told
}
