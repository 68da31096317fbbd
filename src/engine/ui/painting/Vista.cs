using System;

namespace Engine;

/// A view of a place, in flat layers from the sky to what stands near.
public sealed record Vista(uint Sky, uint Horizon, params VistaPart[] Parts)
{
    public const float Width = 160, Height = 90;

    /// Paints the view as large as fits into a box of the given size.
    public Artwork Paint(float boxWidth, float boxHeight, float scale)
    {
        var art = new Artwork(Width, Height, MathF.Min(boxWidth / Width, boxHeight / Height) * scale);
        art.Fill(FlatShapes.Box(-2, -2, Width + 4, Height + 4), Color.Hex(Sky), Color.Hex(Horizon));
        foreach (var part in Parts)
            if (part.Reach > 0) art.Halo(part.Shape, part.Reach, part.Colour);
            else art.Fill(part.Shape, part.Colour);
        return art;
    }
}
