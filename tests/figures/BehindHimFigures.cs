/*
 * Plays a match for each seed on every level, with QuickHand giving the player's input, and
 * samples the picture about every Apart seconds. Play counts the enemies near the cross-hair of
 * whom head or chest is seen, and among them those of whom one of the two is covered; All averages
 * the resulting percentages over the seeds. A sample has a fixed order: the picture is asked
 * before Loop.Step and read after it.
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

/// How much of the time in which an enemy near the cross-hair shows head or chest the player's own soldier, weapon or pack lies over one of them.
/// SEEDS asks for more matches.
static class BehindHimFigures
{
    const float Step = .02f, Longest = 240, Apart = .1f;        // seconds
    /// <summary>
    /// 250 / 720 is about .35 of the height. IsNearAim multiplies the sideways offset by the
    /// aspect, so the limit is a circle and not an ellipse on a wide picture.
    /// </summary>
    const float NearAim = 250 / 720f, Farthest = 60;            // of the picture's height; metres
    const float Chest = .75f, MiddleOfHelmet = .1f;             // of the way up to his head; metres above the joint
    const int Shown = 12;

    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"behind.{map.Level}", "% of the time his own soldier lies over an enemy near the cross-hair",
        () => Enumerable.Range(1, Figure.Setting("SEEDS", 1)).Average(seed => Play(map.Level, seed)), Long: true) { Most = 2 });

    static double Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, player) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new QuickHand());
        var (picture, times, last) = (FightPicture.Of(me), new List<(int Looks, string Told)>(), new Dictionary<CharacterHuman, (float At, int Index)>());
        int seen = 0, hidden = 0;
        for (float next = 0; mode.GameResult == eResult.None;)
        {
            player.Act(me);
            bool looks = Clock.Now > next && !me.IsDead() && !GameCamera.Current!.IsSniperZoom;
            if (looks) picture.Ask();
            Loop.Step(Step);
            if (!looks) continue;
            next = Clock.Now + Apart;
            foreach (var enemy in me.VisibleEnemies)
            {
                if (Vector3.Distance(enemy.position, me.position) > Farthest || !IsNearAim(enemy)) continue;
                var (head, chest) = (enemy.HeadPosition + Vector3.UnitY * MiddleOfHelmet, Vector3.Lerp(enemy.position, enemy.HeadPosition, Chest));
                if (!picture.Sees(head) && !picture.Sees(chest)) continue;
                seen++;
                // One covered point is enough: an enemy whose head is hidden counts although his
                // chest is free.
                if (!picture.HidesSeen(head) && !picture.HidesSeen(chest)) continue;
                hidden++;
                // A covered look less than .25 s after the last one at the same enemy lengthens
                // that stretch; a later one opens a new entry, whose text tells how it began.
                bool goesOn = last.TryGetValue(enemy, out var before) && Clock.Now < before.At + 2.5f * Apart;
                if (!goesOn) times.Add((0, $"{Clock.Now:0.0} s, one {Vector3.Distance(enemy.position, me.position):0} m away at {Camera.Main!.WorldToViewport(chest):0.00}, "
                    + $"{LevelPlan.NameOf(me.waypointCurrent!)}, {(me.IsMoving() ? "runs" : me.eActionState)}"));
                int index = goesOn ? before.Index : times.Count - 1;
                times[index] = times[index] with { Looks = times[index].Looks + 1 };
                last[enemy] = (Clock.Now, index);
            }
        }
        foreach (var (looks, told) in times.OrderByDescending(one => one.Looks).Take(Figure.Setting("SHOWN", Shown))) System.Console.WriteLine($"    for {looks * Apart:0.0} s: {told}");
        System.Console.WriteLine($"  {level} {seed}: {hidden} of {seen} looks, in {times.Count} stretches");
        MatchFigures.End();
        // A match without a single enemy to judge gives 0 and not a division by zero.
        return 100.0 * hidden / Math.Max(1, seen);
    }

    static bool IsNearAim(CharacterHuman enemy)
    {
        var at = Camera.Main!.WorldToViewport(enemy.GetAimTarget(0));
        return at.Z > 0 && new Vector2((at.X - .5f) * Camera.Main.Aspect, at.Y - .5f).Length() < NearAim;
    }
}
