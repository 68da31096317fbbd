/*
 * Follows objects through creation, switching, frames and destruction and compares the log that
 * Witness keeps with the expected order. Creation and activation run at once, inside Add or a
 * change of Active, while start, tick and late tick wait for the next frame. The last test turns
 * to how places pass from parent to child.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests.Objects;

public class HookOrderTests
{
    sealed class Fragile : Component
    {
        /// <summary>
        /// Destroy only marks the object for the end of the frame, so the throw still runs and both
        /// happen in one tick.
        /// </summary>
        protected override void Tick() { Object.Destroy(); throw new System.Exception("broken"); }
    }

    [Fact]
    public void Hooks_run_in_their_order_over_an_objects_life()
    {
        using var world = new World();
        var a = new SceneObject("a");
        a.Add<Witness>();
        var hidden = new SceneObject("b", a) { Active = false };
        hidden.Add<Witness>();
        Assert.Equal(["a.created", "a.on"], Witness.Seen);
        world.Frames();
        Assert.Equal(["a.started", "a.tick", "a.late"], Witness.Seen[2..]);
        Witness.Seen.Clear();
        hidden.Active = true;
        a.Get<Witness>()!.Enabled = false;
        a.Active = false;
        a.Active = true;
        // The disabled component on a stays silent when its object goes off and on; b follows its
        // parent.
        Assert.Equal(["b.created", "b.on", "a.off", "b.off", "b.on"], Witness.Seen);
        Witness.Seen.Clear();
        world.Frames();
        a.Destroy();
        Assert.True(a != null);
        world.Frames();
        Assert.True(a == null && hidden == null);
        // Destroy lets b tick for one more frame. The child ends before the parent, and a has no
        // "off" entry because its component was off already.
        Assert.Equal(["b.started", "b.tick", "b.late", "b.tick", "b.late", "b.off", "b.destroyed", "a.destroyed"], Witness.Seen);
    }

    [Fact]
    public void A_component_that_fails_and_ends_itself_stops_nobody_else()
    {
        using var world = new World();
        var bad = new SceneObject("bad");
        bad.Add<Fragile>();
        new SceneObject("good").Add<Witness>();
        world.Frames(2);
        Assert.True(bad == null);
        Assert.Equal(2, Witness.Seen.FindAll(s => s == "good.tick").Count);
        Assert.Single(world.Problems);
    }

    [Fact]
    public void Places_follow_the_parent_and_survive_a_new_one()
    {
        using var world = new World();
        var parent = new SceneObject("p") { Position = new(1, 2, 3), Euler = new(0, 90, 0), LocalScale = new(2, 2, 2) };
        var child = new SceneObject("c", parent) { LocalPosition = new(0, 0, 1) };
        // Scaled, (0, 0, 1) becomes (0, 0, 2); turned by 90 degrees it is (2, 0, 0); with the
        // parent's (1, 2, 3) added it is (3, 2, 3).
        Assert.True(Vectors.Same(new(3, 2, 3), child.Position));       // forward has turned to the right
        parent.Position = default;
        Assert.True(Vectors.Same(new(2, 0, 0), child.Position));
        // By default the place in the world is kept, so the parent's scale of 2 moves into the
        // child's own.
        child.SetParent(null);
        Assert.True(Vectors.Same(new(2, 0, 0), child.Position) && child.Parent == null && child.LocalScale.X == 2);
        child.SetParent(parent, Keep.Nothing);
        Assert.Equal(Vector3.Zero, child.LocalPosition);
        foreach (var angles in new Vector3[] { new(10, 20, 30), new(350, 200, 0), new(80, 359, 179), new(90, 30, 0) })
            Assert.True((angles - Rotations.ToEuler(Rotations.FromEuler(angles))).Length() < .05f,
                $"{angles} {Rotations.ToEuler(Rotations.FromEuler(angles))}");
    }
}
