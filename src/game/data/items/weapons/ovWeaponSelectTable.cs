/*
 * Stores a box item's code together with the list of weapons it offers, each with its own count
 * and star value. The factory declared with it holds the boxes as a table.
 */
namespace Game;

// A box out of which the player picks one weapon.
[Stored]
public sealed class ovWeaponSelectTable : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public string itemcode = "";
    public ItemData[] TableData = [];

    [Stored]
    public sealed class ItemData
    {
        [Refer(typeof(ovItemInfo))] public string itemcode = "";
        public int count;
        public int gunstar;
        public string etc = "";
    }
}

[FactoryMenu("WeaponSelect Table", 130000)]
public sealed class ovWeaponSelectTableFactory() : ovFactory<ovWeaponSelectTable>("WeaponSelectTableFactory");
