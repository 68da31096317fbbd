namespace Game;

// The screen of a patch: the size with a question first, then a gauge.
public sealed partial class DownloadUI : Component
{
    public bool bNewVersion;      // the player has agreed
    public float DownloadGage;    // 0 to 100

    public void Initialize_Download_UI() { }
    public void SetNewVersionState() { }
    public void SetDownloadState() { }
    public void SetTotalSize(float size) { }
    public void SetDownloadGage(float value) => DownloadGage = value;
    public void ShowImageTip() { }
    public void VideoStop() { }

    [Handler] public void OKBtnClick() => bNewVersion = true;
}
