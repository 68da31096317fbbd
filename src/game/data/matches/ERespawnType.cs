namespace Game;

// Where the dead come back.
public enum ERespawnType
{
    Default = 0,
    PlayerStart = 1,
    NearWaypoint = 2,
    DeadPosition = 3,
    PlayerStart_FFA_Safezone = 4,
    PlayerStart_Team_Random = 5,
    PlayerStart_Fixed = 6,
}
