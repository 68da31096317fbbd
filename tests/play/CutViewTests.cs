/*
 * Walks the links between cover points and keeps a picture wherever more than a fifth of the view
 * is cut away. For each link the player first rests at the cover, then sets off with a key while
 * his view is turned from the way to the goal. Cut measures the share by casting rays between the
 * camera and its near plane. The test ends when enough pictures are kept or the links run out.
 */
using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// What the player sees where much is cut away for his camera, behind cover and on the run:
/// CUTS=FOLDER CUTS_LEVEL=ffa_Desert CUTS_COUNT=20 ./test CutView
public sealed class CutViewTests
{
    const float Much = .2f;         // of the picture
    const int Columns = 12, Rows = 7;
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    [Fact]
    public void Where_most_is_cut()
    {
        using var view = new ViewedMatch("CUTS");
        var (match, me, camera) = (view.Match, view.Match.Me, view.Camera);
        // The bot is put 50 m below, out of the picture.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        (Key Key, float Turn)[] ways = [(Key.W, 0), (Key.W, 35), (Key.A, 90), (Key.W, -35), (Key.D, -90), (Key.S, 180)];
        int runs = 0, kept = 0;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                // Checked once for each link, which can keep two pictures, one at rest and one on
                // the run, so the total may pass the count by one.
                if (kept >= view.Count) return;
                // The six ways take turns from link to link, not from point to point.
                var (key, turn) = ways[runs++ % ways.Length];
                string name = $"{LevelPlan.NameOf(point)}-{LevelPlan.NameOf(goal)}-{key}";
                me.WarpToWaypoint(point);
                me.SetCoverType();
                var way = (goal.position - point.position) with { Y = 0 };
                me.rViewRotation.FromLookDirection(Vector3.Transform(way, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                GameCamera.Current!.InitCameraPos();
                match.Play(.8f);
                if (Cut() > Much) Keep(name + "-rest");
                match.Hold(key);
                match.Play(.1f);
                // Looks every fifth frame, at most 60 times, and stops at the first picture kept
                // or when he stands still.
                for (int i = 0; me.IsMoving() && i < 60; i++)
                {
                    match.Frames(5);
                    if (Cut() <= Much) continue;
                    Keep(name);
                    break;
                }
            }

        void Keep(string name)
        {
            kept++;
            view.Keep(name);
        }

        // How much of the picture is taken by what is cut away.
        float Cut()
        {
            // With a near plane closer than half a metre, nothing counts as cut.
            if (camera.Near < .5f) return 0;
            int cut = 0;
            for (int i = 0; i < Columns * Rows; i++)
            {
                // Goes through the middles of 84 cells on the near plane: i = 13 is column 1, row
                // 1, so (1.5/12, 1.5/7). More than .2 takes at least 17 cells.
                var end = camera.ViewportToWorld(new((i % Columns + .5f) / Columns, (i / Columns + .5f) / Rows, camera.Near));
                var way = camera.Object.Position - end;
                // Cast from both ends, so a wall that is met from only one side counts too.
                if (Physics.Ray(end, way, out _, way.Length(), walls) || Physics.Ray(camera.Object.Position, -way, out _, way.Length(), walls)) cut++;
            }
            return cut / (float)(Columns * Rows);
        }
    }
}
