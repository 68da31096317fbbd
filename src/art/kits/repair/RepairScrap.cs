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
    static readonly Action<MeshBuilder, Paint>[] pieces = [Door, Pipe, Bonnet, Tyre, Sheet, Door, Pipe, Bonnet, Block, Door, Tyre];
    static readonly uint[] colours = [0xC88C28, 0x305E90, 0xB8AE98, 0x788488, 0x5C8478, 0xA87048, 0x48667C, 0xC8C4B4];

    /// A hill of several peaks, built of what was once a car, an engine room or a wing.
    public static void Heap(MeshBuilder b, Vector3 size, int seed)
    {
        const int sides = 15;
        const float apart = 1.95f, seen = 3;      // metres between two pieces, about; what is lower lies behind the fence
        var chance = new Random(seed);
        float[] middles = [0, -.27f, .3f], heights = [1, .7f, .56f];
        Vector3[][,] peaks = [Peak(middles[0], heights[0]), Peak(middles[1], heights[1]), Peak(middles[2], heights[2])];
        foreach (var car in cars)
            Lay(car.Peak, car.Ring, seed % 2 == 0 ? 8 - car.Side : car.Side, .4f, .4f, car.Turn, 10, 1.15f,
                () => RepairCar.Build(b, Mint with { Rgb = car.Rgb, Gloss = .3f }, car.Side, isPlain: true));
        Vector3 coach = size * new Vector3(.2f, .33f, .22f);
        using (b.Place(coach.X, coach.Y, coach.Z, 14, -14, 10)) Coach(b, seed % 2 == 0 ? Sky.Tint(1.15f) : Palette.Yellow);
        using (b.Place(size.X * -.3f, size.Y * .52f, size.Z * .12f, -24, 4, -16)) Tail(b, seed % 2 == 0 ? Palette.Orange.Tint(1.1f) : Palette.Teal.Tint(1.25f));
        int next = seed;
        float due = 0;
        for (int peak = 0; peak < peaks.Length; peak++)
            for (int ring = 0; ring < 5; ring++)
                for (int side = 0; side < 8; side++)
                {
                    Vector3 low = Corner(peak, ring, side), along = Corner(peak, ring, side + 1) - low, upwards = Corner(peak, ring + 1, side) - low;
                    for (due += Vector3.Cross(along, upwards).Length() / (apart * apart); due >= 1; due--)
                    {
                        // The steps of an even scatter.
                        next++;
                        float across = next * .755f % 1, up = next * .57f % 1;
                        var at = low + along * across + upwards * up + Vector3.UnitX * (middles[peak] * size.X) - coach;
                        if (at.Y + coach.Y < seen || (MathF.Abs(at.X) < 3.6f && at.Y is > -.5f and < 2)) continue;         // nobody sees what lies behind the coach
                        var paint = Mint with { Rgb = colours[next * 3 % colours.Length], Gloss = .2f };
                        var piece = pieces[next % pieces.Length];
                        Lay(peak, ring, side, across, up, chance.Next(360), 25, chance.Between(1.2f, 1.6f), () => piece(b, paint.Tint(chance.Between(.85f, 1.2f))));
                    }
                }

        Vector3 Corner(int peak, int ring, int side) => peaks[peak][ring, (side + sides) % sides];

        void Lay(int peak, int ring, int side, float across, float up, float turn, float tilt, float scale, Action build)
        {
            using var there = b.Place(middles[peak] * size.X, 0, 0);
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

        // What has been pressed together below the rest is dark, rust beside old blue paint: the pieces stand out before it.
        static Paint Settled(Vector3 at, Vector3 normal) =>
            (Hollow with { Grain = Grain.Plates }).Towards(MathF.Sin(at.X * 2.7f + at.Y * 3.3f) > 0 ? Rust : Petrol, .36f).Tint(.9f + normal.Y * .2f);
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
        Panel(b, paint, [new(-.6f, -.55f), new(.6f, -.55f), new(.62f, .52f), new(-.1f, .52f), new(-.6f, .05f)]);
        using (b.Place(0, Thick, 0, 0, 90)) b.Decal(Hollow, -.012f, [new(-.4f, .04f), new(.46f, .04f), new(.46f, .4f), new(-.05f, .4f)]);       // window
    }

    static void Bonnet(MeshBuilder b, Paint paint) =>
        Panel(b, paint, [new(-.85f, -.65f), new(.85f, -.65f), new(.72f, .45f), new(.4f, .7f), new(-.4f, .7f), new(-.72f, .45f)]);

    const float Thick = .2f;

    // It lies with its outer side up. Along the edge its paint has worn pale.
    static void Panel(MeshBuilder b, Paint paint, ReadOnlySpan<Vector2> outline)
    {
        const float inner = .88f;
        b.Paint = paint.Towards(Ivory, .5f).Tint(1.2f);
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Length];
            b.Flat(At(from + to, 1, 1), At(from, 1, 0), At(to, 1, 0), At(to, inner, Thick), At(from, inner, Thick));
        }
        Span<Vector2> top = stackalloc Vector2[outline.Length];
        for (int i = 0; i < top.Length; i++) top[i] = outline[i] * inner;
        using (b.Place(0, Thick, 0, 0, 90)) b.Decal(paint, 0, top);

        static Vector3 At(Vector2 place, float share, float y) => new(place.X * share, y, place.Y * share);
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

    // One end sticks out.
    static void Pipe(MeshBuilder b, Paint paint)
    {
        b.Paint = paint;
        b.Bar(new(-1.1f, 0, 0), new(1.1f, .35f, .2f), .15f, sides: 6, closed: true);
    }

    static void Block(MeshBuilder b, Paint paint)
    {
        b.Slab(paint.Tint(.7f), 0, -.1f, 0, .8f, .55f, .5f);
        b.Slab(paint, .1f, .45f, 0, .44f, .16f, .3f);
    }
}
