namespace Engine;

/// Lights what is near it: a muzzle's flash, a lamp in the lobby.
public sealed class Lamp : Component
{
    [Stored("color")] public Color Color = Color.White;
    [Stored("intensity")] public float Intensity = 1;

    /// How far it reaches, in metres.
    [Stored("range")] public float Range = 8;

    protected override void Activated() => Drawables.Lamps.Add(this);
    protected override void Deactivated() => Drawables.Lamps.Remove(this);
}
