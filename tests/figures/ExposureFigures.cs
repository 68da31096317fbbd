/*
 * Turns whole matches into shares and spells of exposure, one group of figures for each map.
 * Nothing is played while the figures are listed: the first one measured plays the matches of its
 * map, and the others of that map reuse them. In each match a LedHand obeys the display and an
 * Exposure looks on after it, frame by frame. Comebacks works apart from this, with matches of its
 * own that only a Returns watches.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Game;
using Game.Tests;

namespace Figures;

/// A player who does what the display tells him, in minutes against bots on each map: how much of his rest he spends where an enemy sees all of him.
static class ExposureFigures
{
    const float Minutes = 4;
    /// <summary>
    /// The seeds run on from FIRST: with FIRST=5 and SEEDS=3 the matches are 5, 6 and 7.
    /// </summary>
    static readonly int seeds = Figure.Setting("SEEDS", 3), first = Figure.Setting("FIRST", 1);
    static readonly bool isWilful = Figure.Setting("WILFUL", 0) > 0;

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Of(map.Level, map.Teams));

    static IEnumerable<Figure> Of(string level, bool teams)
    {
        // Shared by the three figures below that read matches.Value, so the costly matches are
        // played once, and only if one of them is measured.
        Lazy<Exposure[]> matches = new(() => [.. Enumerable.Range(first, seeds).Select(seed => Play(level, seed))]);
        // The seconds are summed over all matches before dividing, so a match with more rest
        // weighs more than one with little.
        yield return new($"exposed.{level}", "% of his rest",
            () => 100 * matches.Value.Sum(one => one.Seconds) / matches.Value.Sum(one => one.AtRest), Long: true, Most: teams ? 8 : 30);
        yield return new($"exposed.{level}.arrivals", "% of his runs end where an enemy sees the whole of him", () => Share(matches.Value), Long: true, Most: 10);
        if (teams) yield return new($"exposed.{level}.demolition.arrivals", "% likewise", () => Share([PlayDemolition(level, first)]), Long: true, Most: 10);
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
            System.Console.WriteLine($"  {level} {seed}: {returns}");
            (all, again) = (all + returns.Count, again + returns.Again);
        }
        // Max keeps the division defined when no return was counted; the share is then 0.
        return 100.0 * again / Math.Max(1, all);
    }

    /// <summary>
    /// Pools the runs of all matches: 1 open of 10 and 3 open of 10 give 20 %. Without any arrival
    /// it is 0.
    /// </summary>
    static double Share(Exposure[] matches) => 100.0 * matches.Sum(one => one.Arrivals.Open) / Math.Max(1, matches.Sum(one => one.Arrivals.Count));

    static Exposure PlayDemolition(string level, int seed)
    {
        using var match = DemolitionFigures.Begin(level, seed);
        var player = match.Host;
        using var hand = new LedHand();
        var exposure = new Exposure(player.Soldier);
        // Here the match lasts until the mode has a result, not for a set number of minutes. The
        // hand acts first, then time moves on, then the exposure is read from the new state.
        while (player.Demolition.GameResult == eResult.None)
        {
            hand.Obey(player.Soldier);
            match.Play(player.Line.Seconds);
            exposure.Look();
        }
        System.Console.WriteLine($"  {level} {seed}, demolition: {exposure}");
        return exposure;
    }

    static Exposure Play(string level, int seed)
    {
        using var match = new LocalMatch(level, seed, new() { Seconds = 60 * Minutes });
        using var hand = new LedHand { IsWilful = isWilful };
        var exposure = new Exposure(match.Me);
        // Frames runs after the body, so the hand and the exposure also see the state before the
        // first step.
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            exposure.Look();
        }
        System.Console.WriteLine($"  {level} {seed}: {match.Me.kill} kills, {match.Me.death} deaths; {exposure}");
        return exposure;
    }
}
