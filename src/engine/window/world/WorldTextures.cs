using System;
using System.Numerics;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// The only pictures that the world needs, all computed: four kinds of surface noise, the soft shapes of effects, and clouds.
static class WorldTextures
{
    const int GrainSize = 512, CardSize = 128;
    const float GrainRepeats = 2;       // metres

    /// Plaster and concrete, wood; scratched paint, cloth. Two by two: see grain.glsl.
    public static byte[] Grain() => Surface(2, (u, v) =>
    {
        float blotch = Noise.Layers(u, v, 4, 4, 6, 1), pores = Noise.Layers(u, v, 64, 64, 2, 9);
        float plaster = .5f + (blotch - .5f) * 1.3f + (pores - .5f) * .25f - MathF.Max(0, pores - .78f) * 1.5f;
        float scuff = MathF.Max(Noise.Layers(u, v, 6, 48, 3, 40), Noise.Layers(u, v, 40, 5, 3, 50));
        float paint = .5f + (Noise.Layers(u, v, 5, 5, 5, 60) - .5f) * .8f - MathF.Max(0, scuff - .72f) * 2.2f;
        float cloth = .5f + (Noise.Layers(u, v, 10, 24, 4, 70) - .5f) * .8f + (Noise.Layers(u, v, 128, 128, 1, 80) - .5f) * .12f;
        return new(plaster, Boards(u, v), paint, cloth);
    });

    /// No two neighbours quite alike, with a dark gap between them and a light edge above it.
    static float Boards(float u, float v)
    {
        const int Count = (int)(GrainRepeats / MeshBuilder.BoardWidth);
        const float Gap = .05f, Lip = .1f;
        float row = v * Count, board = MathF.Floor(row), across = row - board, fibres = Noise.Layers(u, v, 4, 80, 2, 30);
        if (MathF.Min(across, 1 - across) < Gap / 2) return .08f;
        return .5f + MathF.Sin(board * 2.4f) * .07f + (fibres - .5f) * .22f + (across > 1 - Lip ? .1f : 0);
    }

    /// What a floor shows at one's feet: sand, crumbs and pits, and nothing broad that would be seen to repeat.
    public static byte[] Grit() => Surface(1, (u, v) =>
    {
        float sand = Noise.Layers(u, v, 128, 128, 2, 5), lumps = Noise.Layers(u, v, 34, 34, 2, 15);
        float spots = Noise.Cells(u * 80, v * 80, 80, 80, 25), crumbs = MathF.Max(0, .16f - spots), pits = MathF.Max(0, spots - .8f);
        return new(.5f + (sand - .5f) * .7f + (lumps - .5f) * .5f + crumbs * 1.6f - pits * 2.4f, 0, 0, 0);
    });

    /// So many kinds each way, every one of which repeats. With all smaller copies. One byte a pixel: what lies
    /// so close together is read faster.
    static byte[] Surface(int kinds, Func<float, float, Vector4> at)
    {
        int size = GrainSize * kinds;
        var data = new byte[(size * size * 4 - 1) / 3];
        Parallel.For(0, GrainSize, y =>
        {
            for (int x = 0; x < GrainSize; x++)
            {
                var value = at(x / (float)GrainSize, y / (float)GrainSize);
                for (int k = 0; k < kinds * kinds; k++)
                    data[(y + k / kinds * GrainSize) * size + x + k % kinds * GrainSize] = Byte(value[k]);
            }
        });
        AddSmallerCopies(data, size);
        return data;
    }

    /// Each follows the one before it and is half as wide.
    static void AddSmallerCopies(byte[] data, int size)
    {
        for (int from = 0, to = size * size, row = size; row > 1; row /= 2)
        {
            int half = row / 2;
            for (int i = 0; i < half * half; i++)
            {
                int at = from + i / half * 2 * row + i % half * 2;
                data[to + i] = (byte)((data[at] + data[at + 1] + data[at + row] + data[at + row + 1] + 2) / 4);
            }
            (from, to) = (to, to + half * half);
        }
    }

    public static uint LoadGrain(byte[] data)
    {
        int copies = (BitOperations.Log2((uint)data.Length) + 2) / 2, size = 1 << copies - 1;
        uint id = GpuPicture.Load(data, size, size, copies, PixelFormat.UncompressedGrayscale);
        GpuPicture.Smooth(id, clamp: false);
        // Unfiltered: a grain is 4 mm, and this costs half as much.
        GpuPicture.Filter(id, Rlgl.TEXTURE_FILTER_MIP_NEAREST, Rlgl.TEXTURE_FILTER_NEAREST);
        return id;
    }

    /// White shapes side by side, in the order of CardShape.
    public static uint LoadCards()
    {
        int kinds = Enum.GetValues<CardShape>().Length, width = CardSize * kinds;
        var data = new byte[width * CardSize * 4];
        for (int y = 0; y < CardSize; y++)
            for (int x = 0; x < width; x++)
            {
                float u = (x % CardSize + .5f) / CardSize * 2 - 1, v = (y + .5f) / CardSize * 2 - 1;
                var shape = (CardShape)(x / CardSize);
                var (opacity, ink) = shape switch
                {
                    CardShape.Billow => Billow(u, v),
                    CardShape.Flame => Flame(u, (v + 1) / 2),
                    _ => (Opacity(shape, u, v), Vector3.One),
                };
                int i = (y * width + x) * 4;
                (data[i], data[i + 1], data[i + 2], data[i + 3]) =
                    (Byte(opacity * ink.X), Byte(opacity * ink.Y), Byte(opacity * ink.Z), Byte(opacity));
            }
        return GpuPicture.LoadSmooth(data, width, CardSize, clamp: true);
    }

    /// Grey clouds: what lies over a body whose material brings no picture for it.
    public static uint LoadClouds()
    {
        const int size = 128;
        var data = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            byte value = Byte((Noise.Layers(i % size / (float)size, i / size / (float)size, 5, 5, 4, 33) - .3f) * 2);
            data[i * 4] = data[i * 4 + 1] = data[i * 4 + 2] = data[i * 4 + 3] = value;
        }
        return GpuPicture.LoadSmooth(data, size, size, clamp: false);
    }

    /// Of a shape at a place, -1 to 1 each way.
    static float Opacity(CardShape shape, float u, float v)
    {
        float r = MathF.Sqrt(u * u + v * v), x = MathF.Abs(u), y = MathF.Abs(v), rim = Math.Clamp((1 - r) * 4, 0, 1);
        return shape switch
        {
            CardShape.Dot => Falling(r, 2),
            CardShape.Star => rim * MathF.Min(1, Rays() + Falling(r * 2, 2)),
            CardShape.Puff => rim * Math.Clamp(1.25f - r * 1.2f - Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 4, 5) * .9f, 0, 1) * 1.6f,
            CardShape.Streak => Falling(y, 3) * Math.Clamp((1 - x) * 3, 0, 1),
            CardShape.Ring => Math.Clamp(1 - MathF.Abs(r - .82f) * 9, 0, 1),
            CardShape.Beam => Falling(y, 2),
            CardShape.Disc => Inside(r, .98f) * (.12f + .88f * MathF.Pow(MathF.Min(1, r / .93f), 22)),
            CardShape.Cross => Inside(MathF.Min(x, y), .3f) * Inside(MathF.Max(x, y), .9f),
            CardShape.Arrow => Inside(MathF.Abs(v + x - .45f), .34f, 12) * Inside(x, .87f, 12),
            CardShape.Reach => Math.Clamp(1.2f - MathF.Abs(r - .95f) * 30, 0, 1) * Dashes() + Inside(r, .93f) * .14f * MathF.Pow(r, 6),
            _ => 1,
        };

        float Rays() => .06f / (MathF.Abs(MathF.Sin(MathF.Atan2(v, u) * 2.5f)) * r + .03f) * (1 - r) * .5f;

        float Dashes()
        {
            float angle = MathF.Atan2(v, u);
            return .4f + .6f * Math.Clamp(.7f + 1.2f * MathF.Sin(angle * 9 + 2 * MathF.Sin(angle * 2)), 0, 1);
        }

        static float Falling(float distance, float power) => MathF.Pow(MathF.Max(0, 1 - distance), power);
    }

    /// Round lumps that hide each other, brightest where they stand out: alike from all sides, since a puff turns.
    static (float Opacity, Vector3 Ink) Billow(float u, float v)
    {
        float opacity = 0, light = 0;
        for (int i = 0; i < 16; i++)        // one in the middle, nine around it, and six that stand out between
        {
            var (sin, cos) = MathF.SinCos(i < 10 ? i * MathF.Tau / 9 : i * MathF.Tau / 6 + .3f);
            float off = i == 0 ? 0 : i < 10 ? .56f + .07f * (i % 3) : .3f + .08f * (i % 2);
            float radius = i == 0 ? .6f : MathF.Min(.46f - .2f * (i * 4 % 7 / 6f), .98f - off);
            float distance = Vector2.Distance(new(u, v), new Vector2(cos, sin) * off) / radius;
            if (distance >= 1) continue;
            float solid = MathF.Min(1, (1 - distance) * 2.2f);
            light = float.Lerp(light, .42f + .58f * MathF.Sqrt(1 - distance * distance), solid);
            opacity = float.Lerp(opacity, 1, solid);
        }
        return (opacity, new(opacity > 0 ? .4f + .65f * light / opacity : 1));
    }

    // Where a tongue of the flame stands, how high it licks and how wide it is.
    static readonly Vector3[] tongues = [new(0, 1, .62f), new(-.46f, .62f, .42f), new(.44f, .76f, .44f), new(-.2f, .84f, .4f), new(.22f, .56f, .5f)];

    /// Its heart burns in the effect's own colour, its edges redder.
    static (float Opacity, Vector3 Ink) Flame(float across, float height)
    {
        float opacity = 0, heat = 0;
        for (int i = 0; i < tongues.Length; i++)
        {
            float up = height / tongues[i].Y;
            if (up >= 1) continue;
            float width = tongues[i].Z * 1.45f * MathF.Sqrt(up + .06f) * MathF.Pow(1 - up, 1.1f);
            float middle = tongues[i].X * (1 - .35f * up) + MathF.Sin(up * 6 + i * 2) * up * .09f;
            float inside = width - MathF.Abs(across - middle);
            opacity = float.Lerp(opacity, 1, Math.Clamp(inside * 5, 0, 1));
            heat = MathF.Max(heat, Math.Clamp(inside * 4, 0, 1) * (1 - up * .55f));
        }
        float foot = Math.Clamp((height - .12f * across * across) * 5, 0, 1), side = Math.Clamp((1 - MathF.Abs(across)) * 6, 0, 1);
        return (opacity * foot * side, new(1, .36f + .64f * heat, .15f + .85f * heat * heat));
    }

    static float Inside(float distance, float edge, float sharpness = 30) => Math.Clamp((edge - distance) * sharpness, 0, 1);
    static byte Byte(float v) => (byte)Math.Clamp(v * 255, 0, 255);
}
