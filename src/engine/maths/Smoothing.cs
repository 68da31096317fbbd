using System;
using System.Numerics;

namespace Engine;

/// Ways from one value to another without a jerk.
public static class Smoothing
{
    /// From 0 to 1, level at both.
    public static float Ease(float share) => share * share * (3 - 2 * share);

    /// The same while a value goes from one limit to another, and level beyond them.
    public static float Step(float from, float to, float value) => Ease(Math.Clamp((value - from) / (to - from), 0, 1));

    /// From b to c, as a before them and d behind them bend the way (Catmull and Rom's).
    public static Vector3 Through(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share) =>
        .5f * (2 * b + (c - a) * share + (2 * a - 5 * b + 4 * c - d) * share * share + (3 * b - a - 3 * c + d) * share * share * share);

    public static float Through(float a, float b, float c, float d, float share) =>
        b + .5f * share * (c - a + share * (2 * a - 5 * b + 4 * c - d + share * (3 * (b - c) + d - a)));
}
