namespace Game;

// The maps that a dispatch may go to, in the order of their table; one at most is chosen.
public sealed class stSendTroopMapList
{
    public readonly List<stSendTroopMapData> list = [];

    public stSendTroopMapList()
    {
        var table = Tables.GetFactoryItems<ovSendTroopInfo>();
        if (table == null) return;
        foreach (var map in table) list.Add(new() { MapID = map.iFactoryIndex });
    }

    // Chooses an entry, or lets it go when it was the chosen one. True when it is chosen now.
    public bool Flip(int index)
    {
        if ((uint)index >= (uint)list.Count) return false;
        bool chosen = !list[index].isSelect;
        ClearSelection();
        return list[index].isSelect = chosen;
    }

    public void ClearSelection()
    {
        foreach (var entry in list) entry.isSelect = false;
    }
}
