/*
 * Offers resource work as steps: LoadSceneBundle ends at once, CleanupUnused waits a frame.
 */
namespace Game;

public sealed partial class ResourceManager : Presenter, IDestroyer
{
    [Stored] public bool UseAssetBundle = true;

    public Steps LoadSceneBundle(string sceneName) { yield break; }
    public Steps CleanupUnused() { yield return Wait.Frame; }
    public void Destroy() { }
}
