using System;
using System.Numerics;

namespace Art;

/// The brook that the gardeners have led from the well past their beds to a pool. It lies between low banks, stones and reeds.
static class GardenBrook
{
    const float Level = Decals.Coat;

    static readonly Paint deep = new(0x1C6C74, 1), shallow = new(0x5C9488, .86f), glint = new(0xB4D8DC, .3f), wet = new(0x7C5C3C, .2f, Grain.Drift, .7f),
        turf = new(0x7C8A48, .05f, Grain.Drift, .7f), sand = Palette.Sand.Tint(.75f) with { Rough = .7f }, reed = new(0x7C9840, .1f);

    /// From the well to the pool: the middle of the water (X and Z), and half its breadth (Y).
    static readonly Vector3[] course =
    [
        new(21.4f, .2f, 21.3f), new(19.8f, .32f, 19.1f), new(17.4f, .3f, 17.9f), new(15, .42f, 18.4f), new(12.6f, .34f, 19),
        new(10.2f, .46f, 18.4f), new(8, .32f, 17.5f), new(6, .36f, 17.1f), new(4.4f, .56f, 16.4f), new(3, .84f, 16.3f),
    ];

    /// What one sees from the water's middle to the sand: a share of its half breadth and metres beyond it, how high that lies and leans.
    static readonly (float Share, float Beyond, float Up, float Lean, Paint Paint)[] profile =
    [
        (0, 0, 0, 0, deep), (1, 0, 0, 0, shallow), (1, 0, 0, -.7f, wet.Tint(.7f)), (1, .12f, .075f, -.3f, wet),
        // All sand before it meets the ground, or its green would end there in a line.
        (1, .4f, .06f, .1f, turf), (1, .95f, .008f, .1f, sand), (1, 1.2f, -.016f, .06f, sand),
    ];

    public static void Build(MeshBuilder b)
    {
        const int steps = 3;
        int pieces = (course.Length + 1) * steps, across = profile.Length;      // a length more at either end, where it turns round
        foreach (int side in LeftAndRight)
        {
            int first = b.Vertices.Count;
            for (int i = 0; i <= pieces; i++)
            {
                var (middle, half, aside) = At(i / (float)steps - 1, side);
                float ragged = 1 + .25f * MathF.Sin(i * 1.9f + side * 2);
                foreach (var (share, beyond, up, lean, paint) in profile)
                {
                    Vector2 at = middle + aside * (half * share + beyond * ragged);
                    b.Paint = beyond > .9f ? paint.Tint(CampGround.Trodden(at)) : paint;
                    b.Add(new(at.X, Level + up, at.Y), Vector3.Normalize(new(aside.X * lean, 1, aside.Y * lean)), at);
                }
                if (i == 0) continue;
                int here = first + i * across;
                for (int k = 1; k < across; k++) b.Quad(here + k - 1, here + k, here + k - across, here + k - across - 1);
            }
        }
        Dress(b, course.Length - 1);
    }

    // Stones that the water has rounded, and reeds between them.
    static void Dress(MeshBuilder b, float length)
    {
        var chance = new Random(3);
        for (float t = .3f; t < length - .3f; t += chance.Between(.1f, .34f) * (b.Coarse ? 2 : 1))
        {
            int side = chance.Next(2) * 2 - 1;
            var (middle, half, aside) = At(t, side);
            Ripple(b, middle + aside * half * chance.Within(.7f), aside, chance.Between(.08f, .26f));
            Vector2 at = middle + aside * (half + chance.Between(-.04f, .14f));
            float size = chance.Between(.07f, .21f);
            using (b.Place(at.X, Level - .02f, at.Y, chance.Next(360)))
            {
                b.Paint = Palette.Stone.Towards(new(0xB0A8A4), chance.Between(.3f, .7f)).Tint(chance.Between(.62f, 1));
                b.Loft([new(0, size, size * .74f), new(size * .42f, size * .86f, size * .62f), new(size * .66f, size * .4f, size * .3f)],
                    5, 0, closeStart: false);
            }
            if (chance.Next(4) > 0) continue;
            for (int blade = 0; blade < 9; blade++)
                using (b.Place(at.X + chance.Within(.16f) + aside.X * .12f, 0, at.Y + chance.Within(.16f) + aside.Y * .12f,
                    chance.Next(360), 6 + chance.Next(22)))
                {
                    b.Paint = reed.Tint(chance.Between(.75f, 1.2f));
                    CampKit.Blade(b, chance.Between(.3f, .62f));
                }
        }
    }

    // The light on a small wave.
    static void Ripple(MeshBuilder b, Vector2 at, Vector2 across, float half)
    {
        Vector2 along = new Vector2(across.Y, -across.X) * half, wide = across * .01f;
        b.Paint = glint;
        b.Flat(Vector3.UnitY, Up(at - along), Up(at + wide), Up(at + along), Up(at - wide));

        static Vector3 Up(Vector2 at) => new(at.X, Level + .006f, at.Y);
    }

    // Along a smooth way through all places; before and behind it a quarter of a turn around its end.
    static (Vector2 Middle, float Half, Vector2 Aside) At(float t, int side)
    {
        float within = Math.Clamp(t, 0, course.Length - 1), beyond = (t - within) * MathF.PI / 2;
        Vector3 here = On(within), way = On(within + .05f) - On(within - .05f);
        Vector2 along = Vector2.Normalize(new(way.X, way.Z)), aside = new Vector2(-along.Y, along.X) * side;
        return (new(here.X, here.Z), here.Y, aside * MathF.Cos(beyond) + along * MathF.Sin(beyond));

        static Vector3 On(float t) => MeshBuilder.OnCurve(course, t);
    }
}
