/*
 * Shows the device's options in controls and writes each change into the shared Option at once.
 * EnterPopUp fills the controls from it, with isFilling keeping the sliders from saving what they
 * are just being given. ClosePopUp sends the options to the server and applies them, so every way
 * out must pass through it. The account buttons depend on two flags that SetPluginUI works out
 * from the login type, and Link reads them when one is pressed.
 */
namespace Game;

// The settings of this device, and what can be done with the account. Every change holds at once; the server hears of the consent to
// notifications.
public sealed class PopSetting : PopUpPage
{
    const int LowText = 7068, MiddleText = 7067, HighText = 7066;
    const int LogOutQuestion = 6;
    /// <summary>
    /// Aim values run from 1 to 30, spread over a slider that goes from 0 to 1.
    /// </summary>
    const int AimSteps = 30;

    [Stored] public Slider ui_aim_sensitivity, ui_zoomIn_aim_sensitivity, ui_graphic_quality, ui_frameRate;
    [Stored] public Label ui_aim_number, ui_zoomIn_aim_number, ui_graphic_number, ui_frameRate_number;
    [Stored] public Toggle ui_chatting, ui_posteffect, ui_soundeffect, ui_bgm, ui_pushalarm, ui_nightalarm, ui_vibration;
    [Stored] public Toggle ui_kakaoProfile, ui_kakaoMessage;
    [Stored] public SceneObject objMessenger, ui_kakaoMessageOn, ui_kakaoMessageOff;
    [Stored] public Toggle ui_ControlType_Normal, ui_ControlType_Drag, ui_AutoFire;
    [Stored] public Label uiversion, uiusernumber;
    [Stored] public Label uiFacebookTitle, uiGoogleTitle;
    [Stored] public Button uiFacebookBt, uiGoogleBt;
    [Stored] public SceneObject objCoupon, objVibration, objLogout, ControlTypeGuid;

    Option option;
    bool isFilling;                     // the controls are being set, not the options
    /// <summary>
    /// True when that provider is linked in addition to the one the player logged in with; a press
    /// then unlinks it instead of linking.
    /// </summary>
    bool bisFB_Sync, bisGoogle_Sync;
    DateTime pushBtnTime;               // before this the notifications take no press
    /// <summary>
    /// True from the moment the consent is sent until the service calls back.
    /// </summary>
    bool bsavingpush;

    protected override void Created()
    {
        objVibration.Active = true;
        // Log-out is hidden for Game Center accounts, and the messenger's options appear only for
        // Kakao accounts.
        objLogout.Active = Me.LoginType != eLoginType.TYPE_GAMECENTER;
        objMessenger.Active = Me.LoginType == eLoginType.TYPE_KAKAO;
    }

    public override void EnterPopUp()
    {
        Ad_Banner.HideShown();
        // Without options there is nothing to show, and the window closes again with the field
        // option possibly still unset; ClosePopUp allows for that.
        if (Core.Singleton.Get<Option>() is not { } known)
        {
            ClosePopUp();
            return;
        }
        option = known;
        // Giving a slider its value may call its handler. TakeAim and TakeStep return 0 while this
        // is set, and the handlers then save nothing.
        isFilling = true;
        Show(ui_aim_sensitivity, ui_aim_number, option.AimSensitivity);
        Show(ui_zoomIn_aim_sensitivity, ui_zoomIn_aim_number, option.zoomInAimSensitivity);
        // With no saved level, GraphicStep derives one from the device's default quality: halved
        // without remainder, plus 1. Quality 3 gives 3 / 2 + 1 = 2, and 4 gives 3.
        ShowStep(ui_graphic_quality, ui_graphic_number, GraphicStep);
        ShowStep(ui_frameRate, ui_frameRate_number, option.FrameLevel);
        ui_chatting.Value = option.Chatting;
        ui_posteffect.Value = option.PostEffect;
        ui_soundeffect.Value = option.Sound;
        ui_bgm.Value = option.Bgm;
        // Both alarm options are stored the other way round: true means no notifications. So they
        // are inverted here and wherever they are saved.
        ui_pushalarm.Value = !option.PushAlarm;
        ui_nightalarm.Value = !option.AtNightAlarm;
        ui_vibration.Value = option.Vibration;
        ui_kakaoProfile.Value = option.KakaoProfile;
        RefreshKakaoMessage();
        ui_ControlType_Normal.Value = option.ControlType_Normal;
        ui_ControlType_Drag.Value = option.ControlType_Drag;
        ui_AutoFire.Value = option.autoFire;
        isFilling = false;
        uiversion.Text = PluginManager.BundleVersion;
        uiusernumber.Text = Me.USN.ToString();
        SetPluginUI();
    }

    static void Show(Slider slider, Label number, int value)
    {
        // Dividing by 30 fits the formula in TakeAim, which gives the same number back: 15 is
        // shown at .5, and .5 * 29 + 1 = 15.5 is cut to 15. A change to one formula needs a change
        // to the other.
        slider.Value = value / (float)AimSteps;
        number.Text = value.ToString();
    }

    // A quality between two steps shows as the lower one.
    int GraphicStep => option.GraphicLevel > 0 ? option.GraphicLevel : (int)option._graphicInfoManager.eCurrentGraphicDefaultQuality / 2 + 1;

    static void ShowStep(Slider slider, Label name, int step)
    {
        // A step outside 1 to 3 leaves slider and name as they were. The valid ones go to 0, .5
        // and 1, which TakeStep reads back as 1, 2 and 3.
        if (step is < 1 or > 3) return;
        slider.Value = (step - 1) * .5f;
        name.Text = NameOf(step);
    }

    static string NameOf(int step) => Text(step switch { 1 => LowText, 2 => MiddleText, _ => HighText });

    [Handler]
    public void Change_Aim_Sensitivity()
    {
        // 0 stands for nothing to save, so the pattern both tests and names the new value.
        if (TakeAim(ui_aim_sensitivity, ui_aim_number, option.AimSensitivity) is > 0 and var aim) option.SaveAimSensitivity(aim);
    }

    [Handler]
    public void Change_ZoomInAim_Sensitivity()
    {
        if (TakeAim(ui_zoomIn_aim_sensitivity, ui_zoomIn_aim_number, option.zoomInAimSensitivity) is > 0 and var aim)
            option.SaveZoomInAimSensitivity(aim);
    }

    // 0 when nothing has changed.
    int TakeAim(Slider slider, Label number, int saved)
    {
        // A slider from 0 to 1 gives 1 to 30, cut down to a whole number. As the result is at
        // least 1, 0 is free to mean no change. Comparing with the saved value spares a save for
        // movements too small to matter.
        int value = (int)(slider.Value * (AimSteps - 1) + 1);
        if (isFilling || value == saved) return 0;
        number.Text = value.ToString();
        return value;
    }

    // The picture changes when the window closes.
    [Handler]
    public void Change_Graphic_Quality()
    {
        if (TakeStep(ui_graphic_quality, ui_graphic_number) is > 0 and var step) option.SaveGraphicQuality(step);
    }

    [Handler]
    public void Change_FrameRate()
    {
        if (TakeStep(ui_frameRate, ui_frameRate_number) is > 0 and var step) option.SaveFrameLevel(step);
    }

    int TakeStep(Slider slider, Label name)
    {
        if (isFilling) return 0;
        // Only the very left end is the low step; anything above it up to the middle is 2, the
        // rest is 3. A slider at .3 gives 2, one at .6 gives 3.
        int step = slider.Value <= 0 ? 1 : slider.Value <= .5f ? 2 : 3;
        name.Text = NameOf(step);
        return step;
    }

    [Handler] public void Btn_Chatting() => option.SaveChatting(ui_chatting.Value);
    [Handler] public void Btn_SoundEffect() => option.SaveSoundeffect(ui_soundeffect.Value);
    [Handler] public void Btn_BGM() => option.SaveBGM(ui_bgm.Value);
    [Handler] public void Btn_Vibration() => option.SaveVibration(ui_vibration.Value);
    [Handler] public void Btn_AutoFire() => option.SaveAutoFire(ui_AutoFire.Value);
    [Handler] public void Btn_KakaoProfile() => option.KakaoProfile = ui_kakaoProfile.Value;

    // Whether messages come is chosen in the messenger; here it is only shown.
    public void RefreshKakaoMessage()
    {
        ui_kakaoMessage.Value = ui_kakaoMessageOn.Active = option.KakaoMessage;
        ui_kakaoMessageOff.Active = !option.KakaoMessage;
    }

    [Handler]
    public void Btn_PostEffect()
    {
        // On a device that cannot show the effects the toggle is put back before the save below,
        // so false is what gets stored.
        if (!option._graphicInfoManager._CurrentGraphicDeviceInfo.graphicsPostEffect)
        {
            Boxes.Popup_Messagebox(Text(10009));
            ui_posteffect.Value = false;
        }
        option.SavePostEffect(ui_posteffect.Value);
    }

    [Handler]
    public void Btn_ControlType()
    {
        (option.ControlType_Normal, option.ControlType_Drag) = (ui_ControlType_Normal.Value, ui_ControlType_Drag.Value);
        // Both fields must be set first, because this call takes no values and saves what the
        // option holds.
        option.SaveControlType();
    }

    public void OpenControlTypeGuid(SceneObject obj) => obj.Active = true;
    public void CloseControlTypeGuid(SceneObject obj) => obj.Active = false;
    [Handler] public void Btn_OpenGuide() => OpenControlTypeGuid(ControlTypeGuid);
    [Handler] public void Btn_CloseGuide() => CloseControlTypeGuid(ControlTypeGuid);

    // No more than once a second, and not while the server is being told.
    [Handler]
    public void Btn_PushAlarm()
    {
        // The toggle has already switched when this runs, so its value is the new wish, and a
        // press that is not accepted has to be undone by inverting it.
        bool wanted = ui_pushalarm.Value;
        if (pushBtnTime > Clock.Local || bsavingpush)
        {
            ui_pushalarm.Value = !wanted;
            return;
        }
        pushBtnTime = Clock.Local.AddSeconds(1);
        option.SavePushAlarm(!wanted);
        if (!wanted)
        {
            // Without notifications there can be none at night either; true switches them off, and
            // the toggle follows.
            option.SaveNightPushAlarm(true);
            ui_nightalarm.Value = false;
        }
        // Set before the call, since the callback clears it; in the other order a quick answer
        // could leave it set and block every later press.
        bsavingpush = true;
        TellServer(_ => bsavingpush = false);
        PopUps.PopUpClick(EPopUpMenu.POP_PushAlarm, wanted ? "Y" : "N");
    }

    // At night only who wants notifications at all gets any.
    [Handler]
    public void Btn_AtnightAlarm()
    {
        // The server is not told here; it gets the night setting when the window closes.
        if (ui_pushalarm.Value) option.SaveNightPushAlarm(!ui_nightalarm.Value);
        else ui_nightalarm.Value = false;
    }

    // The service outlives this window.
    static void TellServer(WebProtocols.OnProtocolComplete done)
    {
        var web = Protocols;
        web.Run(web.SaveOption(done));
    }

    [Handler]
    public void Btn_ResetOption()
    {
        option.ResetOption();
        // Filling the window again brings the controls to the restored values.
        EnterPopUp();
    }

    [Handler] public void Btn_Cupon_Input() => PopUps.PopUpClick(EPopUpMenu.POP_Coupon);
    [Handler] public void PopupBtnClick() => Lobby.PopupBtnClick(EPopUpMenu.POP_SendMail);

    [Handler] public void Btn_Official_Cafe() => App.OpenPage(WebPages.Of("CommunityPage"));

    [Handler] public void Btn_Drop_Out() => Boxes.Popup_DropOut(Text(10046));
    /// <summary>
    /// The question window gets Logout_button as its action, so the log-out itself waits for the
    /// player's answer.
    /// </summary>
    [Handler] public void Btn_Logout() => PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, Logout_button, LogOutQuestion);
    [Handler] public void Logout_button() => Platform.Logout();
    [Handler] public void Btn_Google() => Link(eLoginType.TYPE_GOOGLE, bisGoogle_Sync);
    [Handler] public void Btn_Facebook() => Link(eLoginType.TYPE_FACEBOOK, bisFB_Sync);

    /// <summary>
    /// Linking needs the lobby scene; elsewhere the press only closes the window. It closes in each
    /// case, so the titles and flags are worked out afresh at the next opening.
    /// </summary>
    void Link(eLoginType provider, bool isLinked)
    {
        if (isLinked) Platform.PlatformLogout(provider);
        else if (Core.ScenePresenter is LobbyScene scene) scene.AccountLink(provider);
        ClosePopUp();
    }

    // What can be linked with the account that the player is in.
    public void SetPluginUI()
    {
        bool google = Platform.GetGoogleAuthenticated(), facebook = Platform.GetFacebookAuthenticated();
        (bisGoogle_Sync, bisFB_Sync) = (false, false);
        // These defaults hold for accounts of neither provider: one that is authenticated shows
        // 7069 and its button is off.
        var (googleText, facebookText, canGoogle, canFacebook) = (google ? 7069 : 7073, facebook ? 7069 : 7071, !google, !facebook);
        // The provider of the login itself cannot be pressed, while the other always can, and its
        // flag decides what happens. A Google player with Facebook linked sees 7069 and 7070, and
        // pressing Facebook logs that provider out.
        if (Me.LoginType == eLoginType.TYPE_GOOGLE)
            (googleText, facebookText, canGoogle, canFacebook, bisFB_Sync) = (7069, facebook ? 7070 : 7071, false, true, facebook);
        else if (Me.LoginType == eLoginType.TYPE_FACEBOOK)
            (googleText, facebookText, canGoogle, canFacebook, bisGoogle_Sync) = (google ? 7072 : 7073, 7069, true, false, google);
        uiGoogleTitle.Text = Text(googleText);
        uiFacebookTitle.Text = Text(facebookText);
        UIUtil.SetButtonActive(uiGoogleBt, canGoogle);
        UIUtil.SetButtonActive(uiFacebookBt, canFacebook);
    }

    public override void ClosePopUp()
    {
        // EnterPopUp has hidden the banner, so on these three pages the advertisement is started
        // again, unless BannerCheck is set.
        bool hasBanner = Data.GetCurrentPage() is ELobbyPage.MultiPVP or ELobbyPage.MultiPVP_Party or ELobbyPage.MultiMode;
        if (hasBanner && !Ad_Banner.BannerCheck) Core.Presenter.Get<Ad_Banner>()!.ShowVideoAd();
        TellServer(static _ => { });
        // Settings such as the graphic quality take effect here. The option is null if EnterPopUp
        // found none and closed the window at once.
        option?.ApplyOption();
        base.ClosePopUp();
    }

    // Controls may be bound to these; they have no effect.
    [Handler] public void Btn_KakaoMessage() { }
    [Handler] public void Btn_Production() { }
    [Handler] public void Btn_Customer() { }
    [Handler] public void Btn_Exit() { }
    [Handler] public void SaveOption() { }
    /// <summary>
    /// A press on a control bound to this leaves only a line in the log.
    /// </summary>
    [Handler] public void Change_ToggleBtn() => Log.Write(nameof(Change_ToggleBtn));
}
