/*
 * Draws a weapon cell from a specification and sends its press to the action chosen by clickType.
 * There are two ways in: an owned weapon comes with its isn and a click type from the list, a page
 * of the book with only a record, isn 0 and a press that shows details. Both set bIsDictionary
 * before calling Show, which reads it to decide which marks may appear.
 */
namespace Game;

// A weapon in the warehouse, in its book, in a sale or on its way to a dispatch. The list says what a press does.
public sealed class WH_WeaponItem : Component
{
    public const int DoesNothing = 0, ShowsDetail = 1, Ticks = 2, Sells = 3, Dispatches = 4, OpensPicker = 5;       // kinds of click

    [Stored] public WeaponView view;
    [Stored] public SceneObject objInUse, objDispatch, objSelect, objHave;

    public long weaponIsn;
    public string weaponCode = "";
    public bool bCanClick, bIsDictionary;
    public int clickType;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();
    public bool IsInUse() => Util.IsEquip(weaponIsn);
    public bool IsHave() => Belongings.OwnsWeapon(weaponCode);

    public void SetItem(long isn, int clickType)
    {
        (weaponIsn, this.clickType, bIsDictionary) = (isn, clickType, false);
        // Show replaces weaponCode with the code in the specification, so the cell and its later
        // press agree with what is drawn.
        Show(QZManager.GetWeaponSpec(isn, 0));
        if (view.points != null) view.ShowPoints(QZManager.GetWeaponAttPoint(isn, 0));
    }

    // A page of the book.
    public void SetItem(ovItemInfo iteminfo)
    {
        (weaponIsn, clickType, bIsDictionary) = (0, ShowsDetail, true);
        Show(QZManager.GetWeaponSpec(iteminfo.itemcode));
    }

    void Show(WeaponSpec weapon)
    {
        (weaponCode, bCanClick) = (weapon.itemcode, true);
        view.Show(weapon);
        // The first two marks belong to an owned weapon and go by isn; the last belongs to the
        // book and goes by code, as a page there has no isn.
        objDispatch.Show(!bIsDictionary && Belongings.IsWeaponAway(weaponIsn));
        objInUse.Show(!bIsDictionary && IsInUse());
        objHave.Show(bIsDictionary && IsHave());
        // Reads the marks just set, so it has to follow them.
        view.LeaveRoomForTag(objDispatch.Active || objInUse.Active);
        // Refilling a cell clears its tick, so a list that keeps a selection must set the mark
        // again after SetItem.
        ControlSelectMark(false);
    }

    public void ControlSelectMark(bool shown) => objSelect.Show(shown);

    [Handler]
    public void WeaponClick()
    {
        // DoesNothing, like a number outside the list, matches no case and the press is dropped.
        switch (clickType)
        {
            case ShowsDetail: DetailViewBtnClick(); break;
            case Ticks: WeaponSelectBtnClick(); break;
            case Sells: WeaponSaleBtnClick(); break;
            case Dispatches: WeaponSelect_SendTroop(); break;
            case OpensPicker: PopUps.PopUpClick(EPopUpMenu.POP_SelectWeapon); break;
        }
    }

    public void DetailViewBtnClick()
    {
        // False until Show has run, so an unfilled cell opens no details.
        if (!bCanClick) return;
        if (bIsDictionary) PopWeaponDetailView.OpenUnowned(weaponCode);
        else PopWeaponDetailView.OpenOwned(weaponIsn, weaponCode, PopWeaponDetailView.FromList);
    }

    public void WeaponSelectBtnClick()
    {
        if (bCanClick) PopWeaponBatchProcess.instance!.CheckWeaponList(weaponIsn, weaponCode);
    }

    public void WeaponSaleBtnClick() => PopSale.Open(ESaleType.Weapon, weaponIsn);

    public void WeaponSelect_SendTroop()
    {
        if (POP_SendTroopsMain.instance != null) POP_SendTroopsMain.instance.SelectWeapon(weaponIsn);
    }
}
