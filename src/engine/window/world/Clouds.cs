using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Smoke, dust and fire, drawn in a few tones: a few large forms of very different size, rolled into each other, with small curls at the rim. A cloud's
/// opacity is how deep within it a place lies: by that it wears away, first in its creases, and ends as single puffs.
/// </summary>
static class Clouds
{
    /// A ball of smoke, or a flattened one. A curl sits on the rim of the last one before it that is none, and melts into that on its inner side.
    readonly record struct Lobe(float X, float Y, float Radius, float Height = 1, bool IsCurl = false)
    {
        public Vector2 Middle => new(X, Y);
        public Vector2 From(Vector2 place) => (place - Middle) / new Vector2(Radius, Radius * Height);
    }

    // Where curls sit on their lobe, in degrees from its right: smoke curls on its crowns, and its undersides are smooth.
    static readonly float[] crowns = [28, 74, 118, 160], allRound = [0, 60, 120, 180, 240, 300];

    // Each lies before those above it here. Of very different size: like ones would look like clay.
    static readonly Lobe[] smoke = Curled(crowns, 2,
        new(.14f, .46f, .38f), new(-.44f, .26f, .4f), new(.46f, .2f, .42f), new(-.04f, .1f, .52f, .94f), new(-.42f, -.3f, .4f, .9f), new(.32f, -.26f, .5f, .88f),
        new(-.1f, -.52f, .3f));
    static readonly Lobe[] dust = Curled([50, 130], 0,
        new(-.3f, .34f, .34f), new(.24f, .2f, .46f), new(-.5f, -.12f, .32f), new(-.08f, -.14f, .54f, .94f), new(.5f, -.24f, .32f, .94f));
    static readonly Lobe[] fire = Curled(allRound, 2,
        new(.02f, .08f, .5f), new(.24f, .46f, .3f), new(-.3f, .38f, .36f), new(.48f, .14f, .32f),
        new(-.5f, -.06f, .3f), new(.3f, -.28f, .4f), new(-.22f, -.34f, .38f));

    const float Deep = .6f;                     // in from its rim, of half the picture, lies its heart
    const float Melted = 60;                    // how far the forms' outlines keep apart
    const float Round = .88f, Firm = 16;        // how far they turn away at their rims, and how clearly each ends before the next
    const float Leaning = .55f;                 // how much a curl is turned away from its lobe's middle
    const float Shaded = .34f, Shade = .7f;     // how broad and dark the shade is that one casts on those behind it
    const float Parted = .3f;                   // how much sooner they part there
    const float Uneven = .1f;
    static readonly Vector3 toLight = Vector3.Normalize(new(0, .8f, .6f));

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it: its forms are no smaller than those of thick smoke beside it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Thin(Smoke(dust, u, v), .7f);

    /// Smoke that burns: its fire shows in the gaps between the large puffs.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v) => Smoke(fire, u, v);

    /// Gas: the same forms with less shade, since light goes through it.
    public static (float Opacity, Vector3 Ink) Fume(float u, float v) => Thin(Smoke(dust, u, v), .55f);

    /// Light goes through it: its forms have so much of their shade.
    static (float, Vector3) Thin((float Thick, Vector3 Ink) cloud, float shaded) => (cloud.Thick, Vector3.Lerp(new(.5f, .5f, 1), cloud.Ink, shaded));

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

    /// Puts small balls on large ones, of three sizes, and so many still smaller ones on each of those.
    static Lobe[] Curled(float[] bearings, int smaller, params ReadOnlySpan<Lobe> large)
    {
        const float Out = .7f, Small = .42f, Larger = .1f, Askew = 40, Smaller = .4f, Beside = 34;
        var all = new List<Lobe>();
        foreach (var lobe in large)
        {
            all.Add(lobe);
            for (int i = 0; i < bearings.Length; i++)
            {
                var (y, x) = MathF.SinCos(float.DegreesToRadians(bearings[i] + lobe.X * Askew));
                var curl = new Lobe(lobe.X + x * lobe.Radius * Out, lobe.Y + y * lobe.Radius * Out, lobe.Radius * (Small + i * 5 % 3 * Larger), IsCurl: true);
                all.Add(curl);
                for (int k = 1 - smaller; k < smaller; k += 2)
                {
                    var (up, aside) = MathF.SinCos(float.DegreesToRadians(bearings[i] + lobe.X * Askew + k * Beside));
                    all.Add(new(curl.X + aside * curl.Radius * Out, curl.Y + up * curl.Radius * Out, curl.Radius * (Smaller + (i + k + 3) % 3 * .09f), IsCurl: true));
                }
            }
        }
        return [.. all];
    }

    /// Where a place is turned to, and how little of the next form's shade lies on it.
    static (Vector2 Facing, float Open) Skin(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, Uneven);
        var (place, facing, open) = (new Vector2(x, y), new Vector2(x, y) * Round, 1f);
        var (within, middle) = (0f, default(Vector2));
        foreach (var lobe in body)
        {
            var from = lobe.From(place);
            float inside = 1 - from.Length(), own = Smoothing.Step(0, 1, inside * lobe.Radius * Firm + .5f);
            if (lobe.IsCurl)        // turned as its lobe is, or there would be a dark dimple between two
            {
                own *= 1 - Smoothing.Step(-.08f, .3f, within);
                from = Vector2.Lerp(from, Vector2.Normalize(place - middle), Leaning);
            }
            else
            {
                (within, middle) = (inside, lobe.Middle);
                open *= 1 - Shade * MathF.Pow(Math.Clamp(1 + inside / Shaded, 0, 1), 2);
            }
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

    /// How far within all forms together a place lies: their rim is a row of round curls.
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
