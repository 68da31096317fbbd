namespace Game;

// What a character can be told to do. The value is the place in the list of inputs.
public enum EInputCommand
{
    Move = 0,
    Fire1 = 1,
    Fire2 = 2,
    Reload = 3,
    ChangeWeapon = 4,
    UseItem = 5,
    AxisRotation = 6,
    LockOnSwipe = 7,
    LockOnTab = 8,
    AxisMove = 9,
    CoverToggle = 10,
    SkillUse = 11,
    FastBackRotation = 12,
    Interaction = 13,
    None = 14,
    Count = 15,
}
