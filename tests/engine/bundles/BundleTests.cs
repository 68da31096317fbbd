/*
 * Tests how asset bundles are fetched, kept by version, checked and ended. A RawServer gives
 * prepared answers and counts its calls, which shows whether a bundle came from the cache or the
 * network. Load starts a loading and waits for it; a bundle must then be opened before its assets
 * can be had. Every test works in a temporary data folder, with a small asset type that holds the
 * text of its file.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Threading;
using Xunit;

namespace Engine.Tests;

public sealed class BundleTests : IDisposable
{
    sealed class Words(string text) : EngineObject
    {
        public readonly string Text = text;
    }

    /// <summary>
    /// Read before the constructor's body replaces the folder, so Dispose can put it back.
    /// </summary>
    readonly string before = Files.DataFolder;

    public BundleTests()
    {
        Statics.Reset();
        Log.OnTerminal = false;
        Files.DataFolder = Directory.CreateTempSubdirectory("bundles").FullName;
        Assets.Register(".words", file => new Words(file.Text));
    }

    public void Dispose()
    {
        Statics.Reset();
        // The folder is deleted while DataFolder still names it; restoring first would delete the
        // real one.
        Directory.Delete(Files.DataFolder, recursive: true);
        Files.DataFolder = before;
    }

    /// <summary>
    /// Stored without compression, so that tests can find the text in the bytes and damage it
    /// there. The archive is complete only when closed, hence the inner block before ToArray.
    /// </summary>
    static byte[] Pack(string text)
    {
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create))
        using (var file = new StreamWriter(zip.CreateEntry("Sign/Hello.words", CompressionLevel.NoCompression).Open()))
            file.Write(text);
        return archive.ToArray();
    }

    /// <summary>
    /// Done also covers failure, so callers have to look at Error.
    /// </summary>
    static BundleLoad Load(string address, int version)
    {
        var load = BundleCache.Load(address, version);
        Assert.True(SpinWait.SpinUntil(() => load.Done, TimeSpan.FromMinutes(1)));
        return load;
    }

    [Fact]
    public void A_bundle_is_downloaded_once_per_version()
    {
        using var server = new RawServer(RawServer.Http(Pack("first")));
        var address = server.Url + "Unlock0/UI/Lobby.uqz";
        Assert.False(BundleCache.Holds(address, 10));
        Assert.Null(Load(address, 10).Error);
        Assert.True(BundleCache.Holds(address, 10));
        // The server now has other content, but version 10 is kept: the text stays "first" and the
        // calls stay at one.
        server.Answer = RawServer.Http(Pack("second"));
        Assert.Equal("first", Text(Load(address, 10)));
        Assert.Equal(1, server.Calls);
        Assert.Equal("second", Text(Load(address, 20)));
        // Fetching version 20 has pushed out the kept version 10.
        Assert.False(BundleCache.Holds(address, 10));

        BundleCache.Clear();
        // Clearing goes on in the background, so the cache is asked once it is ready again.
        Assert.True(SpinWait.SpinUntil(() => BundleCache.Ready, TimeSpan.FromMinutes(1)));
        Assert.False(BundleCache.Holds(address, 20));

        static string Text(BundleLoad load)
        {
            load.Bundle!.Open();
            var text = load.Bundle.Get<Words>("Sign/Hello")!.Text;
            // Ends the bundle, so that the next loading of the address does not meet one still
            // open.
            load.Bundle.DestroyNow();
            return text;
        }
    }

    [Fact]
    public void A_small_archive_does_not_take_all_memory()
    {
        // Three files of 100 MiB of zeros shrink to a small archive; unpacking must stop with an
        // exception instead of filling memory.
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create))
            for (int i = 0; i < 3; i++)
                using (var file = zip.CreateEntry($"{i}.words").Open()) file.Write(new byte[100 << 20]);
        Assert.Throws<InvalidDataException>(() => Bundle.Unpack("", archive.ToArray()));
    }

    [Fact]
    public void A_cut_off_or_damaged_download_is_not_kept()
    {
        var whole = Pack("some #words");
        var damaged = (byte[])whole.Clone();
        damaged[whole.AsSpan().IndexOf("#words"u8)] ^= 1;   // in the file's text, not in the archive's own data
        using var server = new RawServer("");
        var address = server.Url + "Lobby.uqz";
        // The first answer announces the whole length and ends too early. The others arrive as
        // sent and must be found out by their content: cut short, one bit changed, or no archive
        // at all.
        foreach (var answer in new[] { RawServer.Http(whole[..^9], whole.Length),
            RawServer.Http(whole[..^9]), RawServer.Http(damaged), RawServer.Http("<html>"u8.ToArray()) })
        {
            server.Answer = answer;
            var load = Load(address, 1);
            Assert.NotNull(load.Error);
            Assert.True(load.Bundle == null);
            Assert.False(BundleCache.Holds(address, 1));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_kept_bundle_that_was_damaged_is_fetched_anew(bool cut)
    {
        using var server = new RawServer(RawServer.Http(Pack("some #words")));
        var address = server.Url + "Lobby.uqz";
        Load(address, 1);
        var file = Directory.GetFiles(Files.PathOf("Bundles"))[0];
        var bytes = File.ReadAllBytes(file);
        // One flipped bit keeps the length, so that damage is noticed only on loading; the cut is
        // noticed by Holds already.
        bytes[bytes.AsSpan().IndexOf("#words"u8)] ^= 1;
        File.WriteAllBytes(file, cut ? bytes[..^5] : bytes);
        Assert.Equal(!cut, BundleCache.Holds(address, 1));   // what is too short shows before the loading
        var load = Load(address, 1);
        Assert.Null(load.Error);
        // The damaged file cost a second call. The loading below is served by the renewed file, so
        // the count stays at two.
        Assert.Equal(2, server.Calls);
        Assert.Equal("some #words", Load(address, 1).Bundle!.Find("Lobby/Sign/Hello", ".words")!.Text);
        Assert.Equal(2, server.Calls);
    }

    [Fact]
    public void Assets_end_with_their_bundle_unless_it_is_only_released()
    {
        // No server here: the address Lobby.uqz is answered from the folder Lobby beside it.
        var folder = Files.PathOf("Unlock0/UI/Lobby");
        Files.Write(Path.Combine(folder, "Hello.words"), "from a folder");
        Words Take(out Bundle bundle)
        {
            bundle = Load(folder + ".uqz", 1).Bundle!;
            Assert.True(bundle.Get<Words>("Hello") == null, "not open yet");
            bundle.Open();
            return bundle.Get<Words>("Hello")!;
        }
        var kept = Take(out var released);
        // Release gives up the bundle but leaves its assets alive, unlike DestroyNow below.
        released.Release();
        Assert.Equal("from a folder", kept.Text);
        Assert.False(kept == null);

        // Drops the asset kept so far, so that the second Take loads a new one.
        Assets.Unload(_ => true);
        var lost = Take(out var ended);
        ended.DestroyNow();
        // The variable still holds the object; engine objects compare equal to null once
        // destroyed.
        Assert.True(lost == null);
        Assert.True(ended.Get<Words>("Hello") == null);
        Assert.True(Assets.Get<Words>("Lobby/Hello") == null);
    }

    /// <summary>
    /// A bundle's name is a single part, an asset's may have folders. Steps upwards, rooted paths,
    /// drives, backslashes, empty and null are refused for both.
    /// </summary>
    [Theory]
    [InlineData("Lobby", true, true)]
    [InlineData("Hud/TempUI", false, true)]
    [InlineData("..", false, false)]
    [InlineData("a/../../b", false, false)]
    [InlineData("/etc/passwd", false, false)]
    [InlineData("C:x", false, false)]
    [InlineData("a\\b", false, false)]
    [InlineData("", false, false)]
    [InlineData(null, false, false)]
    public void Names_that_lead_elsewhere_are_refused(string? name, bool bundle, bool asset) =>
        Assert.Equal((bundle, asset), (Bundle.NameIsSafe(name), Bundle.AssetNameIsSafe(name)));
}
