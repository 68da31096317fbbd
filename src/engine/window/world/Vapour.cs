using System;
using System.Numerics;

namespace Engine;

/// A cloud as a body of air that light falls through from above: its crown is bright, its foot lies in its own shade, and one sees its folds.
sealed class Vapour
{
    const int Side = 128, Deep = 48;                    // cells; depth counts towards the eye
    const float Sharp = 10;                             // how soon a ball is dense, from its rim inwards
    const float Shading = .19f, Hiding = .33f, Thickness = .045f;      // what a dense cell takes of the light, of what lies behind it, and adds to the opacity
    static readonly int[] upon = [10, 6, 0], uponSmoke = [7, 4, 0];      // smaller balls on a large one, on those, and on theirs; of smoke, few
    const float Melted = .11f, Torn = .36f, SmokeSharp = 5.5f;           // smoke's balls run into one another, and its rim is drawn out in wisps
    const int Near = 7;                                 // cells to each side that tell whether a place is a fold
    const float FoldDepth = 7;

    readonly record struct Spot(float Thickness, float Light, float Away, float Fold);

    readonly Spot[] seen = new Spot[Side * Side];

    /// A heap of balls, on each of which sit smaller ones, and others on those. Smoke is soft where a cloud of fire has hard folds.
    public Vapour(int seed, float smaller, bool isSmoke, params ReadOnlySpan<(float X, float Y, float Radius)> heap)
    {
        var (dense, chance, upon) = (new float[Side * Deep * Side], new Random(seed), isSmoke ? uponSmoke : Vapour.upon);
        if (isSmoke) Array.Fill(dense, -1);
        foreach (var (x, y, radius) in heap) Swell(new(x, y, -.1f), radius, 0);
        if (isSmoke) Tear(dense, seed);
        Shine(dense);
        Fold();

        void Swell(Vector3 at, float radius, int order)
        {
            Fill(dense, at, radius, isSmoke ? Melted : 0);
            float first = chance.NextSingle() * MathF.Tau;
            for (int i = 0; i < upon[order]; i++)
            {
                float ahead = 1 - 1.3f * (i + .5f) / upon[order], wide = MathF.Sqrt(1 - ahead * ahead);
                var (sin, cos) = MathF.SinCos(first + i * 2.4f);
                var way = new Vector3(wide * cos, wide * sin, isSmoke ? ahead * .6f : ahead);
                Swell(at + way * (radius * .82f), radius * smaller * (.45f + .85f * chance.NextSingle()), order + 1);
            }
        }
    }

    static void Fill(float[] dense, Vector3 at, float radius, float melted)
    {
        float reach = radius + melted * 2;
        for (int y = Cell(at.Y - reach, Side); y <= Cell(at.Y + reach, Side); y++)
            for (int z = Cell(at.Z - reach, Deep); z <= Cell(at.Z + reach, Deep); z++)
                for (int x = Cell(at.X - reach, Side); x <= Cell(at.X + reach, Side); x++)
                {
                    float inside = radius - Vector3.Distance(at, new((x + .5f) / Side * 2 - 1, (y + .5f) / Side * 2 - 1, (z + .5f) / Deep * 2 - 1));
                    ref float here = ref dense[(y * Deep + z) * Side + x];
                    if (melted == 0) here = MathF.Max(here, MathF.Min(1, inside * Sharp));
                    else
                    {
                        float both = MathF.Max(0, 1 - MathF.Abs(here - inside) / melted);
                        here = MathF.Max(here, inside) + both * both * melted / 4;
                    }
                }

        static int Cell(float at, int cells) => Math.Clamp((int)((at + 1) / 2 * cells), 0, cells - 1);
    }

    /// Makes how far within the balls a place is how dense it is there.
    static void Tear(float[] dense, int seed)
    {
        const float Outside = -Torn / 2, Inside = Torn / 2 + 1 / SmokeSharp, SheetsApart = 12;
        for (int i = 0; i < dense.Length; i++)
        {
            ref float here = ref dense[i];
            if (here is > Outside and < Inside)
            {
                int x = i % Side, z = i / Side % Deep, y = i / Side / Deep;
                float u = (float)x / Side, v = (float)y / Side, sheet = z / SheetsApart;
                here += (float.Lerp(Unrest(u, v, (int)sheet), Unrest(u, v, (int)sheet + 1), sheet % 1) - .5f) * Torn;
            }
            here = Math.Clamp(here * SmokeSharp, 0, 1);
        }

        float Unrest(float u, float v, int sheet) => Noise.Layers(u, v, 5, 5, 4, seed + sheet * 9);
    }

    /// Light sinks from layer to layer, spreads, and comes a little from the eye's side.
    void Shine(float[] dense)
    {
        float[] above = new float[(Deep + 1) * Side], light = new float[(Deep + 1) * Side];
        Array.Fill(above, 1);
        Array.Fill(light, 1);
        for (int y = Side - 1; y >= 0; y--, (above, light) = (light, above))
            for (int x = 0; x < Side; x++)
            {
                int before = x > 0 ? -1 : 0, after = x < Side - 1 ? 1 : 0;
                float left = 1, lit = 0, away = 0, mass = 0;
                for (int z = Deep - 1; z >= 0; z--)
                {
                    int at = z * Side + x;
                    float thick = dense[y * Deep * Side + at], taken = left * thick * Hiding;
                    light[at] = (above[at] * .5f + above[at + Side] * .3f + (above[at + before] + above[at + after]) * .1f) * (1 - thick * Shading);
                    lit += taken * light[at];
                    away += taken * (Deep - z) / Deep;
                    left -= taken;
                    mass += thick;
                }
                float opaque = MathF.Max(1 - left, 1e-3f);
                seen[y * Side + x] = new(1 - MathF.Exp(-mass * Thickness), lit / opaque, away / opaque, 0);
            }
    }

    /// Where a place lies deeper than those about it.
    void Fold()
    {
        for (int y = 0; y < Side; y++)
            for (int x = 0; x < Side; x++)
            {
                float away = 0, mass = 1e-3f;
                for (int j = Math.Max(0, y - Near); j <= Math.Min(Side - 1, y + Near); j++)
                    for (int i = Math.Max(0, x - Near); i <= Math.Min(Side - 1, x + Near); i++)
                    {
                        ref readonly var other = ref seen[j * Side + i];
                        away += other.Away * other.Thickness;
                        mass += other.Thickness;
                    }
                ref var here = ref seen[y * Side + x];
                here = here with { Fold = Math.Clamp(.5f + (here.Away - away / mass) * FoldDepth, 0, 1) };
            }
    }

    /// How thick it is at a place, -1 to 1 each way, how much light falls there, and how much that is a fold.
    public (float Thickness, float Light, float Fold) At(float u, float v)
    {
        float x = Math.Clamp((u + 1) / 2 * Side - .5f, 0, Side - 1.01f), y = Math.Clamp((v + 1) / 2 * Side - .5f, 0, Side - 1.01f);
        int at = (int)y * Side + (int)x;
        var spot = Vector3.Lerp(Vector3.Lerp(Of(at), Of(at + 1), x % 1), Vector3.Lerp(Of(at + Side), Of(at + Side + 1), x % 1), y % 1);
        return (spot.X, spot.Y, spot.Z);

        Vector3 Of(int i) => new(seen[i].Thickness, seen[i].Light, seen[i].Fold);
    }
}
