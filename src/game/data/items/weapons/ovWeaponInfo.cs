namespace Game;

// A gun.
[Stored]
public sealed partial class ovWeaponInfo : ovActorFactoryItemBase
{
    public string WeaponName = "";
    [Refer(typeof(ovItemInfo))] public string ItemCode = "";
    public EExpType eExpType = EExpType.None;
    [Refer(typeof(ovProjectileInfo))] public int iProjectileIndex = -1;
    public int iMaxCartridgeSlot;
    [RunTime] public ovProjectileInfo? ProjectileInfo;
    public float weightRatio = 1;
    public float snipeFov = 10;
    [Refer(typeof(ovGunRecordInfo))] public int gunRecordIndex;
    public RecoilInformation RecoilInfo = new();
    public DamageInfoStruct DamageInfo = new();             // without a table of levels
    public WeaponStatus Status = new();
    public GunSkillInfo gunSkillInfo = new();
    public int MaxLevel = 1;
    public ovWeaponLevelData? upgradeInfo;
    public ovWeaponPartInfo?[] partsInfo = new ovWeaponPartInfo?[5];    // muzzle, barrel, scope, bullet, magazine

    protected override ResourceManager.ResourceCategory Category => ResourceManager.ResourceCategory.Weapons;

    protected override void Created()
    {
        base.Created();
        if (WeaponName == "") WeaponName = strRepresentName;
    }

    public override void CollectBundleInfos(HashSet<string> bundles)
    {
        base.CollectBundleInfos(bundles);
        FindProjectile();
        if (ProjectileInfo != null) ProjectileInfo.CollectBundleInfos(bundles);
    }

    public override void OnLoad()
    {
        base.OnLoad();
        FindProjectile();
        if (ProjectileInfo != null) ProjectileInfo.OnLoad();
    }

    // A weapon with a table of levels begins as its first one.
    public override void SecureInit()
    {
        if (upgradeInfo == null) return;
        Status = upgradeInfo.GetLevelStatus(1) ?? Status;
        DamageInfo = upgradeInfo.GetDamageInfo(1) ?? DamageInfo;
    }

    void FindProjectile()
    {
        if (iProjectileIndex != -1) ProjectileInfo = GameFactory.Find<ovProjectileInfo>(iProjectileIndex);
    }

    // How far off it is at its best: what scatters is for whoever is close.
    public GunRange Range
    {
        get
        {
            const float FarthestScatter = 80, Scatters = 2, WithinReach = 30;      // metres, degrees, metres
            return Status.eType == EWeaponType.Sniper ? GunRange.Far
                : Status.MaxRange < WithinReach || Status.SpreadAngle > Scatters && Status.MaxRange <= FarthestScatter ? GunRange.Close
                : GunRange.Middle;
        }
    }

    // These belong to the table: copy before changing.
    public WeaponStatus? GetSatus(int Level) => upgradeInfo != null ? upgradeInfo.GetLevelStatus(Level) : Status;
    public DamageInfoStruct? GetDamageinfo(int Level) => upgradeInfo != null ? upgradeInfo.GetDamageInfo(Level) : DamageInfo;
}

public enum GunRange { Close, Middle, Far }

[FactoryMenu("Weapon factory", 190000)]
public sealed class ovWeaponInfoFactory() : ovFactory<ovWeaponInfo>("WeaponInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovWeaponLevelDataFactory? linkedUpgradeInfo;
    public ovWeaponPartInfoFactory? linkedPartsInfo;
}
