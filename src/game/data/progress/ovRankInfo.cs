namespace Game;

// A rank in matches between players; the key is the level.
[Stored]
public sealed class ovRankInfo : ovFactoryItemBase
{
    public int rankIndex, isubIndex;
    public string strNextRepresentName = "";
    public int resetRankIndex, resetDecreaseELO;
    public int topLeaguePercentage;
}

[FactoryMenu("RankInfo Factory", 900000)]
public sealed class ovRankInfoFactory() : ovFactory<ovRankInfo>("RankInfoFactory");
