/*
 * Measures how the player dies in matches where all fight alone, with a LedHand that obeys the
 * display. All makes three figures for each map without teams, and they share one lazily played
 * set of matches. Practise plays locally against bots and Play goes through an online match; both
 * feed an Ends observer, print a line through Tell and return the observer for the figures to
 * read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;

namespace Figures;

/// Everybody against everybody, as a player who does what the display tells him lives through it. BOTS=1 asks for practice against bots,
/// SEEDS for more matches on each map, FIRST is the first seed; TELL=1 tells of each death.
static class AloneFigures
{
    static readonly int seeds = Figure.Setting("SEEDS", 3), first = Figure.Setting("FIRST", 1), seconds = Figure.Setting("LONG", 240);

    public static IEnumerable<Figure> All => PvpLevels.All().Where(map => !map.Teams).SelectMany(map => Of(map.Level));

    static IEnumerable<Figure> Of(string level)
    {
        // Lazy plays the matches when the first of the three figures asks, and the others reuse
        // them. FIRST=5 with SEEDS=3 plays seeds 5, 6 and 7.
        Lazy<Ends[]> matches = new(() => [.. Enumerable.Range(first, seeds).Select(seed => Figure.Setting("BOTS", 0) > 0 ? Practise(level, seed) : Play(level, seed))]);
        yield return new($"ends.{level}.unseen", "% of his deaths by somebody who was not in the picture for seconds",
            () => Share(ends => ends.Unseen), Long: true, Most: 15);
        yield return new($"ends.{level}.sudden", "% of his deaths within 2 s of the first harm", () => Share(ends => ends.Sudden), Long: true, Most: 25);
        // The middle match after sorting: index 1 of 3, or the upper of the two middle ones for an
        // even number.
        yield return new($"ends.{level}.first.hit", "s", () => matches.Value.Select(ends => ends.FirstHit).Order().ElementAt(seeds / 2), Long: true, Most: 12);

        // Deaths are pooled over the matches, so a match with many deaths weighs more; Max avoids
        // dividing by zero.
        double Share(Func<Ends, int> count) => 100.0 * matches.Value.Sum(count) / Math.Max(1, matches.Value.Sum(ends => ends.Deaths));
    }

    static Ends Practise(string level, int seed)
    {
        using var match = new LocalMatch(level, seed, new() { Seconds = seconds });
        using var hand = new LedHand();
        var ends = new Ends(match.Me);
        // Frames runs after the body, so Look sees the state before each step.
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            ends.Look();
        }
        Tell(level, seed, match.Me, match.Mode, ends);
        return ends;
    }

    static Ends Play(string level, int seed)
    {
        using var match = new OnlineMatch(seed: seed);
        NewcomerFigures.Remember(match.Host, Figure.Setting("PLAYED", 3));
        match.Map = GameFactory.First<ovBattleInfo>(info => info.strSceneName == level)!.iFactoryIndex;
        match.Begin(eGameMode.Normal_Individual_DeathMatch_Mode, seconds);
        var me = match.Host.Soldier;
        using var hand = new LedHand();
        var (mode, ends) = (match.Host.Mode, new Ends(me));
        while (match.Host.IsPlaying && !match.Host.SeesResult)
        {
            hand.Obey(me);
            match.Play(match.Host.Line.Seconds);
            // The step may have ended the match, and then there is nothing more to look at.
            if (match.Host.IsPlaying) ends.Look();
        }
        Tell(level, seed, me, mode, ends);
        return ends;
    }

    static void Tell(string level, int seed, CharacterHuman me, Mode mode, Ends ends) =>
        System.Console.WriteLine($"  {level} {seed}: {mode.GameResult} after {mode.Time.Elapsed:0} s, {me.kill} kills, {me.death} deaths; {ends}");
}
