using System;
using System.IO;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// One HTTP request: it goes out at once, works off the main thread and is looked at once a frame.
public sealed class HttpCall : IWebCall
{
    static readonly TimeSpan silence = TimeSpan.FromSeconds(30);   // a transfer that brings nothing for so long has failed

    // Replies are small, and reading one takes several times its size in memory; a bundle or a picture may be larger.
    const int MostMegabytesOfReply = 16, MostMegabytesOfFile = 32, MostMegabytesAtOnce = 64;

    static long underWay;       // what has come of all answers that are being read

    // What is sent goes over one line, so that the next request tells a server that its last answer has arrived.
    // Cookies name the client's session.
    static readonly HttpClient sending = Open(new() { MaxConnectionsPerServer = 1 });
    static readonly HttpClient fetching = Open(new() { UseCookies = false });

    readonly CancellationTokenSource stop = new();

    /// True once the answer is there or the request has failed.
    public bool Done => Finished.IsCompleted;

    internal Task Finished { get; }

    /// What went wrong, or null: also an answer whose status is not a success is an error.
    public string? Error { get; private set; }

    /// The answer's status number, 0 when there was no answer.
    public int Status { get; private set; }

    /// How much of the answer has come, 0 to 1; stays 0 while its length is unknown.
    public float Progress { get; private set; }

    /// The answer's body; empty until done.
    public byte[] Bytes { get; private set; } = [];

    /// The answer's body as UTF-8 text.
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// Asks for what lies at an http or https address.
    public static HttpCall Get(string url) => new(fetching, HttpMethod.Get, url);

    /// Sends everything in the address, exactly as it is written; the servers want a body, so one zero byte goes with it.
    public static HttpCall Post(string url) => new(sending, HttpMethod.Post, url);

    /// The same outside the session's line: it neither waits for what is sent there, nor holds that up.
    public static HttpCall PostAside(string url) => new(fetching, HttpMethod.Post, url);

    HttpCall(HttpClient line, HttpMethod method, string url) => Finished = Task.Run(() => Run(line, method, url));

    /// Gives the request up: it ends with an error, and its answer is dropped.
    public void Abandon() => stop.Cancel();

    static HttpClient Open(SocketsHttpHandler line)
    {
        line.UseProxy = false;
        line.ConnectTimeout = TimeSpan.FromSeconds(15);
        return new(line) { Timeout = Timeout.InfiniteTimeSpan };
    }

    async Task Run(HttpClient line, HttpMethod method, string url)
    {
        try
        {
            using var request = new HttpRequestMessage(method, Address(url));
            if (method == HttpMethod.Post) request.Content = new ByteArrayContent([0]);
            stop.CancelAfter(silence);
            using var answer = await line.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            Status = (int)answer.StatusCode;
            if (!answer.IsSuccessStatusCode) Error = $"{Status} {answer.ReasonPhrase}";
            await using var body = await answer.Content.ReadAsStreamAsync(stop.Token);
            int most = method == HttpMethod.Post ? MostMegabytesOfReply : MostMegabytesOfFile;
            Bytes = await Read(body, answer.Content.Headers.ContentLength, most);
        }
        catch (HttpRequestException e)
        {
            Error = e.HttpRequestError.ToString();   // its message names the address, which may hold secrets
        }
        catch (Exception e)
        {
            Error = stop.IsCancellationRequested ? "given up" : e.Message;
        }
    }

    async Task<byte[]> Read(Stream body, long? length, int mostMegabytes)
    {
        var all = new MemoryStream();
        var buffer = new byte[1 << 16];
        try
        {
            for (int count; (count = await body.ReadAsync(buffer, stop.Token)) > 0;)
            {
                stop.CancelAfter(silence);
                all.Write(buffer, 0, count);
                long together = Interlocked.Add(ref underWay, count);
                if (Math.Max(all.Length, length ?? 0) > (long)mostMegabytes << 20)
                    throw new InvalidDataException($"the answer is longer than {mostMegabytes} MB");
                if (together > (long)MostMegabytesAtOnce << 20)
                    throw new InvalidDataException($"all answers together are longer than {MostMegabytesAtOnce} MB");
                if (length > 0) Progress = (float)all.Length / length.Value;
            }
            Progress = 1;
            return all.ToArray();
        }
        finally
        {
            Interlocked.Add(ref underWay, -all.Length);
        }
    }

    /// The address with path and query untouched ("+", "/" and "=" mean themselves); only what no request line can hold is escaped.
    static Uri Address(string url)
    {
        var text = new StringBuilder(url.Length);
        foreach (var rune in url.EnumerateRunes())
        {
            if (rune.Value is > 32 and < 127) text.Append((char)rune.Value);
            else text.Append(Uri.EscapeDataString(rune.ToString()));
        }
        var address = new Uri(text.ToString(), new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
        return address.Scheme is "http" or "https" ? address : throw new NotSupportedException("only http and https addresses are fetched");
    }
}
