using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// The one texture of the interface. Every picture is painted when first asked for, on other threads, so that no frame waits;
/// letters are quick enough to be painted at once. One texture means that the whole interface is drawn in one go.
public sealed class PaintedAtlas(float scale)
{
    public const int Size = 4096;
    const int Gap = 1;

    static int lastGeneration;

    /// Pixels that wait to be written to the texture.
    public readonly record struct Patch(int X, int Y, int Width, int Height, byte[] Pixels);

    readonly record struct Finished(PaintedPicture Picture, int Width, int Height, byte[]? Pixels, int Generation);

    readonly Dictionary<(SpriteArt, int, int), PaintedPicture> pictures = [];
    readonly Dictionary<(TextStyle, int, int), PaintedLetter> letters = [];
    readonly ConcurrentQueue<Finished> finished = new();
    readonly LetterPen pen = new();
    readonly Queue<Patch> patches = new();
    int x = Gap, y = Gap, rowHeight, painting;

    /// Real pixels for one of ours.
    public float Scale => scale;

    /// Changes when the atlas ran full and was begun anew. Places from an earlier time are void.
    public int Generation { get; private set; } = Interlocked.Increment(ref lastGeneration);

    /// Rises whenever pictures have become ready.
    public int Arrivals { get; private set; }

    /// Whether pictures are still being painted.
    public bool Busy => painting > 0;

    /// A picture for a widget of that size; frames and stretched ones are painted once for all sizes.
    public PaintedPicture Picture(SpriteArt art, float width, float height)
    {
        bool whole = art.Fit == SpriteFit.Whole;
        var key = (art, whole ? (int)MathF.Round(width * scale) : 0, whole ? (int)MathF.Round(height * scale) : 0);
        if (pictures.TryGetValue(key, out var picture)) return picture;
        var (across, up) = whole ? (MathF.Max(key.Item2, 1) / scale, MathF.Max(key.Item3, 1) / scale) : (art.Size.X, art.Size.Y);
        if (art.IsQuick) return pictures[key] = PaintNow(art, across, up);
        pictures[key] = picture = new();
        Order(picture, art, across, up);
        return picture;
    }

    PaintedPicture PaintNow(SpriteArt art, float width, float height)
    {
        var done = art.Paint(width, height, scale);
        byte[] pixels = done.ToBytes();
        var (px, py) = Add(done.Width, done.Height, pixels);
        var picture = new PaintedPicture();
        picture.Put(px, py, done.Width, done.Height, pixels);
        return picture;
    }

    /// Apart from `Picture`, which would else leave garbage at every call.
    void Order(PaintedPicture picture, SpriteArt art, float width, float height)
    {
        painting++;
        int generation = Generation;
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            try
            {
                var done = art.Paint(width, height, scale);
                finished.Enqueue(new(picture, done.Width, done.Height, done.ToBytes(), generation));
            }
            catch (Exception e)
            {
                Log.Error(e);
                finished.Enqueue(new(picture, 0, 0, null, generation));
            }
        }, null);
    }

    /// A letter, painted for the quarter of a pixel at which the pen stands.
    public PaintedLetter Letter(in TextStyle style, int rune, int quarter)
    {
        var key = (style with { Spacing = 0 }, rune, quarter);
        if (letters.TryGetValue(key, out var letter)) return letter;
        Fonts.Trace(style, rune, scale, quarter / 4f, pen);
        var box = pen.Bounds();
        if (box.W == 0 || box.H == 0) return letters[key] = default;
        var (atX, atY) = Add(box.W + 2, box.H + 2, pen.Fill(box));
        letter = new((ushort)atX, (ushort)atY, (ushort)(box.W + 2), (ushort)(box.H + 2), (short)(box.X - 1), (short)(box.Y - 1));
        return letters[key] = letter;
    }

    /// Takes in what has been painted since the last call; to be called once a frame.
    public void TakeIn()
    {
        bool any = false;
        while (finished.TryDequeue(out var done))
        {
            painting--;
            if (done.Pixels == null || done.Generation != Generation) continue;
            var (px, py) = Add(done.Width, done.Height, done.Pixels);
            if (done.Generation != Generation) continue;   // it was this one that found no room; it will be asked for again
            done.Picture.Put(px, py, done.Width, done.Height, done.Pixels);
            any = true;
        }
        if (any) Arrivals++;
    }

    /// Waits until everything that was asked for has been painted.
    public void Finish()
    {
        for (; painting > 0; Thread.Yield()) TakeIn();
    }

    /// The next pixels to be written to the texture.
    public bool TryTakePatch(out Patch patch) => patches.TryDequeue(out patch);

    (int X, int Y) Add(int width, int height, byte[] pixels)
    {
        if (x + width + Gap > Size) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
        if (y + height + Gap > Size)
        {
            pictures.Clear();
            letters.Clear();
            patches.Clear();
            (x, y, rowHeight) = (Gap, Gap, 0);
            Generation = Interlocked.Increment(ref lastGeneration);
        }
        var at = (x, y);
        patches.Enqueue(WithGap(x, y, width, height, pixels));
        x += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return at;
    }

    /// With the clear pixels around it: older pictures may have lain there, and an enlarged one mixes its edge with what lies beside it.
    static Patch WithGap(int x, int y, int width, int height, byte[] pixels)
    {
        int wide = width + 2 * Gap, high = height + 2 * Gap;
        var all = new byte[wide * high * 4];
        for (int row = 0; row < height; row++)
            pixels.AsSpan(row * width * 4, width * 4).CopyTo(all.AsSpan(((row + Gap) * wide + Gap) * 4));
        return new(x - Gap, y - Gap, wide, high, all);
    }
}

/// A letter's place on the atlas, and where it lies from the pen's pixel on the base line.
public readonly record struct PaintedLetter(ushort X, ushort Y, ushort Width, ushort Height, short Left, short Top);
