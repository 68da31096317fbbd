using System.Numerics;

namespace Game;

// Turns what steers a character into its commands, once a frame. As it is, it serves the computer, which fills the slots itself.
[Order(Order.Input)]
public partial class GameInput : Component
{
    public const float UsualSensitivity = 45;
    protected const int GunSkill = ovSkillManager.GunSkillIndex;

    [Stored] public InputValue[] Inputs = EmptySlots();     // in the order of the commands
    [Stored] public bool bTutorial;
    public bool bClearActionButton;             // somebody else moves the character

    // Whether auto fire has somebody before the gun; none while a hand fires.
    public virtual bool? AutoShot => null;

    // The other button holds up a weapon of single shots: this one fires it.
    public virtual bool AimsFirst => false;

    protected CharacterHuman? Soldier => Object.InParents<CharacterHuman>();

    public InputValue this[EInputCommand command] => Inputs[(int)command];

    protected static bool IsGunSkillReady =>
        Registry.MyCharacter is CharacterHuman { gunSkillManager: { } skill } && skill.IsEnableGunSkill();

    static InputValue[] EmptySlots() =>
        Array.ConvertAll(Enum.GetValues<EInputCommand>()[..^1], command => new InputValue { eCommand = command });

    InputValue? Slot(EInputCommand command) => command < EInputCommand.Count ? this[command] : null;

    public bool GetButton(EInputCommand eCmd) => Slot(eCmd)?.bOn ?? false;
    public bool GetInputBool(EInputCommand eCmd) => Slot(eCmd)?.bButton ?? false;
    public float GetInputFloat(EInputCommand eCmd) => Slot(eCmd)?.fValue ?? 0;
    public Vector2 GetInputAxis(EInputCommand eCmd) => Slot(eCmd)?.vAxis ?? default;
    public SceneObject? GetInputObject(EInputCommand eCmd) => Slot(eCmd)?.objTarget;

    public void Give(EInputCommand command, int value) => (this[command].bOn, this[command].iValue) = (true, value);
    public void Give(EInputCommand command, Vector2 axis) => (this[command].bOn, this[command].vAxis) = (true, axis);

    // Devices count upward, the view's pitch downward.
    protected void TurnView(Vector2 way)
    {
        if (way.LengthSquared() >= 1e-10f) Give(EInputCommand.AxisRotation, way with { Y = -way.Y });
    }

    public virtual void UpdateInput(float timeDelta)
    {
        if (bTutorial) ClearActionButton();
    }

    public virtual void SetInputSensitivity(float value) { }
    public virtual void SetInputAddSensitivity(float value) { }

    protected void ClearAll()
    {
        foreach (var slot in Inputs) slot.Clear();
    }

    public void ClearActionButton()
    {
        this[EInputCommand.Move].Clear();
        this[EInputCommand.Fire1].Clear();
        this[EInputCommand.ChangeWeapon].Clear();
        this[EInputCommand.SkillUse].Clear();
    }

    protected override void Tick()
    {
        UpdateInput(Clock.Delta);
        if (bClearActionButton) ClearActionButton();
    }
}
