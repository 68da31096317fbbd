using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Seascape;

namespace Art;

/// A strait between steep islands, with a village on one and a lighthouse on the nearest.
static class SeaIslands
{
    static readonly Paint
        cliff = new(0xF4C890, 0), dark = new(0xB48C68, 0),
        wet = new(0x4C5458, 0), surf = new(0xFFFFFF, 0), sand = new(0xF4DCA4, 0), lagoon = new(0x64CCC4, 0), reef = new(0x14788C, 0),
        jungle = new(0x4C8040, 0), sunny = new(0x8CA850, 0), haze = new(0xB8D0DC, 0), tiles = new(0xD86440, 0);

    /// <param name="quarter">1 and 2 lie ahead, 3 and 4 astern, 0 is all. Of four models only those are drawn that are in sight.</param>
    public static void Build(MeshBuilder b, int quarter)
    {
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> islands =
        [
            (78, 190, 20, 22), (185, 176, 30, 66), (222, 150, 17, 38), (270, 20, 40, 56), (232, -30, 12, 28),
            (120, -230, 26, 62), (92, -246, 13, 30), (-120, 240, 28, 72), (-156, 222, 18, 40), (-300, 60, 44, 44),
            (-230, -130, 24, 54), (-130, -270, 30, 46), (-96, -262, 14, 24),
        ];
        var chance = new Random(6);
        var elsewhere = new MeshBuilder();      // built all the same, as all share their chance
        foreach (var (x, z, radius, height) in islands)
            using (Part(x, z).Place(x, 0, z)) Island(Part(x, z), radius, height, chance);
        var first = islands[0];
        using (Part(first.X, first.Z).Place(first.X, first.Height - 1, first.Z)) Lighthouse(Part(first.X, first.Z));
        using (Part(158, 150).Place(158, 0, 150, 45)) Village(Part(158, 150), chance);
        foreach (var (x, z, turn) in ((float, float, float)[])[(-64, 200, 12), (166, -216, -35)])
            using (Part(x, z).Place(x, 0, z, turn)) Arch(Part(x, z), chance);
        foreach (var (x, z) in ((float, float)[])[(70, 128), (-92, 120), (84, -118), (-70, -150), (126, 118)])
            using (Part(x, z).Place(x, 1, z, float.RadiansToDegrees(MathF.Atan2(-z, x)) + chance.Within(35)))
                Sailboat(Part(x, z), x > 0 ? white : new(0xF8D070, 0));
        b.DropBacks(new(-ShipKit.HalfBeam, 5, -ShipKit.HalfDeck), new(ShipKit.HalfBeam, 16, ShipKit.HalfDeck));
        PaintSunOn(b);

        MeshBuilder Part(float x, float z) => quarter == 0 || quarter == (x > 0 ? 1 : 2) + (z > 0 ? 0 : 2) ? b : elsewhere;
    }

    // Limestone in steps: sheer fluted walls with one dark layer each, and a thick coat of green on every flat place. A beach lies before it.
    static void Island(MeshBuilder b, float radius, float height, Random chance)
    {
        int sides = radius < 15 ? 8 : 12;
        Shallows(b, radius, chance);
        // How far out, how high, and what is below that: the first three are in metres.
        Paint pale = cliff.Towards(white, .25f), deep = dark.Towards(wet, .2f), green = jungle.Towards(sunny, .35f), meadow = sunny.Tint(1.1f);
        ReadOnlySpan<(float Out, float Up, Paint Paint)> profile =
            [
                (1.07f, .5f, surf), (1, 1.2f, surf), (.96f, 4.6f, wet), (.97f, .2f, wet.Towards(pale, .3f)), (.93f, .38f, pale), (.91f, .4f, deep), (.93f, .47f, pale),
                (1, .475f, deep), (.98f, .53f, green), (.6f, .6f, meadow), (.56f, .74f, cliff), (.54f, .76f, cliff),
                (.55f, .87f, pale), (.61f, .875f, deep), (.56f, .94f, green), (.3f, 1.02f, meadow), (0, 1.03f, meadow),
            ];
        var corners = new Vector3[profile.Length, sides];
        float slant = chance.NextSingle() * MathF.Tau;
        for (int side = 0; side < sides; side++)
        {
            float turn = side * MathF.Tau / sides, flute = .92f + .13f * MathF.Sin(turn * 3 + slant * 2) + chance.Within(.04f),
                lift = MathF.Cos(side * MathF.Tau / sides + slant) * .13f + chance.Within(.025f);
            float narrow = MathF.Sin(side * MathF.Tau / sides + slant) * .3f;        // on one side the upper wall goes on to the lower
            for (int ring = 0; ring < profile.Length; ring++)
            {
                var (outward, up, _) = profile[ring];
                outward += ring is > 8 and < 16 ? narrow : 0;
                var way = Around(side + chance.Within(.05f), sides) * outward * radius * (ring < 2 ? 1 + (flute - 1) * .5f : flute);
                corners[ring, side] = new(way.X, ring < 3 ? up : (up + (outward > 0 ? lift : 0)) * height, way.Y);
            }
        }
        for (int ring = 1; ring < profile.Length; ring++)
        {
            var layer = new Vector3[2, sides];
            for (int side = 0; side < sides; side++) (layer[0, side], layer[1, side]) = (corners[ring - 1, side], corners[ring, side]);
            var paint = profile[ring].Paint;
            b.Crag(layer, (_, _) => paint);
        }
        int trees = 4 + (int)(radius * 40 / b.At.Translation.Length());
        for (int i = 0; i < trees; i++)
        {
            int side = (i * 5 + (i % 2 == 0 ? 9 : 15)) % sides;
            bool hasTerrace = MathF.Sin(side * MathF.Tau / sides + slant) < .1f;     // elsewhere the lower one is too narrow for a tree
            int ring = i % 2 == 0 && hasTerrace ? 9 : 15;
            float size = radius * chance.Between(.12f, ring == 9 ? .24f : .17f);
            var at = Vector3.Lerp(corners[ring, side], corners[ring - 1, side], .15f);
            if (ring == 15) at = new(at.X * .7f, at.Y, at.Z * .7f);
            using (b.Place(at.X, at.Y - size * .25f, at.Z)) Crown(b, size, jungle.Towards(sunny, chance.NextSingle() * .5f));
        }
    }

    // What is left of an island that the sea has washed through: banded as the others, green on its back, with surf around both feet. It stands along x.
    static void Arch(MeshBuilder b, Random chance)
    {
        const int sides = 7;
        const float radius = 17, thick = 7;
        Paint pale = cliff.Towards(white, .25f), deep = dark.Towards(wet, .2f), green = jungle.Towards(sunny, .45f);
        ReadOnlySpan<(float Along, Paint Paint)> rings =
            [(0, pale), (.11f, wet), (.2f, pale), (.27f, pale), (.36f, pale), (.5f, pale), (.62f, pale), (.7f, pale), (.8f, pale), (.89f, pale), (1, wet)];
        var corners = new Vector3[rings.Length, sides];
        for (int ring = 0; ring < rings.Length; ring++)
        {
            var (up, along) = MathF.SinCos(rings[ring].Along * MathF.PI);
            // One foot is broad, the other slender, and over the gate stands a head of rock.
            float girth = thick * (1.3f - .45f * up + .4f * along * MathF.Abs(along) + (ring == 4 ? .3f : 0) + chance.Within(.05f));
            for (int side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                float outward = radius + cos * girth * (cos > 0 ? 1.5f : .9f) + chance.Within(thick * .06f);
                corners[ring, side] = new(along * outward * 1.15f, up * outward * (1.2f - along * .12f) - 1, sin * girth * .95f);
            }
        }
        for (int ring = 1; ring < rings.Length; ring++)
            for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
            {
                bool isBack = side is 0 or 6 && ring is > 2 and < 9;
                var paint = isBack ? green : rings[ring].Paint;
                b.Facet(corners[ring - 1, side], corners[ring - 1, next], corners[ring, side], (_, _) => paint);
                b.Facet(corners[ring - 1, next], corners[ring, next], corners[ring, side], (_, _) => paint);
            }
        foreach (int ring in (ReadOnlySpan<int>)[4, 6])
            using (b.Place(corners[ring, 0].X, corners[ring, 0].Y - 1.6f, 0)) Crown(b, 3.4f, jungle.Towards(sunny, .2f));
        foreach (int side in LeftAndRight)
        {
            b.Paint = surf;
            int heart = b.Add(new(side * radius * 1.25f, 1.5f, 0), Vector3.UnitY, default), before = 0;
            for (int part = 0; part <= 9; part++)
            {
                var at = Around(part, 9) * (part % 9 % 2 == 0 ? 14 : 12.4f);
                int here = b.Add(new(side * radius * 1.25f + at.X * 1.1f, 1.2f, at.Y), Vector3.UnitY, default);
                if (part > 0) b.Triangle(heart, before, here);
                before = here;
            }
        }
    }

    // Pale water over the reef, surf, and on one side sand.
    static void Shallows(MeshBuilder b, float radius, Random chance)
    {
        const int parts = 9;
        float beach = MathF.Atan2(-b.At.Translation.Z, -b.At.Translation.X) + chance.Within(.8f);
        int first = b.Vertices.Count;
        ReadOnlySpan<(float Out, float Up, Paint Paint)> rings =
            [(1.8f, 1.02f, reef), (1.25f, 1.06f, lagoon), (1.22f, 1.1f, foam), (1.1f, 1.2f, foam)];
        foreach (var (outward, up, paint) in rings)
            for (int part = 0; part <= parts; part++)
            {
                b.Paint = paint;
                var way = Around(part, parts) * radius * outward * (1 + MathF.Sin(part * 1.8f) * .05f * (part % parts == 0 ? 0 : 1));
                int here = b.Add(new(way.X, up, way.Y), Vector3.UnitY, default);
                if (here - first > parts + 1 && part > 0) b.Quad(here, here - 1, here - parts - 2, here - parts - 1);
            }
        b.Paint = sand;
        var middle = new Vector2(MathF.Cos(beach), MathF.Sin(beach)) * radius * .78f;
        int heart = b.Add(new(middle.X, 2.6f, middle.Y), Vector3.UnitY, default), before = 0;
        for (int part = 0; part <= 8; part++)
        {
            var at = middle + Around(part, 8) * radius * new Vector2(.5f, .46f);
            int here = b.Add(new(at.X, 1.15f, at.Y), Vector3.UnitY, default);
            if (part > 0) b.Triangle(heart, before, here);
            before = here;
        }
    }

    // The upper half of a tree's crown, or of a dozen.
    static void Crown(MeshBuilder b, float radius, Paint leaves)
    {
        const int sides = 5;
        var corners = new Vector3[3, sides];
        for (int side = 0; side < sides; side++)
        {
            Vector2 low = Around(side, sides) * radius, high = Around(side + .5f, sides) * radius * .72f;
            (corners[0, side], corners[1, side], corners[2, side]) = (new(low.X, 0, low.Y), new(high.X, radius * .62f, high.Y), new(0, radius * .95f, 0));
        }
        b.Crag(corners, (at, _) => leaves.Tint(.72f + at.Y / radius * .4f));        // darker where crowns meet
    }

    // White houses with red roofs on steps above their quay; it faces -z.
    static void Village(MeshBuilder b, Random chance)
    {
        b.Slab(dark, 0, 0, 9, 46, 3, 18);                                               // quay
        b.Slab(cliff, 0, 0, 16, 40, 8, 12);
        b.Slab(cliff, 2, 0, 23, 30, 13, 10);
        for (int i = 0; i < 11; i++)
        {
            int step = i < 5 ? 0 : i < 9 ? 1 : 2, along = step == 0 ? i - 2 : step == 1 ? i - 6 : i - 9;
            float width = chance.Between(4.6f, 6.2f), height = chance.Between(4, 6.4f);
            using var _ = b.Place(along * 8.2f + step * 3.4f + chance.Within(.8f), step == 0 ? 3 : step == 1 ? 8 : 13, 5 + step * 8);
            b.Slab(white.Towards(sand, chance.NextSingle() * .6f), 0, 0, 0, width, height, 5);
            b.Paint = tiles.Tint(chance.Between(.85f, 1.1f));
            b.Block(0, height, 0, width + .8f, 2, 5.8f, 0, .1f, .9f);                   // roof
            foreach (int side in LeftAndRight) b.Patch(wet, side * width * .22f, height * .45f, -2.52f, .9f, 1.3f);
        }
        b.Slab(white, 15, 13, 22, 3, 13, 3);                                            // church tower
        b.Paint = tiles;
        b.Cylinder(26, 30, 2.2f, .1f, 4);
        for (int boat = 0; boat < 3; boat++)
            b.Slab(boat == 1 ? tiles : ShipKit.Navy with { Gloss = 0 }, boat * 12 - 14, .8f, -5 - boat * 3, 6, 1.4f, 2.2f);
    }

    static void Sailboat(MeshBuilder b, Paint sail)
    {
        b.Paint = white;
        b.Block(0, -.4f, 0, 2.2f, 1.3f, 8, 0, .9f, .8f);                                    // hull
        b.Slab(tiles, 0, .35f, 0, 2.16f, .2f, 7.4f);
        b.Slab(wet, 0, .9f, 0, .16f, 10.4f, .16f);                                          // mast
        foreach (int side in LeftAndRight)      // seen from both sides
        {
            b.Paint = sail;
            b.Triangle(Cloth(1.8f, -.2f), Cloth(11, -.2f), Cloth(1.8f, -4.4f));
            b.Paint = white;
            b.Triangle(Cloth(1.6f, 3.9f), Cloth(9.6f, .3f), Cloth(1.6f, .5f));

            int Cloth(float up, float along) => b.Add(new(side * .02f + (up < 2 ? .5f : 0), up, along), new(side, 0, 0), default);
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

    // Warm in the sun and blue in the shade. From the ship each island shows some of both: the sun is moved to the side for it.
    static void PaintSunOn(MeshBuilder b)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices))
        {
            uint color = vertex.Color;
            var aside = Vector3.Normalize(new(vertex.Position.Z, 0, -vertex.Position.X));
            var sun = Vector3.Normalize(aside * Math.Clamp(Vector3.Dot(aside, toSun) * 4, -1, 1) + Vector3.UnitY * .7f + toSun * .2f);
            float light = vertex.Normal.Y > .99f ? .86f : Math.Clamp(Vector3.Dot(vertex.Normal, sun) * 1.9f + .2f, 0, 1);
            vertex.Color = vertex.Color & 0xFF000000 | Lit(0, .34f, 1.2f) | Lit(8, .44f, 1.04f) | Lit(16, .74f, .78f);
            vertex.Normal = averted;

            uint Lit(int shift, float shaded, float sunny) =>
                (uint)MathF.Min((color >> shift & 255) * float.Lerp(shaded, sunny, light), 255) << shift;
        }
    }
}
