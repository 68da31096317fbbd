namespace Game;

// Makes a window just as high as the lines of its list, so that a few things don't lie in an empty one. All in the window hangs on
// its sides by Stretch.
public sealed class Snug : Component
{
    [Stored] Widget window;
    [Stored] Grid grid;
    [Stored] float around = 120;        // what the window needs beside the lines
    [Stored] int most = 3;              // lines seen at once

    public void Fit(int cells) =>
        window.Height = around + Math.Clamp((cells + grid.PerLine - 1) / grid.PerLine, cells == 0 ? Math.Min(2, most) : 1, most) * grid.CellHeight;
}
