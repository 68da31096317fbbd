using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// What one steady player gets out of matches against bots: each difficulty must cost him between 15 and 30 % of his kills by deaths. In a
/// team it is the whole side that counts, since one man's share is too small to measure.
static class DifficultyFigures
{
    const float Step = .02f, LongestMatch = 600, SoonAfterReturn = 3;
    static readonly int seeds = Figure.Setting("SEEDS", 20);        // on each map; a step alone still scatters by 8 points
    static readonly string[] open = ["ffa_Desert", "ffa_RepairYard"], teams = ["3vs3_warehouse"];

    /// His side's, and of these his own. Where all are enemies he is his side.
    sealed record Score(int Kills, int Deaths, int OwnKills, int OwnDeaths, int SoonDead);

    public static IEnumerable<Figure> All => [.. Of("alone", open), .. Of("team", teams)];

    static IEnumerable<Figure> Of(string kind, string[] levels)
    {
        var scores = Enum.GetValues<eDifficulty>().ToDictionary(difficulty => difficulty, difficulty => new Lazy<Score[]>(() =>
            [.. levels.SelectMany(level => Enumerable.Range(1, seeds).Select(seed => Play(level, seed, difficulty)))]));
        var first = scores[eDifficulty.VeryEasy];
        yield return new($"difficulty.{kind}.first", "kills a death of his own",
            () => first.Value.Sum(score => score.OwnKills) / (double)first.Value.Sum(score => score.OwnDeaths), Long: true, Least: 1);
        yield return new($"difficulty.{kind}.dead.on.return", "% of deaths",
            () => 100.0 * first.Value.Sum(score => score.SoonDead) / first.Value.Sum(score => score.OwnDeaths), Long: true, Most: 10);
        foreach (var harder in Enum.GetValues<eDifficulty>()[1..])
            yield return new($"difficulty.{kind}.{harder}", "% fewer kills a death",
                () => 100 * (1 - KillsADeath(harder) / KillsADeath(harder - 1)), Long: true, Least: 15, Most: 30);

        double KillsADeath(eDifficulty difficulty) =>
            scores[difficulty].Value.Sum(score => score.Kills) / (double)scores[difficulty].Value.Sum(score => score.Deaths);
    }

    static Score Play(string level, int seed, eDifficulty difficulty)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = difficulty, Seconds = LongestMatch }, seed);
        var (me, mode) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!);
        int soonDead = 0;
        float returned = 0;
        bool wasDead = false;
        using (var player = new FairPlayer())
            for (; mode.GameResult == eResult.None; wasDead = me.IsDead())
            {
                player.Act();
                Loop.Step(Step);
                if (wasDead && !me.IsDead()) returned = Clock.Now;
                if (!wasDead && me.IsDead() && returned > 0 && Clock.Now - returned < SoonAfterReturn) soonDead++;
            }
        var side = GameRegistry.Current!.BattleRoom.Players.Where(player => player.TeamID == 0)
            .Select(player => player.GameCharacter).OfType<CharacterHuman>().ToList();
        var score = new Score(side.Sum(one => (int)one.kill), side.Sum(one => (int)one.death), me.kill, me.death, soonDead);
        System.Console.WriteLine($"  {level} {difficulty} {seed}: {score.Kills} kills, {score.Deaths} deaths, {mode.GameResult}; "
            + $"of his own {score.OwnKills} and {score.OwnDeaths}");
        MatchFigures.End();
        return score;
    }
}
