using System;
using System.Linq;
using System.Numerics;

namespace Engine;

/// Smoke, dust, gas and fire, drawn in a few tones: round lobes, each with a light and a dark side. A cloud's opacity
/// is how deep within it a place lies: by that it can grow from its hearts and wear away to them.
static class Clouds
{
    /// A ball, and how far towards the eye its middle lies.
    readonly record struct Lobe(float X, float Y, float Radius, float Ahead);

    // The middle, those around it, and those that lie before it.
    static readonly Lobe[] smoke =
    [
        new(0, 0, .55f, 0),
        new(-.56f, .06f, .31f, .02f), new(-.4f, .46f, .29f, 0), new(.02f, .58f, .3f, -.04f), new(.42f, .42f, .31f, 0), new(.6f, 0, .29f, .04f),
        new(.46f, -.42f, .29f, .14f), new(.06f, -.58f, .3f, .2f), new(-.4f, -.46f, .31f, .12f),
        new(-.2f, .22f, .31f, .25f), new(.24f, .12f, .3f, .29f), new(-.3f, -.14f, .27f, .35f), new(.06f, -.26f, .31f, .37f), new(.36f, -.2f, .23f, .4f),
    ];
    static readonly Lobe[] dust =
    [
        new(0, .04f, .56f, 0),
        new(-.54f, -.16f, .36f, .06f), new(-.36f, .4f, .34f, 0), new(.2f, .48f, .4f, 0), new(.58f, .02f, .3f, .06f),
        new(.42f, -.4f, .36f, .2f), new(-.14f, -.52f, .36f, .22f), new(-.14f, .06f, .34f, .3f), new(.2f, -.16f, .3f, .36f),
    ];

    const float Deep = .56f;                    // in from its rim, of half the picture, lies its heart
    const float Rim = .1f, RimBreadth = .02f;   // of its opacity comes within so much: so the rim is firm, and keeps its colour
    const float Melted = 22, Soft = 17, Swollen = 1.1f;     // how far lobes keep apart in fire and in smoke, and by how much they so grow
    const float Torn = 1.8f, Brushed = .1f;     // how ragged the rim is, and the borders of the tones
    static readonly Vector3 toLight = Vector3.Normalize(new(0, .8f, .6f));

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, u, v);

    /// Thin smoke and steam: a veil.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var (thickness, ink) = Smoke(dust, u, v);
        return (Step(.08f, .75f, thickness), Vector3.Lerp(between, Vector3.One, Step(.4f, .8f, ink.X)));
    }

    /// Poison: a heavy bank that is dark below and pale where the light falls on it. It ends in wisps, so that the next one melts into it.
    public static (float Opacity, Vector3 Ink) Gas(float u, float v)
    {
        var (inside, light) = Within(bank, u, v, Soft);
        float wisps = Noise.Layers((u + 1) / 2, (v + 1) / 2, 3, 6, 4, 83) - .5f, high = light + v * .15f + wisps * .25f;
        var ink = Vector3.Lerp(Vector3.Lerp(deepGas, dullGas, Step(.25f, .55f, high)), paleGas, Step(.6f, .9f, high));
        return (MostGas * Step(0, .34f, inside + wisps * .26f) * Framed(u, v), ink);
    }

    const float MostGas = .76f;

    // What is left of its own colour.
    static readonly Vector3 deepGas = new(.3f, .38f, .25f), dullGas = new(.72f, .8f, .54f), paleGas = new(1, 1, .8f);
    static readonly Lobe[] bank =
        [new(0, -.1f, .62f, 0), new(-.44f, -.18f, .46f, .1f), new(.46f, -.12f, .45f, .06f), new(-.22f, .2f, .48f, .1f), new(.24f, .22f, .44f, 0)];

    /// Lobes that lie before each other. The ink tells how a place is turned to the light; card.frag makes its tones of that.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v)
    {
        var (inside, light) = Within(body, u, v, Soft);
        return (Thickness(inside) * Framed(u, v), new(light, 0, 0));
    }

    /// How far a place lies within a body of lobes, and how it is turned to the light.
    static (float Inside, float Light) Within(Lobe[] body, float u, float v, float melted)
    {
        float torn = Noise.Layers((u + 1) / 2, (v + 1) / 2, 5, 7, 3, 61) - .5f, brushed = Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 7, 3, 67) - .5f;
        var (x, y) = Bent(u, v, .1f);
        float depths = 0, weights = 0, light = 0;
        foreach (var lobe in body)
        {
            float dx = x - lobe.X, dy = y - lobe.Y, off2 = dx * dx + dy * dy, r2 = lobe.Radius * lobe.Radius;
            depths += MathF.Exp(melted * (lobe.Radius - MathF.Sqrt(off2)));
            float swelling = MathF.Sqrt(MathF.Max(0, r2 - off2)), weight = MathF.Exp(melted * (swelling + lobe.Ahead));
            weights += weight;
            light += weight * (.5f + .5f * Vector3.Dot(new Vector3(dx, dy, swelling) / MathF.Max(lobe.Radius, MathF.Sqrt(off2)), toLight));
        }
        return ((MathF.Log(depths) - Swollen + torn * Torn) / melted, Math.Clamp(light / weights + brushed * Brushed, 0, 1));
    }

    static float Thickness(float inside) => Rim * Math.Clamp(inside / RimBreadth, 0, 1) + (1 - Rim) * Math.Clamp(inside / Deep, 0, 1);

    /// Smoke that burns: its ink also tells how hot a place is, and the softer relief of what it leaves.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        var (thickness, ink) = Smoke(smoke, u, v);
        float heart = .5f * Heart(smoke, u, v) + .5f * MathF.Max(0, 1 - u * u - v * v);
        return (thickness, new(Within(smoke, u, v, Melted).Light, heart, ink.X));
    }

    /// How near a place is to the heart of the foremost lobe there.
    static float Heart(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, .07f);
        float nearest = float.MinValue, heart = 0;
        foreach (var lobe in body)
        {
            float dx = x - lobe.X, dy = y - lobe.Y, off = MathF.Sqrt(dx * dx + dy * dy);
            if (off >= lobe.Radius) continue;
            float ahead = MathF.Sqrt(lobe.Radius * lobe.Radius - off * off) + lobe.Ahead;
            if (ahead > nearest) (nearest, heart) = (ahead, 1 - off / lobe.Radius);
        }
        return heart;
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

    /// The trail of a burning piece: white-hot at its head, and all fire down to its thread.
    public static (float Opacity, Vector3 Ink) Comet(float u, float v)
    {
        float along = (u + 1) / 2, width = .85f * MathF.Pow(along, 2) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 12));
        float inside = width <= 0 ? 0 : 1 - MathF.Abs(v) / width;
        if (inside <= 0) return default;
        var ink = Vector3.Lerp(ember, flame, Step(.3f, .6f, along + inside * .2f));
        return (MathF.Min(1, inside * 3) * MathF.Min(1, along * 2), Vector3.Lerp(ink, Vector3.One, Step(.72f, .95f, along * .7f + inside * .4f)));
    }

    /// 0 at the edge of its picture.
    static float Framed(float u, float v) => Math.Clamp((.97f - MathF.Max(MathF.Abs(u), MathF.Abs(v))) * 9, 0, 1);

    static (float U, float V) Bent(float u, float v, float by) =>
        (u + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 41) - .5f) * 2, v + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 47) - .5f) * 2);

    static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
