using System.Linq;

namespace Game;

// The orders in which lists show the player's weapons. What somebody carries always comes first; equal ones stay as they were.
public static class WeaponOrder
{
    // Direction -1 puts the most experienced first. Then by the number in the code.
    public static List<WeaponInven> ByLevel(List<WeaponInven> weapons, int direction) =>
        [.. CarriedFirst(weapons).ThenBy(weapon => (long)weapon.exp * direction).ThenBy(Number, StringComparer.Ordinal)];

    public static List<WeaponInven> ForWarehouse(List<WeaponInven> weapons) =>
        [.. CarriedFirst(weapons).ThenByDescending(weapon => Belongings.IsWeaponAway(weapon.isn)).ThenByDescending(weapon => weapon.exp)
            .ThenBy(Key)];

    // The poorest first. For taking apart, experience does not count.
    public static List<WeaponInven> ForSale(List<WeaponInven> weapons, bool byExperience) =>
        [.. CarriedFirst(weapons).ThenBy(weapon => weapon.gun_star).ThenBy(Grade).ThenBy(weapon => byExperience ? weapon.exp : 0)
            .ThenBy(Key)];

    public static List<ovItemInfo> ForCollection(List<ovItemInfo> items) =>
        [.. items.OrderBy(item => item.buy_limit).ThenBy(item => item.iFactoryIndex)];

    static IOrderedEnumerable<WeaponInven> CarriedFirst(List<WeaponInven> weapons) =>
        weapons.OrderByDescending(weapon => Util.IsEquip(weapon.isn));

    static string Number(WeaponInven weapon) => weapon.itemcode[Math.Min(2, weapon.itemcode.Length)..];
    static int Key(WeaponInven weapon) => Util.GetFactoryIndexFromItemCode(weapon.itemcode);
    static int Grade(WeaponInven weapon) => GameFactory.FindItem(weapon.itemcode) is var item && item != null ? item.buy_limit : 0;
}
