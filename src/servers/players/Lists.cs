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
        using var text = new StreamReader(typeof(Lists).Assembly.GetManifestResourceStream(name + ".txt")!);
        while (text.ReadLine() is { } line)
            if (!line.StartsWith('#') && line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } words) lines.Add(words);
        return lines;
    }
}
