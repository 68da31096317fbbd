using System.Linq;
using System.Numerics;
using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How the player lies after his death, as he sees it, behind every fourth cover of a level: shot from ahead, behind and the side.
/// FALLS=FOLDER FALLS_LEVEL=ffa_Desert FALLS_COUNT=4 ./test FallView. Every fourth time he falls by his clip, as on a weak machine.
public sealed class FallViewTests
{
    static readonly float[] bearings = [0, 180, 90, -90];

    [Fact]
    public void The_fallen()
    {
        string? folder = Environment.GetEnvironmentVariable("FALLS"), level = Environment.GetEnvironmentVariable("FALLS_LEVEL");
        Assert.SkipWhen(folder == null || level == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        Window.Open("Falls", Screen.Width, Screen.Height, hidden: true);
        using (var match = new LocalMatch(level!, plan: new() { Bots = 1, Seconds = 1800 }))
        {
            match.PauseBots();
            var (me, killer, camera) = (match.Me, match.Bots[0], GameCamera.Current!);
            match.Until(() => me.bFirstMoveArrived);
            camera.cameraComp.Enabled = false;
            int count = int.Parse(Environment.GetEnvironmentVariable("FALLS_COUNT") ?? "4");
            var points = Scene.All<MultyCoverPoint>().Where((_, index) => index % 4 == 1).Take(count).ToList();
            for (int i = 0; i < points.Count; i++)
            {
                var point = points[i];
                match.Until(() => !me.IsDead() && !me.IsMoving());
                me.bGodMode = false;
                me.WarpToWaypoint(point);
                me.SetCoverType();
                me.rViewRotation.FromLookDirection(point.forward, Vector3.UnitY);
                killer.Object.Position = point.position + Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, bearings[i % 4])) * 9;
                match.Play(1);
                me.bPlayerRagdollEnable = i % 4 != 3;
                match.Kill(me, by: killer);
                match.Play(1.6f);
                Keep("early");
                match.Play(2);
                Keep("late");

                void Keep(string when)
                {
                    camera.cameraComp.Enabled = true;
                    for (int frame = 0; frame < 3; frame++, Thread.Sleep(60)) Loop.Step(0);
                    Window.SaveScreenshot(Path.Combine(folder!, $"{level}-{i}-{LevelPlan.NameOf(point).Replace('/', '-')}-{when}.png"));
                    match.Frames();
                    camera.cameraComp.Enabled = false;
                }
            }
        }
        Window.Close();
    }
}
