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
                // Such stacks stand behind the fence, which hides the lower ones.
                if (height > 4 && i < 2)
                {
                    b.Upright(CarPaint(seed + i).Tint(.7f), 0, .2f, 0, 3.9f, Pitch - .2f, 1.6f);
                    continue;
                }
                RepairCar.Build(b, CarPaint(seed + i), seed + i, isPlain: height > 4);
                if (i + 1 < count) Props(b, chance);
            }
    }

    // What bears the next one above bonnet and boot. Nobody sees through between them.
    static void Props(MeshBuilder b, Random chance)
    {
        b.Slab(Hollow, 0, .82f, 0, 2.3f, .44f, 1);
        if (b.Distant)
        {
            foreach (int end in LeftAndRight) b.Upright(sleeper, end * 1.42f, .8f, 0, .76f, .5f, 1.5f);
            return;
        }
        foreach (int end in LeftAndRight)
            using (b.Place(end * 1.42f, .8f, 0, chance.Within(3)))
                for (int course = 0; course < 3; course++)
                    foreach (int side in LeftAndRight)
                        if (course % 2 == 0) Tie(0, course * .17f, side * .46f, .9f, .24f);
                        else Tie(side * .28f, course * .17f, 0, .26f, side * end > 0 ? 2.02f : 1.25f);

        // Its edges have been knocked pale.
        void Tie(float x, float y, float z, float wide, float deep)
        {
            b.Paint = sleeper.Tint(chance.Between(.8f, 1.1f));
            b.Edge = b.Paint.Tint(1.3f);
            b.Block(x, y, z, wide, .165f, deep, .022f);
            b.Edge = null;
        }
    }

    /// A car under a magnet, on a rope of that length below the origin.
    public static void Catch(MeshBuilder b, float rope)
    {
        b.Paint = Hollow;
        b.Strut(default, new(0, -rope, 0), .05f);                                       // rope
        using var hanging = b.Place(0, -rope, 0, 0, 0, 6);
        b.Drum(Tread, Palette.Yellow, .72f, .4f, 14);                                   // magnet
        using (b.Place(0, .12f - RepairCar.Height, 0)) RepairCar.Hanging(b, Sky, 1);
    }

    /// A car on the hill, on the side towards z: at which peak, how far up and round, and which way it is turned.
    readonly record struct Find(int Peak, int Ring, int Side, float Turn, uint Rgb);

    static readonly Find[] cars =
    [
        new(0, 3, 3, 160, 0xC88C28), new(0, 2, 5, 70, 0xB8AE98),
    ];

    // Between them lies what has come off others, all life-size.
    static readonly Action<MeshBuilder, Paint>[] pieces = [Sheet, Door, Sheet, Beam, Sheet, Bonnet, Sheet, Tyre, Sheet, Block, Sheet];
    static readonly uint[] colours = [0xC88C28, 0x305E90, 0xB8AE98, 0x788488, 0x5C8478, 0xA87048, 0x48667C, 0xC8C4B4];

    /// A hill of several peaks, built of what was once a car, an engine room or a wing.
    public static void Heap(MeshBuilder b, Vector3 size, int seed)
    {
        const int sides = 15;
        const float apart = 2.6f, seen = 3;      // metres between two pieces, about; what is lower lies behind the fence
        var chance = new Random(seed);
        ReadOnlySpan<float> middles = [0, -.27f, .3f], heights = [1, .7f, .56f];
        Vector3[][,] peaks = [Peak(middles[0], heights[0]), Peak(middles[1], heights[1]), Peak(middles[2], heights[2])];
        foreach (var car in cars)
            Lay(car.Peak, car.Ring, seed % 2 == 0 ? 8 - car.Side : car.Side, .4f, .4f, car.Turn, 10, 1.15f,
                () => RepairCar.Build(b, Mint with { Rgb = car.Rgb, Gloss = .3f }, car.Side, isPlain: true));
        using (b.Place(size.X * .2f, size.Y * .33f, size.Z * .22f, 14, -14, 10)) Coach(b, seed % 2 == 0 ? Sky.Tint(1.15f) : Palette.Yellow);
        using (b.Place(size.X * -.3f, size.Y * .52f, size.Z * .12f, -24, 4, -16)) Tail(b, seed % 2 == 0 ? Palette.Orange.Tint(1.1f) : Palette.Teal.Tint(1.25f));
        int next = seed;
        for (int peak = 0; peak < peaks.Length; peak++)
            for (int ring = 0; ring < 5; ring++)
                for (int side = 0; side < 8; side++)
                {
                    Vector3 low = Corner(peak, ring, side);
                    if (Corner(peak, ring + 1, side).Y < seen) continue;
                    int across = Math.Max(1, (int)(Vector3.Distance(low, Corner(peak, ring, side + 1)) / apart)),
                        up = Math.Max(1, (int)(Vector3.Distance(low, Corner(peak, ring + 1, side)) / apart));
                    for (int i = 0; i < across * up; i++, next++)
                    {
                        var paint = Mint with { Rgb = colours[next * 3 % colours.Length], Gloss = .2f };
                        var piece = pieces[next % pieces.Length];
                        Lay(peak, ring, side, (i % across + chance.Between(.2f, .8f)) / across, (i / across + chance.Between(.2f, .8f)) / up,
                            chance.Next(360), 30, chance.Between(1.2f, 1.75f), () => piece(b, paint.Tint(chance.Between(.7f, 1.05f))));
                    }
                }

        Vector3 Corner(int peak, int ring, int side) => peaks[peak][ring, (side + sides) % sides];

        void Lay(int peak, int ring, int side, float across, float up, float turn, float tilt, float scale, Action build)
        {
            using var there = b.Place(new ReadOnlySpan<float>([0, -.27f, .3f])[peak] * size.X, 0, 0);
            Vector3 low = Corner(peak, ring, side), along = Corner(peak, ring, side + 1) - low, upwards = Corner(peak, ring + 1, side) - low;
            var normal = Vector3.Normalize(Vector3.Cross(upwards, along));
            var right = Vector3.Normalize(along);
            using var lying = b.Place(MeshBuilder.Frame(right, normal, Vector3.Cross(right, normal), low + along * across + upwards * up));
            using var slipped = b.Place(0, 0, 0, turn, chance.Within(tilt), chance.Within(tilt), scale);
            build();
        }

        Vector3[,] Peak(float x, float share)
        {
            var peak = Bodies.Rough([(1.08f, 0), (.8f, .27f), (.55f, .52f), (.32f, .76f), (.13f, .95f), (0, 1)], sides,
                new(size.X * (.3f + .2f * share), size.Y * share, size.Z / 2 * (.6f + .4f * share)), .13f, chance);
            using (b.Place(x * size.X, 0, 0)) b.Crag(peak, Settled);
            return peak;
        }

        // Below the rest lie roofs and sides that have been pressed together: each has some of its old colour left. There is no bare earth.
        static Paint Settled(Vector3 at, Vector3 normal)
        {
            int which = (int)MathF.Abs(normal.X * 770 + normal.Z * 910 + normal.Y * 530);
            return new Paint(colours[which % colours.Length], .2f, Grain.Plates, .8f).Towards(which % 3 == 0 ? Rust : Hollow, .42f + which % 4 * .09f)
                .Tint(.72f + normal.Y * .3f + which % 5 * .06f);
        }
    }

    // What one knows from afar: the shell of a coach, 8 m long, on its wheels' side.
    static void Coach(MeshBuilder b, Paint paint)
    {
        const float half = 4, wide = 2.5f;
        b.Slab(paint, 0, 0, 0, half * 2, 1.3f, wide);
        b.Slab(Hollow, 0, 1.3f, 0, half * 2 - .1f, .85f, wide - .1f);
        b.Chunk(Ivory.Tint(1.2f), 0, 2.15f, 0, half * 2, .35f, wide);
        b.BothSides(way =>
        {
            if (way > 0) return;        // the yard sees its other side
            for (int post = 0; post <= 6; post++) b.Patch(paint, (post / 3f - 1) * (half - .1f), 1.3f, -wide / 2, .2f, .85f);
            b.Patch(Ivory.Tint(1.2f), 0, .95f, -wide / 2 - .02f, half * 2, .22f);
            foreach (int end in LeftAndRight) b.RoadWheel(Zinc, end * 2.5f, .15f, -wide / 2 - .1f, .52f, .3f);
        });
    }

    // And the tail of an aircraft, its fin up.
    static void Tail(MeshBuilder b, Paint paint)
    {
        b.Paint = Ivory.Tint(1.25f);
        using (b.Place(0, 0, 0, 0, 0, 90)) b.Loft([new(-3, 1.25f, 1.25f), new(0, 1, 1), new(3.4f, .35f, .35f)], 12, 0);
        b.Profile(paint, .22f, [new(-.6f, .7f), new(-2.9f, .5f), new(-3.6f, 3.9f), new(-2.3f, 3.9f)]);
        b.Slab(paint, -2.4f, .1f, 0, 1.2f, .14f, 5);
        b.BothSides(way => b.Words(Ivory.Tint(1.3f), "07", way * -2.8f, 2.5f, -.13f, .9f));
    }

    static void Door(MeshBuilder b, Paint paint)
    {
        using var _ = b.Place(0, .14f, -.5f, 0, 90, 0, 1.1f);
        b.Profile(paint, .1f, [new(-.55f, 0), new(.55f, 0), new(.57f, .98f), new(-.08f, .98f), new(-.55f, .54f)]);
        b.Decal(Pane.Tint(1.5f), -.062f, [new(-.42f, .55f), new(.48f, .55f), new(.48f, .9f), new(-.05f, .9f)]);
    }

    static void Bonnet(MeshBuilder b, Paint paint)
    {
        using var _ = b.Place(0, .16f, -.6f, 0, 90);
        b.Profile(paint, .1f, [new(-.8f, 0), new(.8f, 0), new(.7f, 1), new(.4f, 1.3f), new(-.4f, 1.3f), new(-.7f, 1)]);
    }

    // Bent along its middle.
    static void Sheet(MeshBuilder b, Paint paint)
    {
        foreach (int side in LeftAndRight)
            foreach (int face in LeftAndRight)
            {
                b.Paint = paint.Tint(face < 0 ? .5f : 1 + side * .08f);
                b.Flat(Vector3.UnitY * face, new(0, .36f, -.55f), new(0, .36f, .55f), new(side * .75f, .06f, .5f), new(side * .7f, .1f, -.5f));
            }
    }

    static void Tyre(MeshBuilder b, Paint rim)
    {
        const float radius = .42f;
        using var _ = b.Place(0, .3f, 0, 0, 90);
        b.Turned(0, 0, 0, 8, (radius, .26f, Tread.Tint(1.3f)), (radius, 0, Tread.Tint(1.5f)), (radius * .6f, .02f, rim), (0, .02f, rim));
    }

    // It sticks out towards whoever looks.
    static void Beam(MeshBuilder b, Paint paint)
    {
        b.Paint = paint;
        b.Bar(new(-.4f, -.2f, 0), new(.7f, .9f, .2f), .1f, sides: 4, closed: true);
    }

    static void Block(MeshBuilder b, Paint paint)
    {
        b.Slab(paint.Tint(.7f), 0, -.1f, 0, .8f, .55f, .5f);
        b.Slab(paint, .1f, .45f, 0, .44f, .16f, .3f);
    }
}
