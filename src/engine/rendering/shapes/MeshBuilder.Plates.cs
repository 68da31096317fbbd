using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// An outline drawn in the z (forward) / y (up) plane, given a thickness along x and bevelled rims.
    /// The outline may be concave. Corners flatter than about 40 degrees shade as a curve.
    /// </summary>
    public void Plate(ReadOnlySpan<Vector2> outline, float thickness, float bevel = .004f, float x = 0)
    {
        if (thickness < MinSize) return;
        bool sharp = bevel <= MinBevel;
        bevel = sharp ? 0 : MathF.Min(bevel, thickness * .45f);
        int n = outline.Length;
        var points = outline.ToArray();
        if (Area(points) < 0) Array.Reverse(points);        // counter-clockwise: outside is to the right of each side

        var edge = new Vector2[n];                          // outward normal of the side that begins at each corner
        for (int i = 0; i < n; i++)
        {
            var along = Vector2.Normalize(points[(i + 1) % n] - points[i]);
            edge[i] = new(along.Y, -along.X);
        }
        var inner = new Vector2[n];                         // the flat part, drawn back by the bevel
        for (int i = 0; i < n; i++)
        {
            var both = edge[(i + n - 1) % n] + edge[i];
            inner[i] = points[i] - both * (bevel / MathF.Max(.35f, Vector2.Dot(both, edge[i])));
        }

        var cap = new int[2, n];
        var rim = new int[2, n, 2];                         // [.., 0] belongs to the side before the corner, [.., 1] to the one after
        for (int s = 0; s < 2; s++)
            for (int i = 0; i < n; i++)
            {
                int sign = s * 2 - 1;
                float half = sign * thickness / 2, side = half - sign * bevel;
                cap[s, i] = Add(new(x + half, inner[i].Y, inner[i].X), new(sign, 0, 0), inner[i]);
                Vector2 before = edge[(i + n - 1) % n], after = edge[i];
                if (Vector2.Dot(before, after) > .77f) rim[s, i, 0] = rim[s, i, 1] = Rim(Vector2.Normalize(before + after));
                else (rim[s, i, 0], rim[s, i, 1]) = (Rim(before), Rim(after));

                int Rim(Vector2 normal) =>
                    Add(new(x + side, points[i].Y, points[i].X), new(0, normal.Y, normal.X), new(points[i].X + points[i].Y, side));
            }

        foreach (var (a, b, c) in Triangles(inner))
            for (int s = 0; s < 2; s++) Triangle(cap[s, a], cap[s, b], cap[s, c]);
        for (int i = 0; i < n; i++)
        {
            int j = (i + 1) % n;
            for (int s = 0; s < 2 && !sharp; s++) Bevel(cap[s, i], cap[s, j], rim[s, j, 0], rim[s, i, 1]);
            Quad(rim[0, i, 1], rim[0, j, 0], rim[1, j, 0], rim[1, i, 1]);
        }
    }

    static float Area(Vector2[] p)
    {
        float area = 0;
        for (int i = 0; i < p.Length; i++) area += Cross(default, p[i], p[(i + 1) % p.Length]);
        return area;
    }

    static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// Cuts an outline into triangles, corner by corner.
    static List<(int, int, int)> Triangles(Vector2[] p)
    {
        var left = new List<int>();
        for (int i = 0; i < p.Length; i++) left.Add(i);
        var triangles = new List<(int, int, int)>();
        while (left.Count > 3)
        {
            int ear = 0;
            while (ear < left.Count && !IsEar(ear)) ear++;
            if (ear == left.Count) ear = 0;
            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        triangles.Add((left[0], left[1], left[2]));
        return triangles;

        bool IsEar(int i)
        {
            int a = left[(i + left.Count - 1) % left.Count], b = left[i], c = left[(i + 1) % left.Count];
            if (Cross(p[a], p[b], p[c]) <= 1e-9f) return false;
            foreach (int k in left)
                if (k != a && k != b && k != c && Cross(p[a], p[b], p[k]) >= 0
                    && Cross(p[b], p[c], p[k]) >= 0 && Cross(p[c], p[a], p[k]) >= 0) return false;
            return true;
        }
    }
}
