namespace Game;

// The root of the client: owns the services of the process and gives access to them. It comes with the first level and outlives them all.
public sealed partial class Core : Presenter, IQuitListener
{
    [Stored] public bool ShowConsole = true;

    static Core? instance;
    static Element global = new(), local = new();   // services of the game; the machinery of commands and scenes
    static CommandQueue commands = new();
    static ScenePresenter? scenePresenter;
    static readonly bool reset = Statics.OnReset(() =>
    {
        instance = null;
        (global, local, commands, scenePresenter) = (new(), new(), new(), null);
    });

    public static Singletons Singleton => global.Singleton;
    public static Presenters Presenter => global.Presenter;

    // Null while one level has gone and the next has no presenter yet.
    public static ScenePresenter? ScenePresenter => scenePresenter == null ? null : scenePresenter;
    public static void SetCurrentScenePresenter(ScenePresenter? presenter) => scenePresenter = presenter;

    public static bool ConsoleLog => instance != null && instance.ShowConsole;
    public static bool IsAwake => instance != null;

    public static void PushCommand(Command command) => commands.Push(command);
    public static void PushCommand(Command command, int frameDelay) => commands.Push(command, frameDelay);
    public static void PushCommand(Command command, float timeDelay) => commands.Push(command, timeDelay);

    public static void Destroy()
    {
        local.Destroy();
        global.Destroy();
    }

    protected override void Created()
    {
        if (instance != null)
        {
            Object.DestroyNow();
            return;
        }
        instance = this;
        if (ShowConsole || Util.IsMobileConfig(GUIConsole.Keyword))
        {
            Console.OnGUIConsole(Object);
            Console.GUI!.Enable = true;
        }
        CreateServices();
        CreateScenes();
        RunLast(ProcessCommands());   // the first pass creates the first level's presenter
        Object.KeepAcrossLevels();
        Clock.FrameRate = Singleton.Get<Option>()!.FrameRate;
        ProhibitWordFilter.LoadProhibitWordList_TextAsset();
    }

    // Services are initialised in this order, plain objects first, so a service may use those before it.
    void CreateServices()
    {
        global = new();
        Presenter.Add<Versions>("Versions", Object);
        Singleton.Add<GameNet>();
        Singleton.Add<GameRegistry>();
        Singleton.Add<Option>();
        Singleton.Add<SellItemList>();
        Singleton.Add<PromotionData>();
        Singleton.Add<KakaoSendInfo>();
        Presenter.Add<ADManager>("AdManager", Object);
        Presenter.Add<Ad_RewardVideo>("Ad_RewardVideo", Object);
        Presenter.Add<Ad_InterstitialVideo>("Ad_InterstitialVideo", Object);
        Presenter.Add<Ad_Banner>("Ad_Banner", Object);
        Presenter.Add<ResourceManager>("ResourceManager", Object);
        Presenter.Add<GameFactory>("GameFactory", Object);
        Presenter.Add<SoundManager>("SoundManager", Object);
        Presenter.Add<QZManager>(Object);
        Presenter.Add<UI_BeforeLoadBundle>(Object);
        Presenter.Add<WebProcessor>(Object);
        Presenter.Add<WebProtocols>(Object);
        Presenter.Add<AndroidPlugin>(Object);
        Presenter.Add<GooglePlayPlugin>(Object);
        Presenter.Add<FacebookPlugin>(Object);
        Presenter.Add<PluginManager>(Object);
        global.Initialize();
    }

    void CreateScenes()
    {
        local = new();
        commands = local.Singleton.Add<CommandQueue>();
        local.Presenter.AddTo<SceneManager>(Object);
        local.Initialize();
    }

    static Steps ProcessCommands()
    {
        while (true)
        {
            commands.Process();
            yield return Wait.Frame;
        }
    }

    protected override void Tick()
    {
        if (!Process.Run()) return;
        global.Update(Clock.Delta);
        local.Update(Clock.Delta);
    }

    public void Quitting() => Destroy();

    protected override void Destroyed()
    {
        if (!ReferenceEquals(instance, this)) return;   // a second root that gave way
        Destroy();
        Destruction.Destroy(Object);
    }
}
