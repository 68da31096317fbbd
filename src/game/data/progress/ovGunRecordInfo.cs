namespace Game;

// What can be achieved with a line of weapons, with a class of them, or with all.
[Stored]
public sealed class ovGunRecordInfo : ovFactoryItemBase
{
    public string title_info = "";
    [Refer(typeof(SpriteArt))] public string image = "";
    public WeaponEnumType guntype;
}

[FactoryMenu("GunRecordFactory Table", 475000)]
public sealed class ovGunRecordFactory() : ovFactory<ovGunRecordInfo>("ovGunRecordFactory");
