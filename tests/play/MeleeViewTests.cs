/*
 * Puts an enemy close to a cover point, at several angles and distances, and photographs him
 * before the player turns, just after he begins to fire, and half a second later. Both are in god
 * mode, so the same two serve every picture.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How the player sees an enemy at arm's length as he turns to him and fires: MELEE=FOLDER MELEE_LEVEL=ffa_Desert MELEE_COUNT=4 ./test MeleeView
public sealed class MeleeViewTests
{
    [Fact]
    public void An_enemy_at_arms_length()
    {
        using var view = new ViewedMatch("MELEE");
        var (match, me, enemy) = (view.Match, view.Match.Me, view.Match.Bots[0]);
        me.bGodMode = enemy.bGodMode = true;
        int n = 0;
        // Every fifth cover point is taken, the first, sixth and eleventh, until the wanted count
        // is reached.
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 5 == 0).Take(view.Count).ToList())
            foreach (var (turn, away) in (ReadOnlySpan<(float, float)>)[(180, 1), (90, 1.4f), (135, 2), (-120, 3)])
            {
                var place = point.position + Vector3.Transform(Vector3.Normalize(point.forward), Rotations.About(Vector3.UnitY, turn)) * away;
                // Places behind something solid are left out before n is raised, so the pictures
                // are numbered without gaps.
                if (Physics.Ray(point.position + Vector3.UnitY, place - point.position, out _, away + .3f, GameRayCheckLayer.GroundLayerMask)) continue;
                me.WarpToWaypoint(point);
                me.SetCoverType();
                enemy.WarpPosition(place);
                // He starts looking 30 degrees beside the enemy, which leaves him something to
                // turn through.
                me.rViewRotation.FromLookDirection(Vector3.Transform(place - point.position, Rotations.About(Vector3.UnitY, 30)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                GameCamera.Current!.InitCameraPos();
                match.Play(1);
                string name = $"{n++:00}-{LevelPlan.NameOf(point)}-{away}";
                view.Keep(name + "-a");
                // Each frame takes an equal share of what is still left: a tenth, then a ninth,
                // and at last all of it. Measuring anew each time allows for the camera moving as
                // he turns.
                for (int left = 10; left > 0; left--, match.Frames())
                {
                    var eye = view.Camera.Object;
                    var way = Rotations.ToEuler(Rotations.Look(place + Vector3.UnitY * 1.25f - eye.Position)) - Rotations.ToEuler(Rotations.Look(eye.Forward));
                    me.RotateAxis(Rotations.Signed(way.X) / left, Rotations.Signed(way.Y) / left);
                    me.InverseWayPointRoutine(me.GetViewDirection());
                }
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.3f);
                view.Keep(name + "-b");
                match.Play(.5f);
                view.Keep(name + "-c");
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();
                match.Play(.5f);
            }
    }
}
