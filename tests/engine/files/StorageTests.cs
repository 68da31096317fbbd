/*
 * Tests file writing and saved preferences in a temporary data folder that is set up before and
 * deleted after each test. Preferences hold values in memory, so Reset is called whenever they
 * shall be read from the current folder again.
 */
using System;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string before = Files.DataFolder;

    public StorageTests()
    {
        Files.DataFolder = Directory.CreateTempSubdirectory("storage").FullName;
        Preferences.Reset();
    }

    /// <summary>
    /// Preferences are reset last, when the former folder is back, so no value from the test stays
    /// in memory.
    /// </summary>
    public void Dispose()
    {
        Directory.Delete(Files.DataFolder, recursive: true);
        Files.DataFolder = before;
        Preferences.Reset();
    }

    [Fact]
    public void A_failed_write_keeps_the_old_file_and_raises_nothing()
    {
        Assert.True(Files.Write("Options", "old"));
        // A folder at the path where the new content grows makes the write fail before it touches
        // the old file.
        Directory.CreateDirectory(Files.Growing(Files.PathOf("Options")));
        Assert.False(Files.Write("Options", "new"));
        Assert.Equal("old", Files.ReadText("Options"));
        Assert.Null(Files.ReadText("missing"));
        Assert.True(Files.Write("deep/er/Utf16", "가", Files.Utf16));
        // Little-endian and without a byte order mark: U+AC00 becomes 00 AC. The missing folders
        // were made by the write.
        Assert.Equal([0x00, 0xAC], Files.ReadBytes("deep/er/Utf16"));
    }

    [Fact]
    public void Threads_may_write_the_same_file_at_once()
    {
        int failed = 0;
        // The lambda runs on several threads, so the failures are counted with Interlocked.
        Parallel.For(0, 200, _ => { if (!Files.Write("Light", new byte[100_000])) Interlocked.Increment(ref failed); });
        Assert.Equal((0, 100_000), (failed, Files.ReadBytes("Light")!.Length));
    }

    [Fact]
    public void Preferences_last_when_saved_and_start_anew_when_damaged()
    {
        Preferences.Set("LanguageType", 4);
        Preferences.Set("name", "12");
        Assert.True(Preferences.Save());
        // Not saved, so Reset forgets the 5 and the file's 4 returns.
        Preferences.Set("LanguageType", 5);
        Preferences.Reset();
        Assert.Equal((4, "12", 7), (Preferences.Get("LanguageType"), Preferences.Get("name", ""), Preferences.Get("missing", 7)));
        // Text that breaks off in the middle counts as no preferences, without an exception.
        Files.Write("Preferences", "{\"LanguageType\":");
        Preferences.Reset();
        Assert.False(Preferences.Has("LanguageType"));
    }
}
