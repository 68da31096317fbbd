using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Decals;
using static Art.PolarKit;

namespace Art;

/// The snow: level where soldiers run, banked up behind the buildings.
static class PolarGround
{
    /// Where the shelf breaks off into the sea.
    public const float Shore = 20;

    public const float HalfLength = 45;

    const float West = -22, HalfSkiway = 2.6f;
    const int Across = 20, Along = 36;

    static readonly Paint weathered = Palette.Wood.Towards(new(0x8490A0), .6f);

    static readonly Vector2 toSun = new(PolarDistance.ToSun.X, PolarDistance.ToSun.Z);

    /// Between the middles of a tractor's two tracks, and how wide each is.
    const float Gauge = 1.9f, Track = .34f;

    // Where somebody has gone on skis since the last snowfall.
    static readonly (Vector2 From, Vector2 By, Vector2 To)[] runs =
    [
        (new(-2.4f, -27), new(2.6f, -17), new(-1.8f, -3)), (new(-6.8f, -25), new(-13.6f, -18), new(-12, -5)),
    ];

    // What dogs have drawn to the ship's boats and back.
    static readonly (Vector2 From, Vector2 By, Vector2 To)[] sledges =
        [(new(17.4f, -5.6f), new(9, .4f), new(2.8f, 8.6f)), (new(-12.6f, -17), new(-17, -11), new(-15, 4))];

    // Where people have gone on foot, from door to door.
    static readonly (Vector2 From, Vector2 By, Vector2 To)[] errands =
    [
        (new(-12.4f, -6.6f), new(-8, -4.6f), new(-4.4f, -8.6f)), (new(10.8f, -13.4f), new(6.6f, -9), new(3.2f, -6.4f)),
        (new(-5.8f, -14.6f), new(-2, -19), new(1.4f, -25)), (new(12.4f, -3.6f), new(8.4f, -1.8f), new(5.8f, 2.4f)),
        (new(9.6f, -21), new(12.6f, -18.4f), new(13.8f, -13.6f)), (new(-12.6f, -23.6f), new(-11.2f, -19), new(-14, -12.6f)),
        (new(7.4f, -3.4f), new(10.6f, -8.4f), new(7, -15.4f)), (new(-2.2f, -16.4f), new(-.4f, -10), new(-5, -4.6f)),
    ];

    // Where the shelf lies bare: its middle, and how long and wide it is.
    static readonly (float X, float Z, float Yaw, float Length, float Width)[] swept =
    [
        (-6.7f, -2.7f, 24, 3.5f, 1.9f), (.1f, -12.9f, 70, 3.8f, 1.7f), (0, -18.8f, 12, 3, 1.5f), (-13.5f, -17.7f, -30, 2.6f, 1.3f), (9.9f, -.9f, 28, 3.3f, 1.7f),
        (.1f, -25.7f, 6, 3.6f, 1.9f), (9.4f, -25.2f, -14, 3.6f, 1.6f),
    ];

    public static void Build(MeshBuilder b)
    {
        for (int j = 0; j <= Along; j++)
            for (int i = 0; i <= Across; i++)
            {
                float z = float.Lerp(-HalfLength, HalfLength, j / (float)Along), x = float.Lerp(West, Shore, i / (float)Across);
                if (i == Across) x = CoastAt(z);
                int here = Corner(b, x, z);
                if (i > 0 && j > 0) b.Quad(here, here - 1, here - Across - 2, here - Across - 1);
            }
        var chance = new Random(3);
        b.Relief = Drifts;
        Tracks(b, new(4, -38), new(13, -29), new(16.2f, -20), new(16.5f, -8), new(16.2f, 6), new(16.6f, 18), new(13, 28), new(4, 33));
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                SkiwayMarks(b);
                foreach (var (x, z, yaw, length, width) in swept) SweptIce.Build(b, x, z, yaw, length, width, chance);
                Pool(b, 10.7f, -7.6f, 1.05f, chance);
                foreach (var (from, by, to) in runs) SkiTracks(b, from, by, to);
                foreach (var (from, by, to) in sledges) SledgeTracks(b, from, by, to);
                foreach (var (from, by, to) in errands) Trodden(b, from, by, to);
                Tracks(b, new(-3, -33), new(-1, -26), new(-.3f, -17), new(0, -6));              // towed the plane
                Tracks(b, new(-3, -34), new(-7.5f, -28.5f), new(-9.2f, -23), new(-9.3f, -18));  // and stands there
            }
    }

    // Snow in the sun is nearly white where it leans towards it, and turns blue on the far side of soft drifts: an even white would have no form.
    // What is deep blue has an edge and is a shadow. Here and there the wind has broken the crust over them:
    // a crisp edge, lit or in shade, that ends as it began. No two run alike, or it would be sand.
    static (float Up, float Tone) Drifts(Vector2 at)
    {
        const float edge = .05f, crust = .1f;          // how broad it is, in parts of the field; metres
        float bend = 1.5f * MathF.Sin(at.X * .31f + at.Y * .23f) + MathF.Sin(at.Y * .47f - at.X * .19f);
        float drift = MathF.Sin(at.X * .83f + bend) + .7f * MathF.Sin(at.Y * .71f - at.X * .33f + 1.3f * bend) + .35f * MathF.Sin(at.X * 1.7f + at.Y * 1.3f + 2 * bend);
        float field = drift + .3f * MathF.Sin(at.X * 2.9f - at.Y * 2.1f + bend) + .16f * MathF.Sin(at.Y * 5.3f + at.X * 4.1f), up = 0, tone = 1;
        foreach (float level in (ReadOnlySpan<float>)[-.55f, .75f])
        {
            float broken = Smoothing.Step(.25f, .7f, MathF.Sin(at.X * .57f - at.Y * .44f + level * 5 + .6f * bend));
            up += broken * Smoothing.Step(level - edge, level + edge, field);
            tone += .16f * broken * MathF.Max(0, 1 - MathF.Abs(field - level - edge) / (edge * 2));      // its brink is clean and bright
        }
        // What lies higher has more of the sky: so drifts and ripples show in the shade too.
        tone += .045f * drift + .06f * (field - drift);
        var (high, lit) = Dunes(at);
        var (cut, blown) = Scales(at, bend);
        var (thrown, banked) = Ploughed(at);
        // A little less than white, so that crests are brighter than the rest.
        return (drift * .3f + up * crust + high + cut + thrown, tone * .88f * lit * blown * banked * Ripples(at, bend));
    }

    // Across the wind, in fields that run out between the drifts: each gets lighter up to its crest, and breaks off there. Two slopes, one in the sun and
    // one in the shade, would be blue veins all over the snow.
    static float Ripples(Vector2 at, float bend)
    {
        const float apart = .58f, contrast = .15f;
        float field = Smoothing.Step(-.2f, .5f, MathF.Sin(at.X * .26f + at.Y * .34f + .8f * bend));
        if (field == 0) return 1;
        var sun = Vector2.Normalize(toSun);
        float along = Vector2.Dot(at, new(-sun.Y, sun.X)), across = Vector2.Dot(at, sun) + .3f * MathF.Sin(along * .9f + bend) + .1f * MathF.Sin(along * 2.7f + at.X);
        float part = MathF.Ceiling(across / apart) - across / apart;
        return 1 + contrast * field * (part * part - .4f);
    }

    // Drifts along the shore: they rise gently from the sun's side and fall behind a bright crest. On level snow, where soldiers run, their shade
    // would have no owner.
    static (float Up, float Tone) Dunes(Vector2 at)
    {
        const float apart = 4.6f, steep = .12f, high = .11f;
        float shore = Smoothing.Step(10, 17.5f, at.X);
        if (shore == 0) return (0, 1);
        var sun = Vector2.Normalize(toSun);
        float along = Vector2.Dot(at, new(-sun.Y, sun.X)), across = Vector2.Dot(at, sun) + .9f * MathF.Sin(along * .37f) + .4f * MathF.Sin(along * .83f + 2);
        float crest = MathF.Round(across / apart), before = across / apart - crest;
        float size = shore * Smoothing.Step(-.15f, .95f, MathF.Sin(along * .45f + crest * 2.4f)), brink = MathF.Max(0, 1 - MathF.Abs(before - .012f) * 60);
        return (high * size * (before < 0 ? Smoothing.Step(-steep, 0, before) : 1 - Smoothing.Step(0, .5f, before)), 1 + .2f * size * brink);
    }

    // Tongues that the wind has cut into the crust, each over the next: they rise gently from the sun's side, and break off in a bow.
    static (float Up, float Tone) Scales(Vector2 at, float bend)
    {
        const float length = 3.4f, width = 1.15f, high = .13f, soft = .09f, shade = .2f;
        var sun = Vector2.Normalize(toSun);
        float across = Vector2.Dot(at, new(-sun.Y, sun.X)) + .16f * bend, row = MathF.Floor(across / width), aside = across / width - row - .5f;
        float along = -Vector2.Dot(at, sun) / length + Chance(row, 0) + .06f * MathF.Sin(across * 2.3f), place = MathF.Floor(along), part = along - place;
        float field = Smoothing.Step(-.25f, .5f, MathF.Sin(at.X * .37f + .9f * bend) + MathF.Sin(at.Y * .29f - at.X * .17f + 1.3f));
        float size = field * Smoothing.Step(.12f, .4f, Chance(row, place + 1));
        float half = .5f - .12f * Chance(place, row), reach = .93f - 2.1f * aside * aside * (.6f + .4f * Chance(row + 5, place)), edge = reach - part;
        if (size <= 0 || MathF.Abs(aside) > half || edge < -shade) return (0, 1);
        float flank = 1 - MathF.Pow(MathF.Abs(aside) / half, 4), rise = Smoothing.Step(.1f, .9f, part / reach) * flank * size;
        float brink = Smoothing.Step(0, soft / length * 2, edge), lee = edge < 0 ? 1 - Smoothing.Step(shade * .55f, shade * .7f, -edge) : 0;
        return (high * rise * brink, 1 + .14f * rise * brink - .42f * lee * flank * size);
    }

    static float Chance(float one, float other)
    {
        uint seed = (uint)(int)one * 0x9E3779B1 ^ (uint)(int)other * 0x85EBCA77;
        seed = (seed ^ seed >> 15) * 0x2C1B3C6D;
        return ((seed ^ seed >> 13) & 1023) / 1023f;
    }

    // What the plough has thrown up along the skiway, in lumps; between its banks the blade has left fine lines.
    static (float Up, float Tone) Ploughed(Vector2 at)
    {
        const float high = .3f, broad = .26f;
        float ends = 1 - Smoothing.Step(25, 29, MathF.Abs(at.Y)), away = MathF.Abs(at.X) - HalfSkiway - .6f - .14f * MathF.Sin(at.Y * .9f + at.X);
        if (ends == 0 || away > broad * 2) return (0, 1);
        if (away < -broad * 2) return (0, 1 + .035f * ends * MathF.Sin(at.X * 23 + MathF.Sin(at.Y * .6f)) * MathF.Sin(at.Y * .23f + at.X * 2));
        float lumps = .62f + .22f * MathF.Sin(at.Y * 5.1f + 2 * MathF.Sin(at.X * 4)) + .2f * MathF.Sin(at.Y * 11.7f + at.X * 9);
        float bank = MathF.Exp(-away * away / (broad * broad * .34f)) * lumps * ends, lee = -away * MathF.Sign(at.X * toSun.X);
        return (high * bank, 1 + .2f * bank - .34f * ends * Smoothing.Step(.02f, .07f, lee) * Smoothing.Step(.24f * lumps + .05f, .24f * lumps, lee));
    }

    static Vector2 OnWay(Vector2 from, Vector2 by, Vector2 to, float share) =>
        Vector2.Lerp(Vector2.Lerp(from, by, share), Vector2.Lerp(by, to, share), share);

    // Two broad runners, and between them what the dogs have trodden flat.
    static void SledgeTracks(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        const float pace = .42f;
        int steps = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / pace);
        for (int step = 0; step < steps; step++)
        {
            Vector2 at = Place(step), next = Place(step + 1), way = Vector2.Normalize(next - at), right = new(way.Y, -way.X);
            b.Draw(at, next, .34f, .95f, .08f);
            foreach (int side in LeftAndRight)
            {
                var runner = right * (side * .33f);
                var lit = right * (-.08f * MathF.Sign(Vector2.Dot(right, toSun)));
                b.Draw(at + runner + lit, next + runner + lit, .08f, 1.22f, .05f);
                b.Draw(at + runner, next + runner, .12f, .7f, .045f);
            }
            for (int paw = 0; paw < 4; paw++)
            {
                var print = at + right * ((paw - 1.5f) * .13f + .03f * MathF.Sin(step * 2.3f + paw * 4)) + way * (.1f * MathF.Sin(step * 1.7f + paw * 2.6f));
                b.Draw(print, print + way * .04f, .07f, .66f, .02f);
            }
        }

        Vector2 Place(int step) => OnWay(from, by, to, step / (float)steps);
    }

    // Deep prints, each with the light on the rim that it has thrown up.
    static void Trodden(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        const float pace = .66f, aside = .13f;
        int steps = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / pace);
        for (int step = 0; step < steps; step++)
        {
            Vector2 at = Place(step), way = Vector2.Normalize(Place(step + 1) - at), right = new(way.Y, -way.X);
            var heel = at + right * (step % 2 == 0 ? aside : -aside);
            b.Draw(at, at + way * pace, .5f, .95f, .25f);       // many have gone here
            // The edge towards the sun throws its shade into the print. Beyond it lies what the boot has thrown up, in the light.
            var rim = toSun * -.085f;
            b.Draw(heel + rim - way * .04f, heel + rim + way * .3f, .1f, 1.3f, .02f);
            b.Groove(heel, heel + way * .05f, .09f, .5f);
            b.Groove(heel + way * .15f, heel + way * .27f, .12f, .5f);
        }

        Vector2 Place(int step) => OnWay(from, by, to, step / (float)steps);
    }

    /// The places along the edge where it turns.
    public static float[] Turns
    {
        get
        {
            var turns = new float[Along + 1];
            for (int j = 0; j <= Along; j++) turns[j] = float.Lerp(-HalfLength, HalfLength, j / (float)Along);
            return turns;
        }
    }

    /// The edge has broken off: here and there a bay lies between two points.
    public static float CoastAt(float z)
    {
        float x = Shore + .7f + MathF.Sin(z * 1.9f) * .35f + MathF.Sin(z * .7f) * .5f;
        foreach (float bay in (ReadOnlySpan<float>)[-24.8f, -12.4f, 3.4f, 21.4f]) x -= 2.6f * Math.Clamp(2.3f - MathF.Abs(z - bay) / 1.4f, 0, 1);
        return x;
    }

    // Its broad swells are in the normals alone: the low sun shows them, and feet stay on level ground. What is finer is painted: see Drifts.
    static int Corner(MeshBuilder b, float x, float z)
    {
        b.Paint = Snow;
        return b.Add(new(x, Banks(x, z), z), NormalAt(x, z), new(x, z));
    }

    static Vector3 NormalAt(float x, float z)
    {
        const float step = .4f;
        return Vector3.Normalize(new(Height(x - step, z) - Height(x + step, z), 2 * step, Height(x, z - step) - Height(x, z + step)));
    }

    /// What has been added from that corner on leans as the ground below it does, so that its edge does not show.
    public static void Settle(MeshBuilder ground, int first)
    {
        foreach (ref var corner in CollectionsMarshal.AsSpan(ground.Vertices)[first..])
            corner.Normal = Vector3.Normalize(corner.Normal + Between(corner.Position.X, corner.Position.Z) - Vector3.UnitY);

        // The ground is built of large triangles, and leans evenly from corner to corner.
        static Vector3 Between(float x, float z)
        {
            float across = (x - West) / (Shore - West) * Across, along = (z / HalfLength + 1) / 2 * Along;
            int column = Math.Clamp((int)across, 0, Across - 1), row = Math.Clamp((int)along, 0, Along - 1);
            float u = across - column, v = along - row;
            Vector3 from = At(column, row), to = At(column + 1, row + 1), aside = v > u ? At(column, row + 1) : At(column + 1, row);
            return Vector3.Normalize(from + MathF.Max(u, v) * (aside - from) + MathF.Min(u, v) * (to - aside));
        }

        static Vector3 At(int column, int row) =>
            NormalAt(float.Lerp(West, Shore, column / (float)Across), float.Lerp(-HalfLength, HalfLength, row / (float)Along));
    }

    static float Height(float x, float z) => Banks(x, z) + Swells(x, z);

    static float Swells(float x, float z) =>
        .24f * MathF.Sin(x * .9f + 2 * MathF.Sin(z * .37f)) + .18f * MathF.Sin(z * 1.2f + x * .5f + MathF.Sin(x * .4f) * 2);

    static float Banks(float x, float z)
    {
        float ends = Rise(MathF.Abs(z), 35, 43) * (3.6f + MathF.Sin(x * .35f) * .7f) * (1 - Rise(x, 11, Shore));
        float glacier = Rise(-x, 16.8f, 21) * (1 + MathF.Sin(z * .5f) * .4f);
        return MathF.Max(ends, glacier);
    }

    static float Rise(float at, float from, float to) => Smoothing.Step(from, to, at);

    // Dye, sprayed on for the pilot.
    static void SkiwayMarks(MeshBuilder b)
    {
        using var flat = b.Place(0, Coat, 0, pitch: 90);
        var dye = Snow.Towards(Flame, .75f);
        for (float z = -27; z < -4; z += 3)
            foreach (int side in LeftAndRight)
            {
                bool isBuried = side > 0 ? z is -21 or -9 or -6 : z is -21 or -15;         // under what has drifted against things there
                if (!isBuried) b.Patch(dye, side * HalfSkiway, z, 0, .16f, 1.7f);
            }
    }

    // What a tractor has pressed into the snow on its way past these places: two ruts, with a bar for each cleat.
    static void Tracks(MeshBuilder b, params ReadOnlySpan<Vector2> places)
    {
        const float pitch = .3f;
        for (int i = 1; i < places.Length; i++)
        {
            Vector2 from = places[i - 1], to = places[i], before = places[Math.Max(i - 2, 0)], after = places[Math.Min(i + 1, places.Length - 1)];
            int cleats = (int)(Vector2.Distance(from, to) / pitch);
            for (int cleat = 0; cleat < cleats; cleat++)
            {
                Vector2 at = Between(cleat / (float)cleats), next = Between((cleat + 1f) / cleats), way = Vector2.Normalize(next - at), right = new(way.Y, -way.X);
                float toEnd = MathF.Min(Vector2.Distance(at, places[0]), Vector2.Distance(at, places[^1])), deep = Math.Clamp(toEnd / 2.5f, .1f, 1);
                foreach (int side in LeftAndRight)
                {
                    // Of its two walls one lies in the sun and one in the shade.
                    Vector2 rut = at + right * (side * Gauge / 2), on = next - at, half = right * (Track / 2 - .06f);
                    var wall = right * (Track / 2 * MathF.Sign(Vector2.Dot(right, toSun)));
                    b.Draw(rut - wall * 1.25f, rut - wall * 1.25f + on, .1f, 1 + .2f * deep, .03f);
                    b.Draw(rut, rut + on, Track, 1 - .1f * deep, .03f);
                    b.Draw(rut - half, rut + half, .09f, 1 - .3f * deep, .03f);
                    b.Draw(rut + wall, rut + wall + on, .07f, 1 - .38f * deep, .02f);
                }
            }

            Vector2 Between(float share) => new(Smoothing.Through(before.X, from.X, to.X, after.X, share), Smoothing.Through(before.Y, from.Y, to.Y, after.Y, share));
        }
    }

    // A dry way from door to door: thick boards that have sunk in, each as far as it would.
    public static void Boards(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        const float pitch = .34f;
        int boards = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / pitch);
        for (int i = 0; i < boards; i++)
        {
            if (i % 13 == 8) continue;
            float share = (i + .5f) / boards, wide = 1.1f + i * 5 % 3 * .07f;
            Vector2 early = Vector2.Lerp(from, by, share), late = Vector2.Lerp(by, to, share), at = Vector2.Lerp(early, late, share);
            float yaw = float.RadiansToDegrees(MathF.Atan2(late.X - early.X, late.Y - early.Y));
            using var _ = b.Place(at.X, 0, at.Y, yaw + i * 7 % 5 * .9f - 1.8f, i * 3 % 4 * .4f - .6f, i * 5 % 7 * .1f - .3f);
            b.Draw(new(-wide / 2, 0), new(wide / 2, 0), pitch + .12f, .55f, .16f);
            float shift = i % 3 * .04f - .04f, top = .05f + i % 3 * .012f;
            var wood = weathered.Tint(.86f + i * 3 % 4 * .08f).Towards(Snow, i * 5 % 7 * .07f);
            b.Slab(wood, shift, top - .12f, 0, wide, .12f, pitch - .05f);
            b.Patch(weathered.Tint(.5f), shift, -.02f, (.05f - pitch) / 2 - .004f, wide, top + .005f);        // its edge, which no sun has bleached
            foreach (int end in LeftAndRight) Blown(end * wide / 2 + shift, -end * (.12f + (i * 7 + end) % 5 * .07f), -end * (.12f + (i * 7 + 7 + end) % 5 * .07f));

            // Snow lies thin on their ends, here farther in and there less.
            void Blown(float edge, float near, float far)
            {
                float y = top + .005f, half = (pitch - .05f) / 2;
                b.Quad(Corner(Snow, edge, -half), Corner(Snow, edge, half), Corner(wood, edge + far, half), Corner(wood, edge + near, -half));

                int Corner(Paint paint, float x, float z)
                {
                    b.Paint = paint;
                    return b.Add(new(x, y, z), Vector3.UnitY, new(x, z));
                }
            }
        }
    }

    // Meltwater that has frozen again, clear and smooth: it mirrors the sky within a rim of snow.
    static void Pool(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        const int corners = 24;
        const float rime = .82f, open = .62f, heart = .25f;         // shares of its radius, where it changes its tone
        // A trace of glow stands for the daylight in it, so that it stays ice in the shade.
        Paint clear = new(0x74B0C0, .5f, Glow: .07f), dense = new(0x3C86A0, .5f, Glow: .08f), frosted = new(0xA0C8D4, .4f, Glow: .04f);
        ReadOnlySpan<(float Out, float Up, float Lean, Paint Paint)> rings =
        [
            (1.5f, -.012f, 0, Snow), (1.22f, .055f, .2f, Snow), (1.1f, .045f, -.4f, Snow), (1.02f, .02f, -.9f, Snow),
            (1.02f, .02f, 0, frosted.Towards(Snow, .9f)), (rime, .02f, 0, frosted.Towards(clear, .5f)), (open, .02f, 0, clear), (heart, .02f, 0, dense),
        ];
        int first = b.Vertices.Count;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        foreach (var (outward, up, lean, paint) in rings)
        {
            int ring = b.Vertices.Count;
            for (int i = 0; i < corners; i++)
            {
                float angle = i * MathF.Tau / corners, ragged = outward is > 1.05f and < 1.3f ? .05f * MathF.Sin(angle * 5)
                    : outward == rime ? i % 2 * .13f - .1f + .05f * MathF.Sin(angle * 3) : 0;        // rime grows in from the rim in needles
                float reach = radius * (outward + ragged) * Bulge(angle);
                var (sin, cos) = MathF.SinCos(angle);
                b.Paint = paint;
                b.Add(new(cos * reach * 1.4f, up, sin * reach), Vector3.Normalize(new(cos * lean, 1, sin * lean)), new(cos * reach, sin * reach));
            }
            if (paint == Snow) Settle(b, ring);
        }
        b.JoinRings(first, 4, corners, closed: false);        // the snow; the ice within begins anew
        b.JoinRings(first + 4 * corners, 4, corners);
        // It has cracked from where somebody tried it.
        const int rays = 7;
        var knock = new Vector2(.36f, -.16f);
        var knees = new Vector2[rays];
        b.Paint = frosted;
        for (int i = 0; i < rays; i++)
        {
            var (sin, cos) = MathF.SinCos((i + chance.Within(.25f)) * MathF.Tau / rays);
            knees[i] = knock + new Vector2(cos * 1.3f, sin) * chance.Between(.3f, .5f);
            Crack(knock, knees[i], .016f, .012f);
            Crack(knees[i], knees[i] + new Vector2(cos - sin * .3f, sin + cos * .3f) * chance.Between(.2f, .4f), .012f, .003f);
            if (i % 3 > 0) Crack(knees[i - 1], knees[i], .009f, .006f);
        }

        static float Bulge(float angle) => 1 + .14f * MathF.Sin(angle * 2 + 1) + .08f * MathF.Sin(angle * 3);

        Vector3 At(Vector2 place) => new(place.X * radius, .034f, place.Y * radius);

        void Crack(Vector2 from, Vector2 to, float begins, float ends)
        {
            var aside = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
            b.Flat(Vector3.UnitY, At(from - aside * begins), At(from + aside * begins), At(to + aside * ends), At(to - aside * ends));
        }
    }

    // Two narrow grooves, each with a wall in the light.
    static void SkiTracks(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        const float pace = .5f;
        int steps = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / pace);
        for (int step = 0; step < steps; step++)
        {
            Vector2 at = Place(step), next = Place(step + 1), way = Vector2.Normalize(next - at), right = new(way.Y, -way.X);
            foreach (int side in LeftAndRight)
            {
                var groove = right * (side * .12f);
                var lit = right * (-.05f * MathF.Sign(Vector2.Dot(right, toSun)));
                b.Draw(at + groove + lit, next + groove + lit, .075f, 1.18f, .05f);
                b.Draw(at + groove, next + groove, .09f, .7f, .05f);
            }
        }

        Vector2 Place(int step) => OnWay(from, by, to, step / (float)steps);
    }
}
