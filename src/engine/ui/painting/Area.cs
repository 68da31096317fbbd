using System.Numerics;

namespace Engine;

/// A rectangle on a painted sheet: x to the right, y down.
public readonly record struct Area(float X, float Y, float W, float H)
{
    public float Right => X + W;
    public float Bottom => Y + H;
    public Vector2 Centre => new(X + W / 2, Y + H / 2);

    /// The rectangle made smaller on every side; a negative number makes it larger.
    public Area Inset(float by) => new(X + by, Y + by, W - 2 * by, H - 2 * by);
    public Area Moved(float x, float y) => new(X + x, Y + y, W, H);

    /// The smallest rectangle round both.
    public Area With(Area other)
    {
        float x = float.Min(X, other.X), y = float.Min(Y, other.Y);
        return new(x, y, float.Max(Right, other.Right) - x, float.Max(Bottom, other.Bottom) - y);
    }
}
