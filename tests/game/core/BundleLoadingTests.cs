/*
 * Runs the resource manager of a whole client against a patch site that the test fills with lists
 * and bundles. What the lists should contain is put on the site before Start, which points the
 * client there, starts it and reads the lists up to a level. Do then drives a sequence of steps to
 * its end while frames pass, and Loaded and Note tell what was requested and what can be read. The
 * control tables are static, so a later reading shows in the same place. Dispose ends client and
 * site after each test.
 */
using System.Linq;

namespace Game.Tests;

public sealed class BundleLoadingTests : IDisposable
{
    readonly Client client = new();
    readonly PatchSite site = new();
    readonly List<float> gauge = [];
    ResourceManager resources;
    DownloadUI screen;

    public void Dispose()
    {
        client.Dispose();
        site.Dispose();
    }

    // Starts the client and reads the lists up to a level.
    void Start(int level = 0)
    {
        // The address has to be set before the client starts and the lists are read; manager and
        // screen exist after the start and are fetched anew each time, since a restart replaces
        // the client's state.
        Settings.Set("PatchServer", site.Url);
        client.Start();
        resources = Core.Presenter.Get<ResourceManager>()!;
        screen = BlankWidgets.Screen<DownloadUI>();
        Do(resources.Initialize(level));
    }

    /// <summary>
    /// Runs the steps as a task of the manager and lets the client go on until the task has ended.
    /// </summary>
    void Do(Steps steps)
    {
        var task = resources.Run(steps);
        client.Until(() =>
        {
            // Notes the gauge when it differs from the last entry, so the list holds its course
            // without repeats and its last entry is the final reading.
            if (gauge.Count == 0 || gauge[^1] != screen.DownloadGage) gauge.Add(screen.DownloadGage);
            return task.Ended;
        });
        // A task that broke has ended too, so the end alone proves no success.
        Assert.False(task.Broken);
    }

    /// <summary>
    /// Answers null when the bundle is not loaded, which is how the tests see that a bundle is
    /// absent or was let go.
    /// </summary>
    string? Note(string bundle) => resources.Get<PlainText>(bundle, "Note", default) is var note && note != null ? note.Text : null;

    /// <summary>
    /// Names the bundles asked for since the site was last questioned, in order of request. Cutting
    /// "Unlock0/UI/Lobby.uqz" at slashes and dots leaves "uqz" last and "Lobby" second from the
    /// end.
    /// </summary>
    string Loaded() => string.Join(' ', site.Bundles().Select(path => path.Split('/', '.')[^2]));

    [Fact]
    public void Missing_bundles_are_downloaded_once_and_one_that_fails_comes_at_the_next_try()
    {
        site.Add("Scripts", "Factories", size: 10).Add("UI", "Lobby", size: 30).Add("Sounds", "Steps", size: 60);
        // Each number is how often a request for that path fails. One failure of the bundle shows
        // as "Lobby Lobby" in the requests; one failure of the version list must not change the
        // size that is counted, 10 + 30 + 60 = 100.
        site.Failing["Unlock0/UI/Lobby.uqz"] = 1;
        site.Failing["Unlock0/uqz_versions.abr"] = 1;
        Start();
        Assert.Equal(100, resources.DownloadSize);
        // Reading the lists moves the gauge as well, so its values are dropped before the patch.
        gauge.Clear();
        Do(resources.PatchAssetBundles(screen));
        Assert.Equal("Factories Lobby Lobby Steps", Loaded());
        Assert.Equal(100, gauge[^1]);
        resources.ClearDownloadInfo();

        site.Add("UI", "Lobby", version: 2, size: 30);
        Do(resources.Initialize(0));
        Assert.Equal(0, resources.DownloadSize);   // the table stays as it is until the next start
        client.Restart();
        Start();
        // Factories and Steps are still stored at their listed version; Lobby alone has a newer
        // one, so its 30 are all that is missing.
        Assert.Equal(30, resources.DownloadSize);
        Assert.Empty(site.Bundles());
    }

    [Fact]
    public void Later_unlock_levels_add_to_the_lists_and_replace_what_they_name_again()
    {
        // Page stands at levels 0 and 2 with the same version, so the unlock level alone tells
        // which entry won.
        site.Add("UI", "Page", version: 3).Add("Characters", "Anna").Add("Characters", "PlayerCharacter", version: 2)
            .Add("Characters", "Bert", level: 1).Add("UI", "Page", level: 2, version: 3);
        site.Add("UI", "../Page");
        Start(2);
        var manager = resources.BundleManager;
        Assert.Equal(["Anna", "PlayerCharacter", "Bert"], LoadControlFile.BundleDependencies["Characters"]);
        Assert.Equal(2, LoadControlFile.BundleVersions["Page"].unlockindex);
        // A name that climbs out of its folder gets no bundle, although the list carries it.
        Assert.Null(manager.GetAssetBundle("../Page"));
        var table = resources.Object.Get<LoadBundle>()!;
        // The table's number joins version and unlock level as version × 10 + level: Page, 3 at
        // level 2, gives 32, and PlayerCharacter, 2 at level 0, gives 20.
        Assert.Equal(32, table.GetInfo("Page")!.version);
        Assert.Equal($"{site.Url}Android_20190925/Unlock2/UI/Page.uqz", table.GetInfo("Page")!.Address);
        var soldiers = table.GetInfo("PlayerCharacter")!;
        // Third from the end of an address split at slashes is the unlock folder. For this bundle
        // the two addresses differ there: Unlock0 in one, Unlock7 in the other.
        Assert.Equal(("Unlock0", "Unlock7", 20), (soldiers.Address.Split('/')[^3], soldiers.LoadAddress.Split('/')[^3], soldiers.version));
    }

    [Fact]
    public void Lists_may_lie_on_this_machine_and_damaged_or_missing_ones_count_as_empty()
    {
        Start();
        // The unknown field "more" must not spoil the entry.
        Files.Write("lists/uqz_versions.abr", """{"Lobby":{"version":4,"category":"UI","size":7,"unlockindex":1,"more":true}}""");
        // The null under "Maps" makes the whole list count as empty, so the good "UI" entry is
        // lost with it. No scene list is written at all, and that one comes out empty too.
        Files.Write("lists/uqz_dependencies.abr", """{"UI":["Lobby"],"Maps":null}""");
        resources.Object.Get<LoadControlFile>()!.ReadFileSteam(Files.PathOf("lists"));
        Assert.Equal(4, LoadControlFile.BundleVersions["Lobby"].version);
        Assert.Empty(LoadControlFile.BundleDependencies);
        Assert.Empty(LoadControlFile.BundleSceneInfo);
    }

    [Fact]
    public void A_bundle_comes_after_those_that_it_needs_and_goes_with_the_scene()
    {
        // The needs form a ring: A needs B, B needs C, and C needs A again. Loading A goes down to
        // C, finds A already under way and turns back, which gives C, B, A. Unknown is in no list
        // and is passed over.
        site.Add("Characters", "A", needs: ["B", "C", "Unknown"]).Add("ModelShareds", "B", needs: ["C"])
            .Add("Characters", "C", needs: ["A"]).Add("UI", "Lobby");
        Start();
        Assert.Null(Note("A"));
        Do(resources.LoadAssetBundle("A"));
        Do(resources.LoadAssetBundle("Lobby"));
        // Neither a bundle that is already loaded nor an empty name may cause a request.
        Do(resources.LoadAssetBundle("A"));
        Do(resources.LoadAssetBundle(""));
        Assert.Equal("C B A Lobby", Loaded());
        var thing = resources.Get<SceneObject>("A", "Thing", default);
        Assert.True(thing != null);

        Do(resources.CleanupUnused());
        // A and C belong to Characters and go; B from ModelShareds and Lobby from UI stay, even
        // though A, which needed B, is gone.
        Assert.Equal((null, "B 1", null, "Lobby 1"), (Note("A"), Note("B"), Note("C"), Note("Lobby")));
        // What was taken from a bundle dies with it, so a reference kept across the cleanup
        // compares equal to null.
        Assert.True(thing == null);
        Do(resources.LoadAssetBundle("A"));
        Assert.Equal("A 1", Note("A"));
        Assert.Equal("", Loaded());   // from the cache

        // With bundles switched off, even Lobby, which is still loaded, gives nothing.
        resources.UseAssetBundle = false;
        Assert.Null(Note("Lobby"));
    }

    [Fact]
    public void A_level_loads_what_all_share_then_its_chain_then_itself()
    {
        site.Add("MapShareds", "Trees").Add("Maps", "North", needs: "Walls").Add("Maps", "South")
            .Add("Maps", "Walls").Add("Scenes", "Harbour").Add("UI", "Other");
        // The scene names the ends of a chain of maps and the links lead from one to the next.
        // Trees comes first as shared, Walls before North because North needs it, then South, and
        // the scene itself last; Other belongs to none of these and is not requested.
        site.List(0, "sceneinfo", "Harbour", new SceneInfo { start = "North", end = "South" });
        site.List(0, "linkinfo", "North", new LinkInfo { next = "South" }).List(0, "linkinfo", "South", new LinkInfo { prev = "North" });
        Start();
        Do(resources.LoadSceneBundle("Harbour"));
        Assert.Equal("Trees Walls North South Harbour", Loaded());
        // A scene without an entry ends without a fault, and Trees is not fetched again.
        Do(resources.LoadSceneBundle("Nowhere"));
        Assert.Equal("", Loaded());
    }

    [Fact]
    public void A_switch_hides_a_part_of_the_scene_and_finds_it_again()
    {
        Start();
        var level = new SceneObject("LevelObject");
        var effects = new SceneObject("camera").Add<PostEffectOptionCheck>();
        // Before InitToggleEnable the switches read as off; after it they are on, which is why the
        // first round of the loop expects false.
        Assert.False(resources.IsToggleEnable(ResourceManager.EToggleEnable.Level));
        resources.InitToggleEnable();
        resources.Toggled += new DeveloperSwitches().Turn;
        foreach (bool on in (bool[])[false, true, false])
        {
            // The second round has to wake an object that is inactive by then, so it must be found
            // although it is hidden.
            foreach (var type in Enum.GetValues<ResourceManager.EToggleEnable>()) resources.ToggleEnableObject(type);
            Assert.Equal(on, resources.IsToggleEnable(ResourceManager.EToggleEnable.Skill));
            Assert.Equal((on, on), (level.Active, effects.Enabled));
        }
    }

    [Fact]
    public void A_name_gives_each_kind_its_own_asset()
    {
        site.Add("UI", "Lobby");
        Start();
        Do(resources.LoadAssetBundle("Lobby"));
        // "Thing" exists as an object and as a text, and the requested type chooses between them.
        // A type that has no such asset, a name with a path upwards and a null name all give null.
        Assert.True(resources.Get<SceneObject>("Lobby", "Thing", default) != null);
        Assert.Equal("A thing", resources.Get<PlainText>("Lobby", "Thing", default)!.Text);
        Assert.Null(resources.Get<Picture>("Lobby", "Thing", default));
        Assert.Null(resources.Get<PlainText>("Lobby", "../Note", default));
        Assert.Null(resources.Get<PlainText>("Lobby", null, default));
        // Built-in assets need no downloaded bundle: the first argument may be null, or a folder
        // as with "Levels".
        Assert.True(resources.Get<SceneObject>(null, "GameCore", ResourceManager.ResourceCategory.BuiltInResources) != null);
        Assert.True(resources.Get<SceneObject>("Levels", "Begin", ResourceManager.ResourceCategory.BuiltInResources) != null);
    }

    [Fact]
    public void A_patch_from_the_lobby_asks_first_and_notes_the_level_that_was_reached()
    {
        site.Add("UI", "Lobby").Add("Maps", "Harbour", level: 2);
        // The manager makes its screens from these templates, so they must be in place before it
        // is initialized; its copies are then found under the name with "(Clone)".
        client.With("Hud/DownloadUI.xml", "<Object><DownloadUI /></Object>").With("Hud/QZ_Background.xml", "<Object />");
        Start();
        var manager = new SceneObject("LobbyUI").Add<DownloadManager>();
        manager.Initialize();
        manager.InitializeDownloadManager();
        var asked = Scene.Find("DownloadUI(Clone)")!.Get<DownloadUI>()!;
        var patch = manager.Run(manager.Proc_Patch_Resources(2));
        // Once the background is gone the patch waits for an answer. Five more frames without a
        // request show that it is the click that starts the download.
        client.Until(() => Scene.Find("QZ_Background(Clone)") == null);
        client.Frames(5);
        Assert.Equal("", Loaded());
        asked.OKBtnClick();
        client.Until(() => patch.Ended);
        Assert.Equal("Lobby Harbour", Loaded());
        Assert.Equal(2, Preferences.Get("ResourceIndex"));

        // Sets the noted level back, so that the second run has to write it again; with nothing
        // missing it ends without a click.
        Preferences.Set("ResourceIndex", 1);
        Do(manager.Proc_Patch_Resources(2));
        Assert.Equal(2, Preferences.Get("ResourceIndex"));   // also when nothing was missing
    }

    [Theory]
    [InlineData(null, "http://south/")]
    [InlineData(1, "http://north/")]
    [InlineData(7, "http://other/")]
    public void The_players_region_decides_the_version_server(int? region, string address)
    {
        Settings.Set("VersionServer", "http://other/");
        Settings.Set("VersionServer.South_America", "http://south/");
        Settings.Set("VersionServer.North_America", "http://north/");
        if (region is { } stored) Preferences.Set("eServerType", stored);
        client.Start();
        Assert.Equal(address, Core.Presenter.Get<ResourceManager>()!.GetVersionServerURL());
    }

    [Fact]
    public void Lists_can_be_read_from_one_folder_without_unlock_levels()
    {
        site.Add("Characters", "Anna").Add("Characters", "Bert", level: 1);
        Start();
        // Start read level 0 alone, so Bert can come from nowhere but this folder, whose address
        // is given complete.
        Do(new LoadControlFile().ReadWWW(resources.GetPATCHURL() + "Unlock1/"));
        Assert.Contains("Bert", LoadControlFile.BundleDependencies["Characters"]);
    }
}
