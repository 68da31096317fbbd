/*
 * Numbers the weapon slots; Primary takes 0, so Slot_n is n + 1: Slot_3 is 4.
 */
namespace Game;

public enum EWeaponSlot
{
    Primary = 0,
    Slot_0 = 1,
    Slot_1 = 2,
    Slot_2 = 3,
    Slot_3 = 4,
    Slot_4 = 5,
    Slot_5 = 6,
    Slot_6 = 7,
    Slot_7 = 8,
    Slot_8 = 9,
    Slot_9 = 10,
    None = 11,
}
