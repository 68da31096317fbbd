using System;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// One TCP connection, from its opening to its end; a new connection is a new link.
public sealed class TcpLink : IOperation
{
    /// Takes received bytes, on another thread; the array is filled anew after the return.
    public delegate void Receiver(TcpLink link, byte[] data, int count);

    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    readonly Receiver received;
    readonly Task opening;
    volatile bool opened, closed;

    /// Starts to connect to an IPv4 address or a host name, off the main thread.
    public TcpLink(string host, int port, Receiver received, float seconds = 5)
    {
        this.received = received;
        opening = Task.Run(() => Open(host, port, seconds));
    }

    /// True once the attempt to connect has succeeded or failed.
    public bool Done => opening.IsCompleted;

    /// True from the successful opening until either side ends the connection.
    public bool Connected => opened && !closed;

    /// Waits for the opening where a caller must have the result in the same call.
    public bool WaitOpen(float seconds)
    {
        opening.Wait(TimeSpan.FromSeconds(seconds));
        return Connected;
    }

    /// Sends the bytes and returns how many went out: 0 when not connected, -1 on an error.
    public int Send(byte[] data, int count)
    {
        if (!Connected) return 0;
        try
        {
            return socket.Send(data, 0, count, SocketFlags.None);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            return -1;
        }
    }

    /// Ends the connection, or the attempt to make one; a second call does nothing.
    public void Close()
    {
        closed = true;
        LineWatch.AddressesChanged -= CloseWithoutAddress;
        try
        {
            if (socket.Connected) socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }   // the other side was faster
        socket.Dispose();
    }

    // The cable is out, or the player has gone to another network: nothing will come on this line any more.
    void CloseWithoutAddress()
    {
        try
        {
            if (socket.LocalEndPoint is IPEndPoint own && LineWatch.HasLostAddress(own.Address)) Close();
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or NetworkInformationException) { }
    }

    async Task Open(string host, int port, float seconds)
    {
        try
        {
            using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
            await socket.ConnectAsync(host, port, limit.Token);
            LineWatch.TestSilence(socket);
            LineWatch.AddressesChanged += CloseWithoutAddress;
            opened = true;
            _ = Task.Run(Receive);
        }
        catch (Exception)   // refused, unknown, too slow, or closed meanwhile: all mean "not connected"
        {
            Close();
        }
    }

    async Task Receive()
    {
        var buffer = new byte[2048];
        try
        {
            for (int count; (count = await socket.ReceiveAsync(buffer)) > 0;)
                if (!closed) received(this, buffer, count);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
        catch (Exception e) { Log.Error(e); }   // of whoever reads: lost bytes would shift everything after them, so the connection ends here
        Close();
    }
}
