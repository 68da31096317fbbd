using System.Linq;
using System.Numerics;
using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How a match ends for the player who makes the last kill, at some covers of a level: three pictures of each.
/// FINISHES=FOLDER FINISHES_LEVEL=3vs3_freighter FINISHES_COUNT=4 ./test FinishView
public sealed class FinishViewTests
{
    [Fact]
    public void The_last_kill()
    {
        string? folder = Environment.GetEnvironmentVariable("FINISHES"), level = Environment.GetEnvironmentVariable("FINISHES_LEVEL");
        Assert.SkipWhen(folder == null || level == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        Window.Open("Finishes", Screen.Width, Screen.Height, hidden: true);
        using (var match = new LocalMatch(level!, plan: new() { Bots = 3, Seconds = 1800 }))
        {
            match.PauseBots();
            var (me, victim, camera) = (match.Me, match.Bots[^1], GameCamera.Current!);
            match.Until(() => me.bFirstMoveArrived);
            camera.cameraComp.Enabled = false;
            int count = int.Parse(Environment.GetEnvironmentVariable("FINISHES_COUNT") ?? "4");
            foreach (var point in Scene.All<MultyCoverPoint>().Where((_, index) => index % 5 == 2).Take(count).ToList())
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
                camera.cameraComp.Enabled = true;
                match.Kill(victim, by: me);
                GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, true);
                foreach (string when in (string[])["1", "2", "3"])
                {
                    match.Play(.8f);
                    for (int frame = 0; frame < 2; frame++, Thread.Sleep(60)) Loop.Step(0);
                    Window.SaveScreenshot(Path.Combine(folder!, $"{level}-{LevelPlan.NameOf(point).Replace('/', '-')}-{when}.png"));
                    match.Frames();
                }
                camera.cameraComp.Enabled = false;
                match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
                GameUI.instance.OnGameEnd_StopEffect();
            }
        }
        Window.Close();
    }
}
