/*
 * Holds the cost of each upgrade as up to three materials with counts, plus gold, jewels and cash.
 * The factory indexes the rows three ways: by kind, by kind and part, and by kind, part and level.
 * BuildItemDictionary fills all three from the same list, and the lookups reduce a full item code
 * to its first two letters before they search. Until it has run, lookups find nothing.
 */
namespace Game;

// What it costs to raise an item by a level.
[Stored]
public sealed class ovItemUpgradeTable : ovFactoryItemBase
{
    public string itemcode = "";                // the first two letters of the codes that it is for
    public string part_type = "";
    public int item_level;
    [Refer(typeof(ovItemInfo))] public string e_itemcode_01 = "";
    public int e_count_01;
    [Refer(typeof(ovItemInfo))] public string e_itemcode_02 = "";
    public int e_count_02;
    [Refer(typeof(ovItemInfo))] public string e_itemcode_03 = "";
    public int e_count_03;
    public int gold, jewel, cash;
}

// The costs of all upgrades, found by kind of item, part and level.
[FactoryMenu("Item Upgrade Table", 8000)]
public sealed class ovItemUpgradeTableFactory() : ovFactory<ovItemUpgradeTable>("Item upgrade factory")
{
    readonly Dictionary<string, List<ovItemUpgradeTable>> items_itemcoded = [];
    readonly Dictionary<(string Type, string Part), List<ovItemUpgradeTable>> items_parted = [];
    /// <summary>
    /// One row per key, where the two indexes above keep a list.
    /// </summary>
    readonly Dictionary<(string Type, string Part, int Level), ovItemUpgradeTable> items_parted_leveled = [];

    public override void BuildItemDictionary()
    {
        base.BuildItemDictionary();
        // All three are emptied together, so that a rebuild neither keeps old rows nor leaves the
        // indexes out of step.
        items_itemcoded.Clear();
        items_parted.Clear();
        items_parted_leveled.Clear();
        foreach (var item in listItems)
        {
            var row = (ovItemUpgradeTable)item;
            // The row's code is used as it stands, while lookups cut theirs to two letters; a row
            // with a longer code would not be found.
            Add(items_itemcoded, row.itemcode, row);
            Add(items_parted, (row.itemcode, row.part_type), row);
            // When two rows share kind, part and level, the first in the list wins here, though
            // both appear in the lists above.
            items_parted_leveled.TryAdd((row.itemcode, row.part_type, row.item_level), row);
        }
    }

    /// <summary>
    /// Returns a new array, empty for an unknown kind. Callers may reorder it without harm to the
    /// index, but the rows in it are the shared records.
    /// </summary>
    public ovItemUpgradeTable[] getUpgradeTables(string itemcode) => [.. items_itemcoded.GetValueOrDefault(TypeOf(itemcode), [])];
    public ovItemUpgradeTable[] getUpgradeTables(string itemcode, string parttype) =>
        [.. items_parted.GetValueOrDefault((TypeOf(itemcode), parttype), [])];
    /// <summary>
    /// Null when no row fits, which a caller must tell apart from a row whose costs are 0.
    /// </summary>
    public ovItemUpgradeTable? getUpgradeTable(string itemcode, string parttype, int level) =>
        items_parted_leveled.GetValueOrDefault((TypeOf(itemcode), parttype, level));

    /// <summary>
    /// "AR105" becomes "AR"; a code of two letters or fewer is used whole, so a bare kind works as
    /// well.
    /// </summary>
    static string TypeOf(string itemcode) => itemcode.Length > 2 ? itemcode[..2] : itemcode;

    static void Add<K>(Dictionary<K, List<ovItemUpgradeTable>> index, K key, ovItemUpgradeTable row) where K : notnull
    {
        if (!index.TryGetValue(key, out var rows)) index[key] = rows = [];
        // Keeps a row that stands twice in the list from being returned twice.
        if (!rows.Contains(row)) rows.Add(row);
    }
}
