/*
 * Plays one match on each level with QuickHand and samples, about every Apart seconds while the
 * player stands alive and without the sniper zoom, how far his soldier covers the enemies in
 * sight. Play returns the hidden ones per thousand looked at, and prints each of them along with
 * the number that the larger measure would count. The picture is asked before the step and read
 * after it.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;
using Game.Tests;

namespace Figures;

/// How often the player's own soldier hides an enemy whom one would see past him, in the pictures of a match in which he looks and fires.
static class CoverFigures
{
    const float Step = .02f, Longest = 240, Apart = .2f, Farthest = 60, Most = .5f;

    public static IEnumerable<Figure> All => PvpLevels.All().Select(map => new Figure($"hides.{map.Level}", "of 1000 enemies in sight are hidden by his own soldier",
        () => Play(map.Level, 1), Long: true) { Most = 0 });

    static double Play(string level, int seed)
    {
        MatchFigures.OpenMatch(window: false, level, new() { Difficulty = PVPBotDeathMatchTab.eDifficulty.Easy, Seconds = Longest }, seed);
        var (me, mode, player) = ((CharacterHuman)GameRegistry.Current!.MyCharacter!, InGameScene.Current!.GameMode!, new QuickHand());
        var picture = FightPicture.Of(me);
        int seen = 0, hidden = 0, covered = 0;
        for (float next = 0; mode.GameResult == eResult.None;)
        {
            player.Act(me);
            bool looks = Clock.Now > next && !me.IsDead() && !me.IsMoving() && !GameCamera.Current!.IsSniperZoom;
            if (looks) next = Clock.Now + Apart;
            if (looks) picture.Ask();
            Loop.Step(Step);
            if (!looks) continue;
            foreach (var enemy in me.VisibleEnemies)
            {
                // OpenPart leaves out enemies whom the scenery hides from the camera, and the
                // pattern fails on null, so an enemy without an answer from Covers isn't counted
                // as seen.
                if (System.Numerics.Vector3.Distance(enemy.position, me.position) > Farthest || enemy.OpenPart(Camera.Main!.Object.Position) == null
                    || picture.Covers(enemy) is not var (left, all)) continue;
                seen++;
                // The two shares are judged apart: left .2 and all .7 adds to covered only, .6 and
                // .7 to both.
                if (all > Most) covered++;
                if (left <= Most) continue;
                hidden++;
                System.Console.WriteLine($"    {left:0.00} of one {System.Numerics.Vector3.Distance(enemy.position, me.position):0} m away, at "
                    + $"{Camera.Main.WorldToViewport(enemy.HeadPosition)}, {LevelPlan.NameOf(me.waypointCurrent!)}");
            }
        }
        System.Console.WriteLine($"  {level}: {hidden} hidden, {covered} would be, of {seen}");
        MatchFigures.End();
        return 1000.0 * hidden / seen;
    }
}
