/*
 * Checks where the game camera stands and what it shows: behind the shoulder, near walls and
 * corners, over the dead, through a scope, during shakes and recoil, and as a spectator. Most
 * tests build a small scene with Duel, whose box colliders are the walls, let the match play until
 * the camera has settled, and then measure its place or direction. Others go through whole levels
 * with LocalMatch and collect the failures, so that one run names each bad spot. View is looked up
 * at each use, and the tests for spectators share WatchBot.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class GameCameraTests
{
    /// <summary>
    /// A mark, not a distance: the test replaces it by the full distance that the current camera
    /// set gives.
    /// </summary>
    const float Unhindered = 0;
    const float FreeOfHim = 1 / 12f;        // of the picture's height, round the cross-hair
    const float LeastCut = .15f;            // metres from the lens: the wall that it is in is not drawn then
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    static GameCamera View => GameCamera.Current!;

    /// <summary>
    /// He looks along +Z, so x is to his right and a negative z behind him. The second wall's face
    /// is at -2.5 and the lens stops .25 m before it; the last box spans x from .6 to 1.6, which
    /// takes in the right shoulder at .79, so the left one is expected.
    /// </summary>
    [Theory]
    [InlineData("", .79f, Unhindered)]
    [InlineData("""<BoxCollider size="1 3 0.2" centre="1 1.5 -2.6" />""", .79f, -2.25f)]        // a wall behind
    [InlineData("""<BoxCollider size="6 3 0.2" centre="0 1.5 -0.8" />""", .79f, -GameCamera.LeastRoom)]       // one in his back would press it into his head
    [InlineData("""<BoxCollider size="1 3 1" centre="1.1 1.5 0" />""", -.79f, Unhindered)]     // the shoulder is within one
    public void It_stands_behind_the_shoulder_as_far_as_walls_allow(string scenery, float x, float z)
    {
        using var duel = new Duel(scenery: scenery);
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        var place = View.Object.Position - match.Me.position;
        Assert.Equal(x, place.X, .06f);
        Assert.Equal(z == Unhindered ? -.9f * (View.currentCamSet.fDistanceFromTarget + StepIntoView.FartherOff) : z, place.Z, .06f);
    }

    /// <summary>
    /// The seed makes each run repeatable: the same keys and turns come in the same order, so a
    /// failure at a given frame can be found again.
    /// </summary>
    [Theory, InlineData(LocalMatch.Warehouse, 7), InlineData(LocalMatch.Warehouse, 10), InlineData(LocalMatch.Desert, 7), InlineData(LocalMatch.Desert, 8), InlineData("3vs3_whitenight", 1)]
    public void It_never_shows_a_wall_that_it_is_in_nor_leaps_while_the_player_runs_fires_and_looks_round(string level, ulong seed)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1 });
        ((MercenaryAIController)match.Bots[0].Controller!).Enabled = false;
        match.Play(2);
        var (hand, touched, last, longestStep) = (new RandomStream(seed), new List<Collider>(), View.Object.Position, 0f);
        var (key, turn) = (Key.W, Vector2.Zero);
        for (int frame = 0; frame < 4000; frame++)
        {
            if (frame % 40 == 0)
            {
                Input.FeedKey(key, false);
                // The new key is stored while it is pressed, so that the next round releases that
                // one. W stands twice among the six and comes up in a third of the rounds.
                Input.FeedKey(key = ((Key[])[Key.W, Key.W, Key.A, Key.D, Key.S, Key.MouseLeft])[hand.Range(0, 6)], true);
                turn = new(hand.Range(-20f, 20f), match.Me.rViewRotation.Pitch / 4 + hand.Range(-6f, 6f));
            }
            Input.FeedMouse(turn);
            match.Frames();
            var place = View.Object.Position;
            Physics.InSphere(place, .04f, walls, touched);
            // The lens may touch a wall only if the picture begins farther off than LeastCut, as
            // the wall about it is then cut away.
            Assert.True(touched.Count == 0 || View.cameraComp.Near > LeastCut, $"In a wall at {place}, frame {frame}.");
            (longestStep, last) = (MathF.Max(longestStep, Vector3.Distance(place, last)), place);
        }
        // The lower bound shows that the camera moved at all; without it a run in which nothing
        // happened would pass.
        Assert.InRange(longestStep, .1f, 1.2f);     // a turn of 20 degrees on the run, out of the wall round the level
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void At_every_cover_his_head_stays_in_the_picture_and_off_the_cross_hair_while_he_looks_all_round(string level)
    {
        const int Turn = 150, Moment = 8;       // frames: his head may pass there while he turns on his heel
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 1800 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);        // beside an enemy it comes closer
        var (me, lost, body) = (match.Me, new List<string>(), SeenBody.Of(match.Me));
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(point.forward, Vector3.UnitY);
            View.InitCameraPos();
            match.Play(.4f);
            for (int frame = 0, bad = 0; frame < Turn; frame++)
            {
                // RotateAxis takes changes, so the present pitch is subtracted to reach a given
                // one, which swings between -10 and 10 degrees. The other value adds 2.4 degrees a
                // frame, a full circle in 150.
                me.RotateAxis(10 * MathF.Sin(frame / 16f) - me.rViewRotation.Pitch, 360f / Turn);
                me.InverseWayPointRoutine(me.GetViewDirection());
                match.Frames();
                var head = View.cameraComp.WorldToScreen(body.Head);
                bool seen = head.Z > 0 && head.X / Screen.Width is > 0 and < 1 && head.Y / Screen.Height is > 0 and < 1;
                bool cheekByJowl = point.IsCorner && head.Z < .6f;      // both with their backs to the wall: he would fill the picture
                // Counts bad frames in a row, and a good one sets it back to 0. Eight are let
                // pass; the ninth lists the cover and ends its turn, so each cover is listed once
                // at most.
                bad = body.BesideAim(View) > FreeOfHim && (seen || cheekByJowl) ? 0 : bad + 1;
                if (bad <= Moment) continue;
                lost.Add($"{point.Object.Name} ({point.coverStyle}), turned by {frame * 360 / Turn}: {head:0.00}, {body.BesideAim(View):0.00} beside the cross-hair");
                break;
            }
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whoever_comes_to_a_corner_and_looks_on_or_along_it_does_not_have_it_at_his_head(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 1800 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, cramped) = (match.Me, new List<string>());
        foreach (var corner in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).ToList())
        {
            // First the view he has on arriving from each linked cover, then those 100 degrees to
            // either side of the corner's own direction.
            foreach (var before in corner.LinkWayPoints()) Look(corner, corner.position - before.position, $"from {before.Object.Name}");
            foreach (int turn in (int[])[100, -100]) Look(corner, Vector3.Transform(corner.forward, Rotations.About(Vector3.UnitY, turn)), $"turned by {turn}");
        }
        Assert.True(cramped.Count == 0, string.Join('\n', cramped));

        void Look(MultyCoverPoint corner, Vector3 view, string how)
        {
            me.WarpToWaypoint(corner);
            me.rViewRotation.FromLookDirection(view, Vector3.UnitY);
            me.InverseWayPointRoutine(me.GetViewDirection());
            View.InitCameraPos();
            match.Play(1.5f);
            var eye = View.Object.Position;
            // The bone is lifted to the height of the eye, so only the level distance counts: an
            // eye far above him but close in plan is still cramped.
            float room = Vector3.Distance(eye, me.GetBoneTransform("Root")!.Position with { Y = eye.Y });
            if (room < 1) cramped.Add($"{corner.Object.Name} {how}: {room:0.00} m");
        }
    }

    [Fact]
    public void With_a_wall_close_behind_one_shoulder_it_crosses_to_the_other_and_keeps_its_aim()
    {
        using var duel = new Duel(scenery: """<Object at="0.45 1.5 -0.45" turn="0 -45 0"><BoxCollider size="8 3 0.1" /></Object>""");
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        var place = View.Object.Position - match.Me.position;
        Assert.True(place is { X: < -.3f, Z: < -1 }, $"{place}");
        // A point 20 m ahead on the line of sight. The lens has moved from the right side to the
        // left, over a metre; were its direction unchanged, this point would have moved as far,
        // but it must stay near x = .72.
        var aimedAt = place + View.Object.Forward * 20;
        Assert.Equal(.72f, aimedAt.X, .3f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void It_looks_past_him_at_a_boss_whom_he_would_hide(bool isBoss)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        // On the level line from the lens through his head and 12 m beyond him, so that he stands
        // exactly before the other.
        duel.Bot.WarpPosition(match.Me.position + Vector3.Normalize((match.Me.HeadPosition - View.Object.Position) with { Y = 0 }) * 12);
        if (isBoss) match.Battle.teamInfos[TeamInfo.TeamMonster].actorBoss.Add(duel.Bot);
        match.Play(2);
        Vector3 mine = match.Me.HeadPosition - View.Object.Position, his = duel.Bot.HeadPosition - View.Object.Position;
        // With a direction of length 1, the cross product gives how far his head is from the line
        // of sight to the other, in metres: a head at (.5, 0, 2) seen along +Z is .5 m beside it.
        // It must exceed .4 for a boss, and only then.
        float beside = Vector3.Cross(mine with { Y = 0 }, Vector3.Normalize(his with { Y = 0 })).Length();
        Assert.True(beside > .4f == isBoss, $"{beside:0.00} m");
    }

    [Fact]
    public void With_his_back_to_low_cover_he_is_seen_over_it()
    {
        using var duel = new Duel(scenery: """<BoxCollider size="3 1.2 0.6" centre="0 0.6 -0.9" />""");
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        // To a point 1 m above his feet, lower than the cover's top at 1.2 m, so the ray is free
        // only if the lens is high enough to look down over it.
        var way = match.Me.position + Vector3.UnitY - View.Object.Position;
        Assert.False(Physics.Ray(View.Object.Position, way, out _, way.Length(), walls));
    }

    /// <summary>
    /// The box reaches from x = -2.65 to .35 and is 1.9 m high, just behind his back, so it stands
    /// between him and the lens.
    /// </summary>
    [Theory, InlineData("", false), InlineData("""<BoxCollider size="3 1.9 0.2" centre="-1.15 0.95 -0.35" />""", true)]
    public void What_hides_him_shows_his_silhouette_until_the_camera_leaves_him(string scenery, bool hidden)
    {
        using var duel = new Duel(scenery: scenery);
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        Assert.Equal(hidden, match.Me.BodyRenderer!.Silhouette.A > 0);
        View.SetViewTarget(duel.Bot.Object);
        // No frame is played in between: the change of target itself has to take the silhouette
        // away.
        Assert.Equal(0, match.Me.BodyRenderer.Silhouette.A);
    }

    [Theory, InlineData(""), InlineData("""<BoxCollider size="6 4 0.2" centre="0 2 -2" />"""),
        InlineData("""<BoxCollider size="6 1.5 0.6" centre="0 0.75 -1" />""")]
    public void The_dead_see_their_killer_and_their_own_body(string scenery)
    {
        using var duel = new Duel(scenery: scenery);
        var match = duel.Quiet();
        match.Me.rViewRotation = new() { Pitch = -10, Yaw = 140 };
        match.Kill(match.Me, by: duel.Bot);
        match.Play(3);
        var killer = View.cameraComp.WorldToScreen(duel.Bot.HeadPosition);
        // Heights count from the bottom of the picture. The killer has to be in the middle of the
        // width and not at the lower edge, while the body's head may be no higher than .6.
        Assert.True(killer.Z > 0 && killer.X / Screen.Width is > .3f and < .7f && killer.Y / Screen.Height is > .2f and < 1, $"{killer}");
        Assert.InRange(View.cameraComp.WorldToScreen(match.Me.HeadPosition).Y / Screen.Height, .02f, .6f);
    }

    [Fact]
    public void A_last_kill_through_the_scope_is_not_shown_through_the_scope()
    {
        using var match = new LocalMatch(plan: new() { Weapons = ["AS01101", "AS01101"] });
        match.Play(4);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => View.IsSniperZoom && View.cameraComp.FieldOfView < 30);
        Assert.False(match.Me.BodyRenderer!.Visible);
        match.Until(() => !View.bInCamTransition);
        match.Until(() => match.Me.currentWeapon!.Object.AllInChildren<Renderer>().All(part => part.Opacity == 0), .3f);       // nor his rifle
        Assert.Equal(match.Me.currentWeapon!.snipeFov, View.cameraComp.FieldOfView, .1f);
        // One short of the goal, so that the next kill ends the match and starts the finishing
        // shot.
        match.Battle.teamInfos[0].TeamScore = GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE - 1;
        match.Kill(match.Bots[^1], by: match.Me);
        match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
        Assert.InRange(View.cameraComp.FieldOfView, 25, 35);
        Assert.Equal((false, true), (View.IsSniperZoom, match.Me.BodyRenderer.Visible));
    }

    [Fact]
    public void A_scope_that_he_raises_in_the_moment_of_his_death_is_never_seen()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Play(1);
        var (eye, field) = (View.Object.Position, View.cameraComp.FieldOfView);
        // Both are started before a frame is played, so the second meets a scope that is only
        // asked for. The field of view may then neither narrow below its former value nor may the
        // lens jump.
        View.StartCameraTransition("Sniper", 0, null);
        View.StartCameraTransition("Dead", .1f, null);
        match.Frames();
        Assert.InRange(View.cameraComp.FieldOfView, field, 72);
        Assert.InRange(Vector3.Distance(eye, View.Object.Position), 0, .4f);
    }

    [Fact]
    public void The_scope_opens_once_he_looks_past_the_wall_before_him()
    {
        using var duel = new Duel(scenery: """<BoxCollider size="3 3 0.2" centre="0 1.5 1.5" />""", weapon: "AS01101");
        var match = duel.Quiet();
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(1);
        Assert.False(View.IsSniperZoom);
        // The key is still held, so turning alone must open the scope. At 80 degrees the line of
        // sight passes the wall's plane about 8 m aside, and the wall ends at 1.5 m.
        match.Me.rViewRotation = new() { Yaw = 80 };
        match.Play(.6f);
        Assert.True(View.IsSniperZoom);
    }

    [Fact]
    public void Pressed_close_by_a_wall_it_does_not_let_shots_start_beyond_the_cover()
    {
        using var duel = new Duel(scenery: """
            <Object at="0 1.5 -0.6"><BoxCollider size="4 3 0.2" /></Object>
            <Object at="0 1.5 0.7"><BoxCollider size="4 3 0.2" /></Object>
            """);
        var match = duel.Quiet();
        match.Me.WarpPosition(default);
        match.Play(1);
        // The bounds are the inner faces of the two walls, at -.5 behind him and .6 before him: a
        // shot has to start in the gap where he stands.
        Assert.InRange(match.Me.currentWeapon!.vFireFrom.Z, -.5f, .6f);
    }

    [Theory, InlineData(true, 36, 3.5f), InlineData(false, 55, 2.2f)]
    public void Fire_zooms_in_if_the_player_likes_but_a_tap_does_not(bool autoZoom, float fieldOfView, float distance)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        Core.Singleton.Get<Option>()!.autoZoom = autoZoom;
        float resting = View.currentCamSet.fDistanceFromTarget;
        View.StartCameraTransition("Fire", 0, null);        // he no longer fires when the delay is over
        // Long enough for a delay to run out with the key up, so the distance must not have
        // changed. Only holding the key, below, brings in the values of the case.
        match.Play(.2f);
        Assert.Equal(resting, View.currentCamSet.fDistanceFromTarget, .01f);
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(1);
        Assert.Equal(fieldOfView, View.cameraComp.FieldOfView, .1f);
        Assert.Equal(distance, View.currentCamSet.fDistanceFromTarget);
    }

    [Fact]
    public void A_shake_yields_only_to_a_stronger_one_and_leaves_the_view_as_it_was()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Play(1);
        var calm = View.Object.Forward;
        View.StartShakeCamera(1, 1);
        match.Play(.1f);
        View.StartShakeCamera(.5f, 9);
        View.StartShakeCamera(5, 0);
        // Neither of the two later calls may have replaced the running shake. A second later the
        // view must be back within a tenth of a degree.
        Assert.Equal(1, View.s_CameraShake.force);
        Assert.True(Vectors.Angle(calm, View.Object.Forward) > .1f);
        match.Play(1);
        Assert.True(Vectors.Angle(calm, View.Object.Forward) < .1f);
    }

    [Fact]
    public void A_burst_lifts_the_view_and_nothing_of_it_stays_when_the_weapon_is_changed()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        match.Play(1);
        // How much higher the camera points than the man looks. Measured against his own
        // direction, so that only what the camera adds is counted.
        float Lift() => View.Object.Forward.Y - match.Me.GetViewDirection().Y;
        float calm = Lift();
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => Lift() > calm + .01f, 2);
        Input.FeedKey(Key.MouseLeft, false);
        match.Hold(Key.C);
        match.Play(3);
        Assert.Equal(calm, Lift(), .002f);      // the camera may stand a little aside of where it was
    }

    [Fact]
    public void A_heavy_hit_deafens_and_hearing_comes_back_by_steps()
    {
        using var duel = new Duel();
        var (match, filter) = (duel.Quiet(), View.Object.Get<LowPass>()!);
        View.SetLowPassFilter(3.6f);
        match.Play(1);
        Assert.Equal((true, 1048), (filter.Enabled, filter.Cutoff));
        // Comes while the first is running and must not prolong it: after 1 + 1.3 + 1.4 = 3.7 s
        // the filter is off, just past the 3.6 of the first call.
        View.SetLowPassFilter(9);
        match.Play(1.3f);
        Assert.Equal(4466, filter.Cutoff, 1f);
        match.Play(1.4f);
        Assert.Equal((false, 7200), (filter.Enabled, filter.Cutoff));
        View.SetLowPassFilter(3.6f);
        match.Play(1);
        View.SetOnGrayScale(true);
        View.SetLowPassFilter(3.6f);
        match.Play(4);
        // With the grey picture on, the sound stays muffled at this cutoff even after 4 s, and
        // ends at once when the grey is switched off.
        Assert.Equal((true, 2800), (filter.Enabled, filter.Cutoff));
        View.SetOnGrayScale(false);
        Assert.False(filter.Enabled);
        View.SetLowPassFilter(3.6f);        // as after any return
        match.Play(1);
        Assert.Equal((true, 1048), (filter.Enabled, filter.Cutoff));
        View.Object.Active = false;         // a film begins
        // Longer than what was left of the 3.6. The camera's object is inactive meanwhile, and one
        // step after its return the filter must be off.
        match.Play(4);
        View.Object.Active = true;
        match.Frames();
        Assert.False(filter.Enabled);
    }

    static LocalMatch WatchBot(Duel duel)
    {
        // The bot is placed first, then the profile is chosen and then the target. Two seconds let
        // the camera come to rest behind him, which the callers rely on for their first
        // measurements.
        var match = duel.Quiet();
        duel.Bot.WarpPosition(new(0, 0, 18));
        View.ChangeCameraProfile(eCamProfileType.Spectating);
        View.SetViewTarget(duel.Bot.Object);
        match.Play(2);
        return match;
    }

    [Fact]
    public void A_spectator_trails_behind_whom_he_watches_and_goes_round_him_when_he_turns()
    {
        using var duel = new Duel();
        View.cameraComp.FieldOfView = 90;       // as over his own body
        var match = WatchBot(duel);
        Assert.Equal(View.camSets.Single(one => one.strTag == View.strDefaultCamSet).fFov, View.cameraComp.FieldOfView);
        // Negative when the lens is behind him. Turning him about makes -2.7 into +2.7 at once,
        // and the camera then has to work its way back below -2.5.
        float Ahead() => Vector3.Dot(View.Object.Position - duel.Bot.position, duel.Bot.forward);
        Assert.Equal(-2.7f, Ahead(), .15f);
        Assert.True(Vectors.Angle(View.Object.Forward, duel.Bot.position + Vector3.UnitY - View.Object.Position) < .1f);
        duel.Bot.Object.Forward = -duel.Bot.forward;
        match.Until(() =>
        {
            // Checked each time the condition is asked, so the camera must go round him; a
            // straight path to his other side would come closer than 2 m.
            Assert.True(Vector3.Distance(View.Object.Position, duel.Bot.position + Vector3.UnitY) > 2);
            return Ahead() < -2.5f;
        });
    }

    [Fact]
    public void A_spectators_view_hardly_moves_when_he_turns_aside_for_a_moment()
    {
        using var duel = new Duel();
        var match = WatchBot(duel);
        var (before, ahead) = (View.Object.Forward, duel.Bot.forward);
        duel.Bot.Object.Forward = duel.Bot.Object.Right;
        match.Play(.12f);
        duel.Bot.Object.Forward = ahead;
        // He faced aside by 90 degrees for .12 s only. The view may lag and swing a little, but no
        // more than 18 degrees in any of the 50 steps after it.
        for (int i = 0; i < 50; i++, match.Frames()) Assert.InRange(Vectors.Angle(before, View.Object.Forward), 0, 18);
    }

    [Theory, InlineData(1.3f), InlineData(4)]
    public void A_spectator_sees_the_whole_of_one_who_has_a_wall_in_his_back(float height)
    {
        // Half the height as centre sets the wall on the ground. One is low enough to look over
        // and the other is not, and in both cases the lens must keep its distance and a free line
        // to him.
        using var duel = new Duel(scenery: $"""<BoxCollider size="9 {height} 0.2" centre="0 {height / 2} 18.9" />""");
        var match = WatchBot(duel);
        var way = duel.Bot.position + Vector3.UnitY * 1.6f - View.Object.Position;
        Assert.InRange(way.Length(), 1.7f, 3);
        Assert.False(Physics.Ray(View.Object.Position, way, out _, way.Length(), walls));
    }

    [Fact]
    public void A_spectator_sees_one_who_ducks_with_a_cover_between_them()
    {
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1, Seconds = 3000 });
        match.PauseBots();
        var bot = match.Bots[0];
        match.Until(() => bot.bFirstMoveArrived);
        match.Me.Object.Position -= Vector3.UnitY * 30;         // the bot would make room for him
        View.ChangeCameraProfile(eCamProfileType.Spectating);
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 6 == 0).ToList())
        {
            bot.WarpToWaypoint(point);
            bot.SetCoverType();
            // Turned away from the point's own direction, so that a camera trailing behind him has
            // the cover between itself and him.
            bot.Object.Forward = -point.forward;
            View.SetViewTarget(bot.Object);
            match.Play(1);
            var way = bot.HeadPosition - View.Object.Position;
            // The part of the way before the picture begins, which is not drawn and may lie in a
            // wall. The product is the head's depth: with a near plane of .3 and a depth of 3, the
            // first tenth is left out.
            var begin = way * (View.cameraComp.Near / Vector3.Dot(way, View.Object.Forward));
            Assert.False(Physics.Ray(View.Object.Position + begin, way, out _, (way - begin).Length(), walls), LevelPlan.NameOf(point));
        }
    }

    [Theory, InlineData(8, true), InlineData(13, false)]
    public void Aim_assist_takes_an_enemy_near_the_middle(float yaw, bool taken)
    {
        using var duel = new Duel();
        var (me, eye) = (duel.Match.Me, new SceneObject { Position = Vector3.UnitY, Euler = new(0, yaw, 0) });
        me.bTargetAimed = false;
        // The eye is turned by yaw from +Z. If the enemy is taken, the direction returned points
        // along +Z, an angle of 0; if not, it remains the eye's own. The limit lies between 8 and
        // 13 degrees.
        Assert.Equal(taken ? 0 : yaw, Vectors.Angle(View.autoTarget!.CheckAutoRange(me, eye, eye.Forward), Vector3.UnitZ), 1f);
    }
}
