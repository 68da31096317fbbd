using System;
using System.Numerics;

namespace Engine;

/// What shots leave in walls: a hole in a chipped rim of two tones, all with clear edges, or it would look like a stain.
/// The ink is 1 for the bare stuff of the rim, and dark for the hole.
static class Holes
{
    const float Dark = .1f, Shaded = .7f;

    /// Punched through sheet steel: a round hole with a bright lip, around which the paint has flaked off.
    public static (float Opacity, Vector3 Ink) Dent(float u, float v)
    {
        float r = MathF.Sqrt(u * u + v * v), flaked = Chipped(u, v, 11, .6f, .1f, 41);
        float lip = Clear(.46f - r), hole = Clear(.33f - r), lit = u * .5f - v > 0 ? 1 : Shaded;
        return (MathF.Max(Clear(flaked) * .8f, lip), Vector3.One * float.Lerp(float.Lerp(.55f, lit, lip), Dark, hole));
    }

    /// Torn along the grain: pale slivers to both sides of a long hole.
    public static (float Opacity, Vector3 Ink) Splinters(float u, float v)
    {
        float torn = Chipped(u, v * 2.2f, 13, .68f, .24f, 43), hole = Chipped(u * 1.1f, v * 2.2f, 9, .3f, .08f, 44);
        return (Clear(torn), Vector3.One * float.Lerp(v < 0 ? 1 : Shaded, Dark, Clear(hole)));
    }

    /// Plaster has chipped off around the hole, and is cracked.
    public static (float Opacity, Vector3 Ink) Pock(float u, float v)
    {
        const float Cracked = .4f;
        float chipped = Chipped(u, v, 9, .5f, .13f, 46), hole = Chipped(u - .02f, v + .03f, 7, .3f, .07f, 47);
        float rim = float.Lerp(Cracked, u * .4f - v > 0 ? 1 : Shaded, Clear(chipped));
        return (MathF.Max(Clear(chipped), Clear(Crack(u, v, .045f))), Vector3.One * float.Lerp(rim, Dark, Clear(hole)));
    }

    /// Ice has turned to powder around a shallow pit, and cracks run from there, no two as long.
    public static (float Opacity, Vector3 Ink) Crushed(float u, float v)
    {
        float powder = Chipped(u, v, 11, .36f, .1f, 49), pit = Chipped(u - .02f, v + .03f, 7, .17f, .04f, 50);
        return (MathF.Max(Clear(powder), Clear(Crack(u, v, .05f))), Vector3.One * float.Lerp(u * .4f - v > 0 || powder < 0 ? 1 : .88f, .8f, Clear(pit)));
    }

    /// How far a place lies within one of the cracks that run from the middle.
    static float Crack(float u, float v, float broad)
    {
        const int cracks = 7;
        float r = MathF.Sqrt(u * u + v * v), turn = (MathF.Atan2(v, u) / MathF.Tau + .5f) * cracks, off = MathF.Abs(turn % 1 - .5f) * r * MathF.Tau / cracks;
        return broad * (1 - r / (.58f + .36f * Noise.Cells((int)turn % cracks, 0, cracks, 1, 48))) - off;
    }

    /// How far a place lies within a piece with straight edges, whose corners are some farther out than others.
    static float Chipped(float u, float v, int corners, float radius, float uneven, int seed)
    {
        float turn = (MathF.Atan2(v, u) / MathF.Tau + .5f) * corners, share = turn % 1, angle = MathF.Tau / corners;
        float from = Corner((int)turn), to = Corner((int)turn + 1);
        return from * to * MathF.Sin(angle) / (from * MathF.Sin(share * angle) + to * MathF.Sin((1 - share) * angle)) - MathF.Sqrt(u * u + v * v);

        float Corner(int i) => radius + uneven * (Noise.Cells(i % corners, 0, corners, 1, seed) * 2 - 1);
    }

    static float Clear(float inside) => Math.Clamp(inside * 30 + .5f, 0, 1);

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
