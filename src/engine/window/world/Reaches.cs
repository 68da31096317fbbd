using System;

namespace Engine;

/// One piece of a ring on the ground, which is repeated all round: a thin line, a soft glow inside of it, and a sign for what threatens or
/// helps there. `u` runs along the ring, `v` from its outside inwards, both from 0 to 1.
static class Reaches
{
    /// Where the line runs.
    public const float Line = .12f;
    const float Sharp = 40;

    public static float Opacity(CardShape shape, float u, float v)
    {
        float line = Within(MathF.Abs(v - Line), .045f), inwards = (v - Line) / (1 - Line);
        float glow = inwards < 0 ? 0 : .42f * MathF.Pow(1 - inwards, 2.2f);
        return MathF.Max(glow, MathF.Max(line, Sign(shape, (u - .5f) * 2, v)));
    }

    // `x` is measured in widths of the ring, as `v` is.
    static float Sign(CardShape shape, float x, float v) => shape switch
    {
        CardShape.Crosses => Cross(MathF.Abs(x), MathF.Abs(v - .5f)),
        CardShape.Bolts => Within(MathF.Abs(x - Zigzag(v)), .075f) * Within(MathF.Abs(v - .52f), .3f),
        CardShape.Embers => Within(MathF.Abs(x + .1f * MathF.Sin(v * 7)), .21f * MathF.Sqrt(MathF.Max(0, (.8f - v) / .6f)) * MathF.Min(1, (v - .2f) * 5)),
        CardShape.Bubbles => MathF.Max(Bubble(x + .3f, v - .45f, .15f), Bubble(x - .38f, v - .62f, .1f)),
        CardShape.Warning => Within(MathF.Abs(v - .68f + MathF.Abs(x) * .8f), .08f) * Within(MathF.Abs(x), .42f),
        _ => Within(MathF.Abs(x), .05f) * Within(MathF.Abs(v - .28f), .14f),
    };

    static float Cross(float x, float y) => Within(MathF.Min(x, y), .07f) * Within(MathF.Max(x, y), .22f);
    static float Bubble(float x, float y, float size) => Within(MathF.Abs(MathF.Sqrt(x * x + y * y) - size), .035f);

    static float Zigzag(float v) => v < .42f ? (v - .2f) * .9f - .16f : v < .58f ? .04f - (v - .42f) * 1.1f + .1f : (v - .58f) * .9f - .1f;
    static float Within(float distance, float edge) => Math.Clamp((edge - distance) * Sharp + .5f, 0, 1);
}
