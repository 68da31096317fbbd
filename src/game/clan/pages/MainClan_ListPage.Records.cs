/*
 * Holds the list of clans and empties it on reset.
 */
namespace Game;

public partial class MainClan_ListPage
{
    public static readonly List<ClanInfo> clanList = [];
    static readonly bool resetRecords = Statics.OnReset(clanList.Clear);
}
