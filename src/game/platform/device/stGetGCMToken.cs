namespace Game;

// The device's answer to the question for its push token.
public sealed class stGetGCMToken
{
    public bool bSuccess;
    public int nP2U_MsgNo = -1;
    public int nGoogle_Code = -1;
    public string strMsg = "";
    public string strGcmToken = "";
}
