/*
 * Carries out the player's answer in a two-button window; the left and right buttons choose the
 * action by typePopup. The window is closed before the action runs, except where a news window
 * hands its place to the next one. Scenes and pages that an action needs are looked up at the
 * moment of the press, and if one is missing, no action follows the closing. CheckType logs an
 * error only for values outside its range.
 */
namespace Game;

public sealed partial class Pop_TwoButton
{
    const int DeletedText = 10021;

    [Handler]
    public partial void OnClickButton_L()
    {
        ClosePopup();
        // typePopup is read after ClosePopup, so ClosePopup must leave it unchanged. The right
        // button relies on the same.
        switch (typePopup)
        {
            case eType_pop.StoreUpdate: App.Quit(); break;
            case eType_pop.WaitDropOut:
                PluginManager.SetLastLoginType(eLoginType.TYPE_LOGOUT);
                Boxes.Popup_Restart(Text(DeletedText));
                break;
            case eType_pop.AccountLoad:
                if (Core.ScenePresenter is LobbyScene lobby) lobby.AccountLoadForAccountLink(false);
                break;
            case eType_pop.TrainingRestart:
                if (GameUI.instance != null) GameUI.instance.OnClick_Popup_Training_Start();
                break;
            default: CheckType(); break;
        }
    }

    [Handler]
    public void OnClickButton_R()
    {
        if (IsNews)
        {
            if (!UnlockPop_Control.Instance.UnLockPopUp()) ClosePopup();        // else the next takes this one's place in the open window
            return;
        }
        ClosePopup();
        var lobby = Core.ScenePresenter as LobbyScene;
        var start = Core.ScenePresenter as BeginScene;
        var match = GameUI.instance;
        switch (typePopup)
        {
            case eType_pop.StoreUpdate:
                App.OpenPage(_linkURL);
                App.Quit();
                break;
            // When a guard such as this one fails, the switch falls to default: LogOut without a
            // LobbyScene closes the window and calls no Logout.
            case eType_pop.DropOut when lobby != null: lobby.DropOut(); break;
            case eType_pop.WaitDropOut when start != null: start.CancelDropOut(); break;
            case eType_pop.LogOut when lobby != null: lobby.Logout(); break;
            case eType_pop.AccountLoad when lobby != null: lobby.AccountLoadForAccountLink(true); break;
            case eType_pop.ExitGame when match != null: match.ExitBtnClick_UserQuit(false); break;
            case eType_pop.Guest when start != null: start.OnClick_LoginButton(eLoginType.TYPE_GUEST, true, ""); break;
            case eType_pop.TrainingRestart when match != null: match.OnClick_Popup_Training_Retry(); break;
            case eType_pop.ClanDonation:
                // The page is searched for only while GlobalUI lives. If none is found, the press
                // ends here without an error.
                var donation = GlobalUI.instance == null ? null : PopUps.FindPopup(EPopUpMenu.PopClan_Donation) as PopClan_Donation;
                if (donation != null) donation.OnClick_Donation_OK();
                break;
            case eType_pop.UnLock_Recource when LobbyUI.instance != null: LobbyUI.instance.Click_DownLoadUnlock(); break;
            default: CheckType(); break;
        }
    }

    [Handler]
    public void OnClick_Gun()
    {
        ClosePopup();
        if (LobbyUI.instance != null) LobbyUI.instance.GoToNewGun(UnlockPop_Control.ToldGun);
    }

    void CheckType()
    {
        // A value from 0 to UnLock_Recource, other than Max, passes in silence, even if the
        // pressed button has no action for it.
        if (typePopup is eType_pop.Max or < 0 or > eType_pop.UnLock_Recource) Log.Error("POP UP type error");
    }
}
