/*
 * Start restarts one shared stopwatch, and End writes the elapsed seconds under the name it is
 * given, so the two must be called in turn. In a release neither does anything.
 */
using System.Diagnostics;
using System.Globalization;

namespace Game;

// How long the lobby's parts take to load; one measurement at a time.
public static partial class Util
{
    const string LoadTimeFile = "/../LogWrite_ProcessTime.txt";

    static readonly Stopwatch _stopwatch = new();
    static bool isLogwrite_start;
    static readonly bool resetLoadTimes = Statics.OnReset(() =>
    {
        _stopwatch.Reset();
        isLogwrite_start = false;
    });

    public static void LogWrite_ProcessTime_Start()
    {
        if (IsRelease()) return;
        if (isLogwrite_start)
        {
            // The measurement that is under way goes on: the watch is not restarted.
            SimpleLogWrite.LogTextWriteFile(LoadTimeFile, "Fail Logwrite Start - Already Logwrite Start.");
            return;
        }
        _stopwatch.Restart();
        isLogwrite_start = true;
    }

    public static void LogWrite_ProcessTime_End(string loadName)
    {
        if (IsRelease()) return;
        // Milliseconds times .001 with three decimals, so 1234 is written as 1.234, with a point
        // in every culture.
        SimpleLogWrite.LogTextWriteFile(LoadTimeFile, isLogwrite_start
            ? string.Create(CultureInfo.InvariantCulture, $"[{loadName}] : {_stopwatch.ElapsedMilliseconds * .001:N3}초")
            : "Fail Logwrite End - Don't Logwrite Start.");
        _stopwatch.Stop();
        isLogwrite_start = false;
    }
}
