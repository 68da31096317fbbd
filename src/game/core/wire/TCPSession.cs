using System.Threading;

namespace Game;

// A TCP connection that carries messages. Bytes arrive on another thread; everything else happens on the main one.
public abstract class TCPSession<T>(int _recvBufferSize, int _sendBufferSize) : ISession where T : INetProtocol, new()
{
    const float ConnectSeconds = 3;     // the game stands still meanwhile
    const int MostWaiting = 16 << 20;   // bytes; no server has so much to say while a level loads

    readonly T _protocol = new();
    readonly byte[] sendBuffer = new byte[_sendBufferSize];
    readonly ByteQueue _recvbuffer = new(_recvBufferSize);
    readonly Lock _lockObject = new();
    TcpLink? _socket;

    public string IP { get; private set; } = "";
    public ushort Port { get; private set; }

    public bool Initialize() => true;
    public void Destroy() => Disconnect();
    public bool IsConnected() => _socket != null && _socket.Connected;

    public bool Connect(string ip, ushort port)
    {
        (IP, Port) = (ip, port);
        Disconnect();
        lock (_lockObject)      // the first bytes may be here before the link has its name
        {
            DropHalfMessage();
            _socket = new(ip, port, OnReceive, ConnectSeconds);
        }
        if (_socket.WaitOpen(ConnectSeconds)) return true;
        Disconnect();           // it must not open after all
        return false;
    }

    public TcpLink? Knock(string ip, ushort port) => new(ip, port, (_, _, _) => { }, ConnectSeconds);

    // What the last connection has left behind: whole messages can still be read, half a one would spoil those that follow.
    void DropHalfMessage()
    {
        _recvbuffer.SwitchBuffer();
        var bytes = _recvbuffer.DequeueInfo();
        int whole = 0;
        for (int length; (length = _protocol.Decode(out _, bytes[whole..])) > 0;) whole += length;
        _recvbuffer.Cut(whole);
    }

    // Messages that have arrived can still be read.
    public void Disconnect()
    {
        _socket?.Close();
        _socket = null;
    }

    public int SendPacket(Packet packet)
    {
        int length = _protocol.Encode(packet, sendBuffer);
        if (length < 1) return -1;
        return _socket == null ? 0 : _socket.Send(sendBuffer, length);
    }

    // A late end of the last connection must not reach into the new one.
    void OnReceive(TcpLink socket, byte[] data, int count)
    {
        lock (_lockObject)
            if (socket != _socket) return;
            else if (_recvbuffer.dataSize + count <= MostWaiting) _recvbuffer.Enqueue(data.AsSpan(0, count));
            else socket.Close();
    }

    public bool RecvPacket(out Packet packet)
    {
        lock (_lockObject)
        {
            int length = _protocol.Decode(out packet, _recvbuffer.DequeueInfo());
            if (length == 0 && _recvbuffer.DequeueInfo().Length < _recvbuffer.dataSize)
            {
                _recvbuffer.SwitchBuffer();
                length = _protocol.Decode(out packet, _recvbuffer.DequeueInfo());
            }
            if (length == 0) return false;
            if (length > 0)
            {
                _recvbuffer.DequeueComplete(length);
                return true;
            }
            _recvbuffer.Clear();    // nothing after a broken frame can be trusted
        }
        _socket?.Close();
        return false;
    }
}
