using System;
using static Art.FoundryKit;

namespace Art;

/// High cover: two pots on a car, 2.4 m high and 1.2 m deep, full of steel that is waiting for its mould.
static class Crucibles
{
    public static void Build(MeshBuilder b)
    {
        const float foot = .3f;
        b.Slab(Soot, 0, .06f, 0, 2.4f, foot - .06f, 1.16f);                         // car
        b.Paint = Soot;
        if (b.Coarse) b.Slab(Soot, 0, foot, 0, .44f, 1.8f, .26f);
        else b.Bar(new(0, foot, 0), new(0, 2.1f, 0), .16f, sides: 12);              // the post that both are chained to: nobody sees through between them
        // Between round pots and the corners of their car stand the stanchions that keep them on it: whoever hides here is covered there, too.
        foreach (int side in LeftAndRight)
            foreach (int end in LeftAndRight)
            {
                b.Slab(Soot.Tint(1.2f), side * 1.13f, foot, end * .51f, .13f, 2.06f - foot, .13f);
                if (!b.Coarse) b.Slab(Lifting.Tint(.8f), side * 1.13f, 2.06f, end * .51f, .16f, .07f, .16f);
            }
        b.BothSides(_ => b.Stripes(0, .09f, -.588f, 2.2f, .17f));
        foreach (int side in LeftAndRight) using (b.Place(side * .6f, foot, 0)) Pot(b, side);
    }

    // Black at its foot, blue and straw-coloured where it has been hot for hours, and red at its lip.
    static void Pot(MeshBuilder b, int side)
    {
        const float high = 1.96f, lip = .598f, heap = .14f;
        int sides = b.Distant ? 25 : b.Coarse ? 18 : 24;
        Paint cold = DarkIron.Tint(.7f).Matt, blue = cold with { Rgb = 0x3C4860 }, straw = cold with { Rgb = 0x7C6044 };
        if (b.Coarse) b.Vessel(sides, [(0, .5f, cold), (1.4f, .565f, blue), (1.82f, .57f, Cooling)]);
        else b.Vessel(sides, [(0, .46f, cold.Tint(.6f)), (.16f, .52f, cold), (1.05f, .555f, cold.Tint(1.2f)), (1.4f, .565f, blue), (1.66f, .57f, straw), (1.82f, .57f, Cooling)]);
        // A thick rim, with the steel a little below it.
        b.Vessel(sides, b.Coarse ? [(1.77f, .56f, Charred), (1.8f, lip, Charred), (high, lip - .01f, RedHot), (high, .5f, RedHot)]
            : [(1.76f, .56f, Charred.Tint(.6f)), (1.79f, lip, Charred), (1.88f, lip, Cooling), (high - .03f, lip, RedHot),
                (high, lip - .03f, RedHot.Tint(1.2f)), (high, .52f, RedHot), (high - .05f, .5f, Cooling)]);
        b.Vessel(sides, [(high - .05f, .5f, RedHot), (high, .42f, Molten), (high + heap, .2f, WhiteHot), (high + heap, 0, Blinding)],
            tone: at => 1 + .3f * MathF.Sin(at.X * 23 + at.Z * 17));
        if (b.Distant) return;
        Paint hoop = DarkIron.Tint(1.5f);
        foreach (float y in (ReadOnlySpan<float>)[.3f, 1.16f])          // closed, and as thick as a thumb
            b.Vessel(sides, [(y, .5f, hoop.Tint(.5f)), (y + .012f, .592f, hoop.Tint(.8f)), (y + .118f, .596f, hoop.Tint(1.1f)), (y + .13f, .5f, hoop)]);
        b.BothSides(way =>
        {
            b.Words(Palette.Cream.Tint(.86f), side * way < 0 ? "5" : "6", 0, .78f, -.566f, .38f);
            if (b.Coarse) return;
            for (int run = 0; run < 3; run++)       // what was spilt as it was filled
            {
                float length = .3f + (run * 2 + side + 1) % 3 * .16f + side * .03f;
                using (b.Place(0, 0, 0, run * 47 - 50 + side * 9)) b.Drip(0, high - .03f, length, .04f + run % 2 * .012f, lip + .004f, 1.79f, .575f);
            }
        });
    }
}
