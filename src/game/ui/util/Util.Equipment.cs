/*
 * Tells whether a weapon is carried, whether equipment is complete and in date, and whether
 * selected weapons can be given up. Check_MyEquipState passes the Master slot's data to
 * Check_EquipState, and ShowEquipStateErrorMessage takes such a state and picks the message.
 * Check_ImpossibleChangeWeapon collects the slots with time-limited weapons and has
 * CheckExtraItems share out the places that GetNonSelectList finds.
 */
using System.Linq;
using System.Text;

namespace Game;

// Who carries what, and whether it will do for a match.
public static partial class Util
{
    static readonly UserSlotType[] ownSlots = [UserSlotType.Master, UserSlotType.Mercenary1, UserSlotType.Mercenary2];

    // Whether anybody carries the weapon.
    public static bool IsEquip(long isn)
    {
        if (GameRegistry.Current is not { } registry) return false;
        if (registry.IsEquip_InEtcUser(isn)) return true;
        foreach (var slot in ownSlots)
            if (registry.GetLobbyPlayer(slot) is { } player && player.IsEquip(isn)) return true;
        return false;
    }

    public static ECEquipState Check_MyEquipState()
    {
        var registry = GameRegistry.Current;
        var master = registry?.GetLobbyPlayer(UserSlotType.Master);
        // Without a master the empty array is never examined, as the missing player is reported
        // first.
        return Check_EquipState(master, master?.GetEquippedWeapon(registry!.User) ?? []);
    }

    /// <summary>
    /// The first failure decides, in this order: no character, character expired, fewer than two
    /// weapons, then each weapon in turn.
    /// </summary>
    public static ECEquipState Check_EquipState(LobbyPlayer? player, WeaponInven[] weapons)
    {
        if (player == null) return ECEquipState.Not_Equip_Character;
        var now = GameRegistry.ServerNow;
        // An end equal to the present moment already counts as expired.
        if (player.IsExpiry && player.CharacterInvenData!.enddate <= now) return ECEquipState.Expiry_Character;
        if (weapons.Length < 2) return ECEquipState.Not_Equip_Weapon;
        foreach (var weapon in weapons)
        {
            if (string.IsNullOrEmpty(weapon.itemcode)) return ECEquipState.Not_Equip_Weapon;
            if (IsExpiryItem(weapon.itemcode) && weapon.enddate <= now) return ECEquipState.Expiry_Weapon;
        }
        return ECEquipState.Clear;
    }

    public static void ShowEquipStateErrorMessage(ECEquipState state)
    {
        // Clear matches no case, so nothing is shown for it.
        switch (state)
        {
            case ECEquipState.Expiry_Weapon or ECEquipState.Expiry_Character: Refuse(7160); break;
            case ECEquipState.Not_Equip_Weapon or ECEquipState.Not_Equip_Character: Refuse(7159); break;
        }
    }

    // False when the selected weapons are to go, and those that stay could not take the place of a lent one whose time ends.
    public static bool Check_ImpossibleChangeWeapon(User user, bool bShowMessage, long[] selected)
    {
        // With no equipment known there is nothing to protect, and the change is allowed. The
        // equipment comes from the registry, the spare weapons from the user passed in.
        if (GameRegistry.Current?.GetLobbyPlayer(UserSlotType.Master)?.EquipData is not { } equip) return true;
        var slots = new List<string>();
        var avoid = new List<string>();
        // Both lists grow together: avoid[i] is the weapon in the slot opposite slots[i], so their
        // indexes must stay aligned.
        if (IsExpiryItem(equip.a_itemcode)) { slots.Add("A"); avoid.Add(equip.b_itemcode); }
        if (IsExpiryItem(equip.b_itemcode)) { slots.Add("B"); avoid.Add(equip.a_itemcode); }
        if (slots.Count == 0) return true;
        var open = CheckExtraItems(user, slots.Count, avoid, selected);
        if (open.Count == 0) return true;
        if (!bShowMessage) return false;
        var message = new StringBuilder(GetStringLanguageTable(7164));
        // One line for each open slot, with its letter and the type of the weapon in the opposite
        // slot.
        foreach (int slot in open)
            message.Append('\n').Append(GetIntLanguageTable(7163, slots[slot], UIUtil.GetWeaponTypeToString(avoid[slot])));
        UIUtil.ShowMessage(message.ToString());
        return false;
    }

    // The slots, of one or two, for which no weapon is left. With two, each would rather not have the class that the other one has.
    public static List<int> CheckExtraItems(User user, int slotCount, IReadOnlyList<string> avoid, long[] selected)
    {
        // Each class keeps a queue of inventory places, so a weapon given to one slot cannot be
        // counted again for the other.
        var classes = GetNonSelectList(user, selected).GroupBy(place => ClassOf(user.WeaponInvenData[place].itemcode))
            .Select(group => (Class: group.Key, Left: new Queue<int>(group))).ToList();
        var open = new List<int>();
        int others = slotCount - 1;
        for (int slot = 0; slot < slotCount; slot++)
        {
            // With one slot others is 0 and avoid is ignored. With two, slot 0 looks at avoid[0]
            // and slot 1 at avoid[1].
            int next = slot * others, passed = 0;
            bool covered = false;
            foreach (var (name, left) in classes)
            {
                if (left.Count == 0) continue;
                // An avoided class is passed over and not tried again for this slot. If avoid
                // names classes BB and AA and one AA weapon is left, slot 0 takes it and slot 1 is
                // reported open.
                if (passed < others && next < avoid.Count && name == ClassOf(avoid[next]))
                {
                    next++;
                    passed++;
                    continue;
                }
                left.Dequeue();
                covered = true;
                break;
            }
            if (!covered) open.Add(slot);
        }
        return open;
    }

    /// <summary>
    /// The first two characters of the code are its class; a shorter code is taken whole.
    /// </summary>
    static string ClassOf(string code) => code[..Math.Min(2, code.Length)];

    // Where in the inventory the weapons lie that could take another's place.
    public static List<int> GetNonSelectList(User user, long[] selected)
    {
        var places = new List<int>();
        for (int i = 0; i < user.WeaponInvenData.Count; i++)
        {
            var weapon = user.WeaponInvenData[i];
            // An isn below 1 skips the checks for lending, carrying and being away; other weapons
            // must pass all three.
            if (!selected.Contains(weapon.isn) && (weapon.isn < 1 || !IsExpiryItem(weapon.itemcode) && !IsEquip(weapon.isn)
                && !Belongings.IsWeaponAway(weapon.isn))) places.Add(i);
        }
        // These are indexes into WeaponInvenData, so they hold only while that list keeps its
        // order.
        return places;
    }
}
