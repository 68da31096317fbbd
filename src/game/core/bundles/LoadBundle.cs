namespace Game;

// The table of all bundles that the player is entitled to, and what of them is still to be downloaded.
[Needs(typeof(ImportAssetBundles))]
public sealed class LoadBundle : Component
{
    public static bool downloadInterrupted;   // the last attempt failed
    static readonly bool reset = Statics.OnReset(() => downloadInterrupted = false);

    readonly List<LoadBundleInfo> _bundleList = [];   // also what a later level has replaced
    readonly Dictionary<string, LoadBundleInfo> _cache = [];
    ImportAssetBundles _importer;
    ResourceManager _resources;

    public readonly List<LoadBundleInfo> DownloadBundleInfo = [];
    public long DownloadSize { get; private set; }   // bytes

    protected override void Created() => (_importer, _resources) = (Object.Get<ImportAssetBundles>()!, Object.Get<ResourceManager>()!);

    // Takes in what the control files name, category by category and then scene by scene. What is known already stays.
    public void Initialize(AssetBundleManager manager)
    {
        for (var category =
            ResourceManager.ResourceCategory.Shaders; category <= ResourceManager.ResourceCategory.BuiltInResources; category++)
            if (LoadControlFile.BundleDependencies.TryGetValue(category.ToString(), out var names))
                foreach (var name in names) Add(name);
        foreach (var (scene, chain) in LoadControlFile.BundleSceneInfo)
        {
            AddChain(chain);
            Add(scene);
        }
        foreach (var info in _bundleList) manager.RegistBundle(info.name, new(info.name));
    }

    void Add(string name)
    {
        if (!LoadControlFile.BundleVersions.TryGetValue(name, out var version)) return;
        if (!Bundle.NameIsSafe(name))
        {
            Log.Warn($"The bundle name '{name}' is refused.");
            return;
        }
        if (_cache.TryGetValue(name, out var known) && known.unlockindex >= version.unlockindex) return;
        if (!Enum.TryParse(version.category, out ResourceManager.ResourceCategory category) || category.ToString() != version.category)
            category = ResourceManager.ResourceCategory.NONE;
        var info = new LoadBundleInfo(InstalledContent.Holds(name, version)
            ? InstalledContent.Folder + "/" : _resources.GetPATCHURL(), name, category, version);
        _bundleList.Add(info);
        _cache[name] = info;
    }

    void AddChain(SceneInfo chain)
    {
        var seen = new HashSet<string>();   // a chain may run in a circle
        for (var name = chain.start; seen.Add(name);)
        {
            Add(name);
            if (name == chain.end || !LoadControlFile.BundleLinkInfo.TryGetValue(name, out var link) || link.next == "") return;
            name = link.next;
        }
    }

    public LoadBundleInfo? GetInfo(string name) => _cache.GetValueOrDefault(name);

    // Adds what the cache lacks to the download list.
    public void CalculateDownloadSize()
    {
        foreach (var info in _bundleList)
        {
            if (info.size <= 0 || BundleCache.Holds(info.Address, info.version)) continue;
            DownloadBundleInfo.Add(info);
            DownloadSize += info.size;
        }
    }

    // Downloads the whole list. A bundle that fails is tried until it comes.
    public Steps PatchAssetBundles(IDownloadGauge screen)
    {
        float progress = 0;
        for (int i = 0; i < DownloadBundleInfo.Count;)
        {
            var info = DownloadBundleInfo[i];
            float share = info.size / (float)DownloadSize;
            yield return Wait.For(_importer.PreCaching(info, screen, share, progress));
            if (downloadInterrupted)
            {
                downloadInterrupted = false;
                continue;
            }
            progress += share * 100;
            i++;
        }
        DownloadBundleInfo.Clear();
    }

    // Loads one bundle of the table.
    public Steps LoadAssetBundle(string name, AssetBundleManager manager)
    {
        if (GetInfo(name) is { } info) yield return Wait.For(_importer.DownloadAsset(info, manager));
    }

    public void ClearDownloadInfo()
    {
        _bundleList.Clear();
        _cache.Clear();
        ClearDownloadList();
    }

    public void ClearDownloadList()
    {
        DownloadBundleInfo.Clear();
        DownloadSize = 0;
    }
}
