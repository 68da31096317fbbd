/*
 * Measures how many seconds pass between the first hit on an idle player and his death. Online and
 * AgainstBots each set up a match and pass the player, one enemy and a way to advance time to
 * Shortest. That runs Duel at several distances and places, prints the times and returns the
 * smallest.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;
using WholeClient.Tests;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// How long a player who stands there and does nothing lives, from one enemy's first hit on: whether there is time for an answer.
/// "duel.online" is a recruit's team match on the servers, "duel.bots" a match against bots; TRIES asks for so many duels at each distance.
static class DuelFigures
{
    /// <summary>
    /// A higher TRIES spreads the duels over more places of the map, as the places are picked by i
    /// * count / tries.
    /// </summary>
    static readonly int tries = Figure.Setting("TRIES", 6), played = Figure.Setting("PLAYED", 1);
    static readonly string[] levels = ["3vs3_warehouse", "3vs3_whitenight", "3vs3_freighter"];
    static readonly float[] distances = [6, 12, 24];
    static readonly float[] close = [1.5f, 4];         // there the enemy stands in the open

    public static IEnumerable<Figure> All => levels.SelectMany(level => (Figure[])
    [
        Of($"duel.online.{level}", () => Online(level), 3),
        Of($"duel.bots.beginner.{level}", () => AgainstBots(level, eDifficulty.VeryEasy), 3),
        Of($"duel.bots.hardest.{level}", () => AgainstBots(level, eDifficulty.VeryHard), 0),
    ]);

    /// <summary>
    /// A least of 0, as for the hardest bots, asks for nothing and only reports the time.
    /// </summary>
    static Figure Of(string name, Func<double> measure, double least) => new(name, "s, the shortest of all", measure, Long: true, Least: least);

    static double Online(string level)
    {
        using var match = new OnlineMatch();
        NewcomerFigures.Remember(match.Host, played);
        match.Map = GameFactory.First<ovBattleInfo>(info => info.strSceneName == level)!.iFactoryIndex;
        match.BeginQuietly(eGameMode.Normal_Team_DeathMatch_Mode, 3600);
        return Shortest(match.Host.Soldier, match.Host.Enemies[0], match.Play);
    }

    static double AgainstBots(string level, eDifficulty difficulty)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Difficulty = difficulty, Seconds = 3600 });
        // Both must have finished their first move before anybody is put elsewhere.
        match.Until(() => match.Me.bFirstMoveArrived && match.Bots[0].bFirstMoveArrived);
        // From here on the enemy acts only while Duel has his controller enabled.
        match.PauseBots();
        return Shortest(match.Me, match.Bots[0], match.Play);
    }

    /// <summary>
    /// Stays at infinity if no duel ended in a death that counts.
    /// </summary>
    static double Shortest(CharacterHuman me, CharacterHuman enemy, Action<float> play)
    {
        var points = Scene.All<CoverPoint>();
        List<string> story = [];
        float least = float.PositiveInfinity;
        // Takes points evenly from the whole list: of 30 points, 6 tries use 0, 5, 10, 15, 20 and
        // 25.
        foreach (float distance in close) Note(distance, i => Duel(me, enemy, points[i * points.Count / tries], null, distance, play));
        foreach (float distance in distances)
        {
            // A map may have no open pair at some distance, which is then left out.
            var pairs = (from mine in points from his in points where IsOpen(mine, his, distance) select (mine, his)).ToArray();
            if (pairs.Length > 0)
                Note(distance, i => Duel(me, enemy, pairs[i * pairs.Length / tries].mine, pairs[i * pairs.Length / tries].his, distance, play));
        }
        System.Console.WriteLine("  " + string.Join("; ", story));
        return least;

        void Note(float distance, Func<int, float?> duel)
        {
            // OfType drops the duels that gave null; the order puts the shortest life first.
            var lives = Enumerable.Range(0, tries).Select(duel).OfType<float>().Order().ToList();
            if (lives.Count > 0) least = MathF.Min(least, lives[0]);
            story.Add($"{distance} m: {string.Join(' ', lives.Select(life => $"{life:0.0}"))}");
        }
    }

    static bool IsOpen(WayPoint mine, WayPoint his, float distance)
    {
        const float Eye = 1.4f, Belt = .9f;
        // Within 30 % of the distance: for 12 that is between 8.4 and 15.6. The free line runs
        // from the enemy's eye to the player's belt, as it is the enemy who has to shoot.
        return MathF.Abs(Vector3.Distance(mine.position, his.position) - distance) < distance * .3f
            && LineOfSight.IsFreeToShoot(his.position + Vector3.UnitY * Eye, mine.position + Vector3.UnitY * Belt);
    }

    /// None if he has not killed him where he put him.
    static float? Duel(CharacterHuman me, CharacterHuman enemy, WayPoint mine, WayPoint? his, float distance, Action<float> play)
    {
        const float Longest = 40, Frame = .02f;
        // An earlier duel may have left him hurt, which would shorten this one. Being killed
        // brings him back with full health.
        if (me.fHealth_s < me.CurrentStatus!.MaxHealth)         // he comes back well
        {
            enemy.DeliverHit(me, new() { attackerTop = enemy, fDamageAmount = 10_000 });
            for (float waited = 0; waited < 2 && !me.IsDead(); waited += Frame) play(Frame);
        }
        // Waits until he is back, stands still and can be hurt, but no longer than 20 s.
        for (float waited = 0; waited < 20 && (me.IsDead() || me.IsMoving() || me.Invincible || me.bGodMode); waited += Frame) play(Frame);
        me.WarpToWaypoint(mine);
        if (his != null) enemy.WarpToWaypoint(his);
        else
        {
            enemy.waypointCurrent = null;
            enemy.WarpPosition(mine.position - mine.Object.Forward * distance);
        }
        // He faces the enemy, so that he is not shot from behind.
        me.RotateViewLookAt(enemy.position + Vector3.UnitY, true, false);
        enemy.Controller!.Enabled = true;
        float hitAt = 0, health = me.fHealth_s;
        for (float took = 0; took < Longest && !me.IsDead(); took += Frame)
        {
            play(Frame);
            // Zero stands for not hit yet, so only the first loss of health sets the time.
            if (hitAt == 0 && me.fHealth_s < health) hitAt = Clock.Now;
        }
        enemy.Controller!.Enabled = false;
        // Otherwise a button he held down in this duel could still be pressed in the next.
        enemy.GameInput!.ClearActionButton();
        // First hit at 103.2 and dead at 104.7 gives 1.5; a death in the same step as the first
        // hit gives 0. If he outlives the 40 s there is no value.
        return me.IsDead() && hitAt > 0 ? Clock.Now - hitAt : null;
    }
}
