using System;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// What the window library has to say: warnings go to the log, and some lines tell what can be had nowhere else.
static unsafe class NativeLog
{
    const string RateMark = "Sample rate:", GraphicsMark = "> Renderer: ";

    /// Frames a second that the sound device plays.
    public static int SampleRate { get; private set; } = 48000;

    /// The name of the graphics processor, once a window was opened.
    public static string Graphics { get; private set; } = "";

    public static void Open() => Raylib.SetTraceLogCallback(&Hear);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        try
        {
            if (level < (int)TraceLogLevel.Info) return;
            string message = Logging.GetLogMessage((nint)format, (nint)arguments);
            if (level >= (int)TraceLogLevel.Warning) Log.Warn(message);
            else if (message.IndexOf(RateMark, StringComparison.Ordinal) is var at and >= 0) ReadRate(message.AsSpan(at + RateMark.Length));
            else if (message.IndexOf(GraphicsMark, StringComparison.Ordinal) is var name and >= 0)
                Graphics = message[(name + GraphicsMark.Length)..].Trim();
        }
        catch (Exception)
        {
            // Nothing may be thrown into the library.
        }
    }

    /// " 48000 -> 44100": ours, then the device's.
    static void ReadRate(ReadOnlySpan<char> rates)
    {
        int arrow = rates.IndexOf("->");
        if (arrow > 0 && int.TryParse(rates[..arrow].Trim(), NumberStyles.None, CultureInfo.InvariantCulture, out int rate) && rate > 0)
            SampleRate = rate;
    }
}
