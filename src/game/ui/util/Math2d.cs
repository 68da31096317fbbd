/*
 * Finds the crossing of two segments by expressing it as a share of each one's length, taken from
 * cross products.
 */
using System.Numerics;

namespace Game;

public static class Math2d
{
    // Where two lines meet; touching at an end counts. Parallel ones never do.
    public static bool LineSegmentsIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, out Vector2 intersection)
    {
        intersection = default;
        Vector2 first = p2 - p1, second = p4 - p3, between = p3 - p1;
        float turn = first.X * second.Y - first.Y * second.X;
        // Zero also for a segment without length; leaving here avoids dividing by it.
        if (turn == 0) return false;
        float onSecond = (between.X * first.Y - between.Y * first.X) / turn;
        float onFirst = (between.X * second.Y - between.Y * second.X) / turn;
        // Segments (0,0)-(2,2) and (0,2)-(2,0) give .5 for both, hence (1,1).
        if (onSecond is < 0 or > 1 || onFirst is < 0 or > 1) return false;
        intersection = p1 + onFirst * first;
        return true;
    }
}
