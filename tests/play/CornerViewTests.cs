using System.Linq;
using System.Numerics;
using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How the player hides behind tall cover, shoots round it, looks aside and turns his back to it:
/// CORNERS=FOLDER CORNERS_LEVEL=ffa_Desert CORNERS_COUNT=4 ./test CornerView
public sealed class CornerViewTests
{
    [Fact]
    public void Behind_tall_cover()
    {
        string? folder = Environment.GetEnvironmentVariable("CORNERS"), level = Environment.GetEnvironmentVariable("CORNERS_LEVEL");
        Assert.SkipWhen(folder == null || level == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        Window.Open("Corners", Screen.Width, Screen.Height, hidden: true);
        using (var match = new LocalMatch(level!, plan: new() { Bots = 1, Seconds = 1800 }))
        {
            match.PauseBots();
            GameCamera.Current!.cameraComp.Enabled = false;
            match.Until(() => match.Me.bFirstMoveArrived);
            int count = int.Parse(Environment.GetEnvironmentVariable("CORNERS_COUNT") ?? "4");
            foreach (var corner in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).Take(count).ToList())
            {
                match.Me.WarpToWaypoint(corner);
                match.Me.SetCoverType();
                Look("rest", 0);
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.6f);
                Keep("fire");
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(1);
                Look("aside", corner.coverDirection == EWayPointCoverDirectionStyle.Left ? -70 : 70);
                Look("back", 180);

                void Look(string name, float turn)
                {
                    match.Me.rViewRotation.FromLookDirection(Vector3.Transform(corner.forward, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                    match.Me.InverseWayPointRoutine(match.Me.GetViewDirection());
                    GameCamera.Current!.InitCameraPos();
                    match.Play(1.5f);
                    Keep(name);
                }

                void Keep(string name)
                {
                    GameCamera.Current!.cameraComp.Enabled = true;
                    for (int i = 0; i < 3; i++, Thread.Sleep(60)) Loop.Step(0);
                    Window.SaveScreenshot(Path.Combine(folder!, $"{LevelPlan.NameOf(corner).Replace('/', '-')}-{name}.png"));
                    match.Frames();
                    GameCamera.Current!.cameraComp.Enabled = false;
                }
            }
        }
        Window.Close();
    }
}
