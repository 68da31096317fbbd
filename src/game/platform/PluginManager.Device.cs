/*
 * Gathers the device's tokens and ids and hands local notices to the Android plugin.
 * GetAndroidMetaData passes on three callbacks: the caller's, and two of this class that keep the
 * push token and the advertising id and then start a registration through Register. An iOS push
 * token takes the same way.
 */
using static Game.eProtocol;

namespace Game;

// What the device tells of itself, and the notices that it shows for the game.
public sealed partial class PluginManager
{
    const string Package = "net.coverline.client";

    public static string BundleID = Package;
    public static string PhoneNumber = "", CountryCode = "";
    public static int androidVersion;
    static readonly bool resetDevice = Statics.OnReset(() => (BundleID, PhoneNumber, CountryCode, androidVersion) = (Package, "", "", 0));

    string _androidADID = "", _gcmToken = "", _iOS_IDFA = "";

    public string GetGcmToken() => _gcmToken;
    public string GetADID() => _androidADID;
    public string getIDFA() => _iOS_IDFA;

    // The log-in waits for the callback alone. Token and advertising id come when they come, and go to the web server.
    public void GetAndroidMetaData(Delegate_GetAndroidMetaData callback)
    {
        AndroidLog("GetAndroidMetaData2");
        _androidPlugin.GetAndroidMetaData(callback, OnComplete_GetGcmToken, OnComplete_GetADID);
    }

    public void OnComplete_GetGcmToken(bool bSuccess, stGetGCMToken? tokenInfo)
    {
        if (!bSuccess)
        {
            Log.Error("Get GCM Token Error!!");
            return;
        }
        AndroidLog("Regist GCM Token: ");
        // The value must be stored before Register is called, which passes on only the protocol
        // and not the token. A success without tokenInfo would throw here.
        _gcmToken = tokenInfo!.strGcmToken;
        Register(PROTOCOL_SAVE_GCM_TOKEN, "GCM Token 등록");
    }

    public void OnComplete_GetADID(bool bSuccess, string adid)
    {
        if (!bSuccess)
        {
            Log.Error("Get ADID Error!!");
            return;
        }
        AndroidLog($"Regist ADID: {adid}");
        _androidADID = adid;
        Register(PROTOCOL_SAVE_ADID, "ADID 등록");
    }

    public void iOS_RequestPushToken() => AndroidLog("iOS_RequestPushToken()은 ipa에서만 가능");

    public void iOS_OnReceivePushToken(string? token)
    {
        if (string.IsNullOrEmpty(token))
        {
            Log.Error("Get iOS Push Token Error!!");
            return;
        }
        AndroidLog("Regist iOS Push Token: ");
        (_gcmToken, PhoneNumber) = (token, "");
        Register(PROTOCOL_SAVE_GCM_TOKEN, "iOS Push Token 등록");
    }

    // That id is not registered anywhere.
    public void GetRegistIDFA() { }

    /// <summary>
    /// Each registration gets an object of its own, so token and advertising id can be under way
    /// together. The callback destroys it after success and failure alike; until then it stays.
    /// </summary>
    void Register(eProtocol protocol, string what)
    {
        var register = Object.Add<AndroidMetaDataRegister>();
        Run(register.Start_MetaDataRegister(protocol, ok =>
        {
            if (ok) AndroidLog(what + " 성공");
            else Log.Error(what + " 실패");
            register.Destroy();
        }));
    }

    public void AddLocalPush(eLocalPushIDs i, string title, string message, int remainTimeSec)
    {
        AndroidLog("AddLocalPush");
        _androidPlugin.AddLocalPush(i, title, message, remainTimeSec);
    }

    public void CancelLocalPush(eLocalPushIDs i)
    {
        AndroidLog("CancelLocalPush");
        _androidPlugin.CancelLocalPush(i);
    }
}
