namespace Game;

// The games service of a maker of phones, as the client uses it. Answers come on the main thread.
public interface IGameService
{
    bool Authenticated { get; }

    // Of the player who is logged in.
    string Id { get; }
    string Name { get; }
    string Token { get; }

    void Initialize();
    void Authenticate(Action<bool> onComplete);
    void SignOut();
    void ShowLeaderboard();
    void ShowAchievements();
    void ReportScore(long score, string leaderboard, Action<bool> onComplete);
    void ReportProgress(string achievement, double percent, Action<bool> onComplete);
    void LoadAchievements(Action<IReadOnlyList<GameAchievement>> onLoaded);
    void IncrementAchievement(string achievement, int steps);
}

// How far the player has come with an achievement, as the service knows it.
public readonly record struct GameAchievement(string Id, int Steps, int TotalSteps, bool Completed);
