/*
 * Starts the built desktop program as a process of its own, feeds it commands line by line and
 * times it until the last is answered. Each figure has a temporary data folder that all its runs
 * share, and reports the median of them. The Debug build of the program must exist beforehand.
 */
using System;
using System.Diagnostics;
using System.IO;
using Engine;

namespace Figures;

/// How long a player waits for the program.
static class StartFigures
{
    public static readonly Figure[] All =
    [
        new("start.ms", "ms", () => InFolder(folder => Median(5, () => Run(folder, "quit"))), Most: 1500),
        new("start.lobby.ms", "ms", () => InFolder(folder =>
        {
            // Not timed: it signs up a guest in the shared folder, so that the runs below can
            // enter as a known player.
            Run(folder, "seconds .1", "key Space", "press Ways/Guest", "press POP_TwoButton/Right", "wait POP_Nickname",
                "type Abc", "press POP_Nickname/OK", "press POP_GraphicSetting/Yes", "wait MainLobby");
            return Median(3, () => Run(folder, "seconds .1", "key Space", "press Known/Start", "wait MainLobby"));
        }), Most: 4000),
    ];

    static double InFolder(Func<string, double> measure)
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        // Run waits for the program to exit before it returns a time, so the folder is no longer
        // in use by then.
        try { return measure(folder); }
        finally { Directory.Delete(folder, true); }
    }

    /// <summary>
    /// One slow run does not move the result: of five times the third is taken, of four also the
    /// third. It needs at least one run.
    /// </summary>
    static double Median(int runs, Func<double> run)
    {
        var times = new double[runs];
        for (int i = 0; i < times.Length; i++) times[i] = run();
        Array.Sort(times);
        return times[times.Length / 2];
    }

    /// From the start of the process until the program has obeyed the last line. It answers with its first drawn frame at the soonest.
    static double Run(string folder, params string[] lines)
    {
        string root = Path.GetDirectoryName(BuiltIn.PackedFolder)!;
        var program = new ProcessStartInfo("dotnet",
            [Path.Combine(root, "src/desktop/bin/Debug/net10.0/Desktop.dll"), "--data", folder, "--driven", folder])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        };
        // Started before the process, so that creating it counts too.
        var clock = Stopwatch.StartNew();
        using var run = Process.Start(program)!;
        run.ErrorDataReceived += (_, _) => { };
        // The error stream must be drained, or a full pipe would block the program.
        run.BeginErrorReadLine();
        foreach (string line in lines)
        {
            run.StandardInput.WriteLine(line);
            string? answer;
            // Other output is skipped. Null means that the output has ended, and is treated like a
            // refusal.
            while ((answer = run.StandardOutput.ReadLine()) is not ("ok" or "failed" or null)) { }
            if (answer != "ok") throw new InvalidOperationException($"The program did not obey \"{line}\".");
        }
        // Read before the input is closed, so that shutting down does not count.
        double took = clock.Elapsed.TotalMilliseconds;
        run.StandardInput.Close();
        run.WaitForExit();
        return took;
    }
}
