/*
 * Measures, by rays cast from the camera, how much of the picture is taken by near walls and
 * things, while the soldier rests, fires, turns or runs at the cover points of a map. The tests
 * put him at a point with a given turn, let the camera settle, and note a share together with the
 * place. NearShare and Strip sample the picture through Depth, which gives the depth of what is
 * drawn at one spot; other tests ask FightPicture or SeenBody instead. Filled and Worst turn the
 * noted views into a verdict and a message, where mostly a small share of bad views is allowed.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every point of every map: how much of the picture is taken by what stands between the lens and the soldier.
public sealed class CameraRoomTests
{
    /// <summary>
    /// A cell is near below 2.5 m, and a view is bad only above .25, so exactly a quarter passes.
    /// </summary>
    const float Near = 2.5f, Most = .25f;           // metres; a share of the picture
    const float BroadStrip = 1 / 12f;               // of the picture's width
    const float FreeOfHim = 1 / 12f;                // of its height, round the cross-hair
    /// <summary>
    /// The rays meet only these two layers; what lies on others does not count as filling the
    /// picture.
    /// </summary>
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    static GameCamera View => GameCamera.Current!;

    /// <summary>
    /// Views at rest and while firing go into still, the edges at rest into strips, and samples
    /// between two covers into onTheRun. Each list has its own limit: a near wall is allowed in far
    /// more of the views on the run than of those at rest.
    /// </summary>
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void No_wall_fills_the_view_of_one_who_rests_shoots_or_runs(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);        // else he would hide from him, at other places
        var (me, still, strips, onTheRun) =
            (match.Me, new List<(float Share, string Where)>(), new List<(float Share, string Where)>(), new List<(float Share, string Where)>());
        var (body, overAim) = (SeenBody.Of(match.Me), new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            foreach (int turn in (int[])[0, 45, -45])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1.2f);
                still.Add((NearShare(), $"{LevelPlan.NameOf(point)}, turned by {turn}"));
                // The worse of the two edges is noted under the label that was just added to
                // still, so this has to follow that line.
                strips.Add((MathF.Max(Strip(1), Strip(-1)), still[^1].Where));
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.8f);
                // Measured before the key is released, so it is the firing view that counts.
                still.Add((NearShare(), $"{LevelPlan.NameOf(point)}, turned by {turn}, firing"));
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.8f);
            }
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                FightViewTests.Stand(match, point, goal.position - point.position);
                match.Play(.6f);
                match.Hold(Key.W);
                // One sample every five pictures until he stops, at most 60. By the label's
                // reckoning they are .1 s apart, so that is six seconds.
                for (int i = 0; me.IsMoving() && i < 60; i++, match.Frames(5))
                {
                    onTheRun.Add((NearShare(), $"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)} after {i * .1f:0.0} s"));
                    // One sample is enough to fail here: overAim must stay empty, while the other
                    // lists may hold some bad views.
                    if (body.BesideAim(View) < FreeOfHim) overAim.Add(onTheRun[^1].Where);
                }
            }
        }
        Assert.True(Filled(still) <= .03f, Worst(still));
        Assert.True(strips.Count(strip => strip.Share > BroadStrip) <= .016f * strips.Count, Worst(strips));
        Assert.True(Filled(onTheRun) <= .15f, Worst(onTheRun));
        Assert.True(overAim.Count == 0, "His head is at the cross-hair: " + string.Join('\n', overAim));
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void The_cover_that_he_turns_his_back_to_does_not_lie_before_him(string level)
    {
        const float BehindHim = .6f, MostBeforeHim = .5f;       // metres; a share of the picture
        using var match = LocalMatch.Alone(level);
        var (me, views) = (match.Me, new List<(float Share, string Where)>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (int turn in (int[])[135, 180, 225])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1);
                // The depth of his head along the lens's axis, the same measure that Depth
                // returns, so the two can be compared. With the head at 3 m, what is nearer than
                // 2.4 m counts as before him.
                float his = Vector3.Dot(me.HeadPosition - View.Object.Position, View.Object.Forward);
                views.Add((NearShare(his - BehindHim), $"{LevelPlan.NameOf(point)}, turned by {turn}"));
            }
        Assert.True(views.TrueForAll(view => view.Share < MostBeforeHim), Worst(views));
    }

    /// A wall or a crate beside it: the camera goes to his other shoulder.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Nor_does_much_else_stand_before_him(string level)
    {
        const float MostBeforeHim = .25f;
        using var match = LocalMatch.Alone(level);
        var (picture, views) = (FightPicture.Of(match.Me), new List<(float Share, string Where)>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (int turn in (int[])[120, 150, 180, 210, 240])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1);
                views.Add((picture.BeforeHim(), $"{LevelPlan.NameOf(point)}, turned by {turn}"));
            }
        // Of 100 views six may exceed a quarter, and seven may not.
        Assert.True(views.Count(view => view.Share > MostBeforeHim) <= .065f * views.Count, Worst(views));
    }

    /// Behind tall cover he stands on the right while he looks past its left edge.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void His_weapons_panel_does_not_lie_over_him(string level)
    {
        const float Panel = .84f;       // of the picture's width: there it begins
        using var match = LocalMatch.Alone(level);
        var (picture, views) = (FightPicture.Of(match.Me), new List<(float Share, string Where)>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (int turn in (int[])[0, 30, -30, -60])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)));
                match.Play(1);
                picture.Take(match);
                // Share holds here how far to the right he reaches in the picture, not how much is
                // covered; Worst sorts by it all the same.
                views.Add((picture.ReachesRight, $"{LevelPlan.NameOf(point)}, turned by {turn}"));
            }
        Assert.True(views.Count(view => view.Share > Panel) <= .02f * views.Count, Worst(views));
    }

    /// Turning presses the camera closer to him, and from there it draws back.
    [Fact]
    public void Whoever_turns_and_fires_gets_no_wall_before_the_lens_meanwhile()
    {
        // Both are whole numbers, and so is -from / Frames: 80 / 10 gives 8 degrees a picture. A
        // Turn that Frames does not divide would leave him short of the direction that the cover
        // faces.
        const int Turn = 80, Frames = 10;
        const float MostMore = .22f;
        using var match = new LocalMatch("ffa_Foundry", plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, more) = (match.Me, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (int from in (int[])[Turn, -Turn])
            {
                FightViewTests.Stand(match, point, Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, from)));
                match.Play(.6f);
                for (int i = 0; i < Frames; i++, match.Frames()) me.RotateAxis(0, -from / Frames);
                // Taken as soon as the turn ends, while the camera may still be pressed close.
                // Only growth counts: from .10 to .30 passes, from .10 to .35 fails.
                float before = NearShare();
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.9f);
                float after = NearShare();
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();
                match.Play(.2f);
                if (after > before + MostMore) more.Add($"{before:0.00}, then {after:0.00}: {LevelPlan.NameOf(point)} from {from} degrees");
            }
        Assert.True(more.Count == 0, string.Join('\n', more));
    }

    /// <summary>
    /// The cast avoids a whole-number division: 5 bad views of 200 give .025. An empty list gives
    /// NaN, for which the comparisons above are false, so a map without views fails.
    /// </summary>
    static float Filled(List<(float Share, string Where)> views) => views.Count(view => view.Share > Most) / (float)views.Count;

    static string Worst(List<(float Share, string Where)> views) =>
        string.Join('\n', views.OrderByDescending(view => view.Share).Take(30).Select(view => $"{view.Share:0.00} {view.Where}"));

    /// <summary>
    /// Casts rays through the middles of 16 by 9 equal cells, from -.94 to .94 across, and returns
    /// the share that ends nearer than near: 36 of 144 is .25. The ground counts as far, or the
    /// floor before him could fill the lower rows.
    /// </summary>
    static float NearShare(float near = Near)
    {
        const int Columns = 16, Rows = 9;
        int filled = 0;
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
                if (Depth((column + .5f) * 2 / Columns - 1, (row + .5f) * 2 / Rows - 1, isGroundFar: true) < near) filled++;
        return filled / (float)(Columns * Rows);
    }

    /// How broad is what stands beside the lens and ends within the picture, from its edge on that side.
    static float Strip(int side)
    {
        // Only 16 of the 40 columns are searched, so a thing that reaches farther in gives 0 here
        // and shows in NearShare instead.
        const int Columns = 40, Rows = 9, Broadest = 16;
        float last = Column(0);
        // Goes from the edge inwards. If the edge itself is 2.5 m away or more, nothing stands
        // beside the lens and the result is 0.
        for (int column = 1; last < Near && column < Broadest; column++)
        {
            float depth = Column(column);
            // A jump to more than 1.4 times the last depth, such as from 1 m to 1.5 m, is where
            // the thing ends; a wall that recedes gradually makes none. An end at column 4 gives
            // .1, above BroadStrip, and one at column 3 gives .075, below it.
            if (depth > last * 1.4f) return column / (float)Columns;
            last = depth;
        }
        return 0;

        // The median of nine rows, so up to four odd ones, such as a gap, do not decide. side
        // mirrors the picture: column 0 lies at .975 or -.975.
        float Column(int column) =>
            Enumerable.Range(0, Rows).Select(row => Depth(side * (1 - (column + .5f) * 2 / Columns), (row + .5f) * 2 / Rows - 1)).Order().ElementAt(Rows / 2);
    }

    /// Of what is seen at a place in the picture, from -1 to 1 each way. What is nearer than its beginning is not drawn, nor what he has behind him.
    static float Depth(float x, float y, bool isGroundFar = false)
    {
        const float Far = 50;
        // high is half the picture's height at depth 1. cut is the depth from which the ray
        // starts, at first the near plane.
        float high = MathF.Tan(float.DegreesToRadians(View.cameraComp.FieldOfView / 2)), cut = View.cameraComp.Near;
        // Its part along the lens's axis is 1, so a multiple of way is a depth and not a distance
        // along the ray.
        var way = Vector3.Transform(new(high * 16 / 9 * x, high * y, 1), View.Object.Rotation);
        while (Physics.Ray(View.Object.Position + way * cut, way, out var hit, Far * way.Length(), walls))
        {
            // Dividing by the length turns metres along the ray into depth: 3 m along a way 1.5
            // long is 2.
            cut += hit.Distance / way.Length();
            // What HasBeforeIt accepts is passed over, and the ray starts again .01 deeper so as
            // not to meet the same surface. Otherwise the depth stands, except that with
            // isGroundFar a hit no more than .1 m above his position is returned as Far.
            if (View.cameraComp.View.HasBeforeIt(hit.Collider.Bounds)) cut += .01f;
            else return isGroundFar && hit.Point.Y <= View.characterTarget!.position.Y + .1f ? Far : cut;
        }
        return Far;
    }
}
