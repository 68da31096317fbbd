using System.Numerics;

namespace Engine;

/// A rectangle in the measures of widgets: y up.
public readonly record struct Region(Vector2 Centre, Vector2 Size)
{
    public Vector2 Low => Centre - Size / 2;
    public Vector2 High => Centre + Size / 2;

    public static Region Between(Vector2 low, Vector2 high) => new((low + high) / 2, high - low);

    public bool Contains(Vector2 point) => point.X >= Low.X && point.Y >= Low.Y && point.X <= High.X && point.Y <= High.Y;
}
