using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// The soft dark rim on the ground around whatever stands on it, for which the cast light is too coarse: the outlines of all things a
/// little above the ground, as strokes.
static class ContactShade
{
    /// What is lower lies on the ground rather than stands on it: rugs, plates, planks.
    const float Above = .08f;

    const float Width = .12f, Soft = .34f, Tone = .42f;

    /// A face as broad as this one throws the full shade; pebbles and blades of grass throw next to none.
    const float Broad = .16f, Shortest = .025f;

    public static List<GroundStroke> Around(MeshBuilder things, MeshBuilder ground, GroundPicture picture)
    {
        var heights = Heights(ground, picture);
        var strokes = new List<GroundStroke>();
        Span<Vector3> corners = stackalloc Vector3[3];
        for (int t = 0; t < things.TriangleCount; t++)
        {
            var (a, b, c) = things.CornersOf(t);
            (corners[0], corners[1], corners[2]) = (a.Position, b.Position, c.Position);
            var middle = OnPicture((a.Position + b.Position + c.Position) / 3, picture);
            if (middle.X < 0 || middle.Z < 0 || middle.X >= picture.Width || middle.Z >= picture.Height) continue;
            float height = heights[(int)middle.Z * picture.Width + (int)middle.X] + Above;
            Vector3 from = default, to = default;
            int ends = 0;
            for (int i = 0; i < 3; i++)
            {
                Vector3 p = corners[i], q = corners[(i + 1) % 3];
                if (p.Y < height == q.Y < height) continue;
                (from, to) = (to, Vector3.Lerp(p, q, (height - p.Y) / (q.Y - p.Y)));
                ends++;
            }
            float breadth = Vector3.Distance(from, to);
            if (ends < 2 || breadth < Shortest) continue;
            strokes.Add(new(new(from.X, from.Z), new(to.X, to.Z), Width, float.Lerp(1, Tone, MathF.Min(1, breadth / Broad)), Soft));
        }
        return strokes;
    }

    /// Of the ground at each pixel; where there is none, out of reach.
    static float[] Heights(MeshBuilder ground, GroundPicture picture)
    {
        var heights = new float[picture.Width * picture.Height];
        Array.Fill(heights, float.MinValue);
        for (int t = 0; t < ground.TriangleCount; t++)
        {
            var (first, second, third) = ground.CornersOf(t);
            Vector3 a = OnPicture(first.Position, picture), b = OnPicture(second.Position, picture) - a, c = OnPicture(third.Position, picture) - a;
            float area = b.X * c.Z - b.Z * c.X;
            if (MathF.Abs(area) < 1e-6f) continue;
            Vector3 low = a + Vector3.Min(Vector3.Zero, Vector3.Min(b, c)), high = a + Vector3.Max(Vector3.Zero, Vector3.Max(b, c));
            for (int y = Math.Max(0, (int)low.Z); y <= Math.Min(picture.Height - 1, (int)high.Z); y++)
                for (int x = Math.Max(0, (int)low.X); x <= Math.Min(picture.Width - 1, (int)high.X); x++)
                {
                    float dx = x + .5f - a.X, dz = y + .5f - a.Z, onB = (dx * c.Z - dz * c.X) / area, onC = (b.X * dz - b.Z * dx) / area;
                    if (onB < -.01f || onC < -.01f || onB + onC > 1.01f) continue;
                    ref float height = ref heights[y * picture.Width + x];
                    height = MathF.Max(height, a.Y + b.Y * onB + c.Y * onC);
                }
        }
        return heights;
    }

    /// Pixels across and along, metres up.
    static Vector3 OnPicture(Vector3 at, GroundPicture picture) =>
        new((at.X * picture.Area.X + picture.Area.Z) * picture.Width, at.Y, (at.Z * picture.Area.Y + picture.Area.W) * picture.Height);
}
