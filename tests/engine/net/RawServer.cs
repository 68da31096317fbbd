/*
 * Gives the network tests a server on a free loopback port. The constructor is already listening
 * when it returns, so Port and Url can be used at once; Serve then runs unawaited and takes one
 * connection after another until Dispose closes the listener.
 */
using System;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace Engine.Tests;

/// Answers every connection with the same raw bytes and closes it; keeps what the last one asked.
sealed class RawServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public string Asked = "";
    public int Calls;
    public byte[] Answer;

    public RawServer(string answer) : this(Encoding.UTF8.GetBytes(answer)) { }

    public RawServer(byte[] answer)
    {
        Answer = answer;
        listener.Start();
        _ = Serve();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public string Url => $"http://127.0.0.1:{Port}/";

    public static string Http(string body) => $"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\n\r\n{body}";

    /// <summary>
    /// A length given here goes into the header in place of the true one, for answers that lie
    /// about their size.
    /// </summary>
    public static byte[] Http(byte[] body, int? length = null) =>
        [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {length ?? body.Length}\r\n\r\n"), .. body];

    async Task Serve()
    {
        var buffer = new byte[4096];
        while (true)
        {
            using var client = await listener.AcceptSocketAsync();
            Calls++;
            Asked = "";
            // A request may arrive in pieces. It is complete at the blank line, a POST only at its
            // closing zero byte; Latin-1 keeps one character per byte.
            while (!Asked.Contains("\r\n\r\n") || Asked.StartsWith("POST") && !Asked.EndsWith('\0'))
                Asked += Encoding.Latin1.GetString(buffer, 0, await client.ReceiveAsync(buffer));
            await client.SendAsync(Answer);
            client.Shutdown(SocketShutdown.Both);
        }
    }

    public void Dispose() => listener.Dispose();
}
