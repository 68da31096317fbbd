/*
 * Numbers the kinds of vibration; End, 6, equals the count before it.
 */
namespace Game;

public enum VibrationType
{
    AssultGun = 0,
    HeavyGun = 1,
    SnipeGun = 2,
    Rocket = 3,
    Explosion = 4,
    WalkShake = 5,
    End = 6,
}
