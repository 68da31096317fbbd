/*
 * Works out how many cells and lines a list needs and how far it has scrolled. SettingLine derives
 * the living cells from the view, RefreshLine the lines from the data. GetHeadAxis compares the
 * view with bounds, and SetHead keeps the result in headAxis, from which GetDrawNum and the grid
 * tell which cells show and where. After a change of rows the bounds have to be invalidated before
 * the head is measured.
 */
using System.Numerics;

namespace Game;

// Where the list stands, in lines and as a share of the way.
public partial class JX_ScrollView
{
    public int screenMaxline { get; private set; }      // lines of cells that live
    public int uiSize { get; private set; }             // cells that live
    public int line_count { get; private set; }         // lines of data
    public int headline { get; private set; }           // lines scrolled past, along the movement
    protected Vector2 headAxis;                         // columns and rows scrolled past
    protected Vector2 scrollPos;                        // 0 at the start, 1 at the end

    Region box;

    public int line_Data_count { get => Grid == null ? 0 : Grid.PerLine; set { if (Grid != null) Grid.PerLine = value; } }
    public int itemWidth => Grid == null ? 0 : (int)Grid.CellWidth;
    public int itemHeight => Grid == null ? 0 : (int)Grid.CellHeight;
    public int szMaxOneLineItem => Math.Min(line_Data_count, dataSize);
    public int drawingline => Math.Min(line_count, screenMaxline);
    public float newheadline => Movement == ScrollMovement.Horizontal ? headAxis.X : headAxis.Y;
    public float newScrollPos => Movement == ScrollMovement.Horizontal ? scrollPos.X : scrollPos.Y;
    /// <summary>
    /// An axis along which the list does not move reads as 0, so the grid is not displaced that
    /// way.
    /// </summary>
    public float HeadLineX => Movement == ScrollMovement.Vertical ? 0 : headAxis.X;
    public float HeadLineY => Movement == ScrollMovement.Horizontal ? 0 : headAxis.Y;

    protected override float RowHeight => itemHeight;

    // The cells that have data.
    public int GetDrawNum()
    {
        if (Grid == null) return 0;
        var head = Grid.Arrangement == Arrangement.Snap ? new(headAxis.Y) : RelativeAxis(headAxis);
        // The rows left from the head on, but no more than there are cells: 23 rows, 5 to a line
        // and 3 lines past leave 8.
        return Math.Min(dataSize - (int)head.X - (int)head.Y * line_Data_count, uiSize);
    }

    // The place within a line first, then the line.
    Vector2 RelativeAxis(Vector2 axis) => Grid != null && Grid.Arrangement == Arrangement.Columns ? new(axis.Y, axis.X) : axis;

    void SetHead(Vector2 axis)
    {
        headAxis = axis;
        headline = (int)newheadline;
    }

    void SettingLine()
    {
        var view = Panel.BaseClip.Size;
        // A line length that is already set stays; else as many whole cells as fit across: a view
        // 520 wide takes 5 cells of 100.
        if (line_Data_count < 1 && itemWidth > 0 && itemHeight > 0)
            line_Data_count = Movement == ScrollMovement.Horizontal ? (int)(view.Y / itemHeight) : (int)(view.X / itemWidth);
        // One line more than the view needs: a view 450 high with rows of 100 needs 5 lines, so 6
        // live, which at 5 to a line makes 30 cells.
        screenMaxline = (line_Data_count > 0 ? GetScreenMaxItem(view) / line_Data_count : 0) + 1;
        uiSize = screenMaxline * line_Data_count;
    }

    int GetScreenMaxItem(Vector2 view) => Movement switch
    {
        ScrollMovement.Vertical when itemHeight > 0 => (int)MathF.Ceiling(view.Y / itemHeight) * line_Data_count,
        ScrollMovement.Horizontal when itemWidth > 0 => (int)MathF.Ceiling(view.X / itemWidth) * line_Data_count,
        _ => 0,
    };

    void RefreshLine(bool isResetPosition)
    {
        // Rounds up, so a last line that is not full counts: 23 rows at 5 to a line make 5 lines.
        line_count = line_Data_count > 0 ? (Math.Max(0, dataSize) + line_Data_count - 1) / line_Data_count : 0;
        UpdateScrollView();
        if (!isResetPosition) return;
        ResetPosition();
        if (Grid != null) Grid.Reposition();
    }

    // All rows, whether cells for them live or not.
    public override Region bounds
    {
        get
        {
            if (Grid == null) return base.bounds;
            if (boundsKnown) return box;
            boundsKnown = true;
            // Counted from dataSize and not read from line_count, because Layout measures the head
            // before RefreshLine sets that.
            int lines = line_Data_count > 0 ? (Math.Max(0, dataSize) + line_Data_count - 1) / line_Data_count : 0;
            bool rows = Grid.Arrangement == Arrangement.Rows;
            var size = new Vector2((rows ? szMaxOneLineItem : lines) * itemWidth, (rows ? lines : szMaxOneLineItem) * itemHeight);
            var share = Grid.Pivot.Share();
            // Cells are placed by their centres, so the box begins half a cell outside the grid's
            // origin.
            var corner = Object.ToLocal(Grid.Object.ToWorld(new(-itemWidth * (.5f - share.X), itemHeight * (share.Y - .5f), 0)));
            var start = new Vector2(corner.X - MathF.Truncate(share.X * size.X), corner.Y + MathF.Truncate((1 - share.Y) * size.Y));
            return box = Region.Between(start - new Vector2(0, size.Y), start + new Vector2(size.X, 0));
        }
    }

    // Columns and rows scrolled past; shows them on the scroll bars, too.
    Vector2 GetHeadAxis()
    {
        var (all, head) = (bounds, Vector2.Zero);
        for (int axis = 0; axis < 2; axis++)
        {
            if (all.Size[axis] <= 0) { scrollPos[axis] = 0; continue; }
            // Half the view, from a whole and even size, less the soft edge: 451 becomes 450, then
            // 225, and a softness of 10 leaves 215.
            float half = ((int)MathF.Round(Panel.FinalClip.Size[axis]) & ~1) / 2 - (Panel.Clipping == Clipping.Soft
                ? Panel.Softness[axis] : 0);
            float middle = Panel.FinalClip.Centre[axis], scrollable = MathF.Max(0, all.Size[axis] - 2 * half);
            float value = _ProcessGetAxis(axis == 0 ? HorizontalBar : VerticalBar, middle - half - all.Low[axis],
                all.High[axis] - middle - half, all.Size[axis], 2 * half, axis == 1);
            scrollPos[axis] = value;
            int cell = axis == 0 ? itemWidth : itemHeight;
            head[axis] = cell > 0 ? MathF.Truncate(value * scrollable / cell + 1e-3f) : 0;  // a row that is past but for a rounding is past
        }
        return head;
    }

    /// <summary>
    /// Gives the share of the way from what juts out at both ends. Content of 1000 in a view of
    /// 450, with 330 below and 220 above, gives .33 and .22, so inverted 1 - .6 = .4. Of the 550
    /// that can scroll, that is 220, or 2 rows of 100.
    /// </summary>
    float _ProcessGetAxis(Gauge? bar, float contentMin, float contentMax, float contentSize, float viewSize, bool inverted)
    {
        bool larger = contentSize > viewSize;
        // Content smaller than the view juts out nowhere; the turned sign then measures the gaps
        // instead.
        float side = larger ? 1 : -1;
        float a = Math.Clamp(side * contentMin / contentSize, 0, 1), b = Math.Clamp(side * contentMax / contentSize, 0, 1), pad = a + b;
        float value = pad > .001f ? inverted ? 1 - a / pad : a / pad : inverted ? 0 : 1;
        if (bar == null) return value;
        bar.SetSilently(value);
        if (bar is ScrollBar real) real.Size = 1 - pad;
        if (HideBars) bar.Object.Active = larger;
        return value;
    }
}
