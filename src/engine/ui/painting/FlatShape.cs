using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// A flat shape, known by how far any point is from its edge (below zero inside). Frames, signs and things, with
/// their outlines, shadows and bevels, all come from such distances. Points are measured a row at a time: that is
/// what makes painting fast.
public abstract class FlatShape
{
    /// Rows are measured in pieces of this length at most; every length is a multiple of the vector width.
    public const int Longest = 256;

    /// What the shape covers.
    public Area Bounds { get; protected init; }

    /// Writes the distances of points that begin at start and lie one step apart.
    public abstract void Measure(Vector2 start, Vector2 step, Span<float> distances);

    /// Whether a point is on the shape.
    public bool Holds(Vector2 point)
    {
        Span<float> distances = stackalloc float[Width];
        Measure(point, default, distances);
        return distances[0] < 0;
    }

    protected static readonly Vector<float> Ramp = Vector.CreateSequence(0f, 1f);
    protected static int Width => Vector<float>.Count;

    public FlatShape Or(FlatShape other) => new Pair(this, other, 1, false, Bounds.With(other.Bounds));
    public FlatShape And(FlatShape other) => new Pair(this, other, 1, true, Bounds);
    public FlatShape Minus(FlatShape other) => new Pair(this, other, -1, true, Bounds);
    public FlatShape Grow(float by) => new Band(this, by, false);
    public FlatShape Ring(float width) => new Band(this, width / 2, true);
    public FlatShape Moved(float x, float y) => new Placed(this, Matrix3x2.CreateTranslation(x, y));
    public FlatShape Mirrored(float axisX) => new Placed(this, new(-1, 0, 0, 1, 2 * axisX, 0));
    public FlatShape Turned(float degrees, float x, float y) =>
        new Placed(this, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), new(x, y)));

    sealed class Pair : FlatShape
    {
        readonly FlatShape a, b;
        readonly float sign;
        readonly bool farther;

        public Pair(FlatShape a, FlatShape b, float sign, bool farther, Area bounds) =>
            (this.a, this.b, this.sign, this.farther, Bounds) = (a, b, sign, farther, bounds);

        [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            Span<float> others = stackalloc float[Longest];
            others = others[..distances.Length];
            a.Measure(start, step, distances);
            b.Measure(start, step, others);
            for (int i = 0; i < distances.Length; i += Width)
            {
                Vector<float> one = new(distances[i..]), two = new Vector<float>(others[i..]) * sign;
                (farther ? Vector.Max(one, two) : Vector.Min(one, two)).CopyTo(distances[i..]);
            }
        }
    }

    sealed class Band : FlatShape
    {
        readonly FlatShape shape;
        readonly float by;
        readonly bool ring;

        public Band(FlatShape shape, float by, bool ring) =>
            (this.shape, this.by, this.ring, Bounds) = (shape, by, ring, shape.Bounds.Inset(-by));

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public override void Measure(Vector2 start, Vector2 step, Span<float> distances)
        {
            shape.Measure(start, step, distances);
            var less = new Vector<float>(by);
            for (int i = 0; i < distances.Length; i += Width)
            {
                var d = new Vector<float>(distances[i..]);
                ((ring ? Vector.Abs(d) : d) - less).CopyTo(distances[i..]);
            }
        }
    }

    sealed class Placed : FlatShape
    {
        readonly FlatShape shape;
        readonly Matrix3x2 back;

        public Placed(FlatShape shape, Matrix3x2 place)
        {
            this.shape = shape;
            Matrix3x2.Invert(place, out back);
            var box = shape.Bounds;
            Vector2 a = Vector2.Transform(new(box.X, box.Y), place), b = Vector2.Transform(new(box.Right, box.Y), place);
            Vector2 c = Vector2.Transform(new(box.X, box.Bottom), place), d = Vector2.Transform(new(box.Right, box.Bottom), place);
            Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            Bounds = new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }

        public override void Measure(Vector2 start, Vector2 step, Span<float> distances) =>
            shape.Measure(Vector2.Transform(start, back), Vector2.TransformNormal(step, back), distances);
    }
}
