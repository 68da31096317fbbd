using System;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class IceShapeTests
{
    [Theory, InlineData(Detail.Near), InlineData(Detail.Far)]
    public void Nobody_sees_into_a_block_of_ice_through_a_cleft(Detail detail)
    {
        using var world = new World();
        for (int seed = 1; seed < 24; seed += 3)       // those whose middle block is the tallest
        {
            var ice = Shapes.Limits("Polar/Serac", detail);
            Shapes.Build(ice, "Polar/Serac", new() { Size = new(3.6f, 2.5f, 1.4f), Seed = seed });
            var scene = new RayScene(ice);
            for (int i = 0; i < 4000; i++)
            {
                // Towards a place inside the ice: on the way there, its outside must be met.
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                Vector3 from = new(sin * 6, 1.6f, cos * 6), inside = new(i % 37 / 60f - .3f, i % 101 / 36f + .1f, 0), way = Vector3.Normalize(inside - from);
                while (scene.Cast(from, way, Vector3.Distance(from, inside), out var hit) && hit.Inside) from += way * (hit.Distance + .002f);
                Assert.True(scene.Cast(from, way, Vector3.Distance(from, inside), out _), $"seed {seed}, towards {inside} along {way}");
            }
        }
    }
}
