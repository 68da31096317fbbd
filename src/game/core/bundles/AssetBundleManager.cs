/*
 * Maps names to containers whose entries stay once registered, so a bundle that was unloaded can
 * be loaded again into the same container.
 */
namespace Game;

// All bundles that the client knows, by name.
public sealed class AssetBundleManager
{
    readonly Dictionary<string, AssetBundleContainer> _assetBundles = [];

    /// <summary>
    /// The first container under a name stays, so building the table again does not lose a loaded
    /// one.
    /// </summary>
    public void RegistBundle(string name, AssetBundleContainer container) => _assetBundles.TryAdd(name, container);
    public AssetBundleContainer? GetAssetBundle(string name) => _assetBundles.GetValueOrDefault(name);
    public void DestroyAssetBundle(string name) => GetAssetBundle(name)?.Unload();

    public void DestroyAll()
    {
        foreach (var container in _assetBundles.Values) container.Unload();
    }

    public void ResetAllBundle()
    {
        foreach (var container in _assetBundles.Values) container.Release();
    }
}
