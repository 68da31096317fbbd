/*
 * Stands the player at one cover and the enemy at another, a little aside from where he looks, and
 * turns him to the enemy while checking that the camera still sees some part of him. Pairs of
 * covers are thinned out and given turns in rotation, and only those count where the enemy is open
 * to the camera and in the picture at the start. The turn is steered anew in each frame, as the
 * camera moves with the player. It is run with the trigger up and with it held down.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class TurnToSeenTests
{
    /// The lens goes round him as he turns, and the edge past which he saw the enemy would come between. So it would if he holds the trigger, and turns
    /// from one enemy to the next.
    [Theory, InlineData(false), InlineData(true)]
    public void Whom_he_has_seen_past_an_edge_stays_in_sight_as_he_turns_to_him(bool fires)
    {
        const int Turning = 8, Settles = 15;        // pictures
        const float Nearest = 5, Farthest = 35, Few = .14f;
        int[] turns = [15, -25, 35, -15, 25, -35];
        using var match = new LocalMatch("ffa_Foundry", plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, eye, tries, picked, lost) = (match.Me, match.Bots[0], GameCamera.Current!.Object, 0, 0, new List<string>());
        var points = Scene.All<MultyCoverPoint>().ToList();
        // The lower limit also keeps a cover from being paired with itself, as that distance is 0.
        foreach (var point in points)
            foreach (var his in points.Where(his => Vector3.Distance(his.position, point.position) is > Nearest and < Farthest))
            {
                // One pair in three is tried. The count is raised here, so the line below sees 1,
                // 4, 7 and picks the turns 15, -25, 35 in order.
                if (tries++ % 3 != 0) continue;
                int turn = turns[tries / 3 % turns.Length];
                enemy.WarpPosition(his.position);
                FightViewTests.Stand(match, point, Vector3.Transform(his.position - point.position, Rotations.About(Vector3.UnitY, turn)));
                // Fed anew for each pair and released only after the loop, so when he fires the
                // key also stays down through skipped pairs. This is why he reloads for each pair.
                Input.FeedKey(Key.MouseLeft, fires);
                me.currentWeapon!.Reload();
                match.Play(.7f);
                // The part must lie before the camera and between the left and right edges of the
                // picture. Its height is not asked for. Pairs that fail this do not count as
                // picked.
                if (enemy.OpenPart(eye.Position) is not { } part || Camera.Main!.WorldToViewport(part) is not { Z: > 0, X: > 0 and < 1 }) continue;
                picked++;
                // Runs 23 frames: eight to turn, then fifteen in which the whole remaining
                // difference is made up each time.
                for (int left = Turning; left > -Settles; left--, match.Frames())
                {
                    // If no part is open at the moment, he goes on turning to the one first seen,
                    // so an enemy lost on the way can still come back into sight.
                    var way = Rotations.ToEuler(Rotations.Look((enemy.OpenPart(eye.Position) ?? part) - eye.Position)) - Rotations.ToEuler(Rotations.Look(eye.Forward));
                    // Differences of Euler angles can jump by a full turn, so each is passed
                    // through Signed before it is divided. A raw 350 would otherwise send him the
                    // long way round instead of 10 back.
                    me.RotateAxis(Rotations.Signed(way.X) / Math.Max(1, left), Rotations.Signed(way.Y) / Math.Max(1, left));
                    me.InverseWayPointRoutine(me.GetViewDirection());
                }
                // Only the last frame decides. An enemy hidden for a while during the turn is not
                // counted as lost.
                if (enemy.OpenPart(eye.Position) == null) lost.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(his)}, turned by {turn}");
            }
        Input.FeedKey(Key.MouseLeft, false);
        Assert.True(picked > 50 && lost.Count <= Few * picked, $"{lost.Count} of {picked}:\n{string.Join('\n', lost)}");
    }
}
