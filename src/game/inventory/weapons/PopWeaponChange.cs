/*
 * Compares the weapon in the current slot, on the left, with the one in
 * MainInven.SeletedWeaponIsn, on the right, and lets the player equip, sell or dismantle the
 * latter. Init reads the selection and sets the buttons; the four toggles only run CompareWeapon
 * again, each changing one side and keeping the other. After a successful change the selection
 * moves to the replaced weapon, so the same Init draws the reverse comparison.
 */
namespace Game;

// The weapon in a slot beside one that could take its place, each as it is or on its top level.
public sealed class PopWeaponChange : PopUpPage
{
    public const int SameKindText = 7076;
    const int TopLevel = 5;

    [Stored] public WeaponView weaponLeft, weaponRight;
    [Stored] public Toggle[] uiLeftToggle = [], uiRightToggle = [];     // as it is; on the top level
    [Stored] public Button uiEquipBtn, uiSellBtn, uiDisassembleBtn;
    [Stored] public Label uiText;                                       // of the last one: what has been raised is not taken apart
    [Stored] public SceneObject objBefore, objAfter;                    // the buttons, and those once the weapon has been put in

    public long weaponIsn;
    public string weaponCode = "";
    bool bLeftMax, bRightMax;
    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    /// <summary>
    /// Gives 0 when the slot's owner is not there.
    /// </summary>
    static long WeaponIn(EUIWeaponSlot slot) => Registry.GetLobbyPlayer(Lobby.GetWeaponSlotMaster())?.GetEquippedWeaponISN(slot) ?? 0;

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp()
    {
        ShowButtons(isDone: false);
        Init();
    }

    void ShowButtons(bool isDone) => (objBefore.Active, objAfter.Active) = (!isDone, isDone);

    public void Init()
    {
        // The selection is read only here, so whoever changes it must call Init again for the
        // window to follow.
        weaponIsn = MainInven.SeletedWeaponIsn;
        weaponCode = Me.GetWeaponItemCodeFromIsn(weaponIsn);
        Util.InitRadioBtnControl(uiLeftToggle, 0, false);
        Util.InitRadioBtnControl(uiRightToggle, 0, false);
        // Matches the toggles just set to their first position, so both sides start as they are
        // now.
        CompareWeapon(false, false);
        // Reads the specification that CompareWeapon has just put on the right, so it cannot come
        // earlier. Level 1 takes the second text, level 2 and above the first.
        uiText.Text = Text(weaponRight.Weapon.Level > 1 ? 23024 : 23025);
        uiDisassembleBtn.Enabled = PopWeaponDisassemble.IsPossible(Me.GetWeaponFromIsn(weaponIsn));
        uiSellBtn.Enabled = Belongings.MaySellAlone(weaponIsn);
    }

    [Handler] public void ChangeLeftToggleCurrent() => CompareWeapon(false, bRightMax);
    [Handler] public void ChangeLeftToggleMax() => CompareWeapon(true, bRightMax);
    [Handler] public void ChangeRightToggleCurrent() => CompareWeapon(bLeftMax, false);
    [Handler] public void ChangeRightToggleMax() => CompareWeapon(bLeftMax, true);

    /// <summary>
    /// Both sides are drawn again even if one toggle changed, because the rows of each are marked
    /// against the other.
    /// </summary>
    void CompareWeapon(bool leftAtTop, bool rightAtTop)
    {
        (bLeftMax, bRightMax) = (leftAtTop, rightAtTop);
        weaponLeft.Show(SpecOf(WeaponIn(Lobby.EWeaponSlot), bLeftMax));
        weaponRight.Show(SpecOf(weaponIsn, bRightMax));
        StatRow.Compare(weaponLeft.uiOption, weaponRight.uiOption);
        // ShowLock draws the lock and also tells whether there is one; a locked weapon can be
        // compared but not equipped. The lock goes by code, so the top level does not change it.
        uiEquipBtn.Enabled = !weaponRight.ShowLock(ItemLock.ByEither(weaponCode));

        static WeaponSpec SpecOf(long isn, bool atTop) =>
            atTop ? QZManager.GetWeaponSpecForExLevel(isn, TopLevel, true) : QZManager.GetWeaponSpec(isn, 0);
    }

    [Handler]
    public void ChangeWeaponBtnClick()
    {
        var owner = Lobby.GetWeaponSlotMaster();
        // The slot that is not being changed: SlotB for SlotA, otherwise SlotA.
        var otherSlot = Lobby.EWeaponSlot == EUIWeaponSlot.SlotA ? EUIWeaponSlot.SlotB : EUIWeaponSlot.SlotA;
        var other = QZManager.GetWeaponSpec(WeaponIn(otherSlot), 0);
        // Noted before the request, because after a change the slot holds the new weapon and the
        // old isn could no longer be read from it.
        long replaced = WeaponIn(Lobby.EWeaponSlot);
        // Only the master is held to two different kinds; for others the second slot does not
        // matter.
        if (owner == UserSlotType.Master && Belongings.AreOfOneKind(weaponRight.Weapon, other)) Refuse(SameKindText);
        else errand.Start(done => Lobby.ChangeWeapon(weaponIsn, weaponCode, owner, done), ok => Changed(ok, replaced));
    }

    // The window then compares the new weapon with the one that it has replaced.
    void Changed(bool ok, long replaced)
    {
        if (ok)
        {
            Lobby.ArmFigure();
            // Must precede Init, which takes its right side from here.
            MainInven.SeletedWeaponIsn = replaced;
            var old = Me.GetWeaponFromIsn(replaced);
            // An empty slot or a weapon that has run out leaves nothing to compare, so the window
            // closes.
            if (old.isn == 0 || old.IsOver()) CloseItself();
            else Init();
            ShowButtons(isDone: true);
        }
        // A failure is told as well, and then the window keeps its comparison and buttons for
        // another try.
        Say(ok, 7138, LobbyUI.NotSavedText);
    }

    [Handler]
    public void ChangeInvenPage(ELobbyPage page, int gateway)
    {
        // Closes only if the move to the other page was accepted.
        if (MainInven.LeaveForEvolution(page, gateway)) CloseItself();
    }

    [Handler]
    public void WeaponDisassembleBtnClick()
    {
        if (!PopWeaponDisassemble.IsRaised(Me.GetWeaponFromIsn(weaponIsn)) && !Util.Check_ImpossibleChangeWeapon(Me, true, [weaponIsn])) return;
        // The page's next sorting returns to the place kept here, so it has to be noted before the
        // next window opens and the list can change.
        if (Lobby.currentLobbyPage is MainWeaponInven page) page.StayWeaponView();
        Lobby.PopupBtnClick(EPopUpMenu.POP_WeaponDisassemble);
    }

    [Handler] public void WeaponSaleBtnClick() => PopSale.Open(ESaleType.Weapon, weaponIsn);
}
