/*
 * Places the cells of a JX_ScrollView by their order among the children, which the list changes as
 * it scrolls. Reposition asks the list how many cells have data and where its head stands, then
 * Place switches cells on or off and moves them there.
 */
using System.Numerics;

namespace Game;

// Sets the living cells of a recycled list at the places of the rows that they show.
public class JX_ScrollGrid : Grid
{
    const float SpringStrength = 15, Near = .01f;

    public JX_ScrollView? scrollView;

    protected override void Init()
    {
        base.Init();
        scrollView = Object.InParents<JX_ScrollView>();
    }

    protected override void Sort(List<SceneObject> list) { }   // cells stay in their order

    public void AddChild(SceneObject trans, bool sort = true)
    {
        trans.SetParent(Object, Keep.Local);
        Reposition();
    }

    public override void Reposition()
    {
        // A call may come before Init has found the list, so it is looked up here again.
        if (scrollView == null) Init();
        if (scrollView != null) Place(scrollView);
        if (KeepWithinPanel && scrollView != null)
        {
            scrollView.InvalidateBounds();
            scrollView.RestrictWithinBounds(true);
        }
        Repositioned?.Invoke();
    }

    void Place(JX_ScrollView list)
    {
        int shown = list.GetDrawNum(), across = 0;
        for (int k = 0; k < Object.Children.Count; k++)
        {
            bool active = k < shown;
            if (Object.Children[k].Active != active) Object.Children[k].Active = active;
            if (active) across = Math.Max(across, PerLine > 0 ? k % PerLine : k);
        }
        // The pivot's shift counts all lines of data, not just the living ones, so it stays the
        // same while the list scrolls.
        int lines = Math.Max(0, list.line_count - 1);
        var share = Pivot.Share();
        var shift = Arrangement == Arrangement.Rows
            ? new Vector2(share.X * across * CellWidth, (share.Y - 1) * lines * CellHeight)
            : new Vector2(share.X * lines * CellWidth, (share.Y - 1) * across * CellHeight);
        for (int k = 0; k < Object.Children.Count; k++)
        {
            var cell = Object.Children[k];
            var at = cell.LocalPosition;
            int place = PerLine > 0 ? k % PerLine : k, line = PerLine > 0 ? k / PerLine : 0;
            var goal = Arrangement switch
            {
                Arrangement.Rows => new Vector3(place * CellWidth, -MathF.Truncate(list.HeadLineY * CellHeight) - line * CellHeight, at.Z),
                Arrangement.Columns =>
                    new Vector3(MathF.Truncate(list.HeadLineX * CellWidth) + line * CellWidth, -place * CellHeight, at.Z),
                _ => new Vector3(MathF.Round(at.X / CellWidth) * CellWidth, MathF.Round(at.Y / CellHeight) * CellHeight, at.Z),
            } - new Vector3(shift, 0);
            // Springs only in an active tree and over a distance worth it; else the cell jumps to
            // its goal.
            if (Smooth && Object.ActiveInTree && Vector3.Distance(at, goal) >= Near) Spring.Begin(cell, goal, SpringStrength);
            else cell.LocalPosition = goal;
        }
    }
}
