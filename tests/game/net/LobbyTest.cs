/*
 * Common ground for tests of the lobby. The constructor starts a client, gives it a user with one
 * character and names the address of the lobby server. A test then calls EnterLobby, which leaves
 * the log in unanswered, or LogIn, which also answers it; until then scene is null. After that
 * Tell and Seconds drive the client frame by frame, and line and Box show what it did.
 */
using static Game.Tests.ScriptedLine;

namespace Game.Tests;

/// A logged-in client in the lobby, whose servers are scripts.
public abstract class LobbyTest : IDisposable
{
    protected const uint MyNetId = 77;

    /// <summary>
    /// Fields are set in the order they stand in. The client must come first, since the registry
    /// below is taken from what its start has set up.
    /// </summary>
    protected readonly Client client = new Client().Start();
    protected readonly ScriptedWeb web = new();
    protected readonly ScriptedLine line = new();
    protected readonly GameRegistry registry = GameRegistry.Current!;
    protected LobbyScene scene;

    protected static GameNet Net => Core.Singleton.Get<GameNet>()!;
    protected static QZManager Data => Core.Presenter.Get<QZManager>()!;
    protected static string Text(int id) => Util.GetStringLanguageTable(id);

    protected LobbyTest()
    {
        (registry.User.USN, registry.User.AuthKey) = (1234, "token");
        registry.NewLobbyPlayer(5);
        registry.SetLobbyPlayer(UserSlotType.Master, 5);
        registry.User.lSelectedCharacterISN = 5;
        // This pair appears in line.Calls as "lobby:1".
        Data.SetGameServerIP(new() { pvp_ip = "lobby", pvp_port = 1 });
        Net.TCP!.CreateSession();
    }

    public void Dispose() => client.Dispose();

    protected void EnterLobby()
    {
        scene = new SceneObject("LobbyScene").Add<LobbyScene>();
        Core.SetCurrentScenePresenter(scene);
        scene.Initialize();
        scene.Element!.Initialize();
        client.Frames();
    }

    protected void LogIn()
    {
        EnterLobby();
        Tell(40003, (byte)0, MyNetId);
        // Throws away the messages of the log in, so that a test sees only what it causes itself.
        line.Take();
    }

    /// The server says something, and the client has a frame to take it.
    protected void Tell(ushort id, params object[] values)
    {
        line.Tell(id, values);
        client.Frames();
    }

    /// What the one-button box says, if it is open.
    protected static string Box
    {
        get
        {
            var box = Scene.First<Pop_OneButton>();
            // The box has two text fields and shows one of them; the text is taken from whichever
            // is active.
            return box == null ? "" : box.uiMessage.Object.Active ? box.uiMessage.Text : box.uiMessageBB.Text;
        }
    }

    protected void Seconds(float seconds)
    {
        // Goes in frames of a quarter second, and a remainder takes a whole frame: 0.3 seconds
        // become two frames.
        for (; seconds > 0; seconds -= .25f) client.Frames(1, .25f);
    }

    protected static string[] Ids(IEnumerable<string> messages) =>
        [.. System.Linq.Enumerable.Select(messages, message => message.Split(' ')[0])];
}
