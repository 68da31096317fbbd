using System;
using System.Numerics;

namespace Engine;

/// Flames, which sway and end in thin tips, and the ground that they burn.
static class Flames
{
    /// A flame's tongue: where it stands, its foot's height, its own height, its width, how far its tip curls aside, and from where on its bend begins.
    readonly record struct Tongue(float At, float Foot, float Height, float Width, float Curl, float Bend);

    static readonly Tongue[] broad =
    [
        new(-.02f, 0, .97f, .42f, .24f, .3f), new(-.5f, 0, .62f, .3f, -.2f, 2), new(.44f, 0, .78f, .34f, -.2f, 1.2f), new(-.26f, 0, .8f, .2f, .2f, 3.2f),
        new(.68f, 0, .42f, .2f, .12f, .5f), new(-.36f, .78f, .16f, .08f, .06f, 1),
    ];
    static readonly Tongue[] slim =
    [
        new(.05f, 0, .97f, .38f, -.34f, .7f), new(-.36f, 0, .7f, .28f, .2f, 2.6f), new(.4f, 0, .56f, .28f, .18f, .4f), new(-.62f, 0, .34f, .2f, .1f, 1.5f),
        new(.3f, .72f, .2f, .08f, .08f, 2),
    ];
    static readonly Tongue[] loose = [new(.04f, .04f, .92f, .34f, -.4f, .6f), new(-.4f, .16f, .4f, .13f, .12f, 2), new(.42f, .5f, .3f, .09f, -.1f, 1)];

    // What is left of the effect's own colour in its outer two tones, and how slim and low those within are.
    static readonly Vector3 outer = new(1, .34f, .05f), middle = new(1, .6f, .1f);
    static readonly (float Slim, float Low) inner = (.7f, .78f), heart = (.62f, .6f);

    /// How far a place lies within a heap of tongues that melt into each other: between two of them the edge is round, as it is between real ones.
    static float Within(Tongue[] tongues, float across, float height, float slimmer = 1, float lower = 1)
    {
        const float Melted = 30, Tapers = .8f, Sways = 4.6f;
        float sum = 0;
        foreach (var tongue in tongues)
        {
            float along = (height - tongue.Foot) / tongue.Height, up = along / lower, share = Math.Clamp(up, 0, 1);
            float swelling = tongue.Foot > 0 ? MathF.Sqrt(share) * 1.6f : .7f + 1.2f * share * (1 - share);     // one has been torn off
            float width = tongue.Width * slimmer * swelling * MathF.Pow(1 - share, Tapers) - MathF.Abs(up - share) * tongue.Height * 1.2f;
            float bent = tongue.At + tongue.Curl * (MathF.Sin(tongue.Bend + along * Sways) - MathF.Sin(tongue.Bend)) * along;
            sum += MathF.Exp(Melted * (width - MathF.Abs(across - bent)));
        }
        return sum <= 0 ? -1 : MathF.Log(sum) / Melted;
    }

    /// Its opacity is how thick it is: by that it wears away to its heart and leaves licks. The heart burns in the effect's own colour.
    public static (float Opacity, Vector3 Ink) Flame(float across, float height, CardShape shape)
    {
        const float Steep = 1.6f, Sharp = 10, FootHeight = .1f, FootBowed = .12f;
        var tongues = shape switch { CardShape.Flame => broad, CardShape.Tongue => slim, _ => loose };
        float inside = Within(tongues, across, height);
        if (inside <= 0) return default;
        // On the ground it stands on a round foot, which melts into its glow.
        float foot = shape == CardShape.Lick ? 1 : Smoothing.Step(0, FootHeight, height - FootBowed * across * across);
        var ink = Vector3.Lerp(Vector3.Lerp(outer, middle, Tone(inner)), Vector3.One, Tone(heart));
        return (MathF.Min(1, inside * Steep) * foot * Math.Clamp((1 - MathF.Abs(across)) * 12, 0, 1), ink);

        float Tone((float Slim, float Low) part) => Math.Clamp(Within(tongues, across, height, part.Slim, part.Low) * Sharp + .5f, 0, 1);
    }

    /// What a blast burns into the ground: soot with a torn edge, which it has blown outwards in streaks of all lengths; the ground shows through.
    public static (float Opacity, Vector3 Ink) Scorch(float u, float v)
    {
        const int Rays = 17, Fine = 61;
        float away = MathF.Sqrt(u * u + v * v), bearing = MathF.Atan2(v, u) / MathF.Tau + .5f;
        float blown = Noise.Cells(bearing * Rays, 0, Rays, 1, 83) * (.4f + .6f * Noise.Cells(bearing * Fine, 0, Fine, 1, 89));
        float grain = Noise.Layers((u + 1) / 2, (v + 1) / 2, 10, 10, 4, 97) - .5f, inside = .42f + .52f * blown - away + .3f * grain;
        float burnt = Smoothing.Step(0, .035f, inside) * (.5f + .7f * Math.Clamp(inside, 0, .4f)) * (1 + .5f * grain);
        float swept = Smoothing.Step(.26f, .04f, away + .4f * grain);
        return (burnt * (1 - .35f * swept) * Math.Clamp((.98f - away) * 9, 0, 1), Vector3.Lerp(new(.42f, .38f, .36f), Vector3.One, swept));
    }
}
