/*
 * Compares the installed content stage with the one that the account's unlock index gives, shows
 * the download button while the device is behind, and runs the patch on a click.
 */
namespace Game;

// The way to content that the account has reached and this device lacks.
public sealed partial class LobbyUI
{
    [Stored] public SceneObject DownloadBtn;
    public DownloadManager? downloadmanager;
    RunningTask? patch;

    bool IsBehind => ContentStage.Installed < ChkMaxUnlockIndex();

    public int ChkMaxUnlockIndex() => ContentStage.Of(Me.UserUnlockIndex);
    public int ChkWeaponUnlockIndex(int WeaponUnlockIndex) => ContentStage.Of(WeaponUnlockIndex);
    public void SetActiveDownLoadBtn() => Show(DownloadBtn, IsBehind);

    [Handler]
    public void Click_DownLoadUnlock()
    {
        // A click during a running patch is dropped, so it cannot start a second one.
        if (patch is { Ended: false }) return;
        if (IsBehind) patch = Run(ProcessDownload());
        else Boxes.Popup_Messagebox(Text(22102));
    }

    public Steps ProcessDownload()
    {
        PopUps.PopUpClose();
        downloadmanager = Object.Get<DownloadManager>();
        if (downloadmanager == null)
        {
            downloadmanager = Object.Add<DownloadManager>();
            downloadmanager.Initialize();
        }
        // The cover has to lie before the patch starts, because Proc_Patch_Resources takes it
        // away.
        if (Resources.UseAssetBundle) downloadmanager.InitializeDownloadManager();
        yield return Wait.For(downloadmanager.Proc_Patch_Resources(ChkMaxUnlockIndex()));
        // Once the patch has recorded the reached stage, IsBehind is false and the button hides.
        SetActiveDownLoadBtn();
    }
}
