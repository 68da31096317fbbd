using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// The apron that the yard stands on, and the country around it.
static class RepairGrounds
{
    const float Half = 36, Tile = 3;

    // Where one half of the level has its vehicles: middle, turn, length. The other half has them after a half turn.
    static readonly (float X, float Z, float Turn, float Length)[] bays =
    [
        (-18.3f, -2.1f, 45, 6), (14.5f, -7.9f, 90, 6), (-11.1f, -7.9f, 120, 6), (3.9f, -10.5f, 30, 6),
        (-10.5f, -16.1f, 15, 4.2f), (1.8f, -1.3f, 75, 4.2f), (-18.6f, -7.2f, 60, 4.2f),
    ];

    // What some bays are painted with.
    static readonly uint?[] colours = [0x54707C, null, 0x4C7480, null, 0x54707C, null, 0x4C7480];

    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x6E7278, Rough = .8f },
        tarmac = slab with { Rgb = 0x4C5058 }, young = slab with { Rgb = 0x94846C }, painted = slab with { Rgb = 0x4E6E74 },
        clay = slab with { Rgb = 0x8A6A50 },
        yellow = slab with { Rgb = 0xD49428 },
        walk = slab with { Rgb = 0x4C6674 },
        white = slab with { Rgb = 0xD0D0C8 },
        leaves = Palette.Concrete with { Rgb = 0x62843E },
        crowns = new(0x4A8040, 0);

    // Of the northern half; the southern one has the same after a half turn.
    static readonly (float West, float South, float East, float North, Paint Paint)[] fields =
        [(-21, 12, -9, 18, painted), (9, 9, 18, 18, young), (-24, 0, -15, 9, young), (15, 0, 24, 6, painted), (-9, 12, 9, 18, tarmac), (-24, 18, 24, 21, tarmac)];

    public static void Apron(MeshBuilder b)
    {
        var chance = new Random(3);
        for (float z = -Half; z < Half; z += Tile)
            for (float x = -Half; x < Half; x += Tile)
            {
                float years = chance.Next(11) switch { 0 => .82f, 1 => 1.12f, 2 => .92f, _ => chance.Between(.98f, 1.02f) };        // some are new
                b.Paint = Laid(x + Tile / 2, z + Tile / 2).Tint(years);
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile);                                             // slab
            }
        b.Joints(-Half, -Half, Half, Half, Tile);
        if (!b.Coarse) SawnJoints(b);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
                for (float x = -12; x < 12; x += 9) b.Drain(x, 15, 2.4f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (!b.Coarse) WaterHose(b);
                b.Spill(6.4f, 1.5f, .7f, new Random(turn));                         // below an engine
                foreach (var (x, z, radius) in (ReadOnlySpan<(float, float, float)>)[(18, 20, 1), (6.5f, 11, .8f), (7.5f, 19.5f, .7f)])
                    b.Puddle(x, z, radius, new Random(turn + (int)x));              // where the yard was washed down
                foreach (var (x, z, radius) in (ReadOnlySpan<(float, float, float)>)[(3.6f, 16.6f, 1), (-6.2f, 17.2f, .75f)])
                    b.Puddle(x, z, radius, new Random(turn + (int)z));              // where it mirrors the aircraft
                b.Spill(12.4f, 2.2f, .9f, new Random(turn + 2));
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                Years(b, new(11));
                OilPools.Build(b, new(turn + 5));
            }
        // Drawn upright and laid flat: y runs along the aircraft.
        using (b.Place(0, Coat, 0, 45, 90)) Stand(b);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) Wear(b, chance);
        foreach (int turn in AllRound)
            using (b.Place(0, Coat, 0, turn, 90))
            {
                Edge(b);
                if (!b.Coarse) Margin(b, turn / 90 * 10 + 11);
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, Coat * 3, 0, turn))
                for (int i = 0; i < bays.Length; i++)
                {
                    bool isSouth = turn == 0;
                    uint? colour = isSouth && colours[i] != null ? clay.Rgb : colours[(i + turn / 60) % bays.Length];
                    using (b.Place(bays[i].X, 0, bays[i].Z, bays[i].Turn)) Left(b, bays[i].Length, new(i * 2 + turn / 180));
                    using (b.Place(bays[i].X, 0, bays[i].Z, bays[i].Turn, 90)) Bay(b, bays[i].Length, $"{(isSouth ? "S" : "N")}{i + 1}", colour);
                }
    }

    // Where one walks, the gaps between the slabs have sharp edges, of which one takes the light.
    static void SawnJoints(MeshBuilder b)
    {
        const float near = 27, gap = .016f, edge = .012f;
        Paint dark = slab.Tint(.8f), light = slab.Tint(1.04f);
        for (float at = -near; at <= near; at += Tile)
        {
            b.Strip(dark, at - gap, -near, at + gap, near);
            b.Strip(light, at + gap, -near, at + gap + edge, near);
            b.Strip(dark, -near, at - gap, near, at + gap);
            b.Strip(light, -near, at + gap, near, at + gap + edge);
        }
    }

    // What a vehicle leaves at its place, its nose along x: oil below its engine, drops below its axle, and the prints of its tyres as it came.
    static void Left(MeshBuilder b, float length, Random chance)
    {
        float engine = length / 2 - .8f;
        Oil(b, new(engine, chance.Within(.3f)), chance.Between(.26f, .45f), chance);
        Oil(b, new(-engine + .3f, chance.Within(.5f)), chance.Between(.1f, .18f), chance);
        float bend = chance.Within(6);
        const float step = .3f, far = 7;
        foreach (int side in LeftAndRight)
            for (int rib = -1; rib <= 1; rib++)
            {
                var at = new Vector2(length / 2 - 1.2f, side * (length > 5 ? .95f : .72f) + rib * .075f);
                for (float gone = 0; gone < far; gone += step)
                {
                    var (sin, cos) = MathF.SinCos(gone * bend * MathF.PI / 180);
                    var to = at + new Vector2(cos, sin) * step;
                    if (chance.Next(9) > 0) b.Draw(at, to, .045f, float.Lerp(.6f, .95f, gone / far), .01f);
                    at = to;
                }
            }
    }

    // Fresh oil has a clear outline, of many bays.
    static void Oil(MeshBuilder b, Vector2 middle, float radius, Random chance, float tone = .55f)
    {
        for (int i = 0; i < 11; i++)
        {
            var at = middle + Around(i, 11) * radius * chance.Between(.45f, .8f);
            b.Draw(at, Vector2.Lerp(at, middle, .5f), radius * chance.Between(.6f, .95f), tone, .025f);
            if (i % 2 == 0) b.Draw(at, middle, radius * .45f, tone - .13f, .05f);
        }
        for (int i = 0; i < 7; i++)
        {
            var drop = middle + Around(chance.Next(24), 24) * radius * chance.Between(1.5f, 3.2f);
            b.Draw(drop, drop, chance.Between(.04f, .11f), .5f, .015f);
        }
    }

    // The yard has grown by and by: the road around the aircraft is tarmac, two places are painted, the colour of the sea before the hangar and
    // of clay among the scrap, and where lorries stand the concrete is younger and warmer.
    static Paint Laid(float x, float z)
    {
        bool isSouth = z < 0 || (z == 0 && x < 0);
        if (isSouth) (x, z) = (-x, -z);
        foreach (var (west, south, east, north, paint) in fields)
            if (x > west && x < east && z > south && z < north) return isSouth && paint == painted ? clay : paint;
        return slab;
    }

    // Coiled up beside a drain, its end lying where somebody dropped it.
    static void WaterHose(MeshBuilder b)
    {
        const int around = 12, coiled = 20;
        Span<Vector3> path = stackalloc Vector3[coiled + 6];
        for (int i = 0; i < path.Length; i++)
        {
            int tail = Math.Max(0, i - coiled);
            var way = Around(i, around) * (.42f + i * .012f + tail * tail * .045f);
            path[i] = new(way.X - 5.3f, .035f + Math.Min(i, coiled) / around * .05f * (tail > 0 ? 0 : 1), way.Y + 14.6f);
        }
        b.Paint = Palette.Orange;
        b.Hose(path, .034f, 6, 2);
    }

    // Along one side of the yard: the footway.
    static void Edge(MeshBuilder b)
    {
        const float near = 22.1f, far = 23.7f, line = .16f;
        b.Patch(walk, (near - far) / 2, near, 0, near + far, far - near);                                   // the next side's begins where it ends
        b.Patch(white, 0, near - line, 0, 2 * near, line);
        b.Patch(white, 0, far, 0, 2 * far + line, line);
    }

    // Between footway and wall: what waits stands in numbered places, and before a gate nothing does. Arrows show the way round the aircraft.
    static void Margin(MeshBuilder b, int number)
    {
        const float near = 23.9f, far = 26.6f, line = .12f, pitch = 4.5f, free = 5;
        b.KeepClear(yellow, -free + .2f, near, free - .2f, far);
        for (int place = 0; place < 8; place++)
        {
            float x = (place / 4 * 2 - 1) * (free + .3f + place % 4 * pitch);
            b.Patch(white, x, near, 0, line, far - near);
            if (place % 4 is 0 or 2) b.Words(white, $"{number + place}", x + (place / 4 - .5f) * pitch, near + .75f, 0, .8f);
        }
        foreach (float x in (ReadOnlySpan<float>)[-10.6f, 12.8f])
            b.Decal(white, 0,
                [new(x + 1.5f, 20.9f), new(x + .5f, 21.5f), new(x + .5f, 21.05f), new(x - 1.5f, 21.05f), new(x - 1.5f, 20.75f), new(x + .5f, 20.75f), new(x + .5f, 20.3f)]);
    }

    // A vehicle's marked place, with its number before the nose.
    static void Bay(MeshBuilder b, float length, string number, uint? colour)
    {
        const float room = .55f, line = .13f;
        float reach = length + room * 2, wide = (length > 5 ? 2.4f : 1.8f) + room * 2;
        if (colour is { } rgb) b.Patch(slab with { Rgb = rgb }, 0, -wide / 2, Coat, reach, wide);
        foreach (int side in LeftAndRight)
        {
            b.Patch(white, 0, side * wide / 2 - line / 2, 0, reach + line, line);
            b.Patch(white, side * reach / 2, line / 2 - wide / 2, 0, line, wide - line);
        }
        using (b.Place(reach / 2 + .65f, 0, 0, 0, 0, 90)) b.Words(white, number, 0, 0, 0, .75f);
        if (b.Coarse) return;
        var chance = new Random(number[^1] + number[0]);
        for (int i = 0; i < 8; i++)
            Flake(b, i % 4 == 0 ? new(reach / 2 + chance.Within(line / 2), chance.Within(wide / 2))
                : new(chance.Within(reach / 2), (i % 2 - .5f) * wide + chance.Within(line * .5f)), chance.Between(.04f, .09f), chance);
    }

    // Where paint has worn off, the concrete shows.
    static void Flake(MeshBuilder b, Vector2 at, float size, Random chance)
    {
        Span<Vector2> outline = stackalloc Vector2[6];
        var along = Around(chance.Next(16), 16);
        for (int i = 0; i < outline.Length; i++)
        {
            var way = Around(i, outline.Length) * size * chance.Between(.5f, 1);
            outline[i] = at + along * way.X * 1.5f + new Vector2(-along.Y, along.X) * way.Y * .7f;
        }
        var place = Vector3.Transform(new(at, 0), b.At);
        b.Decal(Laid(place.X, place.Z).Tint(.97f), -Coat, outline);
    }

    // What is towed from the workshops to the aircraft leaves its tracks.
    static void Wear(MeshBuilder b, Random chance)
    {
        // Around the aircraft, where everything drives, and out of that round to the doors.
        b.Tyres(-12.4f, 0, 8, 19, 4.4f, 1.7f, .14f, .6f);
        b.Tyres(12, 21.4f, 196, 12, 5, 1.6f, .14f, .6f);
        for (int i = 0; i < 2; i++)
            b.Mended(chance.Between(-18, 18), chance.Between(5, 21), chance.Between(.8f, 2.6f), chance.Between(.7f, 1.6f),
                chance.Next(2) * 90, chance.Between(.74f, .84f));
        Repaired(b, new(17));
        for (int i = 0; i < 4; i++)
        {
            Vector2 from = new(Tile * chance.Next(-7, 8), Tile * chance.Next(1, 8));
            b.Crack(from, chance.Next(360), chance.Between(1.6f, 4), chance, .4f);
            Grass(b, from, chance);
        }
        var frost = new Random(chance.Next(99));
        for (int i = 0; i < 8; i++)             // frost has gone on from the joints
            b.Crack(new(Tile * frost.Next(-8, 9) + frost.Within(1), Tile * frost.Next(1, 9)), frost.Next(360), frost.Between(1, 3), frost, .5f);
        for (int i = 0; i < 3; i++) b.Spill(chance.Between(-21, 21), chance.Between(6, 23), chance.Between(.3f, .65f), chance);
        Worked(b, new(29));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(9.6f, 21.2f), (-14.2f, 21.4f)]) Manhole(b, x, z);         // clear of all painted marks
    }

    // Trenches that were filled, some with paler stone, and cracks that were sealed with tar.
    static void Repaired(MeshBuilder b, Random chance)
    {
        for (int i = 0; i < 5; i++)
        {
            b.Mended(chance.Between(-20, 20), chance.Between(4, 21), i % 2 == 0 ? chance.Between(3, 6) : chance.Between(1, 2.2f), chance.Between(.5f, 1.3f),
                chance.Next(2) * 90, i % 3 == 0 ? 1.2f : .8f);
            Vector2 from = new(chance.Between(-20, 20), chance.Between(4, 21));
            float turn = chance.Next(360);
            for (int part = 0; part < 14; part++)
            {
                var (sin, cos) = MathF.SinCos((turn + chance.Within(38)) * MathF.PI / 180);
                var to = from + new Vector2(cos, sin) * .3f;
                b.Draw(from, to, chance.Between(.07f, .11f), .5f, .015f);
                from = to;
            }
        }
    }

    // Wherever somebody has had an engine on the ground: what ran out of it, the drips on the way to the bench, and tracks of a trolley.
    static void Worked(MeshBuilder b, Random chance)
    {
        for (int place = 0; place < 9; place++)
        {
            Vector2 at = new(chance.Between(-20, 20), chance.Between(4, 21)), way = Around(chance.Next(16), 16);
            b.Spill(at.X, at.Y, chance.Between(.16f, .42f), chance);
            for (int drip = 1; drip < 12; drip++)
            {
                var drop = at + way * (drip * .34f) + new Vector2(chance.Within(.12f), chance.Within(.12f));
                b.Draw(drop, drop, chance.Between(.03f, .09f), .55f, .03f);
            }
            if (place % 3 == 0) b.Mended(at.X + 2.4f, at.Y, chance.Between(1, 2.4f), chance.Between(.6f, 1.4f), place * 30, place % 2 == 0 ? .8f : 1.12f);
            if (place % 3 == 1) b.Tyres(at.X, at.Y, chance.Next(360), chance.Between(4, 8), chance.Within(9), .7f, .06f, .6f);
            if (place % 3 == 2) b.Chips(at, at + way * 2, .8f, 26, 1.25f, chance);  // paint that was scraped off here
        }
    }

    // The few large marks by which one knows a place again: two lanes that everything drives, and what engines have lost where they are taken out.
    static void Years(MeshBuilder b, Random chance)
    {
        Lane(new(-13.6f, -24), 4, 27, -2.6f);
        Lane(new(22, -14.5f), -78, 24, 3);
        foreach (var (x, z, radius) in (ReadOnlySpan<(float, float, float)>)[
            (-1.2f, -19.2f, 1.5f), (5.2f, -16.8f, 1.3f), (-9, -17.4f, 1.5f), (12.4f, -14.2f, 1.5f),
            (19.4f, -15.2f, 1.2f), (-18.4f, -19.4f, 1.3f), (-5.2f, -3.4f, 1.1f)])
        {
            Vector2 at = new(x, z), way = Around(chance.Next(16), 16);
            Oil(b, at, radius * .8f, chance, .4f);
            Oil(b, at + way * radius, radius * .5f, chance, .4f);
            foreach (int side in LeftAndRight)      // what was dragged through it
                b.Draw(at + new Vector2(-way.Y, way.X) * side * .34f, at + way * radius * 3.4f + new Vector2(-way.Y, way.X) * side * .34f, .18f, .52f, .06f);
        }

        // Black arcs, where somebody turned in haste: they lie in groups, and the grey floor between these stays clean.
        foreach (var (x, z, turn, bend) in (ReadOnlySpan<(float, float, float, float)>)[
            (-3.4f, -11.2f, 62, 9), (8.9f, -12.2f, 118, -8), (18.2f, -12.6f, -24, 10), (-19.6f, -9.6f, 30, -9), (10.6f, -18.6f, 84, 7), (-8.4f, -19.2f, 100, -7)])
        {
            b.Tyres(x, z, turn, 5.6f, bend, 1.5f, .13f, .3f);
            b.Tyres(x + .5f, z + .7f, turn + 13, 3.8f, bend * 1.3f, 1.5f, .12f, .4f);
        }

        // Black where the wheels run. It bends by so many degrees a metre.
        void Lane(Vector2 at, float degrees, float length, float bend) => b.Tyres(at.X, at.Y, degrees, length, bend, 1.9f, .16f, .45f);
    }

    // An iron lid in its ring, with a pattern against slipping.
    static void Manhole(MeshBuilder b, float x, float z)
    {
        using var _ = b.Place(x, Coat, z, 0, 90);
        b.Spot(slab.Tint(.5f), 0, 0, 0, .46f, 20);
        b.Spot(slab.Tint(.78f), 0, 0, -.012f, .4f, 20);
        for (int bar = -2; bar <= 2; bar++) b.Patch(slab.Tint(.5f), 0, bar * .13f - .02f, -.024f, .62f - MathF.Abs(bar) * .12f, .04f);
    }

    // Two full tufts where slabs meet and have cracked.
    static void Grass(MeshBuilder b, Vector2 at, Random chance)
    {
        int blades = b.Coarse ? 7 : 9;
        foreach (int tuft in LeftAndRight)
        {
            float size = tuft > 0 ? 1 : .7f;
            using var _ = b.Place(at.X + tuft * .13f, 0, at.Y, chance.Next(360), scale: size);
            for (int blade = 0; blade < blades; blade++)
            {
                var way = Around(blade + chance.Within(.3f), blades);
                Vector3 outwards = new(way.X, 0, way.Y), across = new(-way.Y * .024f, 0, way.X * .024f);
                Vector3 foot = outwards * .035f, tip = outwards * chance.Between(.05f, .17f) + Vector3.UnitY * chance.Between(.14f, .27f);
                int left = Corner(foot - across, .6f), right = Corner(foot + across, .6f), end = Corner(tip, 1.25f);
                b.Triangle(left, right, end);
                b.Triangle(right, left, end);

                int Corner(Vector3 place, float light)
                {
                    b.Paint = leaves.Tint(light * (1 + blade % 3 * .1f));
                    return b.Add(place, Vector3.Normalize(new(way.X * .4f, 1, way.Y * .4f)), default);
                }
            }
        }
    }

    // The aircraft's painted place and the line that leads to it.
    static void Stand(MeshBuilder b)
    {
        Circle(b, yellow, 7.1f, 8.4f);      // where everybody meets
        Circle(b, white, 8.4f, 8.6f);
        for (float y = -33; y < 33; y += Tile) b.Patch(yellow, 0, y, -Coat / 2, .26f, Tile);    // taxi line
        foreach (int wing in LeftAndRight) b.KeepClear(yellow, wing * 14.4f - 2, -2, wing * 14.4f + 2, 2);         // around the jacks
        var chance = new Random(8);
        for (int i = 0; i < 40 && !b.Coarse; i++)
            Flake(b, Around(chance.Next(96), 96) * (i % 3 == 0 ? chance.Between(7.2f, 8.2f) : i % 3 == 1 ? 8.5f : 7.1f), chance.Between(.05f, .12f), chance);
    }

    static void Circle(MeshBuilder b, Paint paint, float inner, float outer)
    {
        const int Steps = 48;
        for (int i = 0; i < Steps; i++)
        {
            var (from, to) = (Around(i, Steps), Around(i + 1, Steps));
            b.Decal(paint, 0, [from * inner, from * outer, to * outer, to * inner]);
        }
    }

    /// A broad tree: clumps of leaves on three boughs, the lower ones in the shade, the upper ones small and light.
    public static void Tree(MeshBuilder b, float high, int seed)
    {
        Paint bark = new(0x6C4C38, 0);
        var chance = new Random(seed);
        using var _ = b.Place(0, 0, 0, seed * 47, scale: high);
        b.Paint = bark;
        b.Bar(default, new(0, .5f, 0), .034f, .02f, 6);
        for (int bough = 0; bough < 5; bough++)
        {
            var way = Around(bough, 5);
            b.Paint = bark;
            if (!b.Coarse) b.Bar(new(0, .2f, 0), new(way.X * .17f, .42f, way.Y * .17f), .018f, .008f, 5);
            b.Clump(crowns.Tint(.86f), new(way.X * .19f, .44f + bough % 2 * .06f, way.Y * .19f), .14f + bough * 2 % 3 * .02f, chance);
        }
        for (int bough = 0; bough < 3; bough++)
        {
            var way = Around(bough + .3f, 3);
            b.Clump(crowns.Tint(1.08f), new(way.X * .115f, .63f + bough * .025f, way.Y * .115f), .155f, chance);
        }
        b.Clump(crowns.Tint(1.3f), new(-.01f, .83f, .02f), .13f, chance);
    }

    /// Meadows, and around them hills with fields, hedges, woods and lanes; behind these a range of blue ones.
    public static void Country(MeshBuilder b)
    {
        const int columns = 72, rows = 4, wide = 3;
        Paint hedge = new(0x2C5428, 0), lane = new(0xE4D0A0, 0);
        Paint[] crops = [new(0x2E7A14, 0), new(0xB89414, 0), new(0x144826, 0), new(0x64A01C, 0), new(0x7C6424, 0)];
        b.Paint = leaves;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.Sheet(-Half, Half, 130, 130, 0, 100);      // meadow
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                // Two fields lie above each other on a slope. The upper ones are shifted.
                int upper = row / 2, field = (column + upper) / wide;
                b.Paint = crops[(field * 2 + upper) % crops.Length].Tint(Sunlit(column + .5f));
                b.Quad(Corner(column, row), Corner(column + 1, row), Corner(column + 1, row + 1), Corner(column, row + 1));
                if (row == 2) Strip(column, row);
                if ((column + upper) % wide > 0) continue;
                Side(column, row);
                if (row % 2 == 0 && field * 7 % 5 < 3) Group(column + .1f, row + .1f, 3 + field % 3);
            }
        foreach (var (from, to) in ((int, int)[])[(4, 11), (29, 35), (51, 60)])         // a wood on each third ridge
            for (float column = from; column < to; column += .42f) Tree(column, rows - .08f, 4.2f + 1.5f * MathF.Sin(column * 5.1f));
        foreach (float column in (ReadOnlySpan<float>)[0, 15, 25, 40, 47, 64])
        {
            Lane(column);
            Car(column, column % 2 == 0 ? new(0xD83820, 0) : new(0x2058A0, 0));
        }
        foreach (var (column, row) in ((float, float)[])[(2.4f, 1.2f), (13.4f, 1.5f), (22.6f, 1.2f), (37.3f, 1.4f), (49.6f, 1.2f), (61.6f, 1.5f)]) Farm(column, row);

        // Each hill has a bright flank and a shaded one.
        static float Sunlit(float column)
        {
            float turn = column * MathF.Tau / columns;
            return 1 + .42f * Math.Clamp((52 * MathF.Cos(turn * 4 + .6f) + 35 * MathF.Cos(turn * 7 + 2)) / 60, -1, 1);
        }

        // Up the hill in a bend or two.
        void Lane(float column)
        {
            const int steps = 14;
            b.Paint = lane;
            for (int step = 0; step < steps; step++)
                b.Quad(On(step, -1), On(step, 1), On(step + 1, 1), On(step + 1, -1));

            int On(int step, int side)
            {
                float up = step / (float)steps;
                return At(column + 1.5f * MathF.Sin(up * 7 + column) * (1 - up * .5f) + side * (.2f - up * .1f), up * rows, 1);
            }
        }

        // The hedge between a lower field and an upper one.
        void Strip(int column, int row)
        {
            b.Paint = hedge;
            b.Quad(At(column, row, .5f), At(column + 1, row, .5f), At(column + 1, row, .5f, 2.4f), At(column, row, .5f, 2.4f));
        }

        // Between two fields, up the slope.
        void Side(int column, int row)
        {
            b.Paint = hedge;
            b.Quad(At(column - .08f, row, 1), At(column + .08f, row, 1), At(column + .08f, row + 1, 1), At(column - .08f, row + 1, 1));
        }

        void Group(float column, float row, int trees)
        {
            for (int i = 0; i < trees; i++) Tree(column + i * .3f - .4f, row + i * 2 % 3 * .07f, 2.6f + i * 3 % 4 * .6f);
        }

        // Round, and no more than an outline from here.
        void Tree(float column, float row, float radius)
        {
            var foot = Place(column, row);
            var across = Vector3.Normalize(Vector3.Cross(foot, Vector3.UnitY)) * radius;
            int first = b.Vertices.Count;
            const int bumps = 8;
            for (int i = 0; i < bumps; i++)
            {
                var way = Around(i + .25f, bumps);
                b.Paint = hedge.Tint(1.15f + way.Y * .45f);
                b.Add(foot + across * way.X + Vector3.UnitY * radius * (way.Y + .6f), Vector3.Normalize(Vector3.UnitY - foot / foot.Length()), default);
            }
            for (int i = 2; i < bumps; i++) b.Triangle(first, first + i - 1, first + i);
        }

        void Farm(float column, float row)
        {
            var foot = Place(column, row);
            using var _ = b.Place(foot.X, foot.Y - 1, foot.Z, MathF.Atan2(foot.X, foot.Z) * 180 / MathF.PI + column * 9 % 30);
            Paint roof = new(0xB04418, 0), pane = new(0x2C4458, 0), wood = new(0x7C4020, 0);
            foreach (var (x, wide, high) in (ReadOnlySpan<(float, float, float)>)[(0, 10, 6), (11, 9, 4.6f)])        // the house and its barn
            {
                b.Slab(new(0xF8E8C4, 0), x, 0, 0, wide, high, 6);
                b.Paint = roof;
                b.Block(x, high, 0, wide + 1, 3.6f, 7, 0, .9f, .05f);
            }
            for (int window = -1; window <= 1; window++)
            {
                b.Patch(pane, window * 3.1f, 4, -3.03f, 1.3f, 1.3f);
                if (window != 0) b.Patch(pane, window * 3.1f, 1.7f, -3.03f, 1.3f, 1.5f);
            }
            b.Patch(wood, 0, .8f, -3.03f, 1.4f, 2.5f);                                                      // door
            b.Patch(wood, 11, .8f, -3.03f, 4, 3.2f);                                                        // and the barn's
            b.Slab(roof.Tint(.7f), -2.6f, 7.5f, 0, 1, 3, 1);                                                // chimney
        }

        // Somebody drives home: small on the lane, and one sees how large the hill is.
        void Car(float column, Paint paint)
        {
            const float up = .17f;
            var at = Place(column + 1.5f * MathF.Sin(up * 7 + column) * (1 - up * .5f), up * rows);
            using var _ = b.Place(at.X, at.Y + 1.3f, at.Z, MathF.Atan2(at.X, at.Z) * 180 / MathF.PI);
            b.Slab(paint, 0, .4f, 0, 5, 1.2f, 2.2f);
            b.Slab(RepairKit.Ivory, -.3f, 1.6f, 0, 2.6f, 1, 2);
            b.Patch(new(0x2C4458, 0), -.3f, 1.75f, -1.03f, 2.2f, .6f);
            foreach (int end in LeftAndRight) b.Spot(new(0x20242C, 0), end * 1.5f, .4f, -1.13f, .55f, 8);
        }

        int Corner(float column, float row) => At(column, row, 0);

        int At(float column, float row, float above, float further = 0)
        {
            Vector3 place = Place(column, row), outwards = Place(column, row + .05f) - place;
            place += Vector3.Normalize(outwards) * further + Vector3.UnitY * (above + further * .4f);
            return b.Add(place, Vector3.Normalize(Vector3.Cross(Place(column + .05f, row) - Place(column, row), outwards)), default);
        }

        // Columns run around, rows up to the ridge.
        static Vector3 Place(float column, float row)
        {
            float share = row / rows, far = 92 + share * 110;
            float turn = (column + .5f * MathF.Sin(column * 19 * MathF.Tau / columns) * share) * MathF.Tau / columns;
            float ridge = 26 + 13 * MathF.Sin(turn * 4 + .6f) + 5 * MathF.Sin(turn * 7 + 2);
            return new(MathF.Cos(turn) * far, ridge * share * (1.6f - .6f * share) - .5f, MathF.Sin(turn) * far);
        }
    }
}
