/*
 * Plays series of bot matches on each level and turns them into figures with a permitted range. Of
 * makes up to three series, each differing in the first soldier's difficulty, and the figures
 * share their results through Lazy, so a series is played once, when the first figure that needs
 * it is measured. Play runs one match to its result while BotWatch and CloseQuarters observe it,
 * and packs what they saw into a Match.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// Whether a level makes good matches: ten bots of the middle difficulty play it with many seeds. "bots.ffa_Desert" plays one level,
/// TELL=1 says where enemies came too close. SEEDS asks for so many matches, FIRST is the first one's.
static class BotFigures
{
    const float Step = .02f, LongestMatch = 900;
    static readonly int seeds = Figure.Setting("SEEDS", 20), firstSeed = Figure.Setting("FIRST", 1);

    sealed record Match(float Minutes, float FirstHit, float Life, float Lull, float Hits, float Idle, float Visited,
        bool Won, int Kills, int Deaths, int Merged);

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Of(map.Level, map.Teams));

    static IEnumerable<Figure> Of(string level, bool teams)
    {
        // Of twenty matches between equal sides, one side wins fewer than 40 % or more than 60 % every fourth time.
        var even = Series(eDifficulty.Normal, teams ? 4 * seeds : seeds);
        // On a team level no figure asks for the strong series, and being lazy it is then not
        // played.
        Lazy<Match[]> strong = Series(eDifficulty.VeryHard, seeds), weak = Series(eDifficulty.VeryEasy, seeds);
        yield return Median("minutes", "min", match => match.Minutes, teams ? (4, 8) : (3, 6));
        yield return Median("first.hit", "s", match => match.FirstHit, teams ? (4, 12) : (0, 8));
        yield return Median("life", "s", match => match.Life, teams ? (25, 50) : (15, 35));
        yield return Median("lull", "s", match => match.Lull, (0, teams ? 40 : 20));
        yield return Median("hits", "%", match => 100 * match.Hits, teams ? (15, 35) : (20, 40));
        yield return Median("visited", "%", match => 100 * match.Visited, (90, 100));
        yield return Named("merged", "times enemies were within each other, a match", () => even.Value.Average(match => match.Merged), (0, 1));
        yield return Named("idle", "s", () => even.Value.Max(match => match.Idle), (0, 15));
        if (teams) yield return Named("first.side.wins", "%", () => Wins(even), (40, 60));
        else yield return Named("strong.wins", "%", () => Wins(strong), (50, 100));
        // Kills and deaths are summed over the series before dividing, so long matches weigh more:
        // 3 kills to 6 deaths and 1 to 2 give 4 / 8 = .5.
        yield return Named("weak.kills", "a death", () => weak.Value.Sum(m => m.Kills) / (double)weak.Value.Sum(m => m.Deaths), (0, 1));

        Lazy<Match[]> Series(eDifficulty first, int count) =>
            new(() => [.. Enumerable.Range(firstSeed, count).Select(seed => Play(level, seed, first))]);

        // For an even count this takes the upper of the two middle values: of 20 matches the one
        // at index 10, the eleventh in order.
        Figure Median(string name, string unit, Func<Match, float> value, (int, int) range) =>
            Named(name, unit, () => even.Value.Select(value).Order().ElementAt(even.Value.Length / 2), range);

        Figure Named(string name, string unit, Func<double> measure, (int Least, int Most) range) =>
            new($"bots.{level}.{name}", $"{unit}  ({range.Least} to {range.Most})", measure, Long: true, range.Least, range.Most);
    }

    /// <summary>
    /// Each match counts 100 or 0, so the average is a percentage; a match that ends without
    /// eResult.Win counts as not won.
    /// </summary>
    static double Wins(Lazy<Match[]> series) => series.Value.Average(match => match.Won ? 100 : 0);

    /// The first soldier has a difficulty of his own; what is won, killed and died is his.
    static Match Play(string level, int seed, eDifficulty first)
    {
        var plan = new BotMatchPlan { Watch = true, Seconds = LongestMatch, Prepare = room => MakeBot(room, first) };
        MatchFigures.OpenMatch(window: false, level, plan, seed);
        var (watch, mode, me) = (BotWatch.Begin(), InGameScene.Current!.GameMode!, (CharacterHuman)GameRegistry.Current!.MyCharacter!);
        foreach (var weapon in Scene.All<Weapon>(hidden: true)) weapon.bMyWeapon = false;      // a player's own gun spreads less
        var close = new CloseQuarters();
        while (mode.GameResult == eResult.None)
        {
            // CloseQuarters measures how long things last between its looks, so it has to be
            // called after each step.
            Loop.Step(Step);
            close.Look();
        }
        if (Figure.Setting("TELL", 0) > 0) System.Console.WriteLine($"  {level} {seed}: {close}");
        if (watch.LongestIdle > 15) System.Console.Error.WriteLine($"  Seed {seed}: {watch.Idler}");
        // The values are gathered while the match is still open, before MatchFigures.End.
        var match = new Match(watch.Seconds / 60, watch.FirstHit, watch.MedianLife, watch.LongestLull, watch.HitShare, watch.LongestIdle,
            watch.VisitedShare, mode.GameResult == eResult.Win, me.kill, me.death, close.Merged);
        MatchFigures.End();
        return match;
    }

    static void MakeBot(BattleRoom room, eDifficulty difficulty)
    {
        // Needs two players in the room. The first takes over the second's inventory and weapon,
        // so that only the difficulty, written as his level, sets him apart by what is assigned
        // here.
        var (me, bot) = (room.Players[0], room.Players[1]);
        (me.Level, me.CharInven, me.EquippedWeapon) = ((int)difficulty, bot.CharInven, bot.EquippedWeapon);
    }
}
