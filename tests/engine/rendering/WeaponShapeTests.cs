using System.Linq;
using System.Numerics;
using Art;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class WeaponShapeTests
{
    /// Ten soldiers carry two each, and a software renderer pays for every triangle. Only the player's own, two metres from the camera,
    /// is the weapon of the stage; others show their bolts and rails across a room.
    [Fact]
    public void A_match_pays_for_fittings_only_where_they_are_seen()
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            var bare = kind.Figure with { Fittings = [] };
            int own = Triangles(kind.Figure, held: true), near = Triangles(kind.Figure, Detail.Near);
            Assert.True(own > Triangles(bare, held: true) && own <= 6500 && near <= 2000, $"{kind.Name}: {own}, {near}");
            foreach (var detail in (Detail[])[Detail.Far, Detail.Shadow])
                Assert.Equal(Triangles(bare, detail), Triangles(kind.Figure, detail));
        }

        static int Triangles(Figure weapon, Detail detail = Detail.Close, bool held = false)
        {
            var mesh = Shapes.Limits("Weapon/Kestrel", detail);
            if (held) WeaponShape.BuildHeld(mesh, weapon, 1, fromBehind: true);
            else WeaponShape.BuildCarried(mesh, weapon);
            return mesh.TriangleCount;
        }
    }

    /// One with more corners than a mesh can count would not be drawn at all.
    [Fact]
    public void Each_weapon_on_the_stage_fits_into_one_mesh()
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            var mesh = Shapes.Limits("Weapon/" + kind.Name, Detail.Close);
            Shapes.Build(mesh, "Weapon/" + kind.Name);
            Assert.True(mesh.Vertices.Count <= ushort.MaxValue, $"{kind.Name}: {mesh.Vertices.Count}");
        }
    }

    /// A thing's coarse version tells where it is: without one it would never be drawn.
    [Fact]
    public void What_a_weapon_throws_is_large_enough_to_be_seen()
    {
        GameArt.Install();
        Assert.All(Shapes.Names.Where(name => name.StartsWith("Ordnance/")), name =>
        {
            var mesh = Shapes.Limits(name, Detail.Shadow);
            Shapes.Build(mesh, name);
            Assert.True(mesh.TriangleCount > 0, name);
        });
    }

    /// In a soldier's hands small parts are left out: never the barrel between handguard and muzzle.
    [Theory]
    [InlineData(Detail.Close)]
    [InlineData(Detail.Near)]
    public void A_carried_weapon_is_in_one_piece(Detail detail)
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            var mesh = Shapes.Limits("Weapon/Kestrel", detail);
            if (detail == Detail.Close) WeaponShape.BuildHeld(mesh, kind.Figure, 1);
            else WeaponShape.BuildCarried(mesh, kind.Figure);
            var faces = new (float From, float To)[mesh.TriangleCount];
            for (int i = 0; i < faces.Length; i++)
            {
                float a = At(i * 3), b = At(i * 3 + 1), c = At(i * 3 + 2);
                faces[i] = (System.MathF.Min(a, System.MathF.Min(b, c)), System.MathF.Max(a, System.MathF.Max(b, c)));
            }
            System.Array.Sort(faces);
            float end = faces[0].To;
            foreach (var (from, to) in faces)
            {
                Assert.True(from < end + .012f, $"{kind.Name} has a gap of {from - end} m");
                end = System.MathF.Max(end, to);
            }

            float At(int corner) => mesh.Vertices[mesh.Indices[corner]].Position.Z;
        }
    }

    static MeshBuilder RestOf(string weapon, Detail detail)
    {
        var mesh = Shapes.Limits("Rest/" + weapon, detail);
        Shapes.Build(mesh, "Rest/" + weapon);
        return mesh;
    }

    /// What has no coarse copy has no bounds either, and is never drawn: a pistol's rest is as small as that.
    [Fact]
    public void Every_weapon_has_a_rest_that_is_seen()
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            var mesh = RestOf(kind.Name, Detail.Shadow);
            Assert.True(mesh.TriangleCount > 0, kind.Name);
        }
    }

    /// Its posts carry the weapon where nothing hangs down beside them.
    [Fact]
    public void A_rest_touches_no_magazine()
    {
        GameArt.Install();
        foreach (var kind in Armoury.All)
        {
            var mesh = RestOf(kind.Name, Detail.Close);
            Matrix4x4.Invert(WeaponShape.Place(kind.Figure), out var toSheet);
            foreach (var corner in mesh.Vertices)
            {
                var at = Vector3.Transform(corner.Position, toSheet);
                foreach (var part in kind.Figure.Parts)
                    if (part.Form is not (FigureForm.Bar or FigureForm.Bow or FigureForm.Can))      // round tanks lie on it
                        Assert.False(part.Shape.Holds(new(at.Z, at.Y + 2)), $"{kind.Name} at {at.Z}, {at.Y}");
            }
        }
    }

    /// A hole as wide as its barrel would be drawn round it, as a black plug.
    [Fact]
    public void Muzzles_are_hollow()
    {
        foreach (var kind in Armoury.All)
            foreach (var hole in kind.Figure.Fittings)
            {
                if (hole.Finish != Arsenal.Hollow || hole.Form != FigureForm.Tube) continue;
                float rim = 0;
                foreach (var part in kind.Figure.Parts)
                    if (part.Form is FigureForm.Tube or FigureForm.Turned && part.Shape.Holds(hole.Shape.Bounds.Centre))
                        rim = System.MathF.Max(rim, part.Shape.Bounds.H);
                if (rim > 0) Assert.True(hole.Shape.Bounds.H < rim * .85f, $"{kind.Name}: {hole.Shape.Bounds.H} in {rim}");
            }
    }
}
