using Raylib_cs;
using Color = Raylib_cs.Color;

namespace Play.Tests;

public class WindowTests
{
    [Fact]   // open, draw and close within one method, without await: the drawing context belongs to the thread
    public void Layers_cover_each_other_and_a_screenshot_shows_them()
    {
        Statics.Reset();
        string path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "new", "shot.png");
        Window.OnDraw(ScreenLayer.Interface, () => Fill(Color.Red, 100));
        Window.OnDraw(ScreenLayer.World, () => Fill(Color.Blue, 200));
        Loop.On(Phase.Tick, () =>
        {
            if (Clock.Frame == 3) Window.SaveScreenshot(path);
            if (Clock.Frame == 4) App.Quit();
        });
        Window.Open("Test", 800, 600, hidden: true);
        new DesktopApplication().Run();
        Window.Close();
        Assert.False(Window.IsOpen);

        Image picture = Raylib.LoadImage(path);
        Assert.Equal((800, 600), (picture.Width, picture.Height));
        Assert.Equal(Color.Red, Raylib.GetImageColor(picture, 50, 300));
        Assert.Equal(Color.Blue, Raylib.GetImageColor(picture, 150, 300));
        Assert.Equal(Color.Black, Raylib.GetImageColor(picture, 50, 20)); // 4:3: the 16:9 picture stands between bars
        Raylib.UnloadImage(picture);
    }

    [Fact]
    public void Clicks_between_two_frames_all_count()
    {
        Statics.Reset();
        int clicks = 0;
        Loop.On(Phase.Tick, () => clicks += Input.Down(Key.MouseLeft) ? 1 : 0);
        Window.Open("Test", 320, 180);
        Window.Poll();
        var middle = Raylib.GetWindowPosition() + new System.Numerics.Vector2(160, 90);
        System.Diagnostics.Process.Start("xdotool", $"mousemove {(int)middle.X} {(int)middle.Y} click --repeat 100 --delay 1 1").WaitForExit();
        for (int frame = 0; frame < 300; frame++)
        {
            Window.Poll();
            Loop.Step();
        }
        Window.Close();
        Assert.Equal(100, clicks);
    }

    static void Fill(Color color, int width) => Raylib.DrawRectangle(0, 0, width, 5000, color);
}
