namespace Game;

// The connections by their numbers.
public sealed class NetManager
{
    public enum eSessionType { TCP, UDP, Count }

    // Makes a TCP connection; a test puts a scripted one in its place.
    public static Func<ISession> NewConnection = Tcp;
    static readonly bool reset = Statics.OnReset(() => NewConnection = Tcp);

    readonly Dictionary<int, ISession> _sessions = [];
    int _keyIndex;

    // How the last attempt to connect went, until the connection is given up.
    public bool isConnected { get; private set; }

    static ISession Tcp() => new UlkTCPNetwork();

    // -1 when there can be none: the game has no use for UDP.
    public int CreateSession(eSessionType type)
    {
        if (type != eSessionType.TCP) return -1;
        var session = NewConnection();
        if (!session.Initialize()) return -1;
        _sessions[++_keyIndex] = session;
        return _keyIndex;
    }

    public void DestroySession(int sessionid)
    {
        if (_sessions.Remove(sessionid, out var session)) session.Destroy();
    }

    public bool Connect(int sessionid, string ip, ushort port) =>
        _sessions.TryGetValue(sessionid, out var session) && (isConnected = session.Connect(ip, port));

    public TcpLink? Knock(int sessionid, string ip, ushort port) => _sessions.GetValueOrDefault(sessionid)?.Knock(ip, port);

    public bool Disconnect(int sessionid)
    {
        if (!_sessions.TryGetValue(sessionid, out var session)) return false;
        session.Disconnect();
        isConnected = false;
        return true;
    }

    public bool IsConnected(int sessionid) => _sessions.TryGetValue(sessionid, out var session) && session.IsConnected();

    public int SendPacket(int sessionid, Packet packet)
    {
        if (!_sessions.TryGetValue(sessionid, out var session)) return -1;
        packet.CalculateWriteSize();
        int sent = session.SendPacket(packet);
        packet.Release();
        return sent;
    }

    public bool RecvPacket(int sessionid, out Packet? packet)
    {
        packet = null;
        return _sessions.TryGetValue(sessionid, out var session) && session.RecvPacket(out packet);
    }
}
