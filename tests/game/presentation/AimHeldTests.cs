/*
 * Plays local matches and checks that the cross-hair keeps to what the player aimed at, from the
 * trigger press through reloading, rising, crossing to another edge of his cover or running. A
 * test places him and his enemy, turns the view until the lens points where it should, holds the
 * left mouse key and measures how far the target has drifted from the lens's axis. The loops over
 * cover points collect misses as text and assert at the end, so one run names the places that
 * failed. Key and camera are reached through statics, so those loops release the key before the
 * next pass begins.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map: whom the player aims at as he presses the trigger.
public sealed class AimHeldTests
{
    const float Chest = 1.3f, Most = .1f;       // metres: where he aims, and how far from it he may be once he stands

    static GameCamera View => GameCamera.Current!;

    /// <summary>
    /// Beside() is taken once before the press and once a second after the reload has ended, and
    /// the distance between the two is the drift. Both are metres in the lens's own axes, so a
    /// camera that moves and turns but keeps the target at the same offset scores zero.
    /// </summary>
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void While_he_reloads_and_rises_and_the_camera_moves_the_cross_hair_stays_on_his_enemy(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, lost) = (match.Me, match.Bots[0], new List<string>());
        // Bursts are fired at him from one cover point after another, so he has to outlast them.
        enemy.bGodMode = true;
        // Only places less than 60 degrees off the direction that the cover faces are tried.
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Where(place => Vectors.Angle(place - point.position, point.forward) < 60))
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                me.rViewRotation.FromLookDirection((place - point.position) with { Y = 0 }, Vector3.UnitY);
                View.InitCameraPos();
                var target = place + Vector3.UnitY * Chest;
                // Fifty pictures let view and camera settle on each other, because a turn of the
                // view also moves the lens from which the next error is measured.
                for (int i = 0; i < 50; i++)
                {
                    // The lens does not look exactly along his view direction, so that direction
                    // cannot simply be set to the target. The lens's error, wanted direction minus
                    // Forward, is added to it instead: if the lens points .02 too far left, the
                    // view goes .02 to the right, and at zero error nothing changes.
                    me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(target - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
                    // Set back in each picture, so that he stands where target was reckoned from.
                    enemy.WarpPosition(place);
                    match.Frames();
                }
                var before = Beside();
                Input.FeedKey(Key.MouseLeft, true);
                // Waits out a reload, so that the second below starts when he is free to fire,
                // however long the reload took.
                match.Until(() => me.eActionState != EActionState.Reload);
                match.Play(1);
                // With the target .05 m right of the axis before and .12 m right after, moved is
                // .07 and passes; from .05 m right to .06 m left it is .11 and fails.
                float moved = Vector2.Distance(Beside(), before);
                me.currentWeapon!.Reload();
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.2f);
                if (moved > Most) lost.Add($"{moved:0.00} m: {LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m");

                Vector2 Beside()
                {
                    // The inverse of the lens's rotation brings the target into the lens's axes: X
                    // aside, Y up, Z ahead. Z is dropped, since coming nearer along the line of
                    // sight is no drift.
                    var seen = Vector3.Transform(target - View.Object.Position, Quaternion.Inverse(View.Object.Rotation));
                    return new(seen.X, seen.Y);
                }
            }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// A post or a corner half-way that did not hide him before.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whom_he_had_at_the_cross_hair_nothing_hides_once_he_has_risen(string level)
    {
        // Inside this test Most is this share and hides the class's field of the same name.
        const float Skin = .3f, AShot = 1.5f, Most = .08f;         // metres; a shot begins so far before the lens; share of all aims
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, aims, hidden) = (match.Me, match.Bots[0], 0, new List<string>());
        enemy.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        // The index counts only points that have passed the distance test, so a third of those in
        // range is tried from each cover.
        foreach (var point in points)
            foreach (var his in points.Where(one => Vector3.Distance(one.position, point.position) is > 6 and < 26).Where((_, i) => i % 3 == 0))
            {
                // A pair for which AimsAt returns false is not counted in aims, so it weighs
                // neither way in the share at the end.
                if (!FightViewTests.AimsAt(match, enemy, point, his)) continue;
                aims++;
                // Taken before the press: the point he aimed at then is the one to which the lens
                // must have a free way afterwards.
                var target = me.currentWeapon!.vFireDest;
                Input.FeedKey(Key.MouseLeft, true);
                // Without this pause the wait below could end at once, before he has begun to move
                // to another edge.
                match.Play(.2f);
                match.Until(() => !me.IsMoving());          // he may fire from the other edge of his cover
                match.Play(.6f);
                var way = target - View.Object.Position;
                // The ray leaves out the first 1.5 m before the lens and the last .3 m, so that
                // the target's own surface is no obstacle. With 12 m between lens and target it
                // starts at 1.5 m and is 10.2 m long, ending at 11.7 m.
                var from = View.Object.Position + Vectors.Normalise(way) * AShot;
                // A blocked way alone is no failure: if the cross-hair is on the enemy, the ray is
                // not even cast.
                if (me.AimedAt != enemy && Physics.Ray(from, way, out var hit, way.Length() - AShot - Skin, GameRayCheckLayer.ShotStopperMask))
                    hidden.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(his)}: {hit.Distance + AShot:0.0} of {way.Length():0.0} m");
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.3f);
            }
        // A small share may be hidden: of 110 aims, 8 pass and 9 fail.
        Assert.True(hidden.Count <= Most * aims, $"{hidden.Count} of {aims}\n{string.Join('\n', hidden)}");
    }

    /// His body goes back into cover, from where the view would rather be over the other shoulder.
    [Fact]
    public void Between_two_bursts_the_camera_stays_where_it_shows_him_his_enemy()
    {
        const float MostMetres = .8f;
        using var match = new LocalMatch("ffa_RepairYard", plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy) = (match.Me, match.Bots[0]);
        enemy.bGodMode = true;
        // Asserted here and not skipped, since this is the only pair that the test tries.
        Assert.True(FightViewTests.AimsAt(match, enemy, At("North/D3"), At("South/C4")));
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(1);
        Input.FeedKey(Key.MouseLeft, false);
        // No picture passes between letting go of the key and this line, so eye is where the lens
        // stood at the end of the burst.
        var eye = View.Object.Position;
        Assert.Equal(enemy, me.AimedAt);
        match.Play(1.5f);
        // Both checks are needed: the lens could stay close and yet lose him behind an edge, or
        // still find him from over the other shoulder.
        Assert.InRange(Vector3.Distance(View.Object.Position, eye), 0, MostMetres);
        Assert.NotNull(enemy.OpenPart(View.Object.Position));

        // First throws if the map has no point of that name, so a renamed cover fails here and not
        // in a measurement.
        static MultyCoverPoint At(string name) => Scene.All<MultyCoverPoint>().First(point => LevelPlan.NameOf(point) == name);
    }

    /// Barrels, crates, the ground: whatever lies under the cross-hair as he ducks, beyond his own cover.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void What_lies_under_the_cross_hair_is_what_he_hits_once_he_has_risen(string level)
    {
        const float OwnCover = 3, MostDegrees = 2;      // metres from him
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // Fifty metres below, the bot is out of the line of aim, so that the cross-hair lies on
        // scenery.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, lost) = (match.Me, new List<string>());
        // The pairs are degrees down and degrees aside from the direction that the cover faces.
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 3 == 0).ToList())
            foreach (var (pitch, yaw) in (ReadOnlySpan<(float, float)>)[(4, -30), (9, 0), (14, 30), (6, 15)])
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                var way = Vector3.Transform(point.forward with { Y = 0 }, Rotations.About(Vector3.UnitY, yaw));
                // The level part has length one, so taking tan(pitch) from its height gives the
                // slope: at 14 degrees, about .25 m lower for each metre ahead.
                me.rViewRotation.FromLookDirection(Vector3.Normalize(way) - Vector3.UnitY * MathF.Tan(float.DegreesToRadians(pitch)), Vector3.UnitY);
                View.InitCameraPos();
                match.Play(1);
                var target = me.currentWeapon!.vFireDest;
                // Measured on the level, so height does not count. The key is not down yet, so
                // nothing has to be released before going on.
                if (((target - me.position) with { Y = 0 }).Length() < OwnCover) continue;
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(1);
                // The old target is seen from where the lens is now, so a camera that has moved
                // must also have turned to keep this angle small.
                float off = Vectors.Angle(target - View.Object.Position, View.Object.Forward);
                me.currentWeapon.Reload();
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.2f);
                if (off > MostDegrees)
                    lost.Add($"{off:0.0} degrees: {LevelPlan.NameOf(point)} at {Vector3.Distance(target, me.position):0.0} m, {pitch} down, {yaw} aside");
            }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// He stops where he is or finishes his last step, may have to reload first, and the camera follows all that.
    [Theory, InlineData("3vs3_freighter"), InlineData("3vs3_whitenight")]
    public void What_he_aims_at_on_the_run_stays_under_the_cross_hair_until_he_fires(string level)
    {
        const float OwnCover = 3, Settled = 1, Meanwhile = 3;       // metres from him; degrees
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, runs, lost) = (match.Me, 0, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().Take(2).ToList())
            {
                // Spreads the presses over the way and the picture without chance. Run 5 gets 5 %
                // 4 = 1, so a share of .52, and 5 % 7 = 5, so a turn of 30 degrees. runs is raised
                // once, even for runs skipped below, and a pair of values comes again only after
                // 28 runs.
                float share = .3f + runs % 4 * .22f, turn = runs++ % 7 * 15 - 45;
                FightViewTests.Stand(match, point, goal.position - point.position);
                match.Play(.4f);
                match.Hold(Key.W);
                float way = Vector3.Distance(goal.position, point.position) * share;
                // Ends when that share of the way is covered, when he stops, or after 250
                // pictures, so that a run which gets nowhere cannot hold up the test.
                for (int i = 0; i < 250 && me.IsMoving() && Vector3.Distance(me.position, point.position) < way; i++) match.Frames();
                // The turn is spread over ten pictures while he runs on, and target is read only
                // after the last of them.
                for (int i = 0; i < 10; i++, match.Frames()) me.RotateAxis(.5f, turn / 10);
                var target = me.currentWeapon!.vFireDest;
                if (((target - me.position) with { Y = 0 }).Length() < OwnCover) continue;
                Input.FeedKey(Key.MouseLeft, true);
                float worst = 0;
                // Off() is read before each picture is played, so worst includes the moment of the
                // press.
                for (int i = 0; i < 75; i++, match.Frames()) worst = MathF.Max(worst, Off());
                // Two limits: 3 degrees at any moment while the camera follows him, 1 degree once
                // the 75 pictures are over. 2.5 at worst and .4 at the end passes; 2.5 and then
                // 1.2 fails.
                if (worst > Meanwhile || Off() > Settled)
                    lost.Add($"{worst:0.0}, then {Off():0.0} degrees: {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}, at {Vector3.Distance(target, me.position):0.0} m");
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.2f);

                float Off() => Vectors.Angle(target - View.Object.Position, View.Object.Forward);
            }
        Assert.True(lost.Count == 0, string.Join('\n', lost.OrderDescending()));
    }

    /// A runner is gone from the cross-hair before the weapon is up. A hand that follows him is not to be carried past him.
    [Theory, InlineData("3vs3_freighter", false), InlineData("3vs3_warehouse", true)]
    public void Who_runs_as_the_trigger_is_pressed_is_hit_by_the_first_bullets(string level, bool isFollowedByHand)
    {
        const float Most = .2f;        // share of all bursts: some run behind a crate, others past a post
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, bursts, missed) = (match.Me, match.Bots[0], 0, new List<string>());
        enemy.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        foreach (var point in points)
            foreach (var his in points.Where(one => Vector3.Distance(one.position, point.position) is > 5 and < 22).Where((_, i) => i % 4 == 0))
            {
                // He needs a place to run to: a cover linked to his own, but not the one where the
                // player stands. Without one the pair is left out before anybody is moved.
                var goal = his.LinkWayPoints().OfType<MultyCoverPoint>().FirstOrDefault(one => one != point);
                if (goal == null) continue;
                FightViewTests.Stand(match, point, his.position - point.position);
                enemy.WarpToWaypoint(his);
                match.Play(.5f);
                enemy.MoveTo(goal);
                match.Play(.2f);
                // He runs on during these ten pictures, so the aim has to be corrected in each of
                // them and cannot be set once.
                for (int i = 0; i < 10; i++, match.Frames())
                    me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(Middle() - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
                if (me.AimedAt != enemy) continue;
                int rounds = me.currentWeapon!.iRemainAmmun;
                Input.FeedKey(Key.MouseLeft, true);
                // Ends when two rounds have been fired, 30 down to 28, or after 50 pictures, so
                // that only the first bullets are judged.
                for (int i = 0; i < 50 && me.currentWeapon.iRemainAmmun > rounds - 2; i++)
                {
                    // Both bearings are taken from the eye as it was before the picture, so the
                    // hand turns by what the enemy moved and not by what the camera did. If he
                    // goes from 10 to 12 degrees, it turns by 2.
                    Vector3 before = Middle(), eye = View.Object.Position;
                    match.Frames();
                    if (isFollowedByHand) me.RotateAxis(0, Yaw(Middle() - eye) - Yaw(before - eye));
                }
                // If no part of him is open to the lens, he has got behind something, and the
                // burst counts neither as a hit nor as a miss.
                if (enemy.OpenPart(View.Object.Position) != null)
                {
                    bursts++;
                    if (me.AimedAt != enemy)
                        missed.Add($"{Vector3.Cross(Middle() - View.Object.Position, View.Object.Forward).Length():0.00} m: {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(his)}");
                }
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(2);

                // The bearing about the vertical in degrees: 0 along +Z, 90 along +X.
                static float Yaw(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            }
        // More than 15 bursts must have counted, or a map where nearly all pairs are skipped would
        // pass untested.
        Assert.True(bursts > 15 && missed.Count <= Most * bursts, $"{missed.Count} of {bursts}:\n{string.Join('\n', missed)}");

        Vector3 Middle() => enemy.GetAimTarget(0);
    }

    /// Also beyond the weapon's range, or where only a corner of him shows. A moment ago the cross-hair was still beside him.
    [Fact]
    public void Whom_the_mouse_has_just_reached_stays_under_the_cross_hair_as_the_trigger_is_pressed()
    {
        const float Swing = 3, Far = 26;        // degrees; metres
        using var duel = new Duel(weapon: "AR01301");
        var (match, me, enemy) = (duel.Quiet(), duel.Match.Me, duel.Bot);
        enemy.WarpPosition(me.position + Vector3.UnitZ * Far);
        match.Play(.5f);
        // He is held 3 degrees beside the cross-hair for 30 pictures; then the offset goes 3, 2,
        // 1, 0 and once more 0, so the lens has only just reached him at the press.
        for (int i = 0; i < 30; i++, match.Frames()) Aim(Swing);
        for (int i = 0; i < 4; i++, match.Frames()) Aim(Swing - i);
        Aim(0);
        match.Frames();
        float before = Beside();
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(.5f);
        // Only the change counts, not an offset that was there before: from .02 m to .09 m passes.
        Assert.InRange(Beside() - before, -Most, Most);

        // The direction to him is turned aside before the lens's error is taken from it, so 0
        // means straight at him.
        void Aim(float aside) => me.rViewRotation.FromLookDirection(me.GetViewDirection() - View.Object.Forward
            + Vector3.Transform(Vectors.Normalise(enemy.GetAimTarget(0) - View.Object.Position), Rotations.About(Vector3.UnitY, aside)), Vector3.UnitY);

        // His distance in metres from the line along which the lens looks, which is what the cross
        // product with a direction of length one gives.
        float Beside() => Vector3.Cross(enemy.GetAimTarget(0) - View.Object.Position, View.Object.Forward).Length();
    }

    /// The lens goes round him as he turns: whoever is near him would stay behind the hand.
    [Theory, InlineData(4), InlineData(9)]
    public void While_he_fires_an_enemy_moves_in_the_picture_by_as_much_as_the_hand_turns(float ahead)
    {
        using var duel = new Duel(weapon: "AK02301");
        var (match, me, enemy) = (duel.Quiet(), duel.Match.Me, duel.Bot);
        me.rViewRotation = Rotator.zero;
        enemy.WarpPosition(me.position + Vector3.UnitZ * ahead);
        match.Play(1);
        // Takes out the yaw that is left between lens and enemy, so that the burst begins with him
        // near the middle.
        me.RotateAxis(0, Beside());
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(1);
        foreach (float turn in (float[])[-4, 3, -5, 4])
        {
            float before = Beside();
            me.RotateAxis(0, turn);
            match.Frames(5);
            // A hand that turns by -4 degrees must shift him by 4 the other way: from 0, anything
            // from 3.5 to 4.5 passes. before is read anew for each turn, so errors do not add up.
            Assert.Equal(before - turn, Beside(), .5f);
        }

        float Beside() => Yaw(enemy.GetAimTarget(0) - View.Object.Position) - Yaw(View.Object.Forward);
        static float Yaw(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
    }

    /// Few aim at the middle of a man who moves. On his way to the other edge of tall cover the eye goes metres aside: a cross-hair that kept
    /// to the wall behind the enemy would leave him.
    [Fact]
    public void Who_goes_to_the_other_edge_to_fire_aims_no_farther_beside_his_enemy_than_before()
    {
        const float Aside = 1, Range = 11, MostMetres = .4f;
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, lost, crossings) = (match.Me, match.Bots[0], new List<string>(), 0);
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).ToList())
            for (int angle = -60; angle <= 60; angle += 20)
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                var way = Vector3.Transform(point.forward with { Y = 0 }, Rotations.About(Vector3.UnitY, angle));
                var place = point.position + Vector3.Normalize(way) * Range;
                // The aim lies 1 m beside him, to one side for positive angles and to the other
                // for zero and negative ones.
                var target = place + Vector3.UnitY * Chest + Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * (angle > 0 ? Aside : -Aside);
                me.rViewRotation.FromLookDirection(way, Vector3.UnitY);
                View.InitCameraPos();
                for (int i = 0; i < 40; i++)
                {
                    me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(target - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
                    enemy.WarpPosition(place);
                    match.Frames();
                }
                // Where his chest cannot be seen from the settled lens there is no aim to keep;
                // the key is still up here.
                if (!LineOfSight.IsFree(View.Object.Position, place + Vector3.UnitY * Chest)) continue;
                Input.FeedKey(Key.MouseLeft, true);
                match.Frames(3);
                // Read soon after the press, since the crossing may be over by the end of the 1.5
                // s below.
                bool crosses = me.CrossesToFire;
                match.Play(1.5f);
                float off = Vector3.Cross(target - View.Object.Position, View.Object.Forward).Length();
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();
                match.Play(.3f);
                // Stands after the release and the reload, so that a pass without a crossing also
                // leaves the key up for the next one.
                if (!crosses) continue;
                crossings++;
                if (off > MostMetres) lost.Add($"{off:0.00} m: {LevelPlan.NameOf(point)}, {angle} degrees aside");
            }
        // At least one crossing must have happened, or an empty list would prove nothing.
        Assert.True(crossings > 0 && lost.Count == 0, $"{lost.Count} of {crossings}:\n{string.Join('\n', lost.OrderDescending())}");
    }
}
