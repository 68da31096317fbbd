using System.Numerics;

namespace Game;

// Turns what steers a character into its commands, once a frame.
[Order(Order.Input)]
public partial class GameInput : Component
{
    [Stored] public InputValue[] Inputs = new InputValue[(int)EInputCommand.Count];
    [Stored] public bool bTutorial;
    public bool bClearActionButton;             // somebody else moves the character

    InputValue? this[EInputCommand command] => command < EInputCommand.Count ? Inputs[(int)command] : null;

    public bool GetButton(EInputCommand eCmd) => this[eCmd]?.bOn ?? false;
    public bool GetInputBool(EInputCommand eCmd) => this[eCmd]?.bButton ?? false;
    public float GetInputFloat(EInputCommand eCmd) => this[eCmd]?.fValue ?? 0;
    public Vector2 GetInputAxis(EInputCommand eCmd) => this[eCmd]?.vAxis ?? default;
    public SceneObject? GetInputObject(EInputCommand eCmd) => this[eCmd]?.objTarget;

    public virtual void UpdateInput(float timeDelta)
    {
        if (bTutorial) ClearActionButton();
    }

    public virtual void SetInputSensitivity(float value) { }
    public virtual void SetInputAddSensitivity(float value) { }

    public void ClearActionButton()
    {
        foreach (var command in (ReadOnlySpan<EInputCommand>)[EInputCommand.Move, EInputCommand.Fire1, EInputCommand.ChangeWeapon, EInputCommand.SkillUse]) this[command]?.Clear();
    }

    protected override void Tick()
    {
        UpdateInput(Clock.Delta);
        if (bClearActionButton) ClearActionButton();
    }
}
