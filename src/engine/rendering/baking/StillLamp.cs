using System;
using System.Numerics;

namespace Engine;

/// A lamp whose light is cast once, with the level's.
/// <param name="Forward">Where the middle of its cone points.</param>
/// <param name="Edge">The cosine of that cone; -1 for a lamp that shines all around.</param>
public readonly record struct StillLamp(Vector3 Place, Vector3 Light, float Range, Vector3 Forward = default, float Edge = -1)
{
    const float Soft = .32f,        // share of the cone in which its light fades out
        Relief = .12f;              // metres: ribs and bolts beside a point do not shade it

    // A lamp is no point: shade has an edge as soft as this, in metres.
    static readonly Vector3[] parts = [new(.3f, 0, .1f), new(-.3f, .1f, -.1f), new(0, -.1f, .3f), new(.1f, .1f, -.3f)];

    internal static StillLamp Of(Lamp lamp) => new(lamp.Object.Position, Daylight.Linear(lamp.Color) * lamp.Intensity, lamp.Range,
        lamp.Object.Forward, lamp.Cone < 180 ? MathF.Cos(float.DegreesToRadians(lamp.Cone)) : -1);

    /// What of it falls on a face at a point, turned towards n. Light that is then thrown on needs no soft shade.
    public Vector3 On(RayScene scene, Vector3 point, Vector3 n, bool softly = true)
    {
        point += n * Relief;
        var way = Place - point;
        float far2 = way.LengthSquared(), near = 1 - far2 / (Range * Range);
        if (near <= 0) return default;
        way /= MathF.Sqrt(far2 + 1e-4f);
        float facing = Vector3.Dot(way, n), open = 0;
        if (facing <= 0) return default;
        if (Edge > -1) facing *= Math.Clamp((-Vector3.Dot(way, Forward) - Edge) / ((1 - Edge) * Soft), 0, 1);
        if (facing <= 0) return default;
        var tried = softly ? parts : parts.AsSpan(0, 1);
        foreach (var part in tried)
        {
            var there = Place + part - point;
            float distance = there.Length();
            if (!scene.Cast(point, there / distance, distance, out _, true)) open += 1f / tried.Length;
        }
        return Light * (near * near * facing * open);
    }
}
