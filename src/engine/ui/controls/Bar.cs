using System;
using System.Numerics;

namespace Engine;

/// The bar of a gauge: leaning, with a dark rim, and lighter in its upper half.
public sealed class Bar : Sprite
{
    [Stored] Color ghost = Theme.Paper;

    float ghostShare;

    /// A paler piece behind the bar up to this share: what was just lost, or what can be won.
    public float GhostShare
    {
        get => ghostShare;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (ghostShare != value) { ghostShare = value; MarkChanged(); }
        }
    }

    public Bar() => SpriteName = "Slant";

    protected internal override void Paint(PanelPainter painter)
    {
        var slant = Sprites.Find("Slant")!;
        var box = Region;
        Piece(new(box.Centre, box.Size + new Vector2(4)), Theme.Night.Fade(.8f * Color.A), 1);
        Piece(box, Theme.Steel.Fade(.5f * Color.A), 1);
        if (ghostShare > FillAmount) Part(ghostShare, ghost.Fade(Color.A));
        Part(FillAmount, Color);

        void Part(float share, Color colour)
        {
            Piece(box, colour, share);
            float half = box.Size.Y / 2;   // the light follows the lean of the whole bar
            Piece(new(box.Centre + new Vector2(half / 2 * slant.Lean, half / 2), new(box.Size.X, half)),
                Color.White.Fade(.28f * colour.A), share);
        }

        void Piece(Region place, Color colour, float share) => painter.Sprite(slant, place, colour, colour, Flip, share, FillTo);
    }
}
