/*
 * Stands in for the lobby when Initialize finds no match type. _LoadForDev works in two passes: it
 * enters soldiers as lobby players in Registry, lets the room make its players from them, then
 * lays character, armour and weapons on those room players. The second pass needs the first,
 * because the room builds from the lobby list and the armour is read from the Master's lobby
 * entry. The battle record chosen here is what StartBattle later creates the battle from.
 */
namespace Game;

// A battle level that was opened without a mode: who plays is said by the level's developer engine, or is a fixed test soldier.
public sealed partial class InGameManager
{
    public const long FirstTestISN = 1024;
    const string TestName = "Nora", TrainingLevel = "etc_TrainingGround";
    const string TestCharacter = "CZ00001", TestRifle = "AR00511", TestSniperRifle = "AS01011", TestCartridge = "PD03514";
    const int TrainingMap = 3901, TestExperience = 4070, WeaponSlots = 2;

    static void _LoadForDev()
    {
        var engine = GameEngine.instance as GameEngineDev;
        var profiles = engine != null && engine.SimulatedUser != null ? engine.SimulatedUser.DevPlayers : [];
        ChooseTestBattle(engine);       // first: item skills are kept by mode
        // Each profile gets its own serial number: three profiles become 1024, 1025 and 1026 in
        // slots 0, 1 and 2.
        for (int slot = 0; slot < profiles.Length; slot++) _SetOneSceneCharacterDataLobby(FirstTestISN + slot, slot, profiles[slot]);
        if (profiles.Length == 0) EnterTestSoldier(TestCharacter);
        Resources.InitToggleEnable();
        // Must follow the lobby entries above, which it is given as its source; the loadouts below
        // go onto the players it makes.
        Room.CreatePlayerSingle(Registry.GetLobbyPlayers(), Registry.TeamID, Registry.SeatIndex, true);
        if (Util.IsMultiPlay()) Registry.IsMultiGamePlayStart = true;
        if (profiles.Length == 0 && Room.Players.Count > 0) _SetOneSceneCharacterData(Room.Players[0]);
        // Profiles and room players are paired by position, and the shorter list ends the pairing.
        for (int slot = 0; slot < Math.Min(profiles.Length, Room.Players.Count); slot++)
            _SetOneSceneCharacterData(Room.Players[slot], profiles[slot]);
        // Looks the Master up in the room, so it has to wait until the room is filled; with no
        // Master there the host becomes 0.
        MakeMasterHost();
    }

    /// <summary>
    /// The training level overrides the engine's mode. Elsewhere the engine's mode counts, and
    /// without a developer engine the mode already in Registry stays.
    /// </summary>
    static void ChooseTestBattle(GameEngineDev? engine)
    {
        bool training = Level.Current == TrainingLevel;
        Room.OVBattleInfo = GameFactory.Find<ovBattleInfo>(training ? TrainingMap : GLOBAL.INGAME.DEVMODE_FACTORYINDEX_BEGIN);
        if (training) Registry.SetGameMode((int)eGameMode.Training_Mode);
        else if (engine != null) Registry.SetGameMode((int)engine.gameMode);
    }

    // Takes the place of the soldier that a log-in would have brought.
    public static LobbyPlayer EnterTestSoldier(string itemCode = TestCharacter, long isn = FirstTestISN, int slot = 0)
    {
        // A soldier already known by this serial number is used again, so a second call changes
        // him and makes no double.
        var soldier = Registry.GetLobbyPlayer(isn) ?? Registry.NewLobbyPlayer(isn);
        Registry.SetLobbyPlayer((UserSlotType)slot, isn);
        soldier.NickName = TestName;
        // Comes before the item code, which is written into the inventory data without a null
        // check.
        soldier.SetCharacterInvenDataForDev();
        soldier.CharacterInvenData!.itemcode = itemCode;
        if (slot == 0) Me.lSelectedCharacterISN = isn;
        return soldier;
    }

    // The fixed test loadout.
    public static void _SetOneSceneCharacterData(Player player)
    {
        // An inventory that is already there is kept; only its item code and experience are
        // overwritten.
        player.CharInven ??= new();
        (player.CharInven.itemcode, player.CharInven.exp) = (TestCharacter, TestExperience);
        player.EquippedWeapon = [TestWeapon(TestRifle), TestWeapon(TestSniperRifle)];
        player.EquippedCartridge = [new() { itemcode = TestCartridge }, new() { itemcode = TestCartridge }];
    }

    /// <summary>
    /// The part levels must be there because PartsOf reads all five when the weapon is armed.
    /// </summary>
    public static WeaponInven TestWeapon(string itemCode) =>
        new() { itemcode = itemCode, part = new() { a_level = 1, b_level = 1, c_level = 1, d_level = 1, e_level = 1 } };

    static void _SetOneSceneCharacterDataLobby(long isn, int userSlot, CharacterProfileDev profile)
    {
        var skills = EnterTestSoldier(profile.CharacterItemCode, isn, userSlot).EquipData.GetItemSkillData(0);
        Registry.TeamID = (byte)profile.teamID;
        Copy(0, ref skills.skill_01, ref skills.skill_isn_01, ref skills.skill_index_01, ref skills.skill_count_01);
        Copy(1, ref skills.skill_02, ref skills.skill_isn_02, ref skills.skill_index_02, ref skills.skill_count_02);
        Copy(2, ref skills.skill_03, ref skills.skill_isn_03, ref skills.skill_index_03, ref skills.skill_count_03);

        void Copy(int i, ref string code, ref long serial, ref int index, ref uint count)
        {
            // A missing entry or index 0 leaves that skill slot as it was: indices [7, 0] fill the
            // first slot only. The code, serial and count arrays are read at the same position, so
            // they must reach as far as the indices.
            if (i >= profile.SkillIndices.Length || profile.SkillIndices[i] == 0) return;
            (code, serial, index, count) =
                (profile.SkillCode[i], profile.SkillISN[i], profile.SkillIndices[i], (uint)profile.SkillCount[i]);
        }
    }

    static void _SetOneSceneCharacterData(Player player, CharacterProfileDev profile)
    {
        var soldier = player.CharInven ??= new();
        (soldier.itemcode, soldier.exp, soldier.level) = (profile.CharacterItemCode, profile.Exp, profile.Level);
        soldier.armor = profile.armorFrom.GetArmorForm();
        player.EquippedArmor = Registry.GetLobbyPlayer(UserSlotType.Master)!.GetEquippedArmor(Me, soldier.armor);
        // Both slots begin with a blank weapon, so an entry without a record leaves a blank and
        // does not shift the next one forward. Entries beyond the second are ignored.
        player.EquippedWeapon = [new(), new()];
        for (int i = 0; i < Math.Min(WeaponSlots, profile._DevUserInventory.Length); i++)
            if (WeaponOf(profile._DevUserInventory[i]) is { } weapon) player.EquippedWeapon[i] = weapon;
    }

    static WeaponInven? WeaponOf(ActorInventoryInfo entry)
    {
        // A weapon record already attached to the entry wins; otherwise it is looked up by index,
        // and null tells the caller to leave the slot alone.
        var record = entry.factoryItemBase is ovWeaponInfo known ? known : GameFactory.Find<ovWeaponInfo>(entry.iInvenFactoryIndex);
        if (record == null) return null;
        // Level 0 or less counts as 1. The experience is derived from this level because
        // SetWeaponLevels later works the level out again from experience and would overwrite a
        // level that stood alone.
        int level = Math.Max(1, entry.level);
        return new()
        {
            itemcode = record.ItemCode != "" ? record.ItemCode : TestRifle,
            level = level,
            exp = QZManager.GetExpFromLevel_forDev(record.eExpType, level),
            part = entry.partFrom,
        };
    }

    // An item as the web server would tell of it.
    public static WebProcessor.JSResult _MakeItem(int isn, string itemCode)
    {
        string row = $$"""
            [{"isn":"{{isn}}", "itemcode":"{{itemCode}}", "startdate":"20150601144550", "enddate":"30000101000000", "use_cnt":"99"}]
            """;
        // If the row can't be read, the reply goes back without being filled.
        var reply = new WebProcessor.JSResult(1);
        if (JsonTree.Read(row, out var rows)) reply.Fill(rows);
        return reply;
    }
}
