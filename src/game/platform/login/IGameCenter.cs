namespace Game;

// The games service of another maker of phones. Answers come on the main thread.
public interface IGameCenter
{
    public readonly record struct Answer(bool Success, int ErrorCode = 0, string Error = "");

    event Action<Answer>? AuthFinished;
    event Action<Answer>? AchievementsLoaded;

    bool IsAuthenticated { get; }
    string Id { get; }
    string Alias { get; }
    string DisplayName { get; }
    IReadOnlyDictionary<string, float> Achievements { get; }      // progress by id

    void Initialize();
    void Submit(string achievement, float progress);
    void ShowAchievements();
    void ShowLeaderboards(string id = "");
    void ResetAchievements();
    void ShowMessage(string title, string text);
}
