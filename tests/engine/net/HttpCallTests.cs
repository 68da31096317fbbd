/*
 * Runs web calls and raw socket links against servers on the loopback address and checks the bytes
 * sent, the errors and the way they end. Calls and links do their work in the background, so a
 * test starts one, waits in Until for its state to change and then reads the result. RawServer
 * answers with fixed bytes; where the other side must keep the line open or stay silent, a bare
 * TcpListener is used instead.
 */
using System;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using Xunit;

namespace Engine.Tests;

public class HttpCallTests
{
    [Fact]
    public void A_post_goes_out_exactly_as_written_with_one_zero_byte()
    {
        using var server = new RawServer(RawServer.Http("{\"result\":1}"));
        var call = HttpCall.Post(server.Url + "USER/udata.aspx?q+/=&u2=%C3%A9%A/../가 x\r\n");
        Until(() => call.Done);
        Assert.Null(call.Error);
        Assert.Equal("{\"result\":1}", call.Text);
        // What may not stand in a request line is escaped as UTF-8: the Korean letter, the space,
        // and CR LF, which would otherwise end the line. Escapes already present, even the
        // incomplete %A, and the /../ go out untouched.
        Assert.StartsWith("POST /USER/udata.aspx?q+/=&u2=%C3%A9%A/../%EA%B0%80%20x%0D%0A HTTP/1.1\r\n", server.Asked);
        Assert.EndsWith("\r\n\r\n\0", server.Asked);
        Assert.DoesNotContain("Content-Type", server.Asked);
        Assert.DoesNotContain("User-Agent", server.Asked);
    }

    /// <summary>
    /// A body shorter than its stated length still reports status 200, so Error, not Status, tells
    /// whether a call went well. Status is 0 when no HTTP answer was understood.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone", 404)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\ncut off", 200)]
    [InlineData("no http at all\r\n\r\n", 0)]
    public void A_bad_answer_is_an_error(string answer, int status)
    {
        using var server = new RawServer(answer);
        var call = HttpCall.Get(server.Url);
        Until(() => call.Done);
        Assert.NotNull(call.Error);
        Assert.Equal(status, call.Status);
    }

    /// <summary>
    /// The first case only claims a huge length and sends one byte, so the header alone must be
    /// enough to refuse it. The second states no length and sends 17 MB, so the count has to stop
    /// it while reading.
    /// </summary>
    [Theory]
    [InlineData("Content-Length: 999999999\r\n", 1)]
    [InlineData("", 17 << 20)]
    public void A_reply_without_measure_is_not_read_to_its_end(string header, int length)
    {
        using var server = new RawServer($"HTTP/1.1 200 OK\r\n{header}\r\n{new string('x', length)}");
        var call = HttpCall.Post(server.Url);
        Until(() => call.Done);
        Assert.Contains("longer than 16 MB", call.Error);
        Assert.Empty(call.Bytes);
    }

    [Fact]
    public void Many_endless_files_at_once_are_stopped_together()
    {
        using var endless = new TcpListener(IPAddress.Loopback, 0);
        endless.Start();
        string url = $"http://127.0.0.1:{((IPEndPoint)endless.LocalEndpoint).Port}/";
        var calls = Array.ConvertAll(new int[4], _ => HttpCall.Get(url));
        byte[] part = Encoding.ASCII.GetBytes("HTTP/1.1 200 OK\r\n\r\n" + new string('x', 20 << 20));
        var lines = Array.ConvertAll(calls, _ => endless.AcceptTcpClient());
        // Not awaited, because the callers stop reading partway and such a write may not finish
        // before the line is disposed.
        foreach (var line in lines) _ = line.GetStream().WriteAsync(part).AsTask();
        Until(() => Array.Exists(calls, call => call.Done));
        Assert.Contains("together", Array.Find(calls, call => call.Done)!.Error);
        foreach (var call in calls) call.Abandon();
        Until(() => Array.TrueForAll(calls, call => call.Done));
        foreach (var line in lines) line.Dispose();

        // One file of 20 MB passes, so the limit hit above is one on the sum of running calls, and
        // the calls that ended no longer count towards it.
        using var server = new RawServer(RawServer.Http(new string('x', 20 << 20)));
        var next = HttpCall.Get(server.Url);
        Until(() => next.Done);
        Assert.Null(next.Error);
    }

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("not an address")]
    [InlineData("")]
    public void Only_web_addresses_are_fetched(string url)
    {
        var call = HttpCall.Get(url);
        Until(() => call.Done);
        Assert.NotNull(call.Error);
        Assert.Empty(call.Bytes);
    }

    [Fact]
    public void An_abandoned_call_ends()
    {
        // Nobody accepts here; the system still completes the connection from the listener's
        // backlog, so the call waits for an answer until it is abandoned.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var call = HttpCall.Get($"http://127.0.0.1:{((IPEndPoint)silent.LocalEndpoint).Port}/");
        Assert.False(call.Done);
        call.Abandon();
        Until(() => call.Done);
        Assert.NotNull(call.Error);
    }

    [Fact]
    public void A_link_connects_talks_and_notices_the_end()
    {
        using var server = new RawServer("answer");
        var heard = "";
        var link = new TcpLink("localhost", server.Port, (_, data, count) => heard += Encoding.ASCII.GetString(data, 0, count));
        Assert.True(link.WaitOpen(5));
        // The blank line is needed: RawServer reads until it sees one, and only then answers and
        // closes.
        var words = "question\r\n\r\n"u8.ToArray();
        Assert.Equal(words.Length, link.Send(words, words.Length));
        Until(() => !link.Connected);
        Assert.Equal("answer", heard);
        Assert.Equal(0, link.Send(words, words.Length));
        link.Close();
    }

    [Fact]
    public void A_refused_link_says_so()
    {
        int port;
        // Disposing the server at once leaves a port number on which nobody listens.
        using (var server = new RawServer("")) port = server.Port;
        var link = new TcpLink("127.0.0.1", port, (_, _, _) => { });
        Until(() => link.Done);
        Assert.False(link.Connected);
    }

    static void Until(Func<bool> done) => Assert.True(SpinWait.SpinUntil(done, TimeSpan.FromMinutes(1)), "took too long");
}
