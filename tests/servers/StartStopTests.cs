using System.Net.Http;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;

namespace Servers.Tests;

public class StartStopTests
{
    [Fact]
    public async Task Starts_again_after_it_was_stopped()
    {
        using var http = new HttpClient();
        for (int i = 0; i < 20; i++)
        {
            await using var server = await LoopbackServer.Start(app => app.MapGet("/ping", () => "pong"));
            Assert.Equal("pong", await http.GetStringAsync(server.Url + "/ping"));
        }
    }
}
