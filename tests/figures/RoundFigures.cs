using System.Collections.Generic;
using System.Linq;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.DemolitionMode;

namespace Figures;

/// Whether the rounds of a demolition differ for a player who attacks: SEEDS asks for so many matches on each map, FIRST is the first one's.
static class RoundFigures
{
    const int Settled = 20, LongestRound = 400;         // seconds
    static readonly int seeds = Figure.Setting("SEEDS", 4), first = Figure.Setting("FIRST", 1);

    public static IEnumerable<Figure> All => PvpLevels.All().Where(map => map.Teams).Select(map => new Figure($"rounds.{map.Level}.repeated",
        "% of the defenders who are where one was in the round before", () => Repeated(map.Level), Long: true, Most: 20));

    static double Repeated(string level) => 100 * Enumerable.Range(first, seeds).SelectMany(seed => Play(level, seed)).DefaultIfEmpty(0).Average();

    /// For each defender of each round but the first: 1 if he is where one was.
    static List<double> Play(string level, int seed)
    {
        using var match = DemolitionFigures.Begin(level, seed);
        var player = match.Host;
        var (mode, before, repeated) = (player.Demolition, new List<WayPoint>(), new List<double>());
        while (mode.GameResult == eResult.None)
        {
            match.Until(() => mode.Time.Elapsed > Settled || mode.playState == eGameState.RoundEnd, LongestRound);
            var now = player.Bots.Where(one => !one.IsDead() && Util.IsDefenceTeam(one))
                .Select(one => one.IsMoving() ? one.waypointTo : one.waypointCurrent).OfType<WayPoint>().ToList();
            if (before.Count > 0) repeated.AddRange(now.Select(point => before.Contains(point) ? 1.0 : 0));
            before = now;
            match.Until(() => mode.playState == eGameState.RoundEnd, LongestRound);
            match.Until(() => mode.playState == eGameState.RoundStart || mode.GameResult != eResult.None, 60);
        }
        return repeated;
    }
}
