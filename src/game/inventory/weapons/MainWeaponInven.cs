/*
 * Runs the lobby page for the weapon slot in Lobby.EWeaponSlot, with iGateWay choosing between the
 * replacement list, the level-up and the evolution. Entering, updating and switching tabs all pass
 * through InitPage, which takes over the slot, shows its weapon and asks for the model. For the
 * list, SetWeaponInventory then collects the candidates and SortItems lays them out; a change of
 * order or tab only sorts the collected ones again. ClosePage takes the model away and gives the
 * stage back to the soldier.
 */
namespace Game;

// One weapon slot: its weapon turning in the soldier's place, and beside it the weapons that could replace it, or its level-up.
public sealed partial class MainWeaponInven : LobbyPage
{
    public const int List = 0, LevelUp = 1, Evolution = 3;      // gateways

    public static MainWeaponInven? instance => Only<MainWeaponInven>.Live;

    [Stored] public SceneObject objTutorial_levelup, objTutorial_CharacterChange;
    [Stored] public WeaponView view;
    [Stored] public Toggle[] uiSlotToggle = [], uiCategoryToggle = [];
    [Stored] public Sprite[] uiSlotGuns = [];                   // what he carries in each
    [Stored] public SceneObject[] objWeaponCategory = [];       // by gateway
    [Stored] public Listing objWeaponInvenScrollView;
    [Stored] public Toggle uiLevelOrderToggle;                  // on: the most experienced first
    [Stored] public WeaponLevelUpTab WeaponLevelUp;
    [Stored] public SceneObject objLevelTab_New;
    [Stored] public SceneObject objToShop;                      // the way to more weapons, and why he needs it
    [Stored] public MissingGuns missing;

    public EUIWeaponSlot eCurrentWeaponSlot;
    public int iGateWay;
    List<WeaponInven> weapons = [];

    /// <summary>
    /// The sign of the order handed to WeaponOrder: -1 puts the most experienced first, 1 puts them
    /// last.
    /// </summary>
    int WeaponLevelOrderType => uiLevelOrderToggle.Value ? -1 : 1;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    protected override void Created()
    {
        Only<MainWeaponInven>.Offer(this);
        // The list calls this once it is filled, so the missing weapons take the places left after
        // the owned ones.
        objWeaponInvenScrollView.Filled = missing.Show;
        pageOpen = true;
    }

    public override void EnterPage() => EnterPage(List);

    public override void EnterPage(int gateWay)
    {
        base.EnterPage(gateWay);
        // InitPage copies this slot into eCurrentWeaponSlot, so None has to be replaced before it
        // runs.
        if (Lobby.EWeaponSlot == EUIWeaponSlot.None) Lobby.EWeaponSlot = EUIWeaponSlot.SlotA;
        iGateWay = gateWay;
        SetWeaponCategory(gateWay);
        InitPage();
        if (gateWay == LevelUp) WeaponLevelUp.Init();
        // Only the list needs what follows. Entering resets its order and tab, whereas UpdatePage
        // leaves both as the player set them.
        if (gateWay != List) return;
        (uiLevelOrderToggle.Value, objWeaponInvenScrollView.Tab) = (true, 0);
        SetWeaponInventory();
    }

    public override void UpdatePage()
    {
        InitPage();
        if (iGateWay == LevelUp) WeaponLevelUp.UpdateInfo();
        else if (iGateWay == List) SetWeaponInventory();
    }

    public override void ClosePage()
    {
        // Removing the model also raises its request number, so a model still loading gives up
        // instead of appearing after the page has closed.
        RemoveModel();
        Set3DWeaponOthers(false);
        base.ClosePage();
    }

    // The page's own tabs: another slot or another category, without leaving it.
    [Handler] public void Click_Slot(EUIWeaponSlot slot) => Switch(slot, iGateWay);
    [Handler] public void Click_Category(int gateWay) => Switch(eCurrentWeaponSlot, gateWay);

    void Switch(EUIWeaponSlot slot, int gateWay)
    {
        // If the move is refused, slot and gateway stay as they were, and entering the page again
        // puts the pressed toggle back.
        if (MainInven.MayEnter(slot, pageName, gateWay)) (Lobby.EWeaponSlot, iGateWay) = (slot, gateWay);
        EnterPage(iGateWay);
    }

    void SetWeaponCategory(int gate)
    {
        objWeaponCategory.ShowOnly(gate);
        Util.InitRadioBtnControl(uiCategoryToggle, gate, false);
        // Each hint shows only on its own gateway, and only until its tutorial has been seen.
        objTutorial_levelup.Active = gate == LevelUp && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.WeaponLevelUp);
        objTutorial_CharacterChange.Active = gate == List && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.WeaponChange);
    }

    void InitPage()
    {
        WeaponLevelUp.FxReset();
        var owner = GetWeaponSlotMaster();
        eCurrentWeaponSlot = Lobby.EWeaponSlot;
        // Anyone but the master is shown with SlotA alone, whichever slot the lobby has chosen.
        var slot = owner == UserSlotType.Master ? eCurrentWeaponSlot : EUIWeaponSlot.SlotA;
        Util.InitRadioBtnControl(uiSlotToggle, (int)slot, false);
        ShowSlots(Registry.GetLobbyPlayer(owner)?.EquipData);
        // Without a player the isn is 0, and the view shows what GetWeaponSpec gives for that.
        view.Show(QZManager.GetWeaponSpec(Registry.GetLobbyPlayer(owner)?.GetEquippedWeaponISN(slot) ?? 0, 0));
        ShowModel(QZManager.GetFactoryIndexFromItemCode(view.Weapon.itemcode));
        // The stage is dressed by the grade colour and the first two characters of the item code;
        // without a record it keeps its former look.
        if (GameFactory.FindItem(view.Weapon.itemcode) is var item && item != null) Dress(item.itemgradecolor, item.itemcode[..2]);
        objLevelTab_New.Active = LobbyUI.Recommends(Lobby.GetEachSlotUpgradeCheck(owner, eCurrentWeaponSlot));
    }

    void ShowSlots(EquipData? equipped)
    {
        // Two entries, for SlotA and SlotB, so uiSlotGuns may not hold more than two sprites.
        string[] carried = [equipped?.a_itemcode ?? "", equipped?.b_itemcode ?? ""];
        for (int i = 0; i < uiSlotGuns.Length; i++)
            uiSlotGuns[i].SpriteName = GameFactory.FindItem(carried[i]) is var item && item != null ? item.itemimage : "";
    }

    void SetWeaponInventory()
    {
        weapons = Me.WeaponInvenData.FindAll(IsOffered);
        // True for an empty list as well, so the way to the shop appears both when nothing is
        // offered and when all that is offered already sits in a slot.
        objToShop.Active = weapons.TrueForAll(static weapon => Belongings.IsInSlot(weapon.isn));
        // MissingGuns fills at least this many lines; the shop's sign leaves the list one fewer.
        missing.lines = objToShop.Active ? 2 : 3;
        // Has to come after SetWeaponCategory, which may just have switched this hint on.
        if (objToShop.Active) objTutorial_CharacterChange.Active = false;       // there is nothing to compare
        SortItems();
    }

    /// <summary>
    /// Leaves out weapons that have run out, are carried or are away on a dispatch. The master is
    /// offered all the rest, others only what their training allows.
    /// </summary>
    bool IsOffered(WeaponInven weapon) =>
        !weapon.IsOver() && !IsEquip(weapon.isn) && !Belongings.IsWeaponAway(weapon.isn)
        && (GetWeaponSlotMaster() == UserSlotType.Master || IsCanEquip(weapon.itemcode));

    static bool IsEquip(long isn) => Registry.IsEquip_InEtcUser(isn) || Belongings.Carries(UserSlotType.Master, isn);

    // A mercenary may be trained for one kind only.
    public bool IsCanEquip(string itemcode)
    {
        var character = CharacterView.RecordOf(Registry.GetLobbyPlayer(GetWeaponSlotMaster()));
        var weapon = Util.ItemCodeToFactoryItem<ovWeaponInfo>(itemcode);
        // Without a record of the soldier or the weapon nothing can be compared, so the weapon is
        // not offered.
        if (character == null || weapon == null) return false;
        // The two sides use different types, so the allowed kind goes through its name before it
        // is compared.
        return character.weaponAllow == WeaponEnumType.ALL
            || weapon.Status.eType == QZManager.ParseWeaponType($"{character.weaponAllow}");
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
        // The toggles may call this on another gateway, where the list is not in use.
        if (iGateWay != List) return;
        objWeaponInvenScrollView.Show(WeaponOrder.ByLevel(weapons, WeaponLevelOrderType),
            (WeaponItem cell, WeaponInven weapon) => cell.SetItem(weapon.isn), Belongings.ClassTab);
        // Comes after the filling, since the place kept by StayWeaponView refers to the filled
        // list.
        objWeaponInvenScrollView.ReturnToPlace();
    }

    // The next sorting comes back to where the list stands now.
    public void StayWeaponView() => objWeaponInvenScrollView.KeepPlace();

    [Handler]
    public void DetailViewBtnClick() => PopWeaponDetailView.OpenOwned(view.Weapon.isn, view.Weapon.itemcode, PopWeaponDetailView.FromPage);

    [Handler] public void OnClick_Shop() => Lobby.ChangeQueuePage(ELobbyPage.Market, MainMarket.Weapons);

    [Handler]
    public void MoveBuyGoldPopup()
    {
        PopUps.AllClosePopup();
        Lobby.Click_Gold();
    }
}
