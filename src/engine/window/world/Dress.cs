using System;
using System.Numerics;

namespace Engine;

/// What clothes, hair, metal and leather of figures look like, in place of Grain.Worn, Cloth, Scratches and Leather: see lit.vert.
public static class Dress
{
    static readonly Lazy<SurfaceCanvas> folds = new(PaintFolds), hair = new(PaintHair);

    /// Cloth as it is seen from close by: with its threads.
    internal static SurfaceCanvas Woven()
    {
        var canvas = new SurfaceCanvas(Folds);
        canvas.Shade((u, v) =>
        {
            // A coarse twill, more worn here than there, and as pale as old cloth in places.
            float rubbed = Noise.Layers(u, v, 5, 9, 3, 221), thread = MathF.Sin(MathF.Tau * 64 * (u + v)), yarn = Noise.Cells(u * 128, v * 24, 128, 24, 223) - .5f;
            return thread * (.05f + .09f * rubbed) + yarn * .09f + (rubbed - .5f) * .3f;
        });
        return canvas;
    }

    /// Gloves and boots, two thirds of a metre wide: a hide's small fields with dark lines between them, creased and rubbed pale.
    internal static SurfaceCanvas Tanned()
    {
        var canvas = new SurfaceCanvas(19);
        canvas.Shade((u, v) =>
        {
            float rubbed = Noise.Layers(u, v, 7, 7, 3, 241), bent = Noise.Layers(u, v, 12, 12, 2, 243) * 1.6f;
            // Two sets of lines that cross where they like.
            float crease = MathF.Min(Line(Noise.Layers(u, v, 64, 64, 1, 245)), Line(Noise.Layers(u, v, 64, 64, 1, 247))), deep = Line(Noise.Fraction(bent));
            return (rubbed - .5f) * .5f - (1 - crease) * (.1f + .14f * rubbed) - (1 - deep) * .12f + .05f;
        });
        return canvas;

        static float Line(float at) => MathF.Min(MathF.Abs(at - .5f) * 9, 1);
    }

    /// Metal and plastic that is carried about, two thirds of a metre wide: rubbed, scratched by buckles and walls, with dirt from hands.
    internal static SurfaceCanvas Handled()
    {
        var canvas = new SurfaceCanvas(18);
        canvas.Shade((u, v) => (Noise.Layers(u, v, 7, 9, 4, 231) - .5f) * .75f + (Noise.Layers(u, v, 6, 128, 1, 233) - .5f) * .1f);
        for (int i = 0; i < 26; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.03f, .1f), canvas.Between(.34f, .44f), 0, 5 + i % 3);
        for (int i = 0; i < 64; i++)
        {
            // Several at once, as something has slid along.
            var at = canvas.Anywhere();
            float turn = i % 3 == 0 ? canvas.AnyWay() : canvas.Between(-24, 24);
            for (int line = i % 8 == 0 ? 9 : i % 3; line >= 0; line--)
            {
                var place = at + new Vector2(canvas.Between(-.05f, .05f), canvas.Between(-.03f, .03f));
                float length = canvas.Between(.05f, .2f), way = turn + canvas.Between(-6, 6);
                canvas.Stroke(place - new Vector2(0, .008f), way, length, .008f, .2f, cover: .6f);
                canvas.Stroke(place, way, length, .009f, canvas.Between(.75f, 1), cover: .9f);
            }
        }
        for (int i = 0; i < 46; i++)            // chips: bright metal, with the paint's dark edge above it
        {
            var at = canvas.Anywhere();
            float radius = canvas.Between(.008f, i % 6 == 0 ? .03f : .015f);
            canvas.Spot(at + new Vector2(.002f, .006f), radius * 1.2f, .2f, 0, 4 + i % 3);
            canvas.Spot(at, radius, .85f, 0, 4 + i % 3);
        }
        return canvas;
    }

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
        const float Line = 2f * Count / SurfaceCanvas.Size;
        var canvas = new SurfaceCanvas(16);
        canvas.Shade((u, v) =>
        {
            float bent = v * Count + .8f * Noise.Layers(u, v, 2, 3, 2, Seed), way = Noise.Layers(u, v, 2, 4, 1, Seed + 9) - .5f, tone = 0;
            foreach (int slant in (ReadOnlySpan<int>)[-1, 1])
            {
                float up = Noise.Fraction(bent + slant * (u - .2f)), here = Math.Clamp(.5f + slant * way * 6, 0, 1);
                float deep = Math.Clamp(Noise.Layers(u, v, 2, 5, 2, Seed + 3 + slant) * 2.4f - .5f, 0, 1) * here;
                float below = Math.Clamp(1.4f - 1.4f * up / (.06f + .34f * deep), 0, 1), above = MathF.Max(1 - (1 - up) / (.05f + .3f * deep), 0);
                // The line between them is two pixels wide, or it would be a stair.
                float intoDark = Math.Clamp(.5f + up / Line, 0, 1), intoLight = Math.Clamp(.5f + (1 - up) / Line, 0, 1);
                (below, above) = (below * intoDark + 1 - intoLight, above * intoLight + 1 - intoDark);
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
