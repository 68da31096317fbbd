using System.Numerics;

namespace Game;

// The points of a team map face its middle: who has passed that would kneel before their covers, in the open.
// So a cover that stands free also serves from its other side.
public partial class WayPoint
{
    const float ThickestCover = 3, SearchStep = .1f, LongestWayRound = 9, LongestWayToOtherSide = 7;
    const float ViewRoom = 1.2f;        // for the camera behind him

    float? farSide;
    Vector3? farPlace;

    // How far ahead of the point one stands behind its cover from the other side; 0 where nobody can. The levels' covers do not change.
    public float FarSide => farSide ??= FindFarSide();

    // As far from the cover as the point itself.
    float FindFarSide()
    {
        var belt = position + Vector3.UnitY * BeltHeight;
        if (!Physics.Ray(belt, forward, out var face, CoverReach, GameRayCheckLayer.GroundLayerMask)) return 0;
        return FindPast(position, forward, 2 * face.Distance, ThickestCover, face.Distance);
    }

    // How far one has to go that way to stand past the cover, with so much of a gap between.
    static float FindPast(Vector3 from, Vector3 way, float nearest, float longest, float gap)
    {
        var belt = from + Vector3.UnitY * BeltHeight;
        for (float ahead = nearest; ahead <= nearest + longest; ahead += SearchStep)
        {
            var place = belt + way * ahead;
            var eye = place with { Y = from.Y + ChestHeight };      // over a coaming or a crate the camera looks on
            if (Physics.SweepCapsule(place, place, BodyRadius, way, SearchStep, GameRayCheckLayer.GroundLayerMask, out _)
                || Physics.SweepCapsule(eye, eye, BodyRadius, way, ViewRoom, GameRayCheckLayer.GroundLayerMask, out _)) continue;
            if (!Physics.Ray(place, -way, out var back, ahead, GameRayCheckLayer.GroundLayerMask) || back.Distance < gap) continue;
            float found = ahead - (back.Distance - gap);
            return IsGround(from + way * found) ? found : 0;
        }
        return 0;
    }

    Vector3 Straight => position + forward * FarSide;

    // Straight ahead of the point, and where that is too far from a bomb, as much nearer to it as the cover still hides him. Neither changes.
    Vector3 FarPlace => farPlace ??= FindFarPlace();

    Vector3 FindFarPlace()
    {
        const int MostAside = 6, MostAhead = 2;         // steps
        const float Spare = .02f;
        if (IsCorner) return Straight;
        for (int ahead = 0; ahead <= MostAhead; ahead++)
            for (int aside = 0; aside <= MostAside; aside++)
                foreach (int turn in (ReadOnlySpan<int>)[1, -1])
                    if (Straight + (right * (turn * aside) - forward * ahead) * SearchStep is var place && KeepsBombsInReach(place, Spare)) return place;
        return Straight;
    }

    // Beyond a fence there may be ground, too. The computer's soldiers shift no place towards a bomb: with all planting from behind
    // their cover the attackers would win three rounds of four.
    bool HasFarSideFor(CharacterHuman soldier)
    {
        if (FarSide == 0 || !soldier.IsPlayedByPerson && !KeepsBombsInReach(Straight)) return false;
        var (place, walker) = (PlaceOf(CoverSide.Beyond), soldier.naviAgent);
        return KeepsBombsInReach(place) && (walker == null || walker.WayTo(place) <= walker.WayTo(position) + LongestWayRound);
    }

    // Whether he can run to that side from where he is.
    public bool MayStopOn(CoverSide side, CharacterHuman soldier) =>
        side == CoverSide.Near || (IsAtEnd(side) ? CanHideAtEnd(side, soldier) : HasFarSideFor(soldier));

    // Whether he can go there from another side of the same cover, and need not run far.
    public bool MayGoRoundTo(CoverSide side, CharacterHuman soldier) =>
        (IsAtEnd(side) ? EndOf(side) : FarSide) != 0 && IsFreeFor(soldier, PlaceOf(side), LongestWayToOtherSide);

    bool IsFreeFor(CharacterHuman soldier, Vector3 place, float longestWay) =>
        !IsClaimed(place, soldier) && KeepsBombsInReach(place) && (soldier.naviAgent == null || soldier.naviAgent.WayTo(place) <= longestWay);

    // Where one's body is while one hides at that berth.
    public Vector3 HidingPlace(Berth berth) => PlaceOf(berth) + Shelter(berth.Side);
}
