/*
 * Carries invitations into a party in both directions over the lobby line. An outgoing one is
 * noted in Party.Invited until the server reports the answer. An incoming one is first checked by
 * WhyNot: an obstacle is answered at once, otherwise the invitation is kept in Party.Received and
 * a window asks the player. His consent sets Party.IsExpected, and both stay until the server lets
 * him in or EndInvitation clears them.
 */
using static Game.PARTY_INVITE_RESULT;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// Invitations into a party: those that the player sends, and the one that he has received.
public static partial class NetUtil
{
    public static void OnSend_WY_PARTY_INVITE_REQ(byte gameMode, byte maxUserCount, byte gameLevel, ushort modeInfoIndex, long to_usn,
        string to_nickname)
    {
        if (!Party.IsRoomMaster() || Party.GetPartyMember(to_usn) != null) return;
        // The target is listed once however often he is asked, while the request goes out each
        // time. An entry here also lets the leave and equipment messages go out before a party
        // exists on the server.
        if (!Party.Invited.Contains(to_usn)) Party.Invited.Add(to_usn);
        Send(WY_PARTY_INVITE_REQ, packet =>
        {
            packet.Write(gameMode);
            packet.Write(maxUserCount);
            packet.Write(gameLevel);
            packet.Write(modeInfoIndex);
            packet.Write(to_usn);
            packet.Write(to_nickname);
            // The inviter is the room's master and counts as ready, hence 1; a guest's answer
            // carries 0.
            WriteMe(packet, 1);
        });
    }

    // The invitation counts until the server lets him into the party, or says that there is none any more.
    public static void OnSend_WY_PARTY_RESPONSE_REQ(byte yesno)
    {
        if (Party.Received is not { } invitation) return;
        Party.IsExpected = yesno == (byte)PIR_SUCCESS;
        // A refusal is final, so the record is cleared now. The local invitation still holds what
        // Answer has to write.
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
        const int FirstReason = 9091;
        // The four reasons 12 to 15 have consecutive texts: PIR_UNABLE_READY_TO_PLAY gives 9091 +
        // (14 - 12) = 9093. Other failures, PIR_UNABLE (11) among them, show 9090 without a
        // reason.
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
        packet.Read(out byte _);
        packet.Read(out byte _);
        packet.Read(out ushort info);
        var invitation = new PartyInvitation(party, inviter, nickname, mode, info);
        var obstacle = WhyNot();
        if (obstacle != PIR_SUCCESS)
        {
            // Party.Received is left alone here, so an earlier invitation that is still open
            // survives a second one.
            Answer((byte)obstacle, invitation);
            return;
        }
        Party.Received = invitation;
        PopUps.PopUpClick(EPopUpMenu.POP_Invite_Check, $"{Text(9095, Coloured(nickname))}\n{invitation.Summary}");
    }

    // Why the player cannot be asked now.
    static PARTY_INVITE_RESULT WhyNot()
    {
        // The order decides which reason the inviter sees: a match comes before an open window,
        // and both before a lobby that is not ready.
        if (InGameScene.Current != null) return PIR_UNABLE_READY_TO_PLAY;       // against bots the line to the lobby stays
        if (IsStillArriving() || IsOpen(EPopUpMenu.POP_Invite_Check)) return PIR_UNABLE_LOGIN;
        var lobby = LobbyUI.instance;
        if (lobby == null || !lobby.isInitLobby || Data.GetCurrentPage() == ELobbyPage.None) return PIR_UNABLE;
        bool isTaken = Util.IsInParty_onServer() || lobby.IsPartyRoomOpen || LobbyScene.IsSearching;
        return isTaken ? PIR_UNABLE_READY_TO_PLAY : PIR_SUCCESS;
    }

    static bool IsStillArriving() =>
        IsOpen(EPopUpMenu.POP_Attendance) || IsOpen(EPopUpMenu.POP_AttendanceContinue) || IsOpen(EPopUpMenu.POP_Package);

    static bool IsOpen(EPopUpMenu popup) => GlobalUI.instance != null && PopUps.IsShow(popup);

    static void OnRecv_WY_PARTY_RESPONSE_FAIL_ACK(Packet packet)
    {
        packet.Read(out byte result);
        packet.Read(out long inviter);
        // With another invitation pending, a failure that names a different inviter must not close
        // it.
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
}
