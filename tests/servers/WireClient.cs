/*
 * Speaks to the servers directly over a GameNet, without scenes or windows. A test connects, or
 * calls EnterLobby to connect and log in, then sends with Say and waits with Hear or Until. Both
 * waits take packets from the same line, so what one of them has passed over is gone for the
 * other. Dispose closes the net.
 */
using System.Diagnostics;
using System.Threading;
using Game;

namespace Servers.Tests;

/// A client without a game: it says what a test wants, and waits for answers.
public sealed class WireClient : IDisposable
{
    readonly GameNet net = new();
    public readonly long Usn;
    public readonly string Token;

    public NetContent Line => net.TCP!;
    public uint NetId;

    /// <summary>
    /// Without a token one is made from the number: 7 gives "token 7".
    /// </summary>
    public WireClient(long usn, string? token = null)
    {
        (Usn, Token) = (usn, token ?? "token " + usn);
        net.Initialize();
        Line.CreateSession();
    }

    public void Connect(ushort port, NetContent.eServerType server) => Assert.True(Line.Connect("127.0.0.1", port, server));

    public void EnterLobby(ushort port)
    {
        Connect(port, NetContent.eServerType.LobbyServer);
        // The fields are written in the order in which they are read: a ushort, the token, the
        // number. A result of 0 means that the log-in was accepted.
        Say(WYUSER_LOBBYSERVER_PROTOCOL.WY_CONNECT_REQ, packet =>
        {
            packet.Write((ushort)1);
            packet.Write(Token);
            packet.Write(Usn);
        });
        Hear(WYUSER_LOBBYSERVER_PROTOCOL.WY_CONNECT_ACK).Read(out byte result);
        Assert.Equal(0, result);
    }

    public void Say(WYUSER_LOBBYSERVER_PROTOCOL message, Action<Packet>? write = null) => Say((ushort)message, write);
    public void Say(WYUSER_CHATSERVER_PROTOCOL message, Action<Packet>? write = null) => Say((ushort)message, write);
    public void Say(WYUSER_GAMESERVER_PROTOCOL message, Action<Packet>? write = null) => Say((ushort)message, write);

    public void Say(ushort message, Action<Packet>? write = null)
    {
        // SendPacket is given only the message number, so the packet has to be fetched and filled
        // on this line first.
        var packet = Line.GetPacketForSend();
        write?.Invoke(packet);
        Assert.True(Line.SendPacket(message) > 0);
    }

    /// The next message of that kind; what comes before it is passed over.
    public Packet Hear(WYUSER_LOBBYSERVER_PROTOCOL message, float seconds = 10) => Hear((ushort)message, seconds);
    public Packet Hear(WYUSER_CHATSERVER_PROTOCOL message, float seconds = 10) => Hear((ushort)message, seconds);
    public Packet Hear(WYUSER_GAMESERVER_PROTOCOL message, float seconds = 10) => Hear((ushort)message, seconds);

    /// <summary>
    /// Packets of other kinds are dropped while waiting, so answers must be asked for in the order
    /// they arrive. Those behind the match stay on the line for the next call.
    /// </summary>
    public Packet Hear(ushort message, float seconds = 10)
    {
        var limit = Stopwatch.StartNew();
        while (limit.Elapsed.TotalSeconds < seconds)
        {
            while (Line.RecvPacket(out var packet))
                if (packet!.CommandID == message) return packet;
            Thread.Sleep(1);
        }
        throw new TimeoutException($"{Usn} waited for {NetUtil.GetProtocolString(message)} in vain.");
    }

    /// The numbers of all messages up to the next one of that kind.
    public List<ushort> Until(ushort message)
    {
        // The awaited number is included: if 5, 7 and 9 arrive and 9 is awaited, the list is 5, 7,
        // 9.
        var seen = new List<ushort>();
        var limit = Stopwatch.StartNew();
        while (limit.Elapsed.TotalSeconds < 10)
        {
            while (Line.RecvPacket(out var packet))
            {
                seen.Add(packet!.CommandID);
                if (packet.CommandID == message) return seen;
            }
            Thread.Sleep(1);
        }
        throw new TimeoutException($"{Usn} waited for {NetUtil.GetProtocolString(message)} in vain.");
    }

    public void Dispose() => net.Destroy();
}
