using System.Numerics;

namespace Engine;

/// A texture over the cameras' picture and below the interface: fades, scopes, flashes.
public sealed class ScreenPicture : Component
{
    [Stored("texture")] public Texture? Texture;

    /// The rectangle that it fills, in the screen's pixels: x and y of its lower left corner, width, height.
    [Stored("rectangle")] public Vector4 Rectangle = new(0, 0, Screen.Width, Screen.Height);

    /// Tint and opacity. An opacity of 0.5 already hides all that is behind.
    [Stored("color")] public Color Color = new(1, 1, 1, .5f);

    protected override void Activated() => Drawables.Pictures.Add(this);
    protected override void Deactivated() => Drawables.Pictures.Remove(this);
}
