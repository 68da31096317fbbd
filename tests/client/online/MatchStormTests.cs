/*
 * Plays 1500 steps of a match while damaged copies follow each message to the player, and checks
 * that his client stays whole.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// Every message of a running match comes with damaged copies of itself.
public sealed class MatchStormTests
{
    [Theory]
    [InlineData(eGameMode.Normal_Individual_DeathMatch_Mode)]
    [InlineData(eGameMode.Normal_Team_Demolition_Mode)]
    public void Damaged_messages_and_relays_break_nothing_and_leave_all_numbers_whole(eGameMode mode)
    {
        using var match = new OnlineMatch();
        var player = match.Host;
        match.Begin(mode);
        var storm = new MatchStorm([.. player.Soldiers.Select(one => one.uNetId)], [.. Scene.All<GameActor>().Select(one => one.iActorID)]);
        player.Line.Meddle = frame => [frame, .. storm.After(frame)];
        for (int frame = 0; frame < 1500; frame++)
        {
            match.Play(SteppedLine.Step);
            // One sum tests all three: a single NaN or infinity in place, direction or health
            // makes it not finite.
            Assert.All(player.Soldiers, one => Assert.True(float.IsFinite(one.position.Length() + one.forward.Length() + one.fHealth_s),
                $"{one.Nickname} stands at {one.position}, faces {one.forward} and has {one.fHealth_s} health."));
        }
        // At least two copies per step on average, or the test would have shown little.
        Assert.InRange(storm.Count, 3000, int.MaxValue);
        Assert.Empty(player.Problems.Distinct());
    }
}
