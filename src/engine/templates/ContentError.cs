using System;

namespace Engine;

/// A mistake in a content file, with its place.
public sealed class ContentError(string path, int line, string message) : Exception(message)
{
    public string Path => path;
    public int Line => line;
    public override string ToString() => $"{path}({line}): {Message}";
}
