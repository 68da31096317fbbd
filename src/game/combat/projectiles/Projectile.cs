namespace Game;

// What flies: a rocket, the shell of a launcher, a ball of fire.
public partial class Projectile : WeaponBase
{
    readonly DamageInfoStruct damage = new();

    public DamageInfoStruct currentDamageInfo { get => damage; set => damage.CopyFrom(value); }

    public void SetDamageInfo(DamageInfoStruct? info) => damage.CopyFrom(info);
}
