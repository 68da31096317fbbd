using Game;
using Game.Tests;
using Microsoft.Data.Sqlite;

namespace Servers.Tests;

/// A real client without a window, and the servers that a player's program starts.
public abstract class Online : IDisposable
{
    protected readonly Client client = new();
    protected GameServers servers;
    readonly string address;
    DateTime now = new(2026, 3, 10, 12, 0, 0);      // a Tuesday

    protected static WebProtocols Calls => Core.Presenter.Get<WebProtocols>()!;
    protected static QZManager Data => Core.Presenter.Get<QZManager>()!;
    protected static GameRegistry Registry => GameRegistry.Current!;
    protected static User Me => Registry.User;

    protected Online() : this("") { }

    /// A client of servers that run elsewhere, if an address is given.
    protected Online(string address)
    {
        if (address == "") address = (servers = StartServers(0)).Address;
        this.address = address;
        Begin();
    }

    public void Dispose()
    {
        if (servers != null) StopServers();
        client.Dispose();
    }

    GameServers StartServers(int port) => GameServers.Start(port: port, clock: () => now).Result;

    protected void StopServers() => servers.DisposeAsync().AsTask().Wait();

    /// Starts servers that were stopped, at their address.
    protected void StartServersAgain() => servers = StartServers(new Uri(address).Port);

    /// Stops the servers and starts them again; the client goes on.
    protected void RestartServers()
    {
        StopServers();
        StartServersAgain();
    }

    protected void UseServers()
    {
        Settings.Set("PatchServer", address);
        Settings.Set("VersionServer", address);
    }

    void Begin()
    {
        UseServers();
        client.Start();
        var factory = Core.Presenter.Get<GameFactory>()!;
        foreach (string table in (ReadOnlySpan<string>)["ItemInfo", "ModeInfo", "ExpTableInfo", "VIPInfo", "QuestInfo", "EventMissionInfo"]) factory.Register(Assets.Get<ovFactoryBase>("Factories/" + table)!);
    }

    /// Ends the program and starts it again; the servers go on.
    protected void Restart()
    {
        client.Restart();
        Begin();
    }

    /// Lets a request run to its end and gives what it told.
    protected bool Ask(Func<WebProtocols.OnProtocolComplete, Steps> call)
    {
        bool? told = null;
        Data.Run(call(ok => told = ok));
        client.Until(() => told != null);
        return told!.Value;
    }

    protected bool Ask(Func<QZManager.OnWebNetworkComplete, Steps> request) => Ask((WebProtocols.OnProtocolComplete done) => request(ok => done(ok)));

    /// The refusal that a call ended with.
    protected eErrorCode Refused(Func<WebProtocols.OnProtocolComplete, Steps> call)
    {
        var code = eErrorCode.SUCCESS;
        Assert.False(Ask((WebProtocols.OnProtocolComplete done) => call(ok =>
        {
            code = Core.Presenter.Get<WebProcessor>()!.RecvInfo.logicErrorCode;     // before another call takes its place
            done(ok);
        })));
        return code;
    }

    /// Changes the players' file from outside.
    protected static void Change(string sql)
    {
        using var file = new SqliteConnection($"Data Source={Files.PathOf("players.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    protected void Have(int gold = 0, int jewels = 0)
    {
        Change($"update accounts set gold = {gold}, jewel = {jewels} where usn = {Me.USN}");
        Reload();
    }

    protected void Reload() => Assert.True(Ask(done => Calls.GetUserInfo(Me.USN, done)));

    /// What the game server tells of the player's match.
    protected void Seen(MatchOutcome outcome, int kills = 0, int deaths = 0, int headshots = 0) => servers.Players.Finish([new(Me.USN, outcome, kills, deaths, headshots)]);

    /// Lets time pass on the servers.
    protected void Pass(TimeSpan time) => now += time;

    /// From the version check to the door of the lobby.
    protected (eLoginState State, bool Ok) LogIn(string account = "device-1")
    {
        Assert.True(Ask((WebProtocols.OnProtocolComplete done) => Calls.CheckVersion(done)));
        Me.Account = account;
        (eLoginState, bool)? end = null;
        var login = new SceneObject("login").Add<WebProc_Login>();
        login.Run(login.ProcessLogin((state, ok) => end = (state, ok)));
        client.Until(() => end != null);
        return end!.Value;
    }

    /// Logs in and opens the lobby, as far as its connections go.
    protected LobbyScene EnterLobby()
    {
        Assert.Equal((eLoginState.LoginComplete, true), LogIn());
        Assert.True(Ask(done => Calls.GetGameServerIPInfo(done)));
        Core.Singleton.Get<GameNet>()!.TCP!.CreateSession();
        var scene = new SceneObject("LobbyScene").Add<LobbyScene>();
        Core.SetCurrentScenePresenter(scene);
        scene.Initialize();
        client.Until(() => LobbyScene.IsLobbyServerConnected);
        return scene;
    }
}
