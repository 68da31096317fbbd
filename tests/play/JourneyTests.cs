using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;

namespace Play.Tests;

/// What a person does with the real program, from its start to its end: one small script each, obeyed by tests/drive.
public class JourneyTests
{
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    public static TheoryData<string> Scripts()
    {
        var scripts = new TheoryData<string>();
        foreach (string path in Directory.GetFiles(Path.Combine(root, "tests/play/journeys"), "*.txt")) scripts.Add(Path.GetFileName(path));
        return scripts;
    }

    // Mostly they wait, so several go at a time.
    static readonly SemaphoreSlim free = new(Math.Max(2, Environment.ProcessorCount / 2));
    static readonly Lazy<Dictionary<string, Task<string>>> runs =
        new(() => Scripts().ToDictionary(row => row.Data, row => Task.Run(() => Run(row.Data))));

    [Theory, MemberData(nameof(Scripts))]
    public async Task A_person_gets_to_the_end(string script)
    {
        string problems = await runs.Value[script];
        Assert.True(problems == "", problems);
    }

    // Answers what went wrong.
    static async Task<string> Run(string script)
    {
        await free.WaitAsync();
        try
        {
            using var run = Process.Start(new ProcessStartInfo(Path.Combine(root, "tests/drive"),
                [Path.Combine(root, "tests/play/journeys", script), "--as-built"]) { RedirectStandardError = true })!;
            string problems = await run.StandardError.ReadToEndAsync();
            await run.WaitForExitAsync();
            return run.ExitCode == 0 ? "" : $"exit code {run.ExitCode}\n{problems}";
        }
        finally { free.Release(); }
    }
}
