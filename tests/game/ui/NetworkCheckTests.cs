/*
 * Feeds state numbers to Util.OnChangeNetworkState and reads the static flags that it leaves. With
 * the lobby as the scene, 2 and 3 drop its server connection while the network counts as usable, 1
 * only makes the network unusable, and 0 and 4 change neither.
 */
namespace Game.Tests;

public sealed class NetworkCheckTests : IDisposable
{
    readonly Session session = new();

    [Theory]
    [InlineData(0, true, true), InlineData(4, true, true), InlineData(1, true, false)]
    [InlineData(2, false, true), InlineData(3, false, true)]
    public void A_new_network_makes_the_lobby_connect_again(int state, bool connected, bool online)
    {
        // These are static, so each row sets its own start.
        GLOBAL.networkState = GLOBAL.NetworkState.Wifi;
        Core.SetCurrentScenePresenter(new SceneObject("Lobby", null).Add<LobbyScene>());
        LobbyScene.IsLobbyServerConnected = true;
        Util.OnChangeNetworkState(state);
        Assert.Equal((connected, online, false),
            (LobbyScene.IsLobbyServerConnected, Util.IsEnableNetwork(), InGameScene.IsServerDisconnected));
    }

    [Fact]
    public void A_match_with_others_loses_its_server()
    {
        // The same state 2 costs the server only once the mode is DeathMatch.
        session.Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        Util.OnChangeNetworkState(2);
        Assert.False(InGameScene.IsServerDisconnected);
        session.Registry.ModeInfo.modeType = eModeType.DeathMatch;
        Util.OnChangeNetworkState(2);
        Assert.True(InGameScene.IsServerDisconnected);
    }

    public void Dispose() => session.Dispose();
}
