namespace Game;

public static partial class Util
{
    // The old connections are dead: a match ends, a search is broken off, and the lobby connects again.
    static partial void LoseLines()
    {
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
