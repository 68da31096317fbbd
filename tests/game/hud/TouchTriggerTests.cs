/*
 * Plays duels through touch input and checks when a gun fires and when a rifle is raised or
 * lowered, with and without auto fire. Begin starts the duel and sets the options, Finger and Hold
 * feed touches at the place of a HUD object, and AimAtBot turns the view. The tests then compare
 * ammunition, zoom and action state. The options belong to a singleton, so each test sets them
 * through Begin.
 */
using System.Numerics;

namespace Game.Tests;

/// When a gun of single shots goes off under a finger.
public sealed class TouchTriggerTests
{
    const string Heron = "AS01101", Boar = "AR01301", Comet = "AK02301";

    static Option Options => Core.Singleton.Get<Option>()!;

    /// <summary>
    /// The options are written before ControllType_Active is called, and drag and normal control
    /// are set as opposites, so exactly one of them is on.
    /// </summary>
    static Duel Begin(string weapon, bool drag, bool autoFire)
    {
        var duel = new Duel(touch: true, weapon: weapon);
        (Options.autoFire, Options.ControlType_Drag, Options.ControlType_Normal) = (autoFire, drag, !drag);
        GameUI.instance!.ControllType_Active();
        duel.Quiet().Play(3);      // the banner
        duel.Match.Me.rViewRotation = new(-30, 0, 0);
        duel.Match.Play(.3f);
        return duel;
    }

    /// <summary>
    /// Touch number 1 serves for press and release alike, so a second press needs a release first.
    /// The screen point is worked out anew at each call.
    /// </summary>
    static void Finger(SceneObject on, bool down) => Input.FeedTouch(1, UIRoot.WorldToScreen(on, on.Position), down);

    static void Hold(Duel duel, Component on, float seconds)
    {
        Finger(on.Object, true);
        duel.Match.Play(seconds);
        // The two frames after the release let the game handle it before the caller looks at the
        // result.
        Finger(on.Object, false);
        duel.Match.Frames(2);
    }

    static void AimAtBot(Duel duel)
    {
        // The frame runs in the loop's step, so each of the four turns is followed by one, and the
        // bot's place is read again each time.
        for (int i = 0; i < 4; i++, duel.Match.Frames()) duel.Match.Me.RotateViewLookAt(duel.Bot.GetAimTarget(1), true, false);
    }

    [Theory, InlineData(Heron), InlineData(Boar), InlineData(Comet)]
    public void Auto_fire_shoots_while_the_cross_hair_is_on_him_and_at_nothing_else(string weapon)
    {
        using var duel = Begin(weapon, drag: false, autoFire: true);
        var gun = duel.Match.Me.currentWeapon!;
        AimAtBot(duel);
        duel.Match.Until(() => gun.iRemainAmmun < gun.iAmmunRound, .8f);
        Assert.True(duel.Match.Me.bTargetAimed);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void On_the_stick_a_tap_raises_the_rifle_and_letting_go_or_auto_fire_shoots_and_lowers_it(bool autoFire)
    {
        using var duel = Begin(Heron, drag: true, autoFire);
        var (me, gun, stick) = (duel.Match.Me, duel.Match.Me.currentWeapon!, GameUI.instance!.Object.InChildren<UIJoystickre>()!);
        Hold(duel, stick, .1f);
        // Two seconds after the tap the magazine must still be full, so raising the rifle has cost
        // no round.
        duel.Match.Play(2);
        Assert.True(GameCamera.Current!.IsSniperZoom && gun.iRemainAmmun == gun.iAmmunRound);

        Finger(stick.Object, true);
        duel.Match.Play(.5f);
        Assert.Equal(gun.iAmmunRound, gun.iRemainAmmun);
        // With auto fire the finger stays down and aiming has to bring the shot; without it,
        // letting go does.
        if (autoFire) AimAtBot(duel);
        else Finger(stick.Object, false);
        duel.Match.Until(() => gun.iRemainAmmun == gun.iAmmunRound - 1, .3f);
        Finger(stick.Object, false);
        duel.Match.Until(() => !GameCamera.Current.IsSniperZoom, 1);
        duel.Match.Play(2);
        Assert.Equal((EActionState.Idle, gun.iAmmunRound - 1, false), (me.eActionState, gun.iRemainAmmun, GameCamera.Current.IsSniperZoom));
    }

    /// A rifle of bursts has a button for that; with auto fire a finger on the stick does it, too.
    [Theory, InlineData(EShotMode.Burst, 2), InlineData(EShotMode.SingleShot, 0)]
    public void The_rifle_can_be_lowered_without_a_shot(EShotMode mode, int shots)
    {
        using var duel = Begin(Heron, drag: true, autoFire: mode == EShotMode.SingleShot);
        var (gun, hud) = (duel.Match.Me.currentWeapon!, GameUI.instance!);
        var stick = hud.Object.InChildren<UIJoystickre>()!;
        gun.eShotMode = mode;
        Hold(duel, stick, .1f);
        duel.Match.Play(1);
        // Each hold costs the burst rifle one round: two holds leave iAmmunRound - 2. With 0 shots
        // the loop is skipped and the magazine stays full.
        for (int i = 0; i < shots; i++, duel.Match.Play(1.6f)) Hold(duel, stick, .2f);
        Assert.True(GameCamera.Current!.IsSniperZoom);
        hud.objCover.Active = mode == EShotMode.Burst;
        Hold(duel, mode == EShotMode.Burst ? hud.uiCoverBtn : stick, .2f);
        duel.Match.Play(1.6f);
        Assert.Equal((EActionState.Idle, gun.iAmmunRound - shots, false),
            (duel.Match.Me.eActionState, gun.iRemainAmmun, GameCamera.Current.IsSniperZoom));
    }
}
