using System;
using Game;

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

    // In a demolition nobody comes back within the round. The computer's players hurt each other less: else few of them would live to see a bomb go off.
    const float InDemolition = .5f;

    public static float AmongComputers(MatchKind kind) => kind.Mode == eModeType.Demolition ? InDemolition : 1;

    public static float Exposure(MatchKind kind, int played)
    {
        var (inTeams, inTheOpen) = byMatchesPlayed[Math.Min(played, byMatchesPlayed.Length - 1)];
        return kind.Teams ? inTeams : inTheOpen;
    }
}
