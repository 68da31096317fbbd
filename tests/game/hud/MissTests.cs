using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

/// What a player reads after shots that did nothing.
public sealed class MissTests
{
    /// Degrees that the cross-hair lies off the enemy, 18 m away.
    [Theory]
    [InlineData("AR00501", 0, -4, "Missed: he is further right"), InlineData("AR00501", 0, 4, "Missed: he is further left")]
    [InlineData("AR00501", -5, 0, "Missed: aim lower"), InlineData("AR00501", 0, 0, null)]
    [InlineData("AR00501", 3, 2, "Missed: he is further left")]          // past his knees
    [InlineData(Heron, 0, 3, "Missed: he is further left"), InlineData(Comet, 5, 0, " m from him")]
    public void A_player_reads_once_why_his_shots_do_nothing(string weapon, float down, float right, string? words)
    {
        const string Told = "Missed";
        using var duel = new Duel(weapon: weapon);
        var match = duel.Quiet();
        var me = match.Me;
        duel.Bot.InitHealth(100_000);
        match.Play(3);          // until the words of the start are gone
        Input.FeedKey(Key.MouseLeft, true);
        for (float start = Clock.Now; Clock.Now < start + 2.5f; match.Frames()) Aim();
        Input.FeedKey(Key.MouseLeft, false);
        bool isRead = false;
        for (float start = Clock.Now; Clock.Now < start + 1.5f; match.Frames())
        {
            Aim();
            isRead |= words == null ? Sight.Reads(Told) : Sight.Reads(words);
        }
        Assert.Equal(words != null, isRead);

        void Aim()
        {
            me.rViewRotation.RotateToward(Chest(duel.Bot) - Camera.Main!.Object.Position, 180);
            me.rViewRotation.Pitch += down;
            me.rViewRotation.Yaw += right;
        }
    }
}
