using System.Numerics;

namespace Game;

// Spares a level file what can be worked out: it links the points below it both ways, and gives starts and points their
// teams, order and actor ids. Every client comes to the same ids. See content/Maps/README.md.
public sealed class LevelPlan : Component
{
    const int FirstActorID = 1000;
    const float BehindCover = 2.5f;         // metres that the rules of a level keep free there
    const char InNextPart = '>';

    List<PlanPart> parts = [];

    protected override void Created()
    {
        parts = Object.AllInChildren<PlanPart>();
        int order = 0, id = FirstActorID;
        foreach (var part in parts)
            foreach (var mark in part.Object.AllInChildren<PlanMark>())
            {
                if (mark.Object.Get<WayPoint>() is WayPoint point) Wire(point, mark, part);
                else if (mark.Object.Get<PlayerStart>() is PlayerStart start) Wire(start, mark, part, order++);
            }
        foreach (var part in parts)
            if (part.team == -1) StartBehindCovers(part, ref order);
        foreach (var actor in Object.AllInChildren<GameActor>())
            if (actor.iActorID == -1) actor.iActorID = id++;
    }

    // "South/A1"
    public static string NameOf(Component placed) =>
        placed.Object.InParents<PlanPart>() is PlanPart part ? $"{part.Object.Name}/{placed.Object.Name}" : placed.Object.Name;

    void Wire(WayPoint point, PlanMark mark, PlanPart part)
    {
        if (mark.home) point.TeamID = part.team;
        foreach (var neighbour in Named(mark, part))
        {
            Link(point, neighbour);
            Link(neighbour, point);
        }
    }

    void Wire(PlayerStart start, PlanMark mark, PlanPart part, int order)
    {
        (start.Order, start.TeamID) = (order, Math.Max(0, part.team));
        if (Named(mark, part) is [var point]) start.waypointToMove = point;
        else Log.Error($"{NameOf(mark)}: a start leads to one point.");
        if (part.team == -1) ServeBothTeams(start);
    }

    static void ServeBothTeams(PlayerStart start) => Scene.Create(start, start.Object.Parent).TeamID = 1;

    // The marked starts are those of a match's first minute. Where all are enemies the dead come back behind any cover, or they would
    // always run into somebody's fire.
    void StartBehindCovers(PlanPart part, ref int order)
    {
        var marked = Object.AllInChildren<PlayerStart>();
        foreach (var point in part.Object.AllInChildren<WayPoint>())
        {
            if (marked.Exists(start => start.waypointToMove == point)) continue;
            var place = new SceneObject($"Behind{point.Object.Name}", point.Object.Parent) { Position = point.position - point.forward * BehindCover };
            var start = place.Add<PlayerStart>();
            (start.Order, start.TeamID, start.waypointToMove) = (order++, 0, point);        // all come back by the first team's
        }
    }

    List<WayPoint> Named(PlanMark mark, PlanPart part)
    {
        var points = new List<WayPoint>();
        foreach (string name in mark.to.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var where = name[0] == InNextPart ? parts[(parts.IndexOf(part) + 1) % parts.Count] : part;
            var found = where.Object.Descendant(name.TrimStart(InNextPart));
            if (found != null && found.Get<WayPoint>() is WayPoint point) points.Add(point);
            else Log.Error($"{NameOf(mark)}: there is no point '{name}'.");
        }
        return points;
    }

    static void Link(WayPoint from, WayPoint to)
    {
        var direction = DirectionOf(from.Object.ToLocal(to.Object.Position));
        if (from.Link(direction) is WayPoint other && other != to)
            Log.Error($"{NameOf(from)}: both {NameOf(other)} and {NameOf(to)} lie in the direction {direction}.");
        else if (direction == EWayPointLinkDir.Forward) from.LinkForward = [to];
        else if (direction == EWayPointLinkDir.Left) from.LinkLeft = to;
        else if (direction == EWayPointLinkDir.Right) from.LinkRight = to;
        else from.LinkBackWard = to;
    }

    static EWayPointLinkDir DirectionOf(Vector3 way) => MathF.Abs(way.Z) >= MathF.Abs(way.X)
        ? way.Z > 0 ? EWayPointLinkDir.Forward : EWayPointLinkDir.BackWard
        : way.X > 0 ? EWayPointLinkDir.Right : EWayPointLinkDir.Left;
}
