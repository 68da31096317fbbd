namespace Game;

// The digits that are painted as sprites, by their height: a sprite's name begins with it.
public enum EImageFontSize
{
    Timer = 40,
    Health = 28,
    BulletRemain = 28,
    BulletFull = 20,
    SkillRemain = 28,
    Combo = 47,
    Drone = 40,
    Score = 64,
    Countdown_S = 28,
    Countdown_MS = 18,
    None = 19,
}
