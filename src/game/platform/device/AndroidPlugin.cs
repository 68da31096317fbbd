using System.Globalization;

namespace Game;

// The only one who talks to the device's side of the program.
public sealed partial class AndroidPlugin : Presenter, IInitializer
{
    // Finds the device's side, none where there is none. Tests put theirs in its place.
    public static Func<AndroidPlugin, IDeviceActivity?> FindActivity = Desktop;

    static IDeviceActivity? activity;
    static readonly bool reset = Statics.OnReset(() => (FindActivity, activity) = (Desktop, null));

    Delegate_GetAndroidMetaData? onMetaData;
    Delegate_GetGCMToken? onToken;
    Delegate_GetADID? onAdvertisingId;

    static IDeviceActivity Desktop(AndroidPlugin plugin) => new DesktopActivity(plugin);

    public void Initialize() => activity = FindActivity(this);

    public static void SendToAndroidPlugin(string methodName, params object[] args)
    {
        try
        {
            activity?.Call(methodName, args);
        }
        catch (Exception e)
        {
            Log.Error($"Plugin method error: {methodName}: {e.Message}");
        }
    }

    // From any thread: the device's side is called on its own one, and nobody hears of a failure.
    public static void SendToAndroidPluginWithThread(string methodName, params object[] args) => Loop.Post(() =>
    {
        try
        {
            activity?.Call(methodName, args);
        }
        catch (Exception)
        {
            // The caller has long gone on.
        }
    });

    public void AndroidLog(string log) => SendToAndroidPlugin(AP_Utils._NAME_ANDROID_LOG, log);

    // Each callback is called when its answer comes, in any order; the log-in waits for the first one.
    // A later request takes over all answers.
    public void GetAndroidMetaData(Delegate_GetAndroidMetaData callback, Delegate_GetGCMToken callback_gcm, Delegate_GetADID callback_adid)
    {
        (onMetaData, onToken, onAdvertisingId) = (callback, callback_gcm, callback_adid);
        AndroidLog("GetAndroidMetaData");
        if (activity != null) SendToAndroidPlugin(AP_Utils._NAME_GET_ANDROID_META_DATA);
        else callback(true, new());     // nobody else would answer
    }

    public void AddLocalPush(eLocalPushIDs i, string title, string message, int remainTimeSec)
    {
        string json = JsonRecord.Write(
            new stLocalPushInfo { id = (int)i, title = title, message = message, remainTimeSec = remainTimeSec });
        AndroidLog("AddLocalPush: " + json);
        SendToAndroidPlugin(AP_Utils._NAME_ADD_LOCAL_PUSH, json);
    }

    public void CancelLocalPush(eLocalPushIDs i) => SendToAndroidPlugin(AP_Utils._NAME_CANCEL_LOCAL_PUSH, (int)i);

    public void OnCompleteGetAndroidMetaData(string strData)
    {
        AndroidLog("OnCompleteGetAndroidMetaData");
        if (!Read(strData, out stAndroidMetaData data))
        {
            onMetaData?.Invoke(false, null);
            return;
        }
        AndroidLog($"Package: {data.strPackageName}, version: {data.androidVersion}");
        (PluginManager.BundleID, PluginManager.PhoneNumber) = (data.strPackageName, data.strPhoneNumber);
        (PluginManager.androidVersion, PluginManager.CountryCode) = (data.androidVersion, data.strCountryCode);
        onMetaData?.Invoke(true, data);
    }

    public void OnCompleteGetGCMToken(string strData)
    {
        bool whole = Read(strData, out stGetGCMToken data);
        if (whole && !data.bSuccess) Log.Error($"Plugin Code: {data.nP2U_MsgNo}\nGoogle Code: {data.nGoogle_Code}\nMessage: {data.strMsg}");
        onToken?.Invoke(whole && data.bSuccess, whole ? data : null);
    }

    // A device that gives no id is registered with an empty one.
    public void OnCompleteGetADID(string strData)
    {
        bool whole = Read(strData, out stGetADID data);
        if (whole && !data.bSuccess) Log.Error("OnCompleteGetADID");
        onAdvertisingId?.Invoke(whole, whole && data.bSuccess ? data.strADID : "");
    }

    // 1: off line, 2: by cable or Wi-Fi, 3: by a mobile network.
    public void P2U_NetworkChange_Notice(string type)
    {
        if (int.TryParse(type, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int state))
            Util.OnChangeNetworkState(state);
    }

    // What cannot be read is not shown either: it may hold a token.
    static bool Read<T>(string json, out T data) where T : class
    {
        if (JsonRecord.Read(json, out data)) return true;
        Log.Error($"The device's answer is no {typeof(T).Name}.");
        return false;
    }
}
