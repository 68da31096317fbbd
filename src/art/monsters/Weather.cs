using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// What years outside do to a machine's paint: pale where it looks up, dirty towards the foot, black about what fires or smokes.
static class Weather
{
    const float Pale = .3f, Dirty = .6f;

    /// Where soot comes from, and how far it reaches.
    public readonly record struct Soot(Vector3 At, float Reach);

    /// <param name="foot">The height at which it is dirtiest.</param>
    /// <param name="top">The height from which on it is clean.</param>
    public static void Wear(MeshBuilder b, float foot, float top, params ReadOnlySpan<Soot> soot)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices))
        {
            if (vertex.Glow > 0) continue;
            float clean = Math.Clamp((vertex.Position.Y - foot) / (top - foot), 0, 1), light = 1 - Dirty * (1 - clean) * (1 - clean);
            light *= 1 + Pale * MathF.Max(0, vertex.Normal.Y);
            foreach (var source in soot) light *= .22f + .78f * Math.Clamp(Vector3.Distance(vertex.Position, source.At) / source.Reach, 0, 1);
            vertex = vertex.Tint(light);
        }
    }
}
