/*
 * Checks curves from their text form to their use in clips. Texts are parsed and sampled, keys are
 * added and replaced, templates fill curve fields, and a clip built in code drives a lamp through
 * a ClipPlayer.
 */
using Xunit;

namespace Engine.Tests.Animation;

public class CurveTests
{
    /// <summary>
    /// A key is a time, a value and perhaps a slope. Level ends give 3t² - 2t³, at .25 that is
    /// .1875 - .03125 = .15625. Before the first and after the last key the end values hold.
    /// </summary>
    [Theory]
    [InlineData("0 1, 1 0", .25f, .75f)]            // two points: a straight line
    [InlineData("0 1, 1 0", -5, 1)]
    [InlineData("0 1, 1 0", 5, 0)]
    [InlineData("0 0, 1 1, 2 1", 1.5f, 1)]          // never past a point
    [InlineData("0 0 0, 1 1 0", .5f, .5f)]          // level ends
    [InlineData("0 0 0, 1 1 0", .25f, .15625f)]
    [InlineData("3 2", 9, 2)]
    public void A_curve_runs_through_its_points(string text, float time, float value) =>
        Assert.Equal(value, Curve.Parse(text)!.At(time), .0001f);

    /// <summary>
    /// Nothing at all, one time twice, a word for a number, a time without value: Parse answers
    /// null and does not throw.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("0 1, 0 2")]
    [InlineData("0 1, x 2")]
    [InlineData("0")]
    public void Other_texts_are_no_curves(string text) => Assert.Null(Curve.Parse(text));

    [Fact]
    public void Keys_can_be_added_and_replaced()
    {
        var curve = Curve.Line(0, 0, 1, 2);
        curve.Add(new(2, 5));
        // A key at time 1 exists already, so it is replaced and the count stays at three.
        curve.Add(new(1, 3));
        Assert.Equal(3, curve.Keys.Length);
        Assert.Equal(3, curve.At(1));
        Assert.Equal(5, curve.At(2));
    }

    public class Easing : Component { [Stored] public Curve Inline, Named; }

    [Fact]
    public void Templates_write_curves_out_or_name_them()
    {
        // One attribute holds the keys themselves, the other the name of a curve file, whose line
        // with # is skipped.
        using var world = new World().Content(("A/Soft.curve", "# slow at the end\n0 0\n1 2"),
            ("A/Thing.xml", "<Object><Easing Inline='0 1, 1 0' Named='A/Soft' /></Object>"));
        Loop.Install();
        var easing = Assets.Get<SceneObject>("A/Thing")!.Get<Easing>()!;
        Assert.Empty(world.Problems);
        Assert.Equal(.5f, easing.Inline.At(.5f));
        Assert.Equal(1, easing.Named.At(.5f));
    }

    [Fact]
    public void A_clip_built_in_code_fades_a_lamp_whenever_it_is_shown()
    {
        using var world = new World();
        var lamp = new SceneObject("Flash").Add<Lamp>();
        var player = lamp.Object.Add<ClipPlayer>();
        // Both slopes are -6, the 3 lost in .5 seconds, so the fall is straight. After 38 frames
        // of .02, at .76 seconds, it has come to 3 - 6 * .26 = 1.44.
        player.Clip = new Clip("light_fade", 1).Set("", "Lamp.Intensity", new Curve(new CurveKey(.5f, 3, 0, -6), new CurveKey(1, 0, -6)));
        for (int i = 0; i < 2; i++)
        {
            // Switching off and on starts the clip anew; the second round begins with a lamp that
            // has faded to 0.
            lamp.Object.Active = false;
            lamp.Object.Active = true;
            world.Frames(25);
            Assert.Equal(3, lamp.Intensity, .01f);
            world.Frames(13);
            Assert.Equal(1.44f, lamp.Intensity, .01f);
            world.Frames(13);
            Assert.Equal(0, lamp.Intensity, .01f);
        }
    }
}
