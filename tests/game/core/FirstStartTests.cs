/*
 * Plays the first starts of a client against a real patch server. Patch restarts the client, reads
 * the lists, downloads what is missing and returns its size, so each call shows what the client
 * still lacked at that moment. The steps build on one another: installed content, an empty start,
 * a full one, then a damaged file.
 */
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Servers;

namespace Game.Tests;

public class FirstStartTests
{
    [Fact]
    public async Task The_games_own_content_arrives_once_and_a_bundle_cut_short_comes_again()
    {
        using var client = new Client();
        await using var server = await PatchServer.Start();
        // With the installed content in reach nothing is missing. This has to come first, before
        // any download could hide a gap.
        Assert.Equal(0, Patch(client, server, installed: true));
        Assert.True(Patch(client, server) > 1);
        var bundles = LoadControlFile.BundleVersions.Keys.ToArray();
        Assert.Equal(0, Patch(client, server));

        var kept = new DirectoryInfo(Files.PathOf("Bundles")).GetFiles().MaxBy(file => file.Length)!;
        long size = kept.Length;
        using (var file = kept.OpenWrite()) file.SetLength(size / 2);
        // Half a file is not completed but fetched whole, so the full size is counted again.
        Assert.Equal(size, Patch(client, server));
        Assert.Empty(client.Problems);

        var resources = Core.Presenter.Get<ResourceManager>()!;
        foreach (var name in bundles)
        {
            var load = resources.Run(resources.LoadAssetBundle(name));
            client.Until(() => load.Ended);
            Assert.True(resources.BundleManager.GetAssetBundle(name)!.IsLoaded, name);
        }
    }

    // Starts the client, downloads what is missing and answers how many bytes that were.
    static long Patch(Client client, LoopbackServer server, bool installed = false)
    {
        client.Restart();
        if (!installed) InstalledContent.Folder = "nowhere";
        Settings.Set("PatchServer", server.Url + "/");
        client.Start();
        var resources = Core.Presenter.Get<ResourceManager>()!;
        var reading = resources.Run(resources.Initialize(9));
        client.Until(() => reading.Ended);
        // Read between lists and download, while it still tells what is missing.
        long size = resources.DownloadSize;
        var loading = resources.Run(resources.PatchAssetBundles(BlankWidgets.Screen<DownloadUI>()));
        client.Until(() => loading.Ended);
        return size;
    }
}
