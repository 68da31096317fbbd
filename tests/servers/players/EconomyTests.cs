/*
 * Checks the game's tables for ways to turn gold into more gold, without running a server. Worth
 * estimates the most gold a thing can bring, following boxes, packages, choices and dismantled
 * weapons down to their contents. Need compares that with the cost and notes a problem when it is
 * higher. The tests collect such problems over whole tables and assert at the end that there are
 * none, so one run names them all.
 */
using System.Linq;
using Game;

namespace Servers.Tests;

/// Gold comes from playing. What gold can buy never turns into more gold, whatever a player makes of it.
public sealed class EconomyTests : IDisposable
{
    readonly ServerContent content;
    readonly List<string> problems = [];

    public EconomyTests()
    {
        DataType.Know(typeof(Core).Assembly);
        content = new(BuiltIn.PackedFolder);
    }

    public void Dispose() => Statics.Reset();

    /// <summary>
    /// Single throws when a code is missing or listed twice, so a broken table stops the test.
    /// </summary>
    ovItemInfo Item(string code) => content.All<ovItemInfo>().Single(item => item.itemcode == code);

    // The most that a point of experience adds to the price of a weapon that is sold.
    double GoldForExp =>
        content.Find<ovExpTableInfo>((int)EExpType.Gun1Grade)!.Table.Where(row => row.exp > 0)
            .Max(row => (row.level - 1.0) * WorkshopProtocols.PricePerLevel / row.exp);

    // The most gold that somebody gets for a thing: sold, taken apart, or put into a weapon that he sells.
    double Worth(ovItemInfo item)
    {
        // The first case that fits decides. Things without a case of their own fall through to the
        // last line, where the resale price is appended to the choices, so Max has a value even
        // when there are none.
        double sold = item.resell_price;
        if (item.itemcode.StartsWith("FG")) return Math.Max(1, item.addsp);
        if (item.itemtype == "T" && item.part_type == "K") return Math.Max(sold, item.addexp * GoldForExp - item.addsp);
        if (item.itemtype == "A" && item.usetype == EDurationType.E) return Math.Max(sold, Apart(item.iFactoryIndex, Call.StarsOf(item)));
        if (Box.Of(item.iFactoryIndex) is { } box) return Worth(box);
        var package = content.Package(item.iFactoryIndex);
        if (package != null) return package.PackageData.Sum(thing => thing.count * Worth(Item(thing.itemcode)));
        return content.All<ovWeaponSelectTable>().Where(choice => choice.itemcode == item.itemcode)
            .SelectMany(choice => choice.TableData).Select(thing => Worth(Item(thing.itemcode))).Append(sold).Max();
    }

    /// <summary>
    /// The average by weight. With weights 1 and 3, counts of 2 to 4 and of 1, and worths of 10 and
    /// 20, a box is worth (1*3*10 + 3*1*20) / 4 = 22.5.
    /// </summary>
    double Worth(Box box) =>
        box.Things.Sum(thing => thing.Weight * (thing.Least + thing.Most) / 2.0 * thing.Items(content)
            .Average(Worth)) / box.Things.Sum(thing => thing.Weight);

    double Apart(int weapon, int stars) =>
        content.All<ovWeaponDisassembleData>().Where(row => row.itemid == weapon && row.gun_star == stars)
            .Select(row => Parts((row.give_itemid_01, row.give_cnt_01), (row.give_itemid_02, row.give_cnt_02),
                (row.give_itemid_03, row.give_cnt_03)) - row.use_cost).Append(0).Max();

    double Parts(params (int Item, int Count)[] parts) =>
        parts.Where(part => part.Count > 0).Sum(part => part.Count * Worth(content.Find<ovItemInfo>(part.Item)!));

    void Need(double cost, double worth, string what)
    {
        // Breaking even is allowed.
        if (worth > cost) problems.Add($"{what} costs {cost:0} gold and brings {worth:0}");
    }

    [Fact]
    public void Every_level_takes_at_least_as_long_as_the_one_before()
    {
        // Compares two neighbouring steps, so it starts with the third row: 0, 100, 180 has steps
        // of 100 and 80 and reports level 3.
        foreach (var table in content.All<ovExpTableInfo>())
            for (int i = 2; i < table.Table.Length; i++)
                if (table.Table[i].exp - table.Table[i - 1].exp < table.Table[i - 1].exp - table.Table[i - 2].exp)
                    problems.Add($"Level {i + 1} of table {table.iFactoryIndex}");
        Assert.Empty(problems);
    }

    [Fact]
    public void Nothing_that_gold_buys_brings_more_gold()
    {
        // The appended null checks the price without a sale. Gold that comes with a sale is taken
        // off the cost.
        foreach (var row in content.All<ovShopInfo>())
            if (Offer.MoneyOf(row) == ESellType.G && row.iSellPrice > 0)
                foreach (var sale in Sale.All.Where(sale => sale.Code == row.strItemCode).Append(null))
                    Need(Offer.PriceOf(row, sale) - (sale?.Gold ?? 0), row.iItemCount * Worth(Item(row.strItemCode)), row.strItemCode);
        Assert.Empty(problems);
    }

    [Fact]
    public void Nobody_buys_today_the_gun_that_he_is_given_tomorrow()
    {
        // Takes the codes that begin with A, from the line "first" to the end of the list.
        var firstWeek = Lists.Read("Attendance").SkipWhile(words => words[0] != "first").Select(words => words[0]).Where(code => code.StartsWith('A'));
        Assert.Empty(Sale.All.Select(sale => sale.Code).Intersect(firstWeek));
    }

    [Fact]
    public void Weapons_with_more_stars_are_not_worth_more_than_they_took()
    {
        foreach (var weapon in content.All<ovItemInfo>().Where(item => item.itemtype == "A"))
        {
            // The index is the number of stars.
            var took = new double[10];                              // by stars, from what the plain weapon brings
            took[1] = Worth(weapon) + 1;
            foreach (var step in content.All<ovWeaponEvolutionData>()
                .Where(row => row.itemid == weapon.iFactoryIndex).OrderBy(row => row.gun_star))
            {
                // Each step builds on the entries before it, hence the sorting by stars. If a
                // plain weapon took 101 and the step costs 50 and two more plain ones, the result
                // is 101 + 50 + 2 * 101 = 353.
                took[step.gun_star + 1] = took[step.gun_star] + step.evolve_cost + step.use_count * took[step.use_gun_star];
                Need(took[step.gun_star + 1], Apart(weapon.iFactoryIndex, step.gun_star + 1),
                    $"{weapon.itemcode} with {step.gun_star + 1} stars");
            }
        }
        Assert.Empty(problems);
    }

    [Fact]
    public void No_more_experience_comes_out_of_a_weapon_than_went_in()
    {
        var levels = content.Find<ovExpTableInfo>((int)EExpType.Gun1Grade)!.Table;
        foreach (var row in content.All<ovWeaponExtractionData>())
        {
            int back = new[] { (row.give_itemid_01, row.give_cnt_01), (row.give_itemid_02, row.give_cnt_02),
                (row.give_itemid_03, row.give_cnt_03), (row.give_itemid_04, row.give_cnt_04), (row.give_itemid_05, row.give_cnt_05) }
                .Where(part => part.Item2 > 0).Sum(part => part.Item2 * content.Find<ovItemInfo>(part.Item1)!.addexp);
            // At most 60 percent may come back: 600 from a level that took 1000.
            if (back > levels[row.item_level - 1].exp * 0.6)
                problems.Add($"{row.itemid} gives {back} experience back on level {row.item_level}");
        }
        Assert.Empty(problems);
    }

    [Fact]
    public void Cartridges_are_not_raised_for_their_price()
    {
        var all = content.All<ovCartridgeTableInfo>().ToList();
        // Boxes hold the first level only.
        double goldForExp = all.Where(row => row.Level == 1).Min(row => (double)row.ReSalePrice / row.RawExp);
        foreach (var row in all)
        {
            // Raising a cartridge costs its own resale price, the fee, and the missing experience
            // at the cheapest rate in gold, which makes the check as strict as it can be.
            foreach (var next in all.Where(next => next.SetNo == row.SetNo && next.Grade == row.Grade && next.Level > row.Level))
                Need(row.ReSalePrice + row.UpgradePrice + (next.UpgradeExp - row.UpgradeExp) * goldForExp,
                    next.ReSalePrice, $"{next.Itemcode} from level {row.Level} to {next.Level}");
            // The next grade is reckoned as three cartridges of this grade on level 1, priced by
            // the first one in the table, plus the fee.
            foreach (var better in all.Where(better => better.SetNo == row.SetNo && better.Grade == row.Grade + 1 && better.Level == 1))
                Need(3 * all.Find(plain => plain.Grade == row.Grade && plain.Level == 1)!.ReSalePrice + row.UpgradePrice,
                    better.ReSalePrice, better.Itemcode);
        }
        Assert.Empty(problems);
    }
}
