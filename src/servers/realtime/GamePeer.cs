namespace Servers;

/// A client on the game server.
public sealed class GamePeer : Peer
{
    internal GameServer.Room? Room;
    internal Combatant? Me;

    internal override bool IsKnown => Me != null;
}
