using System;
using System.Collections.Generic;
using System.Linq;
using Game.Tests;

namespace Figures;

/// A player who does what the display tells him, in minutes against bots on each map: how much of his rest he spends where an enemy sees all of him.
static class ExposureFigures
{
    const float Minutes = 4;
    static readonly int seeds = Figure.Setting("SEEDS", 3), first = Figure.Setting("FIRST", 1);

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Of(map.Level, map.Teams));

    static IEnumerable<Figure> Of(string level, bool teams)
    {
        Lazy<Exposure[]> matches = new(() => [.. Enumerable.Range(first, seeds).Select(seed => Play(level, seed))]);
        yield return new($"exposed.{level}", "% of his rest",
            () => 100 * matches.Value.Sum(one => one.Seconds) / matches.Value.Sum(one => one.AtRest), Long: true, Most: teams ? 8 : 30);
        yield return new($"exposed.{level}.keyless", "s in a row without a key", () => matches.Value.Max(one => one.Longest), Long: true, Most: 1);
    }

    public static IEnumerable<Figure> Comebacks => PvpLevels.All().Where(map => !map.Teams).Select(map =>
        new Figure($"returns.{map.Level}", "% at one of his last three places", () => ShareAgain(map.Level), Long: true, Most: 10));

    static double ShareAgain(string level)
    {
        int all = 0, again = 0;
        for (int seed = first; seed < first + seeds; seed++)
        {
            using var match = new LocalMatch(level, seed, new() { Watch = true, Seconds = 60 * Minutes });
            var returns = new Returns();
            for (; !match.IsOver; match.Frames()) returns.Look();
            Console.WriteLine($"  {level} {seed}: {returns}");
            (all, again) = (all + returns.Count, again + returns.Again);
        }
        return 100.0 * again / Math.Max(1, all);
    }

    static Exposure Play(string level, int seed)
    {
        using var match = new LocalMatch(level, seed, new() { Seconds = 60 * Minutes });
        using var hand = new LedHand();
        var exposure = new Exposure(match.Me);
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            exposure.Look();
        }
        Console.WriteLine($"  {level} {seed}: {match.Me.kill} kills, {match.Me.death} deaths; {exposure}");
        return exposure;
    }
}
