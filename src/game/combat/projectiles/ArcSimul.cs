/*
 * Draws a flight path as a ribbon and shortens it behind the projectile. SetArcSimul or
 * SetArcSimulByPath fills vertexList with vertexCount points and shows them; CheckArcSimul then
 * takes passed points off the front. currentIndex plus vertexCount must not exceed the length of
 * vertexList, since Draw reads that window. Dropping points lowers vertexCount itself, and
 * ClearArcSimul puts the stored count back.
 */
using System.Numerics;

namespace Game;

// The line that shows where something will fly. It grows shorter as the thing moves along it.
public sealed class ArcSimul : Component
{
    public const int UsualVertexCount = 20;
    const float Gravity = 9.8f;

    [Stored] public Ribbon arcLine;
    [Stored] public int vertexCount = UsualVertexCount;     // of those that are still drawn
    public readonly List<Vector3> vertexList = [];
    public int currentIndex;                                // the first of them
    int _originalVertexCount;

    protected override void Created() => _originalVertexCount = vertexCount;

    public void SetVertexCount(int count) => vertexCount = count;

    // The points of a throw.
    public static void Trace(List<Vector3> points, int count, Vector3 start, Vector3 end, Vector3 velocity, float seconds)
    {
        points.Clear();
        for (int i = 0; i < count - 1; i++)
        {
            // Time is split by count, not by gaps: 20 points over 2 s step by .1 s up to 1.8 s,
            // and the exact end follows as the last point.
            float t = seconds / count * i;
            points.Add(start + velocity * t - Vector3.UnitY * (Gravity * t * t / 2));
        }
        points.Add(end);
    }

    public void SetArcSimul(Vector3 startPos, Vector3 endPos, Vector3 forceVec, float flyTime)
    {
        Trace(vertexList, vertexCount, startPos, endPos, forceVec, flyTime);
        Show();
    }

    // What lies behind an obstacle is not flown.
    public void StopAt(Vector3? obstacle)
    {
        if (obstacle is not { } end) return;
        float way = Vector3.Distance(vertexList[0], end);
        // Finds the first point at least as far from the start as the obstacle, or else the last
        // one. It and those after it are moved onto the obstacle rather than removed, so the count
        // that Draw needs stays the same.
        int last = 1;
        while (last < vertexList.Count - 1 && Vector3.Distance(vertexList[0], vertexList[last]) < way) last++;
        for (int i = last; i < vertexList.Count; i++) vertexList[i] = end;
        Draw();
    }

    public void SetArcSimulByPath(IReadOnlyList<Vector3> path)
    {
        vertexList.Clear();
        for (int i = 0; i < vertexCount - 1; i++) vertexList.Add(NodePath.At(path, i / (float)vertexCount));
        vertexList.Add(NodePath.At(path, 1));
        Show();
    }

    void Show()
    {
        currentIndex = 0;
        Draw();
        arcLine.Visible = true;
    }

    public void Hide() => arcLine.Visible = false;
    public void Dye(Color colour) => arcLine.Material!.Color = colour;

    void Draw()
    {
        arcLine.PointCount = vertexCount;
        for (int i = 0; i < vertexCount; i++) arcLine.SetPoint(i, vertexList[currentIndex + i]);
    }

    // Drops the first point once the projectile is past the second.
    public void CheckArcSimul(Vector3 projectilePos)
    {
        // While three or more points are left, the head of the line stays put until one is passed;
        // with fewer it follows the projectile on each call.
        if (vertexCount >= 3 && vertexList.Count > 0)
        {
            int passed = FirstPassed(projectilePos);
            if (passed == 0) return;
            currentIndex += passed;
            vertexCount -= passed;
            Draw();
        }
        arcLine.SetPoint(0, projectilePos);
    }

    int FirstPassed(Vector3 projectilePos)
    {
        // Compares straight distances from the first drawn point, not the way along the curve; 0
        // means that none is passed.
        var first = vertexList[currentIndex];
        float flown = Vector3.Distance(first, projectilePos);
        for (int i = 1; i < vertexCount; i++)
            if (Vector3.Distance(first, vertexList[currentIndex + i]) < flown) return i;
        return 0;
    }

    public void ClearArcSimul()
    {
        (currentIndex, vertexCount) = (0, _originalVertexCount);
        vertexList.Clear();
        Hide();
    }
}
