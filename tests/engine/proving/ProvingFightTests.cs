/*
 * Plays the proving ground to its end without a window and demands that it leaves no fault and no
 * problem. One test plays it twice and compares hashes of where all objects lie; both runs share a
 * process because HashCode is seeded anew in each. The other plays it with long and with short
 * frames.
 */
using System;
using Xunit;

namespace Engine.Tests.Proving;

public class ProvingFightTests
{
    [Fact]
    public void A_fight_goes_as_it_should_and_the_same_way_every_time()
    {
        int first = Fight();
        Assert.Equal(first, Fight());
    }

    /// Plays the fight and answers a number that stands for where everything has come to lie, bit by bit.
    static int Fight()
    {
        using var world = new World();
        var ground = ProvingGround.Build();
        // At most 50 seconds of game time, so that a step that hangs fails below with its name.
        for (int frame = 0; frame < 3000 && !ground.Done; frame++) world.Frames(1, 1 / 60f);
        Assert.Empty(ground.Faults);
        Assert.True(ground.Done, "It ended at: " + ground.Step);
        Assert.Empty(world.Problems);
        var places = new HashCode();
        foreach (var root in Scene.Roots) Add(root, ref places);
        return places.ToHashCode();
    }

    static void Add(SceneObject o, ref HashCode places)
    {
        places.Add(o.Position);
        places.Add(o.Rotation);
        foreach (var child in o.Children) Add(child, ref places);
    }

    [Theory, InlineData(5), InlineData(144)]
    public void It_goes_well_on_slow_and_on_fast_machines(int rate)
    {
        using var world = new World();
        var ground = ProvingGround.Build();
        // A minute of game time at either rate: 300 steps at 5, 8640 at 144.
        for (int frame = 0; frame < 60 * rate && !ground.Done; frame++) Loop.Step(1f / rate);
        Assert.True(ground.Done, "It ended at: " + ground.Step);
        Assert.Empty(ground.Faults);
        Assert.Empty(world.Problems);
    }
}
