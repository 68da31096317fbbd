namespace Game;

// Each is called once for a request, on the main thread. The message is for the player; empty when all went well.
public delegate void Delegate_PlatformLogin(eLoginType platformType, bool isSuccess, string message);
public delegate void Delegate_PlatformInitialize(eLoginType platformType, bool isSuccess, string message);
public delegate void Delegate_SDK_Initializer(bool isSuccess, string message);
public delegate void Delegate_GetAndroidMetaData(bool bSuccess, stAndroidMetaData? data);
public delegate void Delegate_GetGCMToken(bool bSuccess, stGetGCMToken? tokenInfo);
public delegate void Delegate_GetADID(bool bSuccess, string adid);
