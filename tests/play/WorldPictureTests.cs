/*
 * Checks the drawn world by building small scenes in code, taking screenshots of them and
 * comparing single pixels or whole pictures. A typical test opens a hidden window of 640 by 360,
 * adds bodies and a camera, and calls Shot, which steps the loop until the picture is on disk and
 * loads it. WorldToScreen and At then turn a place in the world into the colour drawn there. Many
 * tests change one thing between two shots, so that a difference can be put down to that change
 * alone. Scene, quality, shapes and folders are static, so the constructor and Dispose reset them,
 * and a window has to be open before Shot is called.
 */
using System;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using static Play.Tests.ManagedWindow;

namespace Play.Tests;

/// The world as it reaches the screen: small scenes, looked at pixel by pixel.
public sealed class WorldPictureTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so data and light still catch the
    /// values from before the test; Dispose needs them to put the static folders back.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName, data = Files.DataFolder;
    readonly string[] light = Scenery.Folders;

    /// <summary>
    /// The test framework makes a new instance for every test case, so this runs before each one.
    /// The reset comes first, so a test begins without what an earlier one left in the statics, and
    /// the data folder then points at a fresh temporary one.
    /// </summary>
    public WorldPictureTests()
    {
        GameArt.Install();
        Statics.Reset();
        (Files.DataFolder, Scenery.Folders) = (folder, ["Light"]);
        Loop.Install();     // teaches templates the modules' words
    }

    /// <summary>
    /// Runs after a test that failed too. The folders are static, so without this the next class
    /// would go on with the temporary data folder and with "Light" as its only scenery.
    /// </summary>
    public void Dispose()
    {
        Statics.Reset();
        (Files.DataFolder, Scenery.Folders) = (data, light);
    }

    /// <summary>
    /// Goes on three frames with every call, which matters to tests that watch something in the
    /// course of changing; those step by hand instead. The file is read only after a further step,
    /// since the request alone does not yet give a picture. A name may be used twice, because the
    /// picture is loaded before the next shot writes over it.
    /// </summary>
    Texture Shot(string name)
    {
        string path = Path.Combine(folder, name + ".png");
        Loop.Step();        // asks for the shapes, which are built beside the game
        Scenery.Finish();
        Loop.Step();
        Window.SaveScreenshot(path);
        Loop.Step();
        var picture = Texture.Load(File.ReadAllBytes(path));
        Assert.True(picture != null, name);
        return picture;
    }

    /// <summary>
    /// Gives a soldier the look of a side through his material alone; no team or rule of the game
    /// is involved. The material must exist already, so call it after the soldier has been added.
    /// </summary>
    internal static void TakeSide(Soldier man, Color colour, bool hostile)
    {
        man.Material!.SetColor("_SideColor", colour);
        man.Material.SetFloat("_Hostile", hostile ? 1 : 0);
    }

    /// The pixel at a place of the virtual screen, counted from the lower left.
    static Vector3 At(Texture picture, Vector3 screen)
    {
        // Rows in the picture run from the top and the screen's height from the bottom, hence the
        // flip. In a picture of 640 by 360 the middle of the screen gives x = 320 and y = 360 - 1
        // - 180 = 179, so i = (179 * 640 + 320) * 4 = 459520. Nothing is clamped: a place on the
        // upper rim gives y = -1, and one beyond the right rim reads from the next row.
        int x = (int)(screen.X * picture.Width / Screen.Width),
            y = picture.Height - 1 - (int)(screen.Y * picture.Height / Screen.Height), i = (y * picture.Width + x) * 4;
        // Channels come as 0 to 255, not 0 to 1, and alpha is dropped; the thresholds in the tests
        // are in these steps.
        return new(picture.Pixels![i], picture.Pixels[i + 1], picture.Pixels[i + 2]);
    }

    /// <summary>
    /// Position is the middle of the box's base: one of height .1 at the origin has its top at y =
    /// .1. Under a level with Scenery the box counts as still scenery, without a parent as
    /// something that can move, and the tests choose between the two on purpose. Callers replace
    /// Options or Shape afterwards when they need another size or form.
    /// </summary>
    static Model Box(Vector3 at, string paint, SceneObject? parent = null)
    {
        var model = new SceneObject("Box", parent) { Position = at }.Add<Model>();
        (model.Shape, model.Options) = ("Box", new(paint));
        return model;
    }

    /// <summary>
    /// Red belongs to the level and blue does not, so one round covers both ways of drawing:
    /// standing scenery and bodies that move. Each is looked at while it is there and after it has
    /// gone, and red once more after its return.
    /// </summary>
    [Fact]   // within one method, without await: the drawing context belongs to the thread
    public void What_is_there_shows_where_the_camera_says_and_what_is_hidden_does_not()
    {
        for (int window = 0; window < 2; window++)      // what was on the card for the first one is made anew
        {
            Window.Open("Test", 640, 360, hidden: true);
            var level = new SceneObject("Level");
            level.Add<Atmosphere>().Beams = 0;
            level.Add<Scenery>();
            var ground = new SceneObject("Ground", level).Add<Model>();
            (ground.Shape, ground.Options) = ("Ground/Flat", new("Floor"));
            Model red = Box(new(-1.5f, 0, 4), "E02020", level), blue = Box(new(1.5f, 0, 4), "2040E0");
            var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
            // The points lie on the front faces: a box at z = 4 that is 1 deep begins at 3.5. They
            // are worked out once and serve for every shot of the round, which holds only as long
            // as the camera stays where it is.
            Vector3 onRed = camera.WorldToScreen(new(-1.5f, .5f, 3.5f)), onBlue = camera.WorldToScreen(new(1.5f, .5f, 3.5f));

            var picture = Shot("both" + window);
            // "is var r" always matches; it only gives the colour a name, so that the message can
            // print what was seen.
            Assert.True(At(picture, onRed) is var r && r.X > 2 * r.Z, $"still: {r}");
            Assert.True(At(picture, onBlue) is var b && b.Z > 1.5f * b.X, $"moving: {b}");

            red.Visible = false;                        // leaves the scenery
            // Blue goes 90 further away instead of being hidden, so this checks that a moving body
            // is drawn at its new place and no longer at the old one.
            blue.Object.Position += new Vector3(0, 0, 90);
            picture = Shot("none" + window);
            Assert.True(At(picture, onRed) is var r2 && r2.X < 1.5f * r2.Z, $"hidden: {r2}");
            Assert.True(At(picture, onBlue) is var b2 && b2.Z < 1.5f * b2.X, $"moved: {b2}");

            red.Visible = true;
            Assert.True(At(Shot("again" + window), onRed) is var r3 && r3.X > 2 * r3.Z, $"shown again: {r3}");

            var cover = new SceneObject("Fade").Add<ScreenPicture>();
            cover.Color = new(0, 1, 0, .5f);            // half opaque hides everything
            Assert.Equal(new(0, 255, 0), At(Shot("covered" + window), onRed));
            // Blue, camera and cover have no parent and must be destroyed one by one. All goes
            // before the window closes, so that the second round starts with an empty scene and
            // not with two of everything.
            level.DestroyNow(); blue.Object.DestroyNow(); camera.Object.DestroyNow(); cover.Object.DestroyNow();
            Loop.Step();
            Window.Close();
        }
    }

    /// <summary>
    /// Switches beams and haze off, so that colours come from paint, sun and sky only. The
    /// scenery's bounds reach 6 to either side of the origin and up to the given height. ToSun is
    /// about one long (.66² + .62² + .42² = .996) and points to the left, up and towards the usual
    /// camera, so shadows fall to the right and away from it.
    /// </summary>
    static SceneObject UnderClearSky(float height)
    {
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        (air.Beams, air.HazeDensity, air.ToSun) = (0, 0, new(-.66f, .62f, -.42f));
        var scenery = level.Add<Scenery>();
        (scenery.From, scenery.To) = (new(-6, -1, -6), new(6, height, 6));
        return level;
    }

    /// <summary>
    /// The sand reaches 45 to each side, but the scenery's bounds end at 6. One point (0, 3) lies
    /// within them and the other (18, 12) far outside; with nothing there to throw a shadow, both
    /// must be equally bright to within a tenth.
    /// </summary>
    [Fact]
    public void What_lies_beyond_the_map_of_the_sun_is_in_the_sun()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 2);
        var sand = Box(default, "A08060", level);
        sand.Options = new("A08060", Size: new(90, .1f, 90));
        var camera = new SceneObject("Camera") { Position = new(0, 12, -12) }.Add<Camera>();
        camera.Object.LookAt(new(6, 0, 6));
        var picture = Shot("sand");
        float inside = At(picture, camera.WorldToScreen(new(0, .1f, 3))).Length(), beyond = At(picture, camera.WorldToScreen(new(18, .1f, 12))).Length();
        Assert.InRange(beyond / inside, .9f, 1.1f);
        Window.Close();
    }

    /// <summary>
    /// The puddle reaches from -1 to 1 on a grey floor, and a red wall 3 wide and 12 high stands
    /// behind it. Redness over the puddle less that over the dry floor at x = 2.5 tells how much of
    /// the wall the water mirrors.
    /// </summary>
    [Fact]
    public void A_puddle_seen_flat_shines_with_what_stands_behind_it_but_draws_no_stripes_from_what_is_above_the_picture()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        level.Add<Atmosphere>().Beams = 0;
        level.Add<Scenery>();
        // The shape must be known before a model that names it is drawn. The water lies .02 above
        // the floor, so the two sheets do not share one plane.
        Shapes.Add("Ground/Wet", (b, _) =>
        {
            b.Paint = new(0x808080);
            b.Sheet(-8, -8, 8, 8);
            b.Paint = new(0xFFFFFF, Grain: Grain.Water);
            b.Sheet(-1, -1, 1, 1, .02f);
        });
        Box(default, "", level).Shape = "Ground/Wet";
        Box(new(0, 0, 6), "E02020", level).Options = new("E02020", Size: new(3, 12, .2f));
        var camera = new SceneObject("Camera") { Position = new(0, 1, -6) }.Add<Camera>();
        camera.Object.LookAt(new(0, 1, 6));
        var picture = Shot("flat");
        // Seen from a height of 1 and 6 away, the mirrored ray climbs 1 in 6 and meets the wall
        // about 1 above the ground, which is in the picture. The redness is taken now, because the
        // next shot replaces the picture that Redness reads.
        float flat = Redness(0) - Redness(2.5f);
        camera.Object.Position = new(0, 4, -4);
        camera.Object.LookAt(new(0, 1, 6));
        picture = Shot("steep");
        float steep = Redness(0) - Redness(2.5f);
        (camera.Object.Position, camera.Object.Euler) = (new(0, 2.2f, -2), new(35, 0, 0));
        // From here the mirrored ray climbs 2.2 in 2 and meets the wall some 6.5 up, far above
        // what the camera sees. At x = .9 it has drifted to about 3.6 by then and passes the wall,
        // which is only 1.5 wide to each side. So if the wall were smeared in from the rim of the
        // picture, the middle would be redder than the side.
        picture = Shot("from above");
        float middle = Redness(0), aside = Redness(.9f);
        Window.Close();
        Assert.True(flat > 10 && steep < flat / 2, $"{flat} {steep}");
        Assert.True(middle < aside + 5, $"{middle} {aside}");   // much less red is right: the sky in the water is blue beside its clouds

        // Reads whatever "picture" holds at the moment of the call, so its results must be stored
        // before the next shot. Red less green is near zero on grey, however bright the grey is.
        float Redness(float x) => At(picture, camera.WorldToScreen(new(x, 0, 0))) is var colour ? colour.X - colour.Y : 0;
    }

    /// <summary>
    /// Compares two shots of one scene that differ only in Beams. A dark figure stands at 8 and a
    /// wall at 42, with the sun ahead, so the ray beside the figure passes through much lit air and
    /// the ray to the figure through little.
    /// </summary>
    [Fact]
    public void The_lit_air_washes_neither_over_the_edge_of_a_figure_before_it_nor_over_what_glows()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        (air.HazeDensity, air.ToSun) = (0, new(0, .9f, .4f));
        level.Add<Scenery>();
        Box(new(0, 0, 42), "303030", level).Options = new("303030", Size: new(90, 40, .2f));
        Box(new(0, 0, 8), "101010", level).Options = new("101010", Size: new(3, 4, .2f));
        Shapes.Add("Test/Fire", (b, _) =>
        {
            b.Paint = new(0xB8480E, 0, Glow: .5f);
            b.Box(0, 2, 0, 4, 4, .2f, bevel: 0);
        });
        Box(new(-12, 0, 40), "", level).Shape = "Test/Fire";
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        air.Beams = 0;
        var clear = Shot("clear");
        air.Beams = .08f;
        var lit = Shot("lit");
        Window.Close();
        // What the beams add at a place level with the figure. Its half width is 1.5, so x = 2.4
        // looks past it at the far wall, 1.42 lies just inside its edge, and 0 is its middle.
        float Gain(float x) => At(lit, camera.WorldToScreen(new(x, 1, 8))).Length() - At(clear, camera.WorldToScreen(new(x, 1, 8))).Length();
        Assert.True(Gain(2.4f) > 25, $"{Gain(2.4f)}");
        // The edge may gain at most 6 steps more or less than the middle. A wider gap would mean
        // that light from the air behind the figure bleeds over its outline.
        Assert.InRange(Gain(1.42f) - Gain(0), -6, 6);
        var fire = camera.WorldToScreen(new(-12, 2, 39.9f));
        // Blue is the weakest channel of the fire's paint (0x0E), so a pale veil over it shows
        // there first.
        Assert.True(At(lit, fire).Z - At(clear, fire).Z < 8, $"{At(clear, fire)} became {At(lit, fire)}");
    }

    /// <summary>
    /// The haze begins at 10. The near box at 6 lies before that; the man at 25 and the wall's face
    /// at 25.9 are almost equally deep in it. By distance alone those two would pale nearly alike,
    /// so man &lt; .7 * wall demands that he is kept clearer on purpose.
    /// </summary>
    [Fact]
    public void In_haze_the_near_stays_clear_and_a_man_far_off_stands_out_from_the_wall_behind_him()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        (air.Beams, air.HazeFrom, air.HazeFall) = (0, 10, 0);
        level.Add<Scenery>();
        Box(new(0, 0, 26), "303030", level).Options = new("303030", Size: new(60, 30, .2f));
        Box(new(-1.5f, 0, 6), "303030", level);
        new SceneObject("Man") { Position = new(0, 0, 25) }.Add<Soldier>();
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        air.HazeDensity = 0;
        var clear = Shot("clear");
        air.HazeDensity = .05f;
        var hazy = Shot("hazy");
        Window.Close();
        float near = Paled(new(-1.5f, .5f, 5.5f)), man = Paled(new(0, 1.25f, 25)), wall = Paled(new(2, 1.25f, 25.9f));
        Assert.True(near < 6 && wall > 60 && man < wall * .7f, $"{near} {man} {wall}");

        // How much lighter a place became through the haze. It works because everything here is
        // painted dark or stands before something dark; on a pale body haze would hardly show as a
        // gain.
        float Paled(Vector3 place) => At(hazy, camera.WorldToScreen(place)).Length() - At(clear, camera.WorldToScreen(place)).Length();
    }

    /// <summary>
    /// Quiet must take colour from the far wall, leave a near box of the same paint alone, and let
    /// the foe stand out. The sun stands behind the bodies, so the faces that the camera sees are
    /// lit evenly by the sky.
    /// </summary>
    [Fact]
    public void Behind_a_fight_the_scenery_grows_quiet_and_a_foe_there_is_brighter_than_what_is_behind_him()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        (air.Beams, air.HazeDensity, air.ToSun) = (0, 0, new(0, .5f, .9f));        // all in the shade
        level.Add<Scenery>();
        Box(new(0, 0, 24), "", level).Options = new("C04020", Size: new(60, 3, .2f));
        Box(new(-1.5f, 0, 6), "C04020", level);
        var man = new SceneObject("Man") { Position = new(0, 0, 20) }.Add<Soldier>();
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var before = Shot("loud");
        air.Quiet = .5f;
        TakeSide(man, new(1, .2f, .1f), hostile: true);
        var after = Shot("quiet");
        Window.Close();
        Vector3 near = new(-1.5f, .5f, 5.5f), wall = new(3, 1.2f, 23.9f), chest = new(0, 1.2f, 20);
        // The last argument is a float and so a tolerance of 3 colour steps; a whole number there
        // would mean decimal places.
        Assert.Equal(Colour(before, near), Colour(after, near), 3f);
        Assert.True(Colour(after, wall) < Colour(before, wall) * .75f, $"{Colour(before, wall)} became {Colour(after, wall)}");
        Assert.True(Light(after, chest) > Light(before, chest) * 1.2f, $"{Light(before, chest)} became {Light(after, chest)}");
        Assert.True(Light(after, chest) > Light(after, wall), $"{Light(after, wall)} behind him");

        float Colour(Texture picture, Vector3 place) => At(picture, camera.WorldToScreen(place)) is var seen ? seen.X - seen.Z : 0;
        // On average round there: one dot may lie on a buckle or in a fold.
        float Light(Texture picture, Vector3 place)
        {
            float sum = 0;
            // A grid of five by five points, .06 apart, so .12 to each side of the place. For i =
            // 7 the offset is (7 % 5 - 2, 7 / 5 - 2) = (0, -1), which is .06 straight down.
            for (int i = 0; i < 25; i++) sum += At(picture, camera.WorldToScreen(place + new Vector3(i % 5 - 2, i / 5 - 2, 0) * .06f)).Length();
            return sum / 25;
        }
    }

    /// <summary>
    /// The flash is a picture laid over the screen but marked as lying in the sky, so it must
    /// brighten only pixels where nothing stands in front. The wall covers x from 0 to 4, and the
    /// sky is looked at on the other side, at x = -2.
    /// </summary>
    [Fact]
    public void Lightning_lights_the_sky_and_leaves_the_dark_before_it_dark()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        // One colour for every part of the sky, so it makes no difference how high the sampled
        // point lies.
        air.SkyTop = air.SkyLow = air.Haze = air.HazeToSun = Color.Hex(0x1C2638);
        Box(new(2, 0, 12), "202020", level).Options = new("202020", Size: new(4, 9, .2f));
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var before = Shot("night");
        var stroke = new SceneObject("Stroke").Add<ScreenPicture>();
        (stroke.InSky, stroke.Color) = (true, Color.White with { A = .4f });
        var after = Shot("stroke");
        Window.Close();
        Vector3 sky = camera.WorldToScreen(new(-2, 2.5f, 12)), wall = camera.WorldToScreen(new(2, 2.5f, 11.9f));
        Assert.True(At(after, sky).Length() > At(before, sky).Length() + 40, $"{At(before, sky)} became {At(after, sky)}");
        Assert.Equal(At(before, wall).Length(), At(after, wall).Length(), 3f);
    }

    /// <summary>
    /// Both boxes are the same neutral grey, so any blue in them comes from the light. They differ
    /// in size: the smaller, thinner one stands for what a man holds and must take on less than .6
    /// of the crate's blue. The crate itself has to be clearly blue, or the comparison would say
    /// nothing.
    /// </summary>
    [Fact]
    public void In_blue_shade_what_a_man_holds_keeps_more_of_its_colour_than_a_crate()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var air = new SceneObject("Level").Add<Atmosphere>();
        (air.Beams, air.HazeDensity, air.ToSun) = (0, 0, new(0, .5f, .9f));
        air.SkyTop = air.SkyLow = air.Land = Color.Hex(0x4060C0);
        Box(new(-1.2f, 0, 5), "808080");
        Box(new(.8f, 0, 5), "808080").Options = new("808080", Size: new(.8f, .8f, .3f));
        var camera = new SceneObject("Camera") { Position = new(0, .4f, 0) }.Add<Camera>();
        var picture = Shot("shade");
        Window.Close();
        float crate = Blue(new(-1.2f, .4f, 4.5f)), held = Blue(new(.8f, .4f, 4.85f));
        Assert.True(crate > 20 && held < crate * .6f, $"{crate} {held}");

        float Blue(Vector3 place)
        {
            var seen = At(picture, camera.WorldToScreen(place));
            return seen.Z - seen.X;
        }
    }

    /// <summary>
    /// Looks closely at one edge of a beam's shadow, which crosses the picture at a slant. A shadow
    /// map of too few dots would turn that edge into a staircase.
    /// </summary>
    [Fact]
    public void The_shadow_of_a_slanted_beam_has_no_steps_and_goes_with_the_beam_or_when_it_is_to_throw_none()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        (air.Beams, air.HazeDensity, air.ToSun) = (0, 0, new(.3f, .9f, 0));
        var scenery = level.Add<Scenery>();
        (scenery.From, scenery.To) = (new(-30, -1, -30), new(30, 6, 30));
        Box(default, "A08060", level).Options = new("A08060", Size: new(60, .1f, 60));
        var beam = Box(new(0, 2, 0), "A08060", level);
        (beam.Options, beam.Object.Euler) = (new("A08060", Size: new(.3f, .1f, 8)), new(0, 23, 0));
        var camera = new SceneObject("Camera") { Position = new(-.65f, 1.3f, -.3f) }.Add<Camera>();
        // Aims the middle of the picture into the shadow. The beam's middle is at 2.05 and the
        // floor at .1, so the shadow moves by 1.95 * .3 / .9 = .65 against the sun, to x = -.65.
        // EdgeIn and the brightness checks below rely on that.
        camera.Object.LookAt(new(-.65f, .1f, 0));

        var picture = Shot("beam");
        // Red alone is enough, as the floor has one paint and only its light varies. Like EdgeIn,
        // it reads the current picture, so values from an earlier shot must be kept before the
        // next one is taken.
        int Bright(int x, int y) => picture.Pixels![(y * picture.Width + x) * 4];
        const int First = 60, Last = 300;
        float EdgeIn(int row)       // where it becomes as dark as halfway into the shadow
        {
            // Column 10 has to be in the sun and the picture's middle in the shadow. With 160 and
            // 60 there, half is 110, and the walk from the left stops at the first pixel that is
            // no brighter. If none is found, it ends at the last column.
            int x = 0, half = (Bright(10, row) + Bright(picture.Width / 2, picture.Height / 2)) / 2;
            while (x < picture.Width - 1 && Bright(x, row) > half) x++;
            return x;
        }
        float from = EdgeIn(First), to = EdgeIn(Last);
        // The edge must really cross more than 40 columns between the two rows. On an upright edge
        // steps would not show, and the check below would pass without proving anything.
        Assert.True(MathF.Abs(from - to) > 40, $"{from} {to}");
        // Compares each row with the straight line between the first and last edge: row 180 is
        // (180 - 60) / 240 = .5 of the way. The cast to float matters, since whole numbers would
        // give 0 up to the last row. An edge may stray by 3 pixels.
        for (int row = First; row <= Last; row++)
            Assert.InRange(EdgeIn(row) - float.Lerp(from, to, (row - First) / (float)(Last - First)), -3, 3);

        beam.Visible = false;
        // Must be read before the next shot, while "picture" still shows the beam's shadow.
        int dark = Bright(picture.Width / 2, picture.Height / 2);
        picture = Shot("no beam");
        Assert.True(Bright(picture.Width / 2, picture.Height / 2) > dark * 1.3f);

        (beam.Visible, beam.CastsShadow) = (true, false);
        // The beam is seen again but is to throw no shadow. The scenery's light is asked for anew
        // after that change, and the shot that follows waits for it.
        scenery.Renew();
        picture = Shot("no shadow");
        Assert.True(Bright(picture.Width / 2, picture.Height / 2) > dark * 1.3f);
        Window.Close();
    }

    /// <summary>
    /// The plate has no parent, so its shadow is that of a moving body, cast on still ground.
    /// Checked are the shadow's four corners, before and after the move, in both pictures.
    /// </summary>
    [Fact]
    public void The_shadow_of_what_moves_is_whole_and_leaves_no_trace()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        (air.Beams, air.HazeDensity, air.ToSun) = (0, 0, new(.5f, .7f, .4f));
        var scenery = level.Add<Scenery>();
        (scenery.From, scenery.To) = (new(-30, -1, -30), new(30, 6, 30));
        Box(default, "A08060", level).Options = new("A08060", Size: new(60, .1f, 60));
        var plate = Box(new(0, 3, 0), "A08060");
        (plate.Options, plate.Object.Euler) = (new("A08060", Size: new(2, .1f, 1)), new(0, 30, 0));
        var camera = new SceneObject("Camera") { Position = new(-1, 10, -3) }.Add<Camera>();
        camera.Object.LookAt(new(-1, 0, -1));

        // Finds where the plate's corners throw their shadows. They are drawn in to .88 and .78 of
        // the half sizes, to lie safely inside the soft rim. Each is then followed away from the
        // sun down to the floor's top at .1: from a height of 3 that is 2.9 / .7 = 4.14 times
        // ToSun, or about 2.07 in x and 1.66 in z.
        Vector3[] Corners() => [.. new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) }.Select(side =>
        {
            var corner = plate.Object.ToWorld(new(side.Item1 * .88f, 0, side.Item2 * .78f * .5f));
            return camera.WorldToScreen(corner - air.ToSun * ((corner.Y - .1f) / air.ToSun.Y));
        })];
        var before = Corners();
        var first = Shot("first");
        // Twenty small steps make (2, 0, -1.6) in all, enough for the new shadow to lie clear of
        // the old one. Going bit by bit also gives a shadow that is not wiped properly the chance
        // to leave a trail.
        for (int step = 0; step < 20; step++)
        {
            plate.Object.Position += new Vector3(.1f, 0, -.08f);
            Loop.Step();
        }
        var after = Corners();
        var second = Shot("second");
        Window.Close();
        // The old corners must be dark only in the first picture and the new ones only in the
        // second. If a trace stayed behind, the old corners would fail; if part of the new shadow
        // were missing, the new ones would.
        foreach (var place in before) Assert.True(At(first, place).X < At(second, place).X * .8f, $"{At(first, place)} {At(second, place)}");
        foreach (var place in after) Assert.True(At(second, place).X < At(first, place).X * .8f, $"{At(second, place)} {At(first, place)}");
    }

    /// <summary>
    /// Both halves of the ground have the same dark paint and differ only in gloss, left of x = 0
    /// and right of it. With a sky that is green all over, green beyond red on the left half can
    /// only be mirrored sky.
    /// </summary>
    [Fact]
    public void Water_on_the_ground_mirrors_the_sky()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Shapes.Add("Ground/HalfWet", (b, _) =>
        {
            b.Paint = new(0x303030, Gloss: 1);
            b.Sheet(-9, 1, 0, 20);
            b.Paint = new(0x303030);
            b.Sheet(0, 1, 9, 20);
        });
        var level = new SceneObject("Level");
        var air = level.Add<Atmosphere>();
        air.SkyTop = air.SkyLow = air.Haze = air.HazeToSun = new(0, .8f, 0);
        level.Add<Scenery>();
        new SceneObject("Ground", level).Add<Model>().Shape = "Ground/HalfWet";
        var camera = new SceneObject("Camera") { Position = new(0, 1.7f, 0) }.Add<Camera>();

        var picture = Shot("wet");
        float Green(float x) => At(picture, camera.WorldToScreen(new(x, 0, 6))) is var at ? at.Y - at.X : 0;
        Assert.True(Green(-1) > Green(1) + 40, $"{Green(-1)} {Green(1)}");
        Window.Close();
    }

    [Fact]
    public void A_match_gets_its_map_its_flashing_bodies_and_muzzle_lights()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var wall = Box(new(0, 0, 6), "404040");
        wall.Options = new("404040") { Size = new(30, 20, .2f) };
        var man = new SceneObject("Man") { Position = new(1, 0, 4) }.Add<Soldier>();
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        // Draws into a texture of 64 by 64, not onto the screen, and gives the map a plain green
        // that is easy to recognise.
        var above = new SceneObject("Above") { Position = new(0, 0, 50) }.Add<Camera>();     // sees nothing but its own colour
        (above.Backdrop, above.Color, above.Target) = (Backdrop.Color, new(0, 1, 0), new Texture(64, 64));

        // The map is round: its corners are see-through.
        var map = new SceneObject("Map", new SceneObject("Root").Add<UIRoot>().Object) { LocalPosition = new(-440, 160, 0) }.Add<Picture>();
        (map.Size, map.Material) = (new(200, 200), new(Shader.Masked));
        map.Material!.Texture = above.Target;
        var mask = new byte[32 * 32 * 4];
        // Fills only the alpha byte of each pixel: opaque within 15 of the middle (15.5, 15.5),
        // clear outside. Pixel 0 is about 21.9 away and so clear; pixel 16 * 32 + 16 is .7 away
        // and opaque.
        for (int i = 0; i < 32 * 32; i++) mask[i * 4 + 3] = Vector2.Distance(new(i % 32, i / 32), new(15.5f)) < 15 ? (byte)255 : (byte)0;
        map.Material.SetTexture("_Mask", new Texture(32, 32, mask));
        Loop.Step();
        var picture = Shot("map");
        // The map is 200 wide, and its middle is at (640 - 440, 360 + 160) = (200, 520). The other
        // point lies 94 to the left and 94 down: still in the square, but 133 from the middle,
        // beyond the round mask, which ends at about 94.
        Vector3 middle = At(picture, new(200, 520, 0)), corner = At(picture, new(106, 426, 0));
        Assert.True(middle.Y > 2 * middle.X && corner.Y < 1.5f * corner.X, $"{middle} {corner}");

        // The edge of a hit body flashes, whatever light it stands in, and not all of it.
        man.Material!.SetFloat("_RimPower", .9f);
        man.Material.SetColor("_RimColor", Engine.Color.White);
        var flash = Shot("flash");
        // Takes 41 points across the man's chest, from x = .7 to 1.3, with him at 1. Some point
        // must gain over 120, yet fewer than 12 may gain over 40: a flash on the rim and not over
        // the whole body.
        var gains = new float[41];
        for (int i = 0; i < gains.Length; i++)
        {
            var across = Camera.All[0].WorldToScreen(new(.7f + i * .015f, 1.25f, 4));
            gains[i] = At(flash, across).Length() - At(picture, across).Length();
        }
        Assert.True(gains.Max() > 120 && gains.Count(gain => gain > 40) < 12, string.Join(' ', gains));

        // The muzzle next to the eye shines, although many far ones were there first.
        for (int i = 0; i < 8; i++) new SceneObject("Far") { Position = new(-12 + i, 9, 5.8f) }.Add<Lamp>().Range = 3;
        var spot = Camera.All[0].WorldToScreen(new(-1, 1, 5.9f));
        // Taken with the eight far lamps already there, so the gain in the next shot belongs to
        // the muzzle alone. The lamp hangs .9 before the wall, just in front of the sampled spot.
        float dark = At(Shot("dark"), spot).Length();
        var muzzle = new SceneObject("Muzzle") { Position = new(-1, 1, 5) }.Add<Lamp>();
        muzzle.Intensity = 4;
        Assert.True(At(Shot("lit"), spot).Length() > dark * 1.3f);
        Window.Close();
    }

    /// <summary>
    /// The man stands behind a wall, so his silhouette is all that can be seen of him. The green it
    /// adds is measured along a line across his chest: high at both sides, and low and even in
    /// between.
    /// </summary>
    [Fact]
    public void A_hidden_man_is_a_light_line_on_his_cover_with_nothing_drawn_within()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = new SceneObject("Level");
        level.Add<Atmosphere>();
        level.Add<Scenery>();
        Box(new(0, 0, 3), "606060", level).Options = new("606060") { Size = new(8, 6, .2f) };
        var man = new SceneObject("Man") { Position = new(0, 0, 4) }.Add<Soldier>();
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var bare = Shot("bare");
        man.Silhouette = new(0, 1, 0, .9f);
        var shown = Shot("shown");
        Window.Close();
        var gains = new float[61];
        // Places run from -.42 to .42 in steps of .014, with i = 30 in the middle. The slices
        // below are therefore x up to -.126, from .126 on, and -.084 to .084 for the chest.
        for (int i = 0; i < gains.Length; i++)
        {
            var place = camera.WorldToScreen(new((i - 30) * .014f, 1.2f, 4));
            gains[i] = At(shown, place).Y - At(bare, place).Y;
        }
        float[] chest = gains[24..37];      // belt, pouches and straps lie over each other there
        // The spread inside is limited to 8 besides the height. Parts that lie over each other and
        // were blended one by one would show as patches there, even if all of them were faint.
        Assert.True(gains[..22].Max() > 60 && gains[39..].Max() > 60 && chest.Max() < 25 && chest.Max() - chest.Min() < 8, string.Join(' ', gains));
    }

    /// <summary>
    /// The same man is taken before and after he is given a hostile side. At least one point on
    /// either side of him must change by more than 80, his line, while none on his chest may change
    /// by 35 or more.
    /// </summary>
    [Fact]
    public void A_foe_has_a_line_around_him_and_hardly_another_look()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 12), "505050").Options = new("505050") { Size = new(30, 20, .2f) };
        var man = new SceneObject("Man") { Position = new(0, 0, 6) }.Add<Soldier>();
        man.Skin = "Grizzly";               // nothing on his chest is blue, which foes wear paler
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var bare = Shot("bare");
        TakeSide(man, new(1, 0, 0), hostile: true);
        var sided = Shot("sided");
        Window.Close();
        var changes = new float[61];
        for (int i = 0; i < changes.Length; i++)
        {
            var place = camera.WorldToScreen(new((i - 30) * .014f, 1.2f, 6));
            changes[i] = Vector3.Distance(At(sided, place), At(bare, place));
        }
        float[] chest = changes[22..39];
        Assert.True(changes[..22].Max() > 80 && changes[39..].Max() > 80 && chest.Max() < 35, string.Join(' ', changes));
    }

    /// <summary>
    /// One foe stands before the wall and one behind it, slightly to the side, so that his outline
    /// would stick out beyond the first one's. Hiding the second must not alter a single byte of
    /// the picture.
    /// </summary>
    [Fact]
    public void The_line_of_a_foe_behind_a_wall_does_not_show_round_the_one_before_it()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 5), "505050").Options = new("505050") { Size = new(30, 20, .2f) };
        Soldier Foe(Vector3 at)
        {
            var man = new SceneObject("Man") { Position = at }.Add<Soldier>();
            TakeSide(man, new(1, 0, 0), hostile: true);
            return man;
        }
        Foe(new(0, 0, 4));
        var hidden = Foe(new(.35f, 0, 6));
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var both = Shot("both");
        hidden.Visible = false;
        var one = Shot("one");
        Window.Close();
        Assert.Equal(one.Pixels, both.Pixels);
    }

    /// <summary>
    /// The mate stands behind the foe and .4 to the side, so their outlines cross. The foe's red
    /// line is found in the picture without the mate, and the same pixels are then looked up in the
    /// picture with both.
    /// </summary>
    [Fact]
    public void The_line_of_a_mate_does_not_run_across_that_of_a_foe_before_him()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 12), "505050").Options = new("505050") { Size = new(30, 20, .2f) };
        Soldier foe = new SceneObject("Foe") { Position = new(0, 0, 4) }.Add<Soldier>(), mate = new SceneObject("Mate") { Position = new(.4f, 0, 5) }.Add<Soldier>();
        TakeSide(foe, new(1, 0, 0), hostile: true);
        TakeSide(mate, new(0, .5f, 1, .6f), hostile: false);
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var both = Shot("both").Pixels!;
        mate.Visible = false;
        var one = Shot("one").Pixels!;
        Window.Close();
        int red = 0, torn = 0;
        for (int i = 0; i < one.Length; i += 4)
        {
            if (one[i] < 200 || one[i + 1] > 60 || one[i + 2] > 60) continue;
            red++;
            // Compares red and blue, the channels that tell the two sides' lines apart. A pixel
            // that goes from (230, 30, 30) to (150, 50, 120) has changed by 80 + 90 = 170 and
            // counts as torn.
            if (Math.Abs(both[i] - one[i]) + Math.Abs(both[i + 2] - one[i + 2]) > 60) torn++;
        }
        // The line has some 180 of them; the marks on his clothes, however they are dyed, are too few to pass for it.
        Assert.True(red > 120 && torn < 10, $"{torn} of {red} pixels");
    }

    /// <summary>
    /// The mate at 3 stands before the foe at 6 and yields to him. Only ShinesFrom changes between
    /// the shots, so a difference at the foe's chest shows that he comes through. The second case
    /// lets the picture begin at 2.8, just before the mate, as the effect must not hang on the near
    /// distance.
    /// </summary>
    [Theory, InlineData(.05f), InlineData(2.8f)]       // the latter with a wall at his back, which is cut away
    public void A_foe_shines_through_whoever_yields_wherever_the_picture_begins(float near)
    {
        Window.Open("Test", 640, 360, hidden: true);
        Soldier Man(float ahead) => new SceneObject("Man") { Position = new(0, 0, ahead) }.Add<Soldier>();
        Soldier mate = Man(3), foe = Man(6);
        mate.Yields = true;
        TakeSide(mate, new(0, .5f, 1, .6f), hostile: false);
        TakeSide(foe, new(1, 0, 0), hostile: true);
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        camera.Near = near;
        var hidden = Shot("hidden");
        foe.ShinesFrom = 0;
        var shining = Shot("shining");
        Window.Close();
        var chest = camera.WorldToScreen(new(0, 1.2f, 6));
        Assert.True(Vector3.Distance(At(hidden, chest), At(shining, chest)) > 10, $"{At(hidden, chest)} {At(shining, chest)}");
    }

    /// <summary>
    /// A man who opens is given one small opening, at his chest. There the green wall behind must
    /// appear, and at his hip, .3 lower, nothing may change.
    /// </summary>
    [Fact]
    public void One_looks_through_whoever_opens_at_that_place_alone()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var man = new SceneObject("Man") { Position = new(0, 0, 3) }.Add<Soldier>();
        Box(new(0, 1, 8), "20C030").Options = new("20C030") { Size = new(20, 9, .2f) };
        var camera = new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        Vector3 chest = camera.WorldToScreen(new(0, 1.2f, 3)), hip = camera.WorldToScreen(new(0, .9f, 3)), wall = camera.WorldToScreen(new(1.5f, 1.2f, 3));
        var whole = Shot("whole");
        man.Opens = true;
        // Openings are given in viewport coordinates, not in those of the virtual screen that At
        // takes, hence the second conversion of the same point.
        var place = camera.WorldToViewport(new(0, 1.2f, 3));
        camera.Openings[0] = new(place.X, place.Y, .03f, .05f);
        var at = Shot("opened");
        Window.Close();
        // The colour at the chest need not equal the wall's; it must only have come closer, to
        // less than .3 of the distance in the picture without the opening. The wall is read at the
        // same height, beside the man.
        Assert.True(Vector3.Distance(At(at, chest), At(at, wall)) < .3f * Vector3.Distance(At(whole, chest), At(whole, wall)), $"{At(at, chest)} {At(at, wall)}");
        Assert.True(Vector3.Distance(At(at, hip), At(whole, hip)) < 6, $"{At(at, hip)} {At(whole, hip)}");
    }

    /// A drum beside the player would be an open tin.
    [Fact]
    public void What_can_move_is_left_out_too_where_it_would_be_cut_open()
    {
        // The drum has no parent, so it does not belong to the scenery. With the camera tilted by
        // 25 degrees, its corners lie between about 1.07 and 2.13 along the view, so a picture
        // that begins at 1.4 would cut it open.
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 5), "505050").Options = new("505050") { Size = new(30, 20, .2f) };
        var drum = Box(new(.3f, 0, 1.3f), "C03020");
        drum.Options = new("C03020") { Size = new(.7f, 1, .7f) };
        var camera = new SceneObject("Camera") { Position = new(0, 1.5f, 0), Euler = new(25, 0, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        byte[] Picture(float near, bool hasDrum)
        {
            (camera.Near, drum.Visible) = (near, hasDrum);
            return Shot($"{near} {hasDrum}").Pixels!;
        }

        // The picture without the drum is taken at 1.4 too, so that it can be compared with the
        // cut one byte for byte. The last check proves that the drum is seen at all when nothing
        // cuts it.
        var (whole, cut, without) = (Picture(.05f, true), Picture(1.4f, true), Picture(1.4f, false));
        Window.Close();
        Assert.Equal(without, cut);
        Assert.NotEqual(without, whole);
    }

    /// <summary>
    /// The house reaches from .6 to 3 in depth and the bridge from 2.6 to 3.4. A picture that
    /// begins at 2.5 cuts the house but not the bridge, so if the bridge vanishes, it does so
    /// because it hangs on the house. The two overlap by .3 in x, and the shape is registered with
    /// hangs: true.
    /// </summary>
    [Fact]
    public void What_hangs_on_a_house_goes_with_it_where_the_camera_leaves_that_out()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Box(new(-2.2f, 0, 1.8f), "", level).Options = new("A0A0A0", Size: new(3, 5, 2.4f));
        Shapes.Add("Test/Bridge", (b, _) =>
        {
            b.Paint = new(0xE02010, 0, Glow: .5f);
            b.Box(0, 0, 0, 4, .6f, .8f, bevel: 0);
        }, hangs: true);
        Box(new(1, 2.5f, 3), "", level).Shape = "Test/Bridge";
        var camera = new SceneObject("Camera") { Position = new(0, 1.5f, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        bool IsBridgeSeen(float near)
        {
            camera.Near = near;
            for (int i = 0; i < 20; i++) Loop.Step(.05f);       // until both have dissolved
            var colour = At(Shot($"bridge {near}"), camera.WorldToScreen(new(1, 2.5f, 2.6f)));
            return colour.X > colour.Z + 60;
        }

        // The parts of a tuple are worked out from left to right, so the bridge is seen whole
        // first and only then is the near distance moved out.
        var (before, cut) = (IsBridgeSeen(.05f), IsBridgeSeen(2.5f));
        Window.Close();
        Assert.True(before && !cut, $"{before} {cut}");
    }

    /// <summary>
    /// The stack lies between 1 and 3 in depth and the crate on it between 2.3 and 2.9. At 2.1 only
    /// the stack is cut; the crate has to go with it, or it would float in the air.
    /// </summary>
    [Fact]
    public void A_crate_goes_with_the_stack_on_which_it_stands()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Box(new(0, 0, 2), "", level).Options = new("A0A0A0", Size: new(2, 1.8f, 2));
        Box(new(0, 1.8f, 2.6f), "", level).Options = new("E02010", Size: new(.6f, .6f, .6f));
        var camera = new SceneObject("Camera") { Position = new(0, 1.5f, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        bool IsCrateSeen(float near)
        {
            camera.Near = near;
            // Twenty steps of .05 give one second for the change to end before the picture is
            // taken.
            for (int i = 0; i < 20; i++) Loop.Step(.05f);
            var colour = At(Shot($"crate {near}"), camera.WorldToScreen(new(0, 2.2f, 2.3f)));
            return colour.X > colour.Z + 60;
        }

        var (whole, cut) = (IsCrateSeen(.05f), IsCrateSeen(2.1f));
        Window.Close();
        Assert.True(whole && !cut, $"{whole} {cut}");
    }

    /// <summary>
    /// The crown is 7 wide around z = 3 and so reaches over the camera, while the trunk begins at
    /// 2.75. At a near distance of 2 only the crown can be touched, and the tree must stay; at 3
    /// the trunk itself is cut, and it must go.
    /// </summary>
    [Fact]
    public void A_tree_stays_whole_when_the_camera_is_under_its_crown_and_goes_when_its_trunk_is_cut()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Shapes.Add("Test/Tree", (b, _) =>
        {
            b.Paint = new(0xE02010, 0, Glow: .5f);
            b.Box(0, 0, 0, .5f, 4.5f, .5f, bevel: 0);
            b.Box(0, 4.5f, 0, 7, 2, 7, bevel: 0);
        });
        Box(new(0, 0, 3), "", level).Shape = "Test/Tree";
        var camera = new SceneObject("Camera") { Position = new(0, 1.5f, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        bool IsTrunkSeen(float near)
        {
            camera.Near = near;
            for (int i = 0; i < 20; i++) Loop.Step(.05f);
            var colour = At(Shot($"trunk {near}"), camera.WorldToScreen(new(0, 1.5f, 2.75f)));
            return colour.X > colour.Z + 60;
        }

        var (under, cut) = (IsTrunkSeen(2), IsTrunkSeen(3));
        Window.Close();
        Assert.True(under && !cut, $"{under} {cut}");
    }

    /// He looks over one crate, another stands between him and the lens, a third beside him reaches far ahead of him.
    [Fact]
    public void A_foreground_behind_him_whom_the_camera_follows_is_not_drawn_but_what_he_stands_at_and_what_others_may_hide_behind_is()
    {
        // The crate "before" ends at 1.45, ahead of him at 2.4, and must go. "Held" lies in the
        // bounds he stands at, and "beside" is 4 deep and reaches to z = 5, past him; both must
        // stay.
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Vector3 before = new(.7f, 0, 1.2f), held = new(-.5f, 0, 1.6f), beside = new(-2.2f, 0, 3);
        foreach (var (place, depth) in ((Vector3, float)[])[(before, .5f), (held, .5f), (beside, 4)])
            Box(place, "", level).Options = new("E02010", Size: new(.5f, 1.2f, depth));
        var camera = new SceneObject("Camera") { Position = new(0, 1.7f, 0), Euler = new(15, 0, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        var whole = Seen();
        // Gives the point to follow and the bounds of what he is standing at. The second part is
        // what saves the held crate, which is as near to the lens as a foreground that would be
        // left out.
        camera.Follows = new(new(0, 1.5f, 2.4f), Bounds.Around(held with { Y = 1 }, new(.3f)));
        for (int i = 0; i < 20; i++) Loop.Step(.05f);
        var followed = Seen();
        Window.Close();
        Assert.Equal((true, true, true), whole);
        Assert.Equal((false, true, true), followed);

        (bool, bool, bool) Seen()
        {
            var picture = Shot("foreground");
            return (IsRed(before), IsRed(held), IsRed(beside));

            bool IsRed(Vector3 place) => At(picture, camera.WorldToScreen(place with { Y = 1.15f })) is var colour && colour.X > colour.Z + 40;
        }
    }

    /// Also if he is not solid himself.
    [Theory, InlineData(1), InlineData(.95f)]
    public void Cover_is_gone_while_it_hides_whom_the_camera_follows(float opacity)
    {
        // The cover is given as what he stands at, which alone would keep it in the picture. But
        // it lies on the line from the lens to him, and that has to count for more; once the
        // followed point moves aside, the cover must return.
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Vector3 cover = new(0, 0, 1.6f), he = new(0, 0, 2.6f);
        Box(cover, "", level).Options = new("E02010", Size: new(1.4f, 1.2f, .5f));
        var man = Box(he, "20E020");
        man.Options = new("20E020") { Size = new(.5f, 1.5f, .3f) };
        man.Opacity = opacity;
        var camera = new SceneObject("Camera") { Position = new(0, 1.7f, 0), Euler = new(15, 0, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        var (hidden, solid) = Seen();
        camera.Follows = new(he with { Y = 1.5f }, Bounds.Around(cover with { Y = 1 }, new(.3f)));
        for (int i = 0; i < 20; i++) Loop.Step(.05f);
        var (through, gone) = Seen();
        // Only the followed point moves, to x = 2.4; the green box stays where it was. The held
        // bounds are passed on unchanged, so the cover's return is due to the free line of sight
        // alone.
        camera.Follows = new(he with { X = 2.4f, Y = 1.5f }, camera.Follows.Value.Held);
        for (int i = 0; i < 20; i++) Loop.Step(.05f);
        var (_, again) = Seen();
        Window.Close();
        Assert.True(hidden < 0 && through > 0, $"{hidden} {through}");
        Assert.True(solid < -40 && gone > -15 && again < -40, $"{solid} {gone} {again}");

        // By how much green leads red: where he stands, and beside him on the cover.
        (float, float) Seen()
        {
            // Both points lie on the cover's front. The ray through x = 0 goes on to meet the
            // green box at a height of about .25, and that through .5 passes it at x = .9. So the
            // first turns from red to green when the cover goes, and the second only loses its
            // red.
            var picture = Shot("through cover");
            return (Lead(0), Lead(.5f));

            float Lead(float aside) => At(picture, camera.WorldToScreen(new(aside, .9f, 1.35f))) is var colour ? colour.Y - colour.X : 0;
        }
    }

    /// First the picture's beginning cuts it in two, then all of it lies before that.
    [Fact]
    public void A_crate_in_which_the_lens_is_goes_at_once_stays_away_and_comes_back_at_once()
    {
        // The crate reaches from .3 to 1.3 in depth. A near distance of 1 cuts it, and at 2 it
        // lies wholly before the picture. Every picture on the way is looked at, since a crate
        // that faded slowly or came back for one frame would fill the screen.
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Box(new(0, 0, .8f), "", level).Options = new("E02010", Size: new(3, 3, 1));
        var camera = new SceneObject("Camera") { Position = new(0, 1.5f, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        var middle = new Vector3(Screen.Width, Screen.Height, 0) / 2;
        bool IsRed(Texture picture) => At(picture, middle) is var colour && colour.X > colour.Z;
        var whole = Shot("before");
        string path = Path.Combine(folder, "cut.png"), shown = "";
        // Goes through the near distances in order, three pictures at each, and notes those in
        // which red still shows. An empty text means that the crate was gone from the first one
        // on; otherwise the message names the distances.
        foreach (float near in (float[])[1, 1, 1, 2, 2, 2])
            if (IsRed(Next(near))) shown += $" {near}";
        var back = Next(.05f);
        Window.Close();
        Assert.True(IsRed(whole) && shown == "", $"{IsRed(whole)}{shown}");
        Assert.True(Vector3.Distance(At(whole, middle), At(back, middle)) < 8, $"{At(whole, middle)} {At(back, middle)}");

        // Does by hand what Shot does, with only two timed steps. Shot's further steps would let a
        // slow change run on unseen, and this test is about the first pictures after the change.
        Texture Next(float near)
        {
            camera.Near = near;
            Loop.Step(.05f);
            Window.SaveScreenshot(path);
            Loop.Step(.05f);
            return Texture.Load(File.ReadAllBytes(path))!;
        }
    }

    /// <summary>
    /// The post reaches from 1.6 to 2 in depth, and the picture then begins at 1.75, which cuts it.
    /// The picture taken on the way must differ from both the full post and the empty place, and
    /// must be smooth there and not a pattern of dots.
    /// </summary>
    [Fact]
    public void On_its_way_out_of_the_picture_a_post_is_evenly_seen_through()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 6);
        Box(new(-1.2f, 0, 1.8f), "", level).Options = new("401008", Size: new(.3f, 5, .4f));
        var camera = new SceneObject("Camera") { Position = new(0, 1.5f, 0) }.Add<Camera>();
        camera.LeavesOutCut = true;
        var wall = camera.WorldToScreen(new(-1.2f, 2, 1.6f));
        var whole = At(Shot("whole"), wall);
        camera.Near = 1.75f;
        string path = Path.Combine(folder, "fading.png");
        // Two very short steps, so that the post is caught while it is still fading. With steps of
        // .05 as elsewhere it could be gone too far to tell.
        Loop.Step(.005f);
        Window.SaveScreenshot(path);
        Loop.Step(.005f);
        var fading = Texture.Load(File.ReadAllBytes(path))!;
        for (int i = 0; i < 20; i++) Loop.Step(.05f);
        var gone = At(Shot("gone"), wall);
        Window.Close();
        var (here, beside) = (At(fading, wall), At(fading, wall + Vector3.UnitX));
        Assert.True(Vector3.Distance(here, beside) < 8 && Vector3.Distance(here, whole) > 15 && Vector3.Distance(here, gone) > 15,
            $"{whole} {here} {beside} {gone}");
    }

    /// <summary>
    /// Opacity 0 and Visible = false must differ: the first only hides the man from the camera and
    /// keeps his shadow, the second takes him out altogether. The third shot gives the brightness
    /// of the sunlit floor, against which both others are measured.
    /// </summary>
    [Fact]
    public void Who_is_hidden_from_the_camera_goes_on_throwing_his_shadow()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var level = UnderClearSky(height: 3);
        Box(default, "A08060", level).Options = new("A08060", Size: new(20, .1f, 20));
        var man = new SceneObject("Man") { Position = new(0, .1f, 0) }.Add<Soldier>();
        var camera = new SceneObject("Camera") { Position = new(0, 8, -6) }.Add<Camera>();
        camera.Object.LookAt(default);
        // Follows the sun's ray down from about 1.2 above the floor: 1.2 * .66 / .62 = 1.28 to the
        // right and 1.2 * .42 / .62 = .81 away from the camera.
        var shadow = camera.WorldToScreen(new(1.28f, .1f, .81f));       // of his chest
        float shaded = At(Shot("seen"), shadow).Length();
        man.Opacity = 0;
        float hidden = At(Shot("hidden"), shadow).Length();
        man.Visible = false;
        float sunny = At(Shot("gone"), shadow).Length();
        Window.Close();
        Assert.True(shaded < sunny * .8f && hidden < sunny * .8f, $"{shaded} {hidden} {sunny}");
    }

    /// <summary>
    /// A thin, slightly tilted rod tends to fall apart into dashes. How unevenly its light is
    /// spread over the rows is measured twice, and with OnStage set it must drop below three
    /// quarters of the usual value.
    /// </summary>
    [Fact]
    public void On_whoever_is_only_looked_at_fine_lines_do_not_break_up()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, -9, 20), "101010").Options = new("101010") { Size = new(50, 40, .2f) };
        var rod = Box(new(0, -2, 14), "D0D0D0");
        // Made thin by its object: a shape as thin as that would be left out from afar.
        (rod.Options, rod.Object.LocalScale, rod.Object.Euler) = (new("D0D0D0") { Size = new(.4f, 6, .4f) }, new(.15f, 1, .15f), new(0, 0, 5));
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        float Unevenness(string name)
        {
            var picture = Shot(name);
            var rows = new float[80];           // how much light the rod adds to each
            // Sums the green of columns 290 to 349 in rows 140 to 219, less the background at
            // column 280. The rod has to stay within these columns, or its light would be missing
            // from some rows.
            for (int row = 0; row < rows.Length; row++)
                for (int x = 290; x < 350; x++)
                    rows[row] += picture.Pixels![((140 + row) * picture.Width + x) * 4 + 1] - picture.Pixels[((140 + row) * picture.Width + 280) * 4 + 1];
            // Nought means that every row gets the same light. Sums from 240 to 360 with an
            // average of 300 give .4. Dividing by the average lets a brighter and a darker rod be
            // compared.
            return (rows.Max() - rows.Min()) / rows.Average();
        }

        Quality.Level = 3;
        float usual = Unevenness("usual");
        rod.OnStage = true;
        float looked = Unevenness("looked at");
        Window.Close();
        Assert.True(looked < usual * .75f, $"{looked} {usual}");
    }

    [Fact]   // it is drawn larger than it is shown
    public void At_the_highest_quality_the_edge_of_a_post_has_no_frays()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Quality.Level = 4;
        Box(new(0, -9, 20), "101010").Options = new("101010") { Size = new(50, 40, .2f) };
        var post = Box(new(0, -2, 8), "D0D0D0");
        (post.Options, post.Object.Euler) = (new("D0D0D0") { Size = new(1, 8, .3f) }, new(0, 0, 2));
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var picture = Shot("post");
        Window.Close();

        float Light(int x, int row) => picture.Pixels![((120 + row) * picture.Width + x) * 4 + 1];
        var edge = new float[100];          // how far it reaches in each row, in pixels
        // Each pixel counts by how far it is covered, 1 on the post and 0 on the wall, so the sum
        // is the edge's distance from column 320 in parts of a pixel: 50 full pixels and one at .4
        // make 50.4. Column 320 must lie on the post and 419 beside it, for they set the two ends
        // of the scale.
        for (int row = 0; row < edge.Length; row++)
            for (int x = 320; x < 420; x++) edge[row] += (Light(x, row) - Light(419, row)) / (Light(320, row) - Light(419, row));
        float slope = (edge[^1] - edge[0]) / (edge.Length - 1);
        // The largest jump from one row to the next beyond the even slope. Tilted by 2 degrees,
        // the edge moves about .035 a row; a staircase of whole pixels would jump by about .97 and
        // fail, while a smooth edge stays near 0.
        float fray = edge.Zip(edge.Skip(1), (above, below) => MathF.Abs(below - above - slope)).Max();
        Assert.True(fray < .55f, $"{fray}: {string.Join(' ', edge)}");
    }

    /// <summary>
    /// The shade under a man must fade with him. Opacity .1 may leave less than a fifth of the full
    /// darkening: with 200 for the bare floor and 180 when shaded, the faint one has to be above
    /// 196.
    /// </summary>
    [Fact]
    public void Who_stands_on_something_darkens_it_as_much_as_he_can_be_seen()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, -.5f, 4), "A0A0A0").Options = new("A0A0A0") { Size = new(20, .5f, 20) };
        // The collider's position is its middle and the box's is its base, so -.25 and -.5 put
        // both tops at y = 0, where the man stands. The drawn box brings no collider with it, so
        // this one is added.
        new SceneObject("Floor") { Position = new(0, -.25f, 4) }.Add<BoxCollider>().Size = new(20, .5f, 20);
        // The soldier throws no shadow of his own here, so that what darkens the floor is the
        // ground shade alone.
        var man = Scene.Create(TemplateReader.Read(new("Man", "Man.xml", () =>
            """<Object at="0 0 4"><Soldier castsShadow="false" /><Object name="Shade"><GroundShade on="all" /></Object></Object>"""u8.ToArray())));
        var camera = new SceneObject("Camera") { Position = new(0, 1, -1) }.Add<Camera>();
        var beside = camera.WorldToScreen(new(0, 0, 3.75f));
        float Light(string name) => At(Shot(name), beside).Length();

        float shaded = Light("shaded");
        var body = man.Get<Soldier>()!;
        body.Opacity = .1f;
        float faint = Light("faint");
        man.Descendant("Shade")!.Active = false;
        float none = Light("none");
        Window.Close();
        Assert.True(shaded < none * .95f && none - faint < (none - shaded) * .2f, $"{shaded} {faint} {none}");
    }

    /// <summary>
    /// Both the man and what he carries are half transparent. He looks away from the camera, so the
    /// box lies behind his body, and hiding it must not alter one byte.
    /// </summary>
    [Fact]
    public void Through_a_half_seen_man_one_does_not_see_what_he_carries_before_him()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 12), "808080").Options = new("808080") { Size = new(30, 20, .2f) };
        var man = new SceneObject("Man") { Position = new(0, 0, 3) };
        var held = Box(default, "FFFFFF");
        held.Options = new("FFFFFF") { Size = new(.1f, .1f, .1f) };
        held.Object.SetParent(man);
        // Set after the parent, so it is counted from the man: at (0, 1.1, 3.4) in the world,
        // straight behind his chest as the camera sees it.
        held.Object.LocalPosition = new(0, 1.1f, .4f);
        man.Add<Soldier>().Opacity = held.Opacity = .5f;
        new SceneObject("Camera") { Position = new(0, 1.1f, 0) }.Add<Camera>();
        var both = Shot("both");
        held.Visible = false;
        var alone = Shot("alone");
        Window.Close();
        Assert.Equal(alone.Pixels, both.Pixels);
    }

    /// <summary>
    /// Painting the cloaked man green must hardly alter his chest, as the cloak hides his clothes.
    /// Taking him away must alter it visibly, or the cloak would simply make him vanish.
    /// </summary>
    [Fact]
    public void A_cloaked_foe_close_by_is_glass_that_hides_what_he_wears()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 12), "808080").Options = new("808080") { Size = new(30, 20, .2f) };
        var man = new SceneObject("Man") { Position = new(0, 0, 3), Euler = new(0, 180, 0) }.Add<Soldier>();
        man.Material!.Shader = Shader.Cloak;
        man.Material.SetFloat("_TransVal", .1f);
        TakeSide(man, Color.Hex(0xFF2040), hostile: true);
        var chest = new SceneObject("Camera") { Position = new(0, 1.1f, 0) }.Add<Camera>().WorldToScreen(new(.06f, 1.2f, 3));
        var dressed = At(Shot("dressed"), chest);
        man.Material.SetColor("_Color", Color.Hex(0x20FF20));
        var green = At(Shot("green"), chest);
        man.Visible = false;
        var none = At(Shot("none"), chest);
        Window.Close();
        Assert.True(Vector3.Distance(dressed, green) < 6 && Vector3.Distance(dressed, none) > 8, $"{dressed} {green} {none}");
    }

    /// <summary>
    /// The squashed man must give the same bytes as one who is switched off. The last check makes
    /// sure that he and his gun were in the picture at all, or the first would pass on an empty
    /// scene.
    /// </summary>
    [Fact]   // so the lobby puts its soldier away
    public void What_is_squashed_to_a_line_leaves_no_pixels()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 12), "808080").Options = new("808080") { Size = new(30, 20, .2f) };
        var man = new SceneObject("Man") { Position = new(0, 0, 3), Euler = new(0, 160, 0) };
        man.Add<Soldier>();
        // The soldier has to be added first: a new object has no descendants, so the hand is there
        // to be found only afterwards. Hanging on it, the gun is squashed together with the man.
        new SceneObject("Gun", man.Descendant(Rig.WeaponR)).Add<Model>().Shape = "Weapon/Kestrel";
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var shown = Shot("shown");
        man.LocalScale = Vector3.UnitY;
        var line = Shot("line");
        man.Active = false;
        var none = Shot("none");
        Window.Close();
        Assert.Equal(none.Pixels, line.Pixels);
        Assert.NotEqual(none.Pixels, shown.Pixels);
    }

    /// <summary>
    /// The sampled point lies .16 beside the lamp's edge, on the dark wall, so extra light there is
    /// the glow and not the lamp. Level 2 without effects is the measure for the others; level 1
    /// must stay dark even with effects on.
    /// </summary>
    [Fact]
    public void A_lamp_glows_only_with_effects_and_from_the_middle_quality_on()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 12), "202020").Options = new("202020") { Size = new(30, 20, .2f) };
        Box(new(0, 0, 10), "Lamp");
        var camera = new SceneObject("Camera") { Position = new(0, .5f, 0) }.Add<Camera>();
        var beside = camera.WorldToScreen(new(.66f, .5f, 9.5f));
        float Halo(int level, bool effects)
        {
            (Quality.Level, Quality.Effects) = (level, effects);
            return At(Shot($"halo{level}{effects}"), beside).Length();
        }

        float none = Halo(2, false), medium = Halo(2, true), high = Halo(4, true), highWithout = Halo(4, false), low = Halo(1, true);
        Window.Close();
        Assert.True(medium > none + 12 && high > highWithout + 4, $"{none} {medium} {high}");
        Assert.True(highWithout < none + 4 && low < none + 4, $"{none} {highWithout} {low}");
    }

    /// <summary>
    /// Goes through quality levels 0 to 4 with a camera that rests from its first picture on. In
    /// the wide window the sky must fill the top; in the taller one the same point must be black
    /// and the middle still sky.
    /// </summary>
    [Fact]   // neither window nor picture is wiped where something is expected to cover it
    public void At_every_quality_a_resting_camera_keeps_its_sky_and_a_taller_window_gets_black_bars()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Backdrop, camera.Still) = (Backdrop.Sky, true);
        // One pair of points serves both window shapes, because At scales by the size of the
        // picture it is given. At 640 by 480 a picture of 640 by 360 leaves 120 rows over, and the
        // upper point falls among them.
        Vector3 top = new(640, 700, 0), middle = new(640, 400, 0);
        for (int level = 0; level <= 4; level++)
        {
            Quality.Level = level;
            Window.Open("Test", 640, 360, hidden: true);
            var sky = At(Shot("wide"), top);
            Assert.True(sky.Z > 100 && sky.Z > sky.X, $"{sky} at {level}");
            Raylib_cs.Raylib.SetWindowSize(640, 480);
            // The window takes its new size in its own time, so events are polled and frames run
            // until the height has arrived. After a minute the wait gives up and the test fails
            // instead of hanging.
            Assert.True(System.Threading.SpinWait.SpinUntil(() => HeightNow() == 480, TimeSpan.FromMinutes(1)));
            var tall = Shot("tall");
            Window.Close();
            Assert.True(At(tall, top) == default && At(tall, middle).Z > 100, $"At {level}");
        }

        static int HeightNow()
        {
            Window.Poll();
            Loop.Step();
            return Window.Height;
        }
    }

    /// <summary>
    /// The shape's builder only notes that it was called, which tells whether a body was prepared
    /// for drawing. The case with held = false proves that it is called when the cameras run, so
    /// its silence in the other case means something.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_world_held_behind_something_else_costs_no_work_though_it_has_a_map(bool held)
    {
        bool built = false;
        Shapes.Add("Test/New" + held, (_, _) => built = true);     // which is not asked for before its body is prepared for a picture
        Window.Open("Test", 640, 360, hidden: true);
        var eye = new SceneObject("Camera").Add<Camera>();
        var map = new SceneObject("Map").Add<Camera>();
        (map.Orthographic, map.Backdrop, map.Target, map.Depth) = (true, Backdrop.Color, new Texture(64, 64), -1);
        // Both cameras have drawn before they are told to rest, so there is a picture to hold.
        Shot("before");
        eye.Still = map.Still = held;
        new SceneObject("New") { Position = new(0, 0, 4) }.Add<Model>().Shape = "Test/New" + held;
        Shot("after");
        Window.Close();
        Assert.Equal(!held, built);
    }

    /// <summary>
    /// The other camera draws first (Depth -1) into a texture just as large as the window. The box
    /// appears only after the eye has come to rest, so equal bytes mean that the eye kept its own
    /// picture and neither drew anew nor took the other's.
    /// </summary>
    [Fact]
    public void A_resting_camera_keeps_its_picture_while_another_fills_a_texture_of_its_size()
    {
        Window.Open("Test", 640, 360, hidden: true);
        var eye = new SceneObject("Camera").Add<Camera>();
        var other = new SceneObject("Other").Add<Camera>();
        (other.Target, other.Depth) = (new Texture(640, 360), -1);
        var before = Shot("before");
        eye.Still = true;
        Box(new(0, 0, 4), "E02020");
        var after = Shot("after");
        Window.Close();
        Assert.Equal(before.Pixels, after.Pixels);
    }

    /// <summary>
    /// Asks for new light while the window is minimised, as no frames may be shown then but loading
    /// still waits for it. There is no assertion here: passing means that both waits came to an
    /// end.
    /// </summary>
    [Fact]
    public void The_light_that_loading_waits_for_comes_also_while_the_window_is_put_away()
    {
        var level = new SceneObject("Level");
        level.Add<Atmosphere>();
        var scenery = level.Add<Scenery>();
        (scenery.From, scenery.To) = (new(-1, 0, -1), new(1, 1, 1));
        Box(default, "E02020", level);
        InAWindow(manager =>
        {
            manager.Minimise(true);
            Until(() => Window.IsMinimised);
            scenery.Renew();
            Until(() => scenery.Done);
        });
    }

    /// <summary>
    /// A frame that repeats itself must not allocate, or the collector would cause hitches in play.
    /// A body, a soldier, a ribbon and a bar that changes all the time are in the scene, so several
    /// ways of drawing are covered.
    /// </summary>
    [Fact]
    public void A_steady_frame_leaves_no_garbage()
    {
        Window.Open("Test", 640, 360, hidden: true);
        Box(new(0, 0, 4), "E02020");
        new SceneObject("Soldier") { Position = new(1, 0, 4) }.Add<Soldier>();
        var smoke = new SceneObject("Line").Add<Ribbon>();
        smoke.SetPoints([new(0, 0, 3), new(1, 1, 3)]);
        new SceneObject("Camera") { Position = new(0, 1, 0) }.Add<Camera>();
        var health = new SceneObject("Health", new SceneObject("Root").Add<UIRoot>().Object).Add<Bar>();
        Loop.Install();
        Loop.On(Phase.Tick, () => health.FillAmount = Clock.Frame % 50 / 50f);      // its panel is painted anew in every frame
        Scenery.Finish();
        // Warms up until 40 steps in a row have passed without painting; the count goes back to 0
        // whenever the interface is still at it. What is allocated once, at the start, is thus
        // over before the measuring begins.
        for (int i = 0; i < 40; i = Interface.Painting ? 0 : i + 1) Loop.Step();
        long made = Garbage.Of(() => { for (int i = 0; i < 20; i++) Loop.Step(); });
        Window.Close();
        Assert.Equal(0, made);
    }
}
