using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Art;
using Xunit;

namespace Engine.Tests;

public sealed class SoldierShapeTests
{
    /// Ten soldiers are drawn at once, and a software renderer pays for every triangle. Close is for a single one.
    [Theory]
    [InlineData(Detail.Close, 11600)]
    [InlineData(Detail.Near, 4700)]
    [InlineData(Detail.Far, 1500)]
    [InlineData(Detail.Distant, 900)]
    [InlineData(Detail.Shadow, 500)]
    public void Every_skin_builds_whole_and_within_its_triangles(Detail detail, int most)
    {
        foreach (var (name, outfit) in Skins())
        {
            var mesh = SoldierShape.Build(outfit, detail);
            Assert.True(mesh.Indices.Count / 3 <= most, $"{name}: {mesh.Indices.Count / 3} triangles");
            Assert.DoesNotContain(mesh.Vertices, v => !float.IsFinite(v.Position.Length() + v.Normal.Length()));
            float top = mesh.Vertices.Max(v => v.Position.Y);
            Assert.True(top is > 1.78f and < 1.87f, $"{name} is {top} m high, which does not fit the head's hit box.");
        }
    }

    /// Who he is shows in his face and in what he wears, so a side may have his arms and nothing on his head.
    [Fact]
    public void From_afar_a_side_colours_armbands_and_no_heads()
    {
        foreach (var (name, outfit) in Skins())
        {
            var coloured = SoldierShape.Build(outfit, Detail.Far).Vertices.Where(v => v.Skin >> 24 != 0).Select(v => v.Position).ToArray();
            Assert.True(coloured.Any(at => at.X > .2f) && coloured.Any(at => at.X < -.2f), $"{name} has no armband on each arm.");
            Assert.True(coloured.All(at => at.Y < 1.55f), $"{name}'s head takes the colour of his side.");
        }
    }

    static IEnumerable<(string Name, Outfit Outfit)> Skins()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "Client.slnx"))) folder = folder.Parent;
        foreach (string file in Directory.GetFiles(Path.Combine(folder.FullName, "content/BuiltIn/Skins"), "*.skin"))
            yield return (Path.GetFileName(file), OutfitFile.Read(new(Path.GetFileName(file), file, () => File.ReadAllBytes(file))));
    }
}
