/*
 * Holds one owned weapon with its part levels, its six cartridge sockets and its computed
 * abilities, filled from a reply row. It is a struct, so a changed copy must be stored back to
 * take effect, yet copies share the array of abilities. The sockets are separate fields, and
 * GetCartridgeIsn gives them an index for code that loops over them.
 */
using System.Globalization;

namespace Game;

// An owned weapon.
public struct WeaponInven : IReplyRow
{
    public long usn;
    public string itemcode = "";
    public int level;
    public int exp;
    public PartForm part;
    public long isn;                            // 0: no weapon
    public int gun_star;
    public long cartridge_isn_01, cartridge_isn_02, cartridge_isn_03, cartridge_isn_04, cartridge_isn_05, cartridge_isn_06;
    /// <summary>
    /// Null until SetData has run, as the constructor does not make it.
    /// </summary>
    public float[] CartridgeAbility;            // by EAbilityType
    public DateTime enddate;                    // the zero date: owned for good
    public bool keep_f;                         // given to empty hands, and not for sale

    public WeaponInven() { }

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("usn", index);
        itemcode = result.GetValue("itemcode", index);
        level = result.GetValue<int>("level", index);
        exp = result.GetValue<int>("exp", index);
        gun_star = result.GetValue<int>("gun_star", index);
        part.a_level = result.GetValue<int>("a_level", index);
        part.b_level = result.GetValue<int>("b_level", index);
        part.c_level = result.GetValue<int>("c_level", index);
        part.d_level = result.GetValue<int>("d_level", index);
        part.e_level = result.GetValue<int>("e_level", index);
        isn = result.GetValue<long>("isn", index);
        cartridge_isn_01 = GetCartridge_isn(result, "cartridge_isn_01", index);
        cartridge_isn_02 = GetCartridge_isn(result, "cartridge_isn_02", index);
        cartridge_isn_03 = GetCartridge_isn(result, "cartridge_isn_03", index);
        cartridge_isn_04 = GetCartridge_isn(result, "cartridge_isn_04", index);
        cartridge_isn_05 = GetCartridge_isn(result, "cartridge_isn_05", index);
        cartridge_isn_06 = GetCartridge_isn(result, "cartridge_isn_06", index);
        // None serves as the length, so the abilities numbered below it have a place and None
        // itself has not. A new array starts at zero and leaves the one held by earlier copies
        // untouched.
        CartridgeAbility = new float[(int)EAbilityType.None];
        keep_f = result.IsYes("keep_f", index);
        // Read last, so when the date is bad the weapon's other fields have already been replaced.
        return result.ReadDate("enddate", index, ref enddate);
    }

    /// <summary>
    /// Read as text because an empty socket may come as an empty string. Text that is no number is
    /// logged and counts as empty too, so one bad socket does not cost the player the whole row.
    /// </summary>
    static long GetCartridge_isn(WebProcessor.JSResult result, string key, int index)
    {
        string text = result.GetValue(key, index);
        if (text.Length == 0) return 0;
        if (long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long isn)) return isn;
        Log.Warn($"Convert Fail [{key}]");
        return 0;
    }

    // The cartridge in socket 0 to 5; 0 for an empty or unknown one.
    public readonly long GetCartridgeIsn(int socket) => socket switch
    {
        0 => cartridge_isn_01,
        1 => cartridge_isn_02,
        2 => cartridge_isn_03,
        3 => cartridge_isn_04,
        4 => cartridge_isn_05,
        5 => cartridge_isn_06,
        _ => 0,
    };

    /// <summary>
    /// Compares all six sockets. An empty socket holds 0, so asking for 0 is true when any is free;
    /// pass a real isn to look for a cartridge.
    /// </summary>
    public readonly bool HasCartridge(long cartridgeIsn)
    {
        for (int i = 0; i < 6; i++)
            if (GetCartridgeIsn(i) == cartridgeIsn) return true;
        return false;
    }

    // The copy shares the array of abilities.
    public readonly WeaponInven Clone() => this;
}
