/*
 * Requests about joining, founding and leaving a clan, its members and their posts. Some methods
 * check the player's role first and answer through Refuse without sending a packet; expulsions and
 * appointments leave that check to their caller. Lists are read in two passes: the first fills the
 * static list of a page, the second adds details to the rows already there.
 */
using static Game.eProtocol;

namespace Game;

// Who belongs to a clan, and in which role. What only the master or the admins may do is refused here already.
public sealed partial class WebProtocols
{
    /// <summary>
    /// False without a valid clan, so a stale role cannot count.
    /// </summary>
    static bool IsMaster => Clan.IsValid() && Clan.IsClanMaster();
    static bool IsMasterOrAdmin => Clan.IsValid() && (Clan.IsClanMaster() || Clan.IsClanAdmin());

    public Steps ClanJoinReq(uint clid, OnProtocolComplete onComplete) => Packet(new(PROTOCOL_CLAN_JOIN_REQ) { Me.USN, clid }, onComplete);
    public Steps ClanJoinCancel(uint clid, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_JOIN_CANCEL) { Me.USN, clid }, onComplete);

    /// <summary>
    /// The new clan's id goes straight into the player's own record, where later requests take it
    /// from.
    /// </summary>
    public Steps GetClanCreation(string clanName, string markInfo, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_CREATION) { Me.USN, ParamList.Typed(clanName), markInfo },
            onComplete, reply => Clan.clid = reply.GetValue<uint>("clanid", 0));

    // What the new clan has cost.
    public Steps GetClanCreationOK(OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_USERINFO) { Me.USN, Data.iSeason_number }, onComplete, Me.SetUserData_Simple);

    public Steps GetClanMemberList(uint clid, OnProtocolComplete onComplete) =>
        List(new(PROTOCOL_CLAN_MEMBER_LIST) { clid }, PopClan_MemberInfo.clanMemberList,
            onComplete, Into(PopClan_MemberInfo.clanMemberList));

    /// <summary>
    /// Adds to the rows that GetClanMemberList has read, so it must run after it.
    /// </summary>
    public Steps GetClanMemberListEx(OnProtocolComplete onComplete) => AddToMembers(PopClan_MemberInfo.clanMemberList, onComplete);

    // Both, which a list of members needs.
    public Steps ReadClanMembers(uint clid, OnProtocolComplete onComplete)
    {
        // The order matters, since the second request completes the rows of the first. The first
        // result is dropped here; onComplete hears only of the second.
        yield return Wait.For(GetClanMemberList(clid, _ => { }));
        yield return Wait.For(GetClanMemberListEx(onComplete));
    }

    /// <summary>
    /// A refusal comes before List is reached, so joinReqList then keeps its old rows.
    /// </summary>
    public Steps GetClanJoinlistReq(OnProtocolComplete onComplete) => !IsMasterOrAdmin ? Refuse(onComplete)
        : List(new(PROTOCOL_CLAN_JOINLIST_REQ) { Clan.clid }, PopClan_Noticeboard_Sub3Page.joinReqList, onComplete,
            Into(PopClan_Noticeboard_Sub3Page.joinReqList, GLOBAL.CLAN.MAX_JOIN_REQ_LIST_COUNT));

    public Steps GetClanJoinlistReqEx(OnProtocolComplete onComplete) => AddToMembers(PopClan_Noticeboard_Sub3Page.joinReqList, onComplete);

    /// <summary>
    /// Rows are matched by usn. SetDataEx gets the reply and a row index and changes the member in
    /// place.
    /// </summary>
    Steps AddToMembers(List<ClanMemberInfo> members, OnProtocolComplete onComplete) =>
        AddTo(PROTOCOL_CLAN_MEMBER_LIST_EX, members, member => member.usn, (member, reply, i) => member.SetDataEx(reply, i), onComplete);

    /// <summary>
    /// Accepting and refusing differ only in the protocol number; the parameters are the same.
    /// </summary>
    public Steps GetClanJoinYesNo(long target_usn, bool bYes, OnProtocolComplete onComplete) => !IsMasterOrAdmin ? Refuse(onComplete)
        : Packet(new(bYes ? PROTOCOL_CLAN_JOIN_YES : PROTOCOL_CLAN_JOIN_NO) { Clan.clid, Me.USN, target_usn }, onComplete);

    public Steps GetClanBreakOut(OnProtocolComplete onComplete) =>
        !IsMaster ? Refuse(onComplete) : Packet(new(PROTOCOL_CLAN_BREAKOUT) { Clan.clid, Me.USN }, onComplete);

    /// <summary>
    /// The master cannot leave. For him there is GetClanBreakOut, which in turn is refused to the
    /// others.
    /// </summary>
    public Steps GetClanLeave(OnProtocolComplete onComplete) =>
        !Clan.IsValid() || IsMaster ? Refuse(onComplete) : Packet(new(PROTOCOL_CLAN_LEAVE) { Clan.clid, Me.USN }, onComplete);

    /// <summary>
    /// No role is checked here or in the two appointments below. PopClan_MemberManagement does so
    /// with StillAllows just before it starts them.
    /// </summary>
    public Steps GetClanMemberKick(long target_usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_KICK) { Clan.clid, Me.USN, target_usn }, onComplete);

    // This one names the other player first.
    public Steps GetClanAppointMaster(long target_usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_APPOINT_MASTER) { Clan.clid, target_usn, Me.USN }, onComplete);

    // An account of 0 frees the post.
    public Steps GetClanAppointAdmin(long target_usn, int adminIndex, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_CLAN_APPOINT_ADMIN) { Clan.clid, Me.USN, target_usn, adminIndex }, onComplete);
}
