using System;

namespace Engine;

/// A round middle with spikes that melt into it: the outline that flashes and burnt ground share.
static class Spikes
{
    /// Where a spike points, its length and its width at the foot.
    public readonly record struct Spike(float Bearing, float Length, float Width);

    /// How far within it a place lies.
    public static float Within(Spike[] spikes, float u, float v, float middle, float size = 1)
    {
        const float Melted = 30;
        float sum = MathF.Exp(Melted * (middle * size - MathF.Sqrt(u * u + v * v)));
        foreach (var spike in spikes)
        {
            var (s, c) = MathF.SinCos(spike.Bearing);
            float along = (u * c + v * s) / (spike.Length * size), off = MathF.Abs(v * c - u * s);
            if (along is > 0 and < 1) sum += MathF.Exp(Melted * (spike.Width * size * MathF.Pow(1 - along, .9f) - off));
        }
        return MathF.Log(sum) / Melted;
    }
}
