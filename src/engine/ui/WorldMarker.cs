using System.Numerics;

namespace Engine;

/// Keeps its object where a thing of the world appears on the screen: names over heads, signs over goals.
[Order(Order.Default, Order.Markers)]
public class WorldMarker : Component
{
    [Stored] SceneObject? target;
    [Stored] Vector3 offset;

    /// What it follows; without one it stays where it is.
    public SceneObject? Target { get => target == null ? null : target; set => target = value; }

    /// From the target's place, along the world's axes.
    public Vector3 Offset { get => offset; set => offset = value; }

    /// Whether the place lies before the camera and within the screen.
    public bool InSight { get; private set; }

    protected override void Activated() => Follow();
    protected override void LateTick() => Follow();

    void Follow()
    {
        Camera? camera = Camera.Main;
        var root = UIRoot.Of(Object);
        if (target == null || camera == null || root == null) { InSight = false; return; }
        var seen = camera.WorldToScreen(target.Position + offset);
        InSight = seen.Z > 0 && seen.X >= 0 && seen.Y >= 0 && seen.X <= Screen.Width && seen.Y <= Screen.Height;
        if (seen.Z > 0) Object.Position = root.ScreenToWorld(new(seen.X, seen.Y));
    }
}
