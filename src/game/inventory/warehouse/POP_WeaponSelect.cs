namespace Game;

// Picks the weapon that goes on a dispatch. Its kind of pop-up is POP_SelectWeapon; the one of its own name is PopWeaponSelect's.
public sealed class POP_WeaponSelect : PopUpPage
{
    [Stored] public Listing objWeaponInvenScrollView;
    [Stored] public Toggle uiLevelOrderToggle;      // on: the most experienced first

    [Stored] public MissingGuns missing;
    [Stored] public Snug snug;

    List<WeaponInven> weapons = [];

    protected override void Created() => objWeaponInvenScrollView.Filled = missing.Show;

    public override void EnterPopUp()
    {
        (uiLevelOrderToggle.Value, objWeaponInvenScrollView.Tab) = (true, 0);
        SetWeaponInventory();
    }

    void SetWeaponInventory()
    {
        weapons = Me.WeaponInvenData.FindAll(weapon => weapon.ClassTab() != 0
            && !Util.IsExpiryItem(weapon.itemcode) && !Util.IsEquip(weapon.isn) && !Belongings.IsWeaponAway(weapon.isn));
        snug.Fit(weapons.Count);
        SortItems();
    }

    [Handler] public void ToggleWeaponInven() => SortItems();
    [Handler] public void ToggleWeaponLevel() => SortItems();

    public void SetWeaponInvenItems(int tab)
    {
        objWeaponInvenScrollView.Tab = tab;
        SortItems();
    }

    [Handler]
    public void SortItems()
    {
        objWeaponInvenScrollView.Show(WeaponOrder.ByLevel(weapons, uiLevelOrderToggle.Value ? -1 : 1),
            (WH_WeaponItem cell, WeaponInven weapon) => cell.SetItem(weapon.isn, WH_WeaponItem.Dispatches), Belongings.ClassTab);
        objWeaponInvenScrollView.ReturnToPlace();
    }

    // The next sorting comes back to where the list stands now.
    [Handler] public void StayWeaponView() => objWeaponInvenScrollView.KeepPlace();
}
