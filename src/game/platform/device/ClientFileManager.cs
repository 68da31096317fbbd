using static Game.eLoginType;

namespace Game;

// What this installation remembers of its starts and log-ins, in a small file of its own.
public static class ClientFileManager
{
    const string FileName = "SettingData";

    public static ClientFileData Data = new();
    static readonly bool reset = Statics.OnReset(() => Data = new());

    public static string FilePath => Files.PathOf(FileName);

    public static bool IsFileExists() => Files.Exists(FileName);

    public static void CreateClientFile()
    {
        Data = new();
        SaveClientFile();
    }

    public static void SaveClientFile() => Files.Write(FileName, JsonRecord.Write(Data), Files.Utf16);

    // False when the file is damaged; the defaults then hold.
    public static bool LoadClientFile()
    {
        bool whole = JsonRecord.Read(Files.ReadText(FileName, Files.Utf16), out ClientFileData read);
        Data = whole ? read : new();
        if (!whole) return false;
        PluginManager.isNewInstall = Data.isNewInstall;
        PluginManager.isChkTerms = Data.completeCheckTerms;
        var last = (eLoginType)Data.lastLoginType;
        PluginManager.LastLoginType = last is TYPE_DEVICE or TYPE_FACEBOOK or TYPE_GOOGLE or TYPE_GUEST
            ? last : TYPE_LOGOUT;       // nobody comes in any other way: the player chooses anew
        return true;
    }

    public static void NoNewIntall() => Change(data => data.isNewInstall = false);
    public static void completeCheckTerms() => Change(data => data.completeCheckTerms = true);
    public static void ForgetTerms() => Change(data => data.completeCheckTerms = false);
    public static void setLastLoginType(int lastLoginType) => Change(data => data.lastLoginType = lastLoginType);
    public static void DeleteSettingFile() => Files.Delete(FileName);

    static void Change(Action<ClientFileData> change)
    {
        change(Data);
        SaveClientFile();
    }
}
