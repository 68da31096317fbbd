/*
 * Keeps the board's notices in a shared list, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_Noticeboard_Sub1Page
{
    public static readonly List<ClanBoard_Notice> noticeList = [];
    static readonly bool resetRecords = Statics.OnReset(noticeList.Clear);
}
