/*
 * Runs scripted scenes, dialogs and on-screen hints on small stages. Each test writes its objects
 * as markup, and ScriptStage builds a match from it; Play starts one of the director's scenes by
 * its place in the list, and Send gives an object an event. The match then has to be run for time
 * to pass before the state of player, monsters, camera and HUD is checked. Some tests also change
 * shared tables or feed keys and mouse.
 */
using static Game.Tests.ScriptStage;

namespace Game.Tests;

public sealed class CutSceneTests
{
    [Fact]
    public void A_scene_holds_the_battle_also_while_paused_and_gives_everything_back()
    {
        // The scene lasts 30, far longer than the test plays, so it cannot run out by itself
        // before the checks.
        using var stage = new ScriptStage($"""
            <Object name="Wave" use="Script/Wave" at="0 0 25" monster="{Raider}" />
            <Object name="Hum"><Sound Clip="Sounds/Click" /></Object>
            <Object name="Director" use="Script/Director" scenes="@Opening">
              <Object name="Opening" use="Script/CutScene" length="30" own="@Eye">
                <MainCameraOff to="30" /><MainCameraOnAir from="2" _isOnAir="false" />
                <SoundPlayControl to="30"><_sndInfo Category="SND_Object" Prefabs="@/Hum" loop="true" /></SoundPlayControl>
                <TransformObject _objectType="FromSpawner" _spawner="@/Wave" _transformPoint="@/Plan/B" />
                <PauseControl from="10" />
                <Object name="Eye" use="Script/Camera" at="3 2 0" looksAt="@/Wave"><Shows to="30" /><CameraShakeControl /></Object>
              </Object>
            </Object>
            """);
        var raider = stage.Spawn("Wave")[0];
        var sounds = Core.Presenter.Get<SoundManager>()!;
        // Reads the state anew at each call, so one list serves for both checks: all of it true
        // during the scene, all of it false afterwards.
        bool[] Held() =>
        [
            stage.Director.IsCutscenePlaying(), raider.Controller!.Pause, stage.Me.bLockInput, stage.Me.bGodMode,
            stage.Match.Mode.Time.Break, Camera.Main!.Object.Name == "Eye", sounds._CutSceneMute,
        ];

        stage.Play(0);
        stage.Match.Play(3);
        Assert.All(Held(), Assert.True);
        // The raider has come at z 25; the scene has put him at the plan's point B.
        Assert.Equal(7, raider.position.Z, .5f);

        // Only 3 of 30 seconds have passed, so it is this event that ends the scene. After .8
        // more, everything must have been given back.
        stage.Send("Director", EActorEvent.ActionControl, 7);
        stage.Match.Play(.8f);
        Assert.All(Held(), Assert.False);
    }

    [Fact]
    public void Overlapping_scenes_end_each_by_itself_and_a_late_pause_is_dropped()
    {
        // Long comes first in the list and is scene 0, Short is scene 1. Short has holds set to
        // false.
        using var stage = new ScriptStage($"""
            <Object name="Wave" use="Script/Wave" at="0 0 25" monster="{Raider}" />
            <Object name="Director" use="Script/Director" scenes="@Long; @Short">
              <Object name="Long" use="Script/CutScene" length="30"><SequenceControl pauseDealyTime="1.5" /></Object>
              <Object name="Short" use="Script/CutScene" length="6" holds="false"><SequenceControl RemainTimePause="false" /></Object>
            </Object>
            """);
        var raider = stage.Spawn("Wave")[0];
        stage.Play(0);
        stage.Play(1);
        stage.Match.Play(.5f);
        Assert.True(stage.Match.Mode.Time.Break);
        // Two seconds in all have now passed, more than the delay of 1.5 in Long, and neither
        // scene has reached its length. Still nothing may be held.
        stage.Match.Play(1.5f);
        Assert.False(stage.Match.Mode.Time.Break || raider.Controller!.Pause || stage.Me.bLockInput);
    }

    /// <summary>
    /// Both cases lead to x 6, z 25: one by a point to walk to, the other along the nodes of a
    /// path.
    /// </summary>
    [Theory, InlineData("moveType='NaviMove' moveNaviPoint='@/Goal'"), InlineData("movePath='@/Goal'")]
    public void A_monster_that_a_scene_sends_somewhere_arrives_and_then_fights_on(string move)
    {
        using var stage = new ScriptStage($"""
            <Object name="Wave" use="Script/Wave" at="0 0 25" monster="{Raider}" />
            <Object name="Goal" at="6 0 25"><NodePath Nodes="0 0 25; 6 0 25" /></Object>
            <Object name="Director" use="Script/Director" scenes="@Entry">
              <Object name="Entry" use="Script/CutScene" length="6">
                <MoveObject _objectType="FromSpawner" _spawner="@/Wave" {move} />
                <MovePlayer wayPoint="@/Plan/B" />
              </Object>
            </Object>
            """);
        var raider = stage.Spawn("Wave")[0];
        stage.Play(0);
        // The scene needs a few frames to take hold of the raider. Without them the wait below
        // could end at once, before he has been paused.
        stage.Match.Frames(3);
        stage.Match.Until(() => !raider.Controller!.Pause);
        // He started at x 0, so this shows that he really went there, give or take .7.
        Assert.Equal(6, raider.position.X, .7f);
        // The same scene moves the player; he must reach B and get his input back.
        stage.Match.Until(() => stage.Me.waypointCurrent == Get<WayPoint>("B") && !stage.Me.bLockInput);
    }

    [Fact]
    public void A_dialog_goes_on_by_clicks_and_a_new_one_cancels_the_end_of_the_old()
    {
        using var stage = new ScriptStage("""
            <Object name="Talk" use="Script/Then" to="@/Operator" number="4" actor="@/After" />
            <Object name="After" use="Script/Then" to="@/Ear" />
            """);
        // Set before the talk begins: each line then waits for a click and hides the controls,
        // whatever the table says.
        foreach (var line in GameFactory.Find<ovDialogList>(4)!.dialogInfo)
            (line.exitStyle, line.controlUI_Off) = (EDialogExitInput.TouchStyle, true);
        var (dialog, controls) = (Get<DialogControl>("Operator"), GameUI.instance!.controller.Object);
        // Two clicks for a line: after the first, bCheckStep tells that the dialog is ready to go
        // on, and the second makes it do so.
        void ClickThrough()
        {
            stage.Match.Hold(Key.MouseLeft);
            stage.Match.Until(() => dialog.bCheckStep, 1);
            stage.Match.Hold(Key.MouseLeft);
        }
        stage.Send("Talk");
        ClickThrough();
        // The first talk has been clicked through but has not closed yet when the second one
        // begins.
        stage.Send("Talk");
        stage.Match.Play(2);
        // Had the end of the first talk still come, After would have been heard, the controls
        // would be back and the operator gone.
        Assert.Equal((0, false, true), (stage.Heard.Count, controls.Active, TutorialUI.instance!.objOperator.Active));

        ClickThrough();
        stage.Match.Play(1.1f);
        // Two talks were started, but only the second one ends, so After is heard once.
        Assert.Equal((1, true, false), (stage.Heard.Count, controls.Active, TutorialUI.instance.objOperator.Active));
    }

    [Fact]
    public void The_view_is_turned_and_the_guide_holds_fire_until_the_player_has_arrived()
    {
        // Look stands 6 to the side and 20 ahead. Seen from the origin that is about 16.7 degrees,
        // within the range checked below.
        using var stage = new ScriptStage("""
            <Object name="Look" at="6 1.7 20"><CameraControlTrigger /></Object>
            <Object name="Guide" at="0 1 20"><InputMessageControl /></Object>
            <Object name="Go" use="Script/Then" send="InputControl" direction="Foward" to="@/Guide" />
            """);
        stage.Send("Look");
        stage.Match.Until(() => !stage.Me.bLockInput, 2);
        Assert.InRange(stage.Me.rViewRotation.Yaw, 12, 18);

        stage.Send("Go");
        stage.Match.Hold(Key.W, .2f);
        var sign = GameUI.instance!.objGoMark;
        Assert.True(sign.Active);
        Assert.InRange(sign.LocalPosition.X, -400, -100);       // he looks to the right of the way
        // Turning further right pushes the sign out to the left edge; the much larger turn back
        // then brings it to the right one.
        Turn(350);
        Assert.InRange(sign.LocalPosition.X, -620, -450);
        Turn(-1100);
        Assert.InRange(sign.LocalPosition.X, 450, 620);
        stage.Send("Guide", EActorEvent.DeActivate);
        // Two frames after the guide is switched off, fire is still locked; it has to come free
        // within the next 3 seconds.
        stage.Match.Frames(2);
        Assert.True(stage.Me.bDisableFireInput);
        stage.Match.Until(() => !stage.Me.bDisableFireInput, 3);

        // The mouse is fed once and three frames run, so the view and the sign have followed
        // before the check.
        void Turn(float mouse)
        {
            Input.FeedMouse(new(mouse, 0));
            stage.Match.Frames(3);
        }
    }

    [Fact]
    public void A_key_that_leads_nowhere_says_so_beside_the_operators_words()
    {
        using var stage = new ScriptStage("""<Object name="Talk" use="Script/Then" to="@/Operator" number="4" />""");
        stage.Send("Talk");
        // The operator's box must be on the screen first, or there would be nothing for the hint
        // to stand beside.
        stage.Match.Until(() => TutorialUI.instance!.objOperator.ActiveInTree, 3);
        stage.Match.Hold(Key.S);
        stage.Match.Frames(2);
        var (line, box) = (GameUI.instance!.controller.objNoCover, TutorialUI.instance!.objOperator.Find("Ground")!);
        Assert.True(line.ActiveInTree);
        // The left edge of the box plus its width is its right edge; the hint must not begin
        // before that, or the two would overlap.
        Assert.True(Left(line) >= Left(box) + box.Get<Sprite>()!.Size.X);

        // Locate's x is taken as the middle of the sprite, so half the width is subtracted.
        static float Left(SceneObject sign) => GameUI.UiRoot!.Locate(sign).X - sign.Get<Sprite>()!.Size.X / 2;
    }

    [Fact]
    public void Who_holds_the_button_of_a_launcher_is_told_once_that_it_fires_when_he_lets_go()
    {
        using var stage = new ScriptStage("", withSquad: true);
        stage.Match.Hold(Key.C);
        // Waits until the launcher is in hand and he is idle, so that the press on the button
        // concerns this weapon.
        stage.Match.Until(() => stage.Me.currentWeapon!.eType == EWeaponType.Rocket && stage.Me.eActionState == EActionState.Idle);
        stage.Match.Hold(Key.MouseLeft, 1);
        Assert.Equal(Util.GetStringLanguageTable(28876), Notice.message.Text);
        Assert.True(Notice.IsVisible());
        stage.Match.Until(() => !Notice.IsVisible());
        // The launcher must be loaded and ready again; otherwise a missing notice at the second
        // hold would prove nothing.
        stage.Match.Until(() => stage.Me.currentWeapon!.iRemainAmmun > 0 && stage.Me.eActionState == EActionState.Idle);
        stage.Match.Hold(Key.MouseLeft, 1);
        Assert.False(Notice.IsVisible());
    }

    /// <summary>
    /// Looked up at each use, since it belongs to the current GameUI; it can be read only once a
    /// stage has made one.
    /// </summary>
    static UIWnd_SimpleNotice Notice => (UIWnd_SimpleNotice)GameUI.instance!.GetUIWnd(eUIWndType.SimpleNotice)!;
}
