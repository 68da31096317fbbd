using System.Numerics;

namespace Engine;

/// A finger on the screen, or the held mouse button, which is touch 0.
public struct Touch
{
    /// Tells the fingers apart as long as they stay on the screen.
    public int Id;

    /// In pixels of the virtual screen, from the lower left.
    public Vector2 Position;

    /// The way since the last frame.
    public Vector2 Moved;

    /// What it did in this frame.
    public TouchPhase Phase;
}
