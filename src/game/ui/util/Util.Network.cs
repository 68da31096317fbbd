namespace Game;

public static partial class Util
{
    public static bool IsEnableNetwork() => GLOBAL.networkState != GLOBAL.NetworkState.Not_Connected;

    // The device has gone on line, off line, or over to another kind of network: its old connections are dead.
    public static void OnChangeNetworkState(int state)
    {
        if (!Enum.IsDefined((GLOBAL.NetworkState)state)) return;
        GLOBAL.networkState = (GLOBAL.NetworkState)state;
        if (Core.ScenePresenter is not LobbyScene)
        {
            if (IsMultiPlay() && !GameUI.IsShowResultWnd()) InGameScene.IsServerDisconnected = true;
            return;
        }
        var search = PopMatchMaking.instance;
        if (search != null && search.IsShow())
        {
            PopUps.PopUpClose(EPopUpMenu.POP_MatchMaking);
            Boxes.Popup_RetryConnect_LobbyServer();
        }
        else if (IsMultiPlay() && LoadingUI.IsShow()) InGameScene.IsServerDisconnected = true;
        else if (IsEnableNetwork()) LobbyScene.IsLobbyServerConnected = false;
    }
}
