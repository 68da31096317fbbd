using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Bodies;
using static Art.PolarGround;
using static Art.PolarKit;

namespace Art;

/// What lies beyond the station: mountains inland, and the sea with its ice and its birds.
static class PolarDistance
{
    const float SeaLevel = -1.6f, Horizon = 360;

    // The map of the sun's shadows does not reach this far. So the sun is painted on, and all faces turn away from the real one.
    static readonly Vector3 toSun = Vector3.Normalize(new(.93f, .27f, -.24f)), averted = Vector3.Normalize(new(-.3f, .95f, .08f));

    static readonly Paint
        sunlit = new(0xFFE0CC, 0), shaded = new(0x8098C8, 0), rock = new(0x585C7C, 0), ice = new(0x68B0D0, 0),
        water = new(0x245878, 0), shallow = new(0x3C90A0, 0), gleam = new(0xFFC080, 0);

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(4);
        Sea(b);
        Floes(b, chance);
        b.Paint = shaded.Towards(sunlit, .55f);
        b.Ground(-Horizon, -Horizon, Shore - .5f, Horizon, 6, 12, (_, _) => -.4f);
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> peaks =
        [
            (-10, 290, 80, 84), (-85, 240, 75, 104), (60, 320, 55, 46), (-160, 170, 70, 80), (-220, 70, 85, 120), (-230, -50, 75, 96),
            (-170, -160, 80, 110), (-85, -250, 75, 88), (0, -300, 75, 100), (70, -310, 50, 48),
        ];
        foreach (var (x, z, radius, height) in peaks)
            using (b.Place(x, SeaLevel, z)) Peak(b, radius, height, chance);
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> bergs =
        [
            (62, 70, 12, 17), (78, 84, 8, 26), (130, 30, 20, 18), (58, -78, 11, 21), (76, -70, 7, 10), (150, -130, 30, 24),
            (170, 190, 40, 26), (280, 40, 34, 16), (48, 12, 3.5f, 4), (260, -150, 14, 34),
        ];
        foreach (var (x, z, radius, height) in bergs)
            using (b.Place(x, SeaLevel, z)) Berg(b, radius, height, chance);
        DropFarSides(b);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)) vertex.Normal = averted;
    }

    // What turns its back on the station is never seen.
    static void DropFarSides(MeshBuilder b)
    {
        const float leeway = 30;
        for (int first = b.Indices.Count - 3; first >= 0; first -= 3)
        {
            var corner = b.Vertices[b.Indices[first]];
            if (Vector3.Dot(corner.Normal, corner.Position) > leeway) b.Indices.RemoveRange(first, 3);
        }
    }

    // A fan about the station, with the sun's path across it.
    static void Sea(MeshBuilder b)
    {
        ReadOnlySpan<float> reaches = [15, 42, 90, 200, Horizon];
        const int spokes = 45;
        int first = b.Vertices.Count;
        for (int ring = 0; ring < reaches.Length; ring++)
            for (int spoke = 0; spoke < spokes; spoke++)
            {
                var (sin, cos) = MathF.SinCos(spoke * MathF.PI / (spokes - 1));
                var way = new Vector3(sin, 0, cos);
                float path = MathF.Pow(MathF.Max(Vector3.Dot(way, Vector3.Normalize(toSun with { Y = 0 })), 0), 50);
                b.Paint = (ring == 0 ? shallow : ring == 1 ? shallow.Towards(water, .6f) : water).Towards(gleam, path * (.35f + ring * .2f));
                int here = b.Add((way * reaches[ring]) with { Y = SeaLevel }, Vector3.UnitY, default);
                if (here - first > spokes && spoke > 0) b.Quad(here, here - 1, here - spokes - 1, here - spokes);
            }
    }

    static void Floes(MeshBuilder b, Random chance)
    {
        for (int floe = 0; floe < 48; floe++)
        {
            float outward = 10 + MathF.Pow(chance.NextSingle(), 1.6f) * 130, radius = (1 + outward / 22) * (1 + chance.Within(.5f));
            using (b.Place(Shore + outward, SeaLevel, chance.Within(45 + outward)))
                b.Crag(Rough([(1, 0), (1, 1), (0, 1.05f)], 6, new(radius, .3f + floe * .006f, radius), 0, chance), OnIce);
        }
    }

    static void Berg(MeshBuilder b, float radius, float height, Random chance) =>
        b.Crag(Rough([(1.1f, 0), (.95f, .3f), (.8f, .7f), (.5f, .92f), (0, 1)], 8, new(radius, height, radius), .2f, chance), OnIce);

    // Ridges run down from the top, with a flank in the sun and one in the shade; where they are steep the rock shows.
    static void Peak(MeshBuilder b, float radius, float height, Random chance)
    {
        const int ridges = 7;
        ReadOnlySpan<(float Out, float Up)> slope = [(1.35f, 0), (.94f, .17f), (.66f, .36f), (.42f, .58f), (.19f, .82f), (0, 1)];
        var corners = new Vector3[slope.Length, 2 * ridges];
        for (int side = 0; side < 2 * ridges; side++)
        {
            bool isRidge = side % 2 == 0;
            float wander = chance.Within(.5f), reach = (isRidge ? 1.1f : .84f) + chance.Within(.12f);
            for (int ring = 0; ring < slope.Length; ring++)
            {
                var (outward, up) = slope[ring];
                float bulge = isRidge ? .045f * ring * outward + chance.Within(.05f) * outward : 0;
                var way = Around(side + wander * (1 - up) + chance.Within(.16f), 2 * ridges) * outward * reach * radius;
                corners[ring, side] = new(way.X, (up + bulge) * height, way.Y);
            }
        }
        b.Crag(corners, (at, normal) =>
        {
            var snow = shaded.Towards(sunlit, Sun(normal));
            float steep = Math.Clamp((.62f - normal.Y) * 5, 0, 1), bare = MathF.Sin(at.Y * .16f + at.X * .05f) * .5f + .5f;
            return snow.Towards(rock, steep * bare * .75f);
        });
    }

    static Paint OnIce(Vector3 at, Vector3 normal) =>
        normal.Y > .5f ? shaded.Towards(sunlit, .3f + Sun(normal)) : ice.Towards(shaded, normal.Z * .5f + .4f).Towards(sunlit, Sun(normal));

    static float Sun(Vector3 normal) => Math.Clamp(Vector3.Dot(normal, toSun) * 1.7f, 0, 1);

    /// A few that stand in a row along z and watch, towards -x.
    public static void Penguins(MeshBuilder b, int seed)
    {
        var chance = new Random(seed);
        for (int bird = -1; bird <= 2; bird++)
            using (b.Place(chance.Within(.5f), 0, bird * .75f, 90 + chance.Within(55), scale: bird == 1 ? .6f : 1)) Penguin(b);
    }

    static void Penguin(MeshBuilder b)
    {
        b.Paint = Palette.Black;
        b.Loft([new(0, .15f, .14f), new(.3f, .23f, .21f), new(.66f, .15f, .14f), new(.82f, .09f, .09f)], 8);                // body
        b.Ball(0, .87f, -.02f, .1f, .1f, .115f, 7);                                                                         // head
        foreach (int side in LeftAndRight) b.Strut(new(side * .14f, .66f, 0), new(side * .3f, .28f, 0), .035f);             // flippers
        b.Paint = White;
        b.Loft([new(.03f, .11f, .1f, 0, -.07f), new(.3f, .18f, .16f, 0, -.085f), new(.72f, .09f, .08f, 0, -.07f)], 10);     // belly
        b.Paint = Yolk;
        b.Bar(new(0, .87f, -.1f), new(0, .84f, -.25f), .03f, .004f, 4);                                                     // beak
        b.Block(0, .7f, -.07f, .15f, .09f, .12f, 0);                                                                        // bib
    }
}
