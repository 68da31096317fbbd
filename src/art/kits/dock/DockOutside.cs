using System;

namespace Art;

/// What lies before the gates, towards +z. It is only ever seen from the hall, and from afar.
static class DockOutside
{
    const float Apron = 14;     // how far the asphalt reaches

    static readonly Paint
        asphalt = Palette.Floor with { Rgb = 0x585A5C, Gloss = .1f, Rough = .4f },
        water = new(0x184C64, .4f),
        hull = Palette.Blue.Tint(.5f),
        rust = Palette.Orange.Tint(.72f),
        white = Palette.Cream with { Rgb = 0xC0C0B8 };

    static readonly Paint[] boxes = [Palette.Teal, Palette.Orange, Palette.Cream, Palette.Blue, Palette.Olive, Palette.Yellow.Tint(.85f)];

    /// The harbour basin, with a freighter at the far pier.
    public static void Quay(MeshBuilder b)
    {
        Forecourt(b);
        b.Paint = water;
        b.Sheet(-300, Apron - 1, 300, 400, -1, 90);                                         // water
        b.Slab(Palette.Yellow, 0, -1, Apron, 80, 1.2f, .4f);                                // kerb
        for (int bollard = -3; bollard <= 3; bollard++)
        {
            b.Slab(Palette.SteelDark, bollard * 6 + 2, 0, Apron - 1, .4f, .55f, .4f);       // bollard
            b.Slab(Palette.SteelDark, bollard * 6 + 2, .55f, Apron - 1, .7f, .16f, .5f);    // its head
        }
        using (b.Place(-4, -1, 62, 8)) Freighter(b);
        b.Slab(Palette.Concrete, 0, -1, 105, 420, 2.5f, 30);                                // far pier
        foreach (float x in (float[])[-70, -22, 12, 64]) using (b.Place(x, 1.5f, 98)) Gantry(b, 22);
    }

    static void Freighter(MeshBuilder b)
    {
        b.Paint = hull;
        b.Block(0, 0, 0, 58, 5, 10, 0, 1.14f, 1.1f);                                            // hull
        b.Slab(Palette.Orange.Tint(.7f), 0, 0, 0, 59.5f, .8f, 10.4f);                           // waterline
        b.Words(white, "MERIDIAN", -4, 3.2f, -5.6f, 1.3f);
        b.Slab(white, 22, 5, 0, 9, 8, 9);                                                       // deckhouse
        b.Slab(white, 21, 13, 0, 8, 2.2f, 11);                                                  // bridge
        b.Slab(Palette.Yellow, 26, 13, 0, 2.4f, 4.5f, 3);                                       // funnel
        for (int deck = 0; deck < 3; deck++) b.Patch(hull, 22, 7 + deck * 2, -4.6f, 7, .6f);    // portholes
        b.Patch(hull, 21, 13.9f, -5.6f, 7.4f, .8f);                                             // the bridge's windows
        using (b.Place(-7, 5, -2)) Stacks(b, columns: 7, seed: 2);
    }

    /// Rows of containers under a gantry.
    public static void Yard(MeshBuilder b)
    {
        Forecourt(b);
        b.Paint = asphalt;
        b.Sheet(-300, Apron - 1, 300, 400, -.05f, 90);
        using (b.Place(-22, 0, 19)) Stacks(b, columns: 6, seed: 4);
        using (b.Place(24, 0, 23)) Stacks(b, columns: 6, seed: 7);
        using (b.Place(0, 0, 46)) Stacks(b, columns: 12, seed: 9);
        using (b.Place(0, 0, 34)) Gantry(b, 11);
    }

    static void Forecourt(MeshBuilder b)
    {
        b.Paint = asphalt;
        b.Sheet(-42, 0, 42, Apron, 0, Apron);                                                                   // asphalt
        using var _ = b.Place(0, .02f, 0, 0, 90);
        for (int line = -3; line <= 3; line++) b.Patch(Palette.Concrete, line * 4, 4, 0, .16f, Apron - 6);      // parking lines
    }

    static void Stacks(MeshBuilder b, int columns, int seed)
    {
        var chance = new Random(seed);
        for (int column = 0; column < columns; column++)
            for (int tier = chance.Next(1, 3); tier >= 0; tier--)
                using (b.Place((column - (columns - 1) / 2f) * 6.3f, tier * 2.6f, 0)) Box(b, boxes[chance.Next(boxes.Length)].Tint(.72f));
    }

    static void Box(MeshBuilder b, Paint paint)
    {
        b.Slab(paint, 0, 0, 0, 6.06f, 2.52f, 2.44f);                                                                // box
        for (int fold = -1; fold <= 1; fold++) b.Patch(paint.Tint(.8f), fold * 1.7f, .2f, -1.26f, .5f, 2.12f);      // folds
    }

    static void Gantry(MeshBuilder b, float height)
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(rust, side * 9, 0, 0, 1.1f, height, 1.1f);                           // leg
            b.Strut(new(side * 9, height * .6f, 0), new(side * 3, height, 0), .3f);     // brace
        }
        b.Slab(rust, 0, height, 0, 27, 1.6f, 1.4f);                                     // beam
        b.Slab(white, 4, height - 2, -1, 2.6f, 2, 2);                                   // cabin
    }
}
