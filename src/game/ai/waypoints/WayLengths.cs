using System.Numerics;

namespace Game;

// How many metres it is along the ways from every way point to the nearest of some goals, and which one that is.
// The plans of the levels link both ways, so it counts from the goals.
public sealed class WayLengths
{
    readonly Dictionary<WayPoint, (float Length, object Goal, int Runs)> ways = [];
    readonly PriorityQueue<WayPoint, float> next = new();

    public float From(WayPoint? point) => point != null && ways.TryGetValue(point, out var way) ? way.Length : float.PositiveInfinity;

    public object? GoalFrom(WayPoint? point) => point != null && ways.TryGetValue(point, out var way) ? way.Goal : null;

    // How many runs those are.
    public int RunsFrom(WayPoint? point) => point != null && ways.TryGetValue(point, out var way) ? way.Runs : 0;

    public void Clear()
    {
        ways.Clear();
        next.Clear();       // goals that nobody has counted the ways to
    }

    // `rest`: what is left from the point to the goal itself.
    public void Begin(WayPoint point, object goal, float rest = 0) => Reach(point, rest, goal, 0);

    public void Count(int team)
    {
        while (next.TryDequeue(out var point, out float length))
        {
            if (length > From(point)) continue;         // a shorter way was found meanwhile
            foreach (var link in point.LinkForward) Pass(link, point);
            for (var way = EWayPointLinkDir.Left; way <= EWayPointLinkDir.BackWard; way++) Pass(point.Link(way), point);
        }

        void Pass(WayPoint? link, WayPoint from)
        {
            if (link != null && link.IsOpenTo(team)) Reach(link, From(from) + Vector3.Distance(link.position, from.position), ways[from].Goal, ways[from].Runs + 1);
        }
    }

    void Reach(WayPoint point, float length, object goal, int runs)
    {
        if (length >= From(point)) return;
        ways[point] = (length, goal, runs);
        next.Enqueue(point, length);
    }
}
