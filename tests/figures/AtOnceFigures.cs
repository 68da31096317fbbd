/*
 * Counts the deaths in which most of the player's health went within a moment. All builds a figure
 * for each map and difficulty, one for online play, and one for the bomb mode on maps with teams.
 * Play and PlayOnline only open a match and pass Watch two delegates, one telling whether it goes
 * on and one advancing it, so that both kinds are judged by the same loop.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.eGameMode;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// How often a player falls to bots before he could see it and duck, in practice on each difficulty and online. Half of the matches are
/// played by one who does what the display tells him, half by one who wanders. SEEDS asks for more on each map, TELL=1 tells of each such death.
static class AtOnceFigures
{
    const float Most = .85f, Within = 1.2f;         // of his full health; seconds
    static readonly int seeds = Figure.Setting("SEEDS", 4), first = Figure.Setting("FIRST", 1), seconds = Figure.Setting("LONG", 300);

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Enum.GetValues<eDifficulty>()
        .Select(difficulty => Of($"{map.Level}.{difficulty}", difficulty <= eDifficulty.Easy, seed => Play(map.Level, seed, difficulty)))
        .Append(Of($"{map.Level}.Online", true, seed => PlayOnline(map.Level, map.Teams ? Normal_Team_DeathMatch_Mode : Normal_Individual_DeathMatch_Mode, seed))))
        .Concat(PvpLevels.All().Where(map => map.Teams).Select(map => Of($"{map.Level}.Bomb", true, seed => PlayOnline(map.Level, Normal_Team_Demolition_Mode, seed))));

    /// <summary>
    /// Deaths of all seeds are pooled before dividing. The easy figures may reach 3 %; for the
    /// others 100 is a bound that a share cannot exceed.
    /// </summary>
    static Figure Of(string name, bool isEasy, Func<int, (int, int)> play) => new($"at.once.{name}", $"% of deaths that take most of his health in {Within} s", () =>
    {
        var (deaths, sudden) = (0, 0);
        for (int seed = first; seed < first + seeds; seed++)
        {
            var (all, atOnce) = play(seed);
            (deaths, sudden) = (deaths + all, sudden + atOnce);
        }
        System.Console.WriteLine($"  {name}: {sudden} of {deaths}");
        return 100.0 * sudden / Math.Max(1, deaths);
    }, Long: true, Most: isEasy ? 3 : 100);

    static (int Deaths, int AtOnce) Play(string level, int seed, eDifficulty difficulty)
    {
        using var match = new LocalMatch(level, seed, new() { Difficulty = difficulty, Seconds = seconds });
        return Watch(match.Me, seed, () => !match.IsOver, () => match.Frames());
    }

    static (int Deaths, int AtOnce) PlayOnline(string level, eGameMode mode, int seed)
    {
        using var match = new OnlineMatch(seed: seed);
        NewcomerFigures.Remember(match.Host, Figure.Setting("PLAYED", 3));
        match.Map = GameFactory.First<ovBattleInfo>(info => info.strSceneName == level)!.iFactoryIndex;
        match.Begin(mode, seconds);
        return Watch(match.Host.Soldier, seed, () => match.Host.IsPlaying && !match.Host.SeesResult, () => match.Play(match.Host.Line.Seconds));
    }

    static (int Deaths, int AtOnce) Watch(CharacterHuman me, int seed, Func<bool> goesOn, Action step)
    {
        using var led = new LedHand();
        using var fair = new FairPlayer();
        var (deaths, atOnce, wasDead) = (0, 0, false);
        while (goesOn())
        {
            // Odd seeds follow the display and even ones wander, so seeds 1 to 4 give two matches
            // of each.
            if (seed % 2 > 0) led.Obey(me);
            else fair.Act();
            step();
            // A death counts once, in the step where he turns from alive to dead. The match is
            // asked again because the step may have ended it, and a fall in that last step is left
            // out.
            bool falls = goesOn() && me.IsDead() && !wasDead;
            wasDead = me.IsDead();
            if (!falls) continue;
            deaths++;
            var blows = me.Harm.Blows.Where(blow => Clock.Now < blow.At + Within).ToList();
            // With 1000 as full health, blows of 850 in the last 1.2 s count as sudden and 849 do
            // not.
            if (blows.Sum(blow => blow.Amount) < Most * me.CurrentStatus!.MaxHealth) continue;
            atOnce++;
            if (Figure.Setting("TELL", 0) > 0)
                System.Console.WriteLine($"    {seed} {Clock.Now:0.0} {(me.IsMoving() ? "runs" : me.eActionState)}: {string.Join(", ", blows.Select(Tell))}");
        }
        return (deaths, atOnce);

        string Tell(Harm.Blow blow)
        {
            string told = $"-{Clock.Now - blow.At:0.00} {blow.Name} {blow.Amount:0}{(blow.IsOfBarrel ? " by barrel" : "")}";
            // A blow without a human behind it is told without weapon and distance.
            return blow.By?.GameCharacter is not CharacterHuman by || by == null ? told
                : $"{told} {by.currentWeapon!.eType} {Vector3.Distance(by.position, me.position):0} m";
        }
    }
}
