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

    /// It lights the sky behind all things and the edges of whoever moves, and lies over nothing: a stroke of lightning leaves the dark dark.
    [Stored("inSky")] public bool InSky;

    /// How much of what it covers it hides.
    internal float Opacity => System.Math.Clamp(Color.A * 2, 0, 1);

    protected override void Activated() => Drawables.Pictures.Add(this);
    protected override void Deactivated() => Drawables.Pictures.Remove(this);
}
