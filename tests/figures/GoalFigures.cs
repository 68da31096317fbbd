using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using Xunit;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// On every map a match against bots of any difficulty and one on the servers must reach their goal before the clock ends them.
/// The servers' bots are as good as the player, who is a recruit: no match takes longer. SEEDS asks for the longest of so many.
static class GoalFigures
{
    const int MatchSeconds = 600, LongestForIdler = 540, SecondsAKill = 40, IdleSeconds = 20;

    static readonly int seeds = Figure.Setting("SEEDS", 1);

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => (Figure[])
    [
        new($"goal.{map.Level}.bots", "s", () => Longest(seed => AgainstBots(map.Level, seed)), Long: true, Most: MatchSeconds - 1),
        new($"goal.{map.Level}.idler", "s", () => Longest(seed => WithIdler(map.Level, seed)), Long: true, Most: LongestForIdler),
        new($"goal.{map.Level}.online", "s", () => Longest(seed => Online(map.Level, map.Teams, seed)), Long: true, Most: MatchSeconds - 1),
    ]);

    static double Longest(Func<int, double> match) => Enumerable.Range(1, seeds).Max(match);

    static double AgainstBots(string level, int seed) =>
        Enum.GetValues<eDifficulty>().Max(difficulty => AgainstBots(level, seed, difficulty));

    static double AgainstBots(string level, int seed, eDifficulty difficulty)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Watch = true, Difficulty = difficulty }, seed);
        while (GameRegistry.Current!.IsMultiGamePlayStart) Loop.Step(SteppedLine.Step);
        double took = InGameScene.Current!.GameMode!.Time.Elapsed;
        MatchFigures.End();
        return took;
    }

    /// Against bots of any difficulty, with an ordinary player who stands still half of the time.
    static double WithIdler(string level, int seed) => Enum.GetValues<eDifficulty>().Max(difficulty => WithIdler(level, seed, difficulty));

    static double WithIdler(string level, int seed, eDifficulty difficulty)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = difficulty, Seconds = 2 * MatchSeconds }, seed);
        var mode = InGameScene.Current!.GameMode!;
        using (var player = new FairPlayer())
            while (mode.GameResult == eResult.None)
            {
                if (Clock.Now % (2 * IdleSeconds) < IdleSeconds) player.Act();
                else Input.FeedKey(Key.MouseLeft, false);
                Loop.Step(SteppedLine.Step);
            }
        double took = mode.Time.Elapsed;
        MatchFigures.End();
        return took;
    }

    static double Online(string level, bool teams, int seed)
    {
        using var match = new OnlineMatch(seed: seed);
        var lobby = match.Host.Servers.Lobby;
        match.Map = (teams ? lobby.TeamMaps : lobby.OpenMaps).First(map => GameFactory.Find<ovBattleInfo>(map)!.strSceneName == level);
        match.Begin(teams ? eGameMode.Normal_Team_DeathMatch_Mode : eGameMode.Normal_Individual_DeathMatch_Mode, MatchSeconds);
        for (int second = 1; match.Host.IsPlaying && second < 2 * MatchSeconds; second++, match.Play(1))
            if (second % SecondsAKill == 0) DoHisShare(match.Host);
        match.Until(() => match.Host.SeesResult);
        double took = match.Host.Mode.Time.Elapsed;
        match.ReturnToLobby();
        Assert.Empty(match.Host.Problems);
        return took;
    }

    // On the servers no bot can take the player's place. He kills as often as a middling one would.
    static void DoHisShare(OnlinePlayer player)
    {
        foreach (var enemy in player.Enemies.Where(one => !one.IsDead()).Take(1)) player.Kill(enemy);
    }
}
