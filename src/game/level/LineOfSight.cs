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

    // Nor a bomb's crate, which stops shots, too.
    public static bool IsFreeToShoot(Vector3 eye, Vector3 place) =>
        !Physics.Ray(eye, place - eye, out _, Vector3.Distance(eye, place), GameRayCheckLayer.ShotStopperMask);
}
