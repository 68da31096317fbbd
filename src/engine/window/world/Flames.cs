using System;
using System.Numerics;

namespace Engine;

/// Flames, round and bright at heart, and the ground that they burn.
static class Flames
{
    /// A flame's tongue: where it stands, its foot's height, its own height, its width, how far its tip curls aside, and from where on its bend begins.
    readonly record struct Tongue(float At, float Foot, float Height, float Width, float Curl, float Bend);

    static readonly Tongue[] broad =
    [
        new(-.04f, 0, .95f, .44f, .16f, .4f), new(-.48f, 0, .6f, .34f, .1f, 2.2f), new(.42f, 0, .72f, .38f, -.12f, 1.2f), new(-.4f, .7f, .18f, .08f, .06f, 1),
    ];
    static readonly Tongue[] slim =
        [new(.04f, 0, .96f, .42f, -.26f, .9f), new(-.38f, 0, .56f, .32f, .14f, 2.6f), new(.46f, 0, .44f, .28f, .12f, .4f), new(.44f, .6f, .2f, .07f, .06f, 2)];
    static readonly Tongue[] loose = [new(.04f, .04f, .9f, .36f, -.4f, .6f), new(-.46f, .1f, .34f, .12f, .1f, 2), new(.46f, .5f, .26f, .08f, -.08f, 1)];

    // What is left of the effect's own colour in its outer two tones, and how slim and low those within are.
    static readonly Vector3 outer = new(1, .42f, .08f), middle = new(1, .66f, .14f);
    static readonly (float Slim, float Low) inner = (.8f, .74f), heart = (.76f, .48f);

    /// How far a place lies within a heap of tongues that melt into each other: between two of them the edge is round, as it is between real ones.
    static float Within(Tongue[] tongues, float across, float height, float slimmer = 1, float lower = 1)
    {
        const float Melted = 30;
        float sum = 0;
        foreach (var tongue in tongues)
        {
            float along = (height - tongue.Foot) / tongue.Height, up = along / lower, share = Math.Clamp(up, 0, 1);
            float swelling = tongue.Foot > 0 ? MathF.Sqrt(share) * 1.6f : .7f + 1.2f * share * (1 - share);     // one has been torn off
            float width = tongue.Width * slimmer * swelling * MathF.Sqrt(1 - MathF.Pow(share, 1.5f)) - MathF.Abs(up - share) * tongue.Height * 1.2f;
            float bent = tongue.At + tongue.Curl * (MathF.Sin(tongue.Bend + along * 3.6f) - MathF.Sin(tongue.Bend)) * along;
            sum += MathF.Exp(Melted * (width - MathF.Abs(across - bent)));
        }
        return sum <= 0 ? -1 : MathF.Log(sum) / Melted;
    }

    /// Its opacity is how thick it is: by that it wears away to its heart and leaves licks. The heart burns in the effect's own colour.
    public static (float Opacity, Vector3 Ink) Flame(float across, float height, CardShape shape)
    {
        const float Steep = 1.6f, Sharp = 6, FootHeight = .1f, FootBowed = .12f;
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
        float burnt = Smoothing.Step(0, .09f, inside) * (.5f + .7f * Math.Clamp(inside, 0, .4f)) * (1 + .5f * grain);
        float swept = Smoothing.Step(.26f, .04f, away + .4f * grain);
        return (burnt * (1 - .35f * swept) * Math.Clamp((.98f - away) * 9, 0, 1), Vector3.Lerp(new(.42f, .38f, .36f), Vector3.One, swept));
    }
}
