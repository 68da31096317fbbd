namespace Game;

// Items that are sold as one.
[Stored]
public sealed class ovItemPackageInfo : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public string itemcode = "";            // of the package itself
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
