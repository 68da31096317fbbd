namespace Game.Tests;

/// A client whose web servers are a script.
public abstract class WebTest : IDisposable
{
    protected readonly Client client = new Client().Start();
    protected readonly ScriptedWeb web = new();
    protected readonly WebProtocols calls = Core.Presenter.Get<WebProtocols>()!;
    protected readonly QZManager data = Core.Presenter.Get<QZManager>()!;
    protected readonly GameRegistry registry = GameRegistry.Current!;
    protected bool? result;

    protected WebTest() => registry.User.USN = 1234;

    public void Dispose() => client.Dispose();

    protected void Tell(bool ok) => result = result == null ? ok : throw new InvalidOperationException("told twice");

    protected static void Nobody(bool ok) { }

    /// Runs a call to its end and gives what it told.
    protected bool? Finish(Steps call, float seconds = 1 / 50f)
    {
        result = null;
        calls.Run(call);
        for (int i = 0; i < 500 && result == null; i++) client.Frames(1, seconds);
        return result;
    }

    /// The queries that a call sends until it ends.
    protected List<string> Sent(Steps call)
    {
        web.Queries.Clear();
        Finish(call);
        return web.Queries;
    }
}
