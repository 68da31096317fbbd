/*
 * Starts and stops a loopback server over and over and requests /ping from each one, first without
 * a Place, then on one that is held for the whole test.
 */
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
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
            // Disposed at the end of each pass, so the next server starts only after this one has
            // stopped.
            await using var server = await LoopbackServer.Start(app => app.MapGet("/ping", () => "pong"));
            Assert.Equal("pong", await http.GetStringAsync(server.Url + "/ping"));
        }
    }

    // On a busy machine somebody soon takes a number that is free.
    [Fact]
    public async Task Keeps_its_place_while_it_is_away()
    {
        using var place = new Place();
        using var http = new HttpClient();
        for (int i = 0; i < 5; i++)
        {
            // Between servers the port must refuse a connection and yet not be free to others. The
            // first pass checks this before a server has run there.
            Assert.Throws<SocketException>(() => Connect(place.Port));
            Assert.Throws<SocketException>(() => Listen(place.Port));
            await using var server = await LoopbackServer.Start(app => app.MapGet("/ping", () => "pong"), place);
            Assert.Equal("pong", await http.GetStringAsync(server.Url + "/ping"));
        }
    }

    static void Connect(int port)
    {
        using var client = new TcpClient();
        client.Connect(IPAddress.Loopback, port);
    }

    static void Listen(int port)
    {
        using var other = new TcpListener(IPAddress.Loopback, port);
        other.Start();
    }
}
