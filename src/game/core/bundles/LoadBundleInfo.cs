namespace Game;

// A bundle that the client may load.
public sealed class LoadBundleInfo
{
    public readonly string name;
    public readonly ResourceManager.ResourceCategory category;
    public readonly int version;       // the cache's
    public readonly int size;          // bytes to download
    public readonly int unlockindex;   // the level whose folder holds it

    public readonly string Address, LoadAddress;

    public LoadBundleInfo(string patchUrl, string name, ResourceManager.ResourceCategory category, VersionInfo info)
    {
        (this.name, this.category, size, unlockindex) = (name, category, info.size, info.unlockindex);
        version = unlockindex + 10 * info.version;
        Address = In(unlockindex);
        LoadAddress = In(name == "PlayerCharacter" ? 7 : unlockindex);   // the server keeps those soldiers in a later level's folder

        string In(int level) => $"{patchUrl}Unlock{level}/{category}/{name}{Bundle.Extension}";
    }
}
