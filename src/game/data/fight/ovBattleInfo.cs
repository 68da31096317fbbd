namespace Game;

// A map.
[Stored]
public sealed class ovBattleInfo : ovFactoryItemBase
{
    public string strBattleName = "";
    [Refer(typeof(SpriteArt))] public string strImageName = "";
    public SceneObject? objGameInfoPrefab;
    [Refer(typeof(LevelInfo))] public string strSceneName = "";
    public bool conflictBetweenCharacter;                   // characters walk around each other
    [Refer(typeof(SpriteArt))] public string[] loadingImageName = [];
}

[FactoryMenu("Battle Info", 40000)]
public sealed class ovBattleInfoFactory() : ovFactory<ovBattleInfo>("BattleInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovItemInfoFactory? iteminfoLink;
    public ovQuestInfoFactory? questInfoLink;

    // Adds the maps whose keys lie between the two, both included.
    public void GetCustomList(List<ovBattleInfo> list, int minIndex, int maxIndex)
    {
        foreach (var item in listItems)
            if (item.iFactoryIndex >= minIndex && item.iFactoryIndex <= maxIndex) list.Add((ovBattleInfo)item);
    }
}
