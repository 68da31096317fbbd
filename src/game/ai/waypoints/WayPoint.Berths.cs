using System.Numerics;

namespace Game;

// Where those stand who find the point itself taken.
public partial class WayPoint
{
    const float ElbowRoom = .6f, BodyRadius = .3f, BeltHeight = .7f, CoverReach = 1.2f;
    const float CameraRoom = 1.2f;      // beyond a berth, where that can be had

    // To the right and ahead, the best first.
    static readonly Vector2[] berths = [new(-.8f, 0), new(.8f, 0), new(0, -.8f), new(-.75f, -.75f), new(.75f, -.75f), new(0, -1.6f)];

    readonly List<CharacterHuman> guests = [];

    public void GiveUpBerth(CharacterHuman soldier) => guests.Remove(soldier);

    public Vector3 TakeBerth(CharacterHuman soldier)
    {
        var place = IsClaimed(position) ? FreeBerth(CameraRoom) ?? FreeBerth(0) ?? position : position;
        guests.Add(soldier);
        return place;
    }

    Vector3? FreeBerth(float spare)
    {
        foreach (var berth in berths)
        {
            var place = position + right * berth.X + forward * berth.Y;
            if (!IsClaimed(place) && CanStandAt(place, spare) && (berth.X == 0 || berth.Y < 0 || IsAsGoodBeside(place))) return place;
        }
        return null;
    }

    bool IsClaimed(Vector3 place)
    {
        foreach (var guest in guests)
            if (guest != null && guest.Claims(place, ElbowRoom)) return true;
        return false;
    }

    bool CanStandAt(Vector3 place, float spare)
    {
        Vector3 belt = position + Vector3.UnitY * BeltHeight, way = place - position;
        float reach = way.Length() + spare;
        return !Physics.SweepCapsule(belt, belt, BodyRadius, Vectors.Normalise(way), reach, GameRayCheckLayer.GroundLayerMask, out _)
            && Physics.Ray(belt + way, -Vector3.UnitY, out _, BeltHeight + BodyRadius, GameRayCheckLayer.GroundLayerMask);
    }

    // Beside a corner he would stand in the open or face the wall.
    bool IsAsGoodBeside(Vector3 place) => !IsCorner && IsCovered(place) == IsCovered(position);

    bool IsCovered(Vector3 place) =>
        Physics.Ray(place + Vector3.UnitY * BeltHeight, forward, out _, CoverReach, GameRayCheckLayer.GroundLayerMask);
}
