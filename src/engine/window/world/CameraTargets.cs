using System;
using System.Numerics;

namespace Engine;

/// The pictures that a camera's view of one size passes through.
sealed class CameraTargets(int width, int height)
{
    public readonly GpuTarget GlowA = Small(width, height), GlowB = Small(width, height);
    public readonly GpuTarget Scene = GpuTarget.OfBoth(width, height);

    /// The shapes of those whom scenery hides.
    public GpuTarget Mask => mask ??= GpuTarget.OfColour(Scene.Width, Scene.Height);
    GpuTarget? mask;

    /// The shapes of all that have a line in their side's colour.
    public GpuTarget SideMask => sideMask ??= GpuTarget.OfColour(Scene.Width, Scene.Height);
    GpuTarget? sideMask;

    /// What lies behind those who are cloaked. Kept from the first of them on.
    public GpuTarget Behind => behind ??= GpuTarget.OfColour(Scene.Width, Scene.Height);
    GpuTarget? behind;

    /// How the scene was seen that puddles shine with: see WorldDrawer.Water.cs.
    public CameraView? Sheen;

    /// Only there once an effect has wanted them.
    public GpuTarget? SoftA, SoftB, Last;
    public bool LastIsThere;
    GpuTarget? now;

    /// Whose picture is in there.
    public Camera? Drawn { get; private set; }

    /// Whether its glow was drawn with it, and whether its pixels were drawn in parts.
    public bool Glows, InParts;

    static GpuTarget Small(int width, int height) => GpuTarget.OfColour(Math.Max(1, width / 8), Math.Max(1, height / 8));

    /// How the last picture was seen, if this one goes on from there.
    public CameraView? BeginNext(Camera camera)
    {
        const float Step = 2, Turn = .8f;       // metres and a cosine: whoever goes farther in a frame was put there
        ref readonly var view = ref camera.Aimed;
        var last = seen;
        bool goesOn = Drawn == camera && Vector3.Distance(view.Eye, last.Eye) < Step && Vector3.Dot(view.Forward, last.Forward) > Turn;
        (Drawn, seen, Sheen) = (camera, view, null);
        return goesOn ? last : null;
    }
    CameraView seen;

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
        foreach (var target in (GpuTarget?[])[Scene, GlowA, GlowB, SoftA, SoftB, Last, now, mask, sideMask, behind]) target?.Free();
    }
}
