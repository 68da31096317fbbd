using System.Collections.Generic;

namespace Servers;

/// A client on the lobby server.
public sealed class Visitor : Peer
{
    internal PlayerCard? Card;                          // none before the log-in
    internal PlayerCard? FormerCard;                    // as it was before his clan last changed
    internal uint NetId;
    internal readonly HashSet<long> Friends = [];       // those whom his client wants to hear of
    internal MatchSearch? Search;
    internal Party? Party;
    internal readonly Allowance Talk = new(atOnce: 60, perSecond: 2);       // messages that others get to see

    internal override bool IsKnown => Card != null;

    /// His card from the time in that clan, which may just have ended.
    internal PlayerCard? CardIn(uint clan) => Card?.Clan == clan ? Card : FormerCard?.Clan == clan ? FormerCard : null;
}
