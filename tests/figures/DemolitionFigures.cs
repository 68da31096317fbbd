using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.DemolitionMode;

namespace Figures;

/// Whether both sides of a demolition have a chance: whole matches on the real servers, in which the computer plays everybody. SEEDS asks
/// for so many on each map.
static class DemolitionFigures
{
    const int MatchSeconds = 3600, LongestRound = 400;
    static readonly int seeds = Figure.Setting("SEEDS", 24);        // some four rounds each; those of 8 matches scatter by 9 %

    sealed record Round(bool ForAttackers, bool Planted, bool Defused, float Seconds, bool Tried);

    public static IEnumerable<Figure> All => PvpLevels.All().Where(map => map.Teams).SelectMany(map => Of(map.Level));

    static IEnumerable<Figure> Of(string level)
    {
        Lazy<Round[]> rounds = new(() => [.. Enumerable.Range(1, seeds).SelectMany(seed => Play(level, seed))]);
        yield return Share("attackers.win", round => round.ForAttackers, (40, 70));       // a lone newcomer is always one of them
        yield return Share("planted", round => round.Planted, (50, 100));
        yield return Share("defused", round => round.Defused, (10, 50));
        yield return new($"demolition.{level}.stopped", "% of the rounds in which somebody has begun to defuse",
            () => rounds.Value.Where(round => round.Tried).Select(round => round.ForAttackers ? 100 : 0).DefaultIfEmpty(0).Average(), Long: true);
        yield return new($"demolition.{level}.round", "s", () => rounds.Value.Select(round => round.Seconds).Order()
            .ElementAt(rounds.Value.Length / 2), Long: true, Least: 30, Most: 180);

        Figure Share(string name, Func<Round, bool> counts, (int Least, int Most) range) => new($"demolition.{level}.{name}", "% of rounds",
            () => rounds.Value.Average(round => counts(round) ? 100 : 0), Long: true, range.Least, range.Most);
    }

    static List<Round> Play(string level, int seed)
    {
        using var match = new OnlineMatch(seed: seed);
        var player = match.Host;
        NewcomerFigures.Remember(player, 1);        // his very first would be easy
        match.Map = player.Servers.Lobby.TeamMaps.First(map => GameFactory.Find<ovBattleInfo>(map)!.strSceneName == level);
        match.Load(eGameMode.Normal_Team_Demolition_Mode, MatchSeconds);
        match.Until(() => player.IsPlaying);
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(eGameMode.Normal_Team_Demolition_Mode)] = [1, 0, 0, 0, 0, 0, 0];
        player.CloseGuide();
        HandOver(player.Soldier);
        var (rounds, mode) = (new List<Round>(), player.Demolition);
        while (mode.GameResult == eResult.None)
        {
            bool planted = false, tried = false;
            float took = match.Until(() =>
            {
                planted |= mode.IsAlreadyBombInstalled();
                tried |= mode.IsAlreadyBombInstalled() && player.Soldiers.Any(soldier => soldier.WorksBomb && Util.IsDefenceTeam(soldier));
                return mode.playState == eGameState.RoundEnd;
            }, LongestRound);
            mode.CheckRoundEnd(out var winner, out var how);
            rounds.Add(new(winner == ETeam.Red, planted, how == eRoundResult.BombDefused, took, tried));
            match.Until(() => mode.playState == eGameState.RoundStart || mode.GameResult != eResult.None);
        }
        return rounds;
    }

    /// The computer plays the player's soldier too.
    static void HandOver(CharacterHuman soldier)
    {
        soldier.Controller!.Enabled = false;
        var brain = new SceneObject("Brain").Add<MercenaryAIController>();
        brain.Object.SetParent(soldier.Object, Keep.Nothing);
        brain.Possess(soldier);
        soldier.GameInput = GameEngine.instance!.CreateGameInput(brain.Object, isAI: true);
        brain.InitialCommandControl();
    }
}
