/*
 * Throws random changes at a scene tree, from outside and from within hooks and running tasks, and
 * checks that each component's life keeps its order. The hooks of Monkey check its flags and then
 * may call Act, whose change can set off further hooks. The test calls Act five times before each
 * frame, then lets Compare match the flags with the real tree. Faults are gathered in a static
 * list, and the seed makes a failing run repeatable.
 */
using System;
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Objects;

/// Whatever hooks, tasks and outsiders do to the tree, in any order: each component's life keeps to its order.
public class RandomSceneChangeTests
{
    sealed class Monkey : Component
    {
        public static Random Dice = new(0);
        public static readonly List<SceneObject> All = [];
        public static readonly List<string> Faults = [];
        static readonly bool reset = Statics.OnReset(() => { All.Clear(); Faults.Clear(); deep = 0; });
        /// <summary>
        /// Counts how many Acts are nested at the moment. Play stops at 6, otherwise hooks and
        /// changes could set each other off without end.
        /// </summary>
        static int deep;

        /// <summary>
        /// Set by Created, between Activated and Deactivated, by Started and by Destroyed, in that
        /// order.
        /// </summary>
        bool born, on, begun, gone;
        /// <summary>
        /// The last frames in which Tick and a task step ran. Tick demands a strictly later frame,
        /// so two ticks in one are a fault; steps may share a frame, since a component can have
        /// several tasks.
        /// </summary>
        long ticked, stepping;

        void Check(bool holds, string what) { if (!holds) Faults.Add($"{what}: born {born} on {on} begun {begun} gone {gone}"); }

        /// <summary>
        /// As in the other hooks, the flag changes after the check and before Play, because Play
        /// can call further hooks of this same component, and they must see the new state.
        /// </summary>
        protected override void Created() { Check(!born && !gone && Object.ActiveInTree, "created"); born = true; Play(4); }
        protected override void Activated()
        {
            Check(born && !on && !gone && Enabled && Object.ActiveInTree, "activated");
            on = true;
            if (Dice.Next(2) == 0) Run(Wander());
            Play(4);
        }
        protected override void Deactivated() { Check(on && !gone, "deactivated"); on = false; Play(6); }
        protected override void Started() { Check(born && !begun && !gone && Object.ActiveInTree, "started"); begun = true; Play(4); }
        protected override void Tick() { Check(on && begun && !gone && ticked < Clock.Frame, "tick"); ticked = Clock.Frame; Play(3); }
        protected override void LateTick() { Check(on && begun && !gone, "late"); Play(6); }
        protected override void Destroyed() { Check(born && !on && !gone, "destroyed"); gone = true; Play(3); }

        Steps Wander()
        {
            // The finally block also runs when the task is stopped from outside, so changes are
            // made at that moment too.
            try
            {
                while (true)
                {
                    yield return Dice.Next(4) switch
                    {
                        0 => Wait.FrameEnd, 1 => Wait.Seconds(.05f), 2 => Wait.For(Once()), _ => Wait.Frame,
                    };
                    // No step may run once the component is destroyed or its object is hidden.
                    Check(!gone && Object.ActiveInTree && stepping <= Clock.Frame, "step");
                    stepping = Clock.Frame;
                    Play(3);
                }
            }
            finally { Play(6); }
        }

        Steps Once() { Play(5); yield return Wait.Frame; }

        static void Play(int oneIn) { if (deep < 6 && Dice.Next(oneIn) == 0) Act(); }

        static SceneObject? Any() => All.Count == 0 ? null : All[Dice.Next(All.Count)];

        public static void Act()
        {
            deep++;
            var o = Any();
            // A number whose condition fails changes nothing. The limits on All.Count keep the
            // tree from growing without bound.
            switch (Dice.Next(14))
            {
                case 0 or 1 when All.Count < 150: o = new("m", Dice.Next(3) == 0 ? null : o); o.Add<Monkey>(); All.Add(o); break;
                case 2 when o != null: o.Active = false; break;
                case 3 or 4 when o != null: o.Active = true; break;
                case 5 when o != null:
                    var to = Any();
                    // Walks up from the new parent. If o is met on the way, or is the new parent
                    // itself, it becomes a root instead, as the tree must not contain a loop.
                    for (var up = to; up != null; up = up.Parent) if (up == o) to = null;
                    o.SetParent(to, (Keep)Dice.Next(3));
                    break;
                case 6 when o != null: o.Destroy(); break;
                case 7 when o != null && Dice.Next(3) == 0: o.DestroyNow(); break;
                case 8 when o != null: o.Get<Monkey>().DestroyNow(); break;
                case 9 when o != null && All.Count < 150: o.Add<Monkey>(); break;
                case 10 when o != null: if (o.Get<Monkey>() is var m && m != null) m.Enabled = !m.Enabled; break;
                case 11 when o != null: if (o.Get<Monkey>() is var n && n != null) n.StopAll(); break;
                case 12 when o != null && All.Count < 100: All.Add(Scene.Create(o, Dice.Next(2) == 0 ? null : Any())); break;
                case 13 when o != null && Dice.Next(4) == 0: o.DestroyChildren(); break;
            }
            // Destroyed objects compare equal to null, so this drops them before the next pick,
            // including those ended by nested calls.
            All.RemoveAll(x => x == null);
            deep--;
        }

        /// <summary>
        /// The flag above tells whether all ancestors are active. A component must be on exactly
        /// when its object is shown and it is enabled, must have been created once shown, and must
        /// not be found here after its end.
        /// </summary>
        public static void Compare(SceneObject o, bool above)
        {
            bool shown = above && o.Active;
            if (o.ActiveInTree != shown) Faults.Add($"in tree {o.ActiveInTree}, but {shown}");
            foreach (var c in o.GetAll<Monkey>())
                if (c.on != (shown && c.Enabled) || shown && !c.born || c.gone)
                    Faults.Add($"left: shown {shown} enabled {c.Enabled} born {c.born} on {c.on} gone {c.gone}");
            foreach (var child in o.Children) { if (child.Parent != o) Faults.Add("a stranger's child"); Compare(child, shown); }
        }
    }

    [Fact]
    public void Lives_keep_their_order()
    {
        for (int seed = 0; seed < 300; seed++)
        {
            using var world = new World();
            Monkey.Dice = new(seed);
            for (int frame = 0; frame < 60; frame++)
            {
                for (int i = 0; i < 5; i++) Monkey.Act();
                world.Frames();
                foreach (var root in Scene.Roots) Monkey.Compare(root, true);
                // Checked after every frame, so the message names the first seed and frame that
                // went wrong, and that seed alone replays it.
                Assert.True(Monkey.Faults.Count == 0, $"seed {seed}, frame {frame}: {string.Join("\n", Monkey.Faults)}");
            }
            // Only this one kind of problem is let through; an exception from a hook would leave
            // another entry and fail the seed.
            Assert.Empty(world.Problems.FindAll(p => !p.Contains("was to run on")));
        }
    }
}
