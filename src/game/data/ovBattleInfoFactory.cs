namespace Game;

public sealed class ovBattleInfoFactory : ovFactory<ovBattleInfo>
{
    // Adds the maps whose keys lie between the two, both included.
    public void GetCustomList(List<ovBattleInfo> list, int minIndex, int maxIndex)
    {
        foreach (var item in listItems)
            if (item.iFactoryIndex >= minIndex && item.iFactoryIndex <= maxIndex) list.Add((ovBattleInfo)item);
    }
}
