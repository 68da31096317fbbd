/*
 * Turns item codes and table letters into enum values and back, without any state. Parsing ignores
 * case, and null or an unknown text gives the None member instead of an error.
 */
namespace Game;

// What item codes and the letters of the tables say.
public sealed partial class QZManager
{
    /// <summary>
    /// "ar00501" gives "AR"; a code shorter than two letters comes back whole, and "" stays "".
    /// </summary>
    public static string GetItemtypeFromItemCode(string code) => code[..Math.Min(2, code.Length)].ToUpperInvariant();
    public static int GetFactoryIndexFromItemCode(string? itemCode) => Util.GetFactoryIndexFromItemCode(itemCode);
    public static T? ItemCodeToFactoryItem<T>(string? itemCode) where T : ovFactoryItemBase => Util.ItemCodeToFactoryItem<T>(itemCode);

    /// <summary>
    /// Takes the two-letter type, not a whole code, so cut it out with GetItemtypeFromItemCode
    /// first.
    /// </summary>
    public static EWeaponType ParseWeaponType(string? itemtype) => itemtype?.ToUpperInvariant() switch
    {
        "AR" => EWeaponType.Assault,
        "AM" => EWeaponType.Machinegun,
        "AS" => EWeaponType.Sniper,
        "AK" => EWeaponType.Rocket,
        _ => EWeaponType.None,
    };

    // There are texts for three kinds only.
    public static string WeaponTypeToSTR(EWeaponType type) => type switch
    {
        EWeaponType.Assault => "AR",
        EWeaponType.Sniper => "AS",
        EWeaponType.Rocket => "AK",
        _ => "None",
    };

    /// <summary>
    /// The whole text must match: "f" gives FIRE, but "FIRE" gives NONE.
    /// </summary>
    public static EElementalType ParsElementalType(string? element) => element?.ToUpperInvariant() switch
    {
        "F" => EElementalType.FIRE,
        "I" => EElementalType.ICE,
        "E" => EElementalType.ELEC,
        "P" => EElementalType.POISON,
        _ => EElementalType.NONE,
    };
}
