/*
 * Plays short matches frame by frame and checks how the sniper scope rises, aims, follows a kill
 * and goes down. Holding the left mouse key raises the scope and letting it go fires, so most of
 * the steps here are a key fed to Input, then frames run, then a look at the camera. Killed, AimAt
 * and LookThrough bring a match into a known state, and Place puts an obstacle into it. Input,
 * GameCamera.Current and the interface instances are static, so they belong to whichever match is
 * running. A change must be made before the frames that are to show it.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class ScopeTests
{
    /// <summary>
    /// Looked up anew at each use, so it gives the camera of the match now running; with no camera
    /// yet, the next member access would throw.
    /// </summary>
    static GameCamera View => GameCamera.Current!;

    /// The player looks through his scope at a bot so many metres away, and kills it.
    static LocalMatch Killed(Duel duel, float range)
    {
        var (match, bot) = (duel.Quiet(), duel.Bot);
        var me = match.Me;
        // He has to be mortal, for the method waits for his death at the end.
        bot.bGodMode = false;
        Input.FeedKey(Key.MouseLeft, true);
        // He is put back in each frame, so he cannot walk out of the range under test while the
        // scope comes up.
        for (int frame = 0; frame < 80; frame++, match.Frames())
        {
            bot.WarpPosition(me.position + Vector3.UnitZ * range);
            // The camera does not stand where the soldier's view starts, so his view direction
            // cannot simply be pointed at the head. What is added is the error of the picture: the
            // way from camera to head, less the camera's forward. Repeated each frame, it shrinks
            // to zero once the head is in the middle, and the aim rests there.
            me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(bot.HeadPosition - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
        }
        // Without this a shot from the hip could kill him too, and the callers would test the
        // wrong thing.
        Assert.True(View.IsSniperZoom);
        // With one point left a single hit is enough, whatever the weapon's damage at this range.
        bot.fHealth_s = 1;
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => bot.IsDead(), .5f);
        return match;
    }

    [Theory, InlineData(9), InlineData(18)]
    public void Whom_he_kills_through_his_scope_falls_in_its_glass(float range)
    {
        using var duel = new Duel(weapon: "AS01101");
        var match = Killed(duel, range);
        // The body may drift but not leave the glass: in each of these frames the head must lie in
        // the middle .4 of the width and the middle .6 of the height.
        for (int frame = 0; frame < 35; frame++, match.Frames())
        {
            var head = View.cameraComp.WorldToViewport(duel.Bot.HeadPosition);
            Assert.True(View.IsSniperZoom && head.X is > .3f and < .7f && head.Y is > .2f and < .8f, $"After {frame} frames his head is at {head}.");
        }
        // The key was let go in Killed, so the scope has to come down by itself once the fall has
        // been seen.
        match.Until(() => !View.IsSniperZoom, .5f);
    }

    /// The red cross-hair is a promise.
    [Theory, InlineData(""), InlineData("""<BoxCollider size="1 5 0.2" centre="1.05 2.5 16" />""")]
    public void Whom_the_cross_hair_was_on_in_the_last_picture_is_struck_though_he_runs_on_even_behind_a_wall(string wall)
    {
        const float Step = .45f;        // metres; that of a runner in a slow picture
        // The second case sets a box that spans x from .55 to 1.55 and z from 15.9 to 16.1, about
        // two metres nearer than a bot at 18.
        using var duel = new Duel(weapon: "AS01101", scenery: wall);
        var (match, bot) = (duel.Quiet(), duel.Bot);
        var place = match.Me.position + 18 * Vector3.UnitZ;
        AimAt(duel, place, 80);
        Assert.True(match.Me.AimedAt == bot && DynamicUI.instance!.AimTarget);
        float health = bot.fHealth_s;
        // The order is the point: the key goes up first, the bot is moved next, and then come the
        // frames that handle the shot. By then he is .45 m beside the place that the last picture
        // showed, so the hit must rest on whom the cross-hair was on.
        Input.FeedKey(Key.MouseLeft, false);
        bot.WarpPosition(place + Step * Vector3.UnitX);
        match.Frames(2);
        Assert.True(bot.fHealth_s < health);
    }

    [Fact]
    public void The_cross_hair_is_red_only_on_whom_a_shot_would_hurt()
    {
        using var duel = new Duel(weapon: "AS01101");
        duel.Quiet();
        var place = duel.Match.Me.position + 18 * Vector3.UnitZ;
        AimAt(duel, place, 60);
        duel.Bot.SetInvincible();
        // Two more frames bring the cross-hair up to date. He is still the one aimed at, but its
        // colour must no longer promise a hit.
        AimAt(duel, place, 2);
        Assert.True(duel.Match.Me.AimedAt == duel.Bot && !DynamicUI.instance!.AimTarget);
        // Nothing here takes the invincibility away, so it has to run out by itself within these
        // frames.
        AimAt(duel, place, 160);
        Assert.True(DynamicUI.instance.AimTarget);
    }

    /// <summary>
    /// Works like the loop in Killed but aims at the bot's aim target instead of his head. It
    /// leaves the mouse key down, so a second call goes on aiming without a shot, and a caller who
    /// wants the shot must let the key go.
    /// </summary>
    static void AimAt(Duel duel, Vector3 place, int frames)
    {
        var me = duel.Match.Me;
        Input.FeedKey(Key.MouseLeft, true);
        for (; frames > 0; frames--, duel.Match.Frames())
        {
            duel.Bot.WarpPosition(place);
            me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(duel.Bot.GetAimTarget(0) - View.Object.Position) - View.Object.Forward, Vector3.UnitY);
        }
    }

    [Fact]
    public void While_he_falls_the_mouse_turns_the_picture_as_far_as_ever()
    {
        using var duel = new Duel(weapon: "AS01101");
        var match = Killed(duel, 18);
        match.Play(.2f);
        // Taken apart because the picture may follow the falling man while the soldier's own view
        // direction stays where the mouse left it.
        var (seen, meant) = (View.Object.Forward, match.Me.GetViewDirection());
        for (int frame = 0; frame < 5; frame++, match.Frames()) Input.FeedMouse(new(15, 0));
        float turned = Vectors.Angle(meant, match.Me.GetViewDirection());
        // The least turn of 1 keeps the next check from passing on nothing: with no turn at all
        // its range would be 0 to 0.
        Assert.True(View.IsSniperZoom && turned > 1);
        // Flattening both directions leaves the sideways turn alone. If the mouse turned him by 4
        // degrees, the picture must have turned by 2.8 to 5.2.
        Assert.InRange(Vectors.Angle(seen with { Y = 0 }, View.Object.Forward with { Y = 0 }), .7f * turned, 1.3f * turned);      // down it follows him
    }

    [Fact]
    public void Who_turns_away_from_him_or_runs_is_not_kept_at_the_scope()
    {
        using var duel = new Duel(weapon: "AS01101");
        var match = Killed(duel, 18);
        match.Play(.1f);
        match.Me.RotateAxis(0, 8);
        // The picture first has to leave the fallen man and come back to within 3 degrees of where
        // the soldier looks; then the scope goes.
        match.Until(() => Vectors.Angle(View.Object.Forward, match.Me.GetViewDirection()) < 3, .3f);
        match.Until(() => !View.IsSniperZoom, .4f);
    }

    [Fact]
    public void A_scope_that_shows_nothing_but_a_wall_close_by_is_put_aside_until_he_looks_past_it_or_somebody_stands_there()
    {
        using var duel = new Duel(weapon: "AS01101", scenery: """<BoxCollider size="4 5 0.2" centre="0 2.5 7" />""");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        // The wall reaches 2 m to either side at a distance of 7, so a view turned aside by 40
        // passes it and the scope can come up at all.
        me.rViewRotation = new(0, 40, 0);
        match.Play(.5f);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => View.IsSniperZoom, 1);
        // Back to straight ahead, which brings the wall into the glass.
        me.rViewRotation = default;
        match.Play(.2f);
        Assert.True(View.IsSniperZoom);         // he only sweeps past it
        match.Until(() => !View.IsSniperZoom, .5f);
        duel.Bot.WarpPosition(me.position + new Vector3(.5f, 0, 5));       // under the cross-hair, which is beside him
        // The mouse key has been down since the scope was first raised, so it must return without
        // a new press. The bot at 5 m stands before the wall, whose near face is at 6.9.
        match.Until(() => View.IsSniperZoom, .5f);
    }

    /// From behind him the camera sees past it, and would raise the scope again and again.
    [Fact]
    public void Before_a_post_that_fills_the_glass_the_scope_is_put_aside_once()
    {
        using var duel = new Duel(weapon: "AS01101");
        var match = LookThrough(duel);
        var eye = View.Object;
        // The place is worked out once, from where the camera is now; the post stays there when
        // the camera moves back.
        Place(eye.Position + eye.Forward * 4, Vector3.One);
        match.Until(() => !View.IsSniperZoom, 1);
        // The key is still held, so in any of these frames the scope could come up again.
        for (int frame = 0; frame < 100; frame++, match.Frames()) Assert.False(View.IsSniperZoom);
    }

    [Fact]
    public void Before_an_edge_that_takes_his_shots_the_scope_is_put_aside_at_once()
    {
        const int Few = 12;         // frames
        using var duel = new Duel(weapon: "AS01101");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        // Behind his back the bot gives the scope no reason to stay up.
        duel.Bot.WarpPosition(me.position - Vector3.UnitZ * 9);
        Place(me.GetViewLocation() + me.GetViewDirection() * 2.5f, new(.4f, 2, .4f));
        Input.FeedKey(Key.MouseLeft, true);
        int barred = 0;
        // Counts the frames in which the scope is up and something on the ground layer stands
        // within 4 m on the middle line of the picture. The post is 2.5 m before the soldier's
        // view.
        for (int frame = 0; frame < 100; frame++, match.Frames())
            if (View.IsSniperZoom && Physics.Ray(View.Object.Position, View.Object.Forward, out _, 4, GameRayCheckLayer.GroundLayerMask)) barred++;
        Assert.True(barred < Few, $"It shows that for {barred} frames.");
    }

    [Fact]
    public void What_is_close_beside_his_line_of_fire_goes_from_the_glass_unless_it_hides_an_enemy()
    {
        const float Usual = .2f;
        using var duel = new Duel(weapon: "AS01101");
        var match = LookThrough(duel);
        var eye = View.Object;
        // The edge is .3 m deep, so it ends about 3.15 m ahead; a near plane beyond 3.2 cuts it
        // away whole.
        var edge = Place(eye.Position + eye.Forward * 3 + eye.Right * .3f, new(.3f, 2, .3f));
        match.Frames(2);
        Assert.True(View.cameraComp.Near > 3.2f);
        // This is the same line of sight: .3 to the right at 3 m ahead becomes 1.2 at 12 m, so the
        // edge now stands right before him. Cutting it away would hide that he has cover, so the
        // near plane must come back.
        duel.Bot.WarpPosition((eye.Position + eye.Forward * 12 + eye.Right * 1.2f) with { Y = match.Me.position.Y });
        match.Frames(2);
        Assert.True(View.cameraComp.Near < Usual);
        // The edge is now 2.3 m to the right at 3 m ahead, while the line to the bot passes there
        // at .3, so it hides nobody.
        edge.Position += eye.Right * 2;
        match.Frames(2);
        Assert.True(View.cameraComp.Near > 3.2f);
        edge.Position = eye.Position + eye.Forward * 3;
        match.Frames(2);
        Assert.True(View.cameraComp.Near < Usual);          // his shots strike it
        Input.FeedKey(Key.MouseLeft, false);
        match.Until(() => !View.IsSniperZoom, 2);
        Assert.True(View.cameraComp.Near < 2.5f);           // or he would be cut away himself
    }

    /// He has raised it, and nobody is before him.
    static LocalMatch LookThrough(Duel duel)
    {
        // Returns with the key still down and the scope up, so the caller has to let the key go to
        // fire or to lower it.
        var match = duel.Quiet();
        duel.Bot.WarpPosition(match.Me.position - Vector3.UnitZ * 9);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => View.IsSniperZoom, 1);
        // Time for the view to settle, since callers place things by the camera's position.
        match.Play(.5f);
        return match;
    }

    /// He comes from cover to cover, and bears his rifle now on one shoulder, now on the other.
    [Fact]
    public void Whoever_sees_far_past_his_cover_has_his_scope_wherever_he_last_looked_through_it()
    {
        const float Far = 10, BesideHim = 1.5f, Near = 4;        // metres
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AS01101", "AS01101"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // Far below the level he can neither be aimed at nor stand in a line of sight.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        // Failures are gathered and reported together, so one run shows the bad directions of the
        // four points.
        var (me, lacking) = (match.Me, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => LevelPlan.NameOf(point) is "South/B3" or "South/B4" or "South/C1" or "South/C3").ToList())
            for (int turn = 0; turn < 360; turn += 20)
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                // Turns the flattened forward of the point about the upright axis in steps of 20,
                // which makes 18 directions for a point. It must come before the routine below,
                // which is given the resulting view direction.
                me.rViewRotation.FromLookDirection(Vector3.Transform(point.forward with { Y = 0 }, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                View.InitCameraPos();
                match.Play(.8f);
                var eye = View.Object;
                // The ray starts 1.5 m ahead of the camera, past the soldier himself. If it meets
                // something in the next 10 m he does not see far, and the case does not count.
                if (Physics.Ray(eye.Position + eye.Forward * BesideHim, eye.Forward, out _, Far, GameRayCheckLayer.ShotStopperMask)) continue;
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(1.2f);
                // Fails in two ways: no scope came up, or it did but something that stops shots is
                // within 4 m of the lens.
                if (!View.IsSniperZoom || Physics.Ray(eye.Position, eye.Forward, out _, Near, GameRayCheckLayer.ShotStopperMask))
                    lacking.Add($"{LevelPlan.NameOf(point)}, turned by {turn}");
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.8f);
                // Letting the key go fires, so the weapon is filled again for the next direction.
                me.currentWeapon!.Reload();
            }
        Assert.True(lacking.Count == 0, string.Join('\n', lacking));
    }

    [Theory, InlineData("3vs3_freighter"), InlineData("ffa_Desert"), InlineData("3vs3_whitenight")]
    public void Whom_the_cross_hair_was_on_stands_in_the_middle_of_the_glass(string level)
    {
        const float MostDegrees = 1.5f, Most = .05f;           // the glass shows some eight to each side; share of all aims
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AS01101", "AS01101"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, aims, lost) = (match.Me, match.Bots[0], 0, new List<string>());
        // He is shot at from many points and has to outlive them.
        enemy.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        // Pairs each point with others 10 to 40 m away and takes every second one. The index
        // counts after the distance filter, so it is the first, third and fifth of those in range.
        foreach (var point in points)
            foreach (var his in points.Where(one => Vector3.Distance(one.position, point.position) is > 10 and < 40).Where((_, i) => i % 2 == 0))
            {
                // A pair from which he cannot be aimed at is left out before the count, so the
                // share of lost aims is taken from real aims.
                if (!FightViewTests.AimsAt(match, enemy, point, his)) continue;
                aims++;
                // Read before the key goes down, because this is where the cross-hair pointed
                // without the scope.
                var target = me.currentWeapon!.vFireDest;
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(1.4f);
                match.Until(() => !me.IsMoving());
                var seen = View.cameraComp.WorldToViewport(target);
                var eye = View.Object;
                // Stops .4 m short of the target, so the surface that was aimed at does not itself
                // count as a bar.
                bool isBarred = Physics.Ray(eye.Position, target - eye.Position, out var wall, Vector3.Distance(target, eye.Position) - .4f, GameRayCheckLayer.ShotStopperMask);
                if (!View.IsSniperZoom || isBarred || Vectors.Angle(target - eye.Position, eye.Forward) > MostDegrees)
                    lost.Add($"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(his)}: {(View.IsSniperZoom ? "" : "no scope, ")}{seen.X:0.00} {seen.Y:0.00}"
                        + $"{(isBarred ? $", barred at {wall.Distance:0.0} of {Vector3.Distance(target, eye.Position):0} m" : "")}");
                me.currentWeapon.Reload();
                // Space is pressed and let go while the mouse is still held, so he ducks before
                // the mouse key comes up.
                Input.FeedKey(Key.Space, true);
                match.Frames(2);
                Input.FeedKey(Key.Space, false);
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.5f);
            }
        // Up to a twentieth may fail: of 200 aims, 10.
        Assert.True(lost.Count <= Most * aims, $"{lost.Count} of {aims}\n{string.Join('\n', lost)}");
    }

    /// <summary>
    /// The position is the middle of the box. It has a collider and nothing to draw, and the caller
    /// may move it afterwards.
    /// </summary>
    static SceneObject Place(Vector3 at, Vector3 size)
    {
        var box = new SceneObject { Position = at, Layer = Layers.Number("LevelObject") };
        box.Add<BoxCollider>().Size = size;
        return box;
    }

    [Fact]
    public void The_glass_is_painted_in_the_frame_in_which_the_picture_is_enlarged()
    {
        using var duel = new Duel(weapon: "AS01101");
        var (match, atlas, runs) = (duel.Quiet(), new PaintedAtlas(1), new List<PanelRun>());
        Interface.Collect(new PaintedAtlas(1), Screen.Size, runs);      // what was painted while the match loaded is lost
        // No match frame runs here; the rounds give the atlas time to finish what the interface
        // wants before the scope comes.
        for (int i = 0; i < 20; i++, atlas.Finish()) Interface.Collect(atlas, Screen.Size, runs);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => View.IsSniperZoom, 1);
        // Until stops at the first frame with the scope, and no frame is run before this
        // collection, so a glass painted one frame late would fail.
        Interface.Collect(atlas, Screen.Size, runs);
        // The runs lie in the order of the panels, so a panel's index finds its run; an empty run
        // means nothing was painted.
        Assert.True(runs[Interface.Panels.IndexOf(GameUI.instance!.objZoomPanel.Get<Panel>()!)].Count > 0);
    }

    /// On a slow machine each frame is a picture that he sees: none is to be half a scope.
    [Theory, InlineData("shot", 0), InlineData("reload", 0), InlineData("duck", 0), InlineData("run", 0), InlineData("change", 0), InlineData("hit", 0),
        InlineData("fall", 0), InlineData("wall", 7)]
    public void Glass_enlargement_hidden_soldier_and_display_come_and_go_in_the_same_frame(string deed, float wall)
    {
        using var duel = new Duel(weapon: "AS01101", scenery: wall > 0 ? $"""<BoxCollider size="4 5 0.2" centre="0 2.5 {wall}" />""" : "");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        me.rViewRotation = new(0, 40, 0);
        match.Play(.5f);
        // Taken before the scope comes up, as the measure of whether the display has been moved.
        float usual = Score;
        Input.FeedKey(Key.MouseLeft, true);
        Assert.True(Watch(50));
        // For most deeds this is the shot. For the wall the key stays down, so that the wall alone
        // has to bring the scope down.
        Input.FeedKey(Key.MouseLeft, deed == "wall");
        Key? key = deed switch { "reload" => Key.R, "duck" => Key.Space, "run" => Key.A, "change" => Key.C, _ => null };
        if (key != null) Input.FeedKey(key.Value, true);
        if (deed == "hit") me.OnAttacked(duel.Bot, new() { attackerTop = duel.Bot, fDamageAmount = 100, eHitBoxAttacked = EHitBox.Body }, false);
        if (deed == "fall") match.Kill(me, duel.Bot);
        if (deed == "wall") me.rViewRotation = default;
        Assert.False(Watch(90));

        // Runs the frames, checks each one, and returns whether the glass is up at the end: it
        // must be after the first watch and gone after the second.
        bool Watch(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                match.Frames();
                bool isThrough = GameUI.instance!.objZoomPanel.Active;
                float field = View.cameraComp.FieldOfView, away = Vector3.Distance(View.Object.Position, me.HeadPosition);
                // Ties three things to the glass: a narrow field, a soldier not fully drawn, and a
                // display moved from its place. If one of them changes a frame early or late, the
                // tuples differ.
                Assert.Equal((isThrough, !isThrough, isThrough), (field < 20, me.BodyRenderer!.Visible && me.BodyRenderer.Opacity == 1, Score != usual));
                // Closes the gap that the check above leaves: a field of 25 without the glass is
                // not below 20 and would pass there, but fails here.
                Assert.True(isThrough || field > 30 && away > 2, $"Frame {i} after the {deed}: {field:0} degrees from {away:0.0} m.");
            }
            return GameUI.instance!.objZoomPanel.Active;
        }
    }

    static float Score => GameUI.instance!.Object.Descendant("Score")!.LocalPosition.Y;
}
