/*
 * Binds the generic ovFactory to ovWeaponLevelData; its behaviour comes from the base.
 */
namespace Game;

[FactoryMenu("Weapon Level data", 110000)]
public sealed class ovWeaponLevelDataFactory() : ovFactory<ovWeaponLevelData>("Weapon Level Data factory");
