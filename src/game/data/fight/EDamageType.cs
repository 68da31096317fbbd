/*
 * Sorts damage by its cause; an unset DamageInfoStruct counts as Bullet.
 */
namespace Game;

public enum EDamageType
{
    Bullet = 0,
    Radiant = 1,
    Grenade = 2,
    Rocket = 3,
    ObjectExplosion = 4,
    MeleeImpact = 5,
}
