/*
 * Exchanges the players' identity and equipment with the game server. Once the server has let the
 * player in, _MyMasterCharInfoReq sends his character, armour, weapons and skills. Notices about
 * one entrant or the whole list go through ReadParticipant, which creates a player in
 * Registry.BattleRoom and fills him in step by step. The fields carry no names, so the order of
 * the reads and writes is the format, and each parsing method starts where the one before it
 * stopped.
 */
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game;

// Who takes part in the match. Serial numbers travel in 32 bits.
public sealed partial class LobbyScene
{
    /// <summary>
    /// Lower limits for what is sent: a health of 40 goes out as 100, one of 250 stays 250, and
    /// level 3 goes out as 10.
    /// </summary>
    const uint LeastHealth = 100, LeastLevel = 10;
    const int ArmourPieces = 5, Weapons = 2;

    void _MyMasterCharInfoReq()
    {
        // Without inventory data an empty character is sent, which the lower limits below then
        // raise.
        var (user, character) = (Me, Master.CharacterInvenData ?? new());
        var packet = Line.GetPacketForSend();
        // The item code is that of the selected lobby character, or of the master slot if that one
        // is not there.
        WriteItem(packet, character.isn, (Registry.GetLobbyPlayer(user.lSelectedCharacterISN) ?? Master).GetCharacterItemCode());
        packet.Write((uint)character.exp);
        packet.Write(Math.Max(character.hp, LeastHealth));
        packet.Write(Math.Max((uint)QZManager.GetLevelFromExp(EExpType.User, character.exp), LeastLevel));
        var armor = character.armor;
        WriteArmour(armor.helmet_isn, armor.helmet_itemcode, armor.helmet_level);
        WriteArmour(armor.body_isn, armor.body_itemcode, armor.body_level);
        WriteArmour(armor.pants_isn, armor.pants_itemcode, armor.pants_level);
        WriteArmour(armor.glove_isn, armor.glove_itemcode, armor.glove_level);
        WriteArmour(armor.boots_isn, armor.boots_itemcode, armor.boots_level);
        var weapons = Master.GetEquippedWeapon(user);
        // The weapons are written without a count, so there must be exactly two. With any other
        // number nothing is sent, and the match begins by the server's notice or by
        // ForceGameStart.
        if (weapons.Length != Weapons) return;
        foreach (var weapon in weapons)
        {
            WriteItem(packet, weapon.isn, weapon.itemcode);
            packet.Write((uint)weapon.exp);
            packet.Write(weapon.part.a_level);
            packet.Write(weapon.part.b_level);
            packet.Write(weapon.part.c_level);
            packet.Write(weapon.part.d_level);
            packet.Write(weapon.part.e_level);
        }
        var skills = Master.EquipData.GetItemSkillData(0);
        WriteSkill(skills.skill_isn_01, skills.skill_01, skills.skill_count_01);
        WriteSkill(skills.skill_isn_02, skills.skill_02, skills.skill_count_02);
        WriteSkill(skills.skill_isn_03, skills.skill_03, skills.skill_count_03);
        Line.SendPacket((ushort)WY_CHAR_INFO_REQ);

        void WriteArmour(long isn, string code, int level)
        {
            WriteItem(packet, isn, code);
            packet.Write(level);
        }

        void WriteSkill(long isn, string code, uint count)
        {
            WriteItem(packet, isn, code);
            packet.Write(count);
        }
    }

    static void WriteItem(Packet packet, long isn, string code)
    {
        // Only the low 32 bits are kept, without an overflow error: 4294967301 goes out as 5.
        packet.Write(unchecked((uint)isn));
        packet.Write(code);
    }

    /// <summary>
    /// Counterpart of WriteItem. Callers that drop the number still need the call, because it moves
    /// the packet on to the next field.
    /// </summary>
    static uint ReadItem(Packet packet, out string code)
    {
        packet.Read(out uint isn);
        packet.Read(out code);
        return isn;
    }

    void _EnterGameUserNotice(Packet packet) => ReadParticipant(packet);

    void _GameUserListNotice(Packet packet)
    {
        packet.Read(out uint host);
        packet.Read(out byte count);
        // Set before the participants are read, so the host is known while they are created.
        Registry.HostID = host;
        for (int i = 0; i < count; i++) ReadParticipant(packet);
    }

    /// <summary>
    /// Must read a participant to his last field. The entries of a list follow each other without
    /// lengths, so one field too few would make the next player start in the middle of this one.
    /// </summary>
    void ReadParticipant(Packet packet)
    {
        var player = _ParsingUserData(packet);
        _ParsingCharacterData(packet, player);
        var armour = new List<ActorArmor>(ArmourPieces);
        for (int i = 0; i < ArmourPieces; i++) _ParsingArmorData(packet, armour);
        player.EquippedArmor = [.. armour];
        _ParsingWeaponData(packet, player);
        _ParsingSkillData(packet, player);
    }

    Player _ParsingUserData(Packet packet)
    {
        packet.Read(out byte ai);
        packet.Read(out uint netId);
        packet.Read(out string nickname);
        packet.Read(out byte team);
        packet.Read(out byte seat);
        packet.Read(out uint exp);
        packet.Read(out int elo);
        packet.Read(out int ranking);
        packet.Read(out string clan);
        packet.Read(out string mark);
        byte level = (byte)QZManager.GetLevelFromExp(EExpType.User, (int)exp);
        // Only an ai value of 1 makes a computer player. TeamOf replaces the server's team where
        // everybody plays for himself: 0 for the local player, 1 for the others.
        var player = Registry.BattleRoom.CreatePlayerMulti(netId, nickname, ai == 1, TeamOf(netId, team), seat, level, elo, ranking, clan, mark);
        player.Experience = (int)exp;
        return player;
    }

    static void _ParsingCharacterData(Packet packet, Player player)
    {
        // Computer players in a bot deathmatch get this one character, whatever code the server
        // names; the code is read all the same.
        const string Bot = "CZ00099";
        ReadItem(packet, out string code);
        packet.Read(out uint exp);
        packet.Read(out uint health);
        // Read only to get past it; the level is worked out from the experience instead.
        packet.Read(out uint _);
        player.CharInven = new()
        {
            itemcode = player.IsAI && Util.IsBotDeathMatch() ? Bot : code,
            exp = (int)exp,
            hp = health,
            level = QZManager.GetLevelFromExp(EExpType.User, (int)exp),
        };
    }

    static void _ParsingArmorData(Packet packet, List<ActorArmor> armour)
    {
        ReadItem(packet, out string code);
        packet.Read(out uint level);
        // The item code is turned into a factory index here, while weapons keep their code.
        armour.Add(new(Util.GetFactoryIndexFromItemCode(code), (int)level));
    }

    static void _ParsingWeaponData(Packet packet, Player player)
    {
        player.EquippedWeapon = new WeaponInven[Weapons];
        for (int i = 0; i < Weapons; i++)
        {
            var weapon = new WeaponInven();
            ReadItem(packet, out weapon.itemcode);
            packet.Read(out weapon.exp);
            packet.Read(out weapon.part.a_level);
            packet.Read(out weapon.part.b_level);
            packet.Read(out weapon.part.c_level);
            packet.Read(out weapon.part.d_level);
            packet.Read(out weapon.part.e_level);
            player.EquippedWeapon[i] = weapon;
        }
    }

    // The player's own skills are known better here. Others take no third one along.
    void _ParsingSkillData(Packet packet, Player player)
    {
        // For the local player the values land in a fresh object that is then dropped, so his own
        // skills stay as they are while the packet still moves on.
        var skills = Registry.IsLocal(player.NetID) ? new() : player.EquipData.GetItemSkillData(0);
        Read(ref skills.skill_isn_01, ref skills.skill_01, ref skills.skill_count_01, ref skills.skill_index_01);
        Read(ref skills.skill_isn_02, ref skills.skill_02, ref skills.skill_count_02, ref skills.skill_index_02);
        // The third skill is skipped by reading it; otherwise the next participant in the list
        // would begin with its fields.
        ReadItem(packet, out string _);
        packet.Read(out uint _);

        void Read(ref long isn, ref string code, ref uint count, ref int index)
        {
            isn = ReadItem(packet, out code);
            packet.Read(out count);
            if (code != "") index = Util.GetFactoryIndexFromItemCode(code);
        }
    }
}
