namespace Game;

[FactoryMenu("Weapon factory", 190000)]
public sealed class ovWeaponInfoFactory() : ovFactory<ovWeaponInfo>("WeaponInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovWeaponLevelDataFactory? linkedUpgradeInfo;
    public ovWeaponPartInfoFactory? linkedPartsInfo;
}
