using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Figures;

/// What the parts of a frame take. It counts the work of all cores, so that other programs on the machine hardly change it.
sealed unsafe partial class DriverCalls
{
    public sealed class Part
    {
        public double Milliseconds;
        public long Draws, Vertices, Triangles, Fragments;      // those that a renderer has to look at, seen or not
        public long Shaded, Seen;       // pixels that nothing hid yet, and those that nothing hides in the end
    }

    // The driver's names for what Part counts.
    static readonly uint[] counters = [0x82F0, 0x82EF, 0x82F4, 0x8914];
    const uint Result = 0x8866;

    /// Makes the calls again, and waits whenever the target or the program changes.
    public Dictionary<(int Target, int Program), Part> Parts(int times = 12)
    {
        var least = new Dictionary<(int, int), Part>();
        for (int i = 0; i < times; i++)
            foreach (var (key, part) in PartsOnce())
                if (!least.TryGetValue(key, out var known) || part.Milliseconds < known.Milliseconds) least[key] = part;
        // Once more over all that now stands there: only what is seen in the end comes through.
        foreach (var (key, part) in PartsOnce(clears: false))
            if (least.TryGetValue(key, out var known)) known.Seen = part.Shaded;
        return least;
    }

    Dictionary<(int, int), Part> PartsOnce(bool clears = true)
    {
        var finish = (delegate* unmanaged<void>)Driver("glFinish");
        var begin = (delegate* unmanaged<uint, uint, void>)Driver("glBeginQuery");
        var end = (delegate* unmanaged<uint, void>)Driver("glEndQuery");
        var read = (delegate* unmanaged<uint, uint, ulong*, void>)Driver("glGetQueryObjectui64v");
        uint* queries = stackalloc uint[counters.Length];
        ((delegate* unmanaged<int, uint*, void>)Driver("glGenQueries"))(counters.Length, queries);

        var parts = new Dictionary<(int, int), Part>();
        int target = 0, program = 0, draws = 0;
        double from = 0;
        Begin();
        foreach (var c in calls)
        {
            string name = functions[c.Function].Name;
            bool isTarget = name == "glBindFramebuffer", isProgram = name == "glUseProgram";
            if (!clears && name == "glClear") continue;
            if (draws > 0 && (isTarget && c.B != target || isProgram && c.A != program))
            {
                End();
                Begin();
            }
            if (isTarget) target = (int)c.B;
            if (isProgram) program = (int)c.A;
            if (name is "glDrawElements" or "glDrawArrays" or "glClear") draws++;
            ((delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)driver[c.Function])(c.A, c.B, c.C, c.D, c.E, c.F);
        }
        End();
        ((delegate* unmanaged<int, uint*, void>)Driver("glDeleteQueries"))(counters.Length, queries);
        Raylib.SwapScreenBuffer();
        return parts;

        void Begin()
        {
            finish();
            draws = 0;
            for (int i = 0; i < counters.Length; i++) begin(counters[i], queries[i]);
            from = Environment.CpuUsage.TotalTime.TotalMilliseconds;
        }

        void End()
        {
            finish();
            if (!parts.TryGetValue((target, program), out var part)) parts[(target, program)] = part = new();
            part.Milliseconds += Environment.CpuUsage.TotalTime.TotalMilliseconds - from;
            part.Draws += draws;
            part.Vertices += Counted(0);
            part.Triangles += Counted(1);
            part.Fragments += Counted(2);
            part.Shaded += Counted(3);
        }

        long Counted(int counter)
        {
            ulong count;
            end(counters[counter]);
            read(queries[counter], Result, &count);
            return (long)count;
        }
    }

    static nint Driver(string name) => *(nint*)NativeLibrary.GetExport(NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null), "glad_" + name);
}
