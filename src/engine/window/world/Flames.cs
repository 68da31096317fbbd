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
        new(-.04f, 0, .95f, .5f, .16f, .4f), new(-.44f, 0, .56f, .36f, -.1f, 2), new(.42f, 0, .68f, .36f, -.12f, 1.2f), new(.66f, 0, .3f, .24f, .06f, .5f),
        new(-.3f, .74f, .17f, .08f, .06f, 1),
    ];
    static readonly Tongue[] slim =
    [
        new(.06f, 0, .96f, .42f, -.2f, .7f), new(-.34f, 0, .52f, .34f, .12f, 2.6f), new(.42f, 0, .38f, .3f, .1f, .4f), new(.34f, .62f, .2f, .08f, .08f, 2),
    ];
    static readonly Tongue[] loose = [new(.04f, .04f, .9f, .4f, -.3f, .6f), new(-.42f, .2f, .34f, .13f, .1f, 2)];

    // What is left of the effect's own colour from the rim inwards.
    static readonly Vector3 rim = new(1, .33f, .035f), outer = new(1, .47f, .05f), middle = new(1, .72f, .16f);

    /// How far a place lies within a heap of tongues that melt into each other: between two of them the edge is round, as it is between real ones.
    static float Within(Tongue[] tongues, float across, float height)
    {
        const float Melted = 22, Tapers = .72f, Sways = 4.2f;
        float sum = 0;
        foreach (var tongue in tongues)
        {
            float along = (height - tongue.Foot) / tongue.Height, share = Math.Clamp(along, 0, 1);
            float swelling = tongue.Foot > 0 ? MathF.Sqrt(share) * 1.6f : .74f + 1.3f * share * (1 - share);     // one has been torn off
            float width = tongue.Width * swelling * MathF.Pow(1 - share, Tapers) - MathF.Abs(along - share) * tongue.Height * 1.2f;
            float bent = tongue.At + tongue.Curl * (MathF.Sin(tongue.Bend + along * Sways) - MathF.Sin(tongue.Bend)) * along;
            sum += MathF.Exp(Melted * (width - MathF.Abs(across - bent)));
        }
        return sum <= 0 ? -1 : MathF.Log(sum) / Melted;
    }

    /// Its opacity is how thick it is: by that it wears away to its heart and leaves licks. Low in its heart it burns in the effect's own colour.
    public static (float Opacity, Vector3 Ink) Flame(float across, float height, CardShape shape)
    {
        const float Steep = 1.9f, FootHeight = .1f, FootBowed = .12f, Wavers = .34f, Frays = .12f;
        var tongues = shape switch { CardShape.Flame => broad, CardShape.Tongue => slim, _ => loose };
        int seed = 71 + 10 * (int)shape;
        // The air pulls it aside, the more the higher, and draws it out into streaks.
        float aside = Wavers * height * (Noise.Layers((across + 1) / 2, height, 3, 4, 3, seed) - .5f);
        float streaks = Noise.Layers((across + aside + 1) / 2, height, 9, 3, 3, seed + 4) - .5f;
        float inside = Within(tongues, across + aside, height) + Frays * streaks * height * (1 - height) * 2;
        if (inside <= 0) return default;
        // On the ground it stands on a round foot, which melts into its glow.
        float foot = shape == CardShape.Lick ? 1 : Smoothing.Step(0, FootHeight, height - FootBowed * across * across);
        float heat = inside * 2.3f + .42f * (1 - height) + .6f * streaks - .1f;
        var ink = Vector3.Lerp(Vector3.Lerp(rim, outer, Smoothing.Step(.06f, .28f, heat)), middle, Smoothing.Step(.34f, .6f, heat));
        return (MathF.Min(1, inside * Steep + .08f) * foot * Math.Clamp((1 - MathF.Abs(across)) * 12, 0, 1), Vector3.Lerp(ink, Vector3.One, Smoothing.Step(.66f, 1, heat)));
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
