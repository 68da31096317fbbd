/*
 * Sorts carried things by kind; zero means Weapon, not empty.
 */
namespace Game;

public enum EUserInventoryType
{
    Weapon = 0,
    Item = 1,
    None = 2,
}
