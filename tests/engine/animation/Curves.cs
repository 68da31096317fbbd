/*
 * Parses short texts into curves, samples them between and beyond their keys, and checks that
 * adding a key at a taken time replaces it.
 */
using Xunit;

namespace Engine.Tests.Animation;

public class Curves
{
    /// <summary>
    /// A third number is the slope at the key. Level ends at .25 give 3 * .0625 - 2 * .015625 =
    /// .15625.
    /// </summary>
    [Theory]
    [InlineData("0 1, 1 0", .25f, .75f)]            // two points: a straight line
    [InlineData("0 1, 1 0", -5, 1)]
    [InlineData("0 1, 1 0", 5, 0)]
    [InlineData("0 0, 1 1, 2 1", 1.5f, 1)]          // never past a point
    [InlineData("0 0 0, 1 1 0", .5f, .5f)]          // level ends
    [InlineData("0 0 0, 1 1 0", .25f, .15625f)]
    [InlineData("3 2", 9, 2)]
    public void A_curve_runs_through_its_points(string text, float time, float value) => Assert.Equal(value, Curve.Parse(text)!.At(time), .0001f);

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
        // Time 1 is taken by the line's end, so this replaces the value 2.
        curve.Add(new(1, 3));
        Assert.Equal(3, curve.Keys.Length);
        Assert.Equal(3, curve.At(1));
        Assert.Equal(5, curve.At(2));
    }
}
