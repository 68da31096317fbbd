using System;
using Raylib_cs;

namespace Engine;

/// Something to draw into: a colour picture, a depth picture, or both.
sealed class GpuTarget
{
    readonly uint frame;
    uint colourOnly;
    public readonly uint Color, Depth;
    public readonly int Width, Height;

    /// A depth that is not read is kept in the card's own form.
    public GpuTarget(int width, int height, bool colour, bool depth, bool readDepth = false)
    {
        (Width, Height) = (width, height);
        frame = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(frame);
        if (colour)
        {
            Color = NewPicture(width, height);
            Rlgl.FramebufferAttach(frame, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        if (depth)
        {
            Depth = Rlgl.LoadTextureDepth(width, height, !readDepth);
            Rlgl.FramebufferAttach(frame, Depth, FramebufferAttachType.Depth,
                readDepth ? FramebufferAttachTextureType.Texture2D : FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(frame))
            throw new InvalidOperationException($"The graphics driver cannot draw into a picture of {width} x {height}.");
        Rlgl.DisableFramebuffer();
    }

    public static unsafe uint NewPicture(int width, int height)
    {
        uint id = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Smooth(id, true);
        return id;
    }

    public static void Smooth(uint texture, bool clamp)
    {
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        int wrap = clamp ? Rlgl.TEXTURE_WRAP_CLAMP : Rlgl.TEXTURE_WRAP_REPEAT;
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// Goes on in the same picture without its depth, which may then be read.
    public void BeginWithoutDepth()
    {
        if (colourOnly == 0)
        {
            colourOnly = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(colourOnly, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        Rlgl.EnableFramebuffer(colourOnly);
    }

    public void Free()
    {
        if (colourOnly != 0) Rlgl.UnloadFramebuffer(colourOnly);
        Rlgl.UnloadFramebuffer(frame);      // takes the depth with it
        if (Color != 0) Rlgl.UnloadTexture(Color);
    }
}
