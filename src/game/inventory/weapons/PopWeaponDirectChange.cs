/*
 * Shows the weapon named by Lobby.iViewWeaponIsn with the two slots it could go into. What decides
 * about a slot is the weapon in the other one, because that one stays beside the new weapon.
 * EnterPopUp draws the open and closed ways by this rule, and PutInto checks it again at the
 * press. The change itself runs through errand, after which the window closes and tells how it
 * went.
 */
namespace Game;

// Puts a weapon out of the warehouse into slot A or B.
public sealed class PopWeaponDirectChange : PopUpPage
{
    const int ChangedText = 151;

    [Stored] public WeaponView SelectWeaponSlot;
    [Stored] public WeaponView[] EquipWeaponSlot = [];      // A, B
    [Stored] public SceneObject[] uiWays = [];              // arrows to them
    [Stored] public SceneObject[] uiReasons = [];           // in place of an arrow
    [Stored] public Panel[] uiInto = [];                    // their buttons

    readonly Errand errand = new();

    public WeaponSpec weaponSelect => SelectWeaponSlot.Weapon;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp()
    {
        SelectWeaponSlot.Show(QZManager.GetWeaponSpec(Lobby.iViewWeaponIsn, 0));
        // Without a master both slots are asked for with isn 0.
        EquipWeaponSlot[0].Show(QZManager.GetWeaponSpec(Belongings.Master?.a_isn ?? 0, 0));
        EquipWeaponSlot[1].Show(QZManager.GetWeaponSpec(Belongings.Master?.b_isn ?? 0, 0));
        // Each slot is tested against its neighbour, as its own weapon is the one that leaves. If
        // the new weapon is of one kind with B's but not with A's, intoA is false and intoB is
        // true: A gets its reason, and B is lit as the only way.
        bool intoA = CanChangeWeaponType(weaponSelect, EquipWeaponSlot[1].Weapon), intoB = CanChangeWeaponType(weaponSelect, EquipWeaponSlot[0].Weapon);
        ShowWay(0, intoA, isOnly: !intoB);
        ShowWay(1, intoB, isOnly: !intoA);
    }

    // A faint button still says more when it is pressed.
    void ShowWay(int slot, bool isOpen, bool isOnly)
    {
        const float Faint = .3f;
        uiWays[slot].Active = isOpen;
        uiReasons[slot].Active = !isOpen;
        uiInto[slot].Alpha = isOpen ? 1 : Faint;
        Light(uiInto[slot].Object, isOpen && isOnly);
    }

    public bool CanChangeWeaponType(WeaponSpec selectSpec, WeaponSpec compareSpec) => !Belongings.AreOfOneKind(selectSpec, compareSpec);

    [Handler] public void ChangeWeaponSlotABtnClick() => PutInto(EUIWeaponSlot.SlotA, beside: EquipWeaponSlot[1].Weapon);
    [Handler] public void ChangeWeaponSlotBBtnClick() => PutInto(EUIWeaponSlot.SlotB, beside: EquipWeaponSlot[0].Weapon);

    void PutInto(EUIWeaponSlot slot, WeaponSpec beside)
    {
        // A second press while the first change is still under way is dropped.
        if (errand.Busy) return;
        if (!CanChangeWeaponType(weaponSelect, beside))
        {
            Refuse(PopWeaponChange.SameKindText);
            return;
        }
        // Put together before the errand starts, while the slot's view still holds the weapon that
        // is to be replaced.
        string change = ChangeOf(EquipWeaponSlot[slot == EUIWeaponSlot.SlotA ? 0 : 1].Weapon, weaponSelect);
        errand.Start(done => Lobby.TakeWeapon(slot, weaponSelect.isn, weaponSelect.itemcode, done), ok =>
        {
            CloseItself();
            Say(ok, change, LobbyUI.NotSavedText);
        });
    }

    // Also which of the two it was.
    public static string ChangeOf(WeaponSpec old, WeaponSpec taken) =>
        old.isn == 0 ? Text(ChangedText) : $"{Text(ChangedText)}\n{old.weaponName} → {taken.weaponName}";
}
