/*
 * Puts itself in place of the platform's games service and writes down what it is told. The user's
 * record is filled from a scripted reply, one call reports a match, and the words heard are
 * compared. As the record does not contain that match yet, the expected score is one higher than
 * the stored count. The other members of the service do nothing.
 */
namespace Game.Tests;

/// What the platform's games service hears of a match that the player's record does not hold yet.
public sealed class LeaderboardTests : IGameService, IDisposable
{
    readonly Client client = new Client().Start();
    readonly User me = GameRegistry.Current!.User;
    readonly List<string> heard = [];

    /// <summary>
    /// Field initialisers run before this body, so the client has already started when the service
    /// is replaced.
    /// </summary>
    public LeaderboardTests() => GooglePlayPlugin.Service = this;

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(Type_Google_LeaderBoard.PlayCountStoryMode, "score 11")]
    [InlineData(Type_Google_LeaderBoard.WinCountPVP, "score 42")]
    [InlineData(Type_Google_LeaderBoard.PlayCountCOOP, "score 8")]
    [InlineData((Type_Google_LeaderBoard)9, "")]
    public void A_board_gets_its_own_count_and_this_match(Type_Google_LeaderBoard board, string told)
    {
        // The three counts differ on purpose: 10, 41 and 7 lead to 11, 42 and 8, so a board that
        // took the wrong count would be noticed. The board numbered 9 fits none and must hear
        // nothing.
        me.SetUserData(Session.Reply("""{"pve_count":10,"pvp_win":41,"coop_count":7}"""));
        MissionCore.StartLeader(board);
        Assert.Equal(told, string.Join(", ", heard));
    }

    /// <summary>
    /// Eight stored wins make nine with this match, one short of the tenth. At 36 there is still a
    /// single achievement, not one for each ten, and the score comes before it.
    /// </summary>
    [Theory, InlineData(8, "score 9"), InlineData(9, "score 10, achievement"), InlineData(35, "score 36, achievement")]
    public void From_the_tenth_victory_on_one_achievement_is_told(int wins, string told)
    {
        me.SetUserData(Session.Reply($$"""{"pvp_win":{{wins}}}"""));
        Quest_Victory.InputGoogleQuest_PvP();
        Assert.Equal(told, string.Join(", ", heard));
    }

    /// <summary>
    /// Only the number is kept, not the board's name, and onComplete is not called, so nothing that
    /// waits for it would go on.
    /// </summary>
    void IGameService.ReportScore(long score, string leaderboard, Action<bool> onComplete) => heard.Add($"score {score}");
    void IGameService.ReportProgress(string achievement, double percent, Action<bool> onComplete) => heard.Add("achievement");

    /// <summary>
    /// The service says it is signed in, so that reports are not held back for want of a log-in.
    /// </summary>
    bool IGameService.Authenticated => true;
    string IGameService.Id => "";
    string IGameService.Name => "";
    string IGameService.Token => "";
    void IGameService.Initialize() { }
    void IGameService.Authenticate(Action<bool> onComplete) { }
    void IGameService.SignOut() { }
    void IGameService.ShowLeaderboard() { }
    void IGameService.ShowAchievements() { }
    void IGameService.LoadAchievements(Action<IReadOnlyList<GameAchievement>> onLoaded) { }
    void IGameService.IncrementAchievement(string achievement, int steps) { }
}
