using System;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// Something to draw into: a colour picture, a depth picture, or both.
sealed class GpuTarget
{
    uint frame, sameFrame;      // the latter draws into the same pictures
    uint colourOnly, partsFrame, partsColour;
    bool inParts;
    public readonly uint Color, Depth;
    public readonly int Width, Height;

    GpuTarget(int width, int height, uint colour, uint depth = 0)
    {
        (Width, Height, Color, Depth) = (width, height, colour, depth);
        frame = colour != 0 ? GpuPicture.Frame(Color) : Rlgl.LoadFramebuffer();
        if (depth != 0) Rlgl.FramebufferAttach(frame, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(frame))
            throw new InvalidOperationException($"The graphics driver cannot draw into a picture of {width} x {height}.");
        Rlgl.DisableFramebuffer();
    }

    public static GpuTarget OfColour(int width, int height) => new(width, height, Colours(width, height));
    public static GpuTarget OfDepth(int size) => new(size, size, colour: 0, Depths(size, size));
    public static GpuTarget OfNumbers(int size) => new(size, size, GpuPicture.LoadNumbers(size, size));
    public static GpuTarget OfBoth(int width, int height) => new(width, height, Colours(width, height), Depths(width, height));

    static uint Depths(int width, int height) => Rlgl.LoadTextureDepth(width, height, useRenderBuffer: false);
    static uint Colours(int width, int height) => GpuPicture.LoadSmooth([], width, height, clamp: true);

    /// The size of one pixel, as a share of the picture's.
    public Vector2 Texel => new(1f / Width, 1f / Height);

    public void Begin()
    {
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// Has a software renderer fill what was drawn so far while the next things are prepared: it does so whenever the target changes.
    /// A flush says the same, but a driver with a thread of its own hands each one over by itself and has room for six. Our thread would wait
    /// until most of the picture is drawn, and could not play the next frame meanwhile.
    public void Fill()
    {
        if (inParts)
        {
            GpuCalls.Flush();
            return;
        }
        if (sameFrame == 0)
        {
            sameFrame = GpuPicture.Frame(Color);
            Rlgl.FramebufferAttach(sameFrame, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        (frame, sameFrame) = (sameFrame, frame);
        Rlgl.EnableFramebuffer(frame);
    }

    /// Begins a picture with smooth edges: each pixel is covered in parts, until they are joined. Where the driver knows none, it has stairs.
    public void BeginInParts()
    {
        if (!GpuCalls.KnowsParts)
        {
            Begin();
            return;
        }
        if (partsFrame == 0)
        {
            partsFrame = Rlgl.LoadFramebuffer();
            partsColour = GpuCalls.LoadParts(Width, Height, depth: false);
            Rlgl.FramebufferAttach(partsFrame, partsColour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
            if (Depth != 0) AddDepthInParts();
        }
        Rlgl.EnableFramebuffer(partsFrame);
        Rlgl.Viewport(0, 0, Width, Height);
        inParts = true;
    }

    void AddDepthInParts()
    {
        uint depths = GpuCalls.LoadParts(Width, Height, depth: true);
        Rlgl.FramebufferAttach(partsFrame, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.EnableTexture(Depth);
        GpuCalls.HoldDepths(Width, Height);
        Rlgl.DisableTexture();
    }

    /// What was begun in parts goes on in whole pixels, which may be read.
    public void JoinParts()
    {
        if (!inParts) return;
        JoinParts(new(0, 0, Width, Height));
        inParts = false;
        Begin();
    }

    /// The same for one place, if nothing more is drawn there.
    public void JoinParts(in PixelBox here)
    {
        if (inParts) GpuCalls.JoinParts(partsFrame, frame, here);
    }

    /// Keeps one place of the picture as it is now, to be read while it is drawn on.
    public void Copy(in PixelBox here, GpuTarget into)
    {
        GpuCalls.JoinParts(frame, into.frame, here);
        Begin();
    }

    /// Goes on in the same picture without its depth, which may then be read.
    public void BeginWithoutDepth()
    {
        if (colourOnly == 0) colourOnly = GpuPicture.Frame(Color);
        Rlgl.EnableFramebuffer(colourOnly);
    }

    public void Free()
    {
        if (colourOnly != 0) Rlgl.UnloadFramebuffer(colourOnly);
        if (partsFrame != 0)
        {
            Rlgl.UnloadFramebuffer(partsFrame);
            GpuCalls.UnloadParts(partsColour);
        }
        if (sameFrame != 0)
        {
            Rlgl.FramebufferAttach(sameFrame, 0, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
            Rlgl.UnloadFramebuffer(sameFrame);
        }
        Rlgl.UnloadFramebuffer(frame);      // takes the depth with it
        if (Color != 0) Rlgl.UnloadTexture(Color);
    }
}
