using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Smoke, dust, gas and fire are bodies of vapour: balls that run into each other, with curls all over them. Light is sent through such a body from five
/// sides, and then it is looked at. What is kept of it is where its light comes from and how thick it is: card.frag lights it by that, and wears it away.
/// </summary>
sealed class Vapour
{
    /// A ball of a body, from -1 to 1 each way; z goes away from the eye.
    public readonly record struct Ball(float X, float Y, float Z, float Radius);

    /// How a body is made: how high its curls stand and how many there are; over how much of itself it grows dense; how much of it is thin and torn around
    /// that; how dense it is, how far light enters it, and how much of it is as thick as can be told.
    public readonly record struct Make(float Curls, float Across, int Layers, float Soft, float Torn, float Dense, float Shade, float Full, int Seed);

    public const int Wide = 256;
    const int Deep = 56, Step = 4;      // cells, and those between two places where its balls are worked out
    const int HalfWide = Wide / 2, HalfDeep = Deep / 2;

    readonly byte[] cells = new byte[Wide * Wide * Deep];           // along x, then z, then y downwards
    readonly float[] coarse = new float[HalfWide * HalfWide * HalfDeep];
    readonly Vector3[] light = new Vector3[HalfWide * HalfWide * HalfDeep];     // more from the right than from the left, more from above; from the eye

    public static byte[] Paint(Ball[] balls, in Make make)
    {
        var body = new Vapour();
        body.Fill(balls, make);
        body.Halve();
        body.Shine(make.Shade);
        return body.Look(make);
    }

    /// A cell's place, from -1 to 1.
    static float At(float cell, int cells) => (cell + .5f) / cells * 2 - 1;

    void Fill(Ball[] balls, Make make)
    {
        const float Melted = 14, Bent = .1f, Margin = 1.07f;
        int across = Wide / Step + 2, deep = Deep / Step + 2;
        var mass = new float[across * across * deep];
        Parallel.For(0, across, j =>
        {
            for (int k = 0; k < deep; k++)
                for (int i = 0; i < across; i++)
                {
                    var place = new Vector3(At(i * Step, Wide), -At(j * Step, Wide), At(k * Step, Deep));
                    var at = place * Margin;
                    at += Bent * new Vector3(Curl(at, 1.3f, make.Seed), Curl(at, 1.3f, make.Seed + 1), Curl(at, 1.3f, make.Seed + 2));
                    float sum = 0;
                    foreach (var ball in balls) sum += MathF.Exp(Melted * (ball.Radius - Vector3.Distance(at, new Vector3(ball.X, ball.Y, ball.Z))));
                    mass[(j * deep + k) * across + i] = MathF.Log(sum) / Melted / Margin + make.Curls * Curls(place, make, 0, 1);
                }
        });
        float most = make.Torn + .5f * make.Curls / make.Across;        // by so much the finer curls can move its surface
        Parallel.For(0, Wide, y =>
        {
            var row = new float[across];
            int j = y / Step;
            for (int z = 0; z < Deep; z++)
            {
                int k = z / Step, at = (j * deep + k) * across;
                float down = y % Step / (float)Step, away = z % Step / (float)Step, thickest = -1;
                for (int i = 0; i < across; i++)
                {
                    row[i] = float.Lerp(float.Lerp(mass[at + i], mass[at + across + i], away),
                        float.Lerp(mass[at + deep * across + i], mass[at + (deep + 1) * across + i], away), down);
                    thickest = MathF.Max(thickest, row[i]);
                }
                if (thickest < -most) continue;
                for (int x = 0; x < Wide; x++)
                {
                    float inside = float.Lerp(row[x / Step], row[x / Step + 1], x % Step / (float)Step);
                    if (inside < -most) continue;
                    if (inside > most + make.Soft) { cells[(y * Deep + z) * Wide + x] = 255; continue; }
                    var place = new Vector3(At(x, Wide), -At(y, Wide), At(z, Deep));
                    cells[(y * Deep + z) * Wide + x] = (byte)(255 * Density(place, inside, make));
                }
            }
        });
    }

    /// Rolling curls: domes with sharp hollows between them. Large ones carry small ones.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Curls(Vector3 place, in Make make, int from, int to)
    {
        float sum = 0, across = from == 0 ? make.Across : make.Across * Finer;
        for (int i = from; i < to; i++, across *= Finer)
            sum += (Sample(domes, place, across, make.Seed + 5 + i) - Flat) / across;
        return sum;
    }

    const float Thin = .16f, Seen = .15f, MostFrayed = .7f;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Density(Vector3 place, float inside, in Make make)
    {
        // What lies behind its middle only throws shade.
        if (place.Z > Seen) return Smoothing.Step(0, make.Soft, inside);
        float framed = Math.Clamp((.98f - new Vector2(place.X, place.Y).Length()) * 7, 0, 1), edge = inside + make.Curls * Curls(place, make, 1, make.Layers);
        if (framed == 0 || edge < -make.Torn * (1 + 2 * MostFrayed)) return 0;
        if (edge > make.Soft + make.Torn * MostFrayed) return framed;
        float frayed = Curl(place, make.Across * 1.7f, make.Seed + 11) + .35f * Curl(place, make.Across * 3.9f, make.Seed + 12);
        edge += make.Torn * frayed;
        float dense = Smoothing.Step(0, make.Soft, edge), torn = make.Torn <= 0 ? 0 : Smoothing.Step(-make.Torn, make.Torn, edge + make.Torn * frayed);
        return MathF.Max(dense, torn * Thin) * framed;
    }

    // Two blocks that repeat: of noise, and of domes. Each use of one is turned another way, or its grid would show.
    const int Block = 64, Grains = 16, Domes = 8;
    const float Flat = .62f, Finer = 2.1f;         // how high a dome is on average; from one size of them to the next
    static readonly Vector3[] tops = Strewn(Domes), ways = Array.ConvertAll(Strewn(Grains), at => Vector3.Normalize(at - new Vector3(.4999f)));
    static readonly float[] noise = Filled(Gradients), domes = Filled(Dome);

    static float[] Filled(Func<Vector3, float> of)
    {
        var block = new float[Block * Block * Block];
        for (int i = 0; i < block.Length; i++) block[i] = of(new Vector3(i % Block, i / Block % Block, i / Block / Block) / Block);
        return block;
    }

    /// A place within each cell of a block, of so many each way.
    static Vector3[] Strewn(int across)
    {
        var all = new Vector3[across * across * across];
        for (int i = 0; i < all.Length; i++)
        {
            uint h = (uint)(i % across * 374761393 + i / across % across * 668265263 + i / across / across * 1440662683);
            h = (h ^ h >> 13) * 1274126177;
            h ^= h >> 16;
            all[i] = new Vector3(h & 1023, h >> 10 & 1023, h >> 20 & 1023) / 1023;
        }
        return all;
    }

    /// The number of a cell in a block that repeats.
    static int Cell(int i, int j, int k, int across) => ((k & across - 1) * across + (j & across - 1)) * across + (i & across - 1);

    /// 1 in the middle of each dome.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Dome(Vector3 at)
    {
        at *= Domes;
        int i = (int)at.X, j = (int)at.Y, k = (int)at.Z;
        float nearest = 9;
        for (int c = -1; c <= 1; c++)
            for (int b = -1; b <= 1; b++)
                for (int a = -1; a <= 1; a++)
                    nearest = MathF.Min(nearest, Vector3.DistanceSquared(at, new Vector3(i + a, j + b, k + c) + tops[Cell(i + a, j + b, k + c, Domes)]));
        return 1 - nearest;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Gradients(Vector3 at)
    {
        at *= Grains;
        int i = (int)at.X, j = (int)at.Y, k = (int)at.Z;
        float sum = 0;
        for (int corner = 0; corner < 8; corner++)
        {
            int a = i + (corner & 1), b = j + (corner >> 1 & 1), c = k + (corner >> 2);
            Vector3 off = at - new Vector3(a, b, c), way = ways[Cell(a, b, c, Grains)];
            sum += Vector3.Dot(off, way) * Smoothing.Ease(1 - MathF.Abs(off.X)) * Smoothing.Ease(1 - MathF.Abs(off.Y)) * Smoothing.Ease(1 - MathF.Abs(off.Z));
        }
        return sum;
    }

    static readonly Matrix4x4[] turns = Turns();
    static Matrix4x4[] Turns()
    {
        var all = new Matrix4x4[16];
        for (int i = 0; i < all.Length; i++) all[i] = Matrix4x4.CreateFromYawPitchRoll(i * 1.7f + .5f, i * 2.3f + .8f, i * .9f + .3f);
        return all;
    }

    /// About -.5 to .5, in so many waves for each unit.
    static float Curl(Vector3 place, float across, int seed) => Sample(noise, place, across * Domes / Grains, seed);

    /// With so many domes for each unit.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Sample(float[] noise, Vector3 place, float across, int seed)
    {
        const float Cells = (float)Block / Domes;
        place = Vector3.TransformNormal(place, turns[seed & 15]) * (across * Cells) + new Vector3(seed * 7.3f + 1000, seed * 3.1f + 1000, seed * 5.9f + 1000);
        int x = (int)place.X, y = (int)place.Y, z = (int)place.Z, x0 = x & Block - 1, x1 = x + 1 & Block - 1;
        float fx = place.X - x, fy = place.Y - y, fz = place.Z - z;
        int y0 = (y & Block - 1) * Block, y1 = (y + 1 & Block - 1) * Block, z0 = (z & Block - 1) * Block * Block, z1 = (z + 1 & Block - 1) * Block * Block;
        float a = noise[z0 + y0 + x0], b = noise[z0 + y1 + x0], c = noise[z1 + y0 + x0], d = noise[z1 + y1 + x0];
        a += (noise[z0 + y0 + x1] - a) * fx;
        b += (noise[z0 + y1 + x1] - b) * fx;
        c += (noise[z1 + y0 + x1] - c) * fx;
        d += (noise[z1 + y1 + x1] - d) * fx;
        a += (b - a) * fy;
        c += (d - c) * fy;
        return a + (c - a) * fz;
    }

    void Halve() => Parallel.For(0, HalfWide, y =>
    {
        for (int z = 0; z < HalfDeep; z++)
            for (int x = 0; x < HalfWide; x++)
            {
                int sum = 0;
                for (int i = 0; i < 8; i++) sum += cells[((y * 2 + (i >> 2)) * Deep + z * 2 + (i >> 1 & 1)) * Wide + x * 2 + (i & 1)];
                coarse[(y * HalfDeep + z) * HalfWide + x] = sum / (8 * 255f);
            }
    });

    void Shine(float shade)
    {
        const int Row = HalfWide, Layer = HalfWide * HalfDeep;
        float across = shade * 2 / HalfWide, away = shade * 2 / HalfDeep;
        float[][] sides = new float[5][];
        Parallel.Invoke(
            () => sides[0] = Sweep(-1, HalfWide, Layer, HalfWide, Row, HalfDeep, across),
            () => sides[1] = Sweep(1, HalfWide, Layer, HalfWide, Row, HalfDeep, across),
            () => sides[2] = Sweep(Layer, HalfWide, 1, HalfWide, Row, HalfDeep, across),
            () => sides[3] = Sweep(-Layer, HalfWide, 1, HalfWide, Row, HalfDeep, across),
            () => sides[4] = Sweep(Row, HalfDeep, 1, HalfWide, Layer, HalfWide, away));
        for (int i = 0; i < light.Length; i++) light[i] = new(sides[0][i] - sides[1][i], sides[2][i] - sides[3][i], sides[4][i]);
    }

    /// Light that goes through all layers in one direction: each darkens the next, and it spreads on its way.
    float[] Sweep(int step, int steps, int stepA, int a, int stepB, int b, float shade)
    {
        const float Spreads = .5f;
        float[] into = new float[coarse.Length], sum = new float[(a + 2) * (b + 2)], next = new float[sum.Length];
        int first = step < 0 ? -step * (steps - 1) : 0;
        for (int s = 0; s < steps; s++, first += step)
        {
            for (int j = 0; j < b; j++)
                for (int i = 0; i < a; i++)
                {
                    int at = first + i * stepA + j * stepB, here = (j + 1) * (a + 2) + i + 1;
                    float dense = coarse[at] * shade, before = sum[here] + dense * .5f;
                    into[at] = 1 / ((1 + before) * (1 + before));
                    float around = (sum[here - 1] + sum[here + 1] + sum[here - a - 2] + sum[here + a + 2]) * .25f;
                    next[here] = float.Lerp(sum[here], around, Spreads) + dense;
                }
            (sum, next) = (next, sum);
        }
        return into;
    }

    byte[] Look(in Make make)
    {
        const float Across = .85f, Surface = .2f, Tears = .5f, Behind = 1.2f;
        var (dense, full, seed) = (make.Dense, make.Full, make.Seed);
        var seen = new (Vector3 Light, float Away, float Thick)[Wide * Wide];
        Parallel.For(0, Wide, y => { for (int x = 0; x < Wide; x++) seen[y * Wide + x] = Through(x, y, dense); });
        var picture = new byte[Wide * Wide * 4];
        Parallel.For(0, Wide, y =>
        {
            for (int x = 0; x < Wide; x++)
            {
                var (light, _, thick) = seen[y * Wide + x];
                if (thick == 0) continue;
                // Each curl has a light and a dark side of its own, also where little light comes through.
                int here = y * Wide + x, at = ((Wide - 1 - y) * Wide + x) * 4;
                var slope = new Vector2(Falls(x, y, 1, 0), -Falls(x, y, 0, 1));
                slope /= MathF.Sqrt(1 + slope.LengthSquared());
                picture[at] = Byte(.5f + .5f * (light.X * Across + slope.X * Surface));
                picture[at + 1] = Byte(.5f + .5f * (light.Y * Across + slope.Y * Surface));
                picture[at + 2] = Byte(light.Z);
                // It is thinner in some places, though nobody sees it before it wears away: there it tears.
                var place = new Vector3(At(x, Wide), At(y, Wide), 0);
                float firm = Smoothing.Step(-.4f, .3f, Curl(place, 2.2f, seed + 13) + .6f * Curl(place, 5.3f, seed + 14));
                picture[at + 3] = Byte((1 - MathF.Exp(-thick / full)) * float.Lerp(Tears, 1, firm));
            }
        });
        return picture;

        // Over some way: finer than a curl it would be a stone's grain.
        float Falls(int x, int y, int aside, int down)
        {
            const int Near = 3, Far = 12, Steps = 3;
            float sum = 0;
            for (int off = Near; off <= Far; off += Steps) sum += (Away(x + off * aside, y + off * down) - Away(x - off * aside, y - off * down)) * Wide / (4f * off);
            return sum / ((Far - Near) / Steps + 1);
        }

        float Away(int x, int y) => seen[Math.Clamp(y, 0, Wide - 1) * Wide + Math.Clamp(x, 0, Wide - 1)] is { Thick: > 0 } there ? there.Away : Behind;
    }

    /// What one sees there: the light in it, how far away it is, and how much of it there is.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    (Vector3 Light, float Away, float Thick) Through(int x, int y, float dense)
    {
        const float Least = .02f;
        int x0 = Math.Max(0, (x - 1) / 2), x1 = Math.Min(HalfWide - 1, x0 + 1), y0 = Math.Max(0, (y - 1) / 2), y1 = Math.Min(HalfWide - 1, y0 + 1);
        float right = x % 2 == 0 ? .75f : .25f, below = y % 2 == 0 ? .75f : .25f;      // between the four nearest of the coarse cells
        float left = 1, thick = 0, away = 0;
        Vector3 sum = default;
        for (int z = 0; z < Deep; z++)
        {
            float here = cells[(y * Deep + z) * Wide + x] * (2f / 255 / Deep);
            if (here == 0) continue;
            thick += here;
            if (left < Least) continue;
            float stopped = left * (1 - MathF.Exp(-here * dense));
            left -= stopped;
            int upper = (y0 * HalfDeep + z / 2) * HalfWide, lower = (y1 * HalfDeep + z / 2) * HalfWide;
            sum += stopped * Vector3.Lerp(Vector3.Lerp(light[upper + x0], light[upper + x1], right), Vector3.Lerp(light[lower + x0], light[lower + x1], right), below);
            away += stopped * z;
        }
        float all = 1 / MathF.Max(1 - left, 1e-3f);
        return (sum * all, away * all * 2 / Deep, thick);
    }

    static byte Byte(float v) => (byte)Math.Clamp(v * 255 + .5f, 0, 255);
}
