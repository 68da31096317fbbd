using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Paints chains of mountains as a level sees them, all around. The picture tells of each place how much sun it has, what lies there
/// (woods, rock, snow) and how much air is before it; sky.frag gives it the colours of the hour.
/// </summary>
sealed class Mountains
{
    public const int Width = 6144, Height = 480;

    /// How high above the horizon it reaches, in radians.
    public const float Reach = .46f;

    const float Near = 130, Far = 760;
    const int Steps = 460, Streaks = 920;

    /// <param name="Turn">Where the first of its spurs runs.</param>
    readonly record struct Peak(Vector2 Middle, float Half, float High, int Spurs, float Turn);

    readonly List<Peak> peaks = [];
    readonly Skyline skyline;
    readonly Vector3 toSun;
    readonly float[] ways = new float[Steps];

    // Column by column, from near to far: the great forms alone, and all there is.
    readonly float[] forms = new float[Width * Steps], heights = new float[Width * Steps];

    Mountains(Skyline skyline, Vector3 toSun)
    {
        (this.skyline, this.toSun) = (skyline, toSun);
        var chance = new Random(skyline.Seed);
        foreach (var chain in skyline.Chains)
            for (int i = 0; i < chain.Count; i++)
            {
                float size = .55f + chance.NextSingle() * .45f, share = (i + .2f + .6f * chance.NextSingle()) / chain.Count;
                var (sin, cos) = MathF.SinCos(float.Lerp(skyline.From, skyline.To, share) * MathF.PI / 180);
                peaks.Add(new(new Vector2(sin, cos) * chain.Away * (.94f + .12f * chance.NextSingle()), chain.Half * (.75f + size * .4f), chain.High * size,
                    chance.Next(4, 7), chance.NextSingle()));
            }
        for (int i = 0; i < Steps; i++) ways[i] = Near * MathF.Pow(Far / Near, i / (Steps - 1f));
    }

    public static byte[] Paint(Skyline skyline, Vector3 toSun) => new Mountains(skyline, toSun).Paint();

    byte[] Paint()
    {
        Parallel.For(0, Width, Raise);
        var pixels = new byte[Width * Height * 4];
        Parallel.For(0, Width, column => Paint(column, pixels));
        return pixels;
    }

    static Vector2 Way(int column)
    {
        var (sin, cos) = MathF.SinCos((column + .5f) / Width * MathF.Tau);
        return new(sin, cos);
    }

    void Raise(int column)
    {
        var way = Way(column);
        Span<int> before = stackalloc int[peaks.Count];
        int count = 0;
        for (int i = 0; i < peaks.Count; i++)
        {
            var middle = peaks[i].Middle;
            if (Vector2.Dot(middle, way) > 0 && MathF.Abs(middle.X * way.Y - middle.Y * way.X) < peaks[i].Half + 40) before[count++] = i;
        }
        if (count == 0) return;
        for (int i = 0; i < Steps; i++) (forms[column * Steps + i], heights[column * Steps + i]) = HeightAt(way * ways[i], before[..count]);
    }

    // Spurs run down from each summit with gullies between them, smaller ones on their sides, and all of it is bent and broken a little.
    (float Form, float All) HeightAt(Vector2 at, ReadOnlySpan<int> before)
    {
        var bent = at + new Vector2(Rough(at, 70, 0), Rough(at, 70, 1)) * 46 + new Vector2(Rough(at, 27, 2), Rough(at, 27, 3)) * 16;
        float form = 0, all = 0;
        foreach (int i in before)
        {
            var peak = peaks[i];
            var off = bent - peak.Middle;
            float away = off.Length() / peak.Half;
            if (away > 1) continue;
            float turn = (MathF.Atan2(off.Y, off.X) / MathF.Tau + 1) * peak.Spurs + peak.Turn;
            turn += .22f * MathF.Sin(turn * MathF.Tau / peak.Spurs + i);
            float cut = MathF.Min(1, away * 2.6f), down = away * (1 + (1 - Ridge(turn)) * .55f * cut);
            form = MathF.Max(form, peak.High * Slope(down));
            all = MathF.Max(all, peak.High * Slope(down + (1 - Ridge(turn * 3 + .5f + away * .6f)) * .1f * cut));
        }
        if (all <= 0) return default;
        all += (Rough(at, 13, 5) * 7 + Rough(at, 6, 6) * 3.4f + Rough(at, 2.8f, 7) * 1.4f) * MathF.Min(1, all / 14);
        if (all < skyline.WoodTo - 4) all += Firs(at) * Smoothing.Step(0, 6, all);
        return (form, all);

        static float Slope(float down) => MathF.Max(0, 1 - down) is var left ? left * (.45f + .55f * left) : 0;
        static float Ridge(float turn) => MathF.Abs(Noise.Fraction(turn) * 2 - 1);
    }

    float Rough(Vector2 at, float size, int layer) => Noise.Cells(at.X / size, at.Y / size, 4096, 4096, skyline.Seed * 31 + layer) - .5f;

    // One in each square: cones, whose tops make the woods' edge.
    float Firs(Vector2 at)
    {
        const float Square = 5.4f;
        var cell = new Vector2(MathF.Floor(at.X / Square), MathF.Floor(at.Y / Square));
        float size = .5f + Scattered(cell, 11) * .5f;
        var middle = (cell + new Vector2(.35f + .3f * Scattered(cell, 12), .35f + .3f * Scattered(cell, 13))) * Square;
        return MathF.Max(0, 1 - (at - middle).Length() / (Square * .42f * size)) * 8.5f * size;
    }

    float Scattered(Vector2 cell, int layer) => Noise.Cells(cell.X, cell.Y, 4096, 4096, skyline.Seed * 31 + layer);

    // From near to far, whatever rises above what stands before it is seen.
    void Paint(int column, byte[] pixels)
    {
        Span<Vector4> sums = stackalloc Vector4[Height];
        sums.Clear();
        var way = Way(column);
        Vector3 outward = new(way.X, 0, way.Y), aside = new(way.Y, 0, -way.X);
        // Everywhere one side of each spur lies in the sun and one in the shade: the sun is moved aside for it.
        float side = Math.Clamp(Vector3.Dot(toSun, aside) * 4, -1, 1);
        var light = Vector3.Normalize(aside * side * .8f - outward * (.75f - .55f * MathF.Abs(side)) + Vector3.UnitY * .42f);
        int first = column * Steps, left = (column + Width - 2) % Width * Steps, right = (column + 2) % Width * Steps;
        Span<float> ups = stackalloc float[Steps];
        for (int i = 0; i < Steps; i++) ups[i] = MathF.Atan(heights[first + i] / ways[i]) / Reach * Height;
        float top = 0, before = 0;
        Vector4 last = default;
        for (int i = 2; i < Steps - 2; i++)
        {
            float up = ups[i] > ups[i + 1] ? Crest(ups, i) : ups[i];
            if (up > top && heights[first + i] > .3f)
            {
                if (last == default) last = LookAt(i - 1);
                var look = LookAt(i);
                for (int y = (int)top; y <= Math.Min((int)up, Height - 1); y++)
                {
                    float from = MathF.Max(top, y), to = MathF.Min(up, y + 1);
                    sums[y] += Vector4.Lerp(last, look, Math.Clamp(((from + to) / 2 - before) / MathF.Max(up - before, .001f), 0, 1)) * (to - from);
                }
                top = up;
                last = look;
            }
            else last = default;
            before = up;
        }
        for (int y = 0; y < Height; y++)
        {
            var sum = sums[y];
            int at = (y * Width + column) * 4;
            for (int part = 0; part < 3; part++) pixels[at + part] = (byte)MathF.Min(sum[part] * 255, 255);
            pixels[at + 3] = (byte)MathF.Min(sum.W * 255, 255);
        }

        // It mostly lies between two steps: where the slope before it meets the one behind. Else each edge would be a saw.
        static float Crest(ReadOnlySpan<float> ups, int i)
        {
            float crest = ups[i];
            for (int from = i - 1; from <= i; from++)
            {
                float rise = ups[from] - ups[from - 1], fall = ups[Math.Min(from + 2, Steps - 1)] - ups[from + 1];
                float share = (ups[from + 1] - fall - ups[from]) / (rise - fall);
                if (share is > 0 and < 1) crest = MathF.Max(crest, ups[from] + rise * share);
            }
            return crest;
        }

        Vector4 LookAt(int i)
        {
            float far = ways[i], height = heights[first + i], wide = 4 * far * MathF.Tau / Width, deep = ways[i + 1] - ways[i - 1];
            Vector3 form = Normal(forms), all = Normal(heights);
            float sun = Vector3.Dot(Vector3.Normalize(form * .65f + all * .35f), light);
            float lit = Smoothing.Step(.2f, .34f, sun) * .7f + Smoothing.Step(.4f, .85f, sun) * .3f;
            float streak = Noise.Cells(column * (Streaks / (float)Width), height / 9, Streaks, 4096, skyline.Seed) - .5f;
            // It lies deeper the higher up, in gullies and where it is less steep.
            float holds = .42f + (height - skyline.SnowFrom) * .0053f + (forms[first + i] - height) * .02f + streak * .16f;
            float snow = Smoothing.Step(-.02f, .02f, holds - (1 - all.Y) * 1.05f);
            float wood = Smoothing.Step(1.5f, -1.5f, height - skyline.WoodTo - streak * 8);
            float air = 1 - MathF.Exp(-MathF.Max(0, far - 170) / 700), low = Math.Clamp(1 - height / (far * .15f), 0, 1);
            return new(lit, .5f + .5f * snow * (1 - wood) - .5f * wood, air + (1 - air) * low * low * .85f, 1);

            Vector3 Normal(float[] of) => Vector3.Normalize(Vector3.UnitY
                - aside * ((of[right + i] - of[left + i]) / wide) - outward * ((of[first + i + 1] - of[first + i - 1]) / deep));
        }
    }
}
