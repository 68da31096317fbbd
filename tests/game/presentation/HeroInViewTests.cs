/*
 * Follows the player's soldier through the game camera at the covers of a map and on the runs
 * between them. Points of his body are turned into places in the picture, where 0 to 1 spans each
 * side and Y grows upwards, and compared with its edges and with the corners the display takes.
 * The first test looks at belt and barrel behind low cover. The second names what is wrong at each
 * look through Fault, and also watches how long he stays badly seen without a break.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map and on the ways between them: the player sees his own soldier, clear of the display's corners.
public sealed class HeroInViewTests
{
    const float Helmet = .1f;           // metres above the joint
    const float AtEdge = .12f;          // of the picture's width
    const int MostInARow = 5;           // looks: half a second

    // Health and keys, weapon, map: what they cover, in shares of the picture from its upper left.
    static readonly (float Left, float Top, float Right, float Bottom)[] display = [(0, .8f, .11f, 1), (0, .915f, .226f, 1), (.87f, .74f, 1, 1), (0, 0, .155f, .265f)];

    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Behind_low_cover_he_is_in_the_picture_down_to_his_belt_his_barrel_towards_the_cross_hair(string level)
    {
        const float Few = .22f, Away = 60;          // of all looks, whose camera a wall behind him presses closer; degrees in the picture
        using var match = LocalMatch.Alone(level);
        var (body, looks, cut, away) = (SeenBody.Of(match.Me), 0, new List<string>(), new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => !point.IsCorner).ToList())
            foreach (int turn in (int[])[0, 30, -30])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1);
                looks++;
                string where = $"{LevelPlan.NameOf(point)}, turned by {turn}";
                if (View.cameraComp.WorldToViewport(body.Belt).Y < 0) cut.Add(where);
                Vector3 butt = FromCrossHair(body.Gun.Butt), muzzle = FromCrossHair(body.Gun.Muzzle);
                // Compares where the gun points with the way from its butt to the cross-hair,
                // which is the origin here. A butt at (.3, -.3) with its muzzle at (.2, -.2)
                // points straight at it, 0 degrees off.
                if (Vectors.Angle(muzzle - butt, -butt) > Away) away.Add(where);
            }
        Assert.True(cut.Count <= Few * looks, $"Cut off {cut.Count} times of {looks}:\n{string.Join('\n', cut)}");
        Assert.True(away.Count <= .05f * looks, $"Pointing away {away.Count} times of {looks}:\n{string.Join('\n', away)}");

        // X is stretched by the aspect so that both axes have one scale; otherwise angles would be
        // distorted in a wide picture. The pattern matches whatever comes, so the default is never
        // used.
        Vector3 FromCrossHair(Vector3 place) => View.cameraComp.WorldToViewport(place) is var at ? new((at.X - .5f) * View.cameraComp.Aspect, at.Y - .5f, 0) : default;
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void He_is_in_the_picture_while_he_waits_looks_round_runs_and_arrives(string level)
    {
        // The time is set far beyond what the walk over the map needs, so that the match does not
        // end on the way.
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // The one bot is put far below the map, where it neither hides him nor stands in his way.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, body) = (match.Me, SeenBody.Of(match.Me));
        (Key Key, float Turn)[] ways = [(Key.W, 0), (Key.A, 90), (Key.D, -90), (Key.S, 180)];
        int looksAtRest = 0, looksOnTheRun = 0, runs = 0;
        List<string> atRest = [], onTheRun = [], covered = [], lost = [];
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            for (int turn = 0; turn < 360; turn += 45)
            {
                Stand(point, point.forward, turn);
                match.Play(.8f);
                looksAtRest++;
                if (Fault() is { } fault) atRest.Add($"{fault}: {LevelPlan.NameOf(point)}, turned by {turn}");
            }
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                var (key, turn) = ways[runs++ % ways.Length];
                Stand(point, goal.position - point.position, turn);
                match.Play(.6f);
                match.Hold(key);
                int badInARow = 0, worst = 0;
                // Goes on until he has stood still for six looks in a row, so his arrival is
                // judged too, and stops after 80 looks, or 8 seconds, if he never rests.
                for (int rest = 0, looks = 0; rest < 6 && looks < 80; looks++, match.Frames(5))
                {
                    rest = me.IsMoving() ? 0 : rest + 1;
                    looksOnTheRun++;
                    string where = $"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)} by {key} after {looks * .1f:0.0} s";
                    string? fault = Fault();
                    bool isCovered = me.IsMoving() && body.IsMostlyCovered(View, View.cameraConflictLayermask);
                    if (fault != null) onTheRun.Add($"{fault}: {where}");
                    if (isCovered) covered.Add(where);
                    // Faults and scenery count together: three looks at the edge followed by three
                    // behind a wall make six in a row, which is more than allowed. One good look
                    // starts the count again.
                    badInARow = fault != null || isCovered ? badInARow + 1 : 0;
                    worst = Math.Max(worst, badInARow);
                }
                if (worst > MostInARow) lost.Add($"{worst * .1f:0.0} s: {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)} by {key}");
            }
        }
        Assert.True(atRest.Count <= .01f * looksAtRest, $"{atRest.Count} times of {looksAtRest} at rest:\n{string.Join('\n', atRest.Order())}");
        Assert.True(onTheRun.Count <= .015f * looksOnTheRun, $"{onTheRun.Count} times of {looksOnTheRun} on the run:\n{string.Join('\n', onTheRun.Order())}");
        // Shares cannot excuse this one: a single long loss fails the map. The texts begin with
        // the seconds, so sorting them downwards puts the longest first.
        Assert.True(lost.Count == 0, $"Lost from sight on the run for:\n{string.Join('\n', lost.OrderDescending())}");
        Assert.True(covered.Count <= .004f * looksOnTheRun, $"Behind scenery {covered.Count} times of {looksOnTheRun}:\n{string.Join('\n', covered)}");

        void Stand(MultyCoverPoint point, Vector3 way, float turn)
        {
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(Vector3.Transform(way with { Y = 0 }, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
            me.InverseWayPointRoutine(me.GetViewDirection());
            View.InitCameraPos();
        }

        string? Fault()
        {
            var head = View.cameraComp.WorldToViewport(body.Head + Vector3.UnitY * Helmet);
            // The first fault that fits is the one named, and null means none. The display is
            // measured from the top, hence 1 - head.Y: a head at (.14, .9) is clear of the edge,
            // but .1 from the top and left of .155, so it is under the display.
            return me.BodyRenderer!.Opacity < .5f ? "not shown"
                : head.Z < 0 || head.X is < 0 or > 1 || head.Y is < 0 or > 1 ? "out of the picture"
                : head.X is < AtEdge or > 1 - AtEdge ? "at its edge"
                : display.Any(part => head.X > part.Left && head.X < part.Right && 1 - head.Y > part.Top && 1 - head.Y < part.Bottom) ? "under the display" : null;
        }
    }
}
