using System.Numerics;
using static Game.EInputCommand;

namespace Game;

// Mouse and keys. A mouse that is free to point neither aims nor fires.
public sealed class GameInputPC : GameInput
{
    static readonly Key[] moveKeys = [Key.W, Key.A, Key.D, Key.S];      // in the order of the link directions

    const float Patience = 3, Moment = .8f;     // seconds: so long a short press counts before he joins the fight, and in it

    float mouseScale = 1;
    int waitingMove = -1;           // pressed, and not yet obeyed
    WayPoint? goalBefore;           // where the soldier was running to when it was last offered
    float pressedAt;
    bool hadToWait;                 // he could not run yet, whatever he was told
    bool wasBusy;                   // he fired, or was about to arrive
    int heldKey = -1;               // that he runs by
    WayPoint? heldFor;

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
        if (Input.Up(Key.V) || Input.Up(Key.B)) Give(LockOnSwipe, new Vector2(Input.Up(Key.V) ? -1 : 1, 0));
        else CheckButton(this[LockOnTab], "LockOnTab");
    }

    // A direction that the soldier cannot take at once, since he fires or is about to arrive, is offered for as long as its key is held, and
    // a moment after a short press. Before a round begins for him a short press counts as soon as he may run.
    void ReadMoves()
    {
        Give(AxisMove, new Vector2(Between(Key.A, Key.D), Between(Key.S, Key.W)));
        this[CoverToggle].bOn = Input.Down(Key.Space);

        var soldier = Object.InParents<GameCharacter>();
        var goal = GoalOf(soldier);
        bool obeyed = soldier == null || goal != null && goal != goalBefore;
        if (obeyed && waitingMove >= 0) (heldKey, heldFor) = (waitingMove, goal);
        int pressed = Array.FindIndex(moveKeys, Input.Down);
        if (pressed >= 0) pressedAt = Clock.Now;
        bool waitsOn = waitingMove >= 0 && (hadToWait || !obeyed && (wasBusy || Input.Held(moveKeys[waitingMove])));
        if (pressed >= 0 || !waitsOn) waitingMove = pressed;
        goalBefore = goal;
        var me = soldier as CharacterHuman;
        hadToWait = waitingMove >= 0 && me != null && !me.MayChooseRun && Clock.Now < pressedAt + Patience;
        wasBusy = me != null && me.IsBusy && Clock.Now < pressedAt + Moment;
        if (waitingMove >= 0) Give(Move, waitingMove);
        else if (me != null) RunOn(me);
        if (pressed < 0 || me == null || GameUI.instance is not GameUI hud || hud == null) return;
        if (hud.IsBoundToScope || me.IsBarred(pressed)) hud.controller.Refuse(pressed);
    }

    // Who has stopped to shoot while he held the key goes on to the same place, wherever he has turned.
    void RunOn(CharacterHuman me)
    {
        if (heldKey >= 0 && !Input.Held(moveKeys[heldKey])) heldKey = -1;
        if (heldKey >= 0 && me.bNotWayPoint && !me.IsMoving() && heldFor != null && me.SlotTo(heldFor) is int slot) Give(Move, slot);
    }

    static int Between(Key less, Key more) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);

    void ReadWeapon()
    {
        if (Input.MouseCaptured) CheckButton(this[Fire1], "Fire1");
        CheckButton(this[Reload], "Reload");
        if (Util.IsEnableChangeWeapon()) this[ChangeWeapon].bOn = CheckButton(this[ChangeWeapon], "ChangeWeapon") || Input.Down(Key.C);
    }

    void ReadSkills()
    {
        if (Input.Down(Key.Digit1)) Give(SkillUse, 0);
        else if (Input.Down(Key.Digit2)) Give(SkillUse, 1);
        else if (Input.Down(Key.Digit3) && IsGunSkillReady) Give(SkillUse, GunSkill);
    }

    void ReadHud()
    {
        var hud = GameUI.instance;
        if (hud == null) return;
        if (Input.Down(Key.Tab) || Input.Up(Key.Tab)) hud.UIWnd_ShowScoreBoardWnd(Input.Held(Key.Tab));
        this[Interaction].bOn = Util.IsDemolitionModePlay() && Input.Held(Key.E) && hud.controller.uiBomb_Bt.button.Object.ActiveInTree;
    }
}
