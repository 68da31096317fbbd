/*
 * Checks that an exception thrown by a link's reader ends the link and reaches the world's list of
 * problems as type and message. One byte from the server sets off the reader, and the list is read
 * after a further frame.
 */
using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using Xunit;

namespace Engine.Tests;

public class TcpLinkTests
{
    [Fact]
    public void A_reader_that_fails_ends_the_line_and_says_why()
    {
        using var world = new World();
        world.Frames();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var link = new TcpLink("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, (_, _, _) => throw new FormatException("no such message"), 60);
        using var server = listener.AcceptSocket();
        Assert.True(link.WaitOpen(60));
        server.Send([1]);
        Assert.True(SpinWait.SpinUntil(() => !link.Connected, TimeSpan.FromSeconds(60)));
        world.Frames();
        Assert.Equal(["FormatException: no such message"], world.Problems);
    }
}
