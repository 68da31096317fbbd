/*
 * Tests the TCP side of GameNet against a real listener on the loopback address. The test plays
 * the server: Connect lets the client dial in and returns the accepted socket, Frame builds raw
 * bytes to send through it, and Receive waits until the client has a whole packet. Bytes arrive in
 * their own time, so results are polled for with a generous limit. Covered are the cutting of
 * frames, broken input, changes of server, limits of size and the loss of a connection.
 */
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;

namespace Game.Tests;

public sealed class ConnectionTests : IDisposable
{
    readonly World world = new();
    /// <summary>
    /// Port 0 lets the system pick a free port, so runs side by side do not collide.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly GameNet net = new();

    /// <summary>
    /// The real number is known only while the listener runs, so Start must come first.
    /// </summary>
    ushort Port => (ushort)((IPEndPoint)listener.LocalEndpoint).Port;
    NetContent Line => net.TCP!;

    public ConnectionTests()
    {
        listener.Start();
        net.Initialize();
        Line.CreateSession();
    }

    public void Dispose()
    {
        net.Destroy();
        listener.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// The blanks round the address are meant: Connect must cope with them. AcceptSocket blocks
    /// until the connection is there.
    /// </summary>
    Socket Connect(NetContent.eServerType type = NetContent.eServerType.LobbyServer)
    {
        Assert.True(Line.Connect(" 127.0.0.1 ", Port, type));
        return listener.AcceptSocket();
    }

    /// <summary>
    /// The minute is only an upper limit for slow machines; the wait ends with the first whole
    /// packet.
    /// </summary>
    Packet Receive()
    {
        Packet? packet = null;
        Assert.True(SpinWait.SpinUntil(() => Line.RecvPacket(out packet), 60_000));
        return packet!;
    }

    /// <summary>
    /// A frame is its whole length, the command, four zero bytes and the body, with the low byte
    /// first. Frame(2004, 1) is 09 00 D4 07 00 00 00 00 01: nine bytes, of which eight are the
    /// header.
    /// </summary>
    static byte[] Frame(ushort command, params byte[] body) =>
        [(byte)(body.Length + 8), (byte)((body.Length + 8) >> 8), (byte)command, (byte)(command >> 8), 0, 0, 0, 0, .. body];

    [Fact]
    public void Frames_come_out_as_they_went_in_however_they_are_cut()
    {
        using var server = Connect();
        server.Send((byte[])[.. Frame(2004, 1), .. Frame(2006)]);
        var first = Receive();
        Assert.Equal((2004, 1), (first.CommandID, first.DataSize));
        Assert.Equal(2006, Receive().CommandID);
        Assert.False(Line.RecvPacket(out _));

        var long1 = Frame(2001, new byte[1500]);        // wraps at the ring's end
        for (int i = 0; i < 5; i++)
        {
            // Of 1508 bytes only 700 go out at first. The header is complete by then, but no
            // packet may appear before the other 808 have come.
            server.Send(long1, 0, 700, SocketFlags.None);
            Thread.Sleep(5);
            Assert.False(Line.RecvPacket(out _));
            server.Send(long1, 700, long1.Length - 700, SocketFlags.None);
            Assert.Equal(1500, Receive().DataSize);
        }
    }

    /// <summary>
    /// 0 and 7 are less than the header of eight bytes; 40000 is more than the 8192 that a frame
    /// may have.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(40000)]
    public void A_broken_frame_ends_the_connection_and_the_next_begins_clean(int length)
    {
        using var server = Connect();
        server.Send([(byte)length, (byte)(length >> 8), 0, 0, 0, 0, 0, 0, .. Frame(2001)]);
        Assert.True(SpinWait.SpinUntil(() => !Line.RecvPacket(out _) && !Line.IsConnected(), 60_000));

        using var half = Connect();
        // The last frame has eleven bytes and is cut after nine, so it never becomes whole.
        half.Send((byte[])[.. Frame(2006), .. Frame(2004, 1), .. Frame(40003, 1, 2, 3)[..9]]);
        Receive();              // what was sent in one piece has come with it, and waits
        // A new connection to the same kind of server keeps the whole 2004 that waits, but drops
        // the cut 40003. Its remains would otherwise spoil the first frame of the new connection.
        using var next = Connect();
        next.Send(Frame(40003));
        Assert.Equal((2004, 40003), (Receive().CommandID, Receive().CommandID));
        next.Send((byte[])[.. Frame(2006), .. Frame(2004)]);
        Receive();
        // Going over to the other kind of server also drops whole packets: the 2004 still waiting
        // must not come out.
        using var match = Connect(NetContent.eServerType.GameServer);
        Assert.False(Line.RecvPacket(out _));
    }

    [Fact]
    public void A_server_that_never_stops_does_not_take_all_memory()
    {
        using var server = Connect();
        // A thousand frames of 1008 bytes, about one megabyte for each Send. The client reads
        // nothing meanwhile and must hang up before 64 of them are through, which makes Send
        // throw.
        var frames = Enumerable.Repeat(Frame(2001, new byte[1000]), 1000).SelectMany(frame => frame).ToArray();
        Assert.ThrowsAny<SocketException>(() =>
        {
            for (int megabytes = 0; megabytes < 64; megabytes++) server.Send(frames);
        });
        Assert.True(Line.RecvPacket(out _));        // what was there before can be read
        Assert.False(Line.IsConnected());
    }

    [Fact]
    public void Each_server_gets_only_its_own_messages()
    {
        Line.GetPacketForSend();
        Assert.Equal(-1, Line.SendPacket(2008));
        // No body is written, so a message that goes out counts the eight bytes of its header; -1
        // means that it does not belong to this server.
        using (Connect())
            Assert.Equal((8, 8, -1), (Send(2008), Send(40002), Send(26)));
        using (Connect(NetContent.eServerType.GameServer))
            Assert.Equal((8, -1), (Send(22), Send(40009)));
        Line.Disconnect();
        // After Disconnect the result is 0, unlike the -1 before the first connection.
        Assert.Equal(0, Send(22));

        int Send(ushort id)
        {
            Line.GetPacketForSend();
            return Line.SendPacket(id);
        }
    }

    /// <summary>
    /// The header takes eight bytes: 8184 + 8 = 8192 just fits, and one byte more is refused.
    /// </summary>
    [Theory]
    [InlineData(8184, 8192)]
    [InlineData(8185, -1)]
    public void A_message_must_fit_a_frame(int body, int sent)
    {
        using var server = Connect();
        Line.GetPacketForSend().Write(new byte[body]);
        Assert.Equal(sent, Line.SendPacket(2003));
    }

    [Fact]
    public void The_end_of_the_other_side_is_noticed()
    {
        Connect().Dispose();
        Assert.True(SpinWait.SpinUntil(() => !Line.IsConnected(), 60_000));
        listener.Stop();
        Assert.False(Line.Connect("127.0.0.1", Port, NetContent.eServerType.LobbyServer));
        Assert.Equal(NetContent.eServerType.Unknown, Line.ConnectedServerType);
    }
}
