using System.Numerics;

namespace Game;

// Where those stand who find the place itself taken.
public partial class WayPoint
{
    const float ElbowRoom = .75f, ArmsLength = 1.2f, SeenPastHimself = 1.6f, FightingRoom = 2, BodyRadius = .3f, BeltHeight = .7f, CoverReach = 1.2f;
    const float CameraRoom = 1.2f;      // beyond a berth, where that can be had

    const float ChestHeight = 1.3f, HalfBody = .3f, DeepestShelter = .75f, ShelterStep = .1f, NearerToWall = .25f;

    // Beside the place of each side. The best first: where the cover is broad enough no barrel is in another's back. Most covers are 2 m broad, and hide
    // two only shoulder to shoulder.
    static readonly (float Right, float Ahead)[] besides =
        [(-1.3f, 0), (1.3f, 0), (-.76f, 0), (.76f, 0), (0, -.8f), (-.75f, -.75f), (.75f, -.75f), (0, -1.6f),
            (-2.1f, 0), (2.1f, 0), (0, -2.4f)];      // from an enemy

    readonly List<CharacterHuman> guests = [];
    readonly Vector3?[] shelters = new Vector3?[4];      // by side

    static bool IsBeyond(CoverSide side) => (side & CoverSide.Beyond) != 0;

    // On the side that has the cover between him and the enemy, if it can be used, and else as near to that as there is room.
    // Not upon an enemy who is there, if any other place is left. Where no berth is free, he shares the place itself.
    public Berth FreeBerth(CharacterHuman soldier, Vector3 toEnemy)
    {
        bool isBeyond = Vector3.Dot(forward, toEnemy) < 0 && HasFarSideFor(soldier);
        var (side, other) = isBeyond ? (CoverSide.Beyond, CoverSide.Near) : (CoverSide.Near, CoverSide.Beyond);
        foreach (float room in (ReadOnlySpan<float>)[FightingRoom, ArmsLength])
        {
            if (FreeBerth(soldier, side, room) is { } berth) return berth;
            if ((isBeyond || room == FightingRoom) && FreeEnd(soldier) is { } end) return end;
            if ((isBeyond || room == FightingRoom && HasFarSideFor(soldier)) && FreeBerth(soldier, other, room) is { } across) return across;
        }
        return side;
    }

    // On the enemy's side: across the cover he would see nothing of him.
    public Berth? BerthBeside(CharacterHuman? enemy, CharacterHuman soldier) =>
        enemy == null ? null : FreeBerth(soldier, enemy.HidingSide, FightingRoom) ?? FreeBerth(soldier, enemy.HidingSide, ArmsLength);

    Berth? FreeBerth(CharacterHuman soldier, CoverSide side, float room) =>
        !IsClaimed(PlaceOf(side), soldier, room) ? side : FreeBerth(soldier, side, room, CameraRoom) ?? FreeBerth(soldier, side, room, 0);

    Berth? FreeEnd(CharacterHuman soldier) =>
        CanHideAtEnd(CoverSide.RightEnd, soldier) ? CoverSide.RightEnd : CanHideAtEnd(CoverSide.LeftEnd, soldier) ? CoverSide.LeftEnd : null;

    // Answers the place. What is no berth here means the point itself.
    public Vector3 TakeBerth(CharacterHuman soldier, ref Berth berth)
    {
        guests.Add(soldier);
        if (!IsKnown(berth)) berth = default;
        return PlaceOf(berth);
    }

    bool IsKnown(Berth berth)
    {
        var side = berth.Side;
        if (IsAtEnd(side)) return !berth.IsBesideOthers && EndOf(side) != 0;
        bool isAtOtherEdge = IsAtOtherEdge(side);
        return (!berth.IsBesideOthers || !isAtOtherEdge && Array.IndexOf(besides, (berth.Right, berth.Ahead)) >= 0)
            && (!IsBeyond(side) || FarSide != 0) && (!isAtOtherEdge || IsCorner && OtherEdge(IsBeyond(side)) != 0);
    }

    public void GiveUpBerth(CharacterHuman soldier) => guests.Remove(soldier);

    // From a corner's berths to where one is hidden from all whom he faces: nearer to the wall, and away from its edge as far as it reaches.
    public Vector3 Shelter(CoverSide side)
    {
        if (!IsCorner || IsAtEnd(side)) return default;
        ref var found = ref shelters[(int)side];
        return found ??= FindShelter(side);
    }

    Vector3 FindShelter(CoverSide side)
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
    public Vector3 FrontOf(CoverSide side) => IsAtEnd(side) ? -WayToEnd(side) : IsBeyond(side) ? -forward : forward;

    Vector3 PlaceOf(Berth berth)
    {
        var side = berth.Side;
        if (IsAtEnd(side)) return MiddleOfCover + WayToEnd(side) * EndOf(side);
        float turn = IsBeyond(side) ? -1 : 1;
        var middle = IsBeyond(side) ? FarPlace : position;
        if (IsAtOtherEdge(side)) middle -= Outward(CoverSide.Near) * OtherEdge(IsBeyond(side));
        return middle + right * (turn * berth.Right) + forward * (turn * berth.Ahead);
    }

    Berth? FreeBerth(CharacterHuman soldier, CoverSide side, float room, float spare)
    {
        foreach (var (toRight, ahead) in besides)
        {
            var berth = new Berth(side, toRight, ahead);
            var place = PlaceOf(berth);
            if (!IsClaimed(place, soldier, room) && CanStandAt(place, PlaceOf(side), spare) && CoversAsWell(berth, side) && KeepsBombsInReach(place))
                return berth;
        }
        return null;
    }

    // `room`: what he leaves an enemy. The computer's soldiers make room for a mate's player: the middle of the cover, which hides best, is his.
    bool IsClaimed(Vector3 place, CharacterHuman asker, float room = ArmsLength)
    {
        foreach (var guest in guests)
            if (guest != null && IsIn(guest)) return true;
        foreach (var team in GameInfo.Current!.teamInfos)           // somebody at the next point, or between two
            foreach (var actor in team.actorPlayers)
                if (actor is CharacterHuman other && !other.IsDead() && IsIn(other)) return true;
        return false;

        bool IsIn(CharacterHuman other) => other != asker && !MakesRoom(other) && other.Claims(place, RoomBeside(other));

        bool MakesRoom(CharacterHuman other) => asker.IsPlayedByPerson && !other.IsPlayedByPerson && asker.IsSameTeam(other);

        float RoomBeside(CharacterHuman other) => asker.IsSameTeam(other) ? ElbowRoom : room;
    }

    // Two who fight at one cover are to be seen as two, and neither hides the other from his own camera.
    public static float RoomBetween(CharacterHuman one, CharacterHuman other) => one.IsSameTeam(other) ? ElbowRoom : SeenPastHimself;

    public static bool CanStandAt(Vector3 place, Vector3 middle, float spare = 0)
    {
        Vector3 belt = middle + Vector3.UnitY * BeltHeight, way = place - middle;
        float reach = way.Length() + spare;
        return !Physics.SweepCapsule(belt, belt, BodyRadius, Vectors.Normalise(way), reach, GameRayCheckLayer.GroundLayerMask, out _)
            && IsGround(place);
    }

    static bool IsGround(Vector3 place) =>
        Physics.Ray(place + Vector3.UnitY * BeltHeight, -Vector3.UnitY, out _, BeltHeight + BodyRadius, GameRayCheckLayer.GroundLayerMask);

    // To the side of a corner he would stand in the open or face the wall.
    bool CoversAsWell(Berth berth, CoverSide side) => berth.Right == 0 || !IsCorner && IsCovered(berth) == IsCovered(side);

    public static bool IsCovered(Vector3 place, Vector3 front) =>
        Physics.Ray(place + Vector3.UnitY * BeltHeight, front, out _, CoverReach, GameRayCheckLayer.GroundLayerMask);

    bool IsCovered(Berth berth) => Physics.Ray(PlaceOf(berth) + Vector3.UnitY * BeltHeight, FrontOf(berth.Side), out _,
        CoverReach - berth.Ahead, GameRayCheckLayer.GroundLayerMask);

    bool KeepsBombsInReach(Vector3 place, float spare = 0)
    {
        var level = GetLevelInfo();
        if (level == null) return true;
        foreach (var bomb in level.demolitionBombList)
            if (bomb != null && CharacterHuman.Reaches(position, bomb) && !CharacterHuman.Reaches(place, bomb, spare)) return false;
        return true;
    }
}
