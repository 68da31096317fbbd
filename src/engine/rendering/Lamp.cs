namespace Engine;

/// Lights what is near it: a muzzle's flash, a lamp in the lobby.
public sealed class Lamp : Component
{
    [Stored("color")] public Color Color = Color.White;
    [Stored("intensity")] public float Intensity = 1;

    /// How far it reaches, in metres.
    [Stored("range")] public float Range = 8;

    /// Burns in one place for as long as the level lasts. Its light is cast with the scenery's, shade and all, and costs no frame anything.
    [Stored("still")] public bool Still;

    /// A still one shines along its forward side, so many degrees to each side.
    [Stored("cone")] public float Cone = 180;

    protected override void Activated() { if (!Still) Drawables.Lamps.Add(this); }
    protected override void Deactivated() => Drawables.Lamps.Remove(this);
}
