using static Game.EInputCommand;

namespace Game;

// Fingers: a swipe aims, the HUD's buttons and the fire stick do the rest.
[Needs(typeof(TouchInput))]
public sealed class GameInputMobile : GameInput
{
    [Stored] public float fChangeWeaponTimeInterval = 1;
    public bool bCanChangeWeapon = true;
    float fChangeWeaponTimer;
    TouchInput touch;
    readonly WeaponButtons weapon = new();
    bool grippedInScope;                        // the stick has been taken since he looks through the scope
    int heldMove = -1;
    WayPoint? goalAtPress;

    static bool HoldsSniper => CharacterHuman.WeaponTypeStateGet == EWeaponType.Sniper;
    static bool IsOnTarget => DynamicUI.instance != null && DynamicUI.instance.AimTarget;

    // A launcher's rockets are too few for that: on the stick a finger lets them go.
    public override bool? AutoShot =>
        Options.autoFire && !(Options.ControlType_Drag && CharacterHuman.WeaponTypeStateGet == EWeaponType.Rocket) ? IsOnTarget : null;

    // With auto fire, a look through the scope takes all attention.
    bool IsAbsorbed => Options.ControlType_Drag && Options.autoFire && HoldsSniper && UIJoystickre.isPressed_zoomMode;

    protected override void Created() => touch = Object.GetOrAdd<TouchInput>();

    public override void SetInputSensitivity(float value) => touch.fMouseSpeed = value;
    public override void SetInputAddSensitivity(float value) => touch.fMouseAddSpeed = value;

    public static bool CheckButton(ButtonState state) => state == ButtonState.Pressed;

    static bool Pressed(Button? button) => button != null && CheckButton(button.State);

    public override void UpdateInput(float timeDelta)
    {
        ClearAll();
        var hud = GameUI.instance;
        if (Core.Process.PlayRunning && hud != null)
        {
            hud.SetAimGuide(touch.touchPosition, Input.Touches.Length > 0);
            TurnView(touch.vPosition);
            this[CoverToggle].bOn = Pressed(hud.uiCoverBtn);
            weapon.Lowers(this[CoverToggle].bOn);
            this[Fire1].bOn = Fires(hud);
            if (this[CoverToggle].bOn) LowerScope();
            if (IsAbsorbed) return;
            ReadWeapon(hud, timeDelta);
            ReadSkills(hud);
            ReadButtons(hud);
            ReadMoves(hud);
            AwaitThrow(hud);
        }
        base.UpdateInput(timeDelta);
    }

    bool Fires(GameUI hud)
    {
        bool scoped = UIJoystickre.isPressed_zoomMode;
        // A tap raises a sniper rifle. It stays up until the stick is taken again and let go: a single shot's release, and a burst's press.
        grippedInScope = scoped && (grippedInScope || UIJoystickre.isPressed);
        if (!Options.ControlType_Drag || !HoldsSniper) return AutoShot ?? weapon.Fires(Soldier, HoldsTrigger(hud));
        if (!scoped) return Options.autoFire ? UIJoystickre.isPressed_re : UIJoystickre.isPressed_Normal;
        if (CharacterHuman.ShotModeGet == EShotMode.Burst) return Options.autoFire || UIJoystickre.isDisabled;
        return !(grippedInScope && UIJoystickre.isDisabled);
    }

    static bool HoldsTrigger(GameUI hud) => Options.ControlType_Drag ? UIJoystickre.isPressed : Pressed(hud.controller.btnFire);

    void LowerScope()
    {
        var gameCamera = GameCamera.Current;
        if (gameCamera == null || !Options.ControlType_Drag || !HoldsSniper || !UIJoystickre.isPressed_zoomMode) return;
        gameCamera.LeaveScope(this);
    }

    void ReadWeapon(GameUI hud, float timeDelta)
    {
        this[Reload].bOn = weapon.Reloads(Soldier, Pressed(hud.uiReloadBtn));
        if (Util.IsEnableChangeWeapon()) this[ChangeWeapon].bOn = weapon.Changes(Soldier, AsksForChange(hud, timeDelta));
    }

    // A held button changes once in each interval.
    bool AsksForChange(GameUI hud, float timeDelta)
    {
        if (!bCanChangeWeapon)
        {
            if ((fChangeWeaponTimer += timeDelta) > fChangeWeaponTimeInterval) (bCanChangeWeapon, fChangeWeaponTimer) = (true, 0);
            return false;
        }
        bCanChangeWeapon = !Pressed(hud.uiChangeWeapon);
        return !bCanChangeWeapon;
    }

    void ReadSkills(GameUI hud)
    {
        for (int slot = 0; slot < hud.uiSkillSlot.Length; slot++)
            if (Pressed(hud.uiSkillSlot[slot].uiSkillBtn)) Give(SkillUse, slot);
        if (Pressed(hud.uiGunSkillSlot.btn_Normal) && IsGunSkillReady) Give(SkillUse, GunSkill);
        UIJoystickre.ForceThrowCheck |= this[SkillUse].bOn;
    }

    void ReadButtons(GameUI hud)
    {
        this[FastBackRotation].bOn = Pressed(hud.uiFastBack);
        this[Interaction].bOn = Pressed(hud.controller.uiBomb_Bt.button);
    }

    // A held button rests during the run that it has begun: else each frame of a tap would send the soldier one link further.
    void ReadMoves(GameUI hud)
    {
        int pressed = Array.FindIndex(hud.controller.btnMove, Pressed);
        var soldier = Object.InParents<GameCharacter>();
        var goal = soldier != null ? soldier.RunsTo : null;
        if (pressed != heldMove || goal == null) (heldMove, goalAtPress) = (pressed, goal);
        if (pressed >= 0 && goal == goalAtPress) Give(Move, pressed);
    }

    // After a skill only the fire control fires, so that auto fire does not throw the grenade.
    void AwaitThrow(GameUI hud)
    {
        if (!UIJoystickre.ForceThrowCheck) return;
        this[Fire1].bOn = HoldsTrigger(hud);
        UIJoystickre.ForceThrowCheck = !this[Fire1].bOn;
    }
}
