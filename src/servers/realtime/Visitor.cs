using System;
using System.Collections.Generic;

namespace Servers;

/// A client on the lobby server.
public sealed class Visitor : Peer
{
    internal PlayerCard? Card;                          // none before the log-in
    internal string Token = "";                         // of his log-in: a new one is a new program
    internal PlayerCard? FormerCard;                    // as it was before his clan last changed
    internal uint NetId;
    internal readonly HashSet<long> Friends = [];       // those whom his client wants to hear of
    internal MatchSearch? Search;
    internal Party? Party;
    internal readonly HashSet<long> Whispered = [];     // who has whispered to him since he last answered that he is in a match
    internal readonly Allowance Talk = new(atOnce: 60, perSecond: 2);       // messages that others get to see

    static readonly int[] restSeconds = [10, 60, 600];
    readonly Dictionary<long, (int Times, long Until)> refused = [];
    readonly Dictionary<long, Allowance> inviters = [];

    internal override bool IsKnown => Card != null;
    internal override Allowance Messages { get; } = new(atOnce: 600, perSecond: 30);        // each costs a look at the accounts

    /// Whom he has said no to may not ask again at once, and each time later.
    internal void Refuse(long inviter, long now)
    {
        int times = refused.GetValueOrDefault(inviter).Times;
        refused[inviter] = (times + 1, now + restSeconds[Math.Min(times, restSeconds.Length - 1)] * 1000);
    }

    /// Each invitation opens a window here, also one that is taken back at once.
    internal bool TakesInvitation(long inviter, long now)
    {
        if (!inviters.TryGetValue(inviter, out var allowance)) inviters[inviter] = allowance = new(atOnce: 5, perSecond: .05);
        return allowance.Spend(1, now);
    }

    internal bool HasRefused(long inviter, long now) => now < refused.GetValueOrDefault(inviter).Until;
    internal void Welcome(long inviter) => refused.Remove(inviter);

    /// His card from the time in that clan, which may just have ended.
    internal PlayerCard? CardIn(uint clan) => Card?.Clan == clan ? Card : FormerCard?.Clan == clan ? FormerCard : null;
}
