/*
 * Checks when the pause opens and closes, and what it does to the game, the mouse and the clock.
 * Each test builds a HudStage for one mode and works it from outside, by key, button or a call
 * such as OpenPauseState. It then reads the panel, the play state, the mouse and the options.
 * Process, presenters and options are reached through Core and not through the stage, so a test
 * sees there what the display has changed.
 */
using static Game.eGameMode;

namespace Game.Tests;

public class PauseTests
{
    static Option Options => Core.Singleton.Get<Option>()!;

    /// <summary>
    /// Both modes show the panel, stop play for him and free the mouse. The clock tells them apart:
    /// it goes on at 1 in the team match and stands at 0 in training. The second Escape has to
    /// bring all four back.
    /// </summary>
    [Theory]
    [InlineData(AI_Team_DeathMatch_Mode, 1)]
    [InlineData(Training_Mode, 0)]
    public void Escape_frees_the_mouse_and_stops_the_game_only_for_a_player_who_is_alone(eGameMode mode, float speed)
    {
        using var stage = new HudStage(Client.Content, mode);
        Assert.True(Input.MouseCaptured);
        stage.Tap(Key.Escape);
        Assert.Equal((true, false, false, speed),
            (stage.Hud.objPausePanel.Active, Core.Process.PlayRunning, Input.MouseCaptured, Clock.Scale));
        stage.Tap(Key.Escape);
        Assert.Equal((false, true, true, 1), (stage.Hud.objPausePanel.Active, Core.Process.PlayRunning, Input.MouseCaptured, Clock.Scale));
    }

    /// <summary>
    /// A script that holds the input keeps Escape from opening for the living; with health 0 the
    /// same hold lets it open. The hold of the run lets it open for the living too.
    /// </summary>
    [Theory]
    [InlineData(InputHold.Script, false, false)]
    [InlineData(InputHold.Script, true, true)]
    [InlineData(InputHold.Run, false, true)]
    public void Locked_input_keeps_Escape_from_opening_unless_I_am_dead_or_run_to_my_first_cover_and_never_from_closing(InputHold by, bool dead, bool opens)
    {
        using var stage = new HudStage(Client.Content, AI_Team_DeathMatch_Mode);
        stage.Soldiers[0].HoldInput(by);
        stage.Soldiers[0].fHealth_s = dead ? 0 : 1;
        stage.Tap(Key.Escape);
        Assert.Equal(opens, stage.Hud.bGamePause);
        // The first Escape has left the pause open in some rows and shut in others. Opening it
        // here by call gives each row an open pause to close, with the input still held.
        stage.Hud.OpenPauseState();
        stage.Tap(Key.Escape);
        Assert.False(stage.Hud.bGamePause);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_still_waits_for_the_others_online_may_leave(bool hasBegun)
    {
        using var stage = new HudStage(Client.Content, Normal_Team_DeathMatch_Mode);
        // The flag alone decides here: with the same hold by the script, Escape opens before the
        // match has begun and not after.
        GameRegistry.Current!.IsMultiGamePlayStart = hasBegun;
        stage.Soldiers[0].HoldInput(InputHold.Script);
        stage.Tap(Key.Escape);
        Assert.Equal(!hasBegun, stage.Hud.bGamePause);
    }

    [Fact]
    public void A_level_that_has_set_a_task_names_it_in_place_of_the_modes()
    {
        using var stage = new HudStage(Client.Content, Training_Mode);
        // The task has to be in the scene before Escape, since the text is read once the pause has
        // been opened.
        new SceneObject().Add<LevelTask>().textId = 31657;
        stage.Tap(Key.Escape);
        Assert.StartsWith("Take back Depot 7", stage.Hud.objPausePanel.Get<PauseState>()!.uiMultiDescriptions[0].Text);
    }

    [Fact]
    public void Closing_the_pause_takes_the_question_about_leaving_with_it()
    {
        using var stage = new HudStage(Client.Content, AI_Team_DeathMatch_Mode);
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>()!;
        stage.Tap(Key.Escape);
        stage.Play(.3f);
        stage.Press("Pause/Leave");
        Assert.True(boxes.IsShown);
        // This one Escape has to do both: put the question away and lead back to the main panel.
        stage.Tap(Key.Escape);
        Assert.Equal((false, true), (boxes.IsShown, stage.Hud.objMainPanel.Active));
    }

    [Fact]
    public void A_round_that_ends_behind_the_pause_does_not_leave_the_next_one_paused()
    {
        using var stage = new HudStage(Client.Content, Normal_Team_Demolition_Mode);
        stage.Tap(Key.Escape);
        // The round ends with the pause still open and nobody closes it. The two calls are made in
        // the order of a round's end, and after them play has to run again.
        stage.Hud.OnGameEnd_PlayEffect(null, default, 4, false);
        stage.Hud.OnGameEnd_StopEffect();
        Assert.Equal((false, true), (stage.Hud.bGamePause, Core.Process.PlayRunning));
    }

    [Fact]
    public void A_program_that_comes_back_stays_paused_but_not_over_the_result()
    {
        using var stage = new HudStage(Client.Content, AI_Team_DeathMatch_Mode);
        var platform = Core.Presenter.Get<PluginManager>()!;
        // Even with this set, coming back to the program shows the pause. Once the result page is
        // up, the same call must not bring it back.
        stage.Hud.bDisablePause = true;
        platform.Noti_OnPause();
        platform.Noti_OnResume();
        Assert.True(stage.Hud.bGamePause);
        stage.Hud.ShowResultPage(true, true);
        platform.Noti_OnResume();
        Assert.False(stage.Hud.bGamePause);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Settings_hold_at_once_and_those_for_fingers_only_on_a_touch_screen(bool touch)
    {
        using var stage = new HudStage(Client.Content, AI_Team_DeathMatch_Mode, touch: touch);
        var pause = stage.Hud.objPausePanel.Get<PauseState>()!;
        stage.Hud.OpenPauseState();
        stage.Play(.3f);
        pause.ui_aim_sensitivity.Value = pause.ui_zoomIn_aim_sensitivity.Value = 1;
        stage.Press("Pause/Settings/Stick/Toggle");
        stage.Frames();
        // A slider at 1 gives a sensitivity of 30 for both kinds of aim. The switch of the stick
        // is pressed in both rows, but the option follows it only with touch.
        Assert.Equal((30, 30, touch), (Options.AimSensitivity, Options.zoomInAimSensitivity, Options.ControlType_Normal));
        Assert.All(stage.Hud.controller.btnMove, button => Assert.True(button.Object.ActiveInTree));
    }

    [Fact]
    public void The_first_match_waits_for_the_last_page_of_the_guide()
    {
        using var stage = new HudStage(Client.Content, AI_Team_DeathMatch_Mode);
        Core.Presenter.Get<QZManager>()!.IsNeedTutorial = true;
        // The start runs as a routine of the display, so it can wait at each page while the test
        // goes on pressing.
        stage.Hud.Run(stage.Hud.ShowGameUI_Start());
        stage.Frames();
        for (int page = 0; page < 3; page++)
        {
            // Asked before each press, so that play must still be stopped on the third page, and
            // start only after its button.
            Assert.Equal((false, false), (Core.Process.PlayRunning, Input.MouseCaptured));
            stage.Press("Guide/Next");
        }
        Assert.Equal((true, false), (Core.Process.PlayRunning, stage.Hud.objTutorial.Active));
        Assert.Contains(stage.Web.Queries, query => query.Contains("99999"));
    }
}
