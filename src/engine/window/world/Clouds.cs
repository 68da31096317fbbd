using System;
using System.Numerics;

namespace Engine;

/// Smoke, dust, gas and fire, painted as one hand would: round lobes in three tones that pass softly into each other, lit from above;
/// Cards adds the side of the sun. A cloud's opacity is how thick it is there: by that it can grow from its hearts and wear away to them.
static class Clouds
{
    const float GoldenAngle = 2.39996f;
    const int Buds = 5;             // small lobes about each large one: they make a fire's edge uneven
    const float Widest = .95f;      // of the picture: beyond that a card would cut it in a line

    /// Lasting: the less, the sooner it has worn away.
    readonly record struct Lobe(Vector3 At, float Radius, float Lasting);

    static readonly Lobe[] smoke =
    [
        new(new(-.04f, .02f, .1f), .68f, 1), new(new(-.52f, -.12f, .06f), .4f, .9f), new(new(.44f, -.22f, 0), .46f, .86f),
        new(new(.14f, .52f, -.06f), .42f, .9f), new(new(-.36f, .4f, -.1f), .36f, .76f), new(new(-.1f, -.5f, .08f), .4f, .8f),
        new(new(.42f, .24f, -.08f), .44f, .78f),
    ];
    static readonly Lobe[] dust =
    [
        new(new(-.08f, .04f, .1f), .66f, 1), new(new(.42f, -.16f, .02f), .46f, .9f), new(new(-.44f, -.24f, .04f), .42f, .84f), new(new(.24f, .4f, -.1f), .42f, .8f),
    ];
    static readonly Lobe[] fire = Heap(.5f, (0, 0, .1f, .5f, 1), (-.4f, -.14f, .08f, .35f, .86f), (.42f, -.08f, .02f, .36f, .92f), (-.24f, .4f, -.02f, .37f, .9f),
        (.3f, .42f, -.08f, .32f, .8f), (.08f, -.46f, .06f, .34f, .82f));

    static readonly Vector3 sun = Vector3.Normalize(new(0, .9f, .6f));

    // Of a cloud's own colour, in its shade and between that and its light.
    static readonly Vector3 shade = new(.6f, .62f, .71f), between = new(.79f, .81f, .87f);

    // What is left of a fire's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    static Lobe[] Heap(float budSize, params (float X, float Y, float Z, float Radius, float Lasting)[] large)
    {
        var all = new Lobe[large.Length * (Buds + 1)];
        for (int i = 0, n = 0; i < large.Length; i++)
        {
            var one = large[i];
            all[n++] = new(new(one.X, one.Y, one.Z), one.Radius, one.Lasting);
            for (int k = 0; k < Buds; k++)
            {
                var (sin, cos) = MathF.SinCos((i * Buds + k) * GoldenAngle);
                float size = one.Radius * budSize * (.7f + .6f * Noise.Cells(k * 3.7f, i * 5.3f, 64, 64, 11));
                var at = new Vector3(one.X + cos * one.Radius * .86f, one.Y + sin * one.Radius * .86f, one.Z + size * .35f);
                float room = Widest - MathF.Sqrt(at.X * at.X + at.Y * at.Y);
                all[n++] = new(at, MathF.Min(size, MathF.Max(room, .01f)), one.Lasting * .94f);
            }
        }
        return all;
    }

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, u, v);

    /// Thin smoke, steam and gas: a veil with wisps that are drawn out sideways.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        float rim = Step(1, .7f, u * u + v * v);
        (u, v) = Bent(u, v, .22f);
        float r2 = u * u + v * v * 1.25f;
        if (r2 >= 1) return default;
        float wisps = Noise.Layers((u + 1) / 2, (v + 1) / 2, 3, 7, 3, 53) - .5f;
        float veil = Step(0, .85f, 1 - r2 + wisps * 1.5f * Step(0, .5f, r2)) * rim;
        return (veil * (.8f + wisps * .9f), Vector3.Lerp(between, Vector3.One, Step(-.5f, .4f, v + wisps * 1.6f)));
    }

    // One cloud with a few soft swellings, not a heap of balls: lobes that melt into each other, and a fine unrest on them.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] heap, float u, float v)
    {
        (u, v) = Bent(u * 1.05f, v * 1.05f, .12f);
        float thick = Thickness(heap, u, v);
        // Its rim frays into wisps, and so does all of it as it wears away.
        float frayed = Noise.Layers((u + 1) / 2, (v + 1) / 2, 5, 5, 3, 61);
        thick = thick * (1.12f - .6f * frayed) - MathF.Max(0, frayed - .3f) * .9f * Step(.75f, .1f, thick);
        if (thick <= 0) return default;
        var normal = Normal(heap, u, v, 1.1f);
        float light = Vector3.Dot(normal, sun);
        return (thick, Vector3.Lerp(Vector3.Lerp(shade, between, Step(-.15f, .45f, light)), Vector3.One, Step(.45f, .95f, light)));
    }

    static float Thickness(Lobe[] heap, float u, float v)
    {
        float thick = 0;
        foreach (ref readonly var lobe in heap.AsSpan())
        {
            float x = (u - lobe.At.X) / lobe.Radius, y = (v - lobe.At.Y) / lobe.Radius, deep = 1 - x * x - y * y;
            if (deep > 0) thick = MathF.Max(thick, MathF.Sqrt(deep) - (1 - lobe.Lasting) * 1.3f * Step(0, .25f, deep));
        }
        return thick;
    }

    /// <param name="flat">The more, the less the swellings tell.</param>
    static Vector3 Normal(Lobe[] heap, float u, float v, float flat)
    {
        const float Near = .05f;
        float here = Height(heap, u, v);
        return Vector3.Normalize(new((here - Height(heap, u + Near, v)) / Near, (here - Height(heap, u, v + Near)) / Near, flat));
    }

    static float Height(Lobe[] heap, float u, float v)
    {
        const float Melted = 6;
        float sum = 0;
        foreach (ref readonly var lobe in heap.AsSpan())
        {
            float x = (u - lobe.At.X) / lobe.Radius, y = (v - lobe.At.Y) / lobe.Radius;
            sum += MathF.Exp(Melted * (lobe.At.Z + lobe.Radius * (1 - x * x - y * y)));
        }
        return MathF.Log(sum) / Melted + Noise.Layers((u + 1) / 2, (v + 1) / 2, 3, 4, 2, 67) * .4f;
    }

    /// A piece of one large fire, not a ball with a rim of its own: swellings in the effect's own colour, redder in the folds between them.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        (u, v) = Bent(u * 1.06f, v * 1.06f, .16f);
        float thick = Thickness(fire, u, v);
        thick *= 1.15f - .5f * Noise.Layers((u + 1) / 2, (v + 1) / 2, 6, 6, 3, 8);
        if (thick <= 0) return default;
        var normal = Normal(fire, u, v, .8f);
        float heat = normal.Z - normal.Y * .15f;
        return (thick, Vector3.Lerp(Vector3.Lerp(ember, flame, Step(.1f, .5f, heat)), Vector3.One, Step(.5f, .92f, heat)));
    }

    /// What a flying splinter draws behind it: its head is on the right, and it ends in a thread.
    public static (float Opacity, Vector3 Ink) Wake(float u, float v)
    {
        float along = (u + 1) / 2, puffs = Noise.Layers(along, .5f, 9, 1, 2, 31) - .5f;
        float width = .8f * MathF.Pow(along, 1.3f) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 7)) * (1 + puffs * .9f);
        float off = width <= 0 ? 1 : (v - puffs * .3f * along) / width, inside = 1 - MathF.Abs(off);
        if (inside <= 0) return default;
        return (MathF.Min(1, inside * 2.4f) * MathF.Min(1, along * 3), Vector3.Lerp(between, Vector3.One, Step(-.1f, .25f, off)));
    }

    /// The same behind a burning piece.
    public static (float Opacity, Vector3 Ink) Comet(float u, float v)
    {
        var (opacity, smoke) = Wake(u, v);
        float heat = u - .4f * v * v;
        var ink = Vector3.Lerp(smoke * new Vector3(.34f, .3f, .4f), ember, Step(-.1f, .25f, heat));
        return (opacity, Vector3.Lerp(Vector3.Lerp(ink, flame, Step(.3f, .55f, heat)), Vector3.One, Step(.62f, .8f, heat)));
    }

    /// So that no lobe is quite round.
    static (float U, float V) Bent(float u, float v, float by) =>
        (u + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 41) - .5f) * 2, v + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 47) - .5f) * 2);

    static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
