using System;
using System.Diagnostics;
using System.IO;

namespace Play.Tests;

/// What a person does with the real program, from its start to its end: one small script each, obeyed by tests/drive.
public class Journeys
{
    static readonly string root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../../.."));

    public static TheoryData<string> Scripts()
    {
        var scripts = new TheoryData<string>();
        foreach (string path in Directory.GetFiles(Path.Combine(root, "tests/play/journeys"), "*.txt")) scripts.Add(Path.GetFileName(path));
        return scripts;
    }

    [Theory, MemberData(nameof(Scripts))]
    public void A_person_gets_to_the_end(string script)
    {
        using var run = Process.Start(new ProcessStartInfo(Path.Combine(root, "tests/drive"), [Path.Combine(root, "tests/play/journeys", script), "--as-built"]) { RedirectStandardError = true })!;
        string problems = run.StandardError.ReadToEnd();
        run.WaitForExit();
        Assert.True(run.ExitCode == 0, problems);
    }
}
