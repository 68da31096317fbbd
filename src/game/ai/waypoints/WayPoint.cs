using System.Numerics;

namespace Game;

public enum EWayPointCoverStyle { sit = 0, stand = 1 }

public enum EWayPointCoverDirectionStyle { Right = 0, Left = 1, Center = 2 }

// A place that soldiers run to and stand on. Links go one way: a neighbour need not name the point back.
public partial class WayPoint : GameActor
{
    public const float UsualBackAngle = 110;
    public const int AnyTeam = -1;
    const EWayPointLinkDir Ahead = EWayPointLinkDir.Forward, Left = EWayPointLinkDir.Left, Right = EWayPointLinkDir.Right;
    const EWayPointLinkDir Back = EWayPointLinkDir.BackWard;

    // The link that each move key (ahead, left, right, back) means; a row for each link that the view may face.
    static readonly EWayPointLinkDir[][] slotsByView =
    [
        [Ahead, Left, Right, Back],
        [Left, Back, Ahead, Right],
        [Right, Ahead, Back, Left],
        [Back, Right, Left, Ahead],
    ];

    [Stored] public bool Usable = true, PlayerUse = true;
    [Stored] public bool safeZone;
    [Stored] public EWayPointCoverStyle coverStyle;
    [Stored] public EWayPointCoverDirectionStyle coverDirection;
    [Stored] public bool JumpEnable;
    [Stored] public WayPoint?[] LinkForward = [];
    [Stored] public WayPoint? LinkLeft, LinkRight, LinkBackWard;
    [Stored] public float inverseBackAngle = UsualBackAngle;    // a view further than this from forward turns the soldier round
    [Stored] public bool underCoverEnable;                      // a sniper may aim from hiding here
    public float inverseSubAngle;
    public NaviArowUI? naviArrow;
    public readonly List<GameActor> actorOccupied = [];

    public bool IsOccupied
    {
        get
        {
            actorOccupied.RemoveAll(static actor => actor == null || actor.IsDead());
            return actorOccupied.Count > 0;
        }
    }

    // Behind a wall that one leans out from.
    public bool IsCorner => coverStyle == EWayPointCoverStyle.stand && coverDirection != EWayPointCoverDirectionStyle.Center;

    public bool IsOpenTo(int team) => team == AnyTeam || TeamID == AnyTeam || TeamID == team;

    public override void AwakeActor()
    {
        base.AwakeActor();
        naviArrow = Object.InChildren<NaviArowUI>(hidden: true);
        inverseSubAngle = 180 - inverseBackAngle;
        indigatorLinRender = Object.Get<Ribbon>();
        bIndigator = indigatorLinRender != null;
        if (indigatorLinRender != null) indigatorLinRender.Emphasis = Alike;
    }

    // Not on waking: the match empties the event bus after the level has been built.
    public override void StartActor()
    {
        base.StartActor();
        ActorEventListener.RegisterListener(EActorEvent.IndigatorClear, this);
    }

    // Of several forward links, the first.
    public WayPoint? Link(EWayPointLinkDir direction) => direction switch
    {
        Ahead => LinkForward.Length > 0 ? LinkForward[0] : null,
        Left => LinkLeft,
        Right => LinkRight,
        Back => LinkBackWard,
        _ => null,
    };

    public static Vector3 Axis(EWayPointLinkDir direction, Vector3 forward) => direction switch
    {
        Left => -Vector3.Cross(Vector3.UnitY, forward),
        Right => Vector3.Cross(Vector3.UnitY, forward),
        Back => -forward,
        _ => forward,
    };

    public virtual WayPoint? GetWayPoint(int index, Vector3 faceDirection, bool bInverse, bool bCheckUsable)
    {
        var found = index == (int)Ahead ? ForwardLinkNearest(faceDirection) : Link((EWayPointLinkDir)index);
        return found != null && (found.Usable || !bCheckUsable) ? found : null;
    }

    WayPoint? ForwardLinkNearest(Vector3 view)
    {
        WayPoint? nearest = null;
        float least = float.MaxValue;
        foreach (var link in LinkForward)
            if (link != null && Vectors.Angle(link.position - position, view) is var angle && angle < least)
                (nearest, least) = (link, angle);
        return nearest;
    }

    public WayPoint? GetWayPointIndigatorMode(int index, EWayPointLinkDir baseWaypoint, int pvp_CheckTeamID_UseWaypoint)
    {
        if (index is < 0 or > (int)Back || baseWaypoint == EWayPointLinkDir.None) return null;
        var found = Link(slotsByView[(int)baseWaypoint][index]);
        return found != null && found.Usable && found.IsOpenTo(pvp_CheckTeamID_UseWaypoint) ? found : null;
    }

    public WayPoint[] LinkWayPoints()
    {
        var links = new List<WayPoint>();
        foreach (var link in (ReadOnlySpan<WayPoint?>)[.. LinkForward, LinkLeft, LinkRight, LinkBackWard])
            if (link != null) links.Add(link);
        return [.. links];
    }

    public virtual WayPoint[]? LinkWayPointsInverse() => null;

    public virtual void OnEnterActor(GameActor ac)
    {
        if (!actorOccupied.Contains(ac)) actorOccupied.Add(ac);
    }

    public virtual void OnLeaveActor(GameActor ac) => actorOccupied.Remove(ac);

    // The link that the view faces; where a link is missing, the point's own axis stands for it.
    // `eye`: of who stands beside the point, or beyond its cover.
    public EWayPointLinkDir GetBaseWayPoint(Vector3 viewDir, Vector3 wpForward, Vector3? eye = null)
    {
        var (faced, least) = (Ahead, 360f);
        for (var direction = Ahead; direction <= Back; direction++)
        {
            var link = Link(direction);
            var way = link != null ? link.position - (eye ?? position) : Axis(direction, wpForward);
            float angle = Vectors.Angle(way with { Y = 0 }, viewDir with { Y = 0 });
            if (angle < least) (faced, least) = (direction, angle);
        }
        return faced;
    }

    public virtual WayPoint? GetRandomWayPoint(bool bOnlyPlayerUse)
    {
        var links = LinkWayPoints();
        if (bOnlyPlayerUse) links = Array.FindAll(links, link => link.PlayerUse);
        return links.Length > 0 ? links[Chance.Game.Range(0, links.Length)] : null;
    }

    public virtual bool CheckInverse(Vector3 viewDir, Vector3 waypointForward)
    {
        float angle = Vectors.Angle(waypointForward, viewDir with { Y = 0 });
        return angle >= inverseSubAngle && angle > inverseBackAngle;
    }
}
