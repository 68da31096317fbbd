/*
 * Draws a circle as a chain of straight white lines through DevLines, while those are shown.
 */
using System.Numerics;

namespace Game;

// Figures that only developers see.
public static class DebugGizmo
{
    public static void DrawCircle(Vector3 position, Quaternion rotation, int segments, float radius)
    {
        if (!DevLines.Shown) return;
        var from = Point(0);
        for (int i = 1; i <= segments; i++) DevLines.Add(from, from = Point(i), Color.White);

        // Before the rotation it lies across z: with 4 segments, point 0 is at +Y, 1 at +X, and 4
        // closes the ring.
        Vector3 Point(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / segments);
            return position + Vector3.Transform(new(sin * radius, cos * radius, 0), rotation);
        }
    }
}
