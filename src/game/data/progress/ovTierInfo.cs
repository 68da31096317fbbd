namespace Game;

// A league of ranked matches.
[Stored]
public sealed class ovTierInfo : ovFactoryItemBase
{
    public eRankTier eTier;
    [Refer(typeof(SpriteArt))] public string strTierIcon = "";
    public int iTierPT;                         // the points that it takes
    public int iRanking;                        // the place that it takes
    public int iResetPoint;                     // the points after a season
}

[FactoryMenu("Tier Info", 200005)]
public sealed class ovTierInfoFactory() : ovFactory<ovTierInfo>("TierInfoFactory");
