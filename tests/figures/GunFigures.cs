/*
 * Plays online matches in one mode with a LedHand in the player's place, while a single GunWatch
 * gathers over all of them. The figure itself is only the number of kills by all soldiers, the
 * player's included, and has no goal; what the watch found about the guns stands in the line
 * printed after each match.
 */
using System.Linq;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.eGameMode;

namespace Figures;

/// Which of the computer's guns cause the deaths in a recruit's matches on the servers. SEEDS asks for so many, PLAYED says how many he has behind him.
static class GunFigures
{
    static readonly int seeds = Figure.Setting("SEEDS", 6), first = Figure.Setting("FIRST", 1), played = Figure.Setting("PLAYED", 4);

    public static IEnumerable<Figure> All =>
    [
        new("guns.team", "kills", () => Play(Normal_Team_DeathMatch_Mode), Long: true),
        new("guns.alone", "kills", () => Play(Normal_Individual_DeathMatch_Mode), Long: true),
    ];

    static double Play(eGameMode mode)
    {
        var guns = new GunWatch();
        int kills = 0;
        for (int seed = first; seed < first + seeds; seed++)
        {
            using var match = new OnlineMatch(seed: seed);
            NewcomerFigures.Remember(match.Host, played);
            var lobby = match.Host.Servers.Lobby;
            var maps = mode == Normal_Individual_DeathMatch_Mode ? lobby.OpenMaps : lobby.TeamMaps;
            // Consecutive seeds go through the maps in turn: with four maps, seeds 1 to 6 take
            // maps 1, 2, 3, 0, 1, 2.
            match.Map = maps[seed % maps.Length];
            match.Begin(mode);
            PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(mode)] = [played, 0, 0, 0, 0, 0, 0];
            // Called for each match, although the watch itself is kept, so the printed line can
            // tell the guns so far.
            guns.Begin();
            var me = match.Host.Soldier;
            using var hand = new LedHand();
            while (match.Host.IsPlaying && !match.Host.SeesResult)
            {
                hand.Obey(me);
                match.Play(match.Host.Line.Seconds);
                guns.Look(me, match.Host.Soldiers);
            }
            // Summed before the return to the lobby, while the soldiers of this match are still at
            // hand.
            kills += match.Host.Soldiers.Sum(one => (int)one.kill);
            System.Console.WriteLine($"  {match.Map} {seed}: {me.kill} kills, {me.death} deaths, {match.Host.Mode.Time.Elapsed:0} s; so far {guns}");
            match.ReturnToLobby();
        }
        return kills;
    }
}
