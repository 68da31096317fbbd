namespace Game;

// What the inventory's screens ask about the player's weapons and characters.
public static class Belongings
{
    public const string Soldiers = "CZ", Mercenaries = "CY";

    const int PricePerLevel = 20000;

    public static EquipData? Master => Registry.GetLobbyPlayer(UserSlotType.Master)?.EquipData;

    // A friend's, while the lobby shows him.
    public static LobbyPlayer? ShownMaster =>
        Lobby.isFriendPage ? Registry.GetFriendLobbyPlayer(UserSlotType.Master) : Registry.GetLobbyPlayer(UserSlotType.Master);

    public static bool IsOver(this WeaponInven weapon) => Util.IsExpiryItem(weapon.itemcode) && Me.nowTime >= weapon.enddate;

    // The tab of its class; 0 for a weapon of no known one.
    public static int ClassTab(this WeaponInven weapon) => UIUtil.GetWeaponType(weapon.itemcode);

    public static bool IsWeaponAway(long isn) => UIUtil.GetDispatchSlotForWeapon(isn) > 0;
    public static bool IsCharacterAway(long isn) => UIUtil.GetDispatchSlotForCharacter(isn) >= 0;

    public static bool Carries(UserSlotType slot, long isn) => Registry.GetLobbyPlayer(slot)?.IsEquip(isn) ?? false;

    // By the player's own character or a seated mercenary.
    public static bool IsInSlot(long isn) =>
        Carries(UserSlotType.Master, isn) || Carries(UserSlotType.Mercenary1, isn) || Carries(UserSlotType.Mercenary2, isn);

    // Nobody carries two weapons of one kind. An empty slot is of none.
    public static bool AreOfOneKind(WeaponSpec one, WeaponSpec other) =>
        one.weaponInfo != null && other.weaponInfo != null && one.weaponInfo.Status.eType == other.weaponInfo.Status.eType;

    public static int SalePrice(long weaponIsn)
    {
        var weapon = Me.GetWeaponFromIsn(weaponIsn);
        var item = GameFactory.FindItem(weapon.itemcode);
        return item == null ? 0 : item.resell_price + (QZManager.GetLevelFromExp(EExpType.Gun1Grade, weapon.exp) - 1) * PricePerLevel;
    }

    // The character whom the player shows.
    public static bool IsWorn(long isn) => (Me.UserSkin == 0 || Me.UserSkin == isn) && Me.lSelectedCharacterISN == isn;

    // The same by either of the two records that say so.
    public static bool CountsAsWorn(long isn) => isn != 0 && isn == Me.UserSkin || isn == Me.lSelectedCharacterISN;

    public static bool OwnsCharacter(string itemcode)
    {
        foreach (var player in Registry.GetAllLobbyPlayers().Values)
            if (player.GetCharacterItemCode() == itemcode) return true;
        return false;
    }

    // The serials of the player's soldiers or mercenaries, but for lent ones whose time is over.
    public static List<long> Characters(string kind)
    {
        var found = new List<long>();
        foreach (var (isn, player) in Registry.GetAllLobbyPlayers())
        {
            bool over = player.IsExpiry && Me.nowTime >= player.CharacterInvenData!.enddate;
            if (!over && QZManager.GetItemtypeFromItemCode(player.GetCharacterItemCode()) == kind) found.Add(isn);
        }
        return found;
    }
}
