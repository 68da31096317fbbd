namespace Game;

// The connection to the servers that answer at once. Its one TCP line leads to the lobby server, and for a match to the game server.
public sealed class GameNet : IInitializer, IDestroyer
{
    const int TcpPacketSize = 2048, UdpPacketSize = 1024;

    NetManager? _netManager;
    readonly NetIndexer _indexer = new();
    float checkLatencyTime;

    // The lobby server's address.
    public string IP = "";
    public ushort Port;

    public ushort ProtocolVersion { get; private set; }
    public int Latency { get; set; }                            // milliseconds to the game server and back

    public NetContent? TCP => _indexer[NetManager.eSessionType.TCP];
    public NetContent? UDP => _indexer[NetManager.eSessionType.UDP];

    public void Initialize()
    {
        ProtocolVersion = 1;
        _netManager = new();
        _indexer[NetManager.eSessionType.TCP] = new(_netManager, NetManager.eSessionType.TCP, TcpPacketSize);
        _indexer[NetManager.eSessionType.UDP] = new(_netManager, NetManager.eSessionType.UDP, UdpPacketSize);
    }

    public void Destroy()
    {
        for (var type = NetManager.eSessionType.TCP; type < NetManager.eSessionType.Count; type++)
        {
            _indexer[type]?.DestroySession();
            _indexer[type] = null;
        }
        _netManager = null;
    }

    public void CheckLatency_Begin() => checkLatencyTime = Clock.Now;

    // The answer has waited for this frame, which is no fault of the line.
    // An answer from the same machine takes less than one.
    public void CheckLatency_End() => Latency = Math.Max(1, (int)((Clock.Now - checkLatencyTime - Clock.Delta) * 1000));
}
