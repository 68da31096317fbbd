using System;
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;
using Game;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Servers;

/// Holds the matches. The clients play; the server passes on what they do, keeps the health, and decides who has won.
public sealed partial class GameServer(IAccounts accounts, int port = 0, TimeProvider? time = null, int? seed = null)
    : MessageServer<GamePeer>(port, time)
{
    const uint FirstNetId = 3_000_000_000;      // beyond all ids of actors, which travel in the same places

    readonly IAccounts accounts = accounts;
    readonly Dictionary<uint, Room> rooms = [];
    uint lastRoom, lastNetId = FirstNetId;

    // By which the computer's players get their call signs: not the same ones after every start.
    readonly uint firstCompany = (uint)(seed ?? RandomNumberGenerator.GetInt32(int.MaxValue));

    /// How long a room waits for its players, and at least and at most for the others' levels once the first has loaded.
    public float GatherSeconds = 10, LeastLoadSeconds = 20, LoadSeconds = 60;

    /// After so much silence in a match a host loses his role, and anybody his place: a slow machine may need long for its first pictures.
    public float HostSilenceSeconds = 5, SilenceSeconds = 60;

    /// How long a host may take to say where somebody comes back.
    public float PlaceSeconds = 5;

    /// How long he may take for the next step of a demolition: the end of a round, and how it goes on.
    public float JudgeSeconds = 15;

    /// How long the dead wait; the clients count along.
    public float RespawnSeconds = GLOBAL.INGAME.PVPMODE_RESURRECT_DEALYTIME;

    /// How long a round of a demolition lasts when nothing ends it; the clients count along here too.
    public float RoundSeconds = GLOBAL.INGAME.DEMMODE_ROUND_TIME;

    /// Makes a room. The clients of its players come by themselves; free seats are filled by the computer.
    public Room Open(MatchKind kind, int seconds, IReadOnlyList<(PlayerCard Card, byte Team)> players)
    {
        lock (Gate)
        {
            var room = new Room(this, ++lastRoom, (uint)RandomNumberGenerator.GetInt32(int.MaxValue), kind, seconds);
            foreach (var (card, team) in players) room.Add(card, ++lastNetId, team);
            room.Fill(() => ++lastNetId);
            return rooms[room.Id] = room;
        }
    }

    /// Whether the player is in a match, on his way there, or still looking at its result.
    public bool IsPlaying(long usn)
    {
        lock (Gate) return rooms.Values.Any(room => room.Awaits(usn));
    }

    protected override void Take(GamePeer peer, Packet packet)
    {
        if (peer.Room != null) peer.Room.Take(peer, packet);
        else if (packet.CommandID == (ushort)WY_ENTER_REQ) Enter(peer, packet);
    }

    void Enter(GamePeer peer, Packet packet)
    {
        packet.Read(out uint netId);
        packet.Read(out uint roomId);
        packet.Read(out uint password);
        packet.Read(out long usn);
        packet.Read(out string token);
        if (rooms.TryGetValue(roomId, out var room) && room.Password == password
            && accounts.Find(usn, token) != null && room.Enter(peer, netId, usn))
        {
            foreach (var other in rooms.Values)
                if (other != room) other.LineOf(usn)?.Close();      // nobody is in two matches
            return;
        }
        Write().Write((byte)SEARCHGAME_RESULT.SR_INVALID_USER);
        Send((ushort)WY_ENTER_ACK, peer);
    }

    protected override void Leave(GamePeer peer) => peer.Room?.Leave(peer);

    protected override void Tick()
    {
        foreach (var room in rooms.Values.ToArray())
            if (!room.Tick()) rooms.Remove(room.Id);
    }
}
