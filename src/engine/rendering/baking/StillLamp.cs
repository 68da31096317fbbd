using System;
using System.Numerics;

namespace Engine;

/// A lamp whose light is cast once, with the level's.
public readonly record struct StillLamp(Vector3 Place, Vector3 Light, float Range)
{
    // A lamp is no point: shade has an edge as soft as this, in metres.
    static readonly Vector3[] parts = [new(.3f, 0, .1f), new(-.3f, .1f, -.1f), new(0, -.1f, .3f), new(.1f, .1f, -.3f)];

    /// What of it falls on a face at a point, turned towards n.
    public Vector3 On(RayScene scene, Vector3 point, Vector3 n)
    {
        var way = Place - point;
        float far2 = way.LengthSquared(), near = 1 - far2 / (Range * Range);
        if (near <= 0) return default;
        float facing = Vector3.Dot(way, n) / MathF.Sqrt(far2 + 1e-4f), open = 0;
        if (facing <= 0) return default;
        foreach (var part in parts)
        {
            var there = way + part;
            float distance = there.Length();
            if (!scene.Cast(point, there / distance, distance, out _, true)) open += 1f / parts.Length;
        }
        return Light * (near * near * near * facing * open);
    }
}
