/*
 * Lists the player's soldiers and mercenaries, followed by those he could still buy, and hosts the
 * level-up tab. EnterPage sets the gateway, and ShowPage draws whatever belongs to it; UpdatePage
 * redraws without changing the gateway. Choosing a soldier only puts him on the stage, and
 * ChangeSkinBtnClick has the lobby save him. Until then isTryingOn is set, and every redraw
 * through ShowPage or closing of the page brings the worn one back. The selected serials are
 * shared with other classes: MercenaryItem writes the mercenary's and PopCharacterChange reads it.
 */
namespace Game;

// The player's soldiers and mercenaries, and the level-up of the one whom he shows.
public sealed class MainCharacterInven : LobbyPage
{
    public const int Skins = 0, Mercenaries = 2, LevelUp = 3;       // gateways; 1 has no list

    public static MainCharacterInven? instance => Only<MainCharacterInven>.Live;

    [Stored] public SceneObject objTutorial_levelup, objTutorial_CharacterChange;
    [Stored] public ProfileSlotInfo ProfileSlot;
    [Stored] public Sprite uiCharacterImage;
    [Stored] public SceneObject[] objCharacterCategory = [];        // by gateway
    [Stored] public Toggle[] uiCategoryToggle = [];                 // skins, mercenaries, level-up
    [Stored] public Listing skinScrollview;
    [Stored] public Button uiWearBtn;
    [Stored] public SceneObject objOthers, objOtherMercenaries;     // after the player's own: whom the shop has
    [Stored] public LobbyGrid objMercenaryInventoryGrid;
    [Stored] public CharacterLevelUpTab MercenaryLevelUp;

    public int iGateWay;
    public long iSelectedSkinIsn, iSelectedMercenaryIsn;            // 0: none
    bool isTryingOn;                                                // the chosen soldier is on the stage, but not worn yet

    protected override void Created()
    {
        Only<MainCharacterInven>.Offer(this);
        pageOpen = true;
    }

    public override void EnterPage() => EnterPage(Skins);

    public override void EnterPage(int gateWay)
    {
        base.EnterPage(gateWay);
        // Has to be set before ShowPage, which picks the list by it.
        iGateWay = gateWay;
        SetCharacterCategory(gateWay);
        if (gateWay == LevelUp) MercenaryLevelUp.Init();
        ShowPage();
    }

    public override void UpdatePage()
    {
        // Entering the tab calls Init; a refresh calls only UpdateInfo.
        if (iGateWay == LevelUp) MercenaryLevelUp.UpdateInfo();
        ShowPage();
    }

    /// <summary>
    /// A gateway that may not be entered leads back into the current one, which also sets the
    /// toggles to the page that is really open.
    /// </summary>
    [Handler]
    public void Click_Category(int gateWay) => EnterPage(MainInven.MayEnter(Lobby.EWeaponSlot, pageName, gateWay) ? gateWay : iGateWay);

    void SetCharacterCategory(int gate)
    {
        objCharacterCategory.ShowOnly(gate);
        // Toggles are packed while gateways have a gap: Mercenaries is gateway 2 but toggle 1,
        // LevelUp is 3 but toggle 2. Gateway 1 gives -1, no toggle.
        Util.InitRadioBtnControl(uiCategoryToggle, Array.IndexOf([Skins, Mercenaries, LevelUp], gate), false);
        objTutorial_levelup.Active = gate == LevelUp && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.CharacterLevelUp);
        objTutorial_CharacterChange.Active = gate == Skins && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.CharacterChange);
    }

    public override void ClosePage()
    {
        // Otherwise a soldier who was only tried on would stay on the stage after the page is
        // gone.
        EndTryingOn();
        base.ClosePage();
    }

    void EndTryingOn()
    {
        if (isTryingOn) Lobby.UpdateLobbyCharacter();
        isTryingOn = false;
    }

    void ShowPage()
    {
        // Comes first because everything below shows the worn soldier again, not the one being
        // tried on.
        EndTryingOn();
        MercenaryLevelUp.FxReset();
        ProfileSlot.SetProfileSlotInformation(EUIProfileSlot.None);
        var shown = Registry.GetLobbyPlayerWithSkin(UserSlotType.Master);
        uiCharacterImage.SpriteName = UIUtil.GetCharIcon(shown?.GetCharacterItemCode(), "Inven");
        if (iGateWay == Skins) SetSkinInventory();
        else if (iGateWay == Mercenaries) SetMercenaryInventory();
    }

    void SetSkinInventory()
    {
        (iSelectedSkinIsn, uiWearBtn.Enabled) = (0, false);
        GetCharacterISNList().ShowIn(skinScrollview);
        var own = GetCharacterISNList().isnlist;
        // The offers continue the grid of his own soldiers. With 5 of his own they take places 5
        // to 11, and with 12 or more none is shown.
        ShowOthers(objOthers, Belongings.Soldiers, own, top: 187, from: own.Count, room: 12);
    }

    // Faces of those whom the shop has, in the places that the player's own leave free, counted from the upper left.
    static void ShowOthers(SceneObject others, string kind, List<long> own, float top, int from, int room)
    {
        const int PerLine = 4;
        const float Left = -226, Width = 148, Height = 154;
        var owned = own.ConvertAll(isn => Registry.GetLobbyPlayer(isn)?.GetCharacterItemCode());
        var offers = new List<ovShopInfo>();
        Tables.GetFactoryItems(offers);
        // The kind is a prefix of the item code. What remains is of that kind and not yet owned.
        offers.RemoveAll(offer => !offer.strItemCode.StartsWith(kind) || owned.Contains(offer.strItemCode));
        for (int i = 0; i < others.Children.Count; i++)
        {
            var (place, number) = (others.Children[i], from + i);
            // The places are fixed children of the template, so those without an offer or beyond
            // the room are hidden.
            place.Active = i < offers.Count && number < room;
            if (!place.Active) continue;
            place.LocalPosition = new(Left + number % PerLine * Width, top - number / PerLine * Height, 0);
            place.Find("Face")!.Get<Sprite>()!.SpriteName = UIUtil.GetCharIcon(offers[i].strItemCode, "Inven");
        }
    }

    void SetMercenaryInventory()
    {
        const int PerLine = 4;
        const float Cell = 180, FirstTop = 182;         // the height of one of his own, and where faces begin above which there is none
        // The grid is filled anew, so an earlier choice no longer holds.
        iSelectedMercenaryIsn = 0;
        var mercenaries = Belongings.Characters(Belongings.Mercenaries);
        objMercenaryInventoryGrid.Refill(mercenaries, objMercenaryInventoryGrid.AddMercenaryItem);
        // The more mercenaries he owns, the fewer lines of faces fit below: two lines for none or
        // one, one line for two, none from three on.
        int lines = mercenaries.Count switch { 0 or 1 => 2, 2 => 1, _ => 0 };
        // The faces begin under his own cells: at 182 - 180 = 2 for one mercenary, at 182 - 360 =
        // -178 for two. With none, the height of one cell is still left free.
        ShowOthers(objOtherMercenaries, Belongings.Mercenaries, [.. mercenaries], FirstTop - Math.Max(mercenaries.Count, 1) * Cell, from: 0, room: lines * PerLine);
    }

    // The one who is shown first, then the oldest.
    public stCharSelectList GetCharacterISNList() =>
        new(SkinItem.OnPage, [.. Belongings.Characters(Belongings.Soldiers).Order(Belongings.IsWorn, false).Then(isn => isn, true)]);

    public bool isEquip(LobbyPlayer character) => Belongings.IsWorn(character.CharacterInvenData?.isn ?? 0);

    /// <summary>
    /// Rebuilds the list but puts the scroll position back, which is read before the filling. The
    /// selection is not touched.
    /// </summary>
    public void RefreshSkinGrid()
    {
        float place = skinScrollview.Place;
        GetCharacterISNList().ShowIn(skinScrollview);
        skinScrollview.Place = place;
    }

    /// <summary>
    /// Serial 0 clears the choice and disables the wear button. The choice is stored before the
    /// redraw, so that the cells are drawn with the new one. Nothing is saved here.
    /// </summary>
    public void SelectSkin(long isn)
    {
        (iSelectedSkinIsn, uiWearBtn.Enabled) = (isn, isn != 0);
        skinScrollview.Redraw();
        if (Registry.GetLobbyPlayer(isn) is not { } soldier) return;
        // From here on, EndTryingOn has to restore the stage.
        isTryingOn = true;
        Lobby.PutOnStage(soldier);
        ProfileSlot.SetCharacterProfile(Me, soldier);
        uiCharacterImage.SpriteName = UIUtil.GetCharIcon(soldier.GetCharacterItemCode(), "Inven");
    }

    [Handler] public void Click_Other() => Lobby.ChangeQueuePage(ELobbyPage.Market, iGateWay == Mercenaries ? MainMarket.Mercenaries : MainMarket.Soldiers);

    [Handler] public void DetailViewBtnClick() => PopCharacterDetailView.OpenForShown(eUserType.MyUser);

    [Handler]
    public void ChangeSkinBtnClick()
    {
        if (iSelectedSkinIsn != 0) Lobby.WearSkin(iSelectedSkinIsn);
    }

    /// <summary>
    /// Also called by PopCharacterChange once the player confirms; the serial is the one that
    /// MercenaryItem has stored.
    /// </summary>
    [Handler]
    public void ChangeMercenaryBtnClick()
    {
        if (iSelectedMercenaryIsn != 0) Lobby.MakeMaster(iSelectedMercenaryIsn);
    }

    // Skins have no upgrade, and no gateway needs a setting of its own.
    public void SetSkinUpgradeTab() { }
    public void UpdateSkinUpgradeTab() { }
    public void ChangePageSetting(int gateWay) { }
}
