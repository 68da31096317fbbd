namespace Game;

// The device's answer to the question for its advertising id.
public sealed class stGetADID
{
    public bool bSuccess;
    public string strADID = "";
}
