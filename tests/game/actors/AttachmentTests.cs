/*
 * Tests components that hang on a soldier, a bone or a gun, by writing them as XML, moving
 * something and looking at where things end up after some frames. Those that need a soldier use
 * ScriptStage, whose Me walks between way points and obeys held keys; the solver and the laser
 * need only a World with objects from Placed. Positions and directions are compared through Near,
 * which allows for small errors. The stage or world of a test is disposed at its end, so the tests
 * share no scene.
 */
using System.Numerics;

namespace Game.Tests;

/// Small components that follow a soldier, or act on him.
public sealed class AttachmentTests
{
    /// <summary>
    /// Directions pass through here as well as places; .05 is the distance allowed between the two
    /// vectors.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < .05f, $"{actual}");

    [Fact]
    public void A_portrait_looks_at_him_from_the_front_and_a_ring_lies_under_him_wherever_he_runs()
    {
        using var stage = new ScriptStage("""
            <Object name="Portrait"><PortraitCamera traceBonename="Bip001 Pelvis" traceOffset="2 9 9" /></Object>
            <Object name="Lost" at="1 2 3"><PortraitCamera traceBonename="Tail" /></Object>
            """);
        foreach (var camera in Scene.All<PortraitCamera>()) camera.SetTarget(stage.Me);
        var ring = new SceneObject("Ring");
        ring.Add<EffectAttachCharCenter>().ownerActor = stage.Me;
        stage.RunAhead();
        stage.Match.Play(1);

        var (portrait, forward) = (Scene.FindAny("Portrait")!, stage.Me.Object.Forward);
        // Only the first number of traceOffset, 2, shows in the result, as the distance in front
        // of him; the two nines have no effect. The camera named Lost finds no bone called Tail
        // and stays where it was placed.
        Near(stage.Me.GetBoneTransform("Bip001 Pelvis")!.Position + stage.Me.RoomForBarrel + 2 * forward, portrait.Position);     // where he is shown
        Near(-forward, portrait.Forward);
        Near(new(1, 2, 3), Scene.FindAny("Lost")!.Position);
        Near(stage.Me.GetBoneTransform("Bip001 Pelvis")!.Position with { Y = 0 }, ring.Position);
    }

    [Fact]
    public void A_script_takes_the_step_for_him_and_his_own_keys_wait()
    {
        using var stage = new ScriptStage("""<Object name="Step"><PlayerMove button="Forward" startTime="1" /></Object>""");
        stage.Send("Step");
        // Half a second of the key falls within the script's wait of one second, so he must still
        // be standing. Later the script takes him to B, and the S key brings him back to A, which
        // shows that his keys work again.
        stage.Match.Hold(Key.W, .5f);
        Assert.False(stage.Me.IsMoving());
        stage.Match.Until(() => stage.Me.waypointCurrent == ScriptStage.Get<WayPoint>("B") && !stage.Me.IsMoving());
        stage.Match.Hold(Key.S);
        stage.Match.Until(() => stage.Me.waypointCurrent == ScriptStage.Get<WayPoint>("A"));
    }

    [Fact]
    public void A_cover_that_is_made_on_a_wagon_rides_along_and_leads_nowhere()
    {
        using var stage = new ScriptStage("""
            <Object name="Seat" at="9 9 9" />
            <Object name="Wagon" at="5 0 0"><CreateSelfCoverNode cpObject="@../Seat" YawMax="45" /></Object>
            """);
        // The template gives Seat no CoverPoint; the component on the wagon has put it there.
        var seat = ScriptStage.Get<CoverPoint>("Seat");
        Scene.FindAny("Wagon")!.Position = new(5, 0, 4);
        stage.Me.WarpToWaypoint(seat);
        stage.Match.Hold(Key.W, 1);
        // The seat has left 9 9 9 for the wagon's new place, so it follows later moves too. A
        // second of W has not taken him off it, as it has no neighbour to go to.
        Assert.Equal((new(5, 0, 4), 45, true), (seat.Object.Position, seat.cameraConstraint!.YawMax, stage.Me.waypointCurrent == seat));
    }

    [Fact]
    public void After_five_seconds_he_is_kept_to_his_teams_points()
    {
        using var stage = new ScriptStage("");
        stage.Me.pvp_CheckTeamID_UseWaypoint = -1;
        Placed.Create("<TeamMultyWayPointSet />");
        // Minus one differs from his team's id, so the wait ends only when the component writes
        // that id. Until returns the seconds that went by.
        Assert.InRange(stage.Match.Until(() => stage.Me.pvp_CheckTeamID_UseWaypoint == stage.Me.GetTeamID()), 4.9f, 5.1f);
    }

    [Fact]
    public void A_bone_stays_in_its_joint_only_while_the_fall_is_violent()
    {
        using var stage = new ScriptStage("");
        var bone = new SceneObject("Bone", stage.Me.Object) { LocalPosition = Vector3.UnitY };
        bone.Add<RagdollAntiStretch>();
        // A frame goes by before the bone is displaced, so that the component meets it at its
        // rest, (0, 1, 0).
        stage.Match.Frames();
        // The bone is pushed to (1, 1, 1) both times: in a violent fall it is pulled back to its
        // rest, otherwise it stays where it was pushed.
        foreach (var (violent, rests) in new[] { (true, Vector3.UnitY), (false, Vector3.One) })
        {
            (stage.Me.bRadollState, bone.LocalPosition) = (violent, Vector3.One);
            stage.Match.Frames();
            Near(rests, bone.LocalPosition);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_solvers_target_follows_its_bone_while_the_solver_works(bool works)
    {
        using var world = new World();
        var rig = Placed.Create("""
            <IKSolver /><Object name="Bone" at="1 2 3" />
            <Object name="Target"><IKTargetSet ikSolver="@.." targetBoneTr="@../Bone" xRot="90" /></Object>
            """);
        rig.Get<IKSolver>()!.IsActive = works;
        world.Frames(3);
        // With the solver off the target keeps its own origin and its forward along Z; with it on,
        // it takes the bone's place, and xRot turns its forward to X.
        Near(works ? new(1, 2, 3) : default, rig.Find("Target")!.Position);
        Near(works ? Vector3.UnitX : Vector3.UnitZ, rig.Find("Target")!.Forward);
    }

    [Fact]
    public void A_lasers_dot_lies_just_before_the_wall_and_is_gone_in_the_open()
    {
        using var world = new World();
        var range = Placed.Create("""
            <Object name="Gun"><Ribbon /><LaserScope gunPoint="@" pointer="@../Dot" targetPos="0 0 1" pulseEffect="true" /></Object>
            <Object name="Dot" />
            <Object name="Wall" at="0 0 20.5" layer="LevelObject"><BoxCollider size="4 4 1" /></Object>
            """);
        var (laser, dot) = (range.At<LaserScope>("Gun"), range.Find("Dot")!);
        world.Frames(3);
        // The wall is 1 thick around 20.5, so its face is at 20; the dot lies .2 before that and
        // faces back to the gun.
        Near(new(0, 0, 19.8f), dot.Position);
        Near(-Vector3.UnitZ, dot.Forward);
        laser.targetPos = Vector3.UnitX;
        world.Frames();
        Assert.False(dot.Active);
        Assert.Equal(laser.minWidth * laser.maxWidth, range.At<Ribbon>("Gun").EndWidth);
    }

    [Fact]
    public void A_carrier_falls_with_the_last_of_his_riders()
    {
        using var stage = new ScriptStage("""
            <Object name="Stack" at="8 0 18"><ActorSpawner><spawninfos>
              <Bearer ifactoryIndex="4" iTeamID="2" />
              <Rider ifactoryIndex="5" iTeamID="2" eSpawnPolicy="Carry" attachBone="Pedestal" />
            </spawninfos></ActorSpawner></Object>
            """);
        var stack = stage.Spawn("Stack");
        var (bearer, rider) = (stack[0], stack[1]);
        ((AIController)bearer.Controller!).CarryCheck();
        // He must outlive the check while his rider lives; otherwise his death further down would
        // prove nothing.
        stage.Match.Play(2);
        Assert.False(bearer.IsDead());
        stage.Kill(rider);
        stage.Match.Until(bearer.IsDead, 20);
    }

    [Theory, InlineData(typeof(TransferAnimationEvent)), InlineData(typeof(Turret))]
    public void A_part_with_clips_of_its_own_tells_its_characters_controller(Type relay)
    {
        using var stage = new ScriptStage("");
        var part = new SceneObject("Part", stage.Me.Object).Add(relay);
        var (own, listener) = (stage.Me.Controller, new SceneObject { Active = false }.Add<Listener>());
        stage.Me.Controller = listener;
        foreach (var owner in (GameCharacter?[])[null, stage.Me])
        {
            // Turret's member names serve for both types, so TransferAnimationEvent must keep a
            // public field and method of the same names.
            relay.GetField(nameof(Turret.gameChar))!.SetValue(part, owner);
            relay.GetMethod(nameof(Turret.OnCustomAnimEvent))!.Invoke(part, ["Aimed"]);
        }
        // His own controller goes back before the stage is disposed.
        stage.Me.Controller = own;
        // Two calls but one entry: with no owner set nothing is thrown, and the event is not told
        // twice.
        Assert.Equal(["Aimed"], listener.Heard);
    }

    public sealed class Listener : AIController
    {
        public readonly List<string> Heard = [];
        public override void OnCustomAnimEvent(string eventName) => Heard.Add(eventName);
    }
}
