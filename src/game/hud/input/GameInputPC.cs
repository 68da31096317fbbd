/*
 * Fills the command slots from mouse and keys, once a frame through the inherited Tick.
 * UpdateInput empties the slots first and refills them only while play is running, so otherwise
 * nothing stays pressed. Moves are read before the weapon, since the trigger asks runKeys whether
 * a run key went down in this same frame. The weapon helper is one object for trigger, reload and
 * change, and carries its aim from frame to frame.
 */
using System.Numerics;
using static Game.EInputCommand;

namespace Game;

// Mouse and keys. A mouse that is free to point neither aims nor fires.
public sealed class GameInputPC : GameInput
{
    readonly RunKeys runKeys = new();
    readonly WeaponButtons weapon = new();
    float mouseScale = 1;

    public override bool AimsFirst => weapon.IsAimed;

    /// <summary>
    /// Relative to the usual 45: a value of 90 doubles the mouse's way, 45 leaves it as it is.
    /// </summary>
    public override void SetInputSensitivity(float value) => mouseScale = value / UsualSensitivity;

    public override void UpdateInput(float timeDelta)
    {
        ClearAll();
        if (Core.Process.PlayRunning)
        {
            ReadView();
            ReadMoves();
            ReadWeapon();
            ReadSkills();
            ReadHud();
        }
        base.UpdateInput(timeDelta);
    }

    /// <summary>
    /// The result is also stored in the slot, so a caller that filters it has to write the slot
    /// again afterwards.
    /// </summary>
    public bool CheckButton(InputValue value, string strInputName) => value.bOn = value.eButtonConditionOn switch
    {
        EButtonState.Down => Input.ButtonDown(strInputName),
        EButtonState.Press => Input.ButtonHeld(strInputName),
        EButtonState.Release => Input.ButtonUp(strInputName),
        _ => value.bOn,
    };

    void ReadView()
    {
        if (Input.MouseCaptured) TurnView(new Vector2(Input.Axis("Mouse X"), Input.Axis("Mouse Y")) * mouseScale);
        this[FastBackRotation].bOn = Input.Down(Key.Q);
        // One lock command a frame: V wins over B, and the tab button is read only when neither
        // was let go.
        if (Input.Up(Key.V) || Input.Up(Key.B)) Give(LockOnSwipe, new Vector2(Input.Up(Key.V) ? -1 : 1, 0));
        else CheckButton(this[LockOnTab], "LockOnTab");
    }

    void ReadMoves()
    {
        Give(AxisMove, new Vector2(Between(Key.A, Key.D), Between(Key.S, Key.W)));
        if (runKeys.Read(Object.InParents<GameCharacter>()) is int slot) Give(Move, slot);
    }

    /// <summary>
    /// Opposite keys cancel out: A alone gives -1, D alone 1, both 0.
    /// </summary>
    static int Between(Key less, Key more) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);

    void ReadWeapon()
    {
        var me = Soldier;
        ReadTrigger(me);
        this[Reload].bOn = weapon.Reloads(me, CheckButton(this[Reload], "Reload"));
        if (Util.IsEnableChangeWeapon())
            this[ChangeWeapon].bOn = weapon.Changes(me, CheckButton(this[ChangeWeapon], "ChangeWeapon") || Input.Down(Key.C));
    }

    // The right button holds up a weapon that fires when the left one is let go, and takes it down without a shot.
    void ReadTrigger(CharacterHuman? me)
    {
        bool isHeld = Input.MouseCaptured && CheckButton(this[Fire1], "Fire1"), isRightDown = Input.MouseCaptured && Input.Down(Key.MouseRight);
        bool aimed = weapon.IsAimed, aims = weapon.Aims(me, isRightDown && !isHeld, Input.MouseCaptured && Input.Held(Key.MouseRight));
        bool lowers = aimed && !aims;
        // A right click that raises no weapon toggles cover, and so does the frame in which the
        // aim ends.
        this[CoverToggle].bOn = Input.Down(Key.Space) || isRightDown && !aims || lowers;
        weapon.Lowers(this[CoverToggle].bOn);
        // While he aims the trigger is reversed: a held left button passes false, a released one
        // true.
        this[Fire1].bOn = lowers && me != null && me.eActionState == EActionState.Fire || weapon.Fires(me, aims ? !isHeld : isHeld);
        this[Fire1].bOn |= runKeys.IsPressed && me != null && me.AimsThrow;      // who wants to run throws it at once
    }

    void ReadSkills()
    {
        // One skill a frame, the lowest digit first.
        if (Input.Down(Key.Digit1)) Give(SkillUse, 0);
        else if (Input.Down(Key.Digit2)) Give(SkillUse, 1);
        else if (!Input.Down(Key.Digit3)) return;
        else if (IsGunSkillReady) Give(SkillUse, GunSkill);
        else if (Soldier is var me && me != null) me.TellWhyNotSkill(GunSkill);
    }

    void ReadHud()
    {
        var hud = GameUI.instance;
        if (hud == null) return;
        if (Input.Down(Key.Tab) || Input.Up(Key.Tab)) hud.UIWnd_ShowScoreBoardWnd(Input.Held(Key.Tab));
        this[Interaction].bOn = Util.IsDemolitionModePlay() && Input.Held(Key.E) && hud.controller.uiBomb_Bt.button.Object.ActiveInTree;
    }
}
