/*
 * Stages the same end of a round again and again and counts how often the bomb is defused. Play
 * waits into each round, checks that enough soldiers live, plants the bomb if need be and fells
 * the surplus, then lets the bots fight it out. Only rounds staged in this way enter the list from
 * which Yield takes its share. A DefuseWatch looks on during the fight and the pause after it, and
 * its report is printed with the story of the match.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.DemolitionMode;

namespace Figures;

/// What the computer's guards of a burning bomb are worth: when it has been planted, three of them are left, one defender, and the player, who
/// stays where he is. SEEDS asks for so many matches on each map, FIRST is the first one's. GUARDS and DEFENDERS ask for other numbers, and with
/// FALLEN=1 the player only watches.
static class GuardFigures
{
    const int LongestRound = 400, PlantedAt = 20, Rounds = 6;
    static readonly int seeds = Figure.Setting("SEEDS", 4), first = Figure.Setting("FIRST", 1);
    static readonly int guardsLeft = Figure.Setting("GUARDS", 3), defendersLeft = Figure.Setting("DEFENDERS", 1);
    static readonly bool isFallen = Figure.Setting("FALLEN", 0) > 0;

    public static IEnumerable<Figure> All => PvpLevels.All().Where(map => map.Teams).Select(map => new Figure($"guards.{map.Level}.yield",
        "% of the bombs that a lone defender defuses before three guards", () => Yield(map.Level), Long: true, Most: 10));

    static double Yield(string level)
    {
        var ends = Enumerable.Range(first, seeds).SelectMany(seed => Play(level, seed)).ToList();
        // With the usual settings there are at most 4 × 6 = 24 rounds on a map; 3 defused of 24
        // give 12.5 %, beyond the goal of 10. Without a staged round the yield is 0.
        return ends.Count == 0 ? 0 : 100.0 * ends.Count(end => end == eRoundResult.BombDefused) / ends.Count;
    }

    static List<eRoundResult> Play(string level, int seed)
    {
        using var match = DemolitionFigures.Begin(level, seed);
        var player = match.Host;
        var (mode, ends, story, watch) = (player.Demolition, new List<eRoundResult>(), new List<string>(), new DefuseWatch());
        while (mode.GameResult == eResult.None && ends.Count < Rounds)
        {
            // Gives the bots 20 s to spread out, unless the round ends sooner.
            match.Until(() => mode.Time.Elapsed > PlantedAt || mode.playState == eGameState.RoundEnd, LongestRound);
            // A round with too few left on either side, or with the player dead, is still played
            // to its end but not counted, nor does it use up one of the six.
            bool isTried = mode.playState == eGameState.RoundStart && player.Bots.Count(Attacks) >= guardsLeft && player.Bots.Count(Defends) >= defendersLeft && !player.Soldier.IsDead();
            // Prefers the site that the player's mates go by, and falls back on bomb 1 when there
            // is none.
            var bomb = MercenaryAIController.SiteOfMates(player.Soldier) is var site && site != null ? site : mode.GetDemolitionBomb(1)!;
            if (isTried)
            {
                // The lists are fixed before anyone falls. Skip spares the first of each, so
                // guards[0] and defenders[0] are there to be named as killers; this needs GUARDS
                // and DEFENDERS of at least 1.
                var (guards, defenders) = (player.Bots.Where(Attacks).ToList(), player.Bots.Where(Defends).ToList());
                // Planted by message only if the bots have not done it themselves within the 20 s;
                // otherwise their own bomb stays.
                if (!mode.IsAlreadyBombInstalled()) NetUtil.OnSendP2P_DEMMODE_BOMB_INTERACTION_ACK((byte)bomb.Id, true);
                foreach (var one in guards.Skip(guardsLeft)) Fell(one, defenders[0]);
                foreach (var one in defenders.Skip(defendersLeft)) Fell(one, guards[0]);
                if (isFallen) Fell(player.Soldier, defenders[0]);
                match.Play(.5f);
            }
            string came = "";
            match.Until(() =>
            {
                watch.Look(mode, player.Soldiers);
                // Kept from the first moment a defender works the burning bomb; once came is
                // filled, later attempts in the round leave it alone.
                if (came == "" && mode.BurningBomb is var burning && burning != null && player.Bots.Any(one => Defends(one) && one.WorksBomb))
                    came = $", began with {mode.CountdownTime:0} s left, guards at {string.Join(' ', player.Bots.Where(Attacks).Select(one => Place(one, burning)))} m";
                return mode.playState == eGameState.RoundEnd;
            }, LongestRound);
            mode.CheckRoundEnd(out _, out var how);
            if (isTried) ends.Add(how);
            if (isTried) story.Add($"{how} with {mode.CountdownTime:0} s left before {player.Bots.Count(Attacks)}{came}");
            // Waits out the pause between rounds. Otherwise the next pass would still find
            // RoundEnd, and its first wait would be over at once.
            match.Until(() =>
            {
                watch.Look(mode, player.Soldiers);
                return mode.playState == eGameState.RoundStart || mode.GameResult != eResult.None;
            }, 30);
        }
        System.Console.WriteLine($"  {level} {seed}: {string.Join("; ", story)}; {watch}");
        return ends;

        static string Place(CharacterHuman one, DemolitionBomb bomb) => $"{System.Numerics.Vector3.Distance(one.position, bomb.Object.Position):0}";
        static void Fell(CharacterHuman one, CharacterHuman by) => by.DeliverHit(one, new() { attackerTop = by, fDamageAmount = 10_000 });
        static bool Attacks(CharacterHuman one) => !one.IsDead() && Util.IsOffenceTeam(one);
        static bool Defends(CharacterHuman one) => !one.IsDead() && Util.IsDefenceTeam(one);
    }
}
