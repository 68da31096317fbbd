namespace Game;

// The one way to the platform that the client runs on.
public sealed partial class PluginManager : Presenter, IInitializer, IDestroyer
{
    public static bool IsCacheCleanAndDownBundles = true;   // a big download first clears the old bundles

    public void Initialize() { }
    public void Destroy() { }
}
