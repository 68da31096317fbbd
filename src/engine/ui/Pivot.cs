using System.Numerics;

namespace Engine;

/// The point of a widget that lies at its object's place.
public enum Pivot { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

public static class Pivots
{
    /// Shares of the widget's width and height, from its lower left corner.
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
}
