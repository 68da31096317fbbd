/*
 * Fills the node list that the mover follows: from a waypoint group, from a given list, or drawn
 * by chance between start and target. Each way ends by measuring pathLength, which MoveTo divides
 * by to turn speed into progress, so new nodes without a new length would give a wrong pace. Given
 * nodes also set nodeCount, which sizes the next drawn path.
 */
using System.Numerics;

namespace Game;

// Where the path leads.
public sealed partial class MoveByMakePath
{
    public enum FIND_TYPE { frontView = 0, arroundView = 1 }

    [Stored] public AIWayPointGroup? route;
    [Stored] public int nodeCount;                      // also of the next path that is drawn by chance
    [Stored] public FIND_TYPE findType;                 // whether such nodes lie ahead, or all round
    [Stored] public float viewAngle = 45;
    [Stored] public float minHeight, maxHeight = 100;   // below and above the start
    public NodePath itPath;
    public float pathLength;
    public bool bRoutemake;

    public void MakeRoutePathByAIWayPointGroup()
    {
        // Created and Activated both call this; the flag lets the route load once, so showing the
        // object again does not overwrite a later path.
        if (route == null || bRoutemake) return;
        SetMovePathByWayPointGroup();
        bRoutemake = true;
    }

    public void SetMovePathByWayPointGroup()
    {
        if (route == null) return;
        itPath.Nodes.Clear();
        foreach (var point in route.WayPointTransforms)
            if (point != null) itPath.Nodes.Add(point.Position);
        TakeNodes();
    }

    public void SetPathByVertexList(IEnumerable<Vector3> vertexList)
    {
        itPath.Nodes = [.. vertexList];
        TakeNodes();
    }

    void TakeNodes()
    {
        nodeCount = itPath.Nodes.Count;
        CalcuratePathLength();
    }

    public void CalcuratePathLength()
    {
        // Created sets itPath; a call before that leaves the length as it was.
        if (itPath != null) pathLength = NodePath.Length(itPath.Nodes);
    }

    public Vector3[] MakePathBySkill(Vector3 targetPosition, SceneObject tr)
    {
        float distance = Vector3.Distance(tr.Position, targetPosition);
        MakePath(targetPosition, tr, viewAngle, distance, minHeight, maxHeight, findType == FIND_TYPE.frontView);
        return [.. itPath.Nodes];
    }

    public void MakePath(Vector3 targetPosition, SceneObject? tr, float vAngle, float distance, float minH, float maxH, bool bType)
    {
        if (tr != null) MakePath(targetPosition, tr.Position, tr.Forward, vAngle, distance, minH, maxH, bType);
    }

    // Between start and target the nodes lie evenly far out, each in a direction of its own: ahead with bType, else anywhere.
    public void MakePath(Vector3 targetPosition, Vector3 startPosition, Vector3 lauchDir, float vAngle, float distance,
        float minH, float maxH, bool bType)
    {
        var nodes = itPath.Nodes;
        nodes.Clear();
        nodes.Add(startPosition);
        for (int i = 1; i < nodeCount - 1; i++)
        {
            var direction = Vectors.Normalise(bType ? GetForwardDirection(lauchDir, vAngle) : GetDirection(lauchDir));
            // With nodeCount 5 and distance 20 the inner nodes lie 5, 10 and 15 out. With 2 or
            // less the loop does not run, and only start and target remain.
            var way = direction * (distance / (nodeCount - 1) * i);
            // The limits apply to the offset from the start: minH 2 and maxH 6 allow 2 below to 6
            // above.
            nodes.Add(startPosition + way with { Y = MathF.Min(MathF.Max(way.Y, -minH), maxH) });
        }
        nodes.Add(targetPosition);
        CalcuratePathLength();
        screwTypeMovePosition = startPosition;
    }

    /// <summary>
    /// The angle is split to both sides: 45 gives -22.5 to 22.5 degrees about the vertical axis.
    /// </summary>
    public Vector3 GetForwardDirection(Vector3 forward, float viewAngle) =>
        Turned(forward, Chance.Game.Range(0, viewAngle) - viewAngle / 2);
    public Vector3 GetDirection(Vector3 forward) => Turned(forward, Chance.Game.Range(0, 360));

    static Vector3 Turned(Vector3 direction, float degrees) => Vector3.Transform(direction, Rotations.About(Vector3.UnitY, degrees));
}
