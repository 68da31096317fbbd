/*
 * Numbers the two cartridge states; a default value means Equip.
 */
namespace Game;

public enum ECartridgeEquipState
{
    Equip = 0,
    Clear = 1,
}
