namespace Game;

// What the client and the device's side of the program call each other's methods.
public static class AP_Utils
{
    public const string _NAME_ANDROID_LOG = "AndroidLog";
    public const string _NAME_GET_ANDROID_META_DATA = "GetAndroidMetaData";
    public const string _NAME_ADD_LOCAL_PUSH = "AddLocalPush";
    public const string _NAME_CANCEL_LOCAL_PUSH = "CancelLocalPush";
    public const string _NAME_SET_GCM_DENY = "SetGcmDeny";

    // How the device's side fared.
    public enum eMessage
    {
        SUCCESS = 0,
        UNKNOWN_ERROR = 1,
        INTERNAL_ERROR = 2,
        JSON_DESERIALIZE_FAILED = 4,
        CANT_USE_GOOGLE_PLAY_SERVICE = 5,
        THIS_DEVICE_IS_NOT_SUPPORTED = 200,
    }
}
