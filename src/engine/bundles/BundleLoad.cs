using System;
using System.IO;
using System.Threading.Tasks;

namespace Engine;

/// A bundle on its way: out of the cache, else from its address and then into the cache.
public sealed class BundleLoad : IOperation
{
    readonly Task working;
    volatile PatchFile? download;

    internal BundleLoad(string address, int version) => working = Task.Run(() => Work(address, version));

    /// True once the bundle is there or cannot be had.
    public bool Done => working.IsCompleted;

    /// What went wrong, or null.
    public string? Error { get; private set; }

    /// How much has come, 0 to 1.
    public float Progress => Done ? 1 : download?.Progress ?? 0;

    /// The bundle, not yet opened; none until done and after an error.
    public Bundle? Bundle { get; private set; }

    async Task Work(string address, int version)
    {
        try
        {
            var name = Path.GetFileNameWithoutExtension(address);
            Bundle = PatchFile.LocalPath(address) is { } path ? Local(name, path) : Kept(name, address, version);
            if (Bundle == null) Bundle = await Download(name, address, version);
        }
        catch (Exception e)
        {
            Error = $"{address}: {e.Message}";
        }
    }

    static Bundle Local(string name, string path) =>
        File.Exists(path) ? Bundle.Unpack(name, File.ReadAllBytes(path)) : Bundle.FromFolder(name, BundleCache.FolderOf(path));

    static Bundle? Kept(string name, string address, int version)
    {
        if (BundleCache.Find(address, version) is not { } file) return null;
        try
        {
            return Bundle.Unpack(name, File.ReadAllBytes(file));
        }
        catch (Exception e)   // a damaged archive can fail anywhere
        {
            Log.Warn($"The kept bundle {name} is damaged and is fetched anew: {e.Message}");
            return null;
        }
    }

    async Task<Bundle> Download(string name, string address, int version)
    {
        download = new(address);
        await download.Finished;
        if (download.Error != null) throw new IOException(download.Error);
        var bundle = Bundle.Unpack(name, download.Bytes);
        BundleCache.Keep(address, version, download.Bytes);
        return bundle;
    }
}
