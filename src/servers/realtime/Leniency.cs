using System;
using System.Collections.Generic;
using Game;
using static Servers.MatchOutcome;

namespace Servers;

/// How gently the computer's players treat somebody. It follows his results: who wins meets harder fights in his next match, who loses easier ones.
static class Leniency
{
    // The share that he takes of each of their hits. Where all are enemies nobody covers him, and in a demolition he has one life a round.
    static readonly (float InTeams, float InTheOpen, float InRounds)[] steps =
    [
        (.5f, .4f, .6f),        // his very first: he shall win it
        (.65f, .5f, .65f),
        (.9f, .7f, .8f),
        (1.1f, 1.05f, .95f),
        (1.25f, 1.2f, 1.1f),
        (1.4f, 1.35f, 1.25f),
        (1.55f, 1.5f, 1.4f),
        (1.75f, 1.65f, 1.55f),
        (1.95f, 1.8f, 1.7f),
    ];

    // With each step his mates take more of the others' hits, and his enemies less. Not in a demolition: there he cannot make up for mates who have
    // fallen, and who is good would lose his rounds by them.
    const float Tilt = .06f;

    // There the computer's players hurt each other less: else few of them would live to see a bomb go off.
    const float AmongThemInRounds = .5f;

    public static int StepAfter(IEnumerable<MatchResult> results)
    {
        int step = 0;
        foreach (var (_, outcome, kills, deaths, _, _) in results)
        {
            int rise = kills > 4 * deaths ? 3 : kills > 2 * deaths ? 2 : 1;     // the clearer he was ahead, the more
            step = Math.Clamp(step + (outcome switch { Won => rise, Lost => -2, _ => 0 }), 1, steps.Length - 1);
        }
        return step;
    }

    /// The share that he takes by now: whoever kills and does not fall meets harder fights in the same match already, and in a demolition
    /// whoever is rounds ahead.
    public static float Grown(float exposure, int kills, int deaths, int roundsAhead)
    {
        const float Most = 1.5f, Even = 1, Feared = 4, EachRound = .35f;        // Even and Feared are kills more than deaths
        float grown = Math.Clamp((kills - deaths - Even) / Feared, 0, 1);
        return exposure + MathF.Max(0, Most - exposure) * Math.Clamp(grown + EachRound * roundsAhead, 0, 1);
    }

    static bool IsInRounds(MatchKind kind) => kind.Mode == eModeType.Demolition;

    public static float Exposure(MatchKind kind, int step) =>
        IsInRounds(kind) ? steps[step].InRounds : kind.Teams ? steps[step].InTeams : steps[step].InTheOpen;

    /// Of one whom the computer plays, to the others of its players; by how far the players of his side, and of the other, have come.
    public static float AmongComputers(MatchKind kind, double ours, double theirs) =>
        IsInRounds(kind) ? AmongThemInRounds : kind.Teams ? MathF.Exp(Tilt * (float)(ours - theirs)) : 1;
}
