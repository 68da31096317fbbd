using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// A small picture painted by the processor, layer over layer, before it goes to the graphics card. Measures are those of
/// the sheet; scale is how many real pixels each of them gets. Pixels carry premultiplied alpha, so soft edges never show a dark rim.
public sealed class Artwork
{
    public readonly int Width, Height;
    public readonly float Scale;
    readonly float sheetHeight;
    readonly Vector4[] pixels;

    public Artwork(float width, float height, float scale)
    {
        (Width, Height, Scale, sheetHeight) = (Pixels(width), Pixels(height), scale, height);
        pixels = new Vector4[Width * Height];

        // A size that was made of whole pixels gives those again.
        int Pixels(float size) => Math.Max((int)MathF.Ceiling(size * scale - 1e-3f), 1);
    }

    /// Fills a shape with a colour that runs from the top of the sheet to its bottom.
    [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Artwork Fill(FlatShape shape, Color top, Color bottom)
    {
        Span<float> distances = stackalloc float[FlatShape.Longest];
        for (var piece = new Piece(this, shape.Bounds, 1 / Scale); piece.Next();)
        {
            var ink = Ink(top, bottom, piece.Start.Y / sheetHeight);
            shape.Measure(piece.Start, piece.Step, distances[..piece.Padded]);
            var row = pixels.AsSpan(piece.At, piece.Count);
            for (int i = 0; i < row.Length; i++)
                if (.5f - distances[i] * Scale is > 0 and var cover) Lay(ref row[i], ink * MathF.Min(cover, 1));
        }
        return this;
    }

    public Artwork Fill(FlatShape shape, Color colour) => Fill(shape, colour, colour);

    /// A soft halo: full at the edge, gone at reach. Dark it is a shadow, bright a glow.
    [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Artwork Halo(FlatShape shape, float reach, Color colour, bool outsideOnly = false)
    {
        Span<float> distances = stackalloc float[FlatShape.Longest];
        var ink = Ink(colour, colour, 0);
        for (var piece = new Piece(this, shape.Bounds, reach); piece.Next();)
        {
            shape.Measure(piece.Start, piece.Step, distances[..piece.Padded]);
            var row = pixels.AsSpan(piece.At, piece.Count);
            for (int i = 0; i < row.Length; i++)
                if (distances[i] < reach && !(outsideOnly && distances[i] < 0))
                {
                    float fade = 1 - MathF.Max(distances[i], 0) / reach;
                    Lay(ref row[i], ink * (fade * fade));
                }
        }
        return this;
    }

    /// A part of a solid thing: a rounded edge lit from above, and a little shadow on what lies behind it.
    [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Artwork Solid(FlatShape shape, Finish finish, float bevel)
    {
        const float step = .05f;
        Span<float> centre = stackalloc float[FlatShape.Longest], right = stackalloc float[FlatShape.Longest];
        Span<float> below = stackalloc float[FlatShape.Longest], above = stackalloc float[FlatShape.Longest];
        Vector4 own = finish.Base.Straight(), light = finish.Light.Straight(), dark = finish.Dark.Straight();
        for (var piece = new Piece(this, shape.Bounds, 2.4f); piece.Next();)
        {
            int n = piece.Padded;
            shape.Measure(piece.Start, piece.Step, centre[..n]);
            shape.Measure(piece.Start + new Vector2(step, 0), piece.Step, right[..n]);
            shape.Measure(piece.Start + new Vector2(0, step), piece.Step, below[..n]);
            shape.Measure(piece.Start - new Vector2(.3f, .9f), piece.Step, above[..n]);
            float foot = .38f * piece.Start.Y / sheetHeight;
            var row = pixels.AsSpan(piece.At, piece.Count);
            for (int i = 0; i < row.Length; i++)
            {
                ref var pixel = ref row[i];
                if (above[i] < 1.4f)   // the shadow, only on what is there
                    pixel = (pixel * (1 - .5f * pixel.W * (1 - MathF.Max(above[i], 0) / 1.4f))) with { W = pixel.W };
                float depth = -centre[i], cover = .5f + depth * Scale;
                if (cover <= 0) continue;
                float slope = 1 - Math.Clamp(depth / bevel, 0, 1);
                float lit = ((right[i] + depth) * -.35f + (below[i] + depth) * -.94f) / step * slope;
                var colour = Vector4.Lerp(own, lit > 0 ? light : dark, MathF.Min(MathF.Abs(lit) * 1.15f, 1));
                if (lit > .55f) colour = Vector4.Lerp(colour, Vector4.One, (lit - .55f) * .55f);
                colour = Vector4.Lerp(colour, dark, foot) with { W = 1 };
                Lay(ref pixel, colour * MathF.Min(cover, 1));
            }
        }
        return this;
    }

    /// Runs a brush over every pixel: it gets the point and returns the colour to lay over what is there.
    public Artwork Paint(Func<Vector2, Color> brush)
    {
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                var colour = brush(new Vector2(x + .5f, y + .5f) / Scale);
                if (colour.A > 0) Lay(ref pixels[y * Width + x], Ink(colour, colour, 0));
            }
        return this;
    }

    /// Lays another picture over this one, with its upper left pixel at the given one.
    public Artwork Lay(Artwork other, int x, int y, Color tint)
    {
        var ink = Ink(tint, tint, 0);
        for (int row = Math.Max(0, -y); row < other.Height && row + y < Height; row++)
            for (int column = Math.Max(0, -x); column < other.Width && column + x < Width; column++)
                Lay(ref pixels[(row + y) * Width + column + x], other.pixels[row * other.Width + column] * ink);
        return this;
    }

    /// The same picture on a larger sheet, so soft that none of its pixels can be told: a quiet ground for what lies before it.
    public Artwork Spread(float width, float height, float scale)
    {
        var large = new Artwork(width, height, scale);
        var line = new Vector4[Width];
        for (int y = 0; y < large.Height; y++)
        {
            var (above, down) = Around((y + .5f) * Height / large.Height);
            for (int x = 0; x < Width; x++) line[x] = Sum(pixels, x, Width, Height, above, down);
            for (int x = 0; x < large.Width; x++)
            {
                var (before, across) = Around((x + .5f) * Width / large.Width);
                large.pixels[y * large.Width + x] = Sum(line, 0, 1, Width, before, across);
            }
        }
        return large;

        // The first of the four pixels that a place takes its colour from, and their shares.
        static (int First, Vector4 Shares) Around(float at)
        {
            float from = MathF.Floor(at - .5f), t = at - .5f - from, u = 1 - t;
            return ((int)from - 1, new Vector4(u * u * u, 4 - 6 * t * t + 3 * t * t * t, 4 - 6 * u * u + 3 * u * u * u, t * t * t) / 6);
        }

        static Vector4 Sum(Vector4[] from, int start, int step, int count, int first, Vector4 shares)
        {
            var sum = Vector4.Zero;
            for (int i = 0; i < 4; i++) sum += from[start + Math.Clamp(first + i, 0, count - 1) * step] * shares[i];
            return sum;
        }
    }

    /// Clears what lies outside a shape.
    public Artwork Keep(FlatShape shape)
    {
        Span<float> distances = stackalloc float[FlatShape.Longest];
        for (int at = 0; at < pixels.Length; at++)
        {
            int x = at % Width, part = x % FlatShape.Longest;
            if (part == 0) shape.Measure(new Vector2(x + .5f, at / Width + .5f) / Scale, new(1 / Scale, 0), distances);
            pixels[at] *= Cover(distances[part]);
        }
        return this;
    }

    /// Writes a word in the middle of a box.
    public Artwork Write(string text, TextStyle style, Area box, Color colour)
    {
        var pen = new LetterPen();
        float width = -style.Spacing;
        foreach (var rune in text.EnumerateRunes()) width += Fonts.Advance(style, rune.Value);
        float x = (box.Centre.X - width / 2) * Scale, foot = MathF.Round((box.Centre.Y + Fonts.CapHeight(style) / 2) * Scale);
        var ink = Ink(colour, colour, 0) / 255;
        foreach (var rune in text.EnumerateRunes())
        {
            Fonts.Trace(style, rune.Value, Scale, x, pen);
            x += Fonts.Advance(style, rune.Value) * Scale;
            var spot = pen.Bounds();
            if (spot.W == 0) continue;
            var cover = pen.Fill(spot);
            for (int row = 0; row < spot.H + 2; row++)
                for (int column = 0; column < spot.W + 2; column++)
                    if (row + spot.Y - 1 + (int)foot is var py && column + spot.X - 1 is var px
                        && (uint)px < (uint)Width && (uint)py < (uint)Height)
                        Lay(ref pixels[py * Width + px], ink * cover[(row * (spot.W + 2) + column) * 4]);
        }
        return this;
    }

    /// How much of a pixel a shape covers, from the distance at its centre.
    public float Cover(float distance) => Math.Clamp(.5f - distance * Scale, 0, 1);

    /// The picture as red, green, blue, alpha bytes.
    public byte[] ToBytes()
    {
        var bytes = GC.AllocateUninitializedArray<byte>(pixels.Length * 4);
        for (int i = 0; i < pixels.Length; i++)
        {
            var p = Vector4.Clamp(pixels[i], Vector4.Zero, Vector4.One) * 255 + new Vector4(.5f);
            (bytes[4 * i], bytes[4 * i + 1], bytes[4 * i + 2], bytes[4 * i + 3]) = ((byte)p.X, (byte)p.Y, (byte)p.Z, (byte)p.W);
        }
        return bytes;
    }

    static Vector4 Ink(Color top, Color bottom, float share)
    {
        var colour = Vector4.Lerp(top.Straight(), bottom.Straight(), Math.Clamp(share, 0, 1));
        return new Vector4(colour.X, colour.Y, colour.Z, 1) * colour.W;
    }

    static void Lay(ref Vector4 pixel, Vector4 ink) => pixel = ink + pixel * (1 - ink.W);

    /// Walks over the rows of pixels that a box touches, in pieces short enough to measure.
    struct Piece
    {
        readonly Artwork art;
        readonly int left, right, bottom;
        int x, y;

        public int At, Count;
        public readonly int Padded => (Count + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
        public Vector2 Start;
        public readonly Vector2 Step => new(1 / art.Scale, 0);

        public Piece(Artwork art, Area box, float margin)
        {
            this.art = art;
            box = box.Inset(-margin);
            left = Math.Clamp((int)MathF.Floor(box.X * art.Scale), 0, art.Width);
            right = Math.Clamp((int)MathF.Ceiling(box.Right * art.Scale), 0, art.Width);
            y = Math.Clamp((int)MathF.Floor(box.Y * art.Scale), 0, art.Height);
            bottom = Math.Clamp((int)MathF.Ceiling(box.Bottom * art.Scale), 0, art.Height);
            x = left;
        }

        public bool Next()
        {
            if (x >= right) { x = left; y++; }
            if (y >= bottom || x >= right) return false;
            Count = Math.Min(right - x, FlatShape.Longest);
            At = y * art.Width + x;
            Start = new Vector2(x + .5f, y + .5f) / art.Scale;
            x += Count;
            return true;
        }
    }
}
