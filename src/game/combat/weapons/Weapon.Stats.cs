namespace Game;

// The numbers that it fires with, and its ammunition.
public partial class Weapon
{
    const float ShortestSingleShot = 1, ShortestReload = .1f;       // seconds
    const float LightGunRate = 5;                                   // shots a second

    public EWeaponType eType = EWeaponType.None;
    public EShotMode eShotMode;
    public int iAmmunReserv = 250;
    public int iAmmunRound = 25;            // what a magazine holds
    public int iRemainAmmun;
    public int iRemainAmmun_Save;           // kept here while the magazine is endless
    public int iBulletPerShot = 1;
    public float fSpreadAngle = 5;          // degrees
    public float fMaxRange = 100;
    public float fFireInterval = .1f;       // between automatic shots
    public float fCoolTime;                 // between pulls of the trigger
    public float bulletSpeed = 10;
    public VibrationType vibType;
    bool showsRound;                        // the rocket in the player's own tube
    public WeaponPart?[] weaponParts = [];
    public readonly DamageInfoStruct dmgInfo = new();

    public DamageInfoStruct currentDamageInfo => dmgInfo;

    // It does not fire on while the trigger is held: each shot counts, and most go off when it is let go.
    public bool IsOneShot => eType is EWeaponType.Sniper or EWeaponType.Rocket or EWeaponType.Shotgun;

    public void SetDamageInfo(DamageInfoStruct? src) => dmgInfo.CopyFrom(src);

    protected override Status CreateStatus() => new WeaponStatus();

    // What is in the magazine stays.
    protected override void OnStatusChanged()
    {
        if (Status is not WeaponStatus stats) return;
        (eType, eShotMode) = (stats.eType, stats.eShotMode);
        iAmmunReserv = stats.AmmoMax;
        iBulletPerShot = stats.BulletCountPerShot;
        fSpreadAngle = stats.SpreadAngle;
        fMaxRange = stats.MaxRange;
        bulletSpeed = stats.ProjectileSpeed;
        fCoolTime = eShotMode == EShotMode.SingleShot ? MathF.Max(stats.CoolTime, ShortestSingleShot) : stats.CoolTime;
        ApplyMagazineAmmoRate();
        ChangeFireRate(stats.FireRate);
        vibType = eFireType switch
        {
            EFireType.Radiation => VibrationType.AssultGun,
            EFireType.Projectile => VibrationType.Rocket,
            EFireType.InstantHit when eShotMode == EShotMode.SingleShot => VibrationType.SnipeGun,
            EFireType.InstantHit => stats.FireRate > LightGunRate ? VibrationType.AssultGun : VibrationType.HeavyGun,
            _ => vibType,
        };
    }

    // The mode of play enlarges my own magazine only.
    public void ApplyMagazineAmmoRate()
    {
        if (Status is not WeaponStatus stats) return;
        iAmmunRound = stats.AmmoInMagazine + stats.MagazineAdd;
        if (bMyWeapon) iAmmunRound = (int)(GetAmmoIncreaseRate() * iAmmunRound + .5f);
    }

    public float GetAmmoIncreaseRate()
    {
        var mode = Util.GetCurrModeInfo();
        if (mode == null || (int)eType >= mode.ammoIncreaseRate.Length) return 1;
        return mode.ammoIncreaseRate[(int)eType] is > 0 and var rate ? rate : 1;
    }

    // In shots a second.
    public virtual void ChangeFireRate(float rate) => fFireInterval = 1 / MathF.Max(.01f, rate);

    // The seconds that a reload takes.
    public float reloadSpeed
    {
        get
        {
            float seconds = Status?.ReloadSpeed ?? 0;
            if (OwnerActor != null && OwnerActor.Status is { } owner)
                seconds = (seconds + owner.ReloadSpeed) * (1 - owner.ReloadSpeedReduce);
            if (OwnerActor is GameCharacter character)
                foreach (var buff in character.skillManager.RunBuffSkills)
                    if (buff.ReloadSpeedReducePercent > 0) seconds *= 1 - buff.ReloadSpeedReducePercent / 100f;
            return MathF.Max(ShortestReload, seconds);
        }
    }

    public virtual bool CanReload() => iRemainAmmun < iAmmunRound && iAmmunReserv > 0;

    // Always fills the magazine, so the reserve may fall below 0.
    public virtual void Reload()
    {
        iAmmunReserv -= Math.Max(0, iAmmunRound - iRemainAmmun);
        iRemainAmmun = iRemainAmmun_Save = iAmmunRound;
        ShowRound();
    }

    void ShowRound()
    {
        if (showsRound) Armoury.ShowRound(Object, iRemainAmmun > 0);
    }

    public virtual bool IsEnableAutoReload() => !CanFire() && CanReload() && iRemainAmmun < 1;

    // The new parts take the place of the old ones.
    public void SetupWeaponParts(WeaponPart?[]? partArray)
    {
        if (partArray is null or []) return;
        foreach (var part in weaponParts)
            foreach (var ability in part?.partAbilities ?? []) actorAbilities.Remove(ability);
        weaponParts = [.. partArray];
        foreach (var part in weaponParts)
            foreach (var ability in part?.partAbilities ?? [])
                if (!actorAbilities.Contains(ability)) actorAbilities.Add(ability);
        ApplyActorAbilities();
    }
}
