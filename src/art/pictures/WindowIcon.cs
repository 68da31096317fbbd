/*
 * Builds its shapes as plain geometry in the units of one square sheet, then chains them onto an
 * Artwork from the tile at the back to the striped wall in front.
 */
using static Engine.FlatShapes;

namespace Art;

/// The window's own picture for the task bar: a soldier behind cover.
static class WindowIcon
{
    /// <summary>
    /// Gives only the size of the sheet: the coordinates below are written out for 64 and do not
    /// scale with it.
    /// </summary>
    const int Sheet = 64;

    public static Artwork Paint()
    {
        var tile = CutBox(new Area(2, 2, 60, 60), 11, 3);
        var body = Any(Disc(32, 27, 9), Box(13, 36, 38, 16, 8));
        // The cut comes before the additions: it takes the disc, 9 to 37 high, away from 24 down
        // and leaves a dome, while the side pieces, 20 to 33, must stay whole.
        var helmet = Disc(32, 23, 14).Minus(Box(10, 24, 44, 20))
            .Or(Box(17.8f, 20, 6.4f, 13, 3)).Or(Box(39.8f, 20, 6.4f, 13, 3)).Or(Box(18, 19, 28, 6, 2));
        var wall = Poly(7, 44, 57, 44, 57, 57, 48, 57, 7, 57).Grow(1);
        return new Artwork(Sheet, Sheet, 1)
            .Fill(tile, Theme.Signal, Color.Hex(0xE88A12))
            .Solid(body, new Finish(0x5B7085, 0x3A4C5E, 0x1A242E), 2.5f)
            .Solid(helmet, new Finish(0x7C93A8, 0x465B70, 0x1F2C3A), 3)
            .Solid(Box(23, 25, 18, 6.5f, 3), new Finish(0xFFFFFF, 0x9ADCFF, 0x2F7DB5), 1.6f)
            .Solid(wall, new Finish(0x4A5E72, 0x24323F, 0x0B1118), 2)
            .Fill(Any(Poly(15, 47, 19, 47, 16.4f, 55, 12.4f, 55), Poly(22, 47, 26, 47, 23.4f, 55, 19.4f, 55)), Theme.Signal);
    }
}
