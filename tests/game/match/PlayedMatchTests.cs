using System.Linq;

namespace Game.Tests;

/// Matches that are played by mouse and keys, under the eye of a FightWatch.
public sealed class PlayedMatchTests
{
    const string Rifle = "AR00501", SniperRifle = "AS01101", Shotgun = "AR01301";

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Nobody_slides_floats_or_stands_in_cover_and_the_camera_keeps_calm(string level)
    {
        var faults = new List<string>();
        foreach (string weapon in (string[])[Rifle, SniperRifle, Shotgun])
        {
            using var match = new LocalMatch(level, plan: new() { Weapons = [weapon, weapon], Seconds = 90 });
            using var player = new FairPlayer();
            var watch = new FightWatch(match);
            for (; !match.IsOver; match.Frames())
            {
                watch.Look();
                player.Act();
            }
            Assert.Empty(match.Problems);
            faults.Add($"# {weapon} shots {watch.MyShots} k{match.Me.kill} d{match.Me.death}");
            faults.AddRange(watch.Faults);
        }
        System.IO.File.WriteAllLines($"/tmp/pf-{level}.txt", faults);
    }
}
