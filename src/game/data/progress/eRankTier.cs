/*
 * Numbers the leagues that ovTierInfo.eTier stores; Count is their number, not a league.
 */
namespace Game;

public enum eRankTier
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Platinum = 3,
    Diamond = 4,
    Master = 5,
    GrandMaster = 6,
    Ranker = 7,
    Count = 8,
}
