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
        water = new(0x1C8086, 0, Grain.Water, .8f),       // its gloss tells how much foam lies there
        bright = new(0x48BCB8, 0),
        deep = new(0x0C5470, 0),
        pale = new(0x88C0D0, 0),
        foam = new(0xFFECE4, 0, Glow: .08f),
        white = new(0xF4F0E8, 0);

    /// Its middle lies far off the bow: what moves takes the light of its middle, and there is open sky.
    public static void Water(MeshBuilder b)
    {
        for (int repeat = -2; repeat <= 2; repeat++)
            using (b.Place(0, 0, repeat * Period))
                foreach (int side in LeftAndRight) Waves(b, side);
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

    // The fullest crests break, and what the bow has thrown aside runs along her as foam.
    static Paint PaintOf(int column, int row, bool isBehind)
    {
        float full = Full(column, row) * Swell(column), stirred = Math.Clamp((30 - OnSwell(column, row).X) / 14, 0, 1);
        return water.Towards(deep, Swell(column) * (1 - full)).Towards(bright, MathF.Max(stirred * .4f, full * (isBehind ? .12f : .8f)))
            with { Gloss = MathF.Max(stirred * .46f, isBehind ? 0 : Math.Clamp(full * 1.7f - .5f, 0, .85f)) };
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

    /// <summary>
    /// The wave that the bow throws to one side (-1 or 1). Its crest is white; the foam slides down towards the ship in two more layers, each torn and thinner.
    /// It repeats after a stride, so that it can run along itself.
    /// </summary>
    public static void BowWave(MeshBuilder b, int side)
    {
        const int steps = 6, strides = 11;
        // From the ship outwards: how far off the crest, which share of its height, the water's colour and how much foam lies there.
        Paint clear = water.Towards(bright, .36f), green = water.Towards(bright, .7f);
        ReadOnlySpan<(float Aside, float Up, Paint Paint, float Foam)> across =
            [(-5.4f, .08f, clear, .3f), (-4.2f, .22f, clear, .62f), (-3.3f, .3f, green, .36f), (-2.2f, .5f, green, .7f), (-1.3f, .66f, green, .44f), (-.5f, .92f, green, .96f),
                (0, 1, water, 1), (.4f, .86f, water, .8f), (.9f, .6f, deep with { Grain = water.Grain, Rough = water.Rough }, .3f), (2.6f, .04f, water, 0)];
        b.Add(new(260, 0, 300), averted, default);      // so that its middle, too, lies where there is open sky
        int before = 0;
        for (int i = 0; i <= steps * strides; i++)
        {
            float at = i / (float)steps, left = Math.Clamp((strides - at) / 8, 0, 1);       // it dies down astern
            var (height, bent) = At(i);
            int first = b.Vertices.Count;
            foreach (var (aside, up, paint, foam) in across)
            {
                b.Paint = paint with { Gloss = foam * MathF.Min(1, .25f + left) };
                float off = aside + bent * Math.Clamp(1 - MathF.Abs(aside) / 4.6f, 0, 1);
                b.Add(new(side * (at * way.X + off), .1f + (.4f + (height - .5f) * left) * up, at * way.Z), averted, new(at * 2, off * .3f));
            }
            for (int column = 1; i > 0 && column < across.Length; column++) b.Quad(before + column - 1, before + column, first + column, first + column - 1);
            before = first;
        }

        static (float Height, float Aside) At(int step)
        {
            ReadOnlySpan<(float, float)> shape = [(1.75f, 0), (1.95f, .3f), (1.7f, .42f), (1.5f, .1f), (1.8f, -.42f), (1.6f, -.3f)];
            return shape[step % steps];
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
