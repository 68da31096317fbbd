/*
 * Shows a mercenary's weapon with his view and the buttons for working on it. Both the filled and
 * the empty state go through Show, so that no button is left over from the mercenary before.
 */
namespace Game;

// A mercenary's weapon, beside his own skill.
public sealed class SubWeaponSlotInfo : Component
{
    [Stored] public WeaponView view;
    [Stored] public CharacterView? owner;
    [Stored] public SceneObject? objUpgrade, objEvolution, objPartUp, objChange;

    public WeaponSpec weaponSpec => view.Weapon;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    public void SetSubWeaponSlotInfomation()
    {
        var slot = GetWeaponSlotMaster();
        // The master has no place here; the panel then keeps what it showed.
        if (slot == UserSlotType.Master) return;
        var mercenary = Registry.GetLobbyPlayer(slot);
        Show(mercenary);
        // The points are those of slot A, because the weapon shown is the one in a_isn.
        if (mercenary != null) view.ShowPoints(QZManager.GetUserTotalPoint(slot, EPointType.Weapon, EUIWeaponSlot.SlotA));
    }

    public void SetEmpty() => Show(null);

    void Show(LobbyPlayer? mercenary)
    {
        bool seated = mercenary != null;
        // Has to come first: weaponSpec reads from this view, and the choice between evolution and
        // upgrade below depends on it. At maxLevel evolution is shown, below it the upgrade;
        // without a mercenary, neither.
        view.Show(mercenary == null ? new() : QZManager.GetWeaponSpec(mercenary.EquipData.a_isn, 0));
        if (owner != null) owner.Show(mercenary);
        objEvolution.Show(seated && weaponSpec.maxLevel);
        objUpgrade.Show(seated && !weaponSpec.maxLevel);
        objPartUp.Show(seated);
        objChange.Show(seated);
    }

    [Handler]
    public void WeaponDetailViewBtnClick() =>
        PopWeaponDetailView.OpenOwned(weaponSpec.isn, weaponSpec.itemcode, PopWeaponDetailView.FromSlot);
}
