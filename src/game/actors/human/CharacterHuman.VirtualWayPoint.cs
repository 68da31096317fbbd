using System.Numerics;

namespace Game;

// Between way points the soldier stands on one of his own, which goes with him. Its links are the ways that he can take from there.
public sealed partial class CharacterHuman
{
    const float NarrowestSideAngle = 30, WidestSideAngle = 120;     // from the way ahead; what is wider lies behind

    public WayPoint virtualWayPoint;        // made when he is created

    readonly List<WayPoint> wayPointListOnMove = [];                // left behind since his last arrival
    Vector3 virtualWaypPointForward;
    WayPoint? backupFoward, backupBackward;

    bool IsOnVirtualWayPoint => waypointCurrent == virtualWayPoint;

    void CreateVirtualWayPoint()
    {
        virtualWayPoint = new SceneObject("VirtualWayPoint", Object).Add<WayPoint>();
        virtualWayPoint.LinkForward = new WayPoint[1];
        virtualWayPoint.coverStyle = EWayPointCoverStyle.stand;
        virtualWayPoint.coverDirection = EWayPointCoverDirectionStyle.Center;
    }

    // It would turn with the body that it hangs on.
    void KeepVirtualHeading()
    {
        if (IsOnVirtualWayPoint) virtualWayPoint.Object.Forward = virtualWaypPointForward;
    }

    void SetVirtualWayPoint()
    {
        if (IsOnVirtualWayPoint && !bDrawIndigatorMode) return;
        if (!bDrawIndigatorMode) LinkAlongMove();
        else if (bNaviMoveStopByFire) SetVirtualWayPointWhenMoveStopFire();
        else if (waypointTo != null) LinkLike(waypointTo);
        if (waypointTo != null && waypointCurrent != null && waypointTo != waypointCurrent)
            virtualWaypPointForward = Flat(Vectors.Normalise(waypointTo.position - waypointCurrent.position));
        originMoveStartWayPoint = IsOnVirtualWayPoint ? virtualWayPoint.LinkBackWard : waypointCurrent;
        if (originMoveStartWayPoint != null) wayPointListOnMove.Add(originMoveStartWayPoint);
        waypointCurrent = virtualWayPoint;
        KeepVirtualHeading();
        SetCoverType();
        if (!IsMine) return;
        baseWaypoint = EWayPointLinkDir.None;
        var shown = bNaviMoveStopByFire ? virtualWayPoint : bStartFirstMove ? null : waypointTo;
        if (shown != null) DrawIndicators(shown, true);
    }

    void Link(WayPoint? ahead = null, WayPoint? left = null, WayPoint? right = null, WayPoint? back = null)
    {
        (virtualWayPoint.LinkForward[0], virtualWayPoint.LinkBackWard) = (ahead, back);
        (virtualWayPoint.LinkLeft, virtualWayPoint.LinkRight) = (left, right);
    }

    static WayPoint? Ahead(WayPoint point) => point.LinkForward is [var first, ..] ? first : null;

    // A press on the run goes on to the goal's neighbour.
    void LinkLike(WayPoint goal)
    {
        Link(Ahead(goal), goal.LinkLeft, goal.LinkRight, goal.LinkBackWard);
        virtualWaypPointForward = goal.forward;
    }

    // The direction that he pressed leads on, its opposite back.
    void LinkAlongMove()
    {
        switch ((EWayPointLinkDir)iMoveCoverDirection)
        {
            case EWayPointLinkDir.Forward: Link(ahead: waypointTo, back: waypointCurrent); break;
            case EWayPointLinkDir.Left: Link(left: waypointTo, right: waypointCurrent); break;
            case EWayPointLinkDir.Right: Link(right: waypointTo, left: waypointCurrent); break;
            case EWayPointLinkDir.BackWard: Link(back: waypointTo, ahead: waypointCurrent); break;
            default: Link(); break;
        }
    }

    void SetVirtualWayPointWhenMoveStopFire()
    {
        bool stoppedHereBefore = wayPointListOnMove is [var only] && only == waypointTo;
        if (!stoppedHereBefore)
        {
            (backupFoward, backupBackward) = (waypointTo, WayBack());
            PlayArrow(backupFoward, true);
            PlayArrow(backupBackward, true);
        }
        Link(ahead: backupFoward, back: backupBackward);
        SetVirtualWaypointLeftRight(backupFoward, backupBackward);
        wayPointListOnMove.Clear();
    }

    // Of the points that he has left, one that lies both straighter behind him and nearer than those before it.
    WayPoint? WayBack()
    {
        if (waypointTo == null) return null;
        WayPoint? best = null;
        float widest = WidestSideAngle, nearest = float.PositiveInfinity;
        foreach (var point in wayPointListOnMove)
        {
            var way = point.position - position;
            float angle = Vectors.Angle(way, waypointTo.position - position);
            if (angle > widest && way.Length() < nearest) (best, widest, nearest) = (point, angle, way.Length());
        }
        return best;
    }

    // The side links are borrowed from the nearer end of the run, and where he has not come by a link, the way back, too.
    void SetVirtualWaypointLeftRight(WayPoint? forwardWP, WayPoint? backwardWP)
    {
        if (forwardWP == null) return;
        var near = backwardWP != null && Distance(backwardWP) < Distance(forwardWP) ? backwardWP : forwardWP;
        var ahead = Flat(forwardWP.position - position);
        float tempLeftAngle = 0, tempRightAngle = 0, backAngle = WidestSideAngle;
        foreach (var link in (ReadOnlySpan<WayPoint?>)[Ahead(near), near.LinkBackWard, near.LinkLeft, near.LinkRight])
        {
            if (link == null || link == forwardWP || link == backwardWP) continue;
            var way = Flat(link.position - position);
            float angle = Vectors.Angle(ahead, way);
            if (backwardWP == null && angle > backAngle) (virtualWayPoint.LinkBackWard, backAngle) = (link, angle);
            if (angle is < NarrowestSideAngle or > WidestSideAngle) continue;
            bool toRight = Vector3.Cross(ahead, way).Y > 0;
            if (toRight && angle > tempRightAngle) (virtualWayPoint.LinkRight, tempRightAngle) = (link, angle);
            if (!toRight && angle > tempLeftAngle) (virtualWayPoint.LinkLeft, tempLeftAngle) = (link, angle);
        }

        float Distance(WayPoint point) => Vector3.Distance(point.position, position);
    }

    static void PlayArrow(WayPoint? point, bool on)
    {
        if (point != null && point.naviArrow != null) point.naviArrow.PlayOnOff(on, false);
    }

    public void AddLineRendererOnVirtualWayPoint(WayPoint wp)
    {
        if (!wp.bIndigator || wp.indigatorLinRender == null || virtualWayPoint.indigatorLinRender != null) return;
        var line = virtualWayPoint.Object.Add<Ribbon>();
        (line.SharedMaterial, line.CastsShadow, line.InWorld) = (wp.indigatorLinRender.SharedMaterial, false, true);
        (line.ArrowSpacing, line.Emphasis, line.Enabled) = (wp.indigatorLinRender.ArrowSpacing, wp.indigatorLinRender.Emphasis, false);
        (virtualWayPoint.indigatorLinRender, virtualWayPoint.bIndigator) = (line, true);
    }
}
