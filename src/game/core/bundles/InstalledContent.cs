using System.IO;

namespace Game;

// What an installation brings: the bundles of the first unlock levels lie beside the program. Only what the server has newer is downloaded.
public static class InstalledContent
{
    const int Level = 1;
    const string Key = "ResourceIndex", Versions = "uqz_versions.abr";

    // Where the bundles lie.
    public static string Folder = BuiltIn.PackedFolder;

    static Dictionary<string, VersionInfo>? bundles;
    static readonly bool reset = Statics.OnReset(() => (Folder, bundles) = (BuiltIn.PackedFolder, null));

    // At the first start: from now on the player owns these levels.
    public static void Register()
    {
        if (Preferences.Has(Key)) return;
        Preferences.Set(Key, Level);
        Preferences.Save();
    }

    public static bool Holds(string name, VersionInfo wanted) =>
        (bundles ??= Read()).TryGetValue(name, out var installed) && (installed.version, installed.unlockindex) == (wanted.version, wanted.unlockindex);

    static Dictionary<string, VersionInfo> Read()
    {
        var list = new AssetBundleControlFile<VersionInfo>(Versions);
        for (int level = 0; level <= Level; level++)
            if (Files.ReadText(Path.Combine(Folder, $"Unlock{level}", Versions)) is { Length: > 0 } text) list.ReadFile(text, level);
        return (Dictionary<string, VersionInfo>)list.GetEnumerator();
    }
}
