using System;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// Calls of the graphics driver that the window library does not pass on.
static unsafe class GpuCalls
{
    const uint DepthBit = 0x100, NearerOrSame = 0x203, Farther = 0x204, Picture = 0xDE1, OneWhole = 0x8D94, Signed = 0x1404;
    const uint PartsBuffer = 0x8D41, FromFrame = 0x8CA8, IntoFrame = 0x8CA9, ColourBit = 0x4000, PixelByPixel = 0x2600, Depths = 0x1902, Unsigned = 0x1405;
    const uint Numbers = 0x8C2A;
    const int WholeNumbers = 0x8235, Colour32 = 0x8058, Depth24 = 0x81A6, PartsOfPixel = 4;

    // The library keeps the driver's functions in variables that it exports. They change with every window.
    static readonly delegate* unmanaged[Cdecl]<void>* flush = (delegate* unmanaged[Cdecl]<void>*)Find("glad_glFlush");
    static readonly delegate* unmanaged[Cdecl]<void>* finish = (delegate* unmanaged[Cdecl]<void>*)Find("glad_glFinish");
    static readonly delegate* unmanaged[Cdecl]<uint, void>* clear = (delegate* unmanaged[Cdecl]<uint, void>*)Find("glad_glClear");

    static readonly delegate* unmanaged[Cdecl]<uint, int, int, int, int, int, uint, uint, void*, void>* image =
        (delegate* unmanaged[Cdecl]<uint, int, int, int, int, int, uint, uint, void*, void>*)Find("glad_glTexImage2D");
    static readonly delegate* unmanaged[Cdecl]<uint, void>* depthTest = (delegate* unmanaged[Cdecl]<uint, void>*)Find("glad_glDepthFunc");

    static readonly delegate* unmanaged[Cdecl]<uint, void>* enable = (delegate* unmanaged[Cdecl]<uint, void>*)Find("glad_glEnable");
    static readonly delegate* unmanaged[Cdecl]<uint, void>* disable = (delegate* unmanaged[Cdecl]<uint, void>*)Find("glad_glDisable");
    static readonly delegate* unmanaged[Cdecl]<int, uint*, void>* makeBuffers = (delegate* unmanaged[Cdecl]<int, uint*, void>*)Find("glad_glGenRenderbuffers");
    static readonly delegate* unmanaged[Cdecl]<int, uint*, void>* freeBuffers = (delegate* unmanaged[Cdecl]<int, uint*, void>*)Find("glad_glDeleteRenderbuffers");
    static readonly delegate* unmanaged[Cdecl]<uint, uint, void>* useBuffer = (delegate* unmanaged[Cdecl]<uint, uint, void>*)Find("glad_glBindRenderbuffer");
    static readonly delegate* unmanaged[Cdecl]<uint, int, uint, int, int, void>* sizeBuffer =
        (delegate* unmanaged[Cdecl]<uint, int, uint, int, int, void>*)Find("glad_glRenderbufferStorageMultisample");
    static readonly delegate* unmanaged[Cdecl]<uint, uint, void>* useFrame = (delegate* unmanaged[Cdecl]<uint, uint, void>*)Find("glad_glBindFramebuffer");
    static readonly delegate* unmanaged[Cdecl]<int, int, int, int, int, int, int, int, uint, uint, void>* copy =
        (delegate* unmanaged[Cdecl]<int, int, int, int, int, int, int, int, uint, uint, void>*)Find("glad_glBlitFramebuffer");

    static readonly delegate* unmanaged[Cdecl]<int, uint*, void>* makePictures = (delegate* unmanaged[Cdecl]<int, uint*, void>*)Find("glad_glGenTextures");
    static readonly delegate* unmanaged[Cdecl]<uint, uint, void>* usePicture = (delegate* unmanaged[Cdecl]<uint, uint, void>*)Find("glad_glBindTexture");
    static readonly delegate* unmanaged[Cdecl]<uint, uint, uint, void>* useNumbers = (delegate* unmanaged[Cdecl]<uint, uint, uint, void>*)Find("glad_glTexBuffer");

    static nint Find(string name) =>
        NativeLibrary.TryGetExport(NativeLibrary.Load("raylib", typeof(Raylib_cs.Raylib).Assembly, null), name, out nint at) ? at : 0;

    /// Has the card begin with what it was given so far. A software renderer then draws while the next things are prepared.
    public static void Flush()
    {
        if (flush != null && *flush != null) (*flush)();
    }

    /// Waits for all that the card was given. Due before drawing a picture that is then only read: of one drawn at the end of a long
    /// queue, a software renderer goes on believing that it is unfinished, and waits for everything whenever it is used.
    public static void Finish()
    {
        if (finish != null && *finish != null) (*finish)();
    }

    /// Writes corners into a buffer that changes with each picture. In pieces: a driver with a thread of its own takes small ones along, but for
    /// a large one our thread would wait until it has drawn all before it.
    public static void WriteCorners(uint buffer, void* data, int size, int at = 0)
    {
        const int Piece = 8000;
        for (int done = 0; done < size; done += Piece) Rlgl.UpdateVertexBuffer(buffer, (byte*)data + done, Math.Min(Piece, size - done), at + done);
    }

    /// Lets the next things lie over all that was drawn.
    public static void ClearDepth()
    {
        if (clear != null && *clear != null) (*clear)(DepthBit);
    }

    /// Has the picture in use hold a whole number of 32 bits for each pixel, in place of a colour.
    public static void HoldNumbers(int width, int height)
    {
        if (image != null && *image != null) (*image)(Picture, 0, WholeNumbers, width, height, 0, OneWhole, Signed, null);
    }

    /// A list of whole numbers of 32 bits for shaders to read. It stays in that slot for good: pictures there do not take its place.
    public static void LoadNumbers(byte[] data, int slot)
    {
        uint buffer, list;
        fixed (byte* first = data) buffer = Rlgl.LoadVertexBuffer(first, data.Length, false);
        Rlgl.DisableVertexBuffer();
        (*makePictures)(1, &list);
        Rlgl.ActiveTextureSlot(slot);
        (*usePicture)(Numbers, list);
        (*useNumbers)(Numbers, (uint)WholeNumbers, buffer);
    }

    /// Lets what follows be drawn only where something hides it; or, as usual, where nothing does.
    public static void OnlyWhereHidden(bool on)
    {
        if (depthTest != null && *depthTest != null) (*depthTest)(on ? Farther : NearerOrSame);
    }

    /// Whether pixels can be covered in parts.
    public static bool KnowsParts => sizeBuffer != null && *sizeBuffer != null && copy != null && *copy != null;

    /// A buffer in which each pixel has several parts, for colours or for depths.
    public static uint LoadParts(int width, int height, bool depth)
    {
        uint made;
        (*makeBuffers)(1, &made);
        (*useBuffer)(PartsBuffer, made);
        (*sizeBuffer)(PartsBuffer, PartsOfPixel, (uint)(depth ? Depth24 : Colour32), width, height);
        return made;
    }

    public static void UnloadParts(uint buffer) => (*freeBuffers)(1, &buffer);

    /// Has the picture in use hold depths just as LoadParts does: only then can they be copied.
    public static void HoldDepths(int width, int height) => (*image)(Picture, 0, Depth24, width, height, 0, Depths, Unsigned, null);

    /// Makes whole pixels of those parts: colours are mixed.
    public static void JoinParts(uint from, uint into, in PixelBox box)
    {
        (*useFrame)(FromFrame, from);
        (*useFrame)(IntoFrame, into);
        int right = box.X + box.Width, top = box.Y + box.Height;
        (*copy)(box.X, box.Y, right, top, box.X, box.Y, right, top, ColourBit | DepthBit, PixelByPixel);
    }

    /// What lies before the picture's beginning is drawn all the same, and before all else.
    public static void KeepWhatIsTooNear(bool on)
    {
        const uint DepthClamp = 0x864F;
        var set = on ? enable : disable;
        if (set != null && *set != null) (*set)(DepthClamp);
    }
}
