using System.Numerics;

namespace Game;

// How cells change their places and get new data.
public partial class JX_ScrollView
{
    const float LargestStep = .6f;   // a leap over more of the living lines draws all cells anew where they are

    readonly List<poolingInfo> moved = [], drawn = [];

    public override void UpdateScrollbars(bool recalculateBounds) { }   // the list does so when it finds its head

    public override void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        base.SetDragAmount(x, y, updateScrollbars);
        UpdateScrollView();
    }

    public override void MoveRelative(Vector2 relative)
    {
        base.MoveRelative(relative);
        UpdateScrollView();
    }

    // Finds out where the list stands and moves cells from one end to the other; false if it still shows the same rows.
    public bool UpdateScrollView()
    {
        if (m_Viewlist.Count == 0 || Grid == null) return false;
        Vector2 before = RelativeAxis(headAxis), next = GetHeadAxis();
        SetHead(next);
        next = RelativeAxis(next);
        if (next == before) return false;
        ObjectPooling(before, next);
        Grid.Reposition();
        return true;
    }

    void ObjectPooling(Vector2 before, Vector2 next)
    {
        int within = (int)MathF.Abs(next.X - before.X), lines = (int)MathF.Abs(next.Y - before.Y);
        if (Math.Max(within, lines) > LargestStep * screenMaxline)
        {
            DrawData(m_Viewlist);
            return;
        }
        moved.Clear();
        int per = line_Data_count, last = m_Viewlist.Count - 1;
        for (int i = Math.Min(within * screenMaxline, uiSize); i > 0 && 2 * per - 2 <= last; i--)
            if (next.X > before.X) Move(per - 1, 2 * per - 2); else Move(2 * per - 2, per - 1);
        for (int i = Math.Min(lines * per, uiSize); i > 0; i--)
            if (next.Y > before.Y) Move(0, last); else Move(last, 0);
        DrawData(moved);
    }

    void Move(int from, int to)
    {
        var record = m_Viewlist[from];
        m_Viewlist.RemoveAt(from);
        m_Viewlist.Insert(to, record);
        if (record.uiObj != null) record.uiObj.Index = to;
        if (!moved.Contains(record)) moved.Add(record);
    }

    void DrawData(List<poolingInfo> drawinfo)
    {
        if (Grid == null) return;
        int first = line_Data_count * (int)RelativeAxis(headAxis).Y;
        drawn.Clear();
        foreach (var record in drawinfo)
        {
            record.RefreshUiIndex();
            int row = first + record.uiIndex;
            if (record.uiObj == null || row >= dataSize || row >= sortList.Count) continue;
            record.dataIndex = sortList[row];
            drawn.Add(record);
        }
        if (drawn.Count == 0) return;
        if (draw_func != null)
        {
            draw_func(Grid, [.. drawn]);
            return;
        }
        foreach (var record in drawn)
        {
            if (record.uiScrollObj == null) return;
            record.uiScrollObj.Draw(dataReference, record);
        }
    }
}
