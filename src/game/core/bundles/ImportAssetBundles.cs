namespace Game;

// Brings single bundles: into the cache for later, or out of it to be used.
public sealed class ImportAssetBundles : Component
{
    const float RetryDelay = 2;   // seconds

    // A bundle cannot be read: whatever needed it cannot work now.
    public event Action? Failed;

    // Downloads a bundle while the gauge climbs from `progress` through the bundle's share of the whole.
    public Steps PreCaching(LoadBundleInfo info, IDownloadGauge screen, float share, float progress)
    {
        while (!BundleCache.Ready) yield return Wait.Frame;
        if (BundleCache.Holds(info.Address, info.version)) yield break;
        var load = BundleCache.Load(info.Address, info.version);
        while (!load.Done)
        {
            screen.SetDownloadGage(progress + load.Progress * 100 * share);
            yield return Wait.Frame;
        }
        if (load.Error != null)
        {
            Log.Warn(load.Error);
            LoadBundle.downloadInterrupted = true;
            yield return Wait.RealSeconds(RetryDelay);
            yield break;
        }
        load.Bundle.DestroyNow();   // it stays in the cache
        screen.SetDownloadGage(100);
    }

    // Fills the bundle's container, unless that holds it already.
    public Steps DownloadAsset(LoadBundleInfo info, AssetBundleManager manager)
    {
        while (!BundleCache.Ready) yield return Wait.Frame;
        if (manager.GetAssetBundle(info.name) is not { IsLoaded: false } container) yield break;
        var load = BundleCache.Load(info.LoadAddress, info.version);
        yield return Wait.For(load);
        if (load.Error == null) container.Fill(load.Bundle!);
        else
        {
            Log.Warn(load.Error);
            Failed?.Invoke();
        }
    }
}
