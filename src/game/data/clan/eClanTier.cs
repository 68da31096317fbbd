/*
 * Numbers the clan tiers upwards, in the order of GLOBAL.CLAN's TIER_SCORE constants.
 */
namespace Game;

public enum eClanTier
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,
    Platinum = 3,
    Diamond = 4,
    Master = 5,
    Count = 6,
}
