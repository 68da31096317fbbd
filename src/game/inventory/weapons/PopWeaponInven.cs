/*
 * Lists the weapons that can go into the slot chosen in Lobby.EWeaponSlot, and shows that slot's
 * present weapon. EnterPopUp settles the tabs first and then calls UpdatePopUp, which fills both
 * slot and list and can be called again on its own. The owner, master or mercenary, comes from the
 * lobby each time and decides about the lock, the points and what is left out of the list.
 */
namespace Game;

// A slot's weapon above all others that the player has, by their classes. For a mercenary the tabs are locked to his class.
public sealed class PopWeaponInven : PopUpPage
{
    public static PopWeaponInven? instance => Only<PopWeaponInven>.Live;

    [Stored] public WeaponSlotInfo[] weaponSlot = [];       // by EUIWeaponSlot
    [Stored] public Listing list;

    public bool bInvenLockMode;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    protected override void Created()
    {
        Only<PopWeaponInven>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        // The window may have been locked to a class when it was last open, so each opening starts
        // with free tabs.
        foreach (var tab in list.tabs) tab.Enabled = true;
        list.Tab = 0;
        bInvenLockMode = GetWeaponSlotMaster() != UserSlotType.Master;
        if (bInvenLockMode) SetWeaponAllow();
        UpdatePopUp();
    }

    public void UpdatePopUp()
    {
        var owner = GetWeaponSlotMaster();
        foreach (var slot in weaponSlot)
        {
            slot.Object.Active = slot.eWeaponSlot == Lobby.EWeaponSlot;
            if (owner == UserSlotType.Master) slot.SetWeaponSlotInfomation();
            else slot.SetSubWeaponSlotInfomation();
        }
        // Leaves out what has run out and what this owner carries himself. A weapon that someone
        // else carries is not filtered here.
        var weapons = Me.WeaponInvenData.FindAll(weapon => !weapon.IsOver() && !Belongings.Carries(owner, weapon.isn));
        list.Show(weapons, (WeaponItem cell, WeaponInven weapon) => cell.SetItem(weapon.isn), Belongings.ClassTab);
    }

    /// <summary>
    /// Comes before the list is filled, so that it opens on the mercenary's class. One who may use
    /// ALL gets the lock lifted again.
    /// </summary>
    void SetWeaponAllow()
    {
        var mercenary = CharacterView.RecordOf(Registry.GetLobbyPlayer(GetWeaponSlotMaster()));
        if (mercenary == null) return;
        if (mercenary.weaponAllow == WeaponEnumType.ALL) bInvenLockMode = false;
        else if (mercenary.weaponAllow <= WeaponEnumType.AK)
            Util.InitRadioBtnControl(list.tabs, UIUtil.GetWeaponType($"{mercenary.weaponAllow}"), true);
    }

    [Handler]
    public void WeaponTabClick()
    {
        if (bInvenLockMode) Refuse(152);
    }

    // Closes after the items were fetched anew.
    public Steps Closing() => Data.ReloadItems(_ => ClosePopUp());
}
