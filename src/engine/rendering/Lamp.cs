using System;

namespace Engine;

/// Lights what is near it: a muzzle's flash, a lamp in the lobby.
public sealed class Lamp : Component
{
    [Stored("color")] public Color Color = Color.White;
    [Stored("intensity")] public float Intensity = 1;

    /// How far it reaches, in metres.
    [Stored("range")] public float Range = 8;

    /// How much other light pales beside it, as it does to an eye that a blast dazzles: by that a fire's colour shows in the sun, too.
    [Stored("dazzles")] public float Dazzles;

    /// So strong that its colour shows on all paint: that of a blue wall would swallow a fire's light.
    [Stored("dyes")] public bool Dyes;

    /// By which share it wavers, as a fire does.
    [Stored("flickers")] public float Flickers;

    /// Burns in one place for as long as the level lasts. Its light is cast with the scenery's, shade and all, and costs no frame anything.
    [Stored("still")] public bool Still;

    /// A still one shines along its forward side, so many degrees to each side.
    [Stored("cone")] public float Cone = 180;

    /// Its intensity at this moment.
    internal float Brightness
    {
        get
        {
            if (Flickers == 0) return Intensity;
            float time = Clock.Now, wave = MathF.Sin(time * 11) * MathF.Sin(time * 17.3f) + MathF.Sin(time * 29) * .4f;
            return Intensity * (1 - Flickers * (.5f + wave * .36f));
        }
    }

    protected override void Activated() { if (!Still) Drawables.Lamps.Add(this); }
    protected override void Deactivated() => Drawables.Lamps.Remove(this);
}
