using System;

namespace Engine;

/// One piece of a ring on the ground, which is repeated all round: a thin line, a broad soft glow inside of it, and in that a sign of light for what
/// threatens or helps there. `u` runs along the ring, `v` from its outside inwards, both from 0 to 1.
static class Reaches
{
    /// Where the line runs.
    public const float Line = .1f;
    const float Sharp = 30;
    const float SignShare = .5f, Apart = 2.6f, Small = 1.25f;      // signs are that many times their own breadth apart

    public static float Opacity(CardShape shape, float u, float v)
    {
        float off = MathF.Abs(v - Line), line = MathF.Max(Within(off, .045f), .6f * MathF.Max(0, 1 - off / Line)), inwards = (v - Line) / (1 - Line);
        float glow = inwards < 0 ? 0 : .55f * MathF.Pow(1 - inwards, 2);
        return MathF.Max(line, glow + (1 - glow) * SignShare * Step(1.1f, .35f, inwards) * Sign(shape, (u - .5f) * 2 * Apart * Small, (v - .5f) * Small + .5f));
    }

    // `x` is measured in widths of the ring, as `v` is.
    static float Sign(CardShape shape, float x, float v) => shape switch
    {
        CardShape.Crosses => Cross(MathF.Abs(x), MathF.Abs(v - .56f)),
        CardShape.Bolts => Within(MathF.Abs(x - Zigzag(v)), .12f) * Within(MathF.Abs(v - .56f), .36f),
        CardShape.Embers => Within(MathF.Abs(x + .1f * MathF.Sin(v * 7)), .32f * MathF.Sqrt(MathF.Max(0, (.95f - v) / .75f)) * MathF.Min(1, (v - .1f) * 4)),
        CardShape.Bubbles => MathF.Max(Bubble(x + .3f, v - .5f, .17f), Bubble(x - .3f, v - .68f, .11f)),
        CardShape.Warning => Within(MathF.Abs(v - .82f + MathF.Abs(x) * .9f), .14f) * Within(MathF.Abs(x), .55f),
        _ => Within(MathF.Abs(x), (.72f - v) * .6f) * Within(.1f - v, 0),
    };

    static float Cross(float x, float y) => Within(MathF.Min(x, y), .11f) * Within(MathF.Max(x, y), .33f);
    static float Bubble(float x, float y, float size) => Within(MathF.Sqrt(x * x + y * y), size);

    static float Zigzag(float v) => v < .42f ? (v - .2f) * .9f - .16f : v < .58f ? .04f - (v - .42f) * 1.1f + .1f : (v - .58f) * .9f - .1f;
    static float Step(float from, float to, float value) => Math.Clamp((value - from) / (to - from), 0, 1);
    static float Within(float distance, float edge) => Math.Clamp((edge - distance) * Sharp + .5f, 0, 1);
}
