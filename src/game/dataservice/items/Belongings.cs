using System.Linq;

namespace Game;

// What the inventory's screens ask about the player's weapons and characters.
public static class Belongings
{
    public const string Soldiers = "CZ", Mercenaries = "CY";

    const int PricePerLevel = 20000;

    static readonly UserSlotType[] seats = [UserSlotType.Master, UserSlotType.Mercenary1, UserSlotType.Mercenary2];

    public static EquipData? Master => Registry.GetLobbyPlayer(UserSlotType.Master)?.EquipData;

    // A friend's, while the lobby shows him.
    public static LobbyPlayer? ShownMaster =>
        QZManager.ShowsFriend() ? Registry.GetFriendLobbyPlayer(UserSlotType.Master) : Registry.GetLobbyPlayer(UserSlotType.Master);

    public static bool IsOver(this WeaponInven weapon) => Util.IsExpiryItem(weapon.itemcode) && Me.nowTime >= weapon.enddate;

    // The tab of its class; 0 for a weapon of no known one.
    public static int ClassTab(this WeaponInven weapon) => UIUtil.GetWeaponType(weapon.itemcode);

    public static bool IsWeaponAway(long isn) => UIUtil.GetDispatchSlotForWeapon(isn) > 0;
    public static bool IsCharacterAway(long isn) => UIUtil.GetDispatchSlotForCharacter(isn) >= 0;

    public static bool Carries(UserSlotType slot, long isn) => Registry.GetLobbyPlayer(slot)?.IsEquip(isn) ?? false;

    // By a mercenary, or by a soldier who is away from the player's own place.
    public static bool IsWithAnother(long weaponIsn) => Registry.IsEquip_InEtcUser(weaponIsn)
        || Carries(UserSlotType.Mercenary1, weaponIsn) || Carries(UserSlotType.Mercenary2, weaponIsn);

    // By the player's own character or a seated mercenary.
    public static bool IsInSlot(long isn) => Array.Exists(seats, seat => Carries(seat, isn));

    public static string NameOfHolder(long isn)
    {
        var holder = Registry.GetLobbyPlayer(Array.Find(seats, seat => Carries(seat, isn)));
        return Util.ItemCodeToFactoryItem<ovCharacterInfo>(holder?.GetCharacterItemCode()) is var info && info != null ? info.strCharacterName : "";
    }

    // Not while one is at hand: it goes with him from soldier to soldier. What is lent for a time can always be had for longer.
    public static bool HasUseForAnother(string gun) => Util.IsExpiryItem(gun)
        || !Me.WeaponInvenData.Exists(weapon => weapon.itemcode == gun && !IsWithAnother(weapon.isn) && !IsWeaponAway(weapon.isn));

    // Nobody carries two weapons of one kind. An empty slot is of none.
    public static bool AreOfOneKind(WeaponSpec one, WeaponSpec other) =>
        one.weaponInfo != null && other.weaponInfo != null && one.weaponInfo.Status.eType == other.weaponInfo.Status.eType;

    // Whether the player can part with a weapon for good: nobody uses it, it is his own, and he neither began with it nor was given it
    // because his hands were empty.
    public static bool IsSpare(long weaponIsn)
    {
        string code = Me.GetWeaponItemCodeFromIsn(weaponIsn);
        return code != "" && !Util.IsExpiryItem(code) && !Util.IsEquip(weaponIsn) && !IsWeaponAway(weaponIsn)
            && !Me.GetWeaponFromIsn(weaponIsn).keep_f
            && Me.WeaponInvenData.Count(weapon => weapon.itemcode == code && weapon.isn < weaponIsn) >= QZManager.StartersOf(code);
    }

    // The kinds that he began with are sold in the list of several only, where he sees how many he has.
    public static bool MaySellAlone(long weaponIsn) =>
        IsSpare(weaponIsn) && QZManager.StartersOf(Me.GetWeaponItemCodeFromIsn(weaponIsn)) == 0;

    public static int SalePrice(long weaponIsn)
    {
        var weapon = Me.GetWeaponFromIsn(weaponIsn);
        var item = GameFactory.FindItem(weapon.itemcode);
        return item == null ? 0 : item.resell_price + (QZManager.GetLevelFromExp(EExpType.Gun1Grade, weapon.exp) - 1) * PricePerLevel;
    }

    // Weapon A for a character who comes into the player's own place: his own, or the best free one. None: he takes over the one there.
    public static WeaponInven WeaponFor(long isn, EquipData place)
    {
        var own = PutAsideFor(isn);
        if (Fits(own)) return own;
        var free = Me.WeaponInvenData.FindAll(weapon => Fits(weapon) && !Util.IsExpiryItem(weapon.itemcode) && !Util.IsEquip(weapon.isn)
            && !IsWeaponAway(weapon.isn) && ItemLock.ByEither(weapon.itemcode) == null);
        return free.Count == 0 ? new() : free.MaxBy(weapon => QZManager.GetWeaponAttPoint(weapon.isn, 0));

        bool Fits(WeaponInven weapon) => weapon.isn != 0 && !weapon.IsOver() && weapon.ClassTab() != UIUtil.GetWeaponType(place.b_itemcode);
    }

    // Of those that nobody carries and he may use by now. None: he has no such rifle.
    public static WeaponInven BestSniperRifle()
    {
        var free = Me.WeaponInvenData.FindAll(weapon => weapon.ClassTab() == (int)EWeaponType.Sniper + 1 && !weapon.IsOver()
            && !IsInSlot(weapon.isn) && !IsWithAnother(weapon.isn) && !IsWeaponAway(weapon.isn) && ItemLock.ByEither(weapon.itemcode) == null);
        return free.Count == 0 ? new() : free.MaxBy(weapon => QZManager.GetWeaponAttPoint(weapon.isn, 0));
    }

    // The weapon that waits for a character. The soldiers share one.
    public static WeaponInven PutAsideFor(long isn)
    {
        long weapon = Registry.GetEquipData(isn).a_isn;
        if (weapon == 0 && IsSoldier(isn))
            weapon = Characters(Soldiers).Select(other => Registry.GetEquipData(other).a_isn).FirstOrDefault(shared => shared != 0);
        return weapon == 0 ? new() : Me.GetWeaponFromIsn(weapon);
    }

    // The character for whom the weapon waits; 0 for nobody.
    public static long HolderOf(long weaponIsn) =>
        Registry.GetAllLobbyPlayers().Keys.FirstOrDefault(isn => Registry.GetEquipData(isn).a_isn == weaponIsn);

    public static bool IsSoldier(long isn) =>
        QZManager.GetItemtypeFromItemCode(Registry.GetLobbyPlayer(isn)?.GetCharacterItemCode() ?? "") == Soldiers;

    // The character whom the player shows.
    public static bool IsWorn(long isn) => (Me.UserSkin == 0 || Me.UserSkin == isn) && Me.lSelectedCharacterISN == isn;

    // The same by either of the two records that say so.
    public static bool CountsAsWorn(long isn) => isn != 0 && isn == Me.UserSkin || isn == Me.lSelectedCharacterISN;

    public static bool OwnsWeapon(string itemcode) => Me.WeaponInvenData.Exists(weapon => weapon.itemcode == itemcode);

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
