/*
 * Computes the engine's textures on the processor as byte arrays and hands them to the graphics
 * card. Grain, brushwork and cards each sit behind a lazily started background task: Begin starts
 * all three without waiting, and the matching Load method waits for its task and then uploads the
 * result. A Load method called without Begin still works, but its caller waits for the whole
 * computation. The grey clouds are the exception, computed on the calling thread at each call.
 */
using System;
using System.Numerics;
using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// The only pictures that the world needs, all computed: the grain of surfaces, the soft shapes of effects, and clouds.
static class WorldTextures
{
    const int CardSize = 256;

    /// <summary>
    /// Each holds its one task for good, so a second load reuses the finished bytes, and a failed
    /// computation fails again at every load.
    /// </summary>
    static readonly Lazy<Task<byte[]>> grain = Once(GrainPixels), brushwork = Once(BrushPixels), cards = Once(CardPixels);

    static Lazy<Task<byte[]>> Once(Func<byte[]> compute) => new(() => Task.Run(compute));

    /// The large ones take a while: begun before they are wanted, they hold up no picture.
    public static void Begin()
    {
        foreach (var data in (ReadOnlySpan<Lazy<Task<byte[]>>>)[grain, cards, brushwork]) _ = data.Value;
    }

    /// All kinds of grain, each a square: see grain.glsl. Those at half the size lie at a quarter of the place, which leaves gaps.
    static byte[] GrainPixels()
    {
        var kinds = Surfaces.Paint();
        // Halving divides a square's offset by 4, so kind 0 at 16 squares puts its smaller copies
        // at 4, 1, 1/4 and so on. With up to 48 kinds the first halves end at (16 + 48) / 4 = 16,
        // just where the full squares begin; more would overwrite them.
        const int Before = 16;         // room for the smaller ones
        var data = new byte[(Before + kinds.Length) * SurfaceCanvas.Size * SurfaceCanvas.Size];
        Parallel.For(0, kinds.Length, kind =>
        {
            // A kind without a surface keeps its place, filled with zeros, so the later kinds
            // don't shift.
            if (kinds[kind] is not { } surface) return;
            int at = (Before + kind) * SurfaceCanvas.Size * SurfaceCanvas.Size;
            for (int i = 0; i < SurfaceCanvas.Size * SurfaceCanvas.Size; i++) data[at + i] = surface[i];
            // Each pass reads the square that the pass before wrote, so offset and side must
            // shrink together, down to a single byte.
            for (int side = SurfaceCanvas.Size; side > 1; at /= 4, side /= 2) AddHalved(data, at, side);
        });
        return data;
    }

    static void AddHalved(byte[] data, int from, int side)
    {
        int half = side / 2;
        for (int i = 0; i < half * half; i++)
        {
            // The upper left of a block of four: with side 8 and half 4, i = 5 is row 1, column 1,
            // and reads from 2 * 8 + 2 = 18.
            int at = from + i / half * 2 * side + i % half * 2;
            // Adding 2 rounds to the nearest: a sum of 6 gives 2, not 1, so that repeated halving
            // doesn't darken the grain.
            data[from / 4 + i] = (byte)((data[at] + data[at + 1] + data[at + side] + data[at + side + 1] + 2) / 4);
        }
    }

    public static void LoadGrain(int slot) => GpuCalls.LoadNumbers(grain.Value.Result, slot);

    /// What lies over all large faces: see lit.frag.
    static byte[] BrushPixels()
    {
        var layers = Surfaces.Brushwork();
        var data = new byte[SurfaceCanvas.Size * SurfaceCanvas.Size * 4];
        // Weaves four layers into the channels of one picture: byte 6 is pixel 1 of layer 2.
        for (int i = 0; i < data.Length; i++) data[i] = layers[i & 3][i / 4];
        return data;
    }

    public static uint LoadBrushwork() => GpuPicture.LoadSmooth(brushwork.Value.Result, SurfaceCanvas.Size, SurfaceCanvas.Size, clamp: false);

    /// White shapes side by side, in the order of CardShape.
    static byte[] CardPixels()
    {
        int width = CardsWidth;
        var data = new byte[width * CardSize * 4];
        var clouds = Clouds.Paint();
        // Rows can run in parallel because each writes only its own bytes and the painted clouds
        // are only read.
        Parallel.For(0, CardSize, y =>
        {
            for (int x = 0; x < width; x++)
            {
                // Shapes painted as whole clouds are copied with their colour and opacity as they
                // are, skipping the steps below.
                if (clouds.TryGetValue((CardShape)(x / CardSize), out var cloud))
                {
                    Array.Copy(cloud, (y * CardSize + x % CardSize) * 4, data, (y * width + x) * 4, 4);
                    continue;
                }
                // Taken at pixel centres, so u and v run from about -.998 to .998 and never reach
                // 0 or the edges exactly.
                float u = (x % CardSize + .5f) / CardSize * 2 - 1, v = (y + .5f) / CardSize * 2 - 1;
                var shape = (CardShape)(x / CardSize);
                var (opacity, ink) = shape switch
                {
                    CardShape.Puff => Clouds.Puff(clouds[CardShape.Dust], x % CardSize, y),
                    CardShape.Chip => Facets.Chip(u, v),
                    CardShape.Comet => Clouds.Comet(u, v),
                    CardShape.Wake => Clouds.Wake(u, v),
                    CardShape.Spout => Clouds.Spout(u, v),
                    CardShape.Burst => Flashes.Burst(u, v),
                    CardShape.Flare => Flashes.Flare(u, v),
                    CardShape.Jet => Flashes.Jet(u, v),
                    CardShape.Petals or CardShape.Fork or CardShape.Crown => Flashes.Muzzle(u, v, shape),
                    CardShape.Claws => Holes.Gouge(u, v),
                    CardShape.Bolt => Flashes.Bolt(u, v),
                    CardShape.Arc => Flashes.Arc(u, v),
                    CardShape.Shell => Flashes.Shell(u, v),
                    CardShape.Cells => Flashes.Cells(u, v),
                    CardShape.Cross => Flashes.Cross(u, v),
                    CardShape.Arrow => Flashes.Arrow(u, v),
                    CardShape.Sight => Flashes.Sight(u, v),
                    CardShape.Pointer => (Flashes.Pointer(u, v), Vector3.One),
                    CardShape.Scope or CardShape.Surge or CardShape.Dash => Flashes.Seal(u, v, shape),
                    CardShape.Scorch => Flames.Scorch(u, v),
                    CardShape.Coals => Flames.Coals(u, v),
                    CardShape.Dent => Holes.Dent(u, v),
                    CardShape.Splinters => Holes.Splinters(u, v),
                    CardShape.Pock => Holes.Pock(u, v),
                    CardShape.Crushed => Holes.Crushed(u, v),
                    CardShape.Flame or CardShape.Tongue or CardShape.Lick => Flames.Flame(u, (v + 1) / 2, shape),
                    _ => (Opacity(shape, u, v), Vector3.One),
                };
                int i = (y * width + x) * 4;
                // Colour is multiplied by opacity except for flames, whose three values are stored
                // independently of it.
                if (!Cards.IsFlame(shape)) ink *= opacity;
                (data[i], data[i + 1], data[i + 2], data[i + 3]) = (Byte(ink.X), Byte(ink.Y), Byte(ink.Z), Byte(opacity));
            }
        });
        return data;
    }

    /// <summary>
    /// A shape's number is its place in the row, so the values of CardShape must run from 0 without
    /// gaps, or the last ones fall outside the picture.
    /// </summary>
    static int CardsWidth => CardSize * Enum.GetValues<CardShape>().Length;

    public static uint LoadCards() => GpuPicture.LoadSmooth(cards.Value.Result, CardsWidth, CardSize, clamp: true);

    /// Grey clouds: what lies over a body whose material brings no picture for it.
    public static uint LoadClouds()
    {
        const int size = 128;
        var data = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            // Stretches the noise: .3 and below becomes 0, .8 and above becomes 255.
            byte value = Byte((Noise.Layers(i % size / (float)size, i / size / (float)size, 5, 5, 4, 33) - .3f) * 2);
            data[i * 4] = data[i * 4 + 1] = data[i * 4 + 2] = data[i * 4 + 3] = value;
        }
        return GpuPicture.LoadSmooth(data, size, size, clamp: false);
    }

    /// Of a shape at a place, -1 to 1 each way.
    static float Opacity(CardShape shape, float u, float v)
    {
        // The rim is 1 up to r = .75 and falls to 0 at r = 1, which keeps the star's rays off the
        // card's border.
        float r = MathF.Sqrt(u * u + v * v), x = MathF.Abs(u), y = MathF.Abs(v), rim = Math.Clamp((1 - r) * 4, 0, 1);
        return shape switch
        {
            CardShape.Dot => Falling(r, 2),
            CardShape.Star => rim * MathF.Min(1, Rays() + Falling(r * 2, 2)),
            CardShape.Streak => Spark(),
            CardShape.Ring => MathF.Max(Inside(MathF.Abs(r - .92f), .045f), Inside(r, .92f) * .5f * MathF.Pow(MathF.Min(1, r / .92f), 9)),
            CardShape.Beam => Falling(y, 2),
            CardShape.Disc => Inside(r, .98f) * (.12f + .88f * MathF.Pow(MathF.Min(1, r / .93f), 22)),
            _ when Cards.IsReach(shape) => Reaches.Opacity(shape, (u + 1) / 2, (v + 1) / 2),
            _ => 1,
        };

        // The sine is zero every 72 degrees, which makes five rays. Along a ray the value is 1 -
        // r, since .06 / .03 * .5 = 1; the .03 also prevents a division by zero.
        float Rays() => .06f / (MathF.Abs(MathF.Sin(MathF.Atan2(v, u) * 2.5f)) * r + .03f) * (1 - r) * .5f;

        // Its head is on the right, and it ends in a thread.
        float Spark()
        {
            // Widens towards the right, then rounds off over the last ninth, where the root drops
            // below 1.
            float along = (u + 1) / 2, width = MathF.Pow(along, .8f) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 9));
            return width <= 0 ? 0 : Math.Clamp((1 - y / width) * 2, 0, 1) * MathF.Min(1, along * 1.5f);
        }

        // Cut off at 0 before the power is taken: at a corner, r = 1.4 would otherwise square -.4
        // to .16 and light it again.
        static float Falling(float distance, float power) => MathF.Pow(MathF.Max(0, 1 - distance), power);
    }

    /// <summary>
    /// Fades inwards from the edge: 0 at the edge itself, and 1 from 1 / sharpness inside it, about
    /// .033 by default.
    /// </summary>
    static float Inside(float distance, float edge, float sharpness = 30) => Math.Clamp((edge - distance) * sharpness, 0, 1);
    static byte Byte(float v) => (byte)Math.Clamp(v * 255, 0, 255);
}
