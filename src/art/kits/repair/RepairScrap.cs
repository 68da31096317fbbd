using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What is beyond repair.
static class RepairScrap
{
    const float WreckHeight = .8f;

    /// Flattened cars on top of each other, 4.2 x 1.8 m.
    public static void Wrecks(MeshBuilder b, int count, int seed)
    {
        var chance = new Random(seed);
        b.Slab(Rust.Tint(.4f), 0, 0, 0, 3.7f, count * WreckHeight - .4f, 1.4f);     // nobody sees through between them
        for (int i = 0; i < count; i++)
            using (b.Place(chance.Between(-.08f, .08f), i * WreckHeight, 0, i * 180 + chance.Between(-3, 3), 0, chance.Between(-2, 2)))
                Wreck(b, CarPaint(seed + i), .3f);
    }

    /// A car under a magnet, on a rope of that length below the origin.
    public static void Catch(MeshBuilder b, float rope)
    {
        b.Paint = Hollow;
        b.Strut(default, new(0, -rope, 0), .05f);                                       // rope
        using (b.Place(0, -rope, 0)) b.Drum(Tread, Palette.Yellow, .9f, .45f, 12);      // magnet
        using var hanging = b.Place(0, -rope - 1.1f, 0, 0, 0, 6);
        Wreck(b, Sky, .62f);
        b.BothSides(way => b.RoadWheel(Ivory, 1.3f, 0, -.92f, .36f, .24f));
    }

    /// A car without wheels, 4.2 m long and along x, that has lost some of its height above the doors.
    public static void Wreck(MeshBuilder b, Paint paint, float roof)
    {
        float top = .5f + roof;
        b.Profile(paint, 1.76f, [new(-2.05f, .04f), .. WheelWell(-1.3f), .. WheelWell(1.3f),
            new(2.05f, .04f), new(2.08f, .42f), new(1, .54f), new(-2, .56f)]);                                              // body
        b.Slab(Hollow, 0, .05f, 0, 3.9f, .4f, 1.3f);                                                                        // what is seen in its wheel wells
        b.Profile(Pane, 1.5f, [new(-1.5f, .5f), new(1, .5f), new(.55f, top - .05f), new(-1.15f, top - .05f)]);              // windows
        b.Slab(paint, -.3f, top - .06f, 0, 1.8f, .07f, 1.62f);                                                              // roof
        b.Slab(paint, -.25f, .5f, 0, .14f, roof - .05f, 1.6f);                                                              // pillars
        b.BothSides(way =>
        {
            foreach (int end in LeftAndRight)
            {
                b.Paint = paint;
                b.Strut(new(end > 0 ? 1 : -1.5f, .5f, -.77f), new(end > 0 ? .55f : -1.15f, top - .04f, -.77f), .05f);       // corner pillar
                b.Slab(Hollow, way * .35f + end * .42f, .42f, -.885f, .16f, .035f, .02f);                                   // door handle
            }
            b.Slab(paint.Tint(.7f), 0, .06f, -.88f, 1.75f, .07f, .04f);                                                     // sill
            if (b.Shows(.03f)) b.Decal(Rust, -.89f, [new(-.25f, .2f), new(-.85f, .14f), new(.45f, .14f), new(.2f, .2f), new(.12f, .27f), new(-.1f, .24f), new(-.22f, .36f),
                new(-.45f, .28f), new(-.62f, .3f), new(-.7f, .2f)]);                                                        // rust that eats its way up
        });
        foreach (int end in LeftAndRight) b.Slab(Zinc.Tint(.85f), end * 2.07f, .06f, 0, .1f, .1f, 1.7f);                    // bumpers
        using var nose = b.Place(2.09f, 0, 0, -90);
        b.Patch(Hollow, 0, .18f, 0, .9f, .18f);                                                                             // grille
        foreach (int side in LeftAndRight)
            b.Turned(side * .64f, .28f, 0, b.Coarse ? 6 : 10, (.12f, 0, Zinc), (.12f, -.03f, Zinc), (.09f, -.03f, Ivory), (0, -.01f, Ivory));  // headlamp
    }

    static ReadOnlySpan<Vector2> WheelWell(float axle) =>
        (Vector2[])[new(axle - .36f, .04f), new(axle - .3f, .27f), new(axle - .13f, .41f), new(axle + .13f, .41f), new(axle + .3f, .27f), new(axle + .36f, .04f)];

    /// Cars pressed into blocks, in layers on a pallet.
    public static void Bales(MeshBuilder b, Vector3 size, int seed)
    {
        const float Pallet = .12f;
        var chance = new Random(seed);
        int layers = (int)MathF.Round(size.Y / .4f);
        float height = (size.Y - Pallet) / layers;
        b.Slab(Palette.Wood, 0, 0, 0, size.X, Pallet, size.Z);                                      // pallet
        b.Slab(Hollow, 0, Pallet, 0, size.X - .2f, size.Y - Pallet - .1f, size.Z - .2f);            // what shows in the gaps
        for (int layer = 0; layer < layers; layer++)
        {
            float seam = chance.Between(-.2f, .2f) * size.X;
            foreach (int side in LeftAndRight)
            {
                float end = side * size.X / 2, length = MathF.Abs(end - seam) - .02f;
                using (b.Place((seam + end) / 2, Pallet + layer * height, 0))
                    Pressed(b, CarPaint(seed + layer * 2 + side + chance.Next(3)).Towards(Rust, chance.Between(.1f, .4f)),
                        new(length, height - .015f, size.Z), top: layer == layers - 1, chance);
            }
        }
        foreach (int side in LeftAndRight)
            b.Slab(Tread, side * size.X * .3f, Pallet, 0, .05f, size.Y - Pallet + .005f, size.Z + .03f);    // straps
    }

    // A car as a block: one colour, dents between corners that keep to the box, and here and there a part that one still knows.
    static void Pressed(MeshBuilder b, Paint paint, Vector3 size, bool top, Random chance)
    {
        Vector3 half = size / 2;
        int folds = Math.Max(2, (int)MathF.Round(size.X / (b.Coarse ? .4f : .28f))), deep = b.Coarse ? 1 : 2;
        using var _ = b.Place(0, half.Y, 0);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                Dented(half.X, half.Y, half.Z, folds, b.Coarse ? 1 : 2);
                int kind = chance.Next(6);
                float x = chance.Within(.6f) * half.X, lean = chance.Within(14);
                if (!b.Coarse) using (b.Place(x, 0, 0, 0, 0, lean)) Leftover(b, half, kind);
            }
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) Dented(half.Z, half.Y, half.X, deep, b.Coarse ? 1 : 2);
        if (top) using (b.Place(0, 0, 0, 0, 90)) Dented(half.X, half.Z, half.Y, folds, deep);

        // The face towards -z, of that half width and half height.
        void Dented(float wide, float high, float near, int across, int up)
        {
            var corners = new Vector3[across + 1, up + 1];
            for (int i = 0; i <= across; i++)
                for (int k = 0; k <= up; k++)
                {
                    bool rim = i == 0 || i == across || k == 0 || k == up;
                    float slip = i == 0 || i == across ? 0 : chance.Within(.5f) * wide / across;
                    float dent = chance.Next(5) < 3 ? chance.Between(0, .03f) : chance.Between(.05f, rim ? .07f : .13f);
                    corners[i, k] = new((i * 2f / across - 1) * wide + slip, (k * 2f / up - 1) * high, dent - near);
                }
            for (int i = 0; i < across; i++)
                for (int k = 0; k < up; k++)
                {
                    bool fold = chance.Next(2) == 0;
                    Vector3 p = corners[i, k], q = corners[i + 1, k], r = corners[i + 1, k + 1], s = corners[i, k + 1];
                    b.Facet(p, q, fold ? r : s, Lit);
                    b.Facet(fold ? p : q, r, s, Lit);
                }
        }

        // As the sky would, also in the shade.
        Paint Lit(Vector3 at, Vector3 normal) => paint.Tint(.92f + normal.Y * .6f + normal.X * .4f);
    }

    // On the front of a block of that half size.
    static void Leftover(MeshBuilder b, Vector3 half, int kind)
    {
        float face = -half.Z - .004f;
        switch (kind)
        {
            case 0:
                b.Turned(0, .02f, face - .02f, 10, (.1f, .05f, Zinc), (.1f, 0, Zinc), (.075f, 0, Ivory.Tint(1.15f)), (0, .02f, Ivory));     // a lamp
                break;
            case 1:
                b.Patch(Ivory, 0, -.11f, face, .3f, .09f);                                                                      // a number plate
                b.Patch(Petrol, 0, -.085f, face - .005f, .22f, .04f);
                break;
            case 2:
                b.Turned(0, 0, face - .015f, 10, (half.Y * .9f, .1f, Tread), (half.Y * .9f, 0, Tread), (half.Y * .55f, .005f, Zinc), (0, .015f, Zinc));    // a wheel
                break;
            case 3:
                b.Decal(Hollow, face, [new(-.24f, -.07f), new(.2f, -.04f), new(.26f, .05f), new(-.16f, .08f)]);   // what was a window
                break;
        }
    }

    /// A hill of several peaks, with sheets, girders, wheels and car bodies that have half sunk into it.
    public static void Heap(MeshBuilder b, Vector3 size, int seed)
    {
        const int sides = 15;
        var chance = new Random(seed);
        var hill = Peak(0, 1);
        Peak(-.27f, .7f);
        Peak(.3f, .56f);
        for (int i = 0; i < 54; i++)
        {
            int ring = chance.Next(i % 3 == 0 ? 4 : 3), side = chance.Next(9) - 1;                 // the side towards z: nobody sees the other
            Vector3 low = Corner(ring, side), along = Corner(ring, side + 1) - low, upwards = Corner(ring + 1, side) - low;
            var up = Vector3.Normalize(Vector3.Cross(upwards, along));
            var across = Vector3.Normalize(along);
            using var lying = b.Place(MeshBuilder.Frame(across, up, Vector3.Cross(across, up),
                low + along * chance.Between(.1f, .8f) + upwards * chance.Between(.1f, .8f)));
            using var slipped = b.Place(0, 0, 0, chance.Next(360), chance.Between(-16, 16), chance.Between(-16, 16));
            var paint = CarPaint(i).Towards(Rust, chance.Between(0, .5f));
            if (i % 25 == 1) Wreck(b, paint, .45f);
            else if (i % 9 == 0) using (b.Place(0, .2f, 0, 0, 90)) b.RoadWheel(Zinc, 0, 0, 0, chance.Between(.5f, .8f), .3f);
            else if (i % 5 == 2) b.Slab(Zinc.Tint(.8f), .8f, -.1f, 0, chance.Between(2, 3.8f), .2f, .2f);                  // girder
            else b.Slab(paint, 0, -.25f, 0, chance.Between(1.2f, 2.8f), chance.Between(.4f, .8f), chance.Between(.9f, 1.9f));    // sheet
        }

        Vector3 Corner(int ring, int side) => hill[ring, (side + sides) % sides];

        Vector3[,] Peak(float x, float share)
        {
            var peak = Bodies.Rough([(1.08f, 0), (.8f, .27f), (.55f, .52f), (.32f, .76f), (.13f, .95f), (0, 1)], sides,
                new(size.X * (.3f + .2f * share), size.Y * share, size.Z / 2 * (.6f + .4f * share)), .07f, chance);
            using (b.Place(x * size.X, 0, 0)) b.Crag(peak, Settled);
            return peak;
        }

        // One colour a facet, by the way it faces.
        static Paint Settled(Vector3 at, Vector3 normal)
        {
            int mixed = (int)MathF.Abs(normal.X * 77 + normal.Y * 53 + normal.Z * 91);
            return Rust.Towards(CarPaint(mixed), mixed % 3 * .22f).Tint(.5f + normal.Y * .35f + mixed % 5 * .05f);
        }
    }
}
