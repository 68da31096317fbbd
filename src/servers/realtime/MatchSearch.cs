using System.Collections.Generic;

namespace Servers;

/// Players who wait for a match together: one, or a party.
sealed class MatchSearch(MatchKind kind, int map, List<Visitor> players, long since)
{
    public readonly MatchKind Kind = kind;
    public readonly int Map = map;                      // 0: any
    public readonly List<Visitor> Players = players;
    public readonly long Since = since;
}
