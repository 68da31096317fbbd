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
                RepairCar.Build(b, CarPaint(seed + i), seed + i, isPlain: height > 4 && i < 3);      // such stacks stand behind the fence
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

    /// What lies on the hill, on the side towards z: at which peak, how far up and round, which way it is turned, and how large.
    readonly record struct Find(int Peak, int Ring, int Side, float Turn, Action<MeshBuilder, Paint> Build, uint Rgb, float Size = 1);

    // Few and large, to be known from across the yard, with dark between them.
    static readonly Find[] finds =
    [
        new(0, 3, 3, 160, (b, paint) => RepairCar.Build(b, paint, 3, isPlain: true), 0xC88C28, 1.5f), new(0, 4, 5, 30, Pipe, 0x788488, 1.1f),
        new(0, 2, 2, 12, Bonnet, 0x2F66A0, 1.5f), new(0, 2, 4, 96, Tyre, 0xC8C4B4, 1.3f), new(0, 2, 6, -24, Door, 0xB8AE98, 1.5f),
        new(0, 1, 1, 30, Door, 0x5C8478, 1.4f), new(0, 1, 3, 200, (b, paint) => RepairCar.Build(b, paint, 9, isPlain: true), 0x305E90, 1.35f),
        new(0, 1, 5, 14, Bonnet, 0xC88C28, 1.5f), new(0, 1, 7, 20, Tyre, 0x5C8478),
        new(1, 3, 4, 10, Tyre, 0xC88C28, 1.5f), new(1, 2, 6, 64, Pipe, 0x788488, 1.3f),
        new(2, 3, 3, 10, Door, 0x305E90, 1.5f), new(2, 2, 2, 0, Pipe, 0xC88C28, 1.3f), new(2, 2, 4, 70, Tyre, 0x788488, 1.3f),
    ];

    /// A hill of several peaks, built of what was once a car, an engine room or a wing.
    public static void Heap(MeshBuilder b, Vector3 size, int seed)
    {
        const int sides = 15;
        var chance = new Random(seed);
        ReadOnlySpan<float> middles = [0, -.27f, .3f], heights = [1, .7f, .56f];
        Vector3[][,] peaks = [Peak(middles[0], heights[0]), Peak(middles[1], heights[1]), Peak(middles[2], heights[2])];
        foreach (var find in finds)
        {
            using var there = b.Place(middles[find.Peak] * size.X, 0, 0);
            int side = seed % 2 == 0 ? 8 - find.Side : find.Side;
            Vector3 low = Corner(find.Peak, find.Ring, side), along = Corner(find.Peak, find.Ring, side + 1) - low,
                upwards = Corner(find.Peak, find.Ring + 1, side) - low;
            var up = Vector3.Normalize(Vector3.Cross(upwards, along));
            var across = Vector3.Normalize(along);
            using var lying = b.Place(MeshBuilder.Frame(across, up, Vector3.Cross(across, up), low + (along + upwards) * .4f));
            using var slipped = b.Place(0, 0, 0, find.Turn + chance.Within(14), chance.Within(9), chance.Within(9), find.Size);
            find.Build(b, CarPaint(0) with { Rgb = find.Rgb, Gloss = .3f });
        }

        Vector3 Corner(int peak, int ring, int side) => peaks[peak][ring, (side + sides) % sides];

        Vector3[,] Peak(float x, float share)
        {
            var peak = Bodies.Rough([(1.08f, 0), (.8f, .27f), (.55f, .52f), (.32f, .76f), (.13f, .95f), (0, 1)], sides,
                new(size.X * (.3f + .2f * share), size.Y * share, size.Z / 2 * (.6f + .4f * share)), .07f, chance);
            using (b.Place(x * size.X, 0, 0)) b.Crag(peak, Settled);
            return peak;
        }

        // What has rusted together lies dark below the rest.
        static Paint Settled(Vector3 at, Vector3 normal) =>
            Rust.Towards(Hollow, .8f).Tint(.6f + normal.Y * .3f + (int)MathF.Abs(normal.X * 77 + normal.Z * 91) % 3 * .07f);
    }

    // The parts of the heap lie on y = 0, twice as large as real ones.
    static void Door(MeshBuilder b, Paint paint)
    {
        using var _ = b.Place(0, .2f, -1.1f, 0, 90, 0, 2.4f);
        b.Profile(paint, .1f, [new(-.55f, 0), new(.55f, 0), new(.57f, .98f), new(-.08f, .98f), new(-.55f, .54f)]);
        b.BothSides(way =>
        {
            b.Decal(Pane.Tint(1.5f), -.062f, [new(way * -.42f, .55f), new(way * .48f, .55f), new(way * .48f, .9f), new(way * -.05f, .9f)]);
            b.Patch(paint.Tint(.6f), 0, .3f, -.062f, .98f, .045f);
        });
    }

    static void Bonnet(MeshBuilder b, Paint paint)
    {
        using var _ = b.Place(0, .24f, -1.2f, 0, 90, 0, 1.9f);
        b.Profile(paint, .1f, [new(-.8f, 0), new(.8f, 0), new(.76f, 1), new(.46f, 1.36f), new(-.46f, 1.36f), new(-.76f, 1)]);
        b.BothSides(way =>
        {
            b.Decal(paint.Tint(1.2f), -.062f, [new(-.3f, .1f), new(.3f, .1f), new(.2f, 1.2f), new(-.2f, 1.2f)]);
            foreach (int side in LeftAndRight) b.Patch(paint.Tint(.5f), side * .52f, .2f, -.062f, .12f, .5f);
        });
    }

    static void Tyre(MeshBuilder b, Paint rim)
    {
        const float radius = 1.2f;
        using var _ = b.Place(0, .4f, 0, 0, 90);
        b.Turned(0, 0, 0, 11, (radius, .5f, Tread), (radius, .08f, Tread.Tint(1.4f)), (radius * .6f, 0, rim), (radius * .2f, .14f, Hollow), (0, .14f, Hollow));
    }

    // It sticks out towards whoever looks.
    static void Pipe(MeshBuilder b, Paint paint)
    {
        const float radius = .5f, length = 3;
        using var _ = b.Place(0, -.3f, 0, 0, 0, 58);
        b.Shell(paint, 0, radius, length, radius, 9);
        b.Shell(paint.Tint(1.2f), length - .16f, radius + .07f, length, radius + .07f, 9);                              // its flange
        using (b.Place(0, length, 0, 0, 90))
        {
            b.Spot(paint.Tint(1.2f), 0, 0, 0, radius + .07f, 9);
            b.Spot(Hollow.Tint(.6f), 0, 0, -.015f, radius * .84f, 9);
        }
    }
}
