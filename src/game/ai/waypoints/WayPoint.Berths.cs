using System.Numerics;

namespace Game;

// Where those stand who find the point itself taken. A berth is so many metres to its right and ahead; zero is the point itself.
public partial class WayPoint
{
    const float ElbowRoom = .6f, BodyRadius = .3f, BeltHeight = .7f, CoverReach = 1.2f;
    const float CameraRoom = 1.2f;      // beyond a berth, where that can be had

    // The best first.
    static readonly Vector3[] berths =
        [new(-.8f, 0, 0), new(.8f, 0, 0), new(0, 0, -.8f), new(-.75f, 0, -.75f), new(.75f, 0, -.75f), new(0, 0, -1.6f)];

    readonly List<CharacterHuman> guests = [];

    // Where none is free, he shares the point itself.
    public Vector3 FreeBerth(CharacterHuman soldier) =>
        IsClaimed(position, soldier) ? FreeBerth(soldier, CameraRoom) ?? FreeBerth(soldier, 0) ?? default : default;

    // Answers the place. Another client may name anything: what is no berth means the point itself.
    public Vector3 TakeBerth(CharacterHuman soldier, Vector3 berth)
    {
        guests.Add(soldier);
        return Array.IndexOf(berths, berth) >= 0 ? PlaceOf(berth) : position;
    }

    public void GiveUpBerth(CharacterHuman soldier) => guests.Remove(soldier);

    Vector3 PlaceOf(Vector3 berth) => position + right * berth.X + forward * berth.Z;

    Vector3? FreeBerth(CharacterHuman soldier, float spare)
    {
        foreach (var berth in berths)
        {
            var place = PlaceOf(berth);
            if (!IsClaimed(place, soldier) && CanStandAt(place, spare) && CoversAsWell(berth) && KeepsBombsInReach(place)) return berth;
        }
        return null;
    }

    bool IsClaimed(Vector3 place, CharacterHuman asker)
    {
        foreach (var guest in guests)
            if (guest != null && guest != asker && guest.Claims(place, ElbowRoom)) return true;
        return false;
    }

    bool CanStandAt(Vector3 place, float spare)
    {
        Vector3 belt = position + Vector3.UnitY * BeltHeight, way = place - position;
        float reach = way.Length() + spare;
        return !Physics.SweepCapsule(belt, belt, BodyRadius, Vectors.Normalise(way), reach, GameRayCheckLayer.GroundLayerMask, out _)
            && Physics.Ray(belt + way, -Vector3.UnitY, out _, BeltHeight + BodyRadius, GameRayCheckLayer.GroundLayerMask);
    }

    // To the side of a corner he would stand in the open or face the wall.
    bool CoversAsWell(Vector3 berth) => berth.X == 0 || !IsCorner && IsCovered(berth) == IsCovered(default);

    bool IsCovered(Vector3 berth) =>
        Physics.Ray(PlaceOf(berth) + Vector3.UnitY * BeltHeight, forward, out _, CoverReach - berth.Z, GameRayCheckLayer.GroundLayerMask);

    bool KeepsBombsInReach(Vector3 place)
    {
        var level = GetLevelInfo();
        if (level == null) return true;
        foreach (var bomb in level.demolitionBombList)
            if (bomb != null && CharacterHuman.Reaches(position, bomb) && !CharacterHuman.Reaches(place, bomb)) return false;
        return true;
    }
}
