/*
 * Plays whole demolition matches on the team maps and judges them round by round. Play sets up an
 * online match, gives the player's seat to LedHand or to the computer, and calls a set of watchers
 * at every step; at each round's end it condenses them into a Round. Of turns the rounds of all
 * seeds into figures, which share one lazy list, so the matches of a map are played once. Some
 * watchers live for the match and are compared before and after a round, others are made anew for
 * each.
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

/// Whether a demolition is about its bomb, and both sides have a chance: whole matches on the real servers. SEEDS asks for so many on each map.
/// The computer plays everybody; with LED=1 a newcomer with a steady hand, who does what the display tells him, has the player's seat, and with LED=2 one who does it at once.
/// With GUARD=1 that one stays where he is while the bomb burns, with DEFENDS=1 he is on the other side. PLAYED says how many matches he has behind him.
/// After a player's fall the others hurry: with UNWATCHED=1 they don't. TELL=40 tells what he has watched where that took longer.
static class DemolitionFigures
{
    const int MatchSeconds = 3600, LongestRound = 400;
    static readonly int seeds = Figure.Setting("SEEDS", 24);        // some four rounds each; those of 8 matches scatter by 9 %

    static readonly int first = Figure.Setting("FIRST", 1);         // so several processes share out the seeds
    static readonly int played = Figure.Setting("PLAYED", 1);       // his very first would be easy
    static readonly bool isUnwatched = Figure.Setting("UNWATCHED", 0) > 0;
    /// <summary>
    /// LED=2 sets both isLed and isSharp, so the sharp player is a led one whose reading time is 0.
    /// </summary>
    static readonly bool isLed = Figure.Setting("LED", 0) > 0, isSharp = Figure.Setting("LED", 0) > 1, isGuard = Figure.Setting("GUARD", 0) > 0;
    /// <summary>
    /// Without TELL no round is watched for long enough to be told.
    /// </summary>
    static readonly int told = Figure.Setting("TELL", int.MaxValue);
    static readonly bool defends = Figure.Setting("DEFENDS", 0) > 0;

    sealed record Round(ETeam Winner, eRoundResult How, float PlantedAt, float Seconds, bool Tried, bool Yielded, float Watched, string LastMen,
        bool Alone, int Lone, Lulls Lulls, int Defusings, int Caught)
    {
        /// <summary>
        /// PlantedAt stays 0 in a round without a plant, so 0 serves as the sign for none.
        /// </summary>
        public bool Planted => PlantedAt > 0;
        public bool ByBomb => How is eRoundResult.BombExplosion or eRoundResult.BombDefused;
    }

    public static IEnumerable<Figure> All => PvpLevels.All().Where(map => map.Teams).SelectMany(map => Of(map.Level));

    static IEnumerable<Figure> Of(string level)
    {
        // Played when the first figure of this map is measured, then kept for the others.
        Lazy<Round[]> rounds = new(() => [.. Enumerable.Range(first, seeds).SelectMany(seed => Play(level, seed))]);
        yield return Share("attackers.win", round => round.Winner == ETeam.Red, (40, 60));
        yield return Share("planted", round => round.Planted, (67, 100));
        yield return Share("by.bomb", round => round.ByBomb, (30, 65));
        yield return Share("defused", round => round.How == eRoundResult.BombDefused, (10, 50));
        yield return Share("alone", round => round.Alone, (0, 12.5));           // he, before three enemies or more within 40 s
        // Lone counts sides, of which a round has two, hence 50 and not 100: an average of .25 a
        // round gives 12.5 %, just the limit.
        yield return new($"demolition.{level}.left", "% of the sides of which one man is left before three enemies or more within 40 s",
            () => rounds.Value.Average(round => round.Lone) * 50, Long: true, Most: 12.5);
        yield return Share("lulled", round => round.Lulls.Longest > 12, (0, 10));     // nothing happened for so many seconds
        yield return Share("yielded", round => round.Yielded, (0, 20));         // to one man, though two attackers or more were alive
        // Of the rounds in which a defender worked at the planted bomb, the share the attackers
        // won all the same; 0 if there was none. It has no limits and only informs.
        yield return new($"demolition.{level}.stopped", "% of the rounds in which somebody has begun to defuse",
            () => rounds.Value.Where(round => round.Tried).Select(round => round.Winner == ETeam.Red ? 100 : 0).DefaultIfEmpty(0).Average(), Long: true);
        // Counts attempts and not rounds: one round can add several, and all rounds are summed
        // before dividing.
        yield return new($"demolition.{level}.caught", "% of the defusings begun before two attackers or more that were stopped",
            () => 100.0 * rounds.Value.Sum(round => round.Caught) / Math.Max(1, rounds.Value.Sum(round => round.Defusings)), Long: true, Least: 55);
        yield return new($"demolition.{level}.round", "s", () => rounds.Value.Select(round => round.Seconds).Order()
            .ElementAt(rounds.Value.Length / 2), Long: true, Least: 30, Most: 180);
        yield return new($"demolition.{level}.watched", "s from his fall to the round's end", () => Watched().Average(), Long: true, Most: 22);
        yield return new($"demolition.{level}.watched.longest", "s", () => Watched().Max(), Long: true, Most: 45);

        // Rounds he survived are left out, so they don't pull the average down. The single 0 for
        // an empty list keeps Average and Max from throwing.
        IEnumerable<float> Watched() => rounds.Value.Where(round => round.Watched > 0).Select(round => round.Watched).DefaultIfEmpty(0);

        Figure Share(string name, Func<Round, bool> counts, (double Least, double Most) range) => new($"demolition.{level}.{name}", "% of rounds",
            () => rounds.Value.Average(round => counts(round) ? 100 : 0), Long: true, range.Least, range.Most);
    }

    /// On this map, for somebody's second match.
    public static OnlineMatch Begin(string level, int seed)
    {
        // Not disposed here: the match goes to the caller while it is being played, and the caller
        // has to dispose it.
        var match = new OnlineMatch(seed: seed);
        NewcomerFigures.Remember(match.Host, 1);
        match.Map = GameFactory.First<ovBattleInfo>(info => info.strSceneName == level)!.iFactoryIndex;
        match.Load(eGameMode.Normal_Team_Demolition_Mode, MatchSeconds);
        match.Until(() => match.Host.IsPlaying);
        match.Host.CloseGuide();
        return match;
    }

    static List<Round> Play(string level, int seed)
    {
        using var match = new OnlineMatch(seed: seed);
        var player = match.Host;
        NewcomerFigures.Remember(player, played);
        // Throws if the lobby doesn't offer the level among its team maps.
        match.Map = player.Servers.Lobby.TeamMaps.First(map => GameFactory.Find<ovBattleInfo>(map)!.strSceneName == level);
        if (defends)        // in his next match
        {
            // A whole match is begun and left first, because the sides change only with the next
            // one.
            match.BeginQuietly(eGameMode.Normal_Team_Demolition_Mode);
            match.ReturnToLobby();
        }
        match.Load(eGameMode.Normal_Team_Demolition_Mode, MatchSeconds);
        match.Until(() => player.IsPlaying);
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(eGameMode.Normal_Team_Demolition_Mode)] = [played, 0, 0, 0, 0, 0, 0];
        player.CloseGuide();
        // Without LED there is no hand, and the null decides below that the computer takes the
        // soldier over.
        using var hand = isLed ? new LedHand { Reads = isSharp ? 0 : .5f } : null;
        if (hand == null) HandOver(player.Soldier);
        if (isUnwatched) GameRegistry.Current!.MyPlayer!.IsAI = true;
        var (rounds, mode) = (new List<Round>(), player.Demolition);
        // These live for the whole match, so their counts run on from round to round.
        var (watch, heed, close) = (new DefuseWatch(), new Heed(), new CloseQuarters());
        var openings = new Openings();
        var (manners, deeds, suddenHarm) = (new Manners(), new Deeds(player.Soldier), new SuddenHarm(player.Soldier));
        while (mode.GameResult == eResult.None)
        {
            float plantedAt = 0;
            bool tried = false;
            // The counts before the round, to be subtracted after it: if Outnumbered goes from 2
            // to 3, this round was yielded.
            var (yielded, begun, stopped) = (watch.Outnumbered, watch.Begun, watch.Stopped);
            var (lastMen, deserted, lulls) = (new LastMen(), new Deserted(), new Lulls());
            float watched = 0;
            var seen = new WatchedRound();
            // The condition is called again and again until it returns true, so it is also the
            // place where input is fed and the watchers look. The time it took becomes the round's
            // length.
            float took = match.Until(() =>
            {
                hand?.Obey(player.Soldier, stays: isGuard && mode.IsAlreadyBombInstalled());
                // E is held as long as there is something to interact with and let go otherwise,
                // so work on the bomb isn't broken off between steps.
                if (hand != null) Input.FeedKey(Key.E, player.Soldier.InteractionObject != null);
                bool isPlanted = mode.IsAlreadyBombInstalled();
                // Only the first moment is kept, measured on the mode's own clock.
                if (isPlanted && plantedAt == 0) plantedAt = mode.Time.Elapsed;
                watch.Look(mode, player.Soldiers);
                heed.Look();
                close.Look();
                manners.Look();
                deeds.Look(player.Soldiers);
                suddenHarm.Look();
                lastMen.Look(mode, player.Soldiers);
                lulls.Look(mode, player.Soldiers);
                openings.Look(mode, player.Soldiers);
                deserted.Look(mode, player.Soldiers);
                if (player.Soldier.IsDead()) watched += Clock.Delta;
                if (player.Soldier.IsDead()) seen.Look(mode, player.Soldiers);
                // Stays true once a defender has worked at the burning bomb, even if he was torn
                // from it.
                tried |= isPlanted && player.Soldiers.Any(soldier => soldier.WorksBomb && Util.IsDefenceTeam(soldier));
                return mode.playState == eGameState.RoundEnd;
            }, LongestRound);
            openings.EndRound();
            if (watched > told) System.Console.WriteLine($"    watched {watched:0} s:{seen}");
            // Asked before the wait below, which runs into the next round.
            mode.CheckRoundEnd(out var winner, out var how);
            match.Until(() =>
            {
                // DefuseWatch books a defusing only when it sees the defuser gone from his work,
                // so it has to look on past the round's end. The differences for the Round are
                // taken after that.
                watch.Look(mode, player.Soldiers);
                // The last round has no successor, so the match's result ends the wait as well.
                return mode.playState == eGameState.RoundStart || mode.GameResult != eResult.None;
            });
            rounds.Add(new(winner, how, plantedAt, took, tried, watch.Outnumbered > yielded, watched, lastMen.ToString(),
                deserted.Holds(player.Soldier), deserted.Count, lulls, watch.Begun - begun, watch.Stopped - stopped));
        }
        System.Console.WriteLine($"  {level} {seed}: {string.Join("; ", rounds.Select(Told))}; his {player.Soldier.kill} kills, {player.Soldier.death} deaths; "
            + $"{watch}; {heed}; {close}; {manners}; {deeds}; {suddenHarm}; {openings}");
        return rounds;

        static string Told(Round round) => $"{round.Winner} {round.How} {round.Seconds:0} s" + (round.Planted ? $", planted at {round.PlantedAt:0}" : "")
            + round.LastMen + round.Lulls + (round.Lone > 0 ? $", {round.Lone} left alone" : "");
    }

    /// The computer plays the player's soldier too.
    static void HandOver(CharacterHuman soldier)
    {
        // The old controller is switched off before the new one takes possession, or two of them
        // would steer one soldier.
        soldier.Controller!.Enabled = false;
        var brain = new SceneObject("Brain").Add<MercenaryAIController>();
        brain.Object.SetParent(soldier.Object, Keep.Nothing);
        brain.Possess(soldier);
        // The input is replaced too, since the soldier would otherwise still read the player's.
        soldier.GameInput = GameEngine.instance!.CreateGameInput(brain.Object, isAI: true);
        // Comes last, when the brain has both its soldier and his input.
        brain.InitialCommandControl();
    }
}
