/*
 * Keeps the lobby players of the player's own account and of a friend's, and the loadouts saved by
 * slot number. For either account a dictionary by character ISN holds the LobbyPlayer objects, and
 * an array by UserSlotType refers to some of the same objects. A character must therefore be made
 * with NewLobbyPlayer before SetLobbyPlayer can place him. IsEquip asks the characters in the
 * slots, while IsEquip_InEtcUser searches the saved loadouts of those outside them.
 */
namespace Game;

public sealed partial class GameRegistry
{
    // A lobby player for each owned character, by its ISN; the slots hold some of them.
    readonly Dictionary<long, LobbyPlayer> AllLPlayers = [];
    readonly LobbyPlayer?[] LPlayers = new LobbyPlayer?[(int)UserSlotType.SlotCount];
    readonly Dictionary<long, LobbyPlayer> AllFriendLPlayers = [];
    readonly LobbyPlayer?[] FriendLPlayers = new LobbyPlayer?[(int)UserSlotType.SlotCount];
    readonly Dictionary<int, EquipData> VirtualEquipData = [];      // of characters in no slot

    /// <summary>
    /// A second call with the same ISN replaces the entry, but a slot that refers to the old object
    /// keeps it until SetLobbyPlayer runs again. The same goes for DelLobbyPlayer.
    /// </summary>
    public LobbyPlayer NewLobbyPlayer(long c_isn) => AllLPlayers[c_isn] = new(User.NickName, NoNetId);
    public void DelLobbyPlayer(long c_isn) => AllLPlayers.Remove(c_isn);
    public LobbyPlayer? GetLobbyPlayer(long c_isn) => AllLPlayers.GetValueOrDefault(c_isn);
    public LobbyPlayer? GetLobbyPlayer(UserSlotType type) => LPlayers[(int)type];
    /// <summary>
    /// An ISN without a lobby player empties the slot, because the lookup gives null.
    /// </summary>
    public LobbyPlayer? SetLobbyPlayer(UserSlotType type, long c_isn) => LPlayers[(int)type] = GetLobbyPlayer(c_isn);
    public LobbyPlayer?[] GetLobbyPlayers() => LPlayers;
    public Dictionary<long, LobbyPlayer> GetAllLobbyPlayers() => AllLPlayers;
    /// <summary>
    /// Empties the slots only; the characters stay in AllLPlayers and can be placed again.
    /// </summary>
    public void ClearLobbyPlayers() => Array.Clear(LPlayers);

    /// <summary>
    /// Changes the ISN inside the loadout, not the key in AllLPlayers: the character is still found
    /// there under the ISN he was made with.
    /// </summary>
    public void SetLobbyPlayerNewIsn(UserSlotType type, long c_isn)
    {
        if (GetLobbyPlayer(type) is { } player) player.EquipData.c_isn = c_isn;
    }

    // The player himself is shown in his skin, whoever stands in his slot.
    public LobbyPlayer? GetLobbyPlayerWithSkin(UserSlotType type) =>
        type != UserSlotType.Master ? GetLobbyPlayer(type)
            : GetLobbyPlayer(User.UserSkin != 0 ? User.UserSkin : User.lSelectedCharacterISN);

    /// <summary>
    /// With an empty master slot this compares null with a number, which is false.
    /// </summary>
    public bool IsLocal(uint netID) => GetLobbyPlayer(UserSlotType.Master)?.NetID == netID;

    public bool IsEquip(long isn)
    {
        foreach (var player in LPlayers)
            if (player != null && player.IsEquip(isn)) return true;
        return false;
    }

    public void InitUserItemSkill(User user, ovModeInfo? modeInfo, bool forDev)
    {
        foreach (var player in LPlayers) player?.InitUserItemSkill(user, modeInfo, forDev);
    }

    // The server knows a loadout without a slot by its character's ISN in 32 bits.
    static int Slot(long c_isn) => unchecked((int)c_isn);

    public void SaveEquipData(EquipData data) => VirtualEquipData[data.slot_no] = data;
    /// <summary>
    /// A loadout that was never saved comes back as a new EquipData outside the dictionary; changes
    /// to it last only if SaveEquipData is called.
    /// </summary>
    public EquipData GetEquipData(long slot_no) => VirtualEquipData.GetValueOrDefault(Slot(slot_no)) ?? new();
    public void ClearEquipData() => VirtualEquipData.Clear();

    // Whether a character outside the slots holds the weapon.
    public bool IsEquip_InEtcUser(long isn)
    {
        // The ISNs of the slots are cut to 32 bits as the dictionary's keys are, or they would not
        // match: ISN 4294967301 is 2^32 + 5 and becomes 5. An empty slot counts as 0.
        int master = SlotOf(UserSlotType.Master), first = SlotOf(UserSlotType.Mercenary1), second = SlotOf(UserSlotType.Mercenary2);
        foreach (var (slot, equip) in VirtualEquipData)
            if (slot != master && slot != first && slot != second && equip.a_isn == isn) return true;
        return false;

        int SlotOf(UserSlotType type) => Slot(GetLobbyPlayer(type)?.EquipData.c_isn ?? 0);
    }

    public LobbyPlayer NewFriendLobbyPlayer(long c_isn) => AllFriendLPlayers[c_isn] = new(FriendUser.NickName, NoNetId);
    public void DelFriendLobbyPlayer(long c_isn) => AllFriendLPlayers.Remove(c_isn);
    public LobbyPlayer? GetFriendLobbyPlayer(long c_isn) => AllFriendLPlayers.GetValueOrDefault(c_isn);
    public LobbyPlayer? GetFriendLobbyPlayer(UserSlotType type) => FriendLPlayers[(int)type];
    public LobbyPlayer? SetFriendLobbyPlayer(UserSlotType type, long c_isn) => FriendLPlayers[(int)type] = GetFriendLobbyPlayer(c_isn);
    public LobbyPlayer?[] GetFriendLobbyPlayers() => FriendLPlayers;
    public Dictionary<long, LobbyPlayer> GetAllFriendLobbyPlayers() => AllFriendLPlayers;
    public void ClearFriendLobbyPlayers() => Array.Clear(FriendLPlayers);

    /// <summary>
    /// Drops the slots as well as the dictionary, since an array entry would otherwise keep a
    /// character of the last friend alive.
    /// </summary>
    public void ClearALLFriendLobbyPlayers()
    {
        ClearFriendLobbyPlayers();
        AllFriendLPlayers.Clear();
    }
}
