using System;
using System.Numerics;

namespace Engine;

/// A box along the world's axes, by its lowest and highest corner.
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// Holds nothing; joined with anything it gives that.
    public static readonly Bounds Empty = new(new(float.MaxValue), new(float.MinValue));

    /// The box around a point that reaches half of a size to every side.
    public static Bounds Around(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public Bounds Join(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds Join(in Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// The box grown by so much to every side.
    public Bounds Grow(float by) => new(Min - new Vector3(by), Max + new Vector3(by));

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;
    public bool Meets(in Bounds other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y
        && Max.Y >= other.Min.Y && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    /// How far a point is from the box, 0 inside.
    public float Distance(Vector3 point) => Vector3.Distance(point, Vector3.Clamp(point, Min, Max));

    /// The box around this one after it was moved and turned.
    public Bounds Transform(in Matrix4x4 m)
    {
        if (IsEmpty) return this;
        Vector3 centre = Vector3.Transform(Centre, m), half = Size / 2;
        var reach = new Vector3(
            MathF.Abs(m.M11) * half.X + MathF.Abs(m.M21) * half.Y + MathF.Abs(m.M31) * half.Z,
            MathF.Abs(m.M12) * half.X + MathF.Abs(m.M22) * half.Y + MathF.Abs(m.M32) * half.Z,
            MathF.Abs(m.M13) * half.X + MathF.Abs(m.M23) * half.Y + MathF.Abs(m.M33) * half.Z);
        return new(centre - reach, centre + reach);
    }
}
