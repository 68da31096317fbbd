using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;
using static Game.PVPBotDeathMatchTab;

namespace Figures;

/// How large the player sees whom he fires at: half of them stand higher in a picture of 720 lines than this. Told beside it: how many of those
/// who see him his picture shows, at rest and while he fires, and how many of his shots hit. SEEDS asks for more matches.
static class SizeFigures
{
    const float Step = .02f, Longest = 240, Apart = .1f;        // seconds
    const float NearAim = 6, Height = 1.7f;                     // degrees from the cross-hair; metres

    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"size.{map.Level}", "pixels high stands whom he fires at",
        () => Enumerable.Range(1, Figure.Setting("SEEDS", 1)).Average(seed => Play(map.Level, seed)), Long: true));

    static double Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, player) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new QuickHand());
        var sizes = new List<float>();
        var (inPicture, all) = (new int[2], new int[2]);
        int shots = 0, hits = 0;
        for (float next = 0; mode.GameResult == eResult.None;)
        {
            player.Act(me);
            Loop.Step(Step);
            if (!me.IsDead() && me.fHealth_s < 300) me.InitHealth();
            if (me.IsDead() || GameCamera.Current!.IsSniperZoom) continue;
            var eye = Camera.Main!.Object;
            if (me.currentWeapon!.fTimeElapseLastShot == 0)
            {
                shots++;
                if (me.AimedAt != null) hits++;
            }
            if (Clock.Now < next) continue;
            next = Clock.Now + Apart;
            int fires = me.eActionState == EActionState.Fire ? 1 : 0;
            foreach (var enemy in me.VisibleEnemies)
            {
                if (!LineOfSight.IsFree(me.HeadPosition, enemy.HeadPosition)) continue;
                all[fires]++;
                if (InView.IsOnScreen(InView.Chest(enemy))) inPicture[fires]++;
                if (fires > 0 && InView.AngleTo(InView.Chest(enemy)) < NearAim)
                    sizes.Add(Height * 360 / MathF.Tan(float.DegreesToRadians(Camera.Main.FieldOfView / 2)) / Vector3.Distance(enemy.position, eye.Position));
            }
        }
        sizes.Sort();
        System.Console.WriteLine($"  {level} {seed}: of those who see him {100 * inPicture[0] / Math.Max(1, all[0])} % are in the picture at rest, "
            + $"{100 * inPicture[1] / Math.Max(1, all[1])} % as he fires; {100 * hits / Math.Max(1, shots)} % of {shots} shots at an enemy; "
            + $"the smallest tenth {sizes[sizes.Count / 10]:0}");
        MatchFigures.End();
        return sizes[sizes.Count / 2];
    }
}
