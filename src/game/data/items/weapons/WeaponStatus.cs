namespace Game;

// The block of a weapon. Another block's weapon part counts only when it is a weapon's as well.
[Stored]
public class WeaponStatus : Status
{
    public EWeaponType eType = EWeaponType.None;
    public EShotMode eShotMode;
    public int BulletCountPerShot;
    public float SpreadAngle;
    public float ProjectileSpeed;
    public int AmmoMax;             // outside the magazine
    public int AmmoInMagazine;
    public float MaxRange;
    public float CoolTime;

    public override void CopyFrom(Status src)
    {
        base.CopyFrom(src);
        if (src.GetType() != GetType()) return;
        var weapon = (WeaponStatus)src;
        eType = weapon.eType;
        eShotMode = weapon.eShotMode;
        BulletCountPerShot = weapon.BulletCountPerShot;
        SpreadAngle = weapon.SpreadAngle;
        ProjectileSpeed = weapon.ProjectileSpeed;
        AmmoMax = weapon.AmmoMax;
        AmmoInMagazine = weapon.AmmoInMagazine;
        MaxRange = weapon.MaxRange;
        CoolTime = weapon.CoolTime;
    }

    public override void Clear()
    {
        base.Clear();
        eType = EWeaponType.None;
        eShotMode = EShotMode.FullAuto;
        BulletCountPerShot = AmmoMax = AmmoInMagazine = 0;
        SpreadAngle = ProjectileSpeed = MaxRange = CoolTime = 0;
    }

    // Kind, shot mode, spread and speed are those of the first block alone.
    public override void Accumulate(Status? arg)
    {
        base.Accumulate(arg);
        if (arg == null || arg.GetType() != GetType()) return;
        var weapon = (WeaponStatus)arg;
        BulletCountPerShot += weapon.BulletCountPerShot;
        AmmoMax += weapon.AmmoMax;
        AmmoInMagazine += weapon.AmmoInMagazine;
        MaxRange += weapon.MaxRange;
        CoolTime += weapon.CoolTime;
    }
}
