namespace Game;

// A bundle by its name, loaded or not, and the assets that were taken from it.
public sealed class AssetBundleContainer(string bundleName)
{
    readonly Dictionary<(string Name, Type Kind), object> _contents = [];
    Bundle? _assetBundle;

    public string BundleName => bundleName;
    public bool IsLoaded => _assetBundle != null;
    public int GetContentsCount() => _contents.Count;

    // Takes a bundle that has arrived; of two, the first one stays.
    public void Fill(Bundle bundle)
    {
        if (IsLoaded)
        {
            bundle.DestroyNow();
            return;
        }
        _assetBundle = bundle;
        bundle.Open();
    }

    // Null when the bundle is not loaded, or has no asset of that name and kind.
    public T? Get<T>(string assetName) where T : class
    {
        var key = (assetName, typeof(T));
        if (_contents.TryGetValue(key, out var known) && !(known is EngineObject thing && thing == null)) return (T)known;
        if (!IsLoaded || _assetBundle!.Get<T>(assetName) is not { } asset) return null;
        _contents[key] = asset;
        return asset;
    }

    // Ends the bundle with all assets that were taken from it.
    public void Unload()
    {
        _assetBundle.DestroyNow();
        _assetBundle = null;
        _contents.Clear();
    }

    // Lets the bundle go; the assets that were taken from it live on.
    public void Release()
    {
        if (IsLoaded) _assetBundle!.Release();
        _assetBundle = null;
    }
}
