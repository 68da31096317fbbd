using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class DistanceShapeTests
{
    /// Its versions share their chances: one that draws fewer of them gives the rest another height or place.
    [Theory, InlineData("Camp/Rampart", "FORT", 50, 2.8f, .6f), InlineData("Camp/Scrub", "", 24, 0, 24)]
    public void What_is_seen_from_afar_stays_in_its_place_as_one_walks_up_to_it(string shape, string mark, float x, float y, float z)
    {
        using var world = new World();
        var near = Build(Detail.Near);
        Assert.All(Build(Detail.Far), far => Assert.Contains(near, place => Vector3.DistanceSquared(place, far) < .3f * .3f));

        Vector3[] Build(Detail detail)
        {
            var mesh = Shapes.Limits(shape, detail);
            Shapes.Build(mesh, shape, new() { Mark = mark, Size = new(x, y, z), Seed = 3 });
            return [.. mesh.Vertices.Select(vertex => vertex.Position).Distinct()];
        }
    }
}
