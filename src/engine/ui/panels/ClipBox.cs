using System.Numerics;

namespace Engine;

/// Where something may be drawn, in real pixels from the upper left, and how many pixels it takes to fade at each side.
public readonly record struct ClipBox(float Left, float Top, float Right, float Bottom, Vector4 Softness)
{
    public static readonly ClipBox Everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f, default);

    /// What lies within both; each side keeps the softness of the panel that set it.
    public ClipBox Within(in ClipBox outer) => new(
        float.Max(Left, outer.Left), float.Max(Top, outer.Top), float.Min(Right, outer.Right), float.Min(Bottom, outer.Bottom), new(
            Left >= outer.Left ? Softness.X : outer.Softness.X, Top >= outer.Top ? Softness.Y : outer.Softness.Y,
            Right <= outer.Right ? Softness.Z : outer.Softness.Z, Bottom <= outer.Bottom ? Softness.W : outer.Softness.W));

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Top && point.Y <= Bottom;
}
