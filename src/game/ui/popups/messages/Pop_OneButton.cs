namespace Game;

// A message with one button. The type decides what the button says and does.
public sealed class Pop_OneButton : Component
{
    public enum eType_pop
    {
        Message = 0,
        Quit = 1,
        Restart = 2,
        NetworkDisconnected = 3,
        RetryConnectLobbyServer = 4,
        NonButton = 5,      // stays until the game hides it
        Max = 6,
    }

    static readonly int[] buttonTexts = [428, 522, 323, 323, 323, 428];

    [Stored] public Label uiMessage, uiMessageBB;
    [Stored] public Label Button;

    public eType_pop typePopup = eType_pop.Max;

    protected override void Created() => Object.KeepAcrossLevels();

    public void EnterPopUp(eType_pop t, string msg)
    {
        Ad_Banner.HideShown();
        typePopup = t;
        Button.Text = t is >= 0 and < eType_pop.Max ? Text(buttonTexts[(int)t]) : "팝업 종류 오류";
        Button.Object.Parent!.Active = t != eType_pop.NonButton;
        MessageLabels.Show(msg, MessageLabels.HasColours(msg), uiMessage, uiMessageBB);
        Object.Active = true;
    }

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

    public void ClosePopup() => Object.Active = false;

    public void RestartAppForAOS() => App.Restart();
}
