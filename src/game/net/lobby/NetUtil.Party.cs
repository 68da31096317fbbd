/*
 * Carries the player's party between client and lobby server, with the shared record Party in the
 * middle. The OnSend methods check that record and send requests; the OnRecv methods read the
 * server's packets, update the record and refresh the lobby's windows. An incoming invitation
 * waits in Party.Received until it is answered, and becomes a party only with the enter-success
 * packet; IsExpected marks the time between. Values are written and read one after another, so the
 * order of these calls is the message format.
 */
using static Game.PARTY_INVITE_RESULT;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// Parties. The lobby server keeps them; the client's record follows what it says.
public static partial class NetUtil
{
    const byte PartyChat = 3;

    static PartyInviteInfo Party => Registry.PartyInviteInfo;

    static bool Send(WYUSER_LOBBYSERVER_PROTOCOL message, params object[] values) => OnSendPacket((ushort)message, values);

    // Messages with a member's record cannot be a plain list of values.
    static void Send(WYUSER_LOBBYSERVER_PROTOCOL message, Action<Packet> write)
    {
        if (Core.Singleton.Get<GameNet>()?.TCP is not { } line) return;
        write(line.GetPacketForSend());
        line.SendPacket((ushort)message);
    }

    /// <summary>
    /// The ready mark is set just before the record is written: 1 for the master who invites, 0 for
    /// a player who answers an invitation, and either of them when a party is taken up again.
    /// </summary>
    static void WriteMe(Packet packet, byte ready)
    {
        var me = Util.GetMyPartyMemberInfo();
        me.isReady = ready;
        me.Write(packet);
    }

    public static void OnSend_WY_CHAT_MSG_REQ(byte type, string text)
    {
        // Other chat types, and party chat outside a party, are dropped without a message.
        if (type == PartyChat && Util.IsInParty_onServer()) OnSendPacket((ushort)WYUSER_CHATSERVER_PROTOCOL.WY_CHAT_MSG_REQ, type, text);
    }

    public static void OnSend_WY_PARTY_INVITE_REQ(byte gameMode, byte maxUserCount, byte gameLevel, ushort modeInfoIndex, long to_usn,
        string to_nickname)
    {
        // Only the room master invites, and nobody who is already a member.
        if (!Party.IsRoomMaster() || Party.GetPartyMember(to_usn) != null) return;
        // Someone may be invited again, but he is listed once, so that a single answer clears him
        // from the list.
        if (!Party.Invited.Contains(to_usn)) Party.Invited.Add(to_usn);
        Send(WY_PARTY_INVITE_REQ, packet =>
        {
            packet.Write(gameMode);
            packet.Write(maxUserCount);
            packet.Write(gameLevel);
            packet.Write(modeInfoIndex);
            packet.Write(to_usn);
            packet.Write(to_nickname);
            WriteMe(packet, 1);
        });
    }

    // The invitation counts until the server lets him into the party, or says that there is none any more.
    public static void OnSend_WY_PARTY_RESPONSE_REQ(byte yesno)
    {
        // The pattern keeps the invitation in a local, so a refusal can clear Party.Received and
        // still be sent with the party's id and the inviter. A yes leaves Received in place and
        // sets IsExpected.
        if (Party.Received is not { } invitation) return;
        Party.IsExpected = yesno == (byte)PIR_SUCCESS;
        if (!Party.IsExpected) Party.Received = null;
        Answer(yesno, invitation);
    }

    static void Answer(byte answer, PartyInvitation invitation) => Send(WY_PARTY_RESPONSE_REQ, packet =>
    {
        packet.Write(answer);
        packet.Write(invitation.PartyID);
        packet.Write(invitation.Inviter);
        packet.Write(invitation.Nickname);
        WriteMe(packet, 0);
    });

    // Ends also the invitations that are still open.
    public static void OnSend_WY_PARTY_LEAVE_REQ()
    {
        if (Util.IsInParty_onServer() || Party.Invited.Count > 0) Send(WY_PARTY_LEAVE_REQ);
        // While the server holds the party and the line is up, the record stays until the leave
        // notice comes back and GoOnAlone clears it. In the other cases no such notice can be
        // counted on, so it is cleared here.
        if (!Util.IsInParty_onServer() || !LobbyScene.IsLobbyServerConnected) Party.Init();
    }

    // More than 1 turns the player's mark over.
    public static void OnSend_WY_PARTY_READY_BATTLE_REQ(byte isReady)
    {
        if (!Util.IsInParty_onServer() || Party.GetPartyMember(Me.USN) is not { } member) return;
        // 0 and 1 go out as they are. With 2, a mark of 1 becomes 0 and a mark of 0 becomes 1. The
        // local mark changes only when the server's notice arrives.
        Send(WY_PARTY_READY_BATTLE_REQ, isReady > 1 ? (byte)(member.isReady ^ 1) : isReady);
    }

    /// <summary>
    /// In a party only the master's request goes out, and the match is launched by the server's
    /// start notice, for him too. Outside a party there is nobody to wait for, so the launch begins
    /// here.
    /// </summary>
    public static void OnSend_WY_PARTY_START_BATTLE_REQ()
    {
        if (Util.IsInParty_onServer())
        {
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
        // Outside a party nobody else has to know of the new equipment, so only the local record
        // is set up again.
        if (!Util.IsInParty_onServer())
        {
            Util.InitPartyInfo();
            return;
        }
        var me = Util.GetMyPartyMemberInfo();
        Send(WY_PARTY_EQUIP_CHANGE_REQ, me.charItemCode, me.gunItemCode, me.gunLevel);
    }

    // After a match or a lost line; the server's answer then builds the party anew.
    public static void OnSend_WY_PARTY_AGAIN_REQ()
    {
        if (!Util.IsInParty_onServer() || !LobbyScene.IsLobbyServerConnected) return;
        byte master = (byte)(Party.IsRoomMaster() ? 1 : 0);
        // The old party's id, mode and limits must be written before InitPartyInfo touches the
        // record. IsExpected comes last; it lets the enter-success packet lead the player back
        // into the room.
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
        Util.InitPartyInfo();
        Party.IsExpected = true;
    }

    // The last line has taken all invitations with it. The server may still keep a party that the player has left meanwhile.
    public static void GoOnAfterLogIn()
    {
        // Only an invitation that was accepted or still stands open in its window is ended,
        // because ending it also shows the player a message.
        if (Party.Received != null && (Party.IsExpected || IsOpen(EPopUpMenu.POP_Invite_Check))) EndInvitation();
        var lobby = LobbyUI.instance;
        if (lobby == null || !lobby.isInitLobby) return;        // on the way back from a match the party's turn comes later
        if (Util.IsInParty_onServer()) OnSend_WY_PARTY_AGAIN_REQ();
        else Send(WY_PARTY_LEAVE_REQ);
        lobby.RefreshUI_MultiParty();
    }

    static void Tell(string text)
    {
        var popups = GlobalUI.instance;
        if (popups != null) popups.PopUpClick(EPopUpMenu.POP_Invite_Obtain, text);
    }

    static string Coloured(string nickname) => UIUtil.BBColor(nickname, GLOBAL.UI.BB_NICKNAME);

    static void OnRecv_WY_PARTY_INVITE_ACK(Packet packet)
    {
        packet.Read(out byte result);
        packet.Read(out long target);
        packet.Read(out string nickname);
        packet.Read(out uint party);
        Party.PartyID = party;
        Party.Invited.Remove(target);
        var answer = (PARTY_INVITE_RESULT)result;
        string text = Text(answer switch { PIR_SUCCESS => 9088, PIR_REFUSE => 9089, _ => 9090 }, Coloured(nickname));
        // Reasons and texts run in step: PIR_UNABLE_AFK gives 9091, the value after it 9092, and
        // so on up to PIR_UNABLE_LOGIN. New reasons inside that range need their texts in the same
        // order.
        const int FirstReason = 9091;
        if (answer is >= PIR_UNABLE_AFK and <= PIR_UNABLE_LOGIN) text += $"\n[sup]({Text(FirstReason + (answer - PIR_UNABLE_AFK))})[/sup]";
        Tell(text);
        if (answer != PIR_SUCCESS) ShowFriends(target);
    }

    // An invitation.
    static void OnRecv_WY_PARTY_RESPONSE_ACK(Packet packet)
    {
        packet.Read(out uint party);
        packet.Read(out long inviter);
        packet.Read(out string nickname);
        packet.Read(out byte mode);
        // These two bytes are not used, but they must be read, or info would be taken from the
        // wrong place.
        packet.Read(out byte _);
        packet.Read(out byte _);
        packet.Read(out ushort info);
        var invitation = new PartyInvitation(party, inviter, nickname, mode, info);
        // If the player cannot be asked, the obstacle itself goes back as the answer. No window
        // opens, and an invitation that is already held in Party.Received stays as it is.
        var obstacle = WhyNot();
        if (obstacle != PIR_SUCCESS)
        {
            Answer((byte)obstacle, invitation);
            return;
        }
        // Set before the window opens, because the answer is sent only while an invitation is
        // held.
        Party.Received = invitation;
        PopUps.PopUpClick(EPopUpMenu.POP_Invite_Check, $"{Text(9095, Coloured(nickname))}\n{invitation.Summary}");
    }

    // Why the player cannot be asked now.
    static PARTY_INVITE_RESULT WhyNot()
    {
        // The first match decides, so an open arrival window counts before a missing lobby, and
        // that before a party or a search. PIR_SUCCESS means that nothing stands in the way.
        if (IsStillArriving() || IsOpen(EPopUpMenu.POP_Invite_Check)) return PIR_UNABLE_LOGIN;
        var lobby = LobbyUI.instance;
        if (lobby == null || !lobby.isInitLobby || Data.GetCurrentPage() == ELobbyPage.None) return PIR_UNABLE;
        bool isTaken = Util.IsInParty_onServer() || lobby.IsPartyRoomOpen || LobbyScene.IsSearching;
        return isTaken ? PIR_UNABLE_READY_TO_PLAY : PIR_SUCCESS;
    }

    static bool IsStillArriving() =>
        IsOpen(EPopUpMenu.POP_Attendance) || IsOpen(EPopUpMenu.POP_AttendanceContinue) || IsOpen(EPopUpMenu.POP_Package);

    static bool IsOpen(EPopUpMenu popup) => GlobalUI.instance != null && PopUps.IsShow(popup);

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
        // Worked out before the next line clears IsExpected. It is true for a player who accepted
        // or is coming back and has no room open; someone whose room is open only gets the new
        // values. It also proves that lobby is not null, which the uses below rely on.
        bool isLedThere = Party.IsExpected && lobby != null && !lobby.IsPartyRoomOpen;
        (Party.bInParty_onServer, Party.IsExpected, Party.Received) = (true, false, null);
        (Party.PartyID, Party.RoomMasterUSN) = (party, master);
        (Party.gameModeIndex, Party.maxUserCount, Party.GameLevel, Party.modeInfoIndex) = (mode, most, level, info);
        if (!isLedThere) return;
        Registry.ModeInfo = PartyInvitation.ModeOf(mode, info);
        // If the PvP page exists already, it is not opened again; only the skill choice is brought
        // in line with the new mode.
        if (MultiPvP.instance == null) lobby!.ChangeTargetPage(ELobbyPage.MultiPVP, 0);
        else SkillChoice.FollowMode();
        lobby!.ChangeQueuePageLockPrev(ELobbyPage.MultiPVP_Party, ELobbyPage.MultiPVP, 0);
    }

    static void OnRecv_WY_PARTY_RESPONSE_FAIL_ACK(Packet packet)
    {
        packet.Read(out byte result);
        packet.Read(out long inviter);
        // A failure that concerns another inviter must not end the invitation now held. With none
        // held the inviter is not compared, so any result but 0 still tells the player.
        bool isOther = Party.Received != null && Party.from_usn != inviter;
        if (result != 0 && !isOther) EndInvitation();
    }

    // There is nothing to join any more.
    static void EndInvitation()
    {
        (Party.Received, Party.IsExpected) = (null, false);     // without it the window sends no answer
        if (IsOpen(EPopUpMenu.POP_Invite_Check)) PopUps.PopUpClose(EPopUpMenu.POP_Invite_Check);
        Tell(Text(9096));
    }

    static void OnRecv_WY_PARTY_MEMBER_LIST_NOTICE(Packet packet)
    {
        packet.Read(out uint party);
        packet.Read(out long master);
        packet.Read(out byte count);
        (Party.PartyID, Party.RoomMasterUSN) = (party, master);
        // The packet replaces the whole list, so members who are gone need no removal of their
        // own. Reading stops early if the packet ends before count records have been read.
        Party.partyMemberList.Clear();
        for (int i = 0; i < count && packet.IsRemainData(); i++)
        {
            var member = new PartyMemberInfo();
            packet.Read(out member.usn);
            ReadMember(packet, member);
            Party.partyMemberList.Add(member);
        }
        ShowMembers();
    }

    static void ReadMember(Packet packet, PartyMemberInfo member)
    {
        // The level is derived from the experience, so the record has to be read first.
        member.Read(packet);
        member.level = QZManager.GetLevelFromExp(EExpType.User, (int)member.exp);
    }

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
        // The player's own leaving ends or resets the party; anyone else's takes out one member
        // and redraws both lists.
        if (usn == Me.USN)
        {
            GoOnAlone();
            return;
        }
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
        // A mark for someone who is not in the list is ignored.
        if (Party.GetPartyMember(usn) is { } member) member.isReady = ready;
        ShowMembers();
    }

    static void OnRecv_WY_PARTY_START_BATTLE_ACK(Packet packet)
    {
        packet.Read(out byte result);
        // Only this result can name those to wait for: with A and B not ready, the text gets "A,
        // B". Any other result shows the general text.
        if (result != (byte)PARTY_BATTLE_START_RESULT.PBSR_NOT_ALL_READY)
        {
            Tell(Text(9097));
            return;
        }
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
        // For an unknown member the rest of the packet stays unread, and the list is redrawn
        // unchanged.
        if (Party.GetPartyMember(usn) is { } member) ReadMember(packet, member);
        ShowMembers();
    }

    static void OnRecv_WY_PARTY_MAP_CHANGE_NOTICE(Packet packet) { }

    static void OnRecv_WY_PARTY_HOST_NOTICE(Packet packet)
    {
        packet.Read(out long usn);
        Party.RoomMasterUSN = usn;
        // A master counts as ready at once, just as WriteMe sends him with a 1.
        if (Party.GetPartyMember(usn) is { } member) member.isReady = 1;
        ShowMembers();
        // A player who has become the master may now invite, so his friend list is drawn anew.
        if (Party.IsRoomMaster()) ShowFriends(0);
    }
}
