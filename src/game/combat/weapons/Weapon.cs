using System.Numerics;

namespace Game;

// A gun. Its owner aims it, starts and stops its fire, and reloads it.
[Order(Order.Actors, Order.Posed)]
public partial class Weapon : InventoryActor
{
    public enum EFireType { InstantHit = 0, Projectile = 1, Radiation = 2, Slash = 3, Circle = 4 }

    public const string MuzzleName = "bullet Spawn Pos";

    [Stored] public EWeaponSlot eWeaponSlot = EWeaponSlot.Primary;
    [Stored] public EFireType eFireType;
    [Stored] public string strBoneName_OnArm = "", strBoneName_OnArmFlip = "", strBoneName_OnSheath = "";
    [Stored] public string strShotAnimFlag = "Shot";        // the owner's animator is told this of each shot
    [Stored] public IKProfile[] weaponIK = [];              // where it wants the hands
    [Stored] public bool bHideNotUse;
    public float weightRatio = 1;                           // slows its owner while it is in his hand
    public float snipeFov = 10;
    public bool bMyWeapon;                                  // of this client's own player
    public bool isAIcharWeapon;                             // of a bot in a match between players
    public GameCharacter? ownerChar;
    public SceneObject trFireStart;                         // the muzzle
    public bool bHide;

    Renderer[] cachedRenderers = [];
    Shader? backupShader;

    public override void AwakeActor()
    {
        var muzzle = Object.Find(MuzzleName);
        trFireStart = muzzle != null ? muzzle : Object;
        cachedRenderers = [.. Object.AllInChildren<Renderer>()];
        cartridgeCtrl = Object.Get<CartridgeControl>();
        if (cachedRenderers is [var first, ..] && first.SharedMaterial != null) backupShader = first.SharedMaterial.Shader;
    }

    public override void StartActor()
    {
        base.StartActor();
        if (OwnerActor == null) return;         // only to be looked at
        ownerChar = OwnerActor as GameCharacter;
        if (ownerChar != null && ownerChar.GamePlayerStatus == ePlayerStatus.Mine)
        {
            (bMyWeapon, showsRound) = (true, Armoury.ShowsRound(Object));
            if (ownerChar.currentWeapon == this) Armoury.ShowOwn(Object);       // he took it before he was known as the player
        }
        isAIcharWeapon = Util.IsMultiPlay() && OwnerActor.IsAIPlayerActor();
        ApplyMagazineAmmoRate();
        iRemainAmmun = iAmmunRound;
        OptionCheck();
        _LoadProjectile();
        Run(_LoadEffectBundles());
    }

    [Handler]
    public void Equip(EEquipState eState)
    {
        if (eState == EEquipState.Use) Arm();
        else Sheath();
    }

    public void Arm()
    {
        if (OwnerActor == null) return;
        if (bHideNotUse) ShowRenderers(true);
        if (OwnerActor is not GameCharacter owner) return;
        ownerChar = owner;
        AttachTo(owner.Object, owner.HoldsInLeftHand ? strBoneName_OnArmFlip : strBoneName_OnArm);
        Object.LocalScale = Vector3.One;        // it was smaller on his back
        Armoury.Take(Object);
        if (eWeaponSlot == EWeaponSlot.Primary) owner.SetCurrentWeapon(this);
        owner.SetWeapon(eWeaponSlot, this);
        owner.ChangeMoveSpeedWeaponValue(weightRatio);
        if (bMyWeapon || owner.IsMyPlayerActor()) SetScope();
    }

    void SetScope()
    {
        if (Battle != null && Battle.currentGameCamera != null) Battle.currentGameCamera.SetSnipeFOV(snipeFov);
    }

    public void Sheath()
    {
        if (OwnerActor == null) return;
        AttachTo(OwnerActor.Object, strBoneName_OnSheath);
        Object.LocalScale = Vector3.One;
        if (OwnerActor.Object.Get<Soldier>() is var soldier && soldier != null) soldier.HasSecondWeapon = true;
        if (Armoury.Of(Object) is { } kind) Object.LocalPosition = kind.Slung;
        Armoury.Sling(Object, OwnerActor.IsMyPlayerActor());
        if (bHideNotUse || !OptionCheck()) ShowRenderers(true);
    }

    public void SetHide(bool flag)
    {
        ShowRenderers(!flag);
        bHide = flag;
    }

    void ShowRenderers(bool show)
    {
        foreach (var renderer in cachedRenderers) renderer.Visible = show;
    }

    // So that it is cloaked with its owner.
    public void SetShader(Shader? newShader)
    {
        if (backupShader == null) return;
        var material = cachedRenderers[0].Material;
        if (material != null) material.Shader = newShader;
    }

    // How much is left of it while it is cloaked.
    public void SetOpacity(float seen)
    {
        if (backupShader != null && cachedRenderers[0].Material is var material && material != null) material.SetFloat("_TransVal", seen);
    }

    public void ResetShader() => SetShader(backupShader);

    public void OnSnipeScopeSound()
    {
        if (bMyWeapon) Play2DSoundQZ(SoundTag.ScopeZoom);
    }
}
