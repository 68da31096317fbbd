using System.Runtime.InteropServices;

namespace Engine;

/// Calls of the graphics driver that the window library does not pass on.
static unsafe class GpuCalls
{
    static readonly delegate* unmanaged[Cdecl]<void> flush = Find("glad_glFlush");

    static delegate* unmanaged[Cdecl]<void> Find(string name)
    {
        // The library keeps its function pointers in variables that it exports.
        nint library = NativeLibrary.Load("raylib", typeof(Raylib_cs.Raylib).Assembly, null);
        return NativeLibrary.TryGetExport(library, name, out nint at) ? *(delegate* unmanaged[Cdecl]<void>*)at : null;
    }

    /// Has the card begin with what it was given so far. A software renderer then draws while the next things are prepared.
    public static void Flush()
    {
        if (flush != null) flush();
    }
}
