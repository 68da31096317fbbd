using System;

namespace Engine;

/// Shows which part of a list is seen, and moves it.
public sealed class ScrollBar : Slider
{
    const float ShortestThumb = 28;

    [Stored] float size = 1;

    /// The share of the whole that is seen, 0 to 1.
    public float Size
    {
        get => size;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (size == value) return;
            size = value;
            Refresh();
        }
    }

    protected override float ThumbLength(float track) => MathF.Min(track, MathF.Max(ShortestThumb, track * size));
}
