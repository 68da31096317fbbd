using System.Globalization;

namespace Game;

// Who the player is on this platform, and what the web server wants to know of the device.
public sealed partial class PluginManager
{
    public static string timeZoneID = "", timeZoneOffset = "";

    float userTokenCheckTerm_Sec = 59;      // until the version server says otherwise

    public stAccountInfoForAccountLink? stInfoForAccountLink;

    public float GetUserTokenCheckTerm_Sec() => userTokenCheckTerm_Sec;
    public void SetUserTokenCheckTerm_Sec(float f) => userTokenCheckTerm_Sec = f;

    // One letter for each provider of accounts.
    public static string GetPlatformCode(eLoginType t) => WebProcessor.GetLoginType(t);

    // What the web server wants to know of the device. This one answers at once.
    public void GetAndroidMetaData(Delegate_GetAndroidMetaData callback) => callback(true, new());

    static void ReadTimeZone()
    {
        var offset = Clock.UtcOffset;
        timeZoneID = "Seoul";
        timeZoneOffset = (offset < TimeSpan.Zero ? "-" : offset > TimeSpan.Zero ? "+" : "") + offset.ToString(@"hh\:mm", CultureInfo.InvariantCulture);
    }
}
