using System;
using System.Numerics;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// The only pictures that the world needs, all computed: four kinds of surface noise, the soft shapes of effects, and clouds.
static class WorldTextures
{
    const int GrainSize = 512, CardSize = 256;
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

    /// What a floor shows at one's feet: soft dabs a hand or two wide, a little sand and a few crumbs. Any more of the fine ones would
    /// look like a photo below painted things, and anything broader would be seen to repeat.
    public static byte[] Grit() => Surface(1, (u, v) =>
    {
        float dabs = Noise.Layers(u, v, 9, 13, 2, 15), sand = Noise.Layers(u, v, 128, 128, 2, 5);
        float crumbs = MathF.Max(0, .07f - Noise.Cells(u * 80, v * 80, 80, 80, 25));
        return new(.5f + (dabs - .5f) * .34f + (sand - .5f) * .2f + crumbs * 1.8f, 0, 0, 0);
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
        Parallel.For(0, CardSize, y =>
        {
            for (int x = 0; x < width; x++)
            {
                float u = (x % CardSize + .5f) / CardSize * 2 - 1, v = (y + .5f) / CardSize * 2 - 1;
                var shape = (CardShape)(x / CardSize);
                var (opacity, ink) = shape switch
                {
                    CardShape.Billow => Facets.Billow(u, v),
                    CardShape.Dust => Facets.Dust(u, v),
                    CardShape.Blaze => Facets.Blaze(u, v),
                    CardShape.Chip => Facets.Chip(u, v),
                    CardShape.Comet => Facets.Comet(u, v),
                    CardShape.Wake => Facets.Wake(u, v),
                    CardShape.Burst => Flashes.Burst(u, v),
                    CardShape.Jet => Flashes.Jet(u, v),
                    CardShape.Claws => Flashes.Claws(u, v),
                    CardShape.Bolt => Flashes.Bolt(u, v),
                    CardShape.Flame or CardShape.Tongue => Flames.Flame(u, (v + 1) / 2, isSlim: shape == CardShape.Tongue),
                    _ => (Opacity(shape, u, v), Vector3.One),
                };
                int i = (y * width + x) * 4;
                (data[i], data[i + 1], data[i + 2], data[i + 3]) =
                    (Byte(opacity * ink.X), Byte(opacity * ink.Y), Byte(opacity * ink.Z), Byte(opacity));
            }
        });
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
            CardShape.Reach => Inside(MathF.Abs(r - .95f), .03f, 60) * Segments() + Inside(r, .93f) * .14f * MathF.Pow(r, 6),
            CardShape.Scorch => Flames.Scorch(u, v),
            _ => 1,
        };

        float Rays() => .06f / (MathF.Abs(MathF.Sin(MathF.Atan2(v, u) * 2.5f)) * r + .03f) * (1 - r) * .5f;

        // Long and short ones by turns, with slanted ends.
        float Segments()
        {
            const int Pairs = 8;
            float along = MathF.Atan2(v, u) / MathF.Tau * Pairs + Pairs + (r - .95f) * 1.6f;
            along -= MathF.Floor(along);
            return Inside(MathF.Abs(along - .32f), .28f, 50) + Inside(MathF.Abs(along - .8f), .1f, 50);
        }

        static float Falling(float distance, float power) => MathF.Pow(MathF.Max(0, 1 - distance), power);
    }

    static float Inside(float distance, float edge, float sharpness = 30) => Math.Clamp((edge - distance) * sharpness, 0, 1);
    static byte Byte(float v) => (byte)Math.Clamp(v * 255, 0, 255);
}
