using System;

namespace Servers;

/// How gently the computer's players treat a newcomer: the share that he takes of each of their hits. It grows from match to match.
static class Leniency
{
    static readonly (float InTeams, float InTheOpen)[] byMatchesPlayed =
    [
        (.35f, .35f),       // his very first: he shall win it
        (.65f, .5f),
        (.8f, .65f),
        (1, .8f),           // from now on: where all are enemies nobody covers him
    ];

    public static float Exposure(MatchKind kind, int played)
    {
        var (inTeams, inTheOpen) = byMatchesPlayed[Math.Min(played, byMatchesPlayed.Length - 1)];
        return kind.Teams ? inTeams : inTheOpen;
    }
}
