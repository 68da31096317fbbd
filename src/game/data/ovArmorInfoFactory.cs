namespace Game;

[FactoryMenu("Armor Info", 20000)]
public sealed class ovArmorInfoFactory() : ovFactory<ovArmorInfo>("ArmorInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovArmorLevelDataFactory? linkedUpgradeInfo;
}
