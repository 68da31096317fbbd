using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Bodies;
using static Art.PolarGround;
using static Art.PolarKit;

namespace Art;

/// What lies beyond the station: the sea with its ice and its birds.
static class PolarDistance
{
    const float SeaLevel = -1.6f, Horizon = 360;

    // The map of the sun's shadows does not reach this far. So the sun is painted on, and all faces turn away from the real one.
    public static readonly Vector3 ToSun = Vector3.Normalize(new(.74f, .46f, -.5f));
    static readonly Vector3 averted = Vector3.Normalize(new(-.375f, .95f, .08f));

    static readonly Paint
        sunlit = new(0xFFE0CC, 0), shaded = new(0x8098C8, 0), ice = new(0x68B0D0, 0), plain = shaded.Towards(sunlit, .55f),
        surf = new(0xC8E8E4, 0), bright = new(0x70BCBC, 0), shallow = new(0x3C90A0, 0), water = new(0x2C7088, 0), deep = new(0x245878, 0),
        gleam = new(0xFFC080, 0), clear = new(0x2C7CB4, 0),
        air = new(0xA8BCDC, 0);         // what lies before all that is far away

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(4);
        Sea(b);
        Ripples(b, chance);
        Swell(b, new(9));
        Floes(b, chance);
        Coast(b, chance);
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> bergs =
        [
            (150, 118, 12, 34), (130, 30, 20, 18), (58, -78, 11, 21), (76, -70, 7, 10), (150, -130, 30, 24),
            (280, 40, 34, 16), (52, -27, 4, 5), (260, -150, 14, 34),
        ];
        foreach (var (x, z, radius, height) in bergs)
            using (b.Place(x, SeaLevel, z)) Berg(b, radius, height, chance);
        using (b.Place(60, SeaLevel, 66, 40)) Arch(b);
        using (b.Place(41, SeaLevel - .2f, 6, -7)) PolarShip.Build(b);
        using (b.Place(17.8f, 0, 0)) PolarMasts.Rope(b, 56);
        b.DropBacks(new(-18, 0, -31), new(19.5f, 8, 31));
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices))
        {
            const float stretch = .08f;         // of the grain
            var at = vertex.Position * stretch;
            if (vertex.Uv == default) vertex.Uv = MathF.Abs(vertex.Normal.Y) > .8f ? new(at.X, at.Z) : new(at.X + at.Z, at.Y);
            vertex.Normal = averted;
            float away = new Vector2(vertex.Position.X, vertex.Position.Z).Length();
            if (vertex.Position.Y > SeaLevel + .5f && away is > 55 and < 180)
                vertex.Color = IceFinds.Veiled(vertex.Color, air, .3f * Smoothing.Step(55, 120, away));
        }
    }

    // The places along the shore where it turns: as close as the ground's corners beside the station, wider apart beyond.
    static readonly float[] turns = [.. Farther(-1), .. PolarGround.Turns, .. Farther(1)];

    static float[] Farther(int side) => side < 0 ? [-Horizon, -220, -140, -95, -65] : [65, 95, 140, 220, Horizon];

    // Rows along the shore that open like a fan. Over the foot of the ice the water is pale.
    static void Sea(MeshBuilder b)
    {
        ReadOnlySpan<(float Reach, Paint Paint, float Foam)> rows =
        [
            (-.4f, surf, .9f), (1.1f, bright, .6f), (5, shallow, .3f), (13, shallow.Towards(water, .35f), .22f), (40, water, .25f), (120, deep, .2f),
            (Horizon, deep.Towards(gleam, .3f), 0),
        ];
        int first = b.Vertices.Count;
        foreach (var (reach, paint, foam) in rows)
            for (int i = 0; i < turns.Length; i++)
            {
                float share = turns[i] / HalfLength, bearing = share / (1 + MathF.Abs(share)) * MathF.PI * 1.12f;
                var (sin, cos) = MathF.SinCos(Math.Clamp(bearing, -MathF.PI / 2, MathF.PI / 2));
                b.Paint = paint with { Grain = Grain.Water, Rough = .7f, Gloss = foam };
                int here = b.Add(new(CoastAt(turns[i]) + cos * reach, SeaLevel, turns[i] + sin * reach), Vector3.UnitY, default);
                if (here - first >= turns.Length && i > 0) b.Quad(here, here - 1, here - turns.Length - 1, here - turns.Length);
            }
    }

    // Ripples that mirror the sky, and below the sun sparks. Seen this flat, what lies twice as far must be four times as deep.
    static void Ripples(MeshBuilder b, Random chance)
    {
        float towards = MathF.Atan2(ToSun.X, ToSun.Z);
        for (int i = 0; i < 190; i++)
        {
            bool isSpark = i % 5 > 1;
            float far = 24 + MathF.Pow(chance.NextSingle(), isSpark ? 1.2f : 1.7f) * 230;
            float aside = isSpark ? chance.Within(.09f) + chance.Within(.09f) : chance.Within(1.5f);
            float half = far * (.004f + chance.NextSingle() * (isSpark ? .012f : .03f)), deep = far * far * (isSpark ? .0005f : .0007f);
            using var _ = b.Place(0, SeaLevel + .05f, 0, float.RadiansToDegrees(towards + aside));
            b.Paint = isSpark ? gleam.Towards(sunlit, chance.NextSingle() * .6f) : shallow.Towards(bright, .3f + chance.NextSingle() * .3f);
            b.Quad(Corner(-half, far), Corner(half * .2f, far - deep), Corner(half, far), Corner(-half * .2f, far + deep));
        }

        int Corner(float x, float z) => b.Add(new(x, 0, z), Vector3.UnitY, default);
    }

    // Before the shelf the swell runs in long low lines, here bright and there deep.
    static void Swell(MeshBuilder b, Random chance)
    {
        for (int i = 0; i < 70; i++)
        {
            float z = chance.Within(44), outward = 1.6f + MathF.Pow(chance.NextSingle(), 1.4f) * 22, half = chance.Between(.7f, 1.4f) + outward * .08f;
            float deep = .05f + outward * .009f, x = CoastAt(z) + outward, lean = chance.Within(.16f) * half;
            b.Paint = i % 3 == 0 ? shallow.Towards(water, .7f) : shallow.Towards(bright, .3f + chance.NextSingle() * .5f);
            b.Flat(Vector3.UnitY, new(x - lean, SeaLevel + .04f, z - half), new(x + deep, SeaLevel + .04f, z - half * .2f), new(x + lean, SeaLevel + .04f, z + half),
                new(x - deep, SeaLevel + .04f, z + half * .2f));
        }
    }

    // The shelf has broken off: a sheer edge, blue below its snow. Slabs of it lie before it in the water.
    static void Coast(MeshBuilder b, Random chance)
    {
        ReadOnlySpan<(float Out, float Up)> edge = [(0, .01f), (.12f, -.22f), (.02f, -.24f), (0, -1), (.25f, SeaLevel)];
        ReadOnlySpan<Paint> layers = [sunlit, sunlit, ice.Towards(sunlit, .25f), ice, ice.Towards(shallow, .6f)];
        for (int i = 1; i < turns.Length; i++)
        {
            float from = turns[i - 1], to = turns[i];
            Vector3 start = new(CoastAt(from), 0, from), end = new(CoastAt(to), 0, to);
            var outward = Vector3.Normalize(new(end.Z - start.Z, 0, start.X - end.X));
            float lit = Sun(outward) * .35f + chance.Within(.1f);
            for (int row = 1; row < edge.Length; row++)
            {
                int corner = Corner(start, edge[row - 1], layers[row - 1]);
                Corner(end, edge[row - 1], layers[row - 1]);
                Corner(end, edge[row], layers[row]);
                b.Quad(corner, corner + 1, corner + 2, Corner(start, edge[row], layers[row]));
            }
            if (MathF.Abs(from + to) > 2 * HalfLength)      // and the land behind it, as far as the mountains
            {
                b.Paint = plain;
                int inland = b.Add(start, Vector3.UnitY, default);
                b.Add(end, Vector3.UnitY, default);
                b.Add(end with { X = -Horizon }, Vector3.UnitY, default);
                b.Quad(inland, inland + 1, inland + 2, b.Add(start with { X = -Horizon }, Vector3.UnitY, default));
            }

            int Corner(Vector3 at, (float Out, float Up) place, Paint paint)
            {
                b.Paint = paint.Towards(sunlit, lit);
                return b.Add(at + outward * place.Out + new Vector3(0, place.Up, 0), outward, default);
            }
        }
        for (int i = 0; i < 26; i++)
        {
            float z = (i - 12.5f) * 3.4f + chance.Within(1.4f), outward = chance.Between(2.2f, 6.7f), radius = chance.Between(.7f, 2.2f);
            using (b.Place(CoastAt(z) + outward, SeaLevel, z, chance.Within(180), chance.Within(5), chance.Within(5)))
                b.Crag(Rough([(1, -.2f), (1.02f, .8f), (0, 1)], 5, new(radius, .35f + chance.NextSingle() * .5f, radius * .8f), .1f, chance), OnIce);
        }
    }

    static void Floes(MeshBuilder b, Random chance)
    {
        for (int floe = 0; floe < 44; floe++)
        {
            float outward = 11 + MathF.Pow(chance.NextSingle(), 1.6f) * 130, radius = (1 + outward / 22) * (1 + chance.Within(.5f));
            using (b.Place(Shore + outward, SeaLevel, chance.Within(45 + outward)))
            {
                var size = new Vector3(radius, .3f + floe * .006f, radius * .8f);
                b.Crag(Rough([(1.02f, 0), (1, 1), (0, 1.05f)], outward < 50 ? 7 : 5, size, .12f, chance), OnIce);
            }
        }
    }

    static void Berg(MeshBuilder b, float radius, float height, Random chance) => b.Crag(
        Rough([(1.1f, 0), (.98f, .24f), (.8f, .56f), (.74f, .68f), (.44f, .93f), (0, 1)], 10, new(radius, height, radius), .1f, chance), OnBerg(b, height));

    // Deep blue below and paler upwards, snow on its back that thins out at its brink, one side in the sun, and a dark foot that the sea has washed.
    static Func<Vector3, Vector3, Paint> OnBerg(MeshBuilder b, float height) => (at, normal) =>
    {
        float up = at.Y / height, side = normal.Y < -.1f ? 0 : MathF.Max(Side(Vector3.TransformNormal(normal, b.At), b.At.Translation) * 1.5f - .5f, 0);
        if (normal.Y > .46f) return shaded.Towards(sunlit, Math.Clamp(up * 2.2f - 1.2f, .2f, .8f) + side * .3f);
        var face = clear.Tint(normal.Y < -.1f ? .62f : .8f).Tint(.8f + .3f * up).Towards(bright, up * up * .85f).Towards(sunlit, side * (.35f + .5f * up));
        return Hazy(face.Towards(shallow, up < .1f ? .5f : 0), up * 2) with { Glow = side * .05f };
    };

    // Over the cold water lies haze. `up`: the share of its height.
    static Paint Hazy(Paint paint, float up) => paint.Towards(air, .55f * MathF.Pow(Math.Clamp(1 - up, 0, 1), 2));

    // A gate that the waves have cut through a berg, along x: a broad front, thick walls within, and a dark line where it stands in the water.
    static void Arch(MeshBuilder b)
    {
        const float deep = 6;
        // From foot to foot: the edge of the gate, and the outline above it.
        ReadOnlySpan<(Vector2 Gate, Vector2 Back)> form =
        [
            (new(-9, 0), new(-23, 0)), (new(-9.4f, 2), new(-22.4f, 2)), (new(-8, 8), new(-19, 10)), (new(-4, 12), new(-11, 17)), (new(1.5f, 13), new(0, 20.5f)),
            (new(6, 10), new(9, 18)), (new(8, 5), new(14.5f, 10)), (new(8.8f, 2), new(17.4f, 2)), (new(8.4f, 0), new(18, 0)),
        ];
        var stations = new (Vector2 Gate, Vector2 Back)[form.Length * 3 - 2];
        for (int i = 0; i < stations.Length; i++)
        {
            int at = Math.Min(i / 3, form.Length - 2);
            float share = i / 3f - at, worn = .35f * MathF.Sin(i * 2.6f);
            var (before, from, to, after) = (form[Math.Max(at - 1, 0)], form[at], form[at + 1], form[Math.Min(at + 2, form.Length - 1)]);
            stations[i] = (Between(before.Gate, from.Gate, to.Gate, after.Gate) * (1 + worn * .06f), Between(before.Back, from.Back, to.Back, after.Back) * (1 + worn * .05f));

            Vector2 Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
                new(Smoothing.Through(a.X, b.X, c.X, d.X, share), MathF.Max(Smoothing.Through(a.Y, b.Y, c.Y, d.Y, share), 0));
        }
        Paint wet = shallow.Tint(.6f), low = PolarDistance.clear.Tint(.62f), clear = ice.Tint(.95f).Towards(bright, .3f), snowed = sunlit.Tint(1.1f);
        for (int i = 1; i < stations.Length; i++)
        {
            var (gate, back) = stations[i];
            var (gateBefore, backBefore) = stations[i - 1];
            bool isWet = i <= 3 || i >= stations.Length - 3, isTop = MathF.Max(back.Y, backBefore.Y) > 14;
            float tone = i / 3 % 2 * .05f;
            foreach (int side in FrontAndBack)
            {
                float z = side == 0 ? -deep : deep;
                Vector3 facing = new(0, 0, z);
                Vector2 edge = Vector2.Lerp(back, gate, .1f), edgeBefore = Vector2.Lerp(backBefore, gateBefore, .1f);
                // Its front shows the winters that the berg was made of, bent as the gate is.
                for (int step = 0; step < 3; step++)
                {
                    float from = step / 3f, to = (step + 1) / 3f, lit = step == 1 ? -.16f : step * .08f;       // in layers
                    Face(facing, Out(gateBefore, edgeBefore, from, i - 1, z), Out(gate, edge, from, i, z), Out(gate, edge, to, i, z), Out(gateBefore, edgeBefore, to, i - 1, z),
                        up => isWet ? wet : (step == 2 && isTop ? snowed : low.Towards(sunlit, i / 3 % 3 * .22f)).Tint(.94f
                            + lit * .5f).Towards(clear, step == 2 && isTop ? 0 : Math.Clamp(up / 16 + tone + lit * .6f, 0, 1)));
                }
                // Deep blue clefts run between the winters, and one after the other breaks off.
                for (int layer = 1; layer < 3; layer++)
                {
                    if ((i + layer * 2 + side) % 6 == 0 || isWet) continue;
                    float from = layer / 3f, wide = .02f + .03f * ((i + layer * 2 + side) % 6) / 6;
                    Vector3 before = Out(gateBefore, edgeBefore, from, i - 1, z * 1.01f), here = Out(gate, edge, from, i, z * 1.01f);
                    Face(facing, before, here, here + Thick(gate, edge), before + Thick(gateBefore, edgeBefore), up => low.Tint(.8f).Towards(clear, up / 40));

                    Vector3 Thick(Vector2 inner, Vector2 outer) => new((outer - inner) * wide, 0);
                }
                // Its rim is a little brighter than its front. Snow there would have the sky's colour, and look like a halo.
                Face(facing, At(edgeBefore, z * .9f), At(edge, z * .9f), At(back, z * .8f), At(backBefore, z * .8f), up => isWet ? wet
                    : isTop ? snowed : low.Towards(clear, .7f + tone));
            }
            Face(new Vector3(-(gate + gateBefore), 0) + new Vector3(0, 8, 0), At(gateBefore, -deep), At(gate, -deep), At(gate, deep), At(gateBefore, deep),
                up => isWet ? wet.Tint(.8f) : ice.Tint(.5f).Towards(shallow, .3f).Towards(clear, (i > 12 ? .34f : .1f) + up / 60));
            Face(new Vector3(back + backBefore, 0), At(backBefore, -deep * .8f), At(back, -deep * .8f), At(back, deep * .8f), At(backBefore, deep * .8f),
                up => isWet ? wet : clear);
        }
        // The thaw hangs from its vault, and on its back burns a light for ships.
        for (int i = 5; i < stations.Length - 5; i++)
            foreach (int side in FrontAndBack)
            {
                Vector2 root = stations[i].Gate;
                float length = 1 + i * 7 % 5 * .55f, thick = .16f + length * .09f, z = side == 0 ? -deep * .97f : deep * .97f;
                b.Paint = Hazy(bright.Towards(sunlit, .55f), 1);
                b.Loft([new(root.Y - length, 0, 0, root.X, z), new(root.Y + .3f, thick, thick, root.X, z)], 4, closeEnd: false);
            }
        b.Slab(White, 1, 19.6f, 0, 1.7f, 3.2f, 1.7f);
        b.Slab(Flame, 1, 20.8f, 0, 1.74f, 1, 1.74f);
        b.Slab(Warm, 1, 22.8f, 0, 1.2f, 1, 1.2f);
        b.Chunk(Flame, 1, 23.8f, 0, 1.9f, .8f, 1.9f, .3f, .3f);
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(-16, 8.4f), (13.4f, 6.4f)])         // surf about its feet
        {
            b.Paint = surf;
            b.Flat(Vector3.UnitY, new(x - wide, .08f, -deep - 1), new(x + wide, .08f, -deep - 1.4f), new(x + wide, .08f, deep + 1), new(x - wide, .08f, deep + 1.2f));
        }

        static Vector3 At(Vector2 place, float z) => new(place, z);

        static Vector3 Out(Vector2 gate, Vector2 edge, float share, int station, float z) =>
            At(Vector2.Lerp(gate, edge, share) + (share is > 0 and < 1 ? (edge - gate) * (station * 5 % 4 * .09f - .13f) : default), z * (1 - .1f * share));

        void Face(Vector3 facing, Vector3 p, Vector3 q, Vector3 r, Vector3 s, Func<float, Paint> paintAt)
        {
            var normal = Vector3.Normalize(Vector3.Cross(r - p, s - q));
            if (Vector3.Dot(normal, facing) < 0) normal = -normal;
            b.Quad(Corner(p), Corner(q), Corner(r), Corner(s));

            int Corner(Vector3 at)
            {
                b.Paint = Hazy(paintAt(at.Y), at.Y / 11);
                return b.Add(at, normal, default);
            }
        }
    }

    /// How much of the sun falls on a slope at that place. From the station each mountain shows some light and some shade: the sun is moved aside for it.
    public static float Side(Vector3 normal, Vector3 at)
    {
        var aside = Vector3.Normalize(new(at.Z, 0, -at.X));
        return Math.Clamp(Vector3.Dot(normal, aside * MathF.Sign(Vector3.Dot(aside, ToSun)) + Vector3.UnitY * .3f) * 2.2f + .1f, 0, 1);
    }

    static Paint OnIce(Vector3 at, Vector3 normal) =>
        normal.Y > .5f ? shaded.Towards(sunlit, .3f + Sun(normal)) : ice.Towards(shaded, normal.Z * .5f + .4f).Towards(sunlit, Sun(normal));

    public static float Sun(Vector3 normal) => Math.Clamp(Vector3.Dot(normal, ToSun) * 1.7f, 0, 1);

    /// A few that stand in a row along z and watch, towards -x.
    public static void Penguins(MeshBuilder b, int seed)
    {
        var chance = new Random(seed);
        for (int bird = -1; bird <= 2; bird++)
            using (b.Place(chance.Within(.5f), 0, bird * .75f, 90 + chance.Within(55), scale: bird == 1 ? .6f : 1)) Penguin(b);
    }

    static void Penguin(MeshBuilder b)
    {
        Paint coat = Palette.Black, bib = Yolk.Tint(1.05f);
        int sides = b.Coarse ? 8 : 18;
        b.Vessel(sides, [(0, .1f, coat), (.05f, .17f, coat), (.18f, .22f, coat), (.36f, .235f, coat), (.54f, .205f, coat), (.68f, .15f, coat), (.77f, .108f, coat),
            (.85f, .108f, coat), (.93f, .098f, coat), (.985f, .06f, coat), (1, 0, coat)], Leaning);
        // White from its throat to its feet, and a yellow patch on each cheek: painted on, so that they bend with it.
        Painted(0, 8, Leaning, (.05f, .17f, White), (.18f, .22f, White), (.36f, .235f, White), (.54f, .205f, White),
            (.68f, .15f, White.Towards(bib, .3f)), (.77f, .108f, bib));
        foreach (int side in LeftAndRight)
        {
            Painted(side * 100, 2, Drop, (.77f, .108f, bib), (.85f, .108f, bib), (.93f, .098f, bib.Tint(1.1f)));
            b.Paint = coat.Tint(1.2f);
            b.Loft([new(.22f, .012f, .03f, side * .34f, .03f), new(.34f, .024f, .075f, side * .3f, .01f), new(.54f, .032f, .08f, side * .225f),
                new(.68f, .03f, .05f, side * .145f)], b.Coarse ? 4 : 8);                                                    // flippers
            b.Slab(Yolk.Tint(.9f), side * .09f, 0, -.13f, .1f, .035f, .2f);                                                 // feet
            b.Paint = White;
            b.Ball(side * .056f, .925f, -.07f, .02f, .024f, .016f, 7);                                                      // eye
            b.Paint = coat.Tint(.6f);
            b.Ball(side * .06f, .925f, -.083f, .012f, .015f, .008f, 6);
        }
        b.Paint = Yolk;
        b.Bar(new(0, .885f, -.1f), new(0, .86f, -.24f), .036f, .008f, b.Coarse ? 5 : 8);                                     // beak

        // `turn`: degrees from its front. As many of its sides, or the coat would come through.
        void Painted(float turn, int wide, Func<Vector3, Vector3> mould, params ReadOnlySpan<(float Y, float Radius, Paint Paint)> rings)
        {
            float proud = b.Coarse ? .016f : .009f;
            var skin = new (float, float, Paint)[rings.Length];
            for (int i = 0; i < rings.Length; i++) skin[i] = (rings[i].Y, rings[i].Radius + proud, rings[i].Paint);
            using var _ = b.Place(0, 0, 0, -turn);
            b.Vessel(wide, skin, mould, wide / 18f);
        }

        // Broad behind its eye, and running out towards its throat.
        static Vector3 Drop(Vector3 at)
        {
            float x = at.X * Math.Clamp((at.Y - .74f) * 7, .2f, 1);
            return new(x, at.Y, -MathF.Sqrt(at.X * at.X + at.Z * at.Z - x * x));
        }

        // Its belly is rounder than its back.
        static Vector3 Leaning(Vector3 at) => at with { Z = at.Z * (at.Z < 0 && at.Y < .7f ? 1.12f : .96f) };
    }
}
