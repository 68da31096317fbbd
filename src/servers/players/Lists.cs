using System;
using System.Collections.Generic;
using System.IO;

namespace Servers;

/// What the servers decide and the tables do not tell: short texts in the folder "data", a thing a line, its words apart by blanks.
static class Lists
{
    public static List<string[]> Read(string name)
    {
        var lines = new List<string[]>();
        foreach (string line in Lines(name)) lines.Add(line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        return lines;
    }

    /// The same in whole lines.
    public static IEnumerable<string> Lines(string name)
    {
        using var text = new StreamReader(typeof(Lists).Assembly.GetManifestResourceStream(name + ".txt")!);
        while (text.ReadLine() is { } line)
            if (!line.StartsWith('#') && !string.IsNullOrWhiteSpace(line)) yield return line;
    }
}
