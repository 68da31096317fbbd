using System;
using System.Numerics;

namespace Engine;

/// A rectangle of the interface with a colour. By itself it shows nothing: it holds a place, or gives a touch area its size.
public class Widget : PanelPart
{
    [Stored] protected float width = 100, height = 100;
    [Stored] Color color = Color.White;
    [Stored] Pivot pivot = Pivot.Centre;
    [Stored] Flip flip;

    public virtual float Width { get => width; set { if (width != value) { width = value; Resized(); } } }
    public virtual float Height { get => height; set { if (height != value) { height = value; Resized(); } } }

    public Vector2 Size { get => new(Width, Height); set { Width = value.X; Height = value.Y; } }

    /// Tints the whole widget; its alpha makes it see-through.
    public Color Color { get => color; set { if (color != value) { color = value; MarkChanged(); } } }
    public float Alpha { get => color.A; set => Color = color with { A = value }; }

    /// The point of the widget that lies at the object's place. Setting it moves the widget, not the object.
    public Pivot Pivot { get => pivot; set { if (pivot != value) { pivot = value; MarkChanged(); } } }

    public Flip Flip { get => flip; set { if (flip != value) { flip = value; MarkChanged(); } } }

    /// The rectangle in the object's own measures.
    public Region Region
    {
        get
        {
            var size = Size;
            return new((new Vector2(.5f) - pivot.Share()) * size, size);
        }
    }

    /// Writes the corners in the world: bottom left, top left, top right, bottom right.
    public void Corners(Span<Vector3> corners)
    {
        var (low, high) = (Region.Low, Region.High);
        corners[0] = Object.ToWorld(new(low, 0));
        corners[1] = Object.ToWorld(new(low.X, high.Y, 0));
        corners[2] = Object.ToWorld(new(high, 0));
        corners[3] = Object.ToWorld(new(high.X, low.Y, 0));
    }

    /// The size has changed, by code or by contents.
    protected virtual void Resized()
    {
        MarkChanged();
        Stretch.Follow(Object);
    }

    /// Takes the size at which the picture looks best, as far as the widget has one.
    public virtual void FitSize() { }

    /// Grows by a factor. Pictures and letters are painted anew for the new size, where those of a scaled object are stretched.
    public virtual void Enlarge(float by) => Size = new Vector2(width, height) * by;

    /// Adds the widget's pictures and letters to what its panel draws.
    protected internal virtual void Paint(PanelPainter painter) { }
}
