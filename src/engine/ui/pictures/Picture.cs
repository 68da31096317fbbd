using System;
using System.Numerics;

namespace Engine;

/// Shows a texture: a downloaded picture, what a camera sees.
public class Picture : Widget
{
    [Stored] Texture? texture;
    [Stored] Material? material;
    [Stored] float fill = 1;
    [Stored] Fill fillTo;
    Region part = new(new(.5f), Vector2.One);
    uint shown, shownMask;
    Color shownTint;

    public Texture? Texture { get => texture == null ? null : texture; set { texture = value; MarkChanged(); } }

    /// Its texture serves where the widget has none, its colour tints, and its "_Mask" cuts the picture to a shape: a round map.
    public Material? Material { get => material == null ? null : material; set { material = value; MarkChanged(); } }

    /// The part of the texture to show, in shares of its size from the lower left.
    public Region Part { get => part; set { if (part != value) { part = value; MarkChanged(); } } }

    /// How much of the picture is shown, 0 to 1.
    public float FillAmount { get => fill; set { value = Math.Clamp(value, 0, 1); if (fill != value) { fill = value; MarkChanged(); } } }

    public override void FitSize()
    {
        if (Shown is var picture && picture != null) Size = new(picture.Width, picture.Height);
    }

    Texture? Shown => texture != null || material == null ? Texture : material.Texture;
    Texture? Mask => material == null ? null : material.GetTexture("_Mask");
    Color Tint => material == null ? Color.White : material.Color;

    internal override bool Stale =>
        TextureCard.Ready(Shown) != shown || material != null && (TextureCard.Ready(Mask) != shownMask || Tint != shownTint);

    protected internal override void Paint(PanelPainter painter)
    {
        (shown, shownMask, shownTint) = (TextureCard.Ready(Shown), TextureCard.Ready(Mask), Tint);
        if (shown != 0) painter.Picture(Shown!, Region, part, Color * shownTint, Flip, fill, fillTo, shownMask == 0 ? null : Mask);
    }
}
