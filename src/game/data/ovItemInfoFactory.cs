/*
 * Adds a second index to the item table, from item code to record, which BuildItemDictionary must
 * fill before GetItemInfo can find anything.
 */
namespace Game;

// The table of items, found by their codes as well.
[FactoryMenu("Item info", 70000)]
public sealed class ovItemInfoFactory() : ovFactory<ovItemInfo>("Item info factory")
{
    readonly Dictionary<string, ovItemInfo> itemcodedmap = [];

    public override void BuildItemDictionary()
    {
        base.BuildItemDictionary();
        // Emptied first, so that a rebuild drops codes which have left the list.
        itemcodedmap.Clear();
        // If two records share a code, TryAdd keeps the earlier one.
        foreach (var item in listItems)
            if (item is ovItemInfo info) itemcodedmap.TryAdd(info.itemcode, info);
    }

    /// <summary>
    /// An unknown code gives null.
    /// </summary>
    public ovItemInfo? GetItemInfo(string itemcode) => itemcodedmap.GetValueOrDefault(itemcode);
}
