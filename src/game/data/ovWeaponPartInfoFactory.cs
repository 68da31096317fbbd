/*
 * Binds the generic ovFactory to ovWeaponPartInfo; its behaviour comes from the base.
 */
namespace Game;

[FactoryMenu("Weapon parts", 120000)]
public sealed class ovWeaponPartInfoFactory() : ovFactory<ovWeaponPartInfo>("Weapon Part information factory");
