/*
 * Works out what the cartridges in a weapon bring, as a sum for one ability or as a list of set
 * bonuses to show. Both ways count the cartridges of each set in a stack array indexed by set
 * number, and a set gives its bonus from two pieces on. The sum walks the cartridge inventory and
 * asks the weapon what it holds; the list walks the weapon's sockets, which lets one of them be
 * swapped for a preview.
 */
using System.Globalization;

namespace Game;

public sealed partial class User
{
    /// <summary>
    /// Sets are numbered from 1 to this, so the count arrays have one place more and leave index 0
    /// unused.
    /// </summary>
    const int Sets = 6;

    // What the cartridges in a weapon add to one ability, with the bonus of their sets.
    public float GetEquipCartridgeAbility(long Weapon_isn, EAbilityType Type)
    {
        // Should two rows share the ISN, the later one counts here.
        int place = _weaponInven.FindLastIndex(weapon => weapon.isn == Weapon_isn);
        if (place < 0) return 0;
        var weapon = _weaponInven[place];
        Span<int> counts = stackalloc int[Sets + 1];
        float sum = 0;
        foreach (var cartridge in _cartridgeInven)
        {
            // A set number out of range would fall outside counts, so such a cartridge is skipped
            // whole, its own options included.
            if (cartridge.cset_no is < 1 or > Sets || !weapon.HasCartridge(cartridge.isn)) continue;
            counts[cartridge.cset_no]++;
            // The options are numbers parted by commas. Unreadable pieces are ignored, and an
            // option that is listed twice adds its value twice.
            foreach (string piece in cartridge.option.Split(',', StringSplitOptions.RemoveEmptyEntries))
                if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out int option)
                    && QZManager.Convert_CartridgeOptionToAbilityType(option) == Type)
                    sum += QZManager.GetCartridgeAbilityValue(cartridge.cgrade, cartridge.clevel, Type);
        }
        for (int set = 1; set <= Sets; set++)
        {
            if (counts[set] < 2) continue;
            // The bonus is looked up by set and exact count, so three pieces use the entry for
            // three, not that for two plus another. No entry, no bonus.
            var bonus = GameFactory.Find<ovCartridgeSetData>(QZManager.GetCartridgeAbilitySetDataFactoryIndex(set, counts[set]));
            if (bonus != null && bonus.AbilityType == Type) sum += bonus.Value;
        }
        return sum;
    }

    /// <summary>
    /// No socket has the number -1, so nothing is swapped.
    /// </summary>
    public List<sCARTRIDGE_SET_ABILITYDATA> GetEquipCartridgeSetAbilityDataList(long Weapon_isn) =>
        GetEquipCartridgeSetAbilityDataList(Weapon_isn, 0, -1);

    // The same with another cartridge in one socket, to show what it would bring.
    public List<sCARTRIDGE_SET_ABILITYDATA> GetEquipCartridgeSetAbilityDataList(long Weapon_isn, long Cart_Isn, int slot)
    {
        Span<int> counts = stackalloc int[Sets + 1];
        for (int socket = 0; socket < 6; socket++)
        {
            // With slot 2, socket 2 reads Cart_Isn and the other five read what the weapon holds.
            // The check on isn below passes over sockets whose cartridge is not in the inventory.
            var cartridge = GetCartridgeFromIsn(socket == slot ? Cart_Isn : GetWeaponCartridgeFromIsn(Weapon_isn, socket));
            if (cartridge.isn > 0 && cartridge.cset_no is >= 1 and <= Sets) counts[cartridge.cset_no]++;
        }
        var list = new List<sCARTRIDGE_SET_ABILITYDATA>();
        for (int set = 1; set <= Sets; set++)
        {
            // Cartridges of the sets 1, 1, 1 and 4 thus give a single entry, for set 1 with Count
            // 3.
            if (counts[set] < 2) continue;
            var type = QZManager.GetCartridgeSetAbilityType(set);
            list.Add(new()
            {
                SetNo = set,
                Set_Name = QZManager.GetCartridgeSetName(set),
                Count = counts[set],
                SetAbilityType = type,
                SetAbililtyType_Name = QZManager.GetAbilityName(type),
                SetValue = QZManager.GetCartridgeSetAbilityValue(set, counts[set]),
            });
        }
        return list;
    }
}

// What several cartridges of one set bring together.
public struct sCARTRIDGE_SET_ABILITYDATA
{
    public int SetNo;
    public string Set_Name;
    /// <summary>
    /// At least 2 in the lists built above, since smaller groups get no entry.
    /// </summary>
    public int Count;
    public EAbilityType SetAbilityType;
    public string SetAbililtyType_Name;
    public float SetValue;
}
