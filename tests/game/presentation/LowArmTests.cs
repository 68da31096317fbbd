/*
 * Checks how steeply LowArm.For lets the camera's arm slope for a view that slopes down by a given
 * angle.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class LowArmTests
{
    /// Degrees down: the view, and the camera's way to him.
    [Theory, InlineData(-30, -30), InlineData(0, 0), InlineData(20, 20), InlineData(35, 24), InlineData(37, 24), InlineData(75, 75)]
    public void The_camera_does_not_rise_over_him_as_he_aims_at_his_cover_but_as_he_looks_at_the_ground(float down, float expected)
    {
        // The axis is level and square to the view, so turning about it changes the slope only;
        // the heading, .6 to .8, must come out as .75.
        var arm = LowArm.For(Vector3.Transform(new(.6f, 0, .8f), Rotations.About(new(.8f, 0, -.6f), down)));
        Assert.Equal(expected, Vectors.Angle(arm, Vector3.UnitY) - 90, .1f);
        Assert.Equal(.75f, arm.X / arm.Z, .01f);
    }
}
