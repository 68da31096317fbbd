using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// The shooting range: three lanes, 6 m from each other, from the firing line at z = 0 to the butt at z = 30. All that stands still is cool
/// or white, so that a target is the one warm thing in a lane.
static class DepotRange
{
    const float apart = 6, start = 3, end = 30.2f, half = 2.3f;

    static readonly Paint
        apron = new(0x787C7C, .6f, Grain.Concrete, .6f),
        turf = new(0x66703E, .05f, Grain.Plaster, .8f),
        bank = new(0x5C6A40, .05f, Grain.Plaster, .8f),
        earth = new(0x7C7262, .05f, Grain.Plaster, .9f),
        planks = new(0x6E6250, .1f, Grain.Wood, .8f),
        brass = new(0xE0A840, .8f),
        sleepers = new(0x3A4450, .1f, Grain.Wood, .6f),     // dark, so that targets stand out
        white = Palette.Cream,
        timber = new(0x7C6248, .1f, Grain.Wood, .7f),
        warning = new(0xF0781C, .2f),
        ink = Palette.Black;

    static readonly Paint[] lanes =
        [new(0x44606E, .2f, Grain.Concrete, .8f), new(0x5C6850, .2f, Grain.Concrete, .8f), new(0x785448, .2f, Grain.Concrete, .8f)];

    static Paint LaneAt(int lane) => lanes[lane + 1];

    /// Mown grass, and in it lanes of trodden earth. Where one shoots from lie planks, with what is left of the lane's colour along them.
    public static void Ground(MeshBuilder b)
    {
        b.Paint = apron;
        b.Sheet(-14, -12, 13, start, 0, 3);
        b.Joints(-14, -12, 13, start, 3);
        for (float z = start; z < 36; z += 3)
        {
            b.Paint = turf.Tint((int)z / 3 % 2 == 0 ? .92f : 1.1f);
            b.Sheet(-14, z, 13, z + 3, 0, 3);                                                       // as the mower went
        }
        DepotGround.Mark(b, white, 0, 2.4f, 24, .25f);                                              // firing line
        for (int lane = -1; lane <= 1; lane++)
        {
            float x = lane * apart;
            b.Paint = earth;
            b.Sheet(x - half, start, x + half, end, Coat, 3);
            foreach (int side in LeftAndRight) DepotGround.Mark(b, white, x + side * (half - .12f), (start + end) / 2, .14f, end - start, Coat * 2);
            foreach (int z in (ReadOnlySpan<int>)[10, 18, 26]) DepotGround.Mark(b, white, x, z + .9f, half * 2 - .5f, .14f, Coat * 2);
            Deck(b, x, LaneAt(lane));
            using (b.Place(x, Coat * 2, 5.6f, 0, 90)) b.Words(white.Tint(.86f), $"{lane + 2}", 0, 0, 0, 2.6f);
        }
        Wear(b);
        b.Footprints(new(-7, -4), new(-6, 0));
        b.Footprints(new(.4f, -5), new(0, -.4f));
        b.Footprints(new(2, -1), new(12, -1.3f));
    }

    /// Planks across the lane, a worn stripe of its colour on either side, and spent cartridges before the counter.
    static void Deck(MeshBuilder b, float x, Paint colour)
    {
        const float from = -6, to = start - .75f, plank = .33f;
        var chance = new Random((int)x + 20);
        for (float z = from; z < to - .01f; z += plank) b.Groove(new(x - half, z), new(x + half, z), .02f, .3f);
        for (float z = from; z < to - .01f;)
        {
            float deep = MathF.Min(chance.Next(2, 5) * plank, to - z);
            DepotGround.Mark(b, planks.Tint(chance.Between(.84f, 1.08f)), x, z + deep / 2, half * 2, deep);
            foreach (int side in LeftAndRight)
                DepotGround.Mark(b, colour.Tint(chance.Between(.9f, 1.05f)), x + side * (half - .2f), z + deep / 2, .16f, deep - chance.Next(2) * plank, Coat * 2);
            z += deep;
        }
        for (int i = 0; i < 16; i++)
            using (b.Place(x + chance.Between(-1.2f, 1.5f), Coat * 2.5f, chance.Between(-1.9f, .3f), chance.Next(180))) b.Pool(brass, 0, 0, 0, .1f, .03f);
    }

    /// Where feet, targets and shots have worn the lanes down.
    static void Wear(MeshBuilder b)
    {
        var chance = new Random(12);
        for (int lane = -1; lane <= 1; lane++)
        {
            float x = lane * apart;
            foreach (var (from, to, shade) in (ReadOnlySpan<(float, float, float)>)[(3.1f, 9.6f, .9f), (14.2f, 18.6f, 1.12f), (23, 26.6f, .88f)])
                DepotGround.Mark(b, earth.Tint(shade), x, (from + to) / 2, half * 2 - .5f, to - from, Coat * 1.5f);
            for (float z = 4.4f; z < 29; z += chance.Between(1.3f, 2.6f)) Bare(x + chance.Between(-1.5f, 1.5f), z, chance.Between(.16f, .5f));
        }

        // A ragged patch of stony ground, with a paler rim.
        void Bare(float x, float z, float size)
        {
            const int Corners = 11;
            Span<Vector2> outline = stackalloc Vector2[Corners];
            for (int i = 0; i < Corners; i++) outline[i] = Symmetry.Around(i, Corners) * new Vector2(size * 1.5f, size * .8f) * chance.Between(.55f, 1);
            foreach (var (paint, share, up) in (ReadOnlySpan<(Paint, float, float)>)[(apron.Tint(1.2f), 1.08f, 2.4f), (apron.Tint(.84f), 1, 3)])
            {
                b.Paint = paint;
                int middle = b.Add(new(x, Coat * up, z), Vector3.UnitY, default), first = b.Vertices.Count;
                foreach (var corner in outline) b.Add(new(x + corner.X * share, Coat * up, z + corner.Y * share), Vector3.UnitY, corner);
                for (int i = 0; i < Corners; i++) b.Triangle(middle, first + i, first + (i + 1) % Corners);
            }
        }
    }

    /// Old sleepers between the lanes, every third with a white head.
    public static void Lanes(MeshBuilder b)
    {
        const float length = 2.2f;
        for (int side = -3; side <= 3; side += 2)
            for (int part = 0; part * length < end - start - length; part++)
                b.Slab(part % 3 == 0 ? white.Tint(.9f) : timber.Tint(.8f + part % 2 * .16f), side * apart / 2, 0, start + .4f + (part + .5f) * length, .3f, .2f,
                    length - .1f);
    }

    /// Where a target rises: a striped sill between the posts of its stand, with sandbags at their feet. Nothing crosses the target: it is what one
    /// is to see.
    public static void Step(MeshBuilder b)
    {
        for (int stripe = -2; stripe <= 2; stripe++) b.Slab(stripe % 2 == 0 ? warning : white, stripe * .4f, 0, -.1f, .4f, .24f, .16f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(timber, side * 1.12f, 0, .1f, .14f, .95f, .12f);
            b.Slab(white, side * 1.12f, .95f, .1f, .18f, .1f, .16f);
            using (b.Place(side * 1.42f, 0, -.12f, side * 14)) GoodsKit.Sandbags(b, 1.05f, 2, 3 + side);
        }
    }

    /// A stand to shoot from: 1.7 m of counter, as high as any cover, with its lane's colour and number on both sides.
    public static void Stand(MeshBuilder b, string mark)
    {
        var paint = LaneAt(mark is "1" or "2" or "3" ? mark[0] - '2' : 0) with { Grain = Grain.Scratches };
        b.Slab(Palette.SteelDark, 0, 0, 0, 1.6f, .1f, .66f);                                        // plinth
        b.Paint = planks.Tint(.86f);
        b.Block(0, .1f, 0, 1.7f, 1.02f, .74f, .04f);                                                  // counter
        b.Paint = planks.Tint(1.3f);
        b.Block(0, 1.1f, 0, 1.76f, .1f, .84f, .03f);                                                // its top
        b.BothSides(_ =>
        {
            const float Face = -.372f;
            for (int board = 0; board < 6; board++)                                                             // boards on its face
            {
                // The lane's colour, rubbed off at the foot.
                if (board < 3) b.Patch(paint.Tint(board % 2 == 0 ? .9f : 1.05f), board * .26f - .65f, .32f + board * 2 % 3 * .04f, Face - .008f, .25f, .66f - board * 2 % 3 * .04f);
                else if (board % 2 == 0) b.Patch(planks.Tint(1.02f), board * .26f - .65f, .23f, Face - .008f, .25f, .76f);
                if (board > 0) b.Patch(planks.Tint(.36f), board * .26f - .78f, .23f, Face - .014f, .014f, .76f);
            }
            b.Slab(timber.Tint(.55f), 0, .106f, Face, 1.66f, .13f, .05f);                                         // dark foot
            b.Slab(timber, 0, .99f, Face, 1.66f, .1f, .05f);
            foreach (int side in LeftAndRight)
            {
                b.Slab(Palette.Steel, side * .784f, .114f, Face, .122f, .97f, .06f);                                // corner irons
                foreach (float up in (ReadOnlySpan<float>)[.2f, .6f, .98f]) b.Spot(Palette.SteelDark, side * .784f, up, Face - .038f, .022f, 6);
            }
            b.Words(white, mark, -.45f, .62f, Face - .024f, .56f);
            b.Patch(white, .3f, .36f, Face - .024f, .52f, .54f);                                              // a used target, pinned up
            foreach (var (ring, size) in (ReadOnlySpan<(Paint, float)>)[(warning, .2f), (white, .14f), (warning, .08f)])
                b.Spot(ring, .3f, .63f, Face - .043f + (size - .08f) * .1f, size, 14);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(.2f, .7f), (.34f, .58f), (.42f, .76f), (.28f, .47f)])
                b.Spot(ink, x, y, Face - .051f, .018f, 6);
        });
    }

    /// A duck in a sailor's cap, cut from a white board. It has no rings, so it does not count, but it breaks.
    public static void Dummy(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, 0, .03f, .7f, .07f, .3f);                                      // foot
        b.Slab(white.Tint(.8f), 0, 0, .05f, .1f, .7f, .05f);                                        // stake
        using var _ = b.Place(0, 0, 0, 90);
        b.Paint = white;
        b.Plate([new(-.3f, .45f), new(.34f, .45f), new(.56f, .66f), new(.72f, 1.04f), new(.46f, .96f), new(.16f, .98f), new(.1f, 1.1f), new(.13f, 1.36f),
            new(.02f, 1.54f), new(-.2f, 1.58f), new(-.38f, 1.46f), new(-.42f, 1.28f), new(-.34f, 1.12f), new(-.46f, .9f), new(-.46f, .66f)], .08f, .005f);
        b.Paint = LaneAt(-1);
        b.Plate([new(-.12f, .66f), new(.2f, .6f), new(.44f, .84f), new(.1f, .86f)], .1f, .005f);                                    // wing
        b.Plate([new(-.4f, 1.5f), new(.08f, 1.5f), new(.12f, 1.62f), new(-.04f, 1.74f), new(-.3f, 1.74f), new(-.44f, 1.62f)], .11f, .005f);   // cap
        b.Plate([new(-.36f, .98f), new(.1f, .98f), new(.12f, 1.06f), new(-.36f, 1.06f)], .1f, .005f);                               // scarf
        b.Paint = Palette.Yellow;
        b.Plate([new(-.7f, 1.24f), new(-.36f, 1.16f), new(-.36f, 1.38f)], .1f, .005f);                                              // bill
        b.Paint = ink;
        b.Plate([new(-.26f, 1.32f), new(-.16f, 1.32f), new(-.16f, 1.44f), new(-.26f, 1.44f)], .1f, .005f);                          // eye
    }

    /// A ball of water on four legs, in white and orange: one sees from everywhere where the range is.
    public static void WaterTower(MeshBuilder b)
    {
        const float deck = 9.4f, radius = 3;
        const int sides = 16, rows = 8;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn + 45))
            {
                b.Paint = Palette.Steel;
                b.Bar(new(0, 0, 3), new(0, deck, 1.9f), .16f, sides: 6);                            // leg
                b.Strut(new(0, deck * .45f, 2.48f), new(2.48f, deck * .45f, 0), .07f);              // ring
                b.Strut(new(0, .4f, 2.95f), new(2.48f, deck * .45f, 0), .05f);                      // brace
                b.Strut(new(0, deck * .45f, 2.48f), new(1.95f, deck - .2f, 0), .05f);
            }
        b.Paint = Palette.Steel;
        b.Cylinder(0, deck, .35f, sides: 10);                                                       // riser
        b.Slab(Palette.SteelDark, 0, deck - .1f, 0, 4.6f, .16f, 4.6f);
        for (int row = 0; row < rows; row++)
            for (int side = 0; side < sides; side++)
            {
                b.Paint = (row / 2 + side / 2) % 2 == 0 ? white : warning;
                int first = b.Vertices.Count;
                foreach (var (up, round) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)])
                {
                    var (sin, cos) = MathF.SinCos(((row + up) / (float)rows - .5f) * MathF.PI);
                    var way = Symmetry.Around(side + round, sides);
                    Vector3 normal = new(way.X * cos, sin, way.Y * cos);
                    b.Add(new Vector3(0, deck + radius * .9f, 0) + normal * radius, normal, new(side, row));
                }
                b.Quad(first, first + 1, first + 2, first + 3);
            }
        using (b.Place(0, deck + radius * 1.85f, 0)) DepotKit.WarningLight(b, .2f);
    }

    /// Pennants in the lanes' colours on a line between two poles, 22 m apart.
    public static void Bunting(MeshBuilder b)
    {
        const float half = 11, top = 5.4f;
        const int count = 30;
        foreach (int side in LeftAndRight) b.Slab(white, side * half, 0, 0, .14f, top + .1f, .14f);
        b.Paint = Palette.SteelDark;
        for (int i = 0; i < 6; i++) b.Bar(On(i / 6f), On((i + 1) / 6f), .03f, sides: 3);
        for (int i = 0; i < count; i++)
        {
            b.Paint = LaneAt(i % 4 - 1 is var lane && lane < 2 ? lane : 0) with { Grain = Grain.Cloth };
            if (i % 2 > 0) b.Paint = white with { Grain = Grain.Cloth };
            var at = On((i + .5f) / count);
            using (b.Place(at.X, at.Y, 0, 90 + i * 37 % 24 - 12)) b.Plate([new(-.27f, 0), new(.27f, 0), new(0, -.66f)], .05f, 0);
        }

        static Vector3 On(float share) => new((share * 2 - 1) * half, top - 3.4f * share * (1 - share), 0);
    }

    /// How far it is.
    public static void Distance(MeshBuilder b, string mark)
    {
        foreach (int side in LeftAndRight) b.Slab(white, side * .86f, 0, .08f, .12f, 2.75f, .1f);   // posts
        b.Slab(timber, 0, 2.1f, 0, 1.9f, .6f, .07f);                                                // board
        b.Words(white, mark, 0, 2.4f, -.045f, .36f);
    }

    /// The bank of earth behind the targets, 25 m wide, faced with timber and numbered by lanes. It bears no rings: what has them counts.
    public static void Butt(MeshBuilder b)
    {
        b.Paint = bank;
        b.Block(0, 0, 2.6f, 25, 5.4f, 5, .3f, .94f, .3f);                                                               // bank
        for (int row = 0; row < 6; row++)
            for (int part = -2; part <= 2; part++)
                b.Slab(sleepers.Tint(.95f + (row * 3 + part + 2) % 4 * .09f), part * 5, row * .5f, 0, 5, .47f, .4f);    // timber
        b.Paint = sleepers;
        foreach (int side in LeftAndRight) b.Plate([new(.2f, 0), new(5.1f, 0), new(3.5f, 5.5f), new(1.7f, 5.5f)], .3f, .03f, side * 12.5f);     // its ends
        for (float x = -12.5f; x < 13; x += 5) b.Slab(Palette.SteelDark, x, 0, -.1f, .3f, 3.3f, .5f);                   // posts
        for (int lane = -1; lane <= 1; lane++)
        {
            b.Slab(white, lane * apart, 3.1f, -.08f, 2.7f, 2.1f, .12f);                                                 // lane's board
            b.Slab(LaneAt(lane), lane * apart, 3.22f, -.16f, 2.46f, 1.86f, .06f);
            b.Words(white, $"{lane + 2}", lane * apart, 4.15f, -.2f, 1.4f);
        }
    }
}
