/*
 * Checks the angles of a view in degrees: their limits, how they follow from a direction, and how
 * RotatorTarget leads them to a goal in steps.
 */
using System.Numerics;

namespace Game.Tests;

public class RotatorTests
{
    [Fact]
    public void A_view_turns_within_its_limits()
    {
        var view = new Rotator(-95, 720, 0);
        // Pitch stops at 80 either way, while the constructor leaves a yaw of two whole turns as
        // it is.
        Assert.Equal((-80f, 720f), (view.Pitch, view.Yaw));
        view = Rotator.zero;
        view.Rotate(100, 190, 0);
        // Rotate also wraps the yaw: 190 becomes -170.
        Assert.Equal((80f, -170f), (view.Pitch, view.Yaw));
        view.FromEuler(new(540, -181, 360));
        view.Normalize();
        // Euler angles are not held to 80. Normalize only wraps them: 540 to 180, -181 to 179 and
        // 360 to 0.
        Assert.Equal((180f, 179f, 0f), (view.Pitch, view.Yaw, view.Roll));
    }

    [Theory]
    [InlineData(0, 0, 1, 0, 0)]
    [InlineData(0, -1, 0, 90, 0)]
    [InlineData(0, 0, -1, 0, 180)]
    [InlineData(1, 0, 0, 0, 90)]
    [InlineData(0, 0, 0, 0, 0)]
    public void A_direction_becomes_angles(float x, float y, float z, float pitch, float yaw)
    {
        var view = new Rotator();
        // Straight down gives 90, past the limit of 80, and a direction of no length leaves the
        // angles at zero.
        view.FromLookDirection(new(x, y, z), Vector3.UnitY);
        Assert.Equal((pitch, yaw), (view.Pitch, view.Yaw),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) < .01f && MathF.Abs(a.Item2 - b.Item2) < .01f);
    }

    [Fact]
    public void A_goal_is_reached_step_by_step()
    {
        var goal = new RotatorTarget();
        goal.SetTarget(Vector3.UnitX, Vector3.UnitY);
        var view = Rotator.zero;
        for (int i = 0; i < 2; i++) goal.RotateRotator(ref view, 30);
        Assert.Equal(60, view.Yaw, 2);
        // The goal lies at a yaw of 90 and two steps of 30 lead to 60, so the 30 that are left
        // fall between the two tolerances.
        Assert.True(goal.active && !goal.IsReached(view, 29) && goal.IsReached(view, 31));
        view.RotateToward(goal.toRotator, 90);
        // A step larger than the rest must end on the goal and not go past it.
        Assert.Equal(90, view.Yaw, 2);
    }
}
