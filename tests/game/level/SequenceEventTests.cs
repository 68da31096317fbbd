/*
 * Plays short cut scenes, written as XML events with frame numbers, and checks the world between
 * those frames. The usual path is WithScene, then Spawn if events refer to the wave, then Play,
 * then UntilFrame to stop just before or after an event and assert. The wave has to be there
 * before Play, since events with the Spawned attributes act on what it made. Scenes run at 30
 * frames a second, which the waits and ranges rely on. The test of a camera's own animation needs
 * no stage and runs on a bare client.
 */
using System.Numerics;
using static Game.Tests.ScriptStage;

namespace Game.Tests;

/// What the events of a cut scene do to things, picture and sound.
public sealed class SequenceEventTests
{
    /// <summary>
    /// Pasted into an event so that it acts on what the spawner has made, which has no fixed path
    /// in the script.
    /// </summary>
    const string Spawned = "_objectType='FromSpawner' _spawner='@/Wave'";

    /// <summary>
    /// Turned by 180 degrees, the monster at z 22 faces back towards the player near z 0.
    /// </summary>
    static string Wave(int monster) => $"<Object name='Wave' use='Script/Wave' at='0 0 22' turn='0 180 0' monster='{monster}' />";

    [Fact]
    public void The_boss_appears_takes_a_crate_and_lets_it_go_and_loses_an_arm()
    {
        using var stage = WithScene(40, $"""
            <RenderEnable _objectName="Anvil" />
            <AttachObject from="5" {Spawned} _attachBoneName="Claw" _attachObject="@/Crate" />
            <RenderEnable from="5" {Spawned} _renderEnable="true" another="true" />
            <ObjectAnimation from="5" {Spawned} _animatorState="Stamp" />
            <DettachObject from="20" {Spawned} _dettachObject="@/Crate" />
            <PlayParticle from="20" _fixedObject="@/Crate" />
            <DettachObject from="30" {Spawned} _dettachBoneName="Arm R" _dettachObject="@/Post/Sign" another="true" />
            <Object><Timeline target="@/Post/Sign" /><DettachTransform from="35" _dettach="true" /></Object>
            """, Wave(Anvil) + """
            <Object name="Crate"><Object name="Dust"><Particles effect="Basic/Smoke" playOnShow="false" /></Object></Object>
            <Object name="Post" at="3 0 0"><Object name="Sign" at="0 2 0" /></Object>
            """);
        var boss = stage.Spawn("Wave")[0];
        var (body, arm) = (boss.Object.Get<Puppet>()!, boss.Object.Descendant("Arm R")!);
        var (crate, sign) = (Scene.Find("Crate")!, Scene.FindPath("Post/Sign")!);
        stage.Play();
        Assert.False(body.Visible);
        // Frame 19 lies between the events of 5 and 20, so the boss is shown and the crate hangs
        // at the claw but is not yet let go.
        stage.UntilFrame(19);
        Assert.True(body.Visible && boss.Animator!.State(0).Is("Stamp") && !Get<Particles>("Dust").Playing);
        Assert.Equal(("Claw", Vector3.Zero), (crate.Parent!.Name, crate.LocalPosition));
        stage.UntilFrame(31);
        // Once let go, the crate has to stay where the claw held it, near the boss, and not jump
        // back to its first place.
        Assert.True(crate.Parent == null && crate.Position.Z > 15 && Get<Particles>("Dust").Playing);
        // At frame 30 the bone comes off, while the sign named in the same event keeps its parent
        // until frame 35.
        Assert.True(arm.Parent == null && sign.Parent != null);
        var fallen = (arm.Position, arm.Rotation);
        stage.UntilTheEnd();
        // The world position is kept on release: post (3, 0, 0) plus sign (0, 2, 0) gives (3, 2,
        // 0).
        Assert.True(sign.Parent == null && sign.Position == new Vector3(3, 2, 0));
        Assert.Equal(fallen, (arm.Position, arm.Rotation));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_flag_of_an_animator_stays_or_is_a_pulse(bool pulse)
    {
        using var stage = WithScene(60, $"<ObjectAnimatorTransition from='2' {Spawned} _animFlag='Gun' _value='true' "
            + $"_reverseOnFinish='{(pulse ? "true" : "false")}' />", Wave(Anvil));
        var animator = stage.Spawn("Wave")[0].Animator!;
        stage.Play();
        stage.Match.Until(() => animator.State(0).Is("Gun"), 1);
        // Frame 50 is 1.6 seconds after the flag was set at frame 2, so a pulse has had time to
        // leave the state.
        stage.UntilFrame(50);
        Assert.Equal(!pulse, animator.State(0).Is("Gun"));
    }

    [Fact]
    public void Shots_hurt_nobody_while_the_weapon_is_made_harmless()
    {
        using var stage = WithScene(45, """
            <SequenceControl AI_Paused="false" />
            <WeaponNoDamage _objectType="Player" _DamageDisable="true" _reverseOnFinish="true" to="45" />
            """, """<Object name="Drum" use="Props/Drum" at="0.7 1.2 12" />""");
        var piece = Get<InteractiveObject>("Drum").pieces[0];
        int whole = piece.health;
        stage.Play();
        Input.FeedKey(Key.MouseLeft, true);
        stage.UntilTheEnd();
        // The Fire state shows that the player was still shooting, so the unhurt drum is due to
        // the event. The button stays down, and damage must then return without a new press.
        Assert.Equal((whole, EActionState.Fire), (piece.health, stage.Me.eActionState));
        stage.Match.Until(() => piece.health < whole, 1);
    }

    /// <summary>
    /// Covers both kinds of move: NaviMove towards a point, and movePath along the nodes of the
    /// same object.
    /// </summary>
    public static TheoryData<int, string> Moves => new()
    {
        { Raider, "moveType='NaviMove' moveNaviPoint='@/Goal'" }, { Anvil, "moveType='NaviMove' moveNaviPoint='@/Goal'" },
        { Anvil, "movePath='@/Goal'" }, { Monster.RifleDrone, "movePath='@/Goal'" },
    };

    [Theory, MemberData(nameof(Moves))]
    public void A_monster_that_is_put_elsewhere_in_mid_move_stays_there_and_is_resumed(int monster, string move)
    {
        using var stage = WithScene(60, $"""
            <MoveObject {Spawned} {move} />
            <TransformObject from="30" {Spawned} _transformPoint="@/Aside" />
            """, Wave(monster) + """
            <Object name="Goal" at="12 0 22"><NodePath Nodes="0 0 22; 12 0 22" /></Object>
            <Object name="Aside" at="-8 0 15" />
            """);
        var mover = stage.Spawn("Wave")[0];
        stage.Play();
        stage.UntilFrame(29);
        // An x between 0.3 and 11, on the way from 0 to 12, proves that the move is under way just
        // before frame 30 puts the monster aside.
        Assert.InRange(mover.position.X, .3f, 11);
        stage.UntilTheEnd();
        // The interrupted move must not pull it back towards x 12 during the remaining 30 frames.
        Assert.InRange(Vector3.Distance(mover.position, new(-8, 0, 15)), 0, .3f);
        Assert.False(mover.Controller!.Pause);
    }

    [Fact]
    public void Picture_and_display_go_black_and_come_back()
    {
        using var stage = WithScene(60, """
            <SetBlackScreen />
            <SetFadeInOut from="10" _durationTime="0.5" />
            <GameUIControl from="30" choiceObject="MainObject" _active="false" _alpha="0" />
            <GameUIControl from="40" choiceObject="MainObject" another="true" />
            <GameUIControl from="45" _active="false" another="true" />
            <GameUIControl from="50" another="true" />
            """);
        var hud = GameUI.instance!;
        (float, float) Shade() => (Get<ScreenPicture>("Director").Color.A, hud.Object.Get<Panel>()!.Alpha);
        (bool Main, bool Controls, bool Skills) Shown() => (hud.objMainPanel.Active, hud.controller.Object.Active, hud.objSkill.Active);
        stage.Play();
        Assert.Equal((.5f, 0), Shade());
        // The fade starts at frame 10 and lasts 0.5 seconds, or 15 frames, so it is over by 29.
        stage.UntilFrame(29);
        Assert.Equal((0, 1), Shade());
        // Frame 45 differs from frame 30: without a choiceObject the main panel and the skills go,
        // but the controls stay.
        foreach (var (frame, shown) in (ReadOnlySpan<(int, (bool, bool, bool))>)
            [(30, (false, false, false)), (40, (true, true, true)), (45, (false, true, false)), (50, (true, true, true))])
        {
            stage.UntilFrame(frame);
            Assert.Equal(shown, Shown());
            Assert.Equal(shown.Item1, GameUI.ShowsMarks);
        }
    }

    [Fact]
    public void Thunder_comes_at_its_frame_and_the_games_camera_shakes()
    {
        using var stage = WithScene(30, """
            <Object><Timeline target="@/Sky" /><ThunderControl _thunderOccur="false" /><ThunderControl from="10" another="true" /></Object>
            <MainCameraShake from="10" _durationTime="0.5" />
            """, """<Object name="Sky"><Weather><thunderInfo enable="true" intensity="1" /></Weather></Object>""");
        var (weather, eye) = (Get<Weather>("Sky"), Camera.Main!.Object);
        stage.Match.Play(2);
        stage.Send("Sky");
        stage.Play();
        stage.UntilFrame(9);
        // Taken before the shake of frame 10 as the measure for it; either a shift or a turn of
        // the eye is enough to pass.
        var (place, forward) = (eye.Position, eye.Forward);
        Assert.False(weather.bAutoThunder || weather.bThunderOccur);
        stage.UntilFrame(13);
        Assert.True(weather.bThunderOccur && Get<ScreenPicture>("Sky").Color.A > 0);
        Assert.True(Vector3.Distance(place, eye.Position) + Vector3.Distance(forward, eye.Forward) > .005f);
    }

    [Fact]
    public void A_camera_on_a_path_keeps_its_eye_on_the_boss_stands_while_paused_and_is_calm_after_a_shake()
    {
        using var stage = WithScene(90, """
            <SequenceControl objectList="@Eye" />
            <MainCameraOff to="90" />
            <PauseControl from="30" />
            <Object name="Eye" use="Script/Camera" at="0 2 10">
              <CameraLookCutscene isFindBoss="true" />
              <NodePath Nodes="0 2 10; 12 2 10" /><MoveByMakePath startDuration="0.1" /><MovingPath movePath="@" speed="3" />
              <Shows to="90" /><CameraShakeControl _force="5" _durationTime="0.5" />
            </Object>
            """, Wave(Anvil));
        var (boss, eye) = (stage.Spawn("Wave")[0], Get<SequenceControl>("Scene").objectList[0]!);
        stage.Play();
        stage.UntilFrame(30);
        stage.Match.Frames(2);
        float x = eye.Position.X;
        stage.Match.Play(1);
        // One second at speed 3, plus the two extra frames, gives at most 3.2 m.
        Assert.InRange(x, 2, 3.2f);
        Assert.Equal(x, eye.Position.X);
        Assert.InRange(Vectors.Angle(eye.Forward, boss.position - eye.Position), 0, .1f);
        // ActionControl with number 0 lets the paused scene go on; without it the end would not
        // come.
        stage.Send("Director", EActorEvent.ActionControl);
        stage.UntilTheEnd();
        // The 60 frames left add about 6 m, so the eye ends near x 9, past the 8 asked for.
        Assert.True(eye.Position.X > 8 && !eye.Active && GameCamera.Current!.Object.Active);
    }

    [Fact]
    public void A_cameras_own_animation_waits_while_it_is_shaken()
    {
        using var client = new Client().Start();
        var eye = new SceneObject("Eye");
        var (animator, shake) = (eye.Add<Animator>(), eye.Add<ShakeCameraByCutscene>());
        shake.StartShakeCamera(1, .1f);
        // The second shake begins while the animator is already off from the first, and the
        // animator must still come back on at the end.
        shake.StartShakeCamera(1, .2f);
        Assert.False(animator.Enabled);
        client.Until(() => animator.Enabled);
        Assert.False(shake.IsShaking);
    }

    [Fact]
    public void A_scene_that_is_paused_on_its_last_frame_still_finishes_its_events()
    {
        using var stage = WithScene(5, """
            <InputEnabelControl _isActive="false" to="5" />
            <PauseControl from="5" />
            <GameTriggerActive from="5" _trigger="@/Next" />
            """, """<Object name="Next" use="Script/Then" to="@/Ear" />""");
        stage.Play();
        stage.Match.Play(1);
        Assert.True(stage.Director.IsCutscenePlaying() && stage.Me.bCutsceneInputDisable);
        stage.Director.ResumeSequence();
        // Called by hand right after the resume, so the scene must report its end and close the
        // events of frame 5 without another frame.
        Assert.True(stage.Director.currentSequence!.CheckSequence());
        // Input is back because its event was finished, and the trigger has fired once, not again
        // on resuming.
        Assert.Equal((false, 1), (stage.Me.bCutsceneInputDisable, stage.Heard.Count));
    }

    [Fact]
    public void The_silence_of_an_ending_does_not_outlast_its_level()
    {
        using var stage = WithScene(5, """<MainCameraOff to="5" /><PauseControl from="1" />""");
        var sounds = Core.Presenter.Get<SoundManager>()!;
        stage.Play();
        stage.Match.Play(.5f);
        Assert.True(sounds._CutSceneMute);
        // The pause at frame 1 keeps the scene from reaching its end, so it is the director's
        // destruction that has to lift the mute.
        stage.Director.Object.Destroy();
        stage.Match.Frames(2);
        Assert.False(sounds._CutSceneMute);
    }
}
