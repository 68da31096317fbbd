namespace Game;

// A map.
[Stored]
public sealed class ovBattleInfo : ovFactoryItemBase
{
    public string strBattleName = "";
    public string strImageName = "";
    public string strSceneName = "";
    public bool conflictBetweenCharacter;                   // characters walk around each other
    public string[] loadingImageName = [];
}
