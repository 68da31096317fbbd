using System;

namespace Engine;

/// A picture that can be drawn. Without a window it has its size and pixels, and nothing else.
public class Texture : EngineObject
{
    public int Width { get; internal set; }
    public int Height { get; internal set; }

    /// Four bytes a pixel (r, g, b, a), the upper left one first; none for a picture that a camera draws.
    public byte[]? Pixels { get; private set; }

    /// Counts the changes of the pixels.
    internal int version;

    /// The graphics card's number for it; 0 while it is not there. See TextureCard.
    internal uint graphicsId;

    /// Its rows run from the bottom up, as in what a camera has drawn.
    internal bool upsideDown;

    /// An empty picture, for a camera to draw into.
    public Texture(int width = 0, int height = 0) => (Width, Height) = (width, height);

    public Texture(int width, int height, byte[] pixels) : this(width, height) => SetPixels(pixels);

    /// A picture from the bytes of a PNG or JPEG file; none when they are damaged.
    public static Texture? Load(ReadOnlySpan<byte> file) => PictureFiles.Read(file);

    public void SetPixels(byte[] pixels)
    {
        if (pixels.Length != Width * Height * 4)
            throw new ArgumentException($"{Width} x {Height} pixels need {Width * Height * 4} bytes, not {pixels.Length}.");
        Pixels = pixels;
        version++;
    }

    internal override void Annihilate()
    {
        TextureCard.Forget(this);
        Pixels = null;
        base.Annihilate();
    }
}
