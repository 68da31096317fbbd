using System;
using System.Net;
using System.Net.Sockets;

namespace Servers;

/// A port of this machine that stays a server's own while he is away: nobody else gets it, and whoever connects is refused at once.
/// Only Linux lets a server listen beside the socket that holds his place; elsewhere the place is free while he is away.
public sealed class Place : IDisposable
{
    // Below the numbers that machines give to outgoing connections; some begin at 16000.
    const int First = 10000, End = 16000, MostTries = 100;

    readonly Socket holder;

    public int Port { get; }

    public Place()
    {
        for (int tries = 1; ; tries++)
        {
            Port = Random.Shared.Next(First, End);
            holder = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                holder.Bind(new IPEndPoint(IPAddress.Loopback, Port));
                Open();
                using (var trial = new TcpListener(IPAddress.Loopback, Port)) trial.Start();     // a number that others hold shows only now
                Close();
                return;
            }
            catch (SocketException) when (tries < MostTries) { holder.Dispose(); }
        }
    }

    /// Before the server starts.
    public void Open()
    {
        if (OperatingSystem.IsLinux()) Share(true);
        else holder.Dispose();
    }

    /// Before the server stops.
    public void Close()
    {
        if (OperatingSystem.IsLinux()) Share(false);
    }

    void Share(bool on) => holder.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, on);

    public void Dispose() => holder.Dispose();
}
