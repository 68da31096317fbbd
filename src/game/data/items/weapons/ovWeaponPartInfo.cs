namespace Game;

// A part that can be fitted to a weapon.
[Stored]
public sealed class ovWeaponPartInfo : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public string ItemCode = "";
    public string PartName = "";
    [Refer(typeof(SpriteArt))] public string ImageName = "";
    public WeaponPartData[] PartData = [];                  // by level

    public bool hasAbilities(int Level) => GetAbilityValues(Level).Length > 0;

    // Levels above the table count as its last.
    public Ability[] GetAbilityValues(int Level) => ovCharacterLevelData.At(PartData, Level)?.Abilities ?? [];

    [Stored]
    public sealed class WeaponPartData
    {
        public int AbilityCount;
        public Ability[] Abilities = [];
    }
}

[FactoryMenu("Weapon parts", 120000)]
public sealed class ovWeaponPartInfoFactory() : ovFactory<ovWeaponPartInfo>("Weapon Part information factory");
