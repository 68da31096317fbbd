using System;
using System.IO;
using System.Text;
using System.Threading.Tasks;

namespace Engine;

/// One file from where content comes from: an http address, a "file://" address or a plain path.
public sealed class PatchFile : IOperation
{
    readonly HttpCall? call;
    readonly Task<byte[]>? reading;

    public PatchFile(string address)
    {
        if (LocalPath(address) is { } path) reading = Task.Run(() => File.ReadAllBytes(path));
        else call = HttpCall.Get(address);
    }

    /// True once the file is there or cannot be had.
    public bool Done => call?.Done ?? reading!.IsCompleted;

    /// What went wrong, or null.
    public string? Error => call != null ? call.Error : reading!.Exception?.InnerException?.Message;

    /// How much has come, 0 to 1.
    public float Progress => call?.Progress ?? (Done ? 1 : 0);

    /// The file's bytes; empty until done and after an error.
    public byte[] Bytes => call != null ? call.Error == null ? call.Bytes : [] : reading!.IsCompletedSuccessfully ? reading.Result : [];

    /// The file as UTF-8 text.
    public string Text => Encoding.UTF8.GetString(Bytes);

    internal Task Finished => call?.Finished ?? reading!;

    /// Where an address lies on this machine, or null when it is a web address.
    internal static string? LocalPath(string address) =>
        address.StartsWith("file://", StringComparison.Ordinal) ? address["file://".Length..] : address.Contains("://") ? null : address;
}
