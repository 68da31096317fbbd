/*
 * Plays a match twice from seed 7 and compares the score boards noted over 40 seconds.
 */
using Game;

namespace WholeClient.Tests;

public sealed class RepeatedMatchTests
{
    [Fact]
    public void The_same_seed_gives_the_same_kills() => Assert.Equal(Kills(), Kills());

    static List<string> Kills()
    {
        using var match = new OnlineMatch(seed: 7);
        match.Begin(eGameMode.Normal_Individual_DeathMatch_Mode);
        var boards = new List<string>();
        for (int second = 0; second < 40; second++, match.Play(1)) boards.Add(match.Host.Board);
        // Two matches in which nothing happened would be equal too.
        Assert.NotEqual(boards[0], boards[^1]);
        return boards;
    }
}
