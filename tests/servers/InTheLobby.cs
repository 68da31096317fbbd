using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;

namespace Servers.Tests;

/// The real client on the real servers, beside a second one on the wire.
public sealed class InTheLobby : Online
{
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
    public void The_lobby_finds_its_server_again_within_seconds()
    {
        Enter();
        servers.RestartLobby();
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
        client.Until(() => Registry.BattleRoom.Players.Count == 10);
        Assert.Equal(NetContent.eServerType.GameServer, Line.ConnectedServerType);
        var me = Registry.BattleRoom.GetPlayer(Registry.GetLobbyPlayer(UserSlotType.Master)!.NetID)!;
        Assert.Equal((Registry.HostID, "AR00501"), (me.NetID, me.EquippedWeapon[0].itemcode));
    }
}
