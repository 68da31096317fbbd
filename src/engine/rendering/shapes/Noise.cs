using System;

namespace Engine;

/// The noise that all computed surfaces come from.
static class Noise
{
    /// Noise that repeats every `period` cells.
    public static float Cells(float x, float y, int px, int py, int seed)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        (fx, fy) = (Smoothing.Ease(fx), Smoothing.Ease(fy));
        float V(int a, int b)
        {
            uint h = (uint)(((a % px + px) % px) * 374761393 + ((b % py + py) % py) * 668265263 + seed * 144665);
            h = (h ^ h >> 13) * 1274126177; h ^= h >> 16;
            return (h & 65535) / 65535f;
        }
        return float.Lerp(float.Lerp(V(ix, iy), V(ix + 1, iy), fx), float.Lerp(V(ix, iy + 1), V(ix + 1, iy + 1), fx), fy);
    }

    /// How far a number lies above the last whole one.
    public static float Fraction(float of) => of - MathF.Floor(of);

    public static float Layers(float u, float v, int cx, int cy, int octaves, int seed)
    {
        float sum = 0, amp = .5f, total = 0;
        for (int o = 0; o < octaves; o++, cx *= 2, cy *= 2, amp *= .5f)
        {
            sum += amp * Cells(u * cx, v * cy, cx, cy, seed + o);
            total += amp;
        }
        return sum / total;
    }
}
