/*
 * Sets the lowest score of each player tier: from Silver on, a tier is 500 points wide, so 2600 is
 * Platinum. Clan tiers have their own scale in GLOBAL.CLAN.
 */
namespace Game;

public static partial class GLOBAL
{
    // The points at which a PvP tier begins.
    public static class USER
    {
        public const int TIER_SCORE_BRONZE = 0;
        public const int TIER_SCORE_SILVER = 1500;
        public const int TIER_SCORE_GOLD = 2000;
        public const int TIER_SCORE_PLATINUM = 2500;
        public const int TIER_SCORE_DIAMOND = 3000;
        public const int TIER_SCORE_MASTER = 3500;
        public const int TIER_SCORE_GRANDMASTER = 4000;
    }
}
