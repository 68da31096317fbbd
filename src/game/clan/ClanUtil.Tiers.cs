/*
 * Derives a clan's tier, with its icon, name, colour and next threshold, from one table of
 * starting scores. The other methods go through GetTierGrade, so the table alone sets the limits.
 */
using static Game.GLOBAL.CLAN;

namespace Game;

// A clan's tier comes from its points of the season.
public static partial class ClanUtil
{
    /// <summary>
    /// Must stay in ascending order and in step with eClanTier, because a row's index is used as
    /// the tier's value.
    /// </summary>
    static readonly (uint From, Color Color)[] tiers =
    [
        (TIER_SCORE_BRONZE, new(.8f, .5f, .2f)), (TIER_SCORE_SILVER, new(.75f, .75f, .75f)), (TIER_SCORE_GOLD, new(1, .84f, 0)),
        (TIER_SCORE_PLATINUM, new(.75f, .94f, .45f)), (TIER_SCORE_DIAMOND, new(.35f, .69f, 1)), (TIER_SCORE_MASTER, new(1, .5f, 0)),
    ];

    /// <summary>
    /// Points between silver and gold match rows 0 and 1; the last match wins, giving 1.
    /// </summary>
    public static eClanTier GetTierGrade(uint aidPoint) => (eClanTier)Array.FindLastIndex(tiers, tier => aidPoint >= tier.From);
    public static string GetTierMark(uint aidPoint) => UIUtil.GetTierIconString((eRankTier)GetTierGrade(aidPoint));
    public static string GetClanTierString(uint aidPoint) => Text(9160 + (int)GetTierGrade(aidPoint));
    public static Color GetTierColor(uint aidPoint) => tiers[(int)GetTierGrade(aidPoint)].Color;

    // 0 above the last tier.
    public static uint GetNextTierScore(uint aidPoint) =>
        (int)GetTierGrade(aidPoint) + 1 is var next && next < tiers.Length ? tiers[next].From : 0;
}
