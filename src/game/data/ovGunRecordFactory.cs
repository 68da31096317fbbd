/*
 * Holds the gun records that ovWeaponInfo refers to through gunRecordIndex.
 */
namespace Game;

[FactoryMenu("GunRecordFactory Table", 475000)]
public sealed class ovGunRecordFactory() : ovFactory<ovGunRecordInfo>("ovGunRecordFactory");
