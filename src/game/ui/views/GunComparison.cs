namespace Game;

// The figures of a gun beside those of the one that it would replace: the one of its kind, else the first.
public sealed class GunComparison : Component
{
    const float Aside = -304;       // where a window leaves room for it

    [Stored] public WeaponView carried, offered;

    // At the right of a window, which makes room for it; none without a gun.
    public void Show(WeaponSpec gun, PopUpPage window)
    {
        window.Object.LocalPosition = new(gun.itemcode != "" ? Aside : 0, 0, 0);
        Show(gun);
    }

    // For the same use it kills sooner. What is good for another is his to choose.
    public bool IsBetter => carried.Weapon.weaponInfo is var own && (own == null
        || offered.Weapon.weaponInfo!.Range == own.Range && Force(offered.Weapon) > Force(carried.Weapon));

    // Damage a second.
    static float Force(WeaponSpec gun) => gun.weaponInfo!.GetSatus(gun.Level) is { } status && gun.weaponInfo.GetDamageinfo(gun.Level) is { } damage
        ? damage.fAbsoluteDamage * status.BulletCountPerShot * status.FireRate : 0;

    public void Show(WeaponSpec gun)
    {
        Object.Active = gun.itemcode != "";
        if (!Object.Active) return;
        var second = QZManager.GetWeaponSpec(Belongings.Master?.b_isn ?? 0, 0);
        offered.Show(gun);
        carried.Show(Belongings.AreOfOneKind(gun, second) ? second : QZManager.GetWeaponSpec(Belongings.Master?.a_isn ?? 0, 0));
        StatRow.ShowBetter(carried.uiOption, offered.uiOption);
    }
}
