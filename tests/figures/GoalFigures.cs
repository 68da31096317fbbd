using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using Xunit;

namespace Figures;

/// On every map a match against bots and one on the servers must reach their goal before the clock ends them.
/// The bots do it all: on the servers the player only stands by.
static class GoalFigures
{
    const int MatchSeconds = 600;

    public static IEnumerable<Figure> All => PvpLevels.All().SelectMany(map => (Figure[])
    [
        new($"goal.{map.Level}.bots", "s", () => AgainstBots(map.Level), Long: true, Most: MatchSeconds - 1),
        new($"goal.{map.Level}.online", "s", () => Online(map.Level, map.Teams), Long: true, Most: MatchSeconds - 1),
    ]);

    static double AgainstBots(string level)
    {
        MatchFigures.OpenMatch(window: false, level);
        while (GameRegistry.Current!.IsMultiGamePlayStart) Loop.Step(SteppedLine.Step);
        double took = InGameScene.Current!.GameMode!.Time.Elapsed;
        MatchFigures.End();
        return took;
    }

    static double Online(string level, bool teams)
    {
        using var match = new OnlineMatch();
        var lobby = match.Host.Servers.Lobby;
        match.Map = (teams ? lobby.TeamMaps : lobby.OpenMaps).First(map => GameFactory.Find<ovBattleInfo>(map)!.strSceneName == level);
        match.Begin(teams ? eGameMode.Normal_Team_DeathMatch_Mode : eGameMode.Normal_Individual_DeathMatch_Mode, MatchSeconds);
        match.Until(() => match.Host.SeesResult, MatchSeconds + 10);
        double took = match.Host.Mode.Time.Elapsed;
        match.ReturnToLobby();
        Assert.Empty(match.Host.Problems);
        return took;
    }
}
