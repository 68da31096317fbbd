using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Effects within the interface: they lie over their own panel's widgets and below the next panel's.
public sealed partial class PanelPainter
{
    static readonly CameraView front = new(new(0, 0, -1e4f), Quaternion.Identity,
        CameraView.Orthographic(Screen.Height / 2f, 16 / 9f, 1, 2e4f));

    /// The soft shapes that effects are made of; the drawing layer brings them to the graphics card.
    internal static readonly Texture SoftShapes = new();

    Cards? cards;
    CardVertex[] corners = [];
    readonly List<Cards.Run> cardRuns = [];

    /// Lets effects say what they show now; false if that is nothing.
    internal bool Gather(List<IHasCards> effects)
    {
        cards ??= new();
        cards.Begin(front);
        foreach (var effect in effects) effect.Show(cards);
        if (corners.Length == 0) corners = new CardVertex[Cards.Most * 6];
        return cards.Write(corners, cardRuns) > 0;
    }

    internal void Effects()
    {
        foreach (var part in cardRuns)
        {
            UseTexture(part.Texture == null ? SoftShapes : part.Texture);
            for (int i = part.From; i + 2 < part.From + part.Count; i += 3)
            {
                var quad = run.Add(4);   // a triangle, its last corner twice
                for (int k = 0; k < 4; k++)
                {
                    ref var corner = ref corners[i + (k < 3 ? k : 2)];
                    uint c = corner.Color;   // green, red, blue, cover
                    Corner(out quad[k], Vector2.Transform(new(corner.Position.X, corner.Position.Y), toScreen),
                        corner.Uv.X, corner.Uv.Y, Faded(c >> 8 & 255 | (c & 255) << 8 | c & 0xFFFF0000, alpha));
                }
            }
        }
    }

    internal static uint Faded(uint colour, float alpha)
    {
        if (alpha >= 1) return colour;
        uint result = 0;
        for (int shift = 0; shift < 32; shift += 8) result |= (uint)((colour >> shift & 255) * alpha) << shift;
        return result;
    }
}
