using System.Numerics;

namespace Engine;

/// Holds its object at a side of another widget, or of the screen when none is named.
[Order(Order.Default, Order.Markers)]
public class Anchor : Component
{
    [Stored] Widget? target;
    [Stored] Pivot side = Pivot.Centre;
    [Stored] Vector2 pixelOffset;

    public Widget? Target { get => target == null ? null : target; set => target = value; }
    public Pivot Side { get => side; set => side = value; }

    /// The way from that side to the object.
    public Vector2 PixelOffset { get => pixelOffset; set => pixelOffset = value; }

    protected override void Activated() => Place();
    protected override void LateTick() => Place();

    void Place()
    {
        Vector3 goal;
        if (target != null)
        {
            var box = target.Region;
            goal = target.Object.ToWorld(new(box.Low + box.Size * side.Share() + pixelOffset, 0));
        }
        else
        {
            var root = UIRoot.Of(Object);
            if (root == null) return;
            goal = root.Object.ToWorld(
                new((side.Share() - new Vector2(.5f)) * new Vector2(root.manualWidth, root.manualHeight) + pixelOffset, 0));
        }
        if (!Vectors.Same(goal, Object.Position)) Object.Position = goal;
    }
}
