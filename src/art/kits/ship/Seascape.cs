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
        water = new(0x1C8086, 0, Grain.Plaster, .55f),
        crest = new(0x50B4B4, 0, Grain.Plaster, .55f),
        pale = new(0x88C0D0, 0),
        glint = new(0xFFF4DC, 0, Glow: .25f),
        foam = new(0xE0F0F0, 0),
        cliff = new(0xF0BC84, 0),
        wet = new(0x8C7468, 0),
        jungle = new(0x54943C, 0),
        sunny = new(0x90A83C, 0),
        white = new(0xF4F0E8, 0);

    /// Its middle lies far off the bow: what moves takes the light of its middle, and there is open sky.
    public static void Water(MeshBuilder b)
    {
        const int first = -4, across = 11, along = 11;
        for (int repeat = -2; repeat <= 2; repeat++)
            using (b.Place(0, 0, repeat * Period))
            {
                foreach (int side in LeftAndRight) Waves(b, side);
                Whitecaps(b);
            }
        b.Paint = water;
        for (int j = 0; j < along; j++)
            for (int i = 0; i < across; i++)
            {
                int here = OnWater(b, new Vector3(first + i, 0, first + j) * (2 * Period));
                if (i > 0 && j > 0) b.Quad(here, here - 1, here - across - 1, here - across);
            }
    }

    static int OnWater(MeshBuilder b, Vector3 at) => b.Add(at, averted, new(at.X * .07f, at.Z * 2 / Period));

    // Off the ship's side the water stands up in facets; farther out they run out flat.
    static void Waves(MeshBuilder b, int side)
    {
        ReadOnlySpan<float> outward = [13, 17.5f, 23, 29.5f, 37, 47, 62];
        const int rows = 8;
        for (int column = 1; column < outward.Length; column++)
            for (int row = 0; row < rows; row++)
            {
                Vector3 p = Corner(column - 1, row, outward), q = Corner(column, row, outward),
                    r = Corner(column, row + 1, outward), s = Corner(column - 1, row + 1, outward);
                if ((row + column) % 2 == 0) { Facet(p, q, r); Facet(p, r, s); }
                else { Facet(p, q, s); Facet(q, r, s); }
            }

        Vector3 Corner(int column, int row, ReadOnlySpan<float> outward)
        {
            float x = outward[column] + (row % rows * 7 + column * 3) % 5 * .5f, z = row * Period / rows, turn = row * MathF.Tau / rows;
            float still = Math.Clamp((outward[^1] - outward[column]) / 40, 0, 1);
            return new(side * x, .04f + still * (.5f + .3f * MathF.Sin(turn * 3 + x * .31f) + .2f * MathF.Sin(turn * 2 - x * .5f)), z);
        }

        void Facet(Vector3 p, Vector3 q, Vector3 r)
        {
            var normal = Vector3.Normalize(Vector3.Cross(r - p, q - p));
            if (normal.Y < 0) normal = -normal;
            float light = (Vector3.Dot(normal, toSun) - toSun.Y) * 2.6f + ((p.Y + q.Y + r.Y) / 3 - .5f) * .5f;
            b.Paint = light > 0 ? water.Towards(crest, light * 1.3f) : water.Tint(1 + light * .45f);
            b.Triangle(OnWater(b, p), OnWater(b, q), OnWater(b, r));
        }
    }

    static void Whitecaps(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int i = 0; i < 13; i++)
        {
            float outward = ShipKit.HalfBeam + 18 + MathF.Pow(chance.NextSingle(), 1.6f) * 130;
            using var _ = b.Place(LeftAndRight[i % 2] * outward, outward < 62 ? .8f : .1f, chance.NextSingle() * Period, chance.Next(-24, 24), scale: .5f + outward / 60);
            Foam(b, 1.6f + chance.NextSingle() * 1.6f, .1f + chance.NextSingle() * .12f, chance.Within(.5f));
        }
        // What the bow has thrown aside runs along her in shreds.
        for (int i = 0; i < 14; i++)
            using (b.Place(LeftAndRight[i % 2] * (ShipKit.HalfBeam + 6 + chance.NextSingle() * 4), .75f, (i + chance.NextSingle()) * Period / 14, chance.Next(-12, 12)))
                Foam(b, .7f + chance.NextSingle() * 1.1f, .05f + chance.NextSingle() * .05f, chance.Within(.3f));
    }

    // A crest that breaks: a bent streak along z, white in the middle; its edges melt into the water.
    static void Foam(MeshBuilder b, float half, float breadth, float bend)
    {
        const int steps = 3;
        var clear = water with { Grain = Grain.None };
        int before = 0;
        for (int i = 0; i <= steps; i++)
        {
            float along = i * 2f / steps - 1, full = 1 - along * along, middle = bend * full;
            b.Paint = clear;
            int lee = Rim(middle - breadth * (.3f + full)), luff = Rim(middle + breadth * (.2f + full * 3));
            b.Paint = clear.Towards(foam, full * 1.1f);
            int top = Rim(middle);
            if (i > 0)
            {
                b.Quad(before, before + 2, top, lee);
                b.Quad(before + 2, before + 1, luff, top);
            }
            before = lee;

            int Rim(float x) => b.Add(new(x, 0, along * half), averted, default);
        }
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
        Offing(b);
        foreach (var (x, z, radius, height) in islands)
            using (b.Place(x, 0, z)) Island(b, radius, height, chance);
        using (b.Place(islands[0].X, islands[0].Height - 1, islands[0].Z)) Lighthouse(b);
        PaintSunOn(b);
    }

    // Towards the horizon the water takes the colour of the air, and below the sun it glitters.
    static void Offing(MeshBuilder b)
    {
        const int parts = 24;
        ReadOnlySpan<(float Reach, Paint Paint)> rings = [(240, water with { Grain = Grain.None }), (480, pale.Towards(water, .45f)), (1000, pale)];
        int first = b.Vertices.Count;
        foreach (var (reach, paint) in rings)
            for (int part = 0; part <= parts; part++)
            {
                b.Paint = paint;
                var way = Around(part, parts) * reach;
                int here = b.Add(new(way.X, 1, way.Y), Vector3.UnitY, default);
                if (here - first > parts + 1 && part > 0) b.Quad(here, here - 1, here - parts - 2, here - parts - 1);
            }
        var chance = new Random(9);
        for (int i = 0; i < 70; i++)
        {
            float far = 45 + MathF.Pow(chance.NextSingle(), 1.4f) * 260, aside = (chance.NextSingle() + chance.NextSingle() - 1) * .3f;
            using var _ = b.Place(0, 1.1f, 0, float.RadiansToDegrees(MathF.Atan2(toSun.X, toSun.Z) + aside));
            float half = far * (.004f + chance.NextSingle() * .007f), deep = far * .008f;
            b.Paint = glint;
            b.Quad(Corner(-half, far), Corner(0, far - deep), Corner(half, far), Corner(0, far + deep));
        }

        int Corner(float x, float z) => b.Add(new(x, 0, z), Vector3.UnitY, default);
    }

    // A pillar of limestone that the tide has undercut, under a thick pelt of trees.
    static void Island(MeshBuilder b, float radius, float height, Random chance)
    {
        int sides = radius < 15 ? 7 : 11;
        ReadOnlySpan<(float Out, float Up, Paint Paint)> profile =
        [
            (1.1f, -.01f, foam), (1, .02f, foam), (.95f, .03f, wet), (1, .1f, wet), (.92f, .36f, cliff), (.86f, .4f, cliff.Tint(.8f)), (.8f, .68f, cliff.Tint(1.08f)),
            (.58f, .87f, jungle), (0, 1, jungle),
        ];
        var corners = new Vector3[profile.Length, sides];
        for (int side = 0; side < sides; side++)
        {
            float flute = side % 2 * .2f + chance.NextSingle() * .16f, lift = chance.Within(.09f);
            for (int ring = 0; ring < profile.Length; ring++)
            {
                var (outward, up, _) = profile[ring];
                var way = Around(side + chance.Within(.1f), sides) * outward * radius * (.8f + flute);
                corners[ring, side] = new(way.X, (up + (up > .1f ? lift : 0)) * height, way.Y);
            }
        }
        for (int ring = 1; ring < profile.Length; ring++)
            for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
            {
                Facet(ring, corners[ring - 1, side], corners[ring - 1, next], corners[ring, side], profile);
                Facet(ring, corners[ring - 1, next], corners[ring, next], corners[ring, side], profile);
            }
        int trees = 7 + (int)(radius * 65 / b.At.Translation.Length());
        for (int i = 0; i < trees; i++)
        {
            float low = (i + .3f) / trees, up = 1 - MathF.Pow(low, 1.6f) * .68f, outward = .2f + .95f * MathF.Sqrt(low);
            var way = Around(i * .381966f, 1) * MathF.Min(outward, .9f) * radius * .9f;         // the golden section strews evenly
            float size = radius * (.38f - low * .24f) * (.85f + chance.NextSingle() * .4f);
            using (b.Place(way.X, up * height - size * .6f, way.Y))
                Crown(b, size, jungle.Towards(sunny, chance.NextSingle() * .8f).Tint(.85f + chance.NextSingle() * .25f));
        }

        void Facet(int ring, Vector3 p, Vector3 q, Vector3 r, ReadOnlySpan<(float, float, Paint Paint)> profile)
        {
            var flat = Vector3.Cross(r - p, q - p);
            if (flat.LengthSquared() < 1e-6f) return;
            flat = Vector3.Normalize(flat);
            if (Vector3.Dot(flat, b.At.Translation + p) > ShipKit.HalfDeck) return;      // the far side, which nobody aboard sees
            b.Paint = profile[ring].Paint.Tint(.94f + chance.NextSingle() * .12f);
            b.Triangle(Corner(p), Corner(q), Corner(r));

            // Halfway to a round shape: the ridges show, and the light does not jump from face to face.
            int Corner(Vector3 at) => b.Add(at, Vector3.Normalize(flat + Vector3.Normalize(new(at.X, 0, at.Z)) * .4f), default);
        }
    }

    // The upper half of a tree's crown, or of a dozen.
    static void Crown(MeshBuilder b, float radius, Paint leaves)
    {
        const int sides = 6;
        ReadOnlySpan<(float Out, float Up)> profile = [(.94f, -.35f), (.92f, .34f), (0, .82f)];
        int first = b.Vertices.Count;
        for (int corner = 0; corner < profile.Length * sides; corner++)
        {
            var (outward, up) = profile[corner / sides];
            var way = Around(corner % sides + corner / sides * .5f, sides) * outward;
            var normal = new Vector3(way.X, up, way.Y);
            b.Paint = leaves.Tint(.62f + (up + .35f) * .42f);       // darker where crowns meet
            b.Add(normal * radius, normal, default);
        }
        var away = Vector3.Normalize(b.At.Translation) * .45f;
        for (int corner = sides; corner < profile.Length * sides; corner++)
        {
            int next = corner % sides < sides - 1 ? corner + 1 : corner + 1 - sides;
            if (Vector3.Dot(b.Vertices[first + corner].Normal, away) > .2f) continue;       // behind, seen from the ship
            b.Triangle(first + corner, first + corner - sides, first + next - sides);
            b.Triangle(first + corner, first + next, first + next - sides);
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
            float light = .64f + .46f * MathF.Sqrt(MathF.Max(Vector3.Dot(vertex.Normal, toSun), 0));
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
