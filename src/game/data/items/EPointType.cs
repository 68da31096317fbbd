namespace Game;

// What combat points are counted for.
public enum EPointType
{
    Weapon = 0,
    Character = 1,
    Cartridge = 2,
    All = 3,
    None = 4,
}
