namespace Game;

// What the catalogue says of a bundle.
public sealed class VersionInfo
{
    public int version;
    public string category = "";
    public int size;          // bytes to download
    public int unlockindex;   // the level whose folder holds it
}
