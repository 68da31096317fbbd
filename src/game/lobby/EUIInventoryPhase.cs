/*
 * Numbers the inventory's phases; None is 3, so a default value means Master.
 */
namespace Game;

public enum EUIInventoryPhase
{
    Master = 0,
    Mercenary1 = 1,
    Mercenary2 = 2,
    None = 3,
}
