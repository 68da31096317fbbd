namespace Game;

// What can be achieved with a line of weapons, with a class of them, or with all.
[Stored]
public sealed class ovGunRecordInfo : ovFactoryItemBase
{
    public string title_info = "";
    [Refer(typeof(SpriteArt))] public string image = "";
    public WeaponEnumType guntype;

    // The server knows a record by its title; the player reads its name, where it has one.
    public string Title => strRepresentNameLanguageTable == "" ? title_info : Text(strRepresentNameLanguageTable);

    public bool IsForAll => guntype == WeaponEnumType.ALL;
    public bool IsClass => title_info == guntype.ToString();
}

[FactoryMenu("GunRecordFactory Table", 475000)]
public sealed class ovGunRecordFactory() : ovFactory<ovGunRecordInfo>("ovGunRecordFactory");
