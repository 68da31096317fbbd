/*
 * Keeps each party's member list, master and ready marks, and tells the members whenever one of
 * them changes. Take offers every admitted message to TakeParty first, which hands it to the
 * method for it; most of these change the party and then send a notice through ToParty. Members
 * are listed by account number and their lines are looked up in present, so a member can belong to
 * a party while his line is down. Leaving on request, cancelling a search and staying away too
 * long all end in LeaveParty, and StartParty hands the whole party over to Search.
 */
using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.PARTY_BATTLE_START_RESULT;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// Parties: a master invites others, all say that they are ready, and he starts the search for everybody.
public sealed partial class LobbyServer
{
    /// <summary>
    /// A party may fill one side of a match and no more. Invite counts open invitations towards
    /// this as well, so that there is room for all who accept.
    /// </summary>
    const int MostMembers = MatchKind.Seats / 2;

    uint lastParty;

    /// <summary>
    /// True means that the message belonged here, even if the request was refused; on false nothing
    /// has been read from the packet, and TakeOther can start at its beginning.
    /// </summary>
    bool TakeParty(Visitor peer, Packet packet)
    {
        switch ((WYUSER_LOBBYSERVER_PROTOCOL)packet.CommandID)
        {
            case WY_PARTY_INVITE_REQ: Invite(peer, packet); return true;
            case WY_PARTY_RESPONSE_REQ: AnswerInvitation(peer, packet); return true;
            case WY_PARTY_LEAVE_REQ: AnswerLeave(peer); return true;
            case WY_PARTY_READY_BATTLE_REQ: SetReady(peer, packet); return true;
            case WY_PARTY_START_BATTLE_REQ: StartParty(peer); return true;
            case WY_PARTY_EQUIP_CHANGE_REQ: ChangeEquipment(peer, packet); return true;
            case WY_PARTY_AGAIN_REQ: ComeBack(peer, packet); return true;
            default: return false;
        }
    }

    // The client knows best how the player looks; who he is, the server knows.
    static PartyMemberInfo ReadMember(Visitor peer, Packet packet)
    {
        packet.Read(out long _);
        var member = new PartyMemberInfo();
        member.Read(packet);
        var card = peer.Card!;
        (member.usn, member.nickname, member.exp, member.elo_point, member.clanName, member.clanMark) =
            (card.Usn, card.Nick, (uint)card.Exp, (uint)card.Elo, card.ClanName, card.ClanMark);
        DropOverlongCodes(member);
        return member;
    }

    // All members must fit into one message.
    static void DropOverlongCodes(PartyMemberInfo member)
    {
        // A code that is too long is dropped whole, not cut. ReadMember and ChangeEquipment both
        // pass through here, so TellMembers can rely on the length.
        if (member.charItemCode.Length > Loadout.LongestCode) member.charItemCode = "";
        if (member.gunItemCode.Length > Loadout.LongestCode) member.gunItemCode = "";
    }

    /// <summary>
    /// Sends what the caller has just written, so no other Write may come in between. Members
    /// without a line are passed over.
    /// </summary>
    void ToParty(Party party, WYUSER_LOBBYSERVER_PROTOCOL message)
    {
        foreach (var member in party.Members)
            if (present.TryGetValue(member.usn, out var peer)) Send(peer, message);
    }

    void TellEntry(Visitor to, Party party)
    {
        var packet = Write();
        packet.Write(party.Id);
        packet.Write(party.Master);
        packet.Write("");
        party.WriteMode(packet);
        Send(to, WY_PARTY_ENTER_SUCCESS_ACK);
    }

    void TellMembers(Party party)
    {
        var packet = Write();
        packet.Write(party.Id);
        packet.Write(party.Master);
        packet.Write((byte)party.Members.Count);
        foreach (var member in party.Members) member.Write(packet);
        ToParty(party, WY_PARTY_MEMBER_LIST_NOTICE);
    }

    // After a lost line a client may still believe in a party that has dropped it: only this notice ends that.
    void AnswerLeave(Visitor peer)
    {
        if (peer.Party?.Of(peer.Card!.Usn) != null) LeaveParty(peer.Card.Usn, peer.Party);
        else TellOutside(peer);
    }

    void TellOutside(Visitor peer)
    {
        Write().Write(peer.Card!.Usn);
        Send(peer, WY_PARTY_LEAVE_NOTICE);
    }

    /// <summary>
    /// Does nothing without a party or for one who is not in it, so callers need not check. If
    /// master 5 leaves 5, 7 and 8, all three hear that he goes; then 7, now first in the list,
    /// becomes master, and 7 and 8 hear of that.
    /// </summary>
    void LeaveParty(long usn, Party? party)
    {
        if (party?.Of(usn) is not { } member) return;
        if (present.TryGetValue(usn, out var peer)) StopSearch(peer);
        Withdraw(usn, party);
        // StopSearch and Withdraw may write messages of their own into the same buffer, so this
        // one begins after them. It is sent before the member is removed, because he has to hear
        // it too.
        Write().Write(usn);
        ToParty(party, WY_PARTY_LEAVE_NOTICE);
        party.Members.Remove(member);
        if (peer != null) peer.Party = null;
        if (party.Master != usn || party.Members.Count == 0) return;
        party.Master = party.Members[0].usn;
        party.Members[0].isReady = 1;
        Write().Write(party.Master);
        ToParty(party, WY_PARTY_HOST_NOTICE);
    }

    void SetReady(Visitor peer, Packet packet)
    {
        packet.Read(out byte ready);
        if (peer.Party?.Of(peer.Card!.Usn) is not { } member) return;
        SetReady(member, ready, peer.Party);
    }

    /// <summary>
    /// Leave calls this with 0 when a member's line is lost; he is no longer in present by then, so
    /// only the others are told.
    /// </summary>
    void SetReady(PartyMemberInfo member, byte ready, Party party)
    {
        member.isReady = ready;
        var told = Write();
        told.Write(member.usn);
        told.Write(ready);
        ToParty(party, WY_PARTY_READY_BATTLE_NOTICE);
    }

    void StartParty(Visitor peer)
    {
        if (peer.Search != null) return;
        const int FirstMap = GLOBAL.INGAME.PVP_FFA_MAPINDEX_BEGIN;
        var party = peer.Party;
        var members = party?.Members.ConvertAll(member => present.GetValueOrDefault(member.usn));
        // The party's Map has two meanings: from FirstMap on it is a map, and Mode says what is
        // played there; below that, Map itself is the game mode.
        bool alone = party is { Map: >= FirstMap };         // against the computer
        var kind = party == null ? null : MatchKind.Of((eGameMode)(alone ? party.Mode : party.Map));
        // The first reason that applies is the answer, and the later arms rely on a party being
        // there. A member whose line is down is a null in the list and counts as not ready; the
        // master's own mark is not asked for.
        var refusal = party == null ? PBSR_INVALID_PARTY
            : party.Master != peer.Card!.Usn ? PBSR_NOT_HOST
            : members!.Contains(null)
                || party.Members.Exists(member => !member.IsReady() && member.usn != party.Master) ? PBSR_NOT_ALL_READY
            : !kind!.Exists || alone && !MayChoose(kind, party.Map) ? PBSR_INVALID_MAP : PBSR_SUCCESS;
        if (refusal != PBSR_SUCCESS)
        {
            Write().Write((byte)refusal);
            Send(peer, WY_PARTY_START_BATTLE_ACK);
            return;
        }
        Write();
        ToParty(party!, WY_PARTY_START_BATTLE_NOTICE);
        // Map 0 leaves the choice to DrawMap. Nulls have been refused above, so OfType drops
        // nobody here.
        Search(kind!, alone ? party!.Map : 0, [.. members!.OfType<Visitor>()]);
    }

    // Where strangers take part, the map is drawn.
    bool MayChoose(MatchKind kind, int map) => kind.Match == eMatchType.AIMatch && (kind.Teams ? TeamMaps : OpenMaps).Contains(map);

    void ChangeEquipment(Visitor peer, Packet packet)
    {
        if (peer.Party?.Of(peer.Card!.Usn) is not { } member) return;
        packet.Read(out member.charItemCode);
        packet.Read(out member.gunItemCode);
        packet.Read(out member.gunLevel);
        DropOverlongCodes(member);
        member.Write(Write());
        ToParty(peer.Party, WY_PARTY_EQUIP_CHANGE_NOTICE);
    }

    // After a match the party finds itself anew.
    void ComeBack(Visitor peer, Packet packet)
    {
        packet.Read(out uint id);
        packet.Read(out byte _);
        if (peer.Party is not { } party || party.Id != id || party.Of(peer.Card!.Usn) is not { } old)
        {
            if (peer.Party == null) TellOutside(peer);      // it has not waited for him
            return;
        }
        var member = ReadMember(peer, packet);
        member.isReady = (byte)(party.Master == member.usn ? 1 : 0);
        // The new entry takes the old one's place, because the order of the list decides who
        // becomes master after this one.
        party.Members[party.Members.IndexOf(old)] = member;
        TellEntry(peer, party);
        TellMembers(party);
    }
}
