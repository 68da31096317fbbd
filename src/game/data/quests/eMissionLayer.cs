namespace Game;

// The families of quests that a progress record is meant for.
public enum eMissionLayer
{
    NormalMission = 1,
    EventMission = 4,
    GunMission = 8,
    OldEventMission = 16,
    ALL = 2147483647,
}
