using System.Numerics;

namespace Engine;

/// The picture the game believes in: always 1280 x 720 pixels, counted from the lower left. The window scales it.
public static class Screen
{
    /// Its width in its own pixels.
    public const int Width = 1280;

    /// Its height in its own pixels.
    public const int Height = 720;

    /// Its size in its own pixels.
    public static Vector2 Size => new(Width, Height);
}
