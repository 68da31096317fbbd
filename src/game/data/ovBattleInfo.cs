/*
 * Describes one map by its name, picture, scene and loading images; ovBattleInfoFactory can list
 * maps by a range of keys.
 */
namespace Game;

// A map.
[Stored]
public sealed class ovBattleInfo : ovFactoryItemBase
{
    public string strBattleName = "";
    [Refer(typeof(SpriteArt))] public string strImageName = "";
    public string strSceneName = "";
    public bool conflictBetweenCharacter;                   // characters walk around each other
    [Refer(typeof(SpriteArt))] public string[] loadingImageName = [];
}
