namespace Engine;

/// The pictures that a camera's view of one size passes through.
sealed class CameraTargets(int width, int height)
{
    public readonly GpuTarget Scene = new(width, height, true, true, true),
        GlowA = new(Small(width), Small(height), true, false), GlowB = new(Small(width), Small(height), true, false);

    /// Only there once an effect has wanted them.
    public GpuTarget? SoftA, SoftB, Last, Now;
    public bool LastIsThere;

    /// Whose picture is in there.
    public Camera? Drawn;

    /// Whether its glow was drawn with it.
    public bool Glows;

    static int Small(int size) => System.Math.Max(1, size / 8);

    public void Free()
    {
        foreach (var target in (GpuTarget?[])[Scene, GlowA, GlowB, SoftA, SoftB, Last, Now]) target?.Free();
    }
}
