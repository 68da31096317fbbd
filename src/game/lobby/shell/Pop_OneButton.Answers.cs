/*
 * Closes the pop-up and then does what its type asks for. Leaving the match and reconnecting need
 * the match's UI or the lobby scene; without it, closing is all that happens.
 */
namespace Game;

public sealed partial class Pop_OneButton
{
    [Handler]
    public void OnClickButton()
    {
        ClosePopup();
        switch (typePopup)
        {
            case eType_pop.Message or eType_pop.NonButton: break;
            case eType_pop.Quit: App.Quit(); break;
            case eType_pop.Restart: RestartAppForAOS(); break;
            case eType_pop.NetworkDisconnected:
                if (GameUI.instance != null) GameUI.instance.Exit_NetworkDisconnected();
                break;
            case eType_pop.RetryConnectLobbyServer:
                if (Core.ScenePresenter is LobbyScene lobby) lobby.ConnectLobbyServer_Req();
                break;
            default: Log.Error("POP UP type error"); break;
        }
    }
}
