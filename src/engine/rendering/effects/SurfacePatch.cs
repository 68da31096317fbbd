using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A small disc laid on what is seen of a model: it follows its form and ends at its edges.
static class SurfacePatch
{
    /// The middle, and what goes round it.
    public const int Corners = 1 + Rays;

    /// Metres between the form that stops shots and the one that is seen.
    public const float Deep = .12f;

    /// Metres between a shot that meets no face and the one that it marks.
    const float Beside = .06f;

    const int Rays = 16, Probes = 8;
    const float Facing = .5f;           // a face that turns away more is round the corner
    const float Step = .012f, Gap = .001f;      // metres: a plate on a wall belongs to it, a batten does not

    static readonly List<(Vector3 A, Vector3 B, Vector3 C)> near = [], seen = [];

    /// Its corners around a point, which it moves onto the surface. False where nothing of the model is seen.
    public static bool Find(Model model, Vector3 at, ref Vector3 normal, float radius, Span<Vector3> corners)
    {
        Gather(model, at, radius + Deep + Beside);
        float before = Strike(at, normal, out var facing);
        // Into a joint between two boards, or past a corner that has been planed off: what is beside it has taken the shot.
        for (int probe = 0; facing == default && probe < 2 * Probes; probe++)
        {
            var (level, rise) = Across(normal);
            var (s, c) = MathF.SinCos(probe * MathF.Tau / Probes);
            var aside = at + (level * c + rise * s) * (probe < Probes ? Beside / 2 : Beside);
            before = Strike(aside, normal, out facing);
            if (facing != default) at = aside;
        }
        if (facing == default) return false;
        at += normal * before;
        var up = normal = Vector3.Normalize(facing);
        var (x, y) = Across(up);
        seen.Clear();
        foreach (var (a, b, c) in near)
        {
            var plane = Vector3.Cross(c - a, b - a);
            if (Vector3.Dot(plane, normal) > Facing * plane.Length()) seen.Add((Flat(a), Flat(b), Flat(c)));
        }
        corners[0] = at;
        for (int i = 0; i < Rays; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / Rays);
            var (far, height) = Reach(new(c, s), radius);
            corners[1 + i] = at + (x * c + y * s) * far + normal * height;
        }
        return true;

        Vector3 Flat(Vector3 corner) => new(Vector3.Dot(corner - at, x), Vector3.Dot(corner - at, y), Vector3.Dot(corner - at, up));
    }

    /// How far before or behind a point the outermost face lies that looks that way there, and its plane; none where nothing does.
    static float Strike(Vector3 at, Vector3 normal, out Vector3 facing)
    {
        float before = -Deep;
        facing = default;
        foreach (var (a, b, c) in near)
        {
            var plane = Vector3.Cross(c - a, b - a);
            float steep = Vector3.Dot(plane, normal);
            if (steep < Facing * plane.Length() || steep < 1e-9f) continue;
            float height = Vector3.Dot(a - at, plane) / steep;
            if (height < before || height > Deep || !Covers(at + normal * height, a, b, c, plane)) continue;
            (before, facing) = (height, plane);
        }
        return before;
    }

    /// Two directions on a surface: level, and up along it.
    public static (Vector3 X, Vector3 Y) Across(Vector3 normal)
    {
        var x = Vectors.Normalise(Vector3.Cross(normal, MathF.Abs(normal.Y) > .7f ? Vector3.UnitX : Vector3.UnitY));
        return (x, Vector3.Cross(x, normal));
    }

    /// The model's triangles around a point, clockwise as seen from outside.
    static void Gather(Model model, Vector3 at, float radius)
    {
        near.Clear();
        var mesh = model.MeshAt(Detail.Near);
        var outward = model.Object.Matrix;
        if (mesh == null || !Matrix4x4.Invert(outward, out var inward)) return;
        var middle = Vector3.Transform(at, inward);
        var around = new Bounds(middle, middle).Grow(radius * Vector3.TransformNormal(Vector3.UnitX, inward).Length());
        for (int i = mesh.Near(0, around); i < mesh.Indices.Length; i = mesh.Near(i + 3, around))
        {
            ref var a = ref mesh.Vertices[mesh.Indices[i]];
            ref var b = ref mesh.Vertices[mesh.Indices[i + 1]];
            ref var c = ref mesh.Vertices[mesh.Indices[i + 2]];
            if (!new Bounds(a.Position, a.Position).Join(b.Position).Join(c.Position).Meets(around)) continue;
            bool isClockwise = Vector3.Dot(Vector3.Cross(c.Position - a.Position, b.Position - a.Position), a.Normal + b.Normal + c.Normal) >= 0;
            Vector3 p = Vector3.Transform(a.Position, outward), q = Vector3.Transform(b.Position, outward), r = Vector3.Transform(c.Position, outward);
            near.Add(isClockwise ? (p, q, r) : (p, r, q));
        }
    }

    static bool Covers(Vector3 point, Vector3 a, Vector3 b, Vector3 c, Vector3 plane) =>
        Vector3.Dot(Vector3.Cross(point - a, b - a), plane) >= 0 && Vector3.Dot(Vector3.Cross(point - b, c - b), plane) >= 0
        && Vector3.Dot(Vector3.Cross(point - c, a - c), plane) >= 0;

    /// How far the surface goes on that way from the middle, and how high it lies there.
    static (float Far, float Height) Reach(Vector2 way, float radius)
    {
        float far = 0, height = 0;
        for (bool goesOn = true; goesOn && far < radius;)
        {
            goesOn = false;
            foreach (var (a, b, c) in seen)
            {
                var (from, to) = Crossed(way, a, b, c);
                if (from > far + Gap || to < far + Gap) continue;
                var plane = Vector3.Cross(c - a, b - a);
                if (MathF.Abs(At(far) - height) > Step) continue;
                float end = MathF.Min(to, radius);
                (far, height, goesOn) = (end, At(end), true);

                float At(float along) => a.Z - (plane.X * (way.X * along - a.X) + plane.Y * (way.Y * along - a.Y)) / plane.Z;
            }
        }
        return (far, height);
    }

    /// Between which distances a line from the middle runs over a triangle.
    static (float From, float To) Crossed(Vector2 way, Vector3 a, Vector3 b, Vector3 c)
    {
        float from = 0, to = float.MaxValue, turn = MathF.Sign((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X));
        Cut(a, b);
        Cut(b, c);
        Cut(c, a);
        return to < from ? (float.MaxValue, 0) : (from, to);

        void Cut(Vector3 p, Vector3 q)
        {
            float inX = (p.Y - q.Y) * turn, inY = (q.X - p.X) * turn;         // towards the triangle's inside
            float here = -(p.X * inX + p.Y * inY), rise = way.X * inX + way.Y * inY;
            if (MathF.Abs(rise) < 1e-9f) { if (here < 0) to = -1; }
            else if (rise > 0) from = MathF.Max(from, -here / rise);
            else to = MathF.Min(to, -here / rise);
        }
    }
}
