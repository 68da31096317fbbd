/*
 * Builds the managers, tables and GlobalUI that pop-ups and lobby pages need, and drives them
 * frame by frame for tests. The constructor puts everything into one World in a fixed order, after
 * which callers open windows through Ui, Enter or Attach, let time pass with Frames and touch
 * buttons with Press. RaiseHall is optional: it adds the 3D lobby, and the field hall being null
 * switches off the steps that need a camera or a soldier. Clear brings a used stage back to rest,
 * while Dispose ends the World.
 */
using System.IO;

namespace Game.Tests;

/// All pop-ups without a game around them, in any language.
public sealed class PopUpStage : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the World is there before the first
    /// scene object is made.
    /// </summary>
    readonly World world = new();
    readonly string content;
    readonly AssetBundleContainer factories;
    AssetBundleContainer? pages;
    DownloadUI? download;
    SceneObject? hall;
    Panel? screen;                  // of the lobby, which a large window hides together with its soldier
    /// <summary>
    /// The state last passed on to the lobby; Frames compares with it, so that the soldier is
    /// switched on a change and not in every call.
    /// </summary>
    bool isSoldierHidden;

    public readonly UI_BeforeLoadBundle Boxes;
    public readonly LobbyUI Lobby;
    public GlobalUI Ui => GlobalUI.instance!;
    /// <summary>
    /// Loaded at the first use and then kept, so a test that shows no lobby page does not read this
    /// bundle.
    /// </summary>
    public AssetBundleContainer Pages => pages ??= Load("UI", "Lobby");
    public List<string> Problems => world.Problems;

    public PopUpStage(string content, DeviceLanguage language = DeviceLanguage.English)
    {
        this.content = content;
        DataType.Know(typeof(Core).Assembly);
        // Has to come before LanguageManager is added below: with no stored choice left, the
        // language that the device reports can count.
        Preferences.Remove(LanguageManager.ChoiceKey);
        Device.Current = new PlainDevice { Language = language };
        // A fixed time makes texts with a date comparable; the notice test in ServicePopUpTests
        // expects this very day.
        Clock.SetDate(new(2026, 3, 10, 12, 0, 0));
        PageArea.Fetch = _ => new Page();
        var core = new SceneObject("GameCore");
        new SceneObject("LanguageManager", core).Add<LanguageManager>();
        Core.Presenter.Add<ResourceManager>(core);
        Core.Singleton.Add<GameNet>();
        Core.Singleton.Add<GameRegistry>().Initialize();
        Core.Singleton.Add<Option>();
        Core.Presenter.Add<GameFactory>(core);
        Core.Presenter.Add<SoundManager>(core);
        var data = Core.Presenter.Add<QZManager>(core);
        Core.Presenter.Add<WebProcessor>(core);
        Core.Presenter.Add<WebProtocols>(core).Initialize();
        // QZManager was added above, but is initialised only now that the web processor and
        // protocols stand.
        data.Initialize();
        Core.Presenter.Add<Ad_Banner>(core);
        Core.Presenter.Add<AndroidPlugin>(core);
        Core.Presenter.Add<GooglePlayPlugin>(core);
        Core.Presenter.Add<FacebookPlugin>(core);
        Core.Presenter.Add<PluginManager>(core).Initialize();
        Boxes = Core.Presenter.Add<UI_BeforeLoadBundle>(core);
        Boxes.Initialize();
        Lobby = new SceneObject("LobbyUI").Add<LobbyUI>().WithBlankWidgets();
        Lobby.Object.Active = false;       // it has no pages

        // AddTables reads from this bundle and hands the tables to GameFactory, so both must be
        // there before it is called.
        factories = Load("Scripts", "Factories");
        AddTables("ItemInfo", "ModeInfo", "BattleInfo", "QuestInfo", "ExpTableInfo",
            "RankInfo", "ShopInfo", "ItemPackageInfo", "CartridgeTableInfo");
        // Comes last, on top of the finished managers. Loading MS_UI also registers the bundle
        // under that name, which is how Attach finds its templates later.
        Scene.Create(Load("ModelShareds", "MS_UI").Get<SceneObject>("GlobalUI")!);
    }

    /// A bundle, straight from its folder.
    public AssetBundleContainer Load(string category, string name)
    {
        // The bundle is registered while still empty and filled afterwards. Load("UI", "Lobby")
        // reads the folder UI/Lobby below content and registers it as "Lobby".
        var bundle = new AssetBundleContainer(name);
        Core.Presenter.Get<ResourceManager>()!.BundleManager.RegistBundle(name, bundle);
        bundle.Fill(Bundle.FromFolder(name, Path.Combine(content, category, name)));
        return bundle;
    }

    public void AddTables(params string[] names)
    {
        foreach (string name in names) Core.Presenter.Get<GameFactory>()!.Register(factories.Get<ovFactoryBase>(name)!);
    }

    /// Puts the lobby's hall behind the pages, and into it who or what they show there.
    public void RaiseHall()
    {
        // The field must be set before LookFrom runs, because PutOnStage creates the soldier only
        // when there is a hall. The weapon and character bundles are loaded before that too.
        hall = Scene.Create(Assets.Get<SceneObject>("Levels/Lobby")!);
        hall.Descendant("Curtain")!.Destroy();
        foreach (string model in (string[])["WP_Common", "WP_Kestrel"]) Load("Weapons", model);
        Load("Characters", "PlayerCharacter");
        InventoryShow.Furnish(this);
        LookFrom(ELobbyPage.MainLobby);
        // Set last: as long as it is null, the frames that LookFrom runs leave the soldier's
        // visibility alone.
        screen = new SceneObject("Screen").Add<Panel>();
    }

    /// Enters a page of the lobby, without its guides. Of the shell around it there is only the bar above, where pictures are taken.
    public LobbyPage Enter(ELobbyPage name, int gateWay = LobbyUI.INVALID_GATEWAY)
    {
        if (hall != null) LookFrom(name);
        // The two enums are tied by number: the page's value is cast to ELobbyPageFileName, whose
        // member name is the template's name. Renumbering one of them alone would fetch another
        // template or none.
        var page = Ui.AttatchUI(EUICategory.WebView, Pages.Get<SceneObject>(((ELobbyPageFileName)name).ToString())!)!.Get<LobbyPage>()!;
        // Anything below 1 counts as no gateway and takes the overload without an argument.
        if (gateWay < 1) page.EnterPage();
        else page.EnterPage(gateWay);
        // Guides are switched off after EnterPage, so those that entering has turned on are caught
        // too.
        foreach (var guide in page.Object.AllInChildren<LobbyPlayGuide>()) guide.Object.Active = false;
        if (hall != null) RoofOver(page);
        return page;
    }

    // The way back and the player's money stand over every page.
    void RoofOver(LobbyPage page)
    {
        // The bar is cut out of the LobbyUI template and made a part of the page, so it goes when
        // the page goes.
        var bar = Scene.Create(Pages.Get<SceneObject>("LobbyUI")!.Descendant("TopBar")!, page.Object).Get<TopBar>()!;
        var me = GameRegistry.Current!.User;
        bar.BackBtnEffectGroup.Active = true;
        (bar.uiCurrentGold.Text, bar.uiCurrentGem.Text, bar.uiCurrentMedal.Text) = (me.GOLD.Written(), me.JEWEL.Written(), me.friend_point.Written());
    }

    // Where the camera stands on that page, and whom it sees there.
    void LookFrom(ELobbyPage page)
    {
        const float Glide = 3;
        CameraAnimControl.instance!.Init3DCamera();
        CameraAnimControl.instance!.Set3DCameraMoveing(page, true);
        // A soldier is made only if none stands there and the player has one in the Master slot; a
        // later page keeps the one it finds.
        if (Lobby.objCharacter == null && GameRegistry.Current!.GetLobbyPlayer(UserSlotType.Master) is { } me) PutOnStage(me);
        // Ten frames of 0.3 seconds give the camera 3 seconds to arrive before anyone looks.
        Frames(10, Glide / 10);
    }

    /// Has him stand in the hall, if there is one.
    public void PutOnStage(LobbyPlayer soldier)
    {
        // The old soldier goes even without a hall. LookFrom comes here when there is none, so
        // Destroy has to accept a missing one.
        Lobby.objCharacter.Destroy();
        if (hall != null) Ui.Run(Lobby.CreateLobbyCharacter(QZManager.GetFactoryIndexFromItemCode(soldier.GetCharacterItemCode())));
    }

    /// Opens a window that no kind of pop-up names.
    public PopUpPage Attach(string template)
    {
        // Looks in MS_UI, which the constructor has loaded, and enters the page directly instead
        // of going through PopUpClick.
        var window = Core.Presenter.Get<ResourceManager>()!.Get<SceneObject>("MS_UI",
            template, ResourceManager.ResourceCategory.ModelShareds)!;
        var page = Ui.AttatchUI(EUICategory.WebView, window)!.Get<PopUpPage>()!;
        page.EnterPopUp();
        return page;
    }

    /// Shows the screen of a patch.
    public void Download(Action<DownloadUI> begin)
    {
        // Kept in the field so that Clear can destroy it.
        download = Scene.Create(Assets.Get<SceneObject>("Hud/DownloadUI")!).Get<DownloadUI>()!;
        begin(download);
    }

    public void Frames(int count = 1, float seconds = 1 / 50f)
    {
        world.Frames(count, seconds);
        // Without a screen nothing is drawn and the method ends. Otherwise the curtain is drawn
        // after the frames, and the method goes on only if its answer differs from the last one.
        if (screen == null || Curtain.Draw(screen) is var isHidden && isHidden == isSoldierHidden) return;
        Lobby.SetVisibleLobbyCharacter(!isHidden);
        isSoldierHidden = isHidden;
    }

    /// <summary>
    /// Throws if nothing is open, as there is no last element then.
    /// </summary>
    public PopUpPage Top => Ui.PopUpStack[^1];

    /// The open pop-ups by their kinds, the lowest first.
    public string Stack => string.Join(' ', Ui.PopUpStack.ConvertAll(page => page.popName.ToString()["POP_".Length..]));

    /// Presses a button of the top pop-up by its name, as a finger does.
    public void Press(string name) => Press(Top.Object.Descendant(name, false)!);

    /// <summary>
    /// Positions count from the middle of the screen and touches from its corner, so half the
    /// screen is added: a button at (0, 0) is touched at the centre. Finger down and finger up each
    /// get a frame of their own, so that both are seen.
    /// </summary>
    public void Press(SceneObject button)
    {
        var at = Screen.Size / 2 + new System.Numerics.Vector2(button.Position.X, button.Position.Y);
        Input.FeedTouch(1, at, true);
        Frames();
        Input.FeedTouch(1, at, false);
        Frames();
    }

    /// Closes whatever is open.
    public void Clear()
    {
        Boxes.CloseAllPopups();
        Boxes.End_LoadWaitUI();
        Ui.CompulsionDeActivePopup();
        if (hall != null && MainWeaponInven.instance is var weapons && weapons != null) weapons.ClosePage();
        // Pages from Enter and windows from Attach both hang in the WebView category, so this
        // removes them together.
        Ui.ClearCategoryObjects(EUICategory.WebView);
        UIUtil.ShowLoadingUI(false);
        if (Scene.First<DeviceNotice>() is var notice && notice != null) notice.Close();
        if (Scene.First<MessageBox>() is var note && note != null) note.OnOK();
        if (download != null) download.Object.Destroy();
        // Runs once everything has been told to close, so that the closing is worked off before
        // the camera goes back.
        Frames();
        if (hall != null) LookFrom(ELobbyPage.MainLobby);
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Answers a page request at once and without error, so no test has to wait for the news page.
    /// </summary>
    sealed class Page : IWebCall
    {
        public bool Done => true;
        public string? Error => null;
        public string Text =>
            Article("Season", 28, "Welcome to the front line", "The season has begun. Win matches, climb the ranks and take your rewards when it ends.")
            + Article("Gifts", 26, "A gift every day", "Come back every day: the calendar has a gift for every day.")
            + Article("Range", 19, "The firing range", "There you can practise skills and weapons without losing anything.")
            + Article("Clans", 12, "Better in a clan", "A clan makes everything more fun. Find one with free places, or create your own.")
            + Article("Weekend", 4, "Golden weekends", "At weekends, all matches bring more gold.");

        /// <summary>
        /// The day is padded to two digits: 4 becomes 04, as a datetime attribute needs it.
        /// </summary>
        static string Article(string poster, int day, string heading, string text) =>
            $"<article><img src=\"Poster/{poster}\"><time datetime=\"2026-10-{day:00}\"></time><h2>{heading}</h2><p>{text}</article>";

        /// <summary>
        /// Nothing to stop, since the call is done from the start.
        /// </summary>
        public void Abandon() { }
    }
}
