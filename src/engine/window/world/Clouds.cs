using System;
using System.Numerics;

namespace Engine;

/// Smoke, dust, gas and fire, drawn as flames are: round lobes in a few tones with firm edges. A cloud's opacity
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
    static readonly Vector3 toLight = Vector3.Normalize(new(0, .8f, .6f));

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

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

    // The ink tells how a place is turned to the light; card.frag makes its tones of that.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v)
    {
        var (thickness, light, _) = Seen(body, u, v);
        return (thickness, new(light, 0, 0));
    }

    /// Smoke that burns: its ink also tells how hot a place is.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        var (thickness, light, heart) = Seen(smoke, u, v);
        return (thickness, new(light, .5f * heart + .5f * MathF.Max(0, 1 - u * u - v * v), 0));
    }

    /// How deep within the body a place lies, how it is turned to the light, and how near it is to the heart of its own lobe.
    static (float Thickness, float Light, float Heart) Seen(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, .07f);
        float inside = 0, nearest = float.MinValue, light = 0, heart = 0;
        foreach (var lobe in body)
        {
            float dx = x - lobe.X, dy = y - lobe.Y, off = MathF.Sqrt(dx * dx + dy * dy);
            if (off >= lobe.Radius) continue;
            inside = MathF.Max(inside, lobe.Radius - off);
            float swelling = MathF.Sqrt(lobe.Radius * lobe.Radius - off * off), ahead = swelling + lobe.Ahead;
            if (ahead <= nearest) continue;
            nearest = ahead;
            heart = 1 - off / lobe.Radius;
            light = .5f + .5f * Vector3.Dot(new Vector3(dx, dy, swelling) / lobe.Radius, toLight);
        }
        float thickness = Rim * Math.Clamp(inside / RimBreadth, 0, 1) + (1 - Rim) * MathF.Min(1, inside / Deep);
        return (thickness * Framed(u, v), light, heart);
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
