using System.Collections.Generic;
using Game;

namespace Servers;

/// Players who wait for a match together: one, or a party.
sealed class MatchSearch(MatchKind kind, int map, List<Visitor> players, long since, int demolitions)
{
    public readonly MatchKind Kind = kind;
    public readonly int Map = map;                      // 0: any
    public readonly List<Visitor> Players = players;
    public readonly long Since = since;
    public readonly int? Turn = kind is { Teams: true, Mode: eModeType.Demolition } ? PvPUserInfo.TeamAfter(demolitions) : null;
}
