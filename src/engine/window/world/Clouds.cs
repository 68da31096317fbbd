using System;
using System.Numerics;

namespace Engine;

/// Smoke, dust, gas and fire: bodies of vapour in the light from above, to which Cards adds the side of the sun. A cloud's opacity is how thick it is
/// there: by that it can grow from its hearts and wear away to them.
static class Clouds
{
    static readonly Vapour smoke = new(4, .6f, true, (-.1f, .12f, .48f), (.32f, -.12f, .34f), (-.42f, -.2f, .3f), (.02f, -.34f, .34f));
    static readonly Vapour fire = new(4, .58f, false, (-.04f, .08f, .48f), (.38f, -.2f, .34f), (-.4f, -.2f, .32f), (.02f, -.36f, .34f));
    static readonly Vapour dust = new(5, .58f, true, (.06f, .04f, .46f), (-.38f, -.14f, .36f), (.34f, -.22f, .36f));

    // Of a cloud's own colour, in its shade, and between that and its light. Dust is thin: light goes through it.
    static readonly Vector3 shade = new(.42f, .45f, .53f), thin = new(.66f, .68f, .73f), between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, shade, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, thin, u, v);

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

    static (float Opacity, Vector3 Ink) Smoke(Vapour body, Vector3 shade, float u, float v)
    {
        var (thickness, light, _) = Seen(body, u, v);
        return (thickness, Vector3.Lerp(shade, Vector3.One, light));
    }

    /// Smoke that burns, lit from within: its folds glow, and soot lies on its swellings and its crown. The ink tells how hot and how light a place is;
    /// card.frag makes its colours of that.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        var (thickness, light, fold) = Seen(fire, u, v);
        var (around, soft, rift) = Seen(smoke, u, v);      // in the end it is smoke as all other
        float unrest = Noise.Layers((u + 1) / 2, (v + 1) / 2, 7, 7, 3, 61) - .5f;       // or its soot would lie in round spots
        fold = float.Lerp(fold, rift, .3f) + unrest * .7f;
        (thickness, light) = (float.Lerp(thickness, around, .45f), float.Lerp(light, soft, .7f));
        return (thickness, new(Math.Clamp(.1f + .9f * fold - .25f * v, 0, 1), .6f + .5f * light, 0));
    }

    /// A body fills its picture, and none of its swellings is quite round.
    static (float Thickness, float Light, float Fold) Seen(Vapour body, float u, float v)
    {
        var (x, y) = Bent(u * .92f, v * .92f, .13f);
        var (thickness, light, fold) = body.At(x, y);
        return (thickness * Framed(u, v), MathF.Min(1, 1.4f * MathF.Pow(light, .8f)), fold);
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
