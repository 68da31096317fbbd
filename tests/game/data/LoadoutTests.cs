/*
 * Checks loadouts, lobby slots and inventories as the game fills them from server replies. A
 * Session supplies the registry, which keeps loadouts and lobby players by character serial, and
 * the user, who owns weapons and items. Loadouts name what they hold by serial (the isn fields),
 * and the item codes are looked up in the user's inventory, which therefore has to be filled
 * first.
 */
namespace Game.Tests;

public class LoadoutTests
{
    const long Soldier = 11, Far = 3_000_000_001;       // the second one does not fit into 32 bits

    /// <summary>
    /// The slot number is the serial cut to 32 bits: 3,000,000,001 becomes -1,294,967,295. Such a
    /// number must not keep the loadout from being found by its character.
    /// </summary>
    static EquipData Loadout(long character, long weapon) =>
        new() { slot_no = unchecked((int)character), c_isn = character, a_isn = weapon };

    [Fact]
    public void A_loadout_without_a_slot_is_found_by_its_character_however_high_the_serial()
    {
        using var session = new Session();
        var registry = session.Registry;
        registry.SaveEquipData(Loadout(Far, 900));
        Assert.Equal(900, registry.GetEquipData(Far).a_isn);
        // An unknown character gets an empty loadout, not null.
        Assert.Equal(0, registry.GetEquipData(12345).a_isn);
        Assert.True(registry.IsEquip_InEtcUser(900));

        registry.NewLobbyPlayer(Far);
        registry.SetLobbyPlayer(UserSlotType.Mercenary1, Far);
        registry.SetLobbyPlayerNewIsn(UserSlotType.Mercenary1, Far);
        registry.SetLobbyPlayerNewIsn(UserSlotType.Mercenary2, Far);    // an empty slot: nothing happens
        // The same weapon answered true before Far stood in the Mercenary1 slot.
        Assert.False(registry.IsEquip_InEtcUser(900));
    }

    [Fact]
    public void The_player_is_shown_in_his_skin_whoever_stands_in_his_slot()
    {
        using var session = new Session();
        var registry = session.Registry;
        var soldier = registry.NewLobbyPlayer(Soldier);
        var skin = registry.NewLobbyPlayer(22);
        Assert.Same(soldier, registry.SetLobbyPlayer(UserSlotType.Master, Soldier));
        session.User.lSelectedCharacterISN = Soldier;
        Assert.Same(soldier, registry.GetLobbyPlayerWithSkin(UserSlotType.Master));
        // The reply names character 22 for the user, and from then on his lobby player is shown
        // although Soldier still holds the slot.
        session.User.SetUserData(Session.Reply("""{"c_isn":22}"""));
        Assert.Same(skin, registry.GetLobbyPlayerWithSkin(UserSlotType.Master));
        // An unknown serial does more than fail: it empties the slot.
        Assert.Null(registry.SetLobbyPlayer(UserSlotType.Master, 404));
        Assert.Null(registry.GetLobbyPlayer(UserSlotType.Master));
    }

    [Fact]
    public void A_loadout_takes_the_codes_that_its_row_lacks_and_knows_what_it_holds()
    {
        using var session = new Session();
        var user = session.User;
        // Each row holds one weapon; the one with serial 0 is not taken into the inventory.
        foreach (int row in (int[])[0, 1, 2])
            user.SetWeaponInvenData(
                Session.Reply("""{"isn":0},{"isn":5,"itemcode":"AR00501","cartridge_isn_03":"x","cartridge_isn_04":9},{"isn":6,"itemcode":"AS01101"}"""), row);
        Assert.Equal([5, 6], user.WeaponInvenData.ConvertAll(weapon => weapon.isn));
        // The index counts from 0, so 2 reads cartridge_isn_03, whose "x" becomes 0, and 3 reads
        // cartridge_isn_04. Index 6 is out of range and gives 0.
        Assert.Equal((0L, 9L, 0L),
            (user.GetWeaponCartridgeFromIsn(5, 2), user.GetWeaponCartridgeFromIsn(5, 3), user.GetWeaponCartridgeFromIsn(5, 6)));
        // The search goes from cartridge to weapon: 9 sits in weapon 5, and -1 means in none.
        Assert.Equal((5L, -1L), (user.GetEquipCartridgeMyWeapons(9), user.GetEquipCartridgeMyWeapons(10)));

        var player = new LobbyPlayer("Kim", 1024);
        player.SetEquipData(user, Session.Reply("""{"slot_no":0,"c_isn":11,"a_isn":5,"b_isn":404,"helper_f":"N"}"""), 0);
        // Weapon 5 gets its code from the inventory; 404 is not there and gets an empty one. The
        // call also makes character 11 the user's selected one.
        Assert.Equal(("AR00501", "", 11L), (player.EquipData.a_itemcode, player.EquipData.b_itemcode, user.lSelectedCharacterISN));
        Assert.Equal((long.MaxValue, ""),
            (player.GetEquippedWeaponISN(EUIWeaponSlot.None), player.GetEquippedWeaponItemCode(EUIWeaponSlot.None)));
        player.EquipData.SetItemSkillData(Session.Reply("""{"skill_01":"KZ200001","skill_isn_01":77}"""),
        4, 0);
        // Skill, character and weapon all count as equipped; weapon 6 is owned but not in the
        // loadout.
        Assert.True(player.IsEquip(77) && player.IsEquip(11) && player.IsEquip(5) && !player.IsEquip(6));
        player.EquipData.b_isn = 0;
        Assert.Equal("AR00501", Assert.Single(player.GetEquippedWeapon(user)).itemcode);
        Assert.Equal((0, "", "", false), (player.PlayerEXP, player.GetCharacterItemCode(), player.remainTime, player.IsExpiry));
    }

    [Fact]
    public void Skill_items_go_as_far_as_the_mode_and_the_inventory_let_them()
    {
        using var session = new Session()
            .Table<ovModeInfoFactory>(new ovModeInfo { iFactoryIndex = 4,
                limitItemList = [new() { ItemCode = "KZ200001", ItemCount = 2 }] });
        session.Registry.SetGameMode(4);
        session.User.ItemInvenData.Add(new() { isn = 77, itemCode = "KZ200001", use_cnt = 5 });
        session.User.ItemInvenData.Add(new() { isn = 78, itemCode = "KZ200002", use_cnt = 5 });
        var equip = new EquipData();
        equip.SetItemSkillData(
            Session.Reply("""{"skill_01":"KZ200001","skill_isn_01":77,"skill_02":"KZ200002","skill_isn_02":78,"skill_isn_03":404}"""),
            4, 0);
        var skills = equip.GetItemSkillData(0);
        // Set by hand, so that it shows whether a skill without an inventory entry is touched.
        skills.skill_count_03 = 3;
        skills.CalcSkillItemCount(session.User, session.Registry.ModeInfo, forDev: true);
        // Of five owned, the mode allows two of KZ200001. KZ200002 is not on the mode's list and
        // gets 0, while the third, which is not in the inventory, keeps its 3.
        Assert.Equal((200001, 2, 0, 3),
            (skills.GetSkillIndex(0), skills.GetSkillCount(0), skills.GetSkillCount(1), skills.GetSkillCount(2)));
        // Without a mode, even the count set by hand goes to 0.
        skills.CalcSkillItemCount(session.User, null, forDev: true);
        Assert.Equal((0, 0), (skills.GetSkillCount(0), skills.GetSkillCount(2)));
    }
}
