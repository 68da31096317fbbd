/*
 * Checks the real window from both ends: what the game draws and reads, and what the X server is
 * made to send it. Every test starts from Statics.Reset and then registers its own handlers. The
 * first two open and close the window themselves, while the others run their body inside
 * InAWindow, whose manager plays the desktop, and use Until to wait for what arrives late.
 */
using System.Diagnostics;
using Raylib_cs;
using static Play.Tests.ManagedWindow;
using Color = Raylib_cs.Color;

namespace Play.Tests;

public class WindowTests
{
    [Fact]   // open, draw and close within one method, without await: the drawing context belongs to the thread
    public void Layers_cover_each_other_and_a_screenshot_shows_them()
    {
        Statics.Reset();
        // The folder "new" does not exist yet, so saving has to create it.
        string path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "new", "shot.png");
        // The upper layer is registered first on purpose: red must cover blue by its layer, not by
        // the order of the calls.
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
        // At a width of 800 the picture is 450 high, which leaves bars of 75 above and below. Row
        // 20 lies in the upper one, though Fill draws 5000 down.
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
        // Waiting for the exit puts all the clicks before the first frame of the loop below. Down
        // adds at most one per tick, so they must be spread over at least 100 of the 300 frames.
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
        InAWindow(manager =>
        {
            Assert.Equal((1, 0), OneFrame(minimised: true));
            Assert.Equal((1, Enum.GetValues<ScreenLayer>().Length), OneFrame(minimised: false));

            (int, int) OneFrame(bool minimised)
            {
                manager.Minimise(minimised);
                Until(() => Window.IsMinimised == minimised);
                // Set back only now, so that nothing that ran during the wait is counted.
                ticks = drawn = 0;
                Loop.Step();
                return (ticks, drawn);
            }
        });
    }

    [Fact]
    public void In_a_slow_frame_the_keys_that_edit_keep_their_place_among_the_letters()
    {
        Statics.Reset();
        string typed = "";
        Input.TextFocus = new SceneObject("Field");
        Loop.On(Phase.Tick, () =>
        {
            foreach (var one in Input.Typed) typed += one.Key == Key.None ? $"{(char)one.Character}" : $"<{one.Key}>";
        });
        InAWindow(manager =>
        {
            foreach (var key in (Key[])[Key.H, Key.O, Key.Backspace, Key.I, Key.Enter, Key.X]) manager.Tap(key);
            // The x is tapped last, so once it has come the earlier keys should have come too.
            Until(() => typed.Contains('x'));
        });
        Assert.Equal("ho<Backspace>i<Enter>x", typed);
    }

    [Fact]
    public void What_is_held_while_the_focus_goes_to_another_program_is_let_go()
    {
        Statics.Reset();
        Key[] held = [Key.W, Key.MouseLeft];
        InAWindow(manager =>
        {
            Input.MouseCaptured = true;
            Window.Poll();
            foreach (var key in held) manager.Press(key, true);
            Until(() => Array.TrueForAll(held, Input.Held));
            manager.Focus(false);
            try { Until(() => !Array.Exists(held, Input.Held)); }
            finally { foreach (var key in held) manager.Press(key, false); }
        });
    }

    static void Fill(Color color, int width) => Raylib.DrawRectangle(0, 0, width, 5000, color);
}
