/*
 * Holds the projectiles that ovWeaponInfo looks up by iProjectileIndex.
 */
namespace Game;

[FactoryMenu("Projectile", 140000)]
public sealed class ovProjectileInfoFactory() : ovFactory<ovProjectileInfo>("ProjectileFactory");
