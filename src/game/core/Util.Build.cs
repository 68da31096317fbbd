using System.IO;

namespace Game;

// What kind of build runs, and what developers have switched on.
public static partial class Util
{
    const string SwitchFile = "qz_config.txt";

    static bool IsPatch(ResourceManager.PATCHType type) =>
        Core.Presenter.Get<ResourceManager>() is var resources && resources != null && resources.PATCH_TYPE == type;

    public static bool IsDevelop() => IsPatch(ResourceManager.PATCHType.Develop);
    public static bool IsRelease() => IsPatch(ResourceManager.PATCHType.Release);
    public static bool IsFinalRelease() => IsPatch(ResourceManager.PATCHType.FinalRelease);

    // A word in a file of the data folder switches something on: "SHOW_CONSOLE_LOG", "ENABLE_CHEAT", "SHOW_USN_INSERT".
    public static bool IsMobileConfig(string keyword) => Files.ReadText(SwitchFile)?.Contains(keyword, StringComparison.Ordinal) ?? false;

    // For developers: logs which files of a folder of built bundles its control file doesn't name. Fails without the folder or the file.
    public static void OnCheck_UseableAssetBundle()
    {
        string folder = Settings.Get("BundleBuildFolder"), control = File.ReadAllText(Path.Combine(folder, "uqz_versions.abr"));
        int count = 0;
        foreach (var path in Directory.EnumerateFiles(folder, " *.*", SearchOption.AllDirectories))
            if (Path.GetFileName(path) is var name && !control.Contains(name, StringComparison.Ordinal))
                SimpleLogWrite.LogTextWriteFile("CheckUseableAssetBundle.txt", $"[{++count}] {name}");
    }

    // Nothing about the game is logged to a file.
    public static void LogFileGameInfo() { }

    // Bit 31 never counts as set.
    public static bool IsSetBit(int value, int bit) => (value & 1 << bit) > 0;
}
