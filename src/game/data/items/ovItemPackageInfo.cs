/*
 * Describes a package that is sold under an item code of its own and lists its contents as codes
 * with counts. The package's code and those of its contents both refer to the table of items. The
 * factory holds the packages as a table.
 */
namespace Game;

// Items that are sold as one.
[Stored]
public sealed class ovItemPackageInfo : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public string itemcode = "";            // of the package itself
    /// <summary>
    /// Set explicitly because None is 5; the enum's plain default, 0, would make a new package an
    /// Armor one.
    /// </summary>
    public EPackageItemType eItemType = EPackageItemType.None;
    public ItemData[] PackageData = [];

    [Stored]
    public sealed class ItemData
    {
        [Refer(typeof(ovItemInfo))] public string itemcode = "";
        public int count;
        public string etc = "";
    }
}

public enum EPackageItemType
{
    Armor = 0,
    Part = 1,
    Exp = 2,
    Special = 3,
    Recommend = 4,
    None = 5,
}

[FactoryMenu("ItemPackage Info", 5000)]
public sealed class ovItemPackageInfoFactory() : ovFactory<ovItemPackageInfo>("ItemPackageInfoFactory");
