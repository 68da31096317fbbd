/*
 * Tells whether details are about a weapon, a character or nothing.
 */
namespace Game;

public enum EDetailType
{
    Weapon = 0,
    Character = 1,
    None = 2,
}
