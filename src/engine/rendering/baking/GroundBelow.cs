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
    readonly int[] corners;         // a corner of the topmost triangle; -1 where there is no ground

    /// <param name="area">From metres to shares of the picture: scale and offset.</param>
    public GroundBelow(MeshBuilder ground, int width, int height, Vector4 area)
    {
        (this.ground, this.width, this.height) = (ground, width, height);
        this.area = area * new Vector4(width, height, width, height);
        heights = new float[width * height];
        corners = new int[heights.Length];
        Array.Fill(heights, float.MinValue);
        Array.Fill(corners, -1);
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
                corners[y * width + x] = ground.Indices[triangle * 3];
            }
    }

    /// Out of reach where there is no ground; nothing beyond the picture.
    public float? Height(Vector3 at) => Pixel(at) is int pixel and >= 0 ? heights[pixel] : null;

    /// A corner of what lies there.
    public Vertex? Corner(Vector3 at) => Pixel(at) is int pixel and >= 0 && corners[pixel] >= 0 ? ground.Vertices[corners[pixel]] : null;

    int Pixel(Vector3 at)
    {
        var place = OnPicture(at);
        return place.X < 0 || place.Z < 0 || place.X >= width || place.Z >= height ? -1 : (int)place.Z * width + (int)place.X;
    }

    /// Pixels across and along, metres up.
    Vector3 OnPicture(Vector3 at) => new(at.X * area.X + area.Z, at.Y, at.Z * area.Y + area.W);
}
