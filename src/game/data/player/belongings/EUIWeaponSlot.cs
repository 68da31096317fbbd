/*
 * Tells which of two weapon slots is meant; with None, EquipData's setters change nothing.
 */
namespace Game;

public enum EUIWeaponSlot
{
    SlotA = 0,
    SlotB = 1,
    None = 2,
}
