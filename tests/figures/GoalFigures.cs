using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using Xunit;
using static Game.eGameMode;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// On every map a match against bots of any difficulty and one on the servers must reach their goal before the clock ends them.
/// The servers' bots are as good as the player, who is a recruit: no match takes longer. SEEDS asks for the longest of so many.
static class GoalFigures
{
    const int MatchSeconds = 600, LongestForIdler = 540, ShortestForSnipers = 300;
    const int SecondsAKill = 40, SecondsAKillBySniper = 120, IdleSeconds = 20;

    static readonly int seeds = Figure.Setting("SEEDS", 1);

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => Of(map.Level, map.Teams));

    static IEnumerable<Figure> Of(string level, bool teams)
    {
        yield return Match("bots", seed => AgainstBots(level, seed));
        yield return Match("idler", seed => WithIdler(level, seed)) with { Most = LongestForIdler };
        yield return Match("online", seed => Online(level, teams ? Normal_Team_DeathMatch_Mode : Normal_Individual_DeathMatch_Mode, seed));
        if (!teams) yield break;
        yield return Match("snipers", seed => Online(level, Normal_Team_Sniper_Mode, seed)) with { Least = ShortestForSnipers, Most = LongestForIdler };

        Figure Match(string name, Func<int, double> match) =>
            new($"goal.{level}.{name}", "s", () => Longest(match), Long: true, Most: MatchSeconds - 1);
    }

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

    static double Online(string level, eGameMode mode, int seed)
    {
        using var match = new OnlineMatch(seed: seed);
        var lobby = match.Host.Servers.Lobby;
        bool teams = mode != Normal_Individual_DeathMatch_Mode;
        match.Map = (teams ? lobby.TeamMaps : lobby.OpenMaps).First(map => GameFactory.Find<ovBattleInfo>(map)!.strSceneName == level);
        match.Begin(mode, MatchSeconds);
        for (int second = 1; match.Host.IsPlaying && second < 2 * MatchSeconds; second++, match.Play(1))
            if (second % (mode == Normal_Team_Sniper_Mode ? SecondsAKillBySniper : SecondsAKill) == 0) DoHisShare(match.Host);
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
