using System.Numerics;

namespace Game;

// A gun.
[Stored]
public sealed class ovWeaponInfo : ovActorFactoryItemBase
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

    // These belong to the table: copy before changing.
    public WeaponStatus? GetSatus(int Level) => upgradeInfo != null ? upgradeInfo.GetLevelStatus(Level) : Status;
    public DamageInfoStruct? GetDamageinfo(int Level) => upgradeInfo != null ? upgradeInfo.GetDamageInfo(Level) : DamageInfo;

    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var weapon = Place<Weapon>(actorID, ownerID, netID, Level, position, rotation);
        if (weapon == null) return null;
        weapon.SetBaseStatus(GetSatus(Level) ?? Status);
        if (ProjectileInfo != null)
        {
            weapon.iProjectileIndex = iProjectileIndex;
            weapon.projectileInfo = ProjectileInfo;
        }
        weapon.SetDamageInfo(GetDamageinfo(Level) ?? DamageInfo);
        weapon.SetRecoilInfo(RecoilInfo);
        weapon.weightRatio = weightRatio;
        weapon.snipeFov = snipeFov;
        return weapon;
    }

    // For a close look only: it does not fire.
    SceneObject? Exhibit(Vector3 position)
    {
        if (objPrefab == null) return null;
        var backstage = new SceneObject("Backstage") { Active = false };
        var shown = Scene.Create(objPrefab, position, Quaternion.Identity, backstage);
        shown.Get<EventSound>().DestroyNow();       // before it makes sounds, which would stay until the scene ends
        shown.SetParent(null);
        backstage.DestroyNow();
        if (shown.Get<Weapon>() is var weapon && weapon != null) weapon.Enabled = false;
        if (shown.Get<Model>() is var model && model != null) model.Finest = Detail.Close;
        return shown;
    }

    // In the hand of the lobby's figure.
    public void CreateLobbyWeapon(Vector3 position, Quaternion rotation, SceneObject? parent, out SceneObject? obj)
    {
        obj = Exhibit(Vector3.Zero);
        if (obj == null) return;
        var weapon = obj.Get<Weapon>();
        if (weapon != null)
        {
            var lobby = obj.Add<LobbyWeapon>();
            lobby.dirName = weapon.dirName;
            lobby.muzzleFlashPrefabName = weapon.muzzleFlashPrefabName;
            lobby.weaponCom = weapon;
            lobby.InitialLobbyWeapon();
        }
        obj.SetParent(parent);
        obj.LocalPosition = position;
        obj.LocalRotation = rotation;
        obj.LocalScale = Vector3.One;
    }

    // The big model of the inventory, seen from its side whatever rotation is asked for.
    public void CreateLobbyWeaponInven(Vector3 position, Quaternion rotation, SceneObject? parent, out SceneObject? obj)
    {
        obj = Exhibit(position);
        if (obj == null) return;
        obj.LocalScale = new(1.5f);
        obj.SetParent(parent);
        obj.Euler = new(0, -90, 0);
    }
}

[FactoryMenu("Weapon factory", 190000)]
public sealed class ovWeaponInfoFactory() : ovFactory<ovWeaponInfo>("WeaponInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovWeaponLevelDataFactory? linkedUpgradeInfo;
    public ovWeaponPartInfoFactory? linkedPartsInfo;
}
