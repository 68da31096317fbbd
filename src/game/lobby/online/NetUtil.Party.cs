/*
 * Keeps the client's record of the party in step with the lobby server and sends the player's own
 * wishes there. Most requests leave the record alone; the notices that come back change it and
 * then redraw the lobby, if there is one. After a match or a lost line GoOnAfterLogIn asks for the
 * old party again, and the names in Party.Awaited show who did not return. ENTER_SUCCESS sets the
 * party's data, and each member list replaces the previous one completely.
 */
using System.Linq;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// Parties. The lobby server keeps them; the client's record follows what it says.
public static partial class NetUtil
{
    const byte PartyChat = 3;
    const int LeftText = 9104, OutsideText = 9105;

    static PartyInviteInfo Party => Registry.PartyInviteInfo;

    static bool Send(WYUSER_LOBBYSERVER_PROTOCOL message, params object[] values) => OnSendPacket((ushort)message, values);

    // Messages with a member's record cannot be a plain list of values.
    static void Send(WYUSER_LOBBYSERVER_PROTOCOL message, Action<Packet> write)
    {
        // Without a connection nothing is written or sent, and the caller is not told.
        if (Core.Singleton.Get<GameNet>()?.TCP is not { } line) return;
        // The message is written into the packet that the line hands out, and SendPacket then gets
        // only the message's number. So write must finish first, and must not send anything
        // itself.
        write(line.GetPacketForSend());
        line.SendPacket((ushort)message);
    }

    static void WriteMe(Packet packet, byte ready)
    {
        var me = Util.GetMyPartyMemberInfo();
        // The mark is set just before writing, so that the packet carries the caller's value and
        // not the one in the record.
        me.isReady = ready;
        me.Write(packet);
    }

    public static void OnSend_WY_CHAT_MSG_REQ(byte type, string text)
    {
        // Any other type of chat, or party chat outside a party, is dropped silently. The number
        // comes from the chat server's protocol, unlike the other messages here.
        if (type == PartyChat && Util.IsInParty_onServer()) OnSendPacket((ushort)WYUSER_CHATSERVER_PROTOCOL.WY_CHAT_MSG_REQ, type, text);
    }

    // Ends also the invitations that are still open.
    public static void OnSend_WY_PARTY_LEAVE_REQ()
    {
        if (Util.IsInParty_onServer() || Party.Invited.Count > 0) Send(WY_PARTY_LEAVE_REQ);
        // In a party with a living line the record stays until the server's leave notice names the
        // player; GoOnAlone then clears it. Otherwise no such notice can be counted on, and the
        // record is reset here. The test above needs Party.Invited, so the message goes first.
        if (!Util.IsInParty_onServer() || !LobbyScene.IsLobbyServerConnected) Party.Init();
    }

    // More than 1 turns the player's mark over.
    public static void OnSend_WY_PARTY_READY_BATTLE_REQ(byte isReady)
    {
        if (!Util.IsInParty_onServer() || Party.GetPartyMember(Me.USN) is not { } member) return;
        // A value such as 2 turns 0 into 1 and 1 into 0; 0 and 1 are sent as they are. The record
        // changes only when the server's ready notice arrives.
        Send(WY_PARTY_READY_BATTLE_REQ, isReady > 1 ? (byte)(member.isReady ^ 1) : isReady);
    }

    public static void OnSend_WY_PARTY_START_BATTLE_REQ()
    {
        if (Util.IsInParty_onServer())
        {
            // In a party only the master's press counts. The match itself starts with the server's
            // start notice, which runs the same launching process as a player without a party gets
            // below.
            if (Party.IsRoomMaster()) Send(WY_PARTY_START_BATTLE_REQ);
            return;
        }
        var lobby = LobbyUI.instance;
        if (lobby == null) return;
        if (Util.IsNotConnectPlay()) lobby.SingleGameLaunchingProcess();
        else lobby.MultiGameLaunchingProcess();
    }

    public static void OnSend_WY_PARTY_EQUIP_CHANGE_REQ()
    {
        // With no party and nobody invited the server need not know, and it is enough to build the
        // local record anew.
        if (!Util.IsInParty_onServer() && Party.Invited.Count == 0)
        {
            Util.InitPartyInfo();
            return;
        }
        var me = Util.GetMyPartyMemberInfo();
        // Entry 0 is the player himself while there is no party on the server, so the list must
        // not be empty here. In a party the equipment notice brings the change instead.
        if (!Util.IsInParty_onServer()) Party.partyMemberList[0] = me;      // those whom he has invited will see him like this
        Send(WY_PARTY_EQUIP_CHANGE_REQ, me.charItemCode, me.gunItemCode, me.gunLevel);
    }

    // After a match or a lost line; the server's answer then builds the party anew.
    public static void OnSend_WY_PARTY_AGAIN_REQ()
    {
        if (!Util.IsInParty_onServer() || !LobbyScene.IsLobbyServerConnected) return;
        byte master = (byte)(Party.IsRoomMaster() ? 1 : 0);
        // The whole party is described from the record, so this must run before InitPartyInfo
        // below sets it up anew.
        Send(WY_PARTY_AGAIN_REQ, packet =>
        {
            packet.Write(Party.PartyID);
            packet.Write(master);
            WriteMe(packet, master);
            packet.Write(Party.gameModeIndex);
            packet.Write(Party.maxUserCount);
            packet.Write(Party.GameLevel);
            packet.Write(Party.modeInfoIndex);
        });
        // The names are copied into an array now, because the list they come from is about to be
        // rebuilt.
        string[] companions = [.. from member in Party.partyMemberList where member.usn != Me.USN select member.nickname];
        Util.InitPartyInfo();
        // Set after the reset, so that it holds. It makes the success message lead the player back
        // to the party's page, and GoOnAfterLogIn treat an invitation as ended if the line is lost
        // again.
        Party.IsExpected = true;
        Party.Awaited.AddRange(companions);
    }

    // The last line has taken all invitations with it. The server may still keep a party that the player has left meanwhile.
    public static void GoOnAfterLogIn()
    {
        // Both an invitation already accepted and one still being asked about are void now.
        if (Party.Received != null && (Party.IsExpected || IsOpen(EPopUpMenu.POP_Invite_Check))) EndInvitation();
        var lobby = LobbyUI.instance;
        if (lobby == null || !lobby.isInitLobby) return;        // on the way back from a match the party's turn comes later
        // The other branch calls Send directly, since OnSend_WY_PARTY_LEAVE_REQ would stay silent
        // without a party or open invitations.
        if (Util.IsInParty_onServer()) OnSend_WY_PARTY_AGAIN_REQ();
        else Send(WY_PARTY_LEAVE_REQ);
        lobby.RefreshUI_MultiParty();
    }

    static void Tell(string text)
    {
        // Without the global interface the message is lost; nothing is kept for later.
        var popups = GlobalUI.instance;
        if (popups != null) popups.PopUpClick(EPopUpMenu.POP_Invite_Obtain, text);
    }

    static string Coloured(string nickname) => UIUtil.BBColor(nickname, GLOBAL.UI.BB_NICKNAME);

    static void OnRecv_WY_PARTY_ENTER_SUCCESS_ACK(Packet packet)
    {
        packet.Read(out uint party);
        packet.Read(out long master);
        packet.Read(out string _);
        packet.Read(out byte mode);
        packet.Read(out byte most);
        packet.Read(out byte level);
        packet.Read(out ushort info);
        var lobby = LobbyUI.instance;
        // Worked out before the next assignment clears IsExpected. A player whose party room is
        // already open is not moved.
        bool isLedThere = Party.IsExpected && lobby != null && !lobby.IsPartyRoomOpen;
        (Party.bInParty_onServer, Party.IsExpected, Party.Received) = (true, false, null);
        (Party.PartyID, Party.RoomMasterUSN) = (party, master);
        (Party.gameModeIndex, Party.maxUserCount, Party.GameLevel, Party.modeInfoIndex) = (mode, most, level, info);
        if (!isLedThere) return;
        Registry.ModeInfo = PartyInvitation.ModeOf(mode, info);
        if (MultiPvP.instance == null) lobby!.ChangeTargetPage(ELobbyPage.MultiPVP, 0);
        else SkillChoice.FollowMode();
        lobby!.ChangeQueuePageLockPrev(ELobbyPage.MultiPVP_Party, ELobbyPage.MultiPVP, 0);
    }

    static void OnRecv_WY_PARTY_MEMBER_LIST_NOTICE(Packet packet)
    {
        packet.Read(out uint party);
        packet.Read(out long master);
        packet.Read(out byte count);
        (Party.PartyID, Party.RoomMasterUSN) = (party, master);
        Party.partyMemberList.Clear();
        // The count comes from the packet, so the loop also stops when the data runs out: with a
        // count of 4 and data for 3, three members are kept.
        for (int i = 0; i < count && packet.IsRemainData(); i++)
        {
            var member = new PartyMemberInfo();
            packet.Read(out member.usn);
            ReadMember(packet, member);
            Party.partyMemberList.Add(member);
        }
        // Must follow the filling of the list, since it looks up each awaited name there.
        TellWhoIsMissing();
        ShowMembers();
    }

    static string TextOfLeaving(string nickname) => Text(LeftText, Coloured(nickname));

    // Who has left while the player was in the match himself.
    static void TellWhoIsMissing()
    {
        string[] missing = [.. Party.Awaited.Where(nickname => Party.GetPartyMember(nickname) == null)];
        // Emptied after the first list, so that nobody is reported missing twice.
        Party.Awaited.Clear();
        if (missing.Length > 0) Boxes.Popup_Messagebox(string.Join("\n", missing.Select(TextOfLeaving)));
    }

    /// <summary>
    /// The caller has read the usn already, because an equipment notice needs it first to find the
    /// member. The level is worked out from the experience just read.
    /// </summary>
    static void ReadMember(Packet packet, PartyMemberInfo member)
    {
        member.Read(packet);
        member.level = QZManager.GetLevelFromExp(EExpType.User, (int)member.exp);
    }

    /// <summary>
    /// During a match there may be no lobby to redraw; the record is up to date all the same.
    /// </summary>
    static void ShowMembers()
    {
        var lobby = LobbyUI.instance;
        if (lobby != null) lobby.RefreshUI_MultiParty_PartyList();
    }

    static void ShowFriends(long usn)
    {
        var lobby = LobbyUI.instance;
        if (lobby != null) lobby.RefreshUI_MultiParty_FriendList(usn);
    }

    static void OnRecv_WY_PARTY_LEAVE_NOTICE(Packet packet)
    {
        packet.Read(out long usn);
        if (usn == Me.USN)
        {
            // Names still awaited mean that the way back into the old party has failed, so the
            // player learns that he is outside.
            if (Party.Awaited.Count > 0) Boxes.Popup_Messagebox(Text(OutsideText));
            Party.Awaited.Clear();
            GoOnAlone();
            return;
        }
        // The nickname has to be looked up before the entry is removed. For an unknown usn no
        // message appears.
        if (Party.GetPartyMember(usn) is { } gone) Tell(TextOfLeaving(gone.nickname));
        Party.partyMemberList.RemoveAll(member => member.usn == usn);
        ShowFriends(usn);
        ShowMembers();
    }

    // In a room that is open the player stays, as its only member. One opened since he left the party is such a room already.
    static void GoOnAlone()
    {
        var lobby = LobbyUI.instance;
        if (lobby == null || !lobby.IsPartyRoomOpen) Party.Init();
        else if (Util.IsInParty_onServer())
        {
            Util.InitPartyInfo();
            lobby.RefreshUI_MultiParty();
        }
    }

    static void OnRecv_WY_PARTY_READY_BATTLE_NOTICE(Packet packet)
    {
        packet.Read(out long usn);
        packet.Read(out byte ready);
        // A usn that is not in the list changes nothing.
        if (Party.GetPartyMember(usn) is { } member) member.isReady = ready;
        ShowMembers();
    }

    static void OnRecv_WY_PARTY_START_BATTLE_ACK(Packet packet)
    {
        packet.Read(out byte result);
        if (result != (byte)PARTY_BATTLE_START_RESULT.PBSR_NOT_ALL_READY)
        {
            Tell(Text(9097));
            return;
        }
        // The names come from the client's own list, so they are as fresh as the last ready
        // notice.
        var waiting = Party.partyMemberList.FindAll(member => !member.IsReady()).ConvertAll(member => member.nickname);
        Tell(Text(9098, Coloured(string.Join(", ", waiting))));
    }

    static void OnRecv_WY_PARTY_START_BATTLE_NOTICE(Packet packet)
    {
        var lobby = LobbyUI.instance;
        if (lobby != null) lobby.MultiGameLaunchingProcess();
    }

    static void OnRecv_WY_PARTY_EQUIP_CHANGE_NOTICE(Packet packet)
    {
        packet.Read(out long usn);
        // The member is overwritten in place, so his position in the list stays.
        if (Party.GetPartyMember(usn) is { } member) ReadMember(packet, member);
        ShowMembers();
    }

    /// <summary>
    /// The message is accepted and changes nothing here.
    /// </summary>
    static void OnRecv_WY_PARTY_MAP_CHANGE_NOTICE(Packet packet) { }

    static void OnRecv_WY_PARTY_HOST_NOTICE(Packet packet)
    {
        packet.Read(out long usn);
        Party.RoomMasterUSN = usn;
        // A master counts as ready, as in the request to form the party again, where his mark is 1
        // too.
        if (Party.GetPartyMember(usn) is { } member) member.isReady = 1;
        ShowMembers();
        // Only the master may invite, so a player who has just become master gets his friend list
        // redrawn.
        if (Party.IsRoomMaster()) ShowFriends(0);
    }
}
