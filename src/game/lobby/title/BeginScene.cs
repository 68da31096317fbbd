using System.Globalization;
using static Game.eLoginType;

namespace Game;

// Runs the start level: the title, the version check and the log-in, up to the lobby's door.
public sealed partial class BeginScene : BaseScene
{
    public delegate void OnCoroutineComplete(bool isSuccess);

    const int RescuedText = 10056, BegunAnewText = 10057, EndLostText = 10058;

    // The saved game was damaged, and goes on as it was at this time; the zero date: it begins anew. The player is told once.
    public static DateTime? Rescued;
    public static bool OnlyTheEndIsLost;
    static readonly bool reset = Statics.OnReset(() => (Rescued, OnlyTheEndIsLost) = (null, false));

    RunningTask? State;
    WebProc_Login _loginMgr;
    WebProc_Patch _patchMgr;
    SceneObject? download_ui;
    public bool isWaitingDropOut;       // the account is about to be deleted; the player may still change his mind
    Intro intro;
    DownloadUI downUI;
    SceneObject? BackGround, termsObj;
    SDK_Initializer _SDK_initializer;
    bool isLoggingIn;                   // a log-in is under way: further answers of providers do not count

    public override void Initialize()
    {
        base.Initialize();
        _SDK_initializer = Object.GetOrAdd<SDK_Initializer>();
        _loginMgr = Object.GetOrAdd<WebProc_Login>();
        _patchMgr = Object.GetOrAdd<WebProc_Patch>();
        _loginMgr.Init();
        _patchMgr.Init();
        _SDK_initializer.Run(_SDK_initializer.Start_SDK_Initializer([TYPE_GOOGLE, TYPE_FACEBOOK], OnComplete_SDK_Initializer));
    }

    public void OnComplete_SDK_Initializer(bool isSuccess, string message)
    {
        if (!isSuccess)
        {
            Boxes.Popup_ErrorAndQuit(message);
            return;
        }
        Platform.CheckSettingFile();
        Start_PlayIntro();
    }

    public void Start_PlayIntro()
    {
        foreach (var screen in Scene.All<DownloadUI>(true)) download_ui = screen.Object;
        if (download_ui == null) download_ui = Make("Hud", "DownloadUI");
        intro = download_ui.Get<Intro>()!;
        downUI = download_ui.Get<DownloadUI>()!;
        intro.PlayIntro_Movie();
    }

    static SceneObject Make(string folder, string name) =>
        Scene.Create(Resources.Get<SceneObject>(folder, name, ResourceManager.ResourceCategory.BuiltInResources)!);

    static void ShowWait() => Boxes.Start_LoadWaitUI(Text(10045), false);

    public void OnComplete_PlayIntro()
    {
        intro.Destroy();
        BackGround = Make("Hud", "QZ_Background");
        ShowWait();
        if (StateCoroutine == "" || !Call(StateCoroutine)) Run(InitializeGame());
    }

    [Handler]
    public Steps InitializeGame()
    {
        bool ok = false;
        yield return Wait.For(Proc_Patch(done => ok = done));
        if (!ok)
        {
            GiveUp(Text(10020));
            yield break;
        }
        Start_LoginUI();
    }

    public Steps Proc_Patch(OnCoroutineComplete onComplete) => _patchMgr.ProcessPatch((_, ok) => onComplete(ok));

    // Without servers the player may try again; any other fault will not go away by that.
    static void GiveUp(string message)
    {
        if (WebLine.RecvInfo.logicErrorCode is eErrorCode.ERR_OVER_MAX_REQUEST_COUNT or eErrorCode.ERR_CANT_USE_NETWORK)
            Boxes.Popup_Restart($"{message}\n{WebLine.Trouble}");
        else Boxes.Popup_ErrorAndQuit(message);
    }

    [Handler]
    public void Start_LoginUI()
    {
        if (download_ui != null) download_ui.Active = false;       // it is needed again after the log-in
        if (BackGround != null) BackGround.Active = false;
        termsObj.Destroy();
        if (TempUI.instance != null) TempUI.instance.Object.DestroyNow();
        var title = Make("Hud", "TempUI").Get<TempUI>()!;
        title.SetLoginButtonType(PluginManager.LastLoginType == TYPE_LOGOUT ? eLoginButtonType.usePlatform : eLoginButtonType.noButton);
        LoadComplete();
        Boxes.End_LoadWaitUI();
        TellOfRescue();
        Run(RaiseCurtain());
    }

    static void TellOfRescue()
    {
        if (Rescued is not { } from) return;
        Boxes.Popup_Messagebox(OnlyTheEndIsLost ? Text(EndLostText) : from == default ? Text(BegunAnewText)
            : Text(RescuedText, from.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)));
        Rescued = null;
    }

    // The notice that the log-in has shown is closed.
    public override void TermsAgreed() => OnClick_Agree_Terms_Button();
    public override void NoticeClosed() => OnClick_Close_Notice_UI();
    public void OnClick_Close_Notice_UI() => _loginMgr.OnClick_CloseNotice();

    // For a new start within the program.
    public void DestoryObjs()
    {
        _loginMgr.Object.Destroy();
        _patchMgr.Object.Destroy();
        download_ui.Destroy();
        _SDK_initializer.Destroy();
    }
}
