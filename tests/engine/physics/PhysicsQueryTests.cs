/*
 * Checks what rays, overlaps and sweeps report about colliders placed by hand or read from XML.
 * Most tests run no frames at all: they change an object and ask again at once, so an answer that
 * waited for the next step would fail. Solid makes a named object with one collider on a given
 * layer, and Near compares vectors within two millimetres.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Physical;

public sealed class PhysicsQueryTests : CleanWorld
{
    /// <summary>
    /// Every bit is set, so no layer is left out.
    /// </summary>
    const int all = ~0;

    static T Solid<T>(string layer, Vector3 at, string name = "Solid") where T : Collider, new()
    {
        var o = new SceneObject(name) { Layer = Layers.Number(layer), Position = at };
        return o.Add<T>();
    }

    [Fact]
    public void A_ray_meets_the_nearest_thing_on_its_layers_and_not_what_it_starts_in()
    {
        // This sphere encloses the start of the rays below. They must pass over it and report what
        // comes next.
        var own = Solid<SphereCollider>("CharacterHitBox", default);
        var wall = Solid<BoxCollider>("LevelObject", new(0, 0, 10));
        var head = Solid<SphereCollider>("CharacterHitBox", new(0, 0, 5));
        // The direction is three units long, yet the distance is still 4.5: from the origin to the
        // near side of a sphere of radius 0.5 at z = 5. Length does not scale the result.
        Assert.True(Physics.Ray(default, Vector3.UnitZ * 3, out var hit));
        Assert.True(hit.Collider == head);
        Assert.Equal(4.5f, hit.Distance, 4);
        Near(new(0, 0, 4.5f), hit.Point);
        Near(-Vector3.UnitZ, hit.Normal);
        Assert.True(Physics.Ray(default, Vector3.UnitZ, out hit, mask: Layers.Mask("LevelObject", "Floor")));
        Assert.True(hit.Collider == wall && Layers.Name(hit.Layer) == "LevelObject");
        // The near face of the wall is at 9.5, so a reach of 9.4 falls just short.
        Assert.False(Physics.Ray(default, Vector3.UnitZ, out _, 9.4f, Layers.Mask("LevelObject")));
        // A direction of zero length gives no hit and does not throw.
        Assert.False(Physics.Ray(default, default, out _));
        // Rules out that the first sphere was passed over merely because it was off.
        Assert.True(own.IsOn);
    }

    [Fact]
    public void Queries_see_each_change_at_once()
    {
        var parent = new SceneObject("Parent");
        var box = Solid<BoxCollider>("Floor", default);
        box.Object.SetParent(parent);
        // Looks straight down from 50 above, so only x and z of the given point matter.
        bool Hit(Vector3 from) => Physics.Ray(from + 50 * Vector3.UnitY, -Vector3.UnitY, out _);

        parent.Position = new(20, 0, 0);
        Assert.True(Hit(new(20, 0, 0)) && !Hit(default));
        // Now 6 wide around x = 20, the box covers 17 to 23.
        box.Size = new(6, 1, 1);
        Assert.True(Hit(new(22.9f, 0, 0)));
        // The centre is an offset in the object's own space: the box moves to 22 to 28 and leaves
        // its own origin uncovered.
        box.Centre = new(5, 0, 0);
        Assert.True(Hit(new(27.9f, 0, 0)) && !Hit(new(20, 0, 0)));
        parent.Euler = new(0, 90, 0);   // right turns to the back
        Assert.True(Hit(new(20, 0, -7.9f)) && !Hit(new(27.9f, 0, 0)));
        // Scale stretches the offset as well as the size. The centre goes from 5 to 10 and the
        // half width from 3 to 6, so the box now covers z from -4 to -16.
        parent.LocalScale = new(2);
        Assert.True(Hit(new(20, 0, -15.9f)));
        // With no width or depth the box must vanish from queries, and come back once the scale is
        // restored.
        parent.LocalScale = new(0, 1, 0);
        Assert.False(Hit(new(20, 0, 0)));
        parent.LocalScale = Vector3.One;
        Assert.True(Hit(new(20, 0, -5)));
        box.Enabled = false;
        Assert.False(Hit(new(20, 0, -5)));
        box.Enabled = true;
        parent.Active = false;
        Assert.False(Hit(new(20, 0, -5)));
        // Moved while inactive; the new place must hold as soon as the parent is active again.
        parent.Position = default;
        parent.Active = true;
        Assert.True(Hit(new(0, 0, -5)));
        // A ray like this one does not report triggers.
        box.Trigger = true;
        Assert.False(Hit(new(0, 0, -5)));
        box.Trigger = false;
        Assert.True(Hit(new(0, 0, -5)));
        box.DestroyNow();
        Assert.False(Hit(new(0, 0, -5)));
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void A_capsule_lies_along_its_axis(int direction)
    {
        var capsule = Solid<CapsuleCollider>("Character", new(1, 2, 3));
        (capsule.Direction, capsule.Radius, capsule.Height) = (direction, .25f, 3);
        Vector3 along = default;
        along[direction] = 1;
        Assert.True(Physics.Ray(new Vector3(1, 2, 3) + along * 9, -along, out var hit));
        // Height includes the round ends, so the tip is 1.5 from the centre and 9 - 1.5 = 7.5 from
        // the start.
        Assert.Equal(7.5f, hit.Distance, 3);
        var size = new Vector3(.5f);
        size[direction] = 3;
        Near(size, capsule.Bounds.Size);
    }

    [Fact]
    public void Several_colliders_of_one_object_are_told_apart()
    {
        var o = new SceneObject("Hand");
        var left = o.Add<BoxCollider>();
        var right = o.Add<SphereCollider>();
        (left.Centre, right.Centre) = (new(-3, 0, 0), new(3, 0, 0));
        // The turn takes the object's left to +z and its right to -z, which is where the two rays
        // look.
        o.Euler = new(0, 90, 0);
        Assert.True(Physics.Ray(new(0, 9, 3), -Vector3.UnitY, out var hit) && hit.Collider == left);
        Assert.True(Physics.Ray(new(0, 9, -3), -Vector3.UnitY, out hit) && hit.Collider == right);
        left.Enabled = false;
        Assert.False(Physics.Ray(new(0, 9, 3), -Vector3.UnitY, out _));
        Assert.True(Physics.Ray(new(0, 9, -3), -Vector3.UnitY, out _));
    }

    [Fact]
    public void Overlaps_and_sweeps_list_everything_in_a_fixed_order()
    {
        var row = Enumerable.Range(0, 6).Select(i => (Collider)Solid<BoxCollider>("Character", new(0, 0, i * 3), i.ToString())).ToList();
        row[4].Object.Layer = Layers.Number("Floor");
        string Names(IEnumerable<Collider> colliders) => string.Concat(colliders.Select(c => c.Object.Name));
        var found = new List<Collider>();
        // The sphere covers z from 3 to 9, so boxes 1 and 3 count although they are only partly
        // inside.
        Physics.InSphere(new(0, 0, 6), 3, all, found);
        Assert.Equal("123", Names(found));
        // The size is the full extent, not the half: z runs from 7.5 to 16.5 and leaves out box 1.
        // Box 4 lies inside but is on Floor. The list still held "123", so a query replaces its
        // content.
        Physics.InBox(new(0, 0, 12), new(1, 1, 9), Quaternion.Identity, Layers.Mask("Character"), found);
        Assert.Equal("35", Names(found));
        var hits = new List<RayHit>();
        // Hits come nearest first. Box 5 holds the start and gives 0; box 4 has its face at 12.5,
        // so 15 - 0.3 - 12.5 = 2.2. Box 1 would need 11.2 and is beyond the reach of 11.
        Physics.SweepCapsule(new(0, -1, 15), new(0, 1, 15), .3f, -Vector3.UnitZ, 11, all, hits);
        Assert.Equal("5432", Names(hits.Select(h => h.Collider)));
        Assert.Equal([0, 2.2f, 5.2f, 8.2f], hits.Select(h => MathF.Round(h.Distance, 3)));
        // The first hit is left out because the sweep began inside it.
        Assert.All(hits.Skip(1), h => Near(Vector3.UnitZ, h.Normal));
        Assert.True(Physics.SweepCapsule(new(0, 5, 0), new(0, 6, 0), .3f, -Vector3.UnitY, 9, all, out var first));
        Assert.True(first.Collider == row[0]);
        Near(Vector3.UnitY, first.Normal);
        Assert.Equal(0, row[0].Bounds.Distance(new(.2f, 0, 0)));
        Assert.Equal(1.5f, row[0].Bounds.Distance(new(2, 0, 0)), 4);
    }

    [Fact]
    public void Colliders_take_the_form_of_a_model()
    {
        Loop.Install();
        world.Content(("Rubber.surface", "bounce 0.4\n"), ("Yard.xml", """
            <Object name="Yard" layer="LevelObject">
              <Object name="Crate" at="-9 0 0" turn="0 90 0"><Model shape="Goods/Crate" size="1 2 4" /><BoxCollider fit="true" surface="Rubber" /></Object>
              <Object name="Gate" at="0 0 40" scale="2 2 2"><Model shape="Desert/Arch" /><MeshCollider /></Object>
              <Object name="Rifle" at="0 0 -30" turn="0 108 0" scale="2.5 2.5 2.5"><BoxCollider fit="true" /><Object at="0 0 1"><Model shape="Box" size="1 1 1" /></Object></Object>
              <Object name="Post" at="0 1 0"><CapsuleCollider radius="0.2" height="2" centre="1 0 0" /></Object>
            </Object>
            """));
        Scene.Create(Assets.Get<SceneObject>("Yard")!);
        string Below(float x, float z) => Physics.Ray(new(x, 50, z), -Vector3.UnitY, out var hit) ? hit.Object.Name : "";
        // After the quarter turn the crate's side of 4 lies along x, from -11 to -7, and its side
        // of 1 along z. The post is found at x = 1 because its centre is offset from its object.
        Assert.Equal(["Crate", "", "Post"], [Below(-7.2f, 0), Below(-9, 1), Below(1, 0)]);
        // The fit takes in the model of a child and is expressed in the rifle's own space, so
        // neither its turn nor its scale shows in the centre.
        Near(new(0, .5f, 1), ((BoxCollider)Scene.Find("Rifle")!.Get<Collider>()!).Centre);
        Assert.Equal(.4f, Scene.Find("Crate")!.Get<Collider>()!.Surface!.Bounce);
        var gate = Scene.Find("Gate")!.Get<Collider>()!;
        Assert.Equal("Gate", Below(0, 40));
        // The collider follows the mesh: a ray from above meets the top of the arch, while the one
        // below, at height 1, goes through the opening.
        Assert.True(Physics.Ray(new(0, 50, 40), -Vector3.UnitY, out var top) && top.Point.Y > 11 && top.Point.Y <= gate.Bounds.Max.Y);
        Assert.False(Physics.Ray(new(0, 1, 20), Vector3.UnitZ, out _));   // one can walk through below
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < .002f, $"{actual}, not {expected}");
}
