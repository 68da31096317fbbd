using System;

namespace Engine;

/// The pictures that a camera's view of one size passes through.
sealed class CameraTargets(int width, int height)
{
    public readonly GpuTarget Scene = GpuTarget.OfBoth(width, height), GlowA = Small(width, height), GlowB = Small(width, height);

    /// At half the size: the shape of one body.
    public GpuTarget Mask => mask ??= GpuTarget.OfColour(Math.Max(1, Scene.Width / 2), Math.Max(1, Scene.Height / 2));
    GpuTarget? mask;

    /// The shapes of all that have a line in their side's colour.
    public GpuTarget SideMask => sideMask ??= GpuTarget.OfColour(Scene.Width, Scene.Height);
    GpuTarget? sideMask;

    /// At a quarter of the size: what puddles mirror.
    public GpuTarget Mirror => mirror ??= GpuTarget.OfColour(Math.Max(1, Scene.Width / 4), Math.Max(1, Scene.Height / 4));
    GpuTarget? mirror;

    /// Only there once an effect has wanted them.
    public GpuTarget? SoftA, SoftB, Last;
    public bool LastIsThere;
    GpuTarget? now;

    /// Whose picture is in there.
    public Camera? Drawn;

    /// Whether its glow was drawn with it, and whether its pixels were drawn in parts.
    public bool Glows, InParts;

    static GpuTarget Small(int width, int height) => GpuTarget.OfColour(Math.Max(1, width / 8), Math.Max(1, height / 8));

    /// Begins a finished picture at the scene's size, with the one before it at hand.
    public void BeginFinished()
    {
        Last ??= GpuTarget.OfColour(Scene.Width, Scene.Height);
        now ??= GpuTarget.OfColour(Scene.Width, Scene.Height);
        now.Begin();
    }

    /// Returns that picture, which is now the last one.
    public GpuTarget EndFinished()
    {
        (Last, now) = (now, Last);
        return Last!;
    }

    public void Free()
    {
        foreach (var target in (GpuTarget?[])[Scene, GlowA, GlowB, SoftA, SoftB, Last, now, mask, sideMask, mirror]) target?.Free();
    }
}
