using System;
using System.Numerics;

namespace Engine;

/// Rotations in the world's axes: x right, y up, z forward, left-handed; degrees everywhere.
/// Euler angles (x, y, z) turn about z, then x, then y. Positive pitch looks down, positive yaw turns from forward to the right.
public static class Rotations
{
    const float Rad = MathF.PI / 180, Deg = 180 / MathF.PI;

    public static Quaternion About(Vector3 axis, float degrees)
    {
        axis = Vectors.Normalise(axis);
        return axis == default ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis, degrees * Rad);
    }

    public static Quaternion FromEuler(Vector3 angles) => FromEuler(angles.X, angles.Y, angles.Z);
    public static Quaternion FromEuler(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(y * Rad, x * Rad, z * Rad);

    /// Each angle from 0 to below 360.
    public static Vector3 ToEuler(Quaternion q)
    {
        float length = q.LengthSquared();
        if (length < 1e-12f) return default;
        float sin = 2 * (q.W * q.X - q.Y * q.Z) / length;
        if (MathF.Abs(sin) > .99999f)   // straight up or down: only the sum of yaw and roll is known
            return new(Wrap(MathF.CopySign(90, sin)), Wrap(2 * MathF.Atan2(q.Y, q.W) * Deg), 0);
        return new(Wrap(MathF.Asin(sin) * Deg),
            Wrap(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), length - 2 * (q.X * q.X + q.Y * q.Y)) * Deg),
            Wrap(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), length - 2 * (q.X * q.X + q.Z * q.Z)) * Deg));
    }

    /// The same angle from 0 to below 360.
    public static float Wrap(float degrees)
    {
        degrees %= 360;
        if (degrees < 0) degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }

    /// The same angle above -180 and up to 180.
    public static float Signed(float degrees) => Wrap(degrees) is var a && a > 180 ? a - 360 : a;

    /// Forward side along a direction; a direction without length gives the fallback.
    public static Quaternion Look(Vector3 forward, Vector3 up, Quaternion? otherwise = null)
    {
        var z = Vectors.Normalise(forward);
        if (z == default) return otherwise ?? Quaternion.Identity;
        var x = Vectors.Normalise(Vector3.Cross(up, z));
        if (x == default) x = Vectors.Normalise(Vector3.Cross(MathF.Abs(z.Y) > .9f ? new(0, 0, -MathF.Sign(z.Y)) : Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// The shortest turn that takes one direction to another.
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        float angle = Vectors.Angle(from, to);
        if (angle < 1e-3f) return Quaternion.Identity;
        var axis = Vector3.Cross(from, to);
        if (axis.LengthSquared() < 1e-12f)
            axis = Vector3.Cross(from, MathF.Abs(Vectors.Normalise(from).X) < .9f ? Vector3.UnitX : Vector3.UnitY);
        return About(axis, angle);
    }

    /// Degrees from one rotation to another, 0 to 180.
    public static float Angle(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(Quaternion.Normalize(a), Quaternion.Normalize(b))))) * Deg;

    /// Turns towards a goal by at most so many degrees.
    public static Quaternion Towards(Quaternion from, Quaternion to, float degrees)
    {
        float angle = Angle(from, to);
        return angle <= degrees || angle == 0 ? to : Quaternion.Slerp(from, to, degrees / angle);
    }

    /// The axis times the angle in radians, the short way round.
    public static Vector3 ToVector(Quaternion q)
    {
        if (q.W < 0) q = -q;
        var axis = new Vector3(q.X, q.Y, q.Z);
        float sin = axis.Length();
        return sin < 1e-5f ? axis * 2 : axis * (2 * MathF.Atan2(sin, q.W) / sin);
    }

    public static Quaternion FromVector(Vector3 v)
    {
        float angle = v.Length();
        var (sin, cos) = MathF.SinCos(angle / 2);
        return new(v * (angle < 1e-5f ? .5f : sin / angle), cos);
    }
}
