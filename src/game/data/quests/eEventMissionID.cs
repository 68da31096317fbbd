namespace Game;

// The events of the older kind, by their numbers.
public enum eEventMissionID
{
    None = 0,
    Soldier = 1,
    F_LevelUp = 2,
    T_LevelUp = 3,
    F_Chapter = 4,
    T_Chapter = 5,
    Month = 6,
}
