using System;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// Light in the open air of a level, cell by cell: what falls on a face turned up and on a face turned down.
public sealed class LightGrid
{
    readonly Vector3 from;
    readonly float cell;
    internal readonly int CountX, CountY, CountZ;
    internal Vector3[] Above, Below;

    // How much more still lamps light a face turned that way than one turned against it. None without lamps.
    Vector3[]? alongX, alongZ;

    public LightGrid(in Bounds area, float cell = 1.25f)
    {
        (from, this.cell) = (area.Min, cell);
        var n = area.Size / cell;
        (CountX, CountY, CountZ) = ((int)MathF.Ceiling(n.X), (int)MathF.Ceiling(n.Y), (int)MathF.Ceiling(n.Z));
        Above = new Vector3[CountX * CountY * CountZ];
        Below = new Vector3[Above.Length];
    }

    internal Vector3 Centre(int i) => from + new Vector3(i % CountX + .5f, i / CountX / CountZ + .5f, i / CountX % CountZ + .5f) * cell;

    /// Faces that stand upright are lit by a fire beside them, too, of which those that lie know little.
    internal void Add(StillLamp[] lamps, RayScene scene)
    {
        if (lamps.Length == 0) return;
        (alongX, alongZ) = (new Vector3[Above.Length], new Vector3[Above.Length]);
        Parallel.For(0, Above.Length, i =>
        {
            var here = Centre(i);
            foreach (var lamp in lamps)
            {
                if (Vector3.DistanceSquared(here, lamp.Place) >= lamp.Range * lamp.Range) continue;
                alongX[i] += Along(Vector3.UnitX);
                alongZ[i] += Along(Vector3.UnitZ);

                Vector3 Along(Vector3 n) => lamp.On(scene, here, n) - lamp.On(scene, here, -n);
            }
        });
    }

    /// What still lamps add beside a point: to be multiplied with a face's normal.
    public (Vector3 AlongX, Vector3 AlongZ) Beside(Vector3 point) => alongX == null ? default : Around(point, alongX, alongZ!);

    /// The light around a point, blended between the cells beside it.
    public (Vector3 Above, Vector3 Below) Around(Vector3 point) => Around(point, Above, Below);

    (Vector3, Vector3) Around(Vector3 point, Vector3[] one, Vector3[] other)
    {
        var q = Vector3.Clamp((point - from) / cell - new Vector3(.5f),
            Vector3.Zero, new(CountX - 1.001f, CountY - 1.001f, CountZ - 1.001f));
        int x = (int)q.X, y = (int)q.Y, z = (int)q.Z;
        var f = q - new Vector3(x, y, z);
        Vector3 first = default, second = default;
        for (int k = 0; k < 8; k++)
        {
            int dx = k & 1, dy = k >> 1 & 1, dz = k >> 2;
            float weight = (dx == 1 ? f.X : 1 - f.X) * (dy == 1 ? f.Y : 1 - f.Y) * (dz == 1 ? f.Z : 1 - f.Z);
            int i = (Math.Min(y + dy, CountY - 1) * CountZ + Math.Min(z + dz, CountZ - 1)) * CountX + Math.Min(x + dx, CountX - 1);
            first += one[i] * weight;
            second += other[i] * weight;
        }
        return (first, second);
    }
}
