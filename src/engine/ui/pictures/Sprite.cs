using System;

namespace Engine;

/// Shows a painted picture by its name. An empty or unknown name shows nothing.
public class Sprite : Widget
{
    [Stored] PictureName sprite = new("");
    [Stored] SpriteAtlas? atlas;
    [Stored] float fill = 1;
    [Stored] Fill fillTo;
    [Stored] bool light;
    [Stored] Color foot = Color.Clear;
    [Stored] Sprite? around;

    SpriteArt? art;
    bool searched;

    /// The name of the picture.
    public string SpriteName
    {
        get => sprite.Text;
        set
        {
            value ??= "";
            if (sprite.Text == value) return;
            sprite = new(value);
            Search();
        }
    }

    /// The table that the name is looked up in first; none means the common one.
    public SpriteAtlas? Atlas { get => atlas == null ? null : atlas; set { atlas = value; Search(); } }

    /// How much of the picture is shown, 0 to 1.
    public float FillAmount
    {
        get => fill;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (fill != value) { fill = value; MarkChanged(); }
        }
    }

    /// Where a picture that is shown in part grows to.
    public Fill FillTo { get => fillTo; set { fillTo = value; MarkChanged(); } }

    /// The colour towards which the picture runs from the top down; clear for none.
    public Color Foot { get => foot; set { foot = value; MarkChanged(); } }

    /// What this one surrounds, as rays do a prize: it is not seen before that has been painted.
    public Sprite? Around { get => around == null ? null : around; set { around = value; MarkChanged(); } }

    /// Whether there is a picture of that name to show.
    public bool HasSprite(string name) => SpriteAtlas.Find(atlas, name) != null;

    public override void FitSize()
    {
        if (Art is { } art) Size = art.Size;
    }

    /// Has the picture painted before it is first shown: a large one takes a while.
    public void PaintAhead() => Interface.PaintAhead(this, false);

    /// Has the next frame wait for the picture: nothing shall be seen in its place.
    public void PaintAtOnce() => Interface.PaintAhead(this, true);

    internal void Order(PaintedAtlas atlas)
    {
        if (Art is { } art) atlas.Picture(art, Region.Size.X, Region.Size.Y);
    }

    SpriteArt? Art
    {
        get
        {
            if (searched) return art;
            searched = true;
            return art = SpriteAtlas.Find(atlas, sprite.Text);
        }
    }

    void Search()
    {
        searched = false;
        MarkChanged();
    }

    protected internal override void Paint(PanelPainter painter)
    {
        if (Art is not { } art || around != null && around.Art is { } centre && !painter.IsPainted(centre, around.Region)) return;
        var bottom = foot == Color.Clear ? Color : foot with { A = foot.A * Color.A };
        painter.Sprite(art, Region, Color, bottom, Flip, fill, fillTo, light);
    }
}
