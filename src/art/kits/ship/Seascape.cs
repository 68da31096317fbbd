using System;
using System.Numerics;

namespace Art;

/// The open sea and what is seen on it; the water lies at y = 0.
static class Seascape
{
    /// The water repeats after so many metres along z, so that it can stream past for ever.
    const float Period = 60;

    // The map of the sun's shadows does not reach this far. So the sun is painted on, and all faces turn away from the real one.
    internal static readonly Vector3 toSun = Vector3.Normalize(new(-.7f, .68f, .3f)), averted = Vector3.Normalize(new(.72f, .7f, -.3f));

    public static readonly Paint
        water = new(0x1C8086, 0, Grain.Drift, .9f),
        bright = new(0x48BCB8, 0),
        deep = new(0x0C5470, 0),
        pale = new(0x88C0D0, 0),
        foam = new(0xFFECE4, 0, Glow: .08f),
        white = new(0xF4F0E8, 0);

    // Beside what glows, water would shine; these have faces of their own.
    static readonly Paint froth = new(0xFFF4EC, 0, Glow: .14f);

    /// Its middle lies far off the bow: what moves takes the light of its middle, and there is open sky.
    public static void Water(MeshBuilder b)
    {
        for (int repeat = -2; repeat <= 2; repeat++)
            using (b.Place(0, 0, repeat * Period))
            {
                foreach (int side in LeftAndRight) Waves(b, side);
                Whitecaps(b);
            }
        // Flat water only where neither waves nor the ship lie over it: what is hidden costs as much as what is seen.
        ReadOnlySpan<float> across = [-300, -210, -126, -70, -18, -Alongside, Alongside, 18, 70, 126, 210, 300],
            along = [-300, -210, -2 * Period, -Period, 0, Period, 2 * Period, 3 * Period, 270, 360];
        b.Paint = water;
        for (int j = 1; j < along.Length; j++)
            for (int i = 1; i < across.Length; i++)
            {
                float outward = MathF.Abs(across[i - 1] + across[i]) / 2;
                bool isBetweenWaves = along[j - 1] >= -2 * Period && along[j] <= 3 * Period;
                if (!isBetweenWaves || outward > 126 || outward is > Alongside and < 18) Flat(b, across[i - 1], along[j - 1], across[i], along[j]);
            }
        b.Add(new(540, 0, 540), averted, default);
    }

    /// So far from the ship's middle, under her deck, the sea that streams past begins.
    const float Alongside = ShipKit.HalfBeam - .6f;

    static void Flat(MeshBuilder b, float left, float low, float right, float high) =>
        b.Quad(OnWater(b, new(right, 0, high)), OnWater(b, new(left, 0, high)), OnWater(b, new(left, 0, low)), OnWater(b, new(right, 0, low)));

    // The ripples of its grain run along the ship, as the swell does.
    static int OnWater(MeshBuilder b, Vector3 at) => b.Add(at, averted, new(at.Z * 2 / Period, at.X * .09f));

    const int Rows = 8;

    // Where troughs and crests of the swell lie off the ship's side, in turn. Farther out the sea is flat, and what lies nearer is hidden by her own deck.
    static readonly float[] outward = [16, 19.5f, 23, 27.5f, 32, 38.5f, 46, 56, 68, 84, 104, 130];

    static bool IsCrest(int column) => column % 2 == 1;

    // How much a crest stands up there, 0 to 1: none runs on for ever.
    static float Full(int column, int row) =>
        IsCrest(column) ? Math.Clamp(.45f + .7f * MathF.Sin((row * (1 + column / 2 % 2) + column * 1.7f) * MathF.Tau / Rows), 0, 1) : 0;

    static float Swell(int column) => Math.Clamp((145 - outward[column]) / 110, 0, 1);

    static Vector3 OnSwell(int column, int row)
    {
        float aside = MathF.Sin(row * MathF.Tau / Rows + column * 2.1f) * (.5f + outward[column] * .022f);
        return new(outward[column] + aside, .06f + Swell(column) * (.1f + .9f * Full(column, row)), row * Period / Rows);
    }

    // Light comes through the side of a crest that one sees from the ship; what lies behind it is dark.
    static void Waves(MeshBuilder b, int side)
    {
        for (int column = 1; column < outward.Length; column++)
            for (int row = 0; row < Rows; row++)
                b.Quad(Corner(column - 1, row, true), Corner(column, row), Corner(column, row + 1), Corner(column - 1, row + 1, true));

        int Corner(int column, int row, bool isBehind = false)
        {
            var at = OnSwell(column, row);
            b.Paint = PaintOf(column, row, isBehind);
            return OnWater(b, at with { X = side * at.X });
        }
    }

    static Paint PaintOf(int column, int row, bool isBehind)
    {
        float full = Full(column, row) * Swell(column), stirred = Math.Clamp((30 - OnSwell(column, row).X) / 14, 0, 1) * .4f;      // by her screws and bow
        return water.Towards(deep, Swell(column) * (1 - full)).Towards(bright, MathF.Max(stirred, full * (isBehind ? .12f : .8f)));
    }

    // The colour of the water off the ship's side.
    static Paint WaterAt(float x, float z)
    {
        float along = (z / Period * Rows % Rows + Rows) % Rows;
        int row = (int)along, column = 1;
        while (column < outward.Length - 1 && OnSwell(column, row).X < x) column++;
        float near = OnSwell(column - 1, row).X, share = Math.Clamp((x - near) / (OnSwell(column, row).X - near), 0, 1);
        return Between(row).Towards(Between(row + 1), along - row);

        Paint Between(int at) => PaintOf(column - 1, at % Rows, true).Towards(PaintOf(column, at % Rows, false), share);
    }

    static void Whitecaps(MeshBuilder b)
    {
        // The fullest crests break.
        for (int column = 1; column < outward.Length; column += 2)
            for (int row = 0; row < Rows; row++)
                foreach (int side in LeftAndRight)
                {
                    Vector3 from = OnSwell(column, row), way = OnSwell(column, row + 1) - from, middle = from + way * .5f;
                    if ((row * 3 + column + side) % 5 > 1 || Full(column, row) + Full(column, row + 1) < 1.1f) continue;
                    using var _ = b.Place(side * middle.X, middle.Y - .1f, middle.Z, side * float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)));
                    Foam(b, 2.6f + middle.X * .03f, .16f + middle.X * .004f, .3f * side, .16f + middle.X * .004f);
                }
        // What the bow has thrown aside runs along her as foam: streaks in small flocks, ever thinner ones farther out.
        var chance = new Random(8);
        for (int i = 0; i < 36; i++)
        {
            float far = MathF.Pow(chance.NextSingle(), 1.3f), x = ShipKit.HalfBeam + 3 + far * 15, half = float.Lerp(.26f, .13f, far) * chance.Between(.7f, 1.4f);
            Streak(b, LeftAndRight[i % 2], x, (i / 4 * 4 + chance.NextSingle() * 2.8f) * Period / 36, half, half * chance.Between(6, 13), i);
        }
    }

    // A streak of foam along z: white in its heart alone, and at its rim the water that it lies on.
    static void Streak(MeshBuilder b, int side, float x, float z, float half, float length, int seed)
    {
        const int corners = 10;
        b.Paint = WaterAt(x, z).Towards(froth, float.Lerp(.74f, .34f, (x - ShipKit.HalfBeam) / 20)) with { Grain = Grain.None, Glow = .05f };
        int heart = Corner(new(0, length * .3f)), tail = Corner(new(.1f * half, -length * .3f)), first = b.Vertices.Count;
        for (int i = 0; i < corners; i++)
        {
            float turn = i * MathF.Tau / corners;
            var at = Around(i, corners) * new Vector2(half, length) * (1 + .34f * MathF.Sin(turn * 3 + seed * 1.7f) + .2f * MathF.Sin(turn * 5 + seed));
            b.Paint = WaterAt(x + at.X, z + at.Y).Towards(bright, .2f) with { Grain = Grain.None };
            Corner(at);
        }
        for (int i = 0; i < corners; i++) b.Triangle(first + i, first + (i + 1) % corners, i < corners / 2 ? heart : tail);
        b.Triangle(first, heart, tail);
        b.Triangle(first + corners / 2, heart, tail);

        int Corner(Vector2 at) => b.Add(new(side * (x + at.X), 1.15f, z + at.Y), averted, default);
    }

    // Where a crest breaks: a bent ridge along z, white in its middle alone, that melts into the pale water around. From a deck only what stands up is seen.
    static void Foam(MeshBuilder b, float half, float breadth, float bend, float high)
    {
        const int steps = 5;
        var clear = water.Towards(bright, .75f) with { Grain = Grain.None };
        int before = 0;
        for (int i = 0; i <= steps; i++)
        {
            // It has torn: high and white here, nearly gone there.
            float along = i * 2f / steps - 1, torn = .66f + .34f * MathF.Sin(i * 2.4f + half * 9), full = (1 - along * along) * (1 + along * .3f) * torn, middle = bend * full;
            b.Paint = clear;
            int lee = Rim(middle - breadth * (.3f + full)), luff = Rim(middle + breadth * (.2f + full * 3));
            b.Paint = clear.Towards(foam, MathF.Min(1, full * full * 1.2f)) with { Glow = full * .1f };
            int top = Rim(middle, high * full);
            if (i > 0)
            {
                b.Quad(before, before + 2, top, lee);
                b.Quad(before + 2, before + 1, luff, top);
            }
            before = lee;

            int Rim(float x, float up = 0) => b.Add(new(x, up, along * half), averted, default);
        }
    }

    /// Towards the horizon the water takes the colour of the air, and towards the sun it glitters.
    public static void Offing(MeshBuilder b)
    {
        const int parts = 24;
        ReadOnlySpan<(float Reach, Paint Paint)> rings = [(240, water with { Grain = Grain.None }), (480, pale.Towards(water, .45f)), (1000, pale)];
        int first = b.Vertices.Count;
        foreach (var (reach, paint) in rings)
            for (int part = 0; part <= parts; part++)
            {
                b.Paint = paint;
                var way = Around(part, parts) * reach;
                int here = b.Add(new(way.X, 1, way.Y), averted, default);
                if (here - first > parts + 1 && part > 0) b.Quad(here, here - 1, here - parts - 2, here - parts - 1);
            }
        // Ahead and astern of the ship, where what streams past would also run under her.
        b.Paint = water;
        Flat(b, -Alongside, ShipKit.HalfDeck, Alongside, 3 * Period);
        Flat(b, -Alongside, -3 * Period, Alongside, -ShipKit.HalfDeck);
        SunPath(b);
    }

    // Broad flat scraps of light, larger and closer towards the horizon.
    static void SunPath(MeshBuilder b)
    {
        const int scraps = 110;
        var chance = new Random(3);
        using var _ = b.Place(0, 1.12f, 0, float.RadiansToDegrees(MathF.Atan2(toSun.X, toSun.Z)));
        for (int i = 0; i < scraps; i++)
        {
            float far = 52 + MathF.Pow(i / (float)scraps, 1.4f) * 210, aside = chance.Within(1) * chance.NextSingle(), wide = far * chance.Between(.012f, .034f),
                high = far * far * chance.Between(.00016f, .0003f), x = aside * (9 + far * .13f);
            // Each melts into the water: hard ones would be floes.
            Paint around = water.Towards(deep, .3f) with { Grain = Grain.None };
            b.Paint = around.Towards(foam, 1 - MathF.Abs(aside) * .5f) with { Glow = .3f * (1 - MathF.Abs(aside)) };
            int heart = Corner(0, 0);
            b.Paint = around;
            int left = Corner(-wide, 0), beyond = Corner(0, high), right = Corner(wide, 0), near = Corner(0, -high);
            b.Triangle(left, beyond, heart);
            b.Triangle(beyond, right, heart);
            b.Triangle(right, near, heart);
            b.Triangle(near, left, heart);

            int Corner(float across, float along) => b.Add(new(x + across, 0, far + along), averted, default);
        }
    }

    /// The wave that the bow throws to one side (-1 or 1): a white crest from which foam slides down towards the ship and melts into the water.
    /// It repeats after a stride, so that it can run along itself.
    public static void BowWave(MeshBuilder b, int side)
    {
        const int steps = 6, strides = 11, fine = 18;
        const float foot = -4.6f, outside = 2.4f;
        Paint sea = water with { Grain = Grain.None, Gloss = 0 }, shade = deep with { Gloss = 0 }, stirred = sea.Towards(bright, .36f);
        b.Add(new(260, 0, 300), averted, default);      // so that its middle, too, lies where there is open sky
        for (int i = 0; i < steps * strides; i++)
        {
            float from = i / (float)steps, to = (i + 1f) / steps;
            Blend(from, to, (foot, stirred), (foot / 2, sea), 0);
            Blend(from, to, (foot / 2, sea), (0, sea.Towards(bright, .5f)), 0);
            Blend(from, to, (0, shade), (outside, sea), 0);
        }
        // White in a narrow crest alone. Towards the ship it slides down in tongues, no two alike, that thin out into the water; behind the crest it ends sooner.
        ReadOnlySpan<(float Share, float White)> fall = [(-.5f, 0), (-.16f, .6f), (0, 1), (.24f, .94f), (.5f, .5f), (.74f, .18f), (1, 0)];
        for (int i = 0; i < fine * strides; i++)
            for (int row = 1; row < fall.Length; row++)
            {
                float from = i / (float)fine, to = (i + 1f) / fine;
                int first = Foamy(from, fall[row - 1]);
                Foamy(to, fall[row - 1]);
                Foamy(to, fall[row]);
                b.Quad(first, first + 1, first + 2, Foamy(from, fall[row]));
            }

        int Foamy(float at, (float Share, float White) place)
        {
            float aside = -place.Share * Tongue(at), white = place.White * MathF.Min(1, Left(at) * 1.6f);
            // Holes where it has been torn, none at the crest itself.
            if (place.Share > .2f) white *= .74f + .26f * MathF.Sin(at * MathF.Tau * 7 + place.Share * 9);
            return Corner(at, aside, Under(aside).Towards(froth with { Glow = 0 }, white) with { Glow = .14f * white * white }, .09f);
        }

        Paint Under(float aside) => aside > 0 ? shade.Towards(sea, aside / outside)
            : aside > foot / 2 ? sea.Towards(bright, .5f * (1 - aside / foot * 2)) : sea.Towards(stirred, aside / foot * 2 - 1);

        // It repeats with the stride.
        static float Tongue(float at) =>
            .4f + (1.5f + .6f * MathF.Sin(at * MathF.Tau * 2 + 1) + .5f * MathF.Sin(at * MathF.Tau * 5) + .24f * MathF.Sin(at * MathF.Tau * 8 + 2)) * Left(at);
        static float Left(float at) => Math.Clamp((strides - at) / 8, 0, 1);         // it dies down astern

        float Up(float at, float aside)
        {
            var (height, _) = At(at);
            return aside < 0 ? float.Lerp(height, .2f, aside / foot) : float.Lerp(height, .1f, aside / outside);
        }

        (float Height, float Aside) At(float at)
        {
            ReadOnlySpan<(float Height, float Aside)> shape = [(1.75f, 0), (1.95f, .3f), (1.7f, .42f), (1.5f, .1f), (1.8f, -.42f), (1.6f, -.3f)];
            float step = at * steps, part = step - MathF.Floor(step);
            var (one, other) = (shape[(int)step % steps], shape[((int)step + 1) % steps]);
            return (.5f + (float.Lerp(one.Height, other.Height, part) - .5f) * Left(at), float.Lerp(one.Aside, other.Aside, part));
        }

        void Blend(float from, float to, (float Aside, Paint Paint) one, (float Aside, Paint Paint) other, float above) =>
            Quad(from, to, (one.Aside, one.Aside, one.Paint), (other.Aside, other.Aside, other.Paint), above);

        void Quad(float from, float to, (float From, float To, Paint Paint) one, (float From, float To, Paint Paint) other, float above) =>
            b.Quad(Corner(from, one.From, one.Paint, above), Corner(to, one.To, one.Paint, above), Corner(to, other.To, other.Paint, above),
                Corner(from, other.From, other.Paint, above));

        int Corner(float at, float aside, Paint paint, float above)
        {
            b.Paint = paint;
            float bent = At(at).Aside * Math.Clamp(1 - MathF.Abs(aside) / 4.6f, 0, 1);
            return b.Add(new(side * (at * way.X + aside + bent), Up(at, aside) + above, at * way.Z), averted, default);
        }
    }

    /// How the bow's wave goes on from stride to stride, to starboard.
    static readonly Vector3 way = new(4, 0, -12);

    /// A flock that glides round its origin, clockwise as seen from above.
    public static void Gulls(MeshBuilder b, float radius, int seed)
    {
        var chance = new Random(seed);
        for (int gull = 0; gull < 5; gull++)
            using (b.Place(0, chance.NextSingle() * 5, 0, gull * 60 + chance.Next(40)))
            using (b.Place(-radius * (.6f + chance.NextSingle() * .4f), 0, 0, roll: -18)) Gull(b);
    }

    /// One that has settled on a rail, at its feet; it looks along z.
    public static void Perched(MeshBuilder b, bool preens)
    {
        if (b.Distant) return;
        const int sides = 8;
        Paint back = new(0x8C9CA8, .1f), tip = new(0x2C3036), bill = new(0xF0A82C, .3f);
        b.Paint = bill.Tint(.9f);
        foreach (int leg in LeftAndRight) b.Strut(new(leg * .025f, 0, 0), new(leg * .025f, .08f, .01f), .007f);
        using (b.Place(0, .145f, -.02f, 0, 72))
            b.Vessel(sides, [(-.2f, .012f, tip), (-.13f, .045f, tip), (-.1f, .06f, back), (0, .085f, back), (.08f, .08f, white), (.15f, .045f, white), (.17f, 0, white)],
                tone: at => at.Z < 0 ? 1 : .92f);
        using var head = b.Place(0, .25f, preens ? .06f : .1f, preens ? 130 : 12, preens ? 24 : 0);
        b.Paint = white;
        b.Bar(new(0, -.1f, -.02f), new(0, 0, 0), .045f, .036f, sides);
        b.Ball(0, .01f, .01f, .045f, .043f, .054f, sides);
        b.Paint = bill;
        b.Bar(new(0, .004f, .05f), new(0, -.008f, .115f), .014f, .005f, 5, closed: true);
        if (b.Coarse) return;
        b.Paint = tip;
        foreach (int side in LeftAndRight) b.Ball(side * .038f, .02f, .03f, .009f, .009f, .009f, 5);
    }

    static void Gull(MeshBuilder b)
    {
        b.Paint = white;
        b.Bar(new(0, 0, .35f), new(0, 0, -.4f), .1f, .03f, 6, closed: true);                                                // body
        foreach (int side in LeftAndRight)
        {
            b.Paint = white;
            using (b.Place(side * .25f, .1f, .05f, roll: side * 22)) b.Box(0, 0, 0, .55f, .03f, .26f, 0);                   // wing
            b.Paint = ShipKit.Grey;
            using (b.Place(side * .74f, .16f, -.02f, side * 16, roll: side * -10)) b.Box(0, 0, 0, .52f, .03f, .17f, 0);     // its tip
        }
    }
}
