/*
 * Stages ends, moves and switches from inside hooks and during walks over child lists, then checks
 * which hooks ran, how often and in what order. Doing runs the action a test gives it at creation,
 * in each tick or at its end, while Witness logs its hooks to the shared list Witness.Seen. Every
 * test opens its own World, whose Frames runs the ticks and carries out the removals that were put
 * off.
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Objects;

/// Things that end, move or change from inside hooks, and while lists are walked.
public class DestructionTests
{
    sealed class Doing : Component
    {
        /// <summary>
        /// Static because Created can run inside Add, before the caller holds the component and
        /// could set a field on it.
        /// </summary>
        public static Action<Doing>? AtCreation;
        static readonly bool reset = Statics.OnReset(() => AtCreation = null);
        public Action? EachTick, AtEnd;
        protected override void Created() => AtCreation?.Invoke(this);
        protected override void Tick() => EachTick?.Invoke();
        protected override void Destroyed() => AtEnd?.Invoke();
    }

    [Fact]
    public void A_component_that_ends_another_at_creation_keeps_none_from_being_created()
    {
        using var world = new World();
        // Inactive at first, so that creation of all three components waits for the switch below
        // and happens in one pass.
        var o = new SceneObject("o") { Active = false };
        o.Add<Witness>();
        o.Add<Doing>();
        o.Add<Witness>().Says = "last";
        // Hits the first Witness after its creation but before its activation, hence no "o.on" in
        // the log.
        Doing.AtCreation = doing => doing.Object.Get<Witness>().DestroyNow();
        o.Active = true;
        Assert.Equal(["o.created", "o.destroyed", "last.created", "last.on"], Witness.Seen);
    }

    [Fact]
    public void An_end_asked_for_by_the_dying_happens_once()
    {
        using var world = new World();
        var parent = new SceneObject("parent");
        parent.Add<Witness>();
        int ends = 0;
        for (int i = 0; i < 4; i++)
        {
            var child = new SceneObject("child", parent);
            var doing = child.Add<Doing>();
            child.Add<Witness>();
            // Each dying child tries to revive itself, to end itself and its parent again, and to
            // leave a new sibling behind.
            doing.AtEnd = () => { ends++; doing.Enabled = true; child.Active =
                true; child.DestroyNow(); parent.DestroyNow(); new SceneObject("left over", parent); };
        }
        parent.Children[2].DestroyNow();
        Assert.Equal(4, ends);
        // Ending one child ends the parent and through it the other three: 4 children and 1 parent
        // make 5.
        Assert.Equal(5, Witness.Seen.FindAll(s => s.EndsWith("destroyed")).Count);
        Assert.True(parent == null);
        var other = new SceneObject("other");
        // A destroyed object compares equal to null, yet the variable still refers to it, so these
        // calls reach a dead object and must change nothing.
        parent!.SetParent(other);                // the dead come back by nothing
        parent!.Index = 0;
        parent!.Active = true;
        Assert.Equal(0, other.Children.Count);
        world.Frames(2);
        Assert.Empty(world.Problems);
        Assert.DoesNotContain(Witness.Seen, s => s.EndsWith("tick"));
    }

    [Fact]
    public void Who_is_switched_off_and_on_is_called_once_a_frame()
    {
        using var world = new World();
        var doing = new SceneObject("a").Add<Doing>();
        int ticks = 0;
        doing.EachTick = () => { ticks++; doing.Enabled = false; doing.Enabled = true; };
        world.Frames(3);
        Assert.Equal(3, ticks);
    }

    [Fact]
    public void Children_can_leave_while_they_are_walked()
    {
        using var world = new World();
        var parent = new SceneObject("p");
        for (int i = 0; i < 5; i++) new SceneObject($"{i}", parent);
        var names = new List<string>();
        // Each child is moved while the loop runs, and still every one is visited once and in the
        // old order.
        foreach (var child in parent.Children) { names.Add(child.Name); child.Index = 9; }
        // Four of the five die and one is added, which leaves 2. Had the walk also reached the new
        // child, it would have died too and left 1.
        foreach (var child in parent.Children) if (child.Name != "3") child.DestroyNow(); else new SceneObject("later", parent);
        Assert.Equal(["0", "1", "2", "3", "4"], names);
        Assert.Equal(2, parent.Children.Count);
        var last = parent.Children[0];
        parent.Active = false;
        // Added under an inactive parent, so it is never created and has no end to report either.
        last.Add<Witness>();
        parent.DestroyChildren();
        Assert.True(parent.Children.Count == 0 && last != null);     // gone from the list at once, from the world with the frame
        world.Frames();
        Assert.True(last == null);
        Assert.Empty(Witness.Seen);                                  // and not shown for it
    }

    [Fact]
    public void A_levels_hooks_leave_nothing_behind_in_the_next()
    {
        using var world = new World();
        SceneObject first = SceneObject.NewTemplate("first"), second = SceneObject.NewTemplate("second");
        new SceneObject("a", first).Add<Doing>();
        new SceneObject("b", second).Add<Witness>();
        Level.Load(first);
        world.Frames();
        var kept = new SceneObject("kept");
        kept.KeepAcrossLevels();
        kept.Add<Witness>();
        // The object made during the unloading must live and die with the old level, before
        // anything of the new one is created.
        Scene.First<Doing>()!.AtEnd = () => new SceneObject("smoke").Add<Witness>();
        Witness.Seen.Clear();
        Level.Load(second);
        world.Frames();
        Assert.Equal(["smoke.created", "smoke.on", "smoke.off", "smoke.destroyed", "b.created", "b.on"],
            Witness.Seen.FindAll(s => !s.StartsWith("kept")));
        Assert.Equal(["kept", "b"], [Scene.Roots[0].Name, Scene.Roots[1].Name]);
    }
}
