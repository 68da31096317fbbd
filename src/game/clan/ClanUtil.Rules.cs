/*
 * Answers the questions screens ask about clan rules and turns clan values into display text. Most
 * methods are pure lookups from a number to a text id. The two checks return an empty string when
 * the input is acceptable and the refusal text otherwise, so a caller can show the result as it
 * is.
 */
using System.Globalization;

namespace Game;

// The rules of clans, and how they are told.
public static partial class ClanUtil
{
    /// <summary>
    /// The rank limit is inclusive, and a closed clan refuses every rank. Approval and free entry
    /// both pass here.
    /// </summary>
    public static bool CheckEnableJoin(int joinRank, int joinType) =>
        UIUtil.GetCurrRankIndex(Me.Level) >= joinRank && joinType != (int)eClanJoinType.Closed;

    public static string GetJoinTypeString(int joinType) =>
        Text((eClanJoinType)joinType switch { eClanJoinType.Approval => 349, eClanJoinType.Free => 348, _ => 347 });
    /// <summary>
    /// Rank 7 gives text 5017; an index outside 0 to 19 gets the text of rank 0.
    /// </summary>
    public static string GetJoinRankNameString(int rankIndex) => Text(rankIndex is >= 0 and < 20 ? 5010 + rankIndex : 5010);

    public static string GetPositionString(int positionGrade) => Text((eClanPosition)positionGrade switch
    {
        eClanPosition.Member => 340,
        eClanPosition.Admin => 339,
        eClanPosition.Master => 335,
        eClanPosition.Admin1 => 336,
        eClanPosition.Admin2 => 337,
        _ => 338,
    });

    public static string GetMemberCountString(int count) => $"{count}/{GLOBAL.CLAN.MAX_MEMBER_COUNT}";
    /// <summary>
    /// The invariant culture keeps digits and calendar the same whatever the device's language.
    /// </summary>
    public static string GetDateString(DateTime date) => date.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);
    public static string Highlight(string name) => UIUtil.BBColor(name, GLOBAL.UI.BB_HIGHLIGHT);

    // What is wrong with a name; empty when it can be used.
    public static string VerifyClanName(string name)
    {
        // The first failing test decides the text, and the null check must come first because the
        // later tests read the name.
        if (string.IsNullOrEmpty(name)) return Text(5004);
        // The free arm is tested first; past it, counts 3, 4 and 5 cost 10, 20 and 40, and any
        // other count costs 60.
        if (!NameRule.HasGoodLength(name)) return Text(5005);
        if (ProhibitWordFilter.IsContainProhibitWord(name, ProhibitWordFilter.EFilterType.Nick)) return Text(5006);
        return UIUtil.IsPossibleNick(name) ? "" : Text(139);
    }

    // The same for what the clan tells about itself.
    public static string CheckMessageString(string message)
    {
        if (!UIUtil.IsPossibleClanText(message)) return Text(5062);
        return ProhibitWordFilter.IsContainProhibitWord(message, ProhibitWordFilter.EFilterType.Nick) ? Text(5063) : "";
    }

    // Clan coins for the next look at new offers.
    public static int GetShopRefreshCost(int refreshCount) =>
        refreshCount switch { < GLOBAL.CLAN.MAX_CLANSHOP_REFRESH_FREE_COUNT => 0, 3 => 10, 4 => 20, 5 => 40, _ => 60 };
}
