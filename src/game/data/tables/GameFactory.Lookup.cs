namespace Game;

public sealed partial class GameFactory
{
    // The table of one kind of record: a place of its own for each kind, so that a look-up is a single step.
    static class TableOf<T> where T : ovFactoryItemBase
    {
        public static ovFactoryBase? Current;
        static readonly bool reset = Statics.OnReset(() => Current = null);
    }

    static readonly Dictionary<int, ovFactoryBase> mapNetPackageFactory = [];
    static readonly bool reset = Statics.OnReset(mapNetPackageFactory.Clear);

    // Takes a table into service.
    public void Register(ovFactoryBase table)
    {
        table.BuildItemDictionary();
        table.Serve();
        if (table.bIncludeNetPackageBuild) mapNetPackageFactory.TryAdd(table.netPackageID, table);
    }

    internal static void Serve<T>(ovFactoryBase table) where T : ovFactoryItemBase => TableOf<T>.Current = table;

    // The record of that key; none without a table or before there are any.
    public static T? Find<T>(int index) where T : ovFactoryItemBase =>
        TableOf<T>.Current is var table && table != null ? (T?)table.GetItem(index) : null;

    public static int Count<T>() where T : ovFactoryItemBase =>
        TableOf<T>.Current is var table && table != null ? table.listItems.Count : 0;

    // The first record in the table's order that fits.
    public static T? First<T>(Predicate<T> fits) where T : ovFactoryItemBase
    {
        var table = TableOf<T>.Current;
        if (table == null) return null;
        foreach (var item in table)
            if (fits((T)item)) return (T)item;
        return null;
    }

    // The table itself.
    public ovFactoryBase? GetFactoryItems<T>() where T : ovFactoryItemBase => TableOf<T>.Current;

    // Adds all records in the table's order.
    public void GetFactoryItems<T>(List<T> list) where T : ovFactoryItemBase
    {
        var table = TableOf<T>.Current;
        if (table == null) return;
        foreach (var item in table) list.Add((T)item);
    }

    public T? GetFactoryItem<T>(int index) where T : ovFactoryItemBase => Find<T>(index);
    public int GetFactoryItemCount<T>() where T : ovFactoryItemBase => Count<T>();

    // A copy that belongs to the caller.
    public T? GetFactoryCopiedItem<T>(int index) where T : ovFactoryItemBase =>
        TableOf<T>.Current is var table && table != null ? (T?)table.MakeClone(index) : null;

    public string[]? GetFactoryItemStrings<T>() where T : ovFactoryItemBase =>
        TableOf<T>.Current is var table && table != null ? [.. table.listItems.ConvertAll(item => item.strRepresentName)] : null;

    public List<ovFactoryItemBase>.Enumerator? GetEnumerator<T>() where T : ovFactoryItemBase =>
        TableOf<T>.Current is var table && table != null ? table.GetEnumerator() : null;
    public T? GetFactoryItemInEditor<T>(int index) where T : ovFactoryItemBase => Find<T>(index);

    public ovFactoryItemBase? GetNetPackageItem(NetPackageUIDType? uid) =>
        uid != null && mapNetPackageFactory.TryGetValue(uid.factoryID, out var table) ? table.GetItem(uid.itemID) : null;
}
