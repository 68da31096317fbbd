using System.Numerics;

namespace Game;

// Things that were made for one shape of screen, fitted to the present one.

// The size of all particles below, as soon as there are any.
public sealed class ParticleResizer : Component
{
    [Stored] public Vector2 vBaseAspect;                    // that they were made for; unset, they stay as they are

    readonly List<Particles> found = [];

    bool bChangeSize => found.Count > 0;

    protected override void Started() => Tick();

    protected override void Tick()
    {
        if (bChangeSize || vBaseAspect.X <= 0 || vBaseAspect.Y <= 0) return;
        Object.AllInChildren(found);
        float fBaseRatio = vBaseAspect.X / vBaseAspect.Y, fCurrentRatio = Screen.Size.X / Screen.Size.Y;
        foreach (var particles in found) particles.StartSize *= fCurrentRatio / fBaseRatio;
    }
}

// The scale of some objects that were made for 16 : 9.
public sealed class particlesSize : Component
{
    [Stored] public SceneObject[] particlesObj = [];

    protected override void Started()
    {
        foreach (var fitted in particlesObj)
            if (fitted != null) fitted.LocalScale = new(Screen.Size.X * 9 / (Screen.Size.Y * 16));
    }
}

// The own height, by that of a sprite that fills the screen.
public sealed class AutoScale : Component
{
    const float UsualHeight = 720;

    [Stored] public Sprite? BaseSize;

    protected override void Started()
    {
        if (BaseSize != null) Object.LocalScale = new(1, Object.LocalScale.Y * BaseSize.Height / UsualHeight, 1);
    }
}
