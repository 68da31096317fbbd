namespace Game;

// The figures of a gun beside those of the one that it would replace: the one of its kind, else the first.
public sealed class GunComparison : Component
{
    [Stored] public WeaponView carried, offered;

    public void Show(WeaponSpec gun)
    {
        var second = QZManager.GetWeaponSpec(Belongings.Master?.b_isn ?? 0, 0);
        offered.Show(gun);
        carried.Show(Belongings.AreOfOneKind(gun, second) ? second : QZManager.GetWeaponSpec(Belongings.Master?.a_isn ?? 0, 0));
        StatRow.Compare(carried.uiOption, offered.uiOption);
    }
}
