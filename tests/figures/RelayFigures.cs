/*
 * Measures the servers over real loopback sockets, all within this process. Play opens a room,
 * waits until its ten clients are playing, lets them shoot at a steady pace, and then checks that
 * nothing was lost before it reports delay and memory growth. Each Client sends from the caller's
 * thread and receives on a task of its own, which answers the server's notices and notes the
 * times. Storm needs no such clients: it sends broken frames at the client side, the lobby and the
 * game in turn, and fails if an error was logged.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Game;
using Servers;
using Servers.Tests;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Figures;

/// The lobby and the game server under load: ten clients who send 20 messages a second each, and a million broken frames.
static class RelayFigures
{
    const int Players = 10, PerSecond = 20;

    /// <summary>
    /// Two figures read this one run, so the five minutes are played once. If the run throws, Lazy
    /// keeps the exception and the second figure fails with it too.
    /// </summary>
    static readonly Lazy<(double Median, double Growth)> fiveMinutes = new(() => Play(300));

    public static readonly Figure[] All =
    [
        new("relay.ms", "ms", () => Play(4).Median),
        new("relay5min.ms", "ms", () => fiveMinutes.Value.Median, Long: true),
        new("relay5min.growth.mb", "MB", () => fiveMinutes.Value.Growth, Long: true, Most: 20),
        new("storm1million.s", "s", Storm, Long: true),
    ];

    static (double Median, double Growth) Play(int seconds)
    {
        using var server = new GameServer(new NamedAccounts());
        var room = server.Open(new(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch), 3600,
            [.. Enumerable.Range(1, Players).Select(usn => (new NamedAccounts().Find(usn)!, (byte)(usn % 2)))]);
        // ToArray matters: a bare query would connect ten new clients each time it is walked
        // through.
        var clients = Enumerable.Range(1, Players).Select(usn => new Client(server.Port, room, usn)).ToArray();
        while (clients.Any(client => !client.Playing)) Thread.Sleep(10);

        double before = 0;
        var clock = Stopwatch.StartNew();
        // Each round waits for its own moment counted from the start, the first until 50 ms and
        // the second until 100 ms, so a late round does not push back the later ones.
        for (int sent = 0; sent < seconds * PerSecond; sent++)
        {
            foreach (var client in clients) client.Shoot();
            // Taken after two seconds of play, so that what the start allocates does not count as
            // growth. A run must last longer than that to have a baseline.
            if (sent == PerSecond * 2) before = Memory();
            while (clock.Elapsed.TotalSeconds * PerSecond < sent + 1) Thread.Sleep(1);
        }
        // Gives the last shots time to arrive before they are counted.
        Thread.Sleep(200);
        double growth = Memory() - before;
        // Everyone hears everyone, himself included: in 4 seconds 4 * 20 * 10 = 800 shots reach
        // each client. Any other number, higher or lower, fails the run.
        int expected = seconds * PerSecond * Players;
        foreach (var client in clients)
            if (client.Shots != expected)
                throw new InvalidOperationException($"{expected - client.Shots} of {expected} messages were lost.");
        var times = clients.SelectMany(client => client.Times).Order().ToArray();
        foreach (var client in clients) client.Dispose();
        return (times[times.Length / 2], growth);
    }

    /// <summary>
    /// Forces a collection first, so that garbage is not taken for growth. Servers and clients
    /// share the heap and are counted together, in millions of bytes.
    /// </summary>
    static double Memory() => GC.GetTotalMemory(true) / 1e6;

    static double Storm()
    {
        // A third for each of the three storms, 999,999 frames in all.
        const int Frames = 1_000_000 / 3;
        Statics.Reset();
        Loop.Install();
        Core.Singleton.Add<GameRegistry>().Initialize();
        Core.Presenter.Add<QZManager>();
        var problems = new List<string>();
        // Errors are gathered while the storms go on, and the first of them fails the figure at
        // the end.
        Log.Sink = (text, _, kind) => { if (kind == LogKind.Error) problems.Add(text); };
        var accounts = new NamedAccounts();
        using var game = new GameServer(accounts) { GatherSeconds = .05f };
        using var lobby = new LobbyServer(accounts, game);
        var clock = Stopwatch.StartNew();
        new FrameStorm().AtTheClient(Frames);
        new FrameStorm { BreakEvery = 2000 }.AtTheLobby(lobby, Frames);
        new FrameStorm { BreakEvery = 2000 }.AtTheGame(game, accounts, Frames);
        double seconds = clock.Elapsed.TotalSeconds;
        // Comes after the clock is read, so it costs no time in the figure, but before the check,
        // so that errors logged in this step count as well.
        Loop.Step();
        if (problems.Count > 0) throw new InvalidOperationException(problems[0]);
        return seconds;
    }

    /// Plays without a game: it shoots, and notes how long the shots of all are on their way.
    sealed class Client : IDisposable
    {
        const int Kept = 1000;      // of the times; more would look like a leak

        /// <summary>
        /// Without NoDelay the system may hold back small messages to join them, and the figure
        /// would measure that wait.
        /// </summary>
        readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        readonly TnkTCPProtocol protocol = new();
        /// <summary>
        /// This packet and the frame below serve all sending, so one message must be begun, written
        /// and sent before the next begins. Take sends from the listening task, which is why Play
        /// calls Shoot only once Playing is set.
        /// </summary>
        readonly Packet packet = new();
        readonly byte[] frame = new byte[1024];
        readonly uint netId;

        public readonly double[] Times = new double[Kept];
        public int Shots;
        /// <summary>
        /// Set by the listening task and polled by Play, hence volatile.
        /// </summary>
        public volatile bool Playing;

        public Client(int port, GameServer.Room room, long usn)
        {
            netId = room.NetIdOf(usn);
            socket.Connect(IPAddress.Loopback, port);
            // Listens before the first request goes out, so that no answer finds nobody reading.
            Task.Run(Listen);
            Begin();
            packet.Write(netId);
            packet.Write(room.Id);
            packet.Write(room.Password);
            packet.Write(usn);
            packet.Write("token " + usn);
            Send(WY_ENTER_REQ);
            Begin();
            packet.Write(Loadout.OfComputer(1, 0, eModeType.DeathMatch, new NamedAccounts()).AsSpan());
            Send(WY_CHAR_INFO_REQ);
        }

        void Begin()
        {
            packet.Release();
            packet.SetBufferForSending(0);
        }

        void Send(WYUSER_GAMESERVER_PROTOCOL message)
        {
            packet.CommandID = (ushort)message;
            socket.Send(frame, 0, protocol.Encode(packet, frame), SocketFlags.None);
        }

        public void Shoot()
        {
            Begin();
            packet.Write(netId);
            packet.Write((ushort)PTP_ID.PLAYER_FIREINFO);
            // The time travels inside the message. Sender and receiver share one process and so
            // one clock, and Take can subtract it directly.
            packet.Write(Stopwatch.GetTimestamp());
            Send(WY_BROADCAST_REQ);
        }

        void Listen()
        {
            var (received, buffer, incoming) = (new ByteQueue(1 << 14), new byte[4096], new TnkTCPProtocol());
            try
            {
                // Ends when the server closes the connection, which gives 0, or when Dispose makes
                // Receive throw.
                for (int count; (count = socket.Receive(buffer)) > 0;)
                {
                    received.Enqueue(buffer.AsSpan(0, count));
                    received.SwitchBuffer();
                    // One receive may bring several messages or only part of one. Whole ones are
                    // taken until Decode finds no more, and the rest waits in the queue. The bytes
                    // are released only after Take has read the message.
                    for (int length; (length = incoming.Decode(out var message, received.DequeueInfo())) > 0;
                        received.DequeueComplete(length)) Take(message);
                }
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
        }

        void Take(Packet message)
        {
            switch ((WYUSER_GAMESERVER_PROTOCOL)message.CommandID)
            {
                case WY_GAMESTART_NOTICE:
                    Begin();
                    packet.Write(100f);
                    Send(WY_GAMELOAD_COMPLETE_REQ);
                    break;
                case WY_PLAY_START_NOTICE: Playing = true; break;
                case WY_BROADCAST_NOTICE:
                    message.Read(out uint _);
                    message.Read(out ushort _);
                    message.Read(out long sent);
                    // Shots goes on counting for the check of losses while the slots are reused:
                    // at 200 shots a second the array ends up with the last five seconds.
                    Times[Shots++ % Kept] = Stopwatch.GetElapsedTime(sent).TotalMilliseconds;
                    break;
            }
        }

        public void Dispose() => socket.Dispose();
    }
}
