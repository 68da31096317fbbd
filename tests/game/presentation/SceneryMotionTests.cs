/*
 * Builds props from short pieces of markup, plays a stretch of time in a world of its own and
 * compares where they point, what they show and how they are drawn. Play turns seconds into frames
 * of .02, and Near allows 5 centimetres or the like for the steps. Many looks are set midway
 * between two changes, so that a frame more or less does not matter. Dispose fails a test if the
 * world has noted a problem.
 */
using System.Numerics;

namespace Game.Tests;

/// Props that turn, flicker and face the camera by themselves.
public sealed class SceneryMotionTests : IDisposable
{
    readonly World world = new();

    public void Dispose()
    {
        Assert.Empty(world.Problems);
        world.Dispose();
    }

    void Play(float seconds) => world.Frames((int)MathF.Round(seconds / .02f));

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < .05f, $"{actual}");

    static SceneObject Eye(Vector3 at)
    {
        var eye = new SceneObject("Eye") { Tag = "MainCamera", Position = at };
        eye.Add<Camera>();
        return eye;
    }

    // It lies on its face, so that its own upright axis is the world's z.
    [Theory]
    [InlineData("""<RotateObject rotateAngle="90" axis="0 0 1" />""", 1, 0, 0)]
    [InlineData("""<RotateObject rotateAngle="90" />""", 0, -1, 0)]
    [InlineData("""<Rotateobject speed="90" />""", 1, 0, 0)]
    [InlineData("""<RotateTransform rotateSpeed="90" />""", 1, 0, 0)]
    [InlineData("""<RotateTransform rotateSpeed="90" relativeTo="World" />""", 0, -1, 0)]
    [InlineData("""<RotateTransform rotateSpeed="90" axisType="Left" />""", 0, 0, 1)]
    public void A_spinner_makes_a_quarter_turn_about_its_own_axis_or_the_worlds(string spinner, float x, float y, float z)
    {
        var fan = Placed.Create(spinner);
        fan.LocalEuler = new(90, 0, 0);
        Play(1);
        // Lying so, it faces straight down. A turn about the world's upright axis leaves that as
        // it is, (0, -1, 0), while one about its own brings it to (1, 0, 0).
        Near(new(x, y, z), fan.Forward);
    }

    [Fact]
    public void An_orbit_goes_on_past_a_whole_round()
    {
        var moon = Placed.Create("""<RotatePoint fRange="2" fSpeed="450" />""");
        Play(1);
        // 450 degrees in one second are a whole round and a quarter, so it must stand its full
        // range of 2 to the side.
        Near(new(2, 0, 5), moon.Position);
    }

    [Theory]
    [InlineData("Y_AXIS", .6f, 0, .8f), InlineData("X_AXIS", 0, .949f, .316f), InlineData("BOTH", .231f, .923f, .308f)]
    [InlineData("NONE", 0, 0, 1)]
    public void A_billboard_faces_the_camera_about_its_axis_and_does_not_creep(string kind, float x, float y, float z)
    {
        Eye(new(3, 12, 4));
        var board = Placed.Create($"""<SimpleBillboard eBillBoardType="{kind}" />""");
        Play(1);
        // The camera is at (3, 12, 4), 13 from the board. Turned about Y only 3 and 4 count,
        // giving .6 and .8; about X only 12 and 4; with both, all are divided by 13. Fifty frames
        // must not add up to a drift.
        Near(new(x, y, z), board.Forward);
    }

    [Theory, InlineData("STANTARD_TIME", true), InlineData("RANDOM_TIME", false)]
    public void A_lamp_flickers_and_one_of_chance_begins_dark(string kind, bool first)
    {
        var lamp = Placed.Create($"""<Ribbon /><SimpleBillboard eFlickerType="{kind}" fRandomCycleOffset="0.1" />""").Get<Ribbon>()!;
        // The looks fall at .5, 1.5 and 2.5 seconds, in the middle of phases that last one second
        // each.
        foreach (bool lit in (bool[])[first, !first, first])
        {
            Play(.5f);
            Assert.Equal(lit, lamp.Visible);
            Play(.5f);
        }
    }

    [Fact]
    public void A_lamp_that_fades_goes_there_and_back_and_dims_no_other()
    {
        var lamp = Placed.Create("""<Ribbon /><SimpleBillboard eFlickerType="STANTARD_TIME" bUseAlpha="true" fTargetAlpha="0.2" />""");
        var (band, other) = (lamp.Get<Ribbon>()!, Placed.Create("<Ribbon />").Get<Ribbon>()!);
        // Alpha goes from 1 to .2 in one second and back in the next, so half way it is .6 in both
        // directions.
        foreach (float alpha in (float[])[.6f, .2f, .6f, 1])
        {
            Play(.5f);
            Assert.Equal(alpha, band.Material!.Color.A, .05f);
            // The second ribbon's shared material has to stay at full alpha: the fading must not
            // reach it.
            Assert.Equal((true, 1), (band.Visible, other.SharedMaterial!.Color.A));
        }
    }

    [Fact]
    public void A_flip_book_goes_round_and_rests_while_it_is_not_drawn()
    {
        var screen = Placed.Create("<Ribbon /><TextureAni />");
        var (band, pictures) = (screen.Get<Ribbon>()!, screen.Get<TextureAni>()!.Texturelist = [new(), new(), new()]);
        // Half a second ahead, so that the looks below do not fall on the change of a picture.
        Play(.5f);
        // While hidden it keeps picture 2, and the missed second is not made up: shown again, it
        // goes on to picture 0.
        foreach (var (drawn, picture) in new[] { (true, 1), (true, 2), (false, 2), (true, 0) })
        {
            band.Visible = drawn;
            Play(1);
            Assert.Same(pictures[picture], band.Material!.Texture);
        }
    }

    [Fact]
    public void A_belt_runs_sideways_on_all_that_share_its_material()
    {
        var rubber = new Material(Shader.Glow);
        rubber.SetOffset("_MainTex", new(0, .3f));
        Placed.Create("""<Ribbon /><OffsetScroller fScrollSpeed="1.25" />""").Get<Ribbon>()!.SharedMaterial = rubber;
        Play(1);
        // 1.25 in one second wraps to .25, and the .3 set across the belt is kept. It is read from
        // the shared material itself, so a copy that moved would not do.
        Near(new(.25f, .3f, 0), new(rubber.GetOffset("_MainTex"), 0));
    }

    [Fact]
    public void What_must_never_be_culled_keeps_its_bounds_before_the_camera()
    {
        var (eye, sky) = (Eye(new(50, 0, 0)), Placed.Create("<Ribbon /><DisableCulling />").Get<Ribbon>()!);
        eye.LocalEuler = new(0, 180, 0);
        Play(.1f);
        var camera = eye.Get<Camera>()!;
        // Turned by 180 the camera looks along -z, so the middle between its near and far planes
        // has a negative z; the bounds must lie there, wherever the prop is.
        Near(new(50, 0, -(camera.Near + camera.Far) / 2), sky.Bounds.Centre);
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void The_order_of_drawing_is_set_only_in_a_levels_first_instant(float after, bool applies)
    {
        Play(after);
        var glass = Placed.Create("""<Ribbon /><RenderQueue_Changer _meshRender="@" _renderQueue="3456" />""");
        Play(.1f);
        Assert.Equal(applies, glass.Get<Ribbon>()!.Material!.RenderQueue == 3456);
        // The changer is gone in both cases, also when it came too late to change anything.
        Assert.True(glass.Get<RenderQueue_Changer>() == null);
    }

    [Theory, InlineData("Page", 3000, 4200), InlineData("Page", 5200, 5200), InlineData("PopUp", 4200, 5200)]
    public void Sparks_are_lifted_over_their_page_or_window_and_never_lowered(string place, int before, int after)
    {
        var material = new Material(Shader.Glow) { RenderQueue = before };
        var page = Placed.Create($"""<FxRenderQControl ePlace="{place}" /><Object name="Sparks"><Particles /></Object>""");
        // The material is given before the first frame, so that the control finds it when it
        // begins.
        page.At<Particles>("Sparks").SharedMaterial = material;
        Play(.1f);
        // A page lifts to 4200 and a window to 5200, but what is already at 5200 stays there on a
        // page.
        Assert.Equal(after, material.RenderQueue);
    }

    [Fact]
    public void Things_are_fitted_to_the_screen_once()
    {
        var page = Placed.Create("""
            <particlesSize particlesObj="@Sparks" /><SetResolutionUI sprite="@Ground" bannerHeight="72" />
            <Object name="Ground"><Sprite width="1280" height="100" /></Object>
            <Object name="Sparks" scale="3 3 3" />
            <Object name="Bar" scale="2 2 2"><AutoScale BaseSize="@../Ground" /></Object>
            <Object name="Eye"><Camera /><CameraAutoAspect /></Object>
            """);
        Play(.1f);
        // The ground's 648 and the banner's 72 make 720; the height of 100 written above is
        // replaced.
        Assert.Equal((648, 1), (page.At<Sprite>("Ground").Height, page.At<Camera>("Eye").Viewport.Width));
        Near(Vector3.One, page.Find("Sparks")!.LocalScale);
        Near(new(1, 1.8f, 1), page.Find("Bar")!.LocalScale);
    }

    [Fact]
    public void A_sky_keeps_its_shader_and_may_be_left_without_a_material()
    {
        // Switched off until the material is set, so that the component begins with it in place.
        var sky = new SceneObject("Sky") { Active = false };
        var glow = sky.Add<SkyBoxSetting>().skyBox = new Material(Shader.Find("Unlit/Glow")!);
        sky.Active = true;
        // This one has no material. Nothing is asserted here, as Dispose would report a problem it
        // caused.
        Placed.Create("<SkyBoxSetting />");
        Assert.Equal("Unlit/Glow", glow.Shader!.Name);
    }

    [Theory, InlineData(true, 4, 4), InlineData(true, 0, 0), InlineData(false, 4, 0)]
    public void A_developers_circle_is_closed_and_lies_in_its_frame(bool shown, int segments, int drawn)
    {
        DevLines.Shown = shown;
        DebugGizmo.DrawCircle(new(10, 0, 0), Rotations.FromEuler(90, 0, 0), segments, 2);
        // Five corners for four lines: the last repeats the first, which is what closes the
        // circle. The frame is turned by 90 about x, so the circle lies flat at y 0.
        Vector3[] corners = [new(10, 0, 2), new(12, 0, 0), new(10, 0, -2), new(8, 0, 0), new(10, 0, 2)];
        // No segments must give no lines, and neither must a circle drawn while the lines are not
        // shown.
        Assert.Equal(drawn, DevLines.All.Count);
        for (int i = 0; i < drawn; i++)
        {
            Near(corners[i], DevLines.All[i].From);
            Near(corners[i + 1], DevLines.All[i].To);
        }
    }
}
