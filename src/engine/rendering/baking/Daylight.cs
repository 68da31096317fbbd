using System;
using System.Numerics;

namespace Engine;

/// The lamps outside a level, in linear light: one sun, a sky, and what the land beyond throws back.
/// <param name="Fires">How strongly what glows within the level lights what is around it.</param>
public readonly record struct Daylight(Vector3 ToSun, Vector3 Sun, Vector3 SkyTop, Vector3 SkyLow, Vector3 Land, float Fires = 1)
{
    /// A screen colour as linear light. Gamma 2 rather than 2.2: a square and a square root are all it costs.
    public static Vector3 Linear(uint rgb) => Linear(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255);
    public static Vector3 Linear(uint r, uint g, uint b) => new(r * r / 65025f, g * g / 65025f, b * b / 65025f);
    public static Vector3 Linear(Color c) => new(c.R * c.R, c.G * c.G, c.B * c.B);

    /// As the eye finds it.
    public static float Brightness(Vector3 light) => Vector3.Dot(light, new(.21f, .72f, .07f));

    /// What comes from a direction where nothing stands in the way.
    public Vector3 From(Vector3 direction) => direction.Y < 0 ? Land : Vector3.Lerp(SkyLow, SkyTop, MathF.Sqrt(direction.Y));
}
