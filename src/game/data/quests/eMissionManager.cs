namespace Game;

/// <summary>
/// ALL and Count share 4, so counting from 0 up to but excluding Count visits the four managers
/// alone.
/// </summary>
public enum eMissionManager
{
    Mission = 0,
    EventMission = 1,
    GunMission = 2,
    OldEventMission = 3,
    ALL = 4,
    Count = 4,
    None = 5,
}
