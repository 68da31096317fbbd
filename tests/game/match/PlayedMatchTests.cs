/*
 * Plays real fights with a scripted player and lets a watcher collect faults of movement, cover,
 * camera and cross hair. Each level is played three times, once per weapon, and a separate test
 * times the first hit in a match of all against all.
 */
using System.Linq;

namespace Game.Tests;

/// Matches that are played by mouse and keys, under the eye of a FightWatch.
public sealed class PlayedMatchTests
{
    const float SecondsAWeapon = 30;

    static readonly string[] rifleSniperShotgun = ["AR00501", "AS01101", "AR01301"];

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Nobody_slides_floats_or_stands_in_cover_and_camera_and_cross_hair_hold(string level)
    {
        int shots = 0;
        // The index serves as the seed, so the three weapons also meet three different courses of
        // the match.
        foreach (var (seed, weapon) in rifleSniperShotgun.Index())
        {
            using var match = new LocalMatch(level, seed, new() { Weapons = [weapon, weapon], Seconds = SecondsAWeapon });
            using var player = new FairPlayer();
            var watch = new FightWatch(match);
            for (; !match.IsOver; match.Frames())
            {
                watch.Look();
                player.Act();
            }
            Assert.Empty(match.Problems);
            Assert.True(watch.Faults.Count == 0, $"{weapon}:\n{string.Join('\n', watch.Faults.Take(10))}");
            shots += watch.MyShots;
        }
        // Shots are summed over all three weapons: a level in which nobody ever fired would prove
        // nothing.
        Assert.True(shots > 0);
    }

    [Fact]
    public void Where_all_are_enemies_nobody_is_hit_in_the_first_three_seconds()
    {
        using var match = new LocalMatch("ffa_Foundry");
        var watch = BotWatch.Begin();
        match.Until(() => watch.FirstHit > 0);
        Assert.InRange(watch.FirstHit, 3, 8);
    }
}
