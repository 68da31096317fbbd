/*
 * Sorts the shop's rows into tabs and shows the open one. Enter rebuilds the key lists through
 * InitPage, sets the tab's toggle and calls TabBtnClick, which resets the inner tab and has
 * _RefreshPage fill the list. Weapons and packages have lists of their own for inner tabs; other
 * listed tabs use tabSortInfo. The lists hold keys, and RowsOf picks the one to show from gateway
 * and subGateway. Tick watches the free boxes and fetches the store list anew after midnight.
 */
namespace Game;

// The shop: boxes on its first tab, and on the others all rows of the shop's table that the server sells now.
public sealed partial class MainMarket : LobbyPage
{
    /// <summary>
    /// These numbers index the toggles, locks and new marks, so they must match the order of those
    /// arrays.
    /// </summary>
    public const int Supplies = 0, Weapons = 1, Soldiers = 2, Mercenaries = 3, Treasury = 4, Items = 5, Packages = 6, Recommended = 7;

    /// <summary>
    /// Inner tab 0 holds all rows, and 1 to 5 hold the single kinds.
    /// </summary>
    const int SubTabs = 6, ShopPromotion = 5;

    // By a row's sell place.
    static readonly int[] tabOfPlace =
        [Supplies, Supplies, Weapons, Soldiers, Mercenaries, Items, Supplies, Supplies, Treasury, Packages, Recommended];

    // All by the tab.
    [Stored] public Toggle[] uiMarketToggle = [];
    [Stored] public SceneObject[] objMarketLock = [], objMarketTabNew = [];
    [Stored] public Listing[] uiScrollView = [];        // from the second tab on
    [Stored] public ShopCell uiToday;                   // the weapon that is lent today, above the others
    [Stored] public SceneObject objPacks;               // leads to them from where two places or more are left
    [Stored] public Toggle[] uiWeaponToggle = [], uiPackageToggle = [];

    public int gateway, subGateway;     // the tab, and the tab within it
    public DateTime nextRefresh;        // by the device's clock

    // Keys of the shop's rows.
    public readonly List<stSortInfo> weaponSortInfo = [], packageSortInfo = [];
    /// <summary>
    /// One list for each tab; those of Weapons and Packages stay empty, because their rows go to
    /// the two lists above.
    /// </summary>
    readonly List<stSortInfo> tabSortInfo = [];
    /// <summary>
    /// Set by ShowToday and left out by _RefreshPage, so that the weapon does not appear twice.
    /// </summary>
    int today;                          // the row of the weapon that is lent, or 0

    public static MainMarket? instance => Only<MainMarket>.Live;

    protected override void Created()
    {
        Only<MainMarket>.Offer(this);
        pageOpen = true;
        nextRefresh = GetNextRefresh();
        foreach (var slot in uiSupplies) slot.Init();
        Bind(uiMarketToggle, TabBtnClick);
        Bind(uiWeaponToggle, ClickSubTab);
        Bind(uiPackageToggle, ClickSubTab);
        foreach (var padlock in objMarketLock) padlock.Get<Button>()!.Click += ClickEmptyTab;
        InGameScene.GameEnd_IndexCheck();
        Lobby.TellNews();
    }

    static void Bind(Toggle[] tabs, Action<Toggle, int> pressed)
    {
        // Each handler keeps its own toggle and looks up its position when pressed.
        foreach (var tab in tabs) tab.Click += () => pressed(tab, Array.IndexOf(tabs, tab));
    }

    /// <summary>
    /// One second past the coming midnight: any time on 3 May gives 4 May, 00:00:01.
    /// </summary>
    public static DateTime GetNextRefresh() => Clock.Local.Date + new TimeSpan(1, 0, 0, 1);

    public override void EnterPage() => Enter(Supplies);

    public override void EnterPage(int gateWay)
    {
        Ad_Banner.HideShown();
        Enter(gateWay < uiMarketToggle.Length ? gateWay : Supplies);
    }

    void Enter(int tab)
    {
        base.EnterPage();
        // The lists must exist before TabBtnClick shows one of them.
        InitPage();
        ShowToday();
        // TabBtnClick ignores a toggle that is off, so the toggle is set first.
        Util.InitRadioBtnControl(uiMarketToggle, tab, false);
        TabBtnClick(uiMarketToggle[tab], tab);
        // InitPage has already moved the new gun to the front, so its name can go once the weapons
        // are opened. On other tabs it is kept, and the next InitPage puts the gun first again.
        if (tab == Weapons) UnlockPop_Control.NewGun = "";
        else PaintWeapons();
        if (!Lobby.IsAtNewGun) CheckPromotion();
    }

    // While he still looks at another shelf.
    void PaintWeapons()
    {
        _RefreshPage(Weapons, true);
        foreach (var picture in uiToday.Object.Parent!.AllInChildren<Sprite>(true)) picture.PaintAhead();
    }

    public void CheckPromotion()
    {
        Data.promotionID = ShopPromotion;
        // A negative answer means there is no offer to show.
        if (Data.GetShowPromotionPopup(ShopPromotion) is >= 0 and var offer) Lobby.OfferAfterNews(() => Offer(offer));

        void Offer(int offer)
        {
            if (Object.ActiveInTree) PopUps.PopUpClick(EPopUpMenu.POP_ConditionStore, offer);       // else he has left meanwhile
        }
    }

    // The lists stay as they were made; their cells are drawn anew.
    public override void UpdatePage()
    {
        _RefreshPage(gateway, false);
        InitSupplies();
        TabNewMarkCheck();
    }

    protected override void Tick()
    {
        TickSupplies();
        if (Clock.Local < nextRefresh) return;
        // Moved on before the request starts; otherwise each following frame would start another
        // one until the answer came.
        nextRefresh = GetNextRefresh();
        Run(Data.GetStoreList(0, _ => UpdatePage()));
    }

    public void InitPage()
    {
        InitSupplies();
        // All lists are emptied before the rows are read, or a second visit would add each row
        // again.
        Renew(tabSortInfo, uiMarketToggle.Length);
        Renew(weaponSortInfo, SubTabs);
        Renew(packageSortInfo, SubTabs);

        var rows = new List<ovShopInfo>();
        Tables.GetFactoryItems(rows);
        foreach (var row in rows)
            if (row.Store() != null) SetScrollData(row);
        foreach (var list in weaponSortInfo) list.Sort(BySellNumber, 0);
        foreach (var list in tabSortInfo) list.Sort(BySellNumber, 0);
        // This has to follow the sorting, which would move the gun back to its usual place.
        PutFirst(UnlockPop_Control.NewGun);

        // LockTab only locks, so the locks of an earlier visit are lifted here first.
        foreach (var tab in uiMarketToggle) tab.Enabled = true;
        objMarketLock.ShowOnly(-1);
        LockTab(Soldiers, tabSortInfo[Mercenaries].sortList.Count);
        TabNewMarkCheck();
    }

    // On the open shelf of weapons, for who has come for it.
    public void ShowFirst(string gun)
    {
        PutFirst(gun);
        _RefreshPage(Weapons, true);
    }

    /// <summary>
    /// Moves the gun within the list of all weapons; the lists by type keep their order. With keys
    /// 7, 9, 4 and the gun at 9 the result is 9, 7, 4.
    /// </summary>
    void PutFirst(string gun)
    {
        var rows = weaponSortInfo[0].sortList;
        int place = rows.FindIndex(key => GameFactory.Find<ovShopInfo>(key)!.strItemCode == gun);
        // Nothing to do if the gun is missing (-1) or already first (0).
        if (place <= 0) return;
        int key = rows[place];
        rows.RemoveAt(place);
        rows.Insert(0, key);
    }

    /// <summary>
    /// Leaves exactly count empty lists, so that each tab number up to count - 1 is a valid index.
    /// </summary>
    static void Renew(List<stSortInfo> lists, int count)
    {
        lists.Clear();
        for (int i = 0; i < count; i++) lists.Add(new());
    }

    static int BySellNumber(int a, int b, stSortInfo list) =>
        GameFactory.Find<ovShopInfo>(a)!.iSellNulber.CompareTo(GameFactory.Find<ovShopInfo>(b)!.iSellNulber);

    /// <summary>
    /// The cast turns a negative place into a huge number, so one comparison catches both ends.
    /// Place 8 gives Treasury, while -1 and 11 give Supplies.
    /// </summary>
    public static int MatchingToggleIndex(int excelindex) => (uint)excelindex < tabOfPlace.Length ? tabOfPlace[excelindex] : Supplies;

    /// <summary>
    /// The first tab has no list, so tab 1 uses uiScrollView[0]. Null stands for a tab without a
    /// list.
    /// </summary>
    public Listing? GetScrollView(int index) => index > Supplies && index <= uiScrollView.Length ? uiScrollView[index - 1] : null;

    public void SetScrollData(ovShopInfo row)
    {
        // A row with several places is added for each of them.
        foreach (int place in row.iSellPlace)
        {
            int tab = MatchingToggleIndex(place);
            // Rows for the first tab are dropped here; its boxes are found by their own numbers
            // instead.
            if (GetScrollView(tab) == null) continue;
            if (tab == Weapons) AddWeapon(row);
            else if (tab == Packages) AddPackage(row);
            else tabSortInfo[tab].sortList.Add(row.iFactoryIndex);
        }
    }

    public void AddWeapon(ovShopInfo row)
    {
        int type = UIUtil.GetWeaponType(row.strItemCode);
        // Type 0 is kept out of the weapon lists, also because list 0 already stands for all
        // types.
        if (type == 0) return;
        weaponSortInfo[0].sortList.Add(row.iFactoryIndex);
        weaponSortInfo[type].sortList.Add(row.iFactoryIndex);
    }

    public void AddPackage(ovShopInfo row)
    {
        var packages = new List<ovItemPackageInfo>();
        Tables.GetFactoryItems(packages);
        foreach (var package in packages)
        {
            // The package table is searched by item code, and packages of the Recommend type do
            // not appear on this tab.
            if (package.itemcode != row.strItemCode || package.eItemType == EPackageItemType.Recommend) continue;
            packageSortInfo[0].sortList.Add(row.iFactoryIndex);
            // List 0 is for all packages, so the enum value is shifted by one: a type with value 1
            // goes to list 2. Type None appears in list 0 alone.
            if (package.eItemType != EPackageItemType.None) packageSortInfo[(int)package.eItemType + 1].sortList.Add(row.iFactoryIndex);
        }
    }

    // The lock lies on the tab and takes its presses.
    public void LockTab(int index, int cnt)
    {
        if (cnt <= 0) (uiMarketToggle[index].Enabled, objMarketLock[index].Active) = (false, true);
    }

    public void ClickEmptyTab() => Say(110);

    public void TabBtnClick(Toggle toggle, int slotindex)
    {
        if (!toggle.Value) return;
        (gateway, subGateway) = (slotindex, 0);
        // The inner toggles go back to the first one together with subGateway, so that the pressed
        // toggle and the shown rows agree.
        Util.InitRadioBtnControl(uiWeaponToggle, 0, false);
        Util.InitRadioBtnControl(uiPackageToggle, 0, false);
        _RefreshPage(gateway, true);
        if (gateway == Weapons) Lobby.TellNews();       // one may be free
    }

    [Handler]
    public void ShowPackages()
    {
        // The toggle is set by code here, and TabBtnClick is then called directly to show the
        // rows.
        Util.InitRadioBtnControl(uiMarketToggle, Packages, false);
        TabBtnClick(uiMarketToggle[Packages], Packages);
    }

    public void ClickSubTab(Toggle toggle, int slotindex)
    {
        if (!toggle.Value) return;
        subGateway = slotindex;
        _RefreshPage(gateway, true);
    }

    // The keys of the rows that a tab shows now.
    public List<int> RowsOf(int tab) =>
        (tab switch { Weapons => weaponSortInfo[subGateway], Packages => packageSortInfo[subGateway], _ => tabSortInfo[tab] }).sortList;

    /// <summary>
    /// With isRePosition the list is filled from the current keys; without it only the existing
    /// cells are drawn again, so added or reordered keys do not show.
    /// </summary>
    public void _RefreshPage(int slotindex, bool isRePosition)
    {
        var list = GetScrollView(slotindex);
        if (list == null) return;
        // Must run before the filter below, which relies on today.
        if (slotindex == Weapons) ShowToday();
        if (slotindex == Treasury) objPacks.Active = RowsOf(Treasury).Count is 5 or 6;
        // FindAll makes a new list, so today's weapon stays among the stored keys and can be found
        // again.
        if (isRePosition) list.Show(RowsOf(slotindex).FindAll(key => key != today), static (ShopCell cell, int key) => cell.Draw(key));
        else list.Redraw();
    }

    void ShowToday()
    {
        // Takes the first advert weapon in the list's order. Find answers 0 when there is none,
        // which is why 0 means no weapon.
        today = weaponSortInfo[0].sortList.Find(static key => GameFactory.Find<ovShopInfo>(key)!.isAdItem);
        uiToday.Object.Active = today != 0;
        if (today != 0) uiToday.Draw(today);
    }

    public void TabNewMarkCheck()
    {
        // Clears the marks of all tabs; only the first tab can get its mark back below.
        objMarketTabNew.ShowOnly(-1);
        SuppliesTabNewMarkCheck();
    }

    /// <summary>
    /// One ready coupon among the four boxes is enough for the mark.
    /// </summary>
    public void SuppliesTabNewMarkCheck() => objMarketTabNew[Supplies].Active =
        Coupons.FreeGoldBox.IsReady || Coupons.FreeJewelBox.IsReady || Coupons.AdGoldBox.IsReady || Coupons.AdJewelBox.IsReady;

    // Controls may be bound to these; they have no effect.
    [Handler] public void Click_CancleBoard() { }
    [Handler] public void ClickSubTabBtnClick() { }
    [Handler] public void SetRandomBox() { }
}
