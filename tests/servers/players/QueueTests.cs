/*
 * Posts 200 logins at once over the loopback and, until all are answered, times direct calls of
 * server.Find, one after another with a short pause between.
 */
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Game;

namespace Servers.Tests;

public sealed class QueueTests
{
    const int Calls = 200;

    [Fact]
    public async Task The_lobby_does_not_wait_for_a_queue_of_web_calls()
    {
        DataType.Know(typeof(Core).Assembly);
        string file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "players.db");
        using var server = new WebServer(file, new(BuiltIn.PackedFolder), () => DateTime.Now);
        await using var http = await LoopbackServer.Start(server.Map);
        using var clients = new HttpClient();
        var all = Stopwatch.StartNew();
        var queue = Task.WhenAll(Enumerable.Range(0, Calls).Select(i => clients.PostAsync($"{http.Url}{WebServer.Path}?u1=138&u2=D&u3=p{i}", null)));
        var longest = TimeSpan.Zero;
        while (!queue.IsCompleted)
        {
            var wait = Stopwatch.StartNew();
            server.Find(1);
            if (wait.Elapsed > longest) longest = wait.Elapsed;
            await Task.Delay(1);
        }
        // The bound is relative, so that a slow machine does not fail: if the queue takes 4
        // seconds, no single Find may take more than half a second.
        Assert.InRange(longest, TimeSpan.Zero, all.Elapsed / 8);
    }
}
