/*
 * Checks materials, mesh building and what models answer about their box, colour and surface, by
 * making small scenes or meshes and measuring them. Tests with scene objects open a World first
 * and dispose it at the end. A model's mesh is not there at the first question: that call asks for
 * it, MeshStore.Finish completes it, and the same question then gets its answer. Shapes added
 * under a name stay known to later tests.
 */
using System;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Rendering;

public class ShapeTests
{
    [Fact]
    public void A_shared_material_changes_everybody_and_a_private_one_its_owner_only()
    {
        using var world = new World();
        var shared = new Material(Shader.Character);
        Model New() { var model = new SceneObject("Box").Add<Model>(); model.SharedMaterial = shared; return model; }
        Model a = New(), b = New();

        a.SharedMaterial!.Color = Color.Black;
        Assert.Equal(Color.Black, b.SharedMaterial!.Color);

        a.Material!.Color = Color.Hex(0xFF0000);    // the first access makes the copy
        Assert.Equal(Color.Black, b.SharedMaterial!.Color);
        // Once parted, SharedMaterial gives the private copy as well, and a second read of
        // Material makes no further one.
        Assert.True(a.Material == a.SharedMaterial && a.Material == a.Material && a.Material != shared);

        var copy = Scene.Create(a);                 // a live copy shares what its pattern had, until it wants its own
        copy.Material!.Color = Color.White;
        Assert.Equal(Color.Hex(0xFF0000), a.Material!.Color);

        a.Visible = false;
        Assert.Equal(Color.Hex(0xFF0000), a.Material!.Color);
        // The local keeps its reference after DestroyNow, so it equals null only because
        // Material's own comparison counts a destroyed one as null. The shared material does not
        // belong to the model and outlives it.
        var own = a.Material;
        a.Object.DestroyNow();
        Assert.True(own == null && shared != null);
    }

    [Fact]
    public void Swapping_shaders_keeps_values_and_unknown_names_do_nothing()
    {
        using var world = new World();
        var body = new Material(Shader.Character);
        body.SetFloat("_RimPower", 3);
        body.SetFloat("_NoSuchThing", 5);
        body.SetShader("no such shader");
        Assert.True(body.Shader == Shader.Character);
        body.SetShader("Unlit/Transparent Masked");
        Assert.False(body.Has("_RimPower"));
        body.SetFloat("_RimPower", 7);              // not this shader's
        Assert.Equal(0, body.GetFloat("_RimPower"));
        // The 3 has waited through a shader without that name, and the 7 written meanwhile was
        // dropped, not stored for later.
        body.SetShader("uqz/CharacterShader");
        Assert.Equal((3, 0), (body.GetFloat("_RimPower"), body.GetFloat("_NoSuchThing")));
        Assert.Equal(2000, body.RenderQueue);
        body.RenderQueue = 4200;
        Assert.Equal(4200, body.Copy().RenderQueue);
    }

    [Fact]
    public void A_vessel_faces_outwards_in_all_its_folds_and_parts_its_paints_in_a_line()
    {
        Paint glaze = new(0x804020), clay = new(0xE0C090);
        var mesh = new MeshBuilder();
        // Each ring is height, radius and paint. The one at .5 stands twice, once per paint, so no
        // triangle runs from clay to glaze and blends them. The bend scales X by .9 to 1.1
        // depending on Z, which makes the folds.
        mesh.Vessel(24, [(0, .3f, clay), (.5f, .4f, clay), (.5f, .4f, glaze), (.9f, .2f, glaze), (1, 0, glaze)],
            at => at with { X = at.X * (1 + .1f * MathF.Sin(at.Z * 20)) });
        // The point (0, .3, 0) lies inside, so a normal that points away from it points outwards.
        Assert.All(mesh.Vertices, corner => Assert.True(Vector3.Dot(corner.Normal, corner.Position - new Vector3(0, .3f, 0)) > 0, $"{corner.Position}"));
        for (int i = 0; i < mesh.TriangleCount; i++)
        {
            var (a, b, c) = mesh.CornersOf(i);
            Assert.True(a.Color == b.Color && b.Color == c.Color);
        }
    }

    [Theory, InlineData(.2f, 12), InlineData(.6f, 12), InlineData(1.5f, 20)]
    public void What_is_round_shows_no_corners_from_close_by(float radius, int sides)
    {
        var mesh = new MeshBuilder();
        mesh.Cylinder(0, 1, radius, sides: sides, bevel: 0);
        var corners = mesh.Vertices.Where(v => v.Position.Y == 0).Take(2).Select(v => v.Position).ToList();
        // The middle of a rim's chord lies radius * cos(pi / sides) from the axis. For radius .6
        // and 12 sides that is .58, a miss by .02, so the builder must use more sides than asked
        // for; radius .2 misses by .007 and may keep its 12.
        Assert.Equal(radius, ((corners[0] + corners[1]) / 2).Length(), .01f);
    }

    [Fact]
    public void A_soldiers_box_follows_his_bones()
    {
        using var world = new World();
        var soldier = new SceneObject("Soldier") { Position = new(10, 0, 5) }.Add<Soldier>();
        Assert.True(soldier.Bounds.Contains(new(10, 1.8f, 5)) && soldier.Bounds.Contains(new(10, .05f, 5)) && soldier.Bounds.Size.Y < 2.5f);
        // Only the bone moves and the root stays at z 5, so a box taken from the root would still
        // contain (10, 1, 5).
        soldier.Object.Descendant("Bip001 Pelvis")!.Position = new(10, .3f, 30);      // a rag doll has left its root
        Assert.True(soldier.Bounds.Contains(new(10, 1, 30)) && !soldier.Bounds.Contains(new(10, 1, 5)));
        soldier.SetBounds(Bounds.Around(default, Vector3.One));
        Assert.Equal(Vector3.One, soldier.Bounds.Size);
        Assert.NotNull(soldier.Object.Descendant("Bip001 HeadNub"));
    }

    [Fact]
    public void A_model_tells_what_colour_it_has_where_a_shot_strikes()
    {
        using var world = new World();
        var looked = new System.Threading.ManualResetEventSlim();       // the shape stays, and another test builds it
        Shapes.Add("Test/House", (b, _) => { looked.Wait(5000); b.Slab(new(0xFF0000), 0, 0, 0, 4, 1, 2); b.Slab(new(0x00FF00), 0, 1, 0, 4, 2, 2); });
        var house = new SceneObject("House") { Position = new(10, 0, 0) }.Add<Model>();
        house.Shape = "Test/House";
        Assert.Null(house.ColorAt(new(10, .5f, 1)));        // it is still being built
        looked.Set();
        MeshStore.Finish();
        // In the house's own space this is (.3, .5, 1.02), two centimetres before the front and
        // within the red slab's height of 0 to 1. The next point, at 2.1, is in the green one's 1
        // to 3, and the last, at 5, is above both.
        Assert.Equal(new(1, 0, 0), house.ColorAt(new(10.3f, .5f, 1.02f)));
        Assert.Equal(new(0, 1, 0), house.ColorAt(new(9.2f, 2.1f, 1)));
        Assert.Null(house.ColorAt(new(10, 5, 1)));
    }

    [Theory, InlineData(1, Grain.Wood), InlineData(-1, Grain.Plaster)]
    public void A_shot_into_a_house_strikes_its_shutter_or_its_wall(float x, Grain struck)
    {
        using var world = new World();
        Shapes.Add("Test/Shutter", (b, _) =>
        {
            b.Slab(new(0xFFFFFF, Grain: Grain.Plaster), 0, 0, 0, 4, 2, 2);
            b.Slab(new(0x804020, Grain: Grain.Wood), 1, .5f, 1, 1, 1, .2f);       // stands out of the wall, and of the box that stops the shot
        });
        var house = new SceneObject("House").Add<Model>();
        house.Shape = "Test/Shutter";
        // This answer is thrown away: the call is there to have the mesh asked for before Finish.
        house.StruckAt(default, Vector3.UnitZ);
        MeshStore.Finish();
        // The shutter reaches from z .9 to 1.1, so at x 1 the point lies .1 behind its face and
        // exactly on the plaster, and wood must still win.
        Assert.Equal(struck, house.StruckAt(new(x, 1, 1), Vector3.UnitZ)?.Grain);
        Assert.Null(house.StruckAt(new(x, 5, 1), Vector3.UnitZ));
    }

    [Fact]
    public void A_far_view_with_its_light_painted_on_does_not_darken_itself()
    {
        using var world = new World();
        Shapes.Add("Test/Berg", SeaWithABerg);
        Shapes.Add("Test/FarBerg", SeaWithABerg, backdrop: true);
        Assert.True(Darkest("Test/Berg") < 200);
        Assert.Equal(255u, Darkest("Test/FarBerg"));

        static void SeaWithABerg(MeshBuilder b, ShapeOptions _)
        {
            b.Sheet(-10, -10, 10, 10);
            b.Block(0, -1, 0, 7, 40, 7);
        }

        static uint Darkest(string shape)
        {
            var model = new SceneObject(shape).Add<Model>();
            model.Shape = shape;
            model.MeshAt(Detail.Near);
            MeshStore.Finish();
            // The lowest byte of Baked is 255 where nothing darkens a corner, so the minimum finds
            // the deepest shade.
            return model.MeshAt(Detail.Near)!.Vertices.Min(v => v.Baked & 255);
        }
    }

    [Fact]
    public void Every_shape_that_content_can_name_builds_in_every_detail()
    {
        using var world = new World();
        foreach (var name in Shapes.Names)
            foreach (var detail in Enum.GetValues<Detail>())
            {
                var builder = Shapes.Limits(name, detail);
                Shapes.Build(builder, name);
                if (detail == Detail.Close) Assert.True(builder.Indices.Count > 0, name);
                // A short normal passes for a worn edge; a longer one keeps a soft fold from it.
                foreach (var v in builder.Vertices)
                    Assert.True(Vectors.Finite(v.Position) && v.Normal.Length() is > .99f and < 1.2f,
                        $"{name} at {detail}: {v.Position} {v.Normal}");
            }
    }
}
