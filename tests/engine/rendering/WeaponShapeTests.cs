using Art;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class WeaponShapeTests
{
    /// Ten soldiers carry two each, and a software renderer pays for every triangle.
    [Fact]
    public void Fittings_cost_nothing_far_away_and_little_near_by()
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            Assert.NotEmpty(kind.Figure.Fittings);
            Assert.InRange(Triangles(kind.Figure, Detail.Near), 1, 1600);
            foreach (var detail in (Detail[])[Detail.Far, Detail.Shadow])
                Assert.Equal(Triangles(kind.Figure with { Fittings = [] }, detail), Triangles(kind.Figure, detail));
        }

        static int Triangles(Figure weapon, Detail detail)
        {
            var mesh = Shapes.Limits("Weapon/Kestrel", detail);
            WeaponShape.Build(mesh, weapon);
            return mesh.TriangleCount;
        }
    }
}
