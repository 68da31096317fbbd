using System.Numerics;

namespace Game;

// The one way to content: bundles, what lies in them, and the pools of a scene.
[Needs(typeof(LoadControlFile), typeof(LoadBundle))]
public sealed partial class ResourceManager : Presenter, IDestroyer
{
    const long FreshStart = 320_000_000;   // so many bytes to download: rather clear the cache first

    [Stored] public bool UseAssetBundle = true;
    [Stored] public bool ShowActiveGUI;    // the developer console may show the switches

    public static bool ClearsOldBundles = true;             // before a big download
    static readonly bool resetClearing = Statics.OnReset(() => ClearsOldBundles = true);

    readonly AssetBundleManager _bundleManager = new();
    readonly GameObjectPoolManager _poolManager = new();
    readonly HashSet<string> _volatileBundle = [];   // loaded, and to be unloaded with the scene
    LoadControlFile _loadControlFile;
    LoadBundle _loadBundle;

    public AssetBundleManager BundleManager => _bundleManager;
    public long DownloadSize => _loadBundle.DownloadSize;

    protected override void Created()
    {
        ServerInit();
        _loadControlFile = Object.Get<LoadControlFile>()!;
        _loadBundle = Object.Get<LoadBundle>()!;
    }

    public void Destroy()
    {
        _poolManager.DestroyAll();
        _bundleManager.DestroyAll();
    }

    // The asset, or null when anything of it is missing. Only what comes with the program depends on the category.
    public T? Get<T>(string? bundleName, string? assetName, ResourceCategory category) where T : class
    {
        if (!Bundle.AssetNameIsSafe(assetName)) return null;
        if (category == ResourceCategory.BuiltInResources)
            return Assets.Get<T>(bundleName == null ? assetName! : $"{bundleName}/{assetName}");
        return UseAssetBundle && bundleName != null ? _bundleManager.GetAssetBundle(bundleName)?.Get<T>(assetName!) : null;
    }

    // Loads a bundle after those that it needs.
    public Steps LoadAssetBundle(string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName) || IsLoaded(bundleName)) yield break;
        var names = new OrderedNames();
        _CollectDependencyBundle(bundleName, names);
        foreach (var name in names.List)
            if (!IsLoaded(name)) yield return Wait.For(_LoadAssetBundle(name));
    }

    // Loads what a level needs: what all levels share, the chain of its own bundles, and the one that bears its name.
    public Steps LoadSceneBundle(string sceneName)
    {
        var names = new OrderedNames();
        if (LoadControlFile.BundleSceneInfo.TryGetValue(sceneName, out var scene))
        {
            foreach (var name in LoadControlFile.BundleDependencies.GetValueOrDefault(nameof(ResourceCategory.MapShareds), []))
                _CollectDependencyBundle(name, names);
            var walked = new HashSet<string>();
            for (var name = scene.start; walked.Add(name) && LoadControlFile.BundleLinkInfo.TryGetValue(name, out var link);
                name = link.next) _CollectDependencyBundle(name, names);
        }
        _CollectDependencyBundle(sceneName, names);
        foreach (var name in names.List)
            if (_bundleManager.GetAssetBundle(name) is { IsLoaded: false }) yield return Wait.For(_LoadAssetBundle(name));
    }

    public bool IsLoaded(string name) => _bundleManager.GetAssetBundle(name) is { IsLoaded: true };

    // Each name once, after those that it needs. A circle ends where it began.
    sealed class OrderedNames
    {
        public readonly List<string> List = [];
        public readonly HashSet<string> Met = [];
    }

    static void _CollectDependencyBundle(string name, OrderedNames names)
    {
        if (name == "" || !names.Met.Add(name)) return;
        foreach (var needed in LoadControlFile.BundleModelDependencies.GetValueOrDefault(name, [])) _CollectDependencyBundle(needed, names);
        names.List.Add(name);
    }

    Steps _LoadAssetBundle(string name)
    {
        if (_loadBundle.GetInfo(name) is not { } info) yield break;
        yield return Wait.For(_loadBundle.LoadAssetBundle(name, _bundleManager));
        if (!IsResident(info.category, name)) _volatileBundle.Add(name);
    }

    // Whether a bundle stays loaded when the scene changes.
    public static bool IsResident(ResourceCategory category, string name) =>
        category is ResourceCategory.Shaders or ResourceCategory.ModelShareds or ResourceCategory.Scripts or ResourceCategory.Sounds
            || name is "Lobby" or "Lobby.uqz";

    // Ends the pools, and the bundles that belong to the scene alone.
    public Steps CleanupUnused()
    {
        _poolManager.DestroyAll();
        foreach (var name in _volatileBundle) _bundleManager.DestroyAssetBundle(name);
        _volatileBundle.Clear();
        yield return Wait.Frame;
    }

    // Reads which bundles there are up to an unlock level, and works out what is to be downloaded.
    public Steps Initialize(int maximumUnlockIndex)
    {
        while (!BundleCache.Ready) yield return Wait.Frame;
        yield return Wait.For(_loadControlFile.ReadWWW(GetPATCHURL(), maximumUnlockIndex));
        BuildTable();
        if (!ClearsOldBundles || DownloadSize <= FreshStart) yield break;
        BundleCache.Clear();
        while (!BundleCache.Ready) yield return Wait.Frame;
        _loadBundle.ClearDownloadInfo();
        BuildTable();
    }

    void BuildTable()
    {
        _loadBundle.Initialize(_bundleManager);
        _loadBundle.CalculateDownloadSize();
    }

    public Steps PatchAssetBundles(IDownloadGauge screen) => _loadBundle.PatchAssetBundles(screen);
    public void ClearDownloadInfo() => _loadBundle.ClearDownloadList();

    public void RegistGameObjectPool(string? poolName, SceneObject? template, SceneObject? parent, int initCount, int blockCount) =>
        _poolManager.RegistGameObjectPool(poolName, template, parent, initCount, blockCount);
    public SceneObject? Spawn(string? poolName, Vector3 localPosition, Quaternion localRotation) =>
        _poolManager.Spawn(poolName, localPosition, localRotation);
    public void Despawn(string? poolName, SceneObject? obj) => _poolManager.Despawn(poolName, obj);
}
