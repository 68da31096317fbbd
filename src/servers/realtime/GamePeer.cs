namespace Servers;

/// A client on the game server.
public sealed class GamePeer : Peer
{
    internal GameServer.Room? Room;
    internal Combatant? Me;

    internal override bool IsKnown => Me != null;
    internal override Allowance Messages { get; } = new(atOnce: 1000, perSecond: 500);      // a host with nine bots sends some ten
}
