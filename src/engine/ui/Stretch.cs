using System;
using System.Numerics;

namespace Engine;

/// Ties an object to the sides of the widget above it, so that it follows when that is made larger: two opposite sides stretch it,
/// one alone holds it at its distance. Templates are settled when they are read, so that sizes are right even in what is hidden.
public sealed class Stretch : Component
{
    [Stored] Sides sides = Sides.All;
    [Stored] float left, right, top, bottom;

    /// Settles all that hangs on a widget of this object.
    internal static void Follow(SceneObject o)
    {
        foreach (var child in o.Children)
            if (child.Get<Stretch>() is var stretch && stretch != null) stretch.Settle();
    }

    internal static void SettleAll(SceneObject top)
    {
        Follow(top);
        foreach (var child in top.Children) SettleAll(child);
    }

    void Settle()
    {
        var above = Object.Parent == null ? null : Object.Parent.Get<Widget>();
        if (above == null) return;
        var (box, at) = (above.Region, Object.LocalPosition);
        Vector2 low = box.Low + new Vector2(left, bottom), high = box.High - new Vector2(right, top);
        var own = Object.Get<Widget>();
        var panel = Object.Get<Panel>();
        var size = own != null ? own.Size : panel != null ? panel.BaseClip.Size : default;
        if ((sides & Sides.Across) == Sides.Across) size.X = high.X - low.X;
        if ((sides & Sides.Upright) == Sides.Upright) size.Y = high.Y - low.Y;

        foreach (var component in Object.Components)
            if (component is Widget widget) widget.Size = size;
            else if (component is Panel { Clipping: not Clipping.None } view)
                (view.BaseClip, view.ClipOffset) = (new(view.BaseClip.Centre, size), default);

        var middle = own != null ? own.Region.Centre : panel != null ? panel.BaseClip.Centre : default;   // seen from the object
        if ((sides & Sides.Left) != 0) at.X = low.X + size.X / 2 - middle.X;
        else if ((sides & Sides.Right) != 0) at.X = high.X - size.X / 2 - middle.X;
        if ((sides & Sides.Bottom) != 0) at.Y = low.Y + size.Y / 2 - middle.Y;
        else if ((sides & Sides.Top) != 0) at.Y = high.Y - size.Y / 2 - middle.Y;
        Object.LocalPosition = at;
    }
}

/// Sides of a widget.
[Flags]
public enum Sides
{
    None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8,
    Across = Left | Right, Upright = Top | Bottom, All = Across | Upright,
}
