using System;
using System.Collections.Generic;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Game;

namespace Servers;

/// Exchanges messages with clients, on this machine only. All of a server's own code runs under one lock, so nothing in it
/// needs to think of threads.
public abstract class MessageServer<T> : IDisposable where T : Peer, new()
{
    const int TickMilliseconds = 50, LongestFrame = short.MaxValue, MostStrangers = 500;

    readonly TcpListener listener;
    readonly TimeProvider time;
    readonly ITimer timer;
    readonly HashSet<T> peers = [];
    readonly Packet writing = new();
    readonly TnkTCPProtocol protocol = new();
    readonly byte[] frame = new byte[LongestFrame];
    volatile bool stopped;
    long lastNumber;        // of the lines, in the order in which they were opened

    protected readonly Lock Gate = new();

    protected MessageServer(int port, TimeProvider? time)
    {
        this.time = time ?? TimeProvider.System;
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        var tick = TimeSpan.FromMilliseconds(TickMilliseconds);
        timer = this.time.CreateTimer(_ => Guarded(Beat), null, tick, tick);
        _ = Accept();
    }

    /// How long a connection stays open before its client has shown who he is.
    public float StrangerSeconds = 120;

    public ushort Port => (ushort)((IPEndPoint)listener.LocalEndpoint).Port;

    /// A client has connected; and something that he has sent, or his going, has been dealt with. Told under the server's lock.
    public event Action<Peer>? Served;

    /// In milliseconds, never 0.
    protected long Now => 1 + (long)time.GetElapsedTime(0).TotalMilliseconds;

    /// A message has come.
    protected abstract void Take(T peer, Packet packet);

    /// The connection has ended, whoever ended it.
    protected abstract void Leave(T peer);

    /// Several times a second.
    protected abstract void Tick();

    /// Begins a message; Send ends it.
    protected Packet Write()
    {
        writing.Release();
        writing.Clear();
        writing.SetBufferForSending(1024);
        return writing;
    }

    /// Sends what has been written to one client, or to several one after another.
    protected void Send(ushort id, T to)
    {
        writing.CommandID = id;
        int length = protocol.Encode(writing, frame);
        if (length > 0) to.Send(frame.AsSpan(0, length));
    }

    /// Ends a client's line, and tells whoever writes clients why: `./play --verbose` shows it.
    protected static void HangUp(T peer, string why)
    {
        if (peer.IsClosed) return;
        Log.Write($"The client at port {peer.Port} loses its line: {why}.");
        peer.Close();
    }

    void Beat()
    {
        // From a copy: a line that is closed may leave the set at once.
        foreach (var stranger in peers.Where(HasOverstayed).ToArray()) HangUp(stranger, "it has not said who it is");
        Tick();
    }

    // A machine has only so many lines: whoever opens them without end loses his own, and players still come in.
    void MakeRoom()
    {
        if (peers.Count >= MostStrangers && peers.Count(peer => !peer.IsKnown && !peer.IsClosed) >= MostStrangers)
            HangUp(peers.Where(peer => !peer.IsKnown && !peer.IsClosed).MinBy(peer => peer.Came)!, "too many have not said who they are");
    }

    bool HasOverstayed(T peer) => !peer.IsKnown && Now - peer.Came > StrangerSeconds * 1000;

    async Task Accept()
    {
        while (!stopped)
        {
            try
            {
                _ = Serve(await listener.AcceptSocketAsync());
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                await Task.Delay(TickMilliseconds);     // the server has stopped, or a client has given up too early
            }
        }
    }

    async Task Serve(Socket socket)
    {
        var peer = new T { Came = Now, LastHeard = Now, Number = ++lastNumber };
        peer.Open(socket);
        socket.NoDelay = true;
        lock (Gate)
        {
            if (stopped) peer.Close();
            MakeRoom();
            peers.Add(peer);
            Served?.Invoke(peer);
        }
        var buffer = new byte[4096];
        Action<Packet> handler = packet =>
        {
            if (peer.Messages.Spend(1, Now)) Take(peer, packet);
            else HangUp(peer, "it sends too many messages");
        };
        try
        {
            for (int count; (count = await socket.ReceiveAsync(buffer)) > 0;)
                if (!Read(peer, buffer.AsSpan(0, count), handler)) break;
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }   // the client is gone
        peer.Close();
        Guarded(() =>
        {
            peers.Remove(peer);
            Leave(peer);
        });
        lock (Gate)
        {
            peer.IsGone = true;
            Served?.Invoke(peer);
        }
    }

    // A fault in the server's code costs one client his connection, never the others their server.
    bool Read(T peer, ReadOnlySpan<byte> bytes, Action<Packet> handler)
    {
        lock (Gate)
        {
            try
            {
                peer.LastHeard = Now;
                if (stopped) return false;
                if (!peer.Traffic.Spend(bytes.Length, Now)) HangUp(peer, "it sends too many bytes");
                else if (!peer.Take(bytes, handler)) HangUp(peer, "what it sends is no message");
                return !peer.IsClosed;
            }
            catch (Exception e)
            {
                Log.Error(e);
                return false;
            }
            finally
            {
                Served?.Invoke(peer);
            }
        }
    }

    void Guarded(Action work)
    {
        lock (Gate)
        {
            try
            {
                if (!stopped) work();
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    public virtual void Dispose()
    {
        lock (Gate)
        {
            stopped = true;
            foreach (var peer in peers) peer.Close();
        }
        timer.Dispose();
        listener.Dispose();
    }
}
