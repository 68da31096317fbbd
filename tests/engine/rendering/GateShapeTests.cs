/*
 * Shoots parallel rays through a round gate's wall at each level of detail, to find gaps between
 * the wall and the rim of its opening.
 */
using Xunit;

namespace Engine.Tests.Rendering;

public class GateShapeTests
{
    [Theory, InlineData(Detail.Near), InlineData(Detail.Far), InlineData(Detail.Distant)]
    public void The_wall_around_a_round_gate_has_no_gaps(Detail detail)
    {
        using var world = new World();
        var gate = Shapes.Limits("OldTown/MoonGate", detail);
        Shapes.Build(gate, "OldTown/MoonGate", new() { Mark = "TEA" });
        var scene = new RayScene(gate);
        // The opening has its centre at height 1.15 and a radius of 2.1: at x = 0 its top is at
        // 3.25, so only the row at 3.3 is tested there.
        for (float x = -2.5f; x <= 2.5f; x += .1f)
            for (float y = .1f; y < 3.35f; y += .1f)
                if (x * x + (y - 1.15f) * (y - 1.15f) > 2.1f * 2.1f)        // beyond the rim of the opening
                    Assert.True(scene.Cast(new(x, y, -3), new(0, 0, 1), 6, out _), $"one sees through at {x:0.0} {y:0.0}");
    }
}
