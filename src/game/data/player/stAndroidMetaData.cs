namespace Game;

// What the device tells of itself; read from JSON by these names.
public sealed class stAndroidMetaData
{
    public string strPackageName = "";
    public string strPhoneNumber = "";
    public int androidVersion;
    public string strCountryCode = "";
}
