using System;
using System.Linq;
using System.Numerics;

namespace Engine;

/// Smoke, dust, gas and fire, painted in a few tones: lobes that melt into each other, with torn rims. A cloud's opacity
/// is how deep within it a place lies: by that it can grow from its hearts and wear away to them.
static class Clouds
{
    /// A ball, and how far towards the eye its middle lies.
    readonly record struct Lobe(float X, float Y, float Radius, float Ahead);

    static readonly Lobe[] smoke =
    [
        new(-.02f, .02f, .56f, 0), new(-.46f, -.16f, .38f, .1f), new(.46f, -.08f, .4f, .06f), new(.2f, .42f, .38f, -.04f), new(-.3f, .36f, .34f, .04f),
        new(.1f, -.44f, .4f, .16f), new(-.34f, -.52f, .26f, .2f), new(.5f, -.46f, .26f, .2f),
    ];
    static readonly Lobe[] dust = [new(.04f, .12f, .58f, 0), new(-.46f, -.16f, .38f, .1f), new(.46f, -.24f, .36f, .14f), new(-.02f, -.42f, .36f, .2f)];

    const float Deep = .56f;                    // in from its rim, of half the picture, lies its heart
    const float Rim = .1f, RimBreadth = .02f;   // of its opacity comes within so much: so the rim is firm, and keeps its colour
    const float Melted = 11, Swollen = .1f;     // how far lobes keep apart, and by how much they so grow
    const float Torn = .34f, Brushed = .5f;     // how ragged the rim is, and the borders of the tones
    static readonly Vector3 toLight = Vector3.Normalize(new(0, .8f, .6f));

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, u, v);

    /// Thin smoke and steam: a torn veil.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var (thickness, ink) = Smoke(dust, u, v);
        return (.45f * Step(.1f, .2f, thickness) + .55f * Step(.2f, .8f, thickness), Vector3.Lerp(between, Vector3.One, Step(.4f, .8f, ink.X)));
    }

    /// A wisp that rises and rolls itself up: thin at its foot, darker where it lies on itself.
    public static (float Opacity, Vector3 Ink) Curl(float u, float v)
    {
        var (x, y) = Bent(u, v, .1f);
        float inside = -1, light = 0;
        for (int i = 0; i <= CurlPieces; i++)
        {
            float along = i / (float)CurlPieces, width = .3f * MathF.Pow(along, .7f) * (1.08f - along);
            var off = new Vector2(x, y) - curl[i];
            float here = width - off.Length();
            if (here > inside) (inside, light) = (here, off.Y / width);
        }
        float torn = Noise.Layers((u + 1) / 2, (v + 1) / 2, 9, 9, 2, 71) - .5f;
        inside += torn * .06f;
        return ((.5f * Step(0, .02f, inside) + .5f * Step(.03f, .07f, inside)) * Framed(u, v), Vector3.Lerp(between, Vector3.One, Step(-.5f, .3f, light + torn)));
    }

    const int CurlPieces = 90;
    static readonly Vector2[] curl = [.. Enumerable.Range(0, CurlPieces + 1).Select(i => OnCurl(i / (float)CurlPieces))];

    static Vector2 OnCurl(float along)
    {
        const float Stem = .36f;
        var middle = new Vector2(.06f, .3f);
        if (along < Stem)       // a bow that runs into the first turn
        {
            float s = along / Stem, left = 1 - s;
            return left * left * new Vector2(-.5f, -.86f) + 2 * s * left * new Vector2(-.62f, -.22f) + s * s * (middle - new Vector2(0, .5f));
        }
        float round = (along - Stem) / (1 - Stem), radius = .5f - .36f * round;
        var (sin, cos) = MathF.SinCos(-MathF.PI / 2 + round * 1.05f * MathF.Tau);
        return middle + radius * new Vector2(cos, sin);
    }

    /// Lobes that melt into each other, with a torn rim. The ink tells how a place is turned to the light; card.frag makes its tones of that.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v)
    {
        float torn = Noise.Layers((u + 1) / 2, (v + 1) / 2, 5, 7, 3, 61) - .5f, brushed = Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 7, 3, 67) - .5f;
        var (x, y) = Bent(u, v, .2f);
        float depths = 0, weights = 0, light = 0;
        foreach (var lobe in body)
        {
            float dx = x - lobe.X, dy = y - lobe.Y, off2 = dx * dx + dy * dy, r2 = lobe.Radius * lobe.Radius;
            depths += MathF.Exp(Melted * (lobe.Radius - MathF.Sqrt(off2)));
            float swelling = MathF.Sqrt(MathF.Max(0, r2 - off2)), weight = MathF.Exp(Melted * (swelling + lobe.Ahead));
            weights += weight;
            light += weight * (.5f + .5f * Vector3.Dot(new Vector3(dx, dy, swelling) / MathF.Max(lobe.Radius, MathF.Sqrt(off2)), toLight));
        }
        float inside = MathF.Log(depths) / Melted - Swollen + torn * Torn;
        return (Thickness(inside) * Framed(u, v), new(Math.Clamp(light / weights + brushed * Brushed, 0, 1), 0, 0));
    }

    static float Thickness(float inside) => Rim * Math.Clamp(inside / RimBreadth, 0, 1) + (1 - Rim) * Math.Clamp(inside / Deep, 0, 1);

    /// Smoke that burns: its ink also tells how hot a place is.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        var (thickness, ink) = Smoke(smoke, u, v);
        return (thickness, ink with { Y = .5f * Heart(smoke, u, v) + .5f * MathF.Max(0, 1 - u * u - v * v) });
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
