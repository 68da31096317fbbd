using System;
using System.Numerics;

namespace Game;

// Any number of soldiers may share a way point. Who sets off for it later stops beside or behind those who were first.
// The client that moves him chooses the berth and tells it with the move, so that he stands in one place on all screens.
public sealed partial class CharacterHuman
{
    WayPoint? berthPoint;
    Berth berthTaken;
    Vector3 berthPlace;

    Vector3 PlaceAt(WayPoint point) => point == berthPoint ? berthPlace : point.position;

    // After a death his copy sets off by itself, perhaps when it has been told the berth already.
    protected override Berth ChooseBerth(WayPoint point) =>
        IsCopy && point == berthPoint ? berthTaken
        : edgeToTake is { } edge ? edge
        : Controller is MercenaryAIController ai && ai.HuntsFrom(point) ? point.BerthBeside(ai.WorkerAt(point), this) ?? point.FreeBerth(this, default)
        : SaferEndOf(point) ?? point.FreeBerth(this, OpenSideOf(point));

    // Where he would stop if he set off for it now.
    public Vector3 PlaceToTakeAt(WayPoint point) => point.HidingPlace(ChooseBerth(point));

    // Only where enemies look along the cover, and more of them see either of its long sides.
    CoverSide? SaferEndOf(WayPoint point)
    {
        if (!Util.IsPVPModePlay() || point.FarSide == 0) return null;
        int least = Math.Min(OpennessAt(CoverSide.Near), OpennessAt(CoverSide.Beyond));
        CoverSide? safest = null;
        foreach (var end in (ReadOnlySpan<CoverSide>)[CoverSide.RightEnd, CoverSide.LeftEnd])
            if (least > 0 && point.CanHideAtEnd(end, this) && OpennessAt(end) is var open && open < least) (safest, least) = (end, open);
        return safest;

        int OpennessAt(CoverSide side) => this.OpennessAt(point.HidingPlace(side));
    }

    // Who fights alone minds those who would see him hide there, and else where the nearest is. So does my player in a team: he stays where
    // he has stopped. At a bomb all may come who are not there yet.
    Vector3 OpenSideOf(WayPoint point)
    {
        bool mindsEach = Util.IsIndividualPlay()
            || IsMine && !bMercenaryAIControlled && !(Util.IsDemolitionModePlay() && Util.IsOffenceTeam(this));
        if (!mindsEach || point.FarSide == 0) return TowardsEnemy(point.position);
        Vector3 near = point.HidingPlace(CoverSide.Near), far = point.HidingPlace(CoverSide.Beyond);
        int before = OpennessAt(near), beyond = OpennessAt(far);
        if (before == beyond && IsMine && !bMercenaryAIControlled && bFirstMoveArrived) (before, beyond) = (DangerAt(near), DangerAt(far));      // he will rise there
        return before == beyond ? TowardsEnemy(point.position) : before < beyond ? point.forward : -point.forward;
    }

    // A team's enemies come from their end of the map.
    Vector3 TowardsEnemy(Vector3 place)
    {
        if (Util.IsTeamPlay() && teamInfo is { } own && Team(1 - TeamID) is { } others) return others.Home - own.Home;
        if (!Util.IsIndividualPlay()) return default;
        Vector3 nearest = default;
        foreach (var player in Registry.BattleRoom.Players)
        {
            var other = player.GameCharacter;
            if (other == null || other == this || other.IsDead()) continue;
            var way = other.position - place;
            if (nearest == default || way.LengthSquared() < nearest.LengthSquared()) nearest = way;
        }
        return nearest;
    }

    Berth BerthAt(WayPoint point) => point == berthPoint ? berthTaken : default;
    CoverSide SideAt(WayPoint point) => BerthAt(point).Side;

    // Where his cover is. On its far side that is against the way point, and turned round means the opposite.
    Vector3 FrontOf(WayPoint point) => point.FrontOf(SideAt(point));

    bool HasEdgeOnLeft(WayPoint point) => point.HasEdgeOnLeft(SideAt(point));

    void TakeBerth(WayPoint point, Berth berth)
    {
        if (berthPoint != null) berthPoint.GiveUpBerth(this);
        berthPlace = point.TakeBerth(this, ref berth);
        (berthPoint, berthTaken) = (point, berth);
    }

    // Is the place his, or will it be when he arrives? Nobody kneels in one who lies there.
    public bool Claims(Vector3 place, float room)
    {
        var his = IsOnTheWay && !IsDead() ? berthPlace : position;
        return Object.ActiveInTree && Flat(his - place).Length() < room;
    }
}
