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
    [Stored] public SceneObject objOthers;                          // after the player's soldiers: whom the shop has
    [Stored] public LobbyGrid objMercenaryInventoryGrid;
    [Stored] Snug mercenaryRoom;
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
        iGateWay = gateWay;
        SetCharacterCategory(gateWay);
        if (gateWay == LevelUp) MercenaryLevelUp.Init();
        ShowPage();
    }

    public override void UpdatePage()
    {
        if (iGateWay == LevelUp) MercenaryLevelUp.UpdateInfo();
        ShowPage();
    }

    [Handler]
    public void Click_Category(int gateWay) => EnterPage(MainInven.MayEnter(Lobby.EWeaponSlot, pageName, gateWay) ? gateWay : iGateWay);

    void SetCharacterCategory(int gate)
    {
        objCharacterCategory.ShowOnly(gate);
        Util.InitRadioBtnControl(uiCategoryToggle, Array.IndexOf([Skins, Mercenaries, LevelUp], gate), false);
        objTutorial_levelup.Active = gate == LevelUp && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.CharacterLevelUp);
        objTutorial_CharacterChange.Active = gate == Skins && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.CharacterChange);
    }

    public override void ClosePage()
    {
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
        ShowOthers(GetCharacterISNList().isnlist.ConvertAll(isn => Registry.GetLobbyPlayer(isn)?.GetCharacterItemCode()));
    }

    // Faces of those whom the shop has, as many as find room after the player's own.
    void ShowOthers(List<string?> own)
    {
        const int PerLine = 4, Lines = 3;
        const float Left = -226, Top = 187, Width = 148, Height = 154;
        var offers = new List<ovShopInfo>();
        Tables.GetFactoryItems(offers);
        offers.RemoveAll(offer => !offer.strItemCode.StartsWith(Belongings.Soldiers) || own.Contains(offer.strItemCode));
        for (int i = 0; i < objOthers.Children.Count; i++)
        {
            var (place, number) = (objOthers.Children[i], own.Count + i);
            place.Active = i < offers.Count && number < PerLine * Lines;
            if (!place.Active) continue;
            place.LocalPosition = new(Left + number % PerLine * Width, Top - number / PerLine * Height, 0);
            place.Find("Face")!.Get<Sprite>()!.SpriteName = UIUtil.GetCharIcon(offers[i].strItemCode, "Inven");
        }
    }

    void SetMercenaryInventory()
    {
        iSelectedMercenaryIsn = 0;
        var mercenaries = Belongings.Characters(Belongings.Mercenaries);
        mercenaryRoom.Fit(mercenaries.Count);
        objMercenaryInventoryGrid.Refill(mercenaries, objMercenaryInventoryGrid.AddMercenaryItem);
    }

    // The one who is shown first, then the oldest.
    public stCharSelectList GetCharacterISNList() =>
        new(SkinItem.OnPage, [.. Belongings.Characters(Belongings.Soldiers).Order(Belongings.IsWorn, false).Then(isn => isn, true)]);

    public bool isEquip(LobbyPlayer character) => Belongings.IsWorn(character.CharacterInvenData?.isn ?? 0);

    public void RefreshSkinGrid()
    {
        float place = skinScrollview.Place;
        GetCharacterISNList().ShowIn(skinScrollview);
        skinScrollview.Place = place;
    }

    public void SelectSkin(long isn)
    {
        (iSelectedSkinIsn, uiWearBtn.Enabled) = (isn, isn != 0);
        skinScrollview.Redraw();
        if (Registry.GetLobbyPlayer(isn) is not { } soldier) return;
        isTryingOn = true;
        Lobby.PutOnStage(soldier);
        ProfileSlot.SetCharacterProfile(Me, soldier);
        uiCharacterImage.SpriteName = UIUtil.GetCharIcon(soldier.GetCharacterItemCode(), "Inven");
    }

    [Handler] public void DetailViewBtnClick() => PopCharacterDetailView.OpenForShown(eUserType.MyUser);

    [Handler]
    public void ChangeSkinBtnClick()
    {
        if (iSelectedSkinIsn != 0) Lobby.WearSkin(iSelectedSkinIsn);
    }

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
