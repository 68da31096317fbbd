using System.Numerics;

namespace Game;

// Where those stand who find the place itself taken. A berth is so many metres to its right and ahead; zero is the place itself.
// Its height names the side: 1 counts from the far side of the cover, 2 from its other edge, 3 from that of the far side, 4 and 8 are its ends.
public partial class WayPoint
{
    const float ElbowRoom = .6f, ArmsLength = 1.2f, BodyRadius = .3f, BeltHeight = .7f, CoverReach = 1.2f;
    const float CameraRoom = 1.2f;      // beyond a berth, where that can be had

    const float ChestHeight = 1.3f, HalfBody = .3f, DeepestShelter = .75f, ShelterStep = .1f, NearerToWall = .25f;

    public static readonly Vector3 Beyond = Vector3.UnitY;

    // The best first.
    static readonly Vector3[] berths =
        [new(-.8f, 0, 0), new(.8f, 0, 0), new(0, 0, -.8f), new(-.75f, 0, -.75f), new(.75f, 0, -.75f), new(-1.3f, 0, 0), new(1.3f, 0, 0), new(0, 0, -1.6f)];

    readonly List<CharacterHuman> guests = [];
    readonly Vector3?[] shelters = new Vector3?[4];      // by side

    public static bool IsBeyond(Vector3 berth) => ((int)berth.Y & 1) != 0;

    // On the side that has the cover between him and the enemy, if it can be used. Where no berth is free, he shares the place itself.
    public Vector3 FreeBerth(CharacterHuman soldier, Vector3 toEnemy)
    {
        var side = Vector3.Dot(forward, toEnemy) < 0 && HasFarSideFor(soldier) ? Beyond : default;
        if (!IsClaimed(PlaceOf(side), soldier)) return side;
        return FreeBerth(soldier, side, CameraRoom) ?? FreeBerth(soldier, side, 0) ?? side;
    }

    // Answers the place. Another client may name anything: what is no berth means the point itself.
    public Vector3 TakeBerth(CharacterHuman soldier, Vector3 berth)
    {
        guests.Add(soldier);
        return IsKnown(berth) ? PlaceOf(berth) : position;
    }

    bool IsKnown(Vector3 berth)
    {
        if (IsAtEnd(berth)) return EndOf(berth) != 0;
        var near = berth with { Y = 0 };
        bool isAtOtherEdge = IsAtOtherEdge(berth);
        return berth.Y is 0 or 1 or 2 or 3 && (near == default || !isAtOtherEdge && Array.IndexOf(berths, near) >= 0)
            && (!IsBeyond(berth) || FarSide != 0) && (!isAtOtherEdge || IsCorner && OtherEdge(IsBeyond(berth)) != 0);
    }

    public void GiveUpBerth(CharacterHuman soldier) => guests.Remove(soldier);

    // From a corner's berths to where one is hidden from all whom he faces: nearer to the wall, and away from its edge as far as it reaches.
    public Vector3 Shelter(Vector3 berth)
    {
        ref var found = ref shelters[(int)berth.Y & 3];
        return found ??= FindShelter(berth with { X = 0, Z = 0 });
    }

    Vector3 FindShelter(Vector3 side)
    {
        var (front, chest) = (FrontOf(side), PlaceOf(side) + Vector3.UnitY * ChestHeight);
        var inward = -Outward(side);
        for (float way = DeepestShelter; way > 0; way -= ShelterStep)
        {
            var place = chest + inward * way;
            if (Physics.Ray(place + inward * HalfBody, front, out _, CoverReach, GameRayCheckLayer.GroundLayerMask)
                && !Physics.SweepCapsule(chest, chest, BodyRadius, inward, way, GameRayCheckLayer.GroundLayerMask, out _))
                return inward * way + front * NearerToWall;
        }
        return default;
    }

    // Where the cover is for who stands there.
    public Vector3 FrontOf(Vector3 side) => IsAtEnd(side) ? -WayToEnd(side) : IsBeyond(side) ? -forward : forward;

    Vector3 PlaceOf(Vector3 berth)
    {
        if (IsAtEnd(berth)) return MiddleOfCover + WayToEnd(berth) * EndOf(berth);
        float turn = IsBeyond(berth) ? -1 : 1;
        var middle = IsBeyond(berth) ? position + forward * FarSide : position;
        if (IsAtOtherEdge(berth)) middle -= Outward(default) * OtherEdge(IsBeyond(berth));
        return middle + right * (turn * berth.X) + forward * (turn * berth.Z);
    }

    Vector3? FreeBerth(CharacterHuman soldier, Vector3 side, float spare)
    {
        foreach (var near in berths)
        {
            var berth = near + side;
            var place = PlaceOf(berth);
            if (!IsClaimed(place, soldier) && CanStandAt(place, PlaceOf(side), spare) && CoversAsWell(berth, side) && KeepsBombsInReach(place))
                return berth;
        }
        return null;
    }

    bool IsClaimed(Vector3 place, CharacterHuman asker)
    {
        foreach (var guest in guests)
            if (guest != null && guest != asker && guest.Claims(place, RoomBeside(guest))) return true;
        foreach (var team in GameInfo.Current!.teamInfos)           // somebody at the next point, or between two
            foreach (var actor in team.actorPlayers)
                if (actor is CharacterHuman other && other != asker && !other.IsDead() && other.Claims(place, RoomBeside(other))) return true;
        return false;

        // Two who fight at one cover are to be seen as two.
        float RoomBeside(CharacterHuman other) => asker.IsSameTeam(other) ? ElbowRoom : ArmsLength;
    }

    static bool CanStandAt(Vector3 place, Vector3 middle, float spare)
    {
        Vector3 belt = middle + Vector3.UnitY * BeltHeight, way = place - middle;
        float reach = way.Length() + spare;
        return !Physics.SweepCapsule(belt, belt, BodyRadius, Vectors.Normalise(way), reach, GameRayCheckLayer.GroundLayerMask, out _)
            && IsGround(place);
    }

    static bool IsGround(Vector3 place) =>
        Physics.Ray(place + Vector3.UnitY * BeltHeight, -Vector3.UnitY, out _, BeltHeight + BodyRadius, GameRayCheckLayer.GroundLayerMask);

    // To the side of a corner he would stand in the open or face the wall.
    bool CoversAsWell(Vector3 berth, Vector3 side) => berth.X == 0 || !IsCorner && IsCovered(berth) == IsCovered(side);

    bool IsCovered(Vector3 berth) => Physics.Ray(PlaceOf(berth) + Vector3.UnitY * BeltHeight, FrontOf(berth), out _,
        CoverReach - berth.Z, GameRayCheckLayer.GroundLayerMask);

    bool KeepsBombsInReach(Vector3 place)
    {
        var level = GetLevelInfo();
        if (level == null) return true;
        foreach (var bomb in level.demolitionBombList)
            if (bomb != null && CharacterHuman.Reaches(position, bomb) && !CharacterHuman.Reaches(place, bomb)) return false;
        return true;
    }
}
