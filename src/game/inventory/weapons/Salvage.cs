/*
 * Adds up the cost and the parts for weapons that are taken apart, or for one whose material is
 * won back. Of and OutOf each find a table row by the weapon's number, the first with its stars
 * and the second with its level, and hand the row to Add. SalvagePage shows the result and lets
 * the player go on only if Parts is not empty.
 */
namespace Game;

// What becomes of weapons that are taken apart, or of one out of which the material of its levels is won back, and what that costs.
public sealed class Salvage
{
    public int Cost { get; private set; }
    public readonly List<(int Item, int Count)> Parts = [];

    public static Salvage Of(IEnumerable<WeaponInven> weapons)
    {
        var salvage = new Salvage();
        foreach (var weapon in weapons)
        {
            // A weapon with 0 stars is looked up as one with 1. Where no row is found, it adds
            // neither cost nor parts.
            int row = QZManager.GetWeaponDisassembleDataFactoryIndex(Number(weapon), Math.Max(1, weapon.gun_star));
            if (GameFactory.Find<ovWeaponDisassembleData>(row) is var left && left != null)
                salvage.Add(left.use_cost, (left.give_itemid_01, left.give_cnt_01), (left.give_itemid_02, left.give_cnt_02),
                    (left.give_itemid_03, left.give_cnt_03));
        }
        return salvage;
    }

    public static Salvage OutOf(WeaponInven weapon)
    {
        var salvage = new Salvage();
        // The row goes by the level that the experience amounts to, not by the stars.
        int row = QZManager.GetWeaponExtractionDataFactoryIndex(Number(weapon), QZManager.GetLevelFromExp(EExpType.Gun1Grade, weapon.exp));
        if (GameFactory.Find<ovWeaponExtractionData>(row) is var won && won != null)
            salvage.Add(won.use_cost, (won.give_itemid_01, won.give_cnt_01), (won.give_itemid_02, won.give_cnt_02),
                (won.give_itemid_03, won.give_cnt_03), (won.give_itemid_04, won.give_cnt_04), (won.give_itemid_05, won.give_cnt_05));
        return salvage;
    }

    static int Number(WeaponInven weapon) => QZManager.GetFactoryIndexFromItemCode(weapon.itemcode);

    /// <summary>
    /// Skips a place in the row whose item or count is 0, and joins equal items, so that each has
    /// one entry. Item 7 twice, with counts 2 and 3, becomes a single (7, 5); the costs add up in
    /// the same way.
    /// </summary>
    void Add(int cost, params ReadOnlySpan<(int Item, int Count)> parts)
    {
        Cost += cost;
        foreach (var (item, count) in parts)
        {
            if (item == 0 || count == 0) continue;
            int known = Parts.FindIndex(part => part.Item == item);
            if (known < 0) Parts.Add((item, count));
            else Parts[known] = (item, Parts[known].Count + count);
        }
    }
}
