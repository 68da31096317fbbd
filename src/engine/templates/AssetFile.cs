using System;
using System.Text;

namespace Engine;

/// A content file on its way to becoming an asset.
public sealed class AssetFile(string name, string path, Func<byte[]> read)
{
    byte[]? bytes;
    string? text;

    /// How assets call it: bundle, "/" and the path without the ending.
    public string Name => name;
    /// Where it lies, for messages.
    public string Path => path;
    public byte[] Bytes => bytes ??= read();
    public string Text =>
        text ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith((ReadOnlySpan<byte>)[0xEF, 0xBB, 0xBF]) ? Bytes.AsSpan(3) : Bytes);
    public string Bundle => name.IndexOf('/') is var cut and > 0 ? name[..cut] : "";

    public ContentError Fail(int line, string message) => new(path, line, message);
}
