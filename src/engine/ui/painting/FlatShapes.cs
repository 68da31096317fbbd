/*
 * Builds shapes that tell, for a row of points at once, how far each point lies from the outline:
 * negative within, zero on it, positive outside. The factory methods at the top prepare numbers
 * and pick a nested class, whose constructor works out Bounds and what stays the same for all
 * points. Measure then walks from start by step and fills distances one vector of Width values at
 * a time. The length of that span must therefore be a multiple of Width, or the last CopyTo
 * throws. No Measure writes to a field, so one call leaves nothing behind for the next.
 */
using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// The simple shapes that everything painted is made of.
public static class FlatShapes
{
    public static FlatShape Disc(float x, float y, float radius) => new DiscShape(x, y, radius);

    public static FlatShape Box(float x, float y, float w, float h, float round = 0) => new BoxShape(x, y, w, h, round);

    /// A stroke with round ends.
    public static FlatShape Line(float x1, float y1, float x2, float y2, float width) => new LineShape(new(x1, y1), new(x2, y2), width / 2);

    /// A closed polygon, given as x, y, x, y, …
    public static FlatShape Poly(params float[] xy) => new PolyShape(xy);

    /// The outline of every frame: the upper left and the lower right corner are cut at 45°.
    public static FlatShape CutBox(Area box, float cut, float round = 1.5f)
    {
        // The six corners are set in by round, and Grow moves the outline out again by as much.
        // For a box of 100 × 40 at 0, 0 with cut 9 and round 1.5, the upper left cut runs from
        // (1.5, 9) to (9, 1.5): equal steps both ways, hence 45°.
        var (x, y, w, h) = box;
        return Poly(x + cut, y + round, x + w - round, y + round, x + w - round, y + h - cut,
            x + w - cut, y + h - round, x + round, y + h - round, x + round, y + cut).Grow(round);
    }

    /// A regular star or, with equal radii, a polygon with 2 × points corners.
    public static FlatShape Rays(float x, float y, int points, float outer, float inner, float turn = 0)
    {
        var xy = new float[points * 4];
        for (int i = 0; i < points * 2; i++)
        {
            // Corners are half a point's turn apart: 36° for 5 points. With turn 0 the first, an
            // outer one, stands straight above the centre, because the cosine is taken off y.
            var (sin, cos) = MathF.SinCos(MathF.PI * i / points + turn);
            float r = i % 2 == 0 ? outer : inner;
            (xy[2 * i], xy[2 * i + 1]) = (x + sin * r, y - cos * r);
        }
        return Poly(xy);
    }

    /// <summary>
    /// Needs at least one shape, since the first gives the starting Bounds and distances.
    /// </summary>
    public static FlatShape Any(params FlatShape[] shapes) => new AnyShape(shapes);

    sealed class DiscShape : FlatShape
    {
        readonly float x, y, radius;

        public DiscShape(float x, float y, float radius) =>
            (this.x, this.y, this.radius, Bounds) = (x, y, radius, new(x - radius, y - radius, 2 * radius, 2 * radius));

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            Vector<float> px = new Vector<float>(start.X - x) + Ramp * step.X, py = new Vector<float>(start.Y - y) + Ramp * step.Y;
            Vector<float> dx = new(step.X * Width), dy = new(step.Y * Width), r = new(radius);
            for (int i = 0; i < distances.Length; i += Width, px += dx, py += dy)
                (Vector.SquareRoot(px * px + py * py) - r).CopyTo(distances[i..]);
        }
    }

    sealed class BoxShape : FlatShape
    {
        readonly Vector2 centre, half;
        readonly float round;

        /// <summary>
        /// The half size is less by round, which Measure takes off the distance again, so the
        /// rounded box still fills w × h. Keep round within half the shorter side, or half turns
        /// negative.
        /// </summary>
        public BoxShape(float x, float y, float w, float h, float round) =>
            (centre, half, this.round, Bounds) = (new(x + w / 2, y + h / 2),
                new Vector2(w, h) / 2 - new Vector2(round), round, new(x, y, w, h));

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            Vector<float> px = new Vector<float>(start.X - centre.X) + Ramp * step.X,
                py = new Vector<float>(start.Y - centre.Y) + Ramp * step.Y;
            Vector<float> dx = new(step.X * Width), dy = new(step.Y * Width), hx = new(half.X), hy = new(half.Y), r = new(round);
            for (int i = 0; i < distances.Length; i += Width, px += dx, py += dy)
            {
                // Mirrors the point into one quarter. In a box of 20 × 10 with round 2, half is
                // (8, 3): 10 to the right of the centre gives q = (2, -3) and 2 + 0 - 2 = 0, the
                // edge; the centre gives 0 - 3 - 2 = -5.
                Vector<float> qx = Vector.Abs(px) - hx, qy = Vector.Abs(py) - hy;
                Vector<float> ox = Vector.Max(qx, Vector<float>.Zero), oy = Vector.Max(qy, Vector<float>.Zero);
                (Vector.SquareRoot(ox * ox + oy * oy) + Vector.Min(Vector.Max(qx, qy), Vector<float>.Zero) - r).CopyTo(distances[i..]);
            }
        }
    }

    sealed class LineShape : FlatShape
    {
        readonly Vector2 a, along;
        readonly float radius;

        public LineShape(Vector2 a, Vector2 b, float radius)
        {
            (this.a, along, this.radius) = (a, b - a, radius);
            var low = Vector2.Min(a, b);
            var size = Vector2.Abs(b - a);
            // The ends reach out by the radius, so the box about the two points is widened by it
            // on all sides.
            Bounds = new Area(low.X, low.Y, size.X, size.Y).Inset(-radius);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            Vector<float> px = new Vector<float>(start.X - a.X) + Ramp * step.X, py = new Vector<float>(start.Y - a.Y) + Ramp * step.Y;
            Vector<float> dx = new(step.X * Width), dy = new(step.Y * Width), r = new(radius), lx = new(along.X), ly = new(along.Y);
            float length = along.LengthSquared();
            // A line without length gets 0 here instead of a division by zero; t then stays 0 and
            // a disc about a is left.
            Vector<float> share = new(length > 0 ? 1 / length : 0);
            for (int i = 0; i < distances.Length; i += Width, px += dx, py += dy)
            {
                // The share of the way along the line where it comes nearest, held between its
                // ends. From (0, 0) to (10, 0) with radius 2, the point (13, 4) gives 1.3, cut to
                // 1; the offset is (3, 4) and the distance 5 - 2 = 3.
                var t = Vector.Min(Vector.Max((px * lx + py * ly) * share, Vector<float>.Zero), Vector<float>.One);
                Vector<float> ox = px - lx * t, oy = py - ly * t;
                (Vector.SquareRoot(ox * ox + oy * oy) - r).CopyTo(distances[i..]);
            }
        }
    }

    sealed class PolyShape : FlatShape
    {
        /// <summary>
        /// What Measure needs of one side, worked out once: its start, its way, one over its
        /// squared length, the height of its end, and how far x moves for each unit of y.
        /// </summary>
        readonly record struct Edge(float X, float Y, float AlongX, float AlongY, float Share, float EndY, float Slope);

        readonly Edge[] edges;

        public PolyShape(float[] xy)
        {
            edges = new Edge[xy.Length / 2];
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            for (int i = 0; i < edges.Length; i++)
            {
                // The last corner joins the first, so callers don't repeat it.
                int next = (i + 1) % edges.Length;
                Vector2 a = new(xy[2 * i], xy[2 * i + 1]), b = new(xy[2 * next], xy[2 * next + 1]), along = b - a;
                float length = along.LengthSquared();
                // A level side may have slope 0, as both its ends lie on the same side of any
                // height and it never counts as crossed.
                edges[i] = new(a.X, a.Y, along.X, along.Y, length > 0 ? 1 / length : 0, b.Y, along.Y == 0 ? 0 : along.X / along.Y);
                (low, high) = (Vector2.Min(low, a), Vector2.Max(high, a));
            }
            Bounds = new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            Vector<float> px = new Vector<float>(start.X) + Ramp * step.X, py = new Vector<float>(start.Y) + Ramp * step.Y;
            Vector<float> dx = new(step.X * Width), dy = new(step.Y * Width);
            for (int i = 0; i < distances.Length; i += Width, px += dx, py += dy)
            {
                var nearest = new Vector<float>(float.MaxValue);
                var inside = Vector<int>.Zero;
                foreach (ref readonly var edge in edges.AsSpan())
                {
                    Vector<float> tx = px - new Vector<float>(edge.X), ty = py - new Vector<float>(edge.Y);
                    Vector<float> lx = new(edge.AlongX), ly = new(edge.AlongY);
                    var t = Vector.Min(Vector.Max((tx * lx + ty * ly) * new Vector<float>(edge.Share), Vector<float>.Zero),
                        Vector<float>.One);
                    Vector<float> ox = tx - lx * t, oy = ty - ly * t;
                    // Squares are compared, so that one root after the loop is enough.
                    nearest = Vector.Min(nearest, ox * ox + oy * oy);
                    // A side counts if just one of its ends lies below the point's y in number. At
                    // y = 10, a side from 0 to 10 does not count but the next from 10 to 20 does,
                    // so a corner passed at its own height is not counted twice.
                    var crosses = Vector.Xor(Vector.LessThan(py, new Vector<float>(edge.Y)),
                        Vector.LessThan(py, new Vector<float>(edge.EndY)));
                    // Each crossed side to the right of the point flips the mask, and an odd
                    // number means inside. The direction in which the corners run makes no
                    // difference; where a polygon overlaps itself twice, it has a hole.
                    inside = Vector.Xor(inside, Vector.BitwiseAnd(crosses, Vector.LessThan(tx, ty * new Vector<float>(edge.Slope))));
                }
                var distance = Vector.SquareRoot(nearest);
                Vector.ConditionalSelect(inside, -distance, distance).CopyTo(distances[i..]);
            }
        }
    }

    sealed class AnyShape : FlatShape
    {
        readonly FlatShape[] shapes;

        public AnyShape(FlatShape[] shapes)
        {
            // The array is kept, not copied: changing it later would change what is measured but
            // not Bounds.
            this.shapes = shapes;
            Bounds = shapes[0].Bounds;
            foreach (var shape in shapes) Bounds = Bounds.With(shape.Bounds);
        }

        /// <summary>
        /// The buffer on the stack starts with leftover values, which is fine only as long as each
        /// Measure fills the whole span before it is read.
        /// </summary>
        [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            Span<float> others = stackalloc float[Longest];
            // Throws if more than Longest distances are asked for.
            others = others[..distances.Length];
            // The first shape writes straight into the result; the others can only lower it, as
            // the nearest shape wins.
            shapes[0].Measure(start, step, distances);
            for (int s = 1; s < shapes.Length; s++)
            {
                shapes[s].Measure(start, step, others);
                for (int i = 0; i < distances.Length; i += Width)
                    Vector.Min(new Vector<float>(distances[i..]), new Vector<float>(others[i..])).CopyTo(distances[i..]);
            }
        }
    }
}
