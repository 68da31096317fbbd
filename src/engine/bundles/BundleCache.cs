using System;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;

namespace Engine;

/// Downloaded bundles, kept in the data folder by address and version. Only complete ones enter it.
public static class BundleCache
{
    static readonly object gate = new();   // bundles arrive on several threads
    static Task clearing = Task.CompletedTask;

    static string Folder => Files.PathOf("Bundles");

    /// False while a clearing is under way.
    public static bool Ready => clearing.IsCompleted;

    /// True when that version can be loaded without a download.
    public static bool Holds(string address, int version) =>
        PatchFile.LocalPath(address) is { } path ? File.Exists(path) || Directory.Exists(FolderOf(path)) : Find(address, version) != null;

    /// Starts to load a bundle from here, or from its address when it is not here.
    public static BundleLoad Load(string address, int version) => new(address, version);

    /// Throws all bundles away.
    public static void Clear()
    {
        var folder = Folder;
        clearing = Task.Run(() =>
        {
            lock (gate)
                foreach (var file in FilesIn(folder, "*")) Files.Delete(file);
        });
    }

    /// Where a bundle lies that has not been packed.
    internal static string FolderOf(string path) => path[..^Path.GetExtension(path).Length];

    /// The kept file; its name tells its length, so that one cut short does not count.
    internal static string? Find(string address, int version)
    {
        try
        {
            foreach (var file in FilesIn(Folder, $"{Key(address)}-{version}-*"))
                if (long.TryParse(Path.GetFileNameWithoutExtension(file).Split('-')[^1], out var length)
                    && new FileInfo(file).Length == length) return file;
        }
        catch (Exception e) when (e is IOException
            or UnauthorizedAccessException) { }   // it is being cleared, or cannot be read: fetched anew
        return null;
    }

    /// Keeps a bundle in place of its earlier versions; a full disk only means that it is downloaded again some day.
    internal static void Keep(string address, int version, byte[] archive)
    {
        lock (gate)
        {
            foreach (var file in FilesIn(Folder, Key(address) + "-*")) Files.Delete(file);
            Files.Write(Path.Combine(Folder, $"{Key(address)}-{version}-{archive.Length}{Bundle.Extension}"), archive);
        }
    }

    static string[] FilesIn(string folder, string pattern) => Directory.Exists(folder) ? Directory.GetFiles(folder, pattern) : [];

    /// The servers inside the program listen on another port at every start: on this machine only the path counts.
    static string Key(string address)
    {
        var place = Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback ? uri.PathAndQuery : address;
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(place)), 0, 16);
    }
}
