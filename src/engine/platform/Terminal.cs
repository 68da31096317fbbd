using System;
using System.Runtime.InteropServices;

namespace Engine;

/// How a program speaks to its player while it has no window.
public static partial class Terminal
{
    const int Parent = -1;
    const uint ErrorSign = 0x10;

    [LibraryImport("kernel32")] private static partial int AttachConsole(int process);
    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);

    /// To be called before anything is written: on Windows a program with a window does not know by itself where its name was typed.
    public static void Find()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(Parent);
    }

    /// Says why there is no game; on Windows also to him who clicked on it and has no terminal.
    public static void Refuse(string reason, bool withBox)
    {
        Console.Error.WriteLine(reason);
        if (withBox && OperatingSystem.IsWindows()) MessageBoxW(0, reason, "Coverline", ErrorSign);
    }
}
