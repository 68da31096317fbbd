using System.Runtime.InteropServices;

namespace Engine;

/// Calls of the graphics driver that the window library does not pass on.
static unsafe class GpuCalls
{
    const uint DepthBit = 0x100;

    static readonly delegate* unmanaged[Cdecl]<void> flush = (delegate* unmanaged[Cdecl]<void>)Find("glad_glFlush");
    static readonly delegate* unmanaged[Cdecl]<uint, void> clear = (delegate* unmanaged[Cdecl]<uint, void>)Find("glad_glClear");

    /// The library keeps the driver's functions in variables that it exports.
    static void* Find(string name)
    {
        nint library = NativeLibrary.Load("raylib", typeof(Raylib_cs.Raylib).Assembly, null);
        return NativeLibrary.TryGetExport(library, name, out nint at) ? *(void**)at : null;
    }

    /// Lets the next things lie over all that was drawn.
    public static void ClearDepth()
    {
        if (clear != null) clear(DepthBit);
    }

    /// Has the card begin with what it was given so far. A software renderer then draws while the next things are prepared.
    public static void Flush()
    {
        if (flush != null) flush();
    }
}
