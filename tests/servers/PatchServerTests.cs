/*
 * Follows content from its source files to the client: ContentTree and ContentCheck read and judge
 * it, Packer writes the bundles, PatchServer serves them, and PatchFile and BundleCache fetch
 * them. The tests of mistakes stop after the check and look at the errors it gathered. Each test
 * has a temporary folder, and the static Files.DataFolder points into it until Dispose puts the
 * old value back.
 */
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Pack;

namespace Servers.Tests;

public sealed class PatchServerTests : IDisposable
{
    /// <summary>
    /// The field initializer runs before the constructor's body, so it still catches the old data
    /// folder.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("patching").FullName, before = Files.DataFolder;

    public PatchServerTests() => Files.DataFolder = Path.Combine(folder, "data");

    public void Dispose()
    {
        Statics.Reset();
        Files.DataFolder = before;
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Writes the files below "content" and runs the check on them, so Errors is already filled
    /// when the tree is returned.
    /// </summary>
    ContentTree Content(params (string File, string Text)[] files)
    {
        var root = Path.Combine(folder, "content");
        foreach (var (file, text) in files) Assert.True(Files.Write(Path.Combine(root, file), text));
        var content = new ContentTree(root);
        ContentCheck.Run(content);
        return content;
    }

    [Fact]
    public async Task What_is_packed_arrives_at_the_client()
    {
        var content = Content(
            ("BuiltIn/Hud/Wait.xml", "<Object/>"),
            ("ModelShareds/MS_UI/Page.xml", "<Object><Object name='Wait' use='Hud/Wait'/></Object>"),
            ("UI/Lobby/LobbyUI.xml", "<Object><Object name='Shop' use='MS_UI/Page'/></Object>"),
            ("Characters/PlayerCharacter/Names.txt", "Anna"),
            ("bundles.txt", "PlayerCharacter unlock 7 listed 0   # a new player needs it\n"));
        Assert.Empty(content.Errors);
        var packed = Path.Combine(folder, "packed");
        Packer.Write(content, packed);
        await using var server = await PatchServer.Start(packed);
        var files = server.Url + "/release/";

        var versions = Json(files + "Unlock0/uqz_versions.abr");
        // The order counts here: MS_UI stands before Lobby, whose page uses it.
        Assert.Equal(["PlayerCharacter", "MS_UI", "Lobby"], versions.Members.Select(member => member.Name));
        Assert.Equal(7, versions["PlayerCharacter"]["unlockindex"].Number());
        Assert.Equal("""["MS_UI"]""", Json(files + "Unlock0/uqz_modelDependencies.abr")["Lobby"].Text);
        Assert.Equal("""["PlayerCharacter"]""", Json(files + "Unlock0/uqz_dependencies.abr")["Characters"].Text);

        // Clears what checking and packing left in statics before the client's part begins.
        Statics.Reset();
        // The folder Unlock7 comes from "unlock 7" in bundles.txt, while the lists themselves lie
        // in Unlock0.
        PlayerCharacter(versions["PlayerCharacter"], files + "Unlock7/Characters/PlayerCharacter.uqz");
    }

    static void PlayerCharacter(JsonTree record, string address)
    {
        Loop.Install();
        // The version asked for is ten times the listed one plus 7, so a listed 3 asks for 37.
        var load = BundleCache.Load(address, (int)record["version"].Number() * 10 + 7);
        Until(load);
        Assert.Null(load.Error);
        load.Bundle!.Open();
        Assert.Equal("Anna", load.Bundle.Get<PlainText>("Names")!.Text);
    }

    static JsonTree Json(string address)
    {
        var file = new PatchFile(address);
        Until(file);
        // If nothing readable came, the assertion shows the download's own error.
        Assert.True(JsonTree.Read(file.Text, out var tree), file.Error);
        return tree;
    }

    /// <summary>
    /// Waits for the end, not for success: a failed operation is done too, so callers look at the
    /// result themselves.
    /// </summary>
    static void Until(IOperation operation) => Assert.True(SpinWait.SpinUntil(() => operation.Done, TimeSpan.FromMinutes(1)));

    [Fact]
    public void Mistakes_are_told_with_file_and_line()
    {
        // Rifle.xml is sound in itself. It is there so that Shelf.xml names a template that exists
        // and is refused for using it. The first line of bundles.txt is right as well; "Lobbi" and
        // "level" spoil the next two.
        var content = Content(
            ("BuiltIn/Hud/Early.xml", "<Object use='Lobby/Page'/>"),
            ("UI/Lobby/Page.xml", "<Object>\n<Nonsense/>\n<Object use='Missing'/></Object>"),
            ("UI/Lobby/Broken.xml", "<Object>\n\n</Page>"),
            ("UI/Lobby/What.ever", ""),
            ("UI/Lobby/Page.txt", ""),
            ("Weapons/Lobby/Click.txt", ""),
            ("Weapons/Rifle/Rifle.xml", "<Object/>"),
            ("ModelShareds/Shelf/Shelf.xml", "<Object use='Rifle/Rifle'/>"),
            ("Icons/More/Click.txt", ""),
            ("bundles.txt", "Lobby unlock 1\nLobbi unlock 1\nLobby level 1"));
        // Keeps only the place of each error: "bundles.txt(2): error CONTENT: ..." becomes
        // "bundles.txt(2)", so the wording may change freely.
        var places = new List<string>();
        foreach (var error in content.Errors)
            places.Add(Path.GetRelativePath(Path.Combine(folder, "content"),
                error[..error.IndexOf(": error CONTENT: ", StringComparison.Ordinal)]));
        // The list is complete, so an additional error fails the test too. Ordinal order puts
        // capitals first and bundles.txt last.
        Assert.Equal([
            "BuiltIn/Hud/Early.xml(1)", "Icons(1)", "ModelShareds/Shelf/Shelf.xml(1)", "UI/Lobby/Broken.xml(3)", "UI/Lobby/Page.xml(1)",
            "UI/Lobby/Page.xml(2)", "UI/Lobby/Page.xml(3)",
            "UI/Lobby/What.ever(1)", "Weapons/Lobby(1)", "bundles.txt(2)", "bundles.txt(3)"], places.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_widget_that_a_class_relies_on_must_be_in_its_template()
    {
        // Base.xml lacks uiNum just as Half.xml does, but Whole.xml builds on it and supplies the
        // rest. Only Half.xml, which nothing completes, may be reported.
        var content = Content(
            ("UI/Lobby/Half.xml", "<Object><Label/><VipPassiveItem uiText='@'/></Object>"),
            ("UI/Lobby/Base.xml", "<Object><Label/><VipPassiveItem uiText='@'/></Object>"),
            ("UI/Lobby/Whole.xml", "<Object use='Lobby/Base'><VipPassiveItem uiNum='@'/></Object>"));
        Assert.Matches("Half.xml.*'uiNum'", Assert.Single(content.Errors));
    }

    [Theory]
    [InlineData("any/Unlock0/UI/Lobby.uqz", HttpStatusCode.OK, "packed")]
    [InlineData("any/Unlock0/UI/Other.uqz", HttpStatusCode.NotFound, "")]
    [InlineData("any/Unlock49/uqz_versions.abr", HttpStatusCode.OK, "{}")]
    [InlineData("any/%2e%2e/secret", HttpStatusCode.NotFound, "")]
    [InlineData("any/..%2fsecret", HttpStatusCode.NotFound, "")]
    [InlineData("any//etc/hostname", HttpStatusCode.NotFound, "")]
    public async Task Serves_its_folder_and_nothing_else(string path, HttpStatusCode status, string text)
    {
        // The address has one leading segment that is no folder on disk:
        // "any/Unlock0/UI/Lobby.uqz" is found at packed/Unlock0/UI/Lobby.uqz. A version list that
        // does not exist is answered with "{}", other missing files with 404.
        Files.Write(Path.Combine(folder, "packed/Unlock0/UI/Lobby.uqz"), "packed");
        Files.Write(Path.Combine(folder, "secret"), "not for you");
        await using var server = await PatchServer.Start(Path.Combine(folder, "packed"));
        using var http = new HttpClient();
        // By default Uri would resolve "%2e%2e" before sending, and the server would never see the
        // path under test.
        var address = new Uri($"{server.Url}/{path}", new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
        using var answer = await http.GetAsync(address);
        Assert.Equal((status, text), (answer.StatusCode, await answer.Content.ReadAsStringAsync()));
    }
}
