/*
 * Keeps the member list that MainClan_Page also reads, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_MemberInfo
{
    public static readonly List<ClanMemberInfo> clanMemberList = [];
    static readonly bool resetRecords = Statics.OnReset(clanMemberList.Clear);
}
