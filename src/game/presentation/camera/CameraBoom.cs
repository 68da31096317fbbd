using System.Numerics;

namespace Game;

// An arm that holds the camera and is shortened by walls. It gives way early and gently to what comes near, at once only to
// what would touch it, and grows back slowly: so the picture neither leaps at an edge nor looks into a wall.
public sealed class CameraBoom
{
    const float Thickness = .1f, Feeler = .3f;          // radii in metres
    const float ShrinkRate = 22, GrowRate = 7;          // of what is left, a second

    float shortened;

    public void Reset() => shortened = 0;

    // How far it reaches in this frame.
    public float Reach(Vector3 from, Vector3 direction, float length, int walls)
    {
        float most = Free(from, direction, length, Thickness, walls);
        float wanted = length - MathF.Min(most, Free(from, direction, length, Feeler, walls));
        shortened = float.Lerp(wanted, shortened, MathF.Exp(-(wanted > shortened ? ShrinkRate : GrowRate) * Clock.Delta));
        shortened = Math.Clamp(shortened, length - most, length);
        return length - shortened;
    }

    // To the far side of a ball that is pushed along. One that has no room even at the start tells nothing: then a ray must do.
    static float Free(Vector3 from, Vector3 direction, float length, float radius, int walls)
    {
        if (!Physics.SweepCapsule(from, from, radius, direction, length, walls, out var hit)) return length;
        if (hit.Distance > 0) return MathF.Min(length, hit.Distance + radius);
        return Physics.Ray(from, direction, out hit, length, walls) ? hit.Distance : length;
    }
}
