using System.Numerics;

namespace Engine;

/// Where an object can be touched. Fills the widget beside it, or the panel's region, unless it has a size of its own; works
/// without any picture,
/// and then shields what lies below.
public class TouchArea : PanelPart
{
    [Stored] float width, height;
    [Stored] Vector2 centre;

    /// The own size; zero takes that of the widget beside.
    public Vector2 Size { get => new(width, height); set => (width, height) = (value.X, value.Y); }

    /// The middle of the own size, seen from the object.
    public Vector2 Centre { get => centre; set => centre = value; }

    /// The touched rectangle in the object's own measures.
    public Region Region
    {
        get
        {
            if (width != 0 || height != 0) return new(centre, new(width, height));
            if (Object.Get<Widget>() is var widget && widget != null) return widget.Region;
            return Object.Get<Panel>() is var panel && panel != null ? panel.FinalClip : default;
        }
    }

    internal override int OwnDepth => Object.Get<Widget>() is var widget && widget != null ? widget.Depth : Depth;
}
