using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// How a match ends for the player who makes the last kill, at some covers of a level: its first moment and three later ones.
/// FINISHES=FOLDER FINISHES_LEVEL=3vs3_freighter FINISHES_COUNT=4 ./test FinishView
public sealed class FinishViewTests
{
    [Fact]
    public void The_last_kill()
    {
        using var view = new ViewedMatch("FINISHES", bots: 3);
        var (match, me, victim) = (view.Match, view.Match.Me, view.Match.Bots[^1]);
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, index) => index % 5 == 2).Take(view.Count).ToList())
        {
            match.Until(() => !victim.IsDead() && !victim.IsMoving(), 30);
            match.Play(3.2f);
            victim.WarpToWaypoint(point);
            victim.SetCoverType();
            var from = Scene.All<MultyCoverPoint>().Where(other => Vector3.Distance(other.position, point.position) is > 9 and < 22
                && Vector3.Dot(Vector3.Normalize(other.position - point.position), point.forward) > .7f).FirstOrDefault();
            if (from == null) continue;
            me.WarpToWaypoint(from);
            me.RotateViewLookAt(victim.GetAimTarget(0), true, false);
            match.Play(.6f);
            view.Camera.Enabled = true;
            match.Kill(victim, by: me);
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, true);
            match.Frames(3);
            Keep("0");
            foreach (string when in (string[])["1", "2", "3"])
            {
                match.Play(.8f);
                Keep(when);
            }
            view.Camera.Enabled = false;
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            GameUI.instance.OnGameEnd_StopEffect();

            void Keep(string when) => view.Keep($"{view.Level}-{LevelPlan.NameOf(point)}-{when}");
        }
    }
}
