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
        Ridges(b, chance);
        Crests(b, chance);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, Coat, 0, turn))
            {
                Paths(b);
                SkiwayMarks(b);
                Ruts(b, new(-6, -19), new(2, -19.5f), new(-1.5f, -6));
                Ruts(b, new(9, -29), new(17.5f, -20), new(16.5f, -1));
                Footprints(b, new(-10, -27), new(-16, -18), new(-13.5f, -11));
                Footprints(b, new(3, -28), new(9, -21), new(6.5f, -12));
                Footprints(b, new(-9.5f, -7), new(-2, -8.5f), new(2, -3));
                Footprints(b, new(-14.8f, -22), new(-8, -19.6f), new(-6, -14.6f));
                Footprints(b, new(13, -14), new(9, -9.4f), new(13.6f, -5));
                Footprints(b, new(-13, -12), new(-8, -6), new(-12.4f, -1));
                Footprints(b, new(4, -19), new(10.6f, -18.6f), new(15, -12));
                Footprints(b, new(14, -2.6f), new(7, -1), new(4.4f, 5));
                Footprints(b, new(8.6f, -1), new(11, 2.5f), new(9, 8));
                Footprints(b, new(-5, -12), new(-9.6f, -10.4f), new(-11, -5));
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

    // Trodden from door to door, and what sledges have drawn between the stores.
    static void Paths(MeshBuilder b)
    {
        const float trodden = .86f;
        b.Lane(.9f, trodden, new(-14, -27), new(-13.4f, -19.5f), new(-8.4f, -16.6f), new(-8, -10.6f), new(-12, -6));
        b.Lane(.8f, trodden, new(12, -27), new(9.4f, -19), new(7.4f, -13), new(9.6f, -8), new(12, -1));
        b.Lane(.7f, trodden, new(-5, -25), new(-3, -18), new(-1.6f, -11));
        Sledge(new(-15.6f, -24), new(-15.4f, -17), new(-15.8f, -10), new(-14, -1));
        Sledge(new(15, -26), new(16, -18), new(15.4f, -11), new(16.2f, -2));
        Sledge(new(5, -27), new(4, -18.4f), new(8.6f, -17), new(11.6f, -12), new(11.4f, -6));

        void Sledge(params ReadOnlySpan<Vector2> places)
        {
            foreach (int side in LeftAndRight)
                for (int i = 1; i < places.Length; i++)
                {
                    var aside = new Vector2(side * .4f, 0);
                    b.Draw(places[i - 1] + aside, places[i] + aside, .11f, .74f, .05f);
                    b.Draw(places[i - 1] + aside * 1.3f, places[i] + aside * 1.3f, .08f, 1.14f, .05f);      // what they have thrown up
                }
        }
    }

    // Dye, sprayed on for the pilot.
    static void SkiwayMarks(MeshBuilder b)
    {
        using var flat = b.Place(0, 0, 0, pitch: 90);
        var dye = Snow.Towards(Flame, .75f);
        for (float z = -27; z < -4; z += 3)
            foreach (int side in LeftAndRight) b.Patch(dye, side * HalfSkiway, z, 0, .16f, 1.7f);
    }

    // Two pressed bands with the marks of the tractor's cleats, and what these have thrown aside.
    static void Ruts(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        const float step = .3f;
        int pieces = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / step);
        for (int i = 0; i < pieces; i++)
            using (OnTrail(b, from, by, to, (i + .5f) / pieces, flat: false))
                foreach (int side in LeftAndRight)
                {
                    float share = (i + .5f) / pieces, deep = MathF.Min(1, MathF.Min(share, 1 - share) * 5);      // blown over at both ends
                    b.Draw(new(side * .9f, -step / 2), new(side * .9f, step / 2), .6f, 1 - deep * .1f, .04f);
                    b.Draw(new(side * .9f - .22f, 0), new(side * .9f + .22f, 0), .11f, 1 - deep * .28f, .02f);
                    foreach (int edge in LeftAndRight)
                        b.Draw(new(side * .9f + edge * .38f, -step / 2), new(side * .9f + edge * .38f, step / 2), .07f, 1.06f, .05f);
                }
    }

    static void Footprints(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to)
    {
        int steps = (int)((Vector2.Distance(from, by) + Vector2.Distance(by, to)) / .68f);
        for (int i = 0; i < steps; i++)
            using (OnTrail(b, from, by, to, i / (float)steps, flat: false))
            {
                float x = i % 2 * .26f;
                b.Draw(new(x, -.11f), new(x, .1f), .12f, .66f, .03f);
                b.Draw(new(x, .2f), new(x, .21f), .12f, 1.12f, .06f);       // what the toe has thrown up
            }
    }

    // The wind comes off the glacier: it leaves short ridges across its way, bright to windward and shaded behind.
    static void Ridges(MeshBuilder b, Random chance)
    {
        for (int field = 0; field < 60; field++)
        {
            Vector2 middle = new(chance.Between(West + 5, Shore - 1), chance.Within(HalfLength - 14));
            if (MathF.Abs(middle.X) < HalfSkiway + 1) continue;
            int ridges = chance.Next(3, 7);
            for (int ridge = 0; ridge < ridges; ridge++)
            {
                float half = chance.Between(.3f, .9f) * (1 - MathF.Abs(ridge * 2f / ridges - 1) * .5f), bow = chance.Between(.06f, .16f);
                var at = middle + new Vector2(ridge * .42f, chance.Within(.35f));
                for (int part = -2; part < 2; part++)
                {
                    Vector2 from = OnBow(part), to = OnBow(part + 1);
                    b.Draw(at + from, at + to, .07f, 1.12f, .1f);
                    b.Draw(at + from + new Vector2(.1f, 0), at + to + new Vector2(.1f, 0), .09f, .82f, .12f);
                }

                Vector2 OnBow(int part) => new(bow * part * part / -4f, half * part / 2f);
            }
        }
    }

    // What the storms have left: low crests with a sharp broken edge, which the sun does not reach, and a long slope behind it.
    static void Crests(MeshBuilder b, Random chance)
    {
        const int columns = 8;
        b.Paint = Snow;
        for (int crest = 0; crest < 84; crest++)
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
    static MeshBuilder.Scope OnTrail(MeshBuilder b, Vector2 from, Vector2 by, Vector2 to, float share, bool flat = true)
    {
        Vector2 early = Vector2.Lerp(from, by, share), late = Vector2.Lerp(by, to, share), at = Vector2.Lerp(early, late, share);
        return b.Place(at.X, 0, at.Y, float.RadiansToDegrees(MathF.Atan2(late.X - early.X, late.Y - early.Y)), flat ? 90 : 0);
    }
}
