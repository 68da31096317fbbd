/*
 * Binds the generic ovFactory to ovWeaponSelectTable; its behaviour comes from the base.
 */
namespace Game;

[FactoryMenu("WeaponSelect Table", 130000)]
public sealed class ovWeaponSelectTableFactory() : ovFactory<ovWeaponSelectTable>("WeaponSelectTableFactory");
