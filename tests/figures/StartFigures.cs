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
        new("start.ms", "ms", () =>
        {
            var times = new double[7];
            for (int i = 0; i < times.Length; i++) times[i] = Start();
            Array.Sort(times);
            return times[times.Length / 2];
        }, Most: 1500),
    ];

    /// From the start of the process to its first drawn frame: only then does the program answer a driver.
    static double Start()
    {
        string root = Path.GetDirectoryName(BuiltIn.PackedFolder)!, folder = Directory.CreateTempSubdirectory().FullName;
        var program = new ProcessStartInfo("dotnet", [Path.Combine(root, "src/desktop/bin/Debug/net10.0/Desktop.dll"), "--data", folder, "--driven", folder])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        };
        var clock = Stopwatch.StartNew();
        using var run = Process.Start(program)!;
        run.ErrorDataReceived += (_, _) => { };
        run.BeginErrorReadLine();
        run.StandardInput.WriteLine("quit");
        string? answer = run.StandardOutput.ReadLine();
        double took = clock.Elapsed.TotalMilliseconds;
        run.WaitForExit();
        Directory.Delete(folder, true);
        return answer == "ok" ? took : throw new InvalidOperationException("The program did not start: " + answer);
    }
}
