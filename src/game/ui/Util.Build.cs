namespace Game;

// What kind of build runs, and what developers have switched on.
public static partial class Util
{
    const string SwitchFile = "qz_config.txt";

    static bool IsPatch(ResourceManager.PATCHType type) => Core.Presenter.Get<ResourceManager>() is var resources && resources != null && resources!.PATCH_TYPE == type;

    public static bool IsDevelop() => IsPatch(ResourceManager.PATCHType.Develop);
    public static bool IsRelease() => IsPatch(ResourceManager.PATCHType.Release);
    public static bool IsFinalRelease() => IsPatch(ResourceManager.PATCHType.FinalRelease);

    // A word in a file of the data folder switches something on: "SHOW_CONSOLE_LOG", "ENABLE_CHEAT", "SHOW_USN_INSERT".
    public static bool IsMobileConfig(string keyword) => Files.ReadText(SwitchFile)?.Contains(keyword, StringComparison.Ordinal) ?? false;

    // Bit 31 never counts as set.
    public static bool IsSetBit(int value, int bit) => (value & 1 << bit) > 0;
}
