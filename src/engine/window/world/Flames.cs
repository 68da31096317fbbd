using System;
using System.Numerics;

namespace Engine;

/// Flames, and the ground that they burn. What is painted of a flame is how thick it would be in still air, and the air that moves it: card.frag joins them.
static class Flames
{
    /// A flame's tongue: where it stands, its height, and half its width.
    readonly record struct Tongue(float At, float Height, float Width);

    static readonly Tongue[] broad =
        [new(-.02f, .99f, .36f), new(-.4f, .58f, .26f), new(.34f, .8f, .24f), new(.62f, .42f, .18f), new(-.66f, .36f, .16f), new(.16f, .5f, .3f)];
    static readonly Tongue[] slim = [new(.1f, .99f, .34f), new(-.3f, .72f, .26f), new(.46f, .5f, .24f), new(-.62f, .34f, .18f)];
    static readonly Tongue[] loose = [new(0, .92f, .4f)];

    /// What is painted where a flame ends, and by how much more for each unit within it.
    public const float Edge = .3f, Steep = 1.6f;

    /// How far a place lies within a heap of tongues that melt into each other: between two of them the edge is round, as it is between real ones.
    static float Within(Tongue[] tongues, float across, float height)
    {
        const float Melted = 20, Tapers = 1.5f, Swells = 2.2f, Pointed = 1.5f;
        float sum = 0;
        foreach (var tongue in tongues)
        {
            float share = Math.Clamp(height / tongue.Height, 0, 1);
            float width = tongue.Width * MathF.Pow(1 - share, Tapers) * (1 + Swells * share) - MathF.Max(0, height - tongue.Height) * Pointed;
            sum += MathF.Exp(Melted * (width - MathF.Abs(across - tongue.At)));
        }
        return MathF.Log(sum) / Melted;
    }

    public static (float Thick, Vector3 Air) Flame(float across, float height, CardShape shape)
    {
        var tongues = shape switch { CardShape.Flame => broad, CardShape.Tongue => slim, _ => loose };
        return (Edge + Steep * Within(tongues, across, height), new(Air(4, 4, 1, 3), .5f + 1.35f * (Air(8, 5, 3, 11) - .5f), Air(3, 8, 1, 21)));

        // It repeats in all but the last pixel, which is the first again.
        float Air(int columns, int rows, int layers, int seed)
        {
            const float Pixel = 1f / 256;
            return Noise.Layers(((across + 1) / 2 - Pixel / 2) / (1 - Pixel), (height - Pixel / 2) / (1 - Pixel), columns, rows, layers, seed);
        }
    }

    /// Ground that still burns: black crust, and fire in its cracks, broad in some places and nearly out in others.
    public static (float Opacity, Vector3 Ink) Coals(float u, float v)
    {
        const float Pieces = 6.5f;
        float away = MathF.Sqrt(u * u + v * v), grain = Noise.Layers((u + 1) / 2, (v + 1) / 2, 9, 9, 3, 41) - .5f, inside = .9f - away + .34f * grain;
        float patch = Smoothing.Step(.2f, .62f, Noise.Layers((u + 1) / 2, (v + 1) / 2, 5, 5, 2, 47)), heat = Smoothing.Step(0, .7f, inside) * patch;
        float glow = Smoothing.Step(.02f + .42f * heat, 0, Seam((u + .35f * grain) * Pieces, (v - .35f * grain) * Pieces)) * (.3f + .7f * patch);
        var fire = Vector3.Lerp(new(.95f, .2f, .02f), new(1, .72f, .2f), Smoothing.Step(.45f, 1, glow * heat));
        return (Smoothing.Step(0, .16f, inside) * Math.Clamp((.98f - away) * 9, 0, 1),
            Vector3.Lerp(new Vector3(.15f, .09f, .07f) * (1 + grain), fire, glow * Smoothing.Step(.05f, .3f, inside)));
    }

    /// How far a place is from the nearest border between two pieces of broken crust.
    static float Seam(float x, float y)
    {
        float first = 9, second = 9;
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        for (int j = row - 1; j <= row + 1; j++)
            for (int i = column - 1; i <= column + 1; i++)
            {
                float off = new Vector2(x - i - .1f - .8f * Noise.Cells(i, j, 64, 64, 51), y - j - .1f - .8f * Noise.Cells(i, j, 64, 64, 57)).Length();
                (first, second) = (MathF.Min(first, off), MathF.Min(second, MathF.Max(first, off)));
            }
        return (second - first) / 2;
    }

    /// What a blast burns into the ground: soot with a torn edge, which it has blown outwards in streaks of all lengths; the ground shows through.
    public static (float Opacity, Vector3 Ink) Scorch(float u, float v)
    {
        const int Rays = 17, Fine = 61;
        float away = MathF.Sqrt(u * u + v * v), bearing = MathF.Atan2(v, u) / MathF.Tau + .5f;
        float blown = Noise.Cells(bearing * Rays, 0, Rays, 1, 83) * (.4f + .6f * Noise.Cells(bearing * Fine, 0, Fine, 1, 89));
        float grain = Noise.Layers((u + 1) / 2, (v + 1) / 2, 10, 10, 4, 97) - .5f, inside = .42f + .52f * blown - away + .3f * grain;
        float burnt = Smoothing.Step(0, .035f, inside) * (.5f + .7f * Math.Clamp(inside, 0, .4f)) * (1 + .5f * grain);
        float swept = Smoothing.Step(.26f, .04f, away + .4f * grain);
        return (burnt * (1 - .35f * swept) * Math.Clamp((.98f - away) * 9, 0, 1), Vector3.Lerp(new(.42f, .38f, .36f), Vector3.One, swept));
    }
}
