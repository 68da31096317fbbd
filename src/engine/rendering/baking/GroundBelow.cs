using System;
using System.Numerics;

namespace Engine;

/// The top of the ground, seen from above in pixels.
sealed class GroundBelow
{
    readonly MeshBuilder ground;
    readonly Vector4 area;          // from metres to pixels: scale and offset
    readonly int width, height;
    readonly float[] heights;
    readonly int[] triangles;       // the topmost; -1 where there is no ground

    /// <param name="area">From metres to shares of the picture: scale and offset.</param>
    public GroundBelow(MeshBuilder ground, int width, int height, Vector4 area)
    {
        (this.ground, this.width, this.height) = (ground, width, height);
        this.area = area * new Vector4(width, height, width, height);
        heights = new float[width * height];
        triangles = new int[heights.Length];
        Array.Fill(heights, float.MinValue);
        Array.Fill(triangles, -1);
        for (int t = 0; t < ground.TriangleCount; t++) Draw(t);
    }

    void Draw(int triangle)
    {
        var (first, second, third) = ground.CornersOf(triangle);
        Vector3 a = OnPicture(first.Position), b = OnPicture(second.Position) - a, c = OnPicture(third.Position) - a;
        float size = b.X * c.Z - b.Z * c.X;
        if (MathF.Abs(size) < 1e-6f) return;
        Vector3 low = a + Vector3.Min(Vector3.Zero, Vector3.Min(b, c)), high = a + Vector3.Max(Vector3.Zero, Vector3.Max(b, c));
        for (int y = Math.Max(0, (int)low.Z); y <= Math.Min(height - 1, (int)high.Z); y++)
            for (int x = Math.Max(0, (int)low.X); x <= Math.Min(width - 1, (int)high.X); x++)
            {
                float dx = x + .5f - a.X, dz = y + .5f - a.Z, onB = (dx * c.Z - dz * c.X) / size, onC = (b.X * dz - b.Z * dx) / size;
                if (onB < -.01f || onC < -.01f || onB + onC > 1.01f) continue;
                float here = a.Y + b.Y * onB + c.Y * onC;
                if (here <= heights[y * width + x]) continue;
                heights[y * width + x] = here;
                triangles[y * width + x] = triangle;
            }
    }

    /// Out of reach where there is no ground; nothing beyond the picture.
    public float? Height(Vector3 at) => Pixel(at) is int pixel and >= 0 ? heights[pixel] : null;

    /// What lies there, with the colour and the slope that it has at this very place.
    public Vertex? Material(Vector3 at)
    {
        if (Pixel(at) is not (int pixel and >= 0) || triangles[pixel] < 0) return null;
        var (a, b, c) = ground.CornersOf(triangles[pixel]);
        Vector3 way = at - a.Position, toB = b.Position - a.Position, toC = c.Position - a.Position;
        float size = toB.X * toC.Z - toB.Z * toC.X;
        float onB = Math.Clamp((way.X * toC.Z - way.Z * toC.X) / size, 0, 1), onC = Math.Clamp((toB.X * way.Z - toB.Z * way.X) / size, 0, 1 - onB);
        return a with
        {
            Color = Mixed(0) | Mixed(8) | Mixed(16) | a.Color & 0xFF000000,
            Normal = Vector3.Normalize(a.Normal + (b.Normal - a.Normal) * onB + (c.Normal - a.Normal) * onC),
        };

        uint Mixed(int shift) =>
            (uint)((a.Color >> shift & 255) * (1 - onB - onC) + (b.Color >> shift & 255) * onB + (c.Color >> shift & 255) * onC + .5f) << shift;
    }

    int Pixel(Vector3 at)
    {
        var place = OnPicture(at);
        return place.X < 0 || place.Z < 0 || place.X >= width || place.Z >= height ? -1 : (int)place.Z * width + (int)place.X;
    }

    /// Pixels across and along, metres up.
    Vector3 OnPicture(Vector3 at) => new(at.X * area.X + area.Z, at.Y, at.Z * area.Y + area.W);
}
