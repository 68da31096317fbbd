/*
 * Tells other clan members about changes through the lobby server, and applies the changes that
 * are reported back to the local clan data. OnRecv_WY_CLAN_UPDATE_NOTICE reads the fields common
 * to the notices, then picks a handler by type, by whether the player himself is meant and by
 * whether the clan is his. The handlers work on ClanUtil.myClan and ClanUtil.myMemberOnlineList,
 * and many also post a system message or redraw the clan page. OnRecv_WY_CLAN_ONLINE_LIST_ACK
 * fills the online list anew; the single notices keep it current after that.
 */
using static Game.CLAN_UPDATE_TYPE;

namespace Game;

// What happens in clans. The change itself is made on the web server; these messages tell the other members.
public static partial class NetUtil
{
    public static void OnSend_WY_CLAN_UPDATE_REQ(long target_usn, string target_nickname, CLAN_UPDATE_TYPE type, eClanJoinType clanJoinType)
    {
        // The message carries the clan's number, name and mark, so without a clan there is nothing
        // to send.
        if (!ClanUtil.HasClan()) return;
        var clan = ClanUtil.myClan;
        Send(WYUSER_LOBBYSERVER_PROTOCOL.WY_CLAN_UPDATE_REQ, target_usn, target_nickname, (byte)type,
            clan.clid, clan.clanName, clan.clanMarkInfo.ConvertToString(), (byte)clanJoinType);
    }

    static void OnRecv_WY_CLAN_UPDATE_NOTICE(Packet packet)
    {
        // These six fields come in this order for every type and must be read before the choice; a
        // join has one more byte, read in its own case.
        packet.Read(out long usn);
        packet.Read(out string nickname);
        packet.Read(out byte type);
        packet.Read(out uint clan);
        packet.Read(out string clanName);
        packet.Read(out string clanMark);
        bool isMe = usn == Me.USN, isMine = ClanUtil.IsMyClan(clan);
        var what = (CLAN_UPDATE_TYPE)type;
        // The order of the cases matters: those for the player himself stand before the plain ones
        // for the same type. What fits no case is dropped without a word, such as the player's own
        // log-in.
        switch (what)
        {
            case CUT_JOIN:
                packet.Read(out byte joinType);
                OnRecv_WY_CLAN_UPDATE_NOTICE_Join(isMe, usn, nickname, clanName, (eClanJoinType)joinType);
                break;
            case CUT_LEAVE when isMe: ClanUtil.ClearChattingMessage(); break;
            case CUT_LEAVE: OnRecv_WY_CLAN_UPDATE_NOTICE_Leave(usn, nickname, CUT_LEAVE); break;
            case CUT_KICK when isMe: OnRecv_WY_CLAN_UPDATE_NOTICE_Kick(clanName); break;
            case CUT_KICK: OnRecv_WY_CLAN_UPDATE_NOTICE_Leave(usn, nickname, CUT_KICK); break;
            case CUT_MASTER_CHANGED when isMine: OnRecv_WY_CLAN_UPDATE_NOTICE_MasterChanged(nickname); break;
            // The range takes in all three posts only while their values stand next to each other
            // in the enum.
            case >= CUT_ADMIN1_CHANGED and <= CUT_ADMIN3_CHANGED when isMine:
                OnRecv_WY_CLAN_UPDATE_NOTICE_AdminChanged(what, nickname);
                break;
            case CUT_LOGIN when isMine && !isMe: OnRecv_WY_CLAN_UPDATE_NOTICE_Login(usn, nickname); break;
            case CUT_LOGOUT when isMine && !isMe: OnRecv_WY_CLAN_UPDATE_NOTICE_Logout(usn, nickname); break;
            case CUT_UNKNOWN when isMine && !isMe: ReadClanAnew(); break;
            case CUT_CREATE: OnRecv_WY_CLAN_UPDATE_NOTICE_Create(clanName); break;
            case CUT_CLANMARK_CHANGED when isMine: OnRecv_WY_CLAN_UPDATE_NOTICE_ClanMarkChanged(clanMark); break;
        }
    }

    // The notice, the activity or the terms have changed. Who opens the page reads them anyway.
    static void ReadClanAnew()
    {
        var page = MainClan.instance;
        if (page != null && page.Object.Active) page.Run(Protocols.GetMyClanInfo(static _ => ShowClan()));
    }

    static void OnRecv_WY_CLAN_UPDATE_NOTICE_MasterChanged(string nickname)
    {
        ClanUtil.SystemMessage(CUT_MASTER_CHANGED, nickname);
        ClanUtil.myClan.SetMaster(nickname);
        ShowClan();
    }

    static void OnRecv_WY_CLAN_UPDATE_NOTICE_Login(long usn, string nickname)
    {
        Say(9100, nickname);
        // TryAdd leaves an entry that is already there, so a member reported twice does no harm.
        ClanUtil.myMemberOnlineList.TryAdd(usn, true);
    }

    static void OnRecv_WY_CLAN_UPDATE_NOTICE_Logout(long usn, string nickname)
    {
        Say(9101, nickname);
        ClanUtil.myMemberOnlineList.Remove(usn);
    }

    static void OnRecv_WY_CLAN_UPDATE_NOTICE_Create(string clanName)
    {
        ClanUtil.ClearChattingMessage();
        ClanUtil.SystemMessage(CUT_UNKNOWN, Text(330) + Text(331, clanName));
    }

    /// <summary>
    /// The new mark arrives as text and is read into the existing mark object before the page is
    /// redrawn from it.
    /// </summary>
    static void OnRecv_WY_CLAN_UPDATE_NOTICE_ClanMarkChanged(string clanMark)
    {
        ClanUtil.myClan.clanMarkInfo.ConvertToValue(clanMark);
        ClanUtil.SystemMessage(CUT_UNKNOWN, Text(9102));
        ShowClan();
    }

    static void Say(int text, string nickname) => ClanUtil.SystemMessage(CUT_UNKNOWN, Text(text, nickname));

    static void ShowClan()
    {
        var page = MainClan.instance;
        if (page != null) page.RefreshUI_Simple();
    }

    static void ShowClanMessage(int text, string clanName) => UIUtil.ShowMessage(Text(text, Coloured(clanName)));

    static void OnRecv_WY_CLAN_UPDATE_NOTICE_Join(bool isMe, long usn, string nickname, string clanName, eClanJoinType joinType)
    {
        // For the player himself the old chat goes and the clan's name is shown; the open clan
        // page moves on only if he was let in by approval. For somebody else the member count and
        // the online list grow instead.
        if (isMe)
        {
            ClanUtil.ClearChattingMessage();
            ShowClanMessage(9057, clanName);
            var page = MainClan.instance;
            if (joinType == eClanJoinType.Approval && page != null && page.Object.Active) page.OnJoinClan(false);
        }
        else
        {
            ClanUtil.myMemberOnlineList.TryAdd(usn, true);
            ClanUtil.myClan.IncreaseMemberCount();
            ShowClan();
        }
        ClanUtil.SystemMessage(CUT_JOIN, nickname);
    }

    /// <summary>
    /// Serves for leaving and for being sent away; the two differ only in the system message. The
    /// player himself never comes here, because the cases for him stand first in the switch.
    /// </summary>
    static void OnRecv_WY_CLAN_UPDATE_NOTICE_Leave(long usn, string nickname, CLAN_UPDATE_TYPE how)
    {
        ClanUtil.SystemMessage(how, nickname);
        // Frees the post the member may have held, so that no admin name is left pointing at
        // someone who has gone.
        ClanUtil.myClan.ClearAdmin(nickname);
        ClanUtil.myClan.DecreaseMemberCount();
        ClanUtil.myMemberOnlineList.Remove(usn);
        ShowClan();
        var members = PopClan_MemberInfo.instance;
        if (members != null) members.RemoveMemberInfo(usn);
    }

    // The player himself is sent away.
    static void OnRecv_WY_CLAN_UPDATE_NOTICE_Kick(string clanName)
    {
        ClanUtil.ClearChattingMessage();
        ClanUtil.myClan.Init();         // before the lobby's first page looks for the clan's reminders
        ClanUtil.myMemberOnlineList.Clear();
        var page = MainClan.instance;
        // An open clan page is closed; otherwise the lobby's first page, if there is one, has its
        // mark updated here.
        if (page != null && page.Object.Active) page.OnClick_Close();
        else if (MainLobby.instance != null) MainLobby.instance.UpdateNewMark();
        // The name comes from the packet, since the local clan has been set back by now.
        ShowClanMessage(9099, clanName);
    }

    static void OnRecv_WY_CLAN_UPDATE_NOTICE_AdminChanged(CLAN_UPDATE_TYPE post, string nickname)
    {
        var clan = ClanUtil.myClan;
        ClanUtil.SystemMessage(post, nickname);
        // First takes the member out of his old post: someone who goes from the first to the
        // second would otherwise hold both.
        clan.ClearAdmin(nickname);
        if (post == CUT_ADMIN1_CHANGED) clan.admin1Name = nickname;
        else if (post == CUT_ADMIN2_CHANGED) clan.admin2Name = nickname;
        else clan.admin3Name = nickname;
    }

    static void OnRecv_WY_CLAN_ONLINE_LIST_ACK(Packet packet)
    {
        packet.Read(out uint clan);
        // Leaves before the list is cleared, so an answer about another clan does not wipe the
        // present entries.
        if (ClanUtil.HasClan() && !ClanUtil.IsMyClan(clan)) return;      // who has just been taken in has not read his clan yet
        ClanUtil.myMemberOnlineList.Clear();
        packet.Read(out byte count);
        // Ends at the count or at the end of the packet, whichever comes first: a count of 10 with
        // four numbers behind it gives four entries.
        for (int i = 0; i < count && packet.IsRemainData(); i++)
        {
            packet.Read(out long usn);
            // The player himself is left out, so this answer fills the list with the other members
            // only.
            if (usn != Me.USN) ClanUtil.myMemberOnlineList.TryAdd(usn, true);
        }
    }
}
