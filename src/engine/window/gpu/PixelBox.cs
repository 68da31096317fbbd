using System;
using Raylib_cs;

namespace Engine;

/// A part of a picture or of the window, in pixels from the lower left.
readonly record struct PixelBox(int X, int Y, int Width, int Height)
{
    public int Pixels => Width * Height;

    /// What they share; of no or negative size if nothing.
    public PixelBox Cut(in PixelBox other)
    {
        int x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        return new(x, y, Math.Min(X + Width, other.X + other.Width) - x, Math.Min(Y + Height, other.Y + other.Height) - y);
    }

    /// The box around both.
    public PixelBox Join(in PixelBox other)
    {
        int x = Math.Min(X, other.X), y = Math.Min(Y, other.Y);
        return new(x, y, Math.Max(X + Width, other.X + other.Width) - x, Math.Max(Y + Height, other.Y + other.Height) - y);
    }

    /// With a margin, as far as the picture reaches.
    public PixelBox Grown(int margin, int pictureWidth, int pictureHeight) =>
        new PixelBox(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin).Cut(new(0, 0, pictureWidth, pictureHeight));

    /// Makes it the viewport.
    public void DrawHere() => Rlgl.Viewport(X, Y, Width, Height);

    /// Lets nothing be drawn outside of it; with a margin, and in a picture that is finer by a factor.
    public void DrawOnlyHere(int finer = 1, int margin = 0) =>
        Rlgl.Scissor(X * finer - margin, Y * finer - margin, Width * finer + 2 * margin, Height * finer + 2 * margin);
}
