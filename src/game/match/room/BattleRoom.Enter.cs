/*
 * Creates the participants of a match and gives them seats. CreatePlayerMulti adds one by net id,
 * while CreatePlayerSingle adds the player with his mercenaries and CreatePlayerSingle_Friend a
 * hired friend; new ones pass through Seat, which fills both the seats and Players. EnterPlayer
 * comes after that, because it finds this machine's player among them by the lobby player's NetID.
 * SortPlayers then only reorders the list and leaves the seats as they are.
 */
using System.Linq;

namespace Game;

public sealed partial class BattleRoom
{
    // A participant of a match on the game server. One who is there already may still bring his clan.
    public Player CreatePlayerMulti(uint netid, string nickname, bool isAI, byte teamid,
        byte seatIndex, byte level, int elo_point, int elo_ranking, string clanName, string clanMark)
    {
        // A net id that is already in the room never makes a second player; apart from the clan,
        // the new values are ignored.
        if (GetPlayer(netid) is { } known) return KnownPlayer(known, clanName, clanMark);
        return Seat(new(LoadoutOf(netid))
        {
            NetID = netid,
            NickName = nickname,
            IsAI = isAI,
            TeamID = teamid,
            SeatIndex = seatIndex,
            Level = level,
            EloPoint = elo_point,
            EloRanking = elo_ranking,
            clanName = clanName,
            clanMark = clanMark,
            SlotType = UserSlotType.Master,
        });
    }

    /// <summary>
    /// The clan is taken over once, name and mark together: a player without one accepts "Aces",
    /// but a later "Foxes" changes nothing.
    /// </summary>
    static Player KnownPlayer(Player known, string clanName, string clanMark)
    {
        if (string.IsNullOrEmpty(known.clanName) && !string.IsNullOrEmpty(clanName))
            (known.clanName, known.clanMark) = (clanName, clanMark);
        return known;
    }

    // The player's own loadout, or an empty one for the server to fill.
    static EquipData LoadoutOf(uint netid)
    {
        if (GameRegistry.Current is not { } registry || !registry.IsLocal(netid)) return new();
        // Run before the loadout is handed over. The lobby must have a Master by then, as the next
        // line relies on him.
        registry.InitUserItemSkill(registry.User, registry.ModeInfo, false);
        return registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
    }

    // The player and his mercenaries, for a match without other people.
    public void CreatePlayerSingle(LobbyPlayer?[] lplayers, int teamID, int seatIndex, bool forDev)
    {
        if (GameRegistry.Current is not { } registry) return;
        var user = registry.User;
        registry.InitUserItemSkill(user, registry.ModeInfo, forDev);
        // Without mode info this is 0, which means no limit: netID starts at 1 and so never equals
        // it.
        int most = registry.ModeInfo != null ? registry.ModeInfo.maxUser : 0;
        uint netID = 1;
        for (int slot = 0; slot < lplayers.Length; slot++)
        {
            // An empty slot uses up neither an id nor a seat: with slots 0 and 2 filled, the ids
            // are 1 and 2. Who is host and who is played by the computer still goes by the slot,
            // so slot 0 has to be the player.
            if (lplayers[slot] is not { } member) continue;
            // The lobby's entry gets the same id as the participant, which is how EnterPlayer can
            // match the two.
            member.NetID = netID;
            Seat(new(member.EquipData)
            {
                NetID = netID,
                NickName = user.NickName,
                IsAI = slot != 0,
                IsHost = slot == 0,
                TeamID = teamID,
                SeatIndex = seatIndex++,
                SlotType = slot == (int)UserSlotType.Friend ? UserSlotType.Mercenary2 : (UserSlotType)slot,
                CharInven = member.CharacterInvenData,
                EquippedWeapon = member.GetEquippedWeapon(user),
                EquippedArmor = member.GetEquippedArmor(user, member.CharacterInvenData?.armor ?? new()),
                EquippedCartridge = member.GetEquippedCartridge(user),
            });
            // Compares the id just given and then moves on: with a limit of 4, the loop ends after
            // the member with id 4.
            if (netID++ == most) break;
        }
    }

    // The friend whom the player has hired.
    public void CreatePlayerSingle_Friend(LobbyPlayer? lplayer, string nickName, int teamID)
    {
        if (lplayer?.CharacterInvenData is not { } character || GameRegistry.Current is not { } registry) return;
        // One more than those present, used as both net id and seat: after three participants the
        // friend is 4. He must therefore be added after CreatePlayerSingle, whose ids also run
        // from 1.
        int number = Players.Count + 1;
        lplayer.NetID = (uint)number;
        if (registry.EmployFriend_lPlayer_NoneSkinMaster.CharacterInvenData is { } soldier)     // the one under the skin
        {
            // The soldier's data replaces the friend's, with the friend's item code kept for the
            // looks. The clone keeps that code out of the registry's entry. This precedes Seat
            // because the armour too is taken from the character chosen here.
            string skin = character.itemcode;
            character = soldier.Clone();
            character.itemcode = skin;
        }
        Seat(new(lplayer.EquipData)
        {
            NetID = (uint)number,
            NickName = nickName,
            IsAI = true,
            TeamID = teamID,
            SeatIndex = number,
            SlotType = UserSlotType.Friend,
            CharInven = character,
            EquippedWeapon = registry.EmployFriendWeaponInven,
            EquippedArmor = lplayer.GetEquippedArmor(OwnerOf(character.armor), character.armor),
            EquippedCartridge = lplayer.GetEquippedCartridge(registry.User),
        });
    }

    // Armour counts only for one who owns it, and the friend's is not in the player's inventory.
    static User OwnerOf(ArmorForm armor)
    {
        // A throwaway user whose inventory holds just the five pieces worn, so that
        // GetEquippedArmor finds them owned.
        var owner = new User();
        foreach (var (isn, code) in ((long, string)[])[(armor.helmet_isn, armor.helmet_itemcode), (armor.body_isn, armor.body_itemcode),
            (armor.glove_isn, armor.glove_itemcode), (armor.pants_isn, armor.pants_itemcode), (armor.boots_isn, armor.boots_itemcode)])
            owner.ItemInvenData.Add(new() { isn = isn, itemCode = code });
        return owner;
    }

    /// <summary>
    /// Takes the seat under the player's net id before listing him. The list's growth matters too,
    /// since later numbers are counted from Players.
    /// </summary>
    Player Seat(Player player)
    {
        player.SeatInfo = seats.PossessSeat(player.SeatIndex, player.NetID);
        Players.Add(player);
        return player;
    }

    // Finds the participant whom the lobby player has become: he is the one at this machine.
    public bool EnterPlayer(LobbyPlayer user)
    {
        // On false nothing has been changed: the nickname is empty, nobody has that net id, or
        // there is no registry.
        if (string.IsNullOrEmpty(user.NickName) || GetPlayer(user.NetID) is not { } player || GameRegistry.Current is not { } registry)
            return false;
        registry.MyPlayer = player;
        player.CharInven = player.CharInven?.Clone() ?? new();      // the lobby keeps its own
        // Must be set before the next line, which looks the lobby character up by this number; if
        // none is found the item code becomes empty.
        player.CharInven.isn = registry.User.lSelectedCharacterISN;
        player.CharInven.itemcode = registry.GetLobbyPlayer(player.CharInven.isn)?.GetCharacterItemCode() ?? "";
        return true;
    }

    // By team; within one as they came.
    public void SortPlayers()
    {
        // ToList makes the sorted copy before Clear empties the list it is drawn from; a query
        // still unread at that point would yield nobody.
        var sorted = Players.Order(player => player.TeamID, ascending: true).ToList();
        Players.Clear();
        Players.AddRange(sorted);
    }
}
