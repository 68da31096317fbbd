/*
 * Plays the lobby through its visible controls and checks its pages, popups, marks, settings and
 * the soldier on show. Most tests begin with Visit, clear the opening popups with ClearTable, and
 * press or read objects by their path in the scene. State on the server is set by SQL through
 * Change, which the client sees only after it loads its data again. Pages are stood in for by Room
 * objects put into the lobby's page table, so navigation can be checked by which page was entered,
 * with what gate way, and how often it was closed.
 */
using System.Numerics;
using Game;

namespace WholeClient.Tests;

/// The lobby as a player finds it, comes back to it, and moves about in it.
public sealed class LobbyShellTests : PlayerOnServers
{
    /// A page that is there, and remembers how it was entered.
    sealed class Room : LobbyPage
    {
        /// <summary>
        /// GateWay stays -1 until the page is entered; entering without an argument reads the same
        /// as entering with 0. Closed counts the closings, so a page left twice shows 2.
        /// </summary>
        public int GateWay = -1, Closed;
        protected override void Created() => pageOpen = true;
        public override void EnterPage() { base.EnterPage(); GateWay = 0; }
        public override void EnterPage(int gateWay) { base.EnterPage(gateWay); GateWay = gateWay; }
        public override void ClosePage() { base.ClosePage(); Closed++; }
    }

    /// <summary>
    /// The page starts inactive and goes into the table under its enum value, which is where the
    /// lobby looks for it; build it before moving to that name. Without a back argument, its step
    /// back is the main lobby.
    /// </summary>
    static Room Build(LobbyUI lobby, ELobbyPage name, ELobbyPage back = ELobbyPage.MainLobby)
    {
        var room = new SceneObject(name.ToString(), lobby.objPageParent).Add<Room>();
        (room.pageName, room.eBackStepPage, room.Object.Active) = (name, back, false);
        lobby.objLobbyPage[(int)name] = room.Object;
        return room;
    }

    /// <summary>
    /// Takes the first object at the path and throws if there is none, so a missing label fails the
    /// test too.
    /// </summary>
    static string Reads(string path) => Sight.Find(path)[0].Get<Label>()!.Reading;
    /// <summary>
    /// A source that is playing at volume 0 does not count, so callers wait until the music can be
    /// heard.
    /// </summary>
    static bool HasMusic() =>
        Core.Presenter.Get<SoundManager>()!.GetBGMSource() is var music && music != null && music!.Playing && music.Volume > 0;
    /// <summary>
    /// A weapon somewhere below the character is not enough: its direct parent must be the
    /// Rig.WeaponR node.
    /// </summary>
    static bool IsArmed(LobbyUI lobby) =>
        lobby.objCharacter!.InChildren<LobbyWeapon>() is var weapon && weapon != null && weapon!.Object.Parent!.Name == Rig.WeaponR;

    [Fact]
    public void What_waits_for_the_player_is_marked_until_he_has_it()
    {
        var lobby = Visit();
        var page = MainLobby.instance!;
        ClearTable();
        Press("Places/More");
        Assert.Equal("Lv 17", Reads("Places/Dispatch/Lock/From"));
        Change($"update accounts set free_give_date = '' where usn = {Me.USN}");       // from the second day on
        Reload();
        // Marks are worked out when asked for, so the update must follow the Reload that brings
        // the changed account.
        lobby.UpdateEventMark();
        Assert.True(lobby.objNewPackageMark.Active);
        Assert.Equal((true, false), (page.objNewMarketMark.Active, page.objNewClanMark.Active));
        Assert.Equal((false, false), (lobby.uiNewSendTroopMark.Active, Data.CheckEndedSendTroop()));

        Assert.True(Ask(done => Data.Free_Get_Item(done)));
        // With the free item taken and all four coupon counts at zero, the package and market
        // marks have to go out again.
        Change($"update accounts set normal_gacha_coupon = 0, jewel_gacha_coupon = 0, low_adv_gacha_coupon = 0, high_adv_gacha_coupon = 0 where usn = {Me.USN}");
        Change($"insert into members values ({Me.USN}, 1, '2026-03-01 00:00:00')");
        // One row makes him a clan member and this one gives him a dispatch that is already over,
        // for the two marks expected to light.
        Change($"insert into dispatches select usn, 1, 1, c_isn, 0, '2026-03-10 11:00:00' from accounts where usn = {Me.USN}");
        Reload();
        // Clan name, clan details and dispatches each have their own call and are fetched here
        // before the marks are updated.
        Assert.True(Ask(done => Calls.GetMyClanName(done)) && Ask(done => Calls.GetMyClanInfo(done)) && Ask(done => Calls.GetSendTroopList(Me.USN, done)));
        lobby.UpdateEventMark();
        page.UpdateNewMark();
        lobby.UpdateNewMark();
        client.Until(() => lobby.uiNewSendTroopMark.Active);
        Assert.Equal((false, false, true), (lobby.objNewPackageMark.Active, page.objNewMarketMark.Active, page.objNewClanMark.Active));
    }

    [Fact]
    public void What_cannot_be_done_sounds_so()
    {
        Visit();
        ClearTable();
        var cues = ((BaseScene)Core.ScenePresenter!).UISound!;
        Redeem("nonsense", "Invalid code.");
        Assert.True(cues.IsPlayingUItag(Cue.Refused, out _));
        // Gives the refusal sound time to end; otherwise the check after the good code could still
        // hear the first one.
        client.Frames(60);
        Redeem("welcome", "Your gift is in your mailbox.");
        Assert.False(cues.IsPlayingUItag(Cue.Refused, out _));

        // Opens the coupon window afresh for each code and clears it away after reading the
        // answer, so no earlier answer can be read by the next call.
        void Redeem(string code, string answer)
        {
            GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_Coupon);
            ((PopCoupon)GlobalUI.instance.currentPopUpPage!).uiinput.Text = code;
            Press("POP_Coupon/OK");
            Read(answer);
            ClearTable();
        }
    }

    [Theory]
    [InlineData(EPopUpMenu.POP_Mission, false)]
    [InlineData(EPopUpMenu.POP_Coupon, true)]
    public void No_halves_of_words_stand_beside_a_large_window(EPopUpMenu window, bool isSmall)
    {
        // The lobby's own panel: a large window fades it away and a small one leaves it at full
        // alpha. The 30 frames before each check give the fade time to finish.
        var writing = Visit().Object.Get<Panel>()!;
        ClearTable();
        client.Frames(30);
        Assert.Equal(1, writing.Alpha);
        GlobalUI.instance!.PopUpClick(window);
        client.Frames(30);
        Assert.Equal(isSmall, writing.Alpha == 1);
        ClearTable();
        client.Frames(30);
        Assert.Equal(1, writing.Alpha);
    }

    [Fact]
    public void Delete_in_the_question_deletes_the_account()
    {
        Visit();
        ClearTable();
        Core.Presenter.Get<UI_BeforeLoadBundle>()!.Popup_DropOut("?");
        Read("Delete");
        Press("POP_TwoButton/Right");
        client.Until(() => Core.Presenter.Get<UI_BeforeLoadBundle>()!.IsShown && !Sight.Reads("?"));
        Restart();
        // The same installation id no longer leads to an account, so logging in with it after the
        // restart must end in an error.
        Assert.Equal(eLoginState.Error, LogIn(Device.Current.InstallationId).State);
    }

    [Fact]
    public void A_drag_area_stretches_over_the_screen_and_turns_the_soldier()
    {
        var lobby = Visit();
        client.Until(() => lobby.GetLobbyPlayerObject != null);
        var area = new SceneObject("Area", lobby.Object).Add<TouchArea>();
        area.Object.Add<Touch2D>().bTouchAll = true;
        client.Frames(2);
        Assert.Equal(new(1280, 576), area.Size);
        var before = lobby.GetLobbyPlayerObject!.Forward;
        Touch2D.instance!.OnDrag(new(30, 5));
        // A drag of 30 across turns him 30 degrees, and the 5 along the other axis adds nothing.
        // The angle has no sign, so the direction of the turn is not checked.
        Assert.Equal(30, Vectors.Angle(before, lobby.GetLobbyPlayerObject.Forward), .1f);
    }

    [Fact]
    public void What_is_new_lights_the_row_of_places_and_a_page_may_offer_its_next()
    {
        var lobby = Visit();
        client.Until(() => lobby.isInitLobby);
        GlobalUI.instance!.CompulsionDeActivePopup();
        Build(lobby, ELobbyPage.Market).eNextStepPage = ELobbyPage.MultiStart;
        lobby.ChangeTargetPage(ELobbyPage.Market, 0);
        // Lit by hand while the market page is open: this one mark must be enough to light the one
        // on the row's left slot.
        lobby.uiNewClanMark.Active = true;
        client.Until(() => lobby.objLeftSlotNewMark.Active);

        lobby.SettingNextStepBtn(true, "On");
        Assert.Equal("On", Reads("NextStep/Label"));
        // The button leads to the market's eNextStepPage, MultiStart. The cast proves that a real
        // MultiBase page came up, and after the try at the inventory one step back must end on
        // MultiStart.
        lobby.OnClick_NextStep();
        ((MultiBase)lobby.currentLobbyPage!).OnClick_Inven(ELobbyPage.Inventory);
        lobby.ChangePrevPage();
        Assert.Equal(ELobbyPage.MultiStart, lobby.GetCurrentPage());
    }

    [Fact]
    public void A_new_player_finds_his_soldier_and_his_money_and_comes_back_to_them_from_a_match()
    {
        var lobby = Visit("Falcon7");
        Assert.Equal(("Falcon7", $"{Me.GOLD:N0}", ELobbyPage.MainLobby),
            (Reads("Profile/Nick"), Reads("Gold/Label"), lobby.GetCurrentPage()));
        client.Until(() => IsArmed(lobby) && HasMusic());
        // Counted before the scene changes, to show later that belongings are loaded again without
        // being lost or doubled.
        int weapons = Me.WeaponInvenData.Count, items = Me.ItemInvenData.Count;

        Assert.Empty(Sight.Find("Inventory/New"));
        // Changes the account behind the client's back: the new gold and the one extra item can
        // only show if the lobby loads them anew on return.
        Change($"delete from mail; update accounts set gold = 30000 where usn = {Me.USN}; insert into items (isn, usn, itemcode, use_cnt, startdate) values (99, {Me.USN}, 'TK05205', 50, '2026-03-01 00:00:00')");
        Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Lobby)));
        // The old LobbyUI may still be the instance while the scene changes, so waiting for a
        // non-null one would not be enough.
        client.Until(() => LobbyUI.instance != null && LobbyUI.instance != lobby);
        var again = LobbyUI.instance!;
        // Built on the new lobby, since each LobbyUI has its own page table, and before Lobby()
        // runs, because the chosen game mode makes the lobby open on this page with the mode as
        // its gate way.
        var matches = Build(again, ELobbyPage.MultiPVP);
        Registry.SetGameMode((int)eGameMode.Normal_Team_DeathMatch_Mode);
        Lobby();
        Assert.Equal((ELobbyPage.MultiPVP, (int)eGameMode.Normal_Team_DeathMatch_Mode, "30,000"),
            (again.GetCurrentPage(), matches.GateWay, Reads("Gold/Label")));
        Assert.Equal((weapons, items + 1), (Me.WeaponInvenData.Count, Me.ItemInvenData.Count));
        client.Until(() => IsArmed(again) && HasMusic());
        AwaitAnswers();
        Change("delete from mail");     // on a slow machine the day's gift has come only now
        Assert.True(Ask((QZManager.OnWebNetworkComplete done) => Data.ReadMail(false, done)));
        again.ChangeTargetPage(ELobbyPage.MainLobby, 0);
        client.Until(() => Sight.Find("Inventory/New").Count == 1);     // the steel would make a weapon better, and no gift waits any more
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void Back_leads_through_the_pages_and_a_page_without_a_template_is_not_entered()
    {
        var lobby = Visit();
        // No page has been built under this name, so the call must leave the player where he is.
        lobby.OpenPage(ELobbyPage.MainWeaponDisassemble);
        Assert.Equal(ELobbyPage.MainLobby, lobby.GetCurrentPage());
        while (GlobalUI.instance!.PopupCount > 0) Escape();     // the day's calendar, what follows it

        // Their steps back differ on purpose: the weapon page returns to the inventory, while the
        // friends page names itself and so cannot be left by Escape.
        var (inventory, weapons, shop,
            friends) = (Build(lobby, ELobbyPage.Inventory), Build(lobby, ELobbyPage.MainWeaponInven, ELobbyPage.Inventory),
                Build(lobby, ELobbyPage.Market), Build(lobby, ELobbyPage.MainFriend, ELobbyPage.MainFriend));
        Press("Places/Inventory");
        lobby.ChangeTargetPage(ELobbyPage.MainWeaponInven, 1);
        Assert.Equal((1, 1), (weapons.GateWay, inventory.Closed));
        Press("TopBar/Gold");
        Assert.Equal((ELobbyPage.Market, 4), (lobby.GetCurrentPage(), shop.GateWay));
        // Pressed again while already in the market: the stack must keep its single entry, the
        // weapon page, and not gain the market itself.
        Press("TopBar/Gold");
        Assert.Single(lobby.PageStack);
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>()!;
        boxes.Popup_Messagebox("An answer, please");
        // An open message box holds Escape back from the pages, so the market stays. The unlock
        // box below differs: Escape closes it, but still does not move the page.
        Escape();
        Assert.Equal(ELobbyPage.Market, lobby.GetCurrentPage());
        boxes.CloseAllPopups();
        boxes.Popup_UnLockItem("Rifle", "Kestrel", "Thing/Kestrel", Pop_TwoButton.eType_pop.UnLock_Weapon);
        Escape();
        Assert.Equal((false, ELobbyPage.Market), (boxes.IsShown, lobby.GetCurrentPage()));
        boxes.Popup_UnLockItem("Rifle", "Kestrel", "Thing/Kestrel", Pop_TwoButton.eType_pop.UnLock_Weapon);
        Press("Unlocked/ToShop");
        // The market is entered again from within itself: the gate way changes to the weapons
        // section, yet the stack does not grow, so the next Escape leads to the weapon page.
        Assert.Equal((false, MainMarket.Weapons, 1), (boxes.IsShown, shop.GateWay, lobby.PageStack.Count));
        Escape();
        Assert.Equal(ELobbyPage.MainWeaponInven, lobby.GetCurrentPage());
        // Puts a competing way back on the stack. The weapon page's own eBackStepPage wins, and
        // the stacked market stays there unused, hence the count of 1.
        lobby.AddPageStack(ELobbyPage.Market);
        Escape();       // from a loadout to its inventory, whatever else waits
        Assert.Equal((ELobbyPage.Inventory, 1), (lobby.GetCurrentPage(), lobby.PageStack.Count));
        // With the settings open, Escape closes that popup and leaves the page alone.
        Press("TopBar/Settings");
        Escape();
        Assert.Equal((ELobbyPage.Inventory, 0), (lobby.GetCurrentPage(), GlobalUI.instance.PopupCount));
        lobby.ChangeTargetPage(ELobbyPage.MainLobby, 0);       // from here no way leads back
        Assert.Equal((ELobbyPage.MainLobby, 0), (lobby.GetCurrentPage(), lobby.PageStack.Count));
        Escape();
        Read("Do you want to quit?");
        // The second Escape only dismisses the question, so the client is still running for the
        // next move.
        Escape();
        lobby.QuickMovePage(20600);
        Escape();       // its own way back: it stays
        Assert.Equal((ELobbyPage.MainFriend, 0), (lobby.GetCurrentPage(), friends.Closed));
    }

    /// <summary>
    /// Press and release each get a frame of their own, so the client sees both; without the
    /// release the next Escape would not be a new press.
    /// </summary>
    void Escape()
    {
        Input.FeedKey(Key.Escape, true);
        client.Frames();
        Input.FeedKey(Key.Escape, false);
        client.Frames();
    }

    [Fact]
    public void A_finger_on_the_soldier_turns_him_and_he_turns_back()
    {
        var lobby = Visit();
        var soldier = lobby.objCharacter!;
        ClearTable();
        client.Frames(50);
        // He rests at 160 degrees. A drag of 20 brings him to about 80, so he turns some 4 degrees
        // per unit, against the direction of the drag.
        Assert.Equal(160, soldier.Euler.Y, 1f);
        Drag(new(600, 300), 20);
        Assert.Equal(80, soldier.Euler.Y, 3f);
        // Turning back starts only once the finger is lifted, as Drag leaves it down; 100 frames
        // are enough to reach 160 again.
        Input.FeedTouch(1, new(620, 300), false);
        client.Frames(100);
        Assert.Equal(160, soldier.Euler.Y, 1f);
        Drag(new(400, 300), 20);        // beside him
        Assert.Equal(160, soldier.Euler.Y, 1f);
        Input.FeedTouch(1, new(420, 300), false);

        void Drag(Vector2 from, float way)
        {
            // The touch gets its own frame before it moves, so the client has a starting point to
            // measure the way from.
            Input.FeedTouch(1, from, true);
            client.Frames();
            Input.FeedTouch(1, from + new Vector2(way, 0), true);
            client.Frames();
        }
    }

    [Fact]
    public void Content_that_came_with_the_program_is_never_offered_for_download()
    {
        Visit();
        Change($"update accounts set UnlockIndex = 49 where usn = {Me.USN}");
        StartUp();
        Press("Known/Start");
        var lobby = Lobby();
        // An account at 49 must give 9 both as the highest index and as the stored one, with
        // nothing left to download.
        Assert.Equal((9, 9, false), (lobby.ChkMaxUnlockIndex(), Preferences.Get("ResourceIndex"), lobby.DownloadBtn.Active));
    }

    [Fact]
    public void Resetting_the_settings_brings_the_frame_rate_back_at_once()
    {
        Visit();
        Press("TopBar/Settings");
        // The slider's low end gives 20 frames a second; no window is closed before the check, so
        // the rate must change at once.
        GlobalUI.instance!.FindPopup(EPopUpMenu.POP_Option)!.Object.Find("Frames/Slider")!.Get<Slider>()!.Value = 0;
        Assert.Equal(20, Clock.FrameRate);
        Press("POP_Option/Reset");
        Assert.Equal(60, Clock.FrameRate);
    }

    [Fact]
    public void Settings_hold_at_once_and_after_a_restart()
    {
        Visit();
        Press("TopBar/Settings");
        var window = GlobalUI.instance!.FindPopup(EPopUpMenu.POP_Option)!.Object;
        // A click flips the switch, so music and chat go from on to off.
        window.Find("Music/Switch")!.Get<Toggle>()!.OnClick();
        window.Find("Chat/Switch")!.Get<Toggle>()!.OnClick();
        window.Find("Frames/Slider")!.Get<Slider>()!.Value = .5f;
        window.Find("Aim/Slider")!.Get<Slider>()!.Value = 1;
        window.Find("Graphics/Slider")!.Get<Slider>()!.Value = 0;
        // Half way along the frame slider gives 40, between 20 at the low end and 60 after a
        // reset.
        Assert.Equal((true, 40), (!Core.Singleton.Get<Option>()!.Bgm, Clock.FrameRate));
        Press("POP_Option/Close");

        StartUp();
        Press("Known/Start");
        Lobby();
        Press("TopBar/Settings");
        // Fetched after the new start, so these values come from what was stored and not from the
        // window used before.
        var option = Core.Singleton.Get<Option>()!;
        Assert.Equal((false, false, 40, 30, 1), (option.Bgm, option.Chatting, option.FrameRate, option.AimSensitivity, option.GraphicLevel));
        Assert.Equal(("30", "Medium", "Low"), (Reads("Aim/Value"), Reads("Frames/Value"), Reads("Graphics/Value")));
    }

    [Fact]
    public void When_the_servers_are_silent_the_player_keeps_what_he_had()
    {
        var lobby = Visit();
        int weapons = Me.WeaponInvenData.Count;
        // Stopped before the scene change, so the new lobby gets no answer to its requests and
        // must go on with the weapons already held.
        StopServers();
        Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Lobby)));
        client.Until(() => LobbyUI.instance != null && LobbyUI.instance != lobby);
        Lobby();
        Assert.Equal((weapons, ELobbyPage.MainLobby), (Me.WeaponInvenData.Count, LobbyUI.instance!.GetCurrentPage()));
        StartServersAgain();
    }

    [Fact]
    public void A_device_that_is_behind_its_account_catches_up_by_the_download_button()
    {
        var lobby = Visit();
        ClearTable();
        Change($"update accounts set UnlockIndex = 15 where usn = {Me.USN}");
        Reload();
        // Sets the device back while the account stands at 15, which makes the download button
        // appear; catching up then has to store 2.
        Preferences.Set("ResourceIndex", 0);
        lobby.SetActiveDownLoadBtn();
        Assert.True(lobby.DownloadBtn.Active);
        lobby.Click_DownLoadUnlock();
        client.Until(() => !lobby.DownloadBtn.Active);
        Assert.Equal(2, Preferences.Get("ResourceIndex"));
    }
}
