using System.Numerics;

namespace Game;

// Where a throw will end, for whoever aims it: it flies over his cover or into it, and bounces off walls until it goes off on a floor.
public sealed partial class Grenade
{
    // Where it will leave the hand of somebody who turns to the target first.
    public static Vector3 HandOf(GameActor thrower, Vector3 target) => LeavesHandAt(thrower.position, target - thrower.position);

    // Of who holds it already, behind or above his shoulder, and swings it over his head.
    public Vector3 LeavesHandAt() => LeavesHandAt(OwnerActor!.NextAside);

    Vector3 LeavesHandAt(Vector3 aside) => LeavesHandAt(OwnerActor!.position + aside, OwnerActor.FigureForward);

    static Vector3 LeavesHandAt(Vector3 feet, Vector3 facing)
    {
        const float Ahead = .78f, Up = 1.55f;       // metres
        return feet + Ahead * Vectors.Normalise(facing with { Y = 0 }) + Up * Vector3.UnitY;
    }

    // What a throw meets well before its target, such as the roof that he stands under.
    public Vector3? ObstacleTo(Vector3 start, Vector3 end, float speed) => Foresee(start, end, speed, toTheEnd: false).Obstacle;

    public Vector3? ObstacleFromHand(Vector3 aside, Vector3 end, float speed) => ObstacleTo(LeavesHandAt(aside), end, speed);

    public Vector3 LandingFromHand(Vector3 end, float speed) => Foresee(LeavesHandAt(), end, speed, toTheEnd: true).Landing;

    (Vector3? Obstacle, Vector3 Landing) Foresee(Vector3 start, Vector3 end, float speed, bool toTheEnd)
    {
        const int Pieces = 24, Longest = 3 * Pieces;
        const float Girth = .07f, NearEnough = 2;       // metres
        const float Least = .04f;           // seconds: off a wall close by it still has a way to fall
        float seconds = FlightTime(start, end, speed), time = MathF.Max(seconds / Pieces, Least);
        var (velocity, place, first) = (CalculateForce(start, end, seconds), start, (Vector3?)null);
        for (int i = 0; i < Longest && ((place - start) with { Y = 0 }).Length() < MaxFlyDistance; i++)
        {
            var way = velocity * time + Physics.Gravity * (time * time / 2);
            if (!Physics.SweepCapsule(place, place, Girth, way, way.Length(), GameRayCheckLayer.GroundLayerMask, out var hit))
            {
                place += way;
                velocity += Physics.Gravity * time;
                continue;
            }
            first ??= hit.Point;
            place = hit.Point + hit.Normal * (Girth + .01f);
            if (!toTheEnd || GrenadeCheckByLayer(hit.Layer)) break;
            velocity = Rebound(velocity + Physics.Gravity * (time * hit.Distance / way.Length()), hit);
        }
        return (first is { } met && Vector3.Distance(met, end) > NearEnough && Away(met) < Away(end) ? met : null, place);

        // The floor behind whom it is thrown at is in nobody's way.
        float Away(Vector3 from) => ((from - start) with { Y = 0 }).Length();
    }

    static Vector3 Rebound(Vector3 velocity, in RayHit wall)
    {
        float speed = MathF.Max(0, -Vector3.Dot(velocity, wall.Normal));
        var back = velocity + (1 + (wall.Surface != null ? wall.Surface.Bounce : 0)) * speed * wall.Normal;
        return wall.Surface != null ? back / 2 : back;
    }
}
