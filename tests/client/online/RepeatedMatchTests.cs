using Game;

namespace WholeClient.Tests;

public sealed class RepeatedMatchTests
{
    const int Changes = 16;

    [Fact]
    public void The_same_seed_gives_the_same_kills() => Assert.Equal(Kills(), Kills());

    // One after the other, not by the second: how many frames the way into the match takes is up to the machine.
    static List<string> Kills()
    {
        using var match = new OnlineMatch(seed: 7);
        match.Begin(eGameMode.Normal_Individual_DeathMatch_Mode);
        var boards = new List<string> { match.Host.Board };
        match.Until(() =>
        {
            if (match.Host.Board is var board && board != boards[^1]) boards.Add(board);
            return boards.Count > Changes;
        }, seconds: 90);
        return boards;
    }
}
