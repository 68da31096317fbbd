using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.PARTY_BATTLE_START_RESULT;
using static Game.PARTY_INVITE_RESULT;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// Parties: a master invites others, all say that they are ready, and he starts the search for everybody.
public sealed partial class LobbyServer
{
    const int MostMembers = MatchKind.Seats / 2;
    const int SecondsToAnswer = 35;     // a little more than the client's window stays

    uint lastParty;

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

    // One who has gone can no longer answer.
    void DropInvitations(PlayerCard card)
    {
        foreach (var other in Everybody)
            if (other.Party is { } party && party.Master == other.Card!.Usn && party.Invited.Remove(card.Usn))
                Decline(other, PIR_OFFLINE, card.Usn, card.Nick, party);
    }

    // He may be where nobody asks him, such as a match against bots on his own machine.
    void GiveUpSilentInvitations()
    {
        foreach (var master in Everybody)
            if (master.Party is { Invited.Count: > 0 } party && party.Master == master.Card!.Usn)
                foreach (var (usn, since) in party.Invited)
                    if (Now - since > SecondsToAnswer * 1000 && party.Invited.Remove(usn))
                        Decline(master, PIR_UNABLE_AFK, usn, accounts.Find(usn)?.Nick ?? "", party);
    }

    // A master whom nobody has joined, and whom nobody can join any more, is in no party.
    void Decline(Visitor master, PARTY_INVITE_RESULT reason, long usn, string name, Party party)
    {
        TellAnswer(master, reason, usn, name, party);
        if (party is { Members.Count: 1, Invited.Count: 0 }) master.Party = null;
    }

    // An invitation ends when the one who has sent it goes, or begins to look for a match.
    void Withdraw(long inviter, Party? party)
    {
        if (party?.Master != inviter) return;
        foreach (long usn in party.Invited.Keys)
            if (present.TryGetValue(usn, out var invited)) TellNoParty(invited, inviter);
        party.Invited.Clear();
    }

    void TellNoParty(Visitor to, long inviter)
    {
        var packet = Write();
        packet.Write((byte)PIR_INVALID_PARTY);
        packet.Write(inviter);
        Send(to, WY_PARTY_RESPONSE_FAIL_ACK);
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
        if (member.charItemCode.Length > Loadout.LongestCode) member.charItemCode = "";
        if (member.gunItemCode.Length > Loadout.LongestCode) member.gunItemCode = "";
    }

    void ToParty(Party party, WYUSER_LOBBYSERVER_PROTOCOL message)
    {
        foreach (var member in party.Members)
            if (present.TryGetValue(member.usn, out var peer)) Send(peer, message);
    }

    void Invite(Visitor peer, Packet packet)
    {
        var (me, party) = (peer.Card!, peer.Party ?? new Party(++lastParty) { Master = peer.Card!.Usn });
        (party.Members.Count > 1 ? new Party(0) : party).ReadMode(packet);      // who has joined would not hear of a change
        packet.Read(out long usn);
        packet.Read(out string name);
        var member = ReadMember(peer, packet);
        if (party.Invited.ContainsKey(usn)) return;     // the first invitation counts
        var target = present.GetValueOrDefault(usn);
        var refusal = party.Master != me.Usn || peer.Search != null ? PIR_INVALID_PARTY
            : usn == me.Usn ? PIR_INVALID_USER
            : !accounts.AreFriends(usn, me.Usn) ? PIR_NO_FRIEND
            : target == null ? IsOnline(usn) ? PIR_UNABLE_READY_TO_PLAY : PIR_OFFLINE
            : target.Party is { Members.Count: > 1 } ? PIR_PARTY_USER
            : party.Members.Count + party.Invited.Count >= MostMembers ? PIR_FULL
            : target.HasRefused(me.Usn, Now) ? PIR_REFUSE : PIR_SUCCESS;
        if (refusal != PIR_SUCCESS)
        {
            TellAnswer(peer, refusal, usn, name, party);
            return;
        }
        if (peer.Party == null)
        {
            member.isReady = 1;
            party.Members.Add(member);
            peer.Party = party;
        }
        party.Invited.Add(usn, Now);
        var invitation = Write();
        invitation.Write(party.Id);
        invitation.Write(me.Usn);
        invitation.Write(me.Nick);
        party.WriteMode(invitation);
        Send(target!, WY_PARTY_RESPONSE_ACK);
    }

    void TellAnswer(Visitor to, PARTY_INVITE_RESULT answer, long usn, string name, Party party)
    {
        var packet = Write();
        packet.Write((byte)answer);
        packet.Write(usn);
        packet.Write(name);
        packet.Write(party.Id);
        Send(to, WY_PARTY_INVITE_ACK);
    }

    void AnswerInvitation(Visitor peer, Packet packet)
    {
        packet.Read(out byte answer);
        packet.Read(out uint id);
        packet.Read(out long inviter);
        packet.Read(out string _);
        var me = peer.Card!;
        var master = present.GetValueOrDefault(inviter);
        if (master?.Party is not { } party || party.Id != id || !party.Invited.Remove(me.Usn))
        {
            if (answer == 0) TellNoParty(peer, inviter);
            return;
        }
        if (answer != 0)
        {
            if (answer == (byte)PIR_REFUSE) peer.Refuse(inviter, Now);
            Decline(master, (PARTY_INVITE_RESULT)answer, me.Usn, me.Nick, party);
            return;
        }
        peer.Welcome(inviter);
        StopSearch(peer);
        LeaveParty(me.Usn, peer.Party);
        party.Members.Add(ReadMember(peer, packet));
        peer.Party = party;
        TellEntry(master, party);       // before the answer: his client tells a master by the invitation that is still open
        TellAnswer(master, PIR_SUCCESS, me.Usn, me.Nick, party);
        TellEntry(peer, party);
        TellMembers(party);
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
        long usn = peer.Card!.Usn;
        if (peer.Party?.Of(usn) != null)
        {
            LeaveParty(usn, peer.Party);
            return;
        }
        Write().Write(usn);
        Send(peer, WY_PARTY_LEAVE_NOTICE);
    }

    void LeaveParty(long usn, Party? party)
    {
        if (party?.Of(usn) is not { } member) return;
        if (present.TryGetValue(usn, out var peer)) StopSearch(peer);
        Withdraw(usn, party);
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
        bool alone = party is { Map: >= FirstMap };         // against the computer
        var kind = party == null ? null : MatchKind.Of((eGameMode)(alone ? party.Mode : party.Map));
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
        if (peer.Party is not { } party || party.Id != id || party.Of(peer.Card!.Usn) is not { } old) return;
        var member = ReadMember(peer, packet);
        member.isReady = (byte)(party.Master == member.usn ? 1 : 0);
        party.Members[party.Members.IndexOf(old)] = member;
        TellEntry(peer, party);
        TellMembers(party);
    }
}
