/*
 * Copies the installed content to a temporary folder with one bundle cut to half its length,
 * points the client there and expects it to say that a file is damaged.
 */
using System.IO;
using Game;

namespace WholeClient.Tests;

public sealed class DamagedInstallationTests : PlayerOnServers
{
    [Theory]
    [InlineData("MS_UI"), InlineData("Factories"), InlineData("Lobby")]
    public void A_bundle_that_is_cut_short_is_told_with_a_way_out(string bundle)
    {
        string copy = Directory.CreateTempSubdirectory().FullName;
        foreach (string file in Directory.GetFiles(InstalledContent.Folder, "*", SearchOption.AllDirectories))
        {
            string place = Path.Combine(copy, Path.GetRelativePath(InstalledContent.Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            byte[] bytes = File.ReadAllBytes(file);
            File.WriteAllBytes(place, Path.GetFileName(file) == bundle + ".uqz" ? bytes[..(bytes.Length / 2)] : bytes);
        }
        StartUp();
        InstalledContent.Folder = copy;
        // With Lobby he starts as an unknown player and first meets the question about graphics.
        PlayAsGuest("Abc", known: bundle != "Lobby");
        if (bundle == "Lobby") Press("POP_GraphicSetting/No");
        Read("A game file is damaged");
        client.Problems.Clear();
    }
}
