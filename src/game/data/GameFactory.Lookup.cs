/*
 * Files the data tables by the type of their records and answers questions about them by key, by
 * predicate or by net package id. Register fills both maps and must come first: until then a
 * lookup finds nothing and gives null, 0 or no additions. The static methods fetch the current
 * GameFactory themselves and also give null or 0 when there is none.
 */
namespace Game;

public sealed partial class GameFactory
{
    readonly Dictionary<Type, ovFactoryBase> mapFactories = [];         // by type of record
    /// <summary>
    /// By netPackageID, and only for tables that set bIncludeNetPackageBuild.
    /// </summary>
    readonly Dictionary<int, ovFactoryBase> mapNetPackageFactory = [];

    // The record of that key; none without a table or before there are any.
    public static T? Find<T>(int index) where T : ovFactoryItemBase
    {
        var factory = Core.Presenter.Get<GameFactory>();
        return factory == null ? null : factory.GetFactoryItem<T>(index);
    }

    public static int Count<T>() where T : ovFactoryItemBase
    {
        var factory = Core.Presenter.Get<GameFactory>();
        return factory == null ? 0 : factory.GetFactoryItemCount<T>();
    }

    // The first record in the table's order that fits.
    public static T? First<T>(Predicate<T> fits) where T : ovFactoryItemBase
    {
        var factory = Core.Presenter.Get<GameFactory>();
        if (factory == null || !factory.mapFactories.TryGetValue(typeof(T), out var table)) return null;
        foreach (var item in table.listItems)
            if (fits((T)item)) return (T)item;
        return null;
    }

    // Takes a table into service.
    public void Register(ovFactoryBase table)
    {
        // A later table for the same record type replaces the earlier one here, while TryAdd below
        // keeps the first table of a net package id.
        mapFactories[table.GetBaseTypeFactory()] = table;
        table.BuildItemDictionary();
        if (table.bIncludeNetPackageBuild) mapNetPackageFactory.TryAdd(table.netPackageID, table);
    }

    // The table itself.
    public ovFactoryBase? GetFactoryItems<T>() where T : ovFactoryItemBase => mapFactories.GetValueOrDefault(typeof(T));

    /// <summary>
    /// The type must be exactly the one the table is filed under; asking for a base class of it
    /// finds nothing.
    /// </summary>
    public T? GetFactoryItem<T>(int index) where T : ovFactoryItemBase =>
        mapFactories.TryGetValue(typeof(T), out var table) ? (T?)table.GetItem(index) : null;

    // A copy that belongs to the caller.
    public T? GetFactoryCopiedItem<T>(int index) where T : ovFactoryItemBase =>
        mapFactories.TryGetValue(typeof(T), out var table) ? (T?)table.MakeClone(index) : null;

    /// <summary>
    /// Adds to what the caller's list already holds and does not clear it.
    /// </summary>
    public void GetFactoryItems<T>(List<T> list) where T : ovFactoryItemBase
    {
        if (!mapFactories.TryGetValue(typeof(T), out var table)) return;
        foreach (var item in table.listItems) list.Add((T)item);
    }

    public int GetFactoryItemCount<T>() where T : ovFactoryItemBase =>
        mapFactories.TryGetValue(typeof(T), out var table) ? table.listItems.Count : 0;

    /// <summary>
    /// Null means that there is no table, an empty array that it has no records. The names keep the
    /// order of listItems, so a position here is also one in that list.
    /// </summary>
    public string[]? GetFactoryItemStrings<T>() where T : ovFactoryItemBase =>
        mapFactories.TryGetValue(typeof(T), out var table) ? [.. table.listItems.ConvertAll(item => item.strRepresentName)] : null;

    /// <summary>
    /// The uid's factoryID picks the table and its itemID the record in it.
    /// </summary>
    public ovFactoryItemBase? GetNetPackageItem(NetPackageUIDType? uid) =>
        uid != null && mapNetPackageFactory.TryGetValue(uid.factoryID, out var table) ? table.GetItem(uid.itemID) : null;
}
