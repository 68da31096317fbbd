/*
 * Counts the wait from EnterPopUp on and shows it in two digits while the lobby server looks for a
 * match. The search ends in one of three ways: OnGameStart when a match is found, ClosePopUp when
 * the player gives up, which tells the server, and End, which only tidies up the lobby. ClosePopUp
 * runs through End, and every way out finishes in CloseItself.
 */
namespace Game;

// The search for a match, with the seconds that it has taken.
public sealed class PopMatchMaking : PopUpPage
{
    [Stored] public Sprite uiWaitTime_10, uiWaitTime_1;
    [Stored] public Button[] uiCancel_btn = [];
    [Stored] public SceneObject uiBG_Solo, uiBG_Party;
    [Stored] Sprite mode;
    [Stored] Label modeName;

    public float fWaitTime;
    public float fTickTime;      // the last second that was heard

    public static PopMatchMaking? instance => Only<PopMatchMaking>.Live;

    static readonly string[] digits = ["64_0", "64_1", "64_2", "64_3", "64_4", "64_5", "64_6", "64_7", "64_8", "64_9"];

    protected override void Created()
    {
        Only<PopMatchMaking>.Offer(this);
    }

    // His soldier waits beside it, in full.
    protected override void Activated() => ShowSoldier(true);

    protected override void Deactivated() => ShowSoldier(false);

    static void ShowSoldier(bool set)
    {
        if (CameraAnimControl.instance is var view && view != null) view.Set3DCameraMoveing("Inven_CH_BuildUp", set);
    }

    public override void EnterPopUp()
    {
        fWaitTime = fTickTime = 0;
        SetEnableCancelButton(true);
        // The background is chosen once, on entering, by whether the server has him in a party at
        // that moment.
        SetBG(!Util.IsInParty_onServer());
        if (Registry.ModeInfo is var wanted && wanted != null)
            (mode.SpriteName, modeName.Text) = ("Mode_search" + wanted.iFactoryIndex, Text(wanted.strRepresentNameLanguageTable));
    }

    public void SetEnableCancelButton(bool bEnable)
    {
        foreach (var button in uiCancel_btn) button.Enabled = bEnable;
    }

    public void SetBG(bool bSolo) => (uiBG_Solo.Active, uiBG_Party.Active) = (bSolo, !bSolo);

    protected override void Tick()
    {
        fWaitTime += Clock.Delta;
        int seconds = (int)fWaitTime;
        uiWaitTime_10.SpriteName = digits[UIUtil.DivideNumber(1, seconds)];
        uiWaitTime_1.SpriteName = digits[UIUtil.DivideNumber(0, seconds)];
        // Sounds once for each new whole second and not during the first. At 3.02 with fTickTime 2
        // it sounds and stores 3; at 3.05 it returns here. A frame that skips seconds still gives
        // one sound.
        if (seconds < 1 || seconds == (int)fTickTime) return;
        fTickTime = seconds;
        Util.PlaySound(Cue.MatchSecond, UISound.Trigger.Custom);
    }

    // The lobby server has answered.
    public void OnGameStart()
    {
        if (Util.IsBeforeFirstMatch()) Data.IsNeedTutorial = true;
        SetEnableCancelButton(false);
        // Not through ClosePopUp, which would send a cancel request for the match just found.
        CloseItself();
    }

    [Handler] public void OnClick_Close() => ClosePopUp();

    // The back key ends the search too, or the match would take a player who believes that he has cancelled.
    public override void ClosePopUp()
    {
        NetUtil.OnSend_WY_SEARCHGAME_CANCEL_REQ();
        // Before End, which has the lobby redraw its party.
        if (Util.IsInParty_onServer()) Util.InitPartyInfo();
        End();
    }

    // Without a match.
    public void End()
    {
        if (Data.GetCurrentPage() is ELobbyPage.MultiPVP or ELobbyPage.MultiPVP_Party or ELobbyPage.MultiMode) Ad_Banner.ShowHidden();
        SetEnableCancelButton(false);
        if (LobbyUI.instance != null) LobbyUI.instance.RefreshUI_MultiParty();
        CloseItself();
    }
}
