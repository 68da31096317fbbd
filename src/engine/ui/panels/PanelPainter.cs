using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// Lays a panel's pictures and letters down for the graphics card. Widgets draw in their own measures, y up.
public sealed partial class PanelPainter
{
    PaintedAtlas atlas;
    PanelRun run;
    ClipBox clip;
    uint softness;
    float alpha;
    uint upper, lower;   // the colours of the next corners
    Matrix3x2 toScreen, toPixels;
    Texture? texture, mask;

    /// The widget is neither turned nor scaled: then everything is set on whole pixels.
    bool straight;

    /// Some picture was not painted yet; the panel must be drawn again.
    internal bool Waiting { get; private set; }

    internal void Begin(PanelRun run, PaintedAtlas atlas, in ClipBox clip, float alpha, in Matrix3x2 worldToPixels)
    {
        (this.run, this.atlas, this.clip, this.alpha, toScreen, texture, mask, Waiting) =
            (run, atlas, clip, alpha, worldToPixels, null, null, false);
        softness = Byte(clip.Softness.X) | Byte(clip.Softness.Y) << 8 | Byte(clip.Softness.Z) << 16 | Byte(clip.Softness.W) << 24;
        run.Clear();
        run.stretches.Add(new(0, null));

        static uint Byte(float value) => (uint)Math.Clamp(value + .5f, 0, 255);
    }

    /// From now on something ends elsewhere.
    internal void ClipTo(in ClipBox box) => clip = box;

    internal void Place(SceneObject o)
    {
        var m = o.Matrix;
        Place(new Matrix3x2(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42));
    }

    internal void Place(in Matrix3x2 toWorld)
    {
        toPixels = toWorld * toScreen;
        straight = MathF.Abs(toPixels.M12) + MathF.Abs(toPixels.M21) + MathF.Abs(toPixels.M11 - atlas.Scale)
            + MathF.Abs(toPixels.M22 + atlas.Scale) < 1e-3f * atlas.Scale;
    }

    /// Whether a sprite's picture is there. If not, it is being painted from now on.
    internal bool IsPainted(SpriteArt art, Region box)
    {
        bool ready = atlas.Picture(art, box.Size.X, box.Size.Y).Ready;
        Waiting |= !ready;
        return ready;
    }

    /// Draws a sprite into a box. A share of less than 1 leaves the rest away, on the side that the fill names.
    public void Sprite(SpriteArt art, Region box, Color tint) => Sprite(art, box, tint, tint);

    /// The same with a colour that runs from top to bottom.
    public void Sprite(SpriteArt art, Region box, Color top, Color bottom, Flip flip = Flip.None,
        float share = 1, Fill fill = Fill.Right, bool light = false)
    {
        if (share <= 0 || box.Size.X <= 0 || box.Size.Y <= 0) return;
        var picture = atlas.Picture(art, box.Size.X, box.Size.Y);
        if (!picture.Ready)
        {
            Waiting = true;
            return;
        }
        UseTexture(null);
        (upper, lower) = (Pack(top, light), Pack(bottom, light));
        if (art.Fit == SpriteFit.Frame)
        {
            Frame(art, picture, share < 1 ? Cut(box, share, fill, art) : box, top, bottom, light, flip);
            return;
        }
        Vector2 low = box.Low, high = box.High;
        if (art.Fit == SpriteFit.Whole)
        {
            var half = new Vector2(picture.Width, picture.Height) / (2 * atlas.Scale);
            (low, high) = (box.Centre - half, box.Centre + half);
        }
        float inset = art.Fit == SpriteFit.Stretch ? .5f : 0;   // a stretched picture must not blend with what lies beside it
        Vector4 from = new(picture.X + inset, picture.Y + picture.Height - inset, picture.X + picture.Width - inset, picture.Y + inset);
        Picture(low, high, from / PaintedAtlas.Size, flip, share, fill, picture.Painted);
    }

    /// Draws a texture, or the part of it that the region names in shares of its size.
    /// A mask over the whole texture leaves only what it covers.
    public void Picture(Texture picture, Region box, Region part, Color tint,
        Flip flip = Flip.None, float share = 1, Fill fill = Fill.Right, Texture? mask = null)
    {
        if (picture.graphicsId == 0 || share <= 0) return;
        UseTexture(picture, mask);
        Vector2 low = part.Low, high = part.High;
        Vector4 from = picture.upsideDown ? new(low.X, low.Y, high.X, high.Y) : new(low.X, 1 - low.Y, high.X, 1 - high.Y);
        upper = lower = Pack(tint, false);
        Picture(box.Low, box.High, from, flip, share, fill, whole);
    }

    /// Writes a letter with its foot at a point; the colour runs from top to bottom over the height of a capital.
    public void Letter(in TextStyle style, int rune, Vector2 foot, Color top, Color bottom)
    {
        var at = Vector2.Transform(foot, toPixels);
        int x = 0, quarter = 0;
        if (straight)
        {
            int quarters = (int)MathF.Round(at.X * 4);
            (x, quarter) = (quarters >> 2, quarters & 3);
        }
        var letter = atlas.Letter(style, rune, quarter);
        if (letter.Width == 0) return;
        UseTexture(null);
        Vector4 from = new Vector4(letter.X, letter.Y, letter.X + letter.Width, letter.Y + letter.Height) / PaintedAtlas.Size;
        upper = lower = Pack(top, false);
        if (top != bottom)
        {
            float cap = Fonts.CapHeight(style) * atlas.Scale;
            upper = Pack(Color.Mix(top, bottom, Math.Clamp((letter.Top + cap) / cap, 0, 1)), false);
            lower = Pack(Color.Mix(top, bottom, Math.Clamp((letter.Top + letter.Height + cap) / cap, 0, 1)), false);
        }
        if (straight)
        {
            float left = x + letter.Left, up = MathF.Round(at.Y) + letter.Top;
            Quad(new(left, up), new(left + letter.Width, up),
                new(left + letter.Width, up + letter.Height), new(left, up + letter.Height), from);
            return;
        }
        Vector2 low = foot + new Vector2(letter.Left, -letter.Top - letter.Height) / atlas.Scale,
            high = foot + new Vector2(letter.Left + letter.Width, -letter.Top) / atlas.Scale;
        Quad(Vector2.Transform(new(low.X, high.Y), toPixels), Vector2.Transform(high, toPixels),
            Vector2.Transform(new(high.X, low.Y), toPixels), Vector2.Transform(low, toPixels), from);
    }

    /// A frame that is filled in part is a shorter frame.
    static Region Cut(Region box, float share, Fill fill, SpriteArt art)
    {
        Vector2 low = box.Low, high = box.High, size = Vector2.Max(box.Size * share, new(MathF.Min(art.Edge, 3)));
        return fill switch
        {
            Fill.Right => Region.Between(low, new(low.X + size.X, high.Y)),
            Fill.Left => Region.Between(new(high.X - size.X, low.Y), high),
            Fill.Up => Region.Between(low, new(high.X, low.Y + size.Y)),
            _ => Region.Between(new(low.X, high.Y - size.Y), high),
        };
    }

    [SkipLocalsInit]
    void Frame(SpriteArt art, PaintedPicture picture, Region box, Color top, Color bottom, bool light, Flip flip)
    {
        float scale = atlas.Scale, bleed = MathF.Round(art.Bleed * scale), cut = bleed + MathF.Round(art.Edge * scale);
        Vector2 low = box.Low, high = box.High;
        if (straight)   // sharp edges
        {
            Vector2 a = Vector2.Transform(low, toPixels), b = Vector2.Transform(high, toPixels);
            Matrix3x2.Invert(toPixels, out var back);
            low = Vector2.Transform(new(MathF.Round(a.X), MathF.Round(a.Y)), back);
            high = Vector2.Transform(new(MathF.Round(b.X), MathF.Round(b.Y)), back);
        }
        float around = bleed / scale, edge = cut / scale;
        (low, high) = (low - new Vector2(around), high + new Vector2(around));
        float edgeX = MathF.Min(edge, (high.X - low.X) / 2), edgeY = MathF.Min(edge, (high.Y - low.Y) / 2);
        Span<float> x = [low.X, low.X + edgeX, high.X - edgeX, high.X], y = [high.Y, high.Y - edgeY, low.Y + edgeY, low.Y];
        Span<float> u = [picture.X, picture.X + cut, picture.X + picture.Width - cut, picture.X + picture.Width];
        Span<float> v = [picture.Y, picture.Y + cut, picture.Y + picture.Height - cut, picture.Y + picture.Height];
        if (flip is Flip.Horizontal or Flip.Both) u.Reverse();
        if (flip is Flip.Vertical or Flip.Both) v.Reverse();
        float axis = box.Centre.Y;
        Span<Vector2> points = stackalloc Vector2[16];
        for (int i = 0; i < 16; i++) points[i] = Vector2.Transform(new(x[i & 3] + (y[i >> 2] - axis) * art.Lean, y[i >> 2]), toPixels);
        for (int row = 0; row < 3; row++)
        {
            if (top != bottom)
            {
                float height = box.Size.Y;
                upper = Pack(Color.Mix(top, bottom, Math.Clamp((box.High.Y - y[row]) / height, 0, 1)), light);
                lower = Pack(Color.Mix(top, bottom, Math.Clamp((box.High.Y - y[row + 1]) / height, 0, 1)), light);
            }
            for (int column = 0; column < 3; column++)
            {
                int i = row * 4 + column;
                if (art.IsHollow && row == 1 && column == 1) continue;
                if (x[column + 1] - x[column] < 1e-3f || y[row] - y[row + 1] < 1e-3f) continue;
                Quad(points[i], points[i + 1], points[i + 5], points[i + 4],
                    new Vector4(u[column], v[row], u[column + 1], v[row + 1]) / PaintedAtlas.Size);
            }
        }
    }

    static readonly Vector4 whole = new(0, 0, 1, 1);

    /// From: left, bottom, right and top on the texture. Painted: what of it is not clear, as `PaintedPicture` tells.
    void Picture(Vector2 low, Vector2 high, Vector4 from, Flip flip, float share, Fill fill, Vector4 painted)
    {
        if (flip is Flip.Horizontal or Flip.Both) (from.X, from.Z, painted.X, painted.Z) = (from.Z, from.X, 1 - painted.Z, 1 - painted.X);
        if (flip is Flip.Vertical or Flip.Both) (from.Y, from.W, painted.Y, painted.W) = (from.W, from.Y, 1 - painted.W, 1 - painted.Y);
        if (share < 1 || upper != lower) painted = whole;
        if (share < 1 && fill >= Fill.Clockwise) { Sector(low, high, from, share, fill); return; }
        Vector2 a = Vector2.Zero, b = Vector2.One;   // the part that is shown
        if (share < 1)
            switch (fill)
            {
                case Fill.Right: b.X = share; break;
                case Fill.Left: a.X = 1 - share; break;
                case Fill.Up: b.Y = share; break;
                default: a.Y = 1 - share; break;
            }
        Vector2 size = high - low, start = low + size * a, end = low + size * b;
        float left = from.X + (from.Z - from.X) * a.X, right = from.X + (from.Z - from.X) * b.X;
        float bottom = from.Y + (from.W - from.Y) * a.Y, top = from.Y + (from.W - from.Y) * b.Y;
        Vector2 topLeft = Vector2.Transform(new(start.X, end.Y), toPixels);
        if (straight)   // crisp: the picture starts on a whole pixel
        {
            Vector2 snap = new Vector2(MathF.Round(topLeft.X), MathF.Round(topLeft.Y)) - topLeft,
                bottomRight = Vector2.Transform(new(end.X, start.Y), toPixels) + snap;
            topLeft += snap;
            Part(topLeft, new(bottomRight.X, topLeft.Y), new(topLeft.X, bottomRight.Y), new(left, top, right, bottom), painted);
            return;
        }
        Part(topLeft, Vector2.Transform(end, toPixels), Vector2.Transform(start, toPixels), new(left, top, right, bottom), painted);
    }

    /// A part of a picture between three of its corners. What is clear would cost as much as what is painted: a mark that turns
    /// round the screen's middle covers a third of it.
    void Part(Vector2 topLeft, Vector2 topRight, Vector2 bottomLeft, Vector4 from, Vector4 part)
    {
        Vector2 across = topRight - topLeft, down = bottomLeft - topLeft, size = new(from.Z - from.X, from.W - from.Y);
        Quad(At(part.X, part.Y), At(part.Z, part.Y), At(part.Z, part.W), At(part.X, part.W),
            new(from.X + size.X * part.X, from.Y + size.Y * part.Y, from.X + size.X * part.Z, from.Y + size.Y * part.W));

        Vector2 At(float x, float y) => topLeft + across * x + down * y;
    }

    /// A part of the picture like a slice of a pie, from the top on.
    void Sector(Vector2 low, Vector2 high, Vector4 from, float share, Fill fill)
    {
        float side = fill == Fill.Clockwise ? 1 : -1;
        var before = Rim(0);
        for (float at = 0; at < share;)
        {
            at = MathF.Min(share, MathF.Floor(at * 8 + 1.001f) / 8);   // corners lie at the odd eighths
            var next = Rim(at);
            Triangle(new(.5f), before, next);
            before = next;
        }

        Vector2 Rim(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return new Vector2(sin * side, cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos))) + new Vector2(.5f);
        }

        void Triangle(Vector2 a, Vector2 b, Vector2 c)
        {
            var corners = run.Add(4);
            for (int i = 0; i < 4; i++)
            {
                var p = i switch { 0 => a, 1 => b, _ => c };
                Corner(out corners[i], Vector2.Transform(low + (high - low) * p, toPixels),
                    from.X + (from.Z - from.X) * p.X, from.Y + (from.W - from.Y) * p.Y, upper);
            }
        }
    }

    /// Corners clockwise from the upper left; from: left, top, right and bottom on the texture.
    void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector4 from)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        if (low.X >= clip.Right || low.Y >= clip.Bottom || high.X <= clip.Left || high.Y <= clip.Top || (upper | lower) == 0) return;
        var corners = run.Add(4);
        Corner(out corners[0], a, from.X, from.Y, upper);
        Corner(out corners[1], b, from.Z, from.Y, upper);
        Corner(out corners[2], c, from.Z, from.W, lower);
        Corner(out corners[3], d, from.X, from.W, lower);
    }

    void Corner(out InterfaceVertex corner, Vector2 at, float u, float v, uint colour) => corner = new()
    {
        X = at.X, Y = at.Y, U = (ushort)MathF.Min(u * 65536 + .5f, 65535), V = (ushort)MathF.Min(v * 65536 + .5f, 65535), Colour = colour,
        ClipLeft = clip.Left, ClipTop = clip.Top, ClipRight = clip.Right, ClipBottom = clip.Bottom, Softness = softness,
    };

    /// Light adds to what is below instead of covering it.
    uint Pack(Color colour, bool light)
    {
        float a = Math.Clamp(colour.A, 0, 1) * alpha * 255;
        return (uint)(Math.Clamp(colour.R, 0, 1) * a + .5f)
            | (uint)(Math.Clamp(colour.G, 0, 1) * a + .5f) << 8
            | (uint)(Math.Clamp(colour.B, 0, 1) * a + .5f) << 16
            | (light ? 0 : (uint)(a + .5f) << 24);
    }

    void UseTexture(Texture? next, Texture? nextMask = null)
    {
        if (ReferenceEquals(texture, next) && ReferenceEquals(mask, nextMask)) return;
        (texture, mask) = (next, nextMask);
        run.stretches.Add(new(run.Count, next, nextMask));
    }
}
