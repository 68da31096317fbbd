namespace Game;

// The weapon in one of the two slots, with its points.
public sealed class WeaponSlotInfo : Component
{
    [Stored] public EUIWeaponSlot eWeaponSlot = EUIWeaponSlot.None;
    [Stored] public WeaponView view;
    [Stored] SceneObject? strengths;                // in place of the buttons
    [Stored] public SceneObject? objEvolution;      // it has the highest level of its stars

    public WeaponSpec weaponSpec => view.Weapon;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    public void SetWeaponSlotInfomation() => Show(UserSlotType.Master);
    public void SetSubWeaponSlotInfomation() => Show(GetWeaponSlotMaster());

    // A friend's weapon has no points: they go by parts that only the player's own account tells.
    void Show(UserSlotType pointsOf)
    {
        view.Show(QZManager.GetWeaponSpec(Belongings.ShownMaster?.GetEquippedWeaponISN(eWeaponSlot) ?? 0, 0));
        if (!Lobby.isFriendPage) view.ShowPoints(QZManager.GetUserTotalPoint(pointsOf, EPointType.Weapon, eWeaponSlot));
    }

    // Where no buttons stand below it, the picture takes their room, and beside it stands what the weapon can do.
    public void FillPanel(bool isAlone)
    {
        const float Low = 116, High = 162, Middle = 6;
        if (view.ground is not Sprite field || field == null) return;
        field.Height = isAlone ? High : Low;
        strengths.Show(isAlone && weaponSpec.itemcode != "");
        view.ShowStrengths(weaponSpec);
        field.Object.LocalPosition = field.Object.LocalPosition with { Y = Middle - (field.Height - Low) / 2 };
    }

    [Handler]
    public void WeaponDetailViewBtnClick() =>
        PopWeaponDetailView.OpenOwned(weaponSpec.isn, weaponSpec.itemcode, PopWeaponDetailView.FromSlot);
}

public static class WeaponSlot
{
    public const int MaxNumber = 11;
}
