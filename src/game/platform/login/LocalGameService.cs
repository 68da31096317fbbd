namespace Game;

// Stands in for the games service on a desktop computer: everybody has one account here, and it always lets him in.
public sealed class LocalGameService : IGameService
{
    public bool Authenticated { get; private set; }
    public string Id => Authenticated ? "g-" + Device.Current.InstallationId : "";
    public string Name => Authenticated ? Device.Current.Model : "";
    public string Token => "";

    public void Initialize() { }

    public void Authenticate(Action<bool> onComplete)
    {
        Authenticated = true;
        onComplete(true);
    }

    public void SignOut() => Authenticated = false;

    // It has no screens, and keeps no scores.
    public void ShowLeaderboard() { }
    public void ShowAchievements() { }
    public void ReportScore(long score, string leaderboard, Action<bool> onComplete) => onComplete(Authenticated);
    public void ReportProgress(string achievement, double percent, Action<bool> onComplete) => onComplete(Authenticated);
    public void LoadAchievements(Action<IReadOnlyList<GameAchievement>> onLoaded) => onLoaded([]);
    public void IncrementAchievement(string achievement, int steps) { }
}
