/*
 * Feeds match statistics and a list of known achievements to the lobby and compares what it
 * reports to the service. Service stands in for the platform and writes every report into Calls,
 * in order. Settings, statistics and the service are static, so they must all be set before the
 * lobby is called.
 */
namespace Game.Tests;

public sealed class AchievementTests : IDisposable
{
    sealed class Service(params GameAchievement[] known) : IGameService
    {
        public readonly List<string> Calls = [];

        public bool Authenticated => true;
        public string Id => "";
        public string Name => "";
        public string Token => "";

        public void Initialize() { }
        public void Authenticate(Action<bool> onComplete) { }
        public void SignOut() { }
        public void ShowLeaderboard() { }
        public void ShowAchievements() { }
        public void ReportScore(long score, string leaderboard, Action<bool> onComplete) { }
        public void ReportProgress(string achievement, double percent, Action<bool> onComplete) => Calls.Add(achievement + "!");
        /// <summary>
        /// Answers at once, so Calls is complete when the lobby's method returns.
        /// </summary>
        public void LoadAchievements(Action<IReadOnlyList<GameAchievement>> onLoaded) => onLoaded(known);
        public void IncrementAchievement(string achievement, int steps) => Calls.Add($"{achievement}+{steps}");
    }

    readonly Session session = new();

    public void Dispose() => session.Dispose();

    /// <summary>
    /// With 7 solo and 3 known to the service, a1 gets the missing 4; with 3 in a team and 3 known,
    /// b1 gets nothing.
    /// </summary>
    [Theory]
    [InlineData(7, 3, 0, "a1+4 c1! c5!")]
    [InlineData(100, 101, 1001, "a1+97 b1+98 c1! c5!")]
    [InlineData(101, 101, 1001, "")]
    public void The_service_hears_only_what_it_does_not_know_yet(int solo, int team, int kills, string calls)
    {
        Settings.Set("Achievements.Solo", "a1");
        Settings.Set("Achievements.Team", "b1");
        Settings.Set("Achievements.Kills", "c1 c2 c3 c4 c5 c6");
        var service = new Service(new("a1", 3, 10, false), new("b1", 3, 10, false), new("other", 0, 10, false),
            new("c1", 10, 10, false), new("c2", 10, 10, true), new("c5", 10, 10, true));
        GooglePlayPlugin.Service = service;
        PopPvPUserInfo.PvP_MyInfo.data[6003] = [solo, 0, 50, kills];       // a draw counts only in a team
        // The three numbers add up to team: 101 is 0 + 1 + 100.
        PopPvPUserInfo.PvP_MyInfo.data[6004] = [0, 1, team - 1];

        LobbyUI.GamesPlatform_UnlockAchievment();

        Assert.Equal(calls, string.Join(' ', service.Calls));
    }
}
