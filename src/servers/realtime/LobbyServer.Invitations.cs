using System.Collections.Generic;
using Game;
using static Game.PARTY_INVITE_RESULT;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// How players are asked into a party. Every invitation ends: by its answer, with either of the two, or after a while.
public sealed partial class LobbyServer
{
    const int SecondsToAnswer = 35;     // a little more than the client's window stays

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
            : target.Party is { Members.Count: > 1 } ? PIR_UNABLE_READY_TO_PLAY
            : party.Members.Count + party.Invited.Count >= MostMembers ? PIR_FULL
            : target.HasRefused(me.Usn, Now) ? PIR_REFUSE
            : !target.TakesInvitation(me.Usn, Now) ? PIR_UNABLE_READY_TO_PLAY : PIR_SUCCESS;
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
        TellEntry(master, party);       // before the answer: a client may tell a master by the invitation that is still open
        TellAnswer(master, PIR_SUCCESS, me.Usn, me.Nick, party);
        TellEntry(peer, party);
        TellMembers(party);
    }
}
