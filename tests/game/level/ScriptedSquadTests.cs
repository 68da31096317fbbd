/*
 * Runs cut scenes, warps, retreats and action codes against the player and his two companions,
 * then checks that they stand where they should and can still act. A test builds a ScriptStage,
 * with a squad where companions matter, sends an order and waits on the match clock. StandsAt
 * checks arrival at a way point, and RunsBack adds a run back to A as proof that control has
 * returned. A lies at z 0 and B at z 7, so z can be read as metres run.
 */
using System.Numerics;
using static Game.Tests.ScriptStage;

namespace Game.Tests;

/// What a script does to the player and to those beside him. Afterwards they must be able to go on.
public sealed class ScriptedSquadTests
{
    /// <summary>
    /// Waits until the soldier holds that way point and has stopped, then measures the real
    /// distance, since the way point alone does not prove where he stands. With 0 seconds he must
    /// be there already.
    /// </summary>
    static void StandsAt(ScriptStage stage, CharacterHuman soldier, string name, float seconds = 5)
    {
        var point = Get<WayPoint>(name);
        stage.Match.Until(() => soldier.waypointCurrent == point && !soldier.IsMoving(), seconds, $"{soldier.userSlotType} at {name}");
        Assert.InRange(Vector3.Distance(soldier.position, point.position), 0, .6f);
    }

    /// <summary>
    /// Needs the player ahead of A. He has 2.5 seconds for the 7 m from B; at a scene's speed of 2
    /// m/s, if it were left over, that would take 3.5.
    /// </summary>
    static void RunsBack(ScriptStage stage)
    {
        stage.Match.Play(.5f);
        stage.Match.Hold(Key.S);
        StandsAt(stage, stage.Me, "A", 2.5f);
    }

    [Fact]
    public void A_scene_walks_player_and_mercenary_at_its_own_pace_and_the_next_run_is_as_fast_as_ever()
    {
        using var stage = WithScene(150, """
            <MovePlayer wayPoint="@/Plan/B" naviUpdateRotation="true" /><SetPlayerSpeed _speed="2" />
            <Object>
              <MovePlayer _playerType="Mercernary" wayPoint="@/Plan/LeftAhead" /><SetPlayerSpeed _playerType="Mercernary" _speed="3" />
            </Object>
            """, withSquad: true);
        stage.Director.MecenaryAIPause(true);
        stage.Play();
        stage.UntilFrame(60);
        // 60 frames are 2 seconds: at speed 2 the player covers 4 m from z 0, and at speed 3 the
        // mercenary covers 6 m.
        Assert.Equal(4, stage.Me.position.Z, .5f);
        Assert.Equal(6, stage.Mate.position.Z, .7f);
        // The 7 m to B take 3.5 seconds, about frame 105, so by 130 he is there and 20 frames of
        // the scene are left.
        stage.UntilFrame(130);
        stage.Match.Hold(Key.S);        // he has arrived, but the scene still plays
        Assert.False(stage.Me.IsMoving());
        stage.UntilTheEnd();
        StandsAt(stage, stage.Me, "B");
        RunsBack(stage);
    }

    [Fact]
    public void Hidden_mercenaries_return_if_they_live_and_fight_on()
    {
        using var stage = WithScene(10, """<MercenaryActive to="10" _reverseOnFinish="true" /><MercenaryAI_Pause to="10" />""",
            $"""<Object name="Wave" use="Script/Wave" at="-4 0 16" monster="{Raider}" />""", withSquad: true);
        stage.Match.Play(1);
        // The friend dies before the scene hides him, so its reversal at the end must show only
        // the living mercenary again.
        stage.Friend.OnAttacked(null, new() { fDamageAmount = 1e6f }, false);
        stage.Play();
        Assert.False(stage.Mate.Object.Active || stage.Friend.Object.Active);
        stage.UntilTheEnd();
        Assert.Equal((true, false), (stage.Mate.Object.Active, stage.Friend.Object.Active));
        // Spawn runs once, when the argument is made, and only IsDead is polled. The raider's
        // skills are off, so the fight depends on the mercenary.
        stage.Match.Until(stage.Spawn("Wave")[0].IsDead, 60);
        Assert.Equal(1, stage.Mate.kill);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_warp_takes_everybody_to_his_point_also_out_of_a_run(bool running)
    {
        using var stage = new ScriptStage("""
            <Object name="Goals">
              <WarpGroupInfo playerWarpWaypoint="@/Plan/B" mercenatyWarpWaypoint="@/Plan/RightAhead"
                             friendWarpWaypoint="@/Plan/LeftAhead" />
            </Object>
            <Object name="Warp" use="Script/Then" send="CoverNodeWarp" to="@/Director" actor="@/Goals" />
            """, withSquad: true);
        stage.Match.Play(1);
        if (running) stage.Match.Hold(Key.W, .3f);
        stage.Send("Warp");
        stage.Match.Frames(3);
        // The companions change sides, Left to RightAhead and Right to LeftAhead, so a normal
        // advance could not pass for the warp.
        foreach (var (soldier, point) in new[] { (stage.Me, "B"), (stage.Mate, "RightAhead"), (stage.Friend, "LeftAhead") })
            StandsAt(stage, soldier, point, 0);
        RunsBack(stage);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_player_goes_on_to_his_next_start_and_runs_to_its_point(bool byScene)
    {
        using var stage = WithScene(3, "<SetPlayerStartInformation />", """
            <Object name="Later" at="3 0 10"><PlayerStart thisIsChildInformation="true" TeamID="0" waypointToMove="@/Plan/B" /></Object>
            <Object name="Plan"><Object name="Start"><PlayerStart subInfo="@/Later" /></Object></Object>
            """);
        // Both ways must lead to the start at (3, 0, 10) that subInfo names, and no further frame
        // is run before the position is checked.
        if (byScene) stage.Play();
        else stage.Send("Director", EActorEvent.ActionControl, CutSceneControl.ToNextStart);
        Assert.InRange(Vector3.Distance(stage.Me.position, new(3, 0, 10)), 0, .3f);
        StandsAt(stage, stage.Me, "B");
        Assert.False(stage.Me.bGodMode);
        RunsBack(stage);
    }

    [Fact]
    public void A_retreat_waits_until_the_player_is_in_cover()
    {
        using var stage = new ScriptStage("""
            <Object name="Back" use="Script/Then" send="ActionControl" number="101" to="@/Director" actor="@/Plan/A" />
            """);
        stage.Match.Hold(Key.W, .3f);
        stage.Send("Back");
        // The order came in mid-run, so he must first finish the run to B at z 7 and only then
        // turn back to A.
        stage.Match.Until(() => stage.Me.position.Z > 6.5f, 3);
        StandsAt(stage, stage.Me, "A");
        stage.Match.Play(.5f);
        stage.RunAhead();
    }

    [Fact]
    public void A_retreat_also_takes_a_player_who_is_firing()
    {
        using var stage = new ScriptStage("""
            <Object name="Back" use="Script/Then" send="ActionControl" number="101" to="@/Director" actor="@/Plan/B" />
            """);
        Input.FeedKey(Key.MouseLeft, true);
        stage.Match.Play(.6f);
        stage.Send("Back");
        // The button stays down after the order, so the retreat has to begin against held fire.
        stage.Match.Play(.3f);
        Input.FeedKey(Key.MouseLeft, false);
        StandsAt(stage, stage.Me, "B");
    }

    [Fact]
    public void Action_codes_allow_the_weapon_change_and_hold_the_mercenaries()
    {
        using var stage = new ScriptStage("""
            <Object name="Allow" use="Script/Then" send="ActionControl" number="10000" to="@/Director" actor2="@/Next" />
            <Object name="Next" use="Script/Then" to="@/Ear" />
            """, withSquad: true);
        stage.Match.Play(1);
        // Cleared first, so that the order has something to change. No frame is run between Send
        // and the check, so the chain through Next to Ear must finish inside Send.
        stage.Me.bChangeWeaponEnable = false;
        stage.Send("Allow");
        Assert.Equal((true, 1), (stage.Me.bChangeWeaponEnable, stage.Heard.Count));
        foreach (int code in (int[])[CutSceneControl.HoldMercenaries, CutSceneControl.ReleaseMercenaries])
        {
            stage.Send("Director", EActorEvent.ActionControl, code);
            stage.Match.Play(1);
            Assert.All([stage.Mate, stage.Friend], mate => Assert.Equal(code == CutSceneControl.HoldMercenaries, mate.bLockInput));
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void An_ending_stills_the_squad_and_may_raise_the_player(bool dead)
    {
        // The scene pauses at frame 2 of 5 and the fire button is never released, so the checks
        // see a squad that the scene itself holds still.
        using var stage = WithScene(5, """<PlayerActionStop isResurrect="true" /><PauseControl from="2" />""", withSquad: true);
        Input.FeedKey(Key.MouseLeft, true);
        stage.Match.Play(1);
        if (dead) stage.Kill(stage.Me);
        stage.Match.Play(.5f);
        stage.Play();
        stage.Match.Play(2);
        Assert.All([stage.Me, stage.Mate, stage.Friend], one =>
            Assert.Equal((true, false, false), (one.bLockInput, one.IsDead(), one.currentWeapon!.InFireState)));
    }

    [Fact]
    public void An_observer_takes_picture_and_ears_and_gives_them_back()
    {
        using var stage = new ScriptStage("""
            <Object name="Mast" at="0 8 0" active="false">
              <Camera /><Ears /><ObserverCamera controlType="Fixed_TPS_Control" obCamera="@" />
            </Object>
            <Object name="Watch">
              <ObserverCameraTrigger><obCamera><Entry observerCamera="@/Mast" enable="true" /></obCamera></ObserverCameraTrigger>
            </Object>
            <Object name="Play">
              <ObserverCameraTrigger mainCameraOnOff="true"><obCamera><Entry observerCamera="@/Mast" /></obCamera></ObserverCameraTrigger>
            </Object>
            """);
        var own = Camera.Main;
        stage.Send("Watch");
        stage.Match.Play(.5f);
        Assert.Equal("Mast", Camera.Main!.Object.Name);
        stage.Send("Play");
        stage.Match.Play(.5f);
        // The second trigger must bring back the very camera remembered in own, not just one that
        // works.
        Assert.Same(own, Camera.Main);
        stage.RunAhead();
    }
}
