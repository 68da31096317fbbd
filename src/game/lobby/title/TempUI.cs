/*
 * Shows the title's buttons and passes the player's choice on to the log-in. Created sets the
 * buttons up, then SetLoginButtonType chooses between the single start button and the list of
 * log-ins. A provider's button sends a request to Platform, whose answer goes to
 * BeginScene.OnClick_LoginButton; a guest is first asked in a message box.
 */
using static Game.eLoginType;

namespace Game;

// The title's buttons: the ways to log in, or, for a player who is known here, one to start.
public sealed class TempUI : Component
{
    const int GuestText = 10013;

    public static TempUI? instance => Only<TempUI>.Live;

    [Stored] public SceneObject objLogin;
    [Stored] public SceneObject objLoginType_1, objLoginType_2, objLoginType_3;  // the start button, the log-ins, and one that is no more
    [Stored] public SceneObject objGuestButton, objGoogleLoginBtn, objGameCenterLoginBtn, objFacebookLoginBtn;
    [Stored] public Label game_ver;

    public bool isGoogleClicked;

    protected override void Created()
    {
        Only<TempUI>.Offer(this);
        ShowLoginUI(true);
        objGameCenterLoginBtn.Active = false;
        objGoogleLoginBtn.Active = objFacebookLoginBtn.Active = objGuestButton.Active = true;
        game_ver.Text = "ver " + PluginManager.BundleVersion;
    }

    public void SetLoginButtonType(eLoginButtonType t)
    {
        // Kakao is not accepted here and has a method of its own. A refused value leaves the
        // groups as they were.
        if (t is eLoginButtonType.noButton or eLoginButtonType.usePlatform) ShowOnly(t);
        else Log.Error($"로그인 버튼 타입 에러: {t}");
    }

    public void UseKakaoLoginButton() => ShowOnly(eLoginButtonType.useKakao);

    void ShowOnly(eLoginButtonType t)
    {
        // The three groups exclude each other, as each is compared with the same value.
        objLoginType_1.Active = t == eLoginButtonType.noButton;
        objLoginType_2.Active = t == eLoginButtonType.usePlatform;
        objLoginType_3.Active = t == eLoginButtonType.useKakao;
    }

    public void ShowLoginUI(bool bShow)
    {
        objLogin.Active = bShow;
    }

    [Handler] public void Click_Facebook() => Request(TYPE_FACEBOOK);

    [Handler]
    public void Click_Google()
    {
        // The flag stays up after the first press, so further presses send no second request
        // unless other code lowers it.
        if (isGoogleClicked) return;
        isGoogleClicked = true;
        Request(TYPE_GOOGLE);
    }

    [Handler] public void Click_GameCenter() => Request(TYPE_GAMECENTER);
    [Handler] public void Click_Kakao() { }

    static void Request(eLoginType type)
    {
        // The provider's answer arrives through this callback; outside the BeginScene nothing is
        // requested.
        if (Core.ScenePresenter is BeginScene start) Platform.Request_PlatformLogin(type, start.OnClick_LoginButton);
    }

    // Asks first: a guest's account lies on this device alone.
    [Handler] public void Click_Guest() => Boxes.Popup_GuestMessagebox(Text(GuestText));

    protected override void Tick()
    {
        // GlobalUI is tested first, so the back key is not taken while there are no shared pop-ups
        // to close. BeginScene creates them only after a log-in has begun.
        if (GlobalUI.instance != null && Input.TakeBack()) PopUps.WorkClosePopup();
    }
}
