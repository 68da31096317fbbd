using System;
using System.Numerics;

namespace Engine;

/// Splinters, painted as many-sided stones with flat faces.
static class Facets
{
    const int Faces = 13;
    const float GoldenAngle = 2.39996f, Radius = .68f;
    static readonly Vector3[] shard = Sphere(.4f, .9f);
    static readonly Vector3 sun = Vector3.Normalize(new(-.45f, .8f, .55f));

    /// Where the faces of a stone look.
    static Vector3[] Sphere(float yaw, float pitch)
    {
        var all = new Vector3[Faces];
        var turn = Matrix4x4.CreateFromYawPitchRoll(yaw, pitch, 0);
        for (int i = 0; i < Faces; i++)
        {
            float y = 1 - 2 * (i + .5f) / Faces, wide = MathF.Sqrt(1 - y * y);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            all[i] = Vector3.TransformNormal(new(cos * wide, y, sin * wide), turn);
        }
        return all;
    }

    /// What flies about after a blast.
    public static (float Opacity, Vector3 Ink) Chip(float u, float v)
    {
        v *= 1.35f;
        float front = 9, back = -9;
        Vector3 seen = default;
        foreach (var face in shard)     // a look through the stone along z
        {
            float z = (Radius - u * face.X - v * face.Y) / face.Z;
            if (face.Z < 0) back = MathF.Max(back, z);
            else if (z < front) (front, seen) = (z, face);
        }
        return front <= back ? default : (MathF.Min(1, (front - back) * 8), new(.45f + .75f * MathF.Max(0, Vector3.Dot(seen, sun))));
    }
}
