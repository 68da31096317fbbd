using System;
using System.Numerics;

namespace Art;

/// A hall under a pitched roof with skylights, around its origin. Walls are built facing -z and then turned into place.
static class DockHall
{
    public const float Width = 33, Bay = 5.5f, Length = BayCount * Bay, RailHeight = 8;
    public const int BayCount = 11;
    const float Half = Width / 2, Eaves = 10, Rise = 3, Dado = 2.6f, Sill = 5.6f, Lintel = 7.7f, GateWidth = 11, GateHeight = 6;

    static readonly Paint
        plaster = Palette.WallHigh with { Rgb = 0x9CA6A8 },          // in it the sun's patches show
        gable = Palette.WallHigh with { Rgb = 0x4C5660 },        // darker, so that men stand out from the far end
        southern = Palette.WallLow with { Rgb = 0x48908A, Grain = Grain.Brick, Rough = .4f },
        northern = Palette.WallLow with { Rgb = 0x5A7E9C },
        frame = Palette.Steel with { Rgb = 0x56707E },
        sheeting = Palette.WallHigh with { Rgb = 0x3C4A52, Rough = .1f },
        chord = Palette.Steel with { Rgb = 0x80563C, Gloss = .05f },           // red lead: the great beams stand out from the roof that they carry
        brace = Palette.Steel with { Rgb = 0x3E4C55, Gloss = .05f },            // before the skylights the rest is to keep quiet
        clerestory = Palette.WallHigh with { Rgb = 0x4E6470 },
        dusty = new(0xA4B8BC, .3f, Glow: .12f),
        sky = new(0x58B0C8), evening = new(0xF4D8A0), sea = new(0x245C88), hull = new(0xC85830), cream = new(0xF4ECD8), gold = new(0xE8A830), ink = new(0x203C54),
        litWindow = new(0xFFD890, 0, Glow: .35f);

    static readonly Paint[] signs = [Palette.Teal, Palette.Yellow with { Rgb = 0xD09428 }, Palette.Blue with { Rgb = 0x2C5CA0 }, Palette.Olive with { Rgb = 0x5C7C3C }];

    public static void Bays(MeshBuilder b)
    {
        for (int bay = 0; bay < BayCount; bay++)
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, (bay + .5f) * Bay - Length / 2, side * 90))
                {
                    using (b.Place(0, 0, Half))
                    {
                        Wall(b, bay < BayCount / 2 ? southern : northern);
                        Panes(b, bay * 2 + (side > 0 ? 1 : 0));
                        Fittings(b, bay, bay + (side > 0 ? 1 : 0));
                    }
                    Slope(b, high: bay % 2 == (side > 0 ? 1 : 0));
                    if (bay % 2 == 1) using (b.Place(-Bay / 2, 7, 8.6f)) Lamp(b);
                    int behind = side < 0 ? bay : bay + 1;          // bays from the southern gable up to its truss
                    if (behind % BayCount != 0) using (b.Place(-Bay / 2, Eaves, 0)) HalfTruss(b, isBeforeGable: behind is 1 or BayCount - 1);
                }
    }

    static void Wall(MeshBuilder b, Paint dado)
    {
        b.Slab(dado, 0, 0, .15f, Bay, Dado, .3f);                                                               // dado
        b.Slab(plaster, 0, Dado, .15f, Bay, Sill - Dado, .3f);                                                  // below the windows
        b.Slab(clerestory, 0, Lintel, .15f, Bay, Eaves + .3f - Lintel, .3f);                                     // above them
        b.Patch(Palette.Yellow, 0, Dado - .07f, -.012f, Bay, .14f);                                             // stripe
        for (int bar = 1; bar < 4; bar++) b.Patch(frame, (bar - 2) * Bay / 4, Sill, .1f, .1f, Lintel - Sill);   // mullions
        b.Patch(frame, 0, (Sill + Lintel) / 2, .11f, Bay, .08f);                                                // transom
        b.Slab(frame, -Bay / 2, 0, -.1f, .5f, Eaves, .4f);                                                      // post
        b.Slab(frame, 0, RailHeight - .1f, -.4f, Bay, .5f, .5f);                                                // crane rail
    }

    // Most are clean. One is blind with dust, one was mended with board, and here and there a vent stands open.
    static void Panes(MeshBuilder b, int number)
    {
        const float wide = Bay / 4, high = (Lintel - Sill) / 2;
        Pane(number * 3 % 4, number % 2, dusty);
        if (number % 3 == 0) Pane((number * 3 + 2) % 4, (number + 1) % 2, DockCargo.Batten.Tint(.8f));
        if (number % 4 != 1) return;
        using var hinge = b.Place((number % 4 - 1.5f) * wide, Sill + high * 2 - .05f, .05f, 0, -28);
        b.Slab(frame, 0, -high + .04f, 0, wide - .12f, .06f, .05f);
        foreach (int side in LeftAndRight) b.Slab(frame, side * (wide / 2 - .09f), -high + .04f, 0, .06f, high - .04f, .05f);

        void Pane(int column, int row, Paint paint) => b.Patch(paint, (column - 1.5f) * wide, Sill + row * high, .13f, wide - .06f, high - .04f);
    }

    // What a wall shows: the bay's number, a pipe along it, and by turns what those who work here need.
    static void Fittings(MeshBuilder b, int bay, int kind)
    {
        bool near = b.Shows(.03f);
        b.Paint = Palette.SteelBright;
        b.Bar(new(-Bay / 2, 5, -.22f), new(Bay / 2, 5, -.22f), .12f, sides: 6);                                 // pipe
        // Each bay has its colour, by which one finds one's way.
        b.Patch(signs[bay % signs.Length], 1.3f, Dado + .07f, -.008f, 1.9f, 2.2f);
        b.Words(cream, $"{bay + 1}", 1.3f, 3.75f, -.018f, 1.3f);
        switch (kind % 5)
        {
            case 0:
                b.HoseReel(Palette.Yellow, -.8f, 1.6f, -.012f);
                if (near) b.Extinguisher(.2f, .5f, -.012f);
                break;
            case 1:
                b.Patch(cream, .3f, 1.16f, -.024f, 1.98f, 1.18f);                                               // notice board: baize in a white frame
                b.Patch(Palette.Teal.Tint(.62f), .3f, 1.2f, -.032f, 1.9f, 1.1f);
                for (int sheet = 0; sheet < 5 && near; sheet++)
                    b.Patch(sheet == 3 ? Palette.Yellow : DockCargo.Paper, sheet * .36f - .42f, 1.42f + sheet * 2 % 3 * .12f, -.042f, .26f,
                        .36f + sheet % 2 * .12f);
                break;
            case 2:
                foreach (int side in LeftAndRight) b.Patch(Palette.SteelBright, side * .2f, 2, -.03f, .1f, 3);  // conduits
                b.Slab(frame, 0, 1, -.1f, .9f, 1.1f, .2f);                                                      // cabinet
                b.Patch(Palette.Yellow, 0, 1.4f, -.21f, .3f, .26f);
                break;
            case 3:
                b.Patch(DockCargo.Batten, 0, 2, -.03f, 2.6f, .12f);                                             // hooks' board
                for (int hook = 0; hook < 4; hook++) Coat(b, hook * .66f - 1, hook);
                break;
            default:
                Mural(b, near);
                break;
        }
    }

    // The harbour at evening, painted on the bricks: a ship under the crane, and gulls.
    static void Mural(MeshBuilder b, bool near)
    {
        const float half = 2.1f, low = .42f, water = .98f, high = 2.42f;
        b.Patch(cream, 0, low - .07f, -.012f, 2 * half + .14f, high - low + .14f);
        b.Blend(-Vector3.UnitZ, (new(-half, water, -.026f), evening), (new(half, water, -.026f), evening), (new(half, high, -.026f), sky), (new(-half, high, -.026f), sky));
        b.Spot(cream, -1.3f, 1.78f, -.04f, .34f, 18);                                                           // sun
        b.Decal(sky.Tint(.72f), -.054f, [new(-half, water), new(half, water), new(half, 1.3f), new(1.5f, 1.16f), new(.7f, 1.36f),
            new(-.4f, 1.1f), new(-1.4f, 1.24f), new(-half, 1.14f)]);
        b.Patch(sea, 0, low, -.068f, 2 * half, water - low);
        b.Decal(hull, -.082f, [new(-1.5f, .74f), new(.5f, .74f), new(.86f, 1.3f), new(-.9f, 1.22f), new(-1.66f, 1.28f)]);
        b.Decal(ink, -.096f, [new(-1.5f, .74f), new(.5f, .74f), new(.58f, .86f), new(-1.53f, .86f)]);            // below her waterline
        b.Patch(cream, -1.24f, 1.22f, -.096f, .56f, .5f);                                                        // bridge
        b.Patch(hull, -1.3f, 1.72f, -.096f, .22f, .26f);                                                        // funnel
        for (int box = 0; box < 5; box++)
            b.Patch(box switch { 0 or 4 => gold, 1 => ink, 2 => cream, _ => sky.Tint(.7f) }, box % 3 * .42f - .66f, 1.24f + box / 3 * .2f, -.11f, .39f, .18f);
        b.Patch(gold, 1.36f, .98f, -.096f, .13f, 1.2f);                                                          // crane: its legs, its jib and what it lifts
        b.Patch(gold, 1.74f, .98f, -.096f, .13f, 1.2f);
        b.Decal(gold, -.11f, [new(-.2f, 2.04f), new(1.96f, 2.04f), new(1.96f, 2.2f), new(1.5f, 2.3f), new(-.2f, 2.14f)]);
        b.Patch(ink, .26f, 1.84f, -.11f, .03f, .2f);
        b.Patch(hull, .26f, 1.66f, -.11f, .42f, .19f);
        if (!near) return;
        b.Patch(ink, -1.24f, 1.5f, -.11f, .46f, .1f);                                                            // its windows
        foreach (var (x, y, wide) in (ReadOnlySpan<(float, float, float)>)[(-1.5f, .56f, .7f), (-.3f, .62f, .9f), (1.1f, .54f, .8f), (1.5f, .76f, .6f), (.5f, .5f, .4f)])
            b.Decal(cream, -.082f, [new(x - wide / 2, y), new(x, y - .02f), new(x + wide / 2, y), new(x, y + .04f)]);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.62f, 2.1f), (-.3f, 1.84f), (.9f, 1.7f)])         // gulls
            foreach (int side in LeftAndRight)
                b.Decal(cream, -.082f, side > 0 ? [new(x, y), new(x + .2f, y + .06f), new(x + .1f, y + .1f)] : [new(x, y), new(x - .1f, y + .1f), new(x - .2f, y + .06f)]);
    }

    // Oilskins and vests, with a helmet over every second one.
    static void Coat(MeshBuilder b, float x, int number)
    {
        Paint cloth = number % 2 == 0 ? Palette.Yellow.Tint(.92f) : Palette.Tarp.Tint(1.25f);
        float length = .75f + number % 3 * .14f;
        b.Decal(cloth, -.045f, [new(x, 2.02f), new(x + .24f, 1.86f), new(x + .27f, 2 - length), new(x - .27f, 2 - length), new(x - .24f, 1.86f)]);
        b.Patch(Palette.Cream, x, 2.02f - length * .62f, -.06f, .5f, .07f);                                     // what shines at night
        if (number % 2 == 0)
            b.Decal(Palette.Cream, -.06f, [new(x - .18f, 2.06f), new(x + .18f, 2.06f), new(x + .12f, 2.2f), new(x, 2.25f), new(x - .12f, 2.2f)]);
    }

    // From the ridge down to the wall at +z. Skylights lie high and low by turns, so that every lane gets its share of sun.
    static void Slope(MeshBuilder b, bool high)
    {
        const float span = 4.4f, width = 4.2f, edge = (Bay - width) / 2, foot = Half + .8f;
        float from = high ? 2.2f : 10.6f, to = from + span, middle = from + span / 2;
        using var _ = b.Place(0, Eaves + Rise, 0, 0, MathF.Atan2(Rise, Half) * 180 / MathF.PI);
        b.Slab(sheeting, 0, 0, from / 2 - .05f, Bay, .15f, from + .1f);                                                // above the skylight
        b.Slab(sheeting, 0, 0, (to + foot) / 2, Bay, .15f, foot - to);                                                  // below it
        foreach (int side in LeftAndRight) b.Slab(sheeting, side * (Bay - edge) / 2, 0, middle, edge, .15f, span);      // beside it
        b.Slab(frame, 0, 0, middle, .1f, .08f, span);                                                                   // bar along
        b.Slab(frame, 0, .01f, middle, width, .08f, .1f);                                                               // bar across
    }

    // Those before the gables are open below: their ties would cross out the names there.
    static void HalfTruss(MeshBuilder b, bool isBeforeGable)
    {
        const int panels = 2;
        const float step = Half / (panels + .5f);
        b.Paint = chord;
        b.Strut(new(0, Rise - .15f, 0), new(0, -.1f, Half), .16f);                      // upper chord
        if (isBeforeGable) return;
        b.Slab(chord, 0, -.2f, Half / 2, .2f, .24f, Half);                              // lower chord
        b.Paint = brace;
        for (int panel = 0; panel < panels; panel++)
        {
            float z = panel * step;
            b.Strut(new(0, Top(z), z), new(0, 0, z + step / 2), .08f);                  // brace down
            b.Strut(new(0, 0, z + step / 2), new(0, Top(z + step), z + step), .08f);    // brace up
        }

        static float Top(float z) => Rise * (1 - z / Half) - .15f;
    }

    static void Lamp(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Strut(new(0, 0, 0), new(0, 2.9f, 0), .025f);                                                  // cord
        b.Paint = Palette.Teal;
        b.Loft([new(.1f, .1f, .1f), new(-.3f, .5f, .5f)], 10, closeStart: false, closeEnd: false);      // shade
        b.Paint = Palette.Lamp;
        b.Loft([new(-.3f, .48f, .48f), new(-.44f, 0, 0)], 10, closeStart: false);                       // bulb
    }

    /// An end of the hall with its open gate. The hall lies towards -z.
    public static void Gable(MeshBuilder b, Paint colour, string name)
    {
        const float flank = (Width - GateWidth) / 2, band = 2.1f, foot = Eaves - .35f;       // the name stands above all stacks
        Paint wall = gable.Towards(plaster, .3f), lowest = Palette.WallLow with { Rgb = colour.Towards(plaster, .74f).Rgb };
        foreach (int side in LeftAndRight)
        {
            float x = side * (GateWidth + flank) / 2;
            b.Slab(lowest, x, 0, .15f, flank, Dado, .3f);                                                                          // dado
            b.Slab(wall, x, Dado, .15f, flank, GateHeight - Dado, .3f);                                                            // wall
            b.Patch(Palette.Yellow, x, Dado - .07f, -.012f, flank, .14f);                                                          // stripe
            b.Slab(Palette.Yellow, side * GateWidth / 2, 0, .05f, .5f, GateHeight, .6f);                                            // jamb
            using (b.Place(side * GateWidth / 2 - .25f, .3f, -.262f)) Markings.Hazard(b, .5f, .5f, .25f);
        }
        for (int third = -1; third <= 1; third++)
        {
            b.Slab(wall, third * Width / 3, GateHeight, .15f, Width / 3, foot - GateHeight, .3f);
            b.Slab(gable, third * Width / 3, foot, .15f, Width / 3, Eaves + Rise + .2f - foot, .3f);                        // gable
            b.Stained(wall, wall.Tint(.72f), wall.Tint(.6f), third * Width / 3, GateHeight + .2f, -.006f, Width / 3, foot - GateHeight - .2f, b.Coarse ? 0 : 6, third + 4);
        }
        for (int panel = -5; panel <= 5; panel++)                                                                          // joints of its panels
            if (panel != 0) b.Patch(wall.Tint(.5f), panel * Width / 12, MathF.Abs(panel) > 2 ? Dado + .07f : GateHeight + .1f, -.014f, .06f,
                foot - (MathF.Abs(panel) > 2 ? Dado + .07f : GateHeight + .1f));
        b.Slab(frame, 0, foot - .1f, -.06f, Width, .22f, .3f);                                                              // a girder, and pipes below it
        b.Paint = Palette.Orange.Towards(wall, .3f);
        b.Bar(new(-Half, foot - .5f, -.2f), new(Half, foot - .5f, -.2f), .09f, sides: 4);
        foreach (int side in LeftAndRight) b.Bar(new(side * Half * .8f, foot - .5f, -.2f), new(side * Half * .8f, 0, -.2f), .09f, sides: 4);
        // The name stands on a board that hangs before the wall.
        float board = name.Length * 1.06f + 1.3f, front = -.42f;
        b.Slab(Palette.Cream.Tint(.9f), 0, foot + .16f, front + .06f, board, band - .2f, .12f);
        b.Slab(colour.Tint(.8f), 0, foot + .26f, front - .01f, board - .2f, band - .4f, .06f);
        foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, side * board * .36f, foot + .1f, front / 2 + .06f, .16f, band, -front - .1f);
        b.Slab(Palette.SteelBright, 0, GateHeight - .6f, -.15f, GateWidth + .7f, .7f, .6f);                               // the gate's roll
        b.Words(Palette.Cream with { Rgb = 0xF8F4E8, Grain = Grain.None, Glow = .08f }, name, 0, foot + .06f + band / 2, front - .06f, 1.2f);
        using (b.Place(0, GateHeight + 1.8f, 0)) b.Clock(frame, litWindow with { Rgb = 0xFFF4DC }, Palette.Black, 1.2f, 10, 9);
    }

    static void OfficeWindow(MeshBuilder b, float x, float y)
    {
        const float wide = 1.5f, high = 1, z = -.415f;
        b.Patch(frame, x, y - .07f, z, wide + .14f, high + .14f);
        Vector3 foot = new(x - wide / 2, y, z - .015f), top = foot with { Y = y + high }, across = new(wide, 0, 0);
        Paint shade = litWindow.Tint(.6f);
        b.Blend(-Vector3.UnitZ, (foot, litWindow), (foot + across, litWindow), (top + across, shade), (top, shade));
        if (b.Coarse) return;
        b.Patch(frame, x, y, z - .03f, .07f, high);                                                     // mullion
        b.Slab(frame, x, y - .1f, z - .05f, wide + .2f, .06f, .12f);                                    // sill
        for (int slat = 0; slat < 3; slat++) b.Patch(plaster.Tint(.8f), x - wide / 4, y + high - .1f - slat * .1f, z - .025f, wide / 2 - .08f, .07f);   // blind
    }

    /// The foreman's cabin on a gallery, 9 x 2.4 m, with its back to +z.
    public static void Office(MeshBuilder b, Paint colour)
    {
        const float deck = 3.1f;
        b.Slab(frame, 0, deck - .25f, 0, 9, .25f, 2.4f);                                                                            // deck
        for (int leg = -1; leg <= 1; leg++) b.Slab(frame, leg * 4.3f, 0, .2f, .18f, deck - .25f, .18f);                             // legs
        b.Slab(Palette.Cream, 0, deck, .4f, 7, 2.4f, 1.6f);                                                                         // cabin
        b.Slab(colour, 0, deck + 2.4f, .25f, 7.4f, .2f, 1.9f);                                                                      // roof
        b.Patch(colour, -2.7f, deck, -.415f, .9f, 2);                                                                               // door
        for (int window = 0; window < 3; window++) OfficeWindow(b, window * 1.7f - .9f, deck + 1);
        b.Paint = Palette.Yellow;
        foreach (float y in (float[])[.55f, 1.05f]) b.Strut(new(-4.45f, deck + y, -1.15f), new(4.45f, deck + y, -1.15f), .035f);    // rails
        // posts
        for (int post = -2; post <= 2; post++) b.Strut(new(post * 2.22f, deck, -1.15f), new(post * 2.22f, deck + 1.05f, -1.15f), .035f);
        foreach (float x in (float[])[3.7f, 4.2f]) b.Strut(new(x, 0, .8f), new(x, deck, .8f), .035f);                              // ladder
        for (float y = .4f; y < deck - .3f; y += .4f) b.Strut(new(3.7f, y, .8f), new(4.2f, y, .8f), .02f);                          // rungs
    }
}
