/*
 * Measures the loaded level and gathers a line for each rule that it breaks. Check builds one
 * LevelRules, whose fields take the points and starts from the scene at that moment, so the level
 * must be loaded first. The checks then run one after another and hand their conditions to Need,
 * which records instead of throwing, so that one run shows all that is wrong. They share three
 * measures: Free for straight lines, Walked for walks and Reached for the graph of links. The
 * teams flag picks the rules for team levels or those for a free for all.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What makes a level for matches playable, tried on the level that is in the scene. content/Maps/README.md says why.
sealed partial class LevelRules
{
    /// <summary>
    /// Metres by which a walk may exceed the same walk on the other side.
    /// </summary>
    const float FairDetour = .3f;

    /// <summary>
    /// Rays stop at these layers alone; whatever lies on another layer blocks neither sight nor
    /// shots here.
    /// </summary>
    static readonly int walls = Layers.Mask("Floor", "LevelObject");
    static readonly EWayPointLinkDir[] directions = Enum.GetValues<EWayPointLinkDir>()[..4];

    readonly List<string> broken = [];
    readonly List<WayPoint> points = Scene.All<WayPoint>();
    readonly List<PlayerStart> starts = Scene.All<PlayerStart>();
    /// <summary>
    /// One walker serves all the path searches. Building the rules therefore adds an object to the
    /// scene.
    /// </summary>
    readonly Agent walker = new SceneObject("Walker").Add<Agent>();
    readonly Vector3 middle;

    /// <summary>
    /// The mean of the points, which is the centre of the half turn that CheckTeamLevel expects.
    /// </summary>
    LevelRules() => middle = points.Aggregate(Vector3.Zero, (sum, point) => sum + At(point)) / points.Count;

    /// One line for each rule that is broken, with the point that breaks it.
    public static List<string> Check(bool teams)
    {
        var rules = new LevelRules();
        rules.CheckGraph();
        rules.CheckStarts(teams);
        rules.CheckCover();
        rules.CheckSight();
        rules.CheckFaces();
        rules.CheckBoxes();
        if (teams) rules.CheckFarSides();
        if (teams) rules.CheckTeamLevel();
        else rules.CheckFreeForAll();
        return rules.broken;
    }

    /// <summary>
    /// The text is built before the call, even when the rule holds, so whatever it names must exist
    /// in either case.
    /// </summary>
    void Need(bool holds, string rule)
    {
        if (!holds) broken.Add(rule);
    }

    void Need(bool holds, Component who, string rule) => Need(holds, $"{Name(who)}: {rule}");

    static string Name(Component placed) => LevelPlan.NameOf(placed);
    static Vector3 At(Component placed) => placed.Object.Position;
    static float Distance(Component a, Component b) => Vector3.Distance(At(a), At(b));
    /// <summary>
    /// True when no wall lies between the two places. The length is passed apart from the
    /// direction, so walls beyond the target do not count.
    /// </summary>
    static bool Free(Vector3 from, Vector3 to) => !Physics.Ray(from, to - from, out _, Vector3.Distance(from, to), walls);

    /// <summary>
    /// Widens the set by one link per round, beginning with the point itself: in a chain A-B-C one
    /// link from A gives A and B, two give all. The neighbours are gathered into a list first,
    /// because a set must not change while it is being read.
    /// </summary>
    static HashSet<WayPoint> Reached(WayPoint from, int links, WayPoint? without = null)
    {
        HashSet<WayPoint> reached = [from];
        for (int i = 0; i < links; i++) reached.UnionWith([.. reached.SelectMany(p => p.LinkWayPoints()).Where(p => p != without)]);
        return reached;
    }

    void CheckGraph()
    {
        foreach (var point in points)
        {
            Need(point is MultyCoverPoint { bIndigator: true } && point.Object.Tag == "WayPoint",
                point, "is not made from Plan/Low or a corner.");
            Need(!point.JumpEnable, point, "allows jumps.");
            Need(point.LinkForward.Length <= 1, point, "has more than one forward link.");
            Need(point.LinkWayPoints().Length >= 2, point, "has fewer than two links.");
            // Walks the graph from some other point with this one left out and expects all the
            // rest. In a chain A-B-C, leaving out B reaches A alone, 1 instead of 2, so B is
            // reported. As many rounds as points are enough for the longest way. The level needs
            // at least two points.
            Need(Reached(points.First(p => p != point), points.Count, point).Count == points.Count - 1, point, "cuts the graph in two.");
            foreach (var other in points.Where(other => other != point))
                Need(Distance(point, other) >= 3, point, $"is within 3 m of {Name(other)}.");
            foreach (var direction in directions)
                if (point.Link(direction) is WayPoint link) CheckLink(point, link, direction);
        }
        double links = points.Average(point => point.LinkWayPoints().Length);
        Need(links >= 3, $"A point has {links:0.00} links on average, not 3.");
    }

    void CheckLink(WayPoint from, WayPoint to, EWayPointLinkDir direction)
    {
        float length = Distance(from, to), walked = Walked(from, to);
        // The axis turns with the point's own Forward, so a direction means the same to a soldier
        // there however the point is turned. Height is left out of the angle.
        float off = Vectors.Angle((At(to) - At(from)) with { Y = 0 }, WayPoint.Axis(direction, from.Object.Forward));
        Need(off <= 25, from, $"{Name(to)} lies {off:0.#}° off its axis {direction}; 25° at most.");
        Need(to.LinkWayPoints().Contains(from), from, $"{Name(to)} has no link back.");
        Need(length is >= 5 and <= 10, from, $"the link to {Name(to)} is {length:0.0} m; 5 to 10 m.");
        // An 8 m link may take a walk of 10.8 m. Without a path the walk is infinite and fails
        // here.
        Need(walked <= 1.35f * length, from, $"the walk to {Name(to)} is {walked / length:0.00} times the link; 1.35 at most.");
    }

    void CheckBoxes()
    {
        const float Reach = 1;
        foreach (var box in Scene.All<SpawnMark>().Where(mark => mark.box != -1))
        {
            // The best run over all links counts: a box is well placed if a soldier on his way
            // from one point to the next passes it with less than a metre extra.
            float detour = points.Min(point => point.LinkWayPoints().Min(link => Detour(point, At(box), link)));
            Need(detour < Reach, box, $"no run passes the box at {At(box)}: the next is {detour:0.0} m away.");
        }
    }

    /// <summary>
    /// The extra metres of going by way of the place: 4 m to it from one end and 4.5 m from the
    /// other, against 8 m directly, make .5 m.
    /// </summary>
    float Detour(Component from, Vector3 place, Component to) => Walked(from, place) + Walked(to, place) - Walked(from, to);

    float Walked(Component from, Component to) => Walked(from, At(to));

    /// <summary>
    /// Length of the walk along the path's corners, or infinity if it does not arrive, so that
    /// upper limits fail by themselves. Warp must come first, since the search begins where the
    /// walker stands. A path that ends .2 m or more short counts as no path.
    /// </summary>
    float Walked(Component from, Vector3 place)
    {
        var corners = new List<Vector3>();
        walker.Warp(At(from));
        bool arrives = walker.FindPath(place, corners) && Vector3.Distance(corners[^1], place) < .2f;
        return arrives ? corners.Zip(corners.Skip(1), Vector3.Distance).Sum() : float.PositiveInfinity;
    }

    void CheckStarts(bool teams)
    {
        // Where all are enemies a match begins at twelve, and all the dead come back by the first team's: one at each point.
        foreach (var (team, wanted) in (ReadOnlySpan<(int, int)>)(teams ? [(0, 5), (1, 5)] : [(0, points.Count), (1, 12)]))
            Need(starts.Count(start => start.TeamID == team) == wanted, $"Team {team} needs {wanted} starts.");
        foreach (var start in starts)
        {
            var point = start.waypointToMove;
            Need(point != null, start, "leads nowhere.");
            // Need has recorded the missing point; the rules below cannot be measured without it.
            if (point == null) continue;
            float length = Distance(start, point);
            Need(length is >= 2 and <= 4 && Walked(start, point) < 6, start, $"{Name(point)} is not 2 to 4 m of free walk away.");
            Need(point.IsOpenTo(start.TeamID), start, $"{Name(point)} belongs to the other team.");
            // A start must be the nearest one to its point and have it to itself. Twins are left
            // out, since they stand in one place and would break both rules.
            foreach (var other in starts.Where(other => other != start && !AreTwins(start, other)))
                Need(other.waypointToMove != point && Distance(other, point) > length, start, $"{Name(other)} also claims {Name(point)}.");
        }
    }

    /// <summary>
    /// Two starts of different teams in one place, within a centimetre. In a free for all a planned
    /// start has such a twin, so that it serves both.
    /// </summary>
    static bool AreTwins(PlayerStart a, PlayerStart b) => a.TeamID != b.TeamID && Distance(a, b) < .01f;

    void CheckTeamLevel()
    {
        Need(points.Count is >= 32 and <= 40, $"There are {points.Count} points; 32 to 40.");
        var bombs = Scene.First<LevelInfo>()!.demolitionBombList;
        Need(bombs.Length == 2, "Demolition needs two bombs.");
        foreach (var bomb in bombs)
            Need(points.Any(point => point.TeamID == -1 && Distance(point, bomb) < 2.5f),
                $"No open point is within 2.5 m of the bomb at {At(bomb)}.");
        // The sum of two offsets from the middle, (first - middle) + (last - middle), which points
        // to team 1's side. Starts at (10, 0, 20) and (-10, 0, 20) around a middle at 0 give (0,
        // 0, 40).
        var toOtherSide = At(starts.First(start => start.TeamID == 1)) + At(starts.Last(start => start.TeamID == 1)) - 2 * middle;
        foreach (var point in points)
        {
            // Half a turn about the upright axis through the middle mirrors x and z and keeps the
            // height: around 0, (6, 1, -9) goes to (-6, 1, 9).
            var opposite = (2 * middle - At(point)) with { Y = At(point).Y };
            var twin = points.Find(other => Vector3.Distance(At(other), opposite) < .1f);
            Need(twin != null, point, "has no twin after a half turn.");
            // Axes turn with their points, so the same direction names the matching link of the
            // twin. Directions in which either has no link are passed over. The twin gets its own
            // turn in the loop, which limits the difference both ways.
            foreach (var direction in directions)
                if (twin != null && point.Link(direction) is WayPoint link && twin.Link(direction) is WayPoint twinLink)
                    Need(Walked(point, link) < Walked(twin, twinLink) + FairDetour, point,
                        $"{Name(link)} is {Walked(point, link) - Walked(twin, twinLink):0.0} m further than for the other side.");
            // The product is positive if Forward and the way to the middle agree along the line
            // between the sides. It holds for both halves; a point level with the middle gives 0
            // and is reported.
            Need(Vector3.Dot(point.Object.Forward, toOtherSide) * Vector3.Dot(middle - At(point), toOtherSide) > 0,
                point, "faces away from the middle.");
            bool isStart = starts.Any(start => start.waypointToMove == point);
            // Points of starts must belong to a team. Others are open to both, unless their cover
            // has no far side, when they may belong to one.
            Need(isStart ? point.TeamID != -1 : point.TeamID == -1 || point.FarSide == 0,
                point, "the points of the starts are home, and else only those whose cover has no far side.");
        }
        foreach (var start in starts)
            foreach (var enemy in starts.Where(other => other.TeamID != start.TeamID))
                Need(!Free(At(start) + Vector3.UnitY * EyeHeight, At(enemy) + Vector3.UnitY * EyeHeight), start, $"sees {Name(enemy)}.");
    }

    void CheckFreeForAll()
    {
        CheckBothSides();
        Need(points.Count is >= 40 and <= 48, $"There are {points.Count} points; 40 to 48.");
        foreach (var point in points) Need(point.TeamID == -1, point, "belongs to a team.");
        foreach (var start in starts.Where(start => start.Object.Get<PlanMark>() != null))
            Need(starts.Any(other => AreTwins(start, other) && other.Order == start.Order), start, "serves one team only.");
        foreach (var direction in directions)
        {
            // Directions are those of the world here, not of a point. An eighth is half of an even
            // share, in whole numbers: 5 of 44 points.
            int facing = points.Count(point => Vectors.Angle(point.Object.Forward, WayPoint.Axis(direction, Vector3.UnitZ)) <= 45);
            Need(facing >= points.Count / 8, $"Too few points face {direction}.");
        }
    }
}
