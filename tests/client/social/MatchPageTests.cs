/*
 * Walks through the page before a match: mode, map, difficulty, skills, boosts and weapons, and
 * what the start button then does or refuses. The constructor calls Arrive, and the tests go on
 * with Choose, which opens a mode's page. Take and Buy fill the two skill slots, and Chosen reads
 * them back. PlayAndLeave goes through a whole match and returns to the lobby. Rows that a test
 * changes in the database reach the client only when it loads them again, so such steps are
 * followed by a request.
 */
using Game;
using static Game.PVPBotDeathMatchTab;

namespace WholeClient.Tests;

public sealed class MatchPageTests : PvpPlayer
{
    const string Grenade = "KZ200001", Practice = "KZ200002", Flash = "KZ200003", Drone = "KZ200007";

    public MatchPageTests() => Arrive();

    /// <summary>
    /// In the order of the slots, so a comparison also checks which skill lies in which slot.
    /// </summary>
    static string[] Chosen => Array.ConvertAll(Page.skillTab.GetSkillData(), skill => skill.itemCode);
    /// <summary>
    /// Finds a cell only while it is on the screen, so the tab with the skills must be open.
    /// </summary>
    static SkillItem Cell(string code) => Scene.All<SkillItem>().Find(cell => cell.strItemCode == code)!;

    /// <summary>
    /// The order decides the slots: with Flash, Practice and Grenade the first two fill them and
    /// Grenade stays out.
    /// </summary>
    void Take(params string[] skills)
    {
        Press("Tab/First");
        Press("Tab/Second");
        foreach (string skill in skills) Cell(skill).SkillItemBtnClik();
    }

    /// <summary>
    /// Gives him gold first, so a purchase cannot fail for want of it, and clears the message away
    /// for the next step.
    /// </summary>
    void Buy(string skill)
    {
        Have(gold: 5000);
        Cell(skill).SkillBuyItemBtnClik();
        Press("Buy_Bt/On");
        Read("Purchase complete");
        ClearTable();
    }

    /// <summary>
    /// Waits until the match is really running, lets the caller look at it, then leaves as the
    /// player would and comes back to a cleared lobby. The guide is closed only if there is one.
    /// </summary>
    void PlayAndLeave(Action look)
    {
        client.Until(() => Core.ScenePresenter is InGameScene && Registry.IsMultiGamePlayStart);
        if (Scene.First<IngamePlayGuideUI>() is var guide && guide != null) guide.Close();
        look();
        GameUI.instance!.ExitBtnClick_UserQuit(false);
        client.Until(() => Core.ScenePresenter is LobbyScene);
        Lobby();
        ClearTable();
    }

    [Fact]
    public void A_film_brings_a_boost_for_an_hour()
    {
        Choose("Online/FreeForAll");
        Page.skillTab.OnClick_AdEquipSlot(1);
        client.Until(() => Page.skillTab.GetBonusData()[1].disabledBtn);
        Assert.False(Page.skillTab.uiBonusEquipSlot[1].gain.ActiveInTree);      // the time stands in its place
        Read("1h");
        // The film for boost 1 makes boost 0 wait, whereas boost 1 itself runs and shows its time.
        // The press on the waiting one is answered with the time that is left.
        client.Until(static () => Waits(0));
        Assert.False(Waits(1));
        Page.skillTab.OnClick_AdEquipSlot(0);
        Read("Available again in");

        static bool Waits(int boost) => Page.skillTab.uiBonusEquipSlot[boost].wait.Object.ActiveInTree;
    }

    [Fact]
    public void A_new_player_is_led_to_a_team_match_until_he_has_played_online()
    {
        Assert.True(IsMarked());
        // A record with a 1 in its second place is enough to take the mark away.
        PopPvPUserInfo.PvP_MyInfo.data[6005] = [0, 1, 0, 0, 0, 0, 0];
        Assert.False(IsMarked());

        // Opens the page anew at each call, so the mark is judged by the data of that moment.
        static bool IsMarked()
        {
            LobbyUI.instance!.OpenPage(ELobbyPage.MultiMode);
            return MultiMode.instance!.firstMatch.Active;
        }
    }

    [Fact]
    public void A_ranked_match_shows_the_way_to_the_next_league_any_other_to_the_next_rank()
    {
        Choose("Online/FreeForAll");
        Read("Recruit 1");
        LobbyUI.instance!.OpenPage(ELobbyPage.MultiMode);
        Scene.First<MultiMode>()!.ChangeTargetModePage(ELobbyPage.MultiPVP, (int)eGameMode.Rank_Team_DeathMatch_Mode);
        Read("Bronze");
        Read("Silver");
    }

    [Fact]
    public void In_a_seasons_last_hour_the_ranked_page_stays_closed()
    {
        Choose("Online/FreeForAll");
        // Set only in the client, after the page of another mode has been opened normally, so the
        // step is the sole reason for the refusal.
        Data.SeasonResetProgress = ESeasonResetStep.InProgress;
        LobbyUI.instance!.OpenPage(ELobbyPage.MultiMode);
        Scene.First<MultiMode>()!.ChangeTargetModePage(ELobbyPage.MultiPVP, (int)eGameMode.Rank_Team_DeathMatch_Mode);
        Read(Util.GetStringLanguageTable(9156));
        Assert.Equal(ELobbyPage.MultiMode, Here);
    }

    [Fact]
    public void A_bot_match_is_the_one_that_the_tab_shows_which_remembers_it()
    {
        Choose("Alone/Bots");
        // The tab begins with the match of each for himself, which has no party. Main/Mode
        // switches to teams, and the party button comes with them.
        Assert.False(Page.objPartyBtn.Active);
        Press("Main/Mode");
        Press("Map/Left");
        Assert.Equal(eDifficulty.VeryEasy, Page.PvpBotDeathMatch.diffycult);       // he is new here
        Press("Difficulty/Right");
        Assert.Equal((eMapName.Whitenight, eDifficulty.Easy), (Page.PvpBotDeathMatch.mapIndex, Page.PvpBotDeathMatch.diffycult));
        Assert.True(Page.objPartyBtn.Active);
        Press("Map/Left");
        Take(Grenade);
        Page.OnGameStart();
        // Stands for a double press, which must still lead into one match only.
        Page.OnGameStart();
        PlayAndLeave(() =>
        {
            // Ten players and number 3012 belong to the team match that the tab showed; the later
            // one without teams has 3003.
            Assert.Equal((3012, true, 10), (Util.GetCurrBattleInfo()!.iFactoryIndex, Util.IsTeamPlay(), Registry.BattleRoom.Players.Count));
            Assert.Equal(Grenade, Registry.MyPlayer!.EquipData.GetItemSkillData(0).skill_01);
        });

        client.Until(() => Lobby().currentLobbyPage is MultiPvP);
        // The second press on Map/Left had led from Whitenight to Warehouse. Mode, map and
        // difficulty must all have outlived the match.
        Assert.Equal((true, eMapName.Warehouse, eDifficulty.Easy, true),
            (Page.PvpBotDeathMatch.IsTeam, Page.PvpBotDeathMatch.mapIndex, Page.PvpBotDeathMatch.diffycult, Page.objPartyBtn.Active));
        Press("Main/Mode");
        Assert.False(Page.objPartyBtn.Active);
        Press("Map/Right");
        Press("Gear/Start");
        PlayAndLeave(() => Assert.Equal((3003, true), (Util.GetCurrBattleInfo()!.iFactoryIndex, Util.IsIndividualPlay())));
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void The_way_to_the_next_match_is_not_held_up_by_news_which_waits_until_he_stays_in_the_lobby()
    {
        Choose("Alone/Bots");
        Press("Gear/Start");
        LeaveMatch(() => servers.Players.Give(Me.USN, "FE05901", 700));         // experience
        Registry.IsNextMatchWanted = true;
        client.Until(() => Core.ScenePresenter is LobbyScene);
        client.Until(() =>
        {
            // Checked on each pass of the wait, so news that appears only for a moment on the way
            // is caught too.
            Assert.Empty(Sight.Find("Unlocked/ToShop"));
            return Core.ScenePresenter is InGameScene;
        });
        LeaveMatch(static () => { });
        Press("POP_RankUP/OK");
        foreach (var page in (ELobbyPage[])[ELobbyPage.MultiPVP, ELobbyPage.Market, ELobbyPage.MainLobby])      // whoever goes there wants that
        {
            if (Here != page) LobbyUI.instance!.OpenPage(page);
            client.Frames(60);
            Assert.Equal((page, 0, 0), (Here, GlobalUI.instance!.PopupCount, Sight.Find("Unlocked/ToShop").Count));
        }

        // Unlike PlayAndLeave it does not wait for the lobby, because the wish for a next match
        // must be set before he gets there.
        void LeaveMatch(Action before)
        {
            client.Until(() => Core.ScenePresenter is InGameScene && Registry.IsMultiGamePlayStart);
            before();
            GameUI.instance!.ExitBtnClick_UserQuit(false);
        }
    }

    [Fact]
    public void Two_skills_go_along_must_be_bought_first_and_are_kept_for_their_mode()
    {
        Choose("Online/Team");
        Take(Flash, Practice, Grenade);
        Assert.Equal([Flash, Practice], Chosen);
        Assert.False(Cell(Grenade).uiSelected.Active);
        Read("Full: click a slot to empty it");
        Press("Gear/Start");
        // He owns neither skill yet; choosing them is allowed, but starting is not.
        Read("One of your equipped items has run out. Buy more or remove it.");
        ClearTable();

        Have(gold: 1200);
        Cell(Flash).SkillBuyItemBtnClik();
        // One less than one goes round to 100, more than his gold can pay. Two presses on plus
        // lead over 1 to 2. Those cost 1000 of his 1200, which leaves 200.
        Press("Minus_Bt");
        Assert.True(Sight.Reads("100") && Sight.Reads("Not enough gold"));
        Press("Plus_Bt");
        Press("Plus_Bt");
        Press("Buy_Bt/On");
        Read("Purchase complete");
        Assert.Equal((200, "2", 2), ((int)Me.GOLD, Cell(Flash).uiItemCnt.Text, Page.skillTab.GetSkillData()[0].skillCount));
        ClearTable();
        // Empties the second slot, where the practice grenade lay, so the next purchase finds a
        // free place.
        Page.skillTab.OnClick_EquipSlot(1);
        Buy(Grenade);
        Assert.Equal([Flash, Grenade], Chosen);     // there was room for what he has bought
        // The slots are now Practice and Flash. The bought grenade takes the first, from the
        // practice grenade, which gives Grenade and Flash; the click after the purchase must not
        // take it out again.
        Take(Practice, Flash);
        Buy(Grenade);
        Cell(Grenade).SkillItemBtnClik();           // he means to take along what he has just bought
        Assert.Equal([Grenade, Flash], Chosen);     // the practice grenade made room
        Assert.True(Cell(Grenade).uiSelected.Active && !Cell(Practice).uiSelected.Active);
        // Both slots hold skills that he has bought, so a further purchase goes to the storage and
        // pushes neither out.
        Buy(Drone);
        Assert.Equal([Grenade, Flash], Chosen);
        Take(Flash, Practice);

        Choose("Online/FreeForAll");
        Assert.Equal([Flash, Grenade], Chosen);     // what he has picked comes along here too, in place of the practice grenade
        // Waits until the soldier's loadout carries the choice as well, then looks once more,
        // since that must not have changed the slots.
        client.Until(() => Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData.GetItemSkillData(4).skill_01 == Flash);
        Assert.Equal([Flash, Grenade], Chosen);
        Choose("Online/Team");
        Assert.Equal([Flash, Practice], Chosen);
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void Nobody_goes_into_a_match_unarmed()
    {
        var (own, mercenary) = (Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData, Registry.GetLobbyPlayer(UserSlotType.Mercenary1)!.EquipData);
        foreach (string way in (string[])["Alone/Bots", "Online/Team"])
        {
            Choose(way);
            // Weapon and code are kept and put back at the end of the pass. Otherwise his own
            // empty slot would stop the check of the mercenary below, too.
            var (weapon, code) = (own.b_isn, own.b_itemcode);
            own.SetWeapon(EUIWeaponSlot.SlotB, 0, "");
            Press("Gear/Start");
            Read("Choose a soldier and equip both weapons.");
            ClearTable();
            own.SetWeapon(EUIWeaponSlot.SlotB, weapon, code);
        }
        Choose("Alone/Bots");
        // He is armed again himself, so this refusal can only be about the mercenary.
        mercenary.SetWeapon(EUIWeaponSlot.SlotA, 0, "");
        Press("Gear/Start");
        Read("Give your mercenary a weapon first.");
    }

    [Fact]
    public void A_skill_that_he_never_had_does_not_spoil_the_choice_and_a_boost_marks_its_own_place()
    {
        servers.Players.Give(Me.USN, "FZ020005", 24);       // gold
        // The gift was made on the server, and the client learns of it only by asking.
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        Choose("Online/Team");
        Take(Flash, Practice);
        Assert.Equal((1, 0), (Sight.Find("Gold/DisabledBtn").Count, Sight.Find("Experience/DisabledBtn").Count));
        LobbyUI.instance!.OpenPage(ELobbyPage.MainLobby);
        // Answers that are still under way are awaited first, so that the reload does not overtake
        // the choice.
        AwaitAnswers();
        Assert.True(Ask(done => Data.ReloadLoadouts(done)));
        Choose("Online/Team");
        Assert.Equal([Flash, Practice], Chosen);
    }

    [Fact]
    public void A_skill_that_the_last_match_has_used_up_leaves_its_slot_and_holds_nobody_up()
    {
        Choose("Online/Team");
        Buy(Flash);
        Assert.Contains(Flash, Chosen);
        LobbyUI.instance!.OpenPage(ELobbyPage.MainLobby);
        AwaitAnswers();
        // Leaves the item with a count of 0, as a match does that uses up the last one.
        Change($"update items set use_cnt = 0 where usn = {Me.USN} and itemcode = '{Flash}'");
        // Items and loadouts are both loaded again: the first tells that the skill is used up, the
        // second still names it for its slot.
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)) && Ask(done => Data.ReloadLoadouts(done)));
        Choose("Online/Team");
        Assert.DoesNotContain(Flash, Chosen);
        Assert.True(Page.skillTab.IsEquipSkillCanUse());
    }

    [Fact]
    public void A_search_needs_the_right_weapon_which_one_press_brings_and_ends_with_the_back_key()
    {
        Choose("Online/Sniper");
        Press("Gear/Start");
        Read("This match needs a sniper rifle in slot A.");
        var equip = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        // The names hold for the start: the sniper rifle lies in slot B, and the mode wants it in
        // slot A.
        var (rifle, sniperRifle) = (equip.a_isn, equip.b_isn);
        // A search of ten minutes finds nobody during the test, so its window stays open to be
        // looked at and closed.
        servers.Lobby.SearchSeconds = 600;
        Press("POP_MessageStep/OK");
        client.Until(() => Shows(EPopUpMenu.POP_MatchMaking));
        // The one press on OK has swapped the two weapons and started the search as well.
        Assert.Equal((sniperRifle, rifle), (equip.a_isn, equip.b_isn));
        GlobalUI.instance!.WorkClosePopup();
        ClearTable();

        Choose("Online/Team");          // and his own is back
        Assert.True(Ask(done => Data.ReloadLoadouts(done)));
        // Taken from the registry again after the reload, so what is checked is the loadout as the
        // server has kept it.
        equip = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        Assert.Equal((rifle, sniperRifle), (equip.a_isn, equip.b_isn));
        Press("Gear/Start");
        client.Until(() => Shows(EPopUpMenu.POP_MatchMaking));
        Assert.False(LobbyScene.IsWaitRecvPacket || Shows(EPopUpMenu.POP_Stop));
        GlobalUI.instance!.WorkClosePopup();

        Choose("Online/FreeForAll");
        Press("Gear/Start");
        client.Until(() => Shows(EPopUpMenu.POP_MatchMaking) && !LobbyScene.IsWaitRecvPacket);     // so the server has ended the first search
        // Lets the search find its match without delay.
        servers.Lobby.SearchSeconds = 0;
        client.Until(() => Registry.BattleRoom.OVBattleInfo != null);
        Assert.InRange(Registry.BattleRoom.OVBattleInfo!.iFactoryIndex, 3002, 3005);
    }

    [Fact]
    public void A_sniper_rifle_from_the_storage_comes_for_its_match_only()
    {
        const string Mammoth = "AM02001";
        servers.Players.Give(Me.USN, Mammoth, 1);
        Change($"update accounts set UnlockIndex = 15 where usn = {Me.USN}");
        Reload();
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        var equip = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        // Notes slot A, slot B and the weapon that was given. The last is then put into slot B, so
        // the sniper rifle lies in neither slot and has to come from the storage.
        var (own, rifle, other) = (equip.a_isn, equip.b_isn, Me.WeaponInvenData.Find(weapon => weapon.itemcode == Mammoth));
        equip.SetWeapon(EUIWeaponSlot.SlotB, other.isn, Mammoth);
        Assert.True(Ask(done => Lobby().SaveEquipInfo(UserSlotType.Master, done)));

        Choose("Online/Sniper");
        servers.Lobby.SearchSeconds = 600;
        Press("Gear/Start");
        Read("Equip your Heron and start?");
        Press("POP_MessageStep/OK");
        client.Until(() => Shows(EPopUpMenu.POP_MatchMaking));
        equip = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        // The sniper rifle replaces only slot A; what he has put into slot B stays.
        Assert.Equal((rifle, other.isn), (equip.a_isn, equip.b_isn));
        GlobalUI.instance!.WorkClosePopup();
        ClearTable();

        Choose("Online/Team");
        Assert.True(Ask(done => Data.ReloadLoadouts(done)));
        equip = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        // After the change of mode slot A holds his own weapon again, and slot B is still the one
        // that he saved, so the rifle was only lent to the loadout.
        Assert.Equal((own, other.isn), (equip.a_isn, equip.b_isn));
    }
}
