/*
 * Plays a whole match on each level with a scripted hand and samples the picture whenever the
 * player has stood still for a moment. A sample is bad if near scenery fills too much of it or too
 * little of his body is in sight. `Play` prints the worst samples with their places and returns
 * the bad ones' share, for which `Filled` casts a grid of rays.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How often the player at a cover does not see himself, or little else than what stands right before the lens. SEED asks for another match.
static class LensFigures
{
    const float Step = .02f, Longest = 240, Settles = .5f, Apart = .25f;        // seconds
    const float CloseBy = 2.6f, MostFilled = .4f, LeastOfHim = .4f;             // metres from the lens; shares of the picture, and of him
    const int Columns = 32, Rows = 18, Shown = 10;

    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"lens.{map.Level}", "% of his pictures lack him or are filled by what is close",
        () => Play(map.Level, Figure.Setting("SEED", 1)), Long: true) { Most = 3 });

    static double Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = PVPBotDeathMatchTab.eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, player) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new QuickHand());
        var (view, body, bad, all) = (GameCamera.Current!, SeenBody.Of(me), new List<(float Loss, string Told)>(), 0);
        for (float stands = 0, next = 0; mode.GameResult == eResult.None;)
        {
            player.Act(me);
            Loop.Step(Step);
            // Health is filled up again below 300 so that he lives on and more samples come; a
            // death is still possible and is handled below.
            if (!me.IsDead() && me.fHealth_s < 300) me.InitHealth();
            // Moving, dying or looking through the scope starts the count anew. At .02 s a step,
            // half a second takes about 25 steps.
            stands = me.IsDead() || me.IsMoving() || view.IsSniperZoom ? 0 : stands + Step;
            if (stands < Settles || Clock.Now < next) continue;
            next = Clock.Now + Apart;
            all++;
            // A body drawn at less than half opacity counts as not seen at all, whatever is in its
            // way.
            float filled = Filled(view), seen = me.BodyRenderer!.Opacity < .5f ? 0 : body.ShareInSight(view, view.cameraConflictLayermask);
            if (filled > MostFilled || seen < LeastOfHim)
                bad.Add((filled - seen, $"{filled:0.00} filled, {seen:0.00} of him: {LevelPlan.NameOf(me.waypointCurrent!)}, {me.eActionState}, {Clock.Now:0.0} s"));
        }
        foreach (var (_, told) in bad.OrderByDescending(one => one.Loss).Take(Shown)) System.Console.WriteLine("    " + told);
        System.Console.WriteLine($"  {level}: {bad.Count} of {all}");
        MatchFigures.End();
        return 100.0 * bad.Count / all;
    }

    // By scenery, except for the ground.
    static float Filled(GameCamera view)
    {
        const float Flat = .9f;
        var camera = view.cameraComp;
        int filled = 0;
        for (int x = 0; x < Columns; x++)
            for (int y = 0; y < Rows; y++)
            {
                // Through the middle of each of the 576 cells.
                var (_, way) = camera.ScreenRay(new((x + .5f) * Screen.Width / Columns, (y + .5f) * Screen.Height / Rows));
                // The cosine between ray and view. Dividing by it makes each ray begin on the near
                // plane and end on the plane 2.6 m ahead, at the picture's edges as in its middle;
                // at .8 a ray is 1.25 times as long.
                float depth = Vector3.Dot(way, camera.Object.Forward);
                var begin = camera.Object.Position + way * (camera.Near / depth);
                // Surfaces that face up within about 26 degrees of level pass for ground and do
                // not count; walls and ceilings do.
                if (Physics.Ray(begin, way, out var hit, (CloseBy - camera.Near) / depth, view.cameraConflictLayermask) && hit.Normal.Y < Flat) filled++;
            }
        return (float)filled / (Columns * Rows);
    }
}
