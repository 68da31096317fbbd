/*
 * Feeds small tables, written as text, to TableReader and checks the records and the reported
 * problems. Read passes the text as UTF-8 bytes under the name Some.table, which then stands at
 * the front of each message. Mistakes in rows and columns gather in world.Problems while reading
 * goes on; an unknown table type throws instead.
 */
namespace Game.Tests;

/// The text form of data tables.
public sealed class TableFileTests : IDisposable
{
    readonly World world = new();

    /// <summary>
    /// Field initialisers run before the constructor body, so the World exists when the reader is
    /// installed.
    /// </summary>
    public TableFileTests() => TableReader.Install();

    T Read<T>(string text) where T : ovFactoryBase =>
        (T)TableReader.Read(new("T/Some", "Some.table", () => System.Text.Encoding.UTF8.GetBytes(text)));

    [Fact]
    public void A_row_fills_records_lists_and_what_runs_evenly_from_level_to_level()
    {
        // A name that starts with a dot belongs to the list named before it. Over five levels
        // 90..130 rises by (130 - 90) / 4 = 10, a single value goes to all five, and semicolons
        // give each level its own.
        var table = Read<ovWeaponLevelDataFactory>("""
            # A comment
            table ovWeaponLevelDataFactory network 7

            iFactoryIndex | lvStatus[5].AmmoMax | .FireRate | .eType | lvDamageInfo[5].fAbsoluteDamage
            501           | 90..130             | 8         | Sniper | 10;11;13;16;20
            """);
        Assert.Equal((7, true), (table.netPackageID, table.bIncludeNetPackageBuild));
        // GetItem looks in the dictionary, which has to be built after reading.
        table.BuildItemDictionary();
        var weapon = (ovWeaponLevelData)table.GetItem(501)!;
        Assert.Equal([90, 100, 110, 120, 130], Array.ConvertAll(weapon.lvStatus, status => status.AmmoMax));
        Assert.All(weapon.lvStatus, status => Assert.Equal((8f, EWeaponType.Sniper), (status.FireRate, status.eType)));
        // Level 3 is the third entry, and level 9 takes the last of the five. Level 0 has no
        // status and gives null.
        Assert.Equal((13f, 20f), (weapon.GetDamageInfo(3)!.fAbsoluteDamage, weapon.GetDamageInfo(9)!.fAbsoluteDamage));
        Assert.Null(weapon.GetLevelStatus(0));
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Cells_hold_lists_of_records_too()
    {
        // The brackets name the fields of one record: spaces part the fields, semicolons the
        // records.
        var package = (ovItemPackageInfo)Read<ovItemPackageInfoFactory>("""
            table ovItemPackageInfoFactory
            iFactoryIndex | PackageData(itemcode count)
            1             | FG05701 1000; FZ010001 5
            """).listItems[0];
        Assert.Equal([("FG05701", 1000), ("FZ010001", 5)], Array.ConvertAll(package.PackageData, item => (item.itemcode, item.count)));
        // Empty square brackets take their length from the cell, here two lines of text. The
        // single exitStyle then counts for both, and spaces inside a text are kept.
        var dialog = (ovDialogList)Read<ovDialogFactory>("""
            table ovDialogFactory
            iFactoryIndex | dialogInfo[].dialogTxt     | dialogInfo[].exitStyle
            1             | Keep your head down.; Now! | AutoExitStyle
            """).listItems[0];
        Assert.Equal([("Keep your head down.", EDialogExitInput.AutoExitStyle), ("Now!", EDialogExitInput.AutoExitStyle)],
            Array.ConvertAll(dialog.dialogInfo, line => (line.dialogTxt, line.exitStyle)));
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void A_cell_takes_the_value_of_a_row_above()
    {
        // References may form a chain: row 521 takes 90..130 from 511, which has it from 501. A
        // key that does not exist and a word that is no key get the same message.
        var table = Read<ovWeaponLevelDataFactory>("""
            table ovWeaponLevelDataFactory
            iFactoryIndex | lvStatus[5].AmmoMax | .FireRate
            501           | 90..130             | 8
            511           | =501                | 9
            521           | =511                | =511
            531           | =541                | =x
            """);
        var last = ((ovWeaponLevelData)table.listItems[2]).lvStatus;
        Assert.Equal((90, 130, 9f), (last[0].AmmoMax, last[4].AmmoMax, last[0].FireRate));
        Assert.Equal(["Some.table(6): '=541' names no row above this one.", "Some.table(6): '=x' names no row above this one."], world.Problems);
    }

    [Fact]
    public void Every_mistake_is_told_with_its_line()
    {
        Read<ovItemInfoFactory>("""
            table ovItemInfoFactory
            iFactoryIndex | itemcode | gold_price | colour
            1             | AA00001  | cheap      |
            1             | AA00002  | 5          |

            2             | AA00003
            3             | AA00004  | 5          | | red
            """);
        // Assert.Collection wants exactly these five problems in this order.
        Assert.Collection(world.Problems,
            problem => Assert.Equal("Some.table(2): There is no column 'colour': ovItemInfo has no field 'colour'.", problem),
            problem => Assert.Equal("Some.table(3): 'cheap' is no Int32 for gold_price.", problem),
            problem => Assert.Equal("Some.table(4): The key 1 stands in line 3 already.", problem),
            problem => Assert.Equal("Some.table(6): There are 2 cells for 4 columns.", problem),
            problem => Assert.Equal("Some.table(7): There are more cells than the 4 columns.", problem));
        Assert.Throws<ContentError>(() => Read<ovItemInfoFactory>("table ovNothing"));
    }

    public void Dispose() => world.Dispose();
}
