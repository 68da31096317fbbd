namespace Game;

// The wait overlay and the system boxes, which work before any bundle is there.
public sealed partial class UI_BeforeLoadBundle : Presenter, IInitializer, IDestroyer
{
    public void Initialize() { }
    public void Destroy() { }

    public bool RefreshLobbyData_Loading;      // the lobby refresh holds the wait overlay

    public void Start_LoadWaitUI(string msg, bool refreshLobbyData) { }
    public void Start_LoadWaitUI(int msgIndex, string substring, bool refreshLobbyData) { }
    public void SetMsg_LoadWaitUI(int msgIndex, string substring, bool refreshLobbyData) { }
    public void End_LoadWaitUI() { }

    // One button, which starts the game anew.
    public void Popup_Restart(string message) => Log.Warn(message);

    // One button, which ends the game.
    public void Popup_ErrorAndQuit(string message) => Log.Warn(message);
}
