namespace Game;

// What a piece of armour gives, level by level.
[Stored]
public sealed class ovArmorLevelData : ovFactoryItemBase
{
    public string ArmorName = "";
    public EArmorPart eArmorPart;
    public ArmorData[] armorData = [];
}

[FactoryMenu("Armor level data", 30000)]
public sealed class ovArmorLevelDataFactory() : ovFactory<ovArmorLevelData>("ArmorLevelDataFactory");
