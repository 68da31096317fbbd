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
        fx = fx * fx * (3 - 2 * fx); fy = fy * fy * (3 - 2 * fy);
        float V(int a, int b)
        {
            uint h = (uint)(((a % px + px) % px) * 374761393 + ((b % py + py) % py) * 668265263 + seed * 144665);
            h = (h ^ h >> 13) * 1274126177; h ^= h >> 16;
            return (h & 65535) / 65535f;
        }
        return float.Lerp(float.Lerp(V(ix, iy), V(ix + 1, iy), fx), float.Lerp(V(ix, iy + 1), V(ix + 1, iy + 1), fx), fy);
    }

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

    /// Wear of a floor at a place in metres, around one half: broad patches, small scuffs, a few dark drops.
    public static float Stains(float x, float z)
    {
        float u = x / 64, v = z / 64;
        float patches = Layers(u, v, 28, 28, 5, 3), scuffs = Layers(u, v, 300, 90, 2, 13), drops = Layers(u, v, 90, 90, 2, 23);
        return Math.Clamp(.5f + (patches - .5f) * 1.1f + (scuffs - .5f) * .35f - MathF.Max(0, drops - .74f) * 1.6f, 0, 1);
    }
}
