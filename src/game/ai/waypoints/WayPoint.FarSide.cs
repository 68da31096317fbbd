using System.Numerics;

namespace Game;

// The points of a team map face its middle: who has passed that would kneel before their covers, in the open.
// So a cover that stands free also serves from its other side.
public partial class WayPoint
{
    const float ThickestCover = 3, SearchStep = .1f, LongestWayRound = 9;
    const float ViewRoom = 1.2f;        // for the camera behind him

    float? farSide;

    // How far ahead of the point one stands behind its cover from the other side; 0 where nobody can. The levels' covers do not change.
    public float FarSide => farSide ??= FindFarSide();

    // As far from the cover as the point itself.
    float FindFarSide()
    {
        var belt = position + Vector3.UnitY * BeltHeight;
        if (!Physics.Ray(belt, forward, out var face, CoverReach, GameRayCheckLayer.GroundLayerMask)) return 0;
        for (float ahead = 2 * face.Distance; ahead <= 2 * face.Distance + ThickestCover; ahead += SearchStep)
        {
            var place = belt + forward * ahead;
            if (Physics.SweepCapsule(place, place, BodyRadius, forward, ViewRoom, GameRayCheckLayer.GroundLayerMask, out _)) continue;
            if (!Physics.Ray(place, -forward, out var back, ahead, GameRayCheckLayer.GroundLayerMask) || back.Distance < face.Distance) continue;
            float found = ahead - (back.Distance - face.Distance);
            return IsGround(position + forward * found) ? found : 0;
        }
        return 0;
    }

    // Beyond a fence there may be ground, too.
    bool HasFarSideFor(CharacterHuman soldier)
    {
        if (FarSide == 0) return false;
        var (place, walker) = (PlaceOf(Beyond), soldier.naviAgent);
        return KeepsBombsInReach(place) && (walker == null || WalkTo(walker, place) <= WalkTo(walker, position) + LongestWayRound);
    }

    // The berth on the other side of his cover; none if nobody can stand there, or if he would have to run far.
    public Vector3? OtherSide(CharacterHuman soldier, Vector3 berth)
    {
        const float Longest = 7;
        var other = IsBeyond(berth) ? default : Beyond;
        var (place, walker) = (PlaceOf(other), soldier.naviAgent);
        bool isFree = FarSide != 0 && !IsClaimed(place, soldier) && KeepsBombsInReach(place) && (walker == null || WalkTo(walker, place) <= Longest);
        return isFree ? other : null;
    }

    // Where one's body is while one hides at that berth.
    public Vector3 HidingPlace(Vector3 berth) => PlaceOf(berth) + (IsCorner ? Shelter(berth) : default);

    static float WalkTo(Agent walker, Vector3 place)
    {
        var corners = new List<Vector3>();
        if (!walker.FindPath(place, corners)) return float.PositiveInfinity;
        float way = 0;
        for (int i = 1; i < corners.Count; i++) way += Vector3.Distance(corners[i - 1], corners[i]);
        return way;
    }
}
