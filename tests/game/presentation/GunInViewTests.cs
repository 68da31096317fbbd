/*
 * Plays real maps without opponents and measures the soldier and his gun through the game camera.
 * Each test puts him at a cover with Stand, lets the match run until he has settled, feeds keys or
 * turns, and then judges single looks. Failed looks are gathered with the names of their places
 * and compared with a small share of all looks, so one bad corner does not fail a map, except in
 * the last test, which allows none. IsHidden decides by geometry, with rays and spheres, whether a
 * point of the gun can be seen.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map, and on the ways between them: how the player sees his own soldier and his weapon.
public sealed class GunInViewTests
{
    const float Broad = .25f, TooBroad = .3f;        // shares of the picture's width
    const float Helmet = .1f, HelmetRadius = .17f, BodyRadius = .2f;      // metres; the first above the joint
    static readonly int walls = Layers.Mask("Floor", "LevelObject");
    /// <summary>
    /// Only the front part of the gun is tried, and a single visible point of the four is enough
    /// for the barrel to count as in sight.
    /// </summary>
    static readonly float[] barrel = [.55f, .7f, .85f, 1];      // of the way from the butt to the muzzle

    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Who_fires_from_cover_in_any_direction_has_his_barrel_in_sight_and_in_no_wall(string level)
    {
        using var match = LocalMatch.Alone(level);
        var (me, body) = (match.Me, SeenBody.Of(match.Me));
        int shots = 0;
        List<string> hidden = [], inWall = [];
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            for (int turn = 0; turn < 360; turn += 45, shots++)
            {
                Stand(me, point, point.forward, turn);
                match.Play(.8f);
                // Eight bursts are fired from each cover, so the weapon is filled before each one
                // and cannot run dry while it is measured.
                me.currentWeapon!.Reload();
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.9f);
                var (butt, muzzle) = body.Gun;
                string where = $"{LevelPlan.NameOf(point)}, turned by {turn}";
                if (barrel.All(part => IsHidden(Vector3.Lerp(butt, muzzle, part), body))) hidden.Add(where);
                if (Physics.Ray(butt, muzzle - butt, out _, Vector3.Distance(butt, muzzle), walls)) inWall.Add(where);
                // The button is let go before the next Stand, or he would enter the next direction
                // already firing.
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.2f);
            }
        Assert.True(hidden.Count <= .025f * shots, $"Out of sight {hidden.Count} times of {shots}:\n{string.Join('\n', hidden)}");
        Assert.True(inWall.Count <= .02f * shots, $"In a wall {inWall.Count} times of {shots}:\n{string.Join('\n', inWall)}");
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Who_waits_in_cover_faces_what_the_player_looks_at_his_barrel_towards_it_or_slanted_across_his_chest_and_never_over_his_helmet(string level)
    {
        const float Faces = 35, FromView = 75, Farther = .04f;      // degrees; of the picture's width, than his head from the cross-hair
        const float Upright = .25f, HelmetTop = .35f;       // metres above his neck: before his helmet, and past his shoulder
        const float PastHim = .05f;         // of the picture's width, from his head
        using var match = LocalMatch.Alone(level);
        var (me, body) = (match.Me, SeenBody.Of(match.Me));
        int looks = 0;
        List<string> away = [];
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            Stand(me, point, point.forward, 0);
            match.Play(.6f);
            for (int turn = 0; turn < 360; turn += 45, looks++)
            {
                // Turns add up here, since Stand is called once for each cover: the first look is
                // at 45 degrees and the eighth at 360, hence turn + 45 in the message.
                me.RotateAxis(0, 45);
                me.InverseWayPointRoutine(me.GetViewDirection());
                match.Play(1.6f);
                var (butt, muzzle) = body.Gun;
                var ahead = View.Object.Forward with { Y = 0 };
                float angle = Vectors.Angle((muzzle - butt) with { Y = 0 }, ahead), turned = Vectors.Angle(me.Figure!.Forward, ahead);
                float beside = MathF.Abs(View.cameraComp.WorldToViewport(muzzle).X - .5f), head = MathF.Abs(View.cameraComp.WorldToViewport(body.Head).X - .5f);
                float high = muzzle.Y - body.Head.Y;
                // Sideways distances count from the picture's middle. With his head at .4 across,
                // .1 from the middle, the muzzle may be up to .14 from it on either side.
                bool isTowardsIt = angle < FromView && beside < head + Farther;
                bool isPastHim = MathF.Abs(View.cameraComp.WorldToViewport(muzzle).X - View.cameraComp.WorldToViewport(body.Head).X) > PastHim;
                // The height allowed depends on where the barrel is: .25 m when it points ahead,
                // .35 m when it is clear of his head to the side, and otherwise not above the head
                // joint at all. A muzzle .1 m up and .02 beside his head fails, at .06 it passes.
                if (turned > Faces || high > (isTowardsIt ? Upright : isPastHim ? HelmetTop : 0))
                    away.Add($"{LevelPlan.NameOf(point)}, turned by {turn + 45}: he is {turned:0}, his barrel {angle:0} degrees off, {high:0.0} m above his neck");
            }
        }
        Assert.True(away.Count <= .04f * looks, $"{away.Count} times of {looks}:\n{string.Join('\n', away)}");
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void On_the_run_he_does_not_fill_the_picture(string level)
    {
        using var match = LocalMatch.Alone(level);
        var (me, picture) = (match.Me, FightPicture.Of(match.Me));
        (Key Key, float Turn)[] ways = [(Key.W, 0), (Key.W, 35), (Key.A, 90), (Key.W, -35), (Key.D, -90), (Key.S, 180)];
        int runs = 0, looks = 0, broad = 0;
        List<string> tooBroad = [];
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                // The key undoes the turn of the view, so he still heads roughly for the goal:
                // turned by 90 he runs with A, by 180 with S. The count goes on from cover to
                // cover, so the six ways are spread over the whole map.
                var (key, turn) = ways[runs++ % ways.Length];
                Stand(me, point, goal.position - point.position, turn);
                match.Play(.6f);
                match.Hold(key);
                match.Play(.2f);
                // Looks are taken only while he moves, and at most 40 of them, so a run that never
                // ends cannot hold up the test.
                for (int i = 0; me.IsMoving() && i < 40; i++, looks++, match.Frames(8))
                {
                    picture.Take(match);
                    if (picture.HisWidth > Broad) broad++;
                    if (picture.HisWidth > TooBroad) tooBroad.Add($"{picture.HisWidth:0.00} {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)} by {key}");
                }
            }
        Assert.True(broad <= .06f * looks, $"{broad} times of {looks}");
        Assert.True(tooBroad.Count <= .005f * looks, $"{tooBroad.Count} times of {looks}:\n{string.Join('\n', tooBroad)}");
    }

    // Most places between covers have a wall near by, which is behind him as he turns.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Nor_when_he_stops_on_his_way_and_turns_to_fire(string level)
    {
        using var match = LocalMatch.Alone(level);
        var (me, picture, runs) = (match.Me, FightPicture.Of(match.Me), 0);
        int[] turns = [70, -70, 110, -110, 150, -40, 40];
        List<string> tooBroad = [];
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            // Takes the first and the second neighbour by turns. A cover without the one asked for
            // is skipped, but the count has moved on all the same.
            var goal = point.LinkWayPoints().OfType<MultyCoverPoint>().ElementAtOrDefault(runs++ % 2);
            if (goal == null) continue;
            Stand(me, point, goal.position - point.position, 0);
            match.Play(.5f);
            match.Hold(Key.W);
            match.Play(1.2f);
            // The count was already raised above, so the first cover uses the second turn, -70.
            int turn = turns[runs % turns.Length];
            // Spread over six frames as a player would turn: 150 degrees become 25 a frame.
            for (int i = 0; i < 6; i++, match.Frames()) me.RotateAxis(0, turn / 6f);
            me.currentWeapon!.Reload();
            Input.FeedKey(Key.MouseLeft, true);
            match.Play(.2f);
            for (int i = 0; i < 6 && me.bNotWayPoint; i++, match.Play(.1f))
            {
                picture.Take(match);
                if (picture.HisWidth > TooBroad) tooBroad.Add($"{picture.HisWidth:0.00} {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}, turned by {turn}");
            }
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(.1f);
        }
        Assert.Empty(tooBroad);
    }

    /// <summary>
    /// The order matters: he is moved first, then his view is set, then the cover routine reads
    /// that view, and the camera is placed last to start from the result. The way is flattened, so
    /// it must not be vertical.
    /// </summary>
    static void Stand(CharacterHuman me, MultyCoverPoint point, Vector3 way, float turn)
    {
        me.WarpToWaypoint(point);
        me.SetCoverType();
        me.rViewRotation.FromLookDirection(Vector3.Transform(way with { Y = 0 }, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
        me.InverseWayPointRoutine(me.GetViewDirection());
        View.InitCameraPos();
    }

    // By himself or by scenery, or out of the picture. What is nearer than its beginning is not drawn.
    static bool IsHidden(Vector3 place, SeenBody body)
    {
        Vector3 eye = View.Object.Position, way = place - eye;
        if (View.cameraComp.WorldToViewport(place) is not { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }) return true;
        // The share of the way that lies before the near plane: with the plane at .3 m and the
        // place 1.2 m deep, the first quarter is skipped. Places behind the camera have already
        // returned above, so the depth divided by is positive.
        var cut = way * Math.Clamp(View.cameraComp.Near / Vector3.Dot(way, View.Object.Forward), 0, 1);
        if (Physics.Ray(eye + cut, way, out _, (way - cut).Length(), walls) || Covers(body.Head + Vector3.UnitY * Helmet, HelmetRadius)) return true;
        // Five spheres, at 0 to .8 of the way up, stand for his trunk; the helmet's sphere has
        // covered the top.
        for (float up = 0; up < 1; up += .2f)
            if (Covers(Vector3.Lerp(body.Parts[2], body.Head, up), BodyRadius)) return true;
        return false;

        // Finds the point of the sight line nearest to the sphere's middle and compares the
        // distance with the radius. On a line of 2 m, a middle 1 m ahead and .15 m aside gives .5
        // along, and a radius of .17 covers it. Spheres behind the eye or beyond the place do not
        // count.
        bool Covers(Vector3 middle, float radius)
        {
            float along = Vector3.Dot(middle - eye, way) / way.LengthSquared();
            return along is > 0 and < 1 && Vector3.Distance(middle - eye, way * along) < radius;
        }
    }
}
