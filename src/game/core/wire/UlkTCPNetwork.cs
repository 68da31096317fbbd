namespace Game;

// The connection of the lobby and the game server.
public sealed class UlkTCPNetwork() : TCPSession<TnkTCPProtocol>(_RECV_BUFFER_SIZE, _SEND_BUFFER_SIZE)
{
    const int _RECV_BUFFER_SIZE = 2048, _SEND_BUFFER_SIZE = 8192;
}
