/*
 * Draws the run line from this point to where the player stands as a bent ribbon. AwakeActor sizes
 * the ribbon and fills the path up to three nodes; when the base class shows the line, LayLine
 * moves those nodes and samples them into the ribbon.
 */
using System.Numerics;

namespace Game;

// The cover point of PvP levels: its line is a curve, and on it the move keys follow the view.
[Needs(typeof(NodePath))]
public sealed partial class MultyCoverPoint : CoverPoint
{
    const float LineWidth = .12f;
    static readonly Vector3 aboveGround = new(0, .05f, 0);

    [Stored] public int vertexCountInLine = 20;
    public NodePath itPath;
    public float incPath;

    public override void AwakeActor()
    {
        base.AwakeActor();
        itPath = Object.GetOrAdd<NodePath>();
        (itPath.PathName, itPath.Enabled) = (Id.ToString(), true);
        while (itPath.Nodes.Count < 3) itPath.Nodes.Add(position);
        // Only after the base call, which looks the ribbon up. PointCount and incPath both follow
        // from vertexCountInLine and must change with it.
        if (indigatorLinRender != null) indigatorLinRender.PointCount = vertexCountInLine;
        incPath = 1f / vertexCountInLine;
    }

    public override void OnActorEvent(ActorEvent acEvent)
    {
        base.OnActorEvent(acEvent);
        if (acEvent.eEventID == EActorEvent.IndigatorClear && indigatorLinRender != null) indigatorLinRender.Enabled = false;
    }

    protected override void LayLine(Ribbon line, Vector3 end, Vector3 direction)
    {
        line.StartWidth = line.EndWidth = LineWidth;
        SetPathByVertex(direction, position + aboveGround, end + aboveGround);
    }

    // The line stops a step short of the end, where the soldier's feet are.
    public void SetPathByVertex(Vector3 direction, Vector3 start, Vector3 end)
    {
        var straight = Vectors.Normalise(start - end);
        var leaning = Vectors.Normalise(Vectors.Normalise(direction + straight) + straight);
        // Bends away from direction: if that is square to straight, leaning lies 22.5 degrees
        // towards it and bow about 20 degrees to the other side.
        var bow = Vectors.Normalise(straight - leaning + straight);
        var middle = end + bow * (Vector3.Distance(start, end) / 2);
        var nodes = itPath.Nodes;
        (nodes[0], nodes[1], nodes[2]) = (start, middle with { Y = MathF.Max(start.Y, end.Y) }, end);
        if (indigatorLinRender == null) return;
        // With 20 points the step is .05 and the last sample lies at .95.
        for (int i = 0; i < vertexCountInLine; i++) indigatorLinRender.SetPoint(i, NodePath.At(nodes, i * incPath));
    }
}
