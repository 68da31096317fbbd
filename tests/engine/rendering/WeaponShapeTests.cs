using Art;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class WeaponShapeTests
{
    /// Ten soldiers carry two each, and a software renderer pays for every triangle.
    [Fact]
    public void Fittings_are_for_stages_and_cost_a_match_nothing()
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            Assert.True(Triangles(kind.Figure with { Fittings = [] }, Detail.Close) < Triangles(kind.Figure, Detail.Close));
            Assert.InRange(Triangles(kind.Figure, Detail.Near), 1, 1300);
            foreach (var detail in (Detail[])[Detail.Near, Detail.Far, Detail.Shadow])
                Assert.Equal(Triangles(kind.Figure with { Fittings = [] }, detail), Triangles(kind.Figure, detail));
        }

        static int Triangles(Figure weapon, Detail detail)
        {
            var mesh = Shapes.Limits("Weapon/Kestrel", detail);
            WeaponShape.Build(mesh, weapon, carried: detail != Detail.Close);
            return mesh.TriangleCount;
        }
    }
}
