namespace Game;

// The same as AP_Utils, for iOS.
public static class iP_Utils
{
    // How the device's side fared.
    public enum eAP2U_Message
    {
        SUCCESS = 0,
        UNKNOWN_ERROR = 1,
        INTERNAL_ERROR = 2,
        JSON_DESERIALIZE_FAILED = 4,
        THIS_DEVICE_IS_NOT_SUPPORTED = 200,
    }
}
