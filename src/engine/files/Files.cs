using System;
using System.IO;
using System.Text;

namespace Engine;

/// Whole files, read and written so that neither a failure nor a crash leaves half a file or stops the game.
public static class Files
{
    /// UTF-16 without a mark, as two of the client's own files are stored.
    public static readonly Encoding Utf16 = new UnicodeEncoding(bigEndian: false, byteOrderMark: false);

    static readonly Encoding utf8 = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);
    const long LeastSpace = 1 << 20;
    static readonly object writing = new();     // workers may write the same file at the same time

    /// Where the player's files lie; paths below that are not rooted are meant from here.
    public static string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify), "Coverline");

    /// Where the program and the content that came with it lie.
    public static string ProgramFolder { get; } = AppContext.BaseDirectory;

    /// The full path of a file that is named from the data folder.
    public static string PathOf(string path) => Path.GetFullPath(Path.Combine(DataFolder, path));

    /// True when next to nothing more can be saved.
    public static bool IsDiskFull
    {
        get
        {
            try
            {
                return new DriveInfo(DataFolder).AvailableFreeSpace < LeastSpace;
            }
            catch (Exception e) when (Expected(e))
            {
                return false;
            }
        }
    }

    /// True when the file is there.
    public static bool Exists(string path) => File.Exists(PathOf(path));

    /// The file's bytes, or null when it is missing or cannot be read.
    public static byte[]? ReadBytes(string path)
    {
        try
        {
            return File.ReadAllBytes(PathOf(path));
        }
        catch (Exception e) when (Expected(e))
        {
            return null;
        }
    }

    /// The file's text (UTF-8 when nothing else is said), or null when it is missing or cannot be read.
    public static string? ReadText(string path, Encoding? encoding = null) =>
        ReadBytes(path) is { } bytes ? (encoding ?? utf8).GetString(bytes) : null;

    /// Replaces the whole file: the old one stays until the new one is complete. False when that failed.
    public static bool Write(string path, byte[] bytes)
    {
        var target = PathOf(path);
        var fresh = Growing(target);
        lock (writing)
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.WriteAllBytes(fresh, bytes);
                File.Move(fresh, target, overwrite: true);
                return true;
            }
            catch (Exception e) when (Expected(e))
            {
                Delete(fresh);
                Log.Warn($"{target} was not written: {e.Message}");
                return false;
            }
    }

    /// Replaces the whole file by a text, in UTF-8 when nothing else is said.
    public static bool Write(string path, string text, Encoding? encoding = null) => Write(path, (encoding ?? utf8).GetBytes(text));

    /// Removes the file; false when it could not be removed.
    public static bool Delete(string path)
    {
        try
        {
            File.Delete(PathOf(path));
            return true;
        }
        catch (Exception e) when (Expected(e))
        {
            return false;
        }
    }

    // Each program has its own: two may write the same file at once, and neither puts the other's half in place.
    internal static string Growing(string target) => $"{target}.{Environment.ProcessId}.new";

    static bool Expected(Exception e) => e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException;
}
