using System;
using System.Numerics;

namespace Engine;

/// Splinters, painted as torn plates: a corner is folded over, the torn edge above catches the light, and below one sees how thick and dark they are.
static class Facets
{
    const float Sharp = 16, Edge = .075f, Thick = .2f;
    const float Light = 1.06f, Shade = .66f, Torn = 1.3f, Under = .42f;

    // Its corners, all round against the clock; the fold runs between two of them.
    static readonly Vector2[] corners = [new(-.93f, -.3f), new(-.2f, -.62f), new(.7f, -.42f), new(.92f, .14f), new(.24f, .66f), new(-.52f, .4f)];
    const int FoldFrom = 1, FoldTo = 4;

    /// What flies about after a blast.
    public static (float Opacity, Vector3 Ink) Chip(float u, float v)
    {
        var at = new Vector2(u, v);
        float inside = 1, above = 1, below = 1;
        for (int i = 0; i < corners.Length; i++)
        {
            float here = Left(corners[i], corners[(i + 1) % corners.Length], at);
            inside = MathF.Min(inside, here);
            if (i is 3 or 4) above = MathF.Min(above, here);
            if (i is 0 or 1) below = MathF.Min(below, here);
        }
        float fold = Left(corners[FoldFrom], corners[FoldTo], at);
        float tone = float.Lerp(Shade, Light, Math.Clamp(fold * Sharp + .5f, 0, 1));
        tone = float.Lerp(Under, tone, Math.Clamp((below - Thick) * Sharp + .5f, 0, 1));
        return (Math.Clamp(inside * Sharp, 0, 1), new(float.Lerp(Torn, tone, Math.Clamp((above - Edge) * Sharp + .5f, 0, 1))));
    }

    /// How far a place lies to the left of a way.
    static float Left(Vector2 from, Vector2 to, Vector2 at)
    {
        var way = Vector2.Normalize(to - from);
        return way.X * (at.Y - from.Y) - way.Y * (at.X - from.X);
    }
}
