/*
 * Draws the warehouse page from the player's inventory in three grids, and filters the weapons by
 * tab, type and possession. EnterPage resets the orders and goes through InitPage to UpdatePage,
 * which fills all three grids. AddWeaponGrid gathers the catalogue and the kinds owned; after that
 * a change of tab or filter runs only SortWeapon, which works on the gathered catalogue or on the
 * inventory. What is chosen is kept in the toggles and drop-downs, not in fields, so a control has
 * to be set before SortWeapon is called.
 */
namespace Game;

// All that the player has: weapons, with the book of all there are, items and soldiers.
public sealed class MainWarehouse : LobbyPage
{
    public enum EUIPOPWeaponType { ALL = 0, Assult = 1, Machinegun = 2, Sniper = 3, Rocket = 4 }
    public enum EUIPOPWeaponGetType { ALL = 0, Acquired = 1, NotAcquired = 2 }

    const int OwnWeapons = 0, Collection = 1, SoldiersInLine = 8;

    /// <summary>
    /// The order is that of the two enums, because the index of the chosen entry is cast to the
    /// enum: entry 3 of the types is Sniper. A new entry needs its place in both.
    /// </summary>
    static readonly int[] typeTexts = [8011, 285, 286, 287, 288], giveTexts = [8012, 7124, 7125];

    public static MainWarehouse? instance => Only<MainWarehouse>.Live;

    [Stored] public SceneObject objTutorial;
    [Stored] public Toggle[] uiWarehouseToggle = [], uiWeaponToggle = [];
    [Stored] public DropDown uiWeaponTypePopup, uiCollectWeaponTypePopup, uiCollectWeaponPopup;
    [Stored] public stOrderInfo[] orderInfo = [];
    [Stored] public Listing weaponScrollView, itemsScrollView;
    [Stored] public LobbyGrid objSkinGrid;
    [Stored] Snug weaponRoom, itemRoom, skinRoom;
    [Stored] SceneObject objRecruits;                               // below a single line of soldiers
    [Stored] public Label uiWeaponTotalCount, uiWeaponCurrentCount;
    [Stored] public Gauge uiWeaponCountGage;

    readonly List<ovItemInfo> listWeaponInfo = [];                  // the catalogue
    /// <summary>
    /// Keyed by item code, so three weapons of two kinds make two entries, and the serial written
    /// last stays.
    /// </summary>
    readonly Dictionary<string, long> WeaponCurrentList = [];       // of each kind that the player has, one

    int iWeaponGateWay => uiWeaponToggle[Collection].Value ? Collection : OwnWeapons;
    /// <summary>
    /// Each tab has its own choice of type, so a filter set for the player's weapons does not touch
    /// the collection.
    /// </summary>
    DropDown TypePopup => iWeaponGateWay == Collection ? uiCollectWeaponTypePopup : uiWeaponTypePopup;

    /// <summary>
    /// A negative index, with nothing chosen, is raised to 0 and so means ALL.
    /// </summary>
    public EUIPOPWeaponType ShowWeaponType => (EUIPOPWeaponType)Math.Max(0, TypePopup.Index);
    public EUIPOPWeaponGetType weaponGiveOrder => (EUIPOPWeaponGetType)Math.Max(0, uiCollectWeaponPopup.Index);

    protected override void Created()
    {
        Only<MainWarehouse>.Offer(this);
        pageOpen = true;
        objTutorial.Active = !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.Warehouse);
        Offer(uiWeaponTypePopup, typeTexts);
        Offer(uiCollectWeaponTypePopup, typeTexts);
        Offer(uiCollectWeaponPopup, giveTexts);

        static void Offer(DropDown choice, int[] texts)
        {
            foreach (int text in texts) choice.Add(Text(text));
        }
    }

    public override void EnterPage()
    {
        // The orders go back to their default before InitPage draws, so the first list is already
        // in that order.
        foreach (var order in orderInfo) order.ResetDefault();
        base.EnterPage();
        InitPage();
    }

    public void InitPage()
    {
        Util.InitRadioBtnControl(uiWarehouseToggle, 0, false);
        UpdatePage();
    }

    public override void UpdatePage()
    {
        AddWeaponGrid();
        AddItemGrid();
        AddSkinGrid();
    }

    public void AddWeaponGrid()
    {
        // Both lists are refilled before SortWeapon and the gauge, which read them; the collection
        // would otherwise show the old catalogue.
        WeaponCurrentList.Clear();
        foreach (var weapon in Me.WeaponInvenData)
            if (!weapon.IsOver()) SetCurrentWeaponList(weapon.itemcode, weapon.isn);
        listWeaponInfo.Clear();
        Tables.GetFactoryItems(listWeaponInfo);
        // Only unlocked entries of type "A" stay, and they are also the total that the gauge is
        // measured against.
        listWeaponInfo.RemoveAll(item => item.itemtype != "A" || item.isLock);
        SortWeapon();
        LinkWeaponCountGage();
    }

    public void SetCurrentWeaponList(string itemcode, long isn) => WeaponCurrentList[itemcode] = isn;

    public void LinkWeaponCountGage()
    {
        (uiWeaponCurrentCount.Text, uiWeaponTotalCount.Text) = (WeaponCurrentList.Count.ToString(), listWeaponInfo.Count.ToString());
        // The cast makes this a division of floats: 30 kinds of 120 give 0.25, where whole numbers
        // would give 0.
        uiWeaponCountGage.Value = (float)WeaponCurrentList.Count / listWeaponInfo.Count;
    }

    // The controls hold what is chosen; each only has the list drawn anew.
    [Handler] public void ToggleWeaponTab() => SortWeapon();
    /// <summary>
    /// The text that comes in is not used; SortWeapon reads the index of the drop-down.
    /// </summary>
    [Handler] public void Click_WeaponType(string text) => SortWeapon();
    [Handler] public void Click_GiveOrder(string text) => SortWeapon();
    [Handler] public void ToggleGradeOrder() => SortWeapon();

    /// <summary>
    /// Takes the text of an entry, not a number, and sets it on the drop-down of the tab in front.
    /// </summary>
    public void SetWeaponTypeToInt(string text) => TypePopup.Text = text;

    public void SetWeaponInvenItems(int gateway)
    {
        // SortWeapon picks its list by this toggle, so the toggle has to be set first.
        Util.InitRadioBtnControl(uiWeaponToggle, gateway, false);
        SortWeapon();
    }

    public void SortWeapon()
    {
        if (iWeaponGateWay == Collection) SortWeaponIsInfo();
        else SortWeaponIsIdx();
    }

    void SortWeaponIsIdx()
    {
        // Expired weapons are left out here, while the collection still counts them as acquired.
        var owned = Me.WeaponInvenData.FindAll(weapon => !weapon.IsOver() && IsOfShownType(weapon.itemcode));
        weaponRoom.Fit(owned.Count);
        weaponScrollView.Show(WeaponOrder.ForWarehouse(owned), (WH_WeaponItem cell, WeaponInven weapon) =>
        {
            cell.SetItem(weapon.isn, WH_WeaponItem.ShowsDetail);
            cell.view.ShowLock(ItemLock.ByProgress(weapon.itemcode));
        });
        // Goes back to the place that StayWeaponView kept, which only works once the list has been
        // filled.
        weaponScrollView.ReturnToPlace();
    }

    // What is only ever lent has no page in the book.
    void SortWeaponIsInfo()
    {
        // Possession is filtered first, then lent items and other types drop out. FindAll builds a
        // new list, which leaves the catalogue whole.
        var sortWeaponInfo = GetWeaponInfoForGiveOrder().FindAll(item => !Util.IsExpiryItem(item) && IsOfShownType(item.itemcode));
        weaponRoom.Fit(sortWeaponInfo.Count);
        weaponScrollView.Show(WeaponOrder.ForCollection(sortWeaponInfo), (WH_WeaponItem cell, ovItemInfo item) =>
        {
            cell.SetItem(item);
            // Asked after SetItem, so the cell answers for the weapon it now shows; one that the
            // player has gets no lock.
            cell.view.ShowLock(cell.IsHave() ? null : ItemLock.ByProgress(item.itemcode));
        });
    }

    /// <summary>
    /// A code without a weapon type gives 0 or less and stays hidden even under ALL.
    /// </summary>
    bool IsOfShownType(string itemcode) =>
        UIUtil.GetWeaponType(itemcode) is > 0 and var type && (ShowWeaponType == EUIPOPWeaponType.ALL || type == (int)ShowWeaponType);

    /// <summary>
    /// Under ALL this is the catalogue list itself, not a copy, so a caller must not change it.
    /// </summary>
    public List<ovItemInfo> GetWeaponInfoForGiveOrder() => weaponGiveOrder == EUIPOPWeaponGetType.ALL ? listWeaponInfo
        : listWeaponInfo.FindAll(item => IsAcquired(item) == (weaponGiveOrder == EUIPOPWeaponGetType.Acquired));

    // A weapon whose time is over still counts.
    static bool IsAcquired(ovItemInfo item) => Me.WeaponInvenData.Exists(weapon => weapon.itemcode.Contains(item.itemcode));

    // The next sorting of the player's own weapons comes back to where the list stands now.
    public void StayWeaponView() => weaponScrollView.KeepPlace();

    public void AddItemGrid()
    {
        var items = Me.ItemInvenData.FindAll(IsListed);
        itemRoom.Fit(items.Count);
        itemsScrollView.Show(items, (WH_Item cell, ItemInven item) => cell.SetItem(item.isn));
    }

    static bool IsListed(ItemInven held)
    {
        var item = GameFactory.FindItem(held.itemCode);
        if (item == null || Util.IsPracticeSkill(item.iFactoryIndex) || held.use_cnt <= 0) return false;
        // Name changes are listed whatever their code; for the rest the first two letters decide,
        // so a code needs at least two.
        return WH_Item.IsNameChange(item) || item.itemcode[..2] is "FD" or "FV" or "FA" or "KZ" or "TK" or "EW";
    }

    public void AddSkinGrid()
    {
        var soldiers = Belongings.Characters(Belongings.Soldiers);
        skinRoom.Fit(soldiers.Count);
        // With up to 8 soldiers the second line is free for the recruits; the ninth soldier hides
        // them.
        objRecruits.Active = soldiers.Count <= SoldiersInLine;
        objSkinGrid.Refill(soldiers, objSkinGrid.AddWarehouseSkin);
    }

    [Handler] public void GoToWeapons() => Lobby.GoToShelf(MainMarket.Weapons);
    [Handler] public void GoToItems() => Lobby.GoToItems();
    [Handler] public void GoToSoldiers() => Lobby.GoToShelf(MainMarket.Soldiers);

    [Handler] public void ClickWeaponBatchProcessing() => PopUps.PopUpClick(EPopUpMenu.POP_WeaponBatchProcess);
}
