using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Cover from the mechanics' stock: low pieces fill 2 x 1.2 x 0.8 m, high ones 2.4 x 2.4 x 1.2 m.
static class RepairStock
{
    static readonly Paint
        steel = Zinc with { Rgb = 0x68747E, Gloss = .4f },
        grip = Palette.Orange with { Rgb = 0x2C7088, Gloss = .5f },
        bench = Palette.Wood with { Rgb = 0x9C6C3C },
        oil = Palette.Orange with { Rgb = 0xB04C2C, Gloss = .5f },
        plus = Palette.Orange with { Rgb = 0xB83428 };

    public static void Tyres(MeshBuilder b)
    {
        for (int stack = -1; stack <= 1; stack++)
            for (int tyre = 0; tyre < 4; tyre++)
            {
                float aside = (tyre * 3 + stack + 1) % 3 * .012f - .012f, ahead = (tyre * 5 + stack * 2 + 2) % 4 * .035f - .05f;        // nobody stacks them straight
                using (b.Place(stack * .665f + aside, tyre * .3f, ahead, tyre * 31 + stack * 13))
                {
                    var rubber = tyre == 2 ? Butter : (Tread with { Gloss = .1f }).Tint(.95f + tyre % 2 * .15f);
                    b.Paint = b.Coarse ? rubber : rubber.Tint(.72f);
                    float side = tyre < 3 ? .17f : .25f;        // it shows beside the one that lies on it
                    if (b.Coarse) b.Loft([new(0, .27f, .27f), new(.15f, .33f, .33f), new(.3f, .27f, .27f)], 10, 0, closeStart: false, closeEnd: tyre == 3);
                    else b.Loft([new(0, .25f, .25f), new(.05f, .3f, .3f), new(.25f, .3f, .3f), new(.3f, .25f, .25f), new(.3f, side, side)],
                        16, 0, false, false);
                    if (tyre == 3) Mouth(b, rubber);
                    const int lugs = 12;
                    for (int lug = 0; lug < lugs && !b.Coarse; lug++)
                        if (!Touches(lug * 360f / lugs + tyre * 38 + stack * 13, tyre, stack)) using (b.Place(0, 0, 0, lug * 360f / lugs + tyre * 7)) Lug(b, rubber);
                }
            }
    }

    // What is seen from above: the side wall with its raised edge, the bead, and the hole down through the stack.
    static void Mouth(MeshBuilder b, Paint rubber)
    {
        Paint inside = Tread.Tint(.45f) with { Gloss = 0 }, dark = new(0x050506);
        using var _ = b.Place(0, .3f, 0, 0, 90);
        if (b.Coarse) b.Spot(dark, 0, 0, -.01f, .18f, 14);
        else
            b.Turned(0, 0, 0, 16, (.252f, 0, rubber.Tint(1.5f)), (.242f, -.014f, rubber.Tint(1.25f)), (.226f, -.014f, rubber.Tint(.55f)),
                (.218f, .002f, rubber.Tint(.8f)), (.19f, -.004f, rubber.Tint(1.4f)), (.173f, .014f, inside), (.173f, .26f, rubber.Tint(.7f)),
                (.157f, .3f, dark), (.157f, .6f, dark), (0, .6f, dark));
    }

    // Whether a lug at that turn presses against the next stack, where only the uppermost ones are seen.
    static bool Touches(float turn, int tyre, int stack)
    {
        float across = -MathF.Sin(turn * MathF.PI / 180);
        return tyre < 3 && (across > .93f && stack < 1 || across < -.93f && stack > -1);
    }

    // A block of tread towards -z. It rises from one shoulder and runs out on the other.
    static void Lug(MeshBuilder b, Paint rubber)
    {
        const float half = .058f, slant = .16f;
        for (int i = 1; i < 4; i++)
        {
            b.Paint = rubber.Tint(i == 2 ? 1 : i == 3 ? 1.2f : .8f);
            b.Flat(-Vector3.UnitZ, At(i - 1, -1), At(i - 1, 1), At(i, 1), At(i, -1));
        }
        b.Paint = rubber.Tint(.8f);
        foreach (int side in LeftAndRight) b.Flat(Vector3.UnitX * side, At(0, side), At(1, side), At(2, side), At(3, side));

        Vector3 At(int corner, int side)
        {
            float up = corner switch { 0 => -.12f, 1 => -.065f, 2 => .065f, _ => .12f };
            return new(side * half + up * slant, .15f + up, corner is 0 or 3 ? -.275f : -.336f);
        }
    }

    /// A lorry's engine in its cradle: the fan at +x, the gearbox at -x, an exhaust pipe to each cylinder.
    public static void Motor(MeshBuilder b, Paint paint)
    {
        Paint iron = Zinc.Tint(.62f), exhaust = Zinc with { Rgb = 0x68747C, Gloss = .6f };
        foreach (int end in LeftAndRight) b.Slab(Palette.Yellow, end * .62f, 0, 0, .14f, .2f, .8f);                 // cradle
        foreach (int side in LeftAndRight) b.Slab(Palette.Yellow, 0, 0, side * .34f, 1.9f, .1f, .1f);
        b.Chunk(iron, 0, .1f, 0, 1.3f, .26f, .46f, 1, 1.1f);                                                        // sump
        b.Slab(paint, 0, .35f, 0, 1.36f, .42f, .58f);                                                               // block
        b.Chunk(iron.Tint(1.3f), 0, .77f, 0, 1.32f, .14f, .5f);                                                     // cylinder head
        b.Chunk(paint.Tint(1.12f), 0, .9f, 0, 1.24f, .16f, .34f, .97f, .7f);                                        // its cover
        using (b.Place(-.68f, .58f, 0, 0, 0, 90))
        {
            int sides = b.Coarse ? 10 : 24;
            b.Disc(iron, 0, .1f, .37f, sides);                                                                      // flywheel housing
            b.Shell(Zinc.Tint(.85f), .1f, .3f, .3f, .17f, sides);                                                   // gearbox
            b.Disc(iron, .28f, .04f, .2f, sides);
            b.Disc(Hollow, .32f, .012f, .12f, sides);                                                               // where the shaft comes out
            if (!b.Coarse) b.Disc(Zinc.Tint(1.2f), .33f, .05f, .055f, 12);
        }
        using (b.Place(.7f, .62f, 0, 0, 0, -90)) b.Disc(Hollow, 0, .1f, .15f, 10);                                  // pulley
        using (b.Place(.92f, .62f, 0, -90)) Fan(b, iron);
        using (b.Place(.2f, 1.05f, 0)) AirFilter(b);
        for (int bolt = 0; bolt < 4 && !b.Coarse; bolt++)
            using (b.Place(bolt * .16f - .5f, 1.055f, 0)) b.Disc(Zinc.Tint(1.3f), 0, .025f, .028f, 6);
        b.BothSides(way =>
        {
            for (int cylinder = 0; cylinder < 4; cylinder++)
            {
                float x = (cylinder - 1.5f) * .32f;
                b.Patch(paint.Tint(.72f), x + .16f, .37f, -.296f, .05f, .36f);                                      // rib
                if (b.Coarse)
                {
                    b.Paint = exhaust;
                    b.Strut(new(x - .05f, .7f, -.36f), new(x - .12f, .46f, -.35f), .048f);
                    continue;
                }
                b.Slab(iron.Tint(1.5f), x, .765f, -.262f, .17f, .15f, .03f);                                         // its flange
                b.Paint = exhaust;
                // out of the head and down
                b.Hose([new(x, .84f, -.22f), new(x - .02f, .82f, -.33f), new(x - .06f, .7f, -.37f), new(x - .12f, .44f, -.35f)], .046f, 6, 2);
            }
            b.Paint = iron.Tint(1.5f);
            b.Bar(new(-.72f, .44f, -.35f), new(.42f, .44f, -.35f), .065f, sides: 8, closed: !b.Coarse);             // manifold
            b.Spot(Butter, .56f, .56f, -.297f, .09f, 10);                                                           // oil filter
            b.Spot(Hollow, .56f, .56f, -.302f, .035f, 6);
        });
    }

    // A pan on the neck of the intake, pleated paper in it, and a lid that a wing nut holds.
    static void AirFilter(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 24;
        b.Disc(Zinc, 0, .05f, .09f, b.Coarse ? 6 : 14);
        b.Paint = Tread;
        b.Loft([new(.04f, .15f, .15f), new(.13f, .15f, .15f)], sides, 0, closeEnd: false);
        b.Paint = Butter;
        b.Loft([new(.11f, .18f, .18f), new(.14f, .18f, .18f), new(.155f, .165f, .165f), new(.16f, .13f, .13f)], sides, 0);
        if (b.Coarse) return;
        b.Disc(Zinc.Tint(.8f), .16f, .012f, .05f, 12);
        b.Slab(Zinc.Tint(1.3f), 0, .17f, 0, .09f, .025f, .02f);
    }

    // It faces -z.
    static void Fan(MeshBuilder b, Paint iron)
    {
        const int blades = 6;
        // shroud
        if (b.Coarse) b.Turned(0, 0, 0, 10, (.37f, .16f, iron), (.37f, 0, Hollow), (0, .04f, Hollow));
        else b.Turned(0, 0, 0, 16, (.37f, .16f, iron), (.37f, 0, iron), (.34f, 0, Hollow), (.34f, .14f, Hollow), (0, .14f, Hollow));
        using (b.Place(0, 0, .16f, 180)) b.Spot(Hollow, 0, 0, 0, .365f, b.Coarse ? 10 : 16);                        // its back
        for (int blade = 0; blade < blades && b.Shows(.03f); blade++)
            using (b.Place(0, 0, b.Coarse ? -.01f : .05f, 0, 0, blade * 360f / blades))
                b.Decal(Zinc.Tint(1.2f), 0, [new(-.03f, .06f), new(.05f, .06f), new(.13f, .32f), new(-.06f, .32f)]);
        b.Spot(Butter, 0, 0, b.Coarse ? -.02f : .03f, .09f, 8);                                                                        // hub
    }

    /// Drawers on one half of it, a cupboard on the other, and on its worktop what is in use.
    public static void ToolChest(MeshBuilder b, Paint paint)
    {
        const float front = -.38f, drawerHigh = .215f;
        Paint frame = paint.Tint(.6f), sheet = paint.Tint(1.08f) with { Rough = .5f }, dirt = sheet.Towards(Hollow, .5f);
        b.Slab(Hollow, 0, 0, 0, 1.8f, .12f, .66f);                                                              // plinth
        b.Chunk(frame, 0, .12f, 0, 1.96f, 1, .76f);                                                             // chest
        b.Chunk(bench, 0, 1.12f, 0, 2, .08f, .8f);                                                              // worktop
        b.BothSides(way =>
        {
            float x = way * .46f;
            for (int i = 0; i < 4; i++)
            {
                bool open = i == 2 && !b.Coarse;
                float y = .17f + i * (drawerHigh + .018f), face = open ? -.45f : front - .03f;
                if (open) Drawer(b, sheet, x, y, drawerHigh, face);
                else b.Lath(i == 3 ? sheet.Tint(1.12f) : sheet, x, y, front, .86f, drawerHigh, .03f);
                Handle(b, x, y + drawerHigh - .085f, face, .46f);
                if (b.Coarse) continue;
                b.Patch(Ivory, x - .33f, y + .05f, face - .006f, .13f, .07f);                                   // what is in it
                b.Patch(Hollow, x - .33f, y + .075f, face - .012f, .09f, .018f);
                b.Spot(Zinc.Tint(1.3f), x + .36f, y + .1f, face - .006f, .02f, 6);                              // lock
            }
            x = way * -.46f;
            if (b.Coarse) b.Patch(sheet, x, .17f, front - .03f, .86f, .91f);
            else
            {
                b.Lath(dirt, x, .17f, front, .86f, .91f, .024f);
                b.Stained(sheet, sheet.Tint(.9f), dirt, x, .17f, front - .03f, .86f, .91f, 3, way + 5);         // oil has run down its door
                Stickers(b, x, front - .036f);
            }
            using (b.Place(x + way * .33f, .62f, front - .03f, 0, 0, 90)) Handle(b, 0, 0, 0, .3f);
            if (!b.Coarse && way > 0) Rag(b, .72f, Sky.Tint(1.05f));
        });
        foreach (int end in LeftAndRight)
            using (b.Place(end * .98f, 0, 0, end * -90)) Pegs(b, sheet);
        if (b.Coarse) return;
        const float top = 1.2f;
        b.Pool(Hollow.Tint(.8f), -.06f, top + .012f, 0, .8f, .56f);                                             // a rubber mat
        using (b.Place(-.1f, top + .04f, .02f, -62, 90, scale: 1.45f)) Spanner(b);
        using (b.Place(.5f, top, .16f, 35)) Oiler(b);
        using (b.Place(-.72f, top, .06f, 180, scale: 1.4f)) Vice(b);
    }

    // On each end: a board of pale sheet, with spanners by their size and a bar to push the chest by.
    static void Pegs(MeshBuilder b, Paint sheet)
    {
        Paint board = sheet.Tint(1.35f);
        b.Patch(board, 0, .2f, -.012f, .62f, .84f);
        if (b.Coarse) return;
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * .17f, low = .28f + i * .09f, wide = .056f - i * .008f;
            Hung(board.Tint(.5f), x + .014f, low - .012f, -.018f, wide);
            Hung(steel.Tint(1.25f), x, low, -.026f, wide);
            foreach (float jaw in (ReadOnlySpan<float>)[low - wide * 1.4f, .8f + wide * .4f]) b.Patch(board.Tint(.7f), x, jaw, -.032f, wide * .8f, wide);
        }
        b.Slab(Zinc.Tint(.9f), 0, .93f, -.045f, .56f, .04f, .03f);

        void Hung(Paint paint, float x, float low, float z, float wide)
        {
            b.Patch(paint, x, low, z, wide * .8f, .8f - low);
            foreach (float end in (ReadOnlySpan<float>)[low, .8f]) b.Spot(paint, x, end, z, wide * 1.15f, 8);
        }
    }

    // A bar of bright steel before its own shade.
    static void Handle(MeshBuilder b, float x, float y, float face, float wide)
    {
        b.Patch(Hollow.Tint(.7f), x, y - .03f, face - .006f, wide + .04f, .055f);
        if (b.Coarse) b.Patch(steel, x, y, face - .016f, wide, .03f);
        else b.Slab(steel, x, y, face - .035f, wide, .028f, .03f);
    }

    // What its owner has stuck on the door: a wheel, a number, a strip from a tin of oil.
    static void Stickers(MeshBuilder b, float x, float face)
    {
        b.Spot(Palette.Yellow, x - .12f, .83f, face, .15f, 14);
        b.Spot(Hollow, x - .12f, .83f, face - .006f, .115f, 14);
        b.Spot(Palette.Yellow, x - .12f, .83f, face - .012f, .05f, 10);
        for (int spoke = 0; spoke < 3; spoke++)
            using (b.Place(x - .12f, .83f, face - .012f, 0, 0, spoke * 60 + 12)) b.Patch(Palette.Yellow, 0, -.11f, 0, .03f, .22f);
        using (b.Place(x + .06f, .36f, face, 0, 0, -5))
        {
            b.Patch(Ivory.Tint(1.1f), 0, -.09f, 0, .44f, .18f);
            b.Patch(Palette.Orange, 0, -.09f, -.006f, .44f, .045f);
            b.Words(Hollow, "OILS", 0, .022f, -.006f, .1f);
        }
    }

    // A can for oil: a cone with a long spout towards +x and a handle behind.
    static void Oiler(MeshBuilder b)
    {
        Paint tin = Palette.Yellow with { Gloss = .6f };
        b.Paint = tin;
        b.Loft([new(0, .115f, .115f), new(.02f, .12f, .12f), new(.12f, .115f, .115f), new(.2f, .05f, .05f), new(.235f, .036f, .036f)], 14, 0, closeStart: false);
        b.Ring(Hollow, .045f, .045f, .121f, .121f, 14);
        b.Paint = steel.Tint(1.3f);
        b.Hose([new(0, .22f, 0), new(.05f, .27f, 0), new(.15f, .33f, 0), new(.27f, .36f, 0)], .017f, 6, 2, .008f);
        b.Paint = Hollow;
        b.Hose([new(-.04f, .21f, 0), new(-.13f, .22f, 0), new(-.17f, .15f, 0), new(-.11f, .06f, 0)], .014f, 5, 2);
    }

    // On a swivel on the worktop. One jaw is cast with its anvil, the other rides on the slide that the screw draws towards -z.
    static void Vice(MeshBuilder b)
    {
        Paint cast = Sky with { Rgb = 0x2C5C94, Gloss = .5f }, bright = steel.Tint(1.4f), dark = Hollow.Tint(.8f);
        b.Disc(dark, 0, .03f, .115f, 12);
        foreach (int side in LeftAndRight)
            using (b.Place(side * .135f, 0, 0))
            {
                b.Slab(dark, side * -.02f, 0, 0, .09f, .025f, .07f);                        // lug and bolt
                b.Disc(bright, .025f, .018f, .02f, 6);
            }
        b.Disc(cast.Tint(.75f), .03f, .03f, .08f, 12);                                      // swivel
        b.Slab(cast, 0, .055f, .055f, .1f, .07f, .19f);                                     // body
        b.Slab(cast.Tint(1.15f), 0, .125f, .09f, .085f, .025f, .1f);                        // anvil
        b.Slab(bright, 0, .15f, .095f, .075f, .008f, .08f);
        b.Slab(steel, 0, .06f, -.12f, .055f, .045f, .2f);                                   // slide
        foreach (int jaw in LeftAndRight)
            using (b.Place(0, 0, -.035f + jaw * .048f))
            {
                b.Slab(cast, 0, .055f, 0, .12f, .055f, .05f);
                b.Slab(cast.Tint(1.1f), 0, .105f, 0, .2f, .065f, .05f);
                b.Slab(bright, 0, .125f, jaw * -.025f, .19f, .055f, .012f);                 // its plate
            }
        b.Paint = bright;
        b.Bar(new(0, .085f, -.1f), new(0, .085f, -.25f), .017f, sides: 6);                  // screw
        b.Bar(new(0, .085f, -.235f), new(0, .085f, -.275f), .032f, sides: 8, closed: true); // its head
        b.Bar(new(-.11f, .03f, -.255f), new(.11f, .14f, -.255f), .021f, sides: 6, closed: true);
    }

    // Pulled out by a hand's breadth: what lies in it shows.
    static void Drawer(MeshBuilder b, Paint paint, float x, float y, float high, float face)
    {
        b.Slab(paint, x, y, face + .05f, .86f, high, .1f);
        b.Pool(Hollow, x, y + high + .01f, face + .045f, .78f, .07f);
        for (int tool = 0; tool < 4; tool++) b.Pool(tool % 2 == 0 ? steel : grip, x + tool * .19f - .28f, y + high + .02f, face + .045f, .13f, .035f);
    }

    // One cloth: it lies on the worktop, bends over its edge and hangs before the handles. Its folds run through.
    static void Rag(MeshBuilder b, float x, Paint cloth)
    {
        const int columns = 8;
        ReadOnlySpan<(float Y, float Z, float Deep, float Wide, float Up)> rows =
            [(1.206f, .04f, .012f, .37f, 1), (1.212f, -.37f, .012f, .32f, 1), (1.19f, -.425f, .014f, .31f, .5f), (.95f, -.475f, .035f, .34f, 0)];
        for (int column = 0, first = b.Vertices.Count; column <= columns; column++)
            for (int row = 0; row < rows.Length; row++)
            {
                var (y, z, deep, wide, up) = rows[row];
                var (sin, cos) = MathF.SinCos(column * MathF.PI / 2);
                float fold = deep * (1 + cos) / 2, uneven = row is 0 or 3 ? .012f * MathF.Sin(column * .7f + row) : 0;
                b.Paint = (column is 1 or columns - 1 ? Ivory.Tint(1.2f) : cloth).Tint(1 + cos * .12f);         // with a woven stripe at each side
                int corner = b.Add(new(x + (column / (float)columns - .5f) * wide, y + fold * up + uneven * (1 - up), z - fold * (1 - up) + uneven * up),
                    Vector3.Normalize(new(sin * .5f, up + .1f, up - 1)), new(column * .04f, row * .2f));
                if (column > 0 && row > 0) b.Quad(corner - rows.Length - 1, corner - 1, corner, corner - rows.Length);
            }
    }

    static void Spanner(MeshBuilder b)
    {
        const float thick = .028f;
        b.Slab(steel.Tint(.8f), 0, -.16f, -thick / 2, .045f, .32f, thick * .7f);
        foreach (int end in LeftAndRight) b.Profile(steel, thick, [new(-.045f, end * .13f), new(.045f, end * .13f), new(.062f, end * .19f),
            new(.05f, end * .245f), new(.02f, end * .235f), new(.018f, end * .19f), new(-.018f, end * .19f),
            new(-.02f, end * .235f), new(-.05f, end * .245f), new(-.062f, end * .19f)]);
    }

    /// A rack hung with salvaged car doors.
    public static void Doors(MeshBuilder b, int seed)
    {
        Rack(b, Petrol.Tint(1.1f), .72f, $"{seed + 2}");
        b.Slab(Palette.Yellow, 0, 1.17f, 0, 2.3f, .07f, 1.16f);     // shelf
        b.BothSides(way =>
        {
            // Beside each stands what came off the same car.
            for (int tier = 0; tier < 2; tier++)
            {
                float side = tier * 2 - 1, floor = .13f + tier * 1.12f;
                var paint = CarPaint(1 + (seed + tier + way) % 2);
                using (b.Place(side * .55f, floor, -.48f, (seed + tier * 2) % 5 * 2 - 4, 5, (seed + tier * 3) % 4 * 1.2f - 1.8f))
                    Door(b, paint, hasGlass: (seed + tier + way) % 3 > 0, seed * 2 + tier * 3 + way);
                if (tier == 0) b.RoadWheel(paint, .55f, floor + .44f, -.5f, .43f, .2f);
                else
                    for (int part = 0; part < 2; part++)
                        using (b.Place(-.85f + part * .62f, floor, -.42f, scale: 1.5f)) Part(b, (seed + part * 3 + way + 1) % 7, paint);
            }
        });
    }

    /// A car's. It stands on y and shows its outside to -z.
    public static void Door(MeshBuilder b, Paint paint, bool hasGlass, int number)
    {
        const float belt = .52f, top = .97f;
        if (b.Coarse) b.Decal(paint, -.05f, [new(-.48f, .01f), new(.48f, .01f), new(.48f, top), new(-.1f, top), new(-.48f, belt)]);
        else
        {
            b.Chunk(paint, 0, 0, 0, .96f, belt, .12f);
            b.Slab(paint, .445f, belt - .02f, .01f, .07f, top - belt, .06f);                                    // frame
            b.Slab(paint.Tint(1.1f), .17f, top - .07f, .01f, .56f, .07f, .085f);
            b.Paint = paint.Tint(.9f);
            b.Strut(new(-.43f, belt - .03f, .01f), new(-.1f, top - .04f, .01f), .042f);
            b.Slab(Hollow, .3f, .39f, -.06f, .2f, .035f, .035f);                                                // handle
        }
        if (hasGlass || b.Coarse)
        {
            float z = b.Coarse ? -.065f : 0;
            b.Decal(Pane.Tint(1.3f), z, [new(-.37f, belt), new(.41f, belt), new(.41f, top - .07f), new(-.08f, top - .07f)]);
            if (!b.Coarse) b.Decal(Pane.Tint(.7f), z - .012f, [new(-.37f, belt), new(.41f, belt), new(.41f, .66f), new(-.28f, .61f)]);      // the yard in it
        }
        b.Patch(paint.Tint(.7f), 0, .29f, -.073f, .9f, .03f);                                                   // crease
        b.Patch(paint.Tint(.55f), 0, .04f, -.073f, .88f, .07f);                                                 // sill
        if (b.Coarse) return;
        b.Patch(Hollow, 0, belt - .03f, -.067f, .9f, .022f);                                                    // the pane's seal
        b.Spot(Hollow, .36f, .355f, -.067f, .018f, 7);                                                          // lock
        b.Blend(-Vector3.UnitZ, (new(-.44f, .11f, -.066f), Rust.Tint(.7f)), (new(.1f, .11f, -.066f), paint), (new(-.3f, .2f, -.066f), paint),
            (new(-.44f, .26f, -.066f), paint));                                                                 // it rusts from its foot
        if (number % 2 == 0) return;
        using (b.Place(-.22f, .4f, -.068f, 0, 0, 6)) b.Words(Palette.Cream, $"{Math.Abs(number) % 9 + 1}", 0, 0, 0, .13f);       // chalked on
    }

    /// A rack of spare wheels.
    public static void Wheels(MeshBuilder b)
    {
        Rack(b, Hollow, .76f, "W");
        b.Slab(Palette.Yellow, 0, 1.16f, 0, 2.3f, .07f, 1.16f);     // shelf
        b.BothSides(way =>
        {
            for (int i = 0; i < 4; i++)
            {
                float x = i % 2 * 1.1f - .55f, y = .62f + i / 2 * 1.1f;
                b.RoadWheel(CarPaint(i * 2 + way + 1), x, y, -.58f, .49f, .2f);
                if (!b.Coarse) b.Turned(x, y, -.585f, 20, (.425f, 0, Tread.Tint(1.8f)), (.4f, 0, Tread));        // raised edge
            }
        });
    }

    /// A rack of small parts, each told at a glance: spark plugs, springs, batteries, oil, filters, headlamps.
    public static void Parts(MeshBuilder b, int seed)
    {
        const float tier = .72f, face = -.3f;
        Rack(b, Petrol.Tint(1.1f), .5f, "P");
        for (int shelf = 1; shelf < 3; shelf++) b.Slab(Palette.Yellow, 0, .1f + shelf * tier, 0, 2.3f, .07f, 1.16f);
        b.BothSides(way =>
        {
            for (int place = 0; place < 12; place++)
                using (b.Place(place % 4 * .55f - .825f, .17f + place / 4 * tier, face - .1f, scale: 1.15f))
                    Part(b, (place * 3 + seed + way + 1) % 7, CarPaint(place + seed));
        });
    }

    static void Part(MeshBuilder b, int kind, Paint paint)
    {
        if (!b.Shows(.03f))
        {
            Paint far = kind switch { 0 => DockCargo.Carton, 1 => Hollow, 2 => oil, 3 => Palette.Orange, 4 => Zinc, _ => Ivory };
            b.Patch(far.Tint(1.1f), 0, 0, -.17f, .42f, kind is 1 ? .3f : .4f);
            b.Patch(kind is 2 ? Ivory : paint.Tint(.9f), 0, .1f, -.182f, .3f, .14f);
            return;
        }
        switch (kind)
        {
            case 0:         // a carton, with a picture of the wheel nut in it
                b.Upright(DockCargo.Carton.Tint(1.1f), 0, 0, 0, .44f, .34f, .34f);
                b.Pool(DockCargo.Carton.Tint(1.25f), 0, .34f, 0, .44f, .34f);
                b.Patch(Ivory.Tint(1.15f), 0, .05f, -.176f, .3f, .23f);
                b.Spot(Petrol, 0, .165f, -.182f, .085f, 6);
                b.Spot(Ivory.Tint(1.15f), 0, .165f, -.188f, .042f, 10);
                break;
            case 1: Battery(b); break;
            case 2:
                foreach (int side in LeftAndRight) using (b.Place(side * .12f, 0, side * .03f)) OilCan(b, side > 0 ? oil : Sky.Tint(1.1f));
                break;
            case 3: AirFilterOnEdge(b); break;
            case 4:
                foreach (int side in LeftAndRight) using (b.Place(side * .12f, 0, 0)) Spring(b, side > 0 ? Palette.Orange : Zinc.Tint(1.25f));
                break;
            case 5:
                for (int plug = -1; plug <= 1; plug++) using (b.Place(plug * .15f, 0, plug * plug * .05f - .05f)) SparkPlug(b);
                break;
            default:        // a headlamp
                b.Turned(0, .2f, -.06f, b.Coarse ? 8 : 16, (.19f, .16f, Zinc), (.19f, 0, Zinc.Tint(1.3f)), (.16f, .01f, Zinc));
                b.Spot(Hollow, 0, .2f, -.052f, .162f, 16);
                b.Spot(Ivory with { Rgb = 0xD8CC9C, Gloss = .9f }, 0, .2f, -.06f, .146f, 16);
                b.Spot(Ivory.Tint(1.35f), -.05f, .25f, -.07f, .035f, 7);
                break;
        }
    }

    // Its two poles on top, and what they are on its label.
    static void Battery(MeshBuilder b)
    {
        const float face = -.156f;
        b.Slab(Hollow.Tint(1.3f), 0, 0, 0, .44f, .25f, .3f);
        b.Slab(Palette.Yellow, 0, .25f, 0, .45f, .045f, .31f);
        b.Patch(Ivory.Tint(1.15f), 0, .035f, face, .38f, .18f);
        b.Decal(Palette.Orange, face - .006f, [new(.03f, .2f), new(-.05f, .115f), new(0, .115f), new(-.03f, .05f), new(.055f, .14f), new(.005f, .14f)]);
        foreach (int side in LeftAndRight)
        {
            var pole = side > 0 ? plus : Hollow;
            b.Slab(pole, side * .14f, .295f, -.05f, .08f, .06f, .08f);
            b.Slab(Zinc.Tint(1.3f), side * .14f, .355f, -.05f, .045f, .03f, .045f);
            b.Patch(pole, side * .13f, .115f, face - .006f, .08f, .022f);
            if (side > 0) b.Patch(pole, side * .13f, .086f, face - .006f, .022f, .08f);
        }
    }

    // Of tinplate: a slanted shoulder, a handle, a screw cap, and a drop on its label.
    static void OilCan(MeshBuilder b, Paint paint)
    {
        const float face = -.1f;
        b.Edge = paint.Tint(1.35f);
        b.Chunk(paint, 0, 0, 0, .2f, .32f, .2f);
        b.Edge = null;
        b.Paint = paint.Tint(1.25f);
        b.Flat(new(0, 1, -1), new(-.1f, .32f, face), new(.1f, .32f, face), new(.1f, .39f, 0), new(-.1f, .39f, 0));
        foreach (int side in LeftAndRight)
            b.Flat(Vector3.UnitX * side, new(side * .1f, .32f, face), new(side * .1f, .32f, .1f), new(side * .1f, .39f, .1f), new(side * .1f, .39f, 0));
        b.Pool(paint.Tint(1.3f), 0, .39f, .05f, .2f, .1f);
        using (b.Place(-.035f, .34f, -.055f))
            b.Vessel(14, [(0, .03f, Zinc), (.03f, .03f, Zinc), (.03f, .038f, Hollow), (.07f, .038f, Hollow.Tint(1.6f)), (.076f, .032f, Hollow.Tint(2)),
                (.076f, 0, Hollow.Tint(1.4f))]);
        b.Paint = paint.Tint(.7f);
        b.Hose([new(-.075f, .38f, .05f), new(-.06f, .45f, .05f), new(.06f, .45f, .05f), new(.075f, .38f, .05f)], .011f, 5, 2);
        b.Patch(Ivory.Tint(1.15f), 0, .05f, face - .006f, .17f, .21f);
        b.Decal(Hollow, face - .012f, [new(0, .24f), new(-.035f, .17f), new(-.045f, .13f), new(-.03f, .095f), new(0, .08f),
            new(.03f, .095f), new(.045f, .13f), new(.035f, .17f)]);
    }

    // A ring of pleated paper between two of rubber.
    static void AirFilterOnEdge(MeshBuilder b)
    {
        const float middle = .2f, face = -.1f;
        const int pleats = 16;
        b.Turned(0, middle, face, 20, (.2f, .2f, Ivory), (.2f, 0, Palette.Orange), (.175f, 0, Ivory.Tint(1.1f)),
            (.105f, .012f, Palette.Orange), (.085f, .012f, Hollow), (0, .1f, Hollow));
        for (int pleat = 0; pleat < pleats; pleat++)
            using (b.Place(0, middle, face - .004f, 0, 0, pleat * 360f / pleats)) b.Patch(Rust.Tint(.75f), 0, .108f, 0, .014f, .064f);
    }

    static void Spring(MeshBuilder b, Paint paint)
    {
        const int turns = 4, steps = 6;
        const float rise = .1f, radius = .085f;
        Span<Vector3> wire = stackalloc Vector3[turns * steps + 1];
        for (int i = 0; i < wire.Length; i++)
        {
            var way = Around(i, steps) * radius;
            wire[i] = new(way.X, .02f + i * rise / steps, way.Y);
        }
        b.Paint = paint;
        b.Hose(wire, .02f, 4, 1);
    }

    // On end, as large as those of a ship's engine.
    static void SparkPlug(MeshBuilder b)
    {
        b.Shell(Zinc.Tint(.8f), 0, .034f, .1f, .034f, 8);           // thread
        b.Disc(Zinc.Tint(1.25f), .1f, .06f, .066f, 6);              // nut
        b.Paint = Ivory.Tint(1.3f) with { Gloss = .7f };
        b.Loft([new(.16f, .045f, .045f), new(.33f, .03f, .03f)], 8, 0, closeStart: false);
        b.Shell(Sky, .21f, .045f, .235f, .043f, 8);
        b.Disc(Zinc.Tint(1.3f), .33f, .05f, .018f, 6);
    }

    static void Rack(MeshBuilder b, Paint board, float depth, string mark)
    {
        b.Slab(board, 0, .12f, 0, 2.24f, 2.2f, depth);                                          // board
        b.BothSides(_ => Lit(b, board, depth / -2));
        foreach (float y in (float[])[0, 2.28f]) b.Slab(Petrol, 0, y, 0, 2.24f, .12f, 1.18f);   // foot and head
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.16f, 0, 0, side * -90))
            {
                b.Slab(Petrol, 0, 0, 0, 1.2f, 2.4f, .08f);                                      // side
                b.Stripes(0, .2f, -.05f, 1, .25f);
                b.Words(Ivory, mark, 0, 1.75f, -.05f, .45f);
                foreach (int edge in LeftAndRight) b.Patch(Petrol.Tint(1.4f), edge * .565f, .14f, -.052f, .05f, 2.12f);     // worn bright
                if (b.Coarse) continue;
                Pressed(b);
                HungUp(b);
            }
    }

    // A lamp below its head shines on the board, which is full of holes for hooks.
    static void Lit(MeshBuilder b, Paint board, float face)
    {
        Paint pale = Ivory.Towards(board, .3f) with { Glow = .12f }, dim = Ivory.Towards(board, .7f) with { Glow = .03f };
        const float half = 1.1f, low = .14f, high = 2.26f;
        b.Blend(-Vector3.UnitZ, (new(-half, low, face - .008f), dim), (new(half, low, face - .008f), dim), (new(half, high, face - .008f), pale),
            (new(-half, high, face - .008f), pale));
        b.Patch(Palette.Lamp with { Glow = .7f }, 0, 2.2f, face - .05f, 1.7f, .035f);
        if (b.Coarse) return;
        b.Slab(Petrol.Tint(.7f), 0, 2.235f, face - .03f, 1.8f, .045f, .06f);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 9; i++) b.Patch(Hollow, (i - 4) * .24f, 1.98f + row * .075f, face - .014f, .02f, .02f);
    }

    // A rack's end is of sheet steel: pressed grooves between rows of bolts, and dull with oil at its foot.
    static void Pressed(MeshBuilder b)
    {
        const float face = -.045f, half = .53f;
        Paint oily = Petrol.Towards(Hollow, .55f), light = Petrol.Tint(1.16f);
        b.Blend(-Vector3.UnitZ, (new(-half, .1f, face), oily), (new(half, .1f, face), oily), (new(half, 1.28f, face), Petrol), (new(-half, 1.28f, face), Petrol));
        b.Blend(-Vector3.UnitZ, (new(-half, 1.28f, face), Petrol), (new(half, 1.28f, face), Petrol), (new(half, 2.36f, face), light), (new(-half, 2.36f, face), light));
        foreach (float y in (ReadOnlySpan<float>)[.56f, 1.36f, 2.12f])
        {
            b.Patch(Petrol.Tint(.55f), 0, y, face - .006f, 2 * half - .1f, .03f);
            b.Patch(Petrol.Tint(1.4f), 0, y - .016f, face - .006f, 2 * half - .1f, .014f);
            foreach (int side in LeftAndRight) b.Spot(Petrol.Tint(.45f), side * .47f, y + .09f, face - .006f, .022f, 6);
        }
    }

    // At a rack's end: what is still to be done, and a spanner on its hook.
    static void HungUp(MeshBuilder b)
    {
        using (b.Place(-.26f, .72f, -.055f, 0, 0, -3))
        {
            b.Patch(Ivory.Tint(1.25f), 0, 0, 0, .4f, .54f);
            b.Patch(Palette.Orange, 0, .43f, -.008f, .32f, .06f);
            for (int line = 0; line < 4; line++) b.Patch(Petrol, line % 2 * -.03f, .07f + line * .08f, -.008f, .3f - line % 2 * .06f, .025f);
        }
        using var _ = b.Place(.28f, 1.24f, -.07f, 0, 0, 4);
        b.Slab(Tread, 0, -.02f, 0, .04f, .04f, .1f);                                            // hook
        b.Slab(Zinc.Tint(1.2f), 0, -.46f, -.01f, .055f, .42f, .03f);
        foreach (int end in LeftAndRight)
        {
            b.Slab(Zinc.Tint(1.2f), end * .05f, -.62f, -.01f, .045f, .13f, .035f);              // its jaws
            b.Slab(Zinc.Tint(1.2f), end * .05f, -.09f, -.01f, .045f, .1f, .035f);
        }
        b.Slab(Zinc.Tint(1.2f), 0, -.5f, -.01f, .145f, .06f, .035f);
        b.Slab(Zinc.Tint(1.2f), 0, -.11f, -.01f, .145f, .05f, .035f);
    }

    // On two sides of a jack's house: louvres, and the hoses that run from a pump's flange up to the ram.
    static void Pump(MeshBuilder b)
    {
        const float face = -1.16f;
        Paint dirt = Sky.Towards(Hollow, .6f);
        b.Slats(Petrol, Sky.Tint(.8f), .6f, .74f, face, .74f, .62f, 5);
        b.Blend(-Vector3.UnitZ, (new(-1.05f, .53f, face - .006f), dirt), (new(.1f, .53f, face - .006f), dirt), (new(-.2f, 1.1f, face - .006f), Sky),
            (new(-.9f, 1.2f, face - .006f), Sky));                                                              // oil has run down here
        b.Slab(Petrol, -.56f, .84f, face - .03f, .86f, .34f, .07f);                                             // flange
        foreach (int end in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[.89f, 1.13f]) b.Spot(Zinc.Tint(1.3f), end * .37f - .56f, y, face - .07f, .026f, 6);
        foreach (int hose in LeftAndRight)
        {
            float x = hose * .19f - .56f;
            b.Spot(Zinc, x, 1.01f, face - .07f, .1f, 6);
            b.Paint = hose > 0 ? Palette.Orange with { Rgb = 0xC87830 } : Tread;
            b.Hose([new(x, 1.01f, face - .05f), new(x, 1.05f, face - .15f), new(x - .12f, 1.5f, face - .1f), new(-.98f + hose * .06f, 2.02f, face - .07f),
                new(-.98f + hose * .06f, 2.2f, face + .03f)], .038f, 6, b.Coarse ? 1 : 3);
        }
    }

    // On the other two: a door in two leaves, and what the jack can bear.
    static void Doorway(MeshBuilder b)
    {
        const float face = -1.16f, low = .6f, high = .88f;
        Paint leaf = Sky.Tint(1.12f), edge = Hollow.Tint(.9f);
        b.Patch(edge, -.02f, low - .02f, face - .006f, 1.98f, high + .04f);
        foreach (int side in LeftAndRight)
        {
            float x = side * .49f - .02f;
            b.Lath(leaf, x, low, face, .95f, high, .035f);
            b.Patch(Sky.Towards(Hollow, .4f), x, low, face - .041f, .95f, .12f);                                // kicked shut
            b.Patch(leaf.Tint(.82f), x, low + .2f, face - .041f, .74f, .55f);                                   // pressed panel
            foreach (float y in (ReadOnlySpan<float>)[low + .14f, high + low - .26f]) b.Slab(Petrol, x + side * .45f, y, face - .045f, .07f, .14f, .05f);     // hinge
            b.Slab(Hollow, x - side * .4f, low + .36f, face - .06f, .045f, .2f, .05f);                 // handle
        }
        b.Patch(Palette.Yellow, -.51f, low + .33f, face - .047f, .56f, .3f);
        b.Words(Hollow, "40 T", -.51f, low + .48f, face - .053f, .13f);
        b.Patch(Ivory, .47f, low + .3f, face - .047f, .3f, .36f);                                               // who has looked at it, and when
        b.Patch(Palette.Orange, .47f, low + .58f, face - .053f, .3f, .08f);
        for (int line = 0; line < 3; line++) b.Patch(Petrol, .47f, low + .35f + line * .07f, face - .053f, .22f, .022f);
    }

    /// A pump house of 2.4 m each way, whose ram reaches up to that height.
    public static void Jack(MeshBuilder b, float height, string number)
    {
        b.Slab(Palette.Concrete, 0, 0, 0, 2.4f, .5f, 2.4f);                                                         // plinth
        b.Chunk(Sky with { Grain = Grain.Plates, Rough = .7f }, 0, .5f, 0, 2.32f, 1.7f, 2.32f);                       // house
        b.Slab(Petrol, 0, 2.2f, 0, 2.4f, .2f, 2.4f);                                                                // roof
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Stripes(0, .1f, -1.21f, 2.2f, .3f);
                if (turn % 180 != 0) b.Words(Ivory, number, -.56f, 1.79f, -1.17f, .42f);
                b.Turned(.6f, 1.8f, -1.16f, b.Coarse ? 8 : 14, (.2f, 0, Zinc), (.2f, -.03f, Zinc),
                    (.165f, -.03f, Hollow), (.155f, -.015f, Ivory), (0, -.015f, Ivory));                            // gauge
                b.Decal(Tread, -1.18f, [new(.58f, 1.77f), new(.61f, 1.75f), new(.69f, 1.91f)]);                      // its needle
                if (b.Coarse) for (int slat = 0; slat < 4; slat++) b.Patch(Tread, .6f, .8f + slat * .16f, -1.17f, .7f, .07f);     // louvres
                else if (turn % 180 == 0) Pump(b);
                else Doorway(b);
                b.Paint = Palette.Yellow;
                b.Strut(new(1, 2.4f, 1), new(0, float.Lerp(2.4f, height, .7f), 0), .09f);                           // brace
            }
        b.Shell(Palette.Yellow, 2.4f, .3f, float.Lerp(2.4f, height, .72f), .24f, 8);                                // cylinder
        b.Shell(Palette.SteelBright, 2.4f, .15f, height, .15f, 8);                                                  // ram
        b.Slab(Tread, 0, height - .2f, 0, .9f, .3f, .9f);                                                           // saddle
    }
}
