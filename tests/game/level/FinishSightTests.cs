using System.Numerics;

namespace Game.Tests;

public sealed class FinishSightTests
{
    // He has fallen 5 m before the lens.
    [Theory, InlineData(0, 2, true), InlineData(1, 1, true), InlineData(3, 3, false), InlineData(0, 8, false)]
    public void Whoever_stands_before_the_fallen_one_is_not_drawn(float aside, float ahead, bool isBetween) =>
        Assert.Equal(isBetween, CutSceneControl.IsBetween(Vector3.UnitY, new(0, 0, 5), new(aside, 0, ahead)));
}
