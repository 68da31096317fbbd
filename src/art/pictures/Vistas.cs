/*
 * Draws landscapes out of flat coloured shapes and keeps them as ready fields for other code to
 * show. The small helpers turn a few measures into a FlatShape; P gives one or more shapes a
 * colour, Light gives a shape a strength and a reach, and each vista is a list of such parts. The
 * lists run from back to front, sky and hills first and near things last, so the order of the
 * parts is part of the drawing. Heights count downwards from the top of the sheet, and the helpers
 * keep no state between calls.
 */
using System;
using static Engine.FlatShapes;

namespace Art;

/// The places of the game as on a poster: the farther something is, the more it takes the colour of the air. Sheet 160 x 90.
public static class Vistas
{
    /// <summary>
    /// A lone shape goes in as it is, while several are joined by Any into one, so that a part has
    /// a single shape and a single colour. Things that must differ in colour therefore need
    /// separate calls, and their order then settles which is listed in front.
    /// </summary>
    static VistaPart P(uint colour, params FlatShape[] shapes) => new(shapes is [var only] ? only : Any(shapes), Color.Hex(colour));
    /// <summary>
    /// Hex gives the colour, and the copy made by with takes its A from strength, so a light can be
    /// fainter than the parts made by P. Where a light has a body, its sharp shape usually follows
    /// at once in its own P: in Quarter the glow on Disc(104, 36, 7) comes first and the plain disc
    /// of the same size after it. Move one and the other has to move along.
    /// </summary>
    static VistaPart Light(uint colour, float strength, float reach, FlatShape source) =>
        new(source, Color.Hex(colour) with { A = strength }, reach);

    // Ground below a line of points from left to right.
    static FlatShape Land(params float[] xy) => Poly([.. xy, 170, xy[^1], 170, 100, -10, 100, -10, xy[1]]);

    // Blocks on a common ground: x, width, height, …
    static FlatShape Blocks(float ground, params float[] xwh)
    {
        // Three numbers make one block. The division is whole, so one or two numbers left over at
        // the end are dropped without an error, and a number missing in the middle shifts the
        // meaning of all that follow it.
        var blocks = new FlatShape[xwh.Length / 3];
        // Box starts at its upper left corner, so the top is the ground minus the height. The
        // added 1 lets the foot reach below the ground line, so that no gap shows where the next
        // part begins. In Blocks(66, 4, 9, 30, …) the first block stands at x 4, is 9 wide, has
        // its top at 36 and ends at 67 instead of 66.
        for (int i = 0; i < blocks.Length; i++) blocks[i] = Box(xwh[3 * i], ground - xwh[3 * i + 2], xwh[3 * i + 1], xwh[3 * i + 2] + 1);
        // Joined into one shape, the row can be handed to P beside other shapes and takes one
        // colour with them.
        return Any(blocks);
    }

    // The same shape again and again.
    static FlatShape Rows(FlatShape shape, int across, float stepX, int down = 1, float stepY = 0)
    {
        // The two counts multiply, so Rows(shape, 9, 4.4f) yields 9 copies in a single line and
        // Rows(shape, 2, 12, 2, 14) yields 4. For an upright column across is 1 and stepX has no
        // effect, which is why such calls pass 0 for it.
        var all = new FlatShape[across * down];
        // The remainder of i is the column and the whole quotient is the row, and both are found
        // before the steps are multiplied in. With across 2, down 2 and steps 12 and 14, i = 3 is
        // column 1 of row 1 and moves by (12, 14). The copy for i = 0 does not move, so the shape
        // is drawn where the upper left one shall stand. Calls may nest: three copies 4 apart,
        // repeated twice 71 apart, stand at 0, 4, 8, 71, 75 and 79.
        for (int i = 0; i < all.Length; i++) all[i] = shape.Moved(i % across * stepX, i / across * stepY);
        return Any(all);
    }

    /// <summary>
    /// Three triangles on one axis, wider towards the ground, with size as the full height. Each
    /// lower tip reaches up into the tier above: the second begins at .75 of the height while the
    /// first ends at .6, and the third begins at .5 while the second ends at .3. Without that
    /// overlap the tiers would come apart. Fir(131, 66, 19) has its tip at y 47 and a foot about 13
    /// wide, so trees set 7 apart grow into one another.
    /// </summary>
    static FlatShape Fir(float x, float ground, float size) => Any(
        Poly(x, ground - size, x + size * .2f, ground - size * .6f, x - size * .2f, ground - size * .6f),
        Poly(x, ground - size * .75f, x + size * .27f, ground - size * .3f, x - size * .27f, ground - size * .3f),
        Poly(x, ground - size * .5f, x + size * .34f, ground, x - size * .34f, ground));

    // The crown of a palm.
    static FlatShape Fronds(float x, float y, float size)
    {
        // Six leaves fan out from one point, the first three to the left and the others to the
        // right. The pairs of numbers are not quite mirrored, which keeps the crown from looking
        // stamped. The first number is the reach to the side and the second the drop of the tip,
        // both as shares of size; a negative drop lifts the tip above the root.
        return Any(Frond(-1, .4f), Frond(-.9f, -.15f), Frond(-.45f, -.6f), Frond(.5f, -.55f), Frond(.95f, -.1f), Frond(.9f, .45f));

        // A leaf is four points: a root 2 units thick whatever the size, a shoulder halfway out,
        // and the tip. The shoulder lies .3 of size above the straight line from root to tip, and
        // this makes the leaf arch. For Fronds(25, 30, 13) the leaf (-1, .4) has its shoulder at
        // (18.5, 28.7) and its tip at (12, 35.2), so it rises a little before it hangs.
        FlatShape Frond(float across, float down) =>
            Poly(x, y + 1, x, y - 1, x + across * size * .5f, y + (down * .5f - .3f) * size, x + across * size, y + down * size);
    }

    /// <summary>
    /// One outline for walls and roof, where x is the left wall and not the middle. The eaves stick
    /// out 2 units on both sides whatever the width, and the walls go 1 below the ground to close
    /// the seam with the land. Hut(8, 66, 26, 9, 8) has walls from x 8 to 34, eaves at y 57 from x
    /// 6 to 36 and its ridge at (21, 49).
    /// </summary>
    static FlatShape Hut(float x, float ground, float width, float wall, float roof) =>
        Poly(x, ground + 1, x, ground - wall, x - 2, ground - wall, x + width / 2, ground - wall - roof,
            x + width + 2, ground - wall, x + width, ground - wall, x + width, ground + 1);

    // A roof with turned-up eaves.
    static FlatShape Eaves(float x, float y, float width, float height) =>
        Poly(x - 5, y - 2.5f, x - 1, y - .6f, x + width * .2f, y - height * .5f, x + width * .3f, y - height, x + width * .7f, y - height,
            x + width * .8f, y - height * .5f, x + width + 1, y - .6f, x + width + 5, y - 2.5f, x + width + 2, y + 1.6f, x - 2, y + 1.6f);

    // One blade of a ship's screw, swept to the side.
    static FlatShape Blade(float x, float y, float degrees)
    {
        // MathF works in radians, hence the conversion. As heights count downwards, a growing
        // angle turns the blade clockwise on the sheet. Sine and cosine are taken once and shared
        // by all lobes below.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // Five discs along a curve stand in for a curved outline. Their step to the side grows
        // from 0 to 3.8, which gives the sweep, and neighbours lie closer than their radii, so
        // they melt into one blade. The first begins 1.8 from the centre, so a hub disc has to
        // cover the gap in the middle, as the one of radius 3.4 in Warehouse does. The farthest
        // edge lies about 15 from the centre.
        return Any(Lobe(4, 0, 2.2f), Lobe(6.5f, .3f, 3.2f), Lobe(8.6f, 1, 4), Lobe(10, 2.2f, 4.2f), Lobe(10.8f, 3.8f, 3.6f));

        // Takes a place measured along the blade and across it, turns it by the angle and then
        // moves it to the hub at x, y. A disc looks the same from all sides, so turning its centre
        // is enough. For Blade(80, 38, 110) the first lobe, 4 along and 0 across, lands near
        // (78.6, 41.8).
        FlatShape Lobe(float along, float across, float radius) =>
            Disc(x + cos * along - sin * across, y + sin * along + cos * across, radius);
    }

    /// <summary>
    /// Two bars cross at right angles in the hub, as (12, 8) and (-8, 12) are perpendicular and of
    /// equal length, about 14.4 from tip to tip. In Repairyard they are listed between a larger
    /// disc behind and a small one in front at the same four centres, so an engine that is moved
    /// has to be moved in all three parts.
    /// </summary>
    static FlatShape Airscrew(float x, float y) => Any(Line(x - 6, y - 4, x + 6, y + 4, 1.2f), Line(x + 4, y - 6, x - 4, y + 6, 1.2f));

    /// <summary>
    /// The post runs from 1.5 radii above the ground to a tenth of a radius below it, and so
    /// reaches into the disc, whose lower edge is at 1.4. The centre lies 2.4 radii above the
    /// ground, and callers place their rings by that: Board(84, 76, 5) has its centre at 76 - 12 =
    /// 64, where Testground puts its white and red discs. Whoever changes ground or radius has to
    /// work out the rings anew.
    /// </summary>
    static FlatShape Board(float x, float ground, float radius) =>
        Any(Disc(x, ground - radius * 2.4f, radius), Box(x - radius * .12f, ground - radius * 1.5f, radius * .24f, radius * 1.6f));

    /// <summary>
    /// After two leading numbers each vista lists its parts from far to near. Backgrounds, land and
    /// frames run past the sheet, often from -2 to 162 or more, so that no bare strip is left at
    /// the border. Several parts repeat the measures of an earlier one, such as windows on a wall
    /// or snow on a roof, and have to be changed together with it. Warehouse twice calls the
    /// constructor directly, because P sets no alpha and Light asks for a reach: once for a pale
    /// beam at .16 and once for dark ribs at .25.
    /// </summary>
    public static readonly Vista
    Quarter = new(0x5B3A55, 0xF2A25C,
        Light(0xFFE2A0, .8f, 34, Disc(104, 36, 7)), P(0xFFE9BE, Disc(104, 36, 7)),
        P(0xC97A5E, Blocks(66, 4, 9, 30, 16, 7, 40, 26, 12, 24, 52, 8, 44, 62, 10, 30, 108, 9, 36, 120, 7, 48, 130, 12, 28, 146, 9, 38)),
        P(0x9A5550, Eaves(30, 60, 22, 6), Box(33, 60, 16, 14), Eaves(104, 60, 22, 6), Box(107, 60, 16, 14)),
        P(0x7A3C3C, Box(70, 22, 14, 12), Box(67, 34, 20, 12), Box(64, 46, 26, 12),
            Box(60, 56, 34, 3), Box(62, 58, 30, 13)),
        P(0xFFC870, Rows(Box(72, 25, 2.4f, 4), 3, 3.8f), Rows(Box(69.4f, 37, 2.6f, 4), 4, 4.2f), Rows(Box(66.4f, 49, 2.8f, 4), 5, 4.6f)),
        P(0x2F5450, Eaves(69, 22, 16, 7), Eaves(66, 34, 22, 4), Eaves(63, 46, 28, 4), Line(77, 16, 77, 8, .9f), Box(73.5f, 61, 7, 9)),
        P(0x4A2A35, Land(0, 70, 60, 68, 100, 68, 160, 70)),
        P(0x5E3038, Eaves(-12, 44, 46, 13), Box(-10, 44, 40, 50), Eaves(124, 40, 50, 14), Box(128, 40, 46, 50)),
        P(0xFFC870, Rows(Box(4, 50, 6, 8), 2, 12, 2, 14), Rows(Box(134, 47, 6, 8), 2, 12, 2, 14)),
        P(0x2A1820, Line(28, 42, 78, 50, .7f), Line(78, 50, 130, 38, .7f), Land(0, 84, 50, 78, 110, 78, 160, 84)),
        Light(0xFF6A3C, .7f, 6, Any(Disc(44, 48, 2.6f), Disc(61, 51, 2.6f), Disc(95, 49.6f, 2.6f), Disc(112, 45.6f, 2.6f))),
        P(0xF2553A, Disc(44, 48, 2.6f), Disc(61, 51, 2.6f), Disc(95, 49.6f, 2.6f), Disc(112, 45.6f, 2.6f))),

    Desertcamp = new(0x4C90C8, 0xF8D8A8,
        Light(0xFFF6D0, .9f, 30, Disc(30, 14, 6)), P(0xFFFBE6, Disc(30, 14, 6)),
        P(0xD8AC88, Poly(-4, 58, 4, 38, 9, 38, 11, 33, 44, 33, 47, 39, 52, 39, 60, 58),      // mesas
            Poly(112, 58, 120, 36, 150, 36, 154, 42, 166, 58)),
        P(0x7C8456, Poly(60, 58, 61, 50, 70, 43, 79, 50, 80, 58), Poly(108, 58, 109, 50, 118, 43, 127, 50, 128, 58)),       // tents
        P(0x3C4048, Line(87, 58, 89.5f, 26, 1), Line(102, 58, 99.5f, 26, 1), Box(85, 24.6f, 19, 1.6f),                      // water tower
            Rows(Any(Line(89, 27, 100.4f, 39, .5f), Line(100, 27, 88.6f, 39, .5f)), 1, 0, 2, 12)),
        P(0xEEE2C4, Box(86.5f, 11, 16, 13.8f)), P(0xD8642A, Box(86.3f, 16, 16.4f, 3.8f), Poly(85, 11.4f, 94.5f, 6, 104, 11.4f)),
        P(0xF0DCB4, Poly(132, 70, 134, 30, 150, 30, 152, 70)),                                                              // corner tower
        P(0x8A6238, Box(131, 26, 22, 5), Line(132.4f, 26, 132.4f, 19, 1), Line(151.6f, 26, 151.6f, 19, 1)),
        P(0xD8642A, Poly(128, 19.6f, 142, 12, 156, 19.6f), Box(139, 31, 6, 16)),
        P(0x7A5230, Line(22, 58, 25, 30, 1.4f), Line(44, 58, 42, 38, 1.2f)), P(0x5C8438, Fronds(25, 30, 13), Fronds(42, 38, 10)),
        P(0xCC9450, Box(-2, 55, 164, 14), Rows(Poly(0, 55.4f, .6f, 52, 3.6f, 52, 4.2f, 55.4f), 24, 7)),                     // the rampart
        P(0xF0DCB4, Box(-2, 55, 164, 1.2f), Rows(Poly(10, 69, 10.6f, 50.4f, 14.4f, 50.4f, 15, 69), 5, 34)),
        P(0xE8B868, Land(0, 68, 160, 68)), P(0xC08C50, Poly(40, 80, 68, 73, 84, 73, 70, 80), Poly(104, 90, 140, 82, 162, 82, 162, 90)),
        P(0xF4E4C0, Blocks(79, 6, 9, 21, 15, 8, 19, 23, 9, 22, 32, 8, 18)), P(0x2E7C84, Box(6, 64, 34, 1.4f)),              // a ruin
        P(0xB8703C, Rows(Box(12, 69, 4, 1.6f), 2, 4.6f, 2, 4.4f), Rows(Box(14, 71.2f, 4, 1.6f), 2, 4.6f), Box(5.4f, 77, 35.2f, 3)),
        P(0xD8BC84, Rows(Box(98, 72, 13, 19, 1), 3, 13.4f)), P(0x66704A, Rows(Box(98, 74.4f, 13, 2), 3, 13.4f)),            // sand baskets
        P(0x8A5A30, Rows(Box(100.4f, 76.4f, .5f, 15), 9, 4.4f), Rows(Box(98.6f, 80, 38.6f, .5f), 1, 0, 3, 4))),

    Foundry = new(0x1C2438, 0x5A3C3C,
        P(0x6C84A8, Poly(30, 0, 48, 0, 54, 7, 40, 8), Poly(130, 0, 112, 0, 106, 7, 120, 8)),
        P(0x54403E, Poly(40, 62, 40, 26, 80, 16, 120, 26, 120, 62)),
        P(0x3A3038, Poly(0, 6, 40, 26, 40, 62, 0, 74), Poly(160, 6, 120, 26, 120, 62, 160, 74)),
        P(0x7890B0, Poly(3, 22, 12, 25, 12, 41, 3, 40), Poly(18, 27, 25, 29.5f, 25, 42.5f, 18, 42),
            Poly(30, 31, 35, 33, 35, 44, 30, 43.4f)),
        P(0x7890B0, Poly(157, 22, 148, 25, 148, 41, 157, 40), Poly(142, 27, 135, 29.5f, 135, 42.5f, 142, 42)),
        P(0xB88A2C, Line(0, 47, 40, 48, .7f), Line(160, 47, 120, 48, .7f)),
        P(0x6A6068, Box(46, 36, 11, 30, 5), Box(103, 36, 11, 30, 5)),
        P(0x40444E, Poly(40, 61, 120, 61, 170, 76, 170, 92, -10, 92, -10, 76)),
        Light(0xFF7A28, .6f, 34, Any(Disc(80, 36, 9), Poly(76, 64, 84, 64, 96, 92, 64, 92))),
        P(0xE8A428, Box(-2, 9, 164, 6)), P(0x24262A, Rows(Poly(110, 10, 113, 10, 110, 14, 107, 14), 4, 6), Box(68, 7, 24, 3)),
        P(0x24262A, Line(72, 15, 72, 19, .8f), Line(88, 15, 88, 19, .8f)),
        P(0x34343C, Disc(80, 36, 12), Disc(80, 31, 13), Box(64, 32, 32, 3)),
        P(0xE8A428, Box(63, 17.5f, 34, 2.4f), Box(63, 18, 2.6f, 18, 1), Box(94.4f, 18, 2.6f, 18, 1)),
        P(0xD8401A, Disc(80, 30.5f, 10.4f)), P(0xFF9020, Disc(80, 31, 8.6f)), P(0xFFE070, Disc(80, 32.4f, 6)),
        P(0x3C383E, Box(67, 57, 26, 11, .6f), Poly(73, 54, 87, 54, 85, 58, 75, 58)),
        P(0xFF9020, Rows(Box(67.5f, 60.4f, 25, .6f), 1, 0, 2, 3.6f)),
        Light(0xFFB040, .8f, 6, Box(79, 38, 2, 16)), P(0xFFE890, Poly(77, 36, 83, 36, 81.2f, 42, 81, 54.4f, 79, 54.4f, 78.8f, 42)),
        P(0xFFD060, Line(76, 52, 72, 48, .5f), Line(84, 52, 89, 47, .5f), Line(69, 50, 66, 50.6f, .4f), Line(92, 49, 95, 50.4f, .4f)),
        P(0x2A262C, Poly(73, 68, 87, 68, 108, 92, 52, 92)), P(0xF06018, Poly(75, 68, 85, 68, 101, 92, 59, 92)),
        P(0xFFA828, Poly(77, 68, 83, 68, 93, 92, 67, 92)), P(0xFFE070, Poly(79.4f, 68, 81, 68, 84, 92, 76, 92)),
        P(0x4A4C56, Box(125, 14, 5, 38), Poly(114, 56, 121, 50, 134, 50, 146, 56)), P(0x8C7C6C, Box(114, 56, 32, 22)),
        Light(0xFF7A28, .7f, 6, Rows(Box(118, 63, 9, 11), 2, 15)), P(0xF06018, Rows(Box(118, 62, 9, 16, 4.4f), 2, 15)),
        P(0xFFD050, Rows(Box(120.2f, 66, 4.6f, 12, 2.2f), 2, 15)), P(0x24242A, Box(113, 75, 34, 5)),
        Light(0xFF7A28, .6f, 6, Box(9, 53, 28, 2)), P(0xFFA028, Rows(Box(9.5f, 52.6f, 12, 3), 2, 15)),
        P(0x34363E, Rows(Poly(9, 55, 22, 55, 23, 80, 8, 80), 2, 15), Box(6, 78, 34, 5)),
        P(0x16161E, Box(-2, 80, 30, 12, 1), Rows(Poly(122, 83, 134, 83, 135.4f, 90, 120.6f, 90), 3, 15))),

    Repairyard = new(0x4C94D4, 0xF4F0D8,
        Light(0xFFF4D0, .9f, 32, Disc(148, 30, 6)), P(0xFFFCE8, Disc(148, 30, 6)),
        P(0xA4C49C, Land(0, 52, 30, 48, 100, 56, 128, 48, 160, 52)),
        P(0x6C9C60, Rows(Fir(131, 66, 19), 5, 7)),                                                          // trees
        P(0x3C8088, Poly(-2, 66, -2, 41, 14, 37, 30, 36, 46, 37, 62, 41, 74, 47, 74, 66)),                  // the hangar
        P(0xDCD4BC, Poly(-2, 66, -2, 43, 14, 39, 30, 38, 46, 39, 62, 43, 73, 48.4f, 73, 66)),
        P(0xB0BCB4, Box(-2, 50, 75, 16)), P(0x6C98B0, Rows(Box(1, 53, 5, 3.4f), 10, 7.2f)),
        P(0xC4B8A0, Land(0, 65, 160, 65)), P(0x8894A0, Poly(14, 73, 68, 70, 92, 70, 136, 73, 90, 76, 66, 76)),
        P(0xE4B440, Poly(79.4f, 72, 80.6f, 72, 82, 92, 78, 92)),
        P(0xE8AC30, Line(153, 66, 153, 3, 2.4f), Line(164, 10, 112, 10, 1.8f), Line(153, 2, 122, 9.4f, .5f)),      // the crane
        P(0x34383E, Line(125, 11, 125, 44, .5f)),
        P(0xF0A828, Poly(78.2f, 38, 79.2f, 11, 80.8f, 11, 81.8f, 38)), P(0xB8C4CC, Line(62, 31, 98, 31, 1.4f)),    // the aircraft
        P(0xE8AC30, Rows(Any(Line(30, 40, 30, 68, 1.2f), Line(30, 54, 25, 69, .9f), Line(30, 54, 35, 69, .9f)), 2, 106)),
        P(0xECECE4, Poly(12, 36, 80, 36.6f, 148, 36, 148, 37.6f, 80, 42, 12, 37.6f)),
        P(0xF0A828, Box(11, 35.8f, 8, 2.2f, 1), Box(141, 35.8f, 8, 2.2f, 1)),
        P(0x2C7088, Disc(44, 42, 3.4f), Disc(61, 42.6f, 3.4f), Disc(99, 42.6f, 3.4f), Disc(125, 47, 3.4f)),
        P(0x34383E, Airscrew(44, 42), Airscrew(61, 42.6f), Airscrew(99, 42.6f), Airscrew(125, 47)),
        P(0xF0A828, Disc(44, 42, 1.4f), Disc(61, 42.6f, 1.4f), Disc(99, 42.6f, 1.4f), Disc(125, 47, 1.4f)),
        P(0xD0A848, Box(73, 60, 14, 12, .5f)), P(0x34383E, Rows(Poly(75, 69, 77, 69, 75.6f, 71.4f, 73.6f, 71.4f), 3, 4.4f)),
        P(0xB8C4CC, Disc(80, 49, 11.4f), Box(65, 52, 30, 7, 3.5f)), P(0xF4F4EC, Disc(80, 47.4f, 10.6f)),
        P(0x2C7088, Box(69, 49, 22, 2)), P(0xF0A828, Box(69.4f, 51, 21.2f, 1.8f)),
        P(0x30485C, Rows(Box(73, 41.4f, 3.1f, 3.4f, .6f), 4, 3.65f), Disc(80, 52, 4.4f)),
        P(0xF0B02C, Rows(Poly(9, 82, 11, 82, 13, 88, 7, 88), 2, 22)),                                       // a bus on stands
        P(0xE4E0D0, Box(-4, 62, 52, 14, 3)), P(0x68A890, Box(-4, 72, 52, 11, .6f)), P(0x3C5C70, Rows(Box(0, 65, 6.4f, 5.4f, .6f), 6, 7.8f)),
        P(0x34383E, Disc(39, 82, 4.4f)), P(0xE4E0D0, Disc(39, 82, 2.2f)),
        P(0x30485C, Rows(Poly(128, 71, 132, 67.6f, 146, 67.6f, 151, 71), 1, 0, 3, 7)),                      // flattened cars
        P(0xD8B04C, Box(121, 70.6f, 38, 4.4f, 1.4f)), P(0x6094C0, Box(119, 77.6f, 38, 4.4f, 1.4f)),
        P(0x9C744C, Box(122, 84.6f, 38, 6, 1.4f)),
        P(0x34383E, Rows(Box(101, 78, 12, 3.8f, 1.8f), 1, 0, 3, 4), Rows(Box(127, 72.4f, 6, 2.8f, 1.4f), 2, 20, 3, 7))),

    Freighter = new(0x3C80C8, 0xE4F0EC,
        Light(0xFFF6DC, .8f, 30, Disc(20, 16, 6)), P(0xFFFCEC, Disc(20, 16, 6)),
        P(0x8CB4B0, Poly(-2, 58, 1, 42, 7, 35, 13, 40, 17, 58), Poly(18, 58, 21, 49, 25, 47, 29, 58)),      // islands
        P(0x7CA89C, Poly(132, 58, 136, 48, 144, 45, 150, 50, 152, 40, 158, 33, 164, 38, 164, 58)),
        P(0xF8F4EC, Poly(141, 46, 141.6f, 36, 143.4f, 36, 144, 46)), P(0xD84430, Box(141.2f, 39.4f, 2.6f, 2.4f), Box(141, 34.4f, 3, 2)),
        P(0x1C6C9C, Land(0, 56, 160, 56)),                                                                  // the sea
        P(0x9CD4E8, Rows(Box(3, 60, 9, .6f, .3f), 8, 20, 2, 9), Rows(Box(-4, 64.5f, 12, .8f, .4f), 8, 22, 2, 10)),
        P(0x28486C, Box(63, 12, 9, 16, 1.5f)), P(0xE0A848, Box(63, 15, 9, 3), Line(80, 22, 80, 9, 1), Line(76, 13, 84, 13, .6f)),
        P(0xF0EEE4, Box(60, 30, 40, 28), Box(49, 27, 62, 3.6f, .5f), Box(62, 21, 36, 7, .6f), Box(48, 53, 64, 8)),      // the house
        P(0x24485C, Rows(Box(63.6f, 23, 3.5f, 3), 8, 4.2f), Rows(Box(63.6f, 34, 2.2f, 2.4f), 7, 5.1f, 4, 6)),
        P(0x587864, Poly(48, 60, 112, 60, 176, 92, -16, 92)),                                               // the deck
        P(0xE0B040, Line(57, 60, 14, 92, .7f), Line(103, 60, 146, 92, .7f), Poly(63, 68, 97, 68, 108, 82, 52, 82)),
        P(0x4A3028, Poly(64.5f, 69.2f, 95.5f, 69.2f, 104.6f, 80.6f, 55.4f, 80.6f)), P(0x6C7C84, Box(52, 82, 56, 5)),     // the hold
        P(0xF8F8F0, Line(48, 57, -4, 75, .8f), Line(112, 57, 164, 75, .8f), Line(48, 60, -4, 86, 1), Line(112, 60, 164, 86, 1)),
        P(0xF8F8F0, Line(8, 71, 8, 80, .7f), Line(26, 65, 26, 71, .6f), Line(152, 71, 152, 80, .7f), Line(134, 65, 134, 71, .6f)),
        P(0xD49434, Line(46, 30, 80, 3, 2.2f), Line(114, 30, 146, 12, 2.2f)),                               // the cranes
        P(0xE8AC44, Box(41, 34, 7, 32), Box(112, 34, 7, 32), Rows(Poly(39, 36, 41, 18, 48, 18, 50, 36), 2, 71)),
        P(0x28486C, Rows(Box(39.6f, 35.6f, 9.8f, 2), 2, 71), Rows(Box(40.5f, 22, 8, 2.4f), 2, 71)),
        P(0x28486C, Line(45, 18, 80, 3, .4f), Line(115, 18, 146, 12, .4f)),
        P(0xDCE0DC, Rows(Box(38, 64, 13, 14, .6f), 2, 71)),
        P(0x2A3038, Rows(Rows(Poly(40, 65, 42, 65, 40.6f, 67.4f, 38.6f, 67.4f), 3, 4), 2, 71)),
        P(0x2A3038, Line(80, 3, 80, 36, .6f), Line(80, 36, 66, 44, .5f), Line(80, 36, 94, 44, .5f)),         // the load
        P(0xE87430, Box(64, 44, 32, 13, .4f)), P(0xC05824, Rows(Box(66, 45.4f, 1, 10.2f), 10, 3)),
        P(0x2E8C94, Box(2, 74, 32, 18, .5f)), P(0x247078, Rows(Box(4.6f, 76, 1.2f, 16), 8, 3.7f)),
        P(0x3468A4, Box(128, 78, 34, 14, .5f)), P(0x285488, Rows(Box(130.6f, 80, 1.2f, 12), 8, 3.7f))),

    Warehouse = new(0x2C4250, 0x7C98A0,
        P(0xFFF2CC, Poly(40, 0, 62, 0, 67, 9, 51, 11), Poly(120, 0, 98, 0, 93, 9, 109, 11)),
        P(0xA8BCBC, Poly(44, 66, 44, 30, 80, 22, 116, 30, 116, 66)), P(0x3C6488, Box(44, 38, 72, 8)),
        Light(0xE8F6FF, .6f, 12, Box(66, 48, 28, 17)), P(0xDCEEF4, Box(66, 48, 28, 18)),
        P(0x7FA4BC, Poly(69, 59, 92, 59, 90, 63, 71, 63), Box(85, 53, 4, 7), Box(73, 56, 10, 4)),
        P(0x4C6874, Poly(0, 8, 44, 30, 44, 66, 0, 80), Poly(160, 8, 116, 30, 116, 66, 160, 80)),
        P(0xD0E4EA, Poly(0, 22, 42, 36, 42, 42, 0, 33), Poly(160, 22, 118, 36, 118, 42, 160, 33)),
        P(0x34505E, Rows(Box(10, 16, 1.6f, 60), 3, 11), Rows(Box(126.4f, 16, 1.6f, 60), 3, 11)),
        P(0x4A5C68, Poly(44, 65, 116, 65, 170, 80, 170, 92, -10, 92, -10, 80)), P(0xF0D4A4, Poly(62, 70, 88, 70, 92, 84, 46, 84)),
        new(Poly(98, 0, 120, 0, 92, 84, 46, 84), Color.Hex(0xFFE8B0) with { A = .16f }),
        P(0xF0B02C, Box(-2, 13, 164, 6)),
        P(0x24262A, Rows(Poly(102, 14, 105, 14, 102, 18, 99, 18), 4, 6), Box(73, 10, 14, 3.4f), Line(80, 19, 80, 36, 1)),
        P(0xE0A040, Blade(80, 38, 20), Blade(80, 38, 110), Blade(80, 38, 200), Blade(80, 38, 290)), P(0x94602C, Disc(80, 38, 3.4f)),
        P(0xD8642A, Box(-2, 40, 38, 18)), P(0x2E7C84, Box(2, 58, 38, 20)), P(0x2F5F8E, Box(124, 52, 38, 22)),
        new(Any(Rows(Box(2, 42, 1, 14), 9, 3.8f), Rows(Box(5, 60, 1, 16), 9, 3.8f), Rows(Box(127, 54, 1, 18), 9, 3.8f)),
            Color.Hex(0x0B1118) with { A = .25f }),
        P(0xB89460, Box(104, 64, 17, 15, .6f), Box(108, 54, 11, 9.6f, .6f)),
        P(0x7E5836, Line(106, 77, 119, 66, 1.4f), Line(110, 56, 117, 62, 1.1f)),
        P(0x2A3640, Box(22, 76, 34, 16, 1), Box(112, 80, 36, 12, 1)), P(0xF0B02C, Rows(Poly(27, 79, 30, 79, 27, 83, 24, 83), 5, 6))),

    Whitenight = new(0x5870B8, 0xFFD4BC,
        Light(0xFFD8A0, .9f, 34, Disc(146, 48, 5)), P(0xFFF8E0, Disc(146, 48, 5)),
        P(0x6C78B0, Poly(-6, 60, 18, 20, 36, 42, 52, 27, 84, 60), Poly(84, 60, 108, 34, 130, 60)),           // mountains
        P(0xFFE0D4, Poly(18, 20, 36, 42, 27, 39, 22, 46), Poly(52, 27, 76, 52, 60, 44, 55, 48), Poly(108, 34, 126, 55, 113, 50)),
        P(0x34587C, Box(110, 57, 54, 16)), P(0xFFC890, Rows(Box(139, 58, 14, .7f, .3f), 1, 0, 5, 2.2f)),      // the sea
        P(0xA8CCE8, Poly(124, 59, 126, 52, 131, 50, 135, 59), Poly(154, 60, 156, 54, 162, 52, 164, 60)),
        P(0xF4E0E4, Land(0, 58, 118, 58, 138, 68, 160, 74)),
        P(0x6C7890, Rows(Box(43, 48, 1.4f, 12), 7, 12.1f), Box(60, 43, 40, 4)),                              // the station
        P(0x3C84B8, Rows(Box(39, 40, 24, 9.6f, 2), 2, 58)), P(0xE86428, Box(65, 40, 30, 9.6f, 2)),
        P(0x2C4C78, Box(75, 30, 10, 5)), P(0xF8F0EC, Box(68, 34, 24, 6, 1), Disc(80, 23.5f, 8.4f), Rows(Box(40, 39, 22, 1.8f, .9f), 2, 58)),
        P(0xC4C4E0, Disc(80, 23.5f, 8.4f).And(Poly(70, 13, 77, 13, 76, 24, 82, 33, 70, 33))),
        P(0xFFE090, Rows(Rows(Box(42, 43, 3, 2.6f), 4, 5), 2, 58), Rows(Box(68.5f, 43, 3, 2.6f), 5, 5)),
        P(0x58A8D4, Poly(-2, 78, -2, 34, 7, 31, 12, 40, 19, 42, 22, 50, 30, 53, 33, 64)),                    // the glacier
        P(0xB8E4F4, Poly(7, 31, 12, 40, 11, 72, 4, 56), Poly(19, 42, 22, 50, 21, 69, 16, 56), Poly(30, 53, 33, 64, 27, 66)),
        P(0xA4B8E4, Poly(88, 80, 72, 78, 20, 80, 4, 85, 60, 84)),                                            // the plane, and its shadow
        P(0x2C4C78, Poly(79.2f, 60, 79.6f, 47, 80.4f, 47, 80.8f, 60), Line(38, 58.6f, 46, 59, 2), Line(122, 58.6f, 114, 59, 2)),
        P(0x78849C, Line(74, 70, 64, 61, .7f), Line(86, 70, 96, 61, .7f), Line(76, 75, 71, 80, 1), Line(84, 75, 89, 80, 1)),
        P(0xF0B030, Line(46, 59, 80, 60.4f, 2.2f), Line(114, 59, 80, 60.4f, 2.2f), Box(73.5f, 60, 13, 17, 3.6f)),
        P(0xFFFFFF, Line(48, 57.8f, 80, 59, 1.3f), Line(112, 57.8f, 80, 59, 1.3f), Rows(Disc(64, 61.6f, 2.8f), 2, 32)),
        P(0x2C4C78, Rows(Box(75, 62.4f, 4.6f, 3.8f, .8f), 2, 5.4f), Disc(80, 72, 4), Rows(Box(68, 79.4f, 6, 1.6f, .8f), 2, 18)),
        P(0x24262A, Rows(Any(Line(64, 61.6f, 62, 54.6f, 1), Line(64, 61.6f, 71, 63.6f, 1), Line(64, 61.6f, 59, 66.8f, 1)), 2, 32)),
        P(0x3C8C7C, Box(6, 70, 24, 20)), P(0xFFE090, Box(19, 75, 7, 5)), P(0x2C4C78, Box(9, 74, 7, 16)),     // a hut
        P(0xFFF8F8, Box(4, 66.6f, 28, 4.6f, 2.2f), Land(0, 86, 24, 84, 60, 89, 110, 88, 160, 83)),
        P(0x24262A, Rows(Any(Box(132, 76, 5, 10, 2.4f), Disc(134, 75, 1.7f)), 3, 7.4f)),                     // penguins
        P(0xFFFFFF, Rows(Box(131.8f, 77.6f, 3.2f, 8, 1.6f), 3, 7.4f)), P(0xF0B030, Rows(Line(132.6f, 75, 131, 75.5f, .7f), 3, 7.4f))),

    Bootcamp = new(0x4E86A8, 0xE4F0C0,
        Light(0xFFFFE0, .8f, 26, Disc(34, 24, 7)), P(0xFFFFF0, Disc(34, 24, 7)),
        P(0x9DBE96, Land(0, 50, 30, 42, 66, 50, 104, 38, 160, 52)), P(0x74A06C, Land(0, 60, 50, 54, 100, 59, 160, 52)),
        P(0x6E5A40, Hut(8, 66, 26, 9, 8), Hut(42, 66, 26, 9, 8)),
        P(0xE8D8A0, Rows(Box(13, 60, 4, 4), 2, 10), Rows(Box(47, 60, 4, 4), 2, 10)),
        P(0x4F7F4A, Land(0, 67, 80, 65, 160, 66)),
        P(0x8A6A3C, Line(92, 74, 92, 38, 2), Line(122, 74, 122, 38, 2), Line(91, 39, 123, 39, 2)), P(0xD8B878, Line(99, 40, 99, 70, .9f),
            Line(107, 40, 107, 70, .9f), Line(115, 40, 115, 70, .9f), Rows(Line(99, 46, 115, 46, .7f), 1, 0, 6, 4.4f)),
        P(0xE4E8EC, Line(142, 74, 142, 20, 1.2f)), P(0xE8432F, Poly(142.6f, 21, 158, 24, 142.6f, 33)),
        P(0x3A6238, Land(0, 76, 60, 73, 120, 76, 160, 73)), P(0x6A4A2C, Rows(Box(6, 72, 16, 12, 1), 3, 21)),
        P(0x8E6840, Rows(Box(6, 75, 16, 1), 3, 21, 2, 4)), P(0x26452A, Land(0, 84, 70, 82, 160, 85))),

    Testground = new(0x33465C, 0xB4C8D8,
        P(0x8DA4B8, Land(0, 54, 34, 46, 70, 54, 110, 44, 160, 54)),
        P(0x6C8296, Poly(20, 68, 26, 44, 44, 44, 50, 68)), P(0xDCE6EE, Disc(36, 33, 14).And(Poly(16, 13, 56, 53, 16, 53))),
        P(0x43566A, Line(36, 33, 45, 24, 1), Line(27, 24, 45, 24, .7f), Line(45, 42, 45, 24, .7f), Disc(45, 24, 1.8f)),
        P(0x5C7084, Land(0, 66, 80, 63, 160, 66)), P(0x46586A, Poly(96, 72, 102, 56, 146, 56, 152, 72)),
        P(0x1A232E, Box(108, 61, 32, 3.4f)),
        P(0xFFC62E, Line(70, 74, 70, 46, 1.2f), Poly(66, 46, 74, 46, 70, 39)),
        P(0xE8432F, Board(84, 76, 5)), P(0xFFFFFF, Disc(84, 64, 3.2f)), P(0xE8432F, Disc(84, 64, 1.5f)),
        P(0x35444F, Land(0, 74, 70, 72, 160, 75)), P(0xFFC62E, Rows(Poly(4, 78, 10, 78, 6, 84, 0, 84), 14, 12)),
        P(0x1C252E, Land(0, 84, 160, 84))),

    TrainingGround = new(0x3C7A6C, 0xDCF4C8,
        P(0x88BE94, Land(0, 42, 40, 34, 80, 42, 124, 32, 160, 40)), P(0x6AA070, Land(0, 48, 80, 44, 160, 48)),
        P(0xB89060, Poly(30, 54, 36, 42, 124, 42, 130, 54)), P(0x94704A, Land(0, 54, 160, 54)),
        P(0xB48A5C, Poly(60, 54, 66, 54, 30, 92, 0, 92), Poly(94, 54, 100, 54, 160, 92, 130, 92), Poly(77, 54, 83, 54, 92, 92, 68, 92)),
        P(0x3B2A1C, Board(48, 60, 4.4f), Board(80, 60, 4.4f), Board(112, 60, 4.4f)),
        P(0xF4F7F9, Disc(48, 49.4f, 3.8f), Disc(80, 49.4f, 3.8f), Disc(112, 49.4f, 3.8f)),
            P(0xE8432F, Disc(48, 49.4f, 2.2f), Disc(80, 49.4f, 2.2f), Disc(112, 49.4f, 2.2f)),
        P(0x2C4A3C, Box(-2, 10, 164, 8), Line(6, 14, 6, 92, 4), Line(154, 14, 154, 92, 4),
            Line(57, 16, 57, 92, 2), Line(103, 16, 103, 92, 2)), P(0xFFC62E, Box(-2, 18, 164, 1.2f)),
        P(0x1E352A, Box(-2, 76, 164, 18)), P(0x4F7A60, Box(-2, 76, 164, 1.6f)));
}
