using System;
using System.Numerics;

namespace Engine;

/// Flames with a bright heart of their own, and the ground that they burn.
static class Flames
{
    /// A flame's tongue: where it stands, its foot's height, its own height, its width, how far its tip curls aside, and from where on its bend begins.
    readonly record struct Tongue(float At, float Foot, float Height, float Width, float Curl, float Bend);

    static readonly Tongue[] broad =
    [
        new(-.06f, 0, .95f, .4f, .15f, .4f), new(-.46f, 0, .56f, .32f, .13f, 2.2f), new(.38f, 0, .72f, .34f, -.14f, 1.2f), new(.68f, 0, .34f, .2f, .1f, 0),
        new(-.34f, .66f, .22f, .07f, .06f, 1),
    ];
    static readonly Tongue[] slim =
    [
        new(.04f, 0, .98f, .42f, -.22f, .9f), new(-.34f, 0, .54f, .3f, .12f, 2.6f), new(.4f, 0, .4f, .25f, .1f, .4f), new(.42f, .5f, .24f, .08f, .06f, 2),
    ];
    static readonly Tongue[] loose = [new(.04f, .04f, .92f, .36f, -.42f, .6f), new(-.46f, .1f, .4f, .13f, .1f, 2), new(.46f, .5f, .3f, .09f, -.08f, 1)];

    // What is left of the effect's own colour from a flame's rim inwards.
    static readonly Vector3 rim = new(.92f, .2f, .06f), outer = new(1, .44f, .1f), inner = new(1, .76f, .3f);

    // A flame has no lower edge: it comes out of its glow as a round foot, redder and thin enough to be half seen through (see Cards.FlameEdge).
    const float FootHeight = .24f, FootBowed = .22f, FootThin = .3f;

    /// How far a place lies within a heap of tongues that melt into each other: between two of them the edge is round, as it is between real ones.
    static float Within(Tongue[] tongues, float across, float height, float slimmer, float lower)
    {
        const float Melted = 22;
        float sum = 0;
        foreach (var tongue in tongues)
        {
            float up = (height - tongue.Foot) / (tongue.Height * lower);
            bool isTornOff = tongue.Foot > 0;
            float share = Math.Clamp(up, 0, 1), swelling = isTornOff ? MathF.Sqrt(share) * 1.6f : .85f + .8f * share * (1 - share);
            float width = tongue.Width * slimmer * swelling * MathF.Pow(1 - share, .72f) - MathF.Abs(up - share) * tongue.Height;
            float bent = tongue.At + tongue.Curl * (MathF.Sin(tongue.Bend + up * 4.4f) - MathF.Sin(tongue.Bend)) * up;
            sum += MathF.Exp(Melted * (width - MathF.Abs(across - bent)));
        }
        return sum <= 0 ? -1 : MathF.Log(sum) / Melted;
    }

    /// Its opacity is how thick it is: by that it wears away to its heart and leaves licks. The heart burns in the effect's own colour and has tongues
    /// of its own; towards the rim a flame is redder.
    public static (float Opacity, Vector3 Ink) Flame(float across, float height, CardShape shape)
    {
        var tongues = shape switch { CardShape.Flame => broad, CardShape.Tongue => slim, _ => loose };
        int seed = 70 + (int)shape;
        float unrest = Noise.Layers((across + 1) / 2, height * .8f, 5, 5, 3, seed) - .5f, waved = across + unrest * .42f * MathF.Min(1, height * 2);
        float inside = Within(tongues, waved, height, 1, 1);
        if (inside <= 0) return default;
        float strands = Noise.Layers((waved + 1) / 2, height * .35f, 11, 3, 3, seed + 9) - .5f;
        float heart = Within(tongues, waved + unrest * .3f, height, .8f, .8f);
        float thick = MathF.Min(1, inside * 5) * (1 - .35f * height * height) * (.9f + strands * .9f);
        thick *= Math.Clamp((1 - MathF.Abs(across)) * 6, 0, 1);
        float foot = shape == CardShape.Lick ? 1 : Smoothing.Step(0, FootHeight, height + unrest * .2f * MathF.Min(1, height * 6) - FootBowed * across * across);
        thick = MathF.Min(thick, foot * (FootThin + (1 - FootThin) * foot * foot * foot));
        float heat = .4f + inside * 1.6f + MathF.Max(heart, -.1f) * 2.4f + strands * .7f - height * .3f - (1 - foot) * 1.5f;
        var ink = Vector3.Lerp(Vector3.Lerp(rim, outer, Smoothing.Step(.1f, .42f, heat)), inner, Smoothing.Step(.35f, .75f, heat));
        return (Math.Clamp(thick, 0, 1), Vector3.Lerp(ink, Vector3.One, Smoothing.Step(.7f, 1.1f, heat)));
    }

    /// What a blast burns into the ground: soot, black at heart, that it has blown outwards in streaks of all lengths.
    public static (float Opacity, Vector3 Ink) Scorch(float u, float v)
    {
        const int Rays = 9, Fine = 31;
        float away = MathF.Sqrt(u * u + v * v), bearing = MathF.Atan2(v, u) / MathF.Tau + .5f;
        float far = .42f + .5f * Noise.Cells(bearing * Rays, 0, Rays, 1, 83) * (.55f + .45f * Noise.Cells(bearing * Fine, 0, Fine, 1, 89));
        float grain = Noise.Layers((u + 1) / 2, (v + 1) / 2, 12, 12, 3, 97);
        float soot = Smoothing.Step(far, far * .25f, away + .16f * (grain - .5f)), heart = Smoothing.Step(.5f, .1f, away + .2f * (grain - .5f));
        return (MathF.Min(1, soot * (.5f + .4f * heart + .1f * grain)), Vector3.Lerp(new(.74f, .68f, .72f), new(.3f, .3f, .42f), MathF.Max(heart, soot * .6f)));
    }
}
