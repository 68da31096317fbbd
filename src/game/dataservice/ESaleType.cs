/*
 * Tells which kind of possession the player is selling; None means nothing is chosen.
 */
namespace Game;

public enum ESaleType
{
    Weapon = 0,
    Item = 1,
    Cartridge = 2,
    None = 3,
}
