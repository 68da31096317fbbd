/*
 * Numbers eight kinds from 1 to 8, with None before them and Count one past the last.
 */
namespace Game;

public enum eEQParam
{
    None = 0,
    Play = 1,
    Clear = 2,
    Level = 3,
    LevelUp = 4,
    Upgrade = 5,
    Equip = 6,
    UseItem = 7,
    Victory = 8,
    Count = 9,
}
