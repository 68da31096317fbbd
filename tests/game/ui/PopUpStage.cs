using System.IO;

namespace Game.Tests;

/// All pop-ups without a game around them, in any language.
public sealed class PopUpStage : IDisposable
{
    readonly World world = new();
    DownloadUI? download;

    public readonly UI_BeforeLoadBundle Boxes;
    public readonly LobbyUI Lobby;
    public GlobalUI Ui => GlobalUI.instance!;
    public List<string> Problems => world.Problems;

    public PopUpStage(string content, DeviceLanguage language = DeviceLanguage.English)
    {
        DataType.Know(typeof(Core).Assembly);
        Preferences.Remove(LanguageManager.ChoiceKey);
        Device.Current = new PlainDevice { Language = language };
        PageArea.Fetch = _ => new Page();
        var core = new SceneObject("GameCore");
        new SceneObject("LanguageManager", core).Add<LanguageManager>();
        var resources = Core.Presenter.Add<ResourceManager>(core);
        Core.Singleton.Add<GameNet>();
        Core.Singleton.Add<GameRegistry>().Initialize();
        Core.Presenter.Add<GameFactory>(core);
        Core.Presenter.Add<SoundManager>(core);
        Core.Presenter.Add<QZManager>(core);
        Core.Presenter.Add<Ad_Banner>(core);
        Boxes = Core.Presenter.Add<UI_BeforeLoadBundle>(core);
        Boxes.Initialize();
        Lobby = new SceneObject("LobbyUI").Add<LobbyUI>();

        var bundle = new AssetBundleContainer("MS_UI");
        resources.BundleManager.RegistBundle("MS_UI", bundle);
        bundle.Fill(Bundle.FromFolder("MS_UI", Path.Combine(content, "ModelShareds", "MS_UI")));
        Scene.Create(bundle.Get<SceneObject>("GlobalUI")!);
    }

    /// Shows the screen of a patch.
    public void Download(Action<DownloadUI> begin)
    {
        download = Scene.Create(Assets.Get<SceneObject>("Hud/DownloadUI")!).Get<DownloadUI>()!;
        begin(download);
    }

    public void Frames(int count = 1, float seconds = 1 / 50f) => world.Frames(count, seconds);

    public PopUpPage Top => Ui.PopUpStack[^1];

    /// The open pop-ups by their kinds, the lowest first.
    public string Stack => string.Join(' ', Ui.PopUpStack.ConvertAll(page => page.popName.ToString()["POP_".Length..]));

    /// Closes whatever is open.
    public void Clear()
    {
        Boxes.CloseAllPopups();
        Boxes.End_LoadWaitUI();
        Ui.CompulsionDeActivePopup();
        Ui.ClearCategoryObjects(EUICategory.WebView);
        UIUtil.ShowLoadingUI(false);
        if (download != null) download.Object.Destroy();
        Frames();
    }

    public void Dispose() => world.Dispose();

    sealed class Page : IWebCall
    {
        public bool Done => true;
        public string? Error => null;
        public string Text => "<h1>Season 4</h1><p>The league begins on Monday. Everybody starts with the points of the last season's end, cut by a third.<h1>New map</h1><p>The hangar is open to all modes.";
        public void Abandon() { }
    }
}
