/*
 * Checks how a camera turns points into pixels and back, trims its viewport, judges what its near
 * plane cuts, and is found as the main one. Most tests place a camera with New inside a World of
 * their own. The expected pixels rest on a screen of 1280 by 720.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class CameraViewTests
{
    static Camera New(Vector3 at, Vector3 turn, string tag = "Untagged")
    {
        var home = new SceneObject("Camera") { Position = at, Euler = turn, Tag = tag };
        return home.Add<Camera>();
    }

    static void Near(Vector3 expected, Vector3 actual, float within = .01f) =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"{actual} instead of {expected}");

    [Fact]
    public void Points_land_on_pixels_counted_from_the_lower_left()
    {
        using var world = new World();
        var camera = New(new(0, 2, 0), default);
        camera.FieldOfView = 90;    // at 10 m the picture is 20 m high
        Near(new(640, 360, 10), camera.WorldToScreen(new(0, 2, 10)));
        // Half the picture is 10 m and 360 pixels high, so a metre is 36 pixels: 1 m to the right
        // and 2 m up give 36 and 72 from the middle. The third number is the distance ahead.
        Near(new(640 + 36, 360 + 72, 10), camera.WorldToScreen(new(1, 4, 10)));
        Assert.True(camera.WorldToScreen(new(0, 2, -5)).Z < 0);
        // A point level with the eye has depth zero and must not spoil the result by a division.
        Assert.Equal(0, camera.WorldToScreen(new(3, 3, 0)).Z, 3);
    }

    [Theory]
    [InlineData(false, 1, 1)]
    [InlineData(true, 1, 1)]
    [InlineData(false, .5f, .5f)]
    public void A_point_comes_back_from_the_screen(bool orthographic, float width, float height)
    {
        using var world = new World();
        var camera = New(new(3, 1, -7), new(12, 40, 5));
        (camera.Orthographic, camera.Viewport) = (orthographic, new(.25f, .25f, width, height));
        // Given in the camera's own space, so it lies 9 ahead however the camera is turned.
        var point = camera.Object.ToWorld(new(.7f, -.4f, 9));
        Near(point, camera.ScreenToWorld(camera.WorldToScreen(point)));
        var place = camera.WorldToScreen(point);
        var (origin, direction) = camera.ScreenRay(new(place.X, place.Y));
        // Reaches the point only if the direction has length one and the ray runs through it; the
        // origin need not be the eye.
        Near(point, origin + direction * Vector3.Distance(origin, point));
    }

    [Fact]
    public void A_viewport_larger_than_the_screen_is_cut_off()
    {
        using var world = new World();
        var camera = New(default, default);
        camera.Viewport = new(.25f, 0, 1.5f, 2);
        // From .25 on, .75 of the width is left, and the height ends at 1. That makes 960 of 1280
        // pixels here, and 192 of 256 once there is a target.
        Assert.Equal(new(.25f, 0, .75f, 1), camera.Viewport);
        Assert.Equal((960, 720), (camera.PixelWidth, camera.PixelHeight));
        camera.Target = new(256, 128);
        Assert.Equal((192, 128), (camera.PixelWidth, camera.PixelHeight));
    }

    [Theory]
    [InlineData(1.5f, 0, 1.5f, true)]       // the eye is in it
    [InlineData(1.5f, .8f, 2, true)]        // beside the view, but reaches far before its beginning
    [InlineData(1.5f, 0, 3, false)]         // begins behind it
    [InlineData(1.5f, 2.6f, 2.6f, false)]   // only its corner is cut
    [InlineData(.1f, 0, 1, false)]          // the usual beginning
    public void What_the_beginning_of_a_picture_cuts_to_pieces(float near, float aside, float ahead, bool isCut)
    {
        using var world = new World();
        var camera = New(default, default);
        camera.Near = near;
        // The box is 2.4 wide. Three ahead it begins at 1.8, beyond the near plane at 1.5; at 2.6
        // it begins at 1.4, so just .1 of it is lost.
        Assert.Equal(isCut, camera.View.CutsMuchOf(Bounds.Around(new(aside, 0, ahead), new(2.4f))));
    }

    [Fact]
    public void The_main_camera_is_the_enabled_one_with_the_tag()
    {
        using var world = new World();
        // Two cameras bear the tag, and the one made first wins. Disabling a camera or its object
        // takes it out of both Main and All, which leaves the untagged one.
        Camera other = New(default, default), first = New(default, default, "MainCamera"), second = New(default, default, "MainCamera");
        Assert.True(Camera.Main == first);
        first.Enabled = false;
        Assert.True(Camera.Main == second);
        second.Object.Active = false;
        Assert.True(Camera.Main == null);
        Assert.Equal([other], Camera.All);
    }

    [Fact]
    public void Templates_name_the_layers_that_a_camera_sees()
    {
        using var world = new World().Content(("Map.xml", """<Object name="Map"><Camera layers="Floor, Map" /></Object>"""),
            ("Bad.xml", """<Object name="Bad"><Camera layers="Flor" /></Object>"""));
        // Read from the template itself; no copy is placed in the scene.
        var map = Assets.Get<SceneObject>("Map")!.Get<Camera>()!;
        Assert.Equal<LayerSet>(Layers.Mask("Floor", "Map"), map.LayerMask);
        Assert.Empty(world.Problems);
        // Fetching is enough to report the unknown layer, and the problem must name it so that the
        // author finds the slip.
        Assets.Get<SceneObject>("Bad");
        Assert.Contains("Flor", Assert.Single(world.Problems));
        Assert.False(new Camera().LayerMask.Has(Layers.Number("Map")));     // its signs are not for the eyes
    }
}
