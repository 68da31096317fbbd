using System;

namespace Engine;

/// The part of the screen that a camera fills, in fractions from the lower left.
public readonly record struct Viewport(float X, float Y, float Width, float Height)
{
    /// The part of it that lies on the screen.
    public Viewport Clamped
    {
        get
        {
            float x = Math.Clamp(X, 0, 1), y = Math.Clamp(Y, 0, 1);
            return new(x, y, Math.Clamp(X + Width, x, 1) - x, Math.Clamp(Y + Height, y, 1) - y);
        }
    }
}
