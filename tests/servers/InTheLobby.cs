/*
 * Drives the real client through login, lobby and match against running servers, and checks what
 * it then holds in its own state. Enter is the common way in: it logs in, asks for the game
 * server's address, opens the session and waits for the lobby. The friends test adds a second
 * player who speaks the wire protocol directly, from an account made through the web server's
 * calls.
 */
using System.Text.RegularExpressions;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;

namespace Servers.Tests;

/// The real client on the real servers, beside a second one on the wire.
public sealed class InTheLobby : Online
{
    /// <summary>
    /// Looked up at each use, so that no test holds on to the connection of a client that was
    /// restarted since.
    /// </summary>
    static NetContent Line => Core.Singleton.Get<GameNet>()!.TCP!;

    LobbyScene Enter()
    {
        Assert.Equal((eLoginState.LoginComplete, true), LogIn());
        Assert.True(Ask(done => Calls.GetGameServerIPInfo(done)));
        Line.CreateSession();
        var scene = new SceneObject("LobbyScene").Add<LobbyScene>();
        Core.SetCurrentScenePresenter(scene);
        scene.Initialize();
        client.Until(() => LobbyScene.IsLobbyServerConnected);
        return scene;
    }

    [Fact]
    public void Friends_see_and_hear_each_other()
    {
        LogIn();
        long me = Me.USN;
        string reply = Serve("u1=15&u2=D&u3=device-2");
        long friend = long.Parse(Regex.Match(reply, "\"usn\":(\\d+)").Groups[1].Value);
        Serve($"u1=76&u2={friend}&u3={me}");
        Serve($"u1=77&u2={me}&u3={friend}&u4=N");
        using var other = new WireClient(friend, Regex.Match(reply, "\"user_token\":\"(\\w+)").Groups[1].Value);
        other.EnterLobby(servers.Lobby.Port);

        // The friend is in the lobby before the client starts afresh, so his presence has to be
        // learnt on entering.
        Restart();
        var scene = Enter();
        client.Until(() => Data.isOnlineFriend(friend));
        scene.RequestChatMessage(0, "hello");
        var line = other.Hear(WY_CHAT_MSG_ACK);
        // The two fields before the text must be read to reach it.
        line.Read(out byte _);
        line.Read(out string _);
        line.Read(out string text);
        Assert.Equal("hello", text);
        other.Line.Disconnect();
        client.Until(() => !Data.isOnlineFriend(friend));

        string Serve(string query)
        {
            string answer = servers.Players.Serve(query, "other");
            Assert.Contains("\"result\":1", answer);
            return answer;
        }
    }

    [Fact]
    public void The_lobby_finds_its_server_again_within_seconds()
    {
        Enter();
        servers.RestartLobby();
        // Straight after the restart the client may still count itself as connected, and the wait
        // below would end at once.
        client.Frames(7 * 50);
        client.Until(() => LobbyScene.IsLobbyServerConnected && Line.IsConnected());
    }

    [Fact]
    public void A_search_leads_into_a_room_of_the_game_server()
    {
        var scene = Enter();
        servers.Lobby.SearchSeconds = .1f;
        Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        (Registry.ModeInfo.matchType, Registry.ModeInfo.playType, Registry.ModeInfo.modeType) = (eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch);
        scene.StartGameMatch();
        // One client searches alone, yet the room has to fill up to ten.
        client.Until(() => Registry.BattleRoom.Players.Count == 10);
        Assert.Equal(NetContent.eServerType.GameServer, Line.ConnectedServerType);
        var me = Registry.BattleRoom.GetPlayer(Registry.GetLobbyPlayer(UserSlotType.Master)!.NetID)!;
        Assert.Equal((Registry.HostID, "AR00501"), (me.NetID, me.EquippedWeapon[0].itemcode));
    }
}
