using System.IO;

namespace Game;

// What an installation brings: bundles lie beside the program. Only what the server has newer is downloaded.
public static class InstalledContent
{
    const int LastLevel = 9;
    const string Versions = "uqz_versions.abr";

    // Where the bundles lie.
    public static string Folder = BuiltIn.PackedFolder;

    static Dictionary<string, VersionInfo>? bundles;
    static readonly bool reset = Statics.OnReset(() => (Folder, bundles) = (BuiltIn.PackedFolder, null));

    // At the first start: from now on the player owns the levels whose content came with the program.
    public static void Register() => ContentStage.Begin(Math.Max(1, HighestLevel()));

    static int HighestLevel()
    {
        int level = 0;
        while (level < LastLevel && ListOf(level + 1) != null) level++;
        return level;
    }

    static string? ListOf(int level) => Files.ReadText(Path.Combine(Folder, $"Unlock{level}", Versions));

    public static bool Holds(string name, VersionInfo wanted) =>
        (bundles ??= Read()).TryGetValue(name, out var installed)
            && (installed.version, installed.unlockindex) == (wanted.version, wanted.unlockindex);

    static Dictionary<string, VersionInfo> Read()
    {
        var list = new AssetBundleControlFile<VersionInfo>(Versions);
        for (int level = 0; level <= LastLevel; level++)
            if (ListOf(level) is { Length: > 0 } text) list.ReadFile(text, level);
        return (Dictionary<string, VersionInfo>)list.GetEnumerator();
    }
}
