using System.Linq;
using System.Numerics;
using Art;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class GunStageTests
{
    /// The wall behind a weapon runs on over the hangar's floor: a puddle above it would mirror the weapon beside its stage.
    [Fact]
    public void It_hides_the_floor_with_its_water()
    {
        const float Turntable = 1.4f;
        GameArt.Install();
        float water = Build("Ground/Hangar").Vertices.Max(corner => corner.Position.Y);
        float wall = Build("Hangar/GunStage").Vertices.Where(corner => new Vector2(corner.Position.X, corner.Position.Z).Length() > Turntable)
            .Min(corner => corner.Position.Y);
        Assert.True(wall > water + .01f, $"{wall} {water}");

        static MeshBuilder Build(string shape)
        {
            var mesh = Shapes.Limits(shape, Detail.Close);
            Shapes.Build(mesh, shape);
            return mesh;
        }
    }
}
