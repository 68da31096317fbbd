namespace Game;

// The table of items, found by their codes as well.
public sealed class ovItemInfoFactory : ovFactory<ovItemInfo>
{
    readonly Dictionary<string, ovItemInfo> itemcodedmap = [];

    public override void BuildItemDictionary()
    {
        base.BuildItemDictionary();
        itemcodedmap.Clear();
        foreach (var item in listItems)
            if (item is ovItemInfo info) itemcodedmap.TryAdd(info.itemcode, info);
    }

    public ovItemInfo? GetItemInfo(string itemcode) => itemcodedmap.GetValueOrDefault(itemcode);
}
