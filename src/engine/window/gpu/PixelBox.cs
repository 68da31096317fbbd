using Raylib_cs;

namespace Engine;

/// A part of a picture or of the window, in pixels from the lower left.
readonly record struct PixelBox(int X, int Y, int Width, int Height)
{
    public bool Contains(in PixelBox other) =>
        other.X >= X && other.Y >= Y && other.X + other.Width <= X + Width && other.Y + other.Height <= Y + Height;

    /// Makes it the viewport.
    public void DrawHere() => Rlgl.Viewport(X, Y, Width, Height);
}
