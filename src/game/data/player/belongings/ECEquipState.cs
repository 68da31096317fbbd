namespace Game;

// Whether a character can go into a match as he is.
public enum ECEquipState
{
    Expiry_Weapon = -12,
    Expiry_Character = -11,
    Not_Equip_Weapon = -2,
    Not_Equip_Character = -1,
    Clear = 1,
}
