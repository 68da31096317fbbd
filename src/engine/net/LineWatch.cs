using System;
using System.Linq;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Engine;

/// Notices that a connection is dead although neither side has ended it.
public static class LineWatch
{
    const int Seconds = 20, Pause = 10, Tests = 3;

    /// This machine has won or lost an address. Told on another thread.
    public static event Action? AddressesChanged;

    // For good: the system's last listener must not go while it is being told, or it waits for itself, and all other lines wait for it.
    static LineWatch() => NetworkChange.NetworkAddressChanged += (_, _) => AddressesChanged?.Invoke();

    /// The system tests a silent line by itself, and ends one whose other end does not answer for that long.
    /// What a system does not know it leaves out: the line serves all the same.
    public static void TestSilence(Socket socket)
    {
        Try(() => socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true));
        Try(() => socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, Pause));
        Try(() => socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, Pause / Tests));
        Try(() => socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, Tests));

        // While something sent waits for its receipt there are no tests, and by default a quarter of an hour passes.
        const int tcp = 6, linuxUserTimeout = 18, windowsMaxRetransmission = 5;
        if (OperatingSystem.IsLinux()) Try(() => socket.SetRawSocketOption(tcp, linuxUserTimeout, BitConverter.GetBytes(Seconds * 1000)));
        else if (OperatingSystem.IsWindows()) Try(() => socket.SetRawSocketOption(tcp, windowsMaxRetransmission, BitConverter.GetBytes(Seconds)));
    }

    static void Try(Action option)
    {
        try { option(); }
        catch (SocketException problem) when (problem.SocketErrorCode == SocketError.ProtocolOption) { }
    }

    /// Whether this machine has lost the address that the connection began with. A connection within the machine never does.
    public static bool HasLostAddress(IPAddress own) => !IPAddress.IsLoopback(own) && !NetworkInterface.GetAllNetworkInterfaces()
        .Where(device => device.OperationalStatus == OperationalStatus.Up)
        .Any(device => device.GetIPProperties().UnicastAddresses.Any(address => address.Address.Equals(own)));
}
