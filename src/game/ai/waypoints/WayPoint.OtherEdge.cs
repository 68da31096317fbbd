using System.Numerics;

namespace Game;

// Tall cover is leant round at either edge, though its point is at one of them.
public partial class WayPoint
{
    const float Widest = 3.6f, FromEdge = .4f;              // metres
    const float LeaningOut = 1, EyeHeight = 1.5f;           // from where he stands to where he looks past the edge
    const float OwnCover = 3.5f;                            // what stands farther off is the enemy's

    readonly float?[] otherEdges = new float?[2];       // on this side of the cover and beyond it

    static bool IsAtOtherEdge(CoverSide side) => (side & CoverSide.OtherEdge) != 0;

    public bool HasEdgeOnLeft(CoverSide side) =>
        (coverDirection == EWayPointCoverDirectionStyle.Left) ^ (IsCorner && IsBeyond(side)) ^ IsAtOtherEdge(side);

    // From the cover to where one leans out.
    public Vector3 Outward(CoverSide side) =>
        right * (coverDirection == EWayPointCoverDirectionStyle.Left ^ IsAtOtherEdge(side) ? -1 : 1);

    // The other edge, if the target is seen from there alone. `isBlocked`: that his cover is in the way here is known.
    public CoverSide? EdgeFor(CharacterHuman soldier, Berth berth, Vector3 target, bool isBlocked)
    {
        var side = berth.Side;
        if (!IsCorner || berth.IsBesideOthers || Vector3.Dot(target - PlaceOf(side), Outward(side)) > 0) return null;
        if (!isBlocked && !(IsBehindCover(side, target, 0) && IsBehindCover(side, target, LeaningOut))) return null;
        return OtherEdgeOf(soldier, berth) is { } other && !IsBehindCover(other, target, LeaningOut) ? other : null;
    }

    // If he can go there.
    public CoverSide? OtherEdgeOf(CharacterHuman soldier, Berth berth)
    {
        var other = berth.Side ^ CoverSide.OtherEdge;
        bool isFree = !berth.IsBesideOthers && HasOtherEdge(berth.Side) && !IsClaimed(PlaceOf(other), soldier) && KeepsBombsInReach(PlaceOf(other));
        return isFree ? other : null;
    }

    bool IsBehindCover(CoverSide side, Vector3 target, float leaningOut)
    {
        const float Surface = .2f;
        var eye = EyeAt(side, leaningOut);
        float reach = MathF.Min(OwnCover, Vector3.Distance(eye, target) - Surface);
        return reach > 0 && Physics.Ray(eye, target - eye, out _, reach, GameRayCheckLayer.GroundLayerMask);
    }

    // Of who leans out there, or rises behind low cover.
    public Vector3 EyeAt(CoverSide side, float leaningOut = LeaningOut) =>
        PlaceOf(side) + (IsCorner ? Outward(side) * leaningOut : default) + Vector3.UnitY * EyeHeight;

    public bool HasOtherEdge(CoverSide side) => IsCorner && OtherEdge(IsBeyond(side)) != 0;

    // How far the places at both edges are from each other; 0 where nobody can stand at the other one. The levels' covers do not change.
    float OtherEdge(bool isBeyond) => otherEdges[isBeyond ? 1 : 0] ??= FindOtherEdge(isBeyond ? CoverSide.Beyond : CoverSide.Near);

    float FindOtherEdge(CoverSide side)
    {
        Vector3 place = PlaceOf(side), front = FrontOf(side), inward = -Outward(side), chest = Vector3.UnitY * ChestHeight;
        float wide = SearchStep;
        while (wide < Widest && Physics.Ray(place + chest + inward * wide, front, out _, CoverReach, GameRayCheckLayer.GroundLayerMask)) wide += SearchStep;
        float way = wide - FromEdge;
        if (wide >= Widest || way < ElbowRoom) return 0;
        var belt = place + Vector3.UnitY * BeltHeight;
        bool isFree = !Physics.SweepCapsule(belt, place + chest, BodyRadius, inward, way + LeaningOut, GameRayCheckLayer.GroundLayerMask, out _);
        var there = inward * way;
        return isFree && IsGround(place + there)
            && !Physics.SweepCapsule(belt + there, place + chest + there, BodyRadius, -front, ViewRoom, GameRayCheckLayer.GroundLayerMask, out _) ? way : 0;
    }
}
