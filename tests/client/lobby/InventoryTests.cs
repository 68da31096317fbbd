/*
 * Plays through the lobby's inventory with a newly visited player against running servers, from
 * comparing and equipping to levelling, selling, taking apart, soldiers, names and visits. Own
 * comes first in every test: it fills the lobby field, grants things on the server, reloads the
 * client's data and opens the inventory. The tests then press widgets by their path, wait with
 * client.Until for the answer, and compare what the windows show with Me and Registry. Change
 * alters the database without telling the client, which is how refusals are brought about.
 * ComeBack starts the client anew, so what is checked after it must have been saved and not merely
 * shown.
 */
using System.Linq;
using System.Numerics;
using Game;

namespace WholeClient.Tests;

/// A player among his weapons and soldiers, on the real servers.
public sealed class InventoryTests : PlayerOnServers
{
    const string NotSaved = "The change couldn't be saved.";

    /// <summary>
    /// Filled by Own and filled again by ComeBack, since a new start brings a new lobby. Other
    /// objects taken from the scene before a ComeBack have to be looked up again too.
    /// </summary>
    LobbyUI lobby;

    /// <summary>
    /// Looked up on each use, so it follows a change of the leading soldier and a ComeBack. Keep
    /// its values in a local where the state from before an action is needed.
    /// </summary>
    static EquipData Master => Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
    /// <summary>
    /// The names are joined without a separator, so StartsWith looks at the first weapon only.
    /// While no weapon stands there the text is empty, and a wait on it just goes on.
    /// </summary>
    static string InHands => string.Concat(Scene.All<LobbyWeapon>().Select(weapon => weapon.Object.Name));
    /// <summary>
    /// Hidden models count too, so one that was switched off but left behind is noticed. Those
    /// hanging under another object do not count.
    /// </summary>
    static int Models => Scene.All<Weapon>(hidden: true).Count(weapon => weapon.Object.Parent == null);

    /// A new player who has these things too, in his inventory's first page.
    void Own(params (string Code, int Count)[] things)
    {
        lobby = Visit("Falcon7");
        ClearTable();
        // Marks each guide as seen, with keys such as ManagingTutorial, before the inventory
        // opens. Otherwise a guide could stand in the way of the presses that follow.
        foreach (string guide in (string[])["Managing", "WeaponChange", "WeaponLevelUp", "CharacterChange", "CharacterLevelUp",
            "Warehouse"]) Preferences.Set(guide + "Tutorial", 1);
        // Goes straight to the server, so the client knows nothing of these things until the two
        // requests below have answered.
        foreach (var (code, count) in things) servers.Players.Give(Me.USN, code, count);
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)) && Ask(done => Data.GetCharacterInfo(done)));
        Press("Places/Inventory");
    }

    void ComeBack()
    {
        // A fresh start drops what the client held in memory. Whatever it shows afterwards was
        // loaded from the servers.
        StartUp();
        Press("Known/Start");
        lobby = Lobby();
        ClearTable();
    }

    void Tab(string path)
    {
        // Takes the first match and clicks its Toggle directly, then runs frames so that the page
        // has followed before the caller looks. A path that matches nothing fails here, on the
        // index.
        Sight.Find(path)[0].Get<Toggle>()!.OnClick();
        client.Frames();
    }

    /// Reads a message, and closes all windows.
    void Told(string words)
    {
        // The message has to be read before the windows are closed. The wait between the two lets
        // the blocking overlays go first, so that the next press does not come while a save still
        // holds the screen.
        Read(words);
        client.Until(() => !GlobalUI.instance!.IsShow(EPopUpMenu.POP_Stop) && !GlobalUI.instance.IsShow(EPopUpMenu.POP_AlphaStop));
        ClearTable();
    }

    /// <summary>
    /// Clicks the first cell with this code, which opens the comparison with the weapon in the
    /// current slot. With several copies the first listed one is taken, and with none First throws.
    /// </summary>
    static void Compare(string code) => Scene.All<WeaponItem>().First(cell => cell.weaponCode == code).uiBtn.OnClick();

    [Fact]
    public void A_rifle_out_of_the_welcome_box_is_compared_equipped_and_kept()
    {
        Own(("AS01101", 1), ("AR00601", 1));
        Assert.True(Ask(done => Data.ReadMail(false, done)));
        lobby.strWeaponSelectItemCode = "FU07005";
        // The window is told which mail it serves by that mail's key as text. Single also makes
        // sure that just one welcome box is waiting.
        GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_WeaponSelect,
            Me.MailDatas.Single(mail => mail.Value.give_itemid == 7005).Key.ToString());
        Assert.Equal(["AR00601"], Scene.All<WeaponItem>().Where(static cell => cell.objHave != null && cell.objHave.Active).Select(cell => cell.weaponCode));
        Press("ChoiceCell#3");
        Press("POP_WeaponSelect/Take");
        Told("A new weapon!");

        Press("A/Change");
        // He now has two AS01101, the given one and the one he started with in his second slot.
        // Only the free one has its button enabled, so the filter leaves a single cell. Putting it
        // in the first slot is refused, because the second already holds that type.
        Scene.All<WeaponItem>().Single(cell => cell.weaponCode == "AS01101" && cell.uiBtn.Enabled).uiBtn.OnClick();
        Press("POP_WeaponChange/Equip");
        Told("two weapons of the same type");

        // AR01201 was not among the things given by Own, so finding its cell already shows that
        // the box's choice arrived.
        Compare("AR01201");
        var window = Scene.First<PopWeaponChange>()!;
        // The Kestrel hits harder.
        Assert.Equal((true, false), (window.weaponLeft.uiOption[0].IsMarked, window.weaponRight.uiOption[0].IsMarked));
        Press("POP_WeaponChange/Equip");
        Read("Weapon equipped.");
        // After the save the same window has changed sides: the new rifle stands left as the worn
        // one, and the old AR00501 stands right.
        Assert.Equal(("AR01201", "AR00501"), (window.weaponLeft.Weapon.itemcode, window.weaponRight.Weapon.itemcode));
        Assert.Equal((false, true), (window.objBefore.Active, window.objAfter.Active));     // now the yellow button closes
        client.Until(() => InHands.StartsWith("Lynx"));

        ComeBack();
        client.Until(() => InHands.StartsWith("Lynx"));
        Assert.Equal("Thing/Lynx", Sight.Find("Loadout/First/Icon")[0].Get<Sprite>()!.SpriteName);

        const int warehouse = 3012;
        Registry.SetGameMode((int)eGameMode.AI_Team_DeathMatch_Mode);
        ((LobbyScene)Core.ScenePresenter!).StartSingleGame(warehouse, teams: true, PVPBotDeathMatchTab.eDifficulty.Normal);
        client.Until(() => Registry.MyCharacter != null && Registry.MyCharacter.currentWeapon != null);
        // The match takes its weapon by number: AR01201 has factory index 1201. This shows that
        // the saved loadout reaches the game and not just the lobby.
        Assert.Equal(1201, Registry.MyCharacter!.currentWeapon!.iFactoryIndex);
    }

    [Fact]
    public void The_lobby_saves_for_whomever_the_inventory_edits()
    {
        Own(("AR01201", 1), ("CY00032", 1), ("KZ200007", 3));
        var gun = Me.WeaponInvenData.Single(weapon => weapon.itemcode == "AR01201");
        // Picks a mercenary without a seat, so that seating him below is a real change.
        long mercenary = Belongings.Characters(Belongings.Mercenaries).First(isn => !Belongings.IsInSlot(isn));

        // With no phase chosen there is nobody to save for, so both calls must answer false and
        // not fall back on the master.
        lobby.SaveSelectInventoryPhase(EUIInventoryPhase.None);
        Assert.False(Ask(done => lobby.ChangeWeapon(gun.isn, gun.itemcode, done)));
        Assert.False(Ask(done => lobby.EquipSkill("KZ200007", 3, done)));

        lobby.SaveSelectInventoryPhase(EUIInventoryPhase.Master);
        // The slot decides where the rifle goes: it lands in b while a keeps AR00501. The call
        // accepts this pair, though the warehouse window refuses the same two as one type, so that
        // rule is kept by the windows and not by ChangeWeapon.
        lobby.SaveSelectedWeaponSlot(EUIWeaponSlot.SlotB);
        Assert.True(Ask(done => lobby.ChangeWeapon(gun.isn, gun.itemcode, done)));
        Assert.True(Ask(done => lobby.ChangeCartridge(0, "", done)));
        Assert.True(Ask(done => lobby.EquipSkill("KZ200007", 1, done)));
        Assert.Equal("KZ200007", Master.GetItemSkillData(0).skill_02);
        // The phase is switched before the call, as ChangeCharacter gets only the mercenary and
        // takes his seat from the phase.
        lobby.SaveSelectInventoryPhase(EUIInventoryPhase.Mercenary2);
        Assert.True(Ask(done => lobby.ChangeCharacter(mercenary, done)));

        ComeBack();
        Assert.Equal(("AR00501", "AR01201"), (Master.a_itemcode, Master.b_itemcode));
        Assert.True(Belongings.Carries(UserSlotType.Mercenary2, mercenary));
    }

    [Fact]
    public void One_lit_model_stands_however_fast_the_slots_change_and_follows_the_finger()
    {
        Own();
        Press("A/Change");
        var page = MainWeaponInven.instance!;
        // Five clicks with no frame between them: B, A, B, A, B. The last one wins, so the Heron
        // of slot B must stand, and models still loading for earlier clicks must not stay.
        for (int i = 0; i < 5; i++) page.Click_Slot(i % 2 == 0 ? EUIWeaponSlot.SlotB : EUIWeaponSlot.SlotA);
        client.Until(() => page.obj_3D_Weapon != null);
        // Waiting for the first model is not enough, since a late one could still arrive. Sixty
        // more frames give it the time to show up in the count.
        client.Frames(60);
        var model = page.obj_3D_Weapon!;
        var lamp = Scene.FindAny("LobbyWeaponLight")!;
        Assert.Equal((1, true, true), (Models, model.Name.StartsWith("Heron"), lamp.Active));
        Assert.True(Vector3.Distance(lamp.Position, model.Position) < lamp.Get<Lamp>()!.Range);
        var lens = Scene.First<LensEffect>()!;
        // The lens has to be focused at the model's depth, to within half a unit, or the weapon
        // would look blurred.
        Assert.Equal(lens.FocusPoint.Z, model.Get<BoxCollider>()!.Bounds.Centre.Z, .5f);

        // The angle from before the drags, for checking that a click on the tab brings it back.
        float side = model.Euler.Y;
        var middle = Camera.Main!.WorldToScreen(model.Get<BoxCollider>()!.Bounds.Centre);
        // Forty pixels to the right turn the model by 40 degrees, give or take 2. The same stroke
        // begun at height 90 must not turn it.
        Assert.Equal(40, Drag(new(middle.X, middle.Y)), 2f);
        Assert.Equal(0, Drag(new(middle.X, 90)), 2f);       // on the turntable, below its rest
        page.Click_Slot(page.eCurrentWeaponSlot);
        client.Frames();
        Assert.Equal(side, model.Euler.Y, 15f);     // every tab shows its side again

        lobby.ChangePrevPage();
        client.Frames();
        // Leaving the page has to clear up all it put there: no model is left, not even a hidden
        // one, the lamp is out, and the soldier is back at full scale with the lens on him.
        Assert.Equal((0, false, Vector3.One), (Models, lamp.Active, lobby.objCharacter!.LocalScale));
        Assert.True(Vector3.Distance(lens.FocusPoint, lobby.objCharacter.Position) < 1.5f);

        float Drag(Vector2 from)
        {
            // Finger down, moved 40 to the right, then lifted at the same spot, with frames after
            // each step so that each is seen as its own event. The result is the old angle minus
            // the new one, so a stroke to the right comes out positive.
            float before = model.Euler.Y;
            foreach (var (way, down) in ((float, bool)[])[(0, true), (40, true), (40, false)])
            {
                Input.FeedTouch(1, from + new Vector2(way, 0), down);
                client.Frames();
            }
            client.Frames();
            return before - model.Euler.Y;
        }
    }

    [Fact]
    public void The_cross_on_a_material_takes_all_of_it_back()
    {
        Own(("TK05201", 10), ("TK05202", 5));
        Press("A/LevelUp");
        var tab = Scene.First<LevelUpTab>()!;
        // Automatic choice puts all the materials on the pile: 10 and 5.
        Tab("Auto/Switch");
        // The stock grows while the pile is already laid. The refresh below must keep the pile at
        // 10 and 5 and leave the new piece in the stock.
        servers.Players.Give(Me.USN, "TK05201", 1);         // out of the mail, say
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        lobby.UpdatePage();
        Assert.Equal([10, 5], tab.pile.UsingItemList.Select(kind => kind.count));
        Press("Used/1/Held/All");
        Assert.Equal([("TK05202", 5)], tab.pile.UsingItemList.Select(kind => (kind.itemcode, kind.count)));
        // The ten taken back and the one that came later make 11, while the second kind is still
        // wholly on the pile.
        Assert.Equal([11, 0], tab.pile.InvenItemList.Select(kind => kind.count));
    }

    [Theory]
    [InlineData("A/LevelUp", "TK05201", "TK05204", 1006)]
    [InlineData("Soldier/LevelUp", "EW05301", "EW05302", 11008)]
    public void A_level_up_brings_what_it_showed_for_what_it_asked_also_on_a_slow_machine(string way, string first, string second,
        int quest)
    {
        Own((first, 10), (second, 5), ("FE05901", 600));        // on the level on which the quests open
        Press(way);
        var tab = Scene.First<LevelUpTab>()!;
        // Shows level 2 as being ahead while nothing is on the pile yet. Once materials are chosen
        // these labels must be hidden, as the preview takes their place.
        Assert.Equal(("2", true), (tab.panel.uiAhead[0].Text, tab.panel.uiAhead[0].Object.ActiveInTree));
        Tab("Auto/Switch");
        // A press on a used material takes back one piece, so 10 becomes 9. The cross in the other
        // test takes back the whole kind.
        Press("Used/1");
        Assert.All(tab.panel.uiAhead, next => Assert.False(next.Object.Active));
        Assert.Equal([9, 5], tab.pile.UsingItemList.Select(kind => kind.count));
        // Both are noted before the upgrade: the text of the preview column, and the gold left
        // after the pile's price. Afterwards the page must show just these.
        var (promised, gold) = (Shown(tab.panel.preview), Me.GOLD - tab.pile.iGold);
        Assert.NotEqual(promised, Shown(tab.panel.now));

        // Pressed twice on purpose. The second press must not pay again, or the gold would fall
        // below the amount worked out above.
        Press("Upgrade");
        Press("Upgrade");
        client.Until(() => Me.GOLD == gold && tab.panel.objLevelUpFx.Active);
        // 42 frames of a twentieth of a second are 2.1 seconds at a low frame rate. The effects
        // must have run out by then, with the numbers at their promised end and no window left
        // open.
        client.Frames(42, 1 / 20f);
        Assert.Equal((false, 0, promised, gold), (tab.bUpgrading, GlobalUI.instance!.PopupCount, Shown(tab.panel.now), Me.GOLD));
        client.Until(() => Me.missiondata.Exists(mission => mission.mission_Key == quest && mission.clear_count == 1));

        // Puts the level before the stats and joins them into one text, so a single comparison
        // covers the whole column.
        static string Shown(LevelUpPanel.Column column) =>
            string.Join(' ', column.uiStats.Prepend(column.uiLevel).Select(label => label.Text));
    }

    [Fact]
    public void Materials_that_do_not_reach_the_next_level_are_not_called_a_level_up()
    {
        // Four of these fill only 15% of the way, so the word on the button must change from the
        // level to the share that is added.
        Own(("TK05202", 4));
        Press("A/LevelUp");
        var word = Scene.First<LevelUpTab>()!.panel.uiUpgradeWord;
        Assert.Equal("Level up", word.Reading);
        Tab("Auto/Switch");
        Assert.Equal("Add 15%", word.Reading);
    }

    [Fact]
    public void A_level_up_that_costs_the_next_gun_or_too_much_does_not_invite_him()
    {
        Own(("TK05201", 20), ("TK05202", 20));
        // The materials reach 100%, but 100 gold does not pay for them. So the button stays plain
        // and the tab gets no mark.
        Have(gold: 100);
        Press("A/LevelUp");
        var panel = Scene.First<LevelUpTab>()!.panel;
        Tab("Auto/Switch");
        Assert.Equal(("Button_Plain", "100%", false), (panel.uiUpgrade.SpriteName, panel.uiPercent.Text, MainWeaponInven.instance!.objLevelTab_New.Active));

        // The upgrade costs 14,000: 41,000 leaves 27,000, less than the 40,000 the next gun costs,
        // so a warning stands in place of the invitation. With 90,000 there remain 76,000, which
        // is enough for both, and the button lights up.
        Have(gold: 41_000);
        lobby.UpdatePage();
        Assert.Matches("^That leaves 27,000, and the [A-Z].* costs 40,000$", panel.uiLost.Text);
        Assert.Equal(("", "Button_Plain", false), (panel.uiLeft.Text, panel.uiUpgrade.SpriteName, MainWeaponInven.instance!.objLevelTab_New.Active));

        Have(gold: 90_000);
        lobby.UpdatePage();
        Assert.Equal(("", "76,000 left after that", "Button_Go"), (panel.uiLost.Text, panel.uiLeft.Text, panel.uiUpgrade.SpriteName));
    }

    [Fact]
    public void After_my_soldiers_come_the_faces_of_those_whom_I_could_still_get()
    {
        // CZ00003 is now his own and must be missing among the others, while CZ00004, which he
        // lacks, must be there.
        Own(("CZ00003", 1));
        Press("Soldier/Skins");
        var faces = MainCharacterInven.instance!.objOthers.AllInChildren<Sprite>().Select(sprite => sprite.SpriteName).ToList();
        Assert.Contains(UIUtil.GetCharIcon("CZ00004", "Inven"), faces);
        Assert.DoesNotContain(UIUtil.GetCharIcon("CZ00003", "Inven"), faces);
    }

    [Fact]
    public void What_the_server_refuses_is_not_shown_as_done_and_the_next_try_works()
    {
        Own(("AR00601", 1), ("AR00301", 1), ("TK05201", 4));
        // The row goes from the database only. The client still lists the rifle and lets him press
        // Equip, so the refusal has to come from the server.
        Change("delete from weapons where itemcode = 'AR00601'");
        Press("A/Change");
        Compare("AR00601");
        Press("POP_WeaponChange/Equip");
        Told(NotSaved);
        // The lobby must show the Kestrel, his AR00501, again, and the page must agree with the
        // saved loadout.
        client.Until(() => InHands.StartsWith("Kestrel"));
        Assert.Equal(("AR00501", "AR00501"), (Master.a_itemcode, MainWeaponInven.instance!.view.Weapon.itemcode));
        Compare("AR00301");
        Press("POP_WeaponChange/Equip");
        Told("Weapon equipped.");

        Tab("Tabs/LevelUp");
        // The client is not told of either amount. The first pass fails on the server for want of
        // gold, the second goes through, which shows that a refusal does not lock the page.
        foreach (int gold in (int[])[0, 200])
        {
            Change($"update accounts set gold = {gold} where usn = {Me.USN}");
            Press("Stock/1");
            Press("Upgrade");
            if (gold == 0) Told(NotSaved);
        }
        // The material must count on the weapon just as the server booked it; a wait for exactly
        // 50 does not end on another value.
        client.Until(() => Me.GetWeaponExpFromIsn(Master.a_isn) == 50);
    }

    [Fact]
    public void A_visit_shows_the_other_players_things_and_changes_nobodys()
    {
        Own();
        lobby.ChangePrevPage();
        Assert.True(Ask(done => Calls.GetPvP_RankingTop100(true, done)));
        // Neither he himself nor a friend, because the button for a friend request is pressed
        // below.
        var other = QZManager.rankingTop100_List.First(player => player.usn != Me.USN && !UIUtil.IsExistFriendData(Me.friendData, player.usn));
        Assert.True(Ask(done => Data.Get_FriendInfo(other.usn, done)));
        // This panel is left open before the visit, to see that entering the page closes it.
        Scene.First<MainInven_CharacterDetailInfo>(hidden: true)!.Object.Active = true;     // left open
        lobby.isFriendPage = true;
        Press("Places/Inventory");
        Assert.Empty(Scene.All<MainInven_CharacterDetailInfo>());

        var (hub, his) = (MainInven.instance!, Registry.GetFriendLobbyPlayer(UserSlotType.Master)!.EquipData);
        // Exchanging the slots must do nothing on a visit: slot 0 still holds the other player's
        // first weapon, and no window has opened.
        hub.WeaponSlotExchangeBtnClick();
        Assert.Equal((Registry.FriendUser.NickName, his.a_isn), (hub.ProfileSlot.uiCodeName!.Text, hub.WeaponSlot[0].weaponSpec.isn));
        Assert.Equal((0, 0), (Sight.Find("A/Change").Count, GlobalUI.instance!.PopupCount));
        Press("Weapons/Request");
        Told("a friend request");

        // The test does not reset isFriendPage itself. Going back must end the visit, or the next
        // opening would show the other player again.
        lobby.ChangePrevPage();
        Press("Places/Inventory");
        Assert.Equal(("Falcon7", Master.a_isn), (hub.ProfileSlot.uiCodeName.Text, hub.WeaponSlot[0].weaponSpec.isn));
    }

    [Fact]
    public void A_page_that_is_left_during_a_save_leaves_no_overlay_behind()
    {
        Own();
        // Clicked directly, and the page changes before this test runs another frame, so the save
        // is still under way. The exchange must still arrive, with the Heron in first place, and
        // its overlay must close though its page is gone.
        Sight.Find("Swap")[0].Get<Button>()!.OnClick();
        lobby.ChangeTargetPage(ELobbyPage.MainLobby, 0);
        client.Until(() => GlobalUI.instance!.PopupCount == 0 && InHands.StartsWith("Heron"));
    }

    [Fact]
    public void Soldier_seats_and_lead_are_as_they_were_left_with_both_weapons_and_the_skills()
    {
        Own(("CZ00003", 1), ("CY00032", 1), ("CY00033", 1), ("CY00034", 1));
        Press("Soldier/Skins");
        Press("SkinChoice#2");
        Press("Wear");
        Told("Soldier selected.");
        Tab("Tabs/Mercenaries");
        Press("MercenaryCell/Seat#2");
        Told("Soldier selected.");
        Press("MercenaryCell/Compare#3");
        Press("POP_CharacterChange/Change");
        Told("Soldier selected.");
        long last = Registry.GetAllLobbyPlayers().Single(owned => owned.Value.GetCharacterItemCode() == "CY00034").Key;
        // Saved straight through the lobby, without a window, so the cells checked next have to
        // follow the new seat by themselves.
        Assert.True(Ask(done => lobby.SaveEquipInfo((int)UserSlotType.Mercenary2, last, done)));
        // Four mercenaries and three seats: the three given ones now sit as master, first and
        // second mercenary. Only the one he began with, first by isn, can still be seated.
        Assert.Equal([true, false, false, false],
            Scene.All<MercenaryItem>().OrderBy(cell => cell.itemIsn).Select(cell => cell.buttons[0].Enabled));

        // Checked once on what the client holds and once on what the server gave back, so a seat
        // that was only shown would fail the second time.
        Check();
        ComeBack();
        Check();

        static void Check()
        {
            // The skin and the seat are read by different calls: the master looks like CZ00003,
            // while CY00033 sits in his seat.
            Assert.Equal(("CZ00003", "CY00033", "CY00032", "CY00034"),
                (Registry.GetLobbyPlayerWithSkin(UserSlotType.Master)!.GetCharacterItemCode(), In(UserSlotType.Master),
                    In(UserSlotType.Mercenary1), In(UserSlotType.Mercenary2)));
            Assert.Equal(("AR00501", "AS01101", "KZ200001"), (Master.a_itemcode, Master.b_itemcode, Master.GetItemSkillData(4).skill_02));
        }

        static string In(UserSlotType slot) => Registry.GetLobbyPlayer(slot)!.GetCharacterItemCode();
    }

    [Fact]
    public void Each_keeps_his_own_weapon_and_none_is_in_two_hands()
    {
        Own(("CZ00003", 1), ("CY00032", 1), ("CY00033", 1), ("AR00301", 1));
        // Lets the owned character with this code lead and returns the code of the first weapon he
        // then carries. Soldiers, told by their code's prefix, are worn as a skin, and mercenaries
        // are made master.
        string Lead(string code)
        {
            long isn = Registry.GetAllLobbyPlayers().Single(owned => owned.Value.GetCharacterItemCode() == code).Key;
            if (code.StartsWith(Belongings.Soldiers)) lobby.WearSkin(isn);
            else lobby.MakeMaster(isn);
            Told("Soldier selected.");
            // Gathers both weapons of those seated and the first weapon recorded for each owned
            // character. Zero means an empty hand and is left out, as several may be empty. If any
            // isn turns up twice, one weapon is in two hands.
            var hands = Registry.GetLobbyPlayers().Where(player => player != null)
                .SelectMany(player => (long[])[player!.EquipData.a_isn, player.EquipData.b_isn]).Where(weapon => weapon != 0).ToList();
            hands.AddRange(Registry.GetAllLobbyPlayers().Keys.Select(each => Registry.GetEquipData(each).a_isn).Where(weapon => weapon != 0));
            Assert.Equal(hands.Distinct().Count(), hands.Count);
            return Master.a_itemcode;
        }

        Assert.Equal("AR00301", Lead("CY00032"));       // the free one
        Assert.Equal("AR00301", Lead("CY00033"));       // nothing is free: he takes it over
        Assert.Equal("AR00501", Lead("CZ00003"));       // the soldiers' own
        Assert.Equal("AR00501", Lead("CZ00001"));
        // CY00033 gets back the rifle he took over, though two soldiers have led in between. So
        // each one's weapon is kept while others lead.
        Assert.Equal("AR00301", Lead("CY00033"));
        ComeBack();
        Assert.Equal("AR00501", Lead("CZ00001"));
        Assert.Equal("AS01101", Master.b_itemcode);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Exactly_the_ticked_weapons_are_sold_however_far_apart_they_lie(bool oneIsRefused)
    {
        // With the three weapons he starts with these make 60. Three are ticked below, so 57 must
        // stay.
        Own(("AR00601", 55), ("AR00301", 1), ("AR01211", 1));
        Press("Weapons/Warehouse");
        Press("Own/Sell");
        var batch = PopWeaponBatchProcess.instance!;
        Assert.DoesNotContain(batch.Object.AllInChildren<WH_WeaponItem>(false), cell => Util.IsEquip(cell.weaponIsn));
        foreach (float place in (float[])[0, .5f, 1])       // the first, one of many, the only one of its kind
        {
            // The list is scrolled and given frames before its cells are read, since they may show
            // other weapons then. Each cell's mark is compared with the list by isn, so a mark
            // that stayed with the cell and not with its weapon is caught.
            batch.saleScrollView.Place = place;
            client.Frames();
            var cells = batch.Object.AllInChildren<WH_WeaponItem>(false);
            cells[place switch { 0 => 0, 1 => ^1, _ => 10 }].WeaponClick();
            Assert.All(cells, cell => Assert.Equal(batch.IsInList(cell.weaponIsn), cell.objSelect!.Active));
        }
        // Taken down before the sale, while the ticks still exist. In the refused case the second
        // weapon brings no gold, but it is gone from the stock all the same, so the same 57 are
        // expected both times.
        var ticked = batch.SelectWeaponList.ConvertAll(weapon => weapon.isn);
        var staying = Me.WeaponInvenData.Select(weapon => weapon.isn).Except(ticked).ToList();
        long gold = Me.GOLD + batch.GetTotalSaleMoney - (oneIsRefused ? Belongings.SalePrice(ticked[1]) : 0);
        if (oneIsRefused) Change($"delete from weapons where isn = {ticked[1]}");

        Press("POP_WeaponBatchProcess/Sell");
        Press("POP_WeaponBatchSale/Sell");
        Told(oneIsRefused ? "The item couldn't be sold." : "Sold.");
        Assert.Equal(staying, Me.WeaponInvenData.Select(weapon => weapon.isn));
        Assert.Equal((57, gold, "3"), (staying.Count, Me.GOLD, MainWarehouse.instance!.uiWeaponCurrentCount.Text));
    }

    [Fact]
    public void Weapons_taken_apart_leave_what_was_promised_and_a_raised_one_only_gives_its_material_back()
    {
        Own(("AR00601", 3), ("AR00301", 1), ("AR01211", 1));
        long raised = Me.WeaponInvenData.First(weapon => weapon.itemcode == "AR00601").isn;
        int exp = 0;
        while (QZManager.GetLevelFromExp(EExpType.Gun1Grade, exp) < 2) exp += 50;
        Change($"update weapons set exp = {exp}, level = 2 where isn = {raised}");
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        Press("Weapons/Warehouse");
        Press("Own/Sell");
        Tab("Grades/One");
        var batch = PopWeaponBatchProcess.instance!;
        foreach (var cell in batch.Object.AllInChildren<WH_WeaponItem>(false)) cell.WeaponClick();
        // Four are ticked, but only three are announced for dismantling: the raised one is named
        // apart. The three cost 1,500 together.
        Assert.Equal(4, batch.GetSelectCount);
        Press("POP_WeaponBatchProcess/TakeApart");
        foreach (string words in (string[])["Weapons to dismantle: 3", "in use): Hornet", "1,500"]) Read(words);
        // Worked out while the weapon still has its experience, because the expected cost and
        // material cannot be had from it afterwards.
        var won = Salvage.OutOf(Me.GetWeaponFromIsn(raised));
        long gold = Me.GOLD;
        Press("POP_WeaponBatchDisassemble/Go");
        client.Until(() => GlobalUI.instance!.IsShow(EPopUpMenu.POP_SingleGetWnd));
        ClearTable();
        // Eight weapons less three leave five, and two TK05201 from each make 6. The raised one is
        // still among the five.
        Assert.Equal((gold - 1500, 6, 5), (Me.GOLD, Me.GetItemCount("TK05201"), Me.WeaponInvenData.Count));

        lobby.ChangePrevPage();
        Press("A/Change");
        // The first time, the raised weapon only loses its experience and gives its material back.
        // Now at zero, it is really taken apart the second time, which brings the count from 6 to
        // 8.
        Compare("AR00601");
        Press("POP_WeaponChange/TakeApart");
        Press("POP_WeaponDisassemble/Go");
        client.Until(() => GlobalUI.instance!.IsShow(EPopUpMenu.POP_SingleGetWnd));
        ClearTable();
        Assert.Equal((gold - 1500 - won.Cost, 0), (Me.GOLD, Me.GetWeaponExpFromIsn(raised)));
        Assert.Equal(won.Parts[0].Count, Me.ItemInvenData.Find(item => item.factoryIndex == won.Parts[0].Item)!.use_cnt);
        Compare("AR00601");
        Press("POP_WeaponChange/TakeApart");
        Press("POP_WeaponDisassemble/Go");
        client.Until(() => Me.GetWeaponFromIsn(raised).isn == 0 && Me.GetItemCount("TK05201") == 8);
    }

    [Fact]
    public void A_taken_name_keeps_the_ticket_and_a_free_one_stands_in_the_lobby()
    {
        Own(("FZ06201", 1));
        // Gives the name to the other account with the lowest usn, so that it is surely taken on
        // the server.
        Change($"update accounts set nick = 'Taken' where usn = (select min(usn) from accounts where usn <> {Me.USN})");
        Press("Weapons/Warehouse");
        Tab("Tabs/Items");
        foreach (var (name, answer) in ((string, string)[])[("A_b", "Use only letters"), ("Taken", "This name is taken."),
            ("매의눈", "Nickname changed.")])
        {
            // Looked up again for each name. Single would fail if a refused name had used up the
            // ticket, and only the last, accepted one brings the count to 0.
            Scene.All<WH_Item>().Single(cell => cell.itemCode == "FZ06201").Click_Item();
            Scene.First<POP_NicknameChange>()!.uiInput.Text = name;
            Scene.First<POP_NicknameChange>()!.Click_Change();
            Told(answer);
        }
        Assert.Equal((0, "매의눈"), (Me.GetItemCount("FZ06201"), lobby.profileName!.Text));
    }

    void OpenInWarehouse(string code)
    {
        Scene.All<WH_WeaponItem>().First(cell => Me.GetWeaponItemCodeFromIsn(cell.weaponIsn) == code).WeaponClick();
        client.Frames();
    }

    [Fact]
    public void Out_of_the_warehouse_one_weapon_is_taken_up_and_another_is_sold()
    {
        Own(("AR01201", 1), ("AR00301", 1));
        Press("Weapons/Warehouse");
        OpenInWarehouse("AR01201");
        Press("POP_WeaponDetailView/Equip");
        // Slot A holds AR00501, so a second rifle in B is refused. Into A it goes, because there
        // it replaces the one of its type.
        Press("POP_WeaponDirectChange/IntoB");
        Told("two weapons of the same type");
        OpenInWarehouse("AR01201");
        Press("POP_WeaponDetailView/Equip");
        Press("POP_WeaponDirectChange/IntoA");
        Told("The weapon has been changed.");

        // The price is asked for while the weapon still exists, for the gold expected after the
        // sale.
        long sold = Me.WeaponInvenData.Single(weapon => weapon.itemcode == "AR00301").isn, gold = Me.GOLD + Belongings.SalePrice(sold);
        OpenInWarehouse("AR00301");
        Press("POP_WeaponDetailView/Sell");
        Press("POP_Sale/Sell");
        Told("Sold.");
        Assert.DoesNotContain(Scene.All<WH_WeaponItem>(), cell => cell.weaponIsn == sold);
        ComeBack();
        Assert.Equal(("AR01201", gold, 0), (Master.a_itemcode, Me.GOLD, Me.GetWeaponFromIsn(sold).isn));
    }

    [Fact]
    public void A_mercenarys_weapon_and_the_first_ones_cannot_be_taken_away()
    {
        Own();
        Press("Weapons/Warehouse");
        // Among a new player's weapons just one is with a mercenary. Its window may only be
        // closed, with neither Equip nor Sell offered.
        var his = Scene.All<WH_WeaponItem>().Single(cell => Belongings.IsWithAnother(cell.weaponIsn));
        his.WeaponClick();
        client.Frames();
        Assert.Equal((1, 0, 0), (Sight.Find("POP_WeaponDetailView/Done").Count, Sight.Find("POP_WeaponDetailView/Equip").Count,
            Sight.Find("POP_WeaponDetailView/Sell").Count));
        ClearTable();
        // Chosen by hand, as the window takes its weapon from this field and the warehouse offers
        // no way to it for this one.
        MainInven.SeletedWeaponIsn = his.weaponIsn;
        GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_WeaponChange);
        Assert.False(Scene.First<PopWeaponChange>()!.uiSellBtn.Enabled);
    }

    [Fact]
    public void Only_what_a_page_can_raise_marks_the_inventory()
    {
        Own(("TK05203", 30));
        Assert.True(lobby.InvenUpgradeCheck());
        // Puts both of the master's weapons beyond any further level. The weapon materials are
        // still there, but no page could use them, so the mark must go out.
        Change($"update weapons set exp = 1000000 where isn in ({Master.a_isn}, {Master.b_isn})");
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        Assert.False(lobby.InvenUpgradeCheck());        // his mercenary's could still rise
        // Material for soldiers lights the mark again. The reload has to come before the check,
        // which sees only what the client has loaded.
        servers.Players.Give(Me.USN, "EW05303", 30);
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)) && lobby.InvenUpgradeCheck());
    }

    [Fact]
    public void The_window_of_a_mercenary_who_was_just_bought_says_that_he_is_owned()
    {
        Own();
        Have(gold: 1_000_000, jewels: 5000);
        (lobby.iPlaceView, lobby.strViewCharacterCode) = (PopCharacterDetailView.InShop, "CY00032");
        GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_CharacterDetailView);
        Press("Shop/Buy");
        Press("POP_Buy/Buy");
        Read("Purchase complete");
        // The detail window is still open beneath the purchase. It must have turned to owned by
        // itself, with the offer no longer to be pressed.
        var window = Scene.First<PopCharacterDetailView>()!;
        Assert.Equal((true, false), (window.objHave.Active, window.offer.Object.Get<Button>()!.Enabled));
    }

    [Fact]
    public void Cells_that_no_page_lists_show_what_he_owns_and_seat_a_soldier()
    {
        Own(("FZ06201", 3), ("CZ00003", 1));
        var ticket = GameFactory.FindItem("FZ06201")!;
        var cells = Game.Tests.Placed.Create("""
            <WarehouseItem uiItemName="@Name" uiItemCnt="@Held" /><GridItem uiItemImage="@Picture" uiItemCount="@Count" />
            <Object name="Name"><Label /></Object><Object name="Held"><Label /></Object>
            <Object name="Count"><Label /></Object><Object name="Picture"><Sprite /></Object>
            """);
        var (held, counted) = (cells.Get<WarehouseItem>()!, cells.Get<GridItem>()!);
        // This cell gets an isn and finds the count of 3 in the stock. The other gets a factory
        // index and a count, so it shows the given 12 and not what he owns.
        held.SetItem(Me.ItemInvenData.Single(item => item.itemCode == ticket.itemcode).isn);
        counted.SetItem(ticket.iFactoryIndex, 12);
        Assert.Equal((ticket.strRepresentName, "3"), (held.uiItemName!.Text, held.uiItemCnt!.Text));
        Assert.Equal((ticket.itemimage, "12"), (counted.uiItemImage!.SpriteName, counted.uiItemCount!.Text));

        var template = Core.Presenter.Get<ResourceManager>()!
            .Get<SceneObject>("MS_UI", "Inventory/CharacterCell", ResourceManager.ResourceCategory.ModelShareds)!;
        var soldier = Scene.Create(template).Get<CharacterItem>()!;
        long isn = Registry.GetAllLobbyPlayers().Single(player => player.Value.GetCharacterItemCode() == "CZ00003").Key;
        soldier.SetItem(isn);
        soldier.uiBtn.OnClick();
        client.Until(() => soldier.IsInUse() && GlobalUI.instance!.PopupCount == 0);
        // Set again after the save, so that the button and the mark are read from the new state.
        soldier.SetItem(isn);
        Assert.Equal((false, true), (soldier.uiBtn.Enabled, soldier.objInUse.Active));
    }

    [Fact]
    public void The_record_button_shows_his_own_record()
    {
        Own();
        Press("Record");
        client.Until(() => GlobalUI.instance!.IsShow(EPopUpMenu.POP_PvP_UserInfo));
        Assert.True(Scene.First<PopPvPUserInfo>()!.IsMyInfo);
    }

    [Fact]
    public void A_mercenarys_weapon_slot_never_shows_the_masters()
    {
        Own();
        var slot = Game.Tests.Placed.Create("""
            <SubWeaponSlotInfo view="@Card" objChange="@Change" />
            <Object name="Card" use="Common/Item/WeaponCard" /><Object name="Change" />
            """).Get<SubWeaponSlotInfo>()!;
        // Once emptied, the slot is asked to fill itself. With no mercenary's weapon to show it
        // must stay at isn 0 and not take the master's.
        slot.SetEmpty();
        slot.SetSubWeaponSlotInfomation();
        Assert.Equal((0, false), (slot.weaponSpec.isn, slot.objChange!.Active));
    }

    [Fact]
    public void A_profile_without_an_account_keeps_nothing_of_the_last_one()
    {
        Own();
        var profile = MainInven.instance!.ProfileSlot;
        Assert.Equal("Falcon7", profile.uiCodeName.Text);
        // The name is checked first, so that the empty texts afterwards prove a clearing and not a
        // profile that was never filled.
        profile.SetUserProfile(null);
        Assert.Equal(("", "", ""), (profile.uiCodeName.Text, profile.uiLevel.Text, profile.uiRank.SpriteName));
    }

    [Fact]
    public void The_table_of_values_shows_his_weapons_and_then_his_soldiers_and_the_back_key_closes_the_numbers()
    {
        Own();
        Press("Soldier/Own/Numbers");
        Press("Numbers/Values");
        var table = Scene.First<PopInvenInfo>()!;
        // Read before the switch, since the soldier's values are written into the same labels. The
        // first row must change from the weapon's damage to the soldier's health, which is higher.
        string damage = table.uiOptionParam[0].Text;
        table.SetCharacterInfo();
        var soldier = CharacterView.RecordOf(Registry.GetLobbyPlayer(UserSlotType.Master))!.GetStatus(1);
        Assert.Equal(soldier.MaxHealth.Written(), table.uiOptionParam[0].Text);
        Assert.InRange(float.Parse(damage), 1, soldier.MaxHealth - 1);
        Press("PopInvenInfo/Close");
        Assert.Empty(Scene.All<PopInvenInfo>());

        // Pressed and released with frames between, so that the key is seen going down. It must
        // close only the numbers and leave him on the inventory page.
        Input.FeedKey(Key.Escape, true);
        client.Frames();
        Input.FeedKey(Key.Escape, false);
        Assert.Equal((ELobbyPage.Inventory, 0), (lobby.GetCurrentPage(), Scene.All<MainInven_CharacterDetailInfo>().Count()));
    }
}
