using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Game;

namespace Servers;

/// A client at the other end of a connection.
public abstract class Peer
{
    const int LongestFrame = 8192, Backlog = 1 << 20;       // a client that takes nothing any more is let go

    readonly TnkTCPProtocol protocol = new();
    readonly ByteQueue received = new(4096);
    readonly Lock gate = new();
    byte[] waiting = new byte[4096], leaving = new byte[4096];
    int length;
    bool sending, closed;
    Socket? socket;

    /// In bytes. What he sends is passed on, so a flood would fill the others' backlog and cost them their lines instead of him.
    internal readonly Allowance Traffic = new(atOnce: Backlog / 2, perSecond: Backlog / 4);

    /// Of any kind. Each makes work for the server, or for everybody in the match, however short it is.
    internal abstract Allowance Messages { get; }

    /// He has shown who he is.
    internal virtual bool IsKnown => false;

    internal long Came { get; init; }

    /// The later of two lines has the higher one.
    internal long Number { get; init; }

    public long LastHeard { get; internal set; }

    /// The client's end of the connection.
    public int Port { get; private set; }

    /// The bytes that the server has dealt with, and those that it has sent. They tell whether anything is still on its way.
    public long Taken { get; private set; }
    public long Sent { get; private set; }

    public bool IsClosed => closed;

    /// The connection has ended, and the server has drawn the consequences.
    public bool IsGone { get; internal set; }

    internal void Open(Socket line)
    {
        (socket, Port) = (line, ((IPEndPoint)line.RemoteEndPoint!).Port);
        LineWatch.TestSilence(line);
    }

    /// Hands over each whole message. False when what came is no message at all: the connection then has to end.
    internal bool Take(ReadOnlySpan<byte> bytes, Action<Packet> handler)
    {
        received.Enqueue(bytes);
        Taken += bytes.Length;
        while (!closed)
        {
            received.SwitchBuffer();
            int taken = protocol.Decode(out var packet, received.DequeueInfo());
            if (taken < 0 || taken > LongestFrame) return false;
            if (taken == 0) return received.dataSize < LongestFrame;
            received.DequeueComplete(taken);
            handler(packet);
        }
        return false;
    }

    /// Never waits: another thread brings the frames on their way, as many at a time as have gathered.
    internal void Send(ReadOnlySpan<byte> frame)
    {
        lock (gate)
        {
            if (closed) return;
            if (length + frame.Length > Backlog)
            {
                Close();
                return;
            }
            if (length + frame.Length > waiting.Length) Array.Resize(ref waiting, Math.Max(waiting.Length * 2, length + frame.Length));
            frame.CopyTo(waiting.AsSpan(length));
            length += frame.Length;
            Sent += frame.Length;
            if (sending) return;
            sending = true;
        }
        _ = Flush();
    }

    async Task Flush()
    {
        await Task.Yield();
        try
        {
            while (true)
            {
                int count;
                lock (gate)
                {
                    if (length == 0 || closed)
                    {
                        sending = false;
                        return;
                    }
                    (waiting, leaving, count, length) = (leaving, waiting, length, 0);
                }
                for (int sent = 0; sent < count;) sent += await socket!.SendAsync(leaving.AsMemory(sent, count - sent));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            Close();
        }
    }

    public void Close()
    {
        lock (gate)
        {
            if (closed) return;
            closed = true;
        }
        socket?.Dispose();
    }
}
