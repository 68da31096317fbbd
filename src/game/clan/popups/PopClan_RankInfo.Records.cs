/*
 * Keeps the ranked clans in a shared list, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_RankInfo
{
    public static readonly List<ClanInfo> clanRankingList = [];
    static readonly bool resetRecords = Statics.OnReset(clanRankingList.Clear);
}
