using static Game.eLoginType;

namespace Game;

// The start button of a player who is known here: logs in as last time.
public sealed class TempUIBtn : Component
{
    const int WaitText = 10045, SameDeviceText = 10014;

    [Stored] public Label inputtext;
    [Stored] public SceneObject? objLoading;

    [Handler]
    public void OnClick()
    {
        if (Core.ScenePresenter is not BeginScene start) return;
        var boxes = Boxes;
        boxes.Start_LoadWaitUI(Text(WaitText), false);
        switch (PluginManager.LastLoginType)
        {
            case TYPE_DEVICE:       // of an older installation: the player has to choose anew
                boxes.End_LoadWaitUI();
                boxes.Popup_Messagebox(Text(SameDeviceText));
                TempUI.instance!.SetLoginButtonType(eLoginButtonType.usePlatform);
                break;
            case TYPE_GUEST: start.OnClick_LoginButton(TYPE_GUEST, true, ""); break;
            default: Platform.Request_PlatformLogin(PluginManager.LastLoginType, start.OnClick_LoginButton); break;
        }
    }
}
