using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Smoke, dust and fire, drawn in a few tones: round puffs before each other, each with a light and a dark side and a clear edge, with small ones
/// that curl out of the rim. A cloud's opacity is how deep within it a place lies: by that it wears away, first in its creases, and ends as single puffs.
/// </summary>
static class Clouds
{
    /// A ball of smoke. A curl sits on the rim of the last one before it that is none, and melts into that on its inner side.
    readonly record struct Lobe(float X, float Y, float Radius, bool IsCurl = false)
    {
        public Vector2 From(Vector2 place) => (place - new Vector2(X, Y)) / Radius;
    }

    // Each lies before those above it here. Of very different size: like ones would look like clay.
    static readonly Lobe[] large =
    [
        new(.02f, .08f, .5f), new(.24f, .46f, .3f), new(-.3f, .38f, .36f), new(.48f, .14f, .32f),
        new(-.5f, -.06f, .3f), new(.3f, -.28f, .4f), new(-.22f, -.34f, .38f),
    ];
    static readonly Lobe[] smoke = Curled(large);
    static readonly Lobe[] dust = Curled(new(-.14f, .24f, .52f), new(.36f, .04f, .44f), new(-.26f, -.26f, .5f));

    const float Deep = .6f;                     // in from its rim, of half the picture, lies its heart
    const float Melted = 60;                    // how far the puffs' outlines keep apart
    const float Round = .85f, Firm = 40;        // how far they turn away at their rims, and how clearly each ends before the next
    const float Shaded = .3f, Shade = .6f;      // how broad and dark the shade is that one casts on those behind it
    const float Parted = .45f;                  // how much sooner they part there
    const float Uneven = .07f;
    static readonly Vector3 toLight = Vector3.Normalize(new(0, .8f, .6f));

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, u, v);

    /// Smoke that burns: its fire shows in the gaps between the large puffs.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        var (opacity, ink) = Smoke(smoke, u, v);
        return (opacity, ink with { Z = Skin(large, u, v).Open });
    }

    /// Thin smoke and steam: a veil of wisps.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var facing = Skin(dust, u, v).Facing;
        float wisps = Wisps(u, v), thick = Math.Clamp((Inside(dust, u, v) + .04f) / Deep, 0, 1);
        float light = (.5f + .5f * Vector3.Dot(new(facing, MathF.Sqrt(MathF.Max(0, 1 - facing.LengthSquared()))), toLight)) * .7f + wisps * .3f;
        thick += (wisps - .5f) * .8f * Smoothing.Step(0, .25f, thick);
        return (Smoothing.Step(.02f, .9f, thick) * Framed(u, v), Vector3.Lerp(between, Vector3.One, Smoothing.Step(.3f, .8f, light)));
    }

    /// The ink tells where a place faces, and how open it is; card.frag makes its tones of that and of where the sun stands.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v)
    {
        var (facing, open) = Skin(body, u, v);
        float thick = Math.Clamp(Inside(body, u, v) / Deep, 0, 1) * (1 - Parted * (1 - open));
        return (thick * Framed(u, v), new(.5f + .5f * facing.X, .5f + .5f * facing.Y, open));
    }

    /// Puts small balls all round large ones, of three sizes.
    static Lobe[] Curled(params ReadOnlySpan<Lobe> large)
    {
        const int Around = 6;
        const float Out = .7f, Small = .42f, Larger = .1f;
        var all = new List<Lobe>();
        foreach (var lobe in large)
        {
            all.Add(lobe);
            for (int i = 0; i < Around; i++)
            {
                var (y, x) = MathF.SinCos((i + lobe.X * 3) * MathF.Tau / Around);
                all.Add(new(lobe.X + x * lobe.Radius * Out, lobe.Y + y * lobe.Radius * Out, lobe.Radius * (Small + i * 5 % 3 * Larger), IsCurl: true));
            }
        }
        return [.. all];
    }

    /// Where a place is turned to, and how little of the next puff's shade lies on it.
    static (Vector2 Facing, float Open) Skin(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, Uneven);
        var (place, facing, open) = (new Vector2(x, y), new Vector2(x, y) * Round, 1f);
        float within = 0;
        foreach (var lobe in body)
        {
            var from = lobe.From(place);
            float inside = 1 - from.Length(), own = Math.Clamp(inside * lobe.Radius * Firm + .5f, 0, 1);
            if (!lobe.IsCurl) within = inside;
            if (lobe.IsCurl) own *= 1 - Smoothing.Step(-.05f, .36f, within);
            else open *= 1 - Shade * MathF.Pow(Math.Clamp(1 + inside / Shaded, 0, 1), 2);
            facing = Vector2.Lerp(facing, from * Round, own);
            open = float.Lerp(open, 1, own);
        }
        return (facing, open);
    }

    /// 1 along threads that curl, 0 between them.
    static float Wisps(float u, float v)
    {
        const float Curled = .4f, Clear = 1.6f;
        float x = (u + 1) / 2, y = (v + 1) / 2;
        float aside = (Noise.Layers(x, y, 4, 4, 3, 71) - .5f) * Curled, up = (Noise.Layers(x, y, 4, 4, 3, 73) - .5f) * Curled;
        return Math.Clamp((Noise.Layers(x + aside + 1, y + up + 1, 8, 8, 3, 79) - .5f) * Clear + .5f, 0, 1);
    }

    /// How far within all puffs together a place lies.
    static float Inside(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, Uneven);
        float depths = 0;
        foreach (var lobe in body) depths += MathF.Exp(Melted * lobe.Radius * (1 - lobe.From(new(x, y)).Length()));
        return MathF.Log(depths) / Melted;
    }

    /// What a flying splinter draws behind it: its head is on the right, and it ends in a thread.
    public static (float Opacity, Vector3 Ink) Wake(float u, float v)
    {
        float along = (u + 1) / 2, puffs = Noise.Layers(along, .5f, 9, 1, 2, 31) - .5f;
        float width = .8f * MathF.Pow(along, 1.3f) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 7)) * (1 + puffs * .9f);
        float off = width <= 0 ? 1 : (v - puffs * .3f * along) / width, inside = 1 - MathF.Abs(off);
        if (inside <= 0) return default;
        return (MathF.Min(1, inside * 2.4f) * MathF.Min(1, along * 3), Vector3.Lerp(between, Vector3.One, Smoothing.Step(-.1f, .25f, off)));
    }

    /// The trail of a burning piece: white-hot at its head, and all fire down to its thread.
    public static (float Opacity, Vector3 Ink) Comet(float u, float v)
    {
        float along = (u + 1) / 2, width = .85f * MathF.Pow(along, 2) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 12));
        float inside = width <= 0 ? 0 : 1 - MathF.Abs(v) / width;
        if (inside <= 0) return default;
        var ink = Vector3.Lerp(ember, flame, Smoothing.Step(.3f, .6f, along + inside * .2f));
        return (MathF.Min(1, inside * 3) * MathF.Min(1, along * 2), Vector3.Lerp(ink, Vector3.One, Smoothing.Step(.72f, .95f, along * .7f + inside * .4f)));
    }

    /// 0 at the edge of its picture.
    static float Framed(float u, float v) => Math.Clamp((.97f - MathF.Max(MathF.Abs(u), MathF.Abs(v))) * 9, 0, 1);

    static (float U, float V) Bent(float u, float v, float by) =>
        (u + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 41) - .5f) * 2, v + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 47) - .5f) * 2);
}
