/*
 * Turns a level or ranked points into sprite names and texts, and puts them on widgets. The level
 * methods go through GetRankInfo and fall back to 0 or an empty text where a level has no entry.
 * The tier methods rest on GetCurrRankTier, so icon and name agree for the same points and place.
 * GetCurrRankTierAuto chooses between these two ways for one set of widgets. SetClanMarkIcon
 * stands apart: it decodes a clan's emblem onto two sprites.
 */
namespace Game;

// Ranks go by a player's level, tiers by his points in ranked matches.
public static partial class UIUtil
{
    const int LastRankerPlace = 50;
    const int TierText = 9160;

    public static ovRankInfo? GetRankInfo(int level) => GameFactory.Find<ovRankInfo>(level);
    public static int GetCurrRankIndex(int level) => GetRankInfo(level) is var rank && rank != null ? rank.rankIndex : 0;
    public static int GetCurrSubRankIndex(int level) => GetRankInfo(level) is var rank && rank != null ? rank.isubIndex : 0;
    public static string GetCurrRankName(int level) => GetRankInfo(level) is var rank && rank != null ? rank.strRepresentName : "";
    /// <summary>
    /// The index gets at least two digits: 7 with an empty type gives Rank_07, and a level without
    /// an entry gives Rank_00.
    /// </summary>
    public static string GetCurrRankIcon(int level, string type) => $"Rank_{type}{GetCurrRankIndex(level):00}";
    public static string GetCurrSubRankIcon(int level) => $"Rank_C_{GetCurrSubRankIndex(level):00}";

    /// <summary>
    /// A place from 1 to 50 wins whatever the points are; 0 or less is no such place and leaves it
    /// to the points. The first bound reached decides, so the bounds have to stand from highest to
    /// lowest.
    /// </summary>
    public static eRankTier GetCurrRankTier(int elo_point, int elo_ranking) =>
        elo_ranking is >= 1 and <= LastRankerPlace ? eRankTier.Ranker : elo_point switch
    {
        >= GLOBAL.USER.TIER_SCORE_GRANDMASTER => eRankTier.GrandMaster,
        >= GLOBAL.USER.TIER_SCORE_MASTER => eRankTier.Master,
        >= GLOBAL.USER.TIER_SCORE_DIAMOND => eRankTier.Diamond,
        >= GLOBAL.USER.TIER_SCORE_PLATINUM => eRankTier.Platinum,
        >= GLOBAL.USER.TIER_SCORE_GOLD => eRankTier.Gold,
        >= GLOBAL.USER.TIER_SCORE_SILVER => eRankTier.Silver,
        _ => eRankTier.Bronze,
    };

    public static string GetTierIconString(eRankTier tier) => "Icon_Clan_Tier0" + ((int)tier + 1);
    public static string GetCurrRankTierIcon(int elo_point, int elo_ranking) => GetTierIconString(GetCurrRankTier(elo_point, elo_ranking));
    /// <summary>
    /// The tier's value is added to the first id, so the texts have to lie in the order of the
    /// enum.
    /// </summary>
    public static string GetRankTierString(eRankTier tier) =>
        tier is >= eRankTier.Bronze and <= eRankTier.Ranker ? Text(TierText + (int)tier) : "";
    public static string GetCurrRankTierName(int elo_point, int elo_ranking) => GetRankTierString(GetCurrRankTier(elo_point, elo_ranking));

    // Fills the widgets that are there: with the tier for a ranked match, else with the rank. Blind hides the number.
    public static void GetCurrRankTierAuto(bool bRankMatch, int level, int exp, int elo_point, int elo_ranking,
        Sprite? mainIcon, Sprite? subIcon, Label? rank_tier_text, Label? exp_point_text, Label? exp_point, bool bShowBlind)
    {
        if (mainIcon != null) mainIcon.SpriteName = bRankMatch ? GetCurrRankTierIcon(elo_point, elo_ranking) : GetCurrRankIcon(level, "");
        if (subIcon != null) subIcon.SpriteName = bRankMatch ? "button_top01" : GetCurrSubRankIcon(level);
        if (rank_tier_text != null) rank_tier_text.Text = bRankMatch ? GetCurrRankTierName(elo_point, elo_ranking) : GetCurrRankName(level);
        // Blind is asked first and writes a zero for points and experience alike; icons and names
        // still show.
        if (exp_point != null) exp_point.Text = (bShowBlind ? 0 : bRankMatch ? elo_point : exp).Written();
        if (exp_point_text != null) exp_point_text.Text = Text(bRankMatch ? 9171 : 240);
    }

    public static void ShowRank(int level, Sprite icon, Sprite subIcon, Label name) =>
        (icon.SpriteName, subIcon.SpriteName, name.Text) = (GetCurrRankIcon(level, ""), GetCurrSubRankIcon(level), GetCurrRankName(level));

    // A clan's emblem, on two sprites that lie on each other.
    public static void SetClanMarkIcon(string clanMark, Sprite mark1, Sprite mark2)
    {
        var emblem = new ClanMarkInfo();
        emblem.ConvertToValue(clanMark);
        Show(mark1, eClanMarkType.Mark1, eClanMarkType.Mark1_Color);
        Show(mark2, eClanMarkType.Mark2, eClanMarkType.Mark2_Color);
        // A ground in the colour of its sign, as every new emblem has it, runs into the dark: so the sign stands out.
        mark1.Foot = AreAlike(mark1.Color, mark2.Color) ? Theme.Slate : Color.Clear;

        // Adds up the differences in red, green and blue, without alpha: .1 in each makes .3,
        // which is alike; .2 in each makes .6, which is not.
        static bool AreAlike(Color a, Color b) => MathF.Abs(a.R - b.R) + MathF.Abs(a.G - b.G) + MathF.Abs(a.B - b.B) < .4f;

        void Show(Sprite sprite, eClanMarkType shape, eClanMarkType color)
        {
            sprite.SpriteName = ClanUtil.GetMarkSprite(shape, emblem[shape]);
            sprite.Color = ClanUtil.GetMarkColor(shape, emblem[color]);
        }
    }
}
