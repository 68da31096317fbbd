/*
 * Runs a patch as one sequence of steps, Proc_Patch_Resources: the lists are read, the lobby is
 * uncovered, and then the level is either recorded at once or the player is asked, the bundles are
 * downloaded and a restart is called for. Initialize must have made the screen before a download,
 * and InitializeDownloadManager puts up the cover that Uncover takes away. The new level is
 * recorded only after its download has ended, so a patch that breaks off leaves the old one.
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

    /// <summary>
    /// The template comes with the program, so it needs no loaded bundle.
    /// </summary>
    static SceneObject? Create(string name) =>
        Resources.Get<SceneObject>("Hud", name, ResourceManager.ResourceCategory.BuiltInResources) is var template && template != null
            ? Scene.Create(template) : null;

    public Steps Proc_Patch_Resources(int MaximumUnlockIndex)
    {
        var resources = Resources;
        if (!resources.UseAssetBundle) yield break;
        // This also works out DownloadSize, so it must end before the size is read.
        yield return Wait.For(resources.Initialize(MaximumUnlockIndex));
        Uncover();
        if (resources.DownloadSize < 1)
        {
            Remember(MaximumUnlockIndex);
            yield break;
        }
        screen.Initialize_Download_UI();
        yield return Wait.For(_ViewingDownload(resources.DownloadSize, screen));
        screen.ShowImageTip();
        yield return Wait.For(resources.PatchAssetBundles(screen));
        screen.VideoStop();
        // Empties only the download list and its size; the table of bundles stays.
        resources.ClearDownloadInfo();
        Remember(MaximumUnlockIndex);
        ClientFileManager.Data.completeCheckTerms = false;
        ClientFileManager.SaveClientFile();
        Boxes.Popup_Restart(Text(RestartText));
    }

    static void Remember(int stage)
    {
        // The same key that ContentStage.Installed reads.
        Preferences.Set("ResourceIndex", stage);
        Preferences.Save();
        Data.Save_Resources_Index(stage);
    }

    // Asks first. Who denies quits the game.
    static Steps _ViewingDownload(long size, DownloadUI screen)
    {
        screen.SetTotalSize(size);
        screen.SetNewVersionState();
        while (!screen.bNewVersion) yield return Wait.Frame;
        screen.SetDownloadGage(0);
        screen.SetDownloadState();
    }

    public Intro? GetIntroFromDownUI() => downloadObject == null ? null : downloadObject.Get<Intro>();

    // Ends all loaded bundles.
    public void ResetAssetbundles() => Resources.BundleManager.DestroyAll();
}
