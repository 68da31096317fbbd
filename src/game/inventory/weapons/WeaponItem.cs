namespace Game;

// A weapon in a list: one to put into a slot, or one to choose out of a box.
public sealed class WeaponItem : Component
{
    [Stored] public WeaponView view;
    [Stored] public Button uiBtn;
    [Stored] public SceneObject? objInUse, objDispatch, objSelect, objHave;
    [Stored] public Label? uiHolder;        // who uses it

    public long weaponIsn;
    public string weaponCode = "";
    public int iTempGunstar;
    public bool isActive;       // it has been filled

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();
    public bool IsInUse() => Belongings.IsInSlot(weaponIsn);

    public void SetItem(long isn)
    {
        weaponIsn = isn;
        bool away = Belongings.IsWeaponAway(isn), used = !away && IsInUse();
        Show(QZManager.GetWeaponSpec(isn, 0), away, used);
        uiHolder.Show(used ? Belongings.NameOfHolder(isn) : "");
        view.ShowLock(ItemLock.ByEither(weaponCode));
        if (ItemLock.ByContent(weaponCode) != null) uiBtn.Enabled = false;      // one that only waits for his rank can be compared
    }

    // One that the player need not own.
    public void SetItem(ovItemInfo iteminfo, int gunstar)
    {
        iTempGunstar = gunstar;
        Show(QZManager.GetWeaponSpec(iteminfo.itemcode), false, false);
        objHave.Show(Belongings.OwnsWeapon(weaponCode));
        DeactivateSelect();
    }

    void Show(WeaponSpec weapon, bool away, bool used)
    {
        (isActive, weaponCode) = (true, weapon.itemcode);
        view.Show(weapon);
        objDispatch.Show(away);
        objInUse.Show(used);
        view.LeaveRoomForTag(away || used);
        uiBtn.Enabled = !away && !used;
    }

    public void ActivateSelect() => objSelect.Show(true);
    public void DeactivateSelect() => objSelect.Show(false);

    [Handler]
    public void ChangeWeaponBtnClick()
    {
        if (!isActive) return;
        MainInven.SeletedWeaponIsn = weaponIsn;
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponChange);
    }

    [Handler] public void WeaponSelectBtnClick() => PopWeaponSelect.instance!.CheckWeaponList(weaponCode, iTempGunstar, Object);
}
