using System.Numerics;

namespace Engine;

/// How fast something moves, measured from where it is seen. A leap counts as none: sounds are moved to their actors.
struct Velocity
{
    const float Fastest = 80;

    Vector3 place;
    double time;
    Vector3 value;

    public void Forget() => (time, value) = (0, default);

    public Vector3 Measure(Vector3 now, double clock)
    {
        if (clock == time) return value;
        value = time > 0 ? (now - place) / (float)(clock - time) : default;
        if (value.LengthSquared() > Fastest * Fastest) value = default;
        (place, time) = (now, clock);
        return value;
    }
}
