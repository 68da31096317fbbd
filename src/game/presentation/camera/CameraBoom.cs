using System.Numerics;

namespace Game;

// An arm that holds the camera and is shortened by walls. It gives way early and gently to what comes near, at once only to
// what would touch it, and grows back slowly: so the picture neither leaps at an edge nor looks into a wall.
// Its end keeps `clearance` metres from everything, and it takes `share` of the room there is.
public sealed class CameraBoom(float clearance, float share)
{
    const float Feeler = .28f;                          // radius; less than a soldier keeps from walls
    const float ShrinkRate = 22, GrowRate = 7;          // of what is left, a second

    float shortened;

    public void Reset() => shortened = 0;

    // How far it reaches in this frame.
    public float Reach(Vector3 from, Vector3 direction, float length, int walls)
    {
        float full = share * length;
        float most = MathF.Min(full, Room(from, direction, length, clearance, walls));
        float wanted = MathF.Min(most, share * (Room(from, direction, length, Feeler, walls) + Feeler));
        float rate = full - wanted > shortened ? ShrinkRate : GrowRate;
        shortened = Math.Clamp(float.Lerp(full - wanted, shortened, MathF.Exp(-rate * Clock.Delta)), full - most, full);
        return full - shortened;
    }

    // How far a ball can be pushed. One that has no room even at the start tells nothing: then a ray must do.
    static float Room(Vector3 from, Vector3 direction, float length, float radius, int walls)
    {
        if (!Physics.SweepCapsule(from, from, radius, direction, length, walls, out var hit)) return length;
        if (hit.Distance > 0) return hit.Distance;
        return Physics.Ray(from, direction, out hit, length, walls) ? MathF.Max(0, hit.Distance - radius) : length;
    }
}
