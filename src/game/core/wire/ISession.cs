namespace Game;

// A connection that can be opened and closed any number of times.
public interface ISession
{
    bool Initialize();
    void Destroy();
    bool Connect(string ip, ushort port);
    TcpLink? Knock(string ip, ushort port) => null; // finds out beside the game whether somebody answers there; null where that takes no time
    void Disconnect();
    bool IsConnected();
    int SendPacket(Packet packet);                  // the bytes that went out; -1 when the message could not be sent
    bool RecvPacket(out Packet packet);             // the next whole message, if there is one. It is good until the next call
}
