using System;
using System.Numerics;

namespace Engine;

/// What shots leave in walls. The ink is 1 for the bare stuff of the rim, and dark for the hole.
static class Holes
{
    /// Punched through sheet steel: its lip is bent inwards and shines, the paint around it has flaked off.
    public static (float Opacity, Vector3 Ink) Dent(float u, float v)
    {
        float r = MathF.Sqrt(u * u + v * v) * (1 + .14f * Bent(u, v, 2.4f, 41)), flaked = .66f + .34f * Bent(u, v, 5, 42);
        float hole = Smoothing.Step(.4f, .32f, r), lip = Smoothing.Step(.52f, .46f, r), lit = .74f + .3f * Math.Clamp((u * .5f - v) / MathF.Max(r, .1f), -1, 1);
        float opacity = MathF.Max(lip, .62f * Smoothing.Step(flaked + .05f, flaked - .03f, r));
        return (opacity, Vector3.One * float.Lerp(float.Lerp(.62f, lit, lip), .1f, hole));
    }

    /// Torn along the grain: pale slivers stand to both sides of the hole.
    public static (float Opacity, Vector3 Ink) Splinters(float u, float v)
    {
        const float Slivers = 9;
        float row = (v * .5f + .5f) * Slivers * 2, length = .3f + .62f * Noise.Cells(row, u > 0 ? 3 : 9, 64, 64, 43);
        float torn = length * MathF.Sqrt(MathF.Max(0, 1 - v * v / .16f)), x = MathF.Abs(u);
        float r = MathF.Sqrt(u * u * .7f + v * v * 1.5f) * (1 + .3f * Bent(u, v, 4, 44)), hole = Smoothing.Step(.25f, .18f, r);
        float shade = .72f + .34f * Noise.Cells(row * 1.7f, u * 1.5f + 5, 64, 64, 45);
        return (MathF.Max(Smoothing.Step(torn + .03f, torn - .05f, x), hole), Vector3.One * float.Lerp(MathF.Min(1, shade), .12f, hole));
    }

    /// Plaster has crumbled around a ragged dark hole; its dust lies on the wall.
    public static (float Opacity, Vector3 Ink) Pock(float u, float v)
    {
        float r = MathF.Sqrt(u * u + v * v), ragged = 1 + .7f * Bent(u, v, 2.2f, 46) + .5f * Bent(u, v, 5.5f, 47);
        float hole = Smoothing.Step(.42f, .33f, r * ragged), broken = Smoothing.Step(.62f, .54f, r * (1 + .9f * Bent(u, v, 3.4f, 48)));
        float dust = .34f * Smoothing.Step(.98f, .3f, r * (1 + .5f * Bent(u, v, 2.6f, 49)));
        float slope = .62f + .24f * Math.Clamp((u * .4f - v) / MathF.Max(r, .1f), -1, 1);
        return (MathF.Max(MathF.Max(broken * .9f, hole), dust), Vector3.One * float.Lerp(float.Lerp(.8f, slope, broken), .09f, hole));
    }

    /// Three claws have torn through it from the upper right: deep where they struck, ending in a scratch, with a bright lip on one side.
    public static (float Opacity, Vector3 Ink) Gouge(float u, float v)
    {
        float opacity = 0, ink = 0;
        for (int claw = -1; claw <= 1; claw++)
        {
            float along = (v + .92f - MathF.Abs(claw) * .14f) / (1.84f - MathF.Abs(claw) * .34f);      // from its end to where it struck
            if (along is <= 0 or >= 1) continue;
            float middle = claw * .44f + .34f * (along - .5f) + .05f * Bent(claw, v, 5, 52);
            float width = .14f * MathF.Pow(along, .8f) * MathF.Min(1, (1 - along) * 7) * (1 + .9f * Bent(claw + 3, v, 9, 53));
            float off = (u - middle) / MathF.Max(width, .004f), torn = Smoothing.Step(1.1f, .85f, MathF.Abs(off));
            if (torn <= opacity) continue;
            (opacity, ink) = (torn, float.Lerp(.06f, off > 0 ? 1 : .5f, Smoothing.Step(.4f, .66f, MathF.Abs(off))));
        }
        return (opacity, Vector3.One * ink);
    }

    /// Noise around 0.
    static float Bent(float u, float v, float fineness, int seed) => Noise.Cells(u * fineness + 9, v * fineness + 9, 64, 64, seed) - .5f;
}
