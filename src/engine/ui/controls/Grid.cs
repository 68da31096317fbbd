using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Sets its shown children side by side, in their order. It does so after its start, whenever it is enabled, and when asked.
public class Grid : Component
{
    const float SpringStrength = 15, Near = .01f;

    [Stored("cellWidth")] public float CellWidth = 100;
    [Stored("cellHeight")] public float CellHeight = 100;
    [Stored("arrangement")] public Arrangement Arrangement;

    /// Cells in a row or column; 0 puts all into one.
    [Stored("perLine")] public int PerLine;

    /// The point of the cells' common rectangle that lies at the object.
    [Stored("pivot")] public Pivot Pivot;

    /// Cells glide to their places.
    [Stored("smooth")] public bool Smooth;

    /// The clipped panel around pulls the cells to its edge.
    [Stored("keepWithinPanel")] public bool KeepWithinPanel;

    /// Called whenever the cells were set.
    public Action? Repositioned;

    protected bool initialised;

    /// Has the cells set in this frame or the next.
    public bool repositionNow { set { if (value) Enabled = true; } }

    /// Once, before the cells are set for the first time.
    protected virtual void Init() => initialised = true;

    protected override void Started()
    {
        if (!initialised) Init();
        bool smooth = Smooth;
        Smooth = false;
        Reposition();
        Smooth = smooth;
        if (Object.InParents<ScrollArea>() is var area && area != null) area.RestrictWithinBounds(true);
        Enabled = false;
    }

    protected override void Tick()
    {
        Reposition();
        Enabled = false;
    }

    /// Puts the shown children into another order before they are set.
    protected virtual void Sort(List<SceneObject> list) { }

    /// Puts the middle of a full row below the parent's own: a list that scrolls up and down does not find its columns by itself.
    public void CentreColumns() => Object.LocalPosition = Object.LocalPosition with { X = (1 - Math.Max(1, PerLine)) * CellWidth / 2 };

    /// Sets all cells.
    public virtual void Reposition()
    {
        if (!initialised && Object.ActiveInTree) Init();
        var cells = Rented<SceneObject>.Take();
        foreach (var child in Object.Children) if (child.Active) cells.Add(child);
        Sort(cells);
        int across = 0, down = 0;
        for (int i = 0; i < cells.Count; i++)
        {
            var (column, row) = PlaceOf(i);
            (across, down) = (Math.Max(across, column), Math.Max(down, row));
        }
        var share = Pivot.Share();
        var shift = new Vector2(-share.X * across * CellWidth, (1 - share.Y) * down * CellHeight);
        for (int i = 0; i < cells.Count; i++) Set(cells[i], i, shift);
        Rented<SceneObject>.Return(cells);
        KeepWithin();
        Repositioned?.Invoke();
    }

    (int Column, int Row) PlaceOf(int index)
    {
        int line = PerLine > 0 ? index / PerLine : 0, place = PerLine > 0 ? index % PerLine : index;
        return Arrangement == Arrangement.Columns ? (line, place) : (place, line);
    }

    void Set(SceneObject cell, int index, Vector2 shift)
    {
        var at = cell.LocalPosition;
        var (column, row) = PlaceOf(index);
        var goal = Arrangement == Arrangement.Snap
            ? new Vector3(MathF.Round(at.X / CellWidth) * CellWidth, MathF.Round(at.Y / CellHeight) * CellHeight, at.Z)
            : new Vector3(column * CellWidth + shift.X, -row * CellHeight + shift.Y, at.Z);
        if (Smooth && Object.ActiveInTree && Vector3.DistanceSquared(at, goal) > Near * Near) Spring.Begin(cell, goal, SpringStrength);
        else cell.LocalPosition = goal;
    }

    void KeepWithin()
    {
        var area = Object.InParents<ScrollArea>();
        if (area == null) return;
        area.InvalidateBounds();
        if (KeepWithinPanel) area.RestrictWithinBounds(true);
        area.UpdateScrollbars(false);
    }
}
