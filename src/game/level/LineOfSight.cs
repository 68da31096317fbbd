using System.Numerics;

namespace Game;

public static class LineOfSight
{
    // Whether no wall or floor of the level lies between. The last metres count for nothing where the thing itself stops rays.
    public static bool IsFree(Vector3 eye, Vector3 place, float shortOf = 0)
    {
        var way = place - eye;
        return !Physics.Ray(eye, way, out _, way.Length() - shortOf, GameRayCheckLayer.GroundLayerMask);
    }

    // Houses are drawn with roofs and upper storeys, but what stops feet and shots ends below them. Whoever looks down from higher up looks past
    // walls of that height, and not over them. `low`: a place near the ground.
    public static bool PassesRoof(Vector3 low, Vector3 high)
    {
        const float Eaves = 2.3f, Overhang = .4f, Storey = 3;        // metres
        if (high.Y < low.Y + Eaves / 2 || !Physics.Ray(low, -Vector3.UnitY, out var ground, Storey, GameRayCheckLayer.GroundLayerMask)) return false;
        float eaves = ground.Point.Y + Eaves;
        if (low.Y >= eaves || high.Y <= eaves) return false;
        var under = Vector3.Lerp(low, high, (eaves - low.Y) / (high.Y - low.Y));
        var way = (high - under) with { Y = 0 };
        return Physics.SweepCapsule(under, under, Overhang, way, way.Length(), GameRayCheckLayer.GroundLayerMask, out _);
    }

    // Nor a bomb's crate, which stops shots, too.
    public static bool IsFreeToShoot(Vector3 eye, Vector3 place) =>
        !Physics.Ray(eye, place - eye, out _, Vector3.Distance(eye, place), GameRayCheckLayer.ShotStopperMask);
}
