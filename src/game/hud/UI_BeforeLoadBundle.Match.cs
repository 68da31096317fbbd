namespace Game;

// What a match says through the system's boxes.
public sealed partial class UI_BeforeLoadBundle
{
    // Only a match with others can lose its connection, and only until its result is shown.
    public void Popup_NetworkDisconnected(string message)
    {
        if (!Util.IsMultiPlay() || GameUI.IsShowResultWnd()) return;
        _pop_OneBtn.EnterPopUp(Pop_OneButton.eType_pop.NetworkDisconnected, message);
        Util.EnableMyPlayerInput(false);
    }
}
