namespace Game;

// What a piece of armour gives, level by level.
[Stored]
public sealed class ovArmorLevelData : ovFactoryItemBase
{
    public string ArmorName = "";
    public EArmorPart eArmorPart;
    public ArmorData[] armorData = [];
}
