using System;

namespace Art;

/// What lies before the gates, towards +z. It is only ever seen from the hall, and from afar.
static class DockOutside
{
    const float Apron = 14;     // how far the asphalt reaches

    // Each gives a little light itself: else the haze of the hall would leave it grey.
    static readonly Paint
        asphalt = Palette.Floor with { Rgb = 0x585A5C, Gloss = .1f, Rough = .4f },
        water = new(0x184C64, .4f),
        hull = new(0x243E5C, .2f, Glow: .04f),
        lead = new(0xB04828, .1f, Glow: .08f),
        crane = new(0xE09C20, .2f, Glow: .1f),
        white = new(0xE4DECC, .1f, Glow: .12f),
        glass = new(0x20405C, .5f, Glow: .04f);

    static readonly Paint[] boxes = [Lit(0x3C7C78), Lit(0xC06838), Lit(0xD4C8AC), Lit(0x40688C), Lit(0x6C7450), Lit(0xD49C38)];

    static Paint Lit(uint rgb) => new(rgb, .1f, Glow: .05f);

    /// The harbour basin. A freighter lies so close to the quay that she fills the gate.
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
        using (b.Place(0, -1, 31)) Freighter(b);
        foreach (float x in (ReadOnlySpan<float>)[-44, 40]) using (b.Place(x, 0, 48)) Gantry(b, 22);
    }

    // Her side towards the hall: what one sees through the gate is her name, her bridge and some of her cargo.
    static void Freighter(MeshBuilder b)
    {
        const float deck = 6.2f, side = -5.62f, house = 10.5f;
        b.Paint = hull;
        b.Block(0, 0, 0, 70, deck, 10.6f, 0, 1.1f, 1.06f);
        b.Slab(lead, 0, 0, 0, 71, 1.5f, 10.9f);                                                         // below her waterline
        b.Slab(white, 0, deck - .6f, 0, 76, .22f, 11.3f);                                               // stripe
        b.Words(white, "MERIDIAN", -3.4f, 3.7f, side - .1f, 2.1f);
        for (int rung = 0; rung < 9; rung++) b.Patch(crane, house - 4.6f, 1.7f + rung * .44f, side - .06f, .7f, .12f);       // pilot's ladder
        for (int storey = 0; storey < 3; storey++)
        {
            float wide = 9.6f - storey * 1.1f, y = deck + storey * 2.5f, face = storey * .5f - 4.6f;
            b.Slab(white.Tint(1 - storey * .03f), house, y, 0, wide, 2.5f, -face * 2);
            b.Slab(hull, house, y + 2.34f, 0, wide + .9f, .2f, 1 - face * 2);                           // the next deck
            int panes = storey == 2 ? 1 : 5;
            float glazed = wide - 1, frame = panes > 1 ? .7f : 0;
            for (int pane = 0; pane < panes; pane++)
                b.Patch(glass, house + ((pane + .5f) / panes - .5f) * glazed, y + .95f, face - .05f, glazed / panes - frame, .85f);
        }
        b.Slab(crane, house + 6.6f, deck, 1, 2.6f, 8.4f, 3);                                            // funnel
        b.Slab(hull, house + 6.6f, deck + 6.4f, 1, 2.7f, 1.1f, 3.1f);
        b.Slab(boxes[1], house - 2, deck + 2.7f, -5.4f, 3.4f, .9f, 1.2f);                               // boat
        using (b.Place(-9.6f, deck, -3.6f)) Stacks(b, columns: 4, seed: 2);
    }

    /// Rows of containers under a gantry, which has lifted one over the way out.
    public static void Yard(MeshBuilder b)
    {
        Forecourt(b);
        b.Paint = asphalt;
        b.Sheet(-300, Apron - 1, 300, 400, -.05f, 90);
        using (b.Place(-19, 0, 19)) Stacks(b, columns: 4, seed: 4);
        using (b.Place(21, 0, 21)) Stacks(b, columns: 4, seed: 7);
        using (b.Place(0, 0, 38)) Stacks(b, columns: 8, seed: 9);
        using (b.Place(0, 0, 25)) Gantry(b, 9.4f);
        using (b.Place(1.2f, 4.7f, 24.6f)) Box(b, boxes[5]);
        b.Paint = Palette.SteelDark;
        foreach (int side in LeftAndRight) b.Strut(new(1.2f + side * 2.8f, 7.2f, 24.6f), new(1.2f + side * 1.2f, 9.6f, 24.9f), .07f);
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
                using (b.Place((column - (columns - 1) / 2f) * 6.3f, tier * 2.6f, 0)) Box(b, boxes[chance.Next(boxes.Length)]);
    }

    static void Box(MeshBuilder b, Paint paint)
    {
        b.Slab(paint, 0, 0, 0, 6.06f, 2.52f, 2.44f);                                                                // box
        for (int fold = 0; fold < 8; fold++) b.Patch(paint.Tint(.76f), (fold - 3.5f) * .72f, .2f, -1.26f, .24f, 2.12f);      // folds
    }

    static void Gantry(MeshBuilder b, float height)
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(crane, side * 9, 0, 0, 1.1f, height, 1.1f);                          // leg
            b.Strut(new(side * 9, height * .6f, 0), new(side * 3, height, 0), .3f);     // brace
        }
        b.Slab(crane, 0, height, 0, 27, 1.4f, 1.4f);                                    // beam
        b.Slab(white, 5, height - 2, -1, 2.6f, 2, 2);                                   // cabin
    }
}
