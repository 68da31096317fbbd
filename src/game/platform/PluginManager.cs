namespace Game;

// The one way to the platform that the client runs on.
public sealed partial class PluginManager : Presenter, IInitializer, IDestroyer, IPauseListener
{
    public const string BundleVersion = "0.1.0";
    public const int BundleVersion_Code = 6;

    // A big download first clears the old bundles.
    public static bool IsCacheCleanAndDownBundles
    {
        get => ResourceManager.ClearsOldBundles;
        set => ResourceManager.ClearsOldBundles = value;
    }

    // As the settings file held them at the start.
    public static eLoginType LastLoginType = eLoginType.TYPE_LOGOUT;
    public static bool isNewInstall = true;
    public static bool isChkTerms;

    public static bool isNewNoticeBoard = true;             // the lobby marks the notice board as new
    public static bool Is_iOS_Review;                       // the store's testers look at the game

    static readonly bool reset = Statics.OnReset(() =>
    {
        (LastLoginType, isNewInstall, isChkTerms) = (eLoginType.TYPE_LOGOUT, true, false);
        (isNewNoticeBoard, Is_iOS_Review) = (true, false);
    });

    AndroidPlugin _androidPlugin;
    GooglePlayPlugin _googlePlayPlugin;
    FacebookPlugin _facebookPlugin;

    public string URL_Terms { get; private set; } = "";
    public string URL_Privacy { get; private set; } = "";
    public string URL_Cancel { get; private set; } = "";

    public bool bGameStarted { get; private set; }          // the lobby has been entered; before it, pauses do not count

    bool doProc;

    public static bool IsNewInstall => isNewInstall;

    public void Initialize()
    {
        _googlePlayPlugin = Core.Presenter.Get<GooglePlayPlugin>()!;
        _facebookPlugin = Core.Presenter.Get<FacebookPlugin>()!;
        _androidPlugin = Core.Presenter.Get<AndroidPlugin>()!;
        ReadTimeZone();
    }

    public void Destroy() { }

    // A line for developers.
    public void AndroidLog(string log) => _androidPlugin.AndroidLog(log);

    public void SetTermsURL(string term, string privacy, string cancel) => (URL_Terms, URL_Privacy, URL_Cancel) = (term, privacy, cancel);

    // Whether something is under way with the platform.
    public void StartProc() => doProc = true;
    public void EndProc() => doProc = false;
    public bool DoProc() => doProc;

    // Replaces a settings file that is missing or damaged.
    public void CheckSettingFile()
    {
        if (!ClientFileManager.LoadClientFile()) ClientFileManager.CreateClientFile();
    }

    public void CompleteCheckTerms()
    {
        AndroidLog("CompleteCheckTerms");
        ClientFileManager.completeCheckTerms();
    }

    // For the next start; TYPE_LOGOUT forgets it.
    public static void SetLastLoginType(eLoginType type) => ClientFileManager.setLastLoginType((int)type);

    // The lobby has been entered.
    public void GameStarted()
    {
        AndroidLog("GameStarted");
        bGameStarted = true;
        ClientFileManager.NoNewIntall();
        isNewInstall = false;
    }
}
