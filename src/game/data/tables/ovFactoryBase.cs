namespace Game;

// A data table: records by their key. Of two records with one key the first counts.
public abstract partial class ovFactoryBase(string name) : DataAsset
{
    [Stored] public int netPackageID = -1;                  // names the table in a NetPackageUIDType
    [Stored] public bool bIncludeNetPackageBuild;
    [Stored] public List<ovFactoryItemBase> listItems = [];
    protected readonly Dictionary<int, ovFactoryItemBase> mapItems = [];

    public abstract Type GetBaseTypeFactory();

    // Makes the table the one that answers for its kind of record.
    internal abstract void Serve();

    public virtual void BuildItemDictionary()
    {
        listItems.RemoveAll(item => item == null);
        mapItems.Clear();
        foreach (var item in listItems)
        {
            item.OwnerFactory = this;
            if (mapItems.TryAdd(item.iFactoryIndex, item)) item.SecureInit();
        }
    }

    public virtual ovFactoryItemBase? GetItem(int index) => mapItems.GetValueOrDefault(index);

    public virtual ovFactoryItemBase? MakeClone(int index) => GetItem(index) is var item && item != null ? item.CreateClone() : null;

    public ovFactoryItemBase? GetItemAt(int number) => (uint)number < (uint)listItems.Count ? listItems[number] : null;
    public int GetItemCount() => listItems.Count;
    public int itemcount => listItems.Count;
    public string[] GetItemStrings() => [.. listItems.ConvertAll(item => item.strRepresentName)];
    public List<ovFactoryItemBase>.Enumerator GetEnumerator() => listItems.GetEnumerator();
}
