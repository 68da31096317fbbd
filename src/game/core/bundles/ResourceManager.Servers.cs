namespace Game;

public sealed partial class ResourceManager
{
    public enum PATCHType { Develop, Release, FinalRelease, LocalURL, LocalURLEditor, DeviceTest }

    public enum eServerType { South_America, North_America }

    const string Release = "Android_20190925/";

    [Stored] public PATCHType PATCH_TYPE = PATCHType.LocalURLEditor;   // where content comes from

    static readonly string[] PATCH_URLs = ["", "", ""], VERSION_SERVER_URLs = ["", "", ""];
    static readonly bool reset = Statics.OnReset(() =>
    {
        ServerType = default;
        Array.Fill(PATCH_URLs, "");
        Array.Fill(VERSION_SERVER_URLs, "");
    });

    public static eServerType ServerType { get; set; }

    // Whether the regions have servers of their own, so that there is something to choose.
    public static bool HasRegions => RegionServer(eServerType.South_America) != RegionServer(eServerType.North_America);

    static string RegionServer(eServerType region) => Settings.Get($"VersionServer.{region}", Settings.Get("VersionServer"));

    public static void ServerInit() => ApplyServerInfo((eServerType)Preferences.Get("eServerType"));

    // Takes the servers of the player's region.
    public static void ApplyServerInfo(eServerType region)
    {
        ServerType = region;
        Array.Fill(PATCH_URLs, Settings.Get("PatchServer") + Release);
        Array.Fill(VERSION_SERVER_URLs, RegionServer(region));
    }

    // The base address of bundles and control files, with "/" at its end.
    public string GetPATCHURL() => PATCH_TYPE switch
    {
        PATCHType.LocalURL => BuiltIn.PackedFolder + "/",
        PATCHType.LocalURLEditor => $"file://{BuiltIn.PackedFolder}/",
        PATCHType.DeviceTest => PATCH_URLs[(int)PATCHType.Develop],
        _ => PATCH_URLs[(int)PATCH_TYPE]
    };

    public string GetVersionServerURL() =>
        VERSION_SERVER_URLs[PATCH_TYPE is PATCHType.Release or PATCHType.FinalRelease ? (int)PATCH_TYPE : 0];
}
