using System;
using System.Numerics;
using static Art.Decals;
using static Art.PolarKit;

namespace Art;

/// The snow: level where soldiers run, banked up behind the buildings, swept down to blue ice on the skiway.
static class PolarGround
{
    /// Where the shelf breaks off into the sea.
    public const float Shore = 20;

    public const float HalfLength = 45;

    const float West = -22, HalfSkiway = 2.6f;
    const int Across = 20, Along = 36;

    static readonly Paint swept = new(0xB0D4E4);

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
        for (int i = 0; i < 40; i++)        // veins in the bare ice
            b.Crack(new(chance.Within(HalfSkiway), chance.Within(28)), chance.Next(360), chance.Between(.8f, 2.6f), chance, tone: 1.3f);
        Ripples(b, chance);
        Crests(b, chance);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, Coat, 0, turn))
            {
                Paths(b);
                SkiwayMarks(b);
                Ruts(b, .9f, .46f, new(-6, -19), new(2, -19.5f), new(-1.5f, -6));        // a tractor's
                Ruts(b, .9f, .46f, new(9, -29), new(17.5f, -20), new(16.5f, -1));
                Ruts(b, .42f, .13f, new(-15.6f, -24), new(-15, -12), new(-14, -1));       // a sledge's
                Ruts(b, .42f, .13f, new(5, -27), new(4, -12.4f), new(11.4f, -6));
                Footprints(b, new(-10, -27), new(-16, -18), new(-13.5f, -11));
                Footprints(b, new(-9.5f, -7), new(-2, -8.5f), new(2, -3));
                Footprints(b, new(13, -14), new(9, -9.4f), new(13.6f, -5));
                Footprints(b, new(-13, -12), new(-8, -6), new(-12.4f, -1));
                Footprints(b, new(4, -19), new(10.6f, -18.6f), new(15, -12));
                Footprints(b, new(14, -2.6f), new(7, -1), new(4.4f, 5));
                Footprints(b, new(-5, -12), new(-9.6f, -10.4f), new(-11, -5));
                Boards(b, new(-12.3f, -7.4f), new(-8.6f, -9.6f), new(-8.2f, -14.6f));
                Boards(b, new(11, -17.2f), new(9.4f, -19), new(6.4f, -19.6f));
            }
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

    // The ripples are in the normals alone: the low sun shows them, and feet stay on level ground.
    static int Corner(MeshBuilder b, float x, float z)
    {
        const float step = .4f;
        float bare = Math.Clamp(HalfSkiway + .6f - MathF.Abs(x), 0, 1) * Math.Clamp(.6f + 4 * Ripples(z, x * 2), 0, 1);
        b.Paint = Snow.Towards(swept, bare) with { Gloss = .04f + bare * .5f };
        var normal = new Vector3(Relief(x - step, z) - Relief(x + step, z), 2 * step, Relief(x, z - step) - Relief(x, z + step));
        return b.Add(new(x, Banks(x, z), z), Vector3.Normalize(normal), new(x, z));
    }

    static float Relief(float x, float z) => Banks(x, z) + Ripples(x, z);

    static float Ripples(float x, float z) =>
        .06f * MathF.Sin(x * 1.1f + 2 * MathF.Sin(z * .43f)) + .04f * MathF.Sin(z * 1.3f + x * .6f + MathF.Sin(x * .5f) * 2);

    static float Banks(float x, float z)
    {
        float ends = Rise(MathF.Abs(z), 35, 43) * (3.6f + MathF.Sin(x * .35f) * .7f) * (1 - Rise(x, 11, Shore));
        float glacier = Rise(-x, 16.8f, 21) * (1 + MathF.Sin(z * .5f) * .4f);
        return MathF.Max(ends, glacier);
    }

    static float Rise(float at, float from, float to)
    {
        float share = Math.Clamp((at - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    // So far above each other lie the flat shapes that make up a track.
    const float Layer = .007f;

    // Where one sinks in, the snow is as violet as its shade.
    static readonly Paint pressed = Snow with { Rgb = 0xBCC4EA }, trodden = Snow with { Rgb = 0xCCD2F0 }, thrown = Snow with { Rgb = 0xFFFFFF };

    // Trodden from door to door.
    static void Paths(MeshBuilder b)
    {
        Trodden(new(-14, -27), new(-13, -18), new(-8.4f, -16.6f));
        Trodden(new(-8.4f, -16.6f), new(-7.4f, -10), new(-12, -6));
        Trodden(new(12, -27), new(6, -15), new(12, -1));
        Trodden(new(-5, -25), new(-3, -18), new(-1.6f, -11));

        void Trodden(Vector2 from, Vector2 by, Vector2 to)
        {
            Band(b, thrown, Layer, 0, 1.36f, .16f, from, by, to);
            Band(b, trodden, Layer * 2, 0, 1.1f, .12f, from, by, to);
        }
    }

    // A flat band beside a curve. Its edges are as uneven as it is told, and it runs out at both ends.
    static void Band(MeshBuilder b, Paint paint, float y, float aside, float wide, float uneven, Vector2 from, Vector2 by, Vector2 to)
    {
        int pieces = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / 1.2f);
        b.Paint = paint;
        for (int i = 0; i <= pieces; i++)
        {
            float share = i / (float)pieces, half = wide * (i == 0 || i == pieces ? .3f : .5f);
            Vector2 early = Vector2.Lerp(from, by, share), late = Vector2.Lerp(by, to, share), way = Vector2.Normalize(late - early);
            Vector2 right = new(way.Y, -way.X), at = Vector2.Lerp(early, late, share) + right * aside;
            int here = Corner(at - right * (half + uneven * MathF.Sin(i * 2.3f)));
            Corner(at + right * (half + uneven * MathF.Sin(i * 3.7f + 1)));
            if (i > 0) b.Quad(here - 2, here - 1, here + 1, here);
        }

        int Corner(Vector2 at) => b.Add(new(at.X, y, at.Y), Vector3.UnitY, at);
    }

    // Dye, sprayed on for the pilot.
    static void SkiwayMarks(MeshBuilder b)
    {
        using var flat = b.Place(0, 0, 0, pitch: 90);
        var dye = Snow.Towards(Flame, .75f);
        for (float z = -27; z < -4; z += 3)
            foreach (int side in LeftAndRight) b.Patch(dye, side * HalfSkiway, z, 0, .16f, 1.7f);
    }

    // Two pressed bands, and beside each what it has thrown out, with the sun on it.
    static void Ruts(MeshBuilder b, float apart, float wide, Vector2 from, Vector2 by, Vector2 to)
    {
        foreach (int side in LeftAndRight)
        {
            Band(b, thrown, Layer * 3, side * apart, wide + .2f, .03f, from, by, to);
            Band(b, pressed, Layer * 4, side * apart, wide, .015f, from, by, to);
        }
    }

    static void Footprints(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        int steps = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / .74f);
        for (int i = 0; i < steps; i++)
            using (OnTrail(b, from, by, to, i / (float)steps))
            {
                float x = (i % 2 - .5f) * .27f;
                b.Decal(pressed.Tint(.94f), -Layer * 5, [new(x - .05f, -.18f), new(x + .05f, -.18f), new(x + .07f, .1f), new(x, .22f), new(x - .07f, .1f)]);
            }
    }

    // A dry way from door to door.
    static void Boards(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        int boards = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / .33f);
        for (int i = 0; i < boards; i++)
        {
            if (i % 11 == 7) continue;
            using var _ = OnTrail(b, from, by, to, (i + .5f) / boards);
            float tilt = i * 7 % 5 * .014f - .028f, wide = .5f + i * 5 % 3 * .03f;
            b.Decal(Palette.WoodDark.Tint(.6f), -Layer * 6, [new(-wide - .05f, -.17f), new(wide + .05f, -.17f), new(wide + .05f, .15f), new(-wide - .05f, .15f)]);
            b.Decal(Palette.Wood.Tint(.92f + i * 3 % 4 * .07f), -Layer * (7.2f + i % 2 * .8f),
                [new(-wide, -.13f - tilt), new(wide, -.13f + tilt), new(wide, .13f + tilt), new(-wide, .13f - tilt)]);
        }
    }

    // The wind comes off the glacier: across its way it cuts short bows, each shaded behind its edge.
    static void Ripples(MeshBuilder b, Random chance)
    {
        for (int field = 0; field < 34; field++)
        {
            Vector2 middle = new(chance.Between(West + 6, Shore - 2), chance.Within(HalfLength - 14));
            if (MathF.Abs(middle.X) < HalfSkiway + 1.6f) continue;
            int bows = chance.Next(2, 5);
            for (int bow = 0; bow < bows; bow++)
            {
                float half = chance.Between(.5f, 1.1f) * (1 - MathF.Abs(bow * 2f / bows - .8f) * .4f), x = middle.X + bow * .55f, z = middle.Y + chance.Within(.4f);
                b.Paint = trodden;
                for (int i = -2; i <= 2; i++)
                {
                    float back = x - i * i * half * .13f;
                    int here = Corner(back);
                    Corner(back + half * .045f * (4 - i * i) + .01f);
                    if (i > -2) b.Quad(here - 2, here - 1, here + 1, here);

                    int Corner(float at) => b.Add(new(at, Coat / 2, z + i * half / 2), Vector3.UnitY, default);
                }
            }
        }
    }

    // What the storms have left: low crests with a sharp broken edge, which the sun does not reach, and a long slope behind it.
    static void Crests(MeshBuilder b, Random chance)
    {
        const int columns = 6;
        b.Paint = Snow;
        for (int crest = 0; crest < 40; crest++)
        {
            Vector2 at = new(chance.Between(-16, Shore - 2), chance.Within(32));
            float half = chance.Between(.6f, 1.7f), length = chance.Between(1, 2.4f), high = chance.Between(.07f, .15f), bow = chance.Between(.3f, .8f) * half;
            float turn = chance.Between(30, 75) * LeftAndRight[crest % 2];
            if (MathF.Abs(at.X) < HalfSkiway + half + .4f) continue;
            using var _ = b.Place(at.X, 0, at.Y, turn);
            for (int i = 0; i <= columns; i++)
            {
                float along = i * 2f / columns - 1, full = 1 - along * along, x = bow * along * along + (i % 3 - 1) * .03f, up = high * full;
                var outward = Vector3.Normalize(new(-1, .7f, along * bow / half));
                int here = Corner(x - .1f, -.015f, along, outward);
                Corner(x + .05f, up, along, outward);
                Corner(x + .05f, up, along, new(up * .4f, 1, 0));
                Corner(x + .1f + length * full * .4f, up * .62f, along, new(up * 1.4f, 1, 0));
                Corner(x + .14f + length * full, -.012f, along, Vector3.UnitY);
                if (i == 0) continue;
                b.Quad(here, here + 1, here - 4, here - 5);
                foreach (int row in (ReadOnlySpan<int>)[2, 3]) b.Quad(here + row, here + row + 1, here + row - 4, here + row - 5);
            }

            int Corner(float x, float y, float along, Vector3 normal) => b.Add(new(x, y, along * half), Vector3.Normalize(normal), new(x, along));
        }
    }

    // A flat place on a curve, with y along it.
    static MeshBuilder.Scope OnTrail(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to, float share)
    {
        Vector2 early = Vector2.Lerp(from, by, share), late = Vector2.Lerp(by, to, share), at = Vector2.Lerp(early, late, share);
        return b.Place(at.X, 0, at.Y, float.RadiansToDegrees(MathF.Atan2(late.X - early.X, late.Y - early.Y)), 90);
    }
}
