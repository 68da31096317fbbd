using System;
using System.Numerics;

namespace Engine;

/// Flames in three tones, and the ground that they burn.
static class Flames
{
    /// A flame's tongue: where it stands, its foot's height, its own height, its width, and which way it sways.
    readonly record struct Tongue(float At, float Foot, float Height, float Width, float Sway)
    {
        public bool IsTornOff => Foot > .2f;
    }

    static readonly Tongue[] broad =
    [
        new(0, 0, .8f, .3f, 0), new(-.36f, .02f, .5f, .24f, 1), new(.34f, 0, .62f, .25f, 2), new(-.16f, .03f, .66f, .2f, 3),
        new(.55f, .03f, .3f, .15f, 4), new(-.58f, .03f, .26f, .14f, 5), new(.1f, .8f, .17f, .055f, 6), new(-.3f, .62f, .13f, .045f, 7),
    ];
    static readonly Tongue[] slim =
    [
        new(-.12f, 0, .94f, .24f, 2), new(.2f, .02f, .58f, .26f, 4), new(-.4f, .03f, .4f, .2f, 1), new(.46f, .03f, .34f, .18f, 5),
        new(.3f, .68f, .18f, .05f, 3), new(-.42f, .52f, .12f, .04f, 0),
    ];

    // What is left of the effect's own colour at a flame's edge and between edge and core.
    static readonly Vector3 edge = new(.86f, .2f, .06f), middle = new(1, .55f, .16f);

    /// Its core burns in the effect's own colour, around it lies a redder tone, and edges and tips are dark red.
    public static (float Opacity, Vector3 Ink) Flame(float across, float height, bool isSlim)
    {
        float opacity = 0, heat = 0;
        float at = across + Bent(across, height, 4, 11) * .14f * height + Bent(across, height, 9, 12) * .07f * height;
        foreach (var tongue in isSlim ? slim : broad)
        {
            float up = (height - tongue.Foot) / tongue.Height;
            if (up is <= 0 or >= 1) continue;
            float width = tongue.Width * 2.05f * MathF.Sqrt(up) * MathF.Pow(1 - up, .85f);
            float lean = tongue.IsTornOff ? .02f : .1f, centre = tongue.At * (tongue.IsTornOff ? 1 : 1 - .25f * up);
            float inside = width - MathF.Abs(at - centre - MathF.Sin(up * 4.5f + tongue.Sway * 1.7f) * up * lean);
            if (inside <= 0) continue;
            opacity = MathF.Max(opacity, MathF.Min(1, inside * 22));
            float warmth = inside / (tongue.Width * 1.1f) * (1.15f - up * .75f) * (tongue.IsTornOff ? .6f : 1);
            heat += warmth * warmth;
        }
        heat = MathF.Sqrt(heat) + .12f * MathF.Max(0, 1 - height * 4);
        var ink = Vector3.Lerp(Vector3.Lerp(edge, middle, Step(.16f, .26f, heat)), Vector3.One, Step(.52f, .66f, heat));
        return (opacity * Math.Clamp((1 - MathF.Abs(across)) * 8, 0, 1) * Math.Clamp(height * 10, 0, 1), ink);
    }

    /// What a blast burns into the ground: a ragged star, thrown out from its middle.
    public static float Scorch(float u, float v)
    {
        const int Rays = 30;
        float r = MathF.Sqrt(u * u + v * v), turn = (MathF.Atan2(v, u) / MathF.Tau + .5f) * Rays;
        float reach = .42f + .5f * MathF.Pow(Noise.Cells(turn, 0, Rays, 1, 7), 1.6f) + Bent(u, v, 9, 21) * .3f;
        float crumbs = .72f + .5f * Bent(u, v, 20, 22);
        return Math.Clamp((reach - r) * 3.5f, 0, 1) * Math.Clamp((1 - r) * 8, 0, 1) * MathF.Min(1, crumbs + MathF.Max(0, .5f - r));
    }

    /// Noise around 0.
    static float Bent(float u, float v, float fineness, int seed) => Noise.Cells(u * fineness + 9, v * fineness + 9, 64, 64, seed) - .5f;

    static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
