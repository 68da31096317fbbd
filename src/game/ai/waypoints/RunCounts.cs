namespace Game;

// How many runs it is from every way point to a goal. The plans of the levels link both ways, so it counts from the goal.
public sealed class RunCounts
{
    const int NoWay = 1000;

    readonly Dictionary<WayPoint, int> runs = [];
    readonly Queue<WayPoint> next = [];

    public int From(WayPoint? point) => point != null && runs.TryGetValue(point, out int count) ? count : NoWay;

    public void Clear() => runs.Clear();

    // The goal may be several points, named one by one.
    public void Begin(WayPoint goal)
    {
        if (runs.TryAdd(goal, 0)) next.Enqueue(goal);
    }

    // `isOpen`: for whoever does not pass everywhere.
    public void Count(int team, Predicate<WayPoint>? isOpen = null)
    {
        while (next.TryDequeue(out var point))
        {
            foreach (var link in point.LinkForward) Reach(link, point);
            for (var way = EWayPointLinkDir.Left; way <= EWayPointLinkDir.BackWard; way++) Reach(point.Link(way), point);
        }

        void Reach(WayPoint? link, WayPoint from)
        {
            if (link != null && link.IsOpenTo(team) && (isOpen == null || isOpen(link)) && runs.TryAdd(link, runs[from] + 1)) next.Enqueue(link);
        }
    }
}
