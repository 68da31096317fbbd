using System.Numerics;

namespace Game;

// An arm that holds the camera and is shortened by walls. It looks where it is swinging and gives way before it gets there,
// at once only to what would touch it, and grows back slowly: so the picture neither leaps at an edge nor looks into a wall.
// Its end keeps `clearance` metres from everything, and it takes `share` of the room there is.
public sealed class CameraBoom(float clearance, float share)
{
    public const float Feeler = .15f;                   // to each side; a wider one would give way to walls that he runs past
    const float Glance = .07f, Glances = 4;             // seconds between two looks ahead, and how many
    const float FastestSwing = 3, FastestDrift = 8;     // radians and metres a second that are taken for a movement which goes on
    const float FastestSidestep = 2;                    // the same while he stands: the camera only steps aside, and soon stops
    const float OtherWay = 1;                           // metres a second
    const float ShrinkRate = 16, GrowRate = 5;          // of what is left, a second
    const float ShrinkSpeed = 12;                       // metres a second
    const float Warp = 3;                               // metres that nobody runs in a frame

    readonly List<Collider> touched = [];
    float shortened, lastFull = float.PositiveInfinity;
    (Vector3 From, Vector3 Direction)? last;

    public void Reset() => (shortened, lastFull, last) = (0, float.PositiveInfinity, null);

    // How far it reaches in this frame. `carried`: metres a second at which its soldier runs, if that is known; none when he stands.
    // While the camera changes shoulders its foot may stand still in spite of them, and go with him in the next moment.
    public float Reach(Vector3 from, Vector3 direction, float length, int walls, Vector3? carried = null)
    {
        float full = share * length;
        float most = MathF.Min(full, Room(from, default, direction, length, walls));
        float wanted = full - MathF.Min(most, share * RoomAhead(from, direction, length, walls, carried));
        if (wanted > shortened) shortened = MathF.Min(wanted, shortened + MathF.Max(0, full - lastFull));      // a longer arm does not delay it
        lastFull = full;
        Ease(wanted);
        shortened = Math.Clamp(shortened, 0, full);
        bool isCut = last is not { } before || Vector3.Distance(from, before.From) > Warp;      // he may have a wall in his back
        if (isCut || full - shortened > most && Touches(from + direction * (full - shortened), walls)) shortened = full - most;
        last = (from, direction);
        return full - shortened;
    }

    // What only passes between soldier and camera hides him for a moment, which is less disturbing than a leap.
    bool Touches(Vector3 end, int walls)
    {
        Physics.InSphere(end, clearance, walls, touched);
        return touched.Count > 0;
    }

    void Ease(float wanted)
    {
        float part = Clock.Closing(wanted > shortened ? ShrinkRate : GrowRate);
        shortened += MathF.Min((wanted - shortened) * part, ShrinkSpeed * Clock.Delta);
    }

    // The least that it will have if it goes on moving as it does. The feeler is wide but flat: low cover passes below it.
    float RoomAhead(Vector3 from, Vector3 direction, float length, int walls, Vector3? carried)
    {
        var before = last ?? (from, direction);
        float fastest = carried == Vector3.Zero ? FastestSidestep : FastestDrift;
        Vector3 drift = Step(from - before.From, fastest), swing = Step(direction - before.Direction, FastestSwing);
        var span = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, direction)) * (Feeler - clearance);
        float room = length;
        for (int i = 0; i <= (drift == default && swing == default ? 0 : Glances); i++)
            room = MathF.Min(room, Room(from + drift * i, span, Vectors.Normalise(direction + swing * i), length, walls) + clearance);
        var along = Vectors.Towards(default, carried ?? default, FastestDrift) * Glance;
        for (int i = 1; i <= Glances && Vector3.Distance(along, drift) > OtherWay * Glance; i++)
            room = MathF.Min(room, Room(from + along * i, span, direction, length, walls) + clearance);
        return room;
    }

    // From one glance to the next.
    static Vector3 Step(Vector3 moved, float fastest) =>
        Clock.Delta > 0 ? Vectors.Towards(default, moved / Clock.Delta, fastest) * Glance : default;

    // How far a rod can be pushed broadside. One that has no room even at the start tells nothing: then a ray must do.
    float Room(Vector3 from, Vector3 span, Vector3 direction, float length, int walls)
    {
        if (!Physics.SweepCapsule(from - span, from + span, clearance, direction, length, walls, out var hit)) return length;
        if (hit.Distance > 0) return hit.Distance;
        return Physics.Ray(from, direction, out hit, length, walls) ? MathF.Max(0, hit.Distance - clearance) : length;
    }
}
