namespace Game;

// What can be achieved with a line of weapons, with a class of them, or with all.
[Stored]
public sealed class ovGunRecordInfo : ovFactoryItemBase
{
    public string title_info = "";
    public string image = "";
    public WeaponEnumType guntype;
}
