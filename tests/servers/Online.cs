using Game;
using Game.Tests;

namespace Servers.Tests;

/// A real client without a window, and the servers that a player's program starts.
public abstract class Online : IDisposable
{
    protected readonly Client client = new();
    protected GameServers servers;

    protected static WebProtocols Calls => Core.Presenter.Get<WebProtocols>()!;
    protected static QZManager Data => Core.Presenter.Get<QZManager>()!;
    protected static GameRegistry Registry => GameRegistry.Current!;
    protected static User Me => Registry.User;

    protected Online()
    {
        servers = GameServers.Start().Result;
        Begin();
    }

    public void Dispose()
    {
        servers.DisposeAsync().AsTask().Wait();
        client.Dispose();
    }

    void Begin()
    {
        Settings.Set("PatchServer", servers.Address);
        Settings.Set("VersionServer", servers.Address);
        client.Start();
    }

    /// Ends the program and starts it again; the servers go on.
    protected void Restart()
    {
        client.Restart();
        Begin();
    }

    /// Lets a request run to its end and gives what it told.
    protected bool Done(Func<Action<bool>, Steps> request)
    {
        bool? told = null;
        Data.Run(request(ok => told = ok));
        client.Until(() => told != null);
        return told!.Value;
    }

    /// From the version check to the door of the lobby.
    protected (eLoginState State, bool Ok) LogIn(string account = "device-1")
    {
        Assert.True(Done(done => Calls.CheckVersion(ok => done(ok))));
        Me.Account = account;
        (eLoginState, bool)? end = null;
        var login = new SceneObject("login").Add<WebProc_Login>();
        login.Run(login.ProcessLogin((state, ok) => end = (state, ok)));
        client.Until(() => end != null);
        return end!.Value;
    }
}
