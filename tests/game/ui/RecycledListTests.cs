/*
 * Checks a scroll list that serves many rows with a few cells, moving them along and redrawing
 * them as it scrolls. List builds a view with cells of 40 by 40, Make supplies the cells on
 * demand, and each Cell notes the data index it was last drawn with. Check then works out from the
 * positions alone which row a cell stands on and compares it with sortList, the order of display.
 * The tests scroll, reorder, empty and hide the list, and the last one puts a controller in front
 * of it.
 */
using System.Numerics;

namespace Game.Tests.Ui;

public class RecycledListTests
{
    sealed class Cell : JX_ScrollObject
    {
        public int Key = -1;
        /// <summary>
        /// Static, hence shared by the tests; xUnit runs the tests of one class one after another,
        /// and DrawnBy sets it to 0 before it counts.
        /// </summary>
        public static int Draws;

        public override void Draw(object? data, poolingInfo drawData)
        {
            Key = drawData.dataIndex;
            Draws++;
        }
    }

    static JX_ScrollView List(float height, int perLine = 1, ScrollMovement movement = ScrollMovement.Vertical)
    {
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        // The view stands off the root's origin, so places in the world and in the list differ,
        // and Check has to convert them.
        var list = new SceneObject("View", root) { LocalPosition = new(30, -20, 0) }.Add<JX_ScrollView>();
        // For a horizontal list, height is the length along the scroll, that is the width of the
        // clip, and perLine counts the rows of a column.
        list.Movement = movement;
        (list.Panel.Clipping, list.Panel.BaseClip) =
            (Clipping.Hard, new(default, movement == ScrollMovement.Vertical ? new(100, height) : new(height, 100)));
        var grid = new SceneObject("Grid", list.Object).Add<JX_ScrollGrid>();
        (grid.CellWidth, grid.CellHeight, grid.PerLine) = (40, 40, perLine);
        if (movement == ScrollMovement.Horizontal) grid.Arrangement = Arrangement.Columns;
        list.RegisterValues(grid, Make, null);
        return list;
    }

    static void Make(JX_ScrollGrid grid, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var cell = new SceneObject("Cell", grid.Object);
            // The size must match the grid's 40 by 40, on which the sums in Check rest.
            cell.Add<Widget>().Size = new(40);
            cell.Add<Cell>();
        }
    }

    static int DrawnBy(Action action)
    {
        Cell.Draws = 0;
        action();
        return Cell.Draws;
    }

    /// Every row that can be seen has its cell, at its place and with its data.
    static void Check(JX_ScrollView list)
    {
        var (view, all) = (list.Panel.FinalClip, list.bounds);
        bool upright = list.Movement == ScrollMovement.Vertical;
        int per = list.line_Data_count, seen = 0;
        foreach (var cell in list.GetItems<Cell>())
        {
            var at = list.Object.ToLocal(cell.Object.Position);
            // Both are distances from the corner where the content begins to the middle of the
            // cell, whichever way the list runs.
            float along = upright ? all.High.Y - at.Y : at.X - all.Low.X, across = upright ? at.X - all.Low.X : all.High.Y - at.Y;
            int row = (int)(along / 40) * per + (int)(across / 40);
            Assert.Equal(list.sortList[row], cell.Key);
            float edge = upright ? MathF.Abs(at.Y - view.Centre.Y) : MathF.Abs(at.X - view.Centre.X);
            // Half a cell is 20, so a cell counts as seen once more than half a unit of it reaches
            // into the view; a mere touch does not count.
            if (edge < (upright ? view.Size.Y : view.Size.X) / 2 + 19.5f) seen++;
        }
        // How far the view has moved on from the beginning of the content.
        float offset = upright ? all.High.Y - view.High.Y : view.Low.X - all.Low.X, length = upright ? view.Size.Y : view.Size.X;
        // The half unit forgives rounding at the edges. With offset 0 and length 180, the lines
        // run from 0 up to 5, as 179.5 / 40 is rounded up.
        int first = Math.Max(0, (int)((offset + .5f) / 40)),
            last = Math.Min(list.line_count, (int)MathF.Ceiling((offset + length - .5f) / 40));
        // The last line may lack up to per - 1 cells, which is why the lower limit gives way by
        // that much. The upper limit holds the list to its pool of cells.
        Assert.InRange(seen, Math.Min(list.DataSize, (last - first) * per) - per + 1, list.uiSize);
    }

    [Fact]
    public void Only_cells_that_changed_their_line_are_drawn()
    {
        using var world = new World();
        var list = List(180);
        // A view of 180 shows parts of 5 lines at 40 each, and one more is kept for a line that is
        // cut at both ends: 6 cells for 100 rows.
        Assert.Equal(6, DrawnBy(() => list.Init(100)));
        Assert.Equal((6, 6, 100), (list.screenMaxline, list.Grid!.Object.Children.Count, list.line_count));
        // 80 is two lines, so two cells leave at the top and are drawn anew at the bottom.
        Assert.Equal(2, DrawnBy(() => list.MoveRelative(new(0, 80))));
        Assert.Equal((2, 2), (list.headline, list.GetItem<Cell>(0)!.Key));
        Assert.Equal(2, DrawnBy(() => list.MoveRelative(new(0, -70))));
        // From 10 to 170 the first line jumps from 0 to 4, and after such a leap the whole set of
        // 6 is drawn.
        Assert.Equal(6, DrawnBy(() => list.MoveRelative(new(0, 160))));
        Check(list);
    }

    [Theory]
    [InlineData(5000, 1, ScrollMovement.Vertical)]
    [InlineData(333, 2, ScrollMovement.Vertical)]
    [InlineData(77, 2, ScrollMovement.Horizontal)]
    [InlineData(3, 1, ScrollMovement.Vertical)]
    public void Every_seen_row_has_its_cell_wherever_the_list_stands(int rows, int perLine, ScrollMovement movement)
    {
        using var world = new World();
        var list = List(180, perLine, movement);
        list.Init(rows);
        world.Frames(3);
        Check(list);
        // The fixed seed repeats the same moves in each run, so a failure can be reproduced.
        var chance = new Random(7);
        for (int i = 0; i < 300; i++)
        {
            // Steps from -90 to 119 lean forward, so the list gets on in the long run; every tenth
            // is ten times as long and skips whole screens.
            float way = chance.Next(-90, 120) * (i % 10 == 0 ? 10 : 1);
            if (i % 50 == 49) list.RefreshForScroll(chance.NextSingle(), chance.NextSingle());
            else list.MoveRelative(movement == ScrollMovement.Vertical ? new(0, way) : new(-way, 0));
            // A random step may go past an end, so the list is pulled back at once before it is
            // checked.
            list.RestrictWithinBounds(true);
            Check(list);
        }
        list.ScrollToEnd();
        Check(list);
        Assert.Contains(list.GetItems<Cell>(), cell => cell.Key == rows - 1);
        // 6 lines with 2 cells each are the most that these views need, be it for 3 rows or 5000.
        Assert.True(list.Grid.Object.Children.Count <= 12);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void The_display_order_decides_what_the_rows_show()
    {
        using var world = new World();
        var list = List(180);
        list.Init(100);
        list.RefreshForIndex(0, 40);
        Assert.Equal(40, list.headline);
        // Row 40 now holds 99 - 40 = 59, and Refresh keeps the place while it draws the new data.
        list.sortList.Reverse();
        list.Refresh();
        Assert.Equal(59, list.GetItem<Cell>(0)!.Key);
        float at = list.newScrollPos;
        list.sortList.RemoveRange(0, 50);    // another number of rows: the share of the way is kept
        list.Refresh();
        Assert.Equal(at, list.newScrollPos, .01f);
        Check(list);

        list.sortList.Clear();
        // sortList alone decides what there is: two entries make two rows, which show the data 7
        // and 5.
        list.sortList.AddRange([7, 5]);
        list.Refresh(true);
        Assert.Equal((2, 7, 5), (list.GetItems<Cell>().Count, list.GetItem<Cell>(0)!.Key, list.GetItem<Cell>(1)!.Key));
        // Two rows take 80 of 180, so there is nothing to scroll and the first line stays 0.
        list.RefreshForIndex(0, 1);
        Assert.Equal(0, list.headline);
        list.sortList.Clear();
        Assert.Equal(0, DrawnBy(() => list.Refresh()));
        Assert.Empty(list.GetItems<Cell>());
    }

    [Fact]
    public void An_empty_list_has_no_bar()
    {
        using var world = new World();
        var list = List(180);
        list.VerticalBar = new SceneObject("Bar", list.Object.Parent).Add<ScrollBar>();
        // Empty comes before and after the 50 rows, so the bar has to go again and not just stay
        // away.
        foreach (int rows in (int[])[0, 50, 0])
        {
            list.Init(rows);
            world.Frames(2);
            Assert.Equal(rows > 0, list.VerticalBar.Object.Active);
        }
    }

    [Fact]
    public void A_list_can_be_filled_while_its_page_is_hidden()
    {
        using var world = new World();
        var list = List(180);
        // The parent is switched off, as with a closed page; Init and Refresh have to work without
        // the list being active.
        list.Object.Parent!.Active = false;
        list.Init(50);
        list.sortList.Reverse();
        list.Refresh();
        list.Object.Parent.Active = true;
        world.Frames(3);
        Assert.Equal(49, list.GetItem<Cell>(0)!.Key);
        Check(list);
    }

    [Fact]
    public void A_controller_puts_its_own_order_before_a_list_without_a_grid()
    {
        using var world = new World();
        var list = List(180);
        var controller = list.Object.Add<JX_ScrollViewController>();
        (controller.scrollview, controller.grid) = (list, list.Grid);
        // The list gets neither grid nor maker here, as the controller holds the grid and receives
        // Make in its Init.
        list.RegisterValues(null!, null, null);
        var drawn = new List<int>();
        controller.Init(50, Make, (_, cells) => drawn.AddRange(Array.ConvertAll(cells, cell => cell.dataIndex)));
        controller.Refresh();
        // Init and Refresh together draw each row in view a single time.
        Assert.Equal([0, 1, 2, 3, 4, 5], drawn);

        drawn.Clear();
        // b - a sorts downwards, so the first six are 49 to 44; moving on by two lines then adds
        // 43 and 42.
        controller.Draw_AfterSorting((a, b, _) => b - a, 0);
        list.MoveRelative(new(0, 80));
        Assert.Equal([49, 48, 47, 46, 45, 44, 43, 42], drawn);

        drawn.Clear();
        controller.sortList.RemoveRange(4, 46);     // some of the rows in view have nothing to show now
        list.Refresh();
        Assert.Empty(drawn);
    }
}
