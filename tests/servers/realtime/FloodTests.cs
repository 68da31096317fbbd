/*
 * Burdens one lobby with too much talk, data, connections and questions, and with silence, and
 * checks that the sender loses his line or his words while the logged-in player can still chat.
 * Chat is the common measure: it says some lines and counts those that come back. Waits by
 * SpinUntil run in real time, whatever HeldTime says.
 */
using System.Linq;
using System.Net.Sockets;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers.Tests;

/// Too much, and nothing at all, at a lobby whose clock moves only when it is told to.
public sealed class FloodTests : IDisposable
{
    readonly World world = new();
    readonly HeldTime time = new();
    readonly GameServer game = new(new NamedAccounts());
    readonly LobbyServer lobby;
    readonly WireClient player = new(1);

    sealed class HeldTime : TimeProvider
    {
        public long Seconds;

        /// <summary>
        /// One tick is one second, so adding 5 to Seconds lets exactly five seconds pass for the
        /// lobby.
        /// </summary>
        public override long TimestampFrequency => 1;
        public override long GetTimestamp() => Seconds;
    }

    public FloodTests()
    {
        lobby = new(new NamedAccounts(), game, time: time);
        player.EnterLobby(lobby.Port);
    }

    public void Dispose()
    {
        player.Dispose();
        lobby.Dispose();
        game.Dispose();
        world.Dispose();
    }

    // How many of so many lines are shown.
    int Chat(int lines)
    {
        for (int i = 0; i < lines; i++) player.Say(WY_CHAT_MSG_REQ, packet => { packet.Write((byte)1); packet.Write("me"); });
        // Lines that are held back leave no answer, so this request marks the end: once it is
        // answered, the lines before it have been dealt with.
        player.Say(WY_FRIEND_LIST_REQ);
        return player.Until((ushort)WY_FRIEND_ONLINE_ACK).FindAll(id => id == (ushort)WY_CHAT_MSG_ACK).Count;
    }

    [Fact]
    public void Who_talks_without_end_is_heard_again_after_a_pause()
    {
        // The clock stands still, so nothing is forgiven meanwhile; five seconds later five lines
        // pass again.
        Assert.InRange(Chat(500), 20, 100);
        time.Seconds += 5;
        Assert.Equal(5, Chat(5));
    }

    [Fact]
    public void A_flood_costs_its_sender_the_line()
    {
        using var flooder = new TcpClient("127.0.0.1", lobby.Port);
        byte[] frame = new byte[4096];
        // The first two bytes give the frame's true length of 4096, so it is the amount that
        // counts here and not a wrong length.
        BitConverter.TryWriteBytes(frame, (ushort)frame.Length);
        // The write fails only after the lobby has closed the line; the loop's end, at about 400
        // MB, merely bounds the attempt.
        Assert.Throws<System.IO.IOException>(() =>
        {
            for (int i = 0; i < 100_000; i++) flooder.GetStream().Write(frame);
        });
        Assert.Equal(1, Chat(1));
    }

    [Fact]
    public void Lines_without_end_keep_no_player_out()
    {
        var lines = Enumerable.Range(0, 510).Select(_ => new TcpClient("127.0.0.1", lobby.Port)).ToList();
        // A closed line counts as readable. The player's own line is older still, but logged in,
        // and Chat below shows that it was spared.
        Assert.True(lines[0].Client.Poll(TimeSpan.FromSeconds(60), SelectMode.SelectRead));      // the oldest has to go
        using (var other = new WireClient(2)) other.EnterLobby(lobby.Port);
        Assert.Equal(1, Chat(1));
        lines.ForEach(line => line.Dispose());
    }

    [Fact]
    public void Questions_without_end_cost_the_line()
    {
        for (int i = 0; i < 1000 && player.Line.IsConnected(); i++) player.Line.SendPacket((ushort)WY_FRIEND_DEL_REQ);
        Assert.True(System.Threading.SpinWait.SpinUntil(() => !player.Line.IsConnected(), TimeSpan.FromSeconds(60)));
    }

    [Fact]
    public void A_line_that_never_logs_in_is_closed_and_a_quiet_player_stays()
    {
        using var stranger = new WireClient(2, "no token");
        stranger.Connect(lobby.Port, NetContent.eServerType.LobbyServer);
        stranger.Say(WY_CONNECT_REQ);
        stranger.Hear(WY_CONNECT_ACK);
        // The hour passes for both lines alike. The stranger was greeted but never logged in, and
        // only he is closed.
        time.Seconds += 3600;
        Assert.True(System.Threading.SpinWait.SpinUntil(() => !stranger.Line.IsConnected(), TimeSpan.FromSeconds(60)));
        Assert.Equal(1, Chat(1));
    }
}
