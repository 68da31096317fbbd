using System;
using System.Collections.Generic;
using System.Linq;
using Game;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// Players who want the same kind of match are brought together. Nobody waits long: the computer takes the seats that stay free.
public sealed partial class LobbyServer
{
    readonly List<MatchSearch> searches = [];       // the oldest first
    readonly Random chance = seed is { } known ? new(known) : new();

    /// The maps that are drawn from.
    public int[] OpenMaps = [3002, 3003, 3004, 3005], TeamMaps = [3011, 3012, 3013];

    /// How long a search waits for other players.
    public float SearchSeconds = 4.5f;

    /// How long a match lasts at most.
    public int PlaySeconds = 600;

    readonly List<int> playedOpen = [], playedByTeams = [];
    readonly Dictionary<long, int> demolitionTeams = [];        // in which each player was last, since the server runs

    void Search(Visitor peer, Packet packet)
    {
        if (peer.Search != null || peer.Party is { Members.Count: > 1 }) return;      // a party's master starts for all
        packet.Read(out byte _);
        packet.Read(out ushort _);
        packet.Read(out byte _);
        packet.Read(out byte match);
        packet.Read(out byte play);
        packet.Read(out byte mode);
        Search(new((eMatchType)match, (ePlayType)play, (eModeType)mode), 0, [peer]);
    }

    void Search(MatchKind kind, int map, List<Visitor> players)
    {
        if (!kind.Exists)
        {
            Write().Write((byte)SEARCHGAME_RESULT.SR_INVALID_PARAMETER);
            foreach (var player in players) Send(player, WY_SEARCHGAME_PVP_ACK);
            return;
        }
        foreach (var player in players)
        {
            StopSearch(player);     // nobody waits in two places
            Withdraw(player.Card!.Usn, player.Party);
        }
        var search = new MatchSearch(kind, map, players, Now);
        foreach (var player in players) player.Search = search;
        searches.Add(search);
    }

    // His client forgets its party at the same time.
    void CancelSearch(Visitor peer)
    {
        if (peer.Search == null) return;
        StopSearch(peer);
        LeaveParty(peer.Card!.Usn, peer.Party);
    }

    // One who goes takes his party out of the search; the others would wait for ever if they were not told.
    void StopSearch(Visitor peer)
    {
        if (peer.Search is not { } search) return;
        searches.Remove(search);
        Write().Write((byte)1);
        foreach (var player in search.Players)
        {
            player.Search = null;
            if (player != peer) Send(player, WY_SEARCHGAME_PVP_ACK);
        }
    }

    void Match()
    {
        for (int i = 0; i < searches.Count; i++)
        {
            var first = searches[i];
            var together = new List<MatchSearch> { first };
            if (first.Kind.Match != eMatchType.AIMatch)
                for (int j = i + 1; j < searches.Count; j++)
                    if (searches[j].Kind == first.Kind && together.Sum(search => search.Players.Count)
                        + searches[j].Players.Count <= MatchKind.Seats) together.Add(searches[j]);
            bool full = first.Kind.Match == eMatchType.AIMatch || together.Sum(search => search.Players.Count) == MatchKind.Seats;
            if (!full && Now - first.Since < SearchSeconds * 1000) continue;
            searches.RemoveAll(together.Contains);
            Begin(first, together);
            i = -1;
        }
    }

    void Begin(MatchSearch first, List<MatchSearch> together)
    {
        var players = new List<(PlayerCard Card, byte Team)>();
        Span<int> sizes = [0, 0];
        foreach (var search in together.OrderByDescending(search => search.Players.Count))      // parties stay together
        {
            int team = first.Kind.Teams && sizes[1] < sizes[0] ? 1 : 0;
            foreach (var player in search.Players)
            {
                if (first.Kind.Teams && sizes[team] == MatchKind.Seats / 2) team = 1 - team;
                players.Add((player.Card!, (byte)team));
                sizes[team]++;
            }
        }
        if (first.Kind.Mode == eModeType.Demolition) TakeTurns(players, first.Players[0].Card!.Usn);
        var room = games.Open(first.Kind, PlaySeconds, players);
        var played = first.Kind.Teams ? playedByTeams : playedOpen;
        int map = first.Map != 0 ? first.Map : DrawMap(first.Kind.Teams ? TeamMaps : OpenMaps, played);
        played.Remove(map);
        played.Add(map);
        foreach (var search in together)
            foreach (var player in search.Players)
            {
                player.Search = null;
                if (player.Party?.Of(player.Card!.Usn) is { } member) member.isReady = 0;
                var packet = Write();
                packet.Write((byte)0);
                packet.Write((ushort)map);
                packet.Write(room.Id);
                packet.Write(room.Password);
                packet.Write([127, 0, 0, 1]);
                packet.Write(games.Port);
                packet.Write((ushort)PlaySeconds);
                packet.Write(room.NetIdOf(player.Card!.Usn));
                Send(player, WY_SEARCHGAME_PVP_ACK);
            }
    }

    // Who plants the bomb in one match defends in the next; if that does not suit all, it suits who came first.
    void TakeTurns(List<(PlayerCard Card, byte Team)> players, long first)
    {
        bool turns = players.Find(one => one.Card.Usn == first).Team == LastTeamOf(first);
        for (int i = 0; i < players.Count; i++)
        {
            var (card, team) = players[i];
            if (turns) players[i] = (card, (byte)(1 - team));
            demolitionTeams[card.Usn] = players[i].Team;
        }
    }

    // After a restart his record tells: one who has always played alone has taken turns from the first match on.
    int? LastTeamOf(long usn) => demolitionTeams.TryGetValue(usn, out int last) ? last
        : accounts.DemolitionsOf(usn) is > 0 and var played ? (played - 1) % 2 : null;

    // Each has its turn before one comes again, and none comes twice running.
    int DrawMap(int[] maps, List<int> played)
    {
        if (Array.TrueForAll(maps, played.Contains)) played.RemoveRange(0, played.Count - 1);
        var fresh = Array.FindAll(maps, map => !played.Contains(map));
        return fresh.Length > 0 ? fresh[chance.Next(fresh.Length)] : maps[0];
    }
}
