namespace Game;

// Modes whose opening is announced.
public enum EModeOpenType
{
    SpecialMode = 0,
    SpecialModeHard = 1,
    CoopMode = 2,
    CoopModeHard = 3,
    PVPMode = 4,
    ChampionMode = 5,
    None = 6,
}
