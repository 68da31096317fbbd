namespace Game;

// What the inventory was last improving.
public enum EUpgradeType
{
    Weapon = 0,
    Character = 1,
    Part = 2,
    Armor = 3,
    Skill = 4,
    Mercenary1 = 5,
    Mercenary2 = 6,
    None = 7,
}
