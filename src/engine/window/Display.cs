using System;
using System.Runtime.InteropServices;

namespace Engine;

/// What the window library does not check by itself, and dies of.
static unsafe partial class Display
{
    [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, int* opcode, int* firstEvent, int* firstError);
    [LibraryImport("libc")] private static partial int mallopt(int parameter, int value);
    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);

    /// Throws MissingDevice where opening a window would end the process.
    public static void Check()
    {
        if (!OperatingSystem.IsLinux()) return;
        nint display;
        try
        {
            display = XOpenDisplay(0);
        }
        catch (DllNotFoundException)
        {
            throw new MissingDevice("No window: libX11 is missing. Install the packages that tools/setup.sh names.");
        }
        if (display == 0)
            throw new MissingDevice("No display: there is no X server at DISPLAY=\""
                + Environment.GetEnvironmentVariable("DISPLAY") + "\". Start the game on a desktop, or with --headless.");
        int opcode, firstEvent, firstError;
        bool canDraw = XQueryExtension(display, "GLX", &opcode, &firstEvent, &firstError) != 0;
        XCloseDisplay(display);
        if (!canDraw) throw new MissingDevice("No window: this display cannot do OpenGL (GLX is missing).");
    }

    /// Keeps glibc from shrinking and regrowing its heap at every draw call of a software renderer, which made it up to thirty
    /// times slower.
    public static void KeepHeap()
    {
        if (!OperatingSystem.IsLinux()) return;
        const int trimThreshold = -1, topPad = -2, mapThreshold = -3;
        try
        {
            mallopt(trimThreshold, 512 << 20);
            mallopt(mapThreshold, 32 << 20);
            mallopt(topPad, 16 << 20);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library: it has its own habits.
        }
    }

    /// Has Linux' drivers take our calls on a thread of their own, as most would by themselves. Of a frame that the processor draws
    /// this leaves the game's thread half the work. To be called before the driver is loaded; who has chosen otherwise keeps his way.
    public static void ThreadDriver()
    {
        if (!OperatingSystem.IsLinux()) return;
        setenv("mesa_glthread", "true", 0);
        setenv("MESA_DEBUG", "silent", 0);      // it would print that somebody has chosen
    }

    /// Text fields compose Korean themselves. The desktop's own input method would hide the syllable in the making,
    /// and its backspace would delete our text as well.
    public static void ComposeKoreanOurselves()
    {
        if (OperatingSystem.IsLinux() && DesktopDevice.SystemLanguage() == DeviceLanguage.Korean) setenv("XMODIFIERS", "@im=none", 1);
    }
}
