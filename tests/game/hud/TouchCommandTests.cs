/*
 * Presses the HUD's buttons with a simulated finger and checks which commands reach the soldier's
 * input, or what he does in consequence. Finger only feeds the touch; it takes effect when the
 * match runs on, so frames are played after each press and release. The constructor waits until
 * the opening banner is over. The tests for the trigger run once for each of the two control
 * types, dragging and the fire button.
 */
using System.Linq;
using static Game.EInputCommand;

namespace Game.Tests;

/// What the HUD's buttons command under a finger.
public sealed class TouchCommandTests : IDisposable
{
    readonly Duel duel = new(touch: true);
    readonly LocalMatch match;

    public TouchCommandTests()
    {
        match = duel.Quiet();
        match.Play(3);      // the banner
    }

    public void Dispose() => duel.Dispose();

    static GameUI Hud => GameUI.instance!;
    static Option Options => Core.Singleton.Get<Option>()!;

    /// <summary>
    /// Press and release use the same finger number, so they form one touch. The place is worked
    /// out anew for each call.
    /// </summary>
    static void Finger(Component on, bool down) => Input.FeedTouch(1, UIRoot.WorldToScreen(on.Object, on.Object.Position), down);

    /// <summary>
    /// Counts the frames in which the command is on. The counting itself drives the match, so each
    /// call moves it on by the given seconds, rounded down to whole steps.
    /// </summary>
    int FramesWith(EInputCommand command, float seconds) => Enumerable.Range(0, (int)(seconds / LocalMatch.Step)).Count(_ =>
    {
        match.Frames();
        return match.Me.GameInput!.GetButton(command);
    });

    [Fact]
    public void A_held_change_button_changes_once_a_second()
    {
        Finger(Hud.uiChangeWeapon, true);
        // It changes at once and then after 1 and 2 s, which makes 3 in 2.5 s.
        Assert.Equal(3, FramesWith(ChangeWeapon, 2.5f));
    }

    [Fact]
    public void A_tap_on_a_move_button_runs_one_link_and_a_held_one_goes_on_from_there()
    {
        const int Left = 1, Right = 2;
        // Each call starts where the last one ended, so the order matters: left, back to the
        // middle, on to the right. The hold of 5 s then passes Mine and ends at Left.
        Assert.Equal("Left", GoalAfter(Left, seconds: .2f));
        Assert.Equal("Mine", GoalAfter(Right, seconds: .2f));
        Assert.Equal("Right", GoalAfter(Right, seconds: .2f));
        Assert.Equal("Left", GoalAfter(Left, seconds: 5));

        string GoalAfter(int button, float seconds)
        {
            Finger(Hud.controller.btnMove[button], true);
            match.Play(seconds);
            Finger(Hud.controller.btnMove[button], false);
            // waypointTo is read only after he has come to rest, since he walks on after the
            // finger is lifted.
            match.Until(() => !match.Me.IsMoving());
            match.Play(.2f);
            return match.Me.waypointTo!.Object.Name;
        }
    }

    [Fact]
    public void Reload_and_half_turn_have_their_buttons()
    {
        foreach (var (button, command) in new[] { (Hud.uiReloadBtn, Reload), (Hud.uiFastBack, FastBackRotation) })
        {
            Finger(button, true);
            Assert.NotEqual(0, FramesWith(command, .1f));
            Finger(button, false);
            // Lets the release arrive before counting, or the last pressed frame would be counted.
            match.Frames(2);
            Assert.Equal(0, FramesWith(command, .1f));
        }
    }

    /// As with keys.
    [Theory, InlineData(true), InlineData(false)]
    public void What_is_tapped_while_his_hands_are_busy_counts_as_soon_as_they_are_free(bool drag)
    {
        (Options.autoFire, Options.ControlType_Drag, Options.ControlType_Normal) = (false, drag, !drag);
        // Applies the control type just chosen, so it must come after the options and before the
        // trigger is used.
        Hud.ControllType_Active();
        var (me, trigger) = (match.Me, drag ? Hud.Object.InChildren<UIJoystickre>()! : (Component)Hud.controller.btnFire);
        var (gun, spare) = (me.currentWeapon!, me.InventoryManager!.FindNextWeapon(me.currentWeapon)!);
        (gun.iRemainAmmun, spare.iRemainAmmun) = (5, 1);
        Tap(Hud.uiReloadBtn);
        // Tapped while he still reloads. A second later he is idle with 4 rounds, so the tap was
        // kept and fired once.
        Tap(trigger);
        match.Play(1);
        Assert.Equal((EActionState.Idle, 4), (me.eActionState, gun.iRemainAmmun));
        Tap(Hud.uiChangeWeapon);
        // Tapped during the change, so it must hold for the spare gun, which has only 1 round
        // left.
        Tap(Hud.uiReloadBtn);
        match.Play(1);
        Assert.Equal((spare, EActionState.Reload), (me.currentWeapon, me.eActionState));

        void Tap(Component button)
        {
            Finger(button, true);
            match.Frames(3);
            Finger(button, false);
            match.Play(.3f);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Auto_fire_follows_the_cross_hair_but_after_a_skill_waits_for_the_finger(bool drag)
    {
        (Options.autoFire, Options.ControlType_Drag, Options.ControlType_Normal) = (true, drag, !drag);
        Hud.ControllType_Active();
        // Turned away from the bot first, to show that auto fire is silent without a target.
        match.Me.rViewRotation = new(-30, 0, 0);
        Assert.Equal(0, FramesWith(Fire1, .3f));

        // Set by hand in place of using a skill.
        UIJoystickre.ForceThrowCheck = true;
        match.Me.RotateViewLookAt(duel.Bot.GetAimTarget(1), true, false);
        Assert.Equal(0, FramesWith(Fire1, .3f));
        // Shows that he did have a target: the flag held the fire back, not a missed aim.
        Assert.True(match.Me.bTargetAimed);

        Component trigger = drag ? Hud.Object.InChildren<UIJoystickre>()! : Hud.controller.btnFire;
        Finger(trigger, true);
        match.Frames(3);
        Finger(trigger, false);
        Assert.False(UIJoystickre.ForceThrowCheck);
        match.Frames(2);
        // The finger is up again by now, so these shots are auto fire set free by the tap.
        Assert.NotEqual(0, FramesWith(Fire1, .2f));
    }
}
