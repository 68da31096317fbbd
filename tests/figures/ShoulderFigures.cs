/*
 * Plays whole matches on each map with QuickHand at the mouse and keys, in fixed steps of time.
 * After each step it notes on which side of the camera the player's head is, and compares this
 * with the side seen earlier in the same burst.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How often the camera goes over the other shoulder while the player fires and hardly turns. SEEDS asks for more matches.
static class ShoulderFigures
{
    const float Step = .02f, Longest = 240, Beside = .2f, Turned = 40;      // metres; degrees

    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"shoulders.{map.Level}", "of 100 bursts change shoulders",
        () => Play(map.Level), Long: true) { Most = 0 });

    static double Play(string level)
    {
        int bursts = 0, changes = 0;
        // Both counts run on through all seeds, so a match with many bursts weighs more than one
        // with few.
        for (int seed = 1; seed <= Figure.Setting("SEEDS", 1); seed++) Play(level, seed, ref bursts, ref changes);
        System.Console.WriteLine($"  {level}: {changes} of {bursts}");
        return 100.0 * changes / System.Math.Max(1, bursts);
    }

    static void Play(string level, int seed, ref int bursts, ref int changes)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = PVPBotDeathMatchTab.eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, player) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new QuickHand());
        int side = 0;
        float turned = 0, began = 0;
        bool fired = false;
        while (mode.GameResult == eResult.None)
        {
            player.Act(me);
            Loop.Step(Step);
            // Whoever walks, dies or zooms ends the burst here, and what follows counts as a new
            // one.
            bool fires = me.eActionState == EActionState.Fire && !me.IsMoving() && !me.IsDead() && !GameCamera.Current!.IsSniperZoom;
            turned += new Vector2(Input.Axis("Mouse X"), Input.Axis("Mouse Y")).Length();
            if (fires && !fired) (bursts, turned, side, began) = (bursts + 1, 0, 0, Clock.Now);
            fired = fires;
            if (!fires) continue;
            var eye = Camera.Main!.Object;
            // Positive when the head is to the right of the camera. Within .2 m of the middle
            // neither side counts.
            float beside = Vector3.Dot(me.HeadPosition - eye.Position, eye.Right);
            int now = beside > Beside ? 1 : beside < -Beside ? -1 : 0;
            // From 1 to -1 after a turn of 12 degrees is a change; after 55 degrees it is not,
            // since the player turned the view himself.
            if (now != 0 && side != 0 && now != side && turned < Turned)
            {
                changes++;
                System.Console.WriteLine($"    {LevelPlan.NameOf(me.waypointCurrent!)} after {Clock.Now - began:0.00} s, turned {turned:0}, back {me.HasBackToCover} corner {me.IsAtCorner} lean {me.LeansOut:0.0}, enemy "
                    + $"{(me.NearestEnemy() is var foe && foe != null ? Vector3.Distance(foe.position, me.position) : 0):0.0} m");
            }
            // Passing through the middle keeps the old side, so a slow swing across is still
            // noticed. Each new side starts the turn from zero.
            if (now != 0) { if (now != side) turned = 0; side = now; }
        }
        MatchFigures.End();
    }
}
