using System.Numerics;

namespace Game;

// Makes a window just as high as the lines of its list, so that a few things don't lie in an empty one. All in the window hangs on
// its sides by Stretch. With a pattern for them, the free places of the last line are seen, too.
public sealed class Snug : Component
{
    static readonly Vector2 corner = new(-4, -10);      // where a ScrollArea's cells begin: from the middle, and from the upper edge

    [Stored] Widget window;
    [Stored] Grid grid;
    [Stored] float around = 120;        // what the window needs beside the lines
    [Stored] int most = 3;              // lines seen at once
    [Stored] int fullFrom = int.MaxValue;       // from so many lines on the window is as high as for the most
    [Stored] SceneObject? free;
    [Stored] Vector2 freeSize;

    readonly List<Widget> places = [];

    public void Fit(int cells)
    {
        int lines = (cells + grid.PerLine - 1) / grid.PerLine;
        if (lines >= fullFrom) lines = Math.Max(lines, most);
        window.Height = around + Math.Clamp(lines, cells == 0 ? Math.Min(2, most) : 1, most) * grid.CellHeight;
        if (free != null) ShowFree(cells, cells == 0 || lines > most ? 0 : lines * grid.PerLine);
    }

    void ShowFree(int from, int to)
    {
        for (int i = 0; i < to - from; i++)
        {
            if (i == places.Count) places.Add(Interface.AddChild(window.Object, free!).Get<Widget>()!);
            float column = (from + i) % grid.PerLine - (grid.PerLine - 1) / 2f, line = (from + i) / grid.PerLine + .5f;
            places[i].Size = freeSize;
            places[i].Object.LocalPosition = new(corner.X + column * grid.CellWidth, corner.Y - line * grid.CellHeight, 0);
        }
        for (int i = 0; i < places.Count; i++) places[i].Object.Active = i < to - from;
    }
}
