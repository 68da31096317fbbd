namespace Game;

// What a weapon is worth, level by level.
[Stored]
public sealed class ovWeaponLevelData : ovFactoryItemBase
{
    public string WeaponName = "";
    public int Level;
    public DamageInfoStruct[] lvDamageInfo = [];
    public WeaponStatus[] lvStatus = [];

    // Levels above the table count as its last.
    public WeaponStatus? GetLevelStatus(int Level) => ovCharacterLevelData.At(lvStatus, Level);
    public DamageInfoStruct? GetDamageInfo(int Level) => ovCharacterLevelData.At(lvDamageInfo, Level);
}

[FactoryMenu("Weapon Level data", 110000)]
public sealed class ovWeaponLevelDataFactory() : ovFactory<ovWeaponLevelData>("Weapon Level Data factory");
