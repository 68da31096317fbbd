using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// The open sea and what is seen on it; the water lies at y = 0.
static class Seascape
{
    /// The water repeats after so many metres along z, so that it can stream past for ever.
    const float Period = 60;

    // The map of the sun's shadows does not reach this far. So the sun is painted on, and all faces turn away from the real one.
    static readonly Vector3 toSun = Vector3.Normalize(new(-.7f, .68f, .3f)), averted = Vector3.Normalize(new(.72f, .7f, -.3f));

    static readonly Paint
        water = new(0x126884, 0, Grain.Plaster, .55f),
        crest = new(0x2C88A8, 0),
        foam = new(0xE0F0F0, 0),
        cliff = new(0xD0B48C, 0),
        jungle = new(0x589040, 0),
        white = new(0xF4F0E8, 0);

    /// Its middle lies far off the bow: what moves takes the light of its middle, and there is open sky.
    public static void Water(MeshBuilder b)
    {
        const int first = -4, across = 11, along = 11;
        b.Paint = water;
        for (int j = 0; j < along; j++)
            for (int i = 0; i < across; i++)
            {
                var at = new Vector3(first + i, 0, first + j) * (2 * Period);
                b.Add(at, averted, new(at.X * .07f, at.Z * 2 / Period));
                int here = b.Vertices.Count - 1;
                if (i > 0 && j > 0) b.Quad(here, here - 1, here - across - 1, here - across);
            }
        for (int repeat = -2; repeat <= 2; repeat++)
            using (b.Place(0, 0, repeat * Period)) Whitecaps(b);
    }

    // Thickest in the ship's own wash.
    static void Whitecaps(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int i = 0; i < 50; i++)
        {
            float outward = ShipKit.HalfBeam + 3 + MathF.Pow(chance.NextSingle(), 1.8f) * 120;
            float size = .7f + chance.NextSingle() + outward / 70;
            using var _ = b.Place(LeftAndRight[i % 2] * outward, .02f, chance.NextSingle() * Period, chance.Next(-20, 20), scale: size);
            b.Paint = i % 3 == 0 ? crest : foam;
            int top = b.Add(new(0, .2f, 0), averted, default);
            b.Paint = water with { Grain = Grain.None };
            int[] rim = [Rim(-.8f, .3f), Rim(0, 2.6f), Rim(.8f, -.3f), Rim(0, -2.6f)];
            for (int k = 0; k < rim.Length; k++) b.Triangle(top, rim[k], rim[(k + 1) % rim.Length]);
        }

        int Rim(float x, float z) => b.Add(new(x, 0, z), averted, default);
    }

    /// A strait between steep islands, and a lighthouse on the nearest.
    public static void Islands(MeshBuilder b)
    {
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> islands =
        [
            (78, 190, 20, 26), (185, 170, 26, 62), (212, 150, 17, 36), (160, 182, 8, 20), (270, 20, 40, 56), (232, -30, 12, 28),
            (120, -230, 26, 60), (150, -235, 18, 32), (-120, 240, 28, 70), (-152, 222, 18, 38), (-90, 236, 7, 17), (-300, 60, 44, 44),
            (-230, -130, 24, 54), (-130, -270, 30, 46),
        ];
        var chance = new Random(6);
        foreach (var (x, z, radius, height) in islands)
            using (b.Place(x, 0, z)) Island(b, radius, height, chance);
        using (b.Place(islands[0].X, islands[0].Height - 3, islands[0].Z)) Lighthouse(b);
        PaintSunOn(b);
    }

    static void Island(MeshBuilder b, float radius, float height, Random chance)
    {
        int sides = radius < 15 ? 7 : 13;
        ReadOnlySpan<Vector2> profile =
            [new(1.3f, -.04f), new(.85f, .1f), new(.86f, .32f), new(.76f, .55f), new(.6f, .77f), new(.34f, .94f), new(0, 1)];
        var corners = new Vector3[profile.Length, sides];
        for (int ring = 0; ring < profile.Length; ring++)
            for (int side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos((side + ring * .5f) * MathF.Tau / sides);
                float outward = profile[ring].X * radius * (.75f + chance.NextSingle() * .5f);
                float up = profile[ring].Y + (chance.NextSingle() - .5f) * .16f * profile[ring].X * Math.Min(ring, 1);
                corners[ring, side] = new(cos * outward, up * height, sin * outward);
            }
        for (int ring = 1; ring < profile.Length; ring++)
            for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
            {
                Facet(corners[ring - 1, side], corners[ring - 1, next], corners[ring, side]);
                if (profile[ring].X > 0) Facet(corners[ring - 1, next], corners[ring, next], corners[ring, side]);
            }

        void Facet(Vector3 p, Vector3 q, Vector3 r)
        {
            var normal = Vector3.Normalize(Vector3.Cross(r - p, q - p));
            if (Vector3.Dot(normal, b.At.Translation + p) > ShipKit.HalfDeck) return;      // the far side, which nobody aboard sees
            bool overgrown = (p.Y + q.Y + r.Y) / 3 > height * (.12f + chance.NextSingle() * .62f);
            b.Paint = (overgrown ? jungle : cliff).Tint(.8f + chance.NextSingle() * .3f);
            b.Triangle(b.Add(p, normal, default), b.Add(q, normal, default), b.Add(r, normal, default));
        }
    }

    static void Lighthouse(MeshBuilder b)
    {
        for (int band = 0; band < 5; band++)
        {
            b.Paint = band % 2 == 0 ? white : new(0xD84430, 0);
            b.Cylinder(band * 4, band * 4 + 4, 3 - band * .22f, 2.78f - band * .22f, 10);   // tower
        }
        b.Paint = ShipKit.Navy with { Gloss = 0 };
        b.Cylinder(20, 20.6f, 2.8f, sides: 10);                                             // gallery
        b.Cylinder(23, 25, 2.1f, .1f, 10);                                                  // roof
        b.Paint = Palette.Lamp;
        b.Cylinder(20.6f, 23, 1.4f, sides: 8);                                              // lantern
    }

    // Tinting treats all three channels alike, so their order does not matter.
    static void PaintSunOn(MeshBuilder b)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices))
        {
            float light = .56f + .5f * MathF.Sqrt(MathF.Max(Vector3.Dot(vertex.Normal, toSun), 0));
            vertex.Color = vertex.Color & 0xFF000000 | new Paint(vertex.Color & 0xFFFFFF).Tint(light).Rgb;
            vertex.Normal = averted;
        }
    }

    /// A flock that glides round its origin, clockwise as seen from above.
    public static void Gulls(MeshBuilder b, float radius, int seed)
    {
        var chance = new Random(seed);
        for (int gull = 0; gull < 5; gull++)
            using (b.Place(0, chance.NextSingle() * 5, 0, gull * 60 + chance.Next(40)))
            using (b.Place(-radius * (.6f + chance.NextSingle() * .4f), 0, 0, roll: -18)) Gull(b);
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
