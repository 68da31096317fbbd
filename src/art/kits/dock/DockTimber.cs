/*
 * Builds a stack of three timber packs from slabs, patches and decals, all written into the
 * MeshBuilder it is given. Build works from the lowest pack up, bearers first; the two lower packs
 * then get Beams and steel straps, while the uppermost goes to Covered. Both routes draw long
 * faces with Side and sawn ends with Ends, in a frame turned to the side in hand. Lengths and
 * tints are reckoned from a beam's place by Proud and Wood, not drawn by chance.
 */
using System;
using System.Numerics;
using static Art.DockCargo;

namespace Art;

/// Sawn beams in packs, three on each other: 3.6 x 2.4 x 1.2 m. The uppermost lies under a cloth.
static class DockTimber
{
    const int Rows = 4, Columns = 5;
    /// <summary>
    /// Pack must equal Foot + High (.1 + .7 = .8), or a pack hangs above the one below or sinks
    /// into it. A row comes to .175 and a column to .236, gap included.
    /// </summary>
    const float High = .7f, Wide = 1.18f, Foot = .1f, Row = High / Rows, Column = Wide / Columns, Gap = .012f, Pack = .8f, Strap = 1.15f;

    // By how much the longest beam stands out of the pack.
    const float Longest = .09f;

    static readonly Paint cover = new(0x2E5C74, .08f, Grain.Cloth, .7f);

    public static void Build(MeshBuilder b)
    {
        for (int pack = 0; pack < 3; pack++)
            using (b.Place(0, pack * Pack, 0))
            {
                float length = 3.6f - pack % 2 * .04f;      // a shot passes where one sees past them
                Bearers(b, length);
                if (pack == 2)
                {
                    Covered(b, length);
                    continue;
                }
                Beams(b, length, pack);
                // The strap stands 1 cm out from the long faces and 5 mm above the top, or the
                // beams would swallow it.
                foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, side * Strap, Foot - .01f, 0, .06f, High + .015f, Wide + .02f);
            }
    }

    static void Bearers(MeshBuilder b, float length)
    {
        b.Slab(Batten.Tint(.45f), 0, 0, 0, length - .3f, Foot, .9f);
        for (int bearer = 0; bearer < 4; bearer++) b.Slab(Batten.Tint(1.1f), bearer * 1.04f - 1.56f, 0, 0, .2f, Foot, 1.14f);
    }

    // No two are as long as each other, and between them it is dark.
    static void Beams(MeshBuilder b, float length, int pack)
    {
        var dark = Batten.Tint(.42f);
        // The dark core is drawn in by 2 cm at the top and the long sides, so it shows only
        // through the gaps. A coarse mesh gets no separate long faces, so there the core has full
        // size and the colour of wood.
        b.Slab(b.Coarse ? Pine.Tint(.9f) : dark, 0, Foot, 0, length - 2 * Longest, High - (b.Coarse ? 0 : .02f), Wide - (b.Coarse ? 0 : .04f));
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn))
                for (int row = 0; row < Rows; row++)
                {
                    float y = Foot + row * Row, half = length / 2 - Longest;
                    // Side must ask Proud for the same corner beams as Ends does, or face and end
                    // no longer meet. At turn 0 the left is column 4 of the end at 90, the right
                    // column 0 of the end at 270.
                    if (b.Coarse) b.Patch(dark, 0, y - .01f, -Wide / 2 - .006f, 2 * half, .02f);
                    else Side(b, Wood(pack + turn, row, 0), y, half + Proud(pack + turn + 90, row, Columns - 1), half + Proud(pack + 270 - turn, row, 0));
                }
            using (b.Place(0, 0, 0, turn + 90)) Ends(b, pack + turn + 90, Longest - length / 2, Rows);
        }
    }

    /// <summary>
    /// `pack` is the pack's number plus the angle of its end; / 90 and % 90 part them again. Pack 1
    /// at 90, row 2, column 3 gives 3 + 5 + 14 + 33 = 55, remainder 7, so .09. That is the upper
    /// limit and must not pass Longest. Neighbours in a row or column never come out equal.
    /// </summary>
    static float Proud(int pack, int row, int column) => .02f + (pack / 90 * 3 + pack % 90 * 5 + row * 7 + column * 11) % 8 * .01f;

    /// <summary>
    /// Tints run from .86 to 1.10. A quarter turn adds 270, a multiple of 9, so the angle in `pack`
    /// changes nothing here.
    /// </summary>
    static Paint Wood(int pack, int row, int column) => Pine.Tint(.86f + (pack * 3 + row * 5 + column * 7) % 9 * .03f);

    // A beam as one sees it along the pack: its face, and the edge on which the light lies.
    static void Side(MeshBuilder b, Paint wood, float y, float left, float right)
    {
        const float edge = .02f, face = -Wide / 2;
        float top = y + Row - Gap / 2;
        // Unequal reaches shift the middle: left 1.75 and right 1.77 give a centre of .01 and a
        // width of 3.52.
        b.Patch(wood, (right - left) / 2, y + Gap / 2, face, left + right, Row - Gap - edge);
        b.Paint = wood.Tint(1.16f);
        b.Flat(new(0, 1, -1), new(-left, top - edge, face), new(right, top - edge, face), new(right, top, face + edge), new(-left, top, face + edge));
    }

    // The beams' ends, from the lowest row up. `wall` is where the dark between them begins.
    static void Ends(MeshBuilder b, int pack, float wall, int rows)
    {
        if (b.Coarse) b.Patch(Batten.Tint(.6f), 0, Foot, wall - .006f, Wide, rows * Row);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                const float wide = Column - Gap, high = Row - Gap;
                float x = (column + .5f) * Column - Wide / 2, y = Foot + row * Row + Gap / 2, proud = Proud(pack, row, column);
                var wood = Wood(pack, row, column) with { Grain = Grain.Scratches, Rough = .3f };
                if (b.Coarse)
                {
                    if (b.Shows(.05f)) b.Patch(wood.Tint(.92f), x, y, wall - .012f, wide, high);
                    continue;
                }
                // `wall` is negative and outwards is less: at length 3.6 it is -1.71, so a beam
                // .09 proud ends at -1.8, half the length.
                using var _ = b.Place(x, y, wall - proud);
                // The outer columns are wider by a gap, which brings their edge to Wide / 2, where
                // the long face stands.
                b.Patch(wood, 0, 0, 0, wide + (column is 0 or Columns - 1 ? Gap : 0), high);
                foreach (int side in LeftAndRight)
                    if (column + side is >= 0 and < Columns && Proud(pack, row, column + side) < proud)
                        using (b.Place(side * wide / 2, 0, proud / 2, side * -90)) b.Patch(wood.Tint(.7f), 0, 0, 0, proud, high);
                if (row == Rows - 1 || Proud(pack, row + 1, column) < proud) b.Pool(wood.Tint(1.1f), 0, high, proud / 2, wide, proud);
                Rings(b, wood, wide, high, (row * 3 + column * 2 + pack / 90) % 5);
            }
    }

    // A trunk's years, as the saw has met them: about its heart, or in bows beside it.
    static void Rings(MeshBuilder b, Paint wood, float wide, float high, int kind)
    {
        const int steps = 6;
        Paint late = wood.Towards(Batten, .62f), early = wood.Towards(Batten, .2f);
        if (kind == 0)
        {
            b.Spot(late, wide * .06f, high * .46f, -.005f, high * .4f, 8);
            b.Spot(early, wide * .06f, high * .46f, -.01f, high * .31f, 8);
            b.Spot(late, wide * .06f, high * .46f, -.015f, high * .1f, 5);
            return;
        }
        bool isUp = kind % 2 == 1;
        // Kinds 1 to 4 put the middle at -.18, -.06, .06 and .18 of the width.
        float middle = (kind - 2.5f) * wide * .12f;
        Span<Vector2> bow = stackalloc Vector2[steps + 1];
        foreach (var (size, paint, nearer) in (ReadOnlySpan<(float, Paint, float)>)[(.92f, late, .005f), (.76f, early, .01f), (.36f, late, .015f)])
        {
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
                // The largest bow of kind 4 would reach .695 of the width from the centre; the
                // clamp cuts it at the beam's edge, .5.
                bow[i] = new(Math.Clamp(middle + cos * size * wide * .56f, -wide / 2, wide / 2), isUp ? sin * size * high : high - sin * size * high);
            }
            b.Decal(paint, -nearer, bow);
        }
    }

    // A cloth, thrown over and strapped down: its lowest beams look out below the hem.
    static void Covered(MeshBuilder b, float length)
    {
        const float drop = .5f;
        b.Slab(Batten.Tint(.42f), 0, Foot, 0, length - .3f, High - .03f, Wide - .08f);
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn))
            {
                Side(b, Wood(2 + turn, 0, 0), Foot, length / 2 - .05f, length / 2 - .05f);
                b.Words(Paper.Towards(cover, .12f), "NORDVIK", 0, .56f, -Wide / 2 - .085f, .2f);
            }
            // 92 is pack 2 at angle 90. One row is enough: .78 of cloth height less the drop
            // leaves .28, and that row ends at .275.
            using (b.Place(0, 0, 0, turn + 90)) Ends(b, 92 + turn, Longest - length / 2, 1);
        }
        b.Shroud(cover, Palette.SteelDark.Tint(1.2f), length + .04f, Pack - .02f, Wide + .05f, drop);
    }
}
