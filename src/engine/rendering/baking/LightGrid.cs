using System;
using System.Numerics;

namespace Engine;

/// Light in the open air of a level, cell by cell: what falls on a face turned up and on a face turned down.
public sealed class LightGrid
{
    readonly Vector3 from;
    readonly float cell;
    internal readonly int CountX, CountY, CountZ;
    internal Vector3[] Above, Below;

    public LightGrid(in Bounds area, float cell = 1.25f)
    {
        (from, this.cell) = (area.Min, cell);
        var n = area.Size / cell;
        (CountX, CountY, CountZ) = ((int)MathF.Ceiling(n.X), (int)MathF.Ceiling(n.Y), (int)MathF.Ceiling(n.Z));
        Above = new Vector3[CountX * CountY * CountZ];
        Below = new Vector3[Above.Length];
    }

    internal Vector3 Centre(int i) => from + new Vector3(i % CountX + .5f, i / CountX / CountZ + .5f, i / CountX % CountZ + .5f) * cell;

    /// The light around a point, blended between the cells beside it.
    public (Vector3 Above, Vector3 Below) Around(Vector3 point)
    {
        var q = Vector3.Clamp((point - from) / cell - new Vector3(.5f),
            Vector3.Zero, new(CountX - 1.001f, CountY - 1.001f, CountZ - 1.001f));
        int x = (int)q.X, y = (int)q.Y, z = (int)q.Z;
        var f = q - new Vector3(x, y, z);
        Vector3 above = default, below = default;
        for (int k = 0; k < 8; k++)
        {
            int dx = k & 1, dy = k >> 1 & 1, dz = k >> 2;
            float weight = (dx == 1 ? f.X : 1 - f.X) * (dy == 1 ? f.Y : 1 - f.Y) * (dz == 1 ? f.Z : 1 - f.Z);
            int i = (Math.Min(y + dy, CountY - 1) * CountZ + Math.Min(z + dz, CountZ - 1)) * CountX + Math.Min(x + dx, CountX - 1);
            above += Above[i] * weight;
            below += Below[i] * weight;
        }
        return (above, below);
    }
}
