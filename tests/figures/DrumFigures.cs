/*
 * Plays whole matches on the PvP maps and counts what bursting drums do to the soldiers. For a
 * map, Of gives two figures that average over the same matches, one for each seed. Play steps the
 * player and the game until there is a result, and after each step lets DrumWatch compare the
 * soldiers' health with that of the step before.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// What the red drums bring in a match against bots of the lowest difficulty, for a player who knows them. SEEDS asks for more matches.
static class DrumFigures
{
    const float Step = .02f, LongestMatch = 900;
    static readonly int seeds = Figure.Setting("SEEDS", 6);

    /// <summary>
    /// Hurt includes those who died, and Told counts how often the drum hint came up. Only Telling
    /// and OwnKills become figures; the rest is printed.
    /// </summary>
    sealed record Match(int Bursts, int Telling, int Hurt, int Kills, int OwnKills, int OwnDeaths, int Told);

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Of(map.Level, map.Teams));

    static IEnumerable<Figure> Of(string level, bool teams)
    {
        // Lazy, so that the matches are played when the first figure is measured, and only once
        // for both.
        Lazy<Match[]> matches = new(() => [.. Enumerable.Range(1, seeds).Select(seed => Play(level, seed))]);
        yield return Of("telling", "bursts that hurt somebody, in a match", match => match.Telling) with { Least = 3 };
        yield return Of("own.kills", "kills of the player by drum, in a match", match => match.OwnKills) with { Least = teams ? .5 : 0 };

        Figure Of(string name, string unit, Func<Match, double> value) =>
            new($"drums.{level}.{name}", unit, () => matches.Value.Average(value), Long: true);
    }

    static Match Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = eDifficulty.VeryEasy, Seconds = LongestMatch }, seed);
        // The watch collects drums and soldiers from the scene when it is made, so the match must
        // be open by then.
        var (me, mode, watch) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new DrumWatch());
        using (var player = new FairPlayer())
            while (mode.GameResult == eResult.None)
            {
                player.Act();
                Loop.Step(Step);
                watch.Look(me);
            }
        var match = watch.Result;
        System.Console.WriteLine($"  {level} {seed}: {match}, {mode.Time.Elapsed / 60:0.0} min, {mode.GameResult}, {me.kill} to {me.death}");
        MatchFigures.End();
        return match;
    }

    // Whoever loses so much in the moment in which a drum bursts has been hit by it.
    sealed class DrumWatch
    {
        const float Reach = 6, Share = .5f;

        readonly List<InteractiveObject> drums = Scene.All<InteractiveObject>().FindAll(prop => prop.IsDrum());
        readonly List<CharacterHuman> soldiers = Scene.All<CharacterHuman>();
        /// <summary>
        /// Drums whose burst is already counted. One that stands again is taken out, so its next
        /// burst counts too.
        /// </summary>
        readonly HashSet<InteractiveObject> burst = [];
        /// <summary>
        /// As it was at the end of the last Look, with 0 for the dead. On the first Look it is
        /// empty, so nobody can count as hit.
        /// </summary>
        readonly Dictionary<CharacterHuman, float> health = [];
        int bursts, telling, hurt, kills, ownKills, ownDeaths, told, myKills;
        bool wasTold;

        public Match Result => new(bursts, telling, hurt, kills, ownKills, ownDeaths, told);

        public void Look(CharacterHuman me)
        {
            foreach (var drum in drums)
                if (drum.IsAlive) burst.Remove(drum);
                else if (burst.Add(drum)) Note(drum, me);
            // Only after the drums were looked at: Note needs the values from before this step.
            foreach (var soldier in soldiers) health[soldier] = soldier.IsDead() ? 0 : soldier.fHealth_s;
            myKills = me.kill;
            bool isTold = GameUI.instance!.objDrum.Active;
            // Counts the moment it appears, not the steps for which it stays.
            if (isTold && !wasTold) told++;
            wasTold = isTold;
        }

        void Note(InteractiveObject drum, CharacterHuman me)
        {
            bursts++;
            // Hit is who lived before, stands within Reach and is now dead or has lost more than
            // half of his full health. Of 100, a fall from 90 to 30 counts, from 90 to 45 does
            // not.
            var hit = soldiers.FindAll(one => health.GetValueOrDefault(one) is > 0 and var before && Vector3.Distance(one.position, drum.Object.Position) < Reach
                && (one.IsDead() || before - one.fHealth_s > Share * one.CurrentStatus!.MaxHealth));
            if (hit.Count > 0) telling++;
            hurt += hit.Count;
            kills += hit.Count(one => one.IsDead());
            ownDeaths += hit.Contains(me) && me.IsDead() ? 1 : 0;
            // The player may have shot somebody in the same step, so no more than the drum's dead
            // are credited: 2 new kills with 1 dead by the drum give 1.
            ownKills += Math.Min(me.kill - myKills, hit.Count(one => one.IsDead()));
        }
    }
}
