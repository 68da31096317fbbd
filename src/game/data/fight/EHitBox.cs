/*
 * Names where a hit lands; an unset HitBoxRatio means Head.
 */
namespace Game;

public enum EHitBox
{
    Head = 0,
    Body = 1,
    Arm = 2,
    Leg = 3,
    NonHumanoid = 4,
    None = 5,
}
