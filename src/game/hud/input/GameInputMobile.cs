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

    static bool HoldsSniper => CharacterHuman.WeaponTypeStateGet == EWeaponType.Sniper;

    protected override void Created() => touch = Object.GetOrAdd<TouchInput>();

    public override void SetInputSensitivity(float value) => touch.fMouseSpeed = value;
    public override void SetInputAddSensitivity(float value) => touch.fMouseAddSpeed = value;

    public static bool CheckButton(ButtonState state) => state == ButtonState.Pressed;

    static bool Pressed(Button? button) => button != null && CheckButton(button.State);

}
