using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// What keeps things on the ground.
static class Footing
{
    const float Darkest = .66f;
    const float Smallest = .02f;        // square metres: letters and fittings keep one tone

    /// A shape whose paint is darker towards its foot, where shade and dirt gather. What glows stays as it is.
    /// <param name="reach">Metres, from its origin up.</param>
    public static Action<MeshBuilder, ShapeOptions> Standing(Action<MeshBuilder, ShapeOptions> build, float reach = 1) => (b, o) =>
    {
        int first = b.TriangleCount;
        build(b, o);
        float foot = b.At.Translation.Y;
        var done = new HashSet<int>();
        var vertices = CollectionsMarshal.AsSpan(b.Vertices);
        for (int triangle = first; triangle < b.TriangleCount; triangle++)
        {
            var (p, q, r) = b.CornersOf(triangle);
            if (Vector3.Cross(q.Position - p.Position, r.Position - p.Position).Length() < Smallest * 2) continue;
            for (int corner = 0; corner < 3; corner++)
            {
                int index = b.Indices[triangle * 3 + corner];
                ref var vertex = ref vertices[index];
                float height = (vertex.Position.Y - foot) / reach;
                if (height < 1 && vertex.Glow == 0 && done.Add(index)) vertex = vertex.Tint(float.Lerp(Darkest, 1, MathF.Max(height, 0)));
            }
        }
    };
}
