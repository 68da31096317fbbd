/*
 * Looks up cartridges, their abilities and their set bonuses in the game's tables and turns them
 * into text for display. A table key is built by packing set, grade, level or ability into the
 * decimal digits of one number. Most lookups go through Read, which gives a fallback where there
 * is no record, so callers need no null check; the GetCartridgeInfo and GetCartridgeTableInfo
 * methods hand out the record itself and can give null.
 */
using System.Globalization;

namespace Game;

// What cartridges are and what they give, out of their tables.
public sealed partial class QZManager
{
    // The text with each ability's name, by EAbilityType.
    static readonly int[] abilityTexts = [279, 278, 280, 281, 9132, 284, 268, 276, 272, 271, 274, 9130, 269, 9131, 282, 283, 275];

    /// <summary>
    /// Set 3, grade 2, level 4 gives 324. Grade and level must each stay within 0 to 9, or keys
    /// collide: grade 2 with level 10 gives the same number as grade 3 with level 0.
    /// </summary>
    public static int GetCartridgeTableFactoryIndex(int SetNo, int Grade, int Level) => SetNo * 100 + Grade * 10 + Level;
    public static ovCartridgeTableInfo? GetCartridgeInfo(int SetNo, int Grade, int Level) => GetCartridgeTableInfo(SetNo, Grade, Level);
    public static ovCartridgeTableInfo? GetCartridgeTableInfo(int SetNo, int Grade, int Level) =>
        GameFactory.Find<ovCartridgeTableInfo>(GetCartridgeTableFactoryIndex(SetNo, Grade, Level));

    /// <summary>
    /// Here the code is compared with the records' own, as it cannot be turned into a key; null
    /// when none matches.
    /// </summary>
    public static ovCartridgeTableInfo? GetCartridgeTableInfo(string itemCode) =>
        GameFactory.First<ovCartridgeTableInfo>(info => info.Itemcode == itemCode);

    public static string GetCartridgeImage(int SetNo, int Grade, int Level) => OfCartridge(SetNo, Grade, Level, info => info.ImageName, "");
    public static string GetCartridgeName(int SetNo, int Grade, int Level) =>
        OfCartridge(SetNo, Grade, Level, info => info.CartridgeName, "");
    public static Color GetCartridgeTextColor(int SetNo, int Grade, int Level) =>
        OfCartridge(SetNo, Grade, Level, info => info.FontColor, Color.White);
    /// <summary>
    /// The fallback is the same white that GetCartridgeTextColor gives, written as hex digits
    /// without a leading sign.
    /// </summary>
    public static string GetCartridgeTextColorString(int SetNo, int Grade, int Level) =>
        OfCartridge(SetNo, Grade, Level, info => info.StrFontColor, "ffffff");

    // Cartridges name their abilities by numbers of their own.
    public static EAbilityType Convert_CartridgeOptionToAbilityType(int option) => option switch
    {
        1 => EAbilityType.Critical,
        2 => EAbilityType.CriticalDagmageRatio,
        3 => EAbilityType.PiercingRatio,
        4 => EAbilityType.FinalDamageRatio,
        5 => EAbilityType.Armor,
        6 => EAbilityType.DamageReduceRatio,
        7 => EAbilityType.CriResist,
        8 => EAbilityType.ReloadSpeedReduce,
        9 => EAbilityType.ItemDamagePower,
        _ => EAbilityType.None,
    };

    /// <summary>
    /// Grade 3 and level 5 give 3500 plus the number of the ability, which must stay below 100 so
    /// as not to run into the next level.
    /// </summary>
    public static int GetCartridgeAbilityDataFactoryIndex(int Grade, int Level, EAbilityType Type) =>
        Grade * 1000 + Level * 100 + (int)Type;
    /// <summary>
    /// Takes the cartridge's own option number, which is translated first; the key needs the
    /// EAbilityType.
    /// </summary>
    public static int GetCartridgeAbilityDataFactoryIndex(int Grade, int Level, int Option) =>
        GetCartridgeAbilityDataFactoryIndex(Grade, Level, Convert_CartridgeOptionToAbilityType(Option));

    /// <summary>
    /// Gives 0 when the table has no such record, so an unknown option adds nothing unless None has
    /// a record.
    /// </summary>
    public static float GetCartridgeAbilityValue(int Grade, int Level, EAbilityType Type) =>
        Read(GetCartridgeAbilityDataFactoryIndex(Grade, Level, Type), (ovCartridgeAbilityData data) => data.Value, 0);
    public static float GetCartridgeAbilityValue(int Grade, int Level, int option) =>
        GetCartridgeAbilityValue(Grade, Level, Convert_CartridgeOptionToAbilityType(option));

    // The bonus grows with every second piece.
    public static int GetCartridgeAbilitySetDataFactoryIndex(int SetNo, int SetCartridgeCount) =>
        SetNo * 10 + SetCartridgeCount switch { 3 => 2, 5 => 4, _ => SetCartridgeCount };

    /// <summary>
    /// Three pieces count as two and five as four, so set 4 with five pieces reads key 44. Other
    /// counts are used as they are, and one without a record gives 0.
    /// </summary>
    public static float GetCartridgeSetAbilityValue(int SetNo, int SetCartridgeCount) =>
        Read(GetCartridgeAbilitySetDataFactoryIndex(SetNo, SetCartridgeCount), (ovCartridgeSetData data) => data.Value, 0);

    /// <summary>
    /// Ability and name are taken from the record for two pieces, key 42 for set 4, whatever number
    /// is worn.
    /// </summary>
    public static EAbilityType GetCartridgeSetAbilityType(int SetNo) =>
        Read(SetNo * 10 + 2, (ovCartridgeSetData data) => data.AbilityType, EAbilityType.None);
    public static string GetCartridgeSetName(int SetNo) => Read(SetNo * 10 + 2, (ovCartridgeSetData data) => data.SetName, "");

    static V OfCartridge<V>(int SetNo, int Grade, int Level, Func<ovCartridgeTableInfo, V> take, V none) =>
        Read(GetCartridgeTableFactoryIndex(SetNo, Grade, Level), take, none);

    /// <summary>
    /// The type of record is inferred from the lambda's parameter, which is why callers write it
    /// out; take is never called with null.
    /// </summary>
    static V Read<T, V>(int key, Func<T, V> take, V none) where T : ovFactoryItemBase
    {
        var record = GameFactory.Find<T>(key);
        return record == null ? none : take(record);
    }

    /// <summary>
    /// The cast to uint checks both ends at once, since a negative number becomes a huge one. The
    /// 17 texts stand in the order of EAbilityType, so a new ability needs its text at the same
    /// place.
    /// </summary>
    public static string GetAbilityName(EAbilityType type) =>
        (uint)type < (uint)abilityTexts.Length ? Util.GetStringLanguageTable(abilityTexts[(int)type]) : "";

    /// <summary>
    /// Percent marks abilities whose value is a fraction, 0.125 for 12.5 %; a new ability counts as
    /// a plain number unless it is listed here.
    /// </summary>
    public static EStateType GetAbilityState(EAbilityType type) =>
        type is EAbilityType.DamageReduceRatio or EAbilityType.SkillCoolTimeReduce
        or EAbilityType.FinalDamageRatio or EAbilityType.CriticalDagmageRatio or EAbilityType.ReloadSpeedReduce
        ? EStateType.Percent : EStateType.Const;

    public static string GetAbilityStateString(EStateType state) => state == EStateType.Percent ? "%" : "";

    /// <summary>
    /// Upper and lower case are both taken; other text gives NONE, for which GetCartridgeText
    /// writes nothing.
    /// </summary>
    public static EStateType ParsStateType(string state) =>
        state.ToUpperInvariant() switch { "C" => EStateType.Const, "P" => EStateType.Percent, _ => EStateType.NONE };

    /// <summary>
    /// The value is written as it comes, without the factor of 100 used for option lines: "P" with
    /// 5 gives "+ 5 %". The invariant culture keeps the decimal point the same on every device.
    /// </summary>
    public static string GetCartridgeText(string state, float value) => ParsStateType(state) switch
    {
        EStateType.Const => "+ " + value.ToString(CultureInfo.InvariantCulture),
        EStateType.Percent => "+ " + value.ToString(CultureInfo.InvariantCulture) + " %",
        _ => "",
    };

    // A line for each option; pieces that are no number are passed over.
    public static List<string> GetCartridgeOptionToAbilityTypeAndValue(string option, int grade, int level, bool isValue, bool isState)
    {
        var lines = new List<string>();
        foreach (string piece in option.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // In "1,x,3" the x is dropped and two lines remain, so a line's place need not match
            // the piece's place in the text.
            if (!int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)) continue;
            var type = Convert_CartridgeOptionToAbilityType(number);
            string line = GetAbilityName(type);
            if (isValue)
            {
                float value = GetCartridgeAbilityValue(grade, level, type);
                var state = GetAbilityState(type);
                // A fraction of 0.125 becomes 12.5, with one decimal; plain values are written
                // without decimals.
                line += " " + (state == EStateType.Percent ? (value * 100).Written("F1")
                    : value.Written("F0"));
                // The sign is added only when the value is shown as well; isState alone has no
                // effect.
                if (isState) line += GetAbilityStateString(state);
            }
            lines.Add(line);
        }
        return lines;
    }
}
