using System;
using System.Numerics;

namespace Engine;

/// What clothes and hair of figures look like, in place of Grain.Worn and Grain.Cloth: see lit.frag.
public static class Dress
{
    static readonly Lazy<SurfaceCanvas> folds = new(PaintFolds), hair = new(PaintHair);

    internal static SurfaceCanvas Folds => folds.Value;
    internal static SurfaceCanvas Hair => hair.Value;

    /// How much lighter or darker than its paint a vertex's grain makes a place, for pictures that the processor paints.
    public static float Tone(Grain grain, float strength, Vector2 uv) => grain switch
    {
        Grain.Worn => MathF.Max(1 + (Folds.At(uv.X * 2, uv.Y) - .5f) * strength * 1.8f, .3f),
        Grain.Cloth => 1 + (Hair.At(uv.X * 4, uv.Y) - .5f) * strength * 1.5f,
        _ => 1,
    };

    /// Half a metre round a limb and one metre along it. Cloth that is pushed together hangs over itself: each fold runs aslant, one way here
    /// and the other way there, is light on top and dark below, and ends in one clear line.
    static SurfaceCanvas PaintFolds()
    {
        const int Count = 5, Seed = 211;
        var canvas = new SurfaceCanvas(16);
        canvas.Shade((u, v) =>
        {
            float bent = v * Count + .8f * Noise.Layers(u, v, 2, 3, 2, Seed), way = Noise.Layers(u, v, 2, 4, 1, Seed + 9) - .5f, tone = 0;
            foreach (int slant in (ReadOnlySpan<int>)[-1, 1])
            {
                float up = Noise.Fraction(bent + slant * (u - .2f)), here = Math.Clamp(.5f + slant * way * 6, 0, 1);
                float deep = Math.Clamp(Noise.Layers(u, v, 2, 5, 2, Seed + 3 + slant) * 2.4f - .5f, 0, 1) * here;
                float below = Math.Clamp(1.4f - 1.4f * up / (.06f + .34f * deep), 0, 1), above = MathF.Max(1 - (1 - up) / (.05f + .3f * deep), 0);
                tone += (above * .3f - below * .5f) * MathF.Min(deep * 2.5f, 1);
            }
            return tone;
        });
        return canvas;
    }

    /// A quarter of a metre across and one metre along it: thin hairs, and clumps of them with clear edges that part and join.
    static SurfaceCanvas PaintHair()
    {
        var canvas = new SurfaceCanvas(17);
        canvas.Shade((u, v) =>
        {
            float across = u + .05f * (Noise.Layers(u, v, 3, 4, 2, 171) - .5f), clump = Noise.Layers(across, v, 18, 3, 1, 173);
            return .7f * (Smoothing.Step(.34f, .62f, clump) - .55f) + .34f * (Noise.Layers(across, v, 70, 4, 2, 175) - .5f);
        });
        return canvas;
    }
}
