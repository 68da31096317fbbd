/*
 * Patches the resources up to a given unlock stage. Initialize makes the download screen that
 * Proc_Patch_Resources later waits on, so it must come first; InitializeDownloadManager lays the
 * cover that the patch takes away once the resources are initialized. The stage is recorded
 * whether or not anything had to be fetched, but only a real download ends with the restart popup.
 */
namespace Game;

// The patch that a player starts from the lobby when the account has reached a higher unlock level.
public sealed class DownloadManager : Component
{
    const int WaitText = 10045, RestartText = 20401;

    SceneObject? downloadObject, background;
    DownloadUI screen;

    // Makes the download screen.
    public void Initialize()
    {
        downloadObject = Create("DownloadUI");
        if (downloadObject != null) screen = downloadObject.Get<DownloadUI>()!;
    }

    // Covers the lobby while the lists are read.
    public void InitializeDownloadManager()
    {
        background = Create("QZ_Background");
        Boxes.Start_LoadWaitUI(WaitText, "", false);
    }

    void Uncover()
    {
        background.Destroy();
        Boxes.End_LoadWaitUI();
    }

    static SceneObject? Create(string name) =>
        Resources.Get<SceneObject>("Hud", name, ResourceManager.ResourceCategory.BuiltInResources) is var template && template != null
            ? Scene.Create(template) : null;

    public Steps Proc_Patch_Resources(int MaximumUnlockIndex)
    {
        var resources = Resources;
        // Without bundles nothing is uncovered or recorded here; the lobby lays the cover only
        // when UseAssetBundle is true, so none is left behind.
        if (!resources.UseAssetBundle) yield break;
        yield return Wait.For(resources.Initialize(MaximumUnlockIndex));
        Uncover();
        // A size of 0 leaves nothing to fetch: the stage counts as installed and the player goes
        // on without a restart.
        if (resources.DownloadSize < 1)
        {
            Remember(MaximumUnlockIndex);
            yield break;
        }
        yield return Wait.For(screen.Patch(resources));
        Remember(MaximumUnlockIndex);
        ClientFileManager.Data.completeCheckTerms = false;
        ClientFileManager.SaveClientFile();
        Boxes.Popup_Restart(Text(RestartText));
    }

    static void Remember(int stage)
    {
        ContentStage.Installed = stage;
        Data.Save_Resources_Index(stage);
    }

    public Intro? GetIntroFromDownUI() => downloadObject == null ? null : downloadObject.Get<Intro>();

    // Ends all loaded bundles.
    public void ResetAssetbundles() => Resources.BundleManager.DestroyAll();
}
