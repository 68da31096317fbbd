/*
 * Chooses between the weapon inventory, the item inventory and everything for a clearing.
 */
namespace Game;

public enum InvenDataClearType
{
    Clear_WeaponInven = 0,
    Clear_ItemInven = 1,
    Clear_All = 2,
}
