using System;
using System.Numerics;

namespace Engine;

/// What System.Numerics lacks for vectors. Angles are in degrees.
public static class Vectors
{
    /// Length 1, or 0 for a vector of length 0.
    public static Vector3 Normalise(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : default;
    }

    /// Whether two places are the same for all that the game can tell.
    public static bool Same(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;

    /// Axis by axis; a divisor of 0 gives 0.
    public static Vector3 Divide(Vector3 a, Vector3 b) => new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    /// The angle between two directions, 0 to 180; 0 if one has no length.
    public static float Angle(Vector3 a, Vector3 b)
    {
        double length = Math.Sqrt((double)a.LengthSquared() * b.LengthSquared());
        return length < 1e-15 ? 0 : (float)(Math.Acos(Math.Clamp(Vector3.Dot(a, b) / length, -1, 1)) * 180 / Math.PI);
    }

    /// Moves towards a goal by at most so much.
    public static Vector3 Towards(Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        float length = way.Length();
        return length <= most || length == 0 ? to : from + way / length * most;
    }

    /// Turns a vector towards another by at most so many degrees, and changes its length by at most so much.
    public static Vector3 TurnTowards(Vector3 from, Vector3 to, float degrees, float most = 0)
    {
        float a = from.Length(), b = to.Length();
        if (a < 1e-6f || b < 1e-6f) return Towards(from, to, most);
        float length = a + Math.Clamp(b - a, -most, most), angle = Angle(from, to);
        if (angle < 1e-3f) return to / b * length;
        var axis = Vector3.Cross(from, to);
        if (axis.LengthSquared() < 1e-12f)   // opposite: round by the side, so that what is level stays level
            axis = Vector3.Cross(Vector3.Cross(from, MathF.Abs(from.Y) < .9f * a ? Vector3.UnitY : Vector3.UnitX), from);
        return Vector3.Transform(from / a, Rotations.About(axis, MathF.Min(angle, degrees))) * length;
    }

    public static bool Finite(Vector3 v) => float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z);

    /// Brings a difference and its speed to nothing like a damped spring; 98 % are gone after 5.8 / rate seconds.
    public static void DieDown(ref Vector3 left, ref Vector3 speed, float rate, float seconds)
    {
        float fall = MathF.Exp(-rate * seconds);
        var pull = speed + left * rate;
        left = (left + pull * seconds) * fall;
        speed = (speed - pull * (rate * seconds)) * fall;
    }
}
