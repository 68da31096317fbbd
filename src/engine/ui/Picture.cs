using System;
using System.Numerics;

namespace Engine;

/// Shows a texture: a downloaded picture, what a camera sees.
public class Picture : Widget
{
    [Stored] Texture? texture;
    [Stored] float fill = 1;
    [Stored] Fill fillTo;
    Region part = new(new(.5f), Vector2.One);
    uint shown;

    public Texture? Texture { get => texture == null ? null : texture; set { texture = value; MarkChanged(); } }

    /// The part of the texture to show, in shares of its size from the lower left.
    public Region Part { get => part; set { if (part != value) { part = value; MarkChanged(); } } }

    /// How much of the picture is shown, 0 to 1.
    public float FillAmount { get => fill; set { value = Math.Clamp(value, 0, 1); if (fill != value) { fill = value; MarkChanged(); } } }

    public override void FitSize()
    {
        if (texture != null) Size = new(texture!.Width, texture.Height);
    }

    internal override bool Stale => TextureCard.Ready(texture) != shown;

    protected internal override void Paint(PanelPainter painter)
    {
        shown = TextureCard.Ready(texture);
        if (shown != 0) painter.Picture(texture!, Region, part, Color, Flip, fill, fillTo);
    }
}
