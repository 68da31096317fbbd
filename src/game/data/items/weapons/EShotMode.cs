/*
 * Numbers a weapon's ways of firing; WeaponStatus.Clear goes back to FullAuto, which is also the
 * unset value.
 */
namespace Game;

public enum EShotMode
{
    FullAuto = 0,
    Burst = 1,
    SingleShot = 2,
}
