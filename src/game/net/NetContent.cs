namespace Game;

// One connection and the message that is being written for it: GetPacketForSend, write the body, SendPacket.
public sealed class NetContent(NetManager _net, NetManager.eSessionType _sessionType, int _packetSize)
{
    public enum eServerType { Unknown, LobbyServer, GameServer }

    readonly Packet _sendPacket = new();

    public int SessionID { get; private set; } = -1;
    public eServerType ConnectedServerType { get; private set; }    // says which messages may go out

    eServerType lastServerType;     // whose messages may wait to be read

    public int CreateSession() => SessionID = _net.CreateSession(_sessionType);

    public void DestroySession()
    {
        _net.DestroySession(SessionID);
        SessionID = -1;
    }

    public bool Connect(string ip, ushort port, eServerType serverType)
    {
        ConnectedServerType = eServerType.Unknown;
        if (SessionID < 0) return false;
        if (serverType != lastServerType) DropMessages();
        if (!_net.Connect(SessionID, ip.Trim(), port)) return false;
        ConnectedServerType = lastServerType = serverType;
        return true;
    }

    public TcpLink? Knock(string ip, ushort port) => _net.Knock(SessionID, ip.Trim(), port);

    // Between lobby and match nobody listens to the old server any more.
    void DropMessages()
    {
        Disconnect();
        while (RecvPacket(out _)) { }
    }

    public bool Disconnect() => SessionID >= 0 && _net.Disconnect(SessionID);
    public bool IsConnected() => SessionID >= 0 && _net.IsConnected(SessionID);

    public Packet GetPacketForSend()
    {
        _sendPacket.Release();      // a message that was never sent
        _sendPacket.Clear();
        _sendPacket.SetBufferForSending(_packetSize);
        return _sendPacket;
    }

    // -1 for a message that the server at the other end does not know, 0 without a connection.
    public int SendPacket(ushort commandID)
    {
        if (!Takes(ConnectedServerType, commandID)) return -1;
        if (!_net.isConnected) return 0;
        if (SessionID < 0) return -1;
        if (ConnectedServerType == eServerType.GameServer)
            SimpleLogWrite.GamePVPSendLog("PVPSendLog.txt", NetUtil.GetProtocolString(commandID));
        _sendPacket.CommandID = commandID;
        return _net.SendPacket(SessionID, _sendPacket);
    }

    static bool Takes(eServerType server, ushort commandID) => server switch
    {
        eServerType.GameServer => NetUtil.IsGameServerProtocol(commandID),
        eServerType.LobbyServer => NetUtil.IsLobbyServerProtocol(commandID) || NetUtil.IsChatServerProtocol(commandID),
        _ => false,
    };

    public bool RecvPacket(out Packet? packet) => _net.RecvPacket(SessionID, out packet);
}
