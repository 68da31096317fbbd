namespace Game;

// A place to which soldiers are sent for a while; the key is its number.
[Stored]
public sealed class ovSendTroopInfo : ovFactoryItemBase
{
    public string strMapName = "";
    [Refer(typeof(TextId))] public int iMapNameLanguageTable;
    [Refer(typeof(TextId))] public int iDescriptionLanguageTable;
    [Refer(typeof(SpriteArt))] public string strMapImage = "";
    public int iTimeCost;                       // minutes
    public int iCharacterExp, iGunExp;
    [Refer(typeof(ovItemInfo))] public int iAddReward;
    public int iAddReward_count;
}

[FactoryMenu("SendTroop Info", 140000)]
public sealed class ovSendTroopFactory() : ovFactory<ovSendTroopInfo>("SendTroopMapFactory");
