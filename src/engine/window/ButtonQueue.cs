using System;
using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Engine;

/// Every press and release of a mouse button, in order. The window library only tells which buttons are down now, so a click
/// between two polls would be lost; under X11 the events are noted on their way to it.
static unsafe class ButtonQueue
{
    const int Press = 4, Release = 5;
    const int ButtonOffset = 84;    // in an event of a 64-bit system

    static readonly ConcurrentQueue<(Key Button, bool Down)> noted = new();
    static delegate* unmanaged[Cdecl]<nint, byte*, nint, int> decode;

    /// Whether this window's buttons come through here.
    public static bool Works { get; private set; }

    /// Call when a window has opened.
    public static void Start()
    {
        noted.Clear();
        Works = false;
        if (!OperatingSystem.IsLinux() || !Environment.Is64BitProcess) return;
        if (!NativeLibrary.TryLoad("libGL.so.1", out nint gl) || !NativeLibrary.TryLoad("libX11.so.6", out nint x11)) return;
        nint display = ((delegate* unmanaged[Cdecl]<nint>)NativeLibrary.GetExport(gl, "glXGetCurrentDisplay"))();
        if (display == 0) return;
        var replaceDecoder = (delegate* unmanaged[Cdecl]<nint, int, void*, void*>)NativeLibrary.GetExport(x11, "XESetWireToEvent");
        delegate* unmanaged[Cdecl]<nint, byte*, nint, int> ours = &DecodeAndNote;
        decode = (delegate* unmanaged[Cdecl]<nint, byte*, nint, int>)replaceDecoder(display, Press, ours);
        replaceDecoder(display, Release, ours);
        Works = true;
    }

    public static bool TryTake(out (Key Button, bool Down) change) => noted.TryDequeue(out change);

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static int DecodeAndNote(nint display, byte* decoded, nint wire)
    {
        int kept = decode(display, decoded, wire);
        var button = *(int*)(decoded + ButtonOffset) switch
        {
            1 => Key.MouseLeft,
            2 => Key.MouseMiddle,
            3 => Key.MouseRight,
            8 => Key.MouseBack,
            9 => Key.MouseForward,
            _ => Key.None,      // the wheel
        };
        if (kept != 0 && button != Key.None) noted.Enqueue((button, *(int*)decoded == Press));
        return kept;
    }
}
