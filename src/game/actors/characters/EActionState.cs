/*
 * Names what a character is busy doing; a default value reads as Idle, not None.
 */
namespace Game;

public enum EActionState
{
    Idle = 0,
    Fire = 1,
    Reload = 2,
    ChangeWeapon = 3,
    MeleeAttack = 4,
    Interaction = 5,
    None = 6,
}
