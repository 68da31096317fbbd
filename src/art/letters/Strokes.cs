/*
 * Turns a short text of pen movements into polygon outlines. Draw reads all strokes of a letter
 * first, since an open end is judged against the others; then each one passes through SquareEnds
 * (if open), Cut and Side, which shifts the centre line to both sides. An open stroke gives one
 * clockwise outline, a closed one an outer clockwise and an inner counterclockwise one. The points
 * of a stroke are changed in place, so later strokes are measured against ends already moved.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;

namespace Art;

/// Draws letters as a pen would, whose stems are wider than its bars. A way names the points of a stroke by the keys of a number pad,
/// 7 for the upper left and 3 for the lower right, or as "(x,y)" in shares of the box; blanks part the strokes, and "o" closes one.
/// A corner is cut a little by "." behind it, more by "~", and by ":" as much as those of the interface's plates.
sealed class Strokes(float stem, float bar)
{
    const string Cuts = ".~:";
    /// <summary>
    /// Matched to Cuts by index, so both must keep the same order. These are lengths in the box's
    /// units, not shares of it.
    /// </summary>
    static readonly float[] cutSizes = [.075f, .13f, .2f];

    /// <summary>
    /// Copies share their lists, so a point moved through one copy shows in all. Equality compares
    /// those lists by reference, which lets SquareEnds recognise its own stroke.
    /// </summary>
    readonly record struct Stroke(List<Vector2> Points, List<float> Cuts, bool IsClosed)
    {
        public int Segments => IsClosed ? Points.Count : Points.Count - 1;
    }

    /// The outlines of a letter in a box that is counted from the base line, y up.
    public IEnumerable<Vector2[]> Draw(string way, Area box)
    {
        var strokes = way.Split(' ').Select(one => Read(one, box)).ToList();
        foreach (var stroke in strokes)
        {
            // Must be asked before SquareEnds pushes ends over the edge. A stroke with a share
            // outside 0 to 1, such as "(1.2,0)", may leave the box and is not clipped.
            bool staysInside = stroke.Points.TrueForAll(at => at.X >= box.X && at.X <= box.Right && at.Y >= box.Y && at.Y <= box.Bottom);
            if (!stroke.IsClosed) SquareEnds(stroke, strokes, box);
            var line = Cut(stroke);
            var (left, right) = (Side(line, stroke.IsClosed, 1), Side(line, stroke.IsClosed, -1));
            if (!stroke.IsClosed)
            {
                // The left side runs to the end and the right one back, which joins them into a
                // single ring.
                right.Reverse();
                yield return Clockwise(staysInside ? Within(box, [.. left, .. right]) : [.. left, .. right], true);
                continue;
            }
            // Which side is the outer one depends on the direction the stroke was drawn in, so the
            // larger area decides.
            bool isLeftOuter = MathF.Abs(Turn(left)) > MathF.Abs(Turn(right));
            yield return Clockwise(isLeftOuter ? left : right, true);
            yield return Clockwise(isLeftOuter ? right : left, false);
        }
    }

    Stroke Read(string way, Area box)
    {
        var stroke = new Stroke([], [], way[0] == 'o');
        for (int i = stroke.IsClosed ? 1 : 0; i < way.Length; i++)
        {
            Vector2 share;
            if (way[i] == '(')
            {
                int end = way.IndexOf(')', i);
                // The numbers can't hold a blank, as Draw has already split the text there.
                string[] numbers = way[(i + 1)..end].Split(',');
                share = new(float.Parse(numbers[0], CultureInfo.InvariantCulture), float.Parse(numbers[1], CultureInfo.InvariantCulture));
                i = end;
            }
            else share = new((way[i] - '1') % 3 / 2f, (way[i] - '1') / 3 / 2f);
            // Inset by half a pen, so that the stroke's edge and not its middle meets the box.
            stroke.Points.Add(new Vector2(box.X + stem / 2, box.Y + bar / 2) + share * new Vector2(box.W - stem, box.H - bar));
            int cut = i + 1 < way.Length ? Cuts.IndexOf(way[i + 1]) : -1;
            stroke.Cuts.Add(cut < 0 ? 0 : cutSizes[cut]);
            if (cut >= 0) i++;
        }
        return stroke;
    }

    /// An end on another stroke stops there. A free one goes on by half the pen's width, and a leaning one until the box cuts it level.
    void SquareEnds(Stroke stroke, List<Stroke> all, Area box)
    {
        var points = stroke.Points;
        foreach (var (end, next) in ((int, int)[])[(0, 1), (points.Count - 1, points.Count - 2)])
        {
            var at = points[end];
            // An end lies on its own segment, so that one is left out: 0 for the first end, Count
            // - 2 for the last. Other segments of the same stroke still count.
            if (all.Exists(other => Touches(other, at, except: other == stroke ? Math.Min(end, next) : -1))) continue;
            var way = Vector2.Normalize(at - points[next]);
            bool isAtEdge = MathF.Abs(at.Y - box.Y - bar / 2) < .01f || MathF.Abs(at.Y - box.Y - box.H + bar / 2) < .01f;
            // Two stems are a deliberate overshoot that Within trims level. Otherwise a flat
            // stroke gains stem / 2 and an upright one bar / 2, just the inset from Read.
            points[end] = at + way * (Leans(way) && isAtEdge ? stem * 2 : (way * new Vector2(stem, bar)).Length() / 2);
        }
    }

    static bool Touches(Stroke stroke, Vector2 at, int except)
    {
        for (int i = 0; i < stroke.Segments; i++)
            if (i != except && Distance(at, stroke.Points[i], stroke.Points[(i + 1) % stroke.Points.Count]) < .01f) return true;
        return false;
    }

    /// <summary>
    /// True from about three degrees off either axis.
    /// </summary>
    static bool Leans(Vector2 way) => MathF.Min(MathF.Abs(way.X), MathF.Abs(way.Y)) > .05f * way.Length();

    static List<Vector2> Cut(Stroke stroke)
    {
        var (points, line) = (stroke.Points, new List<Vector2>());
        for (int i = 0; i < points.Count; i++)
        {
            if (stroke.Cuts[i] == 0) { line.Add(points[i]); continue; }
            Vector2 back = points[(i + points.Count - 1) % points.Count] - points[i], on = points[(i + 1) % points.Count] - points[i];
            // At most 42% of the shorter neighbour, so cuts at both ends of a segment can't meet:
            // ":" beside a length of .3 takes .126 instead of .2.
            float cut = MathF.Min(stroke.Cuts[i], MathF.Min(back.Length(), on.Length()) * .42f);
            line.Add(points[i] + Vector2.Normalize(back) * cut);
            line.Add(points[i] + Vector2.Normalize(on) * cut);
        }
        return line;
    }

    /// The line moved aside by half the pen's width.
    List<Vector2> Side(List<Vector2> line, bool isClosed, int side)
    {
        var moved = new List<(Vector2 From, Vector2 To)>();
        for (int i = 0; i < (isClosed ? line.Count : line.Count - 1); i++)
        {
            // Neighbouring points must differ, or there is no direction to normalise.
            Vector2 a = line[i], b = line[(i + 1) % line.Count], way = Vector2.Normalize(b - a), across = new Vector2(-way.Y, way.X) * side;
            // An upright line moves by stem / 2, a level one by bar / 2, a leaning one by
            // something between.
            var by = across * (across * new Vector2(stem, bar)).Length() / 2;
            moved.Add((a + by, b + by));
        }
        var outline = new List<Vector2>();
        if (!isClosed) outline.Add(moved[0].From);
        for (int i = isClosed ? 0 : 1; i < moved.Count; i++) outline.Add(Crossing(moved[(i + moved.Count - 1) % moved.Count], moved[i]));
        if (!isClosed) outline.Add(moved[^1].To);
        return outline;
    }

    static Vector2 Crossing((Vector2 From, Vector2 To) a, (Vector2 From, Vector2 To) b)
    {
        Vector2 u = a.To - a.From, v = b.To - b.From;
        float turn = Cross(u, v);
        // Parallel neighbours have no single crossing; on a straight run both were moved alike, so
        // b.From is already the shared point.
        return MathF.Abs(turn) < 1e-6f ? b.From : a.From + u * (Cross(b.From - a.From, v) / turn);
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static float Distance(Vector2 at, Vector2 from, Vector2 to)
    {
        var way = to - from;
        return Vector2.Distance(at, from + way * Math.Clamp(Vector2.Dot(at - from, way) / way.LengthSquared(), 0, 1));
    }

    static List<Vector2> Within(Area box, List<Vector2> outline)
    {
        // Clips against one edge after another, each written as dot(point, normal) >= least; the
        // right one becomes -x >= -Right.
        foreach (var (normal, least) in ((Vector2, float)[])
            [(Vector2.UnitX, box.X), (-Vector2.UnitX, -box.Right), (Vector2.UnitY, box.Y), (-Vector2.UnitY, -box.Bottom)])
        {
            var kept = new List<Vector2>();
            for (int i = 0; i < outline.Count; i++)
            {
                Vector2 a = outline[(i + outline.Count - 1) % outline.Count], b = outline[i];
                // The slack keeps points that lie on the edge from being lost to rounding.
                float fromA = Vector2.Dot(a, normal) - least + 1e-5f, fromB = Vector2.Dot(b, normal) - least + 1e-5f;
                if (fromA >= 0 != fromB >= 0) kept.Add(Vector2.Lerp(a, b, fromA / (fromA - fromB)));
                if (fromB >= 0) kept.Add(b);
            }
            outline = kept;
        }
        return outline;
    }

    /// <summary>
    /// Twice the signed area, negative when clockwise with y up: (0,0), (0,1), (1,1), (1,0) gives
    /// -2.
    /// </summary>
    static float Turn(List<Vector2> outline)
    {
        float sum = 0;
        for (int i = 0; i < outline.Count; i++) sum += Cross(outline[i], outline[(i + 1) % outline.Count]);
        return sum;
    }

    static Vector2[] Clockwise(List<Vector2> outline, bool clockwise)
    {
        if (Turn(outline) < 0 != clockwise) outline.Reverse();
        return [.. outline];
    }
}
