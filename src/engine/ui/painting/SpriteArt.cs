using System;
using System.Numerics;

namespace Engine;

/// How the picture of a sprite is painted. It is painted when first drawn, for the pixels it then covers.
public sealed class SpriteArt(string name, SpriteFit fit, Vector2 size, Func<float, float, float, Artwork> paint, float bleed = 0,
    float edge = 0)
{
    public string Name => name;
    public SpriteFit Fit => fit;

    /// The size at which it looks best.
    public Vector2 Size => size;

    /// How far shadow or glow reach beyond the widget.
    public float Bleed => bleed;

    /// How much of each side of the widget keeps its size when a frame is stretched.
    public float Edge => edge;

    /// As quick to paint as a letter, and so never missing for a frame: the digits of a number that changes.
    public bool IsQuick { get; init; }

    /// How far a frame leans to the right, as a share of its height.
    public float Lean { get; init; }

    /// A frame with nothing in its middle, which need not be drawn.
    public bool IsHollow { get; init; }

    /// Paints into a box of the given size; the scale is real pixels for one of ours.
    public Artwork Paint(float width, float height, float scale) => paint(width, height, scale);
}
