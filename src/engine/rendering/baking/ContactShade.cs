using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// The dark join on the ground around whatever stands on it, for which the cast light is too coarse: the outlines of all things a
/// little above the ground, as strokes.
static class ContactShade
{
    /// What is lower lies on the ground rather than stands on it: rugs, plates, planks.
    const float Above = .08f;

    const float Width = .1f, Soft = .16f, Tone = .2f;

    /// A face as broad as this one throws the full shade; pebbles and blades of grass throw next to none.
    const float Broad = .16f, Shortest = .025f;

    /// What rises more gently has been blown or shovelled there, and runs out on the ground without an edge.
    const float Heaped = .45f;

    public static List<GroundStroke> Around(MeshBuilder things, MeshBuilder ground, GroundPicture picture)
    {
        var below = new GroundBelow(ground, picture.Width, picture.Height, picture.Area);
        var strokes = new List<GroundStroke>();
        for (int t = 0; t < things.TriangleCount; t++)
        {
            var (a, b, c) = things.CornersOf(t);
            if (below.Height((a.Position + b.Position + c.Position) / 3) is not { } height) continue;
            if (Section(a.Position, b.Position, c.Position, height + Above) is not var (from, to)) continue;
            float breadth = Vector2.Distance(from, to);
            if (breadth >= Shortest) strokes.Add(new(from, to, Width, float.Lerp(1, Tone, MathF.Min(1, breadth / Broad)), Soft));
        }
        return strokes;
    }

    /// Where a steep triangle meets a level, from above: the outside lies to the left of the way.
    public static (Vector2 From, Vector2 To)? Section(Vector3 a, Vector3 b, Vector3 c, float height)
    {
        int above = (a.Y >= height ? 1 : 0) + (b.Y >= height ? 1 : 0) + (c.Y >= height ? 1 : 0);
        if (above is 0 or 3) return null;
        var outward = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        if (!(outward.Y <= Heaped)) return null;
        Vector3 from = default, to = default;
        foreach (var (p, q) in (ReadOnlySpan<(Vector3, Vector3)>)[(a, b), (b, c), (c, a)])
            if (p.Y < height != q.Y < height) (from, to) = (to, Vector3.Lerp(p, q, (height - p.Y) / (q.Y - p.Y)));
        Vector2 start = new(from.X, from.Z), end = new(to.X, to.Z), way = end - start;
        return -way.Y * outward.X + way.X * outward.Z >= 0 ? (start, end) : (end, start);
    }
}
