using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What a winter leaves on a roof: thick in the middle, it hangs over the eaves in lobes.
static class RoofSnow
{
    /// <param name="roofAt">The roof's height at a place across it.</param>
    /// <param name="half">From the ridge to an eave.</param>
    public static void Build(MeshBuilder b, Func<float, float> roofAt, float half, float deep, int seed, bool isRound = false)
    {
        ReadOnlySpan<float> across = b.Coarse ? isRound ? [-1, -.85f, -.45f, 0, .45f, .85f, 1] : [-1, -.85f, 0, .85f, 1]
                : isRound ? [-1, -.92f, -.76f, -.6f, -.43f, -.22f, 0, .22f, .43f, .6f, .76f, .92f, 1] : [-1, -.92f, -.62f, -.3f, 0, .3f, .62f, .92f, 1],
            along = b.Coarse ? [-1, -.85f, -.2f, .85f, 1] : [-1, -.93f, -.6f, -.3f, 0, .3f, .62f, .93f, 1];
        int rows = along.Length + 2, columns = across.Length + 2;
        var at = new Vector3[rows, columns];
        for (int i = 0; i < rows; i++)
            for (int j = 0; j < columns; j++)
            {
                // The outermost ones lie under the edge.
                float z = along[Math.Clamp(i - 1, 0, along.Length - 1)], x = across[Math.Clamp(j - 1, 0, across.Length - 1)];
                bool isUnder = i == 0 || j == 0 || i == rows - 1 || j == columns - 1, isEnd = MathF.Abs(z) == 1, isSide = MathF.Abs(x) == 1;
                float lobe = .5f + .32f * MathF.Sin((x * 3.1f + z * 4.3f) * 1.7f + seed) + .18f * MathF.Sin((x * 5.3f - z * 6.1f) * 1.9f + seed * 3);
                float over = isUnder ? .03f : isEnd && isSide ? .07f : .09f + lobe * .1f;     // a corner goes both ways
                float px = x * half, py = roofAt(px);
                py += isUnder ? -.03f - lobe * .1f : isEnd || isSide ? .09f + lobe * .03f : MathF.Max(MathF.Abs(x),
                    MathF.Abs(z)) > .9f ? .21f + lobe * .03f : .24f + lobe * .1f;
                at[i, j] = new(px + (isSide ? MathF.Sign(x) * over : 0), py, z * deep / 2 + (isEnd ? MathF.Sign(z) * over : 0));
            }
        for (int i = 0; i < rows; i++)
            for (int j = 0; j < columns; j++)
            {
                var down = at[Math.Min(i + 1, rows - 1), j] - at[Math.Max(i - 1, 0), j];
                var aside = at[i, Math.Min(j + 1, columns - 1)] - at[i, Math.Max(j - 1, 0)];
                var outward = new Vector3(at[i, j].X, 0, at[i, j].Z) * 1e-4f;       // below a corner its neighbours meet
                int inwards = Math.Min(Math.Min(i, rows - 1 - i), Math.Min(j, columns - 1 - j));
                b.Paint = Hanging.Towards(Lying, inwards == 0 ? .1f : inwards == 1 ? .8f : 1);
                int here = b.Add(at[i, j], Vector3.Cross(down, aside) + outward, new(at[i, j].X, at[i, j].Z));
                if (i > 0 && j > 0) b.Quad(here, here - 1, here - columns - 1, here - columns);
            }
    }
}
