/*
 * Lists named openers that each bring a PopUpStage to one inventory screen. All goes through
 * Screens and wraps each opener so that Furnish fills the account first. Most openers then enter a
 * lobby page or open a window, often after writing the static or lobby fields that say what it
 * shows. The account lives in the current GameRegistry and is filled once for each registry, so
 * changes made by one opener can be seen by the next on the same registry. Tests also pick single
 * openers by name or call Furnish alone.
 */
namespace Game.Tests;

/// The inventory's pages and windows for the gallery, filled with the things of a player who has a little of everything.
public static class InventoryShow
{
    /// <summary>
    /// Serials, not codes. A weapon's serial is its place in the list below plus one, so Hornet, 4,
    /// is AR00601 and Lent, 7, is AR02561. Rook to Flint are soldiers, and Steel is the first of
    /// the items.
    /// </summary>
    const long Kestrel = 1, Heron = 2, Hornet = 4, Lent = 7, Rook = 101, Bolt = 102, Moss = 103, Flint = 104, Steel = 201;

    /// <summary>
    /// The order counts, because Furnish derives the serials from it: a code inserted in the middle
    /// shifts those behind it away from the constants. AS01101 is there twice, as 2 and 3, for two
    /// soldiers to carry.
    /// </summary>
    static readonly string[] weapons =
        ["AR00501", "AS01101", "AS01101", "AR00601", "AR00301", "AR01201", "AR02561", "AM02832", "AK03431", "AS01021", "AM02201",
            "AK01431"];

    static GameRegistry Registry => GameRegistry.Current!;
    static QZManager Data => Core.Presenter.Get<QZManager>()!;

    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        // Furnish runs when the opener is called, not while the list is read, so names can be
        // searched without touching the registry.
        foreach (var (name, open) in Screens()) yield return ("Inventory_" + name, stage =>
        {
            Furnish(stage);
            open(stage);
        });
    }

    static IEnumerable<(string Name, Action<PopUpStage> Open)> Screens()
    {
        yield return ("Hub", s => s.Enter(ELobbyPage.Inventory));
        yield return ("Hub_Stats", s =>
        {
            // Hides each child of the page but the one named Numbers, which leaves the figures to
            // be seen alone.
            foreach (var part in s.Enter(ELobbyPage.Inventory).Object.Children) part.Active = part.Name == "Numbers";
        });
        yield return ("Weapons", s => s.Enter(ELobbyPage.MainWeaponInven));
        yield return ("Weapons_LevelUp",
            s => ((MainWeaponInven)s.Enter(ELobbyPage.MainWeaponInven, MainWeaponInven.LevelUp)).WeaponLevelUp.AutoLevelUpBtn());
        yield return ("Weapons_Raised",        // by less than a level
            s => ((MainWeaponInven)s.Enter(ELobbyPage.MainWeaponInven, MainWeaponInven.LevelUp)).WeaponLevelUp.RegistLevelUpItem(0));
        // The figures are handed straight to the panel, with no level-up carried out. Both lists
        // go by position: 76 becomes 78 and 5% becomes 5.5%, while 6.3 and 34 stay equal and so
        // show a value without gain.
        yield return ("Weapons_Gained", s => ((MainWeaponInven)s.Enter(ELobbyPage.MainWeaponInven, MainWeaponInven.LevelUp)).WeaponLevelUp.panel
            .ShowRaised("2", ["76", "5%", "6.3", "34", "1.9"], ["78", "5.5%", "6.3", "34", "1.85"]));
        yield return ("Soldiers_Gained", s => ((MainCharacterInven)s.Enter(ELobbyPage.MainCharacterInven, MainCharacterInven.LevelUp)).MercenaryLevelUp.panel
            .ShowPart("7", 20, 85));
        yield return ("Soldiers", s =>
        {
            ((MainCharacterInven)s.Enter(ELobbyPage.MainCharacterInven)).SelectSkin(Bolt);
            // Bolt must be registered by now, which Furnish has done before this opener runs.
            s.PutOnStage(Registry.GetLobbyPlayer(Bolt)!);
        });
        yield return ("Soldiers_LevelUp", s => s.Enter(ELobbyPage.MainCharacterInven, MainCharacterInven.LevelUp));
        yield return ("Mercenaries", s => s.Enter(ELobbyPage.MainCharacterInven, MainCharacterInven.Mercenaries));
        yield return ("Warehouse", s => s.Enter(ELobbyPage.Warehouse));
        yield return ("Warehouse_Book", s => ((MainWarehouse)s.Enter(ELobbyPage.Warehouse)).SetWeaponInvenItems(1));
        yield return ("Warehouse_Items", s => ((MainWarehouse)s.Enter(ELobbyPage.Warehouse)).uiWarehouseToggle[1].Value = true);
        yield return ("Warehouse_Soldiers", s => ((MainWarehouse)s.Enter(ELobbyPage.Warehouse)).uiWarehouseToggle[2].Value = true);

        // Serial and code are passed separately and have to name the same weapon: 1 is AR00501, as
        // in the list above.
        yield return ("Weapon_Carried", _ => PopWeaponDetailView.OpenOwned(Kestrel, "AR00501", PopWeaponDetailView.FromSlot));
        yield return ("Weapon_Stored", _ => PopWeaponDetailView.OpenOwned(Hornet, "AR00601", PopWeaponDetailView.FromList));
        yield return ("Weapon_Lent", _ => PopWeaponDetailView.OpenOwned(Lent, "AR02561", PopWeaponDetailView.FromList));
        yield return ("Weapon_Locked", _ => PopWeaponDetailView.OpenUnowned("AS01021"));
        yield return ("Weapon_Offered", s =>
        {
            // The offer has to be in the shop's list, and the lobby fields have to name the weapon
            // and the place, before the window is opened.
            Data.storeInfo.Add(new() { itemid = 1201, effect = 1, selltype = "G", price = 24000, discount_rate = 25 });
            (s.Lobby.strViewWeaponCode, s.Lobby.iPlaceType, s.Lobby.iPlaceView) =
                ("AR01201", PopWeaponDetailView.InShop, PopWeaponDetailView.FromList);
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponDetailView);
        });
        yield return ("Weapon_Compared", s =>
        {
            // The window is told its weapon through this static field, so it is set first. It
            // keeps its value after the screen is gone.
            MainInven.SeletedWeaponIsn = Hornet;
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponChange);
        });
        yield return ("Weapon_Changed", s =>
        {
            MainInven.SeletedWeaponIsn = Hornet;
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponChange);
            // Swaps the window's two halves by hand to show the state after a change; the weapon
            // itself is not changed.
            var window = (PopWeaponChange)s.Top;
            (window.objBefore.Active, window.objAfter.Active) = (false, true);
        });
        yield return ("Weapon_Slot", s =>
        {
            s.Lobby.iViewWeaponIsn = Hornet;
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponDirectChange);
        });
        yield return ("Weapon_New", s =>
        {
            s.Lobby.strNewItemcCode = "AM02832";
            s.Ui.PopUpClick(EPopUpMenu.POP_GetWeapon);
        });
        yield return ("Weapon_Choice", s =>
        {
            s.Lobby.strWeaponSelectItemCode = "FU07004";
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponSelect, "1");
            // Presses the second weapon on offer, so the window must list at least two.
            s.Top.Object.AllInChildren<WeaponItem>(false)[1].WeaponSelectBtnClick();
        });
        yield return ("Weapons_Opened", s => s.Ui.PopUpClick(EPopUpMenu.POP_GetItemList));
        yield return ("Weapons_Window", s => s.Attach("PopWeaponInven"));
        yield return ("Weapons_Dispatch", s => s.Ui.PopUpClick(EPopUpMenu.POP_SelectWeapon));
        yield return ("Values", s => s.Attach("PopInvenInfo"));

        yield return ("Soldier", _ => PopCharacterDetailView.OpenForShown(eUserType.MyUser));
        yield return ("Soldier_Stored", s => ShowCharacter(s, EPopUpMenu.POP_SkinDetailView, PopSkinDetailView.Owned, Bolt));
        yield return ("Soldier_Offered", s => ShowCharacter(s, EPopUpMenu.POP_SkinDetailView, PopSkinDetailView.InShop, code: "CZ00007"));
        yield return ("Soldiers_Window", s => s.Attach("PopSkinInven"));
        yield return ("Soldiers_Dispatch", s => s.Ui.PopUpClick(EPopUpMenu.POP_SelectCharacter));
        yield return ("Mercenary_Stored",
            s => ShowCharacter(s, EPopUpMenu.POP_CharacterDetailView, PopCharacterDetailView.InWarehouse, Flint));
        yield return ("Mercenary_Offered",
            s => ShowCharacter(s, EPopUpMenu.POP_CharacterDetailView, PopCharacterDetailView.InShop, code: "CY00032"));
        yield return ("Mercenary_Compared", s =>
        {
            // The page has to be entered, since it holds the chosen mercenary; it is then hidden
            // before the window opens over it.
            var page = (MainCharacterInven)s.Enter(ELobbyPage.MainCharacterInven);
            (page.iSelectedMercenaryIsn, page.Object.Active) = (Flint, false);
            s.Ui.PopUpClick(EPopUpMenu.POP_CharacterChange);
        });
        yield return ("Mercenaries_Window", s => s.Attach("PopMercenaryInven"));

        yield return ("Sale_Weapon", _ => PopSale.Open(ESaleType.Weapon, Hornet));
        yield return ("Sale_Items", s =>
        {
            // The third argument picks the window with a count. Without it the cast in the next
            // step could meet another kind of window.
            PopSale.Open(ESaleType.Item, Steel, EPopUpMenu.POP_Sale_Count);
            ((PopSaleCount)s.Top).MaxAddItem();
        });
        yield return ("Sale_Several", Tick);
        yield return ("Sale_Question", s =>
        {
            // The weapon is ticked while the batch window is open; that window is closed before
            // the question is put.
            Tick(s);
            s.Ui.PopUpClose();
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponBatchSale);
        });
        yield return ("Apart_Several", s =>
        {
            Tick(s);
            // Adds a second weapon to the one Tick has chosen, so the window has more than one to
            // take apart.
            PopWeaponBatchProcess.instance!.CheckWeaponList(5, "AR00301");
            s.Ui.PopUpClose();
            s.Ui.PopUpClick(EPopUpMenu.POP_WeaponBatchDisassemble);
        });
        // Serial 5 and Hornet differ in experience: by the formula in Furnish they have 300 and
        // 4500.
        yield return ("Apart_One", s => TakeApart(s, 5));
        yield return ("Apart_Raised", s => TakeApart(s, Hornet));
        yield return ("Rename", s => s.Ui.PopUpClick(EPopUpMenu.POP_NicknameChange, POP_NicknameChange.Nickname));
        yield return ("Shared", SharedPieces);
        yield return ("Weapons_NoneSpare", s =>        // last: he keeps no others
        {
            // This is not undone: once Rook is registered Furnish adds no weapons again, so a
            // screen opened later on the same registry would find only those in slots.
            Registry.User.WeaponInvenData.RemoveAll(static weapon => !Belongings.IsInSlot(weapon.isn));
            s.Enter(ELobbyPage.MainWeaponInven);
        });
    }

    /// <summary>
    /// Leaves the batch window open with Hornet chosen. The instance is read after the click that
    /// opens the window, and a caller that wants another window closes this one itself.
    /// </summary>
    static void Tick(PopUpStage stage)
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_WeaponBatchProcess);
        PopWeaponBatchProcess.instance!.CheckWeaponList(Hornet, "AR00601");
    }

    static void TakeApart(PopUpStage stage, long weapon)
    {
        MainInven.SeletedWeaponIsn = weapon;
        stage.Ui.PopUpClick(EPopUpMenu.POP_WeaponDisassemble);
    }

    /// <summary>
    /// Owned soldiers are named by serial, offered ones by code. All three lobby fields are written
    /// on each call, so the one not given does not keep a value from an earlier screen.
    /// </summary>
    static void ShowCharacter(PopUpStage stage, EPopUpMenu window, int place, long isn = 0, string code = "")
    {
        (stage.Lobby.iPlaceView, stage.Lobby.iViewCharacterIsn, stage.Lobby.strViewCharacterCode) = (place, isn, code);
        stage.Ui.PopUpClick(window);
    }

    // What only other screens use.
    static void SharedPieces(PopUpStage stage)
    {
        // An empty window serves as the parent, and Put hangs each piece into it.
        var window = stage.Ui.AttatchUI(EUICategory.WebView, Assets.Get<SceneObject>("Common/Window")!)!;
        var head = Put("SortHeader", -100, 100);
        (head.Get<Toggle>()!.Value, head.InChildren<Label>()!.Text) = (true, Util.GetStringLanguageTable(7121));
        // This line gets the optional values as well; the next has only name, level and soldier,
        // which shows the shorter form.
        Put("PlayerLine", 0, 40).Get<PlayerLine>()!.Show("Falcon_07", 27, "CZ00003", 12, "Kestrels", "1_2_3_4");
        Put("PlayerLine", 0, -24).Get<PlayerLine>()!.Show("별빛저격수", 3, "CZ00001");
        var limit = Put("BuyLimit", 0, -100).Get<BuyEventLimitUI>()!;
        limit.Init();
        // The time runs from yesterday to 53 hours from now, so the offer is open whenever the
        // gallery is drawn, with 2 days and 5 hours left.
        limit.SetEvent(new() { between_buy_limit = 3, between_buy_start = Clock.Local.AddDays(-1),
            between_buy_end = Clock.Local.AddHours(53) });

        // Looks the template up under Common, makes a copy of it below the window and places it
        // relative to that window.
        SceneObject Put(string template, float x, float y)
        {
            var piece = Scene.Create(Assets.Get<SceneObject>("Common/" + template)!, window);
            piece.LocalPosition = new(x, y, 0);
            return piece;
        }
    }

    /// <summary>
    /// Needs a current registry. What stands above the check for Rook is set again at each call;
    /// the things below it are added once.
    /// </summary>
    public static void Furnish(PopUpStage stage)
    {
        var me = Registry.User;
        Preferences.Set("ResourceIndex", 1);
        stage.Lobby.EWeaponSlot = EUIWeaponSlot.SlotA;
        ShopShow.Sell();
        // Name, gold and experience go back to these values at each call, even when the inventory
        // is already there.
        me.SetUserData(Session.Reply($$"""{"nick":"Falcon_07","gold":128450,"exp":1400,"UnlockIndex":15,"c_isn":{{Rook}}}"""));
        // Rook's presence is the sign that the account is filled. Without this return a second
        // call would add weapons and items with the same serials again.
        if (Registry.GetLobbyPlayer(Rook) != null) return;

        stage.AddTables("WeaponLevelData", "WeaponPartInfo", "WeaponInfo", "CharacterLevelData", "CharacterInfo", "SkillLevelData",
            "SkillInfo", "WeaponSelectTable", "WeaponDisassembleData", "WeaponExtractionData");
        me.lSelectedCharacterISN = Rook;
        // Experience goes round in fours: 300, 1700, 3100, 4500, then 300 again for the fifth
        // weapon.
        for (int i = 0; i < weapons.Length; i++)
            me.WeaponInvenData.Add(new() { isn = i + 1, itemcode = weapons[i], exp = 1400 * (i % 4) + 300, gun_star = 1,
                enddate = Clock.Local.AddHours(29) });
        // Items are numbered on from Steel: the eight codes get 201 to 208, with 20 pieces of
        // each.
        long serial = Steel;
        foreach (string code in (string[])["TK05201", "TK05202", "TK05204", "EW05301", "EW05303", "FZ06201", "KZ200001", "KZ200007"])
            me.ItemInvenData.Add(new() { isn = serial++, itemCode = code, factoryIndex = Util.GetFactoryIndexFromItemCode(code),
                use_cnt = 20 });
        // Experience is the serial times 25, so Rook has 2525 and the soldier with serial 105 has
        // 2625.
        foreach (var (isn, code) in ((long, string)[])[(Rook, "CZ00001"), (Bolt, "CZ00003"), (Moss, "CY00031"), (Flint, "CY00032"),
            (105, "CZ00007")])
            Registry.NewLobbyPlayer(isn)
                .SetCharacterInvenData(Session.Reply($$"""{"isn":{{isn}},"itemcode":"{{code}}","exp":{{isn * 25}}}"""), 0);

        // The slots are filled after the loop above, since Rook and Moss have to be registered
        // before they can be put into one.
        var master = Registry.SetLobbyPlayer(UserSlotType.Master, Rook)!.EquipData;
        master.c_isn = Rook;
        master.SetWeapon(EUIWeaponSlot.SlotA, Kestrel, "AR00501");
        master.SetWeapon(EUIWeaponSlot.SlotB, Heron, "AS01101");
        // Heron + 1 is serial 3, the second AS01101, so master and mercenary do not share one
        // weapon. Serials 1 to 3 are thus carried, and those from 4 on are spare.
        var mercenary = Registry.SetLobbyPlayer(UserSlotType.Mercenary1, Moss)!.EquipData;
        (mercenary.c_isn, mercenary.a_isn) = (Moss, Heron + 1);
    }
}
