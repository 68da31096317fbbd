namespace Game;

// A gun.
public partial class Weapon : InventoryActor
{
    [Stored] public string dirName = "", muzzleFlashPrefabName = "";        // the flash: its bundle and template
    [Stored] public IKProfile[] weaponIK = [];                              // where it wants the hands
    public int iProjectileIndex = -1;
    public ovProjectileInfo? projectileInfo;
    public float weightRatio = 1;
    public float snipeFov = 10;
    public readonly RecoilInformation RecoilInfo = new();

    public DamageInfoStruct currentDamageInfo { get; } = new();

    protected override Status CreateStatus() => new WeaponStatus();

    public void SetDamageInfo(DamageInfoStruct? info) => currentDamageInfo.CopyFrom(info);

    // Directions that are off keep what they had.
    public void SetRecoilInfo(RecoilInformation? info)
    {
        if (info == null) return;
        if (info.upRecoil.enable) RecoilInfo.upRecoil = info.upRecoil;
        if (info.sideRecoil.enable) RecoilInfo.sideRecoil = info.sideRecoil;
        if (info.backRecoil.enable) RecoilInfo.backRecoil = info.backRecoil;
        if (info.spreadRecoil.enable) RecoilInfo.spreadRecoil = info.spreadRecoil;
    }
}
