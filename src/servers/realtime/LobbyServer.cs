/*
 * Keeps track of who is in the lobby and hands each message to the code that answers it. A login
 * puts a player into present; when his line ends, Leave either lets him go or files him in away,
 * where his party and his place among friends are kept for a while. LogIn brings him back from
 * there, and Tick removes him when his time is up. Tick also drives the matching of searches and
 * the end of unanswered invitations. Write and Send share one buffer, so a message must have gone
 * to all its receivers before the next one begins.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

/// Where the players meet: it finds matches for them, carries their talk, and keeps parties together.
public sealed partial class LobbyServer(IAccounts accounts, GameServer games, int port = 0, TimeProvider? time = null, int? seed = null)
    : MessageServer<Visitor>(port, time)
{
    const uint FirstNetId = 10_000;
    const ushort ProtocolVersion = 1;
    const int SecondsToReturn = 60, SecondsToReconnect = 12;

    readonly Dictionary<long, Visitor> present = [];        // by their accounts
    readonly Dictionary<long, Absence> away = [];           // in a match, or cut off from their party: for the others they are still there
    uint lastNetId = FirstNetId;

    /// <summary>
    /// Everybody in here has a card: LogIn sets it before it adds him, and Leave removes him before
    /// it clears it. The loops over it rely on this when they write Card!. It is no copy, so nobody
    /// may be added during a loop.
    /// </summary>
    IEnumerable<Visitor> Everybody => present.Values;

    protected override void Take(Visitor peer, Packet packet)
    {
        // The order matters: what is too much is dropped without an answer, then the card is
        // renewed or a stranger turned away, and only then does a handler see the message.
        if (packet.CommandID == (ushort)WY_CONNECT_REQ) LogIn(peer, packet);
        else if (!IsTooMuch(peer, packet) && Refresh(peer) && !TakeParty(peer, packet)) TakeOther(peer, packet);
    }

    // Nobody buries the others' screens. Answering an invitation and leaving a party are always possible.
    bool IsTooMuch(Visitor peer, Packet packet) => ReachesOthers(packet.CommandID) && !peer.Talk.Spend(1, Now);

    static bool ReachesOthers(ushort message) =>
        (WYUSER_CHATSERVER_PROTOCOL)message is WY_CHAT_MSG_REQ or WY_CHAT_WHISPER_REQ
        || (WYUSER_LOBBYSERVER_PROTOCOL)message is WY_ITEM_GET_ANNOUNCEMENT_REQ or WY_FRIEND_ADD_REQ or WY_CLAN_UPDATE_REQ
            or WY_PARTY_INVITE_REQ or WY_PARTY_READY_BATTLE_REQ or WY_PARTY_EQUIP_CHANGE_REQ or WY_PARTY_AGAIN_REQ;

    // Names, ranks and clans change on the web server, without a word to this one. False for one who has not logged in.
    bool Refresh(Visitor peer)
    {
        if (peer.Card == null) return false;
        var card = accounts.Find(peer.Card.Usn) ?? peer.Card;
        // A leave or a kick is reported when the card has already changed. For one who goes from
        // clan 3 to 0, this keeps the card that still says 3, with the clan's name and mark for
        // the notice.
        if (card.Clan != peer.Card.Clan) peer.FormerCard = peer.Card;
        peer.Card = card;
        return true;
    }

    void RefreshAll()
    {
        foreach (var peer in Everybody) Refresh(peer);
    }

    void TakeOther(Visitor peer, Packet packet)
    {
        switch (packet.CommandID)
        {
            case (ushort)WY_SEARCHGAME_PVP_REQ: Search(peer, packet); break;
            case (ushort)WY_SEARCHGAME_CANCEL_REQ: CancelSearch(peer); break;
            case (ushort)WY_CHAT_MSG_REQ: Chat(peer, packet); break;
            case (ushort)WY_CHAT_WHISPER_REQ: Whisper(peer, packet); break;
            case (ushort)WY_ITEM_GET_ANNOUNCEMENT_REQ: TellFind(peer, packet); break;
            case (ushort)WY_FRIEND_LIST_REQ: ListFriends(peer, packet); break;
            case (ushort)WY_FRIEND_ADD_REQ: AddFriend(peer, packet); break;
            case (ushort)WY_FRIEND_DEL_REQ: DropFriend(peer, packet); break;
            case (ushort)WY_CLAN_UPDATE_REQ: ChangeClan(peer, packet); break;
        }
    }

    void Send(Visitor to, WYUSER_LOBBYSERVER_PROTOCOL message) => Send((ushort)message, to);

    void LogIn(Visitor peer, Packet packet)
    {
        packet.Read(out ushort version);
        packet.Read(out string token);
        packet.Read(out long usn);
        // A wrong version, a second login on the same line and an account that is not found all
        // get the same answer, 1.
        var card = version == ProtocolVersion && peer.Card == null ? accounts.Find(usn, token) : null;
        if (card == null)
        {
            Write().Write((byte)1);
            Send(peer, WY_CONNECT_ACK);
            return;
        }
        if (present.TryGetValue(usn, out var before))
        {
            if (before.Token == token && before.Number > peer.Number)
            {
                HangUp(peer, "its client has opened another since");
                return;
            }
            Leave(before, true);
        }
        // Only after Leave above, which may just have filed the absence that is taken out here.
        bool wasThere = away.Remove(usn, out var absence), isSameProgram = absence?.Token == token;
        // He is not in present yet, so only the other members get the notice.
        if (!isSameProgram) LeaveParty(usn, absence?.Party);        // a new one knows nothing of it
        (peer.Card, peer.Token, peer.NetId, peer.Party) = (card, token, ++lastNetId, isSameProgram ? absence!.Party : null);
        present[usn] = peer;
        var answer = Write();
        answer.Write((byte)0);
        answer.Write(peer.NetId);
        Send(peer, WY_CONNECT_ACK);
        TellNotices(peer);
        AnnounceWhatRuns();
        TellClanOnline(peer);
        // One who was away has not been reported as gone, so his return is no news.
        if (!wasThere) TellArrival(peer);
    }

    void TellArrival(Visitor peer)
    {
        var packet = Write();
        packet.Write((byte)1);
        packet.Write(peer.Card!.Usn);
        foreach (var other in Everybody)
            if (other.Friends.Contains(peer.Card.Usn)) Send(other, WY_FRIEND_ONLINE_ACK);
        TellClan(peer.Card, CLAN_UPDATE_TYPE.CUT_LOGIN, peer.Card);
    }

    void TellDeparture(PlayerCard card)
    {
        Write().Write(card.Usn);
        foreach (var other in Everybody)
            if (other.Friends.Contains(card.Usn)) Send(other, WY_FRIEND_OFFONLINE_ACK);
        TellClan(card, CLAN_UPDATE_TYPE.CUT_LOGOUT, card);
    }

    protected override void Leave(Visitor peer) => Leave(peer, false);

    void Leave(Visitor peer, bool replaced)
    {
        // A line that has been replaced comes here twice, the second time when its socket ends.
        // Its card is null by then, and the new line's entry in present stays untouched.
        if (peer.Card is not { } card || present.GetValueOrDefault(card.Usn) != peer) return;
        present.Remove(card.Usn);
        StopSearch(peer);
        DropInvitations(card);
        Withdraw(card.Usn, peer.Party);
        if (replaced) peer.Close();
        // During a match he is kept without a limit. Otherwise a party of two or more keeps him
        // for 12 seconds: cut off at 50,000, he is expected until 62,000. Anyone else is gone at
        // once.
        if (games.IsPlaying(card.Usn))
        {
            away[card.Usn] = new(card, peer.Party, peer.Token, 0);
            // Who comes back first must not take him for ready.
            if (peer.Party?.Of(card.Usn) is { } member && peer.Party.Master != card.Usn) member.isReady = 0;
        }
        else if (peer.Party is { Members.Count: > 1 } party)
        {
            away[card.Usn] = new(card, party, peer.Token, Now + SecondsToReconnect * 1000);
            if (party.Master != card.Usn) SetReady(party.Of(card.Usn)!, 0, party);
        }
        else
        {
            LeaveParty(card.Usn, peer.Party);
            if (!replaced) TellDeparture(card);
        }
        peer.Card = null;
    }

    protected override void Tick()
    {
        Match();
        if (Now - calendarRead > CalendarMilliseconds) AnnounceWhatRuns();
        GiveUpSilentInvitations();
        // Over a copy, since the loop changes away. Until stays 0 during the match; the first beat
        // after it, say at 200,000, sets 260,000, and a beat later than that lets him go. Friends
        // and clan hear of his departure only then.
        foreach (var (usn, absence) in away.ToArray())
            if (games.IsPlaying(usn)) away[usn] = absence with { Until = 0 };
            else if (absence.Until == 0) away[usn] = absence with { Until = Now + SecondsToReturn * 1000 };
            else if (Now > absence.Until)
            {
                away.Remove(usn);
                LeaveParty(usn, absence.Party);
                TellDeparture(absence.Card);
            }
    }

    /// Somebody without a line to the lobby, and how long he is expected back; 0 during his match.
    sealed record Absence(PlayerCard Card, Party? Party, string Token, long Until);
}
