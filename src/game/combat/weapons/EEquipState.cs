/*
 * InventoryManager.ChangeWeapon sets the old weapon to Equip, the new to Use.
 */
namespace Game;

public enum EEquipState
{
    NotEquip = 0,
    Equip = 1,
    Use = 2,
    Expired = 3,
}
