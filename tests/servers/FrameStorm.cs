/*
 * Makes random frames and feeds them to the client's handler, the lobby or a game server. Next
 * fills the one packet with an id and arbitrary values, and End encodes it into the one frame
 * buffer. For the servers, At opens a connection, lets the caller's enter step send well-formed
 * opening messages, and then sends the storm, connecting anew when a socket fails. Packet, buffer
 * and random numbers are shared, so an instance can run only one storm at a time.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Game;
using static Game.WYUSER_GAMESERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers.Tests;

/// Frames as a broken or hostile peer sends them: known messages with all kinds of values in them, some with changed bytes or false lengths.
public sealed class FrameStorm(int seed = 1)
{
    /// One frame of so many has a false header.
    public int BreakEvery = 100;

    static readonly ushort[] lobbyIds = [.. Enum.GetValues<WYUSER_LOBBYSERVER_PROTOCOL>().Select(id => (ushort)id), .. Enum.GetValues<WYUSER_CHATSERVER_PROTOCOL>().Select(id => (ushort)id)];
    /// <summary>
    /// Next draws its ids from here, so it doesn't choose the exit request by itself.
    /// </summary>
    static readonly ushort[] gameIds = [.. Enum.GetValues<WYUSER_GAMESERVER_PROTOCOL>().Select(id => (ushort)id).Where(id => id != (ushort)WY_EXIT_REQ)];

    readonly Random random = new(seed);
    readonly Packet packet = new();
    readonly TnkTCPProtocol protocol = new();
    readonly byte[] frame = new byte[8192];
    readonly List<long> known = [0, 1, 2, 3, 7, -1, long.MaxValue];     // numbers that mean something to the other side

    ReadOnlySpan<byte> Next(ushort[] ids)
    {
        Begin(ids[random.Next(ids.Length)]);
        // Up to 13 values, whatever the message expects, so fields may be missing, surplus or of
        // the wrong type.
        for (int values = random.Next(14); values > 0; values--)
        {
            // The casts below keep only the low bits: -1 goes out as 255, 65535 or 4294967295,
            // depending on the width.
            long number = known[random.Next(known.Count)];
            switch (random.Next(8))
            {
                case 0: packet.Write((byte)random.Next(256)); break;
                case 1: packet.Write((byte)number); break;
                case 2: packet.Write((ushort)number); break;
                case 3: packet.Write((uint)number); break;
                case 4: packet.Write(number); break;
                case 5: packet.Write(random.Next(4) switch { 0 => float.NaN, 1 => float.MaxValue, 2 => -1, _ => random.NextSingle() * 200 }); break;
                // One character repeated, from 1 to 0x2FFF, so neither a null nor half a surrogate
                // pair. The length is 0 to 11, or 700 once in twenty.
                case 6: packet.Write(new string((char)random.Next(1, 0x3000), random.Next(20) == 0 ? 700 : random.Next(12))); break;
                default: packet.Write("player" + random.Next(1, 4)); break;
            }
        }
        var made = End();
        // The span looks into the same buffer, so bytes changed here are part of what is returned.
        // This line spares the first eight bytes; the next one hits one of the first four, on
        // average once in BreakEvery frames, and in every frame if that is 1.
        if (made.Length > 8 && random.Next(3) == 0) frame[random.Next(8, made.Length)] = (byte)random.Next(256);
        if (random.Next(BreakEvery) == 0) frame[random.Next(4)] = (byte)random.Next(256);
        return made;
    }

    /// <summary>
    /// Clears the shared packet first, so nothing of the last message is left in it. A message must
    /// be ended before the next one begins.
    /// </summary>
    Packet Begin(ushort id)
    {
        packet.Release();
        packet.SetBufferForSending(1024);
        packet.CommandID = id;
        return packet;
    }

    /// <summary>
    /// Returns a view of the buffer, not a copy: it must be sent or decoded before the next End
    /// overwrites it.
    /// </summary>
    ReadOnlySpan<byte> End() => frame.AsSpan(0, protocol.Encode(packet, frame));

    /// What the client does with frames that the lobby passes on by their names.
    public void AtTheClient(int frames)
    {
        // No socket is needed here. A frame reaches the handler only if Decode returns more than
        // zero.
        for (int i = 0; i < frames; i++)
            if (protocol.Decode(out var received, Next(lobbyIds)) > 0) NetUtil.ProcessRecvPacket_Lobby(received);
    }

    public void AtTheLobby(LobbyServer server, int frames) => At(server.Port, frames, lobbyIds, socket =>
    {
        Begin((ushort)WY_CONNECT_REQ).Write((ushort)1);
        packet.Write("token 1");
        packet.Write(1L);
        socket.Send(End());
    });

    public void AtTheGame(GameServer server, IAccounts accounts, int frames) => At(server.Port, frames, gameIds, socket =>
    {
        var kind = new MatchKind(eMatchType.NormalMatch, random.Next(2) == 0 ? ePlayType.Team : ePlayType.Individual, random.Next(4) == 0 ? eModeType.Demolition : eModeType.DeathMatch);
        // Every connection gets a new room with account 1 as its only player, and the id and
        // password sent below come from that room.
        var room = server.Open(kind, 600, [(accounts.Find(1)!, 0)]);
        uint me = room.NetIdOf(1);
        // Overwrites the last two known numbers, at first long.MaxValue and -1, with the player's
        // id in this room and one 0 to 8 above it. The storm then also names ids that can exist,
        // and a new connection replaces them again.
        known[^1] = me;
        known[^2] = me + (uint)random.Next(9);
        Begin((ushort)WY_ENTER_REQ).Write(me);
        packet.Write(room.Id);
        packet.Write(room.Password);
        packet.Write(1L);
        packet.Write("token 1");
        socket.Send(End());
        Begin((ushort)WY_CHAR_INFO_REQ).Write(1L);
        socket.Send(End());
        Thread.Sleep(120);          // until the room has begun to load
        Begin((ushort)WY_GAMELOAD_COMPLETE_REQ).Write(100f);
        socket.Send(End());
        Thread.Sleep(60);
    });

    // A connection that the server ends is followed by the next one.
    void At(int port, int frames, ushort[] ids, Action<Socket> enter)
    {
        Socket? socket = null;
        // A frame that fails to go out still counts and isn't sent again, so the loop ends even if
        // no connection succeeds.
        for (int sent = 0; sent < frames; sent++)
        {
            try
            {
                if (socket == null)
                {
                    socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
                    socket.Connect(IPAddress.Loopback, port);
                    // Starts before enter, so the first answers are read as well. Unread answers
                    // would fill the buffers and could hold up the server's sending.
                    _ = Drain(socket);
                    enter(socket);
                }
                socket.Send(Next(ids));
            }
            catch (SocketException)
            {
                socket?.Dispose();
                socket = null;
            }
        }
        socket?.Dispose();
    }

    /// <summary>
    /// Throws away what arrives until the peer closes, which reads as zero bytes, or the socket
    /// fails or is disposed. Nobody awaits it, so these two exceptions, the usual end, are caught
    /// here.
    /// </summary>
    static async Task Drain(Socket socket)
    {
        var buffer = new byte[1 << 16];
        try
        {
            while (await socket.ReceiveAsync(buffer) > 0) { }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }
}
