using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Smoke, dust and fire, drawn in three tones: a few round balls that lie before each other, each with a light crown and a dark underside. A cloud's
/// opacity is how deep within it a place lies: by that it wears away, first in its creases, and ends as single balls.
/// </summary>
static class Clouds
{
    /// A ball of smoke, or a flattened one.
    readonly record struct Lobe(float X, float Y, float Radius, float Height = 1)
    {
        public Vector2 From(Vector2 place) => (place - new Vector2(X, Y)) / new Vector2(Radius, Radius * Height);
    }

    // Each lies before those above it here. Few and large: small ones would be wool.
    static readonly Lobe[] smoke =
        [new(-.76f, .12f, .18f), new(.24f, .74f, .2f), new(-.48f, .3f, .38f), new(.46f, .34f, .36f), new(-.04f, .5f, .42f), new(-.56f, -.16f, .34f),
            new(.56f, -.12f, .38f), new(.02f, .02f, .58f), new(-.3f, -.42f, .42f), new(.3f, -.46f, .36f)];
    static readonly Lobe[] dust =
        [new(-.32f, .26f, .4f), new(.3f, .3f, .44f), new(-.41f, -.25f, .36f), new(.4f, -.24f, .38f), new(0, -.05f, .52f)];
    static readonly Lobe[] fire =
        [new(-.44f, .32f, .36f), new(.38f, .42f, .34f), new(-.04f, .52f, .34f), new(-.54f, -.14f, .32f), new(.53f, 0, .34f), new(.02f, .06f, .52f),
            new(-.27f, -.4f, .4f), new(.32f, -.38f, .4f)];

    const float Deep = .6f;                     // in from its rim, of half the picture, lies its heart
    const float Melted = 60;                    // how far the forms' outlines keep apart
    const float Round = .97f, Firm = 22;        // how far they turn away at their rims, and how clearly each ends before the next
    const float Shaded = .22f, Shade = .5f;     // how broad and dark the shade is that one casts on those behind it
    const float Parted = .3f;                   // how much sooner they part there
    const float Uneven = .04f;
    const float VeilCover = .46f;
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

    /// Thin smoke and steam: the same balls, half seen through and in two tones.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var (facing, open) = Skin(dust, u, v);
        float thick = Math.Clamp((Inside(dust, u, v) + .02f) / Deep, 0, 1);
        float light = Vector3.Dot(new(facing, MathF.Sqrt(MathF.Max(0, 1 - facing.LengthSquared()))), toLight) - (1 - open) * .4f;
        return (Smoothing.Step(0, .3f, thick) * VeilCover * Framed(u, v), Vector3.Lerp(between, Vector3.One, Smoothing.Step(.25f, .5f, light)));
    }

    /// The ink tells where a place faces, and how open it is; card.frag makes its tones of that and of where the sun stands.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v)
    {
        var (facing, open) = Skin(body, u, v);
        float thick = Math.Clamp(Inside(body, u, v) / Deep, 0, 1) * (1 - Parted * (1 - open));
        return (thick * Framed(u, v), new(.5f + .5f * facing.X, .5f + .5f * facing.Y, open));
    }

    /// Where a place is turned to, and how little of the next form's shade lies on it.
    static (Vector2 Facing, float Open) Skin(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, Uneven);
        var (place, facing, open) = (new Vector2(x, y), new Vector2(x, y) * Round, 1f);
        foreach (var lobe in body)
        {
            var from = lobe.From(place);
            float inside = 1 - from.Length(), own = Smoothing.Step(0, 1, inside * lobe.Radius * Firm + .5f);
            open *= 1 - Shade * MathF.Pow(Math.Clamp(1 + inside / Shaded, 0, 1), 2);
            facing = Vector2.Lerp(facing, from * Round, own);
            open = float.Lerp(open, 1, own);
        }
        return (facing, open);
    }

    /// How far within all forms together a place lies: their rim is a row of round crowns.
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
