using System;
using System.IO;
using System.Linq;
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
    readonly Places places;
    readonly bool ownsPlaces;
    LoopbackServer? http;

    /// The accounts and their progress.
    public WebServer Players { get; }

    /// Where clients begin: the version and the patch server.
    public string Address => http!.Url + "/";

    public GameServer Games { get; }
    public LobbyServer Lobby { get; private set; }

    GameServers(WebServer players, Places? places, TimeProvider time, int? seed)
    {
        (Players, this.time, this.seed) = (players, time, seed);
        (this.places, ownsPlaces) = (places ?? new(), places == null);
        Games = new(players, 0, time, seed);
        Lobby = StartLobby();
    }

    /// Ends the lobby server and starts another one in its place, at the same address.
    public void RestartLobby()
    {
        StopLobby();
        Lobby = StartLobby();
    }

    LobbyServer StartLobby()
    {
        places.Lobby.Open();
        return new(Players, Games, places.Lobby.Port, time, seed);
    }

    void StopLobby()
    {
        places.Lobby.Close();
        Lobby.Dispose();
    }

    /// Keeps the players' progress in the data folder. At the same places again, clients go on that have lost their servers.
    /// <param name="clock">The calendar of the accounts, where it is to differ from `time`.</param>
    /// <param name="time">With a time of their own and a seed, the servers repeat a match.</param>
    public static async Task<GameServers> Start(
        string? content = null, Places? places = null, Func<DateTime>? clock = null, TimeProvider? time = null, int? seed = null)
    {
        time ??= TimeProvider.System;
        string[] keys = [.. Enumerable.Range(1, Keys).Select(number => Settings.Get($"TransportKey.{number}")).TakeWhile(key => key != "")];
        content ??= BuiltIn.PackedFolder;
        var players = new WebServer(Path.Combine(Files.DataFolder, "players.db"),
            new(content), clock ?? (() => time.GetLocalNow().DateTime), keys);
        var servers = new GameServers(players, places, time, seed);
        servers.http = await LoopbackServer.Start(app =>
        {
            VersionServer.Map(app, servers.Players.KeyNumber, () => servers.Lobby.Port);
            servers.Players.Map(app);
            PageServer.Map(app);
            PatchServer.Map(app, content);
        }, servers.places.Web);
        return servers;
    }

    public async ValueTask DisposeAsync()
    {
        StopLobby();
        Games.Dispose();
        if (http != null) await http.DisposeAsync();
        Players.Dispose();
        if (ownsPlaces) places.Dispose();
    }
}
