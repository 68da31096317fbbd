using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Threading;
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
        Process.Start("xdotool", $"mousemove {(int)middle.X} {(int)middle.Y} click --repeat 100 --delay 1 1").WaitForExit();
        for (int frame = 0; frame < 300; frame++)
        {
            Window.Poll();
            Loop.Step();
        }
        Window.Close();
        Assert.Equal(100, clicks);
    }

    [Fact]
    public void A_minimised_window_draws_nothing_while_the_game_goes_on()
    {
        Statics.Reset();
        int ticks = 0, drawn = 0;
        Loop.On(Phase.Tick, () => ticks++);
        foreach (var layer in Enum.GetValues<ScreenLayer>()) Window.OnDraw(layer, () => drawn++);
        Window.Open("Put away", 320, 180);
        Loop.Install();

        SetMinimised(true);
        Loop.Step();
        var away = (ticks, drawn);
        SetMinimised(false);
        Loop.Step();
        Window.Close();

        Assert.Equal((1, 0), away);
        Assert.Equal(Enum.GetValues<ScreenLayer>().Length, drawn);
    }

    /// The test's screen has no window manager, so this does its part: it sets the property WM_STATE, 3 for an icon.
    static void SetMinimised(bool minimised)
    {
        nint display = XOpenDisplay(0), property = XInternAtom(display, "WM_STATE", 0);
        var search = new ProcessStartInfo("xdotool", ["search", "--name", "Put away"]) { RedirectStandardOutput = true };
        nint window = nint.Parse(Process.Start(search)!.StandardOutput.ReadLine()!);
        XChangeProperty(display, window, property, property, 32, 0, [minimised ? 3 : 1, 0], 2);
        XCloseDisplay(display);
        for (int tries = 0; tries < 1000 && Window.IsMinimised != minimised; tries++)
        {
            Thread.Sleep(10);
            Window.Poll();
        }
    }

    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern void XCloseDisplay(nint display);
    [DllImport("libX11.so.6")] static extern nint XInternAtom(nint display, string name, int onlyIfKnown);
    [DllImport("libX11.so.6")]
    static extern void XChangeProperty(nint display, nint window, nint property, nint type, int format, int mode, nint[] data, int count);

    static void Fill(Color color, int width) => Raylib.DrawRectangle(0, 0, width, 5000, color);
}
