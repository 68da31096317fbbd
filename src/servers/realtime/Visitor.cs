using System.Collections.Generic;

namespace Servers;

/// A client on the lobby server.
public sealed class Visitor : Peer
{
    internal PlayerCard? Card;                          // none before the log-in
    internal uint NetId;
    internal readonly HashSet<long> Friends = [];       // those whom his client wants to hear of
    internal MatchSearch? Search;
    internal Party? Party;
}
