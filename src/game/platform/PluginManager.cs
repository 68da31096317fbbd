namespace Game;

// The one way to the platform that the client runs on.
public sealed partial class PluginManager : Presenter, IInitializer, IDestroyer
{
    public static bool IsCacheCleanAndDownBundles = true;   // a big download first clears the old bundles

    // As the settings file held them at the start.
    public static eLoginType LastLoginType = eLoginType.TYPE_LOGOUT;
    public static bool isNewInstall = true;
    public static bool isChkTerms;

    static readonly bool reset = Statics.OnReset(() => (IsCacheCleanAndDownBundles, LastLoginType, isNewInstall, isChkTerms) = (true, eLoginType.TYPE_LOGOUT, true, false));

    // Replaces a settings file that is missing or damaged.
    public void CheckSettingFile()
    {
        if (!ClientFileManager.LoadClientFile()) ClientFileManager.CreateClientFile();
    }

    // For the next start; TYPE_LOGOUT forgets it.
    public static void SetLastLoginType(eLoginType type)
    {
        LastLoginType = type;
        ClientFileManager.setLastLoginType((int)type);
    }

    public void Initialize() => ReadTimeZone();
    public void Destroy() { }
}
