using System;
using System.Numerics;

namespace Engine;

/// Flames that glow from within, each tongue with a lighter and a darker side, and the ground that they burn.
static class Flames
{
    /// A flame's tongue: where it stands, its foot's height, its own height, its width, and which way it sways.
    readonly record struct Tongue(float At, float Foot, float Height, float Width, float Sway)
    {
        public bool IsTornOff => Foot > .2f;
    }

    static readonly Tongue[] broad =
    [
        new(-.02f, 0, .92f, .46f, 0), new(-.46f, 0, .56f, .36f, 1), new(.42f, 0, .7f, .38f, 2), new(-.26f, 0, .74f, .3f, 3), new(.66f, 0, .34f, .24f, 4),
        new(-.68f, 0, .28f, .22f, 5),
    ];
    static readonly Tongue[] slim =
    [
        new(-.06f, 0, .97f, .42f, 2), new(.3f, 0, .6f, .34f, 4), new(-.4f, 0, .44f, .3f, 1), new(.3f, .74f, .16f, .07f, 3),
    ];

    // What is left of the effect's own colour at a flame's edge and between edge and core.
    static readonly Vector3 edge = new(1, .4f, .12f), middle = new(1, .62f, .2f);

    /// Its core burns in the effect's own colour; towards edges and tips it is redder, and thin.
    public static (float Opacity, Vector3 Ink) Flame(float across, float height, bool isSlim)
    {
        float opacity = 0, heat = 0;
        foreach (var tongue in isSlim ? slim : broad)
        {
            float up = (height - tongue.Foot) / tongue.Height;
            if (up is <= 0 or >= 1) continue;
            float width = tongue.Width * 1.5f * MathF.Pow(up + (tongue.IsTornOff ? 0 : .12f), .35f) * MathF.Pow(1 - up, .9f);
            float lean = tongue.IsTornOff ? .02f : .13f, sway = MathF.Sin(up * 4.2f + tongue.Sway * 1.7f) * up * lean;
            float off = (across - tongue.At * (tongue.IsTornOff ? 1 : 1 - .3f * up) - sway) / width, inside = 1 - MathF.Abs(off);
            if (inside <= 0) continue;
            opacity = MathF.Max(opacity, MathF.Min(1, inside * 3.6f) * (1 - .3f * up * up));
            heat = MathF.Max(heat, inside * (1.05f - .35f * up) + .5f - up * .62f);
        }
        var ink = Vector3.Lerp(Vector3.Lerp(edge, middle, Step(.2f, .6f, heat)), Vector3.One, Step(.6f, 1.05f, heat));
        return (opacity * Math.Clamp((1 - MathF.Abs(across)) * 6, 0, 1) * Step(0, .16f, height), ink);
    }

    /// What a blast burns into the ground: black in the middle, uneven and with short streaks at its edge, where it has thrown up a rim.
    public static (float Opacity, Vector3 Ink) Scorch(float u, float v)
    {
        const int Rays = 44;
        float r = MathF.Sqrt(u * u + v * v), turn = (MathF.Atan2(v, u) / MathF.Tau + .5f) * Rays;
        float edge = .62f + .12f * Bent(u, v, 4, 21) + .07f * Bent(u, v, 13, 22);
        float streak = edge + .34f * MathF.Pow(Noise.Cells(turn, 0, Rays, 1, 7), 2.4f);
        float burnt = Step(edge + .02f, edge - .1f, r), rim = Step(.13f, .03f, MathF.Abs(r - edge - .04f)) * (.7f + Bent(u, v, 9, 23));
        float opacity = MathF.Max(burnt * (.62f + .3f * Step(.6f, 0, r) + .3f * Bent(u, v, 7, 24)), MathF.Max(rim * .5f, .5f * Step(streak, streak - .22f, r)));
        return (Math.Clamp(opacity, 0, 1) * Math.Clamp((1 - r) * 8, 0, 1),
            Vector3.Lerp(new(.24f, .2f, .19f), Vector3.One, Step(edge - .1f, edge + .04f, r) * Math.Clamp(rim * 1.6f, 0, 1)));
    }

    /// Noise around 0.
    static float Bent(float u, float v, float fineness, int seed) => Noise.Cells(u * fineness + 9, v * fineness + 9, 64, 64, seed) - .5f;

    static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
