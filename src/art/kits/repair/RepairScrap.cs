using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What is beyond repair.
static class RepairScrap
{
    const float Pitch = 1.12f;      // an upper car lies on the lower one's roof

    static readonly Paint sleeper = Palette.WoodDark with { Rgb = 0x9C8468 };

    /// Cars on top of each other, 4.2 x 1.8 m, as many as reach that height.
    public static void Wrecks(MeshBuilder b, float height, int seed)
    {
        var chance = new Random(seed);
        int count = 1 + (int)MathF.Round((height - RepairCar.Height) / Pitch);
        for (int i = 0; i < count; i++)
            using (b.Place(chance.Within(.03f), i * Pitch, 0, i * 180 + chance.Within(1.5f)))
            {
                RepairCar.Build(b, CarPaint(seed + i), seed + i);
                if (i + 1 < count) Props(b, chance);
            }
    }

    // What bears the next one above bonnet and boot. Nobody sees through between them.
    static void Props(MeshBuilder b, Random chance)
    {
        b.Slab(Hollow, 0, .82f, 0, 2.3f, .44f, 1);
        foreach (int end in LeftAndRight)
            using (b.Place(end * 1.42f, .8f, 0, chance.Within(3)))
                for (int course = 0; course < 3; course++)
                    foreach (int side in LeftAndRight)
                        if (course % 2 == 0) b.Slab(sleeper.Tint(chance.Between(.85f, 1.15f)), 0, course * .17f, side * .46f, .9f, .165f, .24f);
                        else b.Slab(sleeper.Tint(chance.Between(.85f, 1.15f)), side * .28f, course * .17f, 0, .26f, .165f, side * end > 0 ? 2.02f : 1.25f);
    }

    /// A car under a magnet, on a rope of that length below the origin.
    public static void Catch(MeshBuilder b, float rope)
    {
        b.Paint = Hollow;
        b.Strut(default, new(0, -rope, 0), .05f);                                       // rope
        using (b.Place(0, -rope, 0)) b.Drum(Tread, Palette.Yellow, .9f, .45f, 12);      // magnet
        using var hanging = b.Place(0, -rope - RepairCar.Height, 0, 0, 0, 6);
        RepairCar.Build(b, Sky, 1, isPlain: true);
        b.Slab(Hollow, 0, .15f, 0, 3.9f, .06f, 1.5f);                                   // seen from below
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
            if (i == 26) RepairCar.Build(b, paint, isPlain: true);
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
