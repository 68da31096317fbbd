using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The four sides of the yard. Each stands behind the plane z = 0 and faces -z.
static class RepairBuildings
{
    const float Length = 54;

    static readonly Paint
        plaster = Palette.WallHigh with { Rgb = 0x9C9890 },
        sheet = Zinc with { Rgb = 0x8E9698, Rough = .2f },
        gable = Petrol with { Rgb = 0x3C606C, Grain = Grain.Plates, Rough = .35f },      // dark, so that the white aircraft stands out
        window = Pane with { Rgb = 0x507890 },
        grass = Palette.Concrete with { Rgb = 0x6C8C40 },
        slate = Mint with { Rgb = 0x5C6C74 }, sand = Mint with { Rgb = 0x9C9484 }, brown = Mint with { Rgb = 0x8C705C };

    // Each workshop has one strong colour: on its roof's edge, sign, shutter, awning and the foot of its wall.
    // The wall itself is pale, so that men stand out before it.
    static readonly uint[] washes = [0x9C9890, 0x949894, 0xA09888, 0x989A98, 0x98948C, 0xA29C90];
    static readonly Paint[] liveries =
        [Petrol with { Rgb = 0xC08420 }, Petrol with { Rgb = 0x1C589C }, Petrol with { Rgb = 0x207848 }, Petrol with { Rgb = 0xBC6028 },
            Petrol with { Rgb = 0x5C4C70 }, Petrol with { Rgb = 0x14727C }];

    public static void Hangar(MeshBuilder b)
    {
        const int Leaves = 12;
        const float Leaf = Length / Leaves, Door = 8;
        for (int i = 0; i < Leaves; i++)
        {
            float left = i * Leaf - Length / 2, right = left + Leaf;
            b.Decal(gable.Tint(i % 2 == 0 ? 1 : .94f), 0, [new(left, Door), new(right, Door), new(right, Roof(right)), new(left, Roof(left))]);   // gable
            b.Profile(Petrol, 1.6f,
                [new(left, Roof(left)), new(right, Roof(right)),
                    new(right, Roof(right) + .8f), new(left, Roof(left) + .8f)]);                                       // roof's edge
            if (i is 3 or 8)
            {
                using (b.Place(left + Leaf / 2, 0, 0)) OpenBay(b, Leaf, Door, i);
                continue;
            }
            using (b.Place(left + Leaf / 2, 0, 0)) DoorLeaf(b, Leaf, Door, i is < 2 or >= Leaves - 2 ? slate.Tint(1.1f) : sheet, i + 1);
        }
        Weeds(b, 7);
        b.Slab(plaster, 0, Door, 5.1f, Length, .8f, 10);                                                                // hall
        foreach (var (from, to) in ((int, int)[])[(0, 3), (4, 8), (9, Leaves)])
            b.Slab(plaster, (from + to - Leaves) * Leaf / 2, 0, 5.1f, (to - from) * Leaf, Door, 10);
        b.Slab(Petrol, 0, Door, -.2f, Length, .6f, .6f);                                                                // doors' rail
        // On both wings of the gable: the aircraft hides its middle.
        foreach (int side in LeftAndRight) b.Words(Ivory.Tint(1.15f), side < 0 ? "HANGAR" : "REPAIR", side * 15.5f, 10.4f, -.05f, 2.1f);
        b.Spot(Butter.Tint(1.1f), 0, 13.5f, -.05f, 1.5f, 20);                                                           // badge
        b.Words(gable, "3", 0, 13.5f, -.1f, 1.6f);

        static float Roof(float x) => Door + .8f + 7 * (1 - x * x / (Length * Length / 4));
    }

    /// On four legs, as high as the hangar's roof and half again.
    public static void WaterTower(MeshBuilder b)
    {
        const float legs = 11, reach = 2.1f, radius = 2.9f;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = Petrol;
                b.Strut(new(-reach * 1.25f, 0, -reach * 1.25f), new(-reach * .9f, legs, -reach * .9f), .16f);
                b.Strut(new(-reach * 1.1f, 5.2f, -reach * 1.1f), new(reach * .9f, legs, -reach * .9f), .07f);
                b.Strut(new(reach * 1.1f, 5.2f, -reach * 1.1f), new(-reach * .9f, legs, -reach * .9f), .07f);
            }
        b.Shell(Zinc, 0, .35f, legs, .35f, 8);                                                              // riser
        using (b.Place(0, legs, 0)) b.Drum(Palette.Orange, Ivory, radius, 4.4f, 20);
        b.Paint = Petrol;
        b.Loft([new(legs + 4.4f, radius + .15f, radius + .15f), new(legs + 6, .1f, .1f)], 20, closeEnd: false);     // roof
    }

    // A leaf has been pushed aside: under the lamps of the hall waits what is mended today.
    static void OpenBay(MeshBuilder b, float width, float height, int number)
    {
        const float deep = 6;
        Paint wall = plaster.Tint(1.15f);
        b.Patch(Petrol, 0, 0, deep, width, 1.6f);
        b.Patch(wall, 0, 1.6f, deep, width, height - 1.6f);
        b.Pool(Zinc, 0, .02f, deep / 2, width, deep);
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * (width / 2 - .02f), 0, deep / 2, side * 90)) b.Patch(wall, 0, 0, 0, deep, height);
            b.Slab(Palette.Yellow, side * 1.35f, 0, 2.9f, .24f, 3.4f, .4f);                                 // lift
            if (b.Coarse) continue;
            b.Slab(Butter, side * 1.75f, 0, deep - .4f, .9f, 1.2f, .6f);                                    // chest of drawers
            b.Slab(Palette.Yellow, side * 1.5f, 0, .35f, .1f, 1.05f, .1f);                                  // barrier's post
        }
        for (int row = 0; row < 3; row++) b.Slab(Palette.Lamp, 0, height - .7f, 1 + row * 1.8f, 2.6f, .1f, .3f);
        b.Stripes(0, .8f, .28f, 3.2f, .2f);
        b.Patch(Ivory, 0, 4.6f, deep - .02f, 2.2f, 1.1f);
        b.Words(Petrol, $"BAY {number}", 0, 5.15f, deep - .04f, .5f);
        b.Slab(Palette.Yellow.Tint(.8f), 0, 1.36f, 2.9f, 2.6f, .1f, .3f);
        using (b.Place(0, 1.3f, 2.9f, 90))
            if (b.Shows(.03f)) RepairCar.Build(b, CarPaint(number), number, isPlain: true);
            else b.Slab(CarPaint(number), 0, .2f, 0, 4.1f, .8f, 1.7f);
        b.Slab(sheet.Tint(.8f), -width / 2, 0, 0, .2f, height, .24f);                                       // post
    }

    static void DoorLeaf(MeshBuilder b, float width, float height, Paint paint, int number)
    {
        b.Patch(paint.Tint(.85f), 0, 0, 0, width, 2.8f);                                                    // foot
        b.Patch(paint, 0, 2.8f, 0, width, height - 2.8f);                                                   // leaf
        b.Slab(paint.Tint(.8f), -width / 2, 0, 0, .2f, height, .24f);                                       // post
        b.Patch(slate, 0, 2.8f, -.03f, width, .3f);                                                        // band
        for (int rib = -1; rib <= 1; rib++)
        {
            b.Patch(paint.Tint(.7f), rib * 1.1f, .3f, -.02f, .07f, 2.5f);
            b.Patch(paint.Tint(.86f), rib * 1.1f, 3.1f, -.02f, .07f, 1.9f);
        }
        b.Patch(Petrol, 0, 0, -.025f, width - .2f, .3f);                                                    // kick plate
        if (number % 4 == 2) Wicket(b);
        else b.Words(paint == sheet ? Petrol : Ivory, $"{number}", -.55f, 1.75f, -.03f, .8f);
        if (number % 2 > 0) Fittings(b, .95f, number % 4 == 1);
        for (int pane = -1; pane <= 1; pane++) HangarPane(b, pane * 1.3f, 5.2f, dark: pane == 0);
        if (!b.Coarse) Weathered(b, width, paint, number);
    }

    // Years of rain below its windows and of mud at its foot; one sheet is newer than the rest, and bills hang where there is room.
    static void Weathered(MeshBuilder b, float width, Paint paint, int number)
    {
        const float skin = -.012f, sill = 5.1f;
        Paint foot = paint.Tint(.85f), mud = foot.Towards(Rust.Tint(.5f), .55f), rain = paint.Towards(Rust.Tint(.55f), .38f);
        if (number % 3 == 2) b.Patch(paint.Towards(Mint, .5f), (number % 2 - .5f) * 1.1f, 3.1f, skin + .002f, 1.03f, 1.94f);
        for (int i = 0; i < 4; i++)
        {
            float left = (i / 4f - .5f) * width, right = left + width / 4;
            b.Blend(-Vector3.UnitZ, (new(left, .3f, skin), mud), (new(right, .3f, skin), mud),
                (new(right, High(i + 1), skin), foot), (new(left, High(i), skin), foot));
        }
        for (int run = 0; run < 7; run++)
        {
            float x = (run / 6f - .5f) * 3.6f + (run * number % 3 - 1) * .1f, wide = .05f + (run * 5 + number) % 3 * .035f;
            float end = sill - .4f - (run * 7 + number * 3) % 5 * .28f;
            b.Blend(-Vector3.UnitZ, (new(x - wide, sill, skin * 2.4f), rain), (new(x + wide, sill, skin * 2.4f), rain),
                (new(x + wide * .3f, end, skin * 2.4f), paint), (new(x - wide * .3f, end, skin * 2.4f), paint));
        }
        for (int bolt = 0; bolt < 6; bolt++) b.Spot(paint.Tint(.55f), (bolt - 2.5f) * .72f, 3.18f, -.036f, .035f, 5);
        if (number % 4 != 0) return;
        foreach (var (x, y, turn, paper) in (ReadOnlySpan<(float, float, float, Paint)>)[(.62f, 1.2f, 2, Butter.Tint(1.1f)), (1.5f, 1.05f, -3, Sky.Tint(1.15f))])
            using (b.Place(x, y, -.04f, 0, 0, turn))
            {
                b.Patch(paper, 0, 0, 0, .78f, 1.1f);
                b.Patch(Petrol, 0, .1f, -.012f, .6f, .07f);
                b.Patch(Petrol, 0, .22f, -.012f, .42f, .045f);
                b.Spot(Ivory.Tint(1.3f), 0, .68f, -.012f, .28f, 16);
                b.Decal(Petrol, -.024f, [new(-.27f, .66f), new(.27f, .62f), new(.31f, .69f), new(0, .75f), new(-.2f, .87f), new(-.28f, .86f)]);
            }

        float High(int step) => .75f + (step * 5 + number) % 4 * .16f;
    }

    // What a mechanic hangs up: a hose on its reel, or a jacket and a cap over the first-aid box.
    static void Fittings(MeshBuilder b, float x, bool reel)
    {
        if (reel)
        {
            b.Spot(Butter, x, 1.45f, -.06f, .46f, 12);
            b.Spot(Tread, x, 1.45f, -.075f, .38f, 12);
            b.Spot(Butter, x, 1.45f, -.09f, .13f, 6);
            b.Patch(Tread, x + .35f, .25f, -.075f, .06f, 1.2f);                                             // its end
            return;
        }
        b.Patch(Hollow, x, 2.02f, -.05f, 1.1f, .07f);                                                       // hooks' board
        b.Decal(Sky.Tint(.75f), -.07f, [new(x - .12f, 2.02f), new(x - .42f, 1.8f), new(x - .44f, 1.2f), new(x - .36f, 1.12f),
            new(x + .06f, 1.12f), new(x + .12f, 1.75f), new(x + .02f, 2.02f)]);
        b.Patch(Sky.Tint(.5f), x - .16f, 1.12f, -.085f, .05f, .86f);                                        // its buttons
        b.Decal(Butter, -.07f, [new(x + .24f, 1.86f), new(x + .52f, 1.86f), new(x + .48f, 2), new(x + .36f, 2.05f), new(x + .26f, 1.98f)]);     // cap
        b.Patch(Ivory, x + .36f, 1.1f, -.06f, .42f, .42f);                                                  // box
        b.Patch(Mint, x + .36f, 1.17f, -.075f, .09f, .28f);                                                 // its cross
        b.Patch(Mint, x + .36f, 1.265f, -.08f, .28f, .09f);
    }

    // Grass along the foot of a wall, where nobody sweeps.
    static void Weeds(MeshBuilder b, int seed, bool tall = false)
    {
        var chance = new Random(seed);
        int blades = 0;
        for (float x = -Length / 2; x < Length / 2; x += chance.Between(1.2f, 5.6f) * (tall ? 1.6f : 1))
            for (int blade = 0; blade < (tall ? 9 : 7); blade++, blades++)
            {
                float foot = x + chance.Within(tall ? .3f : .17f), high = chance.Between(.16f, .46f) * (tall ? 2.6f : 1);
                if (!b.Coarse || blade % 2 == 0) b.Decal(grass.Tint(chance.Between(.75f, 1.15f)), -(tall ? .3f : .162f) - blades % 12 * .012f,
                    [new(foot - .07f, 0), new(foot + .07f, 0), new(foot + chance.Within(.22f), high)]);
            }
    }

    // The small door for people, with a lamp over it.
    static void Wicket(MeshBuilder b)
    {
        b.Patch(sheet.Tint(.5f), .55f, 0, -.04f, 1.2f, 2.3f);                                               // frame
        b.Patch(Sky, .55f, 0, -.055f, 1, 2.2f);
        b.Patch(window, .55f, 1.35f, -.07f, .6f, .55f);
        b.Patch(Ivory, .95f, 1, -.07f, .06f, .22f);                                                         // handle
        b.Slab(Butter, .55f, 2.42f, -.12f, .5f, .14f, .2f);
    }

    // Behind some it is dark.
    static void HangarPane(MeshBuilder b, float x, float y, bool dark)
    {
        const float wide = 1.15f, high = 1.7f, z = -.03f;
        b.Patch(sheet.Tint(.55f), x, y - .06f, z, wide + .12f, high + .12f);                                // frame
        b.Mirroring(dark ? window.Tint(.6f) : window, x, y, z - .02f, wide, high);
        b.Patch(sheet.Tint(.55f), x, y + high * .5f, z - .05f, wide, .06f);                                 // transom
    }

    /// Six bays under a saw-tooth roof.
    public static void Workshops(MeshBuilder b)
    {
        string[] trades = ["TYRES", "BRAKES", "MOTORS", "WELDING", "PAINT", "OFFICE"];
        float bay = Length / trades.Length;
        Weeds(b, 3);
        for (int i = 0; i < trades.Length; i++)
            using (b.Place((i + .5f) * bay - Length / 2, 0, 0))
            {
                bool open = i is 0 or 2 or 4;
                var wall = plaster with { Rgb = washes[i], Grain = Grain.Brick, Rough = .45f };
                using (b.Place(0, 0, 4.05f))
                    b.Profile(wall, 8, [new(-bay / 2, open ? 4 : 0), new(bay / 2, open ? 4 : 0), new(bay / 2, 8.4f), new(-bay / 2, 5.8f)]);  // bay
                if (open) Room(b, wall, bay, i);
                b.Profile(liveries[i], .7f, [new(-bay / 2, 5.8f), new(bay / 2, 8.4f),
                    new(bay / 2, 8.75f), new(-bay / 2, 6.15f)]);                                        // roof's edge
                Dado(b, liveries[i], -3.8f, bay - 7.6f);
                Dado(b, liveries[i], 3, bay - 6);
                Awning(b, liveries[i], 2.9f, 3.98f);
                Wallside(b, i);
                b.Slab(wall.Tint(.85f), bay / 2, 0, 0, .5f, 8.4f, .3f);                              // pilaster
                if (i % 2 == 0)
                {
                    b.Spot(Petrol, 2.4f, 6.6f, .02f, .7f, 14);                                          // round window's frame
                    b.Spot(window, 2.4f, 6.6f, -.01f, .56f, 14);                                        // its pane
                    b.Patch(Petrol, 2.4f, 6.04f, -.03f, .08f, 1.12f);
                    b.Patch(Petrol, 2.4f, 6.56f, -.035f, 1.12f, .08f);
                }
                else
                {
                    b.Patch(Petrol, 2.4f, 6, .02f, 1.7f, 1.1f);                                         // a fan's louvres
                    for (int slat = 0; slat < 4; slat++) b.Patch(Zinc, 2.4f, 6.1f + slat * .25f, -.01f, 1.5f, .14f);
                }
                Shutter(b, liveries[i].Towards(slate, .2f), i, open ? 3.3f : 0);
                b.Paint = Zinc;
                b.Strut(new(bay / 2 - .45f, 0, -.06f), new(bay / 2 - .45f, 7.9f, -.06f), .07f);         // downpipe
                b.Slab(Petrol, -.8f, 5.42f, -.25f, .7f, .1f, .5f);                                      // lamp over the sign
                b.Slab(Palette.Lamp, -.8f, 5.38f, -.3f, .5f, .05f, .3f);
                b.Slab(liveries[i], -.8f, 4.4f, 0, 4.8f, .9f, .2f);                                          // sign
                b.Words(Ivory, trades[i], -.8f, 4.85f, -.12f, .52f);
                b.Patch(sheet.Tint(.6f), 2.9f, 1.8f, .015f, 1.7f, 1.9f);                                // window's frame
                b.Slab(wall.Tint(1.08f), 2.9f, 1.68f, -.06f, 1.9f, .12f, .26f);                      // its sill
                b.Slab(wall.Tint(.9f), 2.9f, 3.7f, -.04f, 1.9f, .14f, .2f);                          // its lintel
                for (int pane = 0; pane < 4; pane++) b.Mirroring(window, 2.5f + pane % 2 * .8f, 1.9f + pane / 2 * .9f, -.01f, .72f, .82f);
            }
    }

    // Paint as high as a trolley bumps, dirty where the yard is washed down.
    static void Dado(MeshBuilder b, Paint livery, float x, float wide)
    {
        const float z = .02f, top = 1.3f, splashed = .42f;
        Paint paint = livery.Towards(plaster, .1f), dirt = paint.Towards(Rust.Tint(.45f), .75f);
        Vector3 left = new(x - wide / 2, 0, z), right = left with { X = x + wide / 2 }, up = new(0, splashed, 0), end = new(0, top, 0);
        b.Blend(-Vector3.UnitZ, (left, dirt), (right, dirt), (right + up * 1.3f, paint), (left + up, paint));
        b.Blend(-Vector3.UnitZ, (left + up, paint), (right + up * 1.3f, paint), (right + end, paint), (left + end, paint));
        b.Lath(livery.Tint(.7f), x, top, z, wide, .07f, .03f);
    }

    // Striped cloth over a window, by the middle of its upper edge.
    static void Awning(MeshBuilder b, Paint livery, float x, float y)
    {
        const int stripes = 7;
        const float wide = 2.24f, falls = .62f, reach = 1, hem = .2f;
        for (int i = 0; i < stripes; i++)
        {
            float left = x + (i / (float)stripes - .5f) * wide, right = left + wide / stripes, middle = (left + right) / 2;
            var paint = (i % 2 == 0 ? livery.Tint(1.2f) : Ivory.Tint(1.15f)) with { Grain = Grain.Cloth };
            Vector3 up = new(0, 1, -falls / reach);
            b.Paint = paint;
            b.Flat(up, new(left, y, -.03f), new(right, y, -.03f), new(right, y - falls, -reach), new(left, y - falls, -reach));
            b.Decal(paint.Tint(.9f), -reach, [new(left, y - falls), new(right, y - falls), new(right, y - falls - hem * .6f),
                new(middle, y - falls - hem), new(left, y - falls - hem * .6f)]);
        }
        b.Paint = livery.Tint(.45f);
        b.Flat(-Vector3.UnitY, new(x - wide / 2, y - .02f, -.03f), new(x + wide / 2, y - .02f, -.03f), new(x + wide / 2, y - falls - .02f, .02f - reach),
            new(x - wide / 2, y - falls - .02f, .02f - reach));                                             // from below
        b.Paint = Zinc;
        foreach (int side in LeftAndRight) b.Strut(new(x + side * wide * .48f, y - falls - .7f, -.02f), new(x + side * wide * .48f, y - falls - .03f, .05f - reach), .025f);
    }

    // Spare wheels in their rack, two on two.
    static void TyreRack(MeshBuilder b, float x)
    {
        foreach (int side in LeftAndRight) b.Slab(Butter, x + side * .82f, 0, -.22f, .08f, 1.62f, .36f);
        foreach (float y in (ReadOnlySpan<float>)[.06f, .84f])
        {
            b.Slab(Butter, x, y - .06f, -.22f, 1.56f, .06f, .36f);
            foreach (int side in LeftAndRight)
            {
                b.Turned(x + side * .39f, y + .37f, -.34f, 16, (.37f, .26f, Tread), (.37f, .02f, Tread), (.34f, 0, Tread.Tint(1.3f)),
                    (.22f, 0, side * (y - .5f) > 0 ? Ivory : Palette.Orange), (.07f, .04f, Hollow));
                b.Spot(Hollow, x + side * .39f, y + .37f, -.32f, .07f, 8);
            }
        }
    }

    // What hangs beside each shop's door and below its window.
    static void Wallside(MeshBuilder b, int trade)
    {
        const float side = -3.74f;
        Paint paper = trade % 2 == 0 ? Ivory.Tint(1.2f) : Butter.Tint(1.1f), ink = trade % 2 == 0 ? Clay : Petrol;
        if (!b.Coarse) b.Patch(Hollow, side, 1.62f, -.004f, .68f, .94f);                                     // a bill in its frame
        b.Patch(paper, side, 1.65f, -.016f, .62f, .88f);
        if (trade == 0) TyreRack(b, 2.9f);
        if (b.Coarse) return;
        Outside(b, trade);
        b.Spot(ink, side, 2.15f, -.028f, .22f, 12);
        b.Spot(paper, side, 2.15f, -.04f, trade % 3 == 0 ? .1f : .14f, trade % 3 == 0 ? 6 : 10);
        b.Patch(ink, side, 1.8f, -.028f, .46f, .06f);
        b.Patch(ink, side, 1.71f, -.028f, .32f, .04f);
        if (trade == 0) return;
        if (trade % 2 == 0)
        {
            b.Chunk(Zinc.Tint(1.05f), 2.1f, .62f, -.06f, .5f, .62f, .16f);                                   // a fuse box and its cables
            b.Patch(Butter, 2.1f, .95f, -.146f, .17f, .17f);
            b.Patch(Hollow, 2.28f, .86f, -.146f, .03f, .12f);
            b.Paint = Hollow;
            b.Strut(new(2, 0, -.02f), new(2, .64f, -.02f), .025f);
            b.Strut(new(1.86f, 1.2f, -.02f), new(1.86f, 4.4f, -.02f), .025f);
            b.Strut(new(1.86f, 1.2f, -.02f), new(2.08f, 1.2f, -.02f), .025f);
        }
        else
        {
            b.Paint = Butter;
            b.Strut(new(1.75f, .95f, -.06f), new(4.1f, .95f, -.06f), .04f);                                   // compressed air, to a reel of hose
            foreach (float x in (ReadOnlySpan<float>)[1.95f, 3.9f]) b.Slab(Zinc, x, .88f, -.04f, .06f, .14f, .12f);
            b.Turned(2.9f, .72f, -.1f, 14, (.34f, .12f, Petrol), (.34f, 0, Petrol.Tint(1.2f)), (.26f, 0, Palette.Orange), (.12f, 0, Petrol));
            b.Spot(Petrol, 2.9f, .72f, -.102f, .12f, 8);
            b.Paint = Palette.Orange;
            b.Strut(new(3.14f, .6f, -.1f), new(3.18f, .04f, -.12f), .028f);
        }
    }

    // What each trade leaves at its wall, low or close to the bricks.
    static void Outside(MeshBuilder b, int trade)
    {
        switch (trade)
        {
            case 1:         // worn discs, one on the other
                for (int disc = 0; disc < 4; disc++)
                    using (b.Place(3.4f + disc % 2 * .05f, disc * .11f, -.42f)) b.Disc(disc == 2 ? Rust : Zinc.Tint(1 + disc % 2 * .3f), 0, .08f, .3f, 14);
                break;
            case 2:         // a motor's block, taken down for the day
                b.Slab(Palette.Wood, 3.2f, 0, -.45f, 1.2f, .1f, .6f);
                b.Chunk(liveries[2].Tint(1.3f), 3.2f, .1f, -.45f, .86f, .4f, .42f);
                b.Chunk(Zinc, 3.2f, .5f, -.45f, .8f, .12f, .3f, .95f, .8f);
                for (int plug = 0; plug < 4; plug++) b.Slab(Butter, 2.9f + plug * .2f, .62f, -.45f, .06f, .1f, .06f);
                break;
            case 3:         // gas, chained to the wall
                foreach (var (x, paint) in (ReadOnlySpan<(float, Paint)>)[(2.55f, Sky), (2.9f, Butter)])
                    using (b.Place(x, 0, -.24f))
                    {
                        b.Shell(paint, 0, .15f, 1.2f, .15f, 12);
                        b.Shell(paint.Tint(1.2f), 1.2f, .15f, 1.36f, .05f, 12);
                        b.Slab(Zinc, 0, 1.34f, 0, .08f, .14f, .08f);
                    }
                b.Slab(Hollow, 2.72f, .85f, -.4f, .76f, .05f, .03f);
                break;
            case 4:         // tins, and what ran down them
                foreach (var (x, y, paint) in (ReadOnlySpan<(float, float, Paint)>)[(2.75f, 0, Butter), (3.15f, 0, Sky), (3.55f, 0, Mint), (2.95f, .36f, liveries[4])])
                    using (b.Place(x, y, -.36f))
                    {
                        b.Shell(Ivory, 0, .17f, .34f, .17f, 12);
                        b.Shell(paint.Tint(1.3f), .2f, .175f, .345f, .175f, 12);
                        b.Disc(paint.Tint(1.3f), .33f, .01f, .165f, 12);
                    }
                break;
        }
    }

    // Behind an open door: a lit workshop, 3.5 m deep, with a car on its lift. A grille keeps everybody out.
    static void Room(MeshBuilder b, Paint wall, float bay, int trade)
    {
        const float left = -3.13f, right = 1.53f, middle = (left + right) / 2, wide = right - left, high = 4, deep = 3.6f;
        Paint car = CarPaint(trade == 0 ? 2 : trade == 2 ? 1 : 4).Tint(1.3f);
        b.Slab(wall, (left - bay / 2) / 2, 0, 4.05f, left + bay / 2, high, 8);
        b.Slab(wall, (right + bay / 2) / 2, 0, 4.05f, bay / 2 - right, high, 8);
        b.Patch(liveries[trade].Tint(1.7f), middle, 0, deep, wide, 1.4f);                                     // back wall
        b.Patch(Ivory.Tint(1.7f), middle, 1.4f, deep, wide, high - 1.4f);
        b.Pool(sheet.Tint(1.3f), middle, .02f, deep / 2, wide, deep);                                        // floor
        b.Slab(Palette.Lamp, middle, high - .25f, 1.8f, 2.4f, .08f, .3f);                                   // lamp
        foreach (int side in LeftAndRight) b.Slab(Butter, middle + side * 1.3f, 0, 2, .22f, 2.6f, .3f);     // lift
        using (b.Place(middle, 1.4f, 2, trade * 4 - 4))
            if (b.Shows(.03f)) RepairCar.Build(b, car, trade / 2, isPlain: true);
            else
            {
                b.Slab(car, 0, .05f, 0, 4.1f, .48f, 1.76f);                                 // as much of it as one sees from afar
                b.Slab(Pane, -.3f, .53f, 0, 2.2f, .5f, 1.5f);
            }
        using (b.Place(middle, 0, deep - .02f)) Furnished(b, liveries[trade]);
        for (int bar = 0; bar < 8; bar++) b.Patch(Hollow, left + (bar + .5f) * wide / 8, 0, .02f, .045f, 3.3f);             // grille
        foreach (float y in (float[])[.15f, 1.2f, 2.3f]) b.Patch(Hollow, middle, y, .015f, wide, .06f);
    }

    // Along the back wall, below the car: a bench with boxes, a chest of drawers, tools on their board, tyres.
    static void Furnished(MeshBuilder b, Paint livery)
    {
        b.Slab(Palette.Wood.Tint(1.5f), -.9f, .86f, -.3f, 1.7f, .08f, .6f);
        foreach (int leg in LeftAndRight) b.Slab(Petrol, leg * .76f - .9f, 0, -.3f, .08f, .86f, .5f);
        b.Slab(Butter.Tint(1.4f), .72f, 0, -.35f, .9f, 1.1f, .6f);
        if (b.Coarse) return;
        for (int drawer = 0; drawer < 4; drawer++) b.Patch(Petrol, .72f, .2f + drawer * .24f, -.66f, .74f, .04f);
        b.Slab(Sky.Tint(1.5f), -1.4f, .94f, -.3f, .4f, .26f, .3f);
        b.Slab(Palette.Orange.Tint(1.3f), -.8f, .94f, -.3f, .3f, .2f, .3f);
        for (int tyre = 0; tyre < 3; tyre++) b.Shell(Tread.Tint(1.3f), tyre * .22f, .34f, tyre * .22f + .2f, .34f, 10);
        b.Patch(livery.Tint(1.3f), 0, 2.75f, -.01f, 3.6f, .75f);
        for (int tool = 0; tool < 9; tool++)
        {
            float x = tool * .38f - 1.52f, high = .3f + tool * 5 % 4 * .08f;
            b.Patch(Ivory.Tint(1.7f), x, 3.36f - high, -.02f, .05f, high);
            b.Patch(Ivory.Tint(1.7f), x, 3.3f, -.03f, tool % 3 == 0 ? .2f : .12f, .1f);
        }
    }

    // Raised by so much.
    static void Shutter(MeshBuilder b, Paint paint, int trade, float open)
    {
        for (float y = open; y < 3.9f; y += .5f)
        {
            b.Patch(paint, -.8f, y, -.03f, 4.6f, .44f);                                                     // slat
            b.Patch(paint.Tint(.72f), -.8f, y + .44f, -.03f, 4.6f, .06f);                                   // its fold
        }
        if (open == 0)
        {
            using (b.Place(-.8f, 2.2f, -.045f)) Mural(b, trade);
            b.Stripes(-.8f, .02f, -.045f, 4.5f, .34f);
        }
        foreach (int side in LeftAndRight) b.Slab(Zinc, side * 2.4f - .8f, 0, 0, .2f, 4, .2f);    // guides
        b.Slab(Zinc, -.8f, 4, -.1f, 5.2f, .3f, .5f);                                                        // roller box
    }

    // What a closed shutter shows of the trade behind it, 3 m high: a brake's disc, a welder's mask, or the face of an old car.
    static void Mural(MeshBuilder b, int trade)
    {
        Paint livery = trade == 3 ? Petrol.Tint(.6f) : Butter, pale = Ivory.Tint(1.2f), warm = Clay;
        switch (trade)
        {
            case 1:
                Brake(b);
                break;
            case 3:
                b.Decal(livery, 0, [new(0, -1.5f), new(.5f, -1.42f), new(.95f, -.9f), new(1.12f, -.1f), new(1.1f, .6f), new(.8f, 1.12f), new(.3f, 1.36f),
                    new(-.3f, 1.36f), new(-.8f, 1.12f), new(-1.1f, .6f), new(-1.12f, -.1f), new(-.95f, -.9f), new(-.5f, -1.42f)]);
                b.Patch(pale, 0, -.12f, -.012f, 1.56f, .78f);
                b.Patch(Petrol.Tint(.6f), 0, -.02f, -.024f, 1.36f, .58f);
                b.Decal(warm.Tint(1.3f), -.036f, [new(-.5f, .06f), new(-.3f, .06f), new(.02f, .5f), new(-.18f, .5f)]);          // what it guards him from
                foreach (int side in LeftAndRight) b.Spot(pale, side * .98f, .34f, -.012f, .09f, 10);
                for (int slit = 0; slit < 3; slit++) b.Patch(pale, 0, -.62f - slit * .2f, -.012f, .8f - slit * .16f, .07f);
                break;
            default:
                b.Decal(livery, 0, [new(-1.7f, -1), new(1.7f, -1), new(1.8f, 0), new(1.35f, .3f), new(.95f, 1.3f), new(-.95f, 1.3f), new(-1.35f, .3f), new(-1.8f, 0)]);
                b.Decal(pale, -.012f, [new(-1.12f, .32f), new(1.12f, .32f), new(.8f, 1.12f), new(-.8f, 1.12f)]);                                        // windscreen
                foreach (int side in LeftAndRight)
                {
                    b.Spot(pale, side * 1.26f, -.2f, -.012f, .34f, 16);
                    b.Spot(warm, side * 1.26f, -.2f, -.024f, .22f, 12);
                }
                for (int bar = 0; bar < 3; bar++) b.Patch(pale, 0, -.5f + bar * .2f, -.012f, 1.3f - bar * .1f, .1f);
                b.Patch(pale, 0, -.94f, -.012f, 3.2f, .2f);
                break;
        }
    }

    // A slotted disc of steel, and the red caliper that grips it.
    static void Brake(MeshBuilder b)
    {
        Paint steel = Zinc with { Rgb = 0x808C94 }, shade = Hollow.Tint(.9f), red = Clay with { Rgb = 0x902C20 };
        b.Spot(shade, 0, 0, 0, 1.5f, 28);
        b.Spot(steel, 0, 0, -.012f, 1.42f, 28);
        const int slots = 12;
        for (int slot = 2; slot < slots - 1; slot++)        // the others are below the caliper
        {
            Vector2 foot = Around(slot, slots) * .78f, head = Around(slot + .6f, slots) * 1.28f, wide = Vector2.Normalize(new(foot.Y - head.Y, head.X - foot.X)) * .04f;
            b.Decal(shade, -.024f, [foot - wide, head - wide, head + wide, foot + wide]);
        }
        b.Spot(shade, 0, 0, -.024f, .66f, 20);
        b.Spot(steel.Tint(.7f), 0, 0, -.036f, .6f, 20);
        for (int bolt = 0; bolt < 5; bolt++)
        {
            var at = Around(bolt + .25f, 5) * .4f;
            b.Spot(shade, at.X, at.Y, -.048f, .075f, 8);
        }
        b.Spot(shade, 0, 0, -.048f, .2f, 12);
        Arc(shade, -.06f, .8f, 1.78f, 2.32f);
        Arc(red, -.074f, .86f, 1.72f, 2.2f);
        Arc(red.Tint(1.4f), -.086f, 1.5f, 1.58f, 1.9f);                                                     // light on its back
        foreach (int end in LeftAndRight)
        {
            var at = Around(end * 1.6f, 20) * 1.17f;
            b.Spot(shade, at.X, at.Y, -.086f, .17f, 12);
            b.Spot(steel, at.X, at.Y, -.098f, .11f, 6);
        }

        // Around the disc's right side, from so far below its middle to as far above, in twentieths of a turn.
        void Arc(Paint paint, float z, float inner, float outer, float half)
        {
            const int parts = 6;
            for (int part = 0; part < parts; part++)
            {
                Vector2 low = Around((part * 2f / parts - 1) * half, 20), high = Around(((part + 1) * 2f / parts - 1) * half, 20);
                b.Decal(paint, z, [low * inner, low * outer, high * outer, high * inner]);
            }
        }
    }

    /// Sheets in two colours, 3 m high, with a gate and its sign in the middle.
    public static void Fence(MeshBuilder b, string sign)
    {
        const float Sheet = 1.5f;
        var chance = new Random(sign.Length);
        Weeds(b, sign.Length);
        Weeds(b, sign.Length + 1, tall: true);
        int number = 0;
        for (float x = (Sheet - Length) / 2; x < Length / 2; x += Sheet, number++)
        {
            if (MathF.Abs(x) < 3 * Sheet) continue;
            // One colour from post to post; here and there a bare sheet has been put in.
            var paint = (chance.Next(9) == 0 ? sheet : number / 3 % 2 == 0 ? slate : sand).Tint(chance.Between(.94f, 1.06f));
            float height = chance.Between(2.95f, 3.15f);
            b.Screen(paint, x, 0, Sheet, height);
            foreach (int rib in LeftAndRight) b.Patch(paint.Tint(.84f), x + rib * Sheet / 4, 0, -.015f, .12f, height);      // its ribs
        }
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.5f * Sheet, 0, 0)) GateLeaf(b, 3 * Sheet - .06f, side);
        int field = sign.Length * 2;        // so that two sides do not bear the same where they meet
        for (float x = 1.5f * Sheet - Length / 2; x < Length / 2; x += 3 * Sheet, field++)
            if (MathF.Abs(x) > 3 * Sheet) using (b.Place(x, 0, -.03f)) Painted(b, field * 3 % 7);
        for (float x = -Length / 2; x <= Length / 2; x += 3 * Sheet)
            b.Slab(Petrol, x, 0, -.02f, .2f, MathF.Abs(x) == 3 * Sheet ? 6.4f : 3.3f, .2f);                                 // posts
        b.Slab(Ivory, 0, 4.9f, 0, 8.8f, 1.4f, .12f);                                                                        // sign
        b.Words(Petrol, sign, 0, 5.6f, -.08f, .72f);
    }

    // Of sheet in a white frame with a brace, and shut by a chain.
    static void GateLeaf(MeshBuilder b, float wide, int side)
    {
        const float high = 2.9f, frame = .16f;
        b.Screen(brown, 0, .06f, wide, high);
        foreach (float y in (ReadOnlySpan<float>)[.06f, high / 2, high - frame + .06f]) b.Patch(Ivory.Tint(1.1f), 0, y, -.02f, wide, frame);
        foreach (int end in LeftAndRight) b.Patch(Ivory.Tint(1.1f), end * (wide - frame) / 2, .06f, -.032f, frame, high);
        foreach (float y in (ReadOnlySpan<float>)[.14f, high / 2 + .08f])
        {
            float hinge = side * (wide / 2 - frame), latch = -hinge, rise = high / 2 - .1f;
            b.Decal(Ivory, -.01f, [new(hinge, y), new(hinge, y + .24f), new(latch, y + rise), new(latch, y + rise - .24f)]);
        }
        b.Stripes(0, .24f, -.044f, wide - frame * 2, .34f);
        if (b.Coarse || side < 0) return;
        for (int link = 0; link < 7; link++)
        {
            float at = link / 3f - 1;
            b.Spot(Hollow, at * .34f - wide / 2 - .03f, 1.3f + at * at * .16f, -.05f, .055f, 6);
        }
        b.Patch(Butter, -wide / 2 - .03f, 1.02f, -.06f, .22f, .24f);                                         // its lock
    }

    // What somebody has put on three sheets of the fence, 4.5 m wide.
    static void Painted(MeshBuilder b, int kind)
    {
        switch (kind)
        {
            case 0:         // an aircraft over the hills
                b.Patch(slate.Tint(1.4f), 0, .7f, 0, 4.1f, 1.7f);
                b.Decal(Mint, -.012f, [new(-2.05f, .7f), new(2.05f, .7f), new(2.05f, 1.05f), new(.9f, 1.3f), new(-.4f, 1), new(-1.2f, 1.25f),
                    new(-2.05f, 1.1f)]);
                b.Decal(Ivory, -.024f, [new(-1.3f, 1.7f), new(1, 1.62f), new(1.35f, 1.74f), new(1.05f, 1.88f), new(-1.2f, 1.88f)]);     // fuselage
                b.Decal(Ivory, -.024f, [new(-1.35f, 1.8f), new(-.9f, 1.86f), new(-1.2f, 2.25f), new(-1.5f, 2.25f)]);                    // fin
                b.Decal(Butter, -.036f, [new(-.3f, 1.76f), new(.35f, 1.76f), new(-.15f, 1.4f), new(-.5f, 1.4f)]);                       // wing
                Wheels(b, 1.5f);
                break;
            case 1:         // an advertisement, and what grows on it
                b.Patch(Petrol, .3f, 1, 0, 2.6f, 1.3f);
                b.Patch(Butter, .3f, 1.08f, -.012f, 2.44f, 1.14f);
                b.Words(Petrol, "GOOD OIL", .3f, 1.78f, -.024f, .34f);
                b.Patch(Petrol, .3f, 1.22f, -.024f, 1.9f, .1f);
                b.Patch(Petrol, .3f, 1.4f, -.024f, 1.4f, .06f);
                Ivy(b, -1.7f);
                break;
            case 2:         // rust, and a sheet that mends it
                for (int run = 0; run < 9; run++)
                {
                    float x = run * .46f - 1.9f;
                    b.Decal(sheet.Towards(Rust, .6f), 0, [new(x - .2f, 0), new(x + .2f, 0), new(x + .06f, .22f + run * 5 % 7 * .09f)]);
                }
                b.Patch(Zinc, .9f, 1.1f, -.012f, 1.2f, .9f);
                if (!b.Coarse) Leaning(b);
                foreach (int side in LeftAndRight)
                    foreach (float y in (float[])[1.16f, 1.88f]) b.Spot(Hollow, .9f + side * .52f, y, -.024f, .045f, 5);
                break;
            case 4:         // the sun over the sea, as somebody's children have painted it
                b.Patch(Butter.Tint(1.15f), 0, .5f, 0, 4.2f, 2.1f);
                for (int ray = 0; ray < 5; ray++)
                {
                    Vector2 way = Around(ray * 2 + .5f, 20), next = Around(ray * 2 + 1.5f, 20);
                    float far = 1.02f / MathF.Max(way.Y, MathF.Abs(way.X) * .55f), further = 1.02f / MathF.Max(next.Y, MathF.Abs(next.X) * .55f);
                    b.Decal(Ivory.Tint(1.2f), -.012f,
                        [new(0, 1.1f), new Vector2(0, 1.1f) + way * MathF.Min(far, 2), new Vector2(0, 1.1f) + next * MathF.Min(further, 2)]);
                }
                b.Spot(Ivory.Tint(1.35f), 0, 1.1f, -.024f, .62f, 20);
                b.Decal(Sky, -.036f, [new(-2.1f, .5f), new(2.1f, .5f), new(2.1f, 1.16f), new(1.4f, 1.06f), new(.7f, 1.16f), new(0, 1.06f), new(-.7f, 1.16f), new(-1.4f, 1.06f),
                    new(-2.1f, 1.16f)]);
                b.Decal(Ivory.Tint(1.35f), -.048f, [new(.7f, .86f), new(1.6f, .86f), new(1.15f, 1.7f)]);                              // a sail
                b.Decal(Petrol, -.048f, [new(.8f, .62f), new(1.5f, .62f), new(1.75f, .8f), new(.55f, .8f)]);
                if (b.Coarse) break;
                Wheels(b, 1.7f);
                using (b.Place(-.75f, 0, -.26f, 3, 13, 2)) RepairStock.Door(b, CarPaint(1), hasGlass: true, 2);       // nobody has fetched it yet
                break;
            case 5:         // keep clear
                b.Stripes(0, .16f, -.01f, 4.2f, .34f);
                b.Spot(Ivory.Tint(1.3f), -.9f, 1.7f, 0, .62f, 22);
                b.Spot(Butter, -.9f, 1.7f, -.012f, .56f, 22);
                b.Spot(Petrol, -.9f, 1.7f, -.024f, .42f, 20);
                using (b.Place(-.9f, 1.7f, -.036f, 0, 0, 45)) b.Patch(Butter, 0, -.5f, 0, .13f, 1);
                b.Words(Ivory.Tint(1.3f), "KEEP", .9f, 1.95f, 0, .42f);
                b.Words(Ivory.Tint(1.3f), "CLEAR", .9f, 1.4f, 0, .42f);
                break;
            case 6:         // what is on this month, one bill over the other
                foreach (var (x, y, turn, paper) in (ReadOnlySpan<(float, float, float, Paint)>)[(-1.3f, .9f, 2, Mint),
                    (-.1f, 1.05f, -3, Ivory.Tint(1.25f)), (1.2f, .85f, 1.5f, Sky.Tint(1.2f))])
                    using (b.Place(x, y, x * -.004f, 0, 0, turn))
                    {
                        b.Patch(paper, 0, 0, 0, 1.16f, 1.6f);
                        b.Patch(Petrol, 0, .12f, -.012f, .9f, .1f);
                        b.Patch(Petrol, 0, .3f, -.012f, .6f, .06f);
                        b.Spot(x < -1 ? Ivory.Tint(1.3f) : Butter.Tint(1.1f), 0, .95f, -.012f, .42f, 16);
                        b.Decal(Petrol, -.024f, [new(-.4f, .92f), new(.4f, .86f), new(.46f, .96f), new(0, 1.06f), new(-.3f, 1.24f), new(-.42f, 1.22f)]);
                    }
                break;
            default:
                b.Patch(Ivory.Tint(1.3f), .7f, 1.42f, 0, .8f, .16f);
                b.Decal(Ivory.Tint(1.3f), 0, [new(1.1f, 1.2f), new(1.1f, 1.8f), new(1.55f, 1.5f)]);
                b.Words(Ivory.Tint(1.3f), "OUT", -.8f, 1.5f, 0, .6f);
                Ivy(b, 2);
                break;
        }
    }

    static void Wheels(MeshBuilder b, float x)
    {
        using (b.Place(x - .36f, .4f, -.16f, 0, -14)) b.RoadWheel(Ivory, 0, 0, -.1f, .4f, .2f);
        using (b.Place(x + .37f, .36f, -.26f, 8, -18)) b.RoadWheel(Butter, 0, 0, -.1f, .36f, .2f);
    }

    // What nobody has fetched yet: wheels, a bonnet, a bumper.
    static void Leaning(MeshBuilder b)
    {
        Wheels(b, -1);
        using (b.Place(.75f, 0, -.34f, 0, 14, 4))
        {
            Paint bonnet = CarPaint(1);
            b.Profile(bonnet, .05f, [new(-.7f, 0), new(.7f, 0), new(.76f, .3f), new(.66f, 1.05f), new(-.66f, 1.05f), new(-.76f, .3f)]);
            foreach (int side in LeftAndRight)
                b.Decal(bonnet.Tint(.7f), -.032f, [new(side * .3f, .06f), new(side * .36f, .06f), new(side * .26f, 1), new(side * .2f, 1)]);
        }
        b.Paint = Zinc.Tint(1.3f);
        b.Strut(new(1.45f, 0, -.3f), new(1.8f, 1.7f, -.06f), .05f);
    }

    // It climbs to the top, from above the grass.
    static void Ivy(MeshBuilder b, float x)
    {
        var chance = new Random((int)(x * 10));
        for (int leaf = 0; leaf < (b.Coarse ? 10 : 22); leaf++)
        {
            float y = leaf * (b.Coarse ? .22f : .1f) + .84f, size = chance.Between(.14f, .24f) * (b.Coarse ? 1.5f : 1);
            float at = x + chance.Within(.42f - y * .09f);
            b.Decal(grass.Tint(chance.Between(.55f, .95f)), -.11f - leaf % 12 * .008f, [new(at, y - size),
                new(at + size * .8f, y + size * .2f), new(at, y + size * .6f), new(at - size * .8f, y + size * .2f)]);
        }
    }

    /// The airfield's control tower.
    public static void Tower(MeshBuilder b)
    {
        for (int storey = 0; storey < 5; storey++)
            b.Shell(storey % 2 == 0 ? Ivory : Butter, storey * 3, 2.2f, storey * 3 + 3, 2.2f, 16);              // shaft
        b.Shell(Ivory, 14, 2.2f, 15.4f, 4, 16);                                                                 // corbel
        b.Shell(Petrol, 15.4f, 4, 16.2f, 4, 16);                                                                // gallery
        b.Shell(window, 16.2f, 3.3f, 18.6f, 3.9f, 16);                                                          // glazing
        b.Disc(Ivory, 18.6f, .5f, 4.3f, 16);                                                                    // roof
        for (int post = 0; post < 8; post++)
        {
            var way = Around(post, 8);
            b.Strut(new(way.X * 3.35f, 16.2f, way.Y * 3.35f), new(way.X * 3.95f, 18.6f, way.Y * 3.95f), .1f);   // mullion
        }
        b.Strut(new(0, 19, 0), new(0, 23, 0), .1f);                                                             // aerial
    }
}
