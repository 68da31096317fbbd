/*
 * Guides the player through a patch, driven by the coroutine Patch, which takes size and download
 * from a ResourceManager. It shows the question and waits frame by frame until OKBtnClick sets
 * bNewVersion, then swaps to the gauge, lets the pictures turn alongside and hands itself to the
 * download as its gauge. When the download is done, it stops the film and clears the download
 * info.
 */
namespace Game;

// The screen of a patch: a question with the size first, then a gauge with pictures that take turns.
public sealed partial class DownloadUI : Component, IDownloadGauge
{
    const float SHOW_TIP_DELAY = 10;      // seconds between two pictures
    const float Megabyte = 1024 * 1024;

    [Stored] public Sprite uiDownGage;
    [Stored] public Label uiPercent, uiTip, uiTotalMB;
    [Stored] public List<SceneObject> uiImage = [];      // shown one at a time
    [Stored] public SceneObject objConfirm, objGage;
    [Stored] public Picture uiVideo;
    [Stored] public Movie video;

    public bool bNewVersion;      // the player has agreed
    public float DownloadGage;    // 0 to 100
    /// <summary>
    /// The picture to show next, not the one on screen.
    /// </summary>
    int imageIndex;

    protected override void Created()
    {
        uiPercent.Text = "0 %";
        Show(false, false);
        video.Film = "QZIV";
    }

    public void Initialize_Download_UI()
    {
        objConfirm.Active = true;
        Ad_Banner.HideShown();
    }

    public void SetNewVersionState() => Show(true, false);
    public void SetDownloadState() => Show(false, true);

    void Show(bool question, bool gauge)
    {
        objConfirm.Active = question;
        objGage.Active = gauge;
    }

    public bool IsShowDownloadingUI() => objConfirm.Active || objGage.Active;

    // In bytes.
    public void SetTotalSize(float size) =>
        uiTotalMB.Text = size >= Megabyte ? ((long)(size / Megabyte)).Written() + " MB" : Math.Min(1023, Math.Ceiling(size / 1024)) + " KB";

    /// <summary>
    /// Takes percent: 37.5 fills the sprite to .375.
    /// </summary>
    public void SetDownloadGage(float value)
    {
        DownloadGage = value;
        uiPercent.Text = value.Written("F2") + " %";
        uiDownGage.FillAmount = value * .01f;
        Ad_Banner.HideShown();
    }

    // The whole patch of what the resources still lack. It asks first: who denies quits the game.
    public Steps Patch(ResourceManager resources)
    {
        Initialize_Download_UI();
        // Megabytes are cut to whole ones, kilobytes rounded up: 1,572,864 bytes give 1 MB, while
        // 1,048,000 bytes would round to 1024 KB and are held at 1023.
        SetTotalSize(resources.DownloadSize);
        SetNewVersionState();
        while (!bNewVersion) yield return Wait.Frame;
        // Set before the gauge appears, so that it opens empty.
        SetDownloadGage(0);
        SetDownloadState();
        ShowImageTip();
        yield return Wait.For(resources.PatchAssetBundles(this));
        VideoStop();
        resources.ClearDownloadInfo();
    }

    [Handler] public void OKBtnClick() => bNewVersion = true;

    /// <summary>
    /// With the flag still false, Patch goes on waiting while the game quits.
    /// </summary>
    [Handler]
    public void DenyBtnClcik()
    {
        bNewVersion = false;
        App.Quit();
    }

    public void ShowImageTip() => Run(TurnPictures());

    Steps TurnPictures()
    {
        while (true)
        {
            for (int i = 0; i < uiImage.Count; i++) uiImage[i].Active = i == imageIndex;
            // Three pictures come as 0, 1, 2, 0; an empty list keeps the index at 0.
            if (++imageIndex >= uiImage.Count) imageIndex = 0;
            uiTip.Text = "";
            yield return Wait.Seconds(SHOW_TIP_DELAY);
        }
    }

    public Steps PlayVideo()
    {
        video.Prepare();
        // Waits only once: the film starts afterwards, prepared or not.
        if (!video.Prepared) yield return Wait.Seconds(1);
        uiVideo.Texture = video.Output;
        video.Play();
        uiVideo.Object.Active = true;
    }

    public void VideoStop()
    {
        if (video.Playing) video.Stop();
        uiVideo.Object.Active = false;
    }

    public void Cancel() => Object.Active = false;
}
