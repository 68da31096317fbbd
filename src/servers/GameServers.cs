using System;
using System.IO;
using System.Linq;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Game;

namespace Servers;

/// All of the game's servers, inside this program and reachable from this machine only. Other programs join them by the address.
public sealed class GameServers : IAsyncDisposable
{
    const int Keys = 10;

    readonly TimeProvider time;
    readonly int? seed;
    LoopbackServer? http;

    /// The accounts and their progress.
    public WebServer Players { get; }

    /// Where clients begin: the version and the patch server.
    public string Address => http!.Url + "/";

    public GameServer Games { get; }
    public LobbyServer Lobby { get; private set; }

    GameServers(WebServer players, int lobbyPort, TimeProvider time, int? seed)
    {
        (Players, this.time, this.seed) = (players, time, seed);
        Games = new(players, 0, time, seed);
        Lobby = StartLobby(lobbyPort);
        players.LobbyPort = Lobby.Port;
    }

    /// Ends the lobby server and starts another one in its place, at the same address.
    public void RestartLobby()
    {
        int port = Lobby.Port;
        Lobby.Dispose();
        Lobby = StartLobby(port);
    }

    // A client that looks for its lost server may hold the server's own port for a moment.
    LobbyServer StartLobby(int port)
    {
        for (int tries = 1; ; tries++)
        {
            try { return new(Players, Games, port, time, seed); }
            catch (SocketException) when (port != 0 && tries < 30) { Thread.Sleep(100); }
        }
    }

    /// Keeps the players' progress in the data folder. The same address again lets clients go on that have lost their servers.
    /// <param name="clock">The calendar of the accounts, where it is to differ from `time`.</param>
    /// <param name="time">With a time of their own and a seed, the servers repeat a match.</param>
    public static async Task<GameServers> Start(
        string? content = null, int port = 0, Func<DateTime>? clock = null, TimeProvider? time = null, int? seed = null)
    {
        time ??= TimeProvider.System;
        string[] keys = [.. Enumerable.Range(1, Keys).Select(number => Settings.Get($"TransportKey.{number}")).TakeWhile(key => key != "")];
        content ??= BuiltIn.PackedFolder;
        var players = new WebServer(Path.Combine(Files.DataFolder, "players.db"),
            new(content), clock ?? (() => time.GetLocalNow().DateTime), keys);
        var servers = new GameServers(players, port == 0 ? 0 : players.LobbyPort, time, seed);
        servers.http = await LoopbackServer.Start(app =>
        {
            VersionServer.Map(app, servers.Players.KeyNumber, () => servers.Lobby.Port);
            servers.Players.Map(app);
            PageServer.Map(app);
            PatchServer.Map(app, content);
        }, port);
        return servers;
    }

    public async ValueTask DisposeAsync()
    {
        Lobby.Dispose();
        Games.Dispose();
        if (http != null) await http.DisposeAsync();
        Players.Dispose();
    }
}
