/*
 * Keeps the board's history in a shared list, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_Noticeboard_Sub2Page
{
    public static readonly List<ClanBoard_History> historyList = [];
    static readonly bool resetRecords = Statics.OnReset(historyList.Clear);
}
