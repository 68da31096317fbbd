using System;
using Raylib_cs;

namespace Engine;

/// Pictures on the graphics card, known by its numbers for them. As a rule they have four bytes a pixel.
static unsafe class GpuPicture
{
    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    /// Unfiltered. Without pixels it holds anything until it is drawn into. Smaller copies, if any, follow the pixels.
    public static uint Load(ReadOnlySpan<byte> pixels, int width, int height, int levels = 1, PixelFormat format = Format)
    {
        fixed (byte* first = pixels) return Rlgl.LoadTexture(first, width, height, format, levels);
    }

    public static uint LoadSmooth(ReadOnlySpan<byte> pixels, int width, int height, bool clamp)
    {
        uint picture = Load(pixels, width, height);
        Smooth(picture, clamp);
        return picture;
    }

    /// For shaders to keep whole numbers in.
    public static uint LoadNumbers(int width, int height)
    {
        uint picture = Load([], width, height);
        Rlgl.EnableTexture(picture);
        GpuCalls.HoldNumbers(width, height);
        Rlgl.DisableTexture();
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return picture;
    }

    public static void Write(uint picture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* first = pixels) Rlgl.UpdateTexture(picture, x, y, width, height, Format, first);
    }

    /// Blends between its pixels. A clamped picture ends at its edges, another repeats itself.
    public static void Smooth(uint picture, bool clamp)
    {
        Filter(picture, Rlgl.TEXTURE_FILTER_LINEAR, Rlgl.TEXTURE_FILTER_LINEAR);
        int wrap = clamp ? Rlgl.TEXTURE_WRAP_CLAMP : Rlgl.TEXTURE_WRAP_REPEAT;
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    public static void Filter(uint picture, int whenShrunk, int whenEnlarged)
    {
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_MIN_FILTER, whenShrunk);
        Rlgl.TextureParameters(picture, Rlgl.TEXTURE_MAG_FILTER, whenEnlarged);
    }

    /// A new frame buffer that draws into the picture.
    public static uint Frame(uint picture)
    {
        uint frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, picture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return frame;
    }
}
