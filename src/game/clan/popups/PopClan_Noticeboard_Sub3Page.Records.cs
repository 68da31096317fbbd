/*
 * Keeps the members behind join requests in a shared list, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_Noticeboard_Sub3Page
{
    public static readonly List<ClanMemberInfo> joinReqList = [];
    static readonly bool resetRecords = Statics.OnReset(joinReqList.Clear);
}
