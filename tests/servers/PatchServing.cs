/*
 * Asks a PatchServer over HTTP for files inside, missing from and outside its folder, and compares
 * status and body. Each case builds its own temporary folder, with the served one inside it.
 */
using System;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading.Tasks;
using Xunit;

namespace Servers.Tests;

public class PatchServing
{
    [Theory]
    [InlineData("any/Unlock0/UI/Lobby.uqz", HttpStatusCode.OK, "packed")]
    [InlineData("any/Unlock0/UI/Other.uqz", HttpStatusCode.NotFound, "")]
    [InlineData("any/Unlock49/uqz_versions.abr", HttpStatusCode.OK, "{}")]
    [InlineData("any/%2e%2e/secret", HttpStatusCode.NotFound, "")]
    [InlineData("any/..%2fsecret", HttpStatusCode.NotFound, "")]
    [InlineData("any//etc/hostname", HttpStatusCode.NotFound, "")]
    public async Task Serves_its_folder_and_nothing_else(string path, HttpStatusCode status, string text)
    {
        var above = Directory.CreateTempSubdirectory("patch").FullName;
        // WriteAllText creates no folders, so they have to be there first.
        Directory.CreateDirectory(Path.Combine(above, "packed/Unlock0/UI"));
        File.WriteAllText(Path.Combine(above, "packed/Unlock0/UI/Lobby.uqz"), "packed");
        // Lies one step above the served folder, just where the paths with ".." lead.
        File.WriteAllText(Path.Combine(above, "secret"), "not for you");
        await using var server = await PatchServer.Start(Path.Combine(above, "packed"));
        using var http = new HttpClient();
        // Keeps the escaped dots and slashes as written, so that they reach the server.
        var address = new Uri($"{server.Url}/{path}", new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
        using var answer = await http.GetAsync(address);
        // A refusal must also have an empty body.
        Assert.Equal((status, text), (answer.StatusCode, await answer.Content.ReadAsStringAsync()));
        Directory.Delete(above, recursive: true);
    }
}
