namespace Game;

public sealed partial class BattleRoom
{
    const string BotCharacter = "CZ00099", BotWeapon = "AK01431";
    const int BotExperience = 4070;
    const uint FirstBotId = 0x8F975F2E;

    // Told apart from afar by headgear and colours. None is dressed in red or blue: those tell the sides.
    static readonly string[] botSkins =
    [
        "Flint", "Nomad", "Sable", "Grizzly", "Vanguard", "Sergeant", "Moss", "Vega", "Wasp", "Raven", "Engineer", "Echo", "Commander", "Titan",
    ];

    static uint company;                // a match's number for the call signs: its neighbours have others
    static readonly bool resetCompany = Statics.OnReset(() => company = 0);

    public const int Bots = 9;

    // The roster of a match without the game server. The player is its host; in team play half of all are on his side.
    // The difficulty is the enemies': mates who got better with them would win the match.
    public Player _TempGameUserList(bool teams, PVPBotDeathMatchTab.eDifficulty difficulty, int bots = Bots)
    {
        var master = Registry.GetLobbyPlayer(UserSlotType.Master)!;
        var me = Registry.MyPlayer = CreateDummyPlayerSingle(master.NetID, master.NickName, false, 0, 1, (byte)Me.Level, 0, 0, "", "");
        me.CharInven!.isn = Me.lSelectedCharacterISN;
        me.CharInven.itemcode = Registry.GetLobbyPlayer(Me.lSelectedCharacterISN)?.GetCharacterItemCode() ?? "";
        Registry.HostID = me.NetID;
        int mates = teams ? (bots - 1) / 2 : 0;
        company = company == 0 ? (uint)Chance.Effects.Range(1, int.MaxValue) : company + 1;
        for (int i = 0; i < bots; i++)
        {
            var skill = i < mates ? PVPBotDeathMatchTab.eDifficulty.Normal : difficulty;
            string name = !teams ? $"Nicholas{i}" : i < mates ? $"MYTEAM_BOT{i}" : $"ENEMY_BOT{i - mates}";
            var bot = CreateDummyPlayerSingle(
                FirstBotId + (uint)i, name, true, (byte)(i < mates ? 0 : 1), (byte)(i + 1), (byte)skill, 0, 0, "", "");
            (bot.CallSign, bot.Skin) = (CallSigns.Of(company, i), SkinOf(company, i));
        }
        return me;
    }

    // Who sits where changes from match to match, and each time some stay away. No two are alike: the step has no divisor in common with the
    // number of skins.
    static string SkinOf(uint match, int place)
    {
        const int Step = 5;
        return botSkins[(match * (long)Bots + place) * Step % botSkins.Length];
    }

    // A participant of a match without the game server: the player, or a bot. They sit as they come.
    public Player CreateDummyPlayerSingle(uint netid, string nickname, bool isAI, byte teamid, byte seatIndex, byte level, int elo_point,
        int elo_ranking, string clanName, string clanMark)
    {
        if (GetPlayer(netid) is { } known) return KnownPlayer(known, clanName, clanMark);
        var player = CreatePlayerMulti(netid, nickname, isAI, teamid, (byte)(Players.Count + 1), level, elo_point, elo_ranking, clanName, clanMark);
        (player.SlotType, player.CharInven) = (UserSlotType.AI_Player, new() { level = level, exp = BotExperience });
        if (isAI)
        {
            player.CharInven.itemcode = BotCharacter;
            var character = Util.ItemCodeToFactoryItem<ovCharacterInfo>(BotCharacter);
            if (character != null) player.CharInven.hp = (uint)character.GetStatus(level).Health;
        }
        if (GameRegistry.Current is { } registry && registry.IsLocal(netid) && registry.GetLobbyPlayer(UserSlotType.Master) is { } master)
        {
            player.EquippedWeapon = master.GetEquippedWeapon(registry.User);
            player.EquippedArmor = master.GetEquippedArmor(registry.User, master.CharacterInvenData?.armor ?? new());
            player.EquippedCartridge = master.GetEquippedCartridge(registry.User);
        }
        else player.EquippedWeapon = [Weapon(3), Weapon(1)];
        return player;

        static WeaponInven Weapon(int sights) =>
            new() { itemcode = BotWeapon, part = new() { a_level = sights, b_level = 1, c_level = 1, d_level = 1, e_level = 1 } };
    }
}
