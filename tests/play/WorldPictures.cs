/*
 * Draws small scenes in a hidden window, saves frames as PNG files and compares single pixels by
 * colour. In the picture test every check goes through Shot, which steps the loop and loads the
 * saved file, and then At, which picks one pixel. The other test looks at no picture but counts
 * the bytes that steady frames allocate. Both reset the static state and set the folders before
 * they open a window.
 */
using System;
using System.IO;
using System.Numerics;
using Engine;

namespace Play.Tests;

/// The world as it reaches the screen: small scenes, looked at pixel by pixel.
public class WorldPictures
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each test has a folder of its own, used both as
    /// data folder and for the shots.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    /// <summary>
    /// Saves between two steps and reads the file only after the second. The name must be new for
    /// each shot: a repeated one could load an older picture, while a new one makes a missing
    /// screenshot fail at the read.
    /// </summary>
    Texture Shot(string name)
    {
        string path = Path.Combine(folder, name + ".png");
        Scenery.Finish();
        Loop.Step();
        Window.SaveScreenshot(path);
        Loop.Step();
        var picture = Texture.Load(File.ReadAllBytes(path));
        Assert.True(picture != null, name);
        return picture!;
    }

    /// The pixel at a place of the virtual screen, counted from the lower left.
    static Vector3 At(Texture picture, Vector3 screen)
    {
        // Scales to the picture's size and turns Y over, because rows count from the top: in a
        // picture 360 high, a scaled Y of 0 reads row 359. A pixel takes four bytes, of which
        // three are used. Nothing is clamped, so the place must lie on the screen.
        int x = (int)(screen.X * picture.Width / Screen.Width), y = picture.Height - 1 - (int)(screen.Y * picture.Height / Screen.Height), i = (y * picture.Width + x) * 4;
        return new(picture.Pixels![i], picture.Pixels[i + 1], picture.Pixels[i + 2]);
    }

    static Model Box(Vector3 at, string paint, SceneObject? parent = null)
    {
        var model = new SceneObject("Box", parent) { Position = at }.Add<Model>();
        (model.Shape, model.Options) = ("Box", new(paint));
        return model;
    }

    [Fact]   // within one method, without await: the drawing context belongs to the thread
    public void What_is_there_shows_where_the_camera_says_and_what_is_hidden_does_not()
    {
        Statics.Reset();
        (Files.DataFolder, Scenery.Folders) = (folder, ["Light"]);
        for (int window = 0; window < 2; window++)      // what was on the card for the first one is made anew
        {
            Window.Open("Test", 640, 360, hidden: true);
            var level = new SceneObject("Level");
            level.Add<Atmosphere>().Beams = 0;
            level.Add<Scenery>();
            var ground = new SceneObject("Ground", level).Add<Model>();
            (ground.Shape, ground.Options) = ("Ground/Flat", new("Floor"));
            // Red hangs under the level that has the Scenery, blue has no parent, so each check is
            // made for both kinds.
            Model red = Box(new(-1.5f, 0, 4), "E02020", level), blue = Box(new(1.5f, 0, 4), "2040E0");
            var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
            // The camera stays where it is, so these two places hold for every shot of the round.
            Vector3 onRed = camera.WorldToScreen(new(-1.5f, .5f, 3.5f)), onBlue = camera.WorldToScreen(new(1.5f, .5f, 3.5f));

            var picture = Shot("both" + window);
            // Compares channels instead of exact colours, which leaves room for light and shade:
            // the paint has 224 red to 32 blue, and a ratio above 2 is enough. The pattern matches
            // anything and only names the pixel for the message.
            Assert.True(At(picture, onRed) is var r && r.X > 2 * r.Z, $"still: {r}");
            Assert.True(At(picture, onBlue) is var b && b.Z > 1.5f * b.X, $"moving: {b}");

            red.Visible = false;                        // leaves the scenery
            blue.Object.Position += new Vector3(0, 0, 90);
            picture = Shot("none" + window);
            Assert.True(At(picture, onRed) is var r2 && r2.X < 1.5f * r2.Z, $"hidden: {r2}");
            Assert.True(At(picture, onBlue) is var b2 && b2.Z < 1.5f * b2.X, $"moved: {b2}");

            red.Visible = true;
            Assert.True(At(Shot("again" + window), onRed) is var r3 && r3.X > 2 * r3.Z, $"shown again: {r3}");

            var cover = new SceneObject("Fade").Add<ScreenPicture>();
            cover.Color = new(0, 1, 0, .5f);            // half opaque hides everything
            // An exact comparison this time: an ordinary half blend would leave some of the red
            // and less than 255 green.
            Assert.Equal(new(0, 255, 0), At(Shot("covered" + window), onRed));
            // The static state is reset only before the loop, so each round has to clear its own
            // objects before the next window opens.
            level.DestroyNow(); blue.Object.DestroyNow(); camera.Object.DestroyNow(); cover.Object.DestroyNow();
            Loop.Step();
            Window.Close();
        }
        Scenery.Folders = ["Light"];
    }

    [Fact]
    public void A_steady_frame_leaves_no_garbage()
    {
        Statics.Reset();
        (Files.DataFolder, Scenery.Folders) = (folder, ["Light"]);
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 4), "E02020");
        new SceneObject("Soldier") { Position = new(1, 0, 4) }.Add<Soldier>();
        var smoke = new SceneObject("Line").Add<Ribbon>();
        smoke.SetPoints([new(0, 0, 3), new(1, 1, 3)]);
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        Scenery.Finish();
        // Frames that may still allocate, for instance while buffers grow or code runs for the
        // first time, pass before the count starts.
        for (int i = 0; i < 40; i++) Loop.Step();
        // This counter only grows and a collection doesn't lower it, so one small object in any of
        // the twenty frames fails the test. It covers this thread alone.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++) Loop.Step();
        long made = GC.GetAllocatedBytesForCurrentThread() - before;
        Window.Close();
        Assert.Equal(0, made);
    }
}
