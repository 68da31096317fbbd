using System;
using System.Linq;
using Art;
using Xunit;

namespace Engine.Tests;

public sealed class SoldierShapeTests
{
    /// Ten soldiers are drawn at once, and a software renderer pays for every triangle.
    [Theory]
    [InlineData(Detail.Close, 11000)]
    [InlineData(Detail.Near, 4700)]
    [InlineData(Detail.Far, 1500)]
    [InlineData(Detail.Distant, 900)]
    [InlineData(Detail.Shadow, 500)]
    public void Every_outfit_builds_whole_and_within_its_triangles(Detail detail, int most)
    {
        foreach (var head in Enum.GetValues<Headgear>())
            foreach (bool laden in (bool[])[false, true])
            {
                var outfit = new Outfit { Head = head, Pack = laden, Sleeves = laden, Beard = !laden, Glasses = !laden, Scarf = !laden };
                var mesh = SoldierShape.Build(outfit, detail);
                Assert.True(mesh.Indices.Count / 3 <= most, $"{head}: {mesh.Indices.Count / 3} triangles");
                Assert.DoesNotContain(mesh.Vertices, v => !float.IsFinite(v.Position.Length() + v.Normal.Length()));
                Assert.InRange(mesh.Vertices.Max(v => v.Position.Y), 1.78f, 1.87f);     // within the head's hit box
            }
    }
}
