namespace Game;

// Content comes in stages, as the account gets on. "ResourceIndex" keeps the highest that is on this device.
public sealed partial class LobbyUI
{
    [Stored] public SceneObject DownloadBtn;
    public DownloadManager? downloadmanager;
    RunningTask? patch;

    static bool IsBehind => Preferences.Get("ResourceIndex") < StageOf(Me.UserUnlockIndex);

    // Only these unlock indexes have a stage.
    static int StageOf(int unlockIndex) => unlockIndex switch
    {
        10 => 1,
        15 => 2,
        21 => 3,
        27 => 4,
        32 => 5,
        37 => 6,
        42 => 7,
        45 => 8,
        49 => 9,
        _ => 0,
    };

    public int ChkMaxUnlockIndex() => StageOf(Me.UserUnlockIndex);
    public int ChkWeaponUnlockIndex(int WeaponUnlockIndex) => StageOf(WeaponUnlockIndex);
    public void SetActiveDownLoadBtn() => Show(DownloadBtn, IsBehind);

    [Handler]
    public void Click_DownLoadUnlock()
    {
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
        if (Resources.UseAssetBundle) downloadmanager.InitializeDownloadManager();
        yield return Wait.For(downloadmanager.Proc_Patch_Resources(ChkMaxUnlockIndex()));
        SetActiveDownLoadBtn();
    }
}
